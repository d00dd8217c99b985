/*
 * Runs the menu of a field as a loop that opens the window, waits for one press and acts on it.
 * The windows for options and play settings run as coroutines of their own and tell whether the
 * player wants to go straight back to the game; if not, the loop opens the menu again. Windows
 * share the scene's presses, and the menu is closed before another one takes over. Choices go
 * directly into Global::quest. The caller learns only whether the player retires and has to carry
 * that out.
 */
#include "scenes/quest/field/field_menu.hpp"

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "resources/main_audio.hpp"
#include "scenes/quest/auto_rematch.hpp"
#include "scenes/quest/result/result_popup.hpp"
#include "scenes/quest/tower/tower_quest_block_info.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/builtin_text.hpp"
#include "ui/screen_anchor.hpp"
#include "ui/ui_option_window.hpp"

using Contents::Text::Database::GetString_UI;

namespace {
// From wherever the player is in the menu, back to the game.
struct PlayButton : UICommonButton {
  // Also the message that a press of this button carries: the setting windows compare against it,
  // though the button belongs to CoFieldMenu.
  static constexpr std::string_view Name = "UIPlayButton";
  void OnBuilt() override {
    UICommonButton::OnBuilt();
    object->Add<ScreenAnchor>()->anchorPoint = ScreenAnchor::ANCHOR_POINT::TOP_RIGHT;
    Write("Go on");
  }
};

struct MenuWindow : CMotion::Possession {
  Child<UICommonButton> close{this, "UICloseMenuButton"}, options{this, "UIOptionSettingButton"},
      play{this, "UIPlaySettingButton"}, rematch{this, "UIAutoRematchButton"}, block{this, "UIBlockInfoButton"},
      retire{this, "UIQuestRetireButton", Irrevocable};

  // The captions are written once. Which buttons can be seen or pressed is decided anew by
  // CoFieldMenu each time the menu opens.
  MenuWindow() {
    close->Write(BuiltinText::GetTextString("button_resume"));
    options->Write(BuiltinText::GetTextString("button_option"));
    rematch->Write(BuiltinText::GetTextString("button_rematch"));
    block->Write(BuiltinText::GetTextString("button_block"));
    retire->Write(BuiltinText::GetTextString("button_retire"));
  }
};

struct PlaySettingWindow : CMotion::Possession {
  // Has to be set before Refresh or a press, because keepsAutoMove in it says which flag of the
  // quest this window changes.
  FieldMenuTexts texts;

  Child<TextMesh> fieldExplain{this, "FieldAutoMoveExplainText"};
  // The buttons stand in the order off, on, so a choice of 1 means on. The flag is written first
  // and the window then redrawn from it.
  UIChoice field{this, {"UIFieldAutoMoveDisableButton", "UIFieldAutoMoveEnableButton"}, [this](int chosen) {
                   (*Global::quest).*texts.keepsAutoMove = chosen == 1;
                   Refresh();
                 }};
  Child<TextMesh> battleExplain{this, "BattleAutoMoveExplainText"};
  UIChoice battle{this, {"UIBattleAutoMoveDisableButton", "UIBattleAutoMoveEnableButton"}, [this](int chosen) {
                    Global::quest->IsEnableBattleAutoMove = chosen == 1;
                    Refresh();
                  }};
  Child<UICommonButton> standard{this, "UIPlaySettingDefaultButton"}, close{this, "UIPlaySettingCloseButton"};

