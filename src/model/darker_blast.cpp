/*
 * Keeps the list of darker blasts and works out the experience that a chip feeds them. Setup
 * replaces the list and the four point tables from the server's reply, and Update then refreshes
 * single entries. ExpOf and HasBonus read those tables, so before Setup every chip gives 0.
 */
#include "model/darker_blast.hpp"

#include <algorithm>

#include "model/item/master_no.hpp"

using namespace Parameter::DarkerBlast;

namespace {
// Gives the first match, or null. The pointer leads into the table itself and ends with the next
// Setup.
const int32_t* Find(const auto& points, auto isMeant) {
  const auto found = std::ranges::find_if(points, [&](auto& point) { return isMeant(point.key); });
  return found == points.end() ? nullptr : &found->value;
}
int OrNone(const int32_t* value) { return value ? *value : 0; }

// The key is a whole master number, but just its Index is compared with the chip's.
auto IsIndexOf(const DarkerBlasParameter::Chip& chip) {
  return [&chip](int64_t key) { return ItemSerializer::MasterNO::LongToMasterNO(key).Index == chip.Index; };
}
}  // namespace

void DarkerBlasParameter::Setup(const Tarvex::Common::O::Response::GetDarkerBlastListResponse& reply) {
  darkerBlastList.clear();
  for (auto& each : reply.darkerBlastList) darkerBlastList.push_back({each});
  byRarity_ = reply.rarityExpList;
  byType_ = reply.categoryExpList;
  byIndex_ = reply.indexExpList;
  bonuses_ = reply.bonusExpList;
}

void DarkerBlasParameter::Update(const std::vector<Tarvex::Common::O::DarkerBlast::DarkerBlastList>& changed) {
  for (auto& each : changed) {
    const auto own = std::ranges::find(darkerBlastList, each.type, &DarkerBlastType::type);
    // A type that Setup did not bring is skipped, not added.
    if (own == darkerBlastList.end()) continue;
    own->point = each.point;
    own->nextResetTime = each.nextResetTime;
    own->synthNum = each.synthNum;
    own->synthMaxNum = each.synthMaxNum;
  }
}

// The pointer leads into darkerBlastList, so it must not be kept across Setup. Null when
// selectType matches no entry.
DarkerBlastType* DarkerBlasParameter::Chosen() {
  const auto chosen = std::ranges::find(darkerBlastList, static_cast<uint32_t>(selectType), &DarkerBlastType::type);
  return chosen == darkerBlastList.end() ? nullptr : &*chosen;
}

int DarkerBlasParameter::ExpOf(const Chip& chip) const {
  const auto is = [](auto value) { return [value](int64_t key) { return key == static_cast<int64_t>(value); }; };
  const int32_t* bonus = Find(bonuses_, IsIndexOf(chip));
  // A bonus takes the place of the index points and is not added to them: rarity 10, type 5, index
  // 20 and bonus 50 give 65, not 85. Even a bonus of 0 replaces them.
  return OrNone(Find(byRarity_, is(chip.Rarity))) + OrNone(Find(byType_, is(chip.Type))) +
         OrNone(bonus ? bonus : Find(byIndex_, IsIndexOf(chip)));
}

bool DarkerBlasParameter::HasBonus(const Chip& chip) const { return Find(bonuses_, IsIndexOf(chip)) != nullptr; }
