// What waits in the cells of the route.
#include <algorithm>
#include <cmath>

#include "battle/actor/player_manager.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "definitions/item_point.hpp"
#include "engine/wait.hpp"
#include "framework/scene/fade_manager.hpp"
#include "model/item/master_no.hpp"
#include "resources/main_audio.hpp"
#include "scenes/quest/auto_rematch.hpp"
#include "scenes/quest/field/field_scene.hpp"
#include "scenes/quest/field/field_social.hpp"
#include "scenes/quest/result/result_popup.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_friend.hpp"
#include "state/global_quest_player.hpp"
#include "ui/line_text.hpp"
#include "ui/player_text.hpp"
#include "ui/touch_pause.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::GridEvent;
using Definition::Item::KindID;

namespace {
// What the container says of its content: the key of its name, none for what has no name here.
const char* NameOfDrop(const Parameter::Item::MasterNO& item) {
  // Only one stacked item has a name here, so it is told apart by its full number, which
  // MasterNOToLong gives. Other stacks return null, and CoOpenContainer then leaves the name out
  // of its notice.
  constexpr auto grinder = static_cast<int64_t>(Definition::Item::ItemMasterNo::GRINDER);
  switch (item.Kind) {
    case KindID::Weapon: return "quest_line_11_1";
    case KindID::Costume:
    case KindID::Addon:
    case KindID::Parts: return "quest_line_11_2";
    case KindID::Chip: return "quest_line_11_3";
    case KindID::Stack: return ItemSerializer::MasterNO::MasterNOToLong(item) == grinder ? "quest_line_11_4" : nullptr;
    default: return nullptr;
  }
}

// Started with Run beside the notice, so the half second puts this sound after that of the popup
// without holding up CoOpenContainer.
Task CoSoundFind() {
  co_await Seconds(0.5f);
  Global::mainAudio->System_InterfaceItemGet();
}

// The text is taken by value because CoRecover starts this with Run and goes on at once: the
// coroutine needs a copy of its own that outlasts the caller's expression.
Task CoNotice(std::string text) {
  const Handle<LineText> notice = LineText::CreateLineText(Scene::scene->world2D);
  co_await notice->CoOpen({text});
  co_await notice->CoClose();
  notice->object->Destroy();
}
}  // namespace

// Picks the flow by the kind of event. Kinds that are not listed end at once, so the walk can go
// on without a wait.
Task FieldScene::CoArrive(GridEvent event) {
  switch (event) {
    case GridEvent::Container:
    case GridEvent::IncidentItemDrop: co_await CoOpenContainer(); break;
    case GridEvent::HPRecover: co_await CoRecover(); break;
    case GridEvent::Enemy:
    case GridEvent::Boss: co_await CoFight(); break;
    case GridEvent::Social: co_await CoMeetPlayer(); break;
    default: break;
  }
}

// Not a coroutine itself: the body runs at the call and hands back the task of CoEnterBattle. The
// flags are therefore set before that task is awaited.
Task FieldScene::CoFight() {
  autoRun->Show(false);
  GlobalQuest& quest = *Global::quest;
  const RouteRow row(ReachedRow());
  // Both flags are written anew for each fight, so the value of an earlier boss does not stay
  // behind. A boss out of turn counts like the one of the route.
  quest.IsBossBattle = quest.UseBossBattleMap = row.Has(GridEvent::Boss) || row.Has(GridEvent::IncidentBoss);
  // Positions count from 1 and the list from 0, so position 3 takes entry 2. Position 0 would
  // become a huge index, and at() throws for it.
  return CoEnterBattle(quest.EncountList.at(static_cast<std::size_t>(quest.CurrentGridPosition - 1)));
}

Task FieldScene::CoOpenContainer() {
  constexpr int rareFrom = 7;
  GlobalQuest& quest = *Global::quest;
  const auto& drop = ReachedRow().DropItem;
  const auto item = ItemSerializer::MasterNO::LongToMasterNO(static_cast<int64_t>(drop.masterNo));
  std::string text = GetString_UI("quest_line_15");
  // Corran goes only into its plus number here, since ShowGains adds that to the total. Adding it
  // to the total here as well would count it twice.
  if (item.Kind == KindID::Corran) {
    quest.CorranGetPlusNum += static_cast<int>(drop.param0);
    text += Format(GetString_UI("quest_line_10"), drop.param0);
  } else {
    // Items go into the total and the plus number at once, because ShowGains carries over Corran
    // and experience but not items. However many the drop holds, it counts as one.
    ++quest.DropItemGetNum;
    ++quest.DropItemGetPlusNum;
    if (const char* name = NameOfDrop(item)) text += Format(GetString_UI("quest_line_11"), GetString_UI(name));
  }
  Global::mainAudio->System_InterfacePopupWindowAppearance();
  // From rarity 7 on the rare sound comes at once; a drop of rarity 6 gets the ordinary one, half
  // a second later.
  if (drop.rarity >= rareFrom)
    Global::mainAudio->System_RareDrop();
  else
    Run(CoSoundFind());
  // Has to follow the changes above, as it takes over the plus numbers as they are at this moment.
  ShowGains(2);
  co_await CoNotice(text);
}

