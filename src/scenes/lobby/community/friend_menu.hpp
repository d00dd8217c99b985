#pragma once
#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"
#include "ui/motion/possession.hpp"
#include "ui/ui_common_button.hpp"
#include "ui/ui_text_field.hpp"

// Leads between the pages about friends. The button of the page that is shown stands out, that of the requests counts
// the new ones.
struct FriendMenu : Group {
  using Group::Group;
  enum class Page { List, Requests, Search, None };

  Child<UICommonButton> friendListButton{this, "FriendListButton"}, requestListButton{this, "RequestListButton"},
      friendSearchButton{this, "MenuPlayerSearchButton"};
  Child<UICommonButton> costumeDLButton{this, "DownloadFriendsLooksButton"};
  Child<TextMesh> lastCostumeDLDateText{this, "LastDownload"};

  void Show(Page page);
};

// Where the player says whom he looks for.
struct FriendSearchWindow : CMotion::Possession {
  Child<UITextField> charaTextField{this, "CharacterNameField"};
  Child<UICommonButton> charaSearch{this, "CharaSearchButton"};
  Child<UITextField> playerTextField{this, "PlayerNameField"};
  Child<UICommonButton> playerSearch{this, "PlayerSearchButton"};

  void Clear() {
    charaTextField->SetText("");
    playerTextField->SetText("");
  }
};
