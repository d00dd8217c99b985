/*
 * Applies RECORDS to the flags of the parts, then to the root whose lists hold them.
 */
#include "content/records/character_setting.hpp"

#include "records/tables.hpp"

RECORDS(CostumeFlag, AccessoryFlag, HairFlag, CastLooksFlag, OuterwearFlag, LayeringFlag, FaceFlag, OffsetNodeFlag,
        CharacterSettingRoot)
