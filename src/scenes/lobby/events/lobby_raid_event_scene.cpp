/*
 * Shows the raid event with the player's score, points, rank and next reward, and leads on to
 * quests, shops and orders. CoShow fetches once and then alternates between the top page and the
 * orders page until one of them answers Leave. The reply is kept in Global::raidEvent, where Info
 * reads it, while orders_ holds copies of its orders in tabs. Both come from the same CoFetch and
 * belong to the event that isPrevious_ selects, so a switch has to flip the flag, then fetch, then
 * draw.
 */
#include "scenes/lobby/events/lobby_raid_event_scene.hpp"

#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "definitions/scene_name.hpp"
#include "model/item/common_data_converter.hpp"
#include "net/calls/quests.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/raid.hpp"
#include "scenes/lobby/events/event_banner.hpp"
#include "scenes/lobby/events/raid_order_list.hpp"
#include "scenes/lobby/offer_room.hpp"
#include "scenes/quest/result/result_item.hpp"
#include "state/global_account.hpp"
#include "state/global_item.hpp"
#include "state/global_quest.hpp"
#include "state/global_raid_event.hpp"
#include "state/global_system.hpp"
#include "state/window_help.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/web_dialogs.hpp"
#include "ui/line_text.hpp"
#include "ui/quick_menu.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::Item::KindID;
using Tarvex::Common::O::Response::GetRaidEventInfoResponse;
using State = EventOrders::State;

namespace {
constexpr Color Score{1, 1, 0}, Points{0.89f, 0.37f, 0.02f};

// Needs a finished CoFetch, as the pointer isn't checked. The next fetch puts another reply in its
// place, so ask again instead of holding the reference across a fetch.
const GetRaidEventInfoResponse& Info() { return *Global::raidEvent->raidEventInfo; }

std::string TermText(DateTime end) {
  // Starts with Sunday to fit DayOfWeek: a Wednesday is 3 and picks 水, which is itself the key of
  // the text shown.
  constexpr const char* days[]{"日", "月", "火", "水", "木", "金", "土"};
  return GetString_UI("raid_event_page_term", {{"<%year>", end.ToText("yyyy")},
                                               {"<%month>", end.ToText("MM")},
                                               {"<%day>", end.ToText("dd")},
                                               {"<%week>", GetString_UI(days[end.DayOfWeek()])}});
}

std::string RankText(const GetRaidEventInfoResponse& info) {
  constexpr int counting = 2;
  // A score of 0 is tested first, so whoever hasn't taken part never reads that places are being
  // counted. With a score, state 2 and no rank flag the text says so; once the flag is set the
  // place is shown, even in state 2.
  if (info.operationScore == 0) return GetString_UI("raid_os_ranking_non_participating");
  if (!info.osRankFlag && info.eventState == counting) return GetString_UI("raid_os_ranking_aggregating");
  return Format(GetString_UI("raid_os_ranking_rank"), info.osRank);
}

// The lowest score to reach that earns something; none when all is reached.
const EventOrders::Order* NextReward(const GetRaidEventInfoResponse& info) {
  // Points into the info that was passed, so it is valid only as long as that is.
  const EventOrders::Order* next = nullptr;
  int64_t lowest = 9'999'999;
  for (auto& order : info.achievementScoreItems) {
    // With 1000 received and 3000 and 2000 still open in the right category, the answer is the
    // order for 2000. Orders of other categories don't count towards this score.
    if (order.isComplete || order.hasReceived || order.category != info.operationScoreCategoryId) continue;
    if (order.targetValue < lowest) {
      next = &order;
      lowest = order.targetValue;
    }
  }
  return next;
}

// The chip as it is, and released.
int CountHeld(const Parameter::Item::CommonData& chip) {
  return static_cast<int>(std::ranges::count_if(Global::item->ItemList(KindID::Chip), [&](int64_t itemNO) {
    // A released chip has the index after its own: for a chip of index 10 the held ones with 10
    // and 11 count, those with 9 or 12 don't.
    const int released = Global::item->Item(itemNO)->Index - chip.Index;
    return released == 0 || released == 1;
  }));
}

// What the player may win next or, when the event is over, the enemy that everybody fought.
struct NextItem : UILongPressButton {
  Child<RewardItem> icon{this, "Icon"};
  Child<TextMesh> text{this, "Text"};
  Ref<Parameter::Item::CommonData> item;

