// How a character casts techniques.
#include "battle/actor/entity_player.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "battle/game_system.hpp"
#include "battle/techniques/technique_table.hpp"
#include "battle/weapons/weapon_info.hpp"
#include "content/regulation_database.hpp"
#include "definitions/global.hpp"
#include "definitions/utility.hpp"
#include "enemies/enemy_act_base.hpp"

using namespace ActorPartial;
using Definition::MagicAttribute;
using A = ActorAnimation::AnimationID;

namespace {
using Category = ParticleEffectManager::Category;

// While a technique gathers strength. Wind and ice show nothing.
struct Charge {
  // Both stay empty when the element lies beyond the tables. An empty effect name switches off
  // Show and Flash, but the sound name may still be set, as it is for wind and ice.
  std::string effect, sound;  // their names begin like this

  // The element's number is the index into both tables, so they must keep the order of the enum
  // and the same length. Index 1 gives no effect but the sound "barta".
  explicit Charge(MagicAttribute element) {
    constexpr std::array effects{"FireTechCharge", "", "ThunderTechCharge", "", "LightTechCharge", "DarkTechCharge"};
    constexpr std::array sounds{"foie", "barta", "zonde", "zan", "grantz", "megido"};
    const auto place = static_cast<std::size_t>(element);
    if (place < effects.size()) {
      effect = effects[place];
      sound = sounds[place];
    }
  }
  // The caller must hold on to what this returns, for the loop ends with its handle. Null when
  // there is nothing to show.
  Running Show(const char* part, SceneObject* on) const {
    ParticleEffectManager* effects = Global::particleEffectManager;
    if (!effects || effect.empty()) return nullptr;
    return KillAtEnd(effects->CreateLoop_Target({Category::Action, effect + part}, effects->None, on));
  }
  void Flash(SceneObject* on) const {
    ParticleEffectManager* effects = Global::particleEffectManager;
    if (effects && !effect.empty())
      effects->CreateOneShot_Target({Category::Action, effect + "_Finish"}, effects->None, on, {}, {},
                                    {.DisableAttachRotation = true});
  }
};

// A technique that its caster holds on to ends with the motion.
struct Hold {
  // Weak, so that watching the technique does not prolong its life. Built from null it is never
  // on, and its end does nothing.
  std::weak_ptr<Attack> technique;
  bool IsOn() const {
    const Ref<Attack> held = technique.lock();
    return held && held->IsAlive();
  }
  // Runs as well when the cast is dropped halfway, because this lives in the coroutine's frame.
  ~Hold() {
    if (const Ref<Attack> held = technique.lock()) held->End();
  }
};
}  // namespace

// Where the technique begins, and into which direction.
bool PlayerActBattle::Aim(Attack& technique) const {
  using Origin = Attack::Origin;
  const EnemyActBase* target = GetSelfTargetEnemy();
  const WeaponInfo* weapon = entityAdapter.weapon;
  const SceneObject* card = weapon ? weapon->card.Get() : nullptr;
  const Vec3 feet = entityAdapter.Transform().Position(), spine = entityAdapter.Node(Node::Spine);
  const bool hovers = entityAdapter.GetEquippedWeaponType() == Definition::WeaponType::JetBoots;
  technique.turn = {};
  switch (technique.origin) {
    case Origin::Feet: technique.place = feet; break;
    // A hovering character is measured from its feet, any other from its spine.
    case Origin::Body: technique.place = hovers ? feet + Up * 0.8f : spine + Up * 0.2f; break;
    case Origin::Hands:
      technique.place = weapon && weapon->tip ? weapon->tip->Position() : spine + entityAdapter.Forward() * 0.9f;
      break;
    case Origin::Target:
      // The only case that fails. It also returns early, so neither a thrown card nor a direction
      // applies to it.
      if (!target) return false;
      technique.place = target->GetTargetCursorTransform()->Position();
      return true;
  }
  // A thrown card replaces the place for feet, body and hands alike. This has to come before the
  // turn, which is measured from the final place.
  if (card) technique.place = card->Position();
  if (technique.origin == Origin::Hands)
    technique.turn = target ? Quat::Look(target->GetTargetCursorTransform()->Position() - technique.place)
                            : entityAdapter.Transform().Rotation();
  return true;
}

namespace {
bool IsSupport(Definition::SpAttackID id) {
  using enum Definition::SpAttackID;
  // Copies of a support technique count as support too.
  id = Definition::WithoutCopy(id);
  return id == TEC_Shifta || id == TEC_Deband || id == TEC_Resta || id == TEC_Anti;
}
}  // namespace

