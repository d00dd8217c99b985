/*
 * Passes the row types of mags, companions, pets and friend help to RECORDS in one list, in the
 * order in which the header declares them.
 */
#include "content/records/regulation_companion.hpp"

#include "records/tables.hpp"

using namespace Contents::Regulation;

// The using directive above lets the names start at the inner namespace, which tells the types
// apart, as each is called Information.
RECORDS(Mag_Parameter::Information, Mag_FoodSetting::Information, Mag_FoodAdjustSetting::Information,
        Mag_FoodDeviceSetting::Information, Mag_EnergyLevelSetting::Information,
        Mag_FoodExcludeRaritySetting::Information, FriendAssist_ClassSkill::Information, Gearmaid_Boost::Information,
        Gearmaid_VoiceAssign::Information, Gearmaid_IllustSize::Information, Pet_AbilityList::Information,
        Pet_FoodParameter::Information, Pet_SynthesisChipSetting::Information, Pet_SynthesisExpParameter::Information,
        Pet_BaseSetting::Information, UniqueLobbyGearmaidIllust::Information, NotVoiceGearmaid::Information)
