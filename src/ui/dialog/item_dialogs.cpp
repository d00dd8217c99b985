#include "ui/dialog/item_dialogs.hpp"

#include "ui/dialog/dialog_window.hpp"
#include "ui/scroll_table.hpp"

namespace {
struct ItemRow : Component {
  Child<TextMesh> text{this, "Text"};
};

// A list of names.
struct ItemList : Group {
  using Group::Group;
  Child<ScrollTable> table{this, "ScrollTarget"};
  Template<ItemRow> row{table, "DialogItem"};

  void Add(const std::string& name) {
    ItemRow* item = row.Instantiate(table->object);
    item->text->text = name;
    table->Add({item->object, {540, 40}});
  }
};

struct GetItemWindow : DialogWindow<DialogManager::GetItem> {
  Child<TextMesh> title{window, "DialogTitle"}, message{window, "DialogMessage"};
  Child<SceneObject> buttons{window, "ButtonOffset"};
  ItemList items{window, "GetItems"};

  void Fill() override {
    for (auto& name : pattern->ItemNameArray) items.Add(name);
  }
};
}  // namespace

void RegisterItemDialogs() { RegisterDialog<GetItemWindow>("Prefabs/DialogGetItem"); }