// Without a target that it needs, and without room for it, the character goes on standing and pays nothing.
void PlayerActBattle::BeginTechnique() {
  const ChipSlot slot = config.FixedFriendSlot ? ChipSlot::SlotFriend : m_ChipSlot;
  const auto id = SpAttackOf(slot);
  // Support comes from the character: the card that he has thrown ends, and all that is under way with it.
  if (WeaponInfo* weapon = entityAdapter.weapon; weapon && weapon->card && IsSupport(id)) {
    // Done before the technique is made and aimed: with the card gone, Aim places it at the
    // character.
    attacks.CancelAll();
    weapon->card = nullptr;
  }
  const Ref<Attack> technique = MakeTechnique(id);
  // The cast of a null pointer gives null, so a technique that could not be made passes here and
  // is refused below. The origin must be set before Aim reads it.
  if (dynamic_cast<Flight::Rider*>(technique.get())) technique->origin = Attack::Origin::Hands;
  // The order matters: Aim and HasRoomFor need a technique that exists, and all three checks come
  // before ConsumeCP, so a refusal costs nothing.
  if (!technique || !Aim(*technique) || !attacks.HasRoomFor(*technique)) return SetNextAction(ActID::Idle);
  technique->info.WeaponType = entityAdapter.GetEquippedWeaponType();
  technique->info.SetTechnicID(id);
  technique->chip = slot;
  technique->isJustAttack = battleParameter.attackParameter.m_bJustAttack;
  m_ActiveSpAttackSlot = slot;
  actionParameter.CurrentProcess = 2;
  actionParameter.m_LastAttackInfo.SetTechnicID(id);
  ConsumeCP(true);
  CallGhost(Contents::Ghost::GhostMaterializeTriggerID::ActivateSpAttackChip);
  cast_ = Cast(technique);
}

// Takes the technique by value: the coroutine outlives BeginTechnique and needs a reference of its
// own.
Sequence PlayerActBattle::Cast(Ref<Attack> technique) {
  const auto id = technique->info.SpAttackID;
  // Read once at the start, since the choice of clips and the hold at the end must agree.
  const bool isHeld = GetActID() == ActID::MotionKeepTechnic;
  const bool isAtTarget = technique->IsAimed();
  const A cast = isHeld ? (isAtTarget ? A::Technique_Tgt_Start : A::Technique_Fld_Start)
                        : (isAtTarget ? A::Technique_Tgt : A::Technique_Fld);
  const WeaponInfo* weapon = entityAdapter.weapon;
  SceneObject* middle = weapon && weapon->card ? weapon->card.Get() : entityAdapter.nodes.Nodes[Node::Spine].Get();

  const MagicAttribute element = Definition::Utility::GetTechniqueAttribute(id);
  const Charge charge(element);
  Running shown;
  // No entry, or a time of 0, skips the charge, and the technique is released uncharged.
  const auto seconds = Contents::Regulation::Database::GetChargeTime_TEChargeParameter(static_cast<uint32_t>(id),
                                                                                       static_cast<int>(element));
  if (seconds && *seconds > 0) {
    Anime().RequestAnimation(A::Technique_Lp);
    shown = charge.Show("_Start", middle);
    const Running sound = Play(charge.sound + "_charge_lp");
    // Counts game time, not frames: 0.5 seconds with steps of 0.25 wait twice. A cast dropped in
    // here never gets as far as isCharged.
    for (float left = *seconds; left > 0; left -= GameSystem::GetGameDeltaSecond()) co_await NextStep;
    charge.Flash(middle);
    // Assigning the new loop lets go of the "_Start" one.
    shown = charge.Show("_End", middle);
    PlayOnce(charge.sound + "_charge_ed");
    technique->isCharged = true;
  }

  Anime().RequestAnimation(cast);
  // Cleared first, or a trigger left over from an earlier clip would release the technique at
  // once. The loop then consumes the one that this clip raises.
  actionParameter.IsBootTriggerEvent = false;
  while (!std::exchange(actionParameter.IsBootTriggerEvent, false)) co_await NextStep;
  shown = nullptr;
  // Aimed again, because character and target may have moved during the charge. If the target is
  // gone by now, nothing starts, although the CP has been spent.
  if (Aim(*technique)) attacks.Start(technique, *this);
  const Hold hold{isHeld ? technique : nullptr};
  technique = nullptr;  // or what it shows would stay until the motion is over
  if (!isHeld) co_return;

  while (Anime().IsPlaying() && !actionParameter.HasRaisedHands) co_await NextStep;
  Anime().RequestAnimation(isAtTarget ? A::Technique_Tgt_Loop : A::Technique_Fld_Loop);
  // Waits one frame at least, then for as long as the technique lives. One that never started
  // leads straight to the closing clip.
  do co_await NextStep;
  while (hold.IsOn());
  Anime().RequestAnimation(isAtTarget ? A::Technique_Tgt_End : A::Technique_Fld_End);
}

// The cast lives until its step is over, whatever the step does to the character.
void PlayerActBattle::TechniqueMain() {
  // Moved out because the step may change the action and so begin another technique, which would
  // overwrite cast_ while its coroutine is still running.
  Sequence cast = std::move(cast_);
  cast.Step();
  const ActID action = GetActID();
  // With another action, or a new cast in cast_, the old one is dropped here, and its Hold ends
  // the technique.
  if ((action != ActID::ChipTechnique && action != ActID::MotionKeepTechnic) || !cast_.IsDone()) return;
  cast_ = std::move(cast);
  if (!CancelsToAvoid()) GoOn();
}
