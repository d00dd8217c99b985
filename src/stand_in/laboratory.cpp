/*
 * Answers the requests that grind a chip, turn it into its next form, or awaken its skills. Each
 * change follows the same path: find the chip in the pack, set up its parameters, check the
 * request, pay, and only then write to the item and fill the reply. A failed check leaves its
 * reason in call.result and ends the work before anything is paid. The requests that only inform
 * use the same helpers as those that change, so the prices and forms shown are those applied
 * later.
 */
#include <algorithm>
#include <map>

#include "base/number.hpp"
#include "base/text.hpp"
#include "model/item/chip.hpp"
#include "model/item/master_no.hpp"
#include "model/item/words.hpp"
#include "net/messages/chip_lab.hpp"
#include "net/result_id.hpp"
#include "scenes/lobby/chip_lab/chip_material.hpp"
#include "stand_in/content/companions.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/pack.hpp"
#include "stand_in/stand_in.hpp"
#include "state/global_chip.hpp"

using namespace Tarvex::Common::O::Item;
using namespace Tarvex::Common::O::Response;
using Chip = Parameter::Item::Chip::BaseData;
using ChipRef = Ref<Chip>;
using State = Parameter::Item::Chip::Dynamic;

namespace {
constexpr int Dawn = 14, Dusk = 15;  // material for awakening, and for the skills

// The material maps item numbers to how many of each are used up. Experience and ability are
// worked out on a copy of the chip's state, which goes into the item only after Pay has succeeded.
void Grind(StandInCall& call, GrindChipResponse& reply, const std::map<int64_t, int>& material) {
  CharaItemCommon* item = call.Find(call.Number("GRINDCHIP"));
  if (!item) return;
  const ChipRef chip = ItemSerializer::Chip::BaseData::SetupParameter(*item);
  std::vector<ChipRef> pieces;
  for (auto [number, count] : material) {
    const CharaItemCommon* piece = call.Find(number);
    // A chip can't be ground with itself as material.
    if (!piece || number == item->itemno) return;
    // The piece is set up once and its reference repeated, so a count of 5 adds five entries and
    // AddExp sees every single one.
    pieces.insert(pieces.end(), static_cast<std::size_t>(count),
                  ItemSerializer::Chip::BaseData::SetupParameter(*piece));
  }
  if (pieces.empty()) call.result = ResultID::FAILED_ILLEGAL_MATERIAL_NUM;
  if (ChipMaterial::IsFullyGround(*chip)) call.result = ResultID::FAILED_CHIPEVO_CANNOT_GRIND;
  if (call.result != 0 || !call.MayGive(material)) return;
  State state = chip->Dynamic;
  const auto grown = GlobalChip::AddExp(chip, pieces);
  state.Level = grown->Dynamic.Level;
  state.LevelExp = grown->Dynamic.LevelExp;
  state.AbilityLevel = ChipMaterial::AbilityAfter(*chip, pieces);
  // The item is looked up again by its number after paying, because a pointer into the pack need
  // not outlast the removal of material.
  const int64_t number = item->itemno;
  if (!call.Pay(ChipMaterial::GrindCost(*chip, pieces.size()), material)) return;
  ++call.account.counterWeek.chipsGrown;
  item = call.Find(number);
  // param4 holds the levels of the awakened skills, which grinding must not touch, so it is put
  // back after WriteWords.
  const int64_t skills = item->param4;
  ItemSerializer::WriteWords(state, *item);
  item->param4 = skills;
  call.account.Pass(4);
  reply.chipresponse = New<GrindEvolChipResParam>();
  reply.chipresponse->charaItemCommon = New<CharaItemCommon>(*item);
  reply.chipresponse->abilityLevelUp = state.AbilityLevel != chip->Dynamic.AbilityLevel;
  reply.corran = call.account.details.corran;
}

// It keeps what the player has made of the chip: its level, the friendship with who lives in it, his mark.
CharaItemCommon NextFormOf(const Chip& chip) {
  CharaItemCommon next = MakeChip(chip.Spec.EvolutionID);
  ItemSerializer::WriteWords(chip.Dynamic, next);
  TellBond(next);
  return next;
}

void Release(StandInCall& call, EvolutionChipResponse& reply) {
  CharaItemCommon* item = call.Find(call.Number("EVOLUTIONCHIP"));
  if (!item) return;
  const ChipRef chip = ItemSerializer::Chip::BaseData::SetupParameter(*item);
  std::map<int64_t, int> material;
  // Both lists name a chip once per piece, so that duplicates count when they are compared.
  std::vector<int64_t> given, needed;  // by their master numbers
  for (int i = 0; i < 5; ++i)
    if (const int64_t number = call.Number("MATERIALCHIP" + std::to_string(i)); number != 0) {
      const CharaItemCommon* piece = call.Find(number);
      if (!piece) return;
      // The same item number in two fields means two pieces of that stack.
      ++material[number];
      given.push_back(piece->masterno);
    }
  for (const uint16_t index : chip->Spec.ReleaseMaterialID)
    if (index != 0) needed.push_back(MakeChip(index).masterno);
  if (chip->Spec.EvolutionID == 0)
    call.result = ResultID::FAILED_NO_EVOLUTION_CHIP;
  else if (chip->Dynamic.Level < chip->Spec.MaxLevel)
    call.result = ResultID::FAILED_ILLEGAL_EVO_TARGET_CHIP_LEVEL;
  else if (!std::ranges::is_permutation(given, needed))
    call.result = ResultID::FAILED_ILLEGAL_EVO_MATERIAL;
  // Kept for two uses: to find the item again after paying, and to give the next form the same
  // number, since the assignment below overwrites the whole item.
  const int64_t number = item->itemno;
  if (call.result != 0 || !call.Pay(2 * ChipMaterial::GrindCost(*chip, given.size()), material)) return;
  item = call.Find(number);
  *item = NextFormOf(*chip);
  item->itemno = number;
  reply.updateItem = New<CharaItemCommon>(*item);
  reply.isChangePalettes = call.account.FitPalettes();  // the next form costs more
  if (reply.isChangePalettes) reply.palettes = call.account.details.palettes;
  reply.corran = call.account.details.corran;
}

// Pieces and price rise together: three pieces cost 6000.
ChipAwakeningCost CostOf(int index, int count) {
  ChipAwakeningCost cost;
  cost.chipAwakeningMaterialList.push_back({MakeChip(index).masterno, count});
  cost.price = 2000 * count;
  return cost;
}

// Slot 0 takes one piece to release, slot 1 takes two, and so on. Each slot also covers ten
// levels: with a BaseMaxLevel of 50, slot 1 leads from 60 to 70.
ChipAwakeningInfo SlotOf(const Chip& chip, int slot) {
  constexpr uint8_t step = 10;
  ChipAwakeningInfo info;
  info.slot = static_cast<uint8_t>(slot);
  info.releaseCost = CostOf(Dawn, slot + 1);
  const auto& skill = chip.Awakening.AllSkills[static_cast<std::size_t>(slot)];
  // The entry at level - 1 is the price of going from that level to the next, so a skill with a
  // MaxLevel of 5 has four entries.
  for (int level = 1; level < skill.MaxLevel; ++level) info.skillCostList.push_back(CostOf(Dusk, level));
  const int first = chip.Awakening.BaseMaxLevel + step * slot;
  info.skillPreview = {static_cast<int32_t>(skill.SkillId), static_cast<uint8_t>(first),
                       static_cast<uint8_t>(first + step)};
  return info;
}

// The skill in the slot is acquired or raised.
void Awaken(StandInCall& call, auto& reply, bool isNew) {
  CharaItemCommon* item = call.Find(call.Number("ITEMNO"));
  if (!item) return;
  const ChipRef chip = ItemSerializer::Chip::BaseData::SetupParameter(*item);
  const auto slot = static_cast<int>(call.Number("SLOTNO"));
  const auto& skills = chip->Awakening.AllSkills;
  // A skill at level 0 can only be acquired, and one above that only raised, so a request of the
  // wrong kind is refused like a slot that doesn't exist.
  if (slot < 0 || slot >= std::ssize(skills) || isNew != (skills[static_cast<std::size_t>(slot)].Level == 0)) {
    call.result = ResultID::FAILED_ITEM_NOT_HAVING;
    return;
  }
  const auto info = SlotOf(*chip, slot);
  const int level = skills[static_cast<std::size_t>(slot)].Level;
  // Only a last form can be awakened, and only once its level has reached the point where the
  // slot's ten levels begin.
  const bool isTooEarly = chip->Spec.EvolutionID != 0 || chip->Dynamic.Level < info.skillPreview.FromMaxLevel;
  // Skills rise one level at a time: from level 2, TOLEVEL must be 3, and the price is then entry
  // 1 of the list, two pieces for 4000.
  if (isNew ? isTooEarly : call.Number("TOLEVEL") != level + 1)
    call.result = ResultID::FAILED_ILLEGAL_EVO_TARGET_CHIP_LEVEL;
  const auto& cost = isNew ? info.releaseCost : info.skillCostList.at(static_cast<std::size_t>(level - 1));
  // Prices name their material by master number but Pay takes item numbers, so the pack is
  // searched to translate. If nothing in it matches, the map stays empty and the request fails.
  std::map<int64_t, int> material;
  for (auto& need : cost.chipAwakeningMaterialList)
    for (auto& owned : call.account.details.itemsInPack)
      if (owned.masterno == need.masterno) material[owned.itemno] = need.num;
  const int64_t number = item->itemno;
  if (material.empty()) call.result = ResultID::FAILED_ITEM_NOT_HAVING;
  if (call.result != 0 || !call.Pay(cost.price, material)) return;
  item = call.Find(number);
  // Each slot has seven bits of param4, so adding 1 << (7 * slot) raises just that level: for slot
  // 1 this adds 128.
  item->param4 += int64_t{1} << (7 * slot);
  if (isNew) {
    // The parameters are copied before the change, so that whoever else holds the old reference
    // keeps the old maximum level.
    auto extras = New<ChipExParams>(dynamic_cast<const ChipExParams&>(*item->exparams));
    extras->maxlevel = info.skillPreview.ToMaxLevel;
    item->exparams = Ref<CharaItemExParams>(extras);
  }
  reply.removedNoticeList = call.LeftOf(material);
  reply.updateItem = New<CharaItemCommon>(*item);
  reply.updCorran = call.account.details.corran;
}
}  // namespace

