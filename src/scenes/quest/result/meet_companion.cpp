// Who came along on the quest says thank you, and a stranger can become a friend.
#include "content/text_database.hpp"
#include "framework/app/global.hpp"
#include "resources/main_audio.hpp"
#include "scenes/quest/auto_rematch.hpp"
#include "scenes/quest/player_card.hpp"
#include "scenes/quest/result/quest_result_scene.hpp"
#include "state/global_friend.hpp"
#include "state/global_item.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"

using Contents::Text::Database::GetString_UI;

struct CompanionWindow : CMotion::Possession {
  Child<PlayerCard> card{this, "Card", [](PlayerCard& part) { part.chip->object->name = "UIChipDetailButton"; }};
  struct Question : Component {
    Child<TextMesh> text{this, "Text"};
    Child<UICommonButton> ask{this, "UIFriendButton"}, end{this, "UIEndButton"};
  };
  Child<Question> question{this, "Question", Hidden};

  void Show(const GlobalFriend& companion) {
    card->Show({.PlayerIDName = companion.Personal.Nickname,
                .CharaName = companion.Personal.CharacterName,
                .CharaRace = companion.Avatar.Race,
                .CharaClass = companion.Avatar.VessaClass,
                .CharaClassLevel = static_cast<uint32_t>(companion.Amass.Level),
                .Chip = ChipOf(companion),
                .UserComment = companion.vessacomment});
    card->ShowTitle(companion.RankingTitleType, companion.RankingTitleNumber);
    question->text->text = GetString_UI("quest_line_06");
  }
  static Ref<Parameter::Item::Chip::BaseData> ChipOf(const GlobalFriend& companion) {
    return Global::item->FriendChip(companion.Equipment->PaletteIndex, Definition::Item::ChipSlot::Slot1);
  }
};

Task QuestResultScene::CoMeetCompanion() {
  constexpr int firstFriend = 2;  // the tutorial that explains what friends are
  const GlobalFriend& companion = *Global::friend_;
  const Passing<CompanionWindow> window{world2D, "Companion"};
  window->Show(companion);
  Global::mainAudio->System_InterfacePopupWindowAppearance();
  co_await CoOpenWindow(window);
  std::string thanks = GetString_UI("quest_result_good_job1", {{"<%name>", companion.Personal.CharacterName}});
  if (report_.funValue > 0) thanks += "\n" + GetString_UI("quest_result_good_job2", {{"<%fun>", report_.funValue}});
  co_await CoTell({thanks});
  if (report_.isGuest || Global::system->GetTutorialProgress() == firstFriend) co_await CoAskForFriendship(window);
  co_await CoCloseWindow();
}

// The lobby or the next run of the quest sends the request.
Task QuestResultScene::CoAskForFriendship(Handle<CompanionWindow> window) {
  if (std::exchange(Global::quest->isShowFriendRequest, false)) co_return;  // the player was asked the last time
  using enum QuestResultUiParameter::FriendRequestType;
  const auto type = report_.friendRequestType;
  if (type != Default) {
    const bool isOwn = type == MyFriendCountOver || type == MyFriendRequestOver;
    co_return co_await CoTell({GetString_UI(isOwn ? "quest_line_14" : "quest_line_13")});
  }
  GlobalFriend& companion = *Global::friend_;
  auto& question = *window->question;
  question.object->SetActive(true);
  for (;;) {
    const Press press = co_await CoNextOrAuto(presses, Global::quest->IsAutoRematch(), question.end->object->name, 1);
    companion.isFriendRequest = question.ask->Sent(press);
    if (companion.isFriendRequest || question.end->Sent(press)) break;
    const auto chip = CompanionWindow::ChipOf(companion);
    if (chip && press.message.starts_with(window->card->chip->object->name)) co_await CoLookAt(chip);
  }
  Global::mainAudio->System_InterfaceDecision();
  question.object->SetActive(false);
  if (companion.isFriendRequest)
    co_await CoTell({GetString_UI("quest_line_07", {{"<%name>", companion.Personal.CharacterName}})});
}
