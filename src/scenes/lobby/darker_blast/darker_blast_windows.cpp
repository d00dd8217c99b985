/*
 * Draws a darker blast's state, lists what the chosen chips would give it, and fills the grids
 * from which those chips are picked. The windows share the scene's DarkerBlasParameter:
 * selectChipList holds the meal and Chosen() the blast, so Mark and DarkerBlastInfo::Show follow
 * whatever the scene last put there. DarkerBlastView counts down by itself each frame and sends
 * Due when the time has passed.
 */
#include "scenes/lobby/darker_blast/darker_blast_windows.hpp"

#include <algorithm>
#include <cmath>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/scene/scene.hpp"
#include "state/give_away.hpp"
#include "state/global_item.hpp"

using namespace Parameter::DarkerBlast;
using Contents::Text::Database::GetString_UI;

// Rounds down and adds one, so a part of a minute counts as a whole one: 125.5 minutes left become
// 126, shown as 02 : 06.
std::string TimeUntil(DateTime end) {
  const int minutes = To<int>(std::floor((end - DateTime::Now()).TotalMinutes())) + 1;
  return Format("{0}{1:00} : {2:00}", GetString_UI("dakerblast_time"), minutes / 60, minutes % 60);
}

void DarkerBlastView::Show(const DarkerBlastType& shown) {
  atlasIcon_->Show({ItemIconManager::TargetID::DarkerBlast, shown.type});
  textName_->text = shown.name;
  textDakerPoint_->text = Format("{0:#,0}", shown.point);
  giveNum_->text = Format(GetString_UI("darkerblast_give_num_format"), shown.synthNum);
  due_ = shown.IsHungry() ? std::nullopt : std::optional(shown.nextResetTime);
  OnFrame();
}

// The text is emptied first, so a hungry blast or one whose time has passed shows no old
// countdown.
void DarkerBlastView::OnFrame() {
  textTime_->text = "";
  if (!due_) return;
  if (*due_ > DateTime::Now())
    textTime_->text = TimeUntil(*due_);
  else if (overdue_.IsToAsk(*due_))
    Scene::Message(Due);
}

namespace {
struct FoodLine : Component {
  Child<ItemPicture> picture{this, "Icon"};
  Child<TextMesh> points{this, "Points"};

  float Fill(const Parameter::Item::Chip::BaseData& chip, int exp) {
    constexpr float height = 89;
    picture->Show(chip);
    points->text = Format("{0}: {1} {2:#,0}", chip.Name, GetString_UI("darkerblast_grind_point"), exp);
    return height;
  }
};
}  // namespace

void DarkerBlastInfo::OnBuilt() {
  Possession::OnBuilt();
  constexpr float width = 900, height = 110;
  for (auto* part : {&head, &area}) part->viewport->ScrollRange = {width, height};
  head.table->Add({view->object, {0, height}});
}

// Needs a chosen blast, which CoFeed's loop checks. The rows are cleared because it runs again
// after every touch.
void DarkerBlastInfo::Show(DarkerBlasParameter& blasts) {
  view->Show(*blasts.Chosen());
  rows.Clear();
  for (auto& chip : blasts.selectChipList) rows.Add<FoodLine>(*chip, blasts.ExpOf(*chip));
}

// isRegular_ has to be set before Fill, which picks the chips by it, and blasts_ before Mark reads
// it.
void DarkerBlastChipWindow::Setup(DarkerBlasParameter& blasts, SwitchType type) {
  using Definition::Item::SortFilterScene;
  blasts_ = &blasts;
  isRegular_ = type == SwitchType::Regular;
  SetupChipSortFilterInfo(isRegular_ ? SortFilterScene::DarkerBlast : SortFilterScene::MaterialChip);
  UseSwitchButton(type);
  Fill();
}

void DarkerBlastChipWindow::Fill() {
  auto chips = isRegular_ ? Global::item->GetRegularChip() : Global::item->GetMaterialChip();
  std::erase_if(chips, [this](auto& chip) {
    return isRegular_ ? !GiveAway::IsFree(*chip) : chip->Type == Definition::Item::TypeID::TradeMaterial;
  });
  SetupParameters(chips);
}

void DarkerBlastChipWindow::Mark(ChipPaletteParameter& entry) const {
  const auto taken = std::ranges::count(blasts_->selectChipList, entry.chip);
  entry.isSelected = taken > 0;
  // A stack of material can be in the meal several times: taken three times, it gets -3.
  entry.materialValue = -static_cast<int>(taken);
  entry.isBonus = blasts_->HasBonus(*entry.chip);
  const auto* blast = blasts_->Chosen();  // none when the list that came after its meal is without it
  const bool isFull = blast && blasts_->selectChipList.size() >= blast->MostFood();
  // A chip that is already in the meal is not banned even when the meal is full, so that it can
  // still be taken out.
  entry.isBan = taken == 0 && (isFull || !GiveAway::IsFree(*entry.chip));
  entry.isFade = entry.isSelected || entry.isBan;
}
