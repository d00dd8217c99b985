/*
 * Shows which chips a scratch offers and what a series of draws has given. PickupList is shared by
 * two windows: one adds a section for each rarity, the other a single section for a grade. The
 * result window instead merges equal prizes into counted lines of text. All of this happens in
 * Fill, from the pattern's lists.
 */
#include "ui/dialog/scratch_dialogs.hpp"

#include <algorithm>
#include <set>

#include "content/text_database.hpp"
#include "model/item/chip.hpp"
#include "ui/dialog/dialog_window.hpp"
#include "ui/dialog/scrolling_text.hpp"
#include "ui/lists/cell_list.hpp"
#include "ui/lists/item_picture.hpp"
#include "ui/lists/marks.hpp"
#include "ui/ui_common_button.hpp"

using Contents::Text::Database::GetString_UI;

using Grade = DialogManager::PointGachaWindow::Grade;

namespace {
struct PickupScratchIcon : Component {
  Child<ItemPicture> picture{this, "Icon", [](ItemPicture& part) {
                               part.placeholder = "d_0135";
                               part.icon->pixelRatio = 1;
                             }};
  Child<ChipRarityEffect> rarity{this, "Rarity"};
  Child<TextMesh> name{this, "Name"};

  void Show(const Parameter::Item::Chip::BaseData& chip, bool isDrawn) {
    picture->Show(chip);
    rarity->Show(chip.Rarity, chip.Kind);
    // A chip the player already has gets a check mark and grey text; for others the colour is set
    // back to the default.
    name->text = isDrawn ? "✓ " + chip.Name : chip.Name;
    name->color = isDrawn ? Color{0.5f, 0.5f, 0.5f, 1} : Color();
    object->SetActive(true);
  }
};

struct PickupLine : CellRow {
  static constexpr int Icons = 4;
  // The icons start hidden, so places that no chip fills in the last line stay empty.
  Children<PickupScratchIcon> icons{this, "Chip", Icons, Hidden};

  PickupLine() {
    for (int i = 0; i < Icons; ++i) icons[i]->object->localPosition.x = static_cast<float>(i);  // columns
  }
};

// Chips below their rarity.
struct PickupList : ScrollArea {
  using ScrollArea::ScrollArea;
  Template<TextMesh> heading{table, "RarityTitle"};
  Template<PickupLine> line{table, "PickupLine"};

  // Adds a heading and the chips below it. A negative rarity, the default, takes all chips of the
  // pattern.
  void Add(const std::string& title, const DialogManager::PickupScratchWindow& pattern, int rarity = -1) {
    TextMesh* above = heading.Instantiate(table->object);
    above->text = title;
    table->Add({above->object, {0, 34}});
    PickupLine* last = nullptr;
    int count = 0;
    for (std::size_t i = 0; i < pattern._chipList.size(); ++i) {
      const auto& chip = *pattern._chipList[i];
      if (rarity >= 0 && chip.Rarity != rarity) continue;
      // Counts the chips that passed the filter, not the index in the list. Six matching chips
      // make one line of four and one of two, wherever they stand. The first match always creates
      // a line, so last is not null below.
      if (count % PickupLine::Icons == 0) {
        last = line.Instantiate(table->object);
        table->Add({last->object, {0, 152}});
      }
      const auto& drawn = pattern._chipSelectedList;
      // The index i refers to the unfiltered list, as the list of drawn chips does. That list may
      // be shorter; chips beyond its end count as not drawn.
      last->icons[count++ % PickupLine::Icons]->Show(chip, i < drawn.size() && drawn[i] != 0);
    }
  }
};

struct PickupWindow : DialogWindow<DialogManager::PickupScratchWindow> {
  Child<TextMesh> title{window, "DialogTitle"}, message{window, "DialogMessage"};
  PickupList chips{window, "Scroll"};
  Child<SceneObject> buttons{window, "Body/Offset/ButtonOffset", [](SceneObject& row) {
                               row.localPosition = {0, -260, -100};
                             }};

