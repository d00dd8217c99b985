/*
 * Shows three windows about friends and ranking titles, each filled from the pattern it is opened
 * with and tied to its prefab by RegisterFriendDialogs. The sort window has a button for each
 * entry of Orders. A press goes back through the pattern's OnSortButton as the index of that
 * entry, and the window closes.
 */
#include "ui/dialog/friend_dialogs.hpp"

#include <array>

#include "base/text.hpp"
#include "content/text_database.hpp"
#include "framework/scene/scene.hpp"
#include "ui/dialog/dialog_window.hpp"
#include "ui/ui_common_button.hpp"
#include "ui/ui_ranking_title_banner.hpp"
#include "ui/word_picture.hpp"

namespace {
// The ends of their texts' keys, by sort type.
constexpr std::array Orders{"rarity", "level",   "element", "login",   "hunter", "fighter", "ranger", "gunner",
                            "force",  "techter", "braver",  "bouncer", "atk",    "hp",      "cp"};

struct SortWindow : DialogWindow<FellowListSortInfo> {
  Child<TextMesh> title{window, "DialogTitle"};
  // The count of the buttons and their meaning come from Orders, whose index is the number of the
  // SortType: 5 is "fighter" and ClassFighter. A new type needs its entry at the same place.
  Children<UICommonButton> orders{window, "UISortButton", Orders.size()};
  Child<SceneObject> buttons{window, "ButtonOffset"};
  Child<UICommonButton> close{window, "UIDialogCloseButton"};

  void Fill() override {
    for (std::size_t i = 0; i < Orders.size(); ++i)
      orders[i]->object->Demand<TextMesh>("ButtonTitle")->text =
          FellowListSortInfo::TextOf(static_cast<FellowListSortInfo::SortType>(i));
  }
  void OnMessage(const std::string& message, const Any&) override {
    for (std::size_t i = 0; i < Orders.size(); ++i) {
      if (message != orders[i]->object->name || !pattern->OnSortButton) continue;
      // The callback is taken out of the pattern before it runs, so a second press finds none and
      // is ignored.
      std::exchange(pattern->OnSortButton, nullptr)(static_cast<FellowListSortInfo::SortType>(i));
      Scene::dialogManager->Close();
    }
  }
};

struct FriendRequestWindow : DialogWindow<DialogManager::ConfirmFriendRequest> {
  Child<TextMesh> title{window, "DialogTitle"}, message{window, "DialogMessage"};
  Child<SceneObject> buttons{window, "ButtonOffset"};

  void Fill() override { message->text = Replace(pattern->Message, "<%chara_name>", pattern->charaName); }
};

struct RankingTitleWindow : DialogWindow<DialogManager::GotNewRankingTitle> {
  Child<WordPicture> heading{window, "NewTitle"};
  Child<UIRankingTitleBanner> banner{window, "Banner"};
  Child<SceneObject> buttons{window, "ButtonOffset"};

  void Fill() override {
    heading->Show({}, "NEW TITLE");
    banner->Setup(pattern->RankingQuestType, pattern->RankingNumber, pattern->JoinRankingNumber);
  }
};
}  // namespace

std::string FellowListSortInfo::TextOf(SortType type) {
  // A negative value turns into a huge index here, so the one comparison below catches it as well
  // as numbers past the end.
  const auto place = static_cast<std::size_t>(type);
  return place < Orders.size()
             ? Contents::Text::Database::GetString_UI(std::string("fellow_list_sort_order_title_") + Orders[place])
             : "";
}

void RegisterFriendDialogs() {
  RegisterDialog<SortWindow>("Prefabs/DialogFellowListSort");
  RegisterDialog<FriendRequestWindow>("Prefabs/DialogConfirmFriendRequest");
  RegisterDialog<RankingTitleWindow>("Prefabs/DialogGotNewRankingTitle");
}
