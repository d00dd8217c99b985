// What the client tells the server about the way the player has played.
#include "net/messages/play_report.hpp"

#include <algorithm>
#include <set>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/function_id.hpp"
#include "definitions/global.hpp"
#include "model/item/addon.hpp"
#include "scenes/quest/result/quest_report.hpp"
#include "state/global_chip.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "status/chip_utility.hpp"

using Definition::FunctionID;
using Definition::Item::ChipSlot;
using ItemSerializer::MasterNO::MasterNOToLong;
using Chip = Parameter::Item::Chip::BaseData;

namespace {
// The length of the chip arrays in this file. The lists of report fields below have one entry for
// each slot.
constexpr int Slots = 6;

// Indexed by slot, with a null where no chip is set. Both functions below test for that before
// they read a chip.
std::array<Ref<Chip>, Slots> ChipsInUse() {
  std::array<Ref<Chip>, Slots> chips;
  for (int slot = 0; slot < Slots; ++slot) chips[slot] = Global::chip->GetChipBaseData(static_cast<ChipSlot>(slot));
  return chips;
}

}  // namespace

// Collects the measurements of the quest and the equipment at the time of the call. Each
// measurement may be absent, and then its fields keep the values of a new report.
Ref<Tarvex::Common::O::Quest::PlayReport> MakePlayReport() {
  const GlobalQuest& quest = *Global::quest;
  const auto& data = quest.dataAggregate;
  auto report = New<Tarvex::Common::O::Quest::PlayReport>();
  if (const auto& actions = data.actorActionDataMeasurement) {
    const auto& player = actions->PlayerActionData;
    report->attackDamage = actions->GetAttackTotalDamage();
    report->normalAttackActionCount = actions->GetNormalAttackActionTotalCount();
    report->maxDamage = actions->GetTotalMaxDamage();
    report->takenDamage = player.TakenDamage;
    report->numOfTimesTakenDamaged = player.NumOfTimesTakenDamaged;
    report->consumCP = player.ConsumCP;
    report->avoidActionCount = player.AvoidActionCount;
    // Dodges by skill and by action together: 3 and 4 give 7, while avoidActionCount above holds
    // only the 4.
    report->avoidCount = static_cast<int32_t>(player.skillAvoidCount + player.AvoidActionCount);
    report->jaCount = player.JACount;
    report->downCount = player.DownCount;
    report->useActiveChipCount = static_cast<int32_t>(player.UseActiveChipCount);
    report->useSupportChipCount = static_cast<int32_t>(player.UseSupportChipCount);
    report->useDamageBombChipCount = static_cast<int32_t>(player.UseBombChipCount);
    report->usePATEChipCount = static_cast<int32_t>(player.UsePATEChipCount);
    // The order is that of abnormalCount, from burn at 0 to panic at 5. Moving a name here would
    // send the count under another ailment.
    uint32_t* const ailments[]{&report->burnCount,   &report->freezeCount, &report->shockCount,
                               &report->mirageCount, &report->poisonCount, &report->panicCount};
    for (std::size_t i = 0; i < std::size(ailments); ++i) *ailments[i] = player.abnormalCount[i];
    // This array has an order of its own: poison is 1 here but 4 among the counts above.
    report->burnDamage = player.abnormalDamage[0];
    report->poisonDamage = player.abnormalDamage[1];
    // One field for each slot, so that the loop can copy by index what the message keeps as
    // separate members.
    uint32_t* const uses[]{&report->chipInvokeCount0, &report->chipInvokeCount1, &report->chipInvokeCount2,
                           &report->chipInvokeCount3, &report->chipInvokeCount4, &report->chipInvokeCount5};
    for (std::size_t i = 0; i < std::size(uses); ++i) *uses[i] = player.chipInvokeCount[i];
  }
  if (const auto& buffs = data.buffDataMeasurement) {
    // Only survival has a store, so without its data the total is reckoned with a ratio of 0.
    const float shop = data.survivalDataMeasurement ? data.survivalDataMeasurement->CalcStoreAttackUpSkillRatio() : 0;
    report->attackUpBuffTotal = buffs->GetAttackUpBuffTotalValue(shop);
    report->maxCpUpBuffTotal = buffs->BonusPanelEffectMaxCpUp;
    report->attributeUpBuffTotal = buffs->GetAttributeUpBuffTotalValue();
  }
  if (const auto& deck = data.deckDataMeasurement) {
    report->deckEvaluationScore = deck->EvaluationScore;
    report->paletteTotalCost = deck->PaletteTotalCost;
    report->linkChipTotalCost = deck->LinkChipTotalCost;
  }
  // Sent in thousandths: 12.5 becomes 12500.
  report->battleLapsedTime = To<int>(quest.TotalBattleLapsedTime * 1000);

  // These three lists turn a slot into its field, so each has to name its fields in the order of
  // the slots.
  int64_t* const numbers[]{&report->chipSlot1MasterNo, &report->chipSlot2MasterNo, &report->chipSlot3MasterNo,
                           &report->chipSlot4MasterNo, &report->chipSlot5MasterNo, &report->chipSlot6MasterNo};
  int32_t* const companions[]{&report->gearmaidId1, &report->gearmaidId2, &report->gearmaidId3,
                              &report->gearmaidId4, &report->gearmaidId5, &report->gearmaidId6};
  int32_t* const elements[]{&report->chipElement1, &report->chipElement2, &report->chipElement3,
                            &report->chipElement4, &report->chipElement5, &report->chipElement6};
  // A set, as the report wants the number of different elements and not of chips.
  std::set<int32_t> kinds;
  const auto chips = ChipsInUse();
  for (int slot = 0; slot < Slots; ++slot) {
    const auto& chip = chips[slot];
    *elements[slot] = chip ? static_cast<int32_t>(chip->Spec.Element) : -1;
    // An empty slot has sent -1 as its element by now. Its master number and companion id are left
    // as they were in the new report.
    if (!chip) continue;
    *numbers[slot] = MasterNOToLong(*chip);
    *companions[slot] = chip->Spec.GearmaidID;
    // A chip whose element is -1 doesn't count as a kind. Elements 1, 1, 3 and -1 make a total of
    // 2.
    if (*elements[slot] != -1) kinds.insert(*elements[slot]);
    // Rarity is summed only for the slots below PlayerMax, while the elements and the kinds of
    // chip are taken from all six.
    if (slot < static_cast<int>(ChipSlot::PlayerMax)) report->totalRarity += chip->Rarity;
    // These four are added to and not assigned, so a later chip that doesn't match can't wipe out
    // what an earlier one has set.
    report->isEquipActiveChip += chip->Dynamic.AbilityType == 1;
    report->isEquipSupportChip += chip->Dynamic.AbilityType == 2;
    report->isEquipPATEChip += ChipUtility::Checker::IsPATEChip(*chip);
    report->isEquipBombChip += ChipUtility::Checker::IsBombChip(*chip);
  }
  report->totalElementNum = static_cast<int32_t>(kinds.size());

  const int palette = Global::player->Equipment->PaletteIndex;
  report->totalCost = Global::chip->GetPalletTotalCost(palette);
  // With no weapon in the palette, both weapon fields stay as they were.
  if (const auto weapon = Global::item->Weapon(palette)) {
    report->equipWeaponMasterNo = MasterNOToLong(*weapon);
    report->equipWeaponAttribute = static_cast<int32_t>(weapon->Spec.Attribute);
  }
  report->settingClass = static_cast<int32_t>(Global::player->Avatar.VessaClass);
  return report;
}

