/*
 * Keeps a list of chips, sorts and filters it through an optional panel and draws it in cells.
 * SetupParameters fills all_, Sort derives shown_ from it, and the numbers of the cells are places
 * in shown_. MessageControl turns messages into calls of the callbacks. The list and the panel
 * take turns on the screen: OpenPanel changes them with a motion, ClosePanel at once, and
 * isPanelOpen_ tells which of them gets the messages.
 */
#include "ui/lists/chip_grid.hpp"

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "resources/main_audio.hpp"
#include "ui/touch_pause.hpp"

using Contents::Text::Database::GetString_UI;

void ChipGrid::OnBuilt() {
  Possession::OnBuilt();
  cells_.Build(GetShape());
}

void ChipGrid::UsePanel(NewChipSortWindow& panel, Definition::Item::SortFilterScene scene) {
  panel_ = &panel;
  panel.object->SetActive(false);
  panel.Initialize(scene);
  // The panel only reports whether to sort. Leaving it is done here, in either case.
  panel.CloseWindowCallback = [this](bool doSort) {
    if (doSort) Sort();
    OpenPanel(false);
  };
}

void ChipGrid::SetupParameters(const std::vector<Ref<Chip>>& chips) {
  all_.clear();
  for (auto& chip : chips) {
    auto entry = New<ChipPaletteParameter>();
    entry->chip = chip;
    all_.push_back(std::move(entry));
  }
  // A list that isn't running yet is sorted by OnActivated.
  if (IsRunning()) SortInPlace();
}

void ChipGrid::SortInPlace() {
  // Has to be read before Sort, which goes back to the top.
  const auto place = list.viewport->CaptureScrollPos();
  Sort();
  list.viewport->ApplyScrollPos(place);
}

void ChipGrid::Sort() {
  // The card reads from this which value to show. Without a panel an entry keeps what it has.
  for (auto& entry : all_) entry->newSortType = panel_ ? panel_->SortType() : entry->newSortType;
  shown_ = panel_ ? panel_->Apply(all_) : all_;
  sortTypeText->text = panel_ ? panel_->GetSortTitle() : "";
  for (auto* button : {&filterOn, &sorting}) (*button)->object->SetActive(panel_ && panel_->IsFilterOn());
  filterOff->object->SetActive(panel_ && !panel_->IsFilterOn());
  // Cells read shown_ whenever they are drawn, so a change of shown_ has to be followed by this
  // call.
  cells_.Show(shown_.size(),
              [this](ChipPalette& card, int entry) { Draw(card, *shown_[static_cast<std::size_t>(entry)]); });
}

void ChipGrid::Redraw() { cells_.Refresh(); }

void ChipGrid::Draw(ChipPalette& card, ChipPaletteParameter& entry) {
  // Comes first, as Setup reads the marks it leaves in the entry.
  Mark(entry);
  card.limits = limits_;
  card.Setup(entry, isDispSimpleDetail_);
}

void ChipGrid::UseSwitchButton(SwitchType shown) {
  switchType_ = shown;
  switching->object->SetActive(shown != SwitchType::None);
  switchingText->text =
      GetString_UI(shown == SwitchType::Material ? "chip_window_tab_name_material" : "chip_window_tab_name_regular");
}

bool ChipGrid::MessageControl(const std::string& message) {
  // An open panel takes every message, even one it has no use for.
  if (isPanelOpen_) {
    panel_->MessageControl(message);
    return true;
  }
  if (auto touch = TouchOf(message, card.name)) {
    list.viewport->Stop();
    const int entry = cells_.EntryOf(touch->number);
    // A touch that belongs to no entry does nothing but still counts as handled.
    if (entry >= 0) touch->isLong ? OnLongTouch(*shown_[entry]) : OnTouch(*shown_[entry]);
    return true;
  }

  const bool isFilterOff = panel_ && message == "Filter_On";
  const bool isPanel = panel_ && (message == "Filter" || message == "Filter_Off");
  const bool isDetail = detailOn->Sent(message) || detailOff->Sent(message);
  const bool isRelease = message == "UIChipReleaseButton" && onRelease;
  const bool isReleaseAll = message == "UIAllReleaseButton" && onReleaseAll;
  const bool isSwitch = switching->Sent(message) && onSwitch;
  if (!isFilterOff && !isPanel && !isDetail && !isRelease && !isReleaseAll && !isSwitch) return false;
  if (isFilterOff) {
    panel_->ClearFilter();
    Sort();
  } else if (isPanel) {
    OpenPanel(true);
  } else if (isDetail) {
    isDispSimpleDetail_ = !isDispSimpleDetail_;
    detailOn->object->SetActive(isDispSimpleDetail_);
    detailOff->object->SetActive(!isDispSimpleDetail_);
    Redraw();
  } else if (isRelease) {
    onRelease();
  } else if (isReleaseAll) {
    onReleaseAll();
  } else {
    // Only asks for the other list. switchType_ changes when UseSwitchButton is called.
    onSwitch(switchType_ == SwitchType::Regular ? SwitchType::Material : SwitchType::Regular);
  }
  return true;
}

void ChipGrid::OnTouch(ChipPaletteParameter& entry) {
  // A banned chip can't be selected, but a long touch still shows its details.
  if (entry.isBan) return Global::mainAudio->System_InterfaceError();
  if (onSelect) onSelect(entry.chip);
}

void ChipGrid::OnLongTouch(ChipPaletteParameter& entry) {
  if (onDetail) onDetail(entry.chip);
}

void ChipGrid::OpenPanel(bool isOpen) {
  // A second request during the motion is dropped, and onPanel isn't told of it.
  if (change_.IsRunning()) return;
  if (onPanel) onPanel(isOpen);
  change_ = Run(CoOpenPanel(isOpen));
}

Task ChipGrid::CoOpenPanel(bool isOpen) {
  Handle<CMotion::Possession> from = front, to = panel_;
  if (!isOpen) std::swap(from, to);
  TouchPause pause;
  co_await from->CoPlay(1);
  from->object->SetActive(false);
  to->object->SetActive(true);
  // Changes halfway, when one side is gone and the other is there to take messages.
  isPanelOpen_ = isOpen;
  co_await to->CoPlay(0);
}

void ChipGrid::ClosePanel() {
  // During the first half of opening isPanelOpen_ is still false, so the motion has to be asked as
  // well.
  if (!isPanelOpen_ && !change_.IsRunning()) return;
  // Stopped first, or the coroutine would go on to show the panel again.
  change_.Stop();
  isPanelOpen_ = false;
  panel_->Restore();
  panel_->object->SetActive(false);
  front->object->SetActive(true);
  front->SelectPlay(0);
  if (onPanel) onPanel(false);
}

std::string PossessionText(int count, int capacity, const std::string& key) {
  // Red only above the capacity: 50 of 50 is not.
  std::string number = count > capacity ? "<color=red>" + ToText(count) + "</color>" : ToText(count);
  return GetString_UI(key) + Format(" {0}<color=\"#688ca7\">/</color>{1}", number, capacity);
}
