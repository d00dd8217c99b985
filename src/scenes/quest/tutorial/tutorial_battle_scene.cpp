/*
 * Plays the battles of the tutorial on top of BattleScene, steered by the global stage that
 * Current returns. CurrentLesson turns the stage into texts and positions. CoFight runs CoTeach
 * beside the base fight, and CoTeach speaks, lends chips or teaches a step, then opens the input
 * through Allow, whose setting Takes uses to filter touches. CoConclude and CoShowResult say the
 * remaining texts. NextScene moves the stage on and so has to come last, because everything else
 * looks up the lesson by it.
 */
#include "scenes/quest/tutorial/tutorial_battle_scene.hpp"

#include <map>

#include "battle/actor/actor_sequence.hpp"
#include "battle/actor/player_manager.hpp"
#include "battle/calc_enemy_weak_point.hpp"
#include "battle/chips/chip_function.hpp"
#include "battle/game_system.hpp"
#include "content/regulation_database.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_batch.hpp"
#include "enemies/enemy_script.hpp"
#include "enemies/target_collection.hpp"
#include "engine/wait.hpp"
#include "resources/main_audio.hpp"
#include "state/global_item.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_player.hpp"
#include "state/global_system.hpp"
#include "state/palette_edits.hpp"
#include "state/session.hpp"
#include "state/window_help.hpp"

using Stage = GlobalTutorial::TutorialBattleFlagValue;
using Direct = UIFlick::FlickDirectID;
using Pose = EnemyAct::AIPoseCondition;
using TutorialSettingInfo::BaseParameterID;
namespace Regulation = Contents::Regulation::Database;

