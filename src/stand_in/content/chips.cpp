/*
 * Defines the chips of this world and what they do, as tables from which both the content for the
 * client and the items for an account are made. AddChips turns them into names, texts, abilities,
 * awakenings and growth; the MakeChip functions and their relatives build items with their extras.
 * The two sides meet in numbers: the place of a chip gives its index, AbilityOf gives the number
 * of its ability, and LinkSkillOf derives the link skill from that. So the order of the tables
 * matters, and a changed number must change on both sides.
 */
#include <algorithm>
#include <array>
#include <map>

#include "base/format.hpp"
#include "content/records/regulation_chip.hpp"
#include "content/records/text.hpp"
#include "content/text_database.hpp"
#include "definitions/chip_ability.hpp"
#include "definitions/function_id.hpp"
#include "definitions/function_param_type_id.hpp"
#include "definitions/sp_attack_id.hpp"
#include "model/item/chip.hpp"
#include "model/item/master_no.hpp"
#include "model/item/words.hpp"
#include "net/messages/chip.hpp"
#include "stand_in/content/arts.hpp"
#include "stand_in/content/companions.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/content/text_rows.hpp"

using namespace Tarvex::Common::O::Item;
using namespace Contents::Regulation;
using Definition::SpAttackID;
using Definition::Item::KindID;
using Definition::Item::TypeID;