  // Reads the quest instead of the last press, so it also fits after the defaults have been
  // restored.
  void Refresh() {
    const GlobalQuest& quest = *Global::quest;
    const bool keeps = quest.*texts.keepsAutoMove, moves = quest.IsEnableBattleAutoMove;
    field.Show(keeps);
    battle.Show(moves);
    fieldExplain->text = GetString_UI(keeps ? texts.keeps : texts.forgets);
    battleExplain->text = GetString_UI(moves ? "fieldoption_autoatmove_explain01" : "fieldoption_autoatmove_explain02");
  }
};

// True when the player goes on at once.
TaskOf<bool> CoSetOptions(FieldBaseScene& scene) {
  const Child<CMotion::Possession> window{scene.world2D, "OptionWindow", Hidden};
  const Child<UIOptionWindow> options{window, "Options"};
  options->SetupParameter(UIOptionWindow::CurrentScene::Field, nullptr, scene.audioSpeaker);
  co_await scene.CoOpenWindow(window);
  options->Show(scene.lastSettings);
  Press press;
  do {
    press = co_await scene.presses.CoNext();
    // Each press is passed on, the closing one included, before the loop looks at whether it ends.
    options->MessageControl(press.message, press.parameter);
  } while (press.message != "UIOptionCloseButton" && press.message != PlayButton::Name);
  // Read before the window is destroyed. The scene keeps the page, so the next visit opens there.
  scene.lastSettings = options->currentSettingType;
  options->SaveSettings();
  options->Hide();
  co_await scene.CoCloseWindow();
  window->object->Destroy();
  co_return press.message == PlayButton::Name;
}

TaskOf<bool> CoSetPlay(MenuBaseScene& scene, FieldMenuTexts texts) {
  const Child<PlaySettingWindow> window{scene.world2D, "PlaySettingWindow", Hidden};
  window->texts = texts;
  window->Refresh();
  co_await scene.CoOpenWindow(window);
  bool goesOn = false;
  while (!goesOn) {
    const Press press = co_await scene.presses.CoNext();
    goesOn = press.message == PlayButton::Name;
    if (window->close->Sent(press)) break;
    // Pressing play also comes through here: continue goes to the loop's condition, which then
    // ends it.
    if (!window->standard->Sent(press)) continue;
    // Changes the quest behind the window's back, hence the Refresh that follows.
    Global::quest->FieldMenu_PlaySettingSetToDefault();
    window->Refresh();
  }
  // Otherwise the choices last only in Global::quest. When they are saved, both keep flags are
  // written, whichever of them this window was showing.
  if (Global::system->IsCommunication) {
    const GlobalQuest& quest = *Global::quest;
    auto& save = Global::system->UserData;
    save.SetEnableFieldAutoKeepState(quest.IsEnableFieldAutoMoveKeepState);
    save.SetIsAuotPanelKeepState(quest.isAutoPanelKeepState);
    save.SetEnableBattleAutoMove(quest.IsEnableBattleAutoMove);
    save.Save();
  }
  co_await scene.CoCloseWindow();
  window->object->Destroy();
  co_return goesOn;
}
}  // namespace

TaskOf<bool> CoFieldMenu(FieldBaseScene& scene, FieldMenuTexts texts, Handle<TowerQuestBlockInfoWindow> rules) {
  const Child<MenuWindow> menu{scene.world2D, "MenuWindow", Hidden};
  const Passing<PlayButton> play{scene.world2D, std::string(PlayButton::Name)};
  const GlobalQuest& quest = *Global::quest;
  // Gives the rules window only while it exists and is open. It looks again at every call, so a
  // toggle of isOpen takes effect in the next turn.
  const auto shown = [&rules] { return rules && rules->isOpen ? rules : nullptr; };
  bool isRetiring = false;
  for (bool isOpen = true; isOpen;) {
    // Asked in each turn, as a visit to the setting windows can change the answers.
    menu->rematch->object->SetActive(quest.IsCanAutoRematch());
    menu->rematch->Enable(quest.IsPossibleAutoRematch());
    menu->block->object->SetActive(rules);
    play->object->SetActive(!shown());  // their window takes its place
    co_await scene.CoOpenWindow(menu, shown());
    const Press press = co_await scene.presses.CoNext();
    if (menu->close->Sent(press) || play->Sent(press)) break;
    if (menu->block->Sent(press)) {
      Global::mainAudio->System_InterfaceClick();
      // Without rules this button is inactive, so rules is set here. The menu stays open, and the
      // next turn opens it again with or without the rules beside it.
      rules->isOpen = !rules->isOpen;
      continue;
    }
    co_await scene.CoCloseWindow();
    // The rules may have hidden this button, but the windows that follow need it as their way back
    // to the game.
    play->object->SetActive(true);
    // True from the window means straight back to the game, so it ends the loop; false brings the
    // menu up again.
    if (menu->options->Sent(press)) isOpen = !co_await CoSetOptions(scene);
    if (menu->play->Sent(press)) isOpen = !co_await CoSetPlay(scene, texts);
    if (menu->rematch->Sent(press)) {
      const bool goesOn = co_await CoSetAutoRematch(scene, scene.presses, UIReOrderSettingWindow::CurrentScene::Field);
      // A quest that already repeats itself leaves the menu even when the window was simply
      // closed.
      isOpen = !goesOn && !quest.IsReOrderQuest;  // then the game goes on by itself
    }
    if (menu->retire->Sent(press)) {
      const char* question = quest.IsReOrderQuest ? texts.retireRepeated : texts.retire;
      // One pattern yields both texts, with t or b put into it. A player who says no comes back to
      // the menu.
      isRetiring = co_await Confirm(Format(question, "t"), Format(question, "b"));
      isOpen = !isRetiring;
    }
  }
  // Going on leaves the rules standing if they were open. Retiring clears them away too.
  co_await scene.CoOpenWindow(isRetiring ? nullptr : shown());
  menu->object->Destroy();
  co_return isRetiring;
}
