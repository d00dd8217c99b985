// The lobby's top with its doors to the other screens.
#include <algorithm>
#include <span>

#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "definitions/scene_name.hpp"
#include "engine/caption.hpp"
#include "framework/scene/fade_manager.hpp"
#include "framework/scene/standing.hpp"
#include "net/calls/account.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/account.hpp"
#include "resources/url.hpp"
#include "scenes/lobby/offer_room.hpp"
#include "scenes/lobby/purchase/ac_charge_manager.hpp"
#include "scenes/lobby/quick_menu/entries.hpp"
#include "scenes/lobby/top/boosts.hpp"
#include "scenes/lobby/top/lobby_companion.hpp"
#include "scenes/lobby/top/lobby_scene.hpp"
#include "state/global_account.hpp"
#include "state/global_login_sequence.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/banner.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/web_dialogs.hpp"
#include "ui/lists/marks.hpp"
#include "ui/quick_menu.hpp"
#include "ui/screen_anchor.hpp"
#include "ui/ui_lobby_player.hpp"

using Contents::Text::Database::GetString_UI;
using Door = Definition::Scene::Name;

namespace {
using Request = Scene::Request;
using Tower = Tarvex::Common::O::Response::TowerEventStatus;
constexpr int RankingIsCounted = 2;  // of the survival event

// Buttons that lead to another screen.
struct DoorButton {
  std::string_view name;
  Door scene;
  Request request = Request::None;
  bool isQuest = false;  // needs room for what the player will find
};
// FindDoor looks up a press here by its name, so a name may stand here once. MarkedButton also
// goes by this table: UIGotoDPSQuestButtonOff and UIGotoRaidQuestButtonOff have no row, which is
// why they are shown but can't be pressed. A row for one of them would enable it.
constexpr DoorButton Doors[]{
    {"UIGotoStoryQuestButton", Door::LobbyQuestScene, Request::None, true},  // of the latest season
    {"UIGotoDPSQuestButtonOn", Door::LobbyQuestScene, Request::OrderDPSEmergency, true},
    {"UIGotoDPSEventButtonOn", Door::LobbyRaidDPSScene},
    {"UIGotoDPSEventButtonOff", Door::LobbyRaidDPSScene},
    {"UIGotoRaidQuestButtonOn", Door::LobbyQuestScene, Request::OrderEmergency, true},
    {"UIGotoRaidEventButtonOn", Door::LobbyRaidEventScene},
    {"UIGotoRaidEventButtonOff", Door::LobbyRaidEventScene},
    {"UIGotoSurvivalQuestButtonOn", Door::LobbySurvivalQuestScene, Request::GoToSurvivalQuest, true},
    {"UIGotoSurvivalQuestButtonOff", Door::LobbySurvivalQuestScene, Request::GoToSurvivalQuest, true},
    {"UIGotoTowerQuestButton", Door::LobbyTowerQuestScene, Request::GoToTowerQuestFromLobby, true},
    {"UIGotoTowerQuestButtonOff", Door::LobbyTowerQuestScene, Request::GoToTowerQuestFromLobby, true},
    {"UIGotoPlumkinQuestButton", Door::LobbyQuestScene, Request::OrderSpecial, true},
    {"UIGotoLeisureButton", Door::LeisureScene},
    {"UIGotoMiravelButton", Door::LobbyChipDictionary},
    {"UIGotoMailButton", Door::LobbyCommunityScene, Request::DirectGotoMailMenu},
    {"UIGotoSpinOffButton", Door::LobbySideStoryScene, Request::None, true},
    {"UIGotoOrderButton", Door::LobbyDailyOrderScene},
    {"UIGotoAcceptButton", Door::LobbyAcceptBoxScene},
};
// Null for a name without a row. The pointer leads into the constant table, so it stays valid
// while a coroutine waits.
const DoorButton* FindDoor(std::string_view name) {
  const auto* door = std::ranges::find(Doors, name, &DoorButton::name);
  return door == std::end(Doors) ? nullptr : door;
}

struct QuestButton {
  std::string_view name;
  std::string mark = "";  // why it is worth a look
  std::string face = "";  // its picture
};

// The first season has no number in its name: season 1 gives lmenu_storyquest_button_on, season 3
// gives lmenu_storyquest_button_Season3_on.
std::string StoryFace() {
  const int season = Global::quest->StoryReleaseChapterNo;
  return "lmenu_storyquest_button_" + (season == 1 ? "" : Format("Season{0}_", season)) + "on";
}

// The events of these days, as buttons in the order in which they are shown. When there are more than there is room
// for, those come first that are under way.
std::vector<QuestButton> QuestButtons() {
  // Counts events, not buttons: one event can bring two buttons and still takes one place.
  constexpr std::size_t Room = 4;
  constexpr char Counting[] = "...", Waiting[] = "!";  // the ranking; its reward
  const auto& account = *Global::account->Account;
  if (!Global::system->IsTutorialOver()) return {};
  // isShown says whether the event exists at all, comesFirst whether it goes before those that
  // aren't under way. An event with comesFirst but without isShown gets no place.
  struct Event {
    bool isShown, comesFirst;
    std::vector<QuestButton> buttons;
    bool isChosen = false;
  };
  const auto markIf = [](bool isMarked, const char* mark) { return std::string(isMarked ? mark : ""); };

  Event story{Global::quest->StoryReleaseChapterNo > 0, true, {{"UIGotoStoryQuestButton", "", StoryFace()}}};
  Event damage{account.dpsEventStatus != 0, account.encountDPSQuestEnable, {}};
  if (damage.comesFirst)
    damage.buttons = {{"UIGotoDPSQuestButtonOn"}, {"UIGotoDPSEventButtonOn"}};
  else
    damage.buttons = {{"UIGotoDPSQuestButtonOff"},
                      {"UIGotoDPSEventButtonOff", markIf(account.dpsAggregateFlag, Counting)}};
  // An encounter of one's own or a call for help is enough. The number of calls is the mark only
  // when there are some to help with; with just an encounter the button has no mark.
  Event raid{Global::quest->IsEventEnable, account.encountUrgentQuest || account.reliefUrgentQuest, {}};
  if (raid.comesFirst)  // others may wait for help
    raid.buttons = {{"UIGotoRaidQuestButtonOn", account.reliefUrgentQuest ? ToText(account.urgentQuestReliefNum) : ""},
                    {"UIGotoRaidEventButtonOn"}};
  else
    raid.buttons = {{"UIGotoRaidQuestButtonOff"},
                    {"UIGotoRaidEventButtonOff", markIf(account.urgentAggregateFlag, Counting)}};
  // Phase 1 is open, 2 is the counting with its mark, 3 to 5 show the Off button without a mark.
  // Outside 1 to 5 there is no button to add.
  Event survival{Global::quickMenu->uiParameter.isSurvivalQuest, true, {}};
  if (const int phase = account.survivalEventFlag; phase >= 1 && phase <= 5)
    survival.buttons = {{phase == 1 ? "UIGotoSurvivalQuestButtonOn" : "UIGotoSurvivalQuestButtonOff",
                         markIf(phase == RankingIsCounted, Counting)}};
  const Tower status = account.towerEventStatus;
  // Open means one of these two states. In the others, except None, the Off button is shown, with
  // a mark for the counting or for a waiting reward.
  const bool isTowerOpen = status == Tower::OnNormalEvent || status == Tower::OnRankingEvent;
  Event tower{status != Tower::None, isTowerOpen, {}};
  tower.buttons = {{isTowerOpen ? "UIGotoTowerQuestButton" : "UIGotoTowerQuestButtonOff",
                    status == Tower::AfterRankingEvent ? Counting : markIf(status == Tower::AcceptReward, Waiting)}};
  Event mascot{Global::quest->IsOpenedPlumkinQuest, true, {{"UIGotoPlumkinQuestButton"}}};

  Event* const shown[]{&story, &damage, &raid, &survival, &tower, &mascot};
  std::size_t chosen = 0;
  // Gives an event a place if it is shown and one is left. The comparison after ++chosen is always
  // true; it is there to count within the condition, which stops earlier when there is no place.
  // An event that has one already is passed over, so asking twice doesn't count twice.
  const auto choose = [&](Event& event) {
    if (!event.isChosen) event.isChosen = event.isShown && chosen < Room && ++chosen > 0;
  };
  // With a reward waiting the tower isn't open, so it would otherwise come last. Say story,
  // survival, mascot and raid are shown as well: the first three and the raid would fill the four
  // places. This way the tower has the first place and the raid drops out.
  if (status == Tower::AcceptReward) choose(tower);  // it is lost with the month
  for (Event* event : shown)
    if (event->comesFirst) choose(*event);
  // What is left gets the remaining places in this order of importance. Story, survival and mascot
  // are missing because they have comesFirst set in every case.
  for (Event* event : {&raid, &damage, &tower})
    if (!event->comesFirst) choose(*event);
  std::vector<QuestButton> buttons;
  // Goes through the events in their fixed order, not in the order of choice, so a tower that was
  // chosen first still stands in its usual place.
  for (const Event* event : shown)
    if (event->isChosen) buttons.insert(buttons.end(), event->buttons.begin(), event->buttons.end());
  return buttons;
}

// Says that a ranking is being counted, in place of its event; none while it isn't.
Ref<DialogManager::FlexHeight> CountingNotice(Door scene) {
  const auto& account = *Global::account->Account;
  // Scene and state must both fit: while the tower's ranking is counted, the door to the survival
  // event still opens, and the other way round.
  const bool isTower = scene == Door::LobbyTowerQuestScene && account.towerEventStatus == Tower::AfterRankingEvent;
  const bool isSurvival = scene == Door::LobbySurvivalQuestScene && account.survivalEventFlag == RankingIsCounted;
  if (!isTower && !isSurvival) return nullptr;
  const std::string key = isTower ? "towerquest_ranking_undercount_" : "sbattle_ranking_undercount_";
  const DateTime start = isTower ? account.towerRankingBonusStartDate : account.survivalRankingBonusStartDate;
  const DateTime end = isTower ? account.towerRankingBonusEndDate : account.survivalRankingBonusEndDate;
  auto dialog = TextDialog(key + "title", key + "body", DialogManager::ButtonID::Close);
  // The text from the database holds two placeholders. They are filled in after TextDialog has
  // looked the text up, with the start and end of the bonus period.
  dialog->Message = Replace(Replace(dialog->Message, "<%StartTime>", start.ToText("yyyy/MM/dd  HH:mm")), "<%EndTime>",
                            end.ToText("yyyy/MM/dd  HH:mm"));
  return dialog;
}

// The quick menu then has its order to leave.
Task CoEnter(const DoorButton& door) {
  // Comes before everything else, so that a closed door neither changes the quest state nor asks
  // the player to make room.
  if (const auto notice = CountingNotice(door.scene)) {
    co_await Ask(notice);
    co_return;
  }
  const bool isRaid = door.request == Request::OrderEmergency;
  if (isRaid || door.scene == Door::LobbyRaidEventScene) Global::quest->SelectAreaIdx = 0;
  if (isRaid) Global::system->IsGetQuestList = true;
  // Without room there is no order for the quick menu, and the player stays in the lobby.
  if (door.isQuest && !co_await CoMakeRoom(Incoming::Both)) co_return;
  // The table is constant and has no request for the story; which one it is has to be asked at the
  // moment of the press.
  const bool isStory = door.name == "UIGotoStoryQuestButton";
  Global::quickMenu->SetGotoScene(door.scene, isStory ? Global::quest->GetQuestRequest() : door.request);
}

void OpenMenu() {
  Global::quickMenu->OpenQuickMenu();
  Global::quickMenu->SetCharacterChangeButton(true);
}

// Generic because it is handed to children of different types. The word template is needed since
// the type of part isn't known until then. GetOrAdd lets a part that has an anchor keep it.
constexpr auto AtTheRight = [](auto& part) {
  auto* anchor = part.object->template GetOrAdd<ScreenAnchor>();
  anchor->anchorPoint = ScreenAnchor::ANCHOR_POINT::TOP_RIGHT;
};
constexpr auto AtTheLeft = [](auto& part) {
  auto* anchor = part.object->template GetOrAdd<ScreenAnchor>();
  anchor->anchorPoint = ScreenAnchor::ANCHOR_POINT::TOP_LEFT;
};
}  // namespace

