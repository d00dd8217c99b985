/*
 * Runs the leisure menu as one task: it fetches the player's balance, opens the window and then
 * waits for presses. The web page returns to the same window, while dice and shop close it and go
 * to another scene. The balance from the reply goes both to the shared state and to the window.
 */
#include "scenes/lobby/leisure/leisure_scene_manager.hpp"

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "net/calls/events.hpp"
#include "net/comm_handler.hpp"
#include "scenes/lobby/leisure/leisure_info_viewer.hpp"
#include "scenes/lobby/leisure/videdo_duda.hpp"
#include "scenes/lobby/lobby_music.hpp"
#include "state/global_player.hpp"
#include "ui/dialog/web_dialogs.hpp"
#include "ui/large_picture.hpp"

using Contents::Text::Database::GetString_UI;

namespace {
constexpr int Navigator = 80001;  // the companion who greets the player

struct LeisureWindow : CMotion::Possession {
  Child<LargePicture> picture{this, "Companion"};
  Child<TextMesh> speaker{this, "Speaker"}, greeting{this, "Greeting"};
  Child<LeisureInfoViewer> balance{this, "Balance"};
  Child<UICommonButton> dice{this, "UIGotoVidedoDudaButton"}, shop{this, "UIGotoExchangeShop"},
      page{this, "UIGotoWebView"};
  Child<TextMesh> diceText{dice, "Text"}, pageText{page, "Text", [](TextMesh&part) { part.text = "About"; }};
};
}  // namespace

Task LeisureSceneManager::CoShow() {
  // Runs beside the rest, so a slow music file doesn't hold up the menu.
  Run(CoPlayScreenMusic(Music));
  const auto reply = co_await Global::comm->CoMust(Api::GetLeisureInfo(Global::player->Personal.CharacterNO));
  const auto& info = reply->leisureInfo;
  TakeLeisureInfo(info);

  const Child<LeisureWindow> window{world2D, "LeisureWindow", Hidden};
  window->speaker->text = GetString_UI("leisure_navi_name");
  window->greeting->text = GetString_UI("leisure_navi_talk");
  window->diceText->text = GetString_UI("videdoduda_dialog_t_01");
  // The reply may come without a balance. The shared state then stays as it was, and the window
  // shows a new, unfilled LeisureInfo.
  window->balance->Show(LeisureInfoViewer::ViewType::full, info ? *info : VidedoDuda::LeisureInfo());
  co_await CoOpenWindow(window);
  window->picture->ShowCompanion(Navigator);
  for (;;) {
    const Press press = co_await presses.CoNext();
    if (press.IsLeave() || returnButton->Sent(press)) co_return co_await CoLeave();
    if (window->page->Sent(press)) {
      // The reply is kept for the whole task because the address of the page is read from it at
      // each press.
      co_await CoShowPage(reply->GetWebUrl(Tarvex::Common::O::Leisure::UrlTypes::Top));
      continue;
    }
    const bool isDice = window->dice->Sent(press);
    // Other presses change nothing, and the loop waits for the next one.
    if (!isDice && !window->shop->Sent(press)) continue;
    // Both ways on need the window closed first; only the target scene differs.
    co_await CoCloseWindow();
    if (isDice)
      GotoNextScene("VidedoDudaScene");
    else
      GotoNextScene("LobbyCorranShopScene", {.request = Request::DirectGotoRecycleShopItemList});
    co_return;
  }
}
