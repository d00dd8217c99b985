/*
 * Builds the pack of a character from one of three sources: the records of its own inventory, the
 * ready items of an event battle character, or a lent weapon and chips together with items made up
 * from its looks. AddParameter merges items that share a number where that makes sense, while Add
 * keeps the first and reports the second. ItemMap holds the result by ItemNO, with a second index
 * by kind and index number that is built on demand and dropped on a change. A faulty record costs
 * only its own item, not the pack.
 */
#include "model/item/inventory.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "definitions/system_error.hpp"
#include "model/item/appearance.hpp"
#include "model/item/common_data_converter.hpp"
#include "model/item/conversion.hpp"
#include "model/item/stack.hpp"
#include "model/player/player_information.hpp"
#include "model/quest/event_battle_chara_info.hpp"

using Definition::Item::KindID;
using Definition::Item::TypeID;
using Parameter::Item::CommonData;
using Parameter::Item::MasterNO;
using Pack = Parameter::Item::Inventory;
namespace Chip = Parameter::Item::Chip;
namespace Stack = Parameter::Item::Stack;
using namespace Tarvex::Common::O::Character;
using namespace Tarvex::Common::O::Item;

namespace {

void Tolerate(SystemErrorCode::UID code, const char* text, int64_t itemNO) {
  SystemError::IsCheck(false, code, Format(text, itemNO), true);
}

void Add(Pack& pack, const Ref<CommonData>& item) {
  if (pack.Item.contains(item->ItemNO))
    Tolerate(SystemErrorCode::CODE_0225, "ItemNOが重複しています。ItemNo={0}", item->ItemNO);
  else
    pack.Item.Set(item);
}

void CountCapacities(Pack& pack) {
  // The packs that use this are given no capacity, so the limits are counted up from their
  // contents: two weapons and five chips raise ItemMax by 2 and ChipMax by 5.
  for (auto& [itemNO, item] : pack.Item) ++(item->Kind == KindID::Chip ? pack.ChipMax : pack.ItemMax);
}

// What cannot be converted or is not known leaves a placeholder.
Ref<CommonData> ConvertOwned(const CharaItemCommon& common) {
  auto item = ItemSerializer::CommonData::CommonDataConverter(common);
  return item->IsPCOnly ? ItemSerializer::Stack::BaseData::SetupDummyParameter(common) : item;
}

// Fits a new record to the held one of the same number, which it is to replace. False when the two don't go together.
bool Merge(const CommonData& held, CommonData& item, ItemSerializer::Inventory::Counts counts) {
  // With Total the record tells the whole count, otherwise what is added: with 10 held, a record
  // of 5 gives 5 or 15.
  const bool isTotal = counts == ItemSerializer::Inventory::Counts::Total;
  if (auto [old, stack] = std::pair(dynamic_cast<const Stack::BaseData*>(&held), dynamic_cast<Stack::BaseData*>(&item));
      old && stack) {
    const int count = (isTotal ? 0 : old->Dynamic.Count) + stack->Dynamic.Count;
    if (!stack->Spec.Extras) {  // the record doesn't tell how many one can carry
      // The held rules are taken over, and the limit is raised if need be, so that the test below
      // lets the count pass.
      stack->Spec = old->Spec;
      stack->Spec.Carryable = std::max(old->Spec.Carryable, count);
    }
    if (count > stack->Spec.Carryable) return false;
    stack->Dynamic.Count = static_cast<int16_t>(count);
    return true;
  }
  auto [old, chip] = std::pair(dynamic_cast<const Chip::BaseData*>(&held), dynamic_cast<Chip::BaseData*>(&item));
  // Two items of other classes, or a new chip that is no material chip, cannot share a number.
  if (!old || !chip || !chip->IsMaterialChip()) return false;
  if (!isTotal) chip->Dynamic.Num += old->Dynamic.Num;
  return true;
}

template <class Item>
void AddLent(Pack& pack, const FriendItemCommon& common, KindID kind) {
  if (common.masterno <= 0) return;
  // Convert does not compare the kind with the class, so it is tested here first; otherwise the
  // record of a chip could be read as a weapon.
  const bool isKind = ItemSerializer::MasterNO::LongToMasterNO(common.masterno).Kind == kind;
  if (auto item = isKind ? ItemSerializer::CommonData::Convert<Item>(common) : nullptr)
    Add(pack, item);
  else
    Tolerate(SystemErrorCode::CODE_0216, "ItemNO[{0}]:Illegal item.", common.itemno);
}

void AddLook(Pack& pack, int64_t itemNO, const std::optional<MasterNO>& masterNO, int assign,
             const Parameter::Player::ColorIndexer& color = {}) {
  if (!masterNO) return Tolerate(SystemErrorCode::CODE_0214, "ItemNO[{0}]:It's a bad item.", itemNO);
  auto add = [&](auto item) {
    static_cast<MasterNO&>(*item) = *masterNO;
    item->ItemID = ItemSerializer::Inventory::CalcItemId(*masterNO);
    item->ItemNO = itemNO;
    item->Spec.ResourceAssign = assign;
    Add(pack, item);
  };
  if (masterNO->Kind == KindID::Parts) return add(New<Parameter::Item::Parts::BaseData>());
  // Whatever is not Parts becomes a costume, and only a costume takes the colour: a channel of 51
  // becomes 51 / 255 = 0.2.
  auto costume = New<Parameter::Item::Costume::BaseData>();
  auto channel = [](int value) { return static_cast<float>(value) / 255; };
  costume->Dynamic.color = {channel(color.X), channel(color.Y), channel(color.Z), 1};
  add(std::move(costume));
}

// Three items for a cast, one for everybody else.
void AddLooks(Pack& pack, const CharaBasicInfo& character, bool isCast) {
  using namespace ItemSerializer::MasterNO;
  // The looks come without inventory numbers and get fixed ones: 1002 for the body, 1003 for the
  // arms, 1004 for the legs.
  constexpr int64_t firstItemNO = 1002;
  const auto body = BodyAssignToMasterNO(character.selecttype_mainparts, isCast, character.sextype);
  const bool isOuter = body.Kind == KindID::Costume && (body.Type == TypeID::Outer1 || body.Type == TypeID::Outer2);
  const auto looks = PlayerBaseInformation::SetupParameterImportDataPlayer(character);
  AddLook(pack, firstItemNO, body, character.selecttype_mainparts, isOuter ? looks.ShellColor : looks.CosColor);
  if (!isCast) return;
  AddLook(pack, firstItemNO + 1, ArmAssignToMasterNO(character.selecttype_arm), character.selecttype_arm);
  AddLook(pack, firstItemNO + 2, LegAssignToMasterNO(character.selecttype_leg), character.selecttype_leg);
}

}  // namespace