namespace {
using Definition::AbilityEffectID;
using Definition::FunctionID;
using Definition::PutTimingID;
using Definition::TergetID;
using Figure = Definition::FunctionParamTypeID;

// What chips do besides arts and techniques.
constexpr struct {
  struct {
    // Numbers 3 and 10 to 16 are left out here: LentAbility and the rows of Techniques take them.
    // Those from 101 on belong to the arts.
    int id;
    // The name of the chip is the key by which AbilityOf finds this row, so it must be spelled as
    // in Chips.
    const char *chip, *name, *brief;  // who has it: material has the first two in turn
  } words;
  const char* text;
  struct {
    // MakeAbility puts it into CostCP or CostProb, depending on IsSupport: the 10 of Ember is a
    // price, the 40 of Thorn a chance.
    int price;  // CP; for those that start by themselves the chance, in percent
    // How long it works and how long it rests. With 0 for the first, as Kettle has it, the ability
    // ends at once.
    int seconds, rest;
    FunctionID function;
    // Their meaning depends on the function: for Ember they are 30 % more strength and 20 % of
    // hits that miss, for Kettle just 30 % of HP. What a row leaves out is 0.
    std::array<int, 3> figures;
    // Qualifies the function, such as Ice for Glacier or Poison for Toadstool. What a row leaves
    // out is the zero value.
    std::array<Figure, 2> types{};
  } rules;
  struct {
    PutTimingID moment = PutTimingID::Dummy;  // at which it may start by itself; none: the player starts it
    // The player himself unless the row says otherwise: Glacier strikes AllEnemy, Fuse the one
    // before him.
    TergetID target = TergetID::Player;
    AbilityEffectID effect{};
  } traits = {};
} Abilities[]{
    // Those before the techniques are for newcomers too.
    {{1, "Ember", "Steady Hand", "Stronger attacks, fewer hits taken"},
     "For 10 s your attacks are 30 % stronger, and one hit in five misses you.",
     {10, 10, 10, FunctionID::AtkPowerUp_Avoid, {30, 20}}},
    {{2, "Frost", "Quick Eye", "Stronger blows when they come in time"},
     "For 10 s blows that come in time are 25 % stronger.",
     {10, 10, 10, FunctionID::JAStrengthen_JAParamUp, {25}}},
    {{4, "Glacier", "Icefall", "Ice strikes all enemies"},
     "Strikes all enemies with ice.",
     {25, 0, 8, FunctionID::AttrDamageBom, {1500, 100}, {Figure::Attack, Figure::Ice}},
     {.target = TergetID::AllEnemy}},
    {{5, "Night", "Night Thirst", "Hits give HP back"},
     "For 12 s each of your hits gives back some HP.",
     {15, 12, 15, FunctionID::AtkPowerUp_AbsorbHP, {10, 1000, 200}}},
    {{6, "Joss", "Cheap Tricks", "Cheaper chips"},
     "For 15 s your chips cost 40 % less CP.",
     {10, 15, 15, FunctionID::ReduceCP, {40}}},
    {{7, "Blaze", "Hot Blade", "Stronger attacks that burn"},
     "For 12 s your attacks are 25 % stronger and may set enemies on fire.",
     {15, 12, 12, FunctionID::AtkPowerUp_AtkGrantAbnormal, {25}, {Figure::Dummy, Figure::Burn}}},
    {{8, "Kettle", "Hot Soup", "HP back"}, "Gives back 30 % of your HP.", {20, 0, 20, FunctionID::RecoverHP, {30}}},
    {{9, "Fuse", "Thrown Fire", "Fire bursts on an enemy"},
     "A ball of fire bursts on the enemy before you.",
     {15, 0, 6, FunctionID::AttrDamageBom_ParamUp, {1500, 50}, {Figure::Attack, Figure::Fire}},
     {.target = TergetID::Terget}},
    {{20, "Toadstool", "Spore Cloud", "Poison for all enemies"},
     "May poison every enemy.",
     {20, 0, 15, FunctionID::AbnormalDamageBom, {100}, {Figure::Attack, Figure::Poison}},
     {.target = TergetID::AllEnemy}},
    {{21, "Star", "Last Light", "One deadly hit is survived"},
     "At the start of a fight: for 60 s your attacks are 20 % stronger, and the first deadly hit leaves you 1 HP.",
     {100, 60, 30, FunctionID::SpPowerUp2_DamageCut_AvoidDeath, {20}, {Figure::AtkPowerUpCoeff}},
     {.moment = PutTimingID::BattleStart}},
    {{22, "Thorn", "Thorns", "Who hits you is hurt"},
     "May start when you are hit: for 12 s whoever hits you is hurt as well.",
     {40, 12, 10, FunctionID::AtkPowerUp_CounterAttack, {5, 10, 3000}},
     {.moment = PutTimingID::Damage}},
    {{23, "Gale", "Tailwind", "Faster after an avoided hit"},
     "May start when you avoid: for 10 s you are 15 % faster, and your attacks are 15 % stronger.",
     {50, 10, 10, FunctionID::AtkPowerUp_MotionUp, {15, 15}},
     {.moment = PutTimingID::Avoid}},
    {{24, "Canopy", "Leaf Roof", "A shield at the start of a fight"},
     "At the start of a fight: for 60 s a shield takes what would cost you 30 % of your HP.",
     {100, 60, 30, FunctionID::SpPowerUp2_Shield, {0, 0, 30}, {Figure::AtkPowerUpCoeff}},
     {.moment = PutTimingID::BattleStart}},
    {{25, "Tortoise", "Thick Shell", "Hits hurt less"},
     "May start when you are hit: for 10 s hits cost you 30 % less HP.",
     {40, 10, 15, FunctionID::DamageCut, {30}},
     {.moment = PutTimingID::Damage}},
    {{26, "Badger", "Cornered", "Stronger when HP are low"},
     "When a hit leaves you less than 40 % of your HP: for 15 s your attacks are 50 % stronger.",
     {100, 15, 20, FunctionID::AbilityLevelPowerUp, {50}},
     {.moment = PutTimingID::Damage_HP}},
    {{27, "Clover", "Lucky Leaf", "A deadly hit may be survived"},
     "May keep you alive with 1 HP when a hit would be deadly.",
     {60, 0, 60, FunctionID::AvoidDeath, {5}},
     {.moment = PutTimingID::Die_HP}},
    {{28, "Owl", "Old Grudge", "Stronger against darkers"},
     "May start when you hit a darker: for 15 s darkers take 40 % more damage.",
     {50, 15, 10, FunctionID::EffectiveRace, {40}, {Figure::Darker}},
     {.moment = PutTimingID::Hit_Darker}},
    {{29, "Hourglass", "Borrowed Time", "Other chips work longer"},
     "When you start another chip that works for a while: it does so for 5 s more.",
     {100, 1, 10, FunctionID::TimeExtension, {5}},
     {.moment = PutTimingID::Active}},
    {{31, "Magpie", "Spoils", "HP and CP for fallen enemies"},
     "When an enemy falls: gives back 8 % of your HP, and 10 CP.",
     {80, 0, 3, FunctionID::RecoverHP_RecoverCP, {8, 10}},
     {.moment = PutTimingID::Defeat}},
    {{30, "Lens", "Sore Spot", "Stronger hits on weak points"},
     "May start when you hit a weak point: for 10 s such hits are 35 % stronger.",
     {40, 10, 10, FunctionID::WeakPointAttrPowerUp_AddDamage, {35}},
     {.moment = PutTimingID::Hit_WeakPoint}},
    {{32, "Plumkin", "Plumkin Cannon", "A shot at the enemy"},
     "A Plumkin flies at the enemy before you.",
     {30, 0, 12, FunctionID::DamageBom, {0, 1500, 1000}, {Figure::Attack}},
     {.target = TergetID::Terget, .effect = AbilityEffectID::PlumkinCannon}},
    {{33, "Firefly", "Summer Lights", "Light strikes again and again"},
     "For 15 s your attacks are 10 % stronger, and light strikes the enemy every 3 s.",
     {20,
      15,
      15,
      FunctionID::SpPowerUp3_ConstantTimeDamage,
      {10, 400, 100},
      {Figure::AtkPowerUpCoeff, Figure::Attack}}},
    {{34, "Bell", "Wake-up Call", "Starts your other chips"},
     "Starts all your other chips that are ready, for no more CP. For 15 s your attacks are 15 % stronger.",
     {40, 15, 40, FunctionID::SpPowerUp2_ActiveChipUse, {15}, {Figure::AtkPowerUpCoeff}}},
    {{35, "Wheel", "Ups and Downs", "As strong as luck has it"},
     "For 12 s your attacks are up to 80 % stronger, as luck has it. Then little strength may give back 20 % of your "
     "HP, and much may cost half of your CP.",
     {10, 12, 10, FunctionID::RandomPowerUp, {0, 80, 20}, {Figure::CP, Figure::HP}}},
    {{36, "Ivy", "Slow Growth", "Stronger and stronger"},
     "At the start of a fight: for 60 s hits don't shake you, and your attacks grow 5 % stronger every 3 s.",
     {100, 60, 30, FunctionID::OverTimePowerUp_Disable, {5, 5, 40}, {Figure::ResistHitStopAndDown}},
     {.moment = PutTimingID::BattleStart}},
    {{37, "Moth", "Into the Flame", "HP for strength and a shield"},
     "Costs a fifth of the HP that you have. For 15 s a shield takes what would cost you 25 % of all HP, and your "
     "attacks are 45 % stronger while you have 80 % or less.",
     {10, 15, 15, FunctionID::CurrentReductHP_StrengthenAdversity_Shield, {20, 45, 25}}},
    {{38, "Crane", "Light Feet", "Who misses you is struck"},
     "For 12 s your attacks are 10 % stronger, three hits in ten miss you, and you strike back at whoever misses.",
     {15, 12, 12, FunctionID::SpPowerUp3_AvoidCounter, {10, 30, 300}, {Figure::AtkPowerUpCoeff, Figure::Attack}},
     {.effect = AbilityEffectID::MeteorFist}},
    {{39, "Whale", "Big Heart", "Stronger with many HP"},
     "For the first 60 s of a fight your attacks are 1 % stronger for each 50 HP you can have, and one hit in ten "
     "misses. With 300 hits don't shake you, with 500 HP come back.",
     {100, 60, 30, FunctionID::EnergyPowerUp_Avoid_HPStageSssistance, {0, 1, 10}},
     {.moment = PutTimingID::BattleStart}},
    {{40, "Snail", "Better Alone", "Stronger with few like it"},
     "For 15 s your attacks are 15 % stronger, and CP come back faster. With fewer chips of its element it also makes "
     "others cheaper and brings CP, and alone it is twice as strong.",
     {15, 15, 15, FunctionID::SpPowerUp2_NumberOfSheetsSpecialEffects, {15, 15, 15}, {Figure::AtkPowerUpCoeff}}},
    {{41, "Rainbow", "Six Colours", "Each element helps"},
     "For 20 s your attacks are stronger. Each element helps: fire lets hits miss, ice starts chips, lightning makes "
     "them cheaper, wind brings CP, light HP, dark softens hits.",
     {20, 20, 20, FunctionID::AllAttrPowerUp_AttrSssistance_MaxAttrUp, {10, 50}}},
    {{42, "Fountain", "Overflow", "More CP, and strength for what you use"},
     "For 20 s you have 100 CP more. Photon arts and techniques cost 10 more and are 20 % stronger. The more CP your "
     "chips use, the more it does.",
     {30, 20, 60, FunctionID::CPMaximumParamUp_CPBoostPATE_RecoverCPUp_ConsumCPEffect, {20, 30, 3}}},
    {{43, "Imp", "Who Knows?", "Anything may happen"},
     "For 27 s your attacks are stronger, and every 9 s something happens. Nobody knows what.",
     {15, 27, 15, FunctionID::RacePowerUp_AbilityLvRandomEffect, {10, 5}, {Figure::Dummy, Figure::Poison}}},
    {{44, "Drum", "Rising Beat", "Stronger with each blow"},
     "May start with a blow that comes in time: for 15 s each further one makes your attacks 3 % stronger, and every "
     "third brings HP or CP.",
     {30, 15, 10, FunctionID::ConsecutivePowerUp_RecoverHPCP, {0, 3, 5}},
     {.moment = PutTimingID::NormalHit_JustAttack}},
    {{45, "Hen", "Her Brood", "Its child chips help"},
     "For 15 s your attacks are 15 % stronger, and 5 % more for each element among your child chips. Hits cost you "
     "10 % less HP.",
     {10, 15, 12, FunctionID::AtkPowerUp_DamageCut_LinkSlotPowerUp, {5, 10, 15}, {Figure::ElementKind}}},
    {{46, "Pepper", "Hot Temper", "Fire for friend and foe"},
     "May start when you are hit: for 12 s your blows, and those who hit you, may set enemies on fire. Who burns takes "
     "30 % more damage and hurts you less.",
     {40, 12, 12, FunctionID::AtkGrantAb_EffectiveAb_AbCounter, {30, 15, 40}, {Figure::Burn, Figure::Burn}},
     {.moment = PutTimingID::Damage}},
    {{47, "Bee", "The Swarm", "Stronger with each chip"},
     "For 12 s your attacks are 10 % stronger. Each other chip that you start makes them 5 % stronger, for 3 s more.",
     {15, 12, 20, FunctionID::StrengthenAtkPowerUp, {10, 5, 3}, {Figure::Active}}},
    {{48, "Compass", "Home Ground", "Stronger in forests and deserts"},
     "At the start of a fight: for 60 s your attacks are 10 % stronger, and much stronger in forests and deserts.",
     {100, 60, 30, FunctionID::AtkPowerUp_EffectiveTerrain, {25, 10, 10}, {Figure::ForestMap, Figure::DesertMap}},
     {.moment = PutTimingID::BattleStart}}};
// The moment alone decides between the two kinds: Star waits for BattleStart and goes to the
// support tables, Ember has none and goes to the active ones.
constexpr bool IsSupport(const auto& ability) { return ability.traits.moment != PutTimingID::Dummy; }
constexpr int LowHP = 40;       // percent, for those who wait for it
constexpr int LentAbility = 3;  // a photon art
// Some chips have a technique of their own.
constexpr int FirstTechnique = 10;
// The place of a row gives the number of its ability, from 10 for the first to 16 for the last.
// Abilities goes on with 20, so there is room for three more rows.
constexpr struct {
  // Must not be the zero value, since a chip without a technique has that and would match.
  SpAttackID id;
  const char* name;
  int cost;
  const char* text;
} Techniques[]{{SpAttackID::TEC_Nafoie, "Rain of Embers", 20, "A technique: fire falls on the enemy before you."},
               {SpAttackID::TEC_Gizan, "Whirling Leaves", 15, "A technique: winds cut the enemy before you."},
               {SpAttackID::TEC_Nazonde, "Standing Storm", 10, "A technique: lightning strikes whoever is near."},
               {SpAttackID::TEC_Grantz, "Falling Light", 25, "A technique: light falls on the enemy before you."},
               {SpAttackID::TEC_Megido, "Drifting Night", 20, "A technique: darkness drifts towards the enemy."},
               {SpAttackID::TEC_Resta, "Shared Meal", 30, "A technique: gives HP back."},
               {SpAttackID::TEC_Nabarta, "Cold Breath", 10, "A technique: ice for whoever stands before you."}};
// What a chip does under another one, by its ability.
using Skill = Definition::LinkSkillFunctionID;
using SkillTiming = Definition::LinkSkillPutTimingID;
// Which one a chip gets follows from the number of its ability alone; see LinkSkillOf.
struct LinkSkill {
  Skill function;
  std::array<int, 3> figures;
  const char *name, *text;
  Figure type = Figure::Dummy;
  SkillTiming moment{};
};
// Sixteen rows, chosen by the remainder of the ability's number. A new row or another order gives
// abilities that already exist other skills.
constexpr LinkSkill LinkSkills[]{
    {Skill::PlayerParamUp1, {5}, "Strength", "Attack +5 %", Figure::Attack},
    {Skill::AbilityLvShield, {5, 1}, "First Shield", "A small shield at the start of a fight."},
    {Skill::TimeExtension, {3}, "Long Breath", "The chip above works 3 s longer."},
    {Skill::ReduceActivationCP, {20}, "Thrift", "An active chip above costs 20 % less CP."},
    {Skill::RecoverHP,
     {30, 5},
     "First Aid",
     "When you are hit, it may give back 5 % of your HP.",
     Figure::Dummy,
     SkillTiming::Damage},
    {Skill::AbilityLvGuts, {50}, "Grit", "Once in a fight a deadly hit leaves you 1 HP."},
    {Skill::OriginalChipParamUp1, {50}, "Deep Roots", "The chip above brings 50 % more HP.", Figure::HP},
    {Skill::WeakPointAttrDamageUp1, {10}, "Sharp Eye", "Hits on a weak point hurt 10 % more.", Figure::AllElement},
    {Skill::MaximumAttrParamUp1, {20}, "Wide Sky", "Your elements may reach 20 more.", Figure::AllElement},
    {Skill::ActivationProbabilityUp, {10}, "Good Luck", "A chip above that starts by itself does so more often."},
    {Skill::RecoverCP,
     {30, 5},
     "Good Rhythm",
     "A blow that comes in time may give back 5 CP.",
     Figure::Dummy,
     SkillTiming::Hit_JustAttack},
    {Skill::AbilityLvAutoRecoverHP, {2, 10, 260}, "Warm Blood", "2 % of your HP come back every 5 s."},
    {Skill::AbilityLvDamageCut,
     {5, 1},
     "Thick Coat",
     "Hits cost you 6 % less HP, and less with each level of its ability."},
    {Skill::PlayerParamUp1, {10}, "Guard", "Defence +10 %", Figure::Defence},
    {Skill::AbilityLvAvoid, {3, 1}, "Quick Step", "Some hits miss you."},
    {Skill::AbilityLvRecoverAbnormal,
     {20, 5},
     "Clean Water",
     "A hit that you land may cure you.",
     Figure::Abnormal,
     SkillTiming::Hit}};
// Of what is there to be tried, for attacks of its kind.
constexpr LinkSkill LinkSkillsOfArts[]{
    {Skill::SpAtkGrant_ReduceCP, {20}, "Light Touch", "The attack above costs 20 % less CP."},
    {Skill::SpAtkGrant_AddDamage, {10}, "Keen Edge", "The attack above hurts 10 % more."},
    {Skill::SpAtkDamageUp_RemainHP,
     {20, 80},
     "Full of Life",
     "The attack above hurts 20 % more while you have 80 % of your HP."},
    {Skill::SpAtkDamageUp_EffectiveAbnormal, {25}, "Salt", "The attack above hurts enemies with an ailment 25 % more."},
    {Skill::SpAtkGrant_InvincibleFrame,
     {50},
     "Ghost Step",
     "Nothing hurts you in the first second of the attack above."},
    {Skill::SpAtkGrant_HyperArmor, {100}, "Firm Stand", "No hit breaks off the attack above in its first 2 s."},
    {Skill::SpAtkGrant_DamageCut, {30}, "Cover", "Hits cost you 30 % less HP during the attack above."},
    {Skill::SpAtkGrantAfter_ParameterUp,
     {15, 8},
     "Afterglow",
     "You are 15 % stronger for 8 s after the attack above.",
     Figure::Attack},
    {Skill::GhostAtkDamageUp, {30}, "Old Friends", "The ghost of the attack above hurts 30 % more."}};
// In this order: for ordinary chips, for those that another chip is released to, and for the last
// row of the growth tables, which go beyond both.
constexpr int HighestLevel = 30, HighestReleased = 40, HighestAwakened = 60;

// What there is in this world. Its index is its place here, from 1.
constexpr struct {
  TypeID type;
  // AbilityOf and MakeAwakening look up their rows by it, and MakeChip finds a chip by it, so no
  // two chips may share one.
  const char* name;
  int rarity, element, cost;  // a child chip costs its parent a third of its rarity
  struct {
    // More than 0 also marks the chip as material for MakeFirstChips.
    int count = 0;        // of material that a new character has
    // 0 means none, which works because indexes start at 1. New rows belong at the end: Ember's 11
    // for Blaze and the constant Spark are fixed numbers, and would point to other chips if
    // something were put in before them.
    int nextForm = 0;     // the index of what it can be released to
    bool isRare = false;  // a new character doesn't have it
    // 0 is nobody. Several forms may name the same companion, as Ember and Blaze do; ChipOf gives
    // the first of them.
    int companion = 0;    // who lives in it
    SpAttackID technique{};
  } traits = {};
} Chips[]{{TypeID::SpecialVessa, "Ember", 3, 1, 6, {.nextForm = 11, .companion = 1}},
          {TypeID::SpecialVessa, "Frost", 3, 2, 6, {.companion = 2}},
          {TypeID::Darker, "Night", 5, 6, 9},
          {TypeID::Darker, "Thorn", 2, 6, 4},
          {TypeID::Native, "Grove", 4, 4, 7, {.technique = SpAttackID::TEC_Gizan}},
          {TypeID::Dragon, "Scale", 7, 1, 12, {.technique = SpAttackID::TEC_Nafoie}},
          {TypeID::Mecha, "Relay", 4, 3, 8, {.technique = SpAttackID::TEC_Nazonde}},
          {TypeID::Item, "Bread", 1, 0, 2, {.technique = SpAttackID::TEC_Resta}},
          {TypeID::Extra, "Tower", 10, 5, 15, {.technique = SpAttackID::TEC_Grantz}},
          {TypeID::Legend, "Star", 13, 5, 20},
          {TypeID::SpecialVessa, "Blaze", 5, 1, 8, {.isRare = true, .companion = 1}},
          {TypeID::StrengthMaterial, "Whetstone", 3, 0, 0, {.count = 8}},
          {TypeID::EvolutionMaterial, "Spark", 3, 0, 0, {.count = 3}},
          {TypeID::AwakeningMaterial, "Dawn Dust", 5, 0, 0, {.count = 6}},
          {TypeID::AwakeningSkillMaterial, "Dusk Dust", 5, 0, 0, {.count = 6}},
          {TypeID::Native, "Gale", 6, 4, 10, {.isRare = true}},
          {TypeID::Mecha, "Quartz", 5, 2, 8, {.isRare = true, .technique = SpAttackID::TEC_Nabarta}},
          {TypeID::Darker, "Gloom", 6, 6, 11, {.isRare = true, .technique = SpAttackID::TEC_Megido}},
          {TypeID::SpecialVessa, "Joss", 4, 3, 7, {.isRare = true, .companion = 91001}},
          {TypeID::Native, "Canopy", 11, 4, 16, {.isRare = true}},
          {TypeID::Dragon, "Glacier", 12, 2, 18, {.isRare = true}},
          {TypeID::Item, "Kettle", 2, 2, 4, {.isRare = true}},
          {TypeID::Item, "Fuse", 4, 1, 7, {.isRare = true}},
          {TypeID::Native, "Toadstool", 3, 6, 5, {.isRare = true}},
          {TypeID::Native, "Tortoise", 4, 2, 7, {.isRare = true}},
          {TypeID::Native, "Badger", 5, 4, 8, {.isRare = true}},
          {TypeID::Native, "Clover", 6, 4, 10, {.isRare = true}},
          {TypeID::Native, "Owl", 5, 5, 8, {.isRare = true}},
          {TypeID::Extra, "Hourglass", 7, 2, 11, {.isRare = true}},
          {TypeID::Native, "Magpie", 4, 6, 7, {.isRare = true}},
          {TypeID::Mecha, "Lens", 6, 3, 10, {.isRare = true}},
          {TypeID::Extra, "Plumkin", 9, 5, 14, {.isRare = true}},
          {TypeID::Native, "Firefly", 6, 5, 10, {.isRare = true}},
          {TypeID::Item, "Bell", 8, 5, 12, {.isRare = true}},
          {TypeID::Item, "Wheel", 5, 3, 8, {.isRare = true}},
          {TypeID::Native, "Ivy", 6, 4, 10, {.isRare = true}},
          {TypeID::Darker, "Moth", 5, 6, 8, {.isRare = true}},
          {TypeID::Native, "Crane", 8, 4, 12, {.isRare = true}},
          {TypeID::Native, "Whale", 10, 2, 15, {.isRare = true}},
          {TypeID::Native, "Snail", 5, 2, 8, {.isRare = true}},
          {TypeID::Extra, "Rainbow", 11, 5, 16, {.isRare = true}},
          {TypeID::Extra, "Fountain", 11, 2, 16, {.isRare = true}},
          {TypeID::Darker, "Imp", 7, 6, 11, {.isRare = true}},
          {TypeID::Item, "Drum", 6, 1, 10, {.isRare = true}},
          {TypeID::Native, "Hen", 4, 5, 7, {.isRare = true}},
          {TypeID::Item, "Pepper", 5, 1, 8, {.isRare = true}},
          {TypeID::Native, "Bee", 6, 3, 10, {.isRare = true}},
          {TypeID::Mecha, "Compass", 4, 3, 7, {.isRare = true}}};
// The index of the row Spark in Chips, not its place. MakeExtras puts it in both fields for
// release material.
constexpr int Spark = 13;
// Stays clear of the numbers in Abilities and Techniques, since active abilities of all three
// share one table and LinkSkillOf tells arts by this limit.
constexpr int FirstArt = 101;       // abilities for whoever wants to try an art, beside those above
// The first art's ability 101 goes with chip 1201, the next, 102, with 1202. TodaysNumberOf and
// AddNames must use the same distance.
constexpr int FirstArtChip = 1201;  // among those by which filters know arts, apart from the chips of lessons
constexpr int LessonChip = 2401, LessonMaterial = 6401;  // the client knows them by these numbers

using Definition::ChipAwakeningID;
constexpr struct {
  // An id used in Awakenings needs its row here: MakeAwakening reads the values straight from what
  // it finds.
  ChipAwakeningID id;
  const char *name, *effect;
  // Sharp Edge has 10 and 1 more for each level. Deep Winter leaves the second out, so it stays at
  // 200.
  std::array<int, 2> values;  // to begin with, and for each level
} Skills[]{{ChipAwakeningID::AttributeUp, "Sharp Edge", "Element up", {10, 1}},
           {ChipAwakeningID::HPAdditionUp, "Warm Heart", "HP up", {10, 1}},
           {ChipAwakeningID::ChipCostDown, "Light Load", "Cost down", {0, 1}},
           {ChipAwakeningID::InitialMaxCPUp, "Deep Breath", "CP up", {3, 1}},
           {ChipAwakeningID::TimeExtension, "Long Day", "Works longer", {0, 10}},
           {ChipAwakeningID::CostCPMitigationAmount, "Light Hand", "Needs less CP", {0, 2}},
           {ChipAwakeningID::FunctionParamUp, "Deep Winter", "Its ability is stronger", {200}}};
constexpr struct {
  const char* chip;
  // Their order gives the slots 0 to 2 in AddAwakenings.
  std::array<ChipAwakeningID, 3> skills;
} Awakenings[]{
    {"Star", {ChipAwakeningID::AttributeUp, ChipAwakeningID::HPAdditionUp, ChipAwakeningID::ChipCostDown}},
    {"Canopy", {ChipAwakeningID::HPAdditionUp, ChipAwakeningID::TimeExtension, ChipAwakeningID::InitialMaxCPUp}},
    {"Glacier",
     {ChipAwakeningID::AttributeUp, ChipAwakeningID::CostCPMitigationAmount, ChipAwakeningID::FunctionParamUp}}};

Ref<ChipExAwakening> MakeAwakening(std::string_view chip) {
  const auto* own = std::ranges::find(Awakenings, chip, [](auto& one) { return one.chip; });
  // A chip without a row can't awaken. MakeExtras takes the null as the sign to leave the
  // awakening fields alone.
  if (own == std::end(Awakenings)) return nullptr;
  auto awakening = New<ChipExAwakening>();
  awakening->isAwakening = true;
  awakening->baseMaxLevel = HighestLevel;
  for (const ChipAwakeningID id : own->skills) {
    const auto& values = std::ranges::find(Skills, id, [](auto& skill) { return skill.id; })->values;
    awakening->skills.push_back({.skillId = static_cast<int>(id), .maxLevel = 3, .values = {values[0], values[1]}});
  }
  return awakening;
}

int AbilityOf(std::size_t place) {
  const auto* technique =
      std::ranges::find(Techniques, Chips[place].traits.technique, [](auto& one) { return one.id; });
  // A technique goes first, so its chips need no row in Abilities: Grove has TEC_Gizan, the second
  // row of Techniques, and gets 10 + 1 = 11.
  if (technique != std::end(Techniques)) return FirstTechnique + static_cast<int>(technique - Techniques);
  const auto* own =
      std::ranges::find(Abilities, std::string_view(Chips[place].name), [](auto& one) { return one.words.chip; });
  // Without a row of its own a chip takes one of the first two: Whetstone at place 11 gets ability
  // 2, Spark at place 12 gets 1. That is meant for material, but a misspelled name would end here
  // too.
  return own == std::end(Abilities) ? Abilities[place % 2].words.id : own->words.id;
}

const LinkSkill& LinkSkillOf(int ability) {
  const auto place = static_cast<std::size_t>(ability);
  // Ability 20 gives 20 % 16 = 4, First Aid; 101 gives 101 % 9 = 2, Full of Life. The extras of a
  // chip and its texts both ask here, so they agree.
  return ability >= FirstArt ? LinkSkillsOfArts[place % std::size(LinkSkillsOfArts)]
                             : LinkSkills[place % std::size(LinkSkills)];
}

void TellLinkSkill(ChipExParams& extras, int rarity) {
  // Reads abilityid, so that has to be set before, and this has to run again when the ability
  // changes.
  const LinkSkill& skill = LinkSkillOf(extras.abilityid);
  // Whole division: rarity 3 costs 1, rarity 13 costs 4, and rarity 1 or 2 costs nothing.
  extras.boostSkill = New<ChipBoostSkill>(ChipBoostSkill{.skillCost = rarity / 3,
                                                         .skillType = static_cast<int32_t>(skill.function),
                                                         .triggerId = static_cast<int32_t>(skill.moment),
                                                         .skillParam1 = static_cast<int32_t>(skill.type),
                                                         .skillValue1 = skill.figures[0],
                                                         .skillValue2 = skill.figures[1],
                                                         .skillValue3 = skill.figures[2],
                                                         .abilityid = extras.abilityid});
}

Ref<ChipExParams> MakeExtras(std::size_t place) {
  const auto& chip = Chips[place];
  auto extras = New<ChipExParams>();
  extras->cost = chip.cost;
  extras->element = chip.element;
  // True when another chip names this one as its next form. Blaze is at place 10, so its index is
  // 11, which is what Ember names; it may grow to level 40 instead of 30.
  const bool isReleased =
      std::ranges::count(Chips, static_cast<int>(place) + 1, [](auto& one) { return one.traits.nextForm; });
  extras->maxlevel = isReleased ? HighestReleased : HighestLevel;
  extras->abilityid = AbilityOf(place);
  extras->leveluptable = extras->paramuptable = 1;
  extras->elementgrowth = extras->hpgrowth = extras->tpgrowth = 1;
  // Material for strengthening is worth three times as much: Whetstone gives 300 * 3 = 900, Ember
  // 100 * 3 = 300.
  extras->synthesisparam = (chip.type == TypeID::StrengthMaterial ? 300 : 100) * chip.rarity;
  extras->elementbase = 10 + chip.rarity;
  extras->hpbase = 5 * chip.rarity;
  extras->cpbase = chip.rarity;
  extras->gearmaidID = chip.traits.companion;
  // Half the rarity, but at most 3: Bread has none, Ember 1, Night 2, Star 3.
  extras->chipSlotNum = std::min(chip.rarity / 2, 3);
  TellLinkSkill(*extras, chip.rarity);
  if (chip.traits.nextForm != 0) {
    extras->evolutionid = chip.traits.nextForm;
    extras->releasematerialid1 = extras->releasematerialid2 = Spark;
  }
  // Assigns and tests in one: the result is null for chips that can't awaken, whose other
  // awakening fields keep their defaults.
  if ((extras->chipAwakening = MakeAwakening(chip.name))) {
    extras->maxAwakeningNum = static_cast<int>(extras->chipAwakening->skills.size());
    extras->awakeningParamUpTable = 1;
  }
  return extras;
}

// How chips grow, and what that costs.
void AddGrowth(StandInContent& content) {
  Chip_ExpBonusParameter::Format needed;
  Chip_ExperienceMagnificationParameter::Format given;
  Chip_GrindPaymentParameter::Format prices;
  Chip_GrowthParameter::Format growth;
  // One entry for each rarity from 1 to 13, so a chip of a higher rarity would need another.
  constexpr int byRarity[]{10, 20, 30, 40, 50, 80, 120, 160, 200, 250, 300, 400, 500};  // Corran for each piece
  int sum = 0;
  for (int level = 1; level <= HighestAwakened; ++level) {
    const auto LV = static_cast<uint8_t>(level);
    // What it takes to get to this level from the one before: 0, 100, 150, 200 for the first four.
    // The sums beside them are 0, 100, 250, 450.
    const int next = level == 1 ? 0 : 50 * level;
    sum += next;
    needed.Information.push_back({.LV = LV, .SumExps = {sum}, .NextExps = {next}});
    // Grows by 0.1 with each level: 1 at level 1, 2 at level 11, 6.9 at level 60.
    given.Information.push_back({.LV = LV, .Ratio = 1 + 0.1f * static_cast<float>(level - 1)});
    auto& price = prices.Information.emplace_back();
    price.LV = LV;
    // Rarity 3 at level 5 costs 30 + 5 = 35 for a piece.
    for (const int base : byRarity) price.Values.push_back(base + level);
    // A chip starts at level 1 with its base values, so that row adds nothing. Later rows have 1
    // for the element and 2 for HP, and at levels that 3 divides also 1 for CP.
    const int gain = level == 1 ? 0 : 1;
    growth.Information.push_back({.LV = LV, .Attributes = {gain}, .HPs = {2 * gain}, .CPs = {level % 3 == 0}});
  }
  content.regulation.Add(Contents::RegulationID::Chip_ExpBonusParameter, needed);
  content.regulation.Add(Contents::RegulationID::Chip_ExperienceMagnificationParameter, given);
  content.regulation.Add(Contents::RegulationID::Chip_GrindPaymentParameter, prices);
  content.regulation.Add(Contents::RegulationID::Chip_GrowthParameter, growth);

  Chip_AbilityStrengthParameter::Format strengths;
  // Five levels, as many as MaxLV in MakeAbility allows; the same values serve for each.
  for (int level = 1; level <= 5; ++level)
    strengths.Information.push_back({.Lv = static_cast<uint8_t>(level), .Values = {1, 2, 3, 4, 5}});
  content.regulation.Add(Contents::RegulationID::Chip_AbilityStrengthParameter_B, strengths);
}

void AddNames(StandInContent& content) {
  using namespace Contents::Text;
  // Different loops add rows to the same table, for instance those for chips and for arts, so the
  // tables are gathered here and handed over at the end, once each.
  std::map<Contents::TextID, Name::Format> names;
  // The number is the index from 1, not the place, and the type of the chip picks the table.
  for (std::size_t i = 0; i < std::size(Chips); ++i)
    AddRow<Assign::TypeInt>(names[Database::GetTextID(KindID::Chip, Chips[i].type, 0)], static_cast<int>(i + 1),
                            Chips[i].name);
  // The two chips of the lesson aren't in Chips, so their names are added by hand. The types must
  // match those in MakeLessonChips.
  AddRow<Assign::TypeInt>(names[Database::GetTextID(KindID::Chip, TypeID::SpecialVessa, 0)], LessonChip, "First Light");
  AddRow<Assign::TypeInt>(names[Database::GetTextID(KindID::Chip, TypeID::StrengthMaterial, 0)], LessonMaterial,
                          "Chalk");
  // References into a std::map stay valid when more tables are added to it, as the next lines do.
  auto& abilityNames = names[Contents::TextID::Name_Chip_ActiveName];
  auto& supportNames = names[Contents::TextID::Name_Chip_SupportName];
  auto& briefs = names[Contents::TextID::Name_Chip_AbilityEffectExplain];
  for (auto& ability : Abilities) {
    const auto& [id, chip, name, brief] = ability.words;
    AddRow<Assign::TypeInt>(IsSupport(ability) ? supportNames : abilityNames, id, name);
    // The brief goes by function, not by the ability's number. That works while no two rows of
    // Abilities share a function.
    AddRow<Assign::TypeInt>(briefs, static_cast<int>(ability.rules.function), brief);
  }
  AddRow<Assign::TypeInt>(briefs, static_cast<int>(FunctionID::PhotonArts), "A photon art");
  AddRow<Assign::TypeInt>(briefs, static_cast<int>(FunctionID::SpecialAction), "The weapon changes its form");
  AddRow<Assign::TypeInt>(briefs, static_cast<int>(FunctionID::Technic), "A technique");
  AddRow<Assign::TypeInt>(abilityNames, LentAbility, "First Strike");
  for (int i = 0; i < static_cast<int>(std::size(Techniques)); ++i)
    AddRow<Assign::TypeInt>(abilityNames, FirstTechnique + i, Techniques[i].name);
  // Counts in step with AddAbilities and MakeArtChip, which also give the art at place 0 the
  // number 101. The chip's name goes under 1201 and up, the ability's under id, which moves on
  // only after both.
  for (int id = FirstArt; auto& art : StandInArt::All()) {
    AddRow<Assign::TypeInt>(names[Database::GetTextID(KindID::Chip, TypeID::Extra, 0)], id - FirstArt + FirstArtChip,
                            art.name.c_str());
    AddRow<Assign::TypeInt>(abilityNames, id++, art.name.c_str());
  }
  for (auto& [id, table] : names) content.text.Add(id, table);
}

void AddAwakenings(StandInContent& content) {
  using namespace Contents::Text;
  ChipAwakeningInfos::Format skills;
  for (auto& skill : Skills)
    skills.Information.push_back({static_cast<int>(skill.id), skill.name, skill.effect, skill.effect});
  content.text.Add(Contents::TextID::Awakening_Skill_Info, skills);
  ChipAwakeningExplainTokens::Format tokens;
  // Three rows for each chip, one for each slot, with the number of the item as their key.
  // MakeChip is called just to get that number.
  for (auto& [chip, own] : Awakenings)
    for (uint8_t slot = 0; slot < own.size(); ++slot)
      tokens.Information.push_back({static_cast<uint64_t>(MakeChip(chip, 1).masterno), slot, {}});
  content.text.Add(Contents::TextID::Awakening_Skill_Explain_Token, tokens);
}

// What abilities have in common, whichever table they end up in. The callers add the price, the
// figures and, where the effect lasts, another end.
Chip_AbilityParameter::Information MakeAbility(int id, FunctionID function, TergetID target) {
  Chip_AbilityParameter::Information ability;
  ability.ID = ability.AbilityID = id;
  ability.RepeatForbid = true;  // it may start while others of its family work
  ability.MaxLV = 5;
  // 1 is an active ability; the overload below sets 2 for those that start by themselves.
  ability.Type = 1;
  // One flag for each of the 18 places of ArtsToTry in arts.cpp, the empty ones included. Arts put
  // their own flags in place of these.
  ability.LimitWeapons.assign(18, true);
  ability.EndTiming = static_cast<uint8_t>(Definition::EndTimingID::Instancy);
  ability.Terget = static_cast<uint8_t>(target);
  ability.Func = static_cast<int32_t>(function);
  return ability;
}

Chip_AbilityParameter::Information MakeAbility(const auto& own) {
  const auto& [price, seconds, rest, function, figures, types] = own.rules;
  const auto& [moment, target, effect] = own.traits;
  auto ability = MakeAbility(own.words.id, function, target);
  if (IsSupport(own)) {
    ability.Type = 2;
    ability.CostProb = static_cast<float>(price);
  } else {
    ability.CostCP = price;
  }
  ability.PutTiming = static_cast<uint8_t>(moment);
  ability.PutTimingDmHp = LowHP;
  ability.CoolTime = rest;
  // Without a duration the end stays at Instancy from the function above, as for Hot Soup, which
  // heals at once.
  if (seconds > 0) ability.EndTiming = static_cast<uint8_t>(Definition::EndTimingID::TimeProgress);
  ability.EndTimingValue = seconds;
  ability.AbilityEffectId = static_cast<int32_t>(effect);
  ability.FuncParamType1 = ability.FuncBoostParamType1 = static_cast<uint8_t>(types[0]);
  ability.FuncParamType2 = ability.FuncBoostParamType2 = static_cast<uint8_t>(types[1]);
  // Both fields get the same figure, first as a whole number and then as a float; addAttack keeps
  // them equal in the same way.
  ability.FuncParam1 = static_cast<float>(ability.FuncBoostParam1 = figures[0]);
  ability.FuncParam2 = static_cast<float>(ability.FuncBoostParam2 = figures[1]);
  ability.FuncParam3 = static_cast<float>(ability.FuncBoostParam3 = figures[2]);
  return ability;
}

void AddAbilities(StandInContent& content) {
  using namespace Contents::Text;
  Chip_AbilityParameter::Format abilities, supports;
  ChipExplain::Format explains, supportExplains;
  const auto explain = [](ChipExplain::Format& table, int id, const char* text) {
    auto key = New<Assign::TypeInt>();
    key->Param = id;
    auto& row = table.Information.emplace_back();
    row.Assign = Ref<Contents::Text::Base::Assign>(key);
    row.ExplainLong = text;
  };
  for (auto& own : Abilities) {
    // The same test picks the table for the text and the one for the figures, so the two can't
    // part.
    explain(IsSupport(own) ? supportExplains : explains, own.words.id, own.text);
    (IsSupport(own) ? supports : abilities).Information.push_back(MakeAbility(own));
  }
  // Returns a reference into the list, which the next addition may make invalid, so use it before
  // adding another.
  const auto addAttack = [&](int id, FunctionID kind, SpAttackID attack, int cost) -> auto& {
    auto& ability = abilities.Information.emplace_back(MakeAbility(id, kind, TergetID::Action));
    ability.CostCP = cost;
    ability.FuncBoostParam1 = static_cast<int32_t>(attack);  // in the first slot
    ability.FuncParam1 = static_cast<float>(ability.FuncBoostParam1);
    return ability;
  };
  // It dashes to the target, also to one that has been pushed away.
  addAttack(LentAbility, FunctionID::PhotonArts, SpAttackID::PA_Sword4, 20);
  // These numbers must be the ones that AbilityOf gives to chips with a technique: 10 for Nafoie,
  // 15 for Resta.
  for (int i = 0; i < static_cast<int>(std::size(Techniques)); ++i) {
    addAttack(FirstTechnique + i, FunctionID::Technic, Techniques[i].id, Techniques[i].cost);
    explain(explains, FirstTechnique + i, Techniques[i].text);
  }
  for (int id = FirstArt; auto& art : StandInArt::All()) {
    auto& ability = addAttack(id++, art.function, art.attack, 20);
    // Replaces the flags for all weapons: an art of the sword works only with the sword, a
    // technique with any.
    ability.LimitWeapons = art.weapons;
    const bool isSupport = art.attack == SpAttackID::TEC_Shifta || art.attack == SpAttackID::TEC_Deband;
    if (art.function != FunctionID::Technic || !isSupport) continue;  // arts of weapons share their numbers
    ability.EndTiming = static_cast<uint8_t>(Definition::EndTimingID::TimeProgress);  // what they lend ends with it
    ability.EndTimingValue = 30;
  }
  content.regulation.Add(Contents::RegulationID::Chip_AbilityActiveParameter, abilities)
      .Add(Contents::RegulationID::Chip_AbilitySupportParameter, supports);
  content.text.Add(Contents::TextID::ChipExplain_ActiveExplain, explains)
      .Add(Contents::TextID::ChipExplain_SupportExplain, supportExplains);
  RashArtsExplain::Format links;
  // Needs both lists complete. Asks LinkSkillOf just as TellLinkSkill does, so that the text fits
  // the skill that a chip really has.
  for (auto* table : {&abilities, &supports})
    for (auto& ability : table->Information) {
      auto key = New<Assign::TypeInt>();
      key->Param = ability.ID;
      auto& row = links.Information.emplace_back();
      row.Assign = Ref<Contents::Text::Base::Assign>(key);
      row.ExplainShort = LinkSkillOf(ability.ID).name;
      row.ExplainLong = LinkSkillOf(ability.ID).text;
    }
  content.text.Add(Contents::TextID::ChipExplain_BoostSkillExplain, links);
  Chip_AbilityLevelBonusParameter::Format levels;
  levels.Information = New<Chip_AbilityLevelBonusParameter::Information>();
  levels.Information->CostCPBonus = -1;
  levels.Information->CostProbabilityBonus = 5;
  content.regulation.Add(Contents::RegulationID::Chip_AbilityLevelBonusParameter, levels);
}
}  // namespace

