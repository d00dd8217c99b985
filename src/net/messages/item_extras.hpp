/*
 * Holds the values that belong to one kind of item and have no place in the common item record. An
 * item refers to one of these objects through CharaItemCommon::exparams, typed as the base
 * CharaItemExParams, so code has to find out which derived type is there before it reads the
 * fields. Stackable items go through StackCommonExParams, which adds the carrying limit and
 * display category, while equipment such as weapons, units and costumes derives from the base
 * directly. In each struct FIELDS names the base first and then the members in the order of their
 * declaration.
 */
#pragma once
#include <cstdint>
#include <vector>

#include "net/messages/item.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Item {

// Extras of a weapon. Attack values are ranges here, while GadgetExParams has a single value for
// each.
struct WeaponExParams : CharaItemExParams {
  int32_t minstrike = 0;
  int32_t maxstrike = 0;
  int32_t minfirearm = 0;
  int32_t maxfirearm = 0;
  int32_t mintechnic = 0;
  int32_t maxtechnic = 0;
  int32_t powmagnification = 0;
  int32_t fixpowmgnf = 0;  // fixed power magnification
  // The default 0 is itself an element, fire, so do not test for zero to find a weapon without
  // one; 6, for example, means none.
  int32_t attribute = 0;   // 0 fire to 5 dark, else none
  int32_t fixattr = 0;
  int32_t attrratio = 0;
  int32_t fixattrratio = 0;
  int32_t targetdifference = 0;
  int32_t rangemagnification = 0;
  int32_t fixedelement = 0;
  int32_t effectid = 0;
  int32_t modelid = 0;
  int32_t seid = 0;           // sound effect
  int32_t extendlevel = 0;    // shown in the item details
  int32_t gammaflag = 0;      // above 0: a gamma weapon
  // The test differs from the one for units: a value of 2 counts as awakened here, but not in
  // AddonExParams.
  int32_t awakeningflag = 0;  // above 0: awakened
  FIELDS(WeaponExParams, CharaItemExParams, minstrike, maxstrike, minfirearm, maxfirearm, mintechnic, maxtechnic,
         powmagnification, fixpowmgnf, attribute, fixattr, attrratio, fixattrratio, targetdifference,
         rangemagnification, fixedelement, effectid, modelid, seid, extendlevel, gammaflag, awakeningflag)
};

// Extras of a unit.
struct AddonExParams : CharaItemExParams {
  int32_t hp = 0;
  int32_t pp = 0;  // not used
  int32_t defence = 0;
  int32_t reflexes = 0;
  int32_t mental = 0;
  int32_t resiststrike = 0;
  int32_t resistfirearm = 0;
  int32_t resisttechnic = 0;
  // The six element resistances run from fire to dark, the same two ends as the range 0 to 5 of
  // WeaponExParams::attribute.
  int32_t resistfire = 0;
  int32_t resistice = 0;
  int32_t resistthunder = 0;
  int32_t resistwind = 0;
  int32_t resistlight = 0;
  int32_t resistdark = 0;
  int32_t resourceid = 0;
  int32_t effectid = 0;
  int32_t fixedelement = 0;
  int32_t extendlevel = 0;    // shown in the item details
  // Compare with 1 and not with "above 0", which is the rule for weapons.
  int32_t awakeningflag = 0;  // exactly 1: awakened
  FIELDS(AddonExParams, CharaItemExParams, hp, pp, defence, reflexes, mental, resiststrike, resistfirearm,
         resisttechnic, resistfire, resistice, resistthunder, resistwind, resistlight, resistdark, resourceid, effectid,
         fixedelement, extendlevel, awakeningflag)
};

// Extras of a costume. Its colour is a point on the picker together with a saturation, so keep
// these three values together when copying a colour.
struct CostumeExParams : CharaItemExParams {
  int32_t resourceassign = 0;
  int32_t colorpx = 0;  // X on the colour picker
  int32_t colorpy = 0;  // Y on the colour picker
  int32_t colorsaturation = 0;
  int32_t effectid = 0;
  int32_t colorchange = 0;
  // Test for above 0 and not for non-zero, since a negative value does not hide anything.
  int32_t offsetNode = 0;  // above 0: hides accessories
  FIELDS(CostumeExParams, CharaItemExParams, resourceassign, colorpx, colorpy, colorsaturation, effectid, colorchange,
         offsetNode)
};

