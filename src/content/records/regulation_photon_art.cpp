/*
 * Passes the row types of the photon arts to RECORDS: first the two power tables, then the
 * settings of single arts, grouped by weapon and rising by number within a weapon. The order is
 * that of the header, so the two can be compared from top to bottom.
 */
#include "content/records/regulation_photon_art.hpp"

#include "records/tables.hpp"

using namespace Contents::Regulation;

// An entry differs from its neighbours only in its namespace, often by a single digit, as every
// type is called Information. A doubled or skipped number is therefore easy to miss when an art is
// added. Launcher04 is the one art with two entries, its settings and the places of its
// explosions, and both are needed to describe it.
RECORDS(PA_BaseParameter::Information, PA_IndividualParameter::Information, PA_IndividualSetting_Sword05::Information,
        PA_IndividualSetting_Sword09::Information, PA_IndividualSetting_Sword11::Information,
        PA_IndividualSetting_Partizan03::Information, PA_IndividualSetting_Partizan11::Information,
        PA_IndividualSetting_WiredLance06::Information, PA_IndividualSetting_WiredLance09::Information,
        PA_IndividualSetting_WiredLance10::Information, PA_IndividualSetting_TwinDagger08::Information,
        PA_IndividualSetting_TwinDagger09::Information, PA_IndividualSetting_TwinDagger10::Information,
        PA_IndividualSetting_DoubleSaber04::Information, PA_IndividualSetting_DoubleSaber06::Information,
        PA_IndividualSetting_DoubleSaber09C::Information, PA_IndividualSetting_Knuckle05::Information,
        PA_IndividualSetting_Knuckle08::Information, PA_IndividualSetting_Knuckle10::Information,
        PA_IndividualSetting_GunSlash07::Information, PA_IndividualSetting_GunSlash09::Information,
        PA_IndividualSetting_GunSlash11::Information, PA_IndividualSetting_AssaultRifle04::Information,
        PA_IndividualSetting_AssaultRifle05::Information, PA_IndividualSetting_AssaultRifle09C::Information,
        PA_IndividualSetting_Launcher04::Information, PA_IndividualSetting_Launcher04Explosion::Information,
        PA_IndividualSetting_Launcher10::Information, PA_IndividualSetting_Launcher11::Information,
        PA_IndividualSetting_TwinMachineGun07::Information, PA_IndividualSetting_TwinMachineGun10::Information,
        PA_IndividualSetting_TwinMachineGun11::Information, PA_IndividualSetting_Katana04::Information,
        PA_IndividualSetting_Katana06::Information, PA_IndividualSetting_Katana11::Information,
        PA_IndividualSetting_BulletBow01::Information, PA_IndividualSetting_BulletBow07::Information,
        PA_IndividualSetting_BulletBow10::Information, PA_IndividualSetting_JetBoots01::Information,
        PA_IndividualSetting_JetBoots03::Information, PA_IndividualSetting_JetBoots04::Information,
        PA_IndividualSetting_DualBlade05::Information, PA_IndividualSetting_DualBlade06::Information,
        PA_IndividualSetting_DualBlade07::Information)