namespace {
// What the guide says, and where everybody stands.
struct Lesson {
  // Keys of texts: the first list is said ahead of the fight, the second once it is over.
  std::vector<std::string> before, won;
  std::vector<std::string> result;  // none: the next battle follows at once
  BaseParameterID enemies = BaseParameterID::None, player = BaseParameterID::None;
};

// A reference, so that NextScene can also write the next stage through it.
Stage& Current() { return Global::system->tutorial.CurrentTutorialBattleFlagValue; }

// The last stage of a lesson about steps begins with one, and then the player is free to fight.
struct StepsLearnt {
  // Kept in the session because the last stage takes two runs of this scene, and a member of the
  // scene would not outlast the first.
  bool isOver = false;
};
bool& AreStepsLearnt() { return Global::session->Get<StepsLearnt>().isOver; }
// The first stage about steps is nothing else; the second one is only until its step has been
// learnt.
bool IsAboutStep() {
  return Current() == Stage::ntu_02_1stBattle || (Current() == Stage::ntu_02_2ndBattle && !AreStepsLearnt());
}

// The lessons are static, so a reference to one stays valid across waits in the coroutines. Which
// one is returned depends on the stage at the time of the call.
const Lesson& CurrentLesson() {
  using enum BaseParameterID;
  // says("02", 3, 4) gives "tutorial_battle_ntu_02_03" and "tutorial_battle_ntu_02_04". The zero
  // is written out, so pages have to be single digits.
  const auto says = [](const char* lesson, int from, int to) {
    std::vector<std::string> keys;
    for (int page = from; page <= to; ++page)
      keys.push_back("tutorial_battle_ntu_" + std::string(lesson) + "_0" + std::to_string(page));
    return keys;
  };
  static const Lesson none;
  // An empty third list also tells NextScene that the lesson isn't over yet.
  static const std::map<Stage, Lesson> lessons{
      {Stage::ntu_00_1stBattle,
       {says("00", 0, 0), says("00", 1, 1), {}, ntu_00_1stBattle_Enemy1_Position, ntu_00_1stBattle_Player_Position}},
      {Stage::ntu_00_2ndBattle,
       {says("00", 2, 2), says("00", 3, 3), says("00", 4, 5), ntu_00_2ndBattle_Enemy1_Position,
        ntu_00_2ndBattle_Player_Position}},
      {Stage::ntu_02_1stBattle,
       {says("02", 0, 1), says("02", 2, 2), {}, ntu_02_1stBattle_Enemy1_Position, ntu_02_1stBattle_Player_Position}},
      {Stage::ntu_02_2ndBattle,
       {says("02", 3, 4), says("02", 5, 7), {}, ntu_02_2ndBattle_Enemy1_Position, ntu_02_1stBattle_Player_Position}},
      {Stage::ntu_04_BossBattle,
       {says("04", 0, 2), {}, says("04", 4, 7), ntu_04_BossBattle_Enemy_Position, ntu_04_BossBattle_Player_Position}},
  };
  // The second half of the last stage about steps: the same places as its first half, but no words
  // before the fight.
  static const Lesson free{
      {}, {}, says("02", 8, 9), ntu_02_2ndBattle_Enemy1_Position, ntu_02_1stBattle_Player_Position};
  // Has to come before the lookup, which would find the first half under the same stage.
  if (Current() == Stage::ntu_02_2ndBattle && AreStepsLearnt()) return free;
  const auto found = lessons.find(Current());
  return found == lessons.end() ? none : found->second;
}

std::optional<Vec3> OnGround(const std::vector<float>* place) {
  // The content gives two numbers, x and z. With fewer there is no place, and the caller leaves
  // the figure where it stands.
  if (!place || place->size() < 2) return {};
  return Vec3{(*place)[0], 0, (*place)[1]};
}
std::optional<Vec3> PlaceOfPlayer(BaseParameterID who) {
  // Two lookups: the lesson's entry names a ParameterID, and that picks the row with the position.
  const auto parameter = Regulation::GetInfomation_TutorialBaseParameter(who);
  const auto row = parameter ? Regulation::GetInfomation_TutorialPlayerPosition(parameter->ParameterID) : nullptr;
  return OnGround(row ? &row->Position : nullptr);
}
// As far away as the player's weapon reaches.
std::optional<Vec3> PlaceOfEnemy(BaseParameterID who, Definition::WeaponType weapon) {
  using Row = Contents::Regulation::Tutorial_EnemyPosition::Information;
  // Indexed by the number of the weapon type, so the order has to match that enum. The first three
  // types share one column.
  constexpr std::array byWeapon{
      &Row::Sowrd,    &Row::Sowrd,        &Row::Sowrd,     &Row::TwinDagger,        &Row::DoubleSaber, &Row::Knuckle,
      &Row::GunSlash, &Row::AssaultRifle, &Row::Launcher,  &Row::TwinSubMachinegun, &Row::Rod,         &Row::Talis,
      &Row::Wand,     &Row::Katana,       &Row::BulletBow, &Row::JetBoots,          &Row::DualBlade};
  const auto parameter = Regulation::GetInfomation_TutorialBaseParameter(who);
  const auto row = parameter ? Regulation::GetInfomation_TutorialEnemyPosition(parameter->ParameterID) : nullptr;
  // A negative type turns into a huge index and fails the size check below, which gives no place.
  const auto column = static_cast<std::size_t>(weapon);
  return OnGround(row && column < byWeapon.size() ? &(row.get()->*byWeapon[column]) : nullptr);
}

void PutInChips() {
  // Which chips are lent depends on the stage. A negative inventory number is raised to 0, which
  // is also what TakeOutChips writes into a slot.
  auto& slots = PaletteEdits::InUse().Chip;
  for (int slot = 0; slot < PaletteEdits::ChipSlots; ++slot)
    PaletteEdits::Put(slots[static_cast<std::size_t>(slot)],
                      std::max<int64_t>(GlobalTutorial::GetTutorialBattleItemInventoryNo(Current(), slot), 0));
}
// The player gets the own ones back after the quest, with everything else.
void TakeOutChips() {
  for (auto& slot : PaletteEdits::InUse().Chip) PaletteEdits::Put(slot, 0);
}
}  // namespace

void TutorialBattleScene::CallAwake() {
  guide->object->localPosition = {0, 0, -500};
  cursor->Setup(UITutorialGuideCursor::CursorType::all, false);
  cursor->object->SetActive(false);
  way->object->localPosition = {0, -120, 0};
  way->characterSize = 3;
  // The palette is emptied before the status is calculated, so that the battle doesn't start with
  // the strength of chips that the lesson hasn't lent yet.
  TakeOutChips();
  Global::questPlayer->RecalcPlayerStatus();
  BattleScene::CallAwake();
  Global::quest->IsEnableBattleAutoAttack = false;
  buttons.Root()->SetActive(false);
}