  NextItem() { AroundReward(*this); }
  void Show(const GetRaidEventInfoResponse& info, bool isOver) {
    const auto* reward = isOver ? nullptr : NextReward(info);
    // While the event runs this is the reward of the next order, afterwards the chip of the enemy.
    // With neither, item is null and the button is hidden, so a press on it finds an item.
    item = reward                         ? EventOrders::RewardOf(*reward)
           : isOver && info.raidEnemyChip ? ItemSerializer::CommonData::CommonDataConverter(info.raidEnemyChip)
                                          : nullptr;
    object->SetActive(item != nullptr);
    if (!item) return;
    Enable(CanOpenDetailWindow(*item));
    // The enemy's chip and kinds that aren't counted pass 0 as their number.
    icon->Show(*item, reward && IsCounted(item->Kind) ? reward->itemNum : 0);
    text->text = item->Name;
    if (item->Kind == KindID::Chip) text->text += "\n" + Format(GetString_UI("× {0}枚所持"), CountHeld(*item));
    if (reward) text->text += "\n" + EventOrders::TextOf(*reward);
  }
};

struct RaidEventWindow : CMotion::Possession {
  Child<TextMesh> eventName{this, "Title"}, term{this, "Term"};
  Child<SceneObject> figures{this, "Figures"};
  Child<WordPicture> session{figures, "Session"};
  Child<TextMesh> score{figures, "Score", [](TextMesh& text) { text.color = Score; }};
  Child<TextMesh> points{figures, "Points", [](TextMesh& text) { text.color = Points; }};
  Child<TextMesh> rank{figures, "Rank", [](TextMesh& text) { text.color = Points; }};
  Child<UICommonButton> ranking{figures, "DetailViewButton"};
  Child<NextItem> next{this, "NextItem"};
  Child<EventBanner> campaigns{this, "Banner0"}, information{this, "Banner1"};
  Child<SceneObject> ways{this, "Ways"};
  Child<UICommonButton> quest{ways, "UIEmergencyButton"}, orders{ways, "01_EmergencyOrder_Button"};
  Child<UICommonButton> exchange{ways, "02_ExchangeShop_Button"}, scratch{ways, "03_BonusScratch_Button"};

  void Show(const GetRaidEventInfoResponse& info, const EventOrders& list, bool isPrevious) {
    const auto& account = *Global::account->Account;
    eventName->text = info.eventName;
    term->text = TermText(info.endDate);
    // Either kind of urgent quest, the player's own encounter or a relief, is enough.
    session->Show({}, account.encountUrgentQuest || account.reliefUrgentQuest ? "RAID!" : "NO RAID");
    score->text = Format("{0:N0}", info.operationScore);
    points->text = Format("{0:N0}", info.bonusPointNum);
    rank->text = info.openOsRankingFlag ? RankText(info) : "";
    // CoShowTop opens this page without checking the banner and relies on the button being hidden
    // when there is none.
    ranking->object->SetActive(info.openOsRankingFlag && info.osRankingBanner && !info.osRankingBanner->toUrl.empty());
    next->Show(info, isPrevious);
    campaigns->Show(info.campaignBanners);
    information->Show(info.informationBanner, "Information");
    quest->object->SetActive(info.encountUrgentQuest);
    ranking->Write("Ranking");
    quest->Write(NameOf(EventWay::RaidQuests));
    exchange->Write(NameOf(EventWay::ExchangeShop));
    scratch->Write(NameOf(EventWay::RaidScratch));
    const int open = list.Count(State::PreComplete);
    // The mark stands for an urgent order or a reward to claim. Three orders under way and one
    // completed give "Orders: 3 !".
    const bool isMarked = Global::quickMenu->uiParameter.isUrgentQuestOrderExists || list.Count(State::Completed) > 0;
    orders->Write((open > 0 ? Format("Orders: {0}", open) : GetString_UI("raid_mission_all_clear")) +
                  (isMarked ? " !" : ""));
  }

  // A campaign leads where its sceneType says, the buttons to fixed pages. Empty means that the
  // press was for none of them, and the caller goes on testing.
  std::optional<EventWay> WayOf(std::string_view message) const {
    if (const auto* campaign = campaigns->Touched(message)) return static_cast<EventWay>(campaign->sceneType);
    if (exchange->Sent(message)) return EventWay::ExchangeShop;
    if (quest->Sent(message)) return EventWay::RaidQuests;
    if (scratch->Sent(message)) return EventWay::RaidScratch;
    return {};
  }
};
}  // namespace

Task LobbyRaidEventScene::CoShow() {
  Global::quest->SelectAreaIdx = 0;  // not sooner: whoever stays where he is departs for what he has chosen
  auto& save = Global::system->UserData;
  if (std::exchange(save.Chara().isEmergencyNewMark, false)) save.Save();
  // Has to come before the pages, which read the reply and orders_ without asking whether they are
  // there.
  co_await CoFetch();
  co_await CoWindowHelp({"LM13", "LM14"});
  // A request for the orders opens their page straight away; going back from there still leads to
  // the top page.
  Page page = request == Request::OrderEmergencyOrder ? Page::Orders : Page::Top;
  while (page != Page::Leave) page = co_await (page == Page::Top ? CoShowTop() : CoShowOrders());
  co_await CoLeave();
}