namespace Parameter::Item {

Ref<CommonData> ItemMap::Find(int64_t itemNO) const {
  auto* item = Dictionary::Find(itemNO);
  return item ? *item : nullptr;
}

// A list that is found is a reference into alike_, good only until the next Set or Remove. Items
// that share kind and index stand in one list even if their type or sub number differs.
const std::vector<Ref<CommonData>>& ItemMap::Find(KindID kind, uint16_t index) const {
  // The index fills the lower 16 bits, so it cannot run into the kind: kind 3 with index 5 gives 3
  // * 65536 + 5 = 196613.
  auto key = [](KindID itemKind, uint16_t itemIndex) { return static_cast<uint32_t>(itemKind) << 16 | itemIndex; };
  if (alike_.empty())
    for (auto& [itemNO, item] : *this) alike_[key(item->Kind, item->Index)].push_back(item);
  static const std::vector<Ref<CommonData>> none;
  auto found = alike_.find(key(kind, index));
  return found == alike_.end() ? none : found->second;
}

void ItemMap::Set(const Ref<CommonData>& item) {
  // An index left standing would still list the item that is replaced here.
  alike_.clear();
  (*this)[item->ItemNO] = item;
}

bool ItemMap::Remove(int64_t itemNO) {
  alike_.clear();
  return Dictionary::Remove(itemNO);
}

}  // namespace Parameter::Item