void TutorialBattleScene::OnRemoved() {
  // The scene can be removed before there is a player, and these settings live on the player.
  // Damage has to be switched on again here because a lesson about a step ends with it still off.
  if (Global::playerManager && Global::playerManager->playerCharacter) {
    Player().config.TutorialBattle_PlayerNotDieMode = false;
    Player().config.JustAttackEnableMode = true;
    Player().battleParameter.m_bDisableDamageProcess = false;
    TakeOutChips();  // they were lent for this lesson
  }
  BattleScene::OnRemoved();
}

// Both have to be there when the chips are lent.
void TutorialBattleScene::LoadVoices() {
  // The chips are in the palette just for the length of the base call. CoLendChips puts them in
  // again when the lesson gets to them.
  PutInChips();
  BattleScene::LoadVoices();
  TakeOutChips();
}
void TutorialBattleScene::LoadChipEffects() {
  PutInChips();
  BattleScene::LoadChipEffects();
  TakeOutChips();
}

// Where the content has no place for somebody, it is the one of every battle.
void TutorialBattleScene::PlaceEnemies() {
  BattleScene::PlaceEnemies();
  const auto weapon = Global::item->GetEquipWeaponType(false);
  const int first = static_cast<int>(CurrentLesson().enemies);
  // The first battle has a place for each of up to three enemies, in consecutive entries of
  // BaseParameterID, so that first + 2 is the third one's. In the other battles only the first
  // enemy is moved.
  const int places = Current() == Stage::ntu_00_1stBattle ? 3 : 1;
  auto& enemies = TargetCollection::Current().GetEnemies();
  for (int i = 0; i < std::min(places, static_cast<int>(enemies.size())); ++i)
    if (auto* enemy = dynamic_cast<EnemyAct*>(enemies[static_cast<std::size_t>(i)].Get()))
      if (const auto place = PlaceOfEnemy(static_cast<BaseParameterID>(first + i), weapon))
        enemy->InitializePosition(*place, {0, 180, 0});
}

bool TutorialBattleScene::Takes(const std::string& message, const Any& parameter) const {
  // Anything that isn't a flick, or a flick without a direction, counts as Max, which is none of
  // the directions accepted below.
  const Direct touch = message == "FlickTargetRect" ? parameter.ValueOr(Direct::Max) : Direct::Max;
  switch (allowed_) {
    // Compares a range, so it relies on the order of the values between Tap and Cancel.
    case Touches::Attack: return touch >= Direct::Tap && touch <= Direct::Cancel;
    case Touches::Chip: return message == "ChipPanel01";
    case Touches::StepAside: return touch == Direct::Left || touch == Direct::Right;
    case Touches::StepBack: return touch == Direct::Back;
    case Touches::All: return touch <= Direct::Cancel || message.starts_with("ChipPanel");
    default: return false;
  }
}

void TutorialBattleScene::ShowWay(Touches step) {
  // Every other value clears the text, which is how the arrows are taken away again.
  way->text = step == Touches::StepAside ? "<<<          >>>" : step == Touches::StepBack ? "v\nv\nv" : "";
}

// The one place that changes which touches count, so that the filter, the cursor and the arrows
// stay in step. For an attack the cursor has no target; for a chip it points at the first panel.
void TutorialBattleScene::Allow(Touches touches) {
  allowed_ = touches;
  cursor->object->SetActive(touches == Touches::Attack || touches == Touches::Chip);
  cursor->target = touches == Touches::Chip ? battleUI->object->FindBelow("ChipPanel01") : nullptr;
  ShowWay(touches);
}

Task TutorialBattleScene::CoFight() {
  // Not awaited: the teaching goes on beside the base fight. When that fight ends, the input is
  // closed again, whatever the lesson had opened.
  Run(CoTeach());
  co_await BattleScene::CoFight();
  Allow(Touches::None);
}

