/*
 * Answers the requests for strengthening gear: it lists what can be ground and at what odds,
 * grinds a weapon or unit by a level, feeds weapons to a gamma weapon, and awakens a weapon's
 * potential. Each action reads the item into a typed copy, checks it, pays, and then writes the
 * changed state back into the entry in the pack. Refusals are set in call.result. The tables of
 * effects, OddsOf and PotentialsFor serve both the lists sent to the player and the actions
 * themselves, so that what is shown and what is charged agree.
 */
#include <algorithm>

#include "base/number.hpp"
#include "engine/random.hpp"
#include "model/item/addon.hpp"
#include "model/item/common_data_converter.hpp"
#include "model/item/stack.hpp"
#include "model/item/words.hpp"
#include "net/messages/item_lab.hpp"
#include "net/result_id.hpp"
#include "scenes/lobby/item_lab/gamma_grind.hpp"
#include "scenes/lobby/item_lab/grinding.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/stand_in.hpp"

using namespace Tarvex::Common::O::Item;
using namespace Tarvex::Common::O::Response;
using Tarvex::Common::O::Grind::GrindProbability;
using Weapon = Parameter::Item::Weapon::BaseData;
using Unit = Parameter::Item::Addon::BaseData;

namespace {
// Grind refuses an item that has reached this level, and the list of grindable items sends the
// same number as the maximum.
constexpr int HighestLevel = 10;

// A tool and the strength of its effect. What the strength counts depends on the table it stands
// in; List passes it on unchanged.
struct Effect {
  ForgeTool tool;
  int value;
};
constexpr Effect Chances[]{{ForgeTool::SteadyOil, 30}, {ForgeTool::LeapStone, -5}};
constexpr Effect Risks[]{{ForgeTool::SafetyClamp, -1}};
constexpr Effect Supports[]{{ForgeTool::BrightPolish, 80}, {ForgeTool::LimitKey, 1000}};
constexpr Effect AttributeChanges[]{{ForgeTool::EmberInk, 1}};
constexpr Effect AttributeRises[]{{ForgeTool::DeepInk, 5}};

// The length is deduced from the array, so a table can grow without a change here.
template <std::size_t count>
std::vector<GrindOptionItem> List(const Effect (&effects)[count]) {
  std::vector<GrindOptionItem> options;
  for (auto& [tool, value] : effects) options.push_back({MasterNoOf(tool), value});
  return options;
}

// Lets weapons and units through; anything else gives null, which the callers take as something
// that can't be ground. Whoever needs a weapon casts the result again, and a null stays null in
// that cast.
Ref<Parameter::Item::CommonData> Read(const CharaItemCommon& item) {
  auto read = ItemSerializer::CommonData::CommonDataConverter(item);
  const bool isKnown = std::dynamic_pointer_cast<Weapon>(read) || std::dynamic_pointer_cast<Unit>(read);
  return isKnown ? read : nullptr;
}

// From the fourth level on a step may fail, and it takes better grinders near the end. What is rare costs a fortune
// then.
GrindProbability OddsOf(const Parameter::Item::CommonData& item) {
  const int level = ForgeGrinding::LevelOf(item);
  const auto* weapon = dynamic_cast<const Weapon*>(&item);
  const bool isGamma = weapon && weapon->Spec.IsGammaWeapon;
  GrindProbability odds;
  odds.nextGrindValue = static_cast<uint8_t>(level + 1);
  // Levels 0 to 2 give 100, level 3 gives 80, level 8 gives 30, and from level 9 on it is 20.
  odds.successProbability = static_cast<uint8_t>(level < 3 ? 100 : std::max(110 - 10 * level, 20));
  // Whole division: nothing is at risk below level 3, then 1 level from 3 to 5, 2 from 6 to 8 and
  // 3 at 9. The grinders rise likewise: 1 up to level 3, 2 from 4 to 7, then 3.
  odds.maxRisk = level / 3;
  odds.grinderNum = 1 + level / 4;
  // Rarity counts squared once there is a level: rarity 5 costs 500 at level 0, and 500 + 5 * 25 *
  // 9 = 1625 at level 9.
  odds.corran = 100 * item.Rarity + 5 * item.Rarity * item.Rarity * level;
  odds.grinderMasterNo =
      static_cast<uint64_t>(MasterNoOf(isGamma || level >= 7 ? ForgeTool::LambdaGrinder : ForgeTool::Grinder));
  return odds;
}

// Adds as many of the item to what is paid with, from whatever stacks there are.
void Need(const StandInAccount& account, int64_t masterNo, int count, std::map<int64_t, int>& items) {
  // Needing 3 with stacks of 2 and 5 takes 2 and then 1; after that count is 0 and further stacks
  // add no entry. If the stacks hold too few, the rest is entered under number 0, so that the
  // shortage reaches Pay in the same map.
  for (auto& item : account.details.itemsInPack) {
    if (item.masterno != masterNo) continue;
    Parameter::Item::Stack::Dynamic stack;
    ItemSerializer::ReadWords(item, stack);
    const int taken = std::min<int>(stack.Count, count);
    if (taken > 0) items[item.itemno] += taken;
    count -= taken;
  }
  if (count > 0) items[0] = count;  // which nobody has
}

// The item that the player adds, if it is one of these and his.
ForgeItems::Option OptionOf(const StandInAccount& account, int64_t itemOrMaster,
                            const std::vector<GrindOptionItem>& list) {
  // The number may be that of a stack or of the kind of item, and the first match in the order of
  // the pack wins. The effect comes from the list, not from the request. Callers recognise a miss
  // by the null item.
  for (auto& item : account.details.itemsInPack)
    for (auto& [masterNo, effect] : list)
      if (item.masterno == masterNo && (item.itemno == itemOrMaster || masterNo == itemOrMaster))
        return {ItemSerializer::CommonData::CommonDataConverter(item), effect};
  return {};
}

// The checks come first, then the payment, then the draw: a step that fails by chance is still
// paid for. The odds are those of the item as it was before, which ForgeGrinding::Next then
// adjusts for the two added items.
void Grind(StandInCall& call, GrindItemResponse& reply) {
  const int64_t number = call.Number("ITEMNO");
  CharaItemCommon* item = call.Find(number);
  if (!item) return;
  const auto before = Read(*item);
  if (!before || ForgeGrinding::LevelOf(*before) >= HighestLevel) call.result = ResultID::FAILED_CHIPEVO_CANNOT_GRIND;
  if (call.result != 0) return;
  const GrindProbability odds = OddsOf(*before);
  const auto chance = OptionOf(call.account, call.Number("ASSISTITEMNO1"), List(Chances));
  const auto risk = OptionOf(call.account, call.Number("ASSISTITEMNO2"), List(Risks));
  // Zero means that nothing was added. Any other number without a match ends the call before the
  // payment, instead of grinding without the help that was asked for.
  if ((call.Number("ASSISTITEMNO1") != 0 && !chance.item) || (call.Number("ASSISTITEMNO2") != 0 && !risk.item)) {
    call.result = ResultID::FAILED_ITEM_NOT_HAVING;
    return;
  }
  std::map<int64_t, int> items;
  Need(call.account, static_cast<int64_t>(odds.grinderMasterNo), odds.grinderNum, items);
  for (auto& option : {chance, risk})
    if (option.item) ++items[option.ItemNO()];
  if (!call.Pay(odds.corran, items)) return;
  ++call.account.counterWeek.weaponsGrown;

  const auto next = ForgeGrinding::Next(*before, odds, chance, risk);
  int level = ForgeGrinding::LevelOf(*before);
  // This counts on Range leaving out its upper end: a chance of 100 then can't fail, and the + 1
  // further down lets a loss of maxRisk itself be drawn.
  if (Random::Range(0, 100) < next.successProbability) {
    level = next.level;
  } else {
    const int lost = Random::Range(0, next.maxRisk + 1);
    reply.grindResult = lost > 0 ? GrindResult::Fail_Minus : GrindResult::Fail_Zero;
    // A loss of 0 is a failure that keeps the level. The floor keeps a negative level from
    // wrapping in the cast to uint8_t.
    level = std::max(level - lost, 0);
  }
  // Found anew, because the pointer dates from before the payment and a change to the pack could
  // have left it dangling.
  item = call.Find(number);
  // Generic, since the states of weapons and units are different types. It changes a copy, so all
  // other values of the item are written back as they were, and ownership can be switched on here
  // but not off.
  const auto write = [&](auto state) {
    state.Grind = static_cast<uint8_t>(level);
    state.IsOwnerShip |= ForgeGrinding::IsToBeRegistered(*before);
    ItemSerializer::WriteWords(state, *item);
  };
  if (const auto* weapon = dynamic_cast<const Weapon*>(before.get()))
    write(weapon->Dynamic);
  else
    write(dynamic_cast<const Unit&>(*before).Dynamic);
  reply.corran = call.account.details.corran;
  reply.grindResultItemNo = number;
  reply.grindResultItemParam0 = item->param0;
  // Read from the entry just written, so the reply holds the odds of the next step and not of the
  // one just taken.
  reply.grindProbability = New<GrindProbability>(OddsOf(*Read(*item)));
}

void Feed(StandInCall& call, GammaGrindItemResponse& reply) {
  const int64_t number = call.Number("ITEMNO");
  const CharaItemCommon* item = call.Find(number);
  if (!item) return;
  // The weapon may be null here, for a unit or another item; that is caught after the loop, before
  // its state is used.
  GammaGrind grind{.weapon = std::dynamic_pointer_cast<Weapon>(Read(*item))};
  std::map<int64_t, int> items;
  for (auto& text : call.List("SACRIFICENO")) {
    const int64_t used = TryParse<int64_t>(text).value_or(0);
    const CharaItemCommon* piece = call.Find(used);
    const auto weapon = piece ? std::dynamic_pointer_cast<Weapon>(Read(*piece)) : nullptr;
    // Each piece must be a weapon, differ from the one being fed and be named once; the map
    // remembers those already named. Text that isn't a number is looked up as 0.
    if (!weapon || used == number || items.contains(used)) call.result = ResultID::FAILED_ITEM_NOT_HAVING;
    if (call.result != 0) return;
    grind.material.push_back(weapon);
    reply.sacrificeItemNoList.push_back(used);
    items[used] = 1;
  }
  if (!grind.weapon || !grind.weapon->Spec.IsGammaWeapon || grind.material.empty())
    call.result = ResultID::FAILED_CHIPEVO_CANNOT_GRIND;
  if (call.result != 0 || !call.MayGive(items)) return;
  // Kept apart from the sacrificed weapons, because the reply's notice of what is left covers
  // these stacks alone.
  std::map<int64_t, int> stacks;
  Need(call.account, MasterNoOf(ForgeTool::LambdaGrinder), grind.Grinders(), stacks);
  // The order must match grind.support: a find in lists[i] goes into support[i].
  const std::vector<GrindOptionItem> lists[]{List(Supports), List(AttributeChanges), List(AttributeRises)};
  for (auto& text : call.List("SUPPORTMASTERNO")) {
    bool isKnown = false;
    for (std::size_t i = 0; i < std::size(lists); ++i)
      if (const auto option = OptionOf(call.account, TryParse<int64_t>(text).value_or(0), lists[i]); option.item) {
        isKnown = !grind.support[i].item;  // one of each kind
        grind.support[i] = option;
        ++stacks[option.ItemNO()];
      }
    if (!isKnown) call.result = ResultID::FAILED_ITEM_NOT_HAVING;
  }
  items.insert(stacks.begin(), stacks.end());
  if (!call.Pay(grind.Corran(), items)) return;
  ++call.account.counterWeek.weaponsGrown;

  reply.isGreatSuccess = Random::Range(0, 100) < grind.RateWithSupport().value_or(grind.GreatSuccessRate());
  auto state = grind.weapon->Dynamic;
  const int highest = std::min(grind.LimitAfter(), GammaGrind::LimitOf(GammaGrind::PotentialOf(*grind.weapon)));
  // Whole numbers: a great success turns 75 points into 112.
  const int exp = state.GammaFullExp + (reply.isGreatSuccess ? grind.Exp() * 3 / 2 : grind.Exp());
  // One point short of the level after the highest, so a level reckoned as points divided by
  // GammaExpPerLevel can't pass it. What was fed beyond that is lost.
  state.GammaFullExp = static_cast<uint16_t>(std::min(exp, GammaExpPerLevel * (highest + 1) - 1));
  // A limit of 35 is stored as 5, so the limit must not fall below 30.
  state.Magnification = static_cast<uint8_t>(grind.LimitAfter() - 30);
  state.AttributeValue = static_cast<uint8_t>(grind.AttributeValue());
  state.Attribute = grind.Attribute();
  state.IsOwnerShip |= ForgeGrinding::IsToBeRegistered(*grind.weapon);
  CharaItemCommon* made = call.Find(number);
  ItemSerializer::WriteWords(state, *made);
  reply.item = New<CharaItemCommon>(*made);
  reply.updCorran = call.account.details.corran;
  reply.removedNoticeList = call.LeftOf(stacks);
}

// Offers the next level of every sort. A weapon that can't awaken gets an empty list, which makes
// Awaken refuse whatever is chosen.
std::vector<WeaponPotentialInfo> PotentialsFor(const Weapon& weapon) {
  std::vector<WeaponPotentialInfo> potentials;
  if (!GammaGrind::CanAwaken(weapon)) return potentials;
  const int level = GammaGrind::PotentialOf(weapon) + 1;
  for (int sort = 1; sort <= PotentialSorts; ++sort) {
    auto& potential = potentials.emplace_back();
    potential.id = sort;
    potential.skillID = PotentialID(sort, level);
    for (auto& tool : MakeForgeTools())
      if (tool.masterno == MasterNoOf(ForgeTool::AwakeningStone)) *potential.materialItem = tool;
    // The stones cost as many as the level to be reached: 3 for going from level 2 to 3.
    potential.materialNum = level;
  }
  return potentials;
}

void Awaken(StandInCall& call, GammaPotentialAwakeResponse& reply) {
  const int64_t number = call.Number("ITEMNO");
  const CharaItemCommon* item = call.Find(number);
  const auto weapon = item ? std::dynamic_pointer_cast<Weapon>(Read(*item)) : nullptr;
  if (!weapon) return;
  const auto potentials = PotentialsFor(*weapon);
  // The choice is sought among the potentials worked out anew from the weapon, so a request can't
  // skip a level, and the price in stones comes from that entry.
  const auto chosen = std::ranges::find(potentials, call.Number("SKILLID"), &WeaponPotentialInfo::skillID);
  if (chosen == potentials.end()) {
    call.result = ResultID::FAILED_WEAPONATTRGRIND_INVALID_POTENTIAL_WEAPON;
    return;
  }
  std::map<int64_t, int> stones;
  Need(call.account, chosen->materialItem->masterno, chosen->materialNum, stones);
  if (!call.Pay(GammaGrind::PaymentOf(*weapon), stones)) return;
  auto state = weapon->Dynamic;
  state.PotentialID = static_cast<uint32_t>(chosen->skillID);
  state.IsOwnerShip |= ForgeGrinding::IsToBeRegistered(*weapon);
  CharaItemCommon* made = call.Find(number);
  ItemSerializer::WriteWords(state, *made);
  reply.item = New<CharaItemCommon>(*made);
  reply.updCorran = call.account.details.corran;
  reply.removedNoticeList = call.LeftOf(stones);
}
}  // namespace

