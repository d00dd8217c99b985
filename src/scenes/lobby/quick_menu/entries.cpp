/*
 * Holds the table of the quick menu's buttons and answers questions about it: what a list offers
 * now, which row a message names, and which button of the bar leads to a list or a screen. A row
 * names a scene with a request, or through more.opens another list, so the rows form a tree that
 * ButtonOf climbs back to the bar. Marks and offers are functions that read the global state when
 * they are asked, so the table itself stays constant. The order of the rows matters: Of keeps it,
 * and Find and ButtonOf take the first row that fits.
 */
#include "scenes/lobby/quick_menu/entries.hpp"

#include <algorithm>

#include "base/number.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "definitions/scene_name.hpp"
#include "definitions/scene_request.hpp"
#include "state/global_account.hpp"
#include "state/global_login_sequence.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "ui/quick_menu.hpp"

using Scene = Definition::Scene::Name;
using Request = Definition::Scene::Request;
using Order = Parameter::QuickMenu::SceneParameter;
using List = QuickMenuEntry::List;
using CharacterChange = Definition::ChangeCharacter::Type;

namespace {
// A reference to the menu's live parameters, so a mark made after UpdateQuickMenuParameter has
// replaced them shows the new values.
const Parameter::QuickMenu::UIParameter& News() { return Global::quickMenu->uiParameter; }
// The new marks in here belong to the save data. UpdateQuickMenuParameter sets them when something
// opens, clears them when it closes, and then saves.
const SaveData::CharaData& Saved() { return Global::system->UserData.Chara(); }
bool IsKestromID() { return Global::system->IsAccountKestromID(); }
// Simply the opposite of IsKestromID, so exactly one of the two holds, and rows that ask for one
// are not offered together with rows that ask for the other. CanDeleteAccount doesn't use it but
// asks the system with a call of its own.
bool IsVeltraneID() { return !IsKestromID(); }
bool IsPublic() { return !Global::system->isAppleReview; }  // a reviewer of the store doesn't see everything
// Marks both the ranking button and the Other button of the bar above it, so the player is led
// from one to the other. The list isn't part of UIParameter, which is why UpdateQuickMenu watches
// it separately.
bool HasNewTitle() { return !Global::player->newRankingTitleDataList.empty(); }

// Calls can be chained as fallbacks: the side story button shows New if isSide is set, otherwise
// "!" if isNotClearSide is set, otherwise nothing.
std::string If(bool isMarked, const char* mark) { return isMarked ? mark : ""; }
// Zero gives an empty mark instead of "0", so the mail button stays plain without mail, while 3
// gives "3".
std::string Count(int count) { return count == 0 ? "" : ToText(count); }
constexpr char New[] = "New", Hint[] = "!";

std::string QuestMark() {
  const auto& saved = Saved();
  // The urgent mark goes before New, but not in LobbyScene. OpenQuickMenu clears isEmergencyPopup
  // before it draws the marks again, so once the bar is open this falls through to New or nothing.
  if (News().isEmergencyPopup && Global::quickMenu->sceneParameter.nowSceneName != "LobbyScene") return "!!";
  // The three saved marks belong to buttons inside the Quest list. They are repeated here so that
  // the bar shows the way to them while the list is closed.
  return If(News().isQuest() || saved.isEmergencyNewMark || saved.isEternalNewMark || saved.isDPSNewMark, New);
}
// A limited order outranks the others: with isLimitedOrder and isDailyOrder both set the mark is
// "!!", with isDailyOrder alone it is "!".
std::string OrderMark() { return News().isLimitedOrder ? "!!" : If(News().isDailyOrder || News().isWeeklyOrder, Hint); }
// The number comes from the account and not from UIParameter, so UpdateQuickMenu has to compare it
// on its own to notice a change.
std::string DeliveryMark() {
  constexpr uint32_t mostShown = 999;
  const uint32_t deliveries = Global::account->Account->newAcceptBoxNum;
  // Until the tutorial is over nothing is shown, however many deliveries wait.
  if (deliveries == 0 || !Global::system->IsTutorialOver()) return "";
  // 999 is still written as a number; from 1000 on a text of the interface takes its place.
  return deliveries > mostShown ? Contents::Text::Database::GetString_UI("acceptbox_show_num_max_over")
                                : ToText(deliveries);
}
bool CanDeleteAccount() {
  constexpr int DeleteAccount = 18;
  // Both conditions have to hold. They are asked through isOffered each time the System list is
  // put together, so the row can come and go while the game runs.
  return Global::system->IsMenuEnable(DeleteAccount) && Global::system->IsAccountVeltraneID();
}
// To a screen that explains everything.
template <Scene Explained>
void LeadNewcomers(Order& order) {
  // Choose has already put the scene and request of the row into the order when it calls this.
  // During the tutorial only the scene is replaced and the request stays: the UIGotoGachanButton
  // row then leads to TutorialLobbyScratchScene instead of LobbyGachanScene. Afterwards the order
  // is left as it is.
  if (!Global::system->IsTutorialOver()) order.orderSceneName = Explained;
}

// Stands in rows that open a list, and in UIGotoSiteButton, which Choose handles by its name. Any
// other row needs a real scene, because an order for Scene::None is what CancellOrder uses to
// clear one. ButtonOf skips rows with this value when it looks for a screen.
constexpr Scene Nowhere = Scene::None;

// clang-format off
const QuickMenuEntry Entries[]{
    {List::Anywhere, "UIGotoLobbyRaidEventButton", "", "", Scene::LobbyRaidEventScene, Request::None, {}},
    {List::Anywhere, "UIGotoLobbyRaidScratchButton", "", "", Scene::LobbyRaidScratchScene, Request::None, {}},
    {List::Anywhere, "UIGotoLobbyRaidDPSScene", "", "", Scene::LobbyRaidDPSScene, Request::None, {}},
    {List::Anywhere, "UIGotoRecycleButton", "", "", Scene::LobbyCorranShopScene,
     Request::DirectGotoRecycleShopChipList, {}},
    {List::Anywhere, "MissionButton", "", "", Scene::LobbyDailyOrderScene, Request::None, {.mark = OrderMark}},
    {List::Anywhere, "AcceptButton", "", "", Scene::LobbyAcceptBoxScene, Request::None, {.mark = DeliveryMark}},

    {List::Bar, "UIGotoToLobbyButton", "menu_charainfo_goto_lobby", "qm_icon_lobby_", Scene::LobbyScene,
     Request::ReturnToTop, {.mark = [] { return If(News().isLobby(), New); }}},
    {List::Bar, "UIGotoQuestButton", "menu_title_quest", "qm_icon_quest_", Nowhere, Request::None,
     {.opens = List::Quest, .mark = QuestMark}},
    {List::Bar, "UIGotoFormationButton", "menu_title_formation", "qm_icon_organize_", Nowhere, Request::None,
     {.opens = List::Formation, .mark = [] { return If(News().isFormationNew(), New); }}},
    {List::Bar, "UIGotoShopButton", "menu_title_shop", "qm_icon_shop_", Nowhere, Request::None,
     {.opens = List::Shop, .mark = [] { return News().isShopCampaign() ? "%" : If(News().isShopNew(), New); }}},
    {List::Bar, "UIGotoGachanButton", "", "qm_icon_scrach_", Scene::LobbyGachanScene, Request::None,
     {.mark = [] { return If(News().isGacha(), New); }, .onChosen = LeadNewcomers<Scene::TutorialLobbyScratchScene>}},
    {List::Bar, "UIGotoLinkageButton", "menu_title_linkage", "qm_icon_linkage_", Nowhere, Request::None,
     {.opens = List::Linkage, .isOffered = IsPublic, .mark = [] { return If(News().isLinkage(), New); }}},
    {List::Bar, "UIGotoOtherButton", "menu_title_other", "qm_icon_other_", Nowhere, Request::None,
     {.opens = List::Other, .mark = [] { return If(News().isOther() || HasNewTitle(), New); }}},

    {List::Quest, "UIGotoStoryButton", "", "qb_base_story", Scene::LobbyQuestScene, Request::None,
     {.onChosen = [](Order& order) { order.orderRequest = Global::quest->GetQuestRequest(); },
      .color = {223, 53, 255}}},
    {List::Quest, "UIGotoSpecialButton", "", "qb_base_special", Scene::LobbyQuestScene, Request::OrderSpecial,
     {.color = {225, 224, 0}}},
    {List::Quest, "UIGotoSideButton", "", "qb_base_other", Scene::LobbySideStoryScene, Request::None,
     {.mark = [] { return News().isSide ? New : If(News().isNotClearSide, Hint); },
      .color = {49, 172, 255}}},
    {List::Quest, "UIGotoSeriesButton", "", "qb_base_series", Scene::LobbyQuestScene, Request::OrderSeriesStory,
     {.color = {100, 61, 253}}},
    {List::Quest, "UIGotoTutorialButton", "", "qb_base_tutorial", Scene::LobbyQuestScene,
     Request::OrderTutorialQuest, {.color = {255, 255, 255}}},
    {List::Quest, "UIGotoDPSButton", "", "qb_eg_challenge_button", Scene::LobbyRaidDPSScene, Request::None,
     {.isOffered = [] { return News().isDPS; }, .mark = [] { return If(Saved().isDPSNewMark, New); },
      .color = {255, 0, 0}}},
    {List::Quest, "UIGotoEmergencyButton", "", "qb_base_emergency", Scene::LobbyRaidEventScene,
     Request::OrderEmergency,
     {.isOffered = [] { return News().isEmergency; },
      .mark = [] { return News().emergencyReliefNum > 0 ? "!!" : If(Saved().isEmergencyNewMark, New); },
      .color = {255, 0, 0}}},
    {List::Quest, "UIGoToSurvivalButton", "", "qb_sbattle_button", Scene::LobbySurvivalQuestScene, Request::None,
     {.isOffered = [] { return News().isSurvivalQuest && Global::account->Account->survivalEventFlag == 1; },
      .mark = [] { return If(News().isSurvival, New); },
      .color = {173, 0, 255}}},
    {List::Quest, "UIGotoEternalButton", "", "qb_base_etarnaltower", Scene::LobbyTowerQuestScene, Request::None,
     {.isOffered = [] { return News().isEtarnal; }, .mark = [] { return If(Saved().isEternalNewMark, New); },
      .color = {173, 0, 255}}},

    {List::Formation, "UIGotoEquipmentButton", "menu_main_button_equipment", "re_icon30", Scene::LobbyEquipmentScene,
     Request::None,
     {.onChosen = LeadNewcomers<Scene::TutorialLobbyPaletteEquipmentScene>}},
    {List::Formation, "UIGotoCosutumeButton", "menu_main_button_cosutume", "re_icon31",
     Scene::LobbyGuardEquipmentScene, Request::None, {.isRefused = IsKestromID}},
    {List::Formation, "UIGotoChipGrindButton", "menu_main_button_chip_grind", "re_icon08", Scene::LobbyChipLabScene,
     Request::DirectGotoGrindChip, {}},
    {List::Formation, "UIGotoItemGrindButton", "menu_main_button_item_grind", "re_icon10", Scene::LobbyItemLabScene,
     Request::DirectGotoGrindItem, {}},
    {List::Formation, "UIGotoChipReleaseButton", "menu_main_button_chip_release", "re_icon09",
     Scene::LobbyChipLabScene, Request::DirectGotoReleaseChip, {}},
    {List::Formation, "UIGotoChipAwakeButton", "menu_main_button_chip_awake", "re_icon43", Scene::LobbyChipLabScene,
     Request::DirectGotoAwakeLimitUp, {}},
    {List::Formation, "UIGotoChangeClassButton", "menu_main_button_change_class", "re_icon07", Scene::LobbyClassScene,
     Request::None, {}},
    {List::Formation, "UIGotoChipDepotButton", "menu_main_button_chip_depot", "re_icon24", Scene::LobbyChipDepotScene,
     Request::None, {}},
    {List::Formation, "UIGoToAssistChipButton", "menu_main_button_assist_chip", "re_icon46",
     Scene::LobbyAssistChipScene, Request::None, {.mark = [] { return If(News().isAssistChip, New); }}},

    {List::Shop, "UIGotoRecycleButton", "menu_main_button_recycle", "re_icon03", Scene::LobbyCorranShopScene,
     Request::DirectGotoRecycleShopChipList, {}},
    {List::Shop, "UIGotoACShopButton", "menu_main_button_ac_shop", "re_icon01", Scene::LobbyACShopScene,
     Request::DirectGotoACShop, {}},
    {List::Shop, "UISaleButton", "menu_main_button_sale", "re_icon11", Nowhere, Request::None,
     {.opens = List::Sale, .mark = [] { return If(News().isShopNew(), New); }}},
    {List::Shop, "UIGotoACChargeButton", "menu_main_button_ac_charge", "re_icon02", Scene::LobbyScene,
     Request::DirectGotoACCharge, {.mark = [] { return If(News().isLimitedACCharge, "%"); }}},
    {List::Shop, "UIGotoPremiumTicketButton", "menu_main_button_premium", "re_icon04", Scene::LobbyACShopScene,
     Request::DirectGotoUsePremiumSet, {.isOffered = IsKestromID}},

    {List::Linkage, "UIGotoLinkage", "menu_main_button_linkage", "re_icon38", Scene::LobbyCorvanthLinkScene,
     Request::None, {.isOffered = IsVeltraneID}},
    {List::Linkage, "UIGotoLinkageHelp", "manu_main_button_linkage_help", "re_icon37", Scene::LobbyCorvanthLinkScene,
     Request::GoToLinkHelp, {.isOffered = IsVeltraneID}},
    {List::Linkage, "UIGotoLinkDepotButton", "menu_main_button_link_depot", "re_icon24",
     Scene::LobbyLinkageDepotScene, Request::None, {.isOffered = IsKestromID}},
    {List::Linkage, "UIGotoQuickSearchButton", "menu_main_button_quick_search", "re_icon28",
     Scene::LobbyVessaExpeditionScene, Request::None,
     {.isOffered = IsKestromID, .mark = [] { return If(News().isVessaExpedition, Hint); }}},
    {List::Linkage, "UIGotoCollectButton", "menu_main_button_collect_search", "re_icon30",
     Scene::LobbyCollectSearchScene, Request::None,
     {.isOffered = IsKestromID, .mark = [] { return If(News().isCollectSearch, Hint); }}},
    {List::Linkage, "UIGotoDarkerBlastButton", "menu_main_button_darker_blast", "re_icon32",
     Scene::LobbyDarkerBlastScene, Request::None, {.isOffered = IsKestromID}},
    {List::Linkage, "UIGotoPetButton", "menu_main_button_pet", "re_icon27", Scene::LobbySummonerScene, Request::None,
     {.isOffered = IsKestromID}},
    {List::Linkage, "UIGotoMagButton", "menu_main_button_mag", "re_icon26", Scene::LobbyMagScene, Request::None,
     {.isOffered = IsKestromID}},
    {List::Linkage, "UIGotoMyShopButton", "menu_main_button_my_shop", "re_icon25", Scene::LobbyMyShopScene,
     Request::None, {.isOffered = IsKestromID}},
    {List::Linkage, "UIGotoCounterButton", "menu_main_button_counter", "re_icon29", Scene::LobbyReceiveCounterScene,
     Request::None, {.isOffered = IsKestromID}},
    {List::Linkage, "UIGotoLinkageExp", "", "re_icon38", Scene::LobbyLinkageExpScene, Request::None,
     {.isOffered = IsKestromID, .mark = [] { return If(News().isLinkageExp, Hint); }}},

    {List::Other, "UIGotoSystemButton", "menu_main_button_system", "re_icon33", Nowhere, Request::None,
     {.opens = List::System}},
    {List::Other, "UIGotoHelpButton", "menu_main_button_help", "re_icon13", Scene::LobbyCommunityScene,
     Request::DirectGotoHelpMenu, {.isOffered = IsPublic}},
    {List::Other, "UIGotoCommunityButton", "menu_main_button_community", "re_icon18", Nowhere, Request::None,
     {.opens = List::Community, .mark = [] { return If(News().isCommunity(), Hint); }}},
    {List::Other, "UIGotoCharacterButton", "menu_main_button_character", "re_icon12", Scene::LobbyScene,
     Request::DirectGotoPlayerInfo, {}},
    {List::Other, "UIGotoLookBackButton", "menu_main_button_look_back", "re_icon23", Scene::LobbyLookBackScene,
     Request::None, {}},
    {List::Other, "UIGotoChipLaboratoryButton", "menu_main_button_chip_laboratory", "re_icon34",
     Scene::LobbyChipDictionary, Request::None,
     {.mark = [] { return If(News().isChipLaboratory && IsPublic(), New); }}},
    {List::Other, "UIGotoRankingButton", "menu_main_button_ranking_title", "re_icon45", Scene::LobbyRankingScene,
     Request::None, {.mark = [] { return If(HasNewTitle(), New); }}},
    {List::Other, "UIGotoOptionButton", "menu_main_button_option", "re_icon21", Scene::LobbyScene,
     Request::DirectGotoOption, {}},
    {List::Other, "UIGotoTitleButton", "menu_main_button_title", "re_icon19", Nowhere, Request::None,
     {.opens = List::Title}},

    {List::Sale, "UIGotoSaleChipButton", "menu_sub_button_sale_chip", "re_icon35", Scene::LobbyCorranShopScene,
     Request::DirectGotoChipSale, {}},
    {List::Sale, "UIGotoSaleItemButton", "menu_sub_button_sale_item", "re_icon36", Scene::LobbyCorranShopScene,
     Request::DirectGotoItemSale, {}},
    {List::Sale, "UIGotoAutoSaleSettingButton", "menu_sub_button_sale_auto", "re_icon44",
     Scene::LobbyAutoSaleSettingScene, Request::DirectGotoAutoSaleSetting,
     {.mark = [] { return If(News().isShopNew(), New); }}},

    {List::System, "UIGotoSiteButton", "menu_sub_button_system_site", "re_icon22", Nowhere, Request::None,
     {.isOffered = IsPublic}},
    {List::System, "UIGotoItemCodeButton", "", "re_icon20", Scene::LobbyScene, Request::DirectGotoItemcode, {}},
    {List::System, "UIGotoDownloadButton", "menu_sub_button_system_download", "re_icon14", Scene::LobbyScene,
     Request::DirectGotoDownLoad, {}},
    {List::System, "UIGotoTakeOverButton", "menu_sub_button_system_take_over", "re_icon15", Scene::LobbyScene,
     Request::DirectGotoPhoneChange, {}},
    {List::System, "UIGoToDeleteAccount", "menu_sub_button_system_delete_account", "re_icon15", Scene::LobbyScene,
     Request::DirectGotoDeleteAccount,
     {.isOffered = CanDeleteAccount}},

    {List::Community, "UIGotoFriendButton", "menu_sub_button_community_friend", "re_icon18",
     Scene::LobbyCommunityScene, Request::DirectGotoFriendMenu, {.mark = [] { return Count(News().friendCount); }}},
    {List::Community, "UIGotoMailButton", "menu_sub_button_community_mail", "re_menu02_mail",
     Scene::LobbyCommunityScene, Request::DirectGotoMailMenu, {.mark = [] { return Count(News().mailCount); }}},
    {List::Community, "UIGotoVessaCardButton", "menu_sub_button_vessa_card", "re_icon19", Scene::LobbyCommunityScene,
     Request::DirectGotoProfileMenu, {}},

    {List::Title, "UIGotoSelectTitleButton", "menu_sub_button_title", "re_icon19", Scene::TitleScene, Request::None,
     {}},
    {List::Title, "UIGotoSelectShipButton", "menu_sub_button_ship", "re_icon39", Scene::TitleScene,
     Request::GotoSelectShip,
     {.isOffered = [] { return Global::loginSequence->recvLoginChraEntryNum > 1; }, .onChosen = [](Order&) {
      // The order is left untouched; the choice travels through the login sequence. Choose calls
      // this at the press, before the scene changes, so the type is set when TitleScene begins.
      // With only one entry there is nothing to choose, and the row isn't offered.
      Global::loginSequence->characterChangeType = CharacterChange::Ship; }}},
    {List::Title, "UIGotoSelectCharacterButton", "menu_sub_button_character", "re_icon40", Scene::TitleScene,
     Request::GotoSelectCharacter,
     {.isOffered = [] { return Global::loginSequence->recvCharaList.size() > 1; }, .onChosen = [](Order&) {
      // Works like the ship row above, but counts the characters received: with one the row is
      // missing from the Title list, from two on it is there.
      Global::loginSequence->characterChangeType = CharacterChange::Character; }}},
};
// clang-format on

constexpr struct ListTitle {
  // Has a row for each list that a button can open. Bar and Anywhere are missing because they are
  // not shown as a list with a title. A new list needs a row here, or MenuList::Show looks up an
  // empty key for its title.
  List list;
  std::string_view title;
} Lists[]{{List::Quest, "menu_title_quest"},       {List::Formation, "menu_title_formation"},
          {List::Shop, "menu_title_shop"},         {List::Linkage, "menu_title_linkage"},
          {List::Other, "menu_title_other"},       {List::Sale, "manu_sub_title_sale"},
          {List::System, "manu_sub_title_system"}, {List::Community, "manu_sub_title_other"},
          {List::Title, "menu_sbu_title_title"}};
}  // namespace

