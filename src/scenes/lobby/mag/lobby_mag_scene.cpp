/*
 * Lets the player choose a mag, then food or a device for it, and gives the item through the
 * server. The steps are nested tasks whose bool tells the outer one whether to go on: choosing a
 * mag, caring for it, choosing an item, giving it. They share magID_ for the mag in hand and
 * viewed_ for an item whose details are wanted. A skill to be lowered travels from its window to
 * the server call in Global::mag->downDeviceType, with -1 for none.
 */
#include "scenes/lobby/mag/lobby_mag_scene.hpp"

#include "base/format.hpp"
#include "content/regulation_database.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/scene/interlude.hpp"
#include "net/calls/items.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/companion.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/lobby_utility.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "state/give_away.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/window_help.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/ask.hpp"

using namespace Contents::Regulation::Database;
using Contents::Text::Database::GetString_UI;
using Parameter::Item::CommonData;

// Needs the index that CoChooseMag has set. The result refers to the shared list, so it shows the
// new values after a meal.
const GlobalMag::Mag& LobbyMagScene::Mag() const { return Global::mag->Mags.at(static_cast<std::size_t>(magID_)); }

Task LobbyMagScene::CoShow() {
  if (Global::mag->Mags.empty()) {
    co_await Tell("menu_corvanth_dialog_mag_t", "menu_corvanth_dialog_mag_b");
  } else {
    co_await CoWindowHelp({"LM3"});
    // True from CoCare leads back to the choice of a mag; false from either step leaves the scene.
    while (co_await CoChooseMag() && co_await CoCare()) {
    }
  }
  co_await CoLeave();
}

TaskOf<bool> LobbyMagScene::CoChooseMag() {
  SetGuideMessage("mag_guide_00");
  magWindow->Show();
  co_await CoOpenWindow(magWindow);
  for (;;) {
    const Press press = co_await presses.CoNext();
    if (press.IsLeave() || returnButton->Sent(press)) co_return false;
    magID_ = magWindow->Touched(press.message);
    // A negative index means that the press was on no mag.
    if (magID_ < 0) continue;
    co_return true;
  }
}

TaskOf<bool> LobbyMagScene::CoCare() {
  struct Menu : CMotion::Possession {
    Child<UICommonButton> feed{this, "UIDecisionButton"}, device{this, "UICancelButton"};
    Child<TextMesh> feedText{feed, "Text"}, deviceText{device, "Text"};
  };
  const Child<Menu> menu{world2D, "SelectButtonWindow", Hidden};
  menu->feedText->text = GetString_UI("mag_dialog_t_06");
  menu->deviceText->text = GetString_UI("mag_dialog_t_19");
  for (;;) {
    SetGuideMessage("mag_guide_03");
    magInfo->Show(magID_);
    co_await CoOpenWindow(magInfo, menu);
    const Press press = co_await presses.CoNext();
    if (press.IsLeave()) co_return false;
    if (returnButton->Sent(press)) co_return true;
    const bool isDevice = menu->device->Sent(press);
    if (!isDevice && !menu->feed->Sent(press)) continue;
    // The two lists differ in type, and the cast gives both branches their common base.
    ItemList& list = isDevice ? static_cast<ItemList&>(*devices) : *food;
    const bool stays = co_await CoChooseItem(list, isDevice);
    // CoChooseItem shows this button beside the list and has several ways out, so it is hidden
    // here for all of them.
    give->object->SetActive(false);
    if (!stays) co_return false;
  }
}

TaskOf<bool> LobbyMagScene::CoChooseItem(ItemList& list, bool isDevice) {
  SetGuideMessage(isDevice ? "mag_guide_02" : "mag_guide_01");
  list.windowTitleText->text = GetString_UI(isDevice ? "mag_device_list_name" : "mag_item_list_name");
  list.Fill(MagFood::Gather(isDevice));
  // Runs inside MessageControl, where nothing can be awaited. It only notes the entry, and the
  // loop below opens the details.
  list.onDetail = [this](const ItemList::Entry& entry) { viewed_ = entry; };
  give->object->SetActive(true);
  co_await CoOpenWindow(magInfo, Handle<CMotion::Possession>(&list));
  for (;;) {
    const auto picked = list.Picked();
    give->Enable(!picked.empty());
    const Press press = co_await presses.CoNext();
    if (press.IsLeave()) co_return false;
    if (returnButton->Sent(press)) co_return true;
    if (give->Sent(press) && !picked.empty()) {
      // Gathers again only after something was given; a refusal keeps the list and its choice.
      if (co_await CoGive(picked.front()->item, isDevice)) list.Fill(MagFood::Gather(isDevice));
    } else if (list.MessageControl(press.message)) {
      if (const auto entry = std::exchange(viewed_, nullptr)) {
        // An item chosen for giving can't be locked at the same time.
        co_await CoShowItem(entry->item, {.hasLock = true, .isImpossibleLock = entry->saleNum > 0});
        const auto chosen = list.Picked();
        auto entries = MagFood::Gather(isDevice);  // the player may have locked it
        // The new entries know nothing of the choice, so it is carried over by itemID: saleNum
        // becomes 1 for the chosen one and 0 for the rest.
        for (auto& food : entries) food->saleNum = !chosen.empty() && food->itemID == chosen.front()->itemID;
        list.Fill(std::move(entries));
      }
      const auto chosen = list.Picked();
      const bool canGrow = Mag().Amass.Level() < GetLevelCap_MagEnergyLevelSetting();
      // Without a choice, or at the level cap, an empty item is passed on in place of a
      // prediction.
      magInfo->SetFoodPrediction(canGrow && !chosen.empty() ? chosen.front()->item : nullptr);
    }
  }
}

