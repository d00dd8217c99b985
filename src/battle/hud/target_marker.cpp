/*
 * The marker looks up the target in each late frame, projects its cursor point to the screen and
 * puts both rings there, or hides them. The arrows work on their own: they count the living
 * enemies that can be seen and change their colour and touch area only when the answer changes.
 * Init has to come before an arrow is shown or pressed, as it sets the way that picks the
 * pictures.
 */
#include "battle/hud/target_marker.hpp"

#include "battle/actor/player_manager.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_act_base.hpp"
#include "enemies/target_collection.hpp"
#include "engine/clock.hpp"

namespace {
constexpr Color Neutral{0.25f, 1, 0.9f, 0.6f}, Attacking{1, 1, 1, 0.85f}, Invincible{1, 1, 1, 0.6f};

// The way to the target belongs to it.
bool IsAttack(ActorPartial::ActID action) {
  using enum ActorPartial::ActID;
  // The range relies on the order of ActID: whatever is declared between these two counts as an
  // attack.
  return (action >= Attack1 && action <= ChipSpecialAction) || action == Move || action == SpecialAction ||
         action == MotionKeepTechnic;
}

// Parts are among them: nothing else leads to those.
bool IsAnotherThere() {
  int count = 0;
  // The current target is counted as well, so another one exists only from two upwards. Those in
  // stealth add 0.
  TargetCollection::Current().EachLiving([&](const EnemyActBase& enemy) { count += !enemy.IsStealth(); });
  return count > 1;
}
}  // namespace

void TargetMarker::OnBuilt() {
  inner_->object->localScale = {60, 60, 1};
  outer_->object->localScale = {78, 78, 1};
}

void TargetMarker::OnLateFrame() {
  using BattleUtility::eSpecialState;
  const EnemyActBase* enemy = Hud::Target();
  const auto place = enemy ? Hud::OnScreen(enemy->GetTargetCursorTransform()->Position()) : std::nullopt;
  EntityPlayer* player = Global::playerManager->playerCharacter;
  const bool isBlind =
      player && player->ActBattle.statusAilment.m_AttributeStatus.GetSpecialState() == eSpecialState::eBlind;
  // A place implies an enemy, and Hud::Target finds one only through the player's character. That
  // is why both pointers are used without a test below the return.
  const bool isShown = place && !isBlind && !isAsking;
  inner_->object->SetActive(isShown);
  outer_->object->SetActive(isShown);
  if (!isShown) return;
  const bool isAttacking = IsAttack(player->ActBattle.GetActID()), isInvincible = enemy->m_bDisableDamage;
  inner_->SetIdentifier(isInvincible ? "b_0001_2_mono" : "b_0001_2");
  outer_->SetIdentifier(isInvincible ? "b_0001_1_mono" : "b_0001_1");
  for (AtlasSprite* ring : {inner_.Get(), outer_.Get()}) {
    ring->object->localPosition = *place;
    // Invulnerability outranks the attack in colour, though the ring still turns.
    ring->ChangeColor(isInvincible ? Invincible : isAttacking ? Attacking : Neutral);
  }
  if (isAttacking)
    inner_->object->localRotation = inner_->object->localRotation * Quat::Euler({0, 0, 240 * Clock::Delta()});
}

void TargetArrow::Init(Way way) {
  way_ = way;
  arrow_->SetIdentifier(way == Way::Left ? "b_0005_1" : "b_0005_2");
  // There is no picture of its own for this way: it takes the one for the right, turned by a
  // quarter.
  if (way == Way::Back) arrow_->object->localRotation = Quat::Euler({0, 0, -90});
  text_->text = way == Way::Back ? "Behind" : "Target";
}

Task TargetArrow::CoPress() {
  arrow_->SetIdentifier(way_ == Way::Left ? "b_0005_3" : "b_0005_4");
  co_await Seconds(1 / 3.0f);
  arrow_->SetIdentifier(way_ == Way::Left ? "b_0005_1" : "b_0005_2");
}

void TargetArrow::OnLateFrame() {
  const bool isFaded = !IsAnotherThere();
  // Nothing is remembered at first, so the first frame sets the colours and the touch area in
  // either case.
  if (!isFaded_.ChangeTo(isFaded)) return;
  const Color color{1, 1, 1, isFaded ? 0.3f : 1};
  Paint(color);
  arrow_->ChangeColor(color);
  text_->color = color;
  // Emptied first, so that the sprite is never listed twice. While faded the list stays empty and
  // the arrow takes no touch.
  collisionArray.clear();
  if (!isFaded) collisionArray.push_back(Get<Sprite>());
}
