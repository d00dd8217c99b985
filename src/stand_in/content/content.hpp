#pragma once
#include <optional>
#include <string>
#include <string_view>

#include "content/content_file.hpp"
#include "definitions/item.hpp"
#include "definitions/item_type_id.hpp"
#include "net/messages/item.hpp"
#include "state/wallet.hpp"

// What the stand-in server offers for download: the content database and bundles. Its rows stand in files by field. A
// client works without any: something stands in for what the catalogue doesn't list.
//
//   void AddPotions(StandInContent& content) {
//     Contents::Text::Table<Contents::Text::Name::Information> names;
//     …
//     content.text.Add(Contents::TextID::Item_Name, names);
//   }
struct StandInContent {
  ContentFile<Contents::AssetBundleID> assetBundle;
  ContentFile<Contents::RegulationID> regulation;
  ContentFile<Contents::ModelAssignID> modelAssign;
  ContentFile<Contents::TextID> text;
  ContentFile<Contents::StoryID> story;

  static std::string File(const std::string& path, bool isJapanese = false);  // empty when there is none
};

StandInContent MakeStandInContent();  // of all fields

// The fields. Each has a file, and its line in content.cpp.
void AddAttacks(StandInContent& content);
void AddChips(StandInContent& content);
void AddDictionary(StandInContent& content);
void AddEnemies(StandInContent& content);
void AddForge(StandInContent& content);
void AddInterfaceTexts(StandInContent& content);
void AddItemNames(StandInContent& content);
void AddItems(StandInContent& content);
void AddLeisure(StandInContent& content);
void AddMags(StandInContent& content);
void AddMarket(StandInContent& content);
void AddPets(StandInContent& content);
void AddQuests(StandInContent& content);
void AddRatings(StandInContent& content);
void AddStories(StandInContent& content);
void AddTips(StandInContent& content);
void AddTowers(StandInContent& content);
std::vector<Tarvex::Common::O::Item::CharaItemCommon> MakeFirstItems();  // that a new character has
Tarvex::Common::O::Item::CharaItemCommon MakeSample(std::size_t place);  // the like of one of them, nobody's yet

Tarvex::Common::O::Item::CharaItemCommon MakeItem(Definition::Item::KindID kind, Definition::Item::TypeID type,
                                                  std::size_t place);
Tarvex::Common::O::Item::CharaItemCommon MakeChip(int index);
std::vector<Tarvex::Common::O::Item::CharaItemCommon> MakeTreasures();  // equipment and chips to be found in quests
// For men, women and casts; otherwise those that men have at first.
std::vector<Tarvex::Common::O::Item::CharaItemCommon> MakeClothes(bool areDrawn);
// By their names, with which arts and techniques have chips too.
Tarvex::Common::O::Item::CharaItemCommon MakeChip(std::string_view name, int level);
Tarvex::Common::O::Item::CharaItemCommon MakeWeapon(std::string_view name);
bool IsForNewcomers(const Tarvex::Common::O::Item::CharaItemCommon& chip);  // what it does is simple
bool HasArt(const Tarvex::Common::O::Item::CharaItemCommon& chip);          // of a weapon, or a technique
std::vector<Tarvex::Common::O::Item::CharaItemCommon> MakeAllChips();       // that there are to be discovered
// The goods of this world, and any of them, without a number of its own yet.
std::vector<Tarvex::Common::O::Item::CharaItemCommon> MakeAllGoods();
std::optional<Tarvex::Common::O::Item::CharaItemCommon> MakeGoods(int64_t masterNo, int64_t count);
// Whatever there is a balance of, as a reward.
namespace StandInMoney {
inline constexpr int64_t DrivePasses = Wallet::Charge(13), SmallDrivePasses = Wallet::Charge(17),
                         SuperTriggers = Wallet::Charge(19), AbsoluteTriggers = Wallet::Charge(21),
                         DiceTickets = Wallet::Charge(25), EternalJewels = Wallet::Charge(26), Fun = Wallet::Charge(98),
                         PlumkinCoins = Wallet::Charge(99);
}
Tarvex::Common::O::Item::CharaItemCommon MakeMoney(int64_t masterNo, int number);
std::vector<Tarvex::Common::O::Item::CharaItemCommon> MakeFirstChips(bool isMaterial);
std::vector<Tarvex::Common::O::Item::CharaItemCommon> MakeRareChips();  // that a new character doesn't have

// What the forge takes besides money, by index among the tools.
enum class ForgeTool : uint16_t {
  Grinder = 1,
  SteadyOil,    // makes a success likelier
  SafetyClamp,  // makes a failure harmless
  LeapStone,    // leads straight to a level
  BrightPolish,
  LimitKey,
  EmberInk,  // changes the attribute of a gamma weapon, and its value
  DeepInk,
  AwakeningStone,
  LambdaGrinder = 23
};
int64_t MasterNoOf(ForgeTool tool);
std::vector<Tarvex::Common::O::Item::CharaItemCommon> MakeForgeTools();
std::vector<Tarvex::Common::O::Item::CharaItemCommon> MakeEggs();
std::vector<Tarvex::Common::O::Item::CharaItemCommon> MakeMagDevices();
constexpr int GammaExpPerLevel = 100;
constexpr int PotentialSorts = 2;
constexpr int64_t PotentialID(int sort, int level) { return 10 * sort + level; }

constexpr int DiceChallengers = 3;

std::string MakePage(std::string_view path);  // of the web, for what the game explains there

// What may be traded on the market, and the abilities that can be searched for, as it publishes them.
std::string MarketProducts();
std::string MarketAbilities();
void AddAbilities(Tarvex::Common::O::Item::CharaItemCommon& weapon, const std::vector<int>& abilities);

// For newcomers: what is lent for the first quest, and what the lessons after it are about.
std::vector<Tarvex::Common::O::Item::CharaItemCommon> MakeLentChips();
Tarvex::Common::O::Item::CharaItemCommon MakeLentWeapon();
std::vector<Tarvex::Common::O::Item::CharaItemCommon> MakeLessonChips();

// What hits bring, by the numbers that they carry.
enum class StandInAilment {
  None = -1,
  Burn,
  Freeze = 5,
  Shock = 10,
  Mirage = 15,
  Poison = 20,
  Panic = 25,
  Stun = 30,
  Sealed = 55,  // the first chip
  Blindness = 60,
  Tied = 65,     // until the player has broken loose
  Bombs = 70,    // stick to the player until he dodges often enough
  Devoured = 75  // until the enemy has eaten
};

// To try whatever there is in fights: with the first items, these are weapons of each kind. Each photon art and
// technique has a chip.
std::vector<Tarvex::Common::O::Item::CharaItemCommon> MakeOtherWeapons();
std::vector<Tarvex::Common::O::Item::CharaItemCommon> MakeLaterWeapons();          // two stronger ones of each kind
std::vector<Tarvex::Common::O::Item::CharaItemCommon> MakeArtChips(bool isFirst);  // the first art of each weapon
int64_t TodaysNumberOf(int64_t masterNo);  // arts were numbered like goods in older versions
