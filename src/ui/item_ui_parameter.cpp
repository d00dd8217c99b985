/*
 * Gathers what a list cell needs to know about one item. Setup takes the item from the inventory
 * or directly, and SetupAfter derives name, counts and model from it. The remaining methods ask
 * the item or the global state afresh at each call, except for the mastery figures, which are
 * worked out on first use and kept until the next Setup. What an item is gets decided by casting
 * it to its kind, and a failed cast simply means that the question doesn't apply.
 */
#include "ui/item_ui_parameter.hpp"

#include <algorithm>

#include "definitions/global.hpp"
#include "model/item/charges.hpp"
#include "model/item/chip.hpp"
#include "model/item/costume.hpp"
#include "model/item/disc.hpp"
#include "model/item/gadget.hpp"
#include "model/item/pet_egg.hpp"
#include "model/item/stack.hpp"
#include "model/item/weapon_camouflage.hpp"
#include "net/messages/item_extras.hpp"
#include "state/global_chip.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/item_names.hpp"

using namespace Parameter::Item;
using Definition::StatusType;
using Definition::Item::ItemID;
using Definition::Item::KindID;
using Definition::Item::TypeID;

namespace {
// Applies a question to the item as what it is, if it is one of these kinds.
template <class... Kinds, class Question>
bool Ask(const ItemUIParameter& entry, Question question) {
  // A cast to the wrong kind gives null, which counts as no; the fold below stops at the first
  // yes.
  auto ask = [&](auto* item) { return item && question(item->Dynamic); };
  return (ask(entry.As<Kinds>()) || ...);
}
}  // namespace

void ItemUIParameter::Setup(int64_t id) {
  itemID = id;
  item = Global::item->Item(id);
  SetupAfter();
}

void ItemUIParameter::Setup(Ref<CommonData> shown) {
  // 0 marks an item outside the inventory, and the questions about equipment then answer no
  // without a search.
  itemID = 0;
  item = std::move(shown);
  SetupAfter();
}

void ItemUIParameter::SetupAfter() {
  // The figures belong to the previous item, so they go before anything else happens.
  figures_.reset();
  if (!item) return;
  name = LobbyUtility::GetItemNamePlusGrindNum(*item);
  maxSaleNum = maxSelectNum = GetStackCount();
  auto* stack = As<Stack::BaseData>();
  carryableNum = stack ? stack->Spec.Carryable : 1;
  // Reset because the object can be set up again, and an item that doesn't change the looks sets
  // nothing below.
  modelID = 0;
  if (auto* costume = As<Costume::BaseData>()) modelID = costume->Spec.ResourceAssign;
  if (auto* parts = As<Parts::BaseData>()) modelID = parts->Spec.ResourceAssign;
  if (stack)
    if (auto* look = dynamic_cast<const Tarvex::Common::O::Item::StackCharaMakeExParams*>(stack->Spec.Extras.get()))
      modelID = static_cast<int>(look->assignID);
}

int ItemUIParameter::GetStackCount() const {
  if (auto* stack = As<Stack::BaseData>()) return stack->Dynamic.Count;
  // Has to follow the check: only for a material chip is the cast relied on without testing it for
  // null.
  if (GlobalChip::IsMaterialChip(*item)) return As<Chip::BaseData>()->Dynamic.Num;
  if (auto* charges = As<Charges::BaseData>()) return static_cast<int>(charges->Dynamic.Count);
  return 1;
}

void ItemUIParameter::AddTradeNum(int requested, int picked, int max) {
  // picked includes this item's own saleNum. With 10 requested and 7 picked, 3 of them here, the
  // limit is 3 + 10 - 7 = 6. Once all 10 are picked it equals saleNum, and the next tap goes back
  // to 0.
  int limit = std::min(maxSelectNum, saleNum + requested - picked);
  if (max > 0) limit = std::min(limit, saleNum + (max - picked));
  saleNum = saleNum < std::min(limit, GetStackCount()) ? saleNum + 1 : 0;
}

void ItemUIParameter::SubTradeNum(int requested, int picked, int max) {
  if (saleNum > 0) {
    --saleNum;
    return;
  }
  // Here saleNum is 0, so everything picked lies elsewhere: with 10 requested, 7 picked and a
  // stack of 5, the tap jumps to 3. A max of 8 would lower that to 1.
  int most = std::min({maxSelectNum, requested - picked, GetStackCount()});
  if (max > 0) most = std::min(most, max - picked);
  // Others may already have picked more than is allowed, which would make this negative.
  saleNum = std::max(most, 0);
}

bool ItemUIParameter::IsVisibleNIcon() const {
  return ItemSerializer::CommonData::IsRequireVisibleNIcon(*item, modelID);
}

