/*
 * Fills an egg's Spec from the extras of a received item.
 */
#include "model/item/pet_egg.hpp"

#include "model/item/conversion.hpp"
#include "net/messages/item_extras.hpp"

bool Parameter::Item::PetEgg::SetupDetails(BaseData& egg, const Tarvex::Common::O::Item::CharaItemCommon& common) {
  auto* extras = ItemSerializer::CommonData::ExtrasOf<Tarvex::Common::O::Item::PetEggParams>(common);
  // Without egg extras the egg's Spec stays as it was, and the caller learns of the failure.
  if (!extras) return false;
  // Replaces the whole Spec. Designated initializers must keep the order in which Spec declares
  // its members.
  egg.Spec = {
      .HPMin = extras->minHP,
      .HPMax = extras->maxHP,
      .StrikeMin = extras->minStrike,
      .StrikeMax = extras->maxStrike,
      .FireArmMin = extras->minFirearm,
      .FireArmMax = extras->maxFirearm,
      .TechnicMin = extras->minTechnic,
      .TechnicMax = extras->maxTechnic,
      .SkillMin = extras->minSkill,
      .SkillMax = extras->maxSkill,
      .Attribute = ItemSerializer::BitCode<Definition::MagicAttribute>::Read(static_cast<uint32_t>(extras->attrType)),
      .AttributeValue = extras->attrRate,
      .PetID = extras->petID,
      .StandardLv = extras->standardLv};
  return true;
}
