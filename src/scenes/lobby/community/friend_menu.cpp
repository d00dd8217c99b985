/*
 * Writes the labels anew on every call, with the number of new friend requests read from the
 * account, and marks the tab of the given page; Page::None leaves the tabs unmarked.
 */
#include "scenes/lobby/community/friend_menu.hpp"

#include "base/number.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "state/global_account.hpp"
#include "ui/lists/list_window.hpp"

void FriendMenu::Show(Page page) {
  using Contents::Text::Database::GetString_UI;
  friendListButton->Write(GetString_UI("friend_list"));
  const uint32_t requests = Global::account->Account->newFriendRequestNum;
  // With 3 new requests the label ends in " (3)", with 0 it stands alone.
  requestListButton->Write(GetString_UI("friend_request_list") + (requests == 0 ? "" : " (" + ToText(requests) + ")"));
  friendSearchButton->Write(GetString_UI("friend_dialog_t_06"));
  costumeDLButton->Write(GetString_UI("friend_charamake_dl_dialog_t"));
  MarkTab(*friendListButton, page == Page::List);
  MarkTab(*requestListButton, page == Page::Requests);
  MarkTab(*friendSearchButton, page == Page::Search);
}
