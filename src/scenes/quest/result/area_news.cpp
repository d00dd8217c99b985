// What the last victory in an area brings: coins, more drive and the next area.
#include "base/rich_text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "resources/main_audio.hpp"
#include "scenes/quest/result/quest_result_scene.hpp"
#include "state/global_quest.hpp"
#include "ui/player_text.hpp"

using Contents::Text::Database::GetString_UI;
using Tarvex::Common::O::Quest::ResultType;

namespace {
// Tells the coins for a cleared area. Its button appears only after they have been announced.
struct AreaClearBonusControl : CMotion::Possession {
  Child<WordPicture> title{this, "Title"};
  Child<TextMesh> medalNum{this, "PlumkinCoins"};
  Child<GoOnButton> next{this, "UINextButton"};
};

// Announces the next area; Fill chooses speaker and texts by the quest just played.
struct NewAreaAnnounce : CMotion::Possession {
  Child<AtlasSprite> announcer{this, "Announcer"};
  Child<TextMesh> operatorText{this, "OperatorText"}, announceText{this, "AnnounceText"};
  Child<GoOnButton> next{this, "UINewAreaNext"};

  void Fill() {
    constexpr uint32_t lastOfStory = 1082005;  // somebody else tells what comes after it
    const bool isLast = Global::quest->GetCurrentQuestNo() == lastOfStory;
    if (isLast) announcer->SetIdentifier("q_0001_b");
    operatorText->text = GetString_UI(isLast ? "quest_npc_t_01" : "quest_npc_t_00");
    announceText->text = GetString_UI(isLast ? "quest_npc_b_01" : "quest_npc_b_00",
                                      {{"<%name>", PlayerText::Line(Global::player->Personal.CharacterName)}});
  }
};

// Areas of the story make the player's drive larger.
bool RaisesDrive(const QuestResultUiParameter& report) {
  using enum Definition::AreaCategory;
  // Without a current area nothing is told. The category alone isn't enough either: the maximum
  // must really have grown between the two reports.
  const auto area = Global::quest->GetCurrentArea();
  return area && (area->Category == Vessa || area->Category == NewStory) &&
         report.before.maxpoint.DP < report.after.maxpoint.DP;
}
}  // namespace

Task QuestResultScene::CoShowAreaClearBonus() {
  // The bonus may be spread over several items, so their values are added up; without any the
  // window shows 0.
  int coins = 0;
  for (auto& item : report_.uiItems)
    if (item.resultType == ResultType::AreaClearBonus) coins += item.val;
  // Only ever sets the flag: one that is already set stays so, whatever the next area is.
  Global::quest->releaseSeasonNumStateFlg |= Global::quest->nextAreaOpenedNaked == 0;

  const Passing<AreaClearBonusControl> window{world2D, "AreaClearBonus"};
  window->title->Show({}, "AREA CLEAR");
  window->medalNum->text = ToText(coins);
  // Hidden until the announcement below is over, so that the player can't go on before it.
  window->next->object->SetActive(false);
  co_await CoOpenWindow(window);
  Global::mainAudio->System_InterfacePlumkinMedalGet();
  co_await CoTell({GetString_UI("quest_line_03", {{"<%coins>", coins}}), 1.5f});
  window->next->object->SetActive(true);
  co_await CoGoOn(window->next);
  co_await CoCloseWindow();
  // The drive is told after the window has closed, and only if it has grown; otherwise the scene's
  // next part can begin at once.
  if (!RaisesDrive(report_)) co_return;
  const int before = report_.before.maxpoint.DP, after = report_.after.maxpoint.DP;
  co_await CoTell({GetString_UI("quest_line_04", {{"<%before_drive>", before},
                                                  {"<%after_drive>", RichText::Color(ToText(after), RichText::red)}}),
                   2.5f});
}

// Without a rematch nobody has to answer: it goes by itself.
Task QuestResultScene::CoShowNewArea() {
  const Passing<NewAreaAnnounce> window{world2D, "NewArea"};
  // Filled before it opens, so the window never appears without its texts.
  window->Fill();
  Global::mainAudio->System_InterfacePopupWindowAppearance();
  co_await CoOpenWindow(window);
  // Where a rematch is possible the window stays until its button is pressed. Otherwise the button
  // is taken away and a wait with a limit of 2.5 seconds takes its place.
  if (Global::quest->CanRematchQuestType()) {
    co_await CoGoOn(window->next);
  } else {
    window->next->object->SetActive(false);
    co_await touch_.CoWait(2.5f);
  }
  co_await CoCloseWindow();
}
