/*
 * Fills a column with blocks about one item: a summary with icon, name and explanation, then lines
 * that depend on what the item is. Show stores the item and the view, and Refresh rebuilds the
 * column from these two, so it can run again when the favourite mark has changed. Refresh picks a
 * branch by the item's class, and each branch adds its summary before its other blocks.
 * ShowProduct goes another way: it makes an item from a product number and adds the summary alone.
 * Messages with a known name open an explanation, the others go to the favourite button.
 */
#include "ui/details/item_detail.hpp"

#include <algorithm>

#include "base/rich_text.hpp"
#include "content/regulation_database.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "definitions/item.hpp"
#include "definitions/utility.hpp"
#include "model/item/costume.hpp"
#include "model/item/disc.hpp"
#include "model/item/gadget.hpp"
#include "model/item/pet_egg.hpp"
#include "model/item/stack.hpp"
#include "model/item/weapon_camouflage.hpp"
#include "net/messages/item_extras.hpp"
#include "state/global_player.hpp"
#include "state/item_names.hpp"
#include "ui/details/detail_texts.hpp"
#include "ui/details/equipment_detail.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/lists/item_icon.hpp"
#include "ui/lists/item_ui.hpp"
#include "ui/lists/reward_item.hpp"

using namespace Parameter::Item;
using namespace Contents::Text::Database;
using namespace Contents::Regulation::Database;
using namespace DetailTexts;
using Contents::TextID;
using Definition::MagicAttribute;
using Definition::Item::KindID;
using Definition::Item::TypeID;
using Figures = DetailColumn::Figures;

namespace {
// Some kinds have another small picture here than in lists.
std::string KindIconOf(const MasterNO& item) {
  switch (item.Kind) {
    case KindID::Charges: return "item_04";
    case KindID::CraftItem:
    case KindID::LimitQuestKey:
    case KindID::Corran: return "a1";
    default: return ConstItem::MiniIconOf(item);
  }
}

// Custom discs are kept out because they have effects of their own to list, which ShowDisc does.
// Other discs get no more than the summary of a stack.
bool IsShownAsStack(const MasterNO& item) {
  const bool isCustomDisc = item.Type == TypeID::DiskCustom || item.Type == TypeID::DiskPACustom;
  return item.Kind == KindID::Stack || item.Kind == KindID::CraftItem || (item.Kind == KindID::Disc && !isCustomDisc);
}

struct Summary : Component {
  Child<ItemIcon> icon{this, "Thumbnail"};
  Child<AtlasSprite> kind{this, "Icon"};
  Child<TextMesh> text{this, "Text"};
  Child<TextMesh> count{this, "ItemNum"};

  float Fill(const ItemUIParameter& item, const std::string& lines, int number) {
    icon->Show(item);
    icon->picture->object->localScale = {130, 130, 1};
    icon->rarity->Hide();  // the stars say it
    ShowMark(*kind, KindIconOf(*item.item));
    text->text = lines;
    // A number of 0 or less hides the label, which is how ShowSummary leaves the count out for
    // kinds that aren't counted.
    count->object->SetActive(number > 0);
    count->text = Format("×{0:N0}", number);
    return 145;
  }
};

struct Swatch : Component {
  Child<Sprite> rect{this, "Color"};
  float Fill(const Color& color) {
    rect->object->localScale = {160, 24, 1};
    rect->ChangeColor(color);
    return 44;
  }
};

}  // namespace

// An item is the player's own only if his inventory holds this very object under its number. A
// different object with the same number, such as a copy, is set up by reference like anybody
// else's item.
void ItemDetail::Show(Ref<CommonData> item, const ItemDetailView& view) {
  // Only by its number the player's own item knows whether he wears it.
  const bool isOwn = item && item->ItemNO > 0 && Global::player->Equipment->Inventory->Item.Find(item->ItemNO) == item;
  isOwn ? entry_.Setup(item->ItemNO) : entry_.Setup(std::move(item));
  view_ = view;
  Refresh();
}

