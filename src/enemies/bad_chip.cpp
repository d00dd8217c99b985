/*
 * Runs an enemy's chip as a cycle of work and cool-down. Init reads the figures and has to come
 * first, as without a positive effect time the chip counts as not equipped; Begin switches the
 * abilities on, Step counts the time, and End switches them off. The barrier's HP comes in through
 * SetHP, and Thirds turns it into the 0 to 3 by which Step, End and Show decide. Show compares
 * what is on display with what should be, so it can be called repeatedly.
 */
#include "enemies/bad_chip.hpp"

#include <algorithm>
#include <cmath>

#include "base/change.hpp"
#include "base/number.hpp"
#include "battle/battle_cam.hpp"
#include "battle/battle_common_se.hpp"
#include "battle/game_system.hpp"
#include "battle/hud/battle_ui.hpp"
#include "content/regulation_database.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_script.hpp"

namespace Database = Contents::Regulation::Database;

namespace {
// What an ability works on.
enum ParamType { SpeedAll = 5, SpeedMoveTurn, SpeedAnimation };

// Appears beside the enemy, waits and flies to where the player is then.
struct Bit : Shell {
  // The places wait 1, 1.33, 1.67 and 2, so that the four set off one after another.
  Bit(EnemyScript* owner, int place)
      : Shell(owner, Never), wait(1 + static_cast<float>(place) / 3), offset(Places[place]) {
    life = wait + 10;
    // Given as a part of the life: at place 0 it is 1 of 11, about 0.09, which is when the flight
    // begins.
    hitFrom = wait / life;
    constexpr int Own = 12;  // of the armoured boss
    row = owner->number == 316 && owner->m_AIBase.GetAttack(Own) ? Own : 0;
  }
  static constexpr Vec3 Places[]{{-6, 6, 0}, {6, 6, 0}, {-7, 3, 0}, {7, 3, 0}};

  // The start is fixed at this moment, so the bit doesn't follow the enemy while it waits. The
  // same bit is fired again at the next Begin; flight goes back to 0 so that OnMove picks a new
  // target.
  void OnFired() override {
    from = owner->object->Position() + owner->object->Rotation() * offset;
    flight = 0;
    object->Position(from);
    OneShot("Enemy_EWChip_Bit_Gate", {}, 2);
  }
  void OnMove() override {
    if (Age() <= wait) return;
    if (flight == 0) {
      to = Target();
      // It covers 60 units a second: a distance of 30 takes 0.5. The lower limit keeps the
      // division below from zero and flight from staying 0, which would choose the target anew in
      // each frame.
      flight = std::max(Distance(from, to) / 60, 0.02f);
      Loop("Enemy_EWChip_Bit_Bullet");
    }
    const Vec3 before = object->Position(), now = Arc(from, to, 3, std::min((Age() - wait) / flight, 1.0f));
    object->Position(now);
    // Without movement there is no direction to look in.
    if (now != before) object->Rotation(Quat::Look(now - before));
    if (Age() >= wait + flight) Lose();
  }
  void OnBurst() override { OneShot("Enemy_EWChip_Bit_Hit"); }

  float wait, flight = 0;
  Vec3 offset, from, to;
};

// One part of the barrier, seen while at least this many thirds are left.
struct Look {
  const char* effect;
  float height;
  int thirds;  // that it needs
};
// Some families are wider than it.
float SizeOf(const EnemyScript& enemy) { return enemy.number == 316 ? 1.5f : enemy.number == 507 ? 1.1f : 1; }
// At three thirds all four are seen. The first belt goes at two, the third at one, and the sphere
// goes with the second belt at none.
constexpr Look Barrier[]{{"Enemy_EWChip_Barrier_Sphere", 2.5f, 1},
                         {"Enemy_EWChip_Barrier_Belt01", 6.875f, 3},
                         {"Enemy_EWChip_Barrier_Belt02", 4.375f, 1},
                         {"Enemy_EWChip_Barrier_Belt03", 1.875f, 2}};
}  // namespace

BadChip::BadChip(EnemyScript& enemy) : enemy_(enemy) {}
// Defined here because the header merely declares Shell, and deleting the bits needs the whole
// type.
BadChip::~BadChip() = default;

void BadChip::Init() {
  auto chip = Database::GetInformation_EGearmaid_ChipBaseData(enemy_.ServerEnemyId);
  if (!chip) return;
  effectTime_ = static_cast<float>(chip->EffectTime);
  coolTime_ = static_cast<float>(chip->CoolTime);
  endurance_ = static_cast<float>(chip->SpecialEnduranceValue);
  // A negative figure means that the level decides. If the level has no row, the endurance is 0,
  // Thirds gives 0, and the chip ends at the first Step after Begin.
  if (endurance_ < 0) {
    auto level = Database::GetInformation_EGearmaid_EnemyLvEnduranceValue(enemy_.Level);
    endurance_ = level ? level->BarrierEnduranceValue : 0;
  }
  for (int id : {chip->AbilityID1, chip->AbilityID2, chip->AbilityID3, chip->AbilityID4}) {
    auto row = Database::GetInformation_EGearmaid_ChipAbilityData(id);
    // The function becomes an index into abilities_, so anything outside the enum has to be
    // dropped.
    if (!row || row->Function <= 0 || row->Function >= static_cast<int>(Ability::Max)) continue;
    Setting& ability = abilities_[static_cast<std::size_t>(row->Function)];
    // The first of several abilities with the same function counts.
    if (!ability.isOn) ability = {true, row->FunctionParamType1, row->FunctionParam1};
  }
  if (Has(Ability::BitEmission))
    for (int i = 0; i < 4; ++i) bits_.push_back(std::make_unique<Bit>(&enemy_, i));
  if (!IsEquipped()) return;
  // Nothing hurts it until it has used the chip, for a while.
  enemy_.Shelter(EnemyScript::OfChip, true);
  // Step lifts the shelter after these 15 seconds if Begin hasn't done so before.
  guard_ = 15;
}

