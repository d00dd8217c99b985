/*
 * Builds the row of buttons that a pattern's ButtonID asks for. Make looks the id up in a fixed
 * table and instantiates the layout of that name with a build step that calls Add for each entry;
 * then the pattern may change titles, sizes and looks. buttons_ keeps the order of the Add calls:
 * SetUp and the choice of the first button in Make go by that order, while Find and Enable go by
 * name.
 */
#include "ui/dialog/dialog_buttons.hpp"

#include <map>

#include "definitions/global.hpp"
#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"
#include "state/global_system.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/dialog/builtin_text.hpp"
#include "ui/ui_common_button.hpp"

namespace {
struct Row {
  // HasMinimum rows have a second, small layout, Custom rows take titles from the pattern, and
  // Plain rows do neither.
  enum Kind { Plain, HasMinimum, Custom };

  std::string name;
  Kind kind;
  std::vector<std::pair<std::string_view, std::string_view>> buttons;  // with the built-in texts of their titles
};

const Row* FindRow(DialogManager::ButtonID id) {
  using enum DialogManager::ButtonID;
  using enum Row::Kind;
  static const auto yesNo = std::vector<std::pair<std::string_view, std::string_view>>{
      {"UIDialogYesButton", "button_yes"}, {"UIDialogNoButton", "button_no"}};
  // Built once and kept, so the pointer to a row stays good for the build step in Make that
  // captures it. RetryYesNo shares the name YesNo and with it the layout. An id without an entry
  // gives null, and Make then builds nothing.
  static const std::map<DialogManager::ButtonID, Row> rows{
      {YesNo, {"YesNo", HasMinimum, yesNo}},
      {RetryYesNo, {"YesNo", HasMinimum, yesNo}},
      {YesNoCustom, {"YesNoCustom", Custom, yesNo}},
      {YesNoCustomWithMedalIcon, {"YesNoCustomWithMedalIcon", Custom, yesNo}},
      {TripleCustom,
       {"TripleCustom",
        Custom,
        {{"UIDialogFirstButton", "1"}, {"UIDialogSecondButton", "2"}, {"UIDialogThirdButton", "3"}}}},
      {Close, {"Close", HasMinimum, {{"UIDialogCloseButton", "button_close"}}}},
      {OK, {"OK", HasMinimum, {{"UIDialogOK2Button", "button_ok"}}}},
      {OkReturn,
       {"OkReturn", HasMinimum, {{"UIDialogOkButton", "button_ok"}, {"UIDialogReturnButton", "button_return"}}}},
      {RegisterReturn,
       {"RegisterReturn",
        Plain,
        {{"UIDialogRegisterButton", "button_register"}, {"UIDialogReturnButton", "button_return"}}}},
      {Tutorial, {"Tutorial", Plain, {{"UIDialogTutorialButton", "button_next"}}}},
      {RizazOzev, {"RizazOzev", Plain, {{"UIDialogRizazOzevButton", "button_use"}}}},
      {ACCharge, {"ACCharge", Plain, {{"UIDialogACChargeButton", "button_charge"}, {"UIDialogNoButton", "button_no"}}}},
      {ChangeCharacter,
       {"ChangeCharacter", Plain, {{"UIDialogGoToTitle", "button_title"}, {"UIDialogGoToShip", "button_ship"}}}},
      {PetRecovery,
       {"PetRecovery", Plain, {{"UIDialogPetRecoveryButton", "button_recover"}, {"UIDialogNoButton", "button_no"}}}},
      {CollectSearchtRetry,
       {"CollectSearchtRetry",
        Plain,
        {{"UIDialogCollectSearchtRetryButton", "button_retry"}, {"UIDialogCloseButton", "button_close"}}}},
      {PickupScratch,
       {"PickupScratch", Plain, {{"UIDialogPickupYesButton", "button_yes"}, {"UIDialogPickupNoButton", "button_no"}}}},
      {PickupScratchWithGoToReset,
       {"PickupScratchWithGoToReset",
        Plain,
        {{"UIDialogPickupYesButton", "button_yes"},
         {"UIDialogPickupNoButton", "button_no"},
         {"UIDialogPickupGoToResetButton", "button_reset"}}}},
  };
  auto found = rows.find(id);
  return found == rows.end() ? nullptr : &found->second;
}
}  // namespace

DialogButtons* DialogButtons::Make(const DialogManager::BasePattern& pattern, SceneObject* parent) {
  const Row* row = FindRow(pattern.ButtonID);
  if (!row) return nullptr;
  // YesNo with IsMinimum leads to DialogButtonsYesNoMinimum; for a Plain or Custom row IsMinimum
  // has no effect.
  bool isSmall = pattern.IsMinimum && row->kind == Row::HasMinimum;
  auto build = [row](SceneObject& object) { ButtonRow(row->buttons)(*object.GetOrAdd<DialogButtons>()); };
  auto* made =
      Instantiate({"DialogButtons" + row->name + (isSmall ? "Minimum" : ""), build}, parent)->Get<DialogButtons>();
  if (row->kind == Row::Custom) made->SetUp(pattern.ButtonText, pattern.ButtonTextSize);
  // Each row of the table has at least one button, so there is a first one; in the rows with a
  // yes, it is the yes.
  if (pattern.isIrrevocable) Irrevocable(*made->buttons_[0]);
  if (pattern.ButtonID == DialogManager::ButtonID::YesNoCustomWithMedalIcon)  // what a yes costs
    made->buttons_[0]->object->Demand<AtlasSprite>("MedalIcon")->SetIdentifier("b_icon_plumkin_03");
  // The stores review the game in English.
  if (pattern.ButtonID == DialogManager::ButtonID::RetryYesNo && Global::system->isAppleReview)
    made->SetUp({"RETRY", "TITLE"});
  return made;
}

void DialogButtons::Add(std::string_view name, std::string_view title) {
  buttons_.push_back(Child<UICommonButton>(this, name, [&](UICommonButton& button) {
    // The look goes by the key and not by the text shown, so it does not depend on the wording. A
    // key that none of these three lines names, such as button_ship, gets no special look.
    if (title == "button_yes" || title == "button_ok" || title == "button_next") LeadsOn(button);
    if (title == "button_no" || title == "button_close" || title == "button_return") LeadsBack(button);
    if (title == "button_retire") Irrevocable(button);
    Child<AtlasSprite> frame{&button, "Frame"};
    button.ButtonSprite = {frame};
    button.collisionArray = {frame};
    button.object->Demand<TextMesh>("ButtonTitle")->text = BuiltinText::GetTextString(std::string(title));
  }));
}

UICommonButton* DialogButtons::Find(std::string_view name) const {
  // Empty handles are passed over; of two buttons with the same name, the one added first is
  // found.
  for (UICommonButton* button : buttons_)
    if (button && button->object->name == name) return button;
  return nullptr;
}

void DialogButtons::SetUp(const std::vector<std::string>& buttonText, const std::vector<float>& buttonTextSize) {
  for (std::size_t i = 0; i < buttons_.size(); ++i) {
    auto* title = buttons_[i]->object->Demand<TextMesh>("ButtonTitle");
    if (buttonText.size() == buttons_.size()) title->text = buttonText[i];
    // The factor applies to the present size, so repeated calls multiply: 0.5 given twice leaves a
    // quarter of the size.
    if (buttonTextSize.size() == buttons_.size()) title->characterSize *= buttonTextSize[i];
  }
}

// The name must be one that Add has given to a button of this row, as the result of Find is used
// directly.
void DialogButtons::Enable(std::string_view name, bool isEnabled) const { Find(name)->Enable(isEnabled); }
