/*
 * Turns requests for damage and recovery into numbers on the screen. Request only queues them;
 * OnLateFrame releases those whose wait is over, either to rise from where they happened or, for
 * enemies in list mode, to wait for a line. Both kinds take their objects from one pool, numbers_,
 * which NextNumber fills and then reuses in turn. Rise then ages the visible numbers and moves the
 * free ones, and ArrangeList, after it, places the lines.
 */
#include "battle/hud/damage_numbers.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "battle/battle_common_se.hpp"
#include "battle/game_system.hpp"
#include "battle/hud/hud_parts.hpp"
#include "engine/clock.hpp"
#include "engine/render.hpp"

using namespace BattleDamage;

namespace {
constexpr std::size_t MostNumbers = 100, MostLines = 10;
constexpr float Life = 1, FadeFrom = 0.8f, CountFor = 0.4f, CountStep = 0.025f;
constexpr float Ground = -50;  // from which all rise, so that they end below the enemy's panel
constexpr Vec3 ListPlace{300, 150, 0};
constexpr float LineHeight = 25, ScrollSeconds = 0.05f;

Color ColorOf(const DamageDisplayRequestParameter& request) {
  const bool isPlayer = request.damageTargetActor == DamageTargetActor::Player;
  switch (request.damageType) {
    case DamageType::CureHP: return {0, 1, 0};
    case DamageType::CureCP: return {0, 187 / 255.0f, 1};
    case DamageType::PlayerDamage_DoT: return isPlayer ? Color{1, 0, 251 / 255.0f} : Color{1, 1, 1};
    case DamageType::GhostAttack: return isPlayer ? Color{1, 0, 0} : Color{1, 196 / 255.0f, 0};
    default: return isPlayer ? Color{1, 0, 0} : Color{1, 1, 1};
  }
}

const char* NameOf(const DamageDisplayRequestParameter& request) {
  const bool isPlayer = request.damageTargetActor == DamageTargetActor::Player;
  if (request.IsCureDamage()) return isPlayer ? "PlayerToPlayer_" : "EnemyToEnemy_";
  return isPlayer ? "EnemyToPlayer_" : "PlayerToEnemy_";
}

float SizeOf(const DamageDisplayRequestParameter& request) {
  if (request.damageTargetActor == DamageTargetActor::Player) return 2.3f;
  return request.isEnemyWeakPointHit ? 2.7f : 1.8f;
}
}  // namespace

void DamageNumbers::Request(DamageDisplayRequestParameter request) {
  if (request.damageTargetActor == DamageTargetActor::Player) {
    const bool isDamage =
        request.damageType == DamageType::PlayerDamage || request.damageType == DamageType::PlayerDamage_DoT;
    // Damage to the player and the player's other numbers are counted apart. Within a frame the
    // first adds no wait, the following ones 0.1, 0.3 and 0.6 seconds, so the gaps widen.
    // OnLateFrame resets both counts.
    int& before = inFrame_[isDamage ? 0 : 1];
    request.displayWaitSecond += 0.05f * static_cast<float>(before * (before + 1));
    ++before;
  }
  waiting_.push_back({request, request.displayWaitSecond});
}

// The objects are kept: with next_ at 0 NextNumber hands them out again before it makes more.
void DamageNumbers::Clear() {
  for (Number& number : numbers_) Hide(number);
  list_.clear();
  unlisted_.clear();
  next_ = 0;
}
void DamageNumbers::Hide(Number& number) {
  number.text->object->SetActive(false);
  number.ring->object->SetActive(false);
}

void DamageNumbers::OnLateFrame() {
  inFrame_ = {};
  for (std::size_t i = 0; i < waiting_.size();) {
    auto& [request, seconds] = waiting_[i];
    // A wait of 0 is due at once; any other ends in the frame in which it runs out. After an erase
    // i stays, as the next request has moved into its place.
    if (seconds > 0 && (seconds -= Clock::Delta()) > 0) {
      ++i;
      continue;
    }
    Sound(request);
    const bool isPlayer = request.damageTargetActor == DamageTargetActor::Player;
    isPlayer || !isList_ ? Show(request, false) : List(request);
    waiting_.erase(waiting_.begin() + static_cast<std::ptrdiff_t>(i));
  }
  for (Number& number : numbers_)
    if (number.text->object->IsActiveSelf()) Rise(number);
  ArrangeList();
}

// Makes numbers up to MostNumbers, then hands out the oldest again. The reference holds only until
// the next call, since growing the vector may move its elements; list_ therefore keeps indices.
DamageNumbers::Number& DamageNumbers::NextNumber() {
  if (next_ < numbers_.size()) {
    Number& oldest = numbers_[next_];
    // The reused number may still be a line. If its index stayed, ArrangeList would go on moving
    // it as one.
    std::erase(list_, next_);
    next_ = (next_ + 1) % MostNumbers;
    return oldest;
  }
  Number& made = numbers_.emplace_back();
  made.ring = SceneObject::New("JustAttack", object)->Add<MeshRenderer>();
  made.ring->mesh = Mesh::Ring(34, 44, {1, 1, 1, 0}, {});
  made.ring->object->localRotation = Quat::Euler({90, 0, 0});
  made.text = SceneObject::New("", object)->Add<TextMesh>();
  made.ring->object->layer = made.text->object->layer = object->layer;
  next_ = numbers_.size() % MostNumbers;
  return made;
}

