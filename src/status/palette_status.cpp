/*
 * Works out the figures of the player's character from the stored player data and the effects of
 * the palette. The constructor builds effects first, since all later sums draw on it, then feeds
 * the weapon's resonance with elements already cut to their limits and adds the result to Status.
 * The two queries look only at effects and so answer for the moment of construction.
 */
#include "status/palette_status.hpp"

#include "definitions/global.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "status/attribute_resonance.hpp"

using Elements = Parameter::Player::Attribute;

namespace GameCalc {

namespace {

Elements Whole(const Elements& values) { return AttributeMaxValue(values).Values(); }

}  // namespace

PaletteStatus::PaletteStatus(bool addsFriendChip) : effects(addsFriendChip) {
  const auto& player = *Global::player;
  const Elements sum = effects.Attribute();
  AttributeResonance one;
  AllAttributeResonance all;
  if (auto weapon = Global::item->Weapon(player.Equipment->PaletteIndex)) {
    const Elements limited = Elements::Min(sum, Whole(effects.MaxAttribute()));
    one.CalcAttributeResonance(*weapon, limited);
    all.CalcAllAttributeResonance(*weapon, limited);
  }
  Status = player.Status + effects.Status();
  Status += {.Strike = one.Max[0] + all.Max[0], .FireArm = one.Max[1] + all.Max[1], .Technic = one.Max[2] + all.Max[2]};
  HP = player.PointMaximum.HP + effects.HP();
  MaxCP = player.PointMaximum.CP + effects.equipment.AddCP + effects.awakening.InitialMaxCPUp;
  // Needs MaxCP from the line above: a sum of 120 with a maximum of 100 starts at 100.
  CP = std::min(effects.CP() + effects.companions.AddPoint.CP, MaxCP);
  MaxAttribute = Whole(effects.MaxAttribute() + effects.childChips.chipEffectAttribute);
  Attribute = Elements::Min(Whole(sum), MaxAttribute);
  // The deck's extra joins the uncut sum, so an element already over its limit gains nothing here.
  DeckAttribute = Elements::Min(Whole(sum + effects.linkSkills.DeckEvaluationAttribute), MaxAttribute);
}

bool PaletteStatus::IsRaised(Definition::MagicAttribute element) const {
  // Gains are added before the test, so a raise and an equal loss would cancel out.
  Elements raised = effects.companions.AddElement + effects.LinkAttribute() + effects.childChips.chipEffectAttribute;
  for (auto& output : effects.companions.Outputs) raised += output.BonusElement;
  for (auto& output : effects.awakening.Outputs) raised += output.BonusAttribute;
  return raised[element] > 0;
}

bool PaletteStatus::IsAttributeLimitBreak(Definition::MagicAttribute element) const {
  return AttributeMaxValue(effects.MaxAttribute()).IsAttributeLimitBreak(element);
}

}  // namespace GameCalc