void BadChip::Reset() {
  // Stop may pass through End, which sets a cool-down; clearing it has to come afterwards.
  Stop();
  coolDown_ = 0;
}

// It doesn't ask IsReady itself. Time and barrier start afresh with each use.
void BadChip::Begin() {
  enemy_.Shelter(EnemyScript::OfChip, false);
  guard_ = 0;
  isWorking_ = true;
  age_ = 0;
  hp_ = endurance_;
  if (BattleUI* ui = GameSystem::battleUI) ui->PlayEnemyGearmaidDirection(static_cast<int>(enemy_.ServerEnemyId));
  Apply(true);
  for (auto& bit : bits_) enemy_.Fire(*bit);
}

// A barrier that was broken takes twice as long.
void BadChip::End() {
  isWorking_ = false;
  // hp_ must still be that of the barrier just ended. With a cool time of 20, a broken one gives
  // 40, and one whose time ran out gives 20.
  coolDown_ = coolTime_ * (Thirds() < 1 ? 2 : 1);
  Apply(false);
  for (auto& bit : bits_) enemy_.Clean(*bit);
}

void BadChip::Step(float seconds) {
  if (!IsEquipped()) return;
  if (CountDown(guard_, seconds)) enemy_.Shelter(EnemyScript::OfChip, false);
  if (coolDown_ > 0) coolDown_ -= seconds;
  if (!isWorking_) return;
  age_ += seconds;
  if (Thirds() < 1 || age_ >= effectTime_) End();
}

// Ages 0 to 5 of every 10 seconds protect: at 12 the remainder is 2 and it does, at 17 it is 7 and
// it doesn't.
bool BadChip::IsProtecting() const { return isWorking_ && std::fmod(age_, 10.0f) <= 5; }
int BadChip::Thirds() const {
  // Rounded up, so any rest counts as a whole third: 150 of 300 gives 1.5 and thus 2. The limit
  // holds when the HP is above the endurance.
  return hp_ <= 0 || endurance_ <= 0 ? 0 : std::min(To<int>(std::ceil(hp_ / endurance_ * 3)), 3);
}

void BadChip::Apply(bool isOn) {
  const Setting& speed = Of(Ability::SpeedUp);
  // The value is in percent: 50 makes it 1.5 times as fast.
  const float faster = 1 + speed.value / 100;
  const auto rate = [&](int type) {
    // Anything that doesn't apply gives 1, so Apply(false) also restores the usual speeds.
    return isOn && speed.isOn && (speed.type == SpeedAll || speed.type == type) ? faster : 1;
  };
  enemy_.actionParameter.MoveSpeedRatio = enemy_.actionParameter.TurnSpeedRatio = rate(SpeedMoveTurn);
  enemy_.m_AnimBase.ChangeSpeed(EnemyAnime::SpeedPart::BadChipEffect, rate(SpeedAnimation));

  // Everything is cleared first: switching off ends here, and switching on leaves no ability of an
  // earlier use behind.
  auto& attack = enemy_.m_AtkParam.m_EnemyGearmaidParam = {};
  if (!isOn) return;
  attack.CurrentBarrierHP = endurance_;
  if (Has(Ability::PowerUp)) attack.SupportRatio = Of(Ability::PowerUp).value / 100;
  if (Has(Ability::DamageAddition)) attack.AddDmageRatio = Of(Ability::DamageAddition).value / 100;
  if (Has(Ability::AbnormalState)) attack.abnormalStatusID = To<int>(Of(Ability::AbnormalState).value);
}

void BadChip::Show(bool isSeen) {
  for (std::size_t i = 0; i < barrier_.size(); ++i) {
    const Look& look = Barrier[i];
    const bool isOn = isWorking_ && isSeen && Thirds() >= look.thirds;
    if (!ChangeTo(barrier_[i].isOn, isOn)) continue;
    const EnemyScript::Effect effect{
        .name = look.effect, .node = EnemyScript::Itself, .offset = Up * look.height, .size = SizeOf(enemy_)};
    barrier_[i].effect = isOn ? enemy_.Loop(effect) : nullptr;
    // The breaking effect is for a part that lost its third. One that is out of sight, or whose
    // time ran out, just goes.
    if (isOn || Thirds() >= look.thirds) continue;
    enemy_.Show({.name = std::string(look.effect) + "_End", .offset = effect.offset, .size = effect.size});
    // The sphere makes no sound of its own, as the second belt breaks along with it.
    if (BattleCommonSE* sounds = GameSystem::battleCommonSE; sounds && i > 0)
      sounds->NoteOnBarrierBreak(enemy_.object->Position());
  }
}

void BadChip::ShowGuard(Vec3 position) {
  if (!IsEquipped()) return;
  BattleCam* camera = GameSystem::battleCam;
  if (!camera) return;
  // While one guard effect is still held, further hits add no other, but the camera shakes each
  // time.
  if (ParticleEffectManager* effects = Global::particleEffectManager; effects && !guardEffect_)
    guardEffect_ =
        effects->CreateOneShot_Direct({ParticleEffectManager::Category::Enemy, "Enemy_EWChip_Guard"},
                                      enemy_.EffectLabel, position, Quat::Look(camera->object->Position() - position));
  camera->Shake(enemy_.object->Position(), 0.5f, 4);
}
