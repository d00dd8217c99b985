/*
 * Lists the item records for RECORDS, and gives KINDS the two families of types that are used
 * through a base: the extras of an item and the item itself.
 */
#include "net/messages/item.hpp"

#include "net/messages/chip.hpp"
#include "net/messages/item_extras.hpp"
#include "records/tables.hpp"

using namespace Tarvex::Common::O::Item;
using namespace Tarvex::Common::O::Quest;

// CharaItemCommon stands twice in its KINDS list because it is both the base and a kind of its
// own, so a plain item is possible.
RECORDS(QuestResultItem, RewardItem, RemovedNotice)
KINDS(CharaItemExParams, WeaponExParams, AddonExParams, CostumeExParams, PartsExParams, StackCommonExParams,
      StackHealExParams, StackBoostExParams, StackToolExParams, StackPaidTicketExParams, StackPaidPassExParams,
      StackAddMagDeviceExParams, StackMagPBExParams, StackMagAAExParams, StackMagTAExParams, StackMagHTExParams,
      StackMagCLExParams, StackMagFDExParams, StackMagLVExParams, StackMagSAAExParams, ChipExParams,
      StackRoomGoodsExParams, StackMusicDiscExParams, StackCharaMakeExParams, PetCandyParams, AvaterWeaponExParams,
      PATechDiskExParams, PetEggParams, GadgetExParams)
KINDS(CharaItemCommon, CharaItemCommon, QuestResultItem, RewardItem)
