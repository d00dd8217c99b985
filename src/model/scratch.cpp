/*
 * Builds the list of scratches on display from the received categories, and works out how many
 * draws are left until each bonus. Categories are first put in order, then filtered, and those
 * that remain are copied and given names, bonuses and a banner. Later changes in the number of
 * draws go through the two public update methods of ScrachList, which store the new count and
 * renew remainCount. CalcBonusCount does the arithmetic for bonuses outside of the later stages,
 * both when the list is built and on updates.
 */
#include "model/scratch.hpp"

#include "content/text_database.hpp"
#include "definitions/system_error.hpp"
#include "model/item/common_data_converter.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::Scratch::VeltraneType;
using ItemSerializer::ScratchSerializer::Scratch::CalcBonusCount;
using Parameter::Scrach::BonusParam;
using Parameter::Scrach::ScrachList;
using namespace Tarvex::Common::O::Response;

namespace {

// The highest number of draws among the bonuses that pass the test.
template <class Bonus, class Test>
int LengthOf(const std::vector<Bonus>& bonuses, Test test) {
  // Stays 0 when no bonus passes, which callers use as a sign that there is no such stage.
  int length = 0;
  for (auto& bonus : bonuses)
    if (test(bonus)) length = std::max(length, bonus.gachaCount);
  return length;
}
template <class Bonus>
int LowestStage(const std::vector<Bonus>& bonuses) {
  auto lowest = std::min_element(bonuses.begin(), bonuses.end(), [](auto& a, auto& b) { return a.stage < b.stage; });
  // An empty list counts as stage 1.
  return lowest == bonuses.end() ? 1 : lowest->stage;
}

// The first category stays first, the last pickup comes second; there are no others of that type.
std::vector<const GachaCategory*> GetPickupSorted(std::span<const GachaCategory> categories) {
  // front() and subspan(1) below need at least one category.
  if (categories.empty()) return {};
  auto isPickup = [](auto& category) { return eGachaType{category.gachaType} == eGachaType::GACHA_TYPE_PICKUPFIX; };
  // The pointers lead into the caller's categories, which have to outlive the result.
  std::vector sorted{&categories.front()};
  // Searching from the back finds the last pickup. From A, P1, B, P2 the result is A, P2, B.
  auto pickup = std::find_if(categories.rbegin(), categories.rend(), isPickup);
  // When the first category is itself the last pickup, it must not be listed twice.
  if (pickup != categories.rend() && &*pickup != sorted.front()) sorted.push_back(&*pickup);
  for (auto& category : categories.subspan(1))
    if (!isPickup(category)) sorted.push_back(&category);
  return sorted;
}

bool IsShown(const GachaCategory& category, bool isAppleReview, bool isKestromID, bool isTutorial) {
  using enum eGachaFlag;
  using enum eGachaType;
  using enum eTicketType;
  const eGachaType type{category.gachaType};
  const eTicketType ticket{category.ticketType};
  const eGachaFlag flag{category.gachaFlag};
  // Categories with these two flags need a Kestrom ID and are hidden during an Apple review. The
  // accepted tickets differ: normal or gold for the main flag, none for the other.
  if (flag == GACHA_FLAG_MAIN || flag == GACHA_FLAG_PREREBOOT) {
    const bool isForThisAccount = isKestromID && !isAppleReview;
    SystemError::IsCheck(isForThisAccount, SystemErrorCode::CODE_0485, category.gachaName + " is Corvanth scratch!",
                         true);
    const bool isPaidSo = flag == GACHA_FLAG_MAIN ? ticket == TICKET_TYPE_NORMAL || ticket == TICKET_TYPE_GOLD
                                                  : ticket == TICKET_TYPE_NONE;
    if (!isForThisAccount || !isPaidSo) return false;
  } else if ((ticket == TICKET_TYPE_PLUMKINMEDAL && category.needPlumkinMedalNum < 1) ||
             (ticket == TICKET_TYPE_VELTRANETICKET && category.needVeltraneTicketNum < 1)) {
    return false;
  }
  if (type == GACHA_TYPE_MAIN_AC && category.gachaPrice < 1) return false;
  // The tutorial leaves out pickup and point scratches, even when sorting has put a pickup in
  // second place.
  return !isTutorial || (type != GACHA_TYPE_PICKUPFIX && type != GACHA_TYPE_GACHA_POINT);
}

std::vector<BonusParam> MakeBonuses(const GachaCategory& category) {
  const auto& received = category.bonusParam;
  const int total = category.gachaCount;
  // 0 when nothing belongs to stage 1. The remainder below is then skipped, as it would divide by
  // zero.
  const int firstLength = LengthOf(received, [](auto& bonus) { return bonus.stage == 1; });
  const int lowest = LowestStage(received);
  // Until the first stage is complete, bonuses of later stages keep their full gachaCount as
  // remainCount. With a first stage of 10 draws and a total of 9, a later bonus at 5 still shows
  // 5.
  const bool isLaterStage = total >= firstLength && std::any_of(received.begin(), received.end(),
                                                                [=](auto& bonus) { return bonus.stage != lowest; });
  std::vector<BonusParam> bonuses;
  for (auto& entry : received) {
    // Entries that agree in draws, loop and stage are one bonus with several items: two entries
    // for 10 draws in stage 1 give one BonusParam with two in itemParam.
    auto bonus = std::find_if(bonuses.begin(), bonuses.end(), [&](auto& each) {
      return each.gachaCount == entry.gachaCount && each.loopCount == entry.loopCount && each.stage == entry.stage;
    });
    auto& [gachaCount, loopCount, item, stage] = entry;
    if (bonus == bonuses.end()) {
      // insert returns the place of the new element; the old iterator may no longer be valid once
      // the vector has grown.
      bonus = bonuses.insert(bonus, {gachaCount, loopCount, gachaCount, stage, {}});
      if (stage == 1)
        bonus->remainCount = CalcBonusCount(total, gachaCount, loopCount);
      else if (isLaterStage)
        bonus->remainCount = CalcBonusCount(firstLength ? total % firstLength : total, gachaCount, loopCount);
    }
    bonus->itemParam.push_back(ItemSerializer::CommonData::CommonDataConverter(item));
  }
  return bonuses;
}

}  // namespace

