#include "lobby_screen.hpp"

#include <cstdio>

#include "app/application_tables.hpp"
#include "content/lookup.hpp"
#include "definitions/global.hpp"
#include "definitions/scene_name.hpp"
#include "definitions/system_error.hpp"
#include "engine/scenes.hpp"
#include "framework/scene/menu_base_scene.hpp"
#include "model/item/common_data_converter.hpp"
#include "net/calls/account.hpp"
#include "net/calls/shops.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/account.hpp"
#include "net/messages/purchase.hpp"
#include "resources/url.hpp"
#include "stand_in/content/content.hpp"
#include "state/global_ac_shop.hpp"
#include "state/global_item.hpp"
#include "state/global_mag.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "ui/item_ui_parameter.hpp"
#include "ui/quick_menu.hpp"

namespace {
struct StageScene : MenuBaseScene {
  // Static, because the scene is loaded by its name: Play has no object to hand the flow to, so it
  // stores it here before loading.
  static inline std::function<Task()> flow;

  MenuLayout layout{world2D, ""};
  void CallStart() override { Begin("", CoShow()); }
  Task CoShow() {
    co_await flow();
    co_await Seconds(0.2f);  // a flow without a step shows this screen too
    co_await CoLeave();
  }
};
}  // namespace

LobbyScreen::LobbyScreen() {
  SystemError::Clear();
  StandInContent content = MakeStandInContent();
  content.text.Deploy();
  content.regulation.Deploy();
  RegisterScenesAndTemplates();
  driver.waitsForServers = false;
  driver.patience = 5;
  Global::AnyInitializeSingleton();
  URL::CurrentServiceAPI = server.Url();
  const std::string address = server.Url().substr(0, server.Url().size() - 1);
  URL::UseServers(address, address);
}

LobbyScreen::~LobbyScreen() {
  // The lists must agree in order and number. A test that provokes a refusal fills refusals
  // itself; with the list left empty a single refusal fails it.
  EXPECT_EQ(server.refused, refusals) << "What isn't expected here, nobody should be able to order.";
  // Comes after the check above, so that an unexpected refusal prints the screen too.
  if (HasFailure()) std::puts(driver.Run("show").c_str());
  URL::CurrentServiceAPI.clear();
  for (auto group : {Contents::ContentsID::Text, Contents::ContentsID::Regulation})
    Contents::General::Database::Of(group).Release();
}

void LobbyScreen::LogIn() {
  Scenes::Load("LobbyScene");
  driver.Frame();
  Global::comm->Call(Api::VeltraneLogin("ID", "", 1, "device", "1.0.0", "android"));
  Global::comm->Call(Api::GetACShopItemList(1),
                     [](const CommResult&, const auto& reply) { Global::acShop->itemList = reply.acShopItem; });
  // Gives both replies time to arrive before the globals are filled by hand from server.account.
  driver.Wait(1);
  Global::player->Login(server.account.userNo, "", server.account.character, server.account.details);
  Global::system->UserData.Setup(server.account.userNo, static_cast<int>(server.account.character.charano));
  Global::system->CharaNO = server.account.character.charano;
  Global::system->LoadTutorialEx();
  for (auto& flag : server.account.tutorialFlags) Global::system->tutorial.SetFlag(flag, true);
  Global::mag->SetMags(server.account.details.mags);
  isLoggedIn_ = true;
}

void LobbyScreen::WithoutPracticeGear() {
  // Items with lower numbers are dropped from the pack. This has to happen before LogIn, which
  // passes the details on to the player.
  constexpr int64_t firstOther = 20000001;
  std::erase_if(server.account.details.itemsInPack, [](auto& item) { return item.itemno < firstOther; });
  server.account.chipDepot.clear();
}

void LobbyScreen::Open(const char* scene) {
  if (!isLoggedIn_) LogIn();
  Scenes::Load(scene);
  driver.Expect(scene);
}

void LobbyScreen::Play(std::function<Task()> flow) {
  StageScene::flow = std::move(flow);
  Scenes::Register(Shape<StageScene>("StageScene"));
  Open("StageScene");
}

void LobbyScreen::OrderToLeave(std::string_view scene) {
  Global::quickMenu->SetGotoScene(FromText<Definition::Scene::Name>(scene).value(), Scene::Request::None);
  // The cast to a reference throws when the current scene isn't a menu.
  dynamic_cast<MenuBaseScene&>(*Scene::scene).DisableUI();
  Scene::Message("UIReturnToLobbyButton");
}

std::ptrdiff_t LobbyScreen::Calls(const char* name) const {
  return std::count(server.served.begin(), server.served.end(), name);
}

void LobbyScreen::ExpectSame() const {
  const auto& pack = server.account.details.itemsInPack;
  EXPECT_EQ(Global::player->Amass.Corran, server.account.details.corran);
  // Equal sizes together with the lookup below rule out extras on the client: each item of the
  // server must be found, and no place is left for another.
  EXPECT_EQ(Global::player->Equipment->Inventory->Item.size(), pack.size());
  for (auto& item : pack) {
    const auto held = Global::item->Item(item.itemno), told = ItemSerializer::CommonData::CommonDataConverter(item);
    if (!held) {
      ADD_FAILURE() << told->Name << " is missing";
      continue;
    }
    ItemUIParameter here, there;
    here.Setup(held);
    there.Setup(told);
    EXPECT_EQ(here.GetStackCount(), there.GetStackCount()) << told->Name;
  }
}

void LobbyScreen::ExpectSeenFirst(const char* text, const std::string& button) {
  driver.Expect(text);
  driver.Wait(0.5f);
  // The brackets make it the whole name of a control, so "YesButton" isn't found inside
  // "[UIDialogYesButton]".
  EXPECT_THAT(driver.Run("show"), testing::Not(testing::HasSubstr("[" + button + "]")));
}
