/*
 * Fills the Spec of a ring from the extras of its record, after SetupKind has read the state;
 * without fitting extras the ring is refused.
 */
#include "model/item/gadget.hpp"

#include "model/item/conversion.hpp"
#include "net/messages/item_extras.hpp"

bool Parameter::Item::Gadget::SetupDetails(BaseData& ring, const Tarvex::Common::O::Item::CharaItemCommon& common) {
  auto* extras = ItemSerializer::CommonData::ExtrasOf<Tarvex::Common::O::Item::GadgetExParams>(common);
  if (!extras) return false;
  // The switches are numbers in the record and hold from 1 up. The initializers have to keep the
  // order of the fields in Spec.
  ring.Spec = {.SkillRingID = extras->SkillID,
               .StandardLv = extras->StandardLv,
               .Grindable = extras->Grindable > 0,
               .StrikeGrindable = extras->Strike > 0,
               .FireArmGrindable = extras->FireArm > 0,
               .TechnicGrindable = extras->Technic > 0,
               .DefenseGrindable = extras->Defense > 0,
               .ReflexesGrindable = extras->Reflexes > 0,
               .MentalGrindable = extras->Mental > 0,
               .SkillGrindable = extras->Skill > 0};
  return true;
}
