/*
 * Fills the window for the palette in use: page, slots, the first chip's effect, rating and
 * status. It is a snapshot of the player's equipment, so Show has to be called again after every
 * change.
 */
#include "scenes/lobby/palette/palette_top.hpp"

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/palette_edits.hpp"
#include "status/deck_evaluation/evaluator.hpp"

using namespace Contents::Text::Database;

void WindowTop::OnBuilt() {
  Possession::OnBuilt();
  // Lands below the slots, whose rows were added when palette was constructed.
  list.table->Add({guard->object, {0, 50}});
  list.viewport->ScrollRange = {760, 410};  // all of it can be seen
  assistTitle->text = GetString_UI("palette_equip_assist_chip_button");
}

void WindowTop::Show() {
  const auto& worn = *Global::player->Equipment;
  // The index counts from 0 and the text from 1: index 1 of 5 palettes reads "2 / 5".
  palette.pages->text->text =
      Format("{0} <color=\"#688ca7\">/</color> {1}", worn.PaletteIndex + 1, worn.Palette.size());
  palette.Show(PaletteEdits::InUse());

  // Null when the first slot is empty; the explanation is then cleared rather than left over from
  // the palette before.
  const auto boost = Global::item->Chip(worn.PaletteIndex, Definition::Item::ChipSlot::Slot1);
  const auto explain = boost ? GetInformation_Name(Contents::TextID::Name_Chip_AbilityEffectExplain,
                                                   static_cast<int>(boost->Static.Function))
                             : nullptr;
  AbilityExplainText->text = explain ? SlotNumber(0) + explain->Name : "";
  const auto rating = DeckEvaluation::EvaluatePalette();
  assessment->points->text = FormatValue(rating.EvaluationScore, "N0");
  assessment->rank->text = ToText(rating.Rank);
  status->Show();
  guard->SetViewStatus();
}