// A button with a mark that says why it is worth a look. An event that hasn't begun leads nowhere.
struct MarkedButton : Component {
  Child<UICommonButton> button{this, ""};
  Child<AtlasSprite> face{this, ""};
  Child<TextMesh> title{this, "Title"};
  Child<Badge> mark{this, "Mark"};

  // The name is set first because the title is made from the object. The button is enabled when
  // FindDoor gives a row and disabled when it gives null.
  void Show(const QuestButton& shown) {
    object->name = shown.name;
    // Cuts the ending off, so that an event has the same title whether it is on or off.
    title->text = Replace(Replace(Caption(*object), " On", ""), " Off", "");
    mark->text = shown.mark;
    face->SetIdentifier(shown.face);
    button->Enable(FindDoor(shown.name));
  }
  // Goes through Show with the name it has, so title and door stay the same while the mark
  // changes. The four buttons that are marked this way, mail, leisure, orders and deliveries, have
  // rows in Doors and so remain enabled. No face is passed on.
  void Mark(std::string text) { Show({object->name, std::move(text)}); }
};

// Turns the pages of the banner, of which it has a dot for each.
struct BannerPages : Component {
  static constexpr int MostDots = 10;
  Child<UICommonButton> previous{this, "PrevBanner"};
  Children<AtlasSprite> dots{this, "Dot", MostDots, [](AtlasSprite& dot) { dot.object->localScale = {14, 14, 1}; }};
  Child<UICommonButton> next{this, "NextBanner"};