void AnswerForge(StandIn& server) {
  server.On([](StandInCall& call, GetGrindPossibleItemListResponse& reply) {
    reply.maxNum = HighestLevel;
    for (auto& item : call.account.details.itemsInPack)
      if (const auto read = Read(item))
        reply.grindProbabilityItems.push_back(
            {.itemNo = item.itemno, .grindProbability = New<GrindProbability>(OddsOf(*read))});
    reply.grindSuccessProbability = List(Chances);
    reply.grindMaxRiskProbability = List(Risks);
    reply.grindGammaSuccessUp = List(Supports);
    reply.grindGammaChangeAttribute = List(AttributeChanges);
    reply.grindGammaAttributeValue = List(AttributeRises);
  });
  server.On([](StandInCall& call, GrindItemResponse& reply) { Grind(call, reply); });
  server.On([](StandInCall& call, GammaGrindItemResponse& reply) { Feed(call, reply); });
  server.On([](StandInCall& call, GammaPotentialInfoResponse& reply) {
    const CharaItemCommon* item = call.Find(call.Number("ITEMNO"));
    const auto weapon = item ? std::dynamic_pointer_cast<Weapon>(Read(*item)) : nullptr;
    if (weapon) reply.weaponPotentialInfoList = PotentialsFor(*weapon);
  });
  server.On([](StandInCall& call, GammaPotentialAwakeResponse& reply) { Awaken(call, reply); });
}
