// Who came along on the quest says thank you, and a stranger can become a friend.
#include "battle/actor/player_manager.hpp"
#include "battle/ground.hpp"
#include "character/player_figure.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/util/smut_filter_utils.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/community/player_card.hpp"
#include "scenes/quest/auto_rematch.hpp"
#include "scenes/quest/result/quest_result_scene.hpp"
#include "state/global_friend.hpp"
#include "state/global_item.hpp"
#include "state/global_quest.hpp"
#include "state/window_help.hpp"
#include "ui/player_text.hpp"
#include "ui/touch_pause.hpp"

using Contents::Text::Database::GetString_UI;

struct CompanionWindow : CMotion::Possession {
  // The chip's object is renamed while the card is being set up, before any press on it can
  // arrive.
  Child<PlayerCard> card{this, "Card", [](PlayerCard& part) { part.boostChip->object->name = "UIChipDetailButton"; }};
  struct Question : Component {
    Child<TextMesh> text{this, "Text"};
    Child<UICommonButton> ask{this, "UIFriendButton"}, end{this, "UIEndButton", LeadsBack};
  };
  // Stays hidden through the thanks, until CoAskForFriendship turns it on.
  Child<Question> question{this, "Question", Hidden};

  // Gathers the companion's data into the form the player card takes. The comment passes the word
  // filter first, as it was written by another player.
  void Show(const GlobalFriend& companion) {
    Parameter::Friend::VessaCommonInfo player;
    player.playerIDName = companion.Personal.Nickname;
    player.charaName = companion.Personal.CharacterName;
    player.vessaClass = companion.Avatar.VessaClass;
    player.level = static_cast<int16_t>(companion.Amass.Level);
    player.race = companion.Avatar.Race;
    player.boostChip = Global::item->FriendChip(companion.Equipment->PaletteIndex, Definition::Item::ChipSlot::Slot1);
    player.vessaComment = SmutFilterUtils::Filter(companion.vessacomment);
    player.rankingTitleQuestType = companion.RankingTitleType;
    player.rankingTitleRankingNumber = companion.RankingTitleNumber;
    card->Show(player, companion.RankingTitleJoinRankingNumber);
    question->text->text = GetString_UI("quest_line_06");
  }
};

namespace {
// Whoever came along stands before the camera, beside his card.
void ShowFigure(const Camera& camera, bool isShown) {
  // In the camera's flattened frame: 1.9 to the left, 5 ahead and on the ground.
  constexpr Vec3 place{-1.9f, 0, 5};
  EntityPlayer* figure = Global::playerManager->supportUser;
  // Without a figure in the scene the window is shown alone.
  if (!figure) return;
  // The view is flattened first, so a camera that looks down neither tilts the figure nor sinks it
  // into the ground.
  const Quat turn = Quat::Look(Ground::Flat(camera.object->Rotation() * Forward));
  figure->object->Position(Ground::Flat(camera.object->Position()) + turn * place);
  // 180 degrees would face the camera squarely; 165 leaves him turned 15 degrees aside.
  figure->object->Rotation(turn * Quat::AngleAxis(165, Up));
  figure->Scene_SetActive(isShown, isShown);
  figure->Figure->VisiblePlayer(PlayerFigure::ChangeReason::FieldScene, isShown);
}
}  // namespace

Task QuestResultScene::CoMeetCompanion() {
  const GlobalFriend& companion = *Global::friend_;
  const Passing<CompanionWindow> window{world2D, "Companion"};
  window->object->localPosition.x = 200;  // beside his figure
  window->Show(companion);
  // Has to be paired with the call that hides him, after all the questions are done.
  ShowFigure(*camera, true);
  Global::mainAudio->System_InterfacePopupWindowAppearance();
  co_await CoOpenWindow(window);
  const std::string name = PlayerText::Line(companion.Personal.CharacterName);
  std::string thanks = GetString_UI("quest_result_good_job1", {{"<%name>", name}});
  // The second line is added only when there is something to give.
  if (report_.funValue > 0) thanks += "\n" + GetString_UI("quest_result_good_job2", {{"<%fun>", report_.funValue}});
  co_await CoTell({thanks});
  if (report_.isGuest || IsFirstQuest()) co_await CoAskForFriendship(window);
  ShowFigure(*camera, false);
  co_await CoCloseWindow();
}

// The lobby or the next run of the quest sends the request.
Task QuestResultScene::CoAskForFriendship(Handle<CompanionWindow> window) {
  // Reads the flag and clears it in one step, so it silences the question for one result only.
  if (std::exchange(Global::quest->isShowFriendRequest, false)) co_return;  // the player was asked the last time
  using enum QuestResultUiParameter::FriendRequestType;
  const auto type = report_.friendRequestType;
  // Anything but Default means that no request can be made. The player is told which side is the
  // cause, and the question is never shown.
  if (type != Default) {
    const bool isOwn = type == MyFriendCountOver || type == MyFriendRequestOver;
    co_return co_await CoTell({GetString_UI(isOwn ? "quest_line_14" : "quest_line_13")});
  }
  GlobalFriend& companion = *Global::friend_;
  auto& question = *window->question;
  question.object->SetActive(true);
  // On the first quest only the end button is left to close the question.
  question.ask->Enable(!IsFirstQuest());  // he comes of himself
  if (IsFirstQuest()) co_await CoSay({"tu_0002_n22_b", "tu_0002_n23_b"});
  Run(CoLetSee());  // a touch has led past the thanks
  for (;;) {
    const Press press = co_await CoNextOrAuto(presses, Global::quest->IsAutoRematch(), question.end->object->name, 1);
    // Written anew at each press, so it is true at the end only if the asking button was the one
    // that ended the loop. Looking at the chip leaves it false and goes round again.
    companion.isFriendRequest = question.ask->Sent(press);
    if (companion.isFriendRequest || question.end->Sent(press)) break;
    if (const auto chip = window->card->boostChip->Touched(press)) {
      Global::mainAudio->System_InterfaceClick();
      co_await CoShowBoostChip(chip);
    }
  }
  question.object->SetActive(false);
  // The request is only marked on the companion here; this line just confirms it to the player.
  if (companion.isFriendRequest)
    co_await CoTell({GetString_UI("quest_line_07", {{"<%name>", PlayerText::Line(companion.Personal.CharacterName)}})});
}
