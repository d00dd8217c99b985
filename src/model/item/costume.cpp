/*
 * Adds to cast parts and costumes what stands in the extras of their records. SetupKind calls
 * these functions last, and their false makes Convert give no item.
 */
#include "model/item/costume.hpp"

#include "model/item/conversion.hpp"
#include "net/messages/item_extras.hpp"

using ItemSerializer::CommonData::ExtrasOf;
using namespace Tarvex::Common::O::Item;

bool Parameter::Item::Parts::SetupDetails(BaseData& part, const CharaItemCommon& common) {
  auto* extras = ExtrasOf<PartsExParams>(common);
  if (!extras) return false;
  part.Spec.ResourceAssign = extras->resourceassign;
  return true;
}

bool Parameter::Item::Costume::SetupDetails(BaseData& costume, const CharaItemCommon& common) {
  auto* extras = ExtrasOf<CostumeExParams>(common);
  if (!extras) return false;
  // Replaces the whole Spec at once. The two flags are numbers in the record and hold from 1 up,
  // so 0 and negative values mean false.
  costume.Spec = {.ResourceAssign = extras->resourceassign,
                  .Indexer = {extras->colorpx, extras->colorpy, extras->colorsaturation},
                  .effectID = extras->effectid,
                  .isColorChange = extras->colorchange > 0,
                  .isHiddenAccessory = extras->offsetNode > 0};
  return true;
}
