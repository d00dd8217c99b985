/*
 * Shows the windows of the lab: what feeding a darker blast has brought, the material for a chip's
 * highest level, the question before an awakening or a raised skill, and its result. Materials
 * appear in MaterialCells, and MaterialWindow, the base of the two windows that have them, holds
 * back the end of CoShow for their pictures. The two awakening windows serve both cases through
 * the pattern's isAwake, which picks the keys of the texts and the parts to show.
 */
#include "ui/dialog/lab_dialogs.hpp"

#include "base/dictionary.hpp"
#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "engine/wait.hpp"
#include "model/item/chip.hpp"
#include "scenes/lobby/darker_blast/dialog_darker_blast_result.hpp"
#include "state/global_item.hpp"
#include "state/item_names.hpp"
#include "ui/awake_skill_gauge.hpp"
#include "ui/dialog/contents_window.hpp"
#include "ui/dialog/scroll_area.hpp"
#include "ui/lists/item_picture.hpp"
#include "ui/word_picture.hpp"

using Contents::Text::Database::GetString_UI;

namespace {
struct DarkerResultWindow : LateContentsWindow<DialogManager::DarkerBlastGrindResultWindow, DialogDarkerBlastResult> {
  Child<SceneObject> buttons{window, "ButtonOffset", [](SceneObject& row) { row.localPosition = {0, -120, -100}; }};
};

// A material chip: how much there is and how much it takes.
struct MaterialCell : Component {
  Child<TextMesh> name{this, "Icon_Sample/Name"};
  Child<TextMesh> num{this, "Icon_Sample/PossessionsNum_Bar/NumTxt"};
  Child<ItemPicture> icon{this, "Icon_Sample/Icon", [](ItemPicture& part) { part.placeholder = "d_0135"; }};

  void Show(const Parameter::Item::MasterNO& material, uint64_t picture, const std::string& text) {
    // The name is looked up by the number packed into an int64_t, so the MasterNO is converted
    // first.
    name->text = LobbyUtility::GetItemName(ItemSerializer::MasterNO::MasterNOToLong(material));
    num->text = text;
    icon->Show(PictureOf(material, picture));
    // Cells are built hidden, so one that gets no material stays out of sight.
    object->SetActive(true);
  }
};

// The dialog reacts to touch when it has all pictures, or has waited long enough for them.
template <class Pattern>
struct MaterialWindow : DialogWindow<Pattern> {
  Task CoShow() override {
    constexpr float patience = 100 / 60.0f;
    // The cells are collected after the base class has shown the window, so that rows made while
    // filling it are among them.
    co_await DialogWindow<Pattern>::CoShow();
    // The patience of about 1.67 seconds holds for each cell in turn, not for all together. A cell
    // whose picture has already come by its turn needs no more waiting.
    for (MaterialCell* cell : this->object->template GetAllBelow<MaterialCell>())
      co_await Within(patience, [cell] { return !cell->icon->IsLoading(); });
  }
};

constexpr int CellsInRow = 5;

struct MaterialRow : Component {
  Children<MaterialCell> cells{this, "MaterialPalette", CellsInRow, Hidden};
};

struct MaxLevelWindow : MaterialWindow<DialogManager::LvMaxCostMaterialDialog> {
  Child<TextMesh> title{window, "DialogTitle"}, message{window, "DialogMessage"};
  ScrollArea materials{window, "Scroll"};
  Template<MaterialRow> row{materials.table, "ScrollItem"};
  Child<SceneObject> buttons{window, "ButtonOffset"};