Task TutorialBattleScene::CoTeach() {
  constexpr float appearance = 0.5f;
  const Lesson& lesson = CurrentLesson();
  PlayerActBattle& player = Player();
  player.config.TutorialBattle_PlayerNotDieMode = true;
  player.config.JustAttackEnableMode = Current() == Stage::ntu_04_BossBattle;  // it was not explained before
  ActorControlPanel::ChargeFriendAssistGauge = false;
  Global::questPlayer->SetCPLimit(Global::questPlayer->GetMaximumCP());
  // Without a place in the content the player stays where the base class has put the character.
  // After a move the target is sought again from the new place.
  if (const auto place = PlaceOfPlayer(lesson.player)) {
    Global::playerManager->playerCharacter->object->Position(*place);
    player.SearchEnemy(true);
  }
  // Holds the enemies while the guide speaks. It is lifted further down, and only for battles in
  // which they may fight back.
  EnemyBatch::SetAIPose(Pose::Mode, true);
  co_await Seconds(appearance);
  co_await CoSay(lesson.before, true);
  if (IsAboutStep()) {
    const bool isAside = Current() == Stage::ntu_02_1stBattle;
    // The two steps use different attacks, and the seconds are how long each one runs before the
    // enemy is stopped.
    co_await (isAside ? CoTeachStep(1, 1.9f, Touches::StepAside) : CoTeachStep(0, 1, Touches::StepBack));
    // A lesson about a step ends through the battle's condition and not through a fight, so
    // nothing below runs for it.
    co_return battleManager->Condition.SetTutorialEnd();
  }
  if (Current() == Stage::ntu_00_1stBattle) co_await CoHint("tu_0000_s01_b", {{-25, -25, 0}});
  if (Current() == Stage::ntu_00_2ndBattle) co_await CoLendChips(0, 1);
  if (Current() == Stage::ntu_04_BossBattle) co_await CoLendChips(0.2f, 0.5f);
  co_await CoCheer("START");
  player.battleParameter.m_bDisableDamageProcess = false;
  // The time for the result starts with the signal, so the guide's words and the lending of chips
  // don't count.
  Global::quest->BattleLapsedTime = 0;
  // In the first two battles the enemies are mere targets: they keep the pose, and just one kind
  // of touch is allowed.
  const bool isTarget = Current() == Stage::ntu_00_1stBattle || Current() == Stage::ntu_00_2ndBattle;
  if (!isTarget) EnemyBatch::SetAIPose(Pose::Mode, false);
  Allow(Current() == Stage::ntu_00_1stBattle ? Touches::Attack : isTarget ? Touches::Chip : Touches::All);
}

Task TutorialBattleScene::CoCheer(std::string text) {
  // This isn't a coroutine itself, so the sound plays at the call, even before the returned task
  // is awaited.
  Global::mainAudio->System_InterfaceFinishBattle();
  return CoShowBanner(std::move(text), 2.5f);
}

// The chips of the lesson go into the palette and light up, and what they give to the element that hurts the enemy most
// is counted.
Task TutorialBattleScene::CoLendChips(float pause, float seconds) {
  constexpr float longest = 5;  // that their pictures are waited for
  // The order matters: the status is calculated with the chips in the palette, and the CP limit is
  // taken from the maximum that results.
  PutInChips();
  Global::questPlayer->RecalcPlayerStatus();
  Global::questPlayer->SetCPLimit(Global::questPlayer->GetMaximumCP());
  ChipFunction::StartChipControl(*battleManager);
  battleUI->ReloadChips();
  // After the longest wait the lesson goes on, even if pictures are still lacking.
  co_await Within(longest, [this] { return battleUI->IsCompleateChip(); });
  const auto& slots = PaletteEdits::InUse().Chip;
  for (std::size_t slot = 0; slot < slots.size(); ++slot)
    if (slots[slot].Enable) battleUI->CreateUseChipEffect(static_cast<BattleUI::ChipSlot>(slot));
  co_await Seconds(pause);
  // Measured against the first enemy. With no weak element there is no effect to show.
  const auto element = CalcEnemyWeakPoint::GetTargetEnemyWeakPoint(
      Actor::ID::Player, Player().battleParameter.m_AtkParam, TargetCollection::Current().GetEnemy(0));
  if (element != Definition::MagicAttribute::None)
    battleUI->EnableAttrEffect(element, 0, Global::questPlayer->Attribute[element]);
  co_await Seconds(seconds);
}