  // Pages count from 0: with shown 1 of 3 pages, dots 0 to 2 are visible and the middle one is
  // lit. Pages after the tenth have no dot.
  void Show(int shown, int pages) {
    for (int i = 0; i < MostDots; ++i) {
      dots[i]->object->SetActive(i < pages);
      dots[i]->SetIdentifier(i == shown ? "re_banner_on" : "re_banner_off");
    }
  }
};

constexpr char BannerFolder[] = "img/banner/";
struct LobbyBanner : Banner {
  LobbyBanner() { width = 280; }  // the buttons beside it get as wide

  Child<UICommonButton> button{this, ""};
};

// The character stands between the buttons.
struct LobbyTop : Component {
  // The longest list that QuestButtons can give: four events, of which damage and raid bring two
  // buttons each and the others one, so 2 + 2 + 1 + 1. Whoever raises Room there has to raise this
  // too, or the last buttons are left out.
  static constexpr int MostQuests = 6;
  Children<MarkedButton> quests{this, "Quest_", MostQuests, AtTheRight};
  // News, invite and logout have no row in Doors, so CoAnswer asks for them by Sent. The other
  // buttons on the left are found by their names, which therefore have to match the table.
  Child<UICommonButton> news{this, "UIGotoInformationButton", AtTheLeft};
  Child<MarkedButton> mail{this, "UIGotoMailButton", AtTheLeft};
  Child<UICommonButton> dictionary{this, "UIGotoMiravelButton", AtTheLeft};
  Child<UICommonButton> sideStories{this, "UIGotoSpinOffButton", AtTheLeft};
  Child<MarkedButton> leisure{this, "UIGotoLeisureButton", AtTheLeft}, orders{this, "UIGotoOrderButton", AtTheLeft},
      deliveries{this, "UIGotoAcceptButton", AtTheLeft};
  Child<UICommonButton> invite{this, "UIGotoInviteButton", AtTheLeft},
      logout{this, "UILogoutButton", [](UIButton&part) {
               AtTheLeft(part);
               LeadsBack(part);
             }};
  Child<LobbyBanner> banner{this, "Banner", AtTheRight};
  Child<BannerPages> pages{this, "BannerPages", AtTheRight};
  Child<LobbyBoosts> boosts{this, "Boosts", AtTheRight};
  Child<UILobbyPlayer> turning{this, "FigureTouch"};
  Child<LobbyCompanion> companion{this, "Companion"};
  Child<Standing> standing{this, ""};
};

