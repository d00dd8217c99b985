/*
 * Fills the window for one chip from the server's set of slots and the steps worked out by
 * Awakening. Show draws the chip and its slots, and for the chosen slot also the awakened form,
 * the material and a message. The caller passes everything again after each change, with the
 * pieces in the order of the chosen step's cost list.
 */
#include "scenes/lobby/chip_lab/awake_windows.hpp"

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "model/item/master_no.hpp"
#include "scenes/lobby/chip_lab/lobby_chip_lab_scene.hpp"
#include "state/global_item.hpp"

using Contents::Text::Database::GetString_UI;

void AwakeChipInfoWindow::OnBuilt() {
  Possession::OnBuilt();
  constexpr float height = 155;
  area.viewport->ScrollRange = {1150, height};
  area.table->Add({row->object, {0, height}});
  for (int column = 0; auto& card : row->object->Children()) card->localPosition.x = static_cast<float>(column++);
  infoText->text = "?";
  grind->Write(LobbyChipLabScene::NameOf(LabPage::Grind));
}

void AwakeChipInfoWindow::ShowSlot(std::size_t place, const Awakening::Chip& shown,
                                   const Awakening::ChipAwakeningSet& set, bool isChosen) {
  const auto step = Awakening::StepOf(shown, set, place);
  auto& slot = *slots[place];
  slot.button->object->name = (step.isAwake ? "Chip_AwakeStatus" : "Chip_SkillStatus") + std::to_string(place);
  const std::string name = step.skill ? step.skill->Name() : "",
                    effect = step.skill ? step.skill->ShortDescription() : "";
  slot.skill->text = Format(GetString_UI("chip_awake_ui_prag_name"), name, effect);
  slot.gauge->object->SetActive(!step.isAwake);
  // A sleeping slot shows its levels at all times, an awake one just while it is chosen and can
  // still rise.
  slot.levels->object->SetActive(step.isAwake || (isChosen && step.cost));
  if (step.isAwake) {
    const auto [before, after] = Awakening::HighestLevels(step, shown, place);
    slot.levels->text = Format("{0} → {1}", before, Format(GetString_UI("chip_awake_ui_awake_afterlv"), after));
  } else {
    slot.gauge->SetSkillData(step.skill->Level, step.skill->MaxLevel, false);
    slot.levels->text = Format("{0} {1} → {2}", GetString_UI("chip_awake_ui_skill_beforelv"), step.skill->Level,
                               Format(GetString_UI("chip_awake_ui_skill_afterlv"), step.skill->Level + 1));
  }
  // Others have to be awakened before, or the chip to be released.
  const bool isLocked = step.isAwake && (place > shown.Awakening.Skills.size() || shown.Spec.EvolutionID != 0);
  // With one skill awake, slot 1 may come next and slot 2 is locked. Before the last form all
  // sleeping slots are.
  slot.lock->Show(isLocked ? std::vector<std::string>{"lock"} : std::vector<std::string>());
  constexpr Color chosen{0.95f, 0.6f, 0}, possible{0.1f, 0.69f, 0.88f}, lacking{0.4f, 0.45f, 0.5f};
  const bool isPossible = Awakening::ObstacleTo(step, shown) == Awakening::Obstacle::None;
  // Being chosen outranks the lock, and the lock outranks what the player could pay for.
  slot.button->Paint(isChosen ? chosen : isLocked ? slot.button->disableColor : isPossible ? possible : lacking);
}

void AwakeChipInfoWindow::Show(const Ref<Awakening::Chip>& shown, const Awakening::ChipAwakeningSet& set, int chosen,
                               const std::vector<Ref<Awakening::Chip>>& pieces) {
  chip->SetUp(shown);
  for (std::size_t i = 0; i < Slots; ++i) {
    // Slots beyond the server's list are hidden and not filled, since StepOf cannot be asked for
    // them.
    slots[i]->object->SetActive(i < set.chipAwakeningInfoList.size());
    if (i < set.chipAwakeningInfoList.size()) ShowSlot(i, *shown, set, static_cast<int>(i) == chosen);
  }
  const auto step = chosen < 0 ? Awakening::Step() : Awakening::StepOf(*shown, set, static_cast<std::size_t>(chosen));
  awakened->object->SetActive(step.isAwake);
  if (step.isAwake) {
    const auto place = static_cast<std::size_t>(chosen);
    const bool isLastForm = shown->Spec.EvolutionID == 0;
    // Previews a copy of the chip with the skills up to this slot. The changes below have to
    // follow SetUp, as they adjust what it has filled in.
    awakened->SetUp(Awakening::AwakenedUpTo(*shown, place));
    if (!isLastForm) awakened->picture->Clear();  // it will look otherwise then
    awakened->awakeRank->object->SetActive(isLastForm);
    awakened->level->object->SetActive(false);
    const int highest = Awakening::HighestLevels(step, *shown, place).second;
    awakened->ChipName->text += "\n→ " + Format(GetString_UI("chip_awake_ui_awake_afterlv"), highest);
    ShowMark(*notYet, !isLastForm || place > shown->Awakening.Skills.size() ? "lock" : "");
  }
  for (std::size_t i = 0; i < Materials; ++i) {
    // Both lists are checked, as both are indexed below. A cost of two materials fills two
    // palettes and hides the other three.
    const bool isNeeded = step.cost && i < step.cost->chipAwakeningMaterialList.size() && i < pieces.size();
    material[i]->object->SetActive(isNeeded);
    if (!isNeeded) continue;
    const auto& need = step.cost->chipAwakeningMaterialList[i];
    const int held =
        Global::item->GetMaterialChipItemCount(ItemSerializer::MasterNO::LongToMasterNO(need.masterno).Index);
    // Exactly enough is enough: 3 of 5 turns red, 5 of 5 does not.
    const std::string text = Format(
        GetString_UI(held < need.num ? "chip_awake_ui_material_error" : "chip_awake_ui_material_now"), held, need.num);
    material[i]->count->text = held < need.num ? "<color=red>" + text + "</color>" : text;
    material[i]->name->text = pieces[i] ? pieces[i]->Name : "";
    if (pieces[i]) material[i]->picture->Show(*pieces[i]);
  }
  const bool isLacking = step.cost && !Awakening::HasMaterial(*step.cost);
  // The message has three cases: too little material, no slot chosen, or a chosen skill with no
  // step left. When a step is chosen and the material suffices, the text is set but hidden.
  materialTextObject->object->SetActive(!step.cost || isLacking);
  materialTextObject->text = GetString_UI(isLacking    ? "labo_dialog_b_26"
                                          : chosen < 0 ? "chip_awake_material_display_not_select"
                                                       : "chip_awake_skill_material_display_all_lvmax");
}
