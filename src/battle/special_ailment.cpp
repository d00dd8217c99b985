/*
 * Carries out the special states of the player: a sealed chip, darkness, a wire, bombs and a drain
 * on CP. Make picks the class by state and fills it from the row. The seals, icons and looped
 * effects set up at the start are taken back by destructors and Running handles, so dropping the
 * object is what ends them. Step moves time or progress on and returns true when the state is
 * over, while the other calls report what the player does or suffers in between.
 */
#include "battle/special_ailment.hpp"

#include <array>

#include "base/number.hpp"
#include "battle/actor/entity_player.hpp"
#include "battle/actor/player_manager.hpp"
#include "battle/chips/chip_function.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "battle/effects/running.hpp"
#include "battle/game_system.hpp"
#include "battle/hud/battle_ui.hpp"
#include "definitions/calc.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_act.hpp"
#include "enemies/target_collection.hpp"
#include "state/global_quest_player.hpp"

namespace BattleUtility {
namespace {
using Definition::FunctionParamTypeID;
using Definition::Item::ChipSlot;
using Node = ActorPartial::SkeletonNode::ID;

constexpr std::array Slots{ChipSlot::Slot1, ChipSlot::Slot2, ChipSlot::Slot3,
                           ChipSlot::Slot4, ChipSlot::Slot5, ChipSlot::SlotFriend};

// Null while there is no manager or no character, so each use checks it first.
EntityPlayer* Player() {
  PlayerManager* players = Global::playerManager;
  return players ? players->playerCharacter.Get() : nullptr;
}
SceneObject* Spine() {
  EntityPlayer* player = Player();
  return player ? player->ActBattle.entityAdapter.nodes.Nodes[Node::Spine].Get() : nullptr;
}

ParticleEffectManager::ResourceKey Key(const char* effect) { return {ParticleEffectManager::Category::Buff, effect}; }
const EffectOption Steady{.DisableAttachRotation = true};  // however the player turns
// Gives null without a manager or a target. The result is not owned; callers wrap it in a Running
// to tie the loop to the ailment.
EntityEffect* Loop(const char* effect, SceneObject* target, Vec3 offset, Vec3 degrees = {},
                   const EffectOption& option = {}) {
  ParticleEffectManager* effects = Global::particleEffectManager;
  if (!effects || !target) return nullptr;
  return effects->CreateLoop_Target(Key(effect), effects->None, target, offset, degrees, option);
}
void OneShot(const char* effect, SceneObject* target, Vec3 offset) {
  ParticleEffectManager* effects = Global::particleEffectManager;
  if (effects && target) effects->CreateOneShot_Target(Key(effect), effects->None, target, offset, {}, Steady);
}

void ShowSeal(ChipSlot slot) {
  if (BattleUI* ui = GameSystem::battleUI) ui->CreateChipSealedIcon(slot);
}
void HideSeals() {
  if (BattleUI* ui = GameSystem::battleUI) ui->DestoryChipSealedIcon();
}

// The first chip does not work.
struct ChipSeal : SpecialAilment {
  ChipSeal(float seconds, bool isAgain) : left(seconds) {
    // A repeat changes only the value passed here; the time starts in full either way.
    ChipFunction::ActiveChipSealed(ChipSlot::Slot1, isAgain ? 5 : 0, FunctionParamTypeID::Min);
    ShowSeal(ChipSlot::Slot1);
  }
  ~ChipSeal() override {
    ChipFunction::ResetChipSealed(ChipSlot::Slot1);
    HideSeals();
  }
  bool Step(float seconds) override { return (left -= seconds) <= 0; }
  float left;
};

// Darkness around the player. Flicks shorten it, until it lifts.
struct Blindness : SpecialAilment {
  // The darkness is released with this many seconds left, so it fades while the ailment still
  // counts down. From then on flicks no longer shorten it.
  static constexpr float Lifting = 1.5f;

