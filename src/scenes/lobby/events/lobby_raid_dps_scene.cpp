/*
 * Runs the screen of the damage event as a loop over pages, each a coroutine that answers with the
 * page to show next. CoFetch fills info_ and orders_, which the top page draws and the other two
 * pages read, so the top page has to come first. It fetches again whenever it is entered or the
 * player switches between this event and the one before. isPast_ decides which event is asked for,
 * and the ranking follows it too.
 */
#include "scenes/lobby/events/lobby_raid_dps_scene.hpp"

#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "definitions/raid_dps.hpp"
#include "definitions/scene_name.hpp"
#include "net/calls/quests.hpp"
#include "net/comm_handler.hpp"
#include "scenes/lobby/events/damage_ranking_window.hpp"
#include "scenes/lobby/events/event_banner.hpp"
#include "scenes/lobby/events/raid_order_list.hpp"
#include "scenes/lobby/lobby_utility.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "state/window_help.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/web_dialogs.hpp"
#include "ui/quick_menu.hpp"

using Contents::Text::Database::GetString_UI;
using Tarvex::Common::O::Quest::DPSRankMode;
using Tarvex::Common::O::Response::GetRaidDPSInfoResponse;
using Door = Definition::Scene::Name;
using State = EventOrders::State;

namespace {
struct RaidDPSTopWindow : CMotion::Possession {
  Child<TextMesh> eventName{this, "Title"};
  Child<SceneObject> figures{this, "Figures"};
  Child<WordPicture> status{figures, "Status"};
  Child<TextMesh> rank{figures, "Rank"}, best{figures, "BestScore"}, cost{figures, "OP"};
  Child<WordPicture> rankUp{figures, "RankUp", Hidden};
  Child<DamageEquipment> equipment{this, "Equipment"};
  Child<EventBanner> information{this, "Banner1"}, campaigns{this, "Banner0"};
  Child<SceneObject> ways{this, "Ways"};
  Child<UICommonButton> quest{ways, "UIGotoQuestButton"}, ranking{ways, "UIGotoRankingPageButton"};
  Child<UICommonButton> achievements{ways, "UIGotoAchievementPageButton"};

  // Runs again for each event shown in the same window, so whatever may be missing has to be
  // hidden or emptied here, not just left alone.
  void Show(const GetRaidDPSInfoResponse& info, const EventOrders& orders, bool isPast) {
    // Without a record of the player the damage is -1, which shows as a dash below; 0 would read
    // as a real score.
    const auto own = info.raidDPSInfo ? *info.raidDPSInfo : Tarvex::Common::O::Quest::RaidDPSInfo{.maxDamage = -1};
    eventName->text = info.eventName;
    status->Show({}, isPast ? "Over" : "Open");
    // No ranking gives an empty text and rank 0 the text for not having joined. Otherwise the
    // place is written with separators, 1234 as 1,234.
    rank->text = !info.isHoldRanking ? ""
                 : own.dpsRank == 0  ? GetString_UI("raid_dps_not_joined")
                                     : Format(GetString_UI("raid_dps_ranking_unit"), FormatValue(own.dpsRank, "#,0"));
    best->text = own.maxDamage < 0 ? "Best Score: －" : FormatValue(own.maxDamage, "#,0");
    cost->text = GetString_UI("quest_counter_quest_drive_ex", {{"<%drive>", info.consumeOP}});
    if (info.rankStatus == 1)
      rankUp->Show({}, "RANK UP");
    else
      rankUp->object->SetActive(false);
    equipment->Show(own);
    information->Show(info.informationBanner, "Information");
    auto banners = info.raidDPSBanners;
    // The place replaces the sceneType that came with the banner, and CoShowTop reads it as an
    // EventWay: the first banner is 0, Scratch, the second 1, ExchangeShop. The change is made on
    // a copy, so info_ keeps its values.
    for (std::size_t place = 0; place < banners.size(); ++place)  // which says where it leads
      banners[place].sceneType = static_cast<uint8_t>(place);
    campaigns->Show(std::move(banners));
    quest->Enable(!isPast && Global::account->Account->encountDPSQuestEnable);
    ranking->Enable(info.isHoldRanking);
    ranking->Write("Ranking");
    // Three completed orders give "Rewards: 3 !".
    const int due = orders.Count(State::Completed);
    achievements->Write(due > 0 ? Format("Rewards: {0} !", due) : "Rewards");
  }
};
}  // namespace

Task LobbyRaidDPSScene::CoShow() {
  Global::quickMenu->SetVisible(true);  // the lobby hides it on the way here
  // Indexed by the value of Page, so the order has to be that of the enum. Leave has no entry; the
  // loop ends before it could be looked up.
  static constexpr TaskOf<Page> (LobbyRaidDPSScene::*pages[])(){
      &LobbyRaidDPSScene::CoShowTop, &LobbyRaidDPSScene::CoShowRanking, &LobbyRaidDPSScene::CoShowAchievements};
  auto& save = Global::system->UserData;
  // Saves only if the mark was still set, so later visits don't write.
  if (std::exchange(save.Chara().isDPSNewMark, false)) save.Save();
  for (Page page = Page::Top; page != Page::Leave;) {
    page = co_await (this->*pages[static_cast<int>(page)])();
    // The button belongs to the top page alone, which shows it again after its fetch.
    pastButton->object->SetActive(false);
  }
  co_await CoLeave();
}

