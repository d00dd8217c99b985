#pragma once
#include "framework/scene/menu_base_scene.hpp"
#include "ui/large_picture.hpp"
#include "ui/ui_common_button.hpp"

struct LookBackEntry;

// Where players see stories again that they have read: a series, its chapter, and the story.
class LobbyLookBackScene : public MenuBaseScene {
 public:
  MenuLayout layout{world2D, ""};
  Child<CMotion::Possession> guide{world2D, "Guide", Hidden};  // comes once, and stays
  Child<LargePicture> character{guide, "Character", [](LargePicture& part) { part.companionHeight = 130; }};
  Child<TextMesh> balloon{guide, "Balloon/Text",
                          [](TextMesh& part) { part.text = "Which story would you\nlike to see again?"; }};
  Child<UICommonButton> lobbyButton{layout.Footer, "UIGotoLobbyButton", Hidden};  // from the series
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton", Hidden};    // from what lies below the series

  void CallStart() override { Begin("lookback_guide_1", CoShow()); }

 private:
  Task CoShow();
  Task CoShowCharacter();
  // The place of what the player chooses; none when he goes back or leaves.
  template <class Row>
  TaskOf<std::optional<int>> CoChoose(std::string title, std::vector<LookBackEntry> entries,
                                      Handle<UICommonButton> back, int marked = -1);

  bool isLeaving_ = false;
};