// CoTop calls this twice, before and after CoArrive, because what happens there can change events
// and marks. It must therefore be able to run again on a screen that is already filled.
void LobbyScene::ShowTop(LobbyTop& top) {
  constexpr int leisure = 14, orders = 17;
  const auto quests = QuestButtons();
  for (std::size_t i = 0; i < top.quests.size(); ++i) {
    // Hides the slots that aren't needed as well: if five buttons were shown and now there are
    // three, slots 3 and 4 would otherwise keep their old events.
    top.quests[i]->object->SetActive(i < quests.size());
    if (i < quests.size()) top.quests[i]->Show(quests[i]);
  }
  top.news->object->SetActive(!Global::system->isAppleReview);
  top.leisure->object->SetActive(Global::system->IsMenuEnable(leisure));
  const bool isLeisureNew = Global::system->IsTutorialOver() && Global::quickMenu->uiParameter.isLeisure;
  top.leisure->Mark(isLeisureNew ? "!" : "");
  const int mails = Global::quickMenu->uiParameter.mailCount;
  top.mail->Mark(mails > 0 ? ToText(mails) : "");
  top.orders->object->SetActive(Global::system->IsMenuEnable(orders) && Global::system->IsTutorialOver());
  top.orders->Mark(QuickMenuEntries::MarkOf("MissionButton"));
  top.deliveries->Mark(QuickMenuEntries::MarkOf("AcceptButton"));

  std::vector<std::string> pictures;
  for (auto& banner : Global::account->Account->bunners) pictures.push_back(banner.imageUrl);
  top.banner->object->SetActive(!pictures.empty());
  top.pages->object->SetActive(pictures.size() > 1);
  // The banner turns by itself later, when the pages may be gone; hence a handle that is checked
  // instead of a reference. The count is copied because the list of pictures ends with this
  // method.
  const auto showPage = [pages = Handle<BannerPages>(top.pages), count = static_cast<int>(pictures.size())](int shown) {
    if (pages) pages->Show(shown, count);
  };
  // Sets the dots for the first picture without waiting for the banner to turn.
  showPage(0);
  top.banner->SetUpAutoChangeBanner(BannerFolder, pictures, showPage);
  Banner::DeleteTexture(BannerFolder, pictures);
  ShowHeader(Global::system->IsHeaderInfoEnable);
  ShowCharacterButton();
}