  explicit Blindness(float seconds) { Darken(seconds); }
  void Darken(float seconds) {
    left = seconds;
    EntityPlayer* player = Player();
    // Renewed early, the darkness stays and only the time is reset. Renewed while it lifts, the
    // handle is already empty and a new one is made.
    if (!darkness && player) darkness = FadeAtEnd(Loop("Adverse_Blindness", player->object, {0, 0, -1}, {270, 0, 0}));
  }
  bool Renew(const Row& row) override {
    Darken(static_cast<float>(row.Duration));
    return true;
  }
  bool Step(float seconds) override {
    // Flick sets the cut and does not add to it, so several flicks between two steps count as one.
    // With 10 seconds left, a flick and a step of 0.1 leave 9.4.
    const float flicked = std::exchange(cut, 0.0f);
    if (left > Lifting) left -= flicked;
    left -= seconds;
    if (left <= Lifting) darkness = nullptr;
    return left <= 0;
  }
  void Flick() override { cut = 0.5f; }
  float left = 0, cut = 0;
  Running darkness;
};

// A wire ties the player to the enemy, in three rings. It takes flicks to break them.
struct WireLock : SpecialAilment {
  WireLock(int flicks, int enemy) : needed(flicks), enemy(enemy) {
    rings[0] = KillAtEnd(Loop("Adverse_Wirelock01", Spine(), {}, {}, Steady));
    rings[1] = KillAtEnd(Loop("Adverse_Wirelock02", Spine(), Up * 0.5f, {}, Steady));
    rings[2] = KillAtEnd(Loop("Adverse_Wirelock03", Spine(), Up * -0.5f, {}, Steady));
    if (EntityPlayer* player = Player()) {
      playerEnd = SceneObject::New("WirePlayerPivot", player->object);
      playerEnd->localPosition = {-1.2f, 1, 0};
      // This end has no parent, unlike the player's, so Follow has to move it in each step. It is
      // called once before the wire is made, to have the end in place.
      enemyEnd = SceneObject::New("WireEnemyPivot");
      Follow();
      ParticleEffectManager* effects = Global::particleEffectManager;
      if (effects && Enemy())
        wire = KillAtEnd(effects->CreateLoop_Connect(Key("Adverse_Wirelock_Wire"), effects->None, enemyEnd, playerEnd));
    }
    // Only slots for which the call returns true get an icon.
    for (ChipSlot slot : Slots)
      if (ChipFunction::ActiveChipSealed(slot, 0, FunctionParamTypeID::Extra)) ShowSeal(slot);
    if (BattleUI* ui = GameSystem::battleUI) ui->ActivateQTEVerticalArrowUI(true);
  }
  ~WireLock() override {
    // The handles do not own the two pivots, so they are destroyed here.
    for (auto& end : {playerEnd, enemyEnd})
      if (end) end->Destroy();
    ChipFunction::ResetChipSealedAll();
    HideSeals();
    if (BattleUI* ui = GameSystem::battleUI) ui->ActivateQTEVerticalArrowUI(false);
  }
  // The enemy is looked up by number each time, not kept as a pointer. If it is gone, Follow
  // leaves the wire's end where it was.
  EnemyAct* Enemy() const { return dynamic_cast<EnemyAct*>(TargetCollection::Current().GetEnemy(enemy)); }
  void Follow() {
    if (EnemyAct* act = Enemy(); act && enemyEnd) enemyEnd->Position(act->GetWireConnectPosition());
  }
  void Break(int ring, const char* effect, Vec3 offset) {
    // Step asks for the break again in every update. Emptying the handle first lets the end effect
    // play only once.
    if (std::exchange(rings[ring], nullptr)) OneShot(effect, Spine(), offset);
  }
  bool Step(float) override {
    Follow();
    // Whole division: with 10 needed, the rings break at 3, 6 and 10 flicks. Several can break in
    // one step, since a friend adds 5 at once.
    if (flicks >= needed / 3) Break(2, "Adverse_Wirelock03_End", Up * -0.5f);
    if (flicks >= needed / 3 * 2) Break(1, "Adverse_Wirelock02_End", Up * 0.5f);
    if (flicks < needed) return false;
    Break(0, "Adverse_Wirelock01_End", {});
    return true;
  }
  void Flick() override { ++flicks; }
  void CallFriend() override { flicks += needed / 2; }

