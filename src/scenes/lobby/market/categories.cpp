/*
 * Describes the categories of the market with fixed tables and picks the products that belong to a
 * sort. MarketCategory::Of and MarketTraits::Of give the search its lists, codes and limits.
 * ProductsOf goes through the catalogue with a Sorter, which splits each master number into kind,
 * type and sub and compares them with these tables. Nearly everything is found by position: the
 * category's enum value and the sort's number serve as indices, so the order of rows matters.
 */
#include "scenes/lobby/market/categories.hpp"

#include <algorithm>

#include "content/regulation_database.hpp"
#include "model/item/master_no.hpp"

using namespace Definition::MyShop::MyShopList;
using Definition::Item::KindID;
using Definition::Item::TypeID;
using Type = MarketCategory::Type;
using enum Definition::MyShop::SelectCategoryType;

// The reference is to a static table and stays valid, so Sorter can ask again for each product.
const MarketCategory& MarketCategory::Of(Type type) {
  // The three weapon rows differ only in the highest grind.
  const auto weapons = [](int highestGrind) {
    return MarketCategory{.sorts = nameSubCategoryWeapon,
                          .codes = SubCategoryWeaponMap,
                          .highestGrind = highestGrind,
                          .hasElement = true,
                          .hasAbilities = true,
                          .isWeapon = true};
  };
  // Rows stand in the order of SelectCategoryType. Those without member names fill sorts, codes
  // and easySorts, in that order.
  static const MarketCategory categories[]{
      {},  // anything
      weapons(10),
      weapons(35),
      weapons(35),
      {.sorts = nameSubCategoryUnit, .codes = SubCategoryUnitMap, .highestGrind = 10, .hasAbilities = true},
      {.sorts = nameSubCategoryRing, .codes = SubCategoryRingMap, .highestGrind = 20},
      {nameSubCategoryCostume, SubCategoryCostumeMap, nameSubCategoryCostumeEasy},
      {nameSubCategoryLayered, SubCategoryLayeredMap},
      {nameSubCategoryCamouflage, SubCategoryCamouflageMap},
      {nameSubCategoryItem, SubCategoryItemMap, nameSubCategoryItemEasy},
      {nameSubCategoryDisc, SubCategoryDiscMap},
      {nameSubCategoryDisc, SubCategoryDiscMap},
      {},                    // goods for rooms
      {},                    // items for orders
      {.hasElement = true},  // eggs
      {nameSubCategoryCandy, SubCategoryCandyMap},
      {nameSubCategoryGatherer, SubCategoryGathererMap},
      {},  // dishes
      {nameSubCategoryOther, SubCategoryOtherMap, nameSubCategoryOtherEasy}};
  // This catches a missing or an extra row, but not two rows that changed places.
  static_assert(std::size(categories) == static_cast<std::size_t>(Num));
  return categories[static_cast<std::size_t>(type)];
}

// The sort counts as in the full search, where costumes have fewer sorts than the rows of the easy
// search below. Sort 0 stands for any and has no traits for clothes.
MarketTraits MarketTraits::Of(Type type, int sort) {
  static const MarketTraits costumes[]{{},
                                       {nameSexCostume, SexCostumeMap},
                                       {nameSexParts, SexBodyPartsMap},
                                       {nameSexParts, SexArmPartsMap},
                                       {nameSexParts, SexLegPartsMap}},
      layers[]{{},
               {nameSexOuterWear, SexOuterWearMap},
               {nameSexBaseWear, SexBaseWearMap},
               {nameSexInnerWear, SexInnerWearMap}};
  const auto place = static_cast<std::size_t>(sort);
  // The place isn't checked, so a costume sort must be from 0 to 4; 3 gives the arm parts.
  if (type == CostumeParts) return costumes[place];
  // Only the first sorts of layered clothes have traits: 2 gives base wear, while 5 lies past the
  // table and gives none.
  if (type == LayeredCostume) return place < std::size(layers) ? layers[place] : MarketTraits();
  return MarketCategory::Of(type).hasElement ? MarketTraits{nameAttribute, {}} : MarketTraits();
}