  void Fill() override {
    // One kind of material. The chip is borrowed from the pattern's list, which outlives this
    // call.
    struct Need {
      const Parameter::Item::Chip::BaseData* chip = nullptr;
      int num = 0;
    };
    Dictionary<int64_t, Need> needs;
    // The list names a chip once for each piece that is needed. Grouping by ItemNO turns three
    // entries of one chip into a single cell with a need of 3; the first of them stands for the
    // group in picture and index.
    for (auto& chip : pattern->materialChipList) {
      Need& need = needs[chip->ItemNO];
      if (!need.chip) need.chip = chip.get();
      ++need.num;
    }
    MaterialRow* last = AddRow();
    int place = 0;
    for (auto& [itemNo, need] : needs) {
      const int held = Global::item->GetMaterialChipItemCount(need.chip->Index);
      // Reads as held/needed with the need in yellow: 2/3 for 2 in stock and 3 required.
      last->cells[place]->Show(*need.chip, need.chip->IconID, Format("{0}/<color=yellow>{1}</color>", held, need.num));
      // After the fifth cell a new row begins and the place goes back to 0, so 7 kinds fill one
      // row and 2 cells of the next.
      if (++place < CellsInRow) continue;
      last = AddRow();
      place = 0;
    }
  }
  MaterialRow* AddRow() {
    MaterialRow* made = row.Instantiate(materials.table->object);
    materials.table->Add({made->object, {0, 100}});
    return made;
  }
};

struct AwakeningWindow : MaterialWindow<DialogManager::AwakeningConfirmDialog> {
  Child<TextMesh> title{window, "DialogTitle"}, message{window, "DialogMessage"};
  Children<MaterialCell> materials{window, "MaterialPalette", CellsInRow, Hidden};
  Child<TextMesh> heading{window, "GainTitle"}, levels{window, "ChipLevels"};
  Child<TextMesh> skillName{window, "SkillTxt"}, explanation{window, "SkillTxt2"};
  Child<AwakeSkillGauge> gauge{window, "AwakeSkillGauge"};
  Child<DialogButtons> buttons{window, "Buttons",
                               ButtonRow({{"UIDialogYesButton", "button_yes"}, {"UIDialogNoButton", "button_no"}})};

  void Fill() override {
    const bool isAwake = pattern->isAwake;
    // Both families of keys have the same endings, so this prefix alone switches the title, the
    // message and the heading.
    const std::string texts = isAwake ? "chip_awake_dialog_" : "chip_awake_skill_dialog_";
    title->text = GetString_UI(texts + "t_decide");
    message->text = GetString_UI(texts + "b_decide");
    // The notice about rare material goes on a line above the question, so this has to come after
    // the message is set.
    if (pattern->isRareMaterial)
      message->text = GetString_UI("chip_awake_dialog_w_rarematerial") + "\n" + message->text;

    // Three lists describe the materials side by side, by index, and there are five cells. The
    // shortest of them limits the loop: 4 texts with 3 icons show 3 materials, and 6 of everything
    // show 5.
    const std::size_t count = std::min({materials.size(), pattern->MaterialTextList.size(),
                                        pattern->MaterialMasterNoList.size(), pattern->MaterialIconList.size()});
    for (std::size_t i = 0; i < count; ++i)
      materials[i]->Show(ItemSerializer::MasterNO::LongToMasterNO(pattern->MaterialMasterNoList[i]),
                         pattern->MaterialIconList[i], pattern->MaterialTextList[i]);

    heading->text = GetString_UI(texts + "b_decide_t_details");
    // The line with the highest levels is seen for an awakening alone, though its text is written
    // in both cases.
    levels->object->SetActive(isAwake);
    levels->text = Format("{0} → {1}", pattern->LvTxt_BeforeNum,
                          Format(GetString_UI("chip_awake_dialog_b_decide_b_afterchiplv"), pattern->LvTxt_AfterNum));
    // This key is written out in full because the skill's name has the same format in both cases.
    skillName->text = Format(GetString_UI("chip_awake_skill_dialog_b_decide_b_skillname"), pattern->SkillTxt);
    explanation->text = pattern->SkillTxt2;
    // The gauge gets one more than nowSkillLv: a value of 2 is passed as 3.
    gauge->SetSkillData(pattern->nowSkillLv + 1, pattern->maxSkillLv, true);
  }
};

struct AwakeningResultWindow : DialogWindow<DialogAwakeningResultInfo> {
  Child<Sprite> frame{window, "WindowFrame"};
  Child<TextMesh> title{window, "DialogTitle"};
  Child<WordPicture> awakened{window, "AwakeningTitle", Hidden}, raised{window, "SkillUpTitle"};
  Child<WordPicture> highest{window, "SkillMaxTitle", Hidden};
  Child<SceneObject> separator{window, "Separator"};
  Child<SceneObject> level{window, "AwakeningLevel"}, skill{window, "SkillLevel"};
  Child<TextMesh> before{level, "HighestLevelBefore"}, after{level, "HighestLevelAfter"};
  Child<TextMesh> skillName{skill, "SkillName"}, explanation{skill, "SkillLevelDescription"};
  Child<AwakeSkillGauge> gauge{skill, "AwakeSkillGauge"};
  Child<DialogButtons> buttons{window, "Buttons", ButtonRow({{"UIDialogCloseButton", ""}})};