// The names are the server's too: they aren't translated.
Tarvex::Common::O::Quest::FormData MakeFormData() {
  // Stands for an empty slot, a missing child chip and a missing unit alike.
  const std::string nothing = "装備なし";
  const int palette = Global::player->Equipment->PaletteIndex;
  // A chip with level 50 and ability level 10 reads "Name Lv:50 AbLv:10".
  const auto nameOf = [](const Chip& chip) {
    return Format("{0} Lv:{1} AbLv:{2}", chip.Name, chip.Dynamic.Level, chip.Dynamic.AbilityLevel);
  };
  Tarvex::Common::O::Quest::FormData form;
  const auto chips = ChipsInUse();
  for (int slot = 0; slot < Slots; ++slot) {
    form.chipNames[slot] = chips[slot] ? nameOf(*chips[slot]) : nothing;
    if (chips[slot]) {
      // Awakened skills are numbered from 1 in their own order and appended without a space, as in
      // "AbLv:10AwakeSkill1Lv:3".
      int number = 0;
      for (auto& skill : chips[slot]->Awakening.Skills)
        form.chipNames[slot] += Format("AwakeSkill{0}Lv:{1}", ++number, skill.Level);
    }
    // Only the first child is named. The list can be empty or begin with a null, and both count as
    // nothing.
    const auto children = Global::chip->GetChildChipList(static_cast<ChipSlot>(slot));
    form.childChipNames[slot] = children.empty() || !children[0] ? nothing : nameOf(*children[0]);
  }
  const auto weapon = Global::item->Weapon(palette);
  // Bare hands have a text of their own, unlike the other empty places.
  form.weaponName = weapon ? Format("{0} Lv:{1}", weapon->Name, weapon->Dynamic.Grind) : "素手";
  for (std::size_t i = 0; i < form.unitNames.size(); ++i) {
    // The cast gives null for an empty slot as well as for an addon of another type, so both are
    // reported as nothing.
    const auto unit = std::dynamic_pointer_cast<Parameter::Item::Addon::BaseData>(
        Global::item->GetAddonData(palette, static_cast<Definition::Item::UnitSlot>(i)));
    form.unitNames[i] = unit ? Format("{0} Lv:{1}", unit->Name, unit->Dynamic.Grind) : nothing;
  }
  form.className = Contents::Text::Database::GetName_UI_VessaClass(Global::player->Avatar.VessaClass) +
                   " Lv:" + ToText(Global::player->Amass.Level);
  return form;
}
