/*
 * Fills a ScrollTable with rows made from templates and finds the row behind a button's message.
 * AddButtonCotrol gives the buttons of a row their own names, and MessageControl looks an incoming
 * name up among them and hands row and former name to m_onBtnClick. Scroll positions go through
 * UIScroll. A light table needs its rows added before SetupLightScroll, which takes the row size
 * from them.
 */
#include "ui/ui_scroll_controller.hpp"

#include <algorithm>

#include "base/number.hpp"
#include "definitions/calc.hpp"
#include "engine/physics.hpp"
#include "ui/ui_scroll_bar.hpp"

UIScrollController::UIScrollController(ScrollTable* table, UIScroll* scroll) : m_scrollTable(table), m_scroll(scroll) {
  for (UIScrollBar* bar : {scroll->scrollBarH.Get(), scroll->scrollBarV.Get()})
    if (bar) bar->MinimumLock = 64;
  Clear();
}

// The button counter goes on, so a late message from a removed button can't match a new one.
void UIScrollController::Clear() {
  m_scrollItemBtnControlList.clear();
  m_scrollTable->RemoveAllChildren();
}

SceneObject* UIScrollController::Add(const ObjectTemplate& rowTemplate, std::optional<float> size) {
  SceneObject* row = Instantiate(rowTemplate, m_scrollTable->object);
  if (!row) return nullptr;
  if (!size) size = m_scrollTable->Along(row->GetOrAdd<BoxCollider2D>()->size);
  bool isVertical = m_scrollTable->arrangement == ScrollTable::Arrangement::Vertical;
  m_scrollTable->Add({row, isVertical ? Vec2{0, *size} : Vec2{*size, 0}});
  return row;
}

void UIScrollController::Remove(int index) {
  if (index < 0 || index >= m_scrollTable->GetCount()) return;
  // Fetched before the table drops the row, because the index then no longer stands for it.
  SceneObject* row = GetTableContents()[index].TableObject;
  std::erase_if(m_scrollItemBtnControlList, [&](auto& control) { return control.m_root == row; });
  m_scrollTable->Remove(row);
  if (row) row->Destroy();
}

int UIScrollController::GetTableContentsIndex(const SceneObject* item) const {
  auto& rows = GetTableContents();
  auto found = std::find_if(rows.begin(), rows.end(), [&](auto& row) { return row.TableObject == item; });
  return found == rows.end() ? -1 : static_cast<int>(found - rows.begin());
}

void UIScrollController::AddButtonCotrol(SceneObject* item, const std::vector<SceneObject*>& buttonList) {
  for (SceneObject* button : buttonList) {
    // All buttons of one call share a number, so their names must differ: "Buy" and "Info" become
    // "Buy_0" and "Info_0". The former name is stored before it is changed.
    m_scrollItemBtnControlList.push_back({item, button, button->name});
    button->name += "_" + std::to_string(m_totalButtonControlIndex);
  }
  ++m_totalButtonControlIndex;
}

// The callback gets copies of the names, since removing the row erases the entry that holds the
// original one.
void UIScrollController::MessageControl(std::string_view message) {
  for (auto& [row, button, originalName] : m_scrollItemBtnControlList) {
    if (!button || button->name != message) continue;
    // The screen may remove the row.
    if (m_onBtnClick) m_onBtnClick(row, std::string(message), std::string(originalName));
    // Going on would be wrong after the callback, which may have erased entries of the list being
    // walked.
    return;
  }
}

void UIScrollController::SetScroll(float offset) { m_scroll->ApplyScrollPos({offset}); }
// The argument's type decides: SetScroll(3) goes to the start of the fourth row, SetScroll(3.0f)
// to an offset of three units.
void UIScrollController::SetScroll(int index) { SetScroll(m_scrollTable->StartOf(index)); }

void UIScrollController::LoadScrollPosition() {
  if (m_scrollPosCaptureInfo) m_scroll->ApplyScrollPos(*m_scrollPosCaptureInfo);
}

int UIScrollController::GetNeedLightScrollItemNum(float size) const {
  // A window of 400 and rows of 100 need 4 + 3 = 7 rows. It reckons with ScrollRange, even where a
  // panel sets the window's real size.
  return To<int>(Calc::Ratio(m_scrollTable->Along(m_scroll->ScrollRange), size)) + 3;
}

void UIScrollController::SetupLightScroll(int itemTotalNum, ScrollTable::ListItemMovedCallback callback) {
  int size = To<int>(m_scrollTable->StartOf(1));
  m_scrollTable->IsLightScroll = true;
  m_scrollTable->SetupLightScroll(size, itemTotalNum, std::move(callback));
}