// The enemy strikes and stands still in the midst of it, until the player has avoided it. Then it goes on with its
// blow, which hurts nobody before the fight begins.
Task TutorialBattleScene::CoTeachStep(int attack, float seconds, Touches step) {
  PlayerActBattle& player = Player();
  if (auto* enemy = dynamic_cast<EnemyScript*>(TargetCollection::Current().GetEnemy(0))) enemy->StartAttack(attack);
  player.battleParameter.m_bDisableDamageProcess = true;
  // Decides at which point of its blow the enemy freezes.
  co_await Seconds(seconds);
  // The pause is held in the name of this scene and has to be released with the same two arguments
  // below.
  GameSystem::PauseOn(GameSystem::Pause::ENEMY, *this);
  ShowWay(step);
  co_await CoHint("tu_0000_w02_b");
  ShowWay(Touches::None);
  co_await CoCheer("START");
  // Only now can the player step, so a flick during the hint or the signal isn't taken. The loop
  // below has no time limit.
  Allow(step);
  while (!ActorPartial::IsAvoid(player.GetActID())) co_await NextFrame();
  Allow(Touches::None);
  // Gives the step up to three seconds to finish before the enemy moves on.
  co_await Within(3, [&] { return player.IsPreparedForResult(); });
  GameSystem::PauseOff(GameSystem::Pause::ENEMY, *this);
}

Task TutorialBattleScene::CoConclude() {
  co_await (IsAboutStep() ? CoAnnounceVictory() : BattleScene::CoConclude());  // a step is no fight
  co_await CoSay(CurrentLesson().won, true);
}

Task TutorialBattleScene::CoAnnounceVictory() { return CoCheer("SUCCESS"); }

Task TutorialBattleScene::CoShowResult() {
  // Without closing words there is no result screen either.
  if (CurrentLesson().result.empty()) co_return;
  Ticket asking = Run(CoAskForTouch());
  co_await BattleScene::CoShowResult();
  // Stopped before the cursor is hidden, as the task could otherwise still switch it on
  // afterwards.
  asking.Stop();
  cursor->object->SetActive(false);
  co_await CoSay(CurrentLesson().result, true);
}

Task TutorialBattleScene::CoAskForTouch() {
  while (!result->IsUISequenceEnd()) co_await NextFrame();
  cursor->target = nullptr;
  cursor->object->SetActive(true);
}

// After a lesson the player walks on. Within one the next battle is against the enemies of the next row, or against
// the same ones once more.
const char* TutorialBattleScene::NextScene() {
  GlobalQuest& quest = *Global::quest;
  // Read before the stage changes below, since the lesson is looked up by it.
  const bool isOver = !CurrentLesson().result.empty();
  if (Current() == Stage::ntu_02_2ndBattle) {
    // After the step the list is empty: the flag becomes true, and this scene runs again at the
    // same stage. After the free fight it isn't: the flag goes back to false for another run of
    // the tutorial, and the stage moves on.
    AreStepsLearnt() = !isOver;
    if (!isOver) return "TutorialBattleScene";
  }
  if (Current() == Stage::ntu_00_1stBattle) {
    // The position serves as the index of the row to fight next: at 1, EncountList[1] is taken and
    // the position becomes 2. Past the last row the base class decides.
    const auto row = static_cast<std::size_t>(quest.CurrentGridPosition);
    if (row >= quest.EncountList.size()) return BattleScene::NextScene();
    quest.Encount = quest.EncountList[row];
    ++quest.CurrentGridPosition;
    quest.KeepMedal = 3;  // which other battles give with their results
  }
  // Relies on the stages being numbered in the order in which they are played.
  Current() = static_cast<Stage>(static_cast<int>(Current()) + 1);
  return isOver ? "TutorialFieldScene" : "TutorialBattleScene";
}