// Repeats two fields of CostumeExParams but is not related to it by type, so a cast from one to
// the other fails.
struct PartsExParams : CharaItemExParams {
  int32_t resourceassign = 0;
  int32_t effectid = 0;
  FIELDS(PartsExParams, CharaItemExParams, resourceassign, effectid)
};

// What all stackable items share.
struct StackCommonExParams : CharaItemExParams {
  // This is a limit and not a stock; the count that remains in a stack after use comes in
  // RemovedNotice::updNum.
  int32_t carryable = 0;     // how many the player may hold
  int32_t despcategory = 0;  // display category
  int32_t usable = 0;
  FIELDS(StackCommonExParams, CharaItemExParams, carryable, despcategory, usable)
};

// Extras of a healing item. The flags say what is healed, and one pair of amounts serves them all,
// so HP and PP cannot have different amounts in one item.
struct StackHealExParams : StackCommonExParams {
  int32_t skillindex = 0;
  // The fixed amount and the ratio are separate fields, so a reader has to look at both.
  int32_t healvaluefix = 0;
  int32_t healvalueratio = 0;
  int32_t ishpheal = 0;
  int32_t isppheal = 0;
  int32_t isabnormalheal = 0;
  int32_t isdriveheal = 0;
  FIELDS(StackHealExParams, StackCommonExParams, skillindex, healvaluefix, healvalueratio, ishpheal, isppheal,
         isabnormalheal, isdriveheal)
};

// Extras of a boosting item. Nine stats have a fixed and a ratio value each, followed by four
// rates, the two values that control duplicates and the duration.
struct StackBoostExParams : StackCommonExParams {
  int32_t strikeboostfix = 0;
  int32_t strikeboostratio = 0;
  int32_t firearmboostfix = 0;
  int32_t firearmboostratio = 0;
  int32_t technicboostfix = 0;
  int32_t technicboostratio = 0;
  int32_t skillboostfix = 0;
  int32_t skillboostratio = 0;
  int32_t defenceboostfix = 0;
  int32_t defenceboostratio = 0;
  int32_t reflexesboostfix = 0;
  int32_t reflexesboostratio = 0;
  int32_t mentalboostfix = 0;
  int32_t mentalboostratio = 0;
  int32_t hpboostfix = 0;
  int32_t hpboostratio = 0;
  int32_t ppboostfix = 0;
  int32_t ppboostratio = 0;
  // From here on the rates have one value each, without the fixed and ratio pair used above.
  int32_t criticaluprate = 0;
  int32_t expuprate = 0;
  int32_t raredropuprate = 0;
  int32_t corranuprate = 0;
  // Type and level belong together: read the level along with its type and not on its own.
  int32_t duplicatecontroltype = 0;
  int32_t duplicatecontrollevel = 0;
  // Counted in minutes, whereas the paid tickets count in days and hours; convert before comparing
  // durations.
  int32_t effecttimeminute = 0;
  FIELDS(StackBoostExParams, StackCommonExParams, strikeboostfix, strikeboostratio, firearmboostfix, firearmboostratio,
         technicboostfix, technicboostratio, skillboostfix, skillboostratio, defenceboostfix, defenceboostratio,
         reflexesboostfix, reflexesboostratio, mentalboostfix, mentalboostratio, hpboostfix, hpboostratio, ppboostfix,
         ppboostratio, criticaluprate, expuprate, raredropuprate, corranuprate, duplicatecontroltype,
         duplicatecontrollevel, effecttimeminute)
};

// Adds no fields, yet has to stay a type of its own: behind a CharaItemExParams pointer, the type
// is what tells a tool from other stackable items.
struct StackToolExParams : StackCommonExParams {
  FIELDS(StackToolExParams, StackCommonExParams)
};