void DamageNumbers::Sound(const DamageDisplayRequestParameter& request) {
  BattleCommonSE* sounds = GameSystem::battleCommonSE;
  // Only numbers that had to wait sound here, which includes a wait added by Request.
  if (!sounds || request.displayWaitSecond == 0 || request.IsCureDamage()) return;
  request.damageTargetActor == DamageTargetActor::Player ? sounds->NoteOnPCDamage(request.hitPosition, false)
                                                         : sounds->NoteOnEnemyAdditionalDamage(request.hitPosition);
}

void DamageNumbers::Show(const DamageDisplayRequestParameter& request, bool isListed) {
  const bool isPlayer = request.damageTargetActor == DamageTargetActor::Player;
  const auto place = Hud::OnScreen(request.hitPosition);
  // A hit without a place on the screen is dropped before it takes a number from the pool; a line
  // needs no such place.
  if (!place && !isListed) return;
  Number& number = NextNumber();
  number.from = isListed ? ListPlace : *place;
  number.value = number.toCount = request.GetDisplayDamageValue();
  number.shown = 0;
  number.age = number.countedAt = 0;
  number.countsUp = request.isJustAttack && !isPlayer;
  number.isListed = isListed;
  TextMesh& text = *number.text;
  text.text = std::to_string(number.value);
  text.color = ColorOf(request);
  text.characterSize = isListed ? 1 : SizeOf(request);
  text.object->name = NameOf(request);
  text.object->name += FormatValue(number.value, "000");
  text.object->localPosition = number.from;
  text.object->SetActive(true);
  number.ring->object->SetActive(number.countsUp && !isListed);
  number.ring->material.color = request.attackAttributeColor;
  if (isListed) list_.push_back(static_cast<std::size_t>(&number - numbers_.data()));
}

// The number closes in on its value by halves.
void DamageNumbers::CountUp(Number& number, float age) {
  const bool isOver = age >= CountFor;
  if (!isOver && age - number.countedAt <= CountStep) return;
  number.countsUp = !isOver;
  number.countedAt = age;
  // A value of 100 shows 50, 75, 87, 93, 96, 97 and then 100. Whole halves lose their fractions,
  // so the full value is set once the half is 0, or after CountFor at the latest.
  number.toCount /= 2;
  number.shown = isOver || number.toCount <= 0 ? number.value : number.shown + number.toCount;
  number.text->text = std::to_string(number.shown);
}

void DamageNumbers::Rise(Number& number) {
  const bool waits = number.isListed && scroll_ > 0;
  // Works with the age before this frame's step, so that a new number is first drawn at age 0.
  // Lines do not age while the list scrolls, and ArrangeList alone places and removes them.
  const float age = std::exchange(number.age, number.age + (waits ? 0 : Clock::Delta()));
  if (number.countsUp) CountUp(number, age);
  if (number.isListed) return;
  if (age >= Life) return Hide(number);
  // It takes off slowly, about 200 units in its second.
  number.text->object->localPosition =
      number.ring->object->localPosition = {number.from.x, Ground + 207 * age * age, 0};
  // Full until 0.8 seconds, half at 0.9.
  number.text->color.a = std::min((Life - age) / (Life - FadeFrom), 1.0f);
  const float size = 0.6f + age;
  number.ring->object->localScale = {size, size, size};
  number.ring->material.color.a = 1 - age;
}

// Where there are more hits than the lines can tell, the latest ones count.
void DamageNumbers::List(const DamageDisplayRequestParameter& request) {
  // ArrangeList keeps list_ at ten lines or fewer, so with 20 in all at least ten requests are
  // waiting and there is a front to erase.
  if (list_.size() + unlisted_.size() >= 2 * MostLines) unlisted_.erase(unlisted_.begin());
  unlisted_.push_back(request);
}

// The oldest line goes after a second, or when another one needs its place. Nothing else happens while the others move
// up.
void DamageNumbers::ArrangeList() {
  if (scroll_ > 0) {
    scroll_ = std::max(scroll_ - Clock::Delta(), 0.0f);
  } else if (!list_.empty() && (numbers_[list_[0]].age >= Life || (list_.size() >= MostLines && !unlisted_.empty()))) {
    Hide(numbers_[list_[0]]);
    list_.erase(list_.begin());
    scroll_ = list_.empty() ? 0 : ScrollSeconds;
  } else if (!unlisted_.empty()) {
    Show(unlisted_.front(), true);
    unlisted_.erase(unlisted_.begin());
  }
  // Right after a removal the scroll share is 1: the new first line stands at 125, where it was as
  // the second, and glides to 150 without a jump.
  for (std::size_t line = 0; line < list_.size(); ++line)
    numbers_[list_[line]].text->object->localPosition.y =
        ListPlace.y - LineHeight * (static_cast<float>(line) + scroll_ / ScrollSeconds);
}
