/*
 * Runs the screen on which the player edits, balances and saves the shares of either direction.
 * CoLoad fetches both sides, CoTurnTo puts one of them on show, and the loop in CoShow then takes
 * one press at a time: to leave, save, turn to the other direction or, through Edit, change a
 * share. Shown() picks the side that shown_ names, so the helpers work on the visible side without
 * being told which it is. After an edit, Refresh must run to bring the figures and the save button
 * in line with the shares.
 */
#include "scenes/lobby/exp_shares/lobby_linkage_exp_scene.hpp"

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "engine/wait.hpp"
#include "net/calls/account.hpp"
#include "net/comm_handler.hpp"
#include "resources/main_audio.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "state/window_help.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/lists/cell_list.hpp"
#include "ui/quick_menu.hpp"
#include "ui/ui_long_press_button.hpp"
#include "ui/ui_meter.hpp"
#include "ui/ui_text_field.hpp"

using namespace Tarvex::Common::O::Character;
using Contents::Text::Database::GetString_UI;
using Status = ExpShares::Status;
using Button = DialogManager::ButtonID;

namespace {
// The window has this many class icons, and Refresh indexes them by entry, so neither direction
// may list more classes.
constexpr int MostClasses = 14;
constexpr Color FullColor{1, 235 / 255.0f, 4 / 255.0f, 1}, White{1, 1, 1, 1};
constexpr Color ShownWayColor{55 / 255.0f, 220 / 255.0f, 1, 1}, OtherWayColor{243 / 255.0f, 152 / 255.0f, 0, 1};

struct ExpRow : Component {
  Child<AtlasSprite> classIcon{this, "ClassIcon"};
  Child<TextMesh> className{this, "ClassName"}, classLevel{this, "ClassLevel"}, expValue{this, "ExpValue"};
  Child<UIMeter> levelMeter{this, "LevelMeter"};
  Child<UITextField> share{this, "Percentage"};
  Child<UILongPressHoldButton> down{this, "ButtonLeft1"}, up{this, "ButtonRight1"};

  void Show(const ExpShares::Entry& entry, bool isToVeltrane);
};

void ExpRow::Show(const ExpShares::Entry& entry, bool isToVeltrane) {
  const auto& [setting, status, saved] = entry;
  const auto type = static_cast<ClassType>(setting.classType);
  const bool isKnown = status != Status::CounterStop, takesShare = status == Status::AbleSort;
  // For a class at CounterStop the figures are replaced by a dash.
  const auto number = [=](int value) { return isKnown ? ToText(value) : "-"; };
  classIcon->atlasIdentifier = ClassTypeUtil::ClassIconDict.at(type);
  className->text = GetString_UI(ClassTypeUtil::ClassNameDict.at(type));
  classLevel->text = type == ClassType::ItemGauge ? "" : "Lv." + ToText(setting.classLevel);
  // Towards Veltrane the row tells what is left to the next level: a cap of 1000 with 400 gathered
  // gives 600. The other way it shows both figures.
  expValue->text =
      isToVeltrane
          ? Format(GetString_UI("linkage_exp_next_level_value"), number(setting.expCap - setting.addExp))
          : Format(GetString_UI("linkage_exp_linkage_exp_value"), number(setting.addExp), number(setting.expCap));
  const Color color = status == Status::ExpFull ? FullColor : White;
  expValue->color = color;
  levelMeter->Get<Sprite>()->ChangeColor(color);
  // Without known figures the meter runs from 0 to 1 and stays empty.
  levelMeter->StartMeter(isKnown ? static_cast<float>(setting.expCap) : 1,
                         isKnown ? static_cast<float>(setting.addExp) : 0);
  share->SetText(ToText(setting.percentage));
  share->object->SetActive(takesShare);
  // The field and both buttons follow the same condition as ExpShares::Set, which would turn any
  // share of another status into 0.
  for (auto* button : {down.Get(), up.Get()}) button->Enable(takesShare);
}

// A class above the list. A touch leads to its row.
struct ClassIcon : Component {
  Child<UIButton> button{this, ""};
  Child<AtlasSprite> icon{this, "Icon"};
  Child<TextMesh> share{this, "Share"};