void ItemDetail::Refresh() {
  blocks_.Clear();
  // Has to come before the button's Show, which derives from it whether the button is enabled.
  favorite_->isImpossible = view_.isImpossibleLock;
  favorite_->Show(entry_.item, view_.hasLock);
  // Without an item the column stays empty, as it was cleared above.
  if (!entry_.item) return;
  if (auto weapon = std::dynamic_pointer_cast<Weapon::BaseData>(entry_.item)) {
    ItemIcon& icon = ShowSummary(ExplainOf(*weapon),
                                 With("ItemDetail_Summary_WPCategory", GetString_UI("wa_" + WeaponKey(weapon->Type))));
    icon.ShowUse(entry_.IsCurrentEquip(), entry_.IsEquip());  // not whether it is lent
    // The lines are added below the summary first. Their answer, whether the player gets all that
    // the weapon can give, then goes back up to the summary's icon. Units do the same.
    return icon.ShowMastery(EquipmentDetail::Show(blocks_, weapon, view_.isCompare));
  }
  if (auto* unit = entry_.As<Addon::BaseData>()) {
    ItemIcon& icon = ShowSummary(ExplainOf(*unit));
    return icon.ShowMastery(EquipmentDetail::Show(blocks_, *unit, view_.slot));
  }
  if (entry_.As<Costume::BaseData>() || entry_.As<Parts::BaseData>()) return ShowClothes();
  if (entry_.As<WeaponCamouflage::BaseData>()) return ShowCamouflage();
  if (entry_.As<PetEgg::BaseData>()) return ShowEgg();
  if (entry_.As<Gadget::BaseData>()) return ShowRing();
  // Has to be asked before the test for discs, because ordinary discs belong here and only the
  // custom ones may reach ShowDisc.
  if (IsShownAsStack(*entry_.item)) return ShowStack();
  if (entry_.As<Disc::BaseData>()) return ShowDisc();
  ShowSummary(ExplainOf(*entry_.item));
}

// Puts the name and category on the first line, then the stars and the explanation on lines of
// their own. An empty one is skipped together with its line break, so an item without stars has
// its explanation right below the name. The icon that is returned belongs to the block just added,
// for callers that have more to show on it.
ItemIcon& ItemDetail::ShowSummary(const std::string& explain, const std::string& category) {
  const KindID kind = entry_.item->Kind;
  const bool hasStars = kind != KindID::WeaponCamouflage && !IsShownAsStack(*entry_.item);
  const std::string stars = hasStars ? Stars(entry_.item->Rarity) : "";
  std::string text = entry_.name + category;
  for (auto& line : {stars, explain})
    if (!line.empty()) text += "\n" + line;
  return *blocks_.Add<Summary>(entry_, text, IsCounted(kind) ? view_.count : 0)->icon;
}

void ItemDetail::ShowClothes() {
  ShowSummary(ExplainOf(*entry_.item));
  auto* costume = entry_.As<Costume::BaseData>();
  auto* parts = entry_.As<Parts::BaseData>();
  if (costume) {
    // Outer wear has a colour when it can be changed, other costumes unless everybody can wear them, or only casts.
    const auto& races = costume->EquipInformation.EquipableRace;
    const auto cast = static_cast<std::size_t>(Definition::Race::Cast);
    const auto count = std::ranges::count(races, true);
    // The comparison with races[cast] counts true as 1. If only casts can wear it, 1 == 1 holds;
    // if only one other race can, 1 == 0 fails and the colour is shown. With no race at all 0 == 0
    // holds, so that shows no colour either.
    const bool isForCast = count == races[cast], isForAll = count == std::ssize(races);
    const bool isOuterWear = costume->Type == TypeID::Outer1 || costume->Type == TypeID::Outer2;
    if (isOuterWear ? costume->Spec.isColorChange : !isForCast && !isForAll)
      blocks_.Add<Swatch>(costume->Dynamic.color);
  }
  // Refresh comes here only if one of the two casts succeeds, so parts isn't null where costume
  // is.
  const Parts::Dynamic& state = costume ? costume->Dynamic : parts->Dynamic;
  if (state.IsFondness && Global::player->IsCorvanthCharacter())
    blocks_.Line({{"Fondness", GetString_UI(state.FondnessVal < 0 ? "ItemDetail_Fondness_Acquired"
                                                                  : "ItemDetail_Fondness_Unacquired")}});
  if (costume && costume->Spec.isHiddenAccessory)
    blocks_.Line({{"Message", GetString_UI("ItemDetail_accessory_message")}});
}