// Extras of a paid ticket. It has the fields of StackPaidPassExParams and effecthours besides, but
// neither type derives from the other, so code for both has to handle each.
struct StackPaidTicketExParams : StackCommonExParams {
  int32_t paidfunction = 0;
  int32_t effectdays = 0;
  int32_t effectvalue = 0;
  // Comes in addition to effectdays: 1 day and 12 hours would be effectdays 1 and effecthours 12,
  // not 36 in one field.
  int32_t effecthours = 0;
  FIELDS(StackPaidTicketExParams, StackCommonExParams, paidfunction, effectdays, effectvalue, effecthours)
};

// Durations are in whole days, as there is no field for hours.
struct StackPaidPassExParams : StackCommonExParams {
  int32_t paidfunction = 0;
  int32_t effectdays = 0;
  int32_t effectvalue = 0;
  FIELDS(StackPaidPassExParams, StackCommonExParams, paidfunction, effectdays, effectvalue)
};

// Has just the fields shared by stackable items; the type alone marks it.
struct StackAddMagDeviceExParams : StackCommonExParams {
  FIELDS(StackAddMagDeviceExParams, StackCommonExParams)
};

// The items that change a mag: photon blast, auto action, trigger action, form and so on.
struct StackMagPBExParams : StackCommonExParams {
  int32_t pbtype = 0;
  int32_t pbindex = 0;
  FIELDS(StackMagPBExParams, StackCommonExParams, pbtype, pbindex)
};

// Category and index form a pair, so an index says nothing without its category.
struct StackMagAAExParams : StackCommonExParams {
  int32_t autoattackcategory = 0;
  int32_t autoattackindex = 0;
  FIELDS(StackMagAAExParams, StackCommonExParams, autoattackcategory, autoattackindex)
};

// Action, level and condition are three separate values, so a change of level leaves the other two
// as they are.
struct StackMagTAExParams : StackCommonExParams {
  int32_t triggerattackaction = 0;
  int32_t triggerattacklevel = 0;
  int32_t triggerattackcondition = 0;
  FIELDS(StackMagTAExParams, StackCommonExParams, triggerattackaction, triggerattacklevel, triggerattackcondition)
};

// Has the same two fields as StackMagCLExParams and StackMagFDExParams. The three stay apart by
// type, so code that looks just at skillindex and magindex cannot tell which one it has.
struct StackMagHTExParams : StackCommonExParams {
  int32_t skillindex = 0;
  int32_t magindex = 0;
  FIELDS(StackMagHTExParams, StackCommonExParams, skillindex, magindex)
};

struct StackMagCLExParams : StackCommonExParams {
  int32_t skillindex = 0;
  int32_t magindex = 0;
  FIELDS(StackMagCLExParams, StackCommonExParams, skillindex, magindex)
};

struct StackMagFDExParams : StackCommonExParams {
  int32_t skillindex = 0;
  int32_t magindex = 0;
  FIELDS(StackMagFDExParams, StackCommonExParams, skillindex, magindex)
};

// Has levelRenumber where the three types above have magindex.
struct StackMagLVExParams : StackCommonExParams {
  int32_t skillindex = 0;
  int32_t levelRenumber = 0;
  FIELDS(StackMagLVExParams, StackCommonExParams, skillindex, levelRenumber)
};

// Shares just skillindex with the types above; actionID takes the second place here.
struct StackMagSAAExParams : StackCommonExParams {
  int32_t skillindex = 0;
  int32_t actionID = 0;
  FIELDS(StackMagSAAExParams, StackCommonExParams, skillindex, actionID)
};

// Extras of a room item. Its size on the grid is two numbers, so a piece of 2 by 3 has gridsizeX 2
// and gridsizeY 3 and covers 6 cells.
struct StackRoomGoodsExParams : StackCommonExParams {
  int32_t gridsizeX = 0;
  int32_t gridsizeY = 0;
  int32_t cost = 0;
  int32_t type = 0;
  int32_t place = 0;
  int32_t num = 0;
  FIELDS(StackRoomGoodsExParams, StackCommonExParams, gridsizeX, gridsizeY, cost, type, place, num)
};