void LobbyScene::ShowCharacterButton() {
  // Titles with rank 0 don't count. If there are no others, or the list is empty, the button has
  // no mark.
  const bool hasNewTitle =
      std::ranges::any_of(Global::player->newRankingTitleDataList, [](auto& title) { return title.rank != 0; });
  ShowInfoButton(true, hasNewTitle);
}

// The line at the top. That the other game has raised the level passes by twice before the usual news come.
void LobbyScene::ShowNews() {
  const std::string& information = Global::player->GuideInformation;
  const std::string usual = information.empty() ? GetString_UI("lobby_guide_00") : information;
  LobbyGuide& guide = *GetGuide();
  // Cleared as it is read, so the raised level is told once and the next visit to the top shows
  // the usual line.
  if (!std::exchange(Global::account->Account->levelupByMainExpImported, false)) {
    guide.SetGuideMessageDirect(usual);
    return;
  }
  guide.SetGuideMessageDirect(GetString_UI("lobby_guide_01"), true, true);
  // Called after each pass of the line: the first makes loops 1 and changes nothing, the second
  // makes it 2 and puts the usual text there, later ones do nothing. The text is captured by copy
  // because the callback outlives this method.
  guide.LoopCallback([&guide, usual, loops = 0]() mutable {
    if (++loops == 2) guide.SetGuideMessageDirect(usual);
  });
}