namespace {
// The goods of a sort have these types, from the first to the last.
constexpr struct {
  // A product fits if any row matches. A sort may therefore have several rows, as Other 2 has, and
  // a type may stand in two categories, as accessory tickets do under layered clothes and items.
  // Sort 0 is listed just for categories that have no sorts; for the others in this table it finds
  // nothing.
  Type category;
  int sort;
  KindID kind;
  // A row that names one type covers that type alone. Ranges compare enum values, so they also
  // take in whatever TypeID holds between the two ends.
  TypeID first, last = first;
} Sorts[]{{CostumeParts, 1, KindID::Costume, TypeID::Costume1},
          {CostumeParts, 2, KindID::Costume, TypeID::Costume2},
          {CostumeParts, 3, KindID::Parts, TypeID::PartsBody1},
          {CostumeParts, 4, KindID::Parts, TypeID::PartsBody2},
          {CostumeParts, 5, KindID::Parts, TypeID::PartsArm1},
          {CostumeParts, 6, KindID::Parts, TypeID::PartsArm2},
          {CostumeParts, 7, KindID::Parts, TypeID::PartsLeg1},
          {CostumeParts, 8, KindID::Parts, TypeID::PartsLeg2},
          {LayeredCostume, 1, KindID::Costume, TypeID::Outer1, TypeID::Outer2},
          {LayeredCostume, 2, KindID::Stack, TypeID::BaseWearMale, TypeID::BaseWearFemale},
          {LayeredCostume, 3, KindID::Stack, TypeID::InnerWearMale, TypeID::InnerWearFemale},
          {LayeredCostume, 4, KindID::Stack, TypeID::StackHairTicket},
          {LayeredCostume, 5, KindID::Stack, TypeID::StackHeadTicket},
          {LayeredCostume, 6, KindID::Stack, TypeID::StackAccessoryTicket},
          {LayeredCostume, 7, KindID::Stack, TypeID::StackBodyPaintTicket},
          {Item, 1, KindID::Stack, TypeID::StackRecovery},
          {Item, 2, KindID::Stack, TypeID::StackBoost},
          {Item, 3, KindID::Stack, TypeID::StackAccessoryTicket},
          {Item, 4, KindID::Stack, TypeID::StackHairTicket},
          {Item, 5, KindID::Stack, TypeID::StackHeadTicket},
          {Item, 6, KindID::Stack, TypeID::StackLobbyAction},
          {Item, 7, KindID::Stack, TypeID::StackVoiceTicket},
          {Item, 8, KindID::Stack, TypeID::StackEyeTicket},
          {Item, 9, KindID::Stack, TypeID::StackEyebrowTicket},
          {Item, 10, KindID::Stack, TypeID::StackEyelashesTicket},
          {Item, 11, KindID::Stack, TypeID::StackToothTicket},
          {Item, 12, KindID::Stack, TypeID::StackMakeTicket},
          {Item, 13, KindID::Stack, TypeID::StackBodyPaintTicket},
          {Item, 14, KindID::Stack, TypeID::StackStickerTicket},
          {RoomGoods, 0, KindID::Stack, TypeID::StackRoomGoods},
          {OrderItem, 0, KindID::Stack, TypeID::StackOrder},
          {Gatherer, 1, KindID::Stack, TypeID::GatCMineral, TypeID::GatCOther},
          {Gatherer, 2, KindID::Stack, TypeID::GatFFish, TypeID::GatFOther},
          {Gatherer, 3, KindID::Stack, TypeID::GatOMeat, TypeID::GatODust},
          {Cooking, 0, KindID::Stack, TypeID::GatBoost},
          {Other, 1, KindID::Stack, TypeID::StackPass},
          {Other, 2, KindID::Stack, TypeID::StackMagPB, TypeID::StackMagFD},
          {Other, 2, KindID::Stack, TypeID::StackAddMagSupport},
          {Other, 3, KindID::Stack, TypeID::StackReformGoods},
          {Other, 4, KindID::Stack, TypeID::StackMusicDisk},
          {Other, 5, KindID::Stack, TypeID::StackTool}};

// Discs are for a type of weapon, or techniques of an element.
constexpr int FirstTechnique = 15;
// The sub that a disc must have, by sort: sort 10 wants 8, and sort 15, the first technique, wants
// 1. The subs 1 to 6 occur in both parts, so the type of the disc has to be compared as well.
// Sorts must stay below 21.
constexpr int DiscSubs[]{0, 1, 2, 3, 4, 5, 6, 7, 14, 17, 8, 9, 10, 15, 16, 1, 2, 3, 4, 5, 6};

// Tests one product after another for a single category and sort. What the test needs from the
// database is fetched once, in the constructor, and only for the categories that use it; otherwise
// these members stay empty.
struct Sorter {
  Type category;
  int sort;
  std::vector<uint64_t> gammaWeapons = {};
  decltype(Contents::Regulation::Database::GetInformationDict_WeaponAvatarModel()) skins = {};