void ItemDetail::ShowCamouflage() {
  const auto& look = *entry_.As<WeaponCamouflage::BaseData>();
  ShowSummary(GetString_UI("myshop_corvanth_spitem"));
  constexpr std::size_t AllTypes = 18, MostIcons = 10;
  // A copy, because the list is cleared, replaced and sorted below while the item's own must stay
  // as it is.
  std::vector<TypeID> types = look.Spec.bWeaponType;
  std::string text;
  // All 18 types give a sentence and no icons, which is why the list is cleared. From 11 to 17 the
  // list turns into the missing ones: 14 types become 4 icons after the text for exceptions. Up to
  // 10 are shown as they are, without extra text.
  if (types.size() == AllTypes) {
    text = GetString_UI("ItemDetail_Camouflage_Weapon_All");
    types.clear();
  } else if (types.size() > MostIcons) {  // it is shorter to say for which it isn't
    std::vector<TypeID> others;
    // Goes through the types by number, so this relies on the weapon types being the values 1 to
    // 18 of TypeID without a gap.
    for (std::size_t type = 1; type <= AllTypes; ++type)
      if (std::ranges::find(types, static_cast<TypeID>(type)) == types.end())
        others.push_back(static_cast<TypeID>(type));
    types = others;
    text = GetString_UI("ItemDetail_Camouflage_TextOther");
  }
  // Its own type comes first.
  std::ranges::stable_sort(types, {},
                           [&](TypeID type) { return type == look.Type ? -1 : LobbyUtility::GetSortCategory(type); });
  blocks_.Line({{"WeaponType", GetString_UI("ItemDetail_Camouflage_WeaponType") + " " + text}});
  Figures icons;
  for (TypeID type : types)
    icons.push_back({"Weapon", With("ItemDetail_Camouflage_Weapon", GetString_UI(WeaponKey(type))),
                     ConstItem::MiniIconOf({.Kind = KindID::Weapon, .Type = type})});
  blocks_.Lines(icons, 4);
}

void ItemDetail::ShowStack() {
  // May be null, since discs are shown as stacks too. Then music is null as well, as it is for a
  // stack without extras or with extras of another class, and the general text is used.
  auto* stack = entry_.As<Stack::BaseData>();
  auto* music =
      stack ? dynamic_cast<const Tarvex::Common::O::Item::StackMusicDiscExParams*>(stack->Spec.Extras.get()) : nullptr;
  ShowSummary(
      GetString_UI(music && music->jasracTrust == 1 ? "myshop_corvanth_musicspitem" : "myshop_corvanth_spitem"));
}

// Works from the product number alone, so the item it makes carries no state of its own, and
// nothing but the summary is shown.
bool ItemDetail::ShowProduct(int64_t masterNo, const std::string& name, uint64_t icon) {
  auto item = New<CommonData>();
  static_cast<MasterNO&>(*item) = ItemSerializer::MasterNO::LongToMasterNO(masterNo);
  const auto& [kind, type, sub, index] = static_cast<const MasterNO&>(*item);
  const auto row = GetInformation_IndividualItemDetailSetting(kind, type, sub, index);
  // Leaves before entry_, view_ and blocks_ are touched, so what was shown earlier remains when
  // the answer is false.
  if (!row || row->DetailFlag != 1) return false;
  item->IconID = icon;
  item->Name = name;
  std::string explain = row->Explanation;
  // The name given by the caller is only the fallback. Without an explanation in the row, both
  // name and explanation come from the item's general text, if there is one. With an explanation,
  // only the charges listed below get another name.
  if (explain.empty()) {
    if (const auto text = GetInformation_Item(GetTextID(kind, type, sub), kind, type, sub, index)) {
      item->Name = text->Name;
      explain = text->Explain;
    }
  } else if (kind == KindID::Charges && sub == Definition::Item::SubID{} && index == 1) {
    // Some are sold in bundles, whose names tell the number.
    static constexpr std::pair<int, const char*> names[]{{13, "acshop_item_oprecovery_pass"},
                                                         {14, "acshop_item_aprecovery_pass"},
                                                         {15, "acshop_item_scape"},
                                                         {17, "acshop_item_oprecovery_pass_mini"},
                                                         {18, "acshop_item_myshop_ticket"}};
    // A type that isn't listed keeps the caller's name: 13 is renamed, 16 is not.
    for (auto& [product, key] : names)
      if (static_cast<int>(type) == product) item->Name = GetString_UI(key);
  }
  // ShowSummary reads both entry_ and view_, so they are replaced before it is called. The default
  // view also drops a count left from the item before.
  entry_.Setup(item);
  view_ = {};
  blocks_.Clear();
  favorite_->Show(nullptr);
  ShowSummary(explain);
  // Comes after ShowSummary, which adds the icon whose picture is looked up here.
  if (auto* picture = area_.table->object->GetBelow<ItemPicture>(); kind == KindID::Stack && picture) {
    picture->placeholder = "ui_item_category_22";  // as in the shop
    picture->Clear();
  }
  return true;
}