namespace Parameter::Scrach {

void BonusParam::ConvertStageRemainCount(int totalScratchCount, int stageLength) {
  // Counts within the current round of the stage: with gachaCount 5, stageLength 10 and 23 draws
  // in total, 5 - 3 = 2 are left. Bonuses up to stage 1 are not touched.
  if (stage > 1) remainCount = gachaCount - (stageLength ? totalScratchCount % stageLength : totalScratchCount);
}

void ScrachList::UpdateBonusCount(int count) {
  gachaCount = count;
  UpdateBonusRemainCount(bonusList, count);
}
// Pickup bonuses run on their own count, so gachaCount and bonusList stay as they are.
void ScrachList::UpdateSPBonusCount(int count) {
  ac11GachaCount = count;
  UpdateBonusRemainCount(spBonus.bonusList, count);
}

void ScrachList::UpdateBonusRemainCount(std::vector<BonusParam>& bonuses, int count) const {
  // Stages are measured on bonusList even when the bonuses to renew are those of spBonus. If all
  // of them share one stage, laterLength is 0 and isLaterStage stays false.
  const int lowest = LowestStage(bonusList);
  const int laterLength = LengthOf(bonusList, [=](auto& bonus) { return bonus.stage != lowest; });
  const bool isLaterStage = laterLength > 0 && count >= LengthOf(bonusList, [](auto&) { return true; });
  for (auto& bonus : bonuses) {
    // Pickup bonuses have stage 0 and are counted here together with the first stage, over the
    // whole number of draws.
    if (bonus.stage <= 1)
      bonus.remainCount = CalcBonusCount(count, bonus.gachaCount, bonus.loopCount);
    else if (isLaterStage)
      bonus.ConvertStageRemainCount(count, laterLength);
    else
      bonus.remainCount = bonus.gachaCount;
  }
}

}  // namespace Parameter::Scrach

