#include "scenes/lobby/community/friend_menu.hpp"

#include "base/number.hpp"
#include "framework/app/global.hpp"
#include "state/global_account.hpp"
#include "ui/lists/list_window.hpp"

void FriendMenu::Show(Page page) {
  MarkTab(*friendListButton, page == Page::List);
  MarkTab(*requestListButton, page == Page::Requests);
  MarkTab(*friendSearchButton, page == Page::Search);
  const uint32_t requests = Global::account->Account->newFriendRequestNum;
  friendNumText->text = requests == 0 ? "" : ToText(requests);
}
