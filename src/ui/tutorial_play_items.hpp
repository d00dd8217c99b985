#pragma once
#include "state/tutorial_player.hpp"
#include "ui/dialog/tutorial_dialogs.hpp"
#include "ui/dialog/tutorial_pictures.hpp"

// The steps of tutorials.

// Shows a dialog until it has closed.
class PlayItemDialog : public GlobalTutorial::PlayItem {
 public:
  bool Play() override;
  std::vector<Picture> GetRegisterdTextures() override { return pictures_; }

 protected:
  virtual bool IsReady() { return true; }  // asked when the dialog could be opened at once
  bool IsOpened() const { return isOpened_; }

  Ref<DialogManager::BasePattern> dialog_;
  std::vector<Picture> pictures_;  // for the dialog

 private:
  bool isOpened_ = false;
  Ref<bool> isOver_ = std::make_shared<bool>(false);  // the dialog may outlive the tutorial
};

class PlayItemNormal : public PlayItemDialog {
 public:
  struct Page {
    std::string photo, explain;
  };
  PlayItemNormal(const std::vector<Page>& pages, bool isViewFrame, float inputWaitForSeconds = 0.5f);
};

class PlayItemMiravelBalloon : public PlayItemDialog {
 public:
  using MiravelImageType = UITutorialMiravel::MiravelImageType;

  explicit PlayItemMiravelBalloon(std::vector<std::string> explains,
                                  MiravelImageType imageType = MiravelImageType::none, std::string fieldBG = "",
                                  bool isIPhoneXMode = false, bool isShowFrame = false);
};

template <class Pattern>
class PlayItemImage : public PlayItemDialog {
 public:
  explicit PlayItemImage(std::vector<typename Pattern::Page> pages) {
    auto dialog = New<Pattern>();
    dialog->pages = std::move(pages);
    for (auto& page : dialog->pages) pictures_.push_back({page.BgName, &page.BgTexture});
    dialog_ = std::move(dialog);
  }
};
using PlayItemMiravelImage = PlayItemImage<DialogManager::TutorialMiravelImage>;
using PlayItemDortanImage = PlayItemImage<DialogManager::TutorialDortanImage>;

// Waits for one of these messages, which is sent on when the guide has closed. Without one, or with an empty one among
// them, a touch closes the guide as well. A lesson whose guide waits in vain is put off.
class PlayItemGuide : public PlayItemDialog {
 public:
  explicit PlayItemGuide(Ref<DialogManager::TutorialGuide> guide, std::vector<std::string> passMsg = {});

  bool Play() override;

 private:
  bool IsAnyOffered(const SceneObject& root) const;

  std::vector<std::string> awaited_;
  float vainSeconds_ = 0;
};

// Points into the quick menu.
class PlayItemGuideWithQuickMenu : public PlayItemGuide {
 public:
  // The menu may have to be opened first. With isFinish the tutorial goes on while the guide is still there.
  PlayItemGuideWithQuickMenu(Ref<DialogManager::TutorialGuide> guide, std::vector<std::string> passMsg, bool isOpen,
                             bool isFinish)
      : PlayItemGuide(std::move(guide), std::move(passMsg)), isOpen_(isOpen), isFinish_(isFinish) {}

  bool Play() override { return PlayItemGuide::Play() || (isFinish_ && IsOpened()); }

 private:
  bool IsReady() override;

  bool isOpen_, isFinish_;
  Ref<bool> isMenuOpen_;  // none before it is asked to open
};

class PlayItemNop : public GlobalTutorial::PlayItem {
 public:
  bool Play() override { return true; }
};
