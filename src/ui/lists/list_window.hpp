#pragma once
#include "engine/text_mesh.hpp"
#include "ui/lists/cell_list.hpp"
#include "ui/motion/possession.hpp"
#include "ui/ui_common_button.hpp"

// A window with a title and a list. Its rows are a component that says how it is named and how high it is.
//   struct MailRow : Component {
//     static constexpr const char* Name = "MailRow";
//     static constexpr float Height = 100;
//     Child<TextMesh> subject{this, "Subject"};
//     Child<UIButton> open{this, "MailButton"};
//     void SetNumber(int number) { open->object->name += std::to_string(number); }
//   };
//   window->rows.Show(mails.size(), [this](MailRow& row, int i) { … });
//   if (int i = window->rows.Touched(press, "MailButton"); i >= 0) co_await CoRead(mails[i]);
template <class Row>
class ListWindow : public CMotion::Possession {
 public:
  Child<TextMesh> windowTitle{this, "Title"};
  Child<SceneObject> head{this, "Head"};  // for what the window has above the list
  ScrollArea list{this, "List"};
  Template<Row> row{list.table, Row::Name};
  CellList<Row> rows{list, row};

  void OnBuilt() override {
    Possession::OnBuilt();
    const float seen = list.viewport->ScrollRange.y / Row::Height;
    rows.Build({.rows = static_cast<int>(seen) + 3, .space = {0, Row::Height}});
  }
};

// The button of the list that is open stands out and leads nowhere.
inline void MarkTab(UICommonButton& tab, bool isOpen) {
  tab.disableColor = {243 / 255.0f, 152 / 255.0f, 0};
  tab.Enable(!isOpen);
}