void AnswerLaboratory(StandIn& server) {
  server.On([](StandInCall& call, GrindChipResponse& reply) {
    std::map<int64_t, int> material;
    for (auto& [name, value] : call.fields) {
      const auto parts = Split(value, ":");  // to the highest level: with how many of each
      const int64_t number = TryParse<int64_t>(parts.front()).value_or(0);
      // Material comes in two shapes. A MATERIALCHIP field holds one item number and adds one
      // piece each time, while a LEVELMAXMATERIALCHIP field such as "812:5" sets the count of item
      // 812 to 5.
      if (name.starts_with("MATERIALCHIP") && number != 0) ++material[number];
      if (name.starts_with("LEVELMAXMATERIALCHIP")) material[number] = TryParse<int>(parts.back()).value_or(0);
    }
    Grind(call, reply, material);
  });
  server.On([](StandInCall& call, EvolutionChipInfoResponse& reply) {
    const CharaItemCommon* item = call.Find(call.Number("CHIPNO"));
    if (!item) return;
    const auto chip = ItemSerializer::Chip::BaseData::SetupParameter(*item);
    if (chip->Spec.EvolutionID == 0) call.result = ResultID::FAILED_NO_EVOLUTION_CHIP;
    if (call.result != 0) return;
    // The preview doesn't ask for the highest level, so the next form can be seen before it can be
    // had.
    reply.EvolvedChips.push_back(NextFormOf(*chip));
    for (uint16_t index : chip->Spec.ReleaseMaterialID)
      if (index != 0) StandInGoods::SetCount(reply.MaterialChips.emplace_back(MakeChip(index)), 1);
  });
  server.On([](StandInCall& call, EvolutionChipResponse& reply) { Release(call, reply); });
  server.On([](StandInCall& call, ChipAwakeningSetResponse& reply) {
    for (auto& number : call.List("ITEMNO")) {
      // A number that can't be read becomes 0. An item that isn't found ends the answer there,
      // without the material list.
      const CharaItemCommon* item = call.Find(TryParse<int64_t>(number).value_or(0));
      if (!item) return;
      const auto chip = ItemSerializer::Chip::BaseData::SetupParameter(*item);
      auto& set = reply.chipAwakeningSetList.emplace_back();
      set.masterno = item->masterno;
      for (int slot = 0; slot < std::ssize(chip->Awakening.AllSkills); ++slot)
        set.chipAwakeningInfoList.push_back(SlotOf(*chip, slot));
    }
    reply.materialItemCommonList = {MakeChip(Dawn), MakeChip(Dusk)};
  });
  server.On([](StandInCall& call, ChipAwakeningReleaseResponse& reply) { Awaken(call, reply, true); });
  server.On([](StandInCall& call, ChipAwakeningSkillUpResponse& reply) { Awaken(call, reply, false); });
}