// Shows the top, lets CoArrive tell its news with the controls off, then answers presses one after
// another. It ends with Communication if the lobby's data is outdated, with None after leaving the
// scene, or with the menu that was chosen.
TaskOf<LobbyScene::StateID> LobbyScene::CoTop() {
  QuickMenu& menu = *Global::quickMenu;
  menu.isActiveMissionButton = false;  // the lobby has these buttons itself
  const Child<LobbyTop> top{world2D, "Top"};
  ShowTop(*top);
  ShowNews();
  layout.BG->object->Layer(Layers::Number("Backward2D"));
  // The figure belongs to the scene and not to the top, so destroying the top doesn't hide it. The
  // ways to another state do that themselves.
  figure->object->SetActive(true);
  top->companion->Show();
  // Let go only after the companion is shown, since the ticket keeps her picture until then.
  companionPicture_ = {};
  Global::loginSequence->UpdateLoginCharaSaveData();
  DisableUI();
  co_await CoArrive();
  // Cleared as it is read. Otherwise the top would send the player back to the communication each
  // time it is reached.
  if (std::exchange(isOutdated_, false)) {
    top->object->Destroy();
    figure->object->SetActive(false);
    co_return StateID::Communication;
  }
  // Something in CoArrive has given the quick menu an order. It is followed at once, before the
  // menu opens and the controls come on.
  if (menu.sceneParameter.IsOrderSceneName())
    co_return co_await CoGo(menu.sceneParameter.orderSceneName, menu.sceneParameter.orderRequest);
  ShowTop(*top);
  if (Global::system->IsTutorialOver()) OpenMenu();
  EnableUI();
  // Started but not awaited, so the lobby can be used while it runs.
  if (Global::system->IsCommunication && Global::system->IsTutorialOver())
    Run(acChargeManager->CoCheckQueryInventory());

  StateID next = StateID::None;
  while (next == StateID::None) {
    // The next press is taken when the last one has been answered completely, so two dialogs can't
    // be opened by two quick touches.
    const Press press = co_await presses.CoNext();
    // An order in the quick menu shows up here as a press. None then ends the loop in CoShow as
    // well.
    if (press.IsLeave()) {
      top->object->Destroy();
      co_await CoLeave();
      co_return StateID::None;
    }
    next = co_await CoAnswer(*top, press);
  }
  menu.isActiveMissionButton = true;
  // The callback of ShowNews would otherwise still be at work on the line while a menu is open.
  GetGuide()->LoopCallback(nullptr);
  top->object->Destroy();
  figure->object->SetActive(false);
  ShowInfoButton(false, false);
  co_return next;
}

// None: the player stays there.
TaskOf<LobbyScene::StateID> LobbyScene::CoAnswer(LobbyTop& top, Press press) {
  // Doors come first; such a press reaches none of the branches below. CoEnter leaves an order
  // with the quick menu, and None lets CoTop wait for the press that carries it out.
  if (const DoorButton* door = FindDoor(press.message)) {
    co_await CoEnter(*door);
  } else if (top.news->Sent(press)) {
    co_await CoShowPage(URL::Address(URL::INFORMATION));
  } else if (top.banner->button->Sent(press)) {
    // ShowTop has taken the pictures from this list in its order, so the number of the picture is
    // also the index. The list mustn't be reordered while the banner is shown.
    co_await CoFollow(Global::account->Account->bunners.at(static_cast<std::size_t>(top.banner->GetShowBannerNo())));
  } else if (top.pages->previous->Sent(press)) {
    top.banner->ChangeBanner(-1);
  } else if (top.pages->next->Sent(press)) {
    top.banner->ChangeBanner(1);
  } else if (top.boosts->passes->Sent(press)) {
    co_await LobbyBoosts::CoExplainPasses();
  } else if (top.logout->Sent(press)) {
    co_await CoAskForLogout();
  } else if (top.companion->touch->Sent(press)) {
    top.companion->Speak();
  } else if (press.message == "UICharaChangeButton") {
    // Menu, top and info button make way for the choice and come back after it. The top is just
    // switched off, not destroyed, so CoTop can go on with the same object.
    Global::quickMenu->SetVisible(false);
    top.object->SetActive(false);
    ShowInfoButton(false, false);
    co_await LobbyCompanion::CoChoose(this);
    ShowCharacterButton();
    top.object->SetActive(true);
    top.companion->Show(true);
    OpenMenu();
  } else if (top.invite->Sent(press)) {
    co_return StateID::MenuInvite;
  } else if (press.message == "ChDetailed_infoButton") {
    co_return StateID::MenuCharacterInformation;
  }
  co_return StateID::None;
}