namespace ItemSerializer {

std::vector<Ref<ScrachList>> ScratchSerializer::Scratch::GetScrachListResponse(
    const std::vector<GachaCategory>& response, bool isAppleReview, bool isKestromID, std::vector<Bunner>& bannerList,
    bool isTutorial) {
  SystemError::IsCheck(!response.empty(), SystemErrorCode::CODE_0483, "response.Count = 0", true);
  std::vector<Ref<ScrachList>> list;
  int variant = 0;
  for (auto* category : GetPickupSorted(response)) {
    // Skipped before anything is added, so a hidden scratch gets no banner and uses up no variant.
    if (!IsShown(*category, isAppleReview, isKestromID, isTutorial)) continue;
    auto scratch = list.emplace_back(New<ScrachList>());
    // Copies only the received part. It has to come before the names below, which it would
    // otherwise overwrite.
    static_cast<GachaCategory&>(*scratch) = *category;
    switch (eGachaType{category->gachaType}) {
      case eGachaType::GACHA_TYPE_NORMAL:
      case eGachaType::GACHA_TYPE_SPECIAL:
      case eGachaType::GACHA_TYPE_COLLABORATION:
      case eGachaType::GACHA_TYPE_TICKET:
        // These four types share one counter: the first shown gets 1, the next 2, and from
        // VeltraneTypeMax on all get the maximum.
        variant = std::min(variant + 1, static_cast<int>(VeltraneType::VeltraneTypeMax));
        scratch->veltraneType = static_cast<VeltraneType>(variant);
        scratch->gachaName = GetString_UI("scratch_dialog_name_veltrane");
        break;
      case eGachaType::GACHA_TYPE_FUN: scratch->gachaName = GetString_UI("scratch_dialog_name_fun"); break;
      case eGachaType::GACHA_TYPE_COSTUME: scratch->gachaName = GetString_UI("scratch_dialog_name_cosutume"); break;
      default: break;
    }
    scratch->bonusList = MakeBonuses(*category);
    // Unlike the bonuses above, these are not merged: each entry becomes a bonus of its own with
    // one item. Its remainCount of 0 is only a start.
    for (auto& [gachaCount, loopCount, item] : category->spGachaParam)
      scratch->spBonus.bonusList.push_back({gachaCount, loopCount, 0, 0, {CommonData::CommonDataConverter(item)}});
    // Has to follow the filling of both lists, since it goes through spBonus and measures
    // bonusList. Without pickup bonuses ac11GachaCount stays 0.
    if (!category->spGachaParam.empty()) scratch->UpdateSPBonusCount(category->gachaCount);
    bannerList.push_back({.imageUrl = category->bannerUrl, .toUrl = category->lineUpUrl});
  }
  return list;
}

int ScratchSerializer::Scratch::CalcBonusCount(int totalCount, int targetCount, int loopCount) {
  // Before the first award the difference is what is left: target 10 and total 7 give 3, and
  // exactly 10 gives 0.
  if (targetCount >= totalCount) return targetCount - totalCount;
  // Past the target, without a loop nothing is left to wait for. With target 10 and loop 5, a
  // total of 12 gives 5 - 2 = 3, and 15 gives a full 5, not 0.
  return loopCount < 1 ? 0 : loopCount - (totalCount - targetCount) % loopCount;
}

std::vector<Ref<Parameter::RaidScratch::RaidScratchList>> RaidScratchSerializer::GetScrachListResponse(
    const std::vector<BoxGachaCategory>& response) {
  std::vector<Ref<Parameter::RaidScratch::RaidScratchList>> list;
  for (auto& box : response)
    list.push_back(
        New<Parameter::RaidScratch::RaidScratchList>(Parameter::RaidScratch::RaidScratchList{box, box.myTicketNum}));
  return list;
}

}  // namespace ItemSerializer
