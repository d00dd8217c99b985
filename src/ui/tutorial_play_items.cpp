/*
 * Runs the tutorial steps that show a dialog. The constructors build the dialog and note in
 * pictures_ which picture belongs in which of its fields. Play is to be called until it returns
 * true: it opens the dialog once the dialog manager is free and IsReady agrees, and is over when
 * the close callback has set isOver_. Guides also register the messages they wait for and watch
 * whether a control with such a name can be touched.
 */
#include "ui/tutorial_play_items.hpp"

#include <algorithm>

#include "definitions/global.hpp"
#include "engine/clock.hpp"
#include "framework/scene/scene.hpp"
#include "state/global_system.hpp"
#include "state/lessons.hpp"
#include "ui/quick_menu.hpp"

bool PlayItemDialog::Play() {
  DialogManager& dialogs = *Scene::dialogManager;
  if (!isOpened_ && !dialogs.IsOpen() && dialogs.IsPossibleOpen() && IsReady()) {
    isOpened_ = true;
    // Wraps the callback that the dialog already has, such as the one PlayItemGuide sets, instead
    // of replacing it; that one runs before the step counts as over.
    dialog_->OnDialogCloseCallback = [isOver = isOver_, closed = dialog_->OnDialogCloseCallback] {
      if (closed) closed();
      *isOver = true;
    };
    dialogs.Open(dialog_);
  }
  return *isOver_;
}

PlayItemNormal::PlayItemNormal(const std::vector<Page>& pages, bool isViewFrame, float inputWaitForSeconds) {
  auto dialog = New<DialogManager::Tutorial>();
  dialog->IsViewFrame = isViewFrame;
  dialog->inputWaitForSeconds = inputWaitForSeconds;
  // pictures_ keeps pointers into the pages, so their number must be final before the loop.
  dialog->pages.resize(pages.size());
  for (std::size_t i = 0; i < pages.size(); ++i) {
    dialog->pages[i].explain = pages[i].explain;
    pictures_.push_back({pages[i].photo, &dialog->pages[i].photo});
  }
  dialog_ = std::move(dialog);
}

PlayItemMiravelBalloon::PlayItemMiravelBalloon(std::vector<std::string> explains, MiravelImageType imageType,
                                               std::string fieldBG, bool isIPhoneXMode, bool isShowFrame) {
  auto dialog = New<DialogManager::TutorialMiravelBalloon>();
  dialog->Explains = std::move(explains);
  dialog->Type = imageType;
  dialog->IsMinimum = isIPhoneXMode;
  dialog->IsViewFrame = isShowFrame;
  pictures_ = {{std::move(fieldBG), &dialog->FieldBG}};
  dialog_ = std::move(dialog);
}

PlayItemGuide::PlayItemGuide(Ref<DialogManager::TutorialGuide> guide, std::vector<std::string> passMsg) {
  const auto isTouchEnough = [](const std::string& message) { return message.empty(); };
  // Takes out the empty messages before the list is captured below, and the count tells whether
  // there were some: "A" with an empty one leaves "A" and sets IsAutoClose, "A" alone doesn't.
  guide->IsAutoClose = passMsg.empty() || std::erase_if(passMsg, isTouchEnough) > 0;
  guide->OnDialogOpenCallback = [passMsg] {
    for (auto& message : passMsg) Global::system->tutorial.AddFilter(message);
  };
  guide->OnDialogCloseCallback = [] {
    Global::system->tutorial.EndGuide();
    Global::system->tutorial.SendKeptMessage();
  };
  // For a guide that closes by itself awaited_ stays empty, so Play never counts its time as vain.
  if (!guide->IsAutoClose) awaited_ = std::move(passMsg);
  dialog_ = std::move(guide);
}

// However long the player takes: the guide gives up only what can't be pressed.
bool PlayItemGuide::Play() {
  constexpr float Patience = 5;
  const bool isOver = PlayItemDialog::Play();
  // A single frame in which one of these conditions fails sets the time back to 0: a control that
  // appears after 4 seconds and vanishes again gets the full 5 seconds anew.
  const bool isVain = !isOver && IsOpened() && !awaited_.empty() && Lessons::CanLeave() &&
                      !IsAnyOffered(*Scene::scene->object) && !IsAnyOffered(*Global::quickMenu->object);
  vainSeconds_ = isVain ? vainSeconds_ + Clock::Delta() : 0;
  if (vainSeconds_ > Patience) Lessons::Leave();
  return isOver;
}

bool PlayItemGuide::IsAnyOffered(const SceneObject& root) const {
  return std::ranges::any_of(root.GetAllBelow<UI2D>(), [this](const UI2D* control) {
    return std::ranges::count(awaited_, control->object->name) > 0 && control->AcceptsTouch();
  });
}

bool PlayItemGuideWithQuickMenu::IsReady() {
  if (!isMenuOpen_) {
    // Null until the first call, so the menu is asked to open only once. Without isOpen_ the flag
    // starts as true and the step is ready at once. The callback shares the flag and not the step,
    // so it may come after the step is gone.
    isMenuOpen_ = std::make_shared<bool>(!isOpen_);
    if (isOpen_) Global::quickMenu->OpenQuickMenu([isMenuOpen = isMenuOpen_] { *isMenuOpen = true; });
  }
  if (*isMenuOpen_) Global::system->tutorial.isTutorialGuideOnQuickMenu = true;
  return *isMenuOpen_;
}