void ItemDetail::ShowEgg() {
  const auto& egg = entry_.As<PetEgg::BaseData>()->Dynamic;
  ShowSummary(ExplainOf(*entry_.item), " Lv." + std::to_string(egg.PetLv));
  if (egg.IsHatching) blocks_.Line({{"PetName", egg.PetName()}});
  Figures gains;
  for (auto& [name, value] : {std::pair{"HP", egg.AddHP},
                              {"Strike", egg.AddStrike},
                              {"FireArm", egg.AddFireArm},
                              {"Technic", egg.AddTechnic},
                              {"Workmanship", egg.AddSkill}})
    gains.push_back({name, With("ItemDetail_Egg_ParamFormat", value)});
  blocks_.Lines(gains, 3);
  if (egg.Attribute != MagicAttribute::None) {
    std::string name = ToText(egg.Attribute);
    // The keys of the texts have a small first letter: a name like Fire leads to attribute_fire.
    // The rest of the name is left as it is.
    name[0] = static_cast<char>(std::tolower(name[0]));
    blocks_.Line({{"Attribute", GetString_UI("attribute_" + name) + GetString_UI("attribute"), IconOf(egg.Attribute)}});
  }
  // An ID of 0 means that the egg has no potential and is never looked up. A missing ability, a
  // missing text or an empty name also leaves the line out, without an error.
  const auto ability = egg.PotentialID == 0 ? nullptr : GetInformation_PetAbilityList(egg.PotentialID);
  const auto text =
      ability ? GetInformation_Explain(TextID::Explain_Potential, std::to_string(ability->Hash)) : nullptr;
  if (text && !text->Name.empty())
    blocks_.Line(
        {{"Potential", GetString_UI("ItemDetail_Egg_potential",
                                    {{"<%parameter_potential>", text->Name},
                                     {"<%parameter_level>", Definition::Utility::GetPetPotentialLevel(egg.PetLv)}}) +
                           "\n" + With("ItemDetail_Egg_ParamFormat", text->Explain)}});
}

void ItemDetail::ShowRing() {
  const auto& ring = *entry_.As<Gadget::BaseData>();
  const auto& state = ring.Dynamic;
  std::string explain = ExplainOf(ring);
  // The explanation has its own short tags for colour, which are turned into those of rich text
  // before it is shown.
  explain = Replace(explain, "<yellow>", "<color=\"yellow\">");
  explain = Replace(explain, "<c>", "</color>");
  ShowSummary(explain);
  if (!Global::player->IsCorvanthCharacter()) return;

  // Rings gain experience in battles. Each of their levels raises the limit of grinding.
  const auto experience = static_cast<uint32_t>(state.BattleLv);
  const auto reached = GetInformationByRingExp_RingLevelExpSetting(experience);
  // Without a row for this experience the ring counts as level 0, and progress is measured from 0.
  const int level = reached ? reached->RingLevel : 0;
  const auto next = GetInformationByRingLv_RingLevelExpSetting(level + 1);
  // With 5 settings, levels 0 to 3 can still grow and level 4 is the last.
  const bool canGrow = level + 1 < GetCount_RingMaxGrindSetting();
  const uint32_t start = reached ? reached->AccumulationExp : 0;
  // The share of the way from this level to the next: with levels at 100 and 300 and an experience
  // of 150, it is 50 of 200, so 25. The last level is tested first and says 100 whether or not a
  // next row exists; a missing row before that says 0.
  const int rate = !canGrow ? 100
                   : next   ? PercentOf(To<int>(experience - start), To<int>(next->AccumulationExp - start))
                            : 0;
  // The caption has three cases: grinding below the limit names the limit, at the limit it says
  // either that the limit can still be raised or that this is the end.
  blocks_.Line({{"GrindParameter", std::to_string(state.GrindNum)},
                {"GrindMaxCaption",
                 state.GrindNum != state.MaxGrind
                     ? With("ItemDetail_RingGrind_Remain", state.MaxGrind)
                     : GetString_UI(canGrow ? "ItemDetail_RingGrind_EnableLimitBreak" : "ItemDetail_RingGrind_Max")},
                {"Exp", std::to_string(rate) + "%"}});
  EquipmentDetail::ShowSkill(blocks_, ring.Spec.SkillRingID, state.GrindNum);
  // Only the first seven of the 18 values are given, in the order of Corrections. The language
  // sets the others to 0, so HP, PP and the resistances count as nothing added.
  if (ring.Type == TypeID::RingL)
    EquipmentDetail::ShowCorrections(blocks_, {state.Strike, state.FireArm, state.Technic, state.Skill, state.Defense,
                                               state.Reflexes, state.Mental});
}

