/*
 * Fills one row with a required item's icon, name, rate and bar, where the rate is measured
 * against meterMax. Setup draws the resting state; ShowGain builds on it and starts the pulse if
 * the rate has risen, which OnFrame then animates.
 */
#include "scenes/lobby/collecting/collect_sheet_required_items_ui.hpp"

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/collect_search.hpp"
#include "model/item/master_no.hpp"
#include "ui/lists/item_ui.hpp"

using Definition::CollectSearch::CollectSearchSettings::meterMax;

namespace {
// The float division keeps the fraction: a quarter of meterMax gives "25.00".
std::string PercentOf(int rate) {
  return Format("{0:F2}", static_cast<float>(rate * 100) / meterMax) +
         Contents::Text::Database::GetString_UI("base_item_per");
}
}  // namespace

void CollectSheetRequiredItemsUI::Setup(const Item& item) {
  // A dropped item fills the bar, whatever its rate says.
  const int rate = item.isDropped ? meterMax : item.subjugationRate;
  ShowMark(*itemTypeIcon_, ConstItem::MiniIconOf(ItemSerializer::MasterNO::LongToMasterNO(item.masterNo)));
  text_->text = item.name + "  " + (item.isDropped ? "✓" : PercentOf(rate));
  uiMeter_->StartMeter(100, static_cast<float>(rate) * 100 / meterMax);
  isPulsing_ = false;
}

void CollectSheetRequiredItemsUI::ShowGain(const Item& item, int before) {
  // Must come first, since it overwrites the text and clears the pulse.
  Setup(item);
  text_->text = item.name + "  " + PercentOf(before) + " → " + PercentOf(item.subjugationRate);
  isPulsing_ = item.subjugationRate > before;
}

void CollectSheetRequiredItemsUI::OnFrame() {
  if (isPulsing_) uiMeter_->object->Demand<AtlasSprite>("")->color.a = PulsingAlpha();
}
