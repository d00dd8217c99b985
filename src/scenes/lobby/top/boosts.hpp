#pragma once
#include "base/date_time.hpp"
#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"
#include "ui/ui_common_button.hpp"

// What makes quests more rewarding now, and for how long: campaigns, and what the passes for drive points do besides.
struct LobbyBoosts : Component {
  Children<TextMesh> campaigns{this, "Campaign_", 3};
  Child<UICommonButton> passes{this, "BuffDetailButton", Hidden};
  Child<TextMesh> timeLeft{passes, "TimeLeft"};

  void OnFrame() override;
  static Task CoExplainPasses();

 private:
  DateTime shown_ = DateTime::Now();  // a campaign that has ended since then stays, as one that is over
};