struct StackMusicDiscExParams : StackCommonExParams {
  int32_t jasracTrust = 0;
  FIELDS(StackMusicDiscExParams, StackCommonExParams, jasracTrust)
};

struct StackCharaMakeExParams : StackCommonExParams {
  int32_t assignID = 0;
  FIELDS(StackCharaMakeExParams, StackCommonExParams, assignID)
};

// Derives from the stackable extras although the name lacks "Stack", so the carrying limit applies
// to it; PetEggParams does not have one.
struct PetCandyParams : StackCommonExParams {
  // Height comes before width, the reverse of the X and Y order in StackRoomGoodsExParams.
  int32_t height = 0;
  int32_t width = 0;
  int32_t compressLv = 0;
  int32_t fixedElement = 0;
  int32_t modelID = 0;
  int32_t compressDest = 0;
  int32_t standardLv = 0;
  FIELDS(PetCandyParams, StackCommonExParams, height, width, compressLv, fixedElement, modelID, compressDest,
         standardLv)
};

// Extras of a weapon whose model depends on the category, in contrast to the single modelid of
// WeaponExParams.
struct AvaterWeaponExParams : CharaItemExParams {
  // Starts empty, so check the size before using a category as an index.
  std::vector<int32_t> modelIdByCategory;
  FIELDS(AvaterWeaponExParams, CharaItemExParams, modelIdByCategory)
};

// Derives directly from CharaItemExParams and so has no carrying limit or display category of its
// own.
struct PATechDiskExParams : CharaItemExParams {
  // Eight bits wide: a value above 255 would wrap, so 256 would be stored as 0.
  uint8_t paramIndex = 0;
  int32_t conditionValue = 0;
  FIELDS(PATechDiskExParams, CharaItemExParams, paramIndex, conditionValue)
};

// Extras of a pet egg. HP and the four attack and skill stats come as minimum and maximum pairs,
// and both the attribute type and its rate have a lock value beside them.
struct PetEggParams : CharaItemExParams {
  int32_t maxLv = 0;
  int32_t minHP = 0;
  int32_t maxHP = 0;
  int32_t minStrike = 0;
  int32_t maxStrike = 0;
  int32_t minFirearm = 0;
  int32_t maxFirearm = 0;
  int32_t minTechnic = 0;
  int32_t maxTechnic = 0;
  int32_t minSkill = 0;
  int32_t maxSkill = 0;
  int32_t attrType = 0;
  // The type and the rate have separate locks, so one can be set without the other.
  int32_t attrTypeLock = 0;
  int32_t attrRate = 0;
  int32_t attrRateLock = 0;
  int32_t potentialID = 0;
  int32_t petID = 0;
  int32_t enableHatching = 0;
  int32_t standardLv = 0;
  int32_t ColorChangePracticable = 0;
  int32_t ColorID = 0;
  FIELDS(PetEggParams, CharaItemExParams, maxLv, minHP, maxHP, minStrike, maxStrike, minFirearm, maxFirearm, minTechnic,
         maxTechnic, minSkill, maxSkill, attrType, attrTypeLock, attrRate, attrRateLock, potentialID, petID,
         enableHatching, standardLv, ColorChangePracticable, ColorID)
};

// Extras of a gadget. Each stat is one number and not a range. Names start with a capital and
// "Defense" is spelled with an s, unlike the fields of units, so shared code cannot use one name
// for both.
struct GadgetExParams : CharaItemExParams {
  int32_t SkillID = 0;
  int32_t StandardLv = 0;
  int32_t Grindable = 0;
  int32_t Strike = 0;
  int32_t FireArm = 0;
  int32_t Technic = 0;
  int32_t Defense = 0;
  int32_t Reflexes = 0;
  int32_t Mental = 0;
  int32_t Skill = 0;
  FIELDS(GadgetExParams, CharaItemExParams, SkillID, StandardLv, Grindable, Strike, FireArm, Technic, Defense, Reflexes,
         Mental, Skill)
};

}  // namespace Tarvex::Common::O::Item
