#include <algorithm>
#include <array>

#include "content/regulation_database.hpp"
#include "model/item/common_data_converter.hpp"
#include "model/item/stack.hpp"
#include "model/item/words.hpp"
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

void Grow(MagParam& mag, const std::array<int, MagFood::Skills>& gains) {
  constexpr int evolution = 5, first = 1, second = 2;
  const auto table = GetLevelExpTable_MagEnergyLevelSetting();
  int total = 0;
  for (std::size_t i = 0; i < gains.size(); ++i) {
    auto& level = mag.*Skills[i].first;
    int exp = mag.*Skills[i].second + gains[i];
    for (; level + 1u < table.size() && exp >= table[level]; ++level) exp -= table[level];
    mag.*Skills[i].second = static_cast<int16_t>(std::max(exp, 0));
    total += level;
  }
  if (total >= evolution && mag.masterNo % (1 << 16) == first) mag.masterNo += second - first;
}
}  // namespace

void StandInAccount::AddMag() {
  MagParam& mag = details.mags.emplace_back();
  mag.itemNo = 30000001;
  mag.masterNo = 1 << 16 | 1;
  mag.photonblast = 255;
  mag.energy = 600;
  mag.equipFlag = 1;
}

void AnswerMags(StandIn& server) {
  server.On([](StandInCall& call, GiveFoodCharaMagResponse& reply) {
    auto& details = call.account.details;
    const auto mag = std::ranges::find(details.mags, call.Number("MAGNO"), &MagParam::itemNo);
    const int64_t number = call.Number("ITEMNO");
    const auto isIt = [=](auto& item) { return static_cast<int64_t>(item.itemno) == number; };
    const auto item = std::ranges::find_if(details.itemsInPack, isIt);
    if (mag == details.mags.end() || item == details.itemsInPack.end()) call.result = ResultID::FAILED_ITEM_NOT_HAVING;
    if (call.result != 0 || !call.MayGive({{number, 1}})) return;
    GlobalMag::Mag eater;
    eater.Personal = MagSerializer::MagInformation::SetupParameterPersonal(*mag);
    Grow(*mag, MagFood::Preview(*ItemSerializer::CommonData::CommonDataConverter(*item), eater));
    mag->energy = std::min(mag->energy + GetIncEnergy_MagEnergyLevelSetting(), GetMaxEnergy_MagEnergyLevelSetting());
    call.account.Take(number);
    const auto left = std::ranges::find_if(details.itemsInPack, isIt);
    reply.magparam = New<MagParam>(*mag);
    reply.MagFoodItemNo = number;
    Parameter::Item::Stack::Dynamic state{.Count = 0};  // nothing else leaves something behind
    if (left != details.itemsInPack.end()) ItemSerializer::ReadWords(*left, state);
    reply.MagFoodItemNum = state.Count;
  });
}