  void Show(const ExpShares::Entry& entry) {
    const int percentage = entry.setting.percentage;
    button->Enable(entry.status != Status::NotOpen);
    icon->atlasIdentifier = ClassTypeUtil::ClassIconDict.at(static_cast<ClassType>(entry.setting.classType));
    icon->color = percentage == 0 ? Color{0.3f, 0.3f, 0.3f, 1} : White;
    share->text = entry.status == Status::NotOpen ? "-" : FormatValue(percentage, "00");
  }
};
}  // namespace

struct LinkageExpWindow : CMotion::Possession {
  Child<UICommonButton> toMain{this, "UIVeltraneButton"};
  Child<AtlasSprite> arrow{this, "Arrow"};
  Child<UICommonButton> toVeltrane{this, "UICorvanthButton"};
  Children<ClassIcon> icons{this, "ClassList/ClassIcon_", MostClasses};
  Child<TextMesh> usageText{this, "Usage"}, usageValueText{this, "UsageValue"};
  Child<UICommonButton> distribute{this, "DistributeButton"}, reset{this, "ResetButton"};
  ScrollArea list{this, "List"};
  Template<ExpRow> row{list.table, "Class_"};
  CellList<ExpRow> rows{list, row};
  std::vector<std::size_t> open;  // the entries that have a row

  void Show(const ExpShares& shares, bool isToVeltrane);
  void Refresh(const ExpShares& shares);
};

// Sets the window up for one direction. It has to run again whenever the direction changes, as the
// rows remember the shares and the direction they were given; Refresh alone only updates the
// figures.
void LinkageExpWindow::Show(const ExpShares& shares, bool isToVeltrane) {
  const auto& entries = shares.Entries();
  // Filled before the rows are shown, because the callback below looks up its entry here.
  open.clear();
  for (std::size_t i = 0; i < entries.size(); ++i)
    if (entries[i].status != Status::NotOpen) open.push_back(i);
  toMain->Paint(isToVeltrane ? OtherWayColor : ShownWayColor);
  toVeltrane->Paint(isToVeltrane ? ShownWayColor : OtherWayColor);
  arrow->atlasIdentifier = isToVeltrane ? "depotbuttonArrow_up" : "depotbuttonArrow_down";
  for (std::size_t i = 0; i < icons.size(); ++i) icons[i]->object->SetActive(i < entries.size());
  rows.Build({.rows = MostClasses, .space = {0, 84}});
  // The callback holds the shares by reference and is used again on later refreshes, so they must
  // outlive the rows. The scene passes a member of its own.
  rows.Show(open.size(), [this, &shares, isToVeltrane](ExpRow& cell, int i) {
    cell.Show(shares.Entries()[open[static_cast<std::size_t>(i)]], isToVeltrane);
  });
  Refresh(shares);
}

void LinkageExpWindow::Refresh(const ExpShares& shares) {
  // Fourteen classes at 100 each would leave -1300, which is shown as -999.
  constexpr int leastShown = -999;
  const int left = 100 - shares.Sum();
  for (std::size_t i = 0; i < shares.Entries().size(); ++i) icons[i]->Show(shares.Entries()[i]);
  usageText->text = GetString_UI(left >= 0 ? "linkage_exp_remaining" : "linkage_exp_extra");
  usageValueText->text = ToText(std::max(left, leastShown)) + "%";
  usageText->color = usageValueText->color = left >= 0 ? White : Color{1, 0, 0, 1};
  rows.Refresh();
}

// The first direction on show is ToMAIN, though CoTurnTo may move on to ToVeltrane before any
// press is read.
Task LobbyLinkageExpScene::CoShow() {
  co_await CoWindowHelp({"LM38"});
  co_await CoLoad();
  const Child<LinkageExpWindow> window{world2D, "LinkageExpWindow", Hidden};
  window_ = window;
  co_await CoOpenWindow(window);
  co_await CoTurnTo(Direction::ToMAIN);
  for (;;) {
    const Press press = co_await presses.CoNext();
    if (press.IsLeave() || returnButton->Sent(press)) {
      if (!co_await CoMayLeave()) continue;
      // Cleared only once leaving is granted, so a player who stays still counts as not having
      // chosen.
      Global::account->IsNeedLinkageExpSettingFirst = false;
      co_await CoLeave();
      co_return;
    }
    const bool isToMain = window->toMain->Sent(press);
    if (saveButton->Sent(press)) {
      co_await CoBalance();
    } else if (isToMain || window->toVeltrane->Sent(press)) {
      const Direction wanted = isToMain ? Direction::ToMAIN : Direction::ToVeltrane;
      if (wanted == shown_) {
        Global::mainAudio->System_InterfaceError();
        continue;
      }
      Global::mainAudio->System_InterfaceClick();
      const Answer answer = co_await CoMayGo();
      // Both other answers allow the turn. Only CoMayLeave treats Go and GoAfterSaving
      // differently.
      if (answer != Answer::Stay) co_await CoTurnTo(wanted);
    } else {
      Edit(press);
    }
  }
}

