// How a weapon's potential is awakened.
#include <algorithm>

#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "net/calls/items.hpp"
#include "net/comm_handler.hpp"
#include "scenes/lobby/item_lab/forge_pages.hpp"
#include "scenes/lobby/item_lab/gamma_grind.hpp"
#include "scenes/lobby/item_lab/grinding.hpp"
#include "scenes/lobby/item_lab/lobby_item_lab_scene.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "state/global_player.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/lists/list_window.hpp"

using Contents::Text::Database::GetString_UI;
using Button = DialogManager::ButtonID;
using Potential = Tarvex::Common::O::Item::WeaponPotentialInfo;
using Weapon = Parameter::Item::Weapon::BaseData;

namespace {
// Name is also what CoAwakenPotential passes to Touched to find out which row was pressed.
struct PotentialRow : Component {
  static constexpr const char* Name = "Potential";
  static constexpr float Height = 120;
  Child<UICommonButton> button{this, ""};
  Child<TextMesh> name{this, "Name"}, description{this, "Description"};
};

struct WeaponPotentialAwakeWindow : ListWindow<PotentialRow> {
  Child<TextMesh> message{this, "Message"}, useItemTitle{this, "UseItemTitle"}, useItemText{this, "UseItem"};

  void Show(const std::vector<Potential>& potentials, int chosen);
};

// Without a material item this is 0, which is enough if materialNum is 0 as well.
int HeldFor(const Potential& potential) {
  return potential.materialItem ? ForgeItems::CountHeld(potential.materialItem->masterno) : 0;
}

// The text is broken for a narrower window: five of its lines are two here.
std::string InTwoLines(const std::string& text) {
  // Resizing to five makes lines[3] and lines[4] exist for short texts, and cuts off what comes
  // after the fifth. Four lines a, b, c, d become "abc" with "d" below it; with only a and b the
  // second part is empty and no line break is added.
  auto lines = Split(text, "\n");
  lines.resize(5);
  const std::string second = lines[3] + lines[4];
  return lines[0] + lines[1] + lines[2] + (second.empty() ? "" : "\n" + second);
}

// Called anew in each round of CoAwakenPotential. The list must not be empty and chosen must be a
// place in it, as it is used unchecked.
void WeaponPotentialAwakeWindow::Show(const std::vector<Potential>& potentials, int chosen) {
  windowTitle->text = GetString_UI("weapon_potential_awake_title");
  message->text = GetString_UI("weapon_potential_awake_message");
  useItemTitle->text = GetString_UI("weapon_potential_awake_use_item_title");
  const Potential& potential = potentials[static_cast<std::size_t>(chosen)];
  const int held = HeldFor(potential);
  const std::string text = GetString_UI("weapon_potential_awake_use_item_message",
                                        {{"<%name>", potential.materialItem ? potential.materialItem->name : ""},
                                         {"<%num>", potential.materialNum},
                                         {"<%hasnum>", held}});
  // Red under the same condition that keeps the decide button from being offered, for instance
  // with 3 held and 5 needed.
  useItemText->text = held < potential.materialNum ? "<color=red>" + text + "</color>" : text;
  // Takes copies, so that the row function doesn't depend on the caller's vector.
  rows.Show(potentials.size(), [potentials, chosen](PotentialRow& row, int place) {
    const auto text = Contents::Text::Database::GetInformation_Explain(
        Contents::TextID::Explain_Potential, ToText(potentials[static_cast<std::size_t>(place)].skillID));
    row.name->text = text ? text->Name : "";
    row.description->text = text ? InTwoLines(text->Explain) : "";
    row.button->ShowChosen(place == chosen);
  });
}

std::string If(bool isSaid, const char* key) { return isSaid ? GetString_UI(key) : ""; }

// Does the awakening once the player has agreed. The reply's weapon, money and used items are
// taken over before the dialog opens, and the daily orders are told after it is closed.
Task CoAwaken(LobbyItemLabScene& lab, Ref<Weapon> weapon, int64_t skill) {
  const auto reply = co_await Global::comm->CoMust(
      Api::GammaPotentialAwake(Global::player->Personal.CharacterNO, weapon->ItemNO, skill));
  const auto& response = *reply;
  LobbyItemLabScene::TakeWeapon(weapon->ItemNO, response.item);
  Global::player->Amass.Corran = response.updCorran;
  ReplyNews::TakeUsed(response.removedNoticeList);
  co_await Ask(LongDialog("weapon_potential_awake_successed_dialog_title",
                          "weapon_potential_awake_successed_dialog_message",
                          If(ForgeGrinding::IsToBeRegistered(*weapon), "owner_registration_success"), Button::Close));
  lab.TellOrders(response.dailyOrderState);
}
}  // namespace

// Asks the server for the weapon's potentials, then repeats: draw, wait, act. Only a leave press
// gives Leave; returning, an empty list and a finished awakening give Back.
TaskOf<ForgeWay> CoAwakenPotential(LobbyItemLabScene& lab, Ref<Weapon> weapon) {
  const auto reply =
      co_await Global::comm->CoMust(Api::GammaPotentialInfo(Global::player->Personal.CharacterNO, weapon->ItemNO));
  auto potentials = reply->weaponPotentialInfoList;
  if (potentials.empty()) {
    co_await Tell("weapon_potential_awake_title", "gamma_weapon_grind_dialog_failed");
    co_return ForgeWay::Back;
  }
  // The rows follow the id, whatever order the reply had. This has to come before the loop, as
  // chosen is a place in the sorted list.
  std::ranges::sort(potentials, {}, &Potential::id);

  const Child<WeaponPotentialAwakeWindow> window{lab.world2D, "WeaponPotentialAwakeWindow", Hidden};
  lab.SetGuideMessage("item_grind_guide_03");
  // Set once, since the price is taken from the weapon and not from the potential. IsPayable below
  // goes by it.
  lab.useCorran->Show(GammaGrind::PaymentOf(*weapon));
  for (int chosen = 0;;) {
    const Potential& potential = potentials[static_cast<std::size_t>(chosen)];
    window->Show(potentials, chosen);
    lab.decide->Offer(lab.useCorran->IsPayable() && HeldFor(potential) >= potential.materialNum);
    co_await lab.CoOpenWindow(window);
    const Press press = co_await lab.presses.CoNext();
    if (press.IsLeave()) co_return ForgeWay::Leave;
    if (lab.returnButton->Sent(press)) co_return ForgeWay::Back;
    // A touched row only changes the choice; the next round marks it and checks its material. A
    // negative place means that the press was for no row.
    if (const int place = window->rows.Touched(press, PotentialRow::Name); place >= 0) chosen = place;
    if (!lab.decide->Sent(press)) continue;
    const auto question =
        LongDialog("weapon_potential_awake_confirm_dialog_title", "weapon_potential_awake_confirm_dialog_message",
                   If(ForgeGrinding::IsToBeRegistered(*weapon), "owner_registration_caution"), Button::YesNo);
    // Any answer but yes goes back to the window with the same choice.
    if (co_await Ask(question) != "UIDialogYesButton") continue;
    co_await CoAwaken(lab, weapon, potential.skillID);
    co_return ForgeWay::Back;
  }
}