void ItemDetail::ShowDisc() {
  const auto& disc = *entry_.As<Disc::BaseData>();
  const auto& state = disc.Dynamic;
  const bool isArt = disc.Type == TypeID::DiskPACustom;
  ShowSummary(ExplainOf(disc));
  using namespace Definition::Item::CustomizeDisc;
  // The better a value within its range, the warmer its colour.
  auto effect = [&](int kind, int16_t value, float score, bool isDemerit) {
    // Arts and techniques have separate tables of wordings. A kind without a row gives an empty
    // text. The limits of the colours are exclusive: a score equal to ScoreLineWhite_Under is
    // already yellow.
    const auto row = GetInformation_CustomizeDiscEffectText(
        isArt ? TextID::CustomizeDisc_PA_Language : TextID::CustomizeDisc_TEC_Language, kind);
    return row ? RichText::Color(GetCustomizeDiscLanguage(value, *row, isDemerit),
                                 score < ScoreLineWhite_Under    ? RichText::white
                                 : score < ScoreLineYellow_Under ? RichText::yellow
                                                                 : RichText::orange)
               : "";
  };
  // For arts the sign of the value decides the wording, so even a merit is worded as a demerit
  // when it is below 0. For techniques the place decides: the merit never is, the demerit always
  // is.
  blocks_.Line({{"Merit", effect(state.MeritCutomizeKind, state.MeritCutomizeValue, state.MeritScore,
                                 isArt && state.MeritCutomizeValue < 0)}});
  blocks_.Line({{"Demerit", effect(state.DemeritCutomizeKind, state.DemeritCutomizeValue, state.DemeritScore,
                                   !isArt || state.DemeritCutomizeValue < 0)}});
  // A technique with an element shows that effect instead of the explanation, which the return
  // skips.
  if (!isArt && state.ElementKind != 0)
    return blocks_.Line({{"Element", effect(state.ElementKind, state.ElementValue, state.ElementScore, false)}});
  const auto row = GetInformation_CustomizeDiscExplanation(
      isArt ? TextID::CustomizeDisc_PA_Explanation : TextID::CustomizeDisc_TEC_Explanation, static_cast<int>(disc.Sub),
      disc.Index, state.PATECCostomizeID);
  blocks_.Line({{"Explain", row ? row->Explanation : ""}});
}

// The numbers pick a pair of texts: ChipCostDown opens the title ItemDetail_dialog_t_04 with the
// body ItemDetail_dialog_b_04. Two names share 02. The message counts as handled as soon as the
// dialog is started, and an unknown name gets the favourite button's answer.
bool ItemDetail::MessageControl(const std::string& message) {
  static constexpr std::pair<const char*, const char*> explanations[]{
      {"MasteryLevel", "00"},          {"AttributeResonance", "01"}, {"AttributeLimitBreak", "02"},
      {"AllAttributeResonance", "03"}, {"CPLimitBreak", "02"},       {"ChipCostDown", "04"},
      {"AbnormalResistUp", "05"},      {"FirstLimitedArmor", "06"}};
  for (auto& [name, number] : explanations) {
    if (message != name) continue;
    Run(Tell(std::string("ItemDetail_dialog_t_") + number, std::string("ItemDetail_dialog_b_") + number));
    return true;
  }
  return favorite_->MessageControl(message);
}