TaskOf<Ref<EventOrders>> LobbyRaidEventScene::CoFetch() {
  const auto reply = co_await Global::comm->CoMust(Api::GetRaidEventInfo(Global::system->CharaNO, isPrevious_));
  Global::raidEvent->raidEventInfo = reply;
  // The tabs get copies, so marks of a claim don't reach the reply. NextReward reads the reply and
  // isn't misled, as it passes over completed orders anyway.
  orders_ = EventOrders::Of(*reply);
  // Taking the list out of the reply, which is global by now, leaves it empty there, so the
  // rewards are counted once.
  if (const auto rewards = std::exchange(reply->rankingRewardList, {}); !rewards.empty()) {
    Global::account->Account->newAcceptBoxNum += static_cast<uint32_t>(rewards.size());
    // Not awaited, so the page opens while the text is on its way.
    Run(LineText::CoShow({GetString_UI("sbattle_ranking_receive_reward_linetext")}));
  }
  co_return orders_;
}

TaskOf<LobbyRaidEventScene::Page> LobbyRaidEventScene::CoShowTop() {
  const Child<RaidEventWindow> window{world2D, "RaidEventWindow", Hidden};
  // Draws at the start of each pass, so a press that doesn't leave the page ends in a fresh
  // window.
  for (;;) {
    SetGuideMessage("raid_event_guide_00");
    window->Show(Info(), *orders_, isPrevious_);
    otherButton->object->SetActive(Info().hasPreviousInfo || isPrevious_);
    // Both footer buttons are written on each pass because the orders page gives them other texts.
    otherButton->Write(GetString_UI(isPrevious_ ? "raid_event_current_button" : "raid_event_previous_button"));
    returnButton->Write(GetString_UI("common_return_lobby"));
    co_await CoOpenWindow(window);

    const Press press = co_await presses.CoNext();
    if (press.IsLeave()) co_return Page::Leave;
    // A short touch and a long one both open the details.
    if (UILongPressButton::IsLongTap(press, window->next->object->name) || window->next->Sent(press)) {
      co_await CoShowItem(window->next->item);
      continue;
    }
    if (returnButton->Sent(press)) co_return Page::Leave;
    if (window->orders->Sent(press)) co_return Page::Orders;
    if (const auto way = window->WayOf(press)) {
      const bool isQuest = way == EventWay::RaidQuests;
      // Only the quests need room for what they bring; if the player doesn't make any, the page
      // stays.
      if (isQuest && !co_await CoMakeRoom(Incoming::Both)) continue;
      // The |= can set the flag but doesn't clear one that was set elsewhere.
      Global::system->IsGetQuestList |= isQuest;
      if (way == EventWay::ExchangeShop)
        SceneObject::New("FromEmergency")->KeepAcrossScenes();  // it opens the right shop
      Order(*way);
      co_return Page::Leave;
    }
    if (otherButton->Sent(press)) {
      // The flag has to change before CoFetch, which sends it to the server.
      isPrevious_ = !isPrevious_;
      co_await CoCloseWindow();
      co_await CoFetch();
    } else if (const auto* information = window->information->Touched(press)) {
      co_await CoShowPage(information->toUrl);
    } else if (window->ranking->Sent(press)) {
      co_await CoShowPage(Info().osRankingBanner->toUrl);
    }
  }
}

TaskOf<LobbyRaidEventScene::Page> LobbyRaidEventScene::CoShowOrders() {
  constexpr int counting = 2;
  SetGuideMessage("raid_event_guide_01");
  const Child<RaidOrderList> list{world2D, "RaidOrderList", Hidden};
  list->Show(orders_);
  // On this page the button leads to the daily orders. It is missing for the previous event and
  // while results are being counted.
  otherButton->object->SetActive(!isPrevious_ && Global::account->Account->urgentEventStatus != counting);
  otherButton->Write(GetString_UI("RaidEvent_Achievement_veltraneOrder"));
  returnButton->Write(GetString_UI("RaidEvent_Achievement_Return"));
  co_await CoOpenWindow(list);
  for (;;) {
    // The list gets the fetch as a callback for when its orders have to be renewed; the press it
    // answers with is judged here.
    const Press press = co_await list->CoNext(presses, [this] { return CoFetch(); });
    if (press.IsLeave()) co_return Page::Leave;
    if (returnButton->Sent(press)) co_return Page::Top;
    if (!otherButton->Sent(press)) continue;
    Global::quickMenu->SetGotoScene(Definition::Scene::Name::LobbyDailyOrderScene, Request::None);
    co_return Page::Leave;
  }
}