// The pointers lead into the constant table, which lives as long as the program, so a MenuButton
// can keep one after the vector is gone.
std::vector<const QuickMenuEntry*> QuickMenuEntries::Of(List list) {
  std::vector<const QuickMenuEntry*> found;
  // isOffered is asked anew with each call, so the result is true only for the moment. In the
  // Linkage list, for example, an account for which IsKestromID holds gets nine rows, and the
  // others get two.
  for (auto& entry : Entries)
    if (entry.list == list && (!entry.more.isOffered || entry.more.isOffered())) found.push_back(&entry);
  return found;
}

// The list is part of the key because names repeat: UIGotoRecycleButton stands both in Anywhere
// and in Shop. isOffered isn't asked here, so a row is found even if Of would leave it out.
const QuickMenuEntry* QuickMenuEntries::Find(List list, std::string_view name) {
  for (auto& entry : Entries)
    if (entry.list == list && entry.name == name) return &entry;
  // An ordinary result: MessageControlQuickMenu tries one list after another and goes on when it
  // gets null.
  return nullptr;
}

// The name has to be that of an Anywhere row with a mark function, which are MissionButton and
// AcceptButton. For other names there is no row to read or no function to call.
std::string QuickMenuEntries::MarkOf(std::string_view name) { return Find(List::Anywhere, name)->more.mark(); }

