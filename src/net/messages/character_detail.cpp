/*
 * Lists the records for a character's parameters, equipment, palettes and buffs.
 */
#include "net/messages/character_detail.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Character;

RECORDS(CharaParameter, Equip, ChildChipSlot, Palette, MySetPalette, BuffParameter, CharaDetailInfo)
