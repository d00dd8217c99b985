/*
 * Lets the player look at the classes, choose one and change to it. CoShow runs the screen and
 * passes touches to CoTouch, which previews a class or, on a second touch, asks and notes it in
 * chosen_. The server is told once, on the way out, and only if chosen_ then differs from the
 * player's class. Its reply goes through TakeClass before the character is renewed.
 */
#include "scenes/lobby/class_counter/lobby_class_scene.hpp"

#include "battle/actor/player_manager.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "net/calls/items.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/character_messages.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/class_counter/class_status_data.hpp"
#include "scenes/lobby/lobby_utility.hpp"
#include "scenes/lobby/top/character_info.hpp"
#include "state/global_item.hpp"
#include "state/global_login_sequence.hpp"
#include "state/global_player.hpp"
#include "state/palette_edits.hpp"
#include "state/window_help.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/lists/cell_list.hpp"

using namespace Contents::Text::Database;
using Definition::VessaClass;
using Definition::Item::ChipSlot;
using Tarvex::Common::O::Response::ChangeCharaJobResponse;

namespace {
constexpr int Classes = static_cast<int>(VessaClass::Max);

// One cell of the list. Its button is the cell's own object, and ClassWindow fills the other
// parts.
struct ClassButton : Component {
  Child<UICommonButton> button{this, ""};
  Child<AtlasSprite> icon{this, "Icon"};
  Child<TextMesh> className{this, "Name"}, lv{this, "Level"};
  Child<AtlasSprite> checkMark{this, "Check"};
};

// The player as the server has him now. Of the palettes it may have taken weapons and chips.
void TakeClass(VessaClass type, const ChangeCharaJobResponse& reply) {
  GlobalPlayer& player = *Global::player;
  auto& equipment = *player.Equipment;
  const auto palettes =
      PlayerSerializer::PlayerInformation::SetupParameterPalettes(reply.palettes, *equipment.Inventory);
  // Goes no further than both the reply and the converted palettes reach; the player's other
  // palettes stay untouched.
  for (std::size_t i = 0; i < std::min(reply.palettes.size(), palettes.size()); ++i) {
    equipment.Palette[i].Weapon = palettes[i].Weapon;
    // Copies as many chips as the reply has slots, so places beyond them keep what they hold.
    std::copy_n(palettes[i].Chip.begin(), reply.palettes[i].slots().size(), equipment.Palette[i].Chip.begin());
    equipment.Palette[i].CostDownAbility = palettes[i].CostDownAbility;
    // Runs after the new chips are in place, so that links are judged by what the palette holds
    // now.
    for (auto& child : equipment.Palette[i].ChildrenChip)
      if (!Global::item->Chip(static_cast<int>(i), static_cast<ChipSlot>(child.ParentSlotNo)))
        PaletteEdits::Put(child, 0);  // what it was linked to has gone
  }
  const auto index = static_cast<std::size_t>(type);
  player.Avatar.VessaClass = type;
  // The Corran belongs to the player and not to a class. It has to be written into the entries
  // before the next line replaces Amass with one of them, or the current amount would be lost.
  for (auto& amass : player.AmassForClass) amass.Corran = player.Amass.Corran;
  player.Amass = player.AmassForClass[index];
  player.Status = player.StatusForClass[index];
  // Current and maximum points get the same values, so the character starts in the new class with
  // full HP and CP.
  for (auto* points : {&player.PointCurrent, &player.PointMaximum}) {
    points->HP = player.PointForClass[index].HP;
    points->CP = player.PointForClass[index].CP;
  }
  Global::loginSequence->UpdateLoginCharaSaveData();
}

// What the server has taken off the character; none for nothing.
const char* NoticeOf(const ChangeCharaJobResponse& reply) {
  // The order decides when several flags are set: lost equipment goes before anything merely taken
  // off. After that, equipment and chips together have a text of their own.
  if (reply.isLostEquip) return "classcounter_dialog_b_04";
  if (reply.isReleaseEquip) return reply.isReleaseChip ? "classcounter_dialog_b_02" : "classcounter_dialog_b_01";
  return reply.isReleaseChip ? "classcounter_dialog_b_03" : nullptr;
}
}  // namespace