std::string_view QuickMenuEntries::TitleOf(List list) {
  const auto* found = std::ranges::find(Lists, list, &ListTitle::list);
  // Lists without a title, such as Bar, give an empty text instead of an error.
  return found == std::end(Lists) ? "" : found->title;
}

// Climbs one level with each call, from the row that opens the list to the list this row stands
// in, until that is the bar. For Sale it finds UISaleButton in Shop, then UIGotoShopButton in Bar,
// and returns the latter. This ends as long as no list opens one that it is itself reached from.
std::string_view QuickMenuEntries::ButtonOf(List list) {
  for (auto& entry : Entries)
    if (entry.more.opens == list) return entry.list == List::Bar ? entry.name : ButtonOf(entry.list);
  // Reached for Bar and Anywhere, which no row opens.
  return "";
}

std::string_view QuickMenuEntries::ButtonOf(std::string_view scene, Request request) {
  // Asked before the scene, so a screen entered from the quest counter keeps the quest button
  // selected, even if its own row stands under Formation or Shop.
  if (request == Request::FromQuestCounter) return "UIGotoQuestButton";
  // These scenes have rows under Quest or Linkage, so without this check the search below would
  // select one of those buttons.
  for (const Scene event : {Scene::LobbyRaidEventScene, Scene::LobbyRaidDPSScene, Scene::LobbySurvivalQuestScene,
                            Scene::LobbyLinkageExpScene})
    if (ToText(event) == scene) return "";  // the lobby leads there as well
  // An arrival in the lobby without a special request is treated like a press on the lobby button,
  // whose row carries ReturnToTop. Without this no row would fit and the lobby button would stay
  // unselected. Other scenes aren't affected, as their request isn't compared.
  if (request == Request::None || request == Request::ResetToLobbyTop) request = Request::ReturnToTop;
  for (auto& entry : Entries) {
    // Anywhere rows hang under no button of the bar, and rows without a scene only open lists or a
    // page.
    if (entry.list == List::Anywhere || entry.scene == Scene::None || ToText(entry.scene) != scene) continue;
    // Many rows lead to LobbyScene, and only the request tells them apart: DirectGotoOption fits
    // UIGotoOptionButton, which gives UIGotoOtherButton. For other scenes the first row decides:
    // LobbyCorranShopScene is met first in the recycle row of Shop and gives UIGotoShopButton.
    if (entry.scene == Scene::LobbyScene && entry.request != request) continue;
    return entry.list == List::Bar ? entry.name : ButtonOf(entry.list);
  }
  // No row is named with an empty text, so ShowSelected then leaves the whole bar unselected.
  return "";
}