void AddChips(StandInContent& content) {
  AddNames(content);
  AddAwakenings(content);
  AddAbilities(content);
  AddGrowth(content);
}

CharaItemCommon MakeChip(int index) {
  // The index starts at 1 and the place is one less, so index must lie between 1 and the number of
  // rows in Chips.
  const auto place = static_cast<std::size_t>(index - 1);
  const auto& chip = Chips[place];
  CharaItemCommon item = MakeItem(KindID::Chip, chip.type, place);
  item.rarity = static_cast<uint8_t>(chip.rarity);
  item.saleValue = 10 * chip.rarity;
  // Num is what a new character has of it, so it is 8 for Whetstone and 0 for chips that aren't
  // material.
  ItemSerializer::WriteWords(Parameter::Item::Chip::Dynamic{.Level = 1, .AbilityLevel = 1, .Num = chip.traits.count},
                             item);
  item.exparams = Ref<CharaItemExParams>(MakeExtras(place));
  TellBond(item);
  return item;
}

bool IsForNewcomers(const CharaItemCommon& chip) {
  const auto* extras = dynamic_cast<const ChipExParams*>(chip.exparams.get());
  // Passes abilities 1 to 9, and anything without chip extras. Material passes as well, because it
  // has ability 1 or 2.
  return !extras || extras->abilityid < FirstTechnique;
}