Task LobbyLinkageExpScene::CoLoad() {
  const auto reply = co_await Global::comm->CoMust(Api::GetLinkageExpSettings(Global::player->Personal.CharacterNO));
  const auto& settings = *reply;
  const bool mustChoose = Global::account->IsNeedLinkageExpSettingFirst;
  // A side counts as default only if the account still has to choose and the server marks these
  // shares as its own preset.
  toVeltrane_ = {{ClassTypeUtil::GetNormalClassWithItemList(), settings.fromMainToVeltrane},
                 mustChoose && settings.defaultMainToVeltrane};
  toMain_ = {{ClassTypeUtil::GetCorvanthClassList(), settings.fromVeltraneToMain},
             mustChoose && settings.defaultVeltraneToMain};
  // A side where no class can take a share needs no choice, and CoTurnTo would not let the player
  // stay there to make one.
  toMain_.isDefault &= toMain_.shares.CanDistribute();
}

Task LobbyLinkageExpScene::CoTurnTo(Direction direction) {
  shown_ = direction;
  // Drops whatever was edited but not kept, so a direction is always entered with its saved
  // shares, as far as Set admits them.
  Shown().shares.Restore();
  window_->Show(Shown().shares, direction == Direction::ToVeltrane);
  Refresh();
  // ToVeltrane is accepted even when no class can take a share. That ends the recursion below
  // after one step.
  if (direction == Direction::ToVeltrane || Shown().shares.CanDistribute()) co_return;
  auto dialog = TextDialog("linkage_exp_dialog_t_00", "linkage_exp_dialog_b_00", Button::Close);
  dialog->ButtonText.push_back(GetString_UI("return"));
  co_await Ask(dialog);
  co_await CoTurnTo(Direction::ToVeltrane);
}

// Settles the visible shares before the player turns away from them. Unsaved edits are given up
// after a question, and then the saved shares must add up to 100 or be balanced and saved.
// Refusing either question means Stay.
TaskOf<LobbyLinkageExpScene::Answer> LobbyLinkageExpScene::CoMayGo() {
  if (!Shown().shares.IsSaved()) {
    if (!co_await Confirm("linkage_exp_dialog_t_03", "linkage_exp_dialog_b_03")) co_return Answer::Stay;
    Shown().shares.Restore();
    Refresh();
  }
  // Asked after the restoring above, so it is the saved sum that counts here, not the edited one.
  if (Shown().shares.Sum() == 100) co_return Answer::Go;
  const bool isSaved = co_await CoBalance();
  co_return isSaved ? Answer::GoAfterSaving : Answer::Stay;
}

TaskOf<bool> LobbyLinkageExpScene::CoBalance() {
  if (Shown().shares.Sum() != 100) {
    auto question = TextDialog("linkage_exp_dialog_t_01", "linkage_exp_dialog_b_01", Button::YesNoCustom);
    question->ButtonText.push_back(GetString_UI("linkage_exp_button_auto_adjust"));
    question->ButtonText.push_back(GetString_UI("return"));
    // Any answer but the yes button leaves the shares unadjusted and unsaved.
    if (co_await Ask(question) != "UIDialogYesButton") co_return false;
    Shown().shares.Adjust();
    Refresh();
  }
  co_await CoSave(shown_);
  co_return true;
}

TaskOf<bool> LobbyLinkageExpScene::CoMayLeave() {
  const Answer answer = co_await CoMayGo();
  // Having just saved lets the player leave at once, without the question about defaults below.
  if (answer != Answer::Go) co_return answer == Answer::GoAfterSaving;
  if (!toMain_.isDefault && !toVeltrane_.isDefault) co_return true;
  auto question = TextDialog("linkage_exp_dialog_t_04", "linkage_exp_dialog_b_04", Button::YesNoCustom);
  question->ButtonText.push_back(GetString_UI("linkage_exp_button_check_default_setting"));
  question->ButtonText.push_back(GetString_UI("linkage_exp_button_check_default_transition"));
  if (co_await Ask(question) == "UIDialogYesButton") {
    // Accepts the presets of both directions in one call, which sends no shares.
    co_await CoSave(Direction::All);
    co_return true;
  }
  // If the visible side has been chosen already, the default one must be the other, so the player
  // is taken there. Either way the scene goes on.
  if (!Shown().isDefault) co_await CoTurnTo(shown_ == Direction::ToMAIN ? Direction::ToVeltrane : Direction::ToMAIN);
  co_return false;
}