  int needed, enemy, flicks = 0;
  std::array<Running, 3> rings;
  Running wire;
  Handle<SceneObject> playerEnd, enemyEnd;
};

// Three bombs stick to the player. Avoiding shakes them off, hits set them off, and the others explode in the end.
struct CaptureBomb : SpecialAilment {
  struct Place {
    Vec3 offset;
    float turn;
  };
  static constexpr Place Patterns[4][3]{
      {{{0.3f, 0.3f, -0.5f}, -130}, {{0, -0.3f, -0.5f}, -65}, {{-0.4f, 0, -0.5f}, 278.8f}},
      {{{0.3f, -0.3f, -0.5f}, -50}, {{0, 0.3f, -0.5f}, -115}, {{-0.4f, 0, -0.5f}, -98.82f}},
      {{{0.2f, -0.1f, -0.5f}, -50}, {{-0.1f, 0.3f, -0.5f}, -115}, {{-0.4f, -0.2f, -0.5f}, -98.82f}},
      {{{0.2f, 0.1f, -0.5f}, -130}, {{-0.1f, -0.3f, -0.5f}, -65}, {{-0.4f, 0.2f, -0.5f}, -81.18f}}};

  CaptureBomb(float seconds, int avoidances, int damage)
      : left(seconds), needed(avoidances), damage(damage), pattern(Patterns[Calc::GetIRandom(0, 3)]) {
    for (int i = 0; i < 3; ++i) {
      EntityEffect* bomb = Loop("Adverse_Capture_Bomb", Spine(), AtBack(i), {-90, 0, pattern[i].turn});
      // The handle serves to move the bomb, the Running to remove it.
      bombs[i] = {bomb, KillAtEnd(bomb)};
    }
  }
  // The spine's x points down, its y ahead.
  Vec3 AtBack(int bomb) const {
    const Vec3 place = pattern[bomb].offset;
    // For example, (0.3, 0.3, -0.5) becomes (0.3, -0.5, -0.3), which puts the -0.5 behind the
    // back.
    return {place.x, place.z, -place.y};
  }
  void ShowWhere(int bomb, const char* effect) const {
    ParticleEffectManager* effects = Global::particleEffectManager;
    const SceneObject* spine = Spine();
    if (!effects || !spine) return;
    const Quat turn = spine->Rotation();
    effects->CreateOneShot_Direct(Key(effect), effects->None, spine->Position() + turn * AtBack(bomb), turn);
  }
  bool Step(float seconds) override {
    const bool isFalling = Fall(seconds);
    // With no bomb left on the player the time no longer matters; the ailment lasts until the last
    // one has landed.
    if (count == 0) return !isFalling;
    left -= seconds;
    if (left > 0) return false;
    // No member may be touched after this, since the damage can end this very object.
    Explode(count);
    return true;
  }
  void Avoid() override {
    // The count of avoidances starts over for each bomb: with 2 needed, the second, fourth and
    // sixth shake one off.
    if (++avoided < needed || count == 0) return;
    avoided = 0;
    // Bombs below count still stick; those from count on are falling or gone. Lowering count hands
    // this one over to Fall.
    Bomb& bomb = bombs[--count];
    bomb.rise = 0.2f;
    if (bomb.effect) bomb.effect->Dettach();
    ShowWhere(count, "Adverse_Capture_Fall");
  }
  // Those that have been shaken off hop away and drop to the ground. Whether one is still in the air.
  bool Fall(float seconds) {
    bool isFalling = false;
    for (int i = count; i < 3; ++i) {
      Bomb& bomb = bombs[i];
      // A bomb that has exploded or landed has no effect any more and must not hold up the end.
      if (!bomb.effect) continue;
      SceneObject& place = *bomb.effect->object;
      bomb.rise -= 0.98f * seconds;
      // The factor 50 turns seconds into the unit of rise. A rise of 0.2 starts at 10 units a
      // second and turns into a fall after about 0.2 seconds.
      place.Position(place.Position() + Up * (bomb.rise * seconds * 50));
      // The bomb's own point is tested, not the origin of its effect. It lands at height 0, and
      // clearing the entry removes it.
      if ((place.Position() + place.Rotation() * AtBack(i)).y > 0)
        isFalling = true;
      else
        bomb = {};
    }
    return isFalling;
  }
  void Suffer() override {
    if (count > 0) Explode(1);
  }
  // Comes last: whoever falls loses all ailments, and with them this one.
  void Explode(int times) {
    // Needs times to be at most count, or the index would drop below 0. Both callers see to that.
    for (int i = 0; i < times; ++i) {
      bombs[--count] = {};
      ShowWhere(count, "Adverse_Capture_Explosion");
    }
    if (EntityPlayer* player = Player()) player->ActBattle.DirectAbnormalDamage(damage, times);
  }

