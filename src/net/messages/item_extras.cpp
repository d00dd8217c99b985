/*
 * Lists the item extras for RECORDS.
 */
#include "net/messages/item_extras.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Item;

// Each type here is also in the CharaItemExParams list for KINDS in item.cpp, so a new kind of
// extras has to be added to both lists.
RECORDS(WeaponExParams, AddonExParams, CostumeExParams, PartsExParams, StackCommonExParams, StackHealExParams,
        StackBoostExParams, StackToolExParams, StackPaidTicketExParams, StackPaidPassExParams,
        StackAddMagDeviceExParams, StackMagPBExParams, StackMagAAExParams, StackMagTAExParams, StackMagHTExParams,
        StackMagCLExParams, StackMagFDExParams, StackMagLVExParams, StackMagSAAExParams, StackRoomGoodsExParams,
        StackMusicDiscExParams, StackCharaMakeExParams, PetCandyParams, AvaterWeaponExParams, PATechDiskExParams,
        PetEggParams, GadgetExParams)
