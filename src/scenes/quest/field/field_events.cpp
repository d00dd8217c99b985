// What waits in the cells of the route.
#include <algorithm>
#include <cmath>

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "definitions/item_point.hpp"
#include "engine/wait.hpp"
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

Task CoSoundFind() {
  co_await Seconds(0.5f);
  Global::mainAudio->System_InterfaceItemGet();
}

Task CoNotice(std::string text) {
  const Handle<LineText> notice = LineText::CreateLineText(Scene::scene->world2D);
  co_await notice->CoOpen({text});
  co_await notice->CoClose();
  notice->object->Destroy();
}
}  // namespace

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

Task FieldScene::CoFight() {
  autoRun->Show(false);
  GlobalQuest& quest = *Global::quest;
  const RouteRow row(ReachedRow());
  quest.IsBossBattle = quest.UseBossBattleMap = row.Has(GridEvent::Boss) || row.Has(GridEvent::IncidentBoss);
  return CoEnterBattle(quest.EncountList.at(static_cast<std::size_t>(quest.CurrentGridPosition - 1)));
}

Task FieldScene::CoOpenContainer() {
  constexpr int rareFrom = 7;
  GlobalQuest& quest = *Global::quest;
  const auto& drop = ReachedRow().DropItem;
  const auto item = ItemSerializer::MasterNO::LongToMasterNO(static_cast<int64_t>(drop.masterNo));
  std::string text = GetString_UI("quest_line_15");
  if (item.Kind == KindID::Corran) {
    quest.CorranGetPlusNum += static_cast<int>(drop.param0);
    text += GetString_UI("quest_line_10", {{"{0}", drop.param0}});
  } else {
    ++quest.DropItemGetNum;
    ++quest.DropItemGetPlusNum;
    if (const char* name = NameOfDrop(item)) text += GetString_UI("quest_line_11", {{"{0}", GetString_UI(name)}});
  }
  Global::mainAudio->System_InterfacePopupWindowAppearance();
  if (drop.rarity >= rareFrom)
    Global::mainAudio->System_RareDrop();
  else
    Run(CoSoundFind());
  co_await CoNotice(text);
}

// HP come back evenly within a second.
Task FieldScene::CoRecover() {
  constexpr float riseTime = 1;
  auto& player = *Global::questPlayer;
  const float rate = ReachedRow().HPRecoverRate;
  const int start = player.GetCurrentHP(), most = player.GetMaximumHP();
  const int end = std::max(std::min(start + To<int>(rate * static_cast<float>(most)), most), start);
  Global::mainAudio->System_InterfacePopupWindowAppearance();
  audioSpeaker->Play(FieldAudioSpeaker::Cue::MapHealingdeviceHealing);
  Run(CoNotice(GetString_UI("quest_line_16") + GetString_UI(rate >= 1 ? "quest_line_12" : "quest_line_12_1")));
  co_await Gradually(riseTime, [&](float part) { player.SetHPLimit(To<int>(std::lerp(start, end, part))); });
}

// A friend request is only noted; the lobby sends it.
Task FieldScene::CoMeetPlayer() {
  const Parameter::Quest::RequestFriend met = ReachedRow().EncountUser;
  if (met.UserNO == 0) co_return;
  UI->SetActive(false);
  const Child<FieldSocialControl> card{world2D, "SocialScreen"};
  card->Show(met);
  const char* refusal = RefusalOfFriendship(met);
  card->ask->object->SetActive(!refusal);
  const Handle<LineText> line = LineText::CreateLineText(world2D);
  co_await line->CoOpen({GetString_UI(refusal ? refusal : "quest_line_08")}, 0);
  // A quest that repeats itself passes by after a glance, and so does a player who can't ask, unless he goes on at
  // once.
  const bool isPassing = refusal || Global::quest->IsReOrderQuest;
  const Passing<UIButton> screenTouch{world2D, "UIScreenTouch"};
  screenTouch->object->SetActive(refusal != nullptr);
  if (!refusal) Run(CoLetSee());  // he may still choose his way
  for (;;) {
    constexpr float glance = 2;
    const Press press = co_await CoNextOrAuto(presses, isPassing, card->back->object->name, glance);
    if (refusal || card->back->Sent(press)) break;
    if (const auto chip = card->boostChip->Touched(press)) {
      card->object->SetActive(false);
      co_await CoShowBoostChip(chip);
      card->object->SetActive(true);
    }
    if (!card->ask->Sent(press)) continue;
    auto& asked = Global::questFriend->RequestFriendList;
    const int user = static_cast<int>(met.UserNO);
    if (std::ranges::count(asked, user) == 0) asked.push_back(user);
    card->ask->object->SetActive(false);
    card->back->object->SetActive(false);
    co_await line->CoOpen({GetString_UI("quest_line_07", {{"<%name>", PlayerText::Line(met.CharaName)}})});
    break;
  }
  co_await line->CoClose();
  line->object->Destroy();
  card->object->Destroy();
  UI->SetActive(true);
}