  Sorter(Type category, int sort) : category(category), sort(sort) {
    using namespace Contents::Regulation::Database;
    // AllWeapon does without the list, since it takes weapons from both sides.
    if (category == Weapon || category == NewWeapon) gammaWeapons = GetMasterNO_GWeaponList();
    if (category == Camouflage) skins = GetInformationDict_WeaponAvatarModel();
  }

  // The server counts most sorts as their types are counted, from the first one on.
  bool IsType(const Parameter::Item::MasterNO& item, KindID kind, TypeID first) const {
    // The code is the distance from the first type: with code 3 the item must be three types after
    // it. The category must have codes, and the sort must lie within them.
    const int code = MarketCategory::Of(category).codes[static_cast<std::size_t>(sort)];
    return item.Kind == kind && static_cast<int>(item.Type) == static_cast<int>(first) + code;
  }

  // A skin fits a type of weapon if it has a model above 0 in that place. With the models 0, 12,
  // 0, 7 it fits the types 1 and 3, and also counts as Multiple, because more than one is set.
  bool IsSkin(int64_t masterNo) const {
    const auto skin = skins.find(masterNo);
    if (skin == skins.end()) return false;
    const std::vector<int32_t>& models = skin->second->ModelID;  // by type of weapon
    if (sort == static_cast<int>(Definition::MyShop::SubCategoryCamouflage::Multiple))
      return std::ranges::count_if(models, [](int model) { return model > 0; }) > 1;
    // A code below zero turns into a huge place here and is refused by the same comparison as one
    // past the end.
    const auto weapon = static_cast<std::size_t>(SubCategoryCamouflageMap[sort]);
    return weapon < models.size() && models[weapon] > 0;
  }

  bool IsDisc(const Parameter::Item::MasterNO& item, TypeID art, TypeID technique) const {
    return item.Kind == KindID::Disc && item.Type == (sort < FirstTechnique ? art : technique) &&
           static_cast<int>(item.Sub) == DiscSubs[sort];
  }

  bool operator()(int64_t masterNo) const {
    const auto item = ItemSerializer::MasterNO::LongToMasterNO(masterNo);
    switch (category) {
      case Weapon:
      case NewWeapon: {
        // Weapon and NewWeapon share their types, and this list divides them: a weapon on it is
        // found under NewWeapon only, one that isn't under Weapon only.
        const bool isGamma = std::ranges::count(gammaWeapons, static_cast<uint64_t>(masterNo)) > 0;
        return IsType(item, KindID::Weapon, TypeID::WeaponSword) && isGamma == (category == NewWeapon);
      }
      case AllWeapon: return IsType(item, KindID::Weapon, TypeID::WeaponSword);
      case Unit: return IsType(item, KindID::Addon, TypeID::AddonRear);
      case Ring: return IsType(item, KindID::Gadget, TypeID::RingL);
      case PetCandy: return IsType(item, KindID::Stack, TypeID::Parfait);
      case Camouflage: return IsSkin(masterNo);
      // Eggs have no sorts, so the sort is ignored.
      case PetEgg: return item.Kind == KindID::PetEgg;
      case Disc: return IsDisc(item, TypeID::DiskPA, TypeID::DiskTechnic);
      case CustomizeDisc: return IsDisc(item, TypeID::DiskPACustom, TypeID::DiskCustom);
      default:
        return std::ranges::any_of(Sorts, [&](auto& each) {
          return each.category == category && each.sort == sort && each.kind == item.Kind && item.Type >= each.first &&
                 item.Type <= each.last;
        });
    }
  }
};
}  // namespace

// Keeps the order of the catalogue. The sort must be one that the category has, because several
// tables are read at that place without a check.
std::vector<MarketCatalogue::Product> ProductsOf(const MarketCatalogue& catalogue, Type type, int sort) {
  const Sorter isWanted(type, sort);
  std::vector<MarketCatalogue::Product> products;
  for (auto& product : catalogue.products)
    if (isWanted(product.masterNo)) products.push_back(product);
  return products;
}