bool HasArt(const CharaItemCommon& chip) {
  const auto* extras = dynamic_cast<const ChipExParams*>(chip.exparams.get());
  const int ability = extras ? extras->abilityid : 0;
  // Two ranges, 10 to 16 and from 101 on; the abilities from 20 to 48 lie between them and have no
  // art. Without extras the number is 0, which is in neither. The lent First Strike, 3, isn't
  // counted either.
  return ability >= FirstArt || (ability >= FirstTechnique && ability < FirstTechnique + std::ssize(Techniques));
}

std::vector<CharaItemCommon> MakeAllChips() {
  std::vector<CharaItemCommon> chips;
  // Just the rows of the table: chips for arts and lessons aren't among them.
  for (int index = 1; index <= static_cast<int>(std::size(Chips)); ++index) chips.push_back(MakeChip(index));
  return chips;
}

int ChipOf(int companion) {
  // The first row wins, so companion 1 gives Ember with index 1 and not Blaze. The companion must
  // have a row in Chips, since the end of the table isn't told apart from a match.
  return static_cast<int>(std::ranges::find(Chips, companion, [](auto& chip) { return chip.traits.companion; }) -
                          std::begin(Chips)) +
         1;
}

std::vector<CharaItemCommon> MakeFirstChips(bool isMaterial) {
  std::vector<CharaItemCommon> chips;
  // With true it gives the four from Whetstone to Dusk Dust, with false the ten from Ember to
  // Star. Blaze, which stands between them, is left out by isRare.
  for (std::size_t i = 0; i < std::size(Chips); ++i)
    if (!Chips[i].traits.isRare && (Chips[i].traits.count > 0) == isMaterial)
      chips.push_back(MakeChip(static_cast<int>(i + 1)));
  return chips;
}