  float left;
  int needed, damage, avoided = 0, count = 3;
  // Refers into the static table, so it stays valid as long as the ailment.
  const Place (&pattern)[3];
  struct Bomb {
    Handle<EntityEffect> effect;
    Running shown;
    float rise = 0;  // in a 50th of a second
  };
  std::array<Bomb, 3> bombs;
};

// An enemy holds the player and drains CP, again and again.
struct ImpaledPrey : SpecialAilment {
  explicit ImpaledPrey(const Row& row)
      : meals(row.SubDuration),
        interval(row.PercentageArg0),
        portion(To<int>(row.PercentageArg1 / 100 * static_cast<float>(Global::questPlayer->GetCurrentCP()))) {
    for (ChipSlot slot : Slots) ChipFunction::ActiveChipRemainTime(slot, 1);
    ShowFriendGauge(false);
  }
  ~ImpaledPrey() override { ShowFriendGauge(true); }
  static void ShowFriendGauge(bool isVisible) {
    if (BattleUI* ui = GameSystem::battleUI) ui->ShowFriendGauge(isVisible);
  }
  bool Step(float seconds) override {
    // Hunger grows only during predation. It restarts from 0, so a long step still brings one meal
    // at most.
    if (isEating && meals > 0 && (hunger += seconds) >= interval) {
      hunger = 0;
      Global::questPlayer->AddCPLimit(-portion);
      if (auto* counts = EnemyActBase::Statistics()) counts->PlayerActionData.AddConsumCP(-portion);
      // The last meal sets the limit to 0, whatever the portions have left of it.
      if (--meals == 0) Global::questPlayer->SetCPLimit(0);
    }
    // It does not end by itself; whoever holds it has to drop it.
    return false;
  }
  // The running one goes on with its old numbers, and the new row is ignored.
  bool Renew(const Row&) override { return true; }
  void StartPredation() override { isEating = true; }

  int meals;
  float interval, hunger = 0;
  int portion;
  bool isEating = false;
};
}  // namespace

std::unique_ptr<SpecialAilment> SpecialAilment::Make(eSpecialState state, const Row& row, int enemy, bool isAgain) {
  // The columns change meaning with the state: SubDuration is the flicks for the wire, the
  // avoidances for the bombs and the meals for the drain. A state without a class gives null.
  const auto seconds = static_cast<float>(row.Duration);
  switch (state) {
    case eSpecialState::eChipSealed: return std::make_unique<ChipSeal>(seconds, isAgain);
    case eSpecialState::eBlind: return std::make_unique<Blindness>(seconds);
    case eSpecialState::eWirelock: return std::make_unique<WireLock>(row.SubDuration, enemy);
    case eSpecialState::eCaptureBomb:
      return std::make_unique<CaptureBomb>(seconds, row.SubDuration, To<int>(row.PercentageArg0));
    case eSpecialState::eImpaledPrey: return std::make_unique<ImpaledPrey>(row);
    default: return nullptr;
  }
}

}  // namespace BattleUtility
