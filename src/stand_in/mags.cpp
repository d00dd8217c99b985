/*
 * Answers requests to feed a mag or to use a device on it, and can add a starting mag to an
 * account. Both handlers look up the mag and the item by the numbers in the request. Food and
 * experience devices go through MagFood::Preview, whose gains Grow turns into levels, while other
 * devices may take a level away. The item is taken last, then the reply gets a copy of the changed
 * mag. Gains and requested skill numbers follow the order of Skills, so that table has to stay in
 * step with MagFood.
 */
#include <algorithm>
#include <array>

#include "content/regulation_database.hpp"
#include "model/item/common_data_converter.hpp"
#include "model/mag.hpp"
#include "net/messages/companion.hpp"
#include "net/result_id.hpp"
#include "scenes/lobby/mag/mag_food.hpp"
#include "stand_in/stand_in.hpp"

using namespace Contents::Regulation::Database;
using namespace Tarvex::Common::O::Response;
using Tarvex::Common::O::Mag::MagParam;

namespace {
// Levels and experience in the order in which MagFood has its skills.
constexpr std::pair<uint8_t MagParam::*, int16_t MagParam::*> Skills[]{
    {&MagParam::paramLevel0, &MagParam::paramExp0}, {&MagParam::paramLevel1, &MagParam::paramExp1},
    {&MagParam::paramLevel2, &MagParam::paramExp2}, {&MagParam::paramLevel6, &MagParam::paramExp6},
    {&MagParam::paramLevel3, &MagParam::paramExp3}, {&MagParam::paramLevel4, &MagParam::paramExp4},
    {&MagParam::paramLevel5, &MagParam::paramExp5}};

int LevelOf(const MagParam& mag) { return MagSerializer::MagInformation::SetupParameterAmass(mag).Level(); }

void Grow(MagParam& mag, const std::array<int, MagFood::Skills>& gains) {
  // A mag at the cap gains nothing, but this isn't a failure: the feeding handler still raises its
  // energy and takes the food.
  if (LevelOf(mag) >= GetLevelCap_MagEnergyLevelSetting()) return;
  constexpr int evolution = 5, first = 1, second = 2;
  const auto table = GetLevelExpTable_MagEnergyLevelSetting();
  int total = 0;
  for (std::size_t i = 0; i < gains.size(); ++i) {
    auto& level = mag.*Skills[i].first;
    int exp = mag.*Skills[i].second + gains[i];
    // table[level] is what it costs to leave that level, and the rest is carried on. If two
    // entries in a row are 100, then 90 stored and 130 gained make 220: two levels up and 20 left.
    // The last level is never left, as there is no entry after it.
    for (; level + 1u < table.size() && exp >= table[level]; ++level) exp -= table[level];
    // Gains below zero can use up the experience of the current level, but never take the level
    // itself.
    mag.*Skills[i].second = static_cast<int16_t>(std::max(exp, 0));
    total += level;
  }
  // The lower 16 bits of masterNo hold the form. Form 1 becomes 2 once the levels add up to 5, so
  // 65537 turns into 65538; other forms stay as they are.
  if (total >= evolution && mag.masterNo % (1 << 16) == first) mag.masterNo += second - first;
}

// Points into the account's own list, so changes through it are kept. On null the failure is
// already in call.result and the caller just has to return.
MagParam* Find(StandInCall& call) {
  auto& mags = call.account.details.mags;
  const auto mag = std::ranges::find(mags, call.Number("MAGNO"), &MagParam::itemNo);
  if (mag != mags.end()) return &*mag;
  call.result = ResultID::FAILED_ITEM_NOT_HAVING;
  return nullptr;
}

// A device gives experience or lowers a skill. One that is locked can be used too: only mags need any.
void UseDevice(StandInCall& call, GiveMagDeviceResponse& reply) {
  constexpr int lowest = 100;  // level of a mag that may forget something
  const int64_t number = call.Number("ITEMNO");
  MagParam* mag = Find(call);
  const auto* item = call.Find(number);
  if (!mag || !item) return;
  const auto device = ItemSerializer::CommonData::CommonDataConverter(*item);
  const int level = LevelOf(*mag);
  if (MagFood::IsFoodDevice(*device) && level < GetLevelCap_MagEnergyLevelSetting()) {
    Grow(*mag, MagFood::Preview(*device, {}));
  } else if (const int64_t skill = MagFood::IsLevelDown(*device) ? call.Number("MAGPARAMTYPE") : -1;
             level > lowest && skill >= 0 && skill < std::ssize(Skills) && mag->*Skills[skill].first > 0) {
    --(mag->*Skills[skill].first);
    // Progress towards the next level is lost together with the level.
    mag->*Skills[skill].second = 0;
  } else {
    call.result = ResultID::FAILED_ILLEGAL_PARAMETER;
    return;
  }
  call.account.Take(number);
  reply.magparam = New<MagParam>(*mag);
  reply.MagDeviceItemNo = number;
  // Asked after Take, so that it tells what is left and not what there was.
  reply.MagDeviceNum = call.LeftOf({{number, 1}}).front().updNum;
}
}  // namespace

void StandInAccount::AddMag() {
  MagParam& mag = details.mags.emplace_back();
  mag.itemNo = 30000001;
  mag.masterNo = 1 << 16 | 1;
  mag.photonblast = 255;
  mag.energy = 600;
  mag.equipFlag = 1;
  digested = DateTime::Now();
}

void AnswerMags(StandIn& server) {
  server.On([](StandInCall& call, GiveFoodCharaMagResponse& reply) {
    const int64_t number = call.Number("ITEMNO");
    MagParam* mag = Find(call);
    const auto* item = call.Find(number);
    if (!mag || !item || !call.MayGive({{number, 1}})) return;
    GlobalMag::Mag eater;
    eater.Personal = MagSerializer::MagInformation::SetupParameterPersonal(*mag);
    Grow(*mag, MagFood::Preview(*ItemSerializer::CommonData::CommonDataConverter(*item), eater));
    // Energy stops at the maximum; what the food gives beyond that is lost.
    mag->energy = std::min(mag->energy + GetIncEnergy_MagEnergyLevelSetting(), GetMaxEnergy_MagEnergyLevelSetting());
    call.account.Take(number);
    reply.magparam = New<MagParam>(*mag);
    reply.MagFoodItemNo = number;
    reply.MagFoodItemNum = call.LeftOf({{number, 1}}).front().updNum;
  });
  server.On([](StandInCall& call, GiveMagDeviceResponse& reply) { UseDevice(call, reply); });
}