// The counterpart of MakeFirstChips: this and its two results together hold each row of Chips
// once.
std::vector<CharaItemCommon> MakeRareChips() {
  std::vector<CharaItemCommon> chips;
  for (std::size_t i = 0; i < std::size(Chips); ++i)
    if (Chips[i].traits.isRare) chips.push_back(MakeChip(static_cast<int>(i + 1)));
  return chips;
}

std::vector<CharaItemCommon> MakeLentChips() {
  // The first six rows, Ember to Scale, so moving rows in Chips changes what is lent.
  constexpr int count = 6;
  std::vector<CharaItemCommon> chips;
  for (int index = 1; index <= count; ++index) {
    auto& chip = chips.emplace_back(MakeChip(index));
    chip.itemno = index;
    // The ability is changed in a copy, which then takes the place of the old extras. The cast
    // can't fail, as MakeChip has just put ChipExParams there.
    auto extras = New<ChipExParams>(dynamic_cast<const ChipExParams&>(*chip.exparams));
    extras->abilityid = LentAbility;
    chip.exparams = Ref<CharaItemExParams>(extras);
  }
  return chips;
}

namespace {
// Like the first of its type.
CharaItemCommon MakeNumbered(TypeID type, int index) {
  // SpecialVessa leads to Ember, StrengthMaterial to Whetstone, Item to Bread, and all but the
  // number comes from them. The type must have a row in Chips.
  const auto like = std::ranges::find(Chips, type, [](auto& chip) { return chip.type; });
  CharaItemCommon chip = MakeChip(static_cast<int>(like - std::begin(Chips)) + 1);
  chip.masterno = ItemSerializer::MasterNO::MasterNOToLong({KindID::Chip, type, {}, static_cast<uint16_t>(index)});
  return chip;
}
}  // namespace

