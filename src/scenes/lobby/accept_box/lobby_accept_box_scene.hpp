/*
 * A lobby scene whose whole course runs as coroutines: CallStart hands CoShow to Begin together
 * with a guide key. Receiving, selling, making room and telling results are tasks of their own,
 * and they share two fields, the last answer about the box and the place a notice sends the player
 * to. The list and trade windows start hidden.
 */
#pragma once
#include <map>

#include "framework/scene/menu_base_scene.hpp"
#include "scenes/lobby/accept_box/accept_box_list_window.hpp"
#include "scenes/lobby/accept_box/trade_window.hpp"

// Where the player takes, sells and trades what has been sent to him.
class LobbyAcceptBoxScene : public MenuBaseScene {
 public:
  MenuLayout layout{world2D, ""};
  Child<AcceptBoxListWindow> acceptBoxListWindow{world2D, "AcceptBoxListWindow", Hidden};
  // Members are built in the order of declaration, so the list window must stay above this one,
  // which takes it as its parent.
  Child<TradeWindow> trades{acceptBoxListWindow, "Trades", Hidden};
  Child<UICommonButton> settings{layout.Footer, "UIGotoSaleSettingButton"};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton"};

  void CallStart() override { Begin("acceptbox_guide_00", CoShow()); }

 private:
  using TabType = AcceptBoxListWindow::TabType;
  enum class ReciveId { Check, Point, Page };

  Task CoShow();
  Task CoFetch();
  void Show();
  TaskOf<bool> CoForgetSelection();  // false: the player keeps it

  using Tickets = Tarvex::Common::O::Item::ScratchTicketParam;
  bool AddTickets(std::vector<Tickets>& held, const AcceptBoxEntry& entry) const;
  Task CoReceive(ReciveId kind);
  Task CoTellResult(Ref<Tarvex::Common::O::Response::ToAcceptBoxItemsResponse> reply, ReciveId kind);
  Task CoTellFailure(const char* text, const char* button, std::vector<int64_t> ids, std::function<void()> goOn);
  static Task CoMakeRoom(std::map<RoomForGoods::Limit, AcceptBoxEntries> over);

  Task CoSell(bool isAllSale);
  TaskOf<bool> CoConfirmSale(AcceptBoxEntries entries, bool isAllSale);

  Ref<Tarvex::Common::O::Response::AcceptBoxItemsResponse> news_;  // the last answer about the box
  std::function<void()> leaving_;                                  // where a notice sends the player
};
