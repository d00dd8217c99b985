#pragma once
#include <vector>

#include "framework/scene/menu_base_scene.hpp"
#include "scenes/lobby/scratch/scratch_top_window.hpp"
#include "ui/line_text_manager.hpp"

// The screens where players draw prizes: what there is to draw from, and what follows a paid draw.
class ScratchScene : public MenuBaseScene {
 public:
  enum class Kind { Normal, Raid, Tutorial };

  explicit ScratchScene(Kind kind) : kind(kind) {}
  const Kind kind;

  MenuLayout layout{world2D, ""};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton"};
  Child<UICommonButton> again{layout.Footer, "UIButtonMorescrach", Hidden};  // the last draw once more
  Child<SceneObject> topButtons{layout.Footer, "TopButtons"};                // are there on the top only
  Child<ScratchListWindow> list{world2D, "ScratchList", Hidden};
  Child<ScratchOfferWindow> offer{world2D, "ScratchOffer", Hidden};

  Child<LineTextManager> notices{world2D, "Notice"};

  // Takes the place of the top, or of another page.
  template <class... Window>
  Task CoOpenPage(const std::string& guide, const Window&... windows) {
    topButtons->SetActive(false);
    returnButton->object->SetActive(true);
    SetGuideMessage(guide);
    return CoOpenWindow(windows...);
  }
  bool IsBack(const Press& press) const;  // the player goes back or leaves the screen

 protected:
  void ShowTop(const std::vector<ScratchListWindow::Entry>& entries, int place, const std::string& bannerFolder,
               const ScratchOfferWindow::Offer& chosen);
  Task CoOpenTop(const char* guide);
  int PlaceAfter(const Press& press, int place) const;  // the player turns to another one, or stays
};
