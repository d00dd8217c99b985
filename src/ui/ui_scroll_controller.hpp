#pragma once
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/declared.hpp"
#include "ui/ui_scroll.hpp"

// Builds a list from a template of its rows and tells which row a button belongs to.
class UIScrollController {
 public:
  // The row, the name of the button and the name that it had before it was registered.
  std::function<void(SceneObject*, const std::string&, const std::string&)> m_onBtnClick;

  UIScrollController(ScrollTable* table, UIScroll* scroll);

  void Clear();
  SceneObject* Add(const ObjectTemplate& rowTemplate,
                   std::optional<float> size = {});  // without one that of its outline
  void Remove(int index);
  const std::vector<TableContents>& GetTableContents() const { return m_scrollTable->GetObject(); }
  int GetTableContentsIndex(const SceneObject* item) const;  // -1 when it isn't there

  // Buttons get names that no other button of the list has: "Buy" becomes "Buy_0", "Buy_1" and so on.
  void AddButtonCotrol(SceneObject* item, const std::vector<SceneObject*>& buttonList);
  void MessageControl(std::string_view message);  // the screen passes every message on

  void SetScroll(float offset);
  void SetScroll(int index);
  void SetScrollRangeY(float rangeY) { m_scroll->ScrollRange.y = rangeY; }
  void SaveScrollPosition() { m_scrollPosCaptureInfo = m_scroll->CaptureScrollPos(); }
  void LoadScrollPosition();  // the saved one, if there is one

  int GetNeedLightScrollItemNum(float size) const;  // how many rows of that size a light table needs
  void SetupLightScroll(int itemTotalNum, ScrollTable::ListItemMovedCallback callback);  // with rows like the first one
  void ResetLightScroll() { m_scrollTable->ResetLightScroll(); }
  int TopIndex() const { return m_scrollTable->tIdx(); }

 private:
  struct ScrollItemButton {
    Handle<SceneObject> m_root, m_btn;
    std::string m_originalButtonName;
  };

  Handle<ScrollTable> m_scrollTable;
  Handle<UIScroll> m_scroll;
  std::optional<UIScroll::ScrollPosCapturedInfo> m_scrollPosCaptureInfo;
  int m_totalButtonControlIndex = 0;
  std::vector<ScrollItemButton> m_scrollItemBtnControlList;
};
