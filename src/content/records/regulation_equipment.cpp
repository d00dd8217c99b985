/*
 * Passes the row types of weapons, units, rings and discs to RECORDS in one list that follows the
 * order of the header.
 */
#include "content/records/regulation_equipment.hpp"

#include "records/tables.hpp"

using namespace Contents::Regulation;

// A table added to the header does not join this list by itself and needs its own entry here.
// Keeping the header's order makes a gap easy to find when the two are compared side by side.
RECORDS(Element_Booster::Information, Element_Abnormal::Information, Element_AbnormalVeltraneCustom::Information,
        Element_Resist::Information, Element_Special::Information, Element_UserSkill::Information,
        Grind_Magnification::Information, Mastery_Level::Information, Mastery_ClassLevel::Information,
        SpecialEquipment_AttributeResonance::Information, SpecialEquipment_AllAttributeResonance::Information,
        SpecialEquipment_LimitBreakUnit::Information, GWeapon_GrindRarityTable::Information,
        GWeapon_GrindTable::Information, GWeapon_MagnificationTable::Information, GWeapon_List::Information,
        GWeapon_GrindInfo::Information, GWeapon_GrindItem::Information, GWeapon_GrindPayment::Information,
        Ring_LevelExpSetting::Information, Ring_MaxGrindSetting::Information, WeaponSpecific::Information,
        WeaponAvatarModel::Information, UniqueIcon::Information, IndividualItemDetail_Setting::Information,
        CustomizeDisc_Technic::Information, CustomizeDisc_PA::Information, WeaponAttachmentSetting::Information)
