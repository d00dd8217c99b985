/*
 * Throws a copy of the held talis as a card. AttackMain spends the boot flag, cancels the card
 * before, launches the new one and hides the weapon in the hand. The card then grows and turns in
 * OnMove until OnEnd, where it either goes with its reach used up or rests while Step counts down.
 * Card and weapon meet in WeaponInfo: Begin leaves the clone there, OnMove its turn, and the next
 * throw clears the pointer before launching.
 */
#include "battle/actor/player_act_battle.hpp"
#include "battle/actor/player_manager.hpp"
#include "battle/techniques/flight.hpp"
#include "battle/weapons/i_weapon_sequence.hpp"
#include "battle/weapons/weapon_info.hpp"
#include "definitions/global.hpp"

namespace {
using ActID = PlayerActBattle::ActID;
using ID = Definition::PlayerAttackSpecificID;

// A card that spins and grows on its way. Where it stops it stays for a moment, and techniques begin there.
struct Card : Attack, Flight::Rider {
  Card() : Rider({.speed = 0.5f, .radius = 1, .way = Course::Way::Straight, .endsOnGround = true}) {
    force = {.kind = BattleUtility::eTech, .mark = BattleUtility::eHitmarkType::eSlash};
  }
  ~Card() override {
    if (card) card->Destroy();
  }

  void Begin() override {
    WeaponInfo* held = caster->entityAdapter.weapon;
    card = held->object->Clone();
    card->Parent(Global::playerManager->weaponRoot);  // whatever the thrower does
    card->SetActive(true);
    held->card = card;
    isSpinning = held->isSpinning;
    sound = Play("05_item_thalys_shot");
  }
  bool IsCasting() const {
    const ActID action = caster->GetActID();
    return action == ActID::ChipTechnique || action == ActID::MotionKeepTechnic || action == ActID::Chip;
  }
  void OnMove(SceneObject& projectile, float flown) override {
    isLost = flown >= reach;
    if (!card) return;
    // From 1 at the start to 5 at full reach; halfway it is 1 + 4 * 0.5 = 3. It divides by reach,
    // which stays as it was when the cast below shortens course.range.
    const float size = 1 + 4 * flown / reach;
    if (IsCasting()) course.range = flown;  // the technique begins here
    card->localScale = {size, size, size};
    way = projectile.Rotation();
    if (WeaponInfo* held = caster->entityAdapter.weapon) held->cardTurn = way;
    // Distance over speed is the time flown, at 40 degrees for each unit: 3 flown at 0.5 gives 6
    // and so 240 degrees.
    Spin(flown / course.speed * 40);
    card->Position(projectile.Position() + card->Rotation() * Vec3{-0.084f * size, 0, 0});
  }
  void Spin(float degrees) {
    const Quat turned = isSpinning ? Quat::AngleAxis(degrees, Up) * Quat::AngleAxis(70, Forward)
                                   : Quat::AngleAxis(90, Up) * Quat::AngleAxis(90, Forward);
    if (card) card->Rotation(way * turned);
  }
  void OnEnd(Vec3, bool hasHit) override {
    if (isLost && !hasHit) return;  // it has met nothing
    Spin(90);
    sound = nullptr;
    Stay(Endless);
  }
  void Step(float frames) override {
    // While a technique is cast the && skips the subtraction, so the 50 frames wait and go on
    // afterwards.
    if (!IsCasting() && (rest -= frames) <= 0) End();
  }
  ID Kind(int) const override { return info.SpecificID; }

  const float reach = course.range;
  float rest = 50;  // frames
  Handle<SceneObject> card;
  Quat way;
  bool isSpinning = true, isLost = false;
  Running sound;
};

// Throws cards. The one in the hand is gone for as long.
struct Talis : IWeaponSequence {
  using IWeaponSequence::IWeaponSequence;

  void AttackMain() override {
    // The exchange stands first, so the flag is spent even without a weapon and one request throws
    // one card.
    if (!std::exchange(actor.actionParameter.IsBootTriggerEvent, false) || !actor.entityAdapter.weapon) return;
    auto card = New<Card>();
    card->info.WeaponType = Definition::WeaponType::Talis;
    card->info.SpecificID = static_cast<ID>(static_cast<int>(ID::Talis_GA1a) + actor.actionParameter.CurrentProcess);
    actor.attacks.Cancel(card->info);  // the one before
    actor.entityAdapter.weapon->card = nullptr;
    if (!actor.attacks.HasRoomFor(*card)) return;
    actor.Launch(card, actor.entityAdapter.Node(ActorPartial::SkeletonNode::RWeapon));
    Show(false);
  }
  void OnEvent(std::string_view event, int) override {
    if (event == "WeaponVisibleEvent") Show(true);
  }
  void OnAttackEnd() override { Show(true); }

  void Show(bool isVisible) const {
    if (WeaponInfo* held = actor.entityAdapter.weapon) held->object->SetActive(isVisible);
  }
};
}  // namespace

std::unique_ptr<IWeaponSequence> MakeTalis(PlayerActBattle& actor) { return std::make_unique<Talis>(actor); }