// HP come back evenly within a second.
Task FieldScene::CoRecover() {
  constexpr float riseTime = 1;
  auto& player = *Global::questPlayer;
  const float rate = ReachedRow().HPRecoverRate;
  const int start = player.GetCurrentHP(), most = player.GetMaximumHP();
  // With a maximum of 1000 and a rate of 0.5, 400 HP rise to 900, and 700 stop at 1000. The outer
  // max keeps a player who already has more than the maximum from losing HP.
  const int end = std::max(std::min(start + To<int>(rate * static_cast<float>(most)), most), start);
  Global::mainAudio->System_InterfacePopupWindowAppearance();
  audioSpeaker->Play(FieldAudioSpeaker::Cue::MapHealingdeviceHealing);
  // Runs beside the rise, so text and HP move together. A rate of 1 or more means a full recovery
  // and gets the other sentence.
  Run(CoNotice(GetString_UI("quest_line_16") + GetString_UI(rate >= 1 ? "quest_line_12" : "quest_line_12_1")));
  // HP are written at each step, so a meter that reads them every frame climbs along. The captured
  // locals stay alive because the rise is awaited here.
  co_await Gradually(riseTime, [&](float part) { player.SetHPLimit(To<int>(std::lerp(start, end, part))); });
}

Task FieldScene::CoMeetPlayer() {
  // A copy that lives as long as this coroutine, since CoGreet keeps a reference to it across its
  // waits.
  const Parameter::Quest::RequestFriend met = ReachedRow().EncountUser;
  // Number 0 stands for nobody. It is checked before the fade, so an empty cell passes without any
  // darkness.
  if (met.UserNO == 0) co_return;
  co_await CoFadeOut(0.5f);
  // The field's UI and the characters are switched while the screen is dark, here and again at the
  // end, so the player doesn't see them vanish or come back.
  UI->SetActive(false);
  Global::playerManager->SetActive(false, false, true);
  const Child<FieldSocialControl> card{world2D, "SocialScreen"};
  card->Show(met);
  co_await Seconds(0.5f);
  Global::fade->Fadein(0, {0, 0, 0, 1}, 0.2);
  co_await Seconds(0.2f);
  // Comes before CoGreet, which looks only once, at its start, at whether the quest repeats
  // itself.
  if (autoRun->TakeQuestion()) co_await CoAskToEndAutoRematch();

  const Handle<LineText> line = LineText::CreateLineText(world2D);
  co_await CoGreet(met, *card, *line);
  co_await line->CoClose();
  // The card is destroyed below, so its chip gets time to finish loading first, up to the limit
  // given here.
  co_await Within(10, [&] { return !card->boostChip->IsLoading(); });
  co_await CoFadeOut(0.2f);
  line->object->Destroy();
  card->object->Destroy();
  Global::playerManager->SetActive(true, true, true);
  UI->SetActive(true);
  Global::fade->Fadein(0, {0, 0, 0, 1}, 0.2);
}

// A friend request is only noted; the lobby sends it. A quest that repeats itself goes on at once.
Task FieldScene::CoGreet(const Parameter::Quest::RequestFriend& met, FieldSocialControl& card, LineText& line) {
  const bool isAuto = Global::quest->IsReOrderQuest;
  const char* refusal = RefusalOfFriendship(met);
  card.ShowButtons(!refusal && !isAuto);
  // While the quest repeats itself nobody is asked and no request is noted. Only a refusal still
  // gets its line below.
  if (isAuto && !refusal) co_return Global::mainAudio->System_InterfaceDecision();
  {
    // The pause ends with this block. It must not reach further, because CoChooseFriendship waits
    // for the player's touches.
    const TouchPause pause;
    co_await line.CoOpen({GetString_UI(refusal ? refusal : "quest_line_08")}, refusal ? 0.1f : 1);
  }
  if (!refusal) {
    const bool isAsked = co_await CoChooseFriendship(card, line);
    card.ShowButtons(false);
    if (!isAsked) co_return;
    auto& asked = Global::questFriend->RequestFriendList;
    const int user = static_cast<int>(met.UserNO);
    // Somebody met twice stays in the list once.
    if (std::ranges::count(asked, user) == 0) asked.push_back(user);
    co_await line.CoClose();
    co_await line.CoOpen({GetString_UI("quest_line_07", {{"<%name>", PlayerText::Line(met.CharaName)}})}, 0.1f);
  }
  // Two ways lead here: a refusal has been shown, or a request has just been noted. A player who
  // declined has already left above.
  constexpr float noticeSeconds = 2;
  const Passing<UIButton> screenTouch{world2D, "UIScreenTouch"};
  if (isAuto)
    co_await Seconds(noticeSeconds);
  else
    co_await CoNextOrAuto(presses, true, screenTouch->object->name, noticeSeconds);
}

// Whether the player wants to be friends. Before he says so, he can look at the other one's chip.
TaskOf<bool> FieldScene::CoChooseFriendship(const FieldSocialControl& card, LineText& line) {
  // Only the two answers end the loop. A touch on the chip shows it and comes back to the same
  // question, and other presses are ignored.
  for (;;) {
    const Press press = co_await presses.CoNext();
    if (card.ask->Sent(press) || card.back->Sent(press)) co_return card.ask->Sent(press);
    const auto chip = card.boostChip->Touched(press);
    if (!chip) continue;
    // Card and line make room for the chip and return afterwards. They are only hidden, so the
    // question is still there.
    for (SceneObject* part : {card.object, line.object}) part->SetActive(false);
    co_await CoShowBoostChip(chip);
    for (SceneObject* part : {card.object, line.object}) part->SetActive(true);
  }
}