TaskOf<bool> LobbyMagScene::CoChooseSkill() {
  constexpr int lowest = 100;
  // A mag at level 100 is refused, and one at 101 may go down.
  if (Mag().Amass.Level() <= lowest) {
    co_await Tell("mag_dialog_t_18", "mag_dialog_b_18");
    co_return false;
  }
  SetGuideMessage("mag_guide_04");
  Interlude<MagDownDevice> choice;
  choice.window->SetUpDownDevice(Mag());
  co_await choice.CoOpen();
  bool isChosen = false;
  while (const auto press = co_await choice.CoNext()) {
    const int touched = choice.window->Touched(*press);
    if (touched < 0) continue;
    const MagFood::Skill& skill = MagFood::SkillTable[touched];
    const int level = Mag().Amass.*skill.level;
    const std::string name = GetString_UI(skill.name) + "Lv.";
    // Set before the question, so after a refusal it still holds this skill until another is
    // touched or the window ends.
    Global::mag->downDeviceType = touched;
    isChosen = co_await ConfirmText(
        "mag_dialog_t_17",
        Format(GetString_UI("mag_dialog_b_17"), name + std::to_string(level), name + std::to_string(level - 1)));
    if (isChosen) break;
  }
  co_await choice.CoEnd();
  // Leaving without consent must not let the last touched skill reach the server.
  if (!isChosen) Global::mag->downDeviceType = -1;
  SetGuideMessage("mag_guide_02");
  co_return isChosen;
}

TaskOf<bool> LobbyMagScene::CoMayGive(Ref<CommonData> item, bool isDevice) {
  // There must be room for a whole portion: with a maximum of 100 and portions of 20, energy 80
  // would pass and 81 would not.
  if (!isDevice && Mag().Amass.Energy > GetMaxEnergy_MagEnergyLevelSetting() - GetIncEnergy_MagEnergyLevelSetting()) {
    co_await Tell("mag_dialog_t_06", "mag_dialog_b_06");
    co_return false;
  }
  if (MagFood::IsFoodDevice(*item) && Mag().Amass.Level() >= GetLevelCap_MagEnergyLevelSetting()) {
    co_await Tell("mag_dialog_t_13", "mag_dialog_b_13");
    co_return false;
  }
  // Choosing the skill includes its own question, so the general one below is left out.
  if (MagFood::IsLevelDown(*item)) co_return co_await CoChooseSkill();
  if (!co_await ConfirmText(isDevice ? "mag_dialog_t_19" : "mag_dialog_t_06",
                            Format(GetString_UI("mag_dialog_b_00"), GiveAway::NameOf(*item))))
    co_return false;
  constexpr int rare = 7;
  // Food of rarity 7 or more needs a second consent; devices don't.
  co_return isDevice || item->Rarity < rare || co_await Confirm("mag_dialog_t_16", "mag_dialog_b_16");
}

TaskOf<bool> LobbyMagScene::CoGive(Ref<CommonData> item, bool isDevice) {
  // Clears an earlier choice, so that a device which lowers nothing sends none.
  Global::mag->downDeviceType = -1;
  if (!co_await CoMayGive(item, isDevice)) co_return false;
  const uint32_t player = Global::player->Personal.CharacterNO;
  const int64_t magNO = Mag().Personal.ItemNo;
  const auto take = [&](const Ref<Tarvex::Common::O::Mag::MagParam>& mag, int left) {
    ReplyNews::Expect(mag != nullptr);
    // Copied before the reply is applied, because the comparison further down needs the old
    // values.
    Global::mag->BeforeFood = Mag();
    if (mag) Global::mag->CheckGiveFoodMagResponse(magID_, *mag);
    const bool isStack = item->Kind == Definition::Item::KindID::Stack;
    if (isStack) Global::item->CheckMagGiveItemCount(item->ItemNO, left);
    // A stack goes only when it is used up: with 3 left it stays, with 0 it is removed. A single
    // item always goes.
    if (!isStack || left <= 0) Global::player->RemoveItem(item->ItemNO);
  };
  if (isDevice) {
    constexpr int none = 99;
    const int skill = Global::mag->downDeviceType;
    const auto reply = co_await Global::comm->CoMust(
        Api::GiveMagDevice(player, item->ItemNO, magNO, static_cast<uint8_t>(skill < 0 ? none : skill)));
    take(reply->magparam, reply->MagDeviceNum);
  } else {
    const auto reply = co_await Global::comm->CoMust(Api::GiveFoodCharaMag(player, item->ItemNO, magNO));
    take(reply->magparam, reply->MagFoodItemNum);
  }
  Global::mag->downDeviceType = -1;
  magInfo->Show(magID_);
  magInfo->ShowPowerUpEffect(!isDevice);

  const auto& before = Global::mag->BeforeFood;
  // A changed name is taken as the sign that the mag has evolved, and picks the sound.
  before.Personal.Name == Mag().Personal.Name ? Global::mainAudio->System_InterfaceMagParamUp()
                                              : Global::mainAudio->System_PlayerMagEvolve();
  const std::string changes = MagFood::TellChanges(before, Mag());
  // True means that the item was given, whether or not there are changes to tell, so the caller
  // fills its list again.
  if (changes.empty()) co_return true;
  auto notice = New<DialogManager::Scroll>();
  notice->Title = GetString_UI("mag_dialog_t_14");
  notice->Message = changes;
  notice->ButtonID = DialogManager::ButtonID::Close;
  co_await Ask(notice);
  co_return true;
}