  void Fill() override {
    const std::string texts = pattern->isAwake ? "chip_awake_dialog_" : "chip_awake_skill_dialog_";
    title->text = GetString_UI(texts + "t_done");
    // The text depends on isAwake, so it can't be given where the row is declared.
    buttons->SetUp({GetString_UI(texts + "button_close")});
    before->text = std::to_string(pattern->LvTxt_BeforeNum);
    after->text = std::to_string(pattern->LvTxt_AfterNum);
    skillName->text = pattern->SkillName;
    explanation->text = pattern->SkillTxt;
    gauge->SetSkillData(pattern->befSkillLevel + 1, pattern->maxSkillLv, false);
    if (pattern->isAwake) awakened->Show({}, "AWAKENED");
    level->SetActive(pattern->isAwake);
    raised->Show({}, "SKILL LEVEL UP");
    if (pattern->isSkillLevelMax) highest->Show({}, "SKILL LEVEL MAX");
    // Has to come last: LayOut goes by which sections are active, and the lines above decide that.
    LayOut();
  }

  // The sections stand one below the other, in a frame as high as those that are seen.
  void LayOut() {
    // Each section with the room it takes. The order of this list is the order on the screen, from
    // top to bottom.
    const std::pair<SceneObject*, float> sections[] = {
        {awakened->object, 50}, {raised->object, 50}, {highest->object, 50}, {separator, 10}, {level, 60},
        {skill, 130},           {buttons->object, 80}};
    // The 70 are for the edges, 60 above the first section and 10 beneath the last. An awakening
    // that doesn't reach the highest skill level gives 70 + 50 + 50 + 10 + 60 + 130 + 80 = 450.
    float height = 70;
    // Asks for the section's own switch, so the result doesn't depend on whether the window around
    // it is active yet.
    for (auto [section, room] : sections)
      if (section->IsActiveSelf()) height += room;
    frame->object->localScale.y = height;
    frame->ResetUV();
    title->object->localPosition.y = height / 2 - 25;
    // The middle of the frame is at 0. For a height of 450 the sections stand at 165, 115, 65, 55,
    // -5 and -135; hidden ones take no room.
    float y = height / 2 - 60;
    for (auto [section, room] : sections) {
      if (!section->IsActiveSelf()) continue;
      section->localPosition.y = y;
      y -= room;
    }
  }
};
}  // namespace

void RegisterLabDialogs() {
  RegisterDialog<DarkerResultWindow>("Prefabs/DialogDarkerBlastResult");
  RegisterDialog<MaxLevelWindow>("Prefabs/DialogCostMaterial");
  RegisterDialog<AwakeningWindow>("Prefabs/AwakeningConfirmDialog");
  RegisterDialog<AwakeningResultWindow>("Prefabs/AwakeningCompletedDialog");
}
