#include "model/item/stack.hpp"

#include "content/text_database.hpp"
#include "model/item/conversion.hpp"
#include "net/messages/item_extras.hpp"

using namespace Tarvex::Common::O::Item;
using Parameter::Item::Stack::BaseData;

bool Parameter::Item::Stack::SetupDetails(BaseData& stack, const CharaItemCommon& common) {
  // Binds by position to the members of Dynamic, as references. The received count is kept as the
  // drop count too.
  auto& [isLock, count, dropCount] = stack.Dynamic;
  dropCount = count;
  // Values for a record without the common stack extras: a count of 7 gives a limit of 7. Missing
  // extras are no failure.
  stack.Spec = {.Carryable = count, .DisplayCategory = 0, .Usable = 0, .Extras = common.exparams};
  if (auto* extras = ItemSerializer::CommonData::ExtrasOf<StackCommonExParams>(common)) {
    stack.Spec.Carryable = extras->carryable;
    stack.Spec.DisplayCategory = extras->despcategory;
    stack.Spec.Usable = extras->usable;
  }
  return true;
}

namespace ItemSerializer {

Ref<BaseData> Stack::BaseData::SetupDummyParameter(const CharaItemCommon& common) {
  auto dummy = New<Parameter::Item::Stack::BaseData>();
  dummy->Kind = Definition::Item::KindID::Stack;
  dummy->Index = MasterNO::LongToMasterNO(common.masterno).Index;
  dummy->ItemID = Definition::Item::ItemID::None;
  dummy->ItemNO = common.itemno;
  // The index picks between two placeholder texts and icons, with 10000 as the first of the later
  // ones.
  const bool isLater = dummy->Index >= 10000;
  dummy->Name = Contents::Text::Database::GetString_UI(isLater ? "corvanthreboot_item_dummy" : "corvanth_item_dummy");
  dummy->IconID = isLater ? 999999999 : 0;
  CommonData::SetupFlags(*dummy, common);
  dummy->IsProhibitSale = dummy->IsProhibitDisplay = true;
  return dummy;
}

Ref<BaseData> Stack::BaseData::ScratchSetUpParameter(const CharaItemCommon& common) {
  auto stack = New<Parameter::Item::Stack::BaseData>();
  if (!CommonData::SetupCommonParameter(*stack, common)) return nullptr;
  // Reads and clears the flag in one step, so the stack goes on as an ordinary one under a
  // substitute name.
  if (std::exchange(stack->IsPCOnly, false)) stack->Name = "Dummy Stack";
  return CommonData::SetupKind(*stack, common) ? stack : nullptr;
}

}  // namespace ItemSerializer