// For all directions: the server's own shares stay.
Task LobbyLinkageExpScene::CoSave(Direction direction) {
  const auto shares = direction == Direction::All ? Dictionary<ClassType, uint8_t>() : Shown().shares.Shares();
  co_await Global::comm->CoMust(
      Api::SaveLinkageExpSettings(Global::player->Personal.CharacterNO, static_cast<uint8_t>(direction), shares));
  // Only the visible side is kept and marked as chosen, even for Direction::All; CoMayLeave lets
  // the scene end right after that call.
  Shown().shares.Keep();
  Shown().isDefault = false;
  Refresh();
  // Both directions count: the menu is told true while either sum differs from 100.
  Global::quickMenu->UpdateLinkageExp(toMain_.shares.Sum() != 100 || toVeltrane_.shares.Sum() != 100);
  if (shown_ == Direction::ToMAIN)
    Global::system->UserData.SetLinkageExpWarningStatus(Definition::LinkageExpWarningStatus::None);
  co_await Tell("linkage_exp_dialog_t_02", "linkage_exp_dialog_b_02");
}

// Applies a press that CoShow had no use for. Presses that match nothing here change no share and
// merely cause a refresh.
void LobbyLinkageExpScene::Edit(const Press& press) {
  LinkageExpWindow& window = *window_;
  ExpShares& shares = Shown().shares;
  if (window.distribute->Sent(press) || window.reset->Sent(press)) {
    Global::mainAudio->System_InterfaceClick();
    window.reset->Sent(press) ? shares.Clear() : shares.Distribute();
  }
  if (const auto icon = TouchOf(press, "ClassIcon_")) {
    Global::mainAudio->System_InterfaceClick();
    // Icons are numbered by entry, rows by their place in open. If entry 1 of three is NotOpen,
    // open holds 0 and 2, and icon 2 leads to row 1.
    const auto row = std::find(window.open.begin(), window.open.end(), static_cast<std::size_t>(icon->number));
    if (row != window.open.end())
      window.list.viewport->ChangeScrollPositionToIndex(static_cast<int>(row - window.open.begin()));
  }
  const auto* sender = press.parameter.As<SceneObject>();
  for (std::size_t cell = 0; cell < window.rows.Cells().size(); ++cell) {
    const int place = window.rows.EntryOf(static_cast<int>(cell));
    // A negative place marks a cell that shows no row at the moment.
    if (place < 0) continue;
    const ExpRow& row = *window.rows.Cells()[cell];
    const std::size_t entry = window.open[static_cast<std::size_t>(place)];
    if (row.share->Sent(press))  // whichever of them it was
      if (const auto typed = TryParse<int>(row.share->textField)) shares.Set(entry, *typed);
    const int step = sender == row.up->object ? 1 : sender == row.down->object ? -1 : 0;
    if (step == 0) continue;
    // Hold and release come from the same button as a plain touch and differ only in the end of
    // the message. A plain touch makes a single step.
    if (press.message.ends_with("_@Hold")) {
      holding_ = Run(CoRepeat(entry, step));
    } else if (press.message.ends_with("_@Release")) {
      holding_.Stop();
    } else {
      Global::mainAudio->System_InterfaceClick();
      shares.Step(entry, step);
    }
  }
  Refresh();
}

// Steps about ten times a second and has no end of its own: the release message stops it through
// holding_. The entry is an index into the shares rather than a cell, so scrolling during a hold
// doesn't move the steps to another class.
Task LobbyLinkageExpScene::CoRepeat(std::size_t entry, int step) {
  for (;;) {
    co_await Seconds(0.1f);
    Global::mainAudio->System_InterfaceClick();
    Shown().shares.Step(entry, step);
    Refresh();
  }
}

void LobbyLinkageExpScene::Refresh() {
  window_->Refresh(Shown().shares);
  // Saving is offered only for unsaved edits. Saved shares with a sum other than 100 are dealt
  // with in CoMayGo, when the player turns or leaves.
  saveButton->Enable(!Shown().shares.IsSaved());
}