std::vector<CharaItemCommon> MakeLessonChips() {
  auto material = MakeNumbered(TypeID::StrengthMaterial, LessonMaterial);
  // Otherwise it would come with Num 8, which Whetstone has for new characters.
  ItemSerializer::WriteWords(Parameter::Item::Chip::Dynamic{.Level = 1, .AbilityLevel = 1, .Num = 1}, material);
  return {MakeNumbered(TypeID::SpecialVessa, LessonChip), material};
}

namespace {
CharaItemCommon MakeArtChip(std::size_t place) {
  const int id = FirstArt + static_cast<int>(place);
  // Made as an Item so that Bread is the model, then renumbered to an Extra by TodaysNumberOf.
  // Asked for as an Extra from the start it would be like Tower, with rarity 10 and cost 15.
  CharaItemCommon chip = MakeNumbered(TypeID::Item, id);
  chip.masterno = TodaysNumberOf(chip.masterno);
  auto extras = New<ChipExParams>(dynamic_cast<const ChipExParams&>(*chip.exparams));
  extras->abilityid = id;
  extras->element = StandInArt::All()[place].element;
  extras->chipSlotNum = 1;  // for another one of its kind, with which the ghost fights
  // Bread's link skill came from the ability of its technique, so it is worked out again from the
  // new number.
  TellLinkSkill(*extras, chip.rarity);
  chip.exparams = Ref<CharaItemExParams>(extras);
  return chip;
}
}  // namespace