namespace ItemSerializer {

Ref<Pack> Inventory::SetupParameter(const CharaDetailInfo& detail) {
  // Alone of the three overloads this one can answer null, so its caller has to test for it.
  if (SystemError::IsCheck(detail.packMax != 0 && detail.chipPackMax != 0, SystemErrorCode::CODE_0210,
                           Format("Pack is 0.ItemPack:[{0}] ChipPack:[{1}]", detail.packMax, detail.chipPackMax)))
    return nullptr;
  auto pack = New<Pack>();
  pack->ItemMax = detail.packMax;
  pack->ChipMax = detail.chipPackMax;
  pack->MaterialChipMaxBonus = detail.materialChipPremiumBonus;
  int items = 0, chips = 0;
  for (auto& common : detail.itemsInPack) {
    AddParameter(*pack, common);
    // Each record counts, even one that AddParameter merged or turned down.
    ++(MasterNO::LongToMasterNO(common.masterno).Kind == KindID::Chip ? chips : items);
  }
  // With a limit of 50, 50 items are no overflow but leave no room either; 51 are an overflow.
  pack->IsItemOverFlow = items > pack->ItemMax;
  pack->IsItemAddable = items < pack->ItemMax;
  pack->IsChipOverFlow = chips > pack->ChipMax;
  return pack;
}

Ref<Pack> Inventory::SetupParameter(const Parameter::Quest::EventBattleCharaInfo& character) {
  auto pack = New<Pack>();
  pack->IsItemAddable = true;
  std::vector<Ref<Parameter::Item::CommonData>> items{character.weapon};
  items.insert(items.end(), character.chips.begin(), character.chips.end());
  items.insert(items.end(), {character.rear, character.arm, character.leg, character.costume, character.partsBody,
                             character.partsArm, character.partsLeg});
  for (auto& item : items)
    if (item) Add(*pack, item);
  CountCapacities(*pack);
  return pack;
}

Ref<Pack> Inventory::SetupParameter(CharaBasicInfo& character, const Ref<FriendItemCommon>& weapon,
                                    const Ref<FriendItemCommon>& chip,
                                    const std::vector<FriendItemCommon>& childChips) {
  using namespace PlayerSerializer::PlayerInformation;
  auto pack = New<Pack>();
  if (weapon) AddLent<Parameter::Item::Weapon::BaseData>(*pack, *weapon, KindID::Weapon);
  if (chip) AddLent<Parameter::Item::Chip::BaseData>(*pack, *chip, KindID::Chip);
  for (auto& childChip : childChips) AddLent<Parameter::Item::Chip::BaseData>(*pack, childChip, KindID::Chip);

  const auto race = GetFakeRace(character.selecttype_mainparts, static_cast<Definition::Race>(character.racetype));
  const auto gender = GetFakeGender(character.selecttype_mainparts);
  // Race and gender come from the main parts and are settled first. The corrected arms and legs
  // are written into the caller's character, and AddLooks reads them from there.
  character.selecttype_arm = GetCastPartsAssign(character.selecttype_arm, race, gender);
  character.selecttype_leg = GetCastPartsAssign(character.selecttype_leg, race, gender);
  AddLooks(*pack, character, race == Definition::Race::Cast);
  CountCapacities(*pack);
  return pack;
}

Ref<Parameter::Item::CommonData> Inventory::AddParameter(Pack& pack, const CharaItemCommon& common, Counts counts) {
  // An undefined kind adds nothing and gives null, while a defined one that cannot be converted
  // goes on as a placeholder.
  if (!CommonData::IsDefined(MasterNO::LongToMasterNO(common.masterno).Kind)) {
    Tolerate(SystemErrorCode::CODE_0221, "ItemNO[{0}]:Definition of unexpected came.", common.itemno);
    return nullptr;
  }
  return AddParameter(pack, ConvertOwned(common), counts);
}

Ref<Parameter::Item::CommonData> Inventory::AddParameter(Pack& pack, const Ref<Parameter::Item::CommonData>& item,
                                                         Counts counts) {
  // The item must not be null. Merge changes the new item and never the held one, so after a
  // refusal the pack is as it was.
  auto held = pack.Item.Find(item->ItemNO);
  if (held && !Merge(*held, *item, counts)) {
    Tolerate(SystemErrorCode::CODE_0225, "ItemNOが重複しています。ItemNo={0}", item->ItemNO);
    return nullptr;
  }
  pack.Item.Set(item);
  return item;
}

}  // namespace ItemSerializer