bool ItemUIParameter::IsVisibleHalvardTradableIcon() const {
  return !item->IsClassicAvailable() || item->IsRebootItem() || item->IsRebootedItem();
}

bool ItemUIParameter::IsEquip() const { return itemID != 0 && Global::item->IsEquipCheck(itemID); }
bool ItemUIParameter::IsCurrentEquip() const {
  return itemID != 0 && Global::item->IsEquipWeaponCheck(Global::player->Equipment->PaletteIndex, itemID);
}
int ItemUIParameter::EquipPaletteIdx() const {
  // The test of itemID stands in the loop's condition, so an item that isn't owned skips the
  // search and gets -1.
  for (int i = 0; itemID != 0 && i < std::ssize(Global::player->Equipment->Palette); ++i)
    if (Global::item->IsEquipWeaponCheck(i, itemID)) return i;
  return -1;
}
bool ItemUIParameter::IsAssist() const { return Global::item->IsAssistWeapon(item->ItemNO); }

bool ItemUIParameter::IsCorvanthEquip() const {
  return Ask<Weapon::BaseData, Costume::BaseData, Addon::BaseData, Parts::BaseData, WeaponCamouflage::BaseData,
             Gadget::BaseData>(*this, [](auto& state) { return state.IsCorvanthEquip == 1; });
}

bool ItemUIParameter::IsLock() const {
  // A kind that isn't listed counts as unlocked, so a new one that can be locked has to be added.
  return Ask<Weapon::BaseData, Costume::BaseData, Addon::BaseData, Parts::BaseData, Disc::BaseData, Stack::BaseData,
             WeaponCamouflage::BaseData, Gadget::BaseData, PetEgg::BaseData>(*this,
                                                                             [](auto& state) { return state.IsLock; });
}

bool ItemUIParameter::ProhibitSale() const {
  return item->IsProhibitSale || item->IsRebootItem() || item->IsRebootedItem() || IsEquip() || IsLock() ||
         IsCorvanthEquip() || IsAssist();
}

bool ItemUIParameter::ProhibitDepot() const {
  // Unlike a sale, this doesn't ask for the lock.
  return IsEquip() || IsCorvanthEquip() || item->IsPackOverFlow || IsAssist();
}

const ItemUIParameter::Figures& ItemUIParameter::GetFigures() const {
  if (!figures_) {
    // Created even for items without figures, so that they too are examined only once. The
    // player's level is read here, and a later change of it shows only after another Setup.
    figures_.emplace();
    const int level = Global::player->Amass.Level;
    // A WeaponTact gets no figures, which makes its mastery 0.
    if (auto* weapon = As<Weapon::BaseData>(); weapon && weapon->Type != TypeID::WeaponTact)
      figures_->weapon.emplace(*weapon, level, false);
    else if (auto* unit = As<Addon::BaseData>())
      figures_->unit.emplace(*unit, level);
  }
  return *figures_;
}

int ItemUIParameter::Mastery(StatusType status) const {
  auto& [weapon, unit] = GetFigures();
  // The status is also the index into Max, so the range has to be checked first. A weapon asked
  // for any other status falls through to 0.
  if (weapon && status >= StatusType::Strike && status <= StatusType::Technic)
    return weapon->Max[static_cast<std::size_t>(status)];
  if (!unit) return 0;
  switch (status) {
    case StatusType::Defense: return unit->Defense;
    case StatusType::Reflexes: return unit->Reflexes;
    case StatusType::Mental: return unit->Mental;
    default: return 0;
  }
}

int ItemUIParameter::MasteryAttack() const {
  // For a unit this is 0, as its values are Defense, Reflexes and Mental.
  return std::max({Mastery(StatusType::Strike), Mastery(StatusType::FireArm), Mastery(StatusType::Technic)});
}

float ItemUIParameter::MasteryPercent() const {
  auto& [weapon, unit] = GetFigures();
  if ((!weapon && !unit) || !item->IsClassicAvailable()) return 0;
  int full = 0, reached = 0;
  if (weapon) {
    auto& spec = As<Weapon::BaseData>()->Spec;
    // The largest of the three values times the grinding factor: 500 * 1.5 gives 750, and 600
    // reached of that is 0.8.
    full =
        To<int>(static_cast<float>(std::max({spec.StrikeMax, spec.FireArmMax, spec.TechnicMax})) * spec.GrindStrikeMax);
    reached = MasteryAttack();
  } else {
    auto& spec = As<Addon::BaseData>()->Spec;
    full = To<int>(static_cast<float>(std::max({spec.Defense, spec.Reflexes, spec.Mental})) * spec.GrindDefense);
    reached = std::max({unit->Defense, unit->Reflexes, unit->Mental});
  }
  // An item with nothing to give counts as mastered, which also avoids dividing by zero.
  return full == 0 ? 1 : static_cast<float>(reached) / static_cast<float>(full);
}