int64_t TodaysNumberOf(int64_t masterNo) {
  auto goods = ItemSerializer::MasterNO::LongToMasterNO(masterNo);
  // Item chips below 101 are ordinary ones such as Bread and keep their number. A number that has
  // already been changed is of type Extra and comes back as it is, so calling this twice does no
  // harm.
  if (goods.Kind != KindID::Chip || goods.Type != TypeID::Item || goods.Index < FirstArt) return masterNo;
  goods.Type = TypeID::Extra;
  // 101 becomes 1201, and the last one in the list of arts, 183, becomes 1283.
  goods.Index = static_cast<uint16_t>(goods.Index - FirstArt + FirstArtChip);
  return ItemSerializer::MasterNO::MasterNOToLong(goods);
}

std::vector<CharaItemCommon> MakeArtChips(bool isFirst) {
  std::vector<CharaItemCommon> chips;
  const auto& arts = StandInArt::All();
  // With true it gives one chip for each weapon that has arts, with false the other arts, the
  // techniques and Gunslash shift.
  for (std::size_t place = 0; place < arts.size(); ++place)
    if (arts[place].isFirst == isFirst) chips.push_back(MakeArtChip(place));
  return chips;
}

CharaItemCommon MakeChip(std::string_view name, int level) {
  // The table comes before the arts, so a name in both would mean the chip of the table. The name
  // must be in one of them.
  const auto* found = std::ranges::find(Chips, name, [](auto& chip) { return std::string_view(chip.name); });
  const auto& arts = StandInArt::All();
  CharaItemCommon chip =
      found != std::end(Chips)
          ? MakeChip(static_cast<int>(found - std::begin(Chips)) + 1)
          : MakeArtChip(static_cast<std::size_t>(std::ranges::find(arts, name, &StandInArt::name) - arts.begin()));
  Parameter::Item::Chip::Dynamic state;
  // Reads before writing so that the ability's level and the count stay. The new level is taken as
  // given and not held to maxlevel.
  ItemSerializer::ReadWords(chip, state);
  state.Level = level;
  ItemSerializer::WriteWords(state, chip);
  return chip;
}