// Also given to the achievement list as its way to fetch anew, so it can run outside the top page.
TaskOf<Ref<EventOrders>> LobbyRaidDPSScene::CoFetch() {
  Global::player->isQuestResultToQuestTop = GlobalPlayer::QuestResultPartern::None;
  const auto reply = co_await Global::comm->CoMust(Api::GetRaidDPSInfo(Global::system->CharaNO, DPSRankMode::SelfRank,
                                                                       1, Definition::RaidDPS::Response::Top, isPast_));
  info_ = reply;
  // Added up, not replaced, because a fetch from the achievement page may bring rewards before the
  // top page tells of them: 2 and then 1 are told as 3.
  rankingRewards_ += info_->rankingRewardList.size();
  orders_ = New<EventOrders>();
  // With this, claiming all when just one order is completed gets the title of a single item.
  orders_->countsClaims = true;
  orders_->Add("raid_dps_achievement_max_items_title", info_->achievementItems, "01_MaxDamageTabButton");
  orders_->Add("raid_dps_achievement_total_items_title", info_->achievementTotalScoreItems, "02_TotalDamageTabButton");
  co_return orders_;
}

TaskOf<LobbyRaidDPSScene::Page> LobbyRaidDPSScene::CoShowTop() {
  const Child<RaidDPSTopWindow> window{world2D, "RaidDPSTopWindow", Hidden};
  // Each pass fetches and draws one event; the inner loop handles presses until the player leaves
  // or switches.
  for (;;) {
    SetGuideMessage("raiddps_guid_top");
    co_await CoFetch();
    window->Show(*info_, *orders_, isPast_);
    // While the past event is on show the button has to stay, whatever the reply says, as it is
    // the way back.
    pastButton->object->SetActive(info_->hasPreviousInfo || isPast_);
    pastButton->Write(GetString_UI(isPast_ ? "raid_event_current_button" : "raid_event_previous_button"));
    co_await CoOpenWindow(window);
    co_await CoWindowHelp({"LM34"});
    if (co_await LobbyUtility::CoWarnOfLinkageExp()) co_return Page::Leave;
    // The count is reset as it is taken, so switching events doesn't tell of the same rewards
    // twice.
    if (const auto rewards = std::exchange(rankingRewards_, 0); rewards > 0) {
      co_await Tell("raid_dps_ranking_reward_title", "raid_dps_ranking_reward_message");
      Global::account->Account->newAcceptBoxNum += static_cast<uint32_t>(rewards);
    }
    for (;;) {
      const Press press = co_await presses.CoNext();
      if (press.IsLeave()) co_return Page::Leave;
      if (returnButton->Sent(press)) co_return Page::Leave;
      if (window->ranking->Sent(press)) co_return Page::Ranking;
      if (window->achievements->Sent(press)) co_return Page::Achievements;
      if (window->quest->Sent(press)) {
        Global::quickMenu->SetGotoScene(Door::LobbyQuestScene, Request::OrderDPSEmergency);
        co_return Page::Leave;
      }
      if (const auto* campaign = window->campaigns->Touched(press)) {
        const auto way = static_cast<EventWay>(campaign->sceneType);
        Order(way);
        // This request comes after Order and asks for the chip list of the recycle shop in
        // particular.
        if (way == EventWay::ExchangeShop)
          Global::quickMenu->SetGotoScene(Door::LobbyCorranShopScene, Request::DirectGotoRecycleShopChipList);
        co_return Page::Leave;
      }
      if (pastButton->Sent(press)) break;
      if (window->information->Touched(press)) co_await CoShowPage(info_->bonusUrl);
      if (const auto item = window->equipment->Touched(press)) co_await CoShowItem(item);
    }
    // Flipped before the next pass, whose CoFetch asks for the event that isPast_ names.
    isPast_ = !isPast_;
    co_await CoCloseWindow();
  }
}

TaskOf<LobbyRaidDPSScene::Page> LobbyRaidDPSScene::CoShowRanking() {
  SetGuideMessage("raiddps_guid_ranking");
  const Child<DamageRankingWindow> window{world2D, "DamageRankingWindow", Hidden};
  co_await window->CoStart(isPast_);
  co_await CoOpenWindow(window);
  for (;;) {
    const Press press = co_await presses.CoNext();
    if (press.IsLeave()) co_return Page::Leave;
    // The window sees the press first; when it has used it, the buttons below aren't asked.
    if (co_await window->CoTurn(press.message)) continue;
    if (returnButton->Sent(press)) co_return Page::Top;
    if (const auto item = window->Touched(press))
      co_await CoShowItem(item);
    else if (window->reward->Sent(press))
      co_await CoShowPage(info_->bonusUrl);
  }
}

TaskOf<LobbyRaidDPSScene::Page> LobbyRaidDPSScene::CoShowAchievements() {
  SetGuideMessage("raiddps_guid_achievement");
  const Child<RaidOrderList> list{world2D, "RaidOrderList", Hidden};
  list->Show(orders_);
  co_await CoOpenWindow(list);
  // True leads back to the top page, which fetches again and so counts the open rewards anew;
  // false leaves the scene.
  co_return co_await list->CoGoBack(presses, returnButton, [this] { return CoFetch(); }) ? Page::Top : Page::Leave;
}