struct ClassWindow : CMotion::Possession {
  ScrollArea list{this, "List"};
  Template<ClassButton> row{list.table, "ClassButton"};
  CellList<ClassButton> rows{list, row};
  Child<ClassStatusData> status{this, "Status"};

  void Show(VessaClass chosen) {
    // Two columns of 450 make the width of 900, and the height is that of four rows.
    list.viewport->ScrollRange = {900, 4 * 103};  // all of them can be seen
    rows.Build({.columns = 2, .rows = Classes / 2, .space = {450, 103}});
    rows.Show(Classes, [chosen](ClassButton& cell, int i) {
      const auto type = static_cast<VessaClass>(i);
      cell.icon->SetIdentifier(GetIdentifer_UI_VessaIcon(type));
      cell.className->text = GetName_UI_VessaClass(type);
      cell.lv->text = "Lv." + ToText(Global::player->AmassForClass[static_cast<std::size_t>(i)].Level);
      cell.checkMark->object->SetActive(type == chosen);
      cell.button->ShowChosen(type == chosen);
    });
    // The chosen class is compared with itself, so a preview left from an earlier touch
    // disappears.
    status->ShowStatus(chosen, chosen);
  }
};

Task LobbyClassScene::CoShow() {
  co_await CoWindowHelp({"LM1"});
  chosen_ = Global::player->Avatar.VessaClass;
  const Child<ClassWindow> window{world2D, "ClassWindow", Hidden};
  // CoTouch reaches the window through this member, so it has to be set before the first press is
  // handled.
  window_ = window;
  window->Show(chosen_);
  co_await CoOpenWindow(window);
  for (;;) {
    const Press press = co_await presses.CoNext();
    if (press.IsLeave() || returnButton->Sent(press)) break;
    if (const auto touch = TouchOf(press, "ClassButton")) co_await CoTouch(static_cast<VessaClass>(touch->number));
  }
  // Trying several classes costs no call, and coming back to the first one sends nothing.
  if (chosen_ != Global::player->Avatar.VessaClass) co_await CoChangeClass();
  co_await CoLeave();
}

Task LobbyClassScene::CoTouch(VessaClass touched) {
  Global::mainAudio->System_InterfaceClick();
  // Only a second touch in a row on another class than the chosen one counts. With class 0 chosen,
  // touching 3 previews it, and touching 3 again asks. Touching 5 in between starts over with 5.
  const bool isAgain = touched == touched_ && touched != chosen_;
  // Forgets the class once the question is due, so after a No it takes two more touches to be
  // asked again.
  touched_ = isAgain ? VessaClass::None : touched;
  window_->status->ShowStatus(chosen_, touched);
  if (!isAgain) co_return;
  const auto question =
      TextDialog("classcounter_dialog_t_00", "classcounter_dialog_b_00", DialogManager::ButtonID::YesNo);
  question->OnNoCallback = [] { Global::mainAudio->System_InterfaceClick(); };
  if (co_await Ask(question) != "UIDialogYesButton") co_return;
  Global::mainAudio->System_InterfaceClassChanged();
  // This is still a local choice. The list and the header show it at once, but the player's own
  // class stays until CoChangeClass.
  chosen_ = touched;
  window_->Show(chosen_);
  layout.uiHeader->ShowClass(chosen_, Global::player->AmassForClass[static_cast<std::size_t>(chosen_)]);
}

Task LobbyClassScene::CoChangeClass() {
  const auto reply = co_await Global::comm->CoMust(
      Api::ChangeCharaJob(Global::player->Personal.CharacterNO, static_cast<uint8_t>(chosen_)));
  TakeClass(chosen_, *reply);
  if (reply->isReleaseEquip || reply->isLostEquip) co_await CoCatchUp();  // units may have gone too
  // The character is renewed after the new class and equipment have been taken over, since it
  // would otherwise be built from the old ones.
  Global::playerManager->RenewPlayer();
  if (const char* notice = NoticeOf(*reply)) co_await Tell("classcounter_dialog_t_01", notice);
}