  void Fill() override {
    // The set drops duplicates and sorts downwards: chips of rarity 12, 13 and 12 give the
    // headings 13 and 12.
    std::set<int, std::greater<>> rarities;
    for (auto& chip : pattern->_chipList) rarities.insert(chip->Rarity);
    for (int rarity : rarities)
      chips.Add(Format(GetString_UI("scratch_pickup_select_fix_rarity"), rarity), *pattern, rarity);
  }
};

struct PointWindow : DialogWindow<DialogManager::PointGachaWindow> {
  Child<TextMesh> title{window, "Title"}, body{window, "Body"};
  PickupList chips{window, "Scroll"};
  Child<DialogButtons> buttons{
      window, "Buttons",
      ButtonRow({{"UIDialogPickupFixButton", "button_yes"}, {"UIDialogPickupBackButton", "button_return"}})};

  void Fill() override {
    title->text = GetString_UI("scratch_gc_discharge_title");
    body->text = GetString_UI("scratch_gc_discharge_body");
    // The rarity falls as the value of the grade rises: a value of 3 gives 13. A hidden grade
    // gives 0, and for GradeSP the number is not used.
    const int rarity = pattern->_grade == Grade::GradeHide ? 0 : 16 - static_cast<int>(pattern->_grade);
    const std::string line =
        pattern->_grade == Grade::GradeSP ? "SP" : Format(GetString_UI("scratch_pickup_select_fix_rarity"), rarity);
    // No rarity is passed, so the grade's heading stands above all chips, whatever their own
    // rarity.
    chips.Add(line, *pattern);
  }
};

// Each prize once, what is special first.
struct ResultWindow : DialogWindow<DialogManager::GachaResultItemListWindow> {
  Child<TextMesh> title{window, "Title"}, body{window, "Body"};
  ScrollingText list{window, "Scroll"};
  Child<DialogButtons> buttons{window, "Buttons", ButtonRow({{"UIDialogCloseButton", "button_close"}})};

  void Fill() override {
    title->text = GetString_UI("sratch_result_item_list_dialog_t");
    body->text = GetString_UI("sratch_result_item_list_dialog_b");
    if (pattern->nextBonusCount > 0)
      body->text += "\n" + Format(GetString_UI("sratch_result_item_list_dialog_b_bonus"), pattern->nextBonusCount);

    struct Line {
      std::string name;
      int count;
      bool isHighlight;
    };
    // A copy, so that sorting leaves the pattern's list in the order of the draws.
    auto prizes = pattern->itemList;
    // Popular counts 2 and highlighted 1, so prizes with both come first, then popular, then
    // highlighted, then the rest. Equal ones keep the order of the draws.
    std::ranges::stable_sort(prizes, std::greater(),
                             [](auto& prize) { return 2 * prize.isPopular + prize.isHighlight; });
    std::vector<Line> lines;
    for (auto& [item, isPopular, isHighlight] : prizes) {
      auto line = std::ranges::find(lines, item->Name, &Line::name);
      // Takes the iterator that insert returns, since growing the vector may invalidate the old
      // one.
      if (line == lines.end()) line = lines.insert(line, {item->Name, 0, false});
      ++line->count;
      // One highlighted prize is enough to colour the merged line. A plain A, a popular B and a
      // highlighted A give B once, then A twice in yellow.
      line->isHighlight |= isHighlight;
    }
    // The room is counted after merging, by lines and not by prizes.
    list.MakeRoom(static_cast<int>(lines.size()));
    for (auto& [name, count, isHighlight] : lines) {
      const std::string text = Format(GetString_UI("sratch_result_item_list_dialog_item"), name, count);
      list.message->text += (isHighlight ? "<color=yellow>" + text + "</color>" : text) + "\n";
    }
  }
};
}  // namespace

void RegisterScratchDialogs() {
  RegisterDialog<PickupWindow>("Prefabs/DialogPickupChipDecisionWindow");
  RegisterDialog<PointWindow>("Prefabs/PointScratchDischargeDialog");
  RegisterDialog<ResultWindow>("Prefabs/ScratchResultItemListDialog");
}