// CoLeave isn't told where to go, so the order has to be in the quick menu before it is called.
TaskOf<LobbyScene::StateID> LobbyScene::CoGo(Door scene, Request request) {
  Global::quickMenu->SetGotoScene(scene, request);
  Global::quickMenu->SetVisible(false);
  co_await CoLeave();
  co_return StateID::None;
}

// The banner is taken by value, because the account's list could be replaced while this waits for
// a dialog or a page.
Task LobbyScene::CoFollow(Tarvex::Common::O::Response::Bunner banner) {
  QuickMenu& menu = *Global::quickMenu;
  // Types 3 and 4 lead to quests and need room first, as in CoEnter. Type 0 opens a page and the
  // player stays; an unknown type does nothing.
  const bool isQuest = banner.sceneType == 3 || banner.sceneType == 4;
  if (isQuest && !co_await CoMakeRoom(Incoming::Both)) co_return;
  switch (banner.sceneType) {
    case 0: co_await CoShowPage(banner.toUrl); break;
    case 1: menu.SetGotoScene(Door::LobbyGachanScene, Request::None); break;
    case 2: menu.SetGotoScene(Door::LobbyACShopScene, Request::DirectGotoACShop); break;
    case 3: menu.SetGotoScene(Door::LobbyQuestScene, Request::OrderSpecial); break;
    case 4: menu.SetGotoScene(Door::LobbyQuestScene, Request::None); break;
    default: break;
  }
}

// To the title, or there for another character of the account.
Task LobbyScene::CoAskForLogout() {
  const bool hasOthers = Global::loginSequence->recvLoginChraEntryNum > 1;
  std::string answer;
  // Both questions end in the same names: the dialog gives its button's name, and a plain yes is
  // turned into the one for the title. With any other answer nothing happens and the player stays.
  if (hasOthers) {
    auto question = New<DialogManager::CharacterChange>();
    question->Title = GetString_UI("menu_dialog_t_10");
    question->Message = GetString_UI("menu_dialog_b_10");
    question->ButtonID = DialogManager::ButtonID::ChangeCharacter;
    answer = co_await Ask(question);
  } else if (co_await Confirm("menu_dialog_t_10", "menu_dialog_b_10")) {
    answer = "UIDialogGoToTitle";
  }
  if (answer == "UIDialogGoToShip") {
    Global::InitializeChangeCharacter();
    Global::loginSequence->characterChangeType = Definition::ChangeCharacter::Type::Ship;
    Global::quickMenu->SetGotoScene(Door::TitleScene, Request::GotoSelectShip);
  } else if (answer == "UIDialogGoToTitle") {
    // From here on there is no way back, so further presses are shut out during the logout and the
    // fade.
    DisableUI();
    if (Global::system->IsAccountKestromID() && Global::system->IsCommunication) {
      co_await Global::comm->CoMust(Api::Logout(Global::system->CharaNO));
    }
    // The title is loaded when the fade has ended, so the change isn't seen.
    Global::fade->Fadeout(0, {0, 0, 0, 1}, 0.5);
    while (!Global::fade->IsFadeEnded()) co_await NextFrame();
    co_await CoGoToTitle();
  }
}
