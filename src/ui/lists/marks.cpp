/*
 * Draws the marks on item pictures: frames, digits, pulsing signs and the glow of rare things. The
 * pulse is worked out from the clock alone, so marks keep in step without knowing of each other.
 * The glow keeps its kind and age, and it restarts by a common beat in lists that reuse their
 * cards, or by its own age elsewhere.
 */
#include "ui/lists/marks.hpp"

#include <algorithm>

#include "base/change.hpp"
#include "model/item/addon.hpp"
#include "model/item/weapon.hpp"
#include "ui/scroll_table.hpp"

// Other kinds of items fail both casts and get None, which removes the frame of the item shown
// before. Awakened goes before Gamma when a weapon is both.
void GradeFrame::Show(const Parameter::Item::CommonData& item) {
  const auto* weapon = dynamic_cast<const Parameter::Item::Weapon::BaseData*>(&item);
  const auto* unit = dynamic_cast<const Parameter::Item::Addon::BaseData*>(&item);
  const bool isAwakened = (weapon && weapon->Spec.IsAwakening) || (unit && unit->Spec.IsAwakening);
  color = isAwakened ? Awakened : weapon && weapon->Spec.IsGammaWeapon ? Gamma : None;
}

constexpr double Period = 1.5;  // seconds

// Goes up at the moment when PulsingAlpha is 0, so what changes with it changes unseen. At 4
// seconds it is 2.
std::size_t Pulses() { return static_cast<std::size_t>(Clock::Now() / Period); }

float PulsingAlpha() {
  const double turns = Clock::Now() / Period;
  // Rises from 0 to 1 and falls back within a period. Dividing by 0.8 and capping at 1 keeps the
  // mark fully visible from 0.4 to 0.6 of it; at 0.2 the wave is 0.4 and the alpha 0.5.
  const double wave = 1 - std::abs(2 * (turns - std::floor(turns)) - 1);
  return static_cast<float>(std::min(wave / 0.8, 1.0));
}

void ShowMark(AtlasSprite& mark, const std::string& identifier) {
  mark.object->SetActive(!identifier.empty());
  if (!identifier.empty()) mark.SetIdentifier(identifier);
}

void AtlasNumber::Show(int value, int minDigits) {
  text_ = std::to_string(std::clamp(value, 0, highest));
  // 7 with three digits becomes "007". The max keeps a longer number from giving a negative count,
  // which would turn huge as a size_t.
  text_.insert(0, static_cast<std::size_t>(std::max(minDigits - static_cast<int>(text_.size()), 0)), '0');
  object->SetActive(true);
  while (digits_.size() < text_.size())
    digits_.push_back(SceneObject::New("Digit" + std::to_string(digits_.size()), object)->Add<AtlasSprite>());
  // Digits that were made once are kept: going from 1000 to 99 hides the last two.
  for (std::size_t i = 0; i < digits_.size(); ++i) {
    digits_[i]->object->SetActive(i < text_.size());
    if (i < text_.size()) digits_[i]->SetIdentifier(prefix + text_[i]);
  }
}

// A card that shows one entry after another while its list moves.
static bool IsUsedAgain(const SceneObject& object) {
  const SceneObject* above = object.Parent();
  while (above && !above->Get<ScrollTable>()) above = above->Parent();
  return above && above->Get<ScrollTable>()->IsLightScroll;
}

std::optional<ChipRarityEffect::EffectKinds> ChipRarityEffect::MakeEffectKindsOrNull(int rarity,
                                                                                     Definition::Item::KindID kind) {
  // The highest glow is for chips only; a weapon of rarity 13 gets SuperRare.
  if (rarity > 12 && kind == Definition::Item::KindID::Chip) return EffectKinds::UltraRare;
  if (rarity > 9) return EffectKinds::SuperRare;
  if (rarity > 6) return EffectKinds::Rare;
  return {};
}

void ChipRarityEffect::Show(int rarity, Definition::Item::KindID kind) {
  const bool isNew = ChangeTo(kind_, MakeEffectKindsOrNull(rarity, kind));
  // The order of effects_ must be that of EffectKinds, as the value is the index.
  for (int i = 0; i < 3; ++i) effects_[i]->object->SetActive(kind_ && i == static_cast<int>(*kind_));
  if (kind_ && (isNew || !IsUsedAgain(*object))) Play();  // lists fill their cards again with every touch
}

// Needs a kind, which both callers check first. Setting the age to 0 brings Light back to 1, from
// where it fades within a second.
void ChipRarityEffect::Play() {
  ClipPlayer& effect = *effects_[static_cast<int>(*kind_)];
  effect.Stop();
  effect.Play(*kind_ == EffectKinds::UltraRare ? "item_rarity_base_13over" : effect.object->name);
  age_ = 0;
}

void ChipRarityEffect::OnFrame() {
  constexpr float interval = 3;
  age_ += Clock::Delta();
  if (kind_ && (IsUsedAgain(*object) ? IsBeat(interval) : age_ > interval)) Play();
}
