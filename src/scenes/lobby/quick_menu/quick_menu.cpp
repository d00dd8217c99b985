/*
 * Shows the quick menu, turns presses into orders to change the scene, and keeps the marks up to
 * date. StartQuickMenu resets it for a scene. MessageControlQuickMenu finds the row that a message
 * names and gives it to Choose, which opens a list or stores an order in sceneParameter.
 * IsChangeScene reports that order once, after a refresh if the marks are old, and CancellOrder
 * makes room for another. Marks come in through UpdateQuickMenuParameter, and UpdateQuickMenu
 * draws them again when their sources have changed.
 */
#include "ui/quick_menu.hpp"

#include <algorithm>
#include <cmath>

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "definitions/scene_name.hpp"
#include "engine/caption.hpp"
#include "engine/declared.hpp"
#include "engine/layers.hpp"
#include "engine/scenes.hpp"
#include "engine/text_mesh.hpp"
#include "engine/wait.hpp"
#include "framework/scene/scene.hpp"
#include "net/calls/lobby.hpp"
#include "net/comm_handler.hpp"
#include "resources/main_audio.hpp"
#include "resources/url.hpp"
#include "scenes/lobby/lobby_music.hpp"
#include "scenes/lobby/quick_menu/entries.hpp"
#include "scenes/lobby/top/character_info.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/banner.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/web_dialogs.hpp"
#include "ui/lists/marks.hpp"
#include "ui/motion/possession.hpp"
#include "ui/ui_lobby_menu_button.hpp"
#include "ui/ui_manager_2d.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::QuickMenu::MenuState;
using List = QuickMenuEntry::List;

namespace {
// Marks of this age are fetched again when the player is about to change the scene, not by a
// timer.
constexpr double RefreshMinutes = 5;

// Where the game is played or begins.
constexpr std::string_view ScenesWithoutMenu[]{
    "BattleScene",      "BootScene",  "CharacterCreateScene", "FieldScene",         "PanelFieldScene",
    "QuestResultScene", "TitleScene", "TutorialBattleScene",  "TutorialFieldScene", "PlayEventScene"};

// They play music of their own.
constexpr std::string_view ScenesWithMusic[]{
    "BootScene",          "TitleScene",           "CharacterCreateScene", "TutorialLobbyScratchScene",
    "TutorialFieldScene", "LobbyGachanScene",     "LobbyChipDictionary",  "LobbyLookBackScene",
    "LobbyQuestScene",    "LobbyTowerQuestScene", "LobbySideStoryScene",  "LobbyRaidScratchScene",
    "PlayEventScene",     "QuestResultScene",     "LeisureScene",         "VidedoDudaScene",
    "BattleScene",        "PanelFieldScene",      "FieldScene",           "LobbySurvivalQuestScene",
    "TutorialBattleScene"};

// A story that is told between two screens counts as both.
bool IsIn(std::span<const std::string_view> names, std::string_view name) {
  // Both lists of scenes are asked through this, so LobbyStoryEventPlayScene neither shows the
  // menu nor starts the lobby music.
  return name == "LobbyStoryEventPlayScene" || std::ranges::find(names, name) != names.end();
}

struct MenuButton : Component {
  Child<UILobbyMenuButton> button{this, ""};
  Child<AtlasSprite> icon{this, "Icon", Hidden};  // nobody has drawn them yet
  Child<TextMesh> title{this, "Title"};
  Child<TextMesh> subMenuMark{this, "SubMenuMark"};
  Child<Badge> mark{this, "Mark"};
  // Points into the constant table of entries; null while the button has no row to show.
  const QuickMenuEntry* entry = nullptr;

  void Show(const QuickMenuEntry* shown) {
    entry = shown;
    object->SetActive(entry != nullptr);
    if (!entry) return;
    object->name = entry->name;
    icon->atlasIdentifier = entry->icon;
    button->purpose = entry->request == QuickMenuEntry::Request::DirectGotoDeleteAccount
                          ? UIButton::Purpose::Irrevocable
                          : UIButton::Purpose::Ordinary;
    // The button only looks disabled. Choose asks the same function at the press and answers with
    // a dialog instead of an order.
    const bool isRefused = entry->more.isRefused && entry->more.isRefused();
    button->Paint(isRefused ? button->disableColor : entry->more.color.ToColor());
    // A row without a text takes its caption from the object, which is why the object is named
    // after the row before this.
    title->text = entry->text.empty() ? Caption(*object) : GetString_UI(std::string(entry->text));
    // The arrow is for rows inside a list that open a further one, such as UISaleButton. Buttons
    // of the bar go without it, though five of the seven open a list.
    subMenuMark->text = entry->list != List::Bar && entry->more.opens != List::None ? "▸" : "";
    ShowMark();
  }
  void ShowMark() { mark->text = entry && entry->more.mark ? entry->more.mark() : ""; }
};

struct MenuBanner : Banner {
  MenuBanner() { width = 320; }  // two stand beside each other

  Child<UICommonButton> button{this, ""};
  std::string page;

  void Show(const std::string& picture, const std::string& address) {
    page = address;
    // A banner needs both a picture and an address; with only one of them it stays hidden.
    object->SetActive(!page.empty() && !picture.empty());
    SetUpBanner("img/banner/", {picture});
  }
};

// A list of buttons with its title.
struct MenuList : CMotion::Possession {
  // Rows beyond this number would not be shown. The longest lists in the table have nine.
  static constexpr int MostButtons = 10;
  Child<TextMesh> title{this, "Title"};
  Children<MenuButton> buttons{this, "Button_", MostButtons};
  Children<MenuBanner> banners{this, "Banner_", 2};
  List list = List::None;

  // The banners keep their names while another list is shown, so the list is checked as well as
  // the name.
  const MenuBanner* BannerOf(std::string_view message) const {
    for (const MenuBanner* banner : banners)
      if (list == List::Shop && banner->object->name == message) return banner;
    return nullptr;
  }
  void Show(List shown) {
    list = shown;
    object->SetActive(list != List::None);
    // Closing leaves the buttons with their last entries. Whether the list is open is told by the
    // field list, which MessageControlQuickMenu checks before it searches.
    if (list == List::None) return;
    title->text = GetString_UI(std::string(QuickMenuEntries::TitleOf(list)));
    const auto entries = QuickMenuEntries::Of(list);
    // With five entries the buttons from index 5 on get null and switch themselves off, so nothing
    // remains of a longer list shown before.
    for (std::size_t i = 0; i < buttons.size(); ++i) buttons[i]->Show(i < entries.size() ? entries[i] : nullptr);
    const auto& news = Global::quickMenu->uiParameter;
    const bool hasBanners = list == List::Shop && !news.bannerImageUrl0.empty();  // the second comes with the first
    banners[0]->Show(hasBanners ? news.bannerImageUrl0 : "", news.bannerToUrl0);
    banners[1]->Show(hasBanners ? news.bannerImageUrl1 : "", news.bannerToUrl1);
    SelectPlay(0);
    Flush();
  }
};
}  // namespace

struct QuickMenu::Parts {
  // Has to be declared first: members are built in the order of their declaration, and the lists,
  // the bar and the buttons hang below it.
  Child<SceneObject> root;
  Child<MenuList> lists[2]{{root, "MainMenu", Hidden}, {root, "SubMenu", Hidden}};  // the second opens from the first
  Child<UICommonButton> back{root, "UICloseListButton", Hidden};
  Child<SceneObject> bar{root, "Bar"};
  Children<MenuButton> buttons{bar, "Button_", 7};
  Child<MenuButton> mission{bar, "MissionButton"}, accept{bar, "AcceptButton"};
  Child<UICommonButton> character{bar, "UICharaChangeButton"};
  Child<UICommonButton> open{root, "UIQuickMenuButton"}, close{bar, "UIHideMenuButton", LeadsBack};

  // What the marks were made from.
  Parameter::QuickMenu::UIParameter shown;
  // This and the next field are kept beside the parameters because the marks also use the account
  // and the player's new titles.
  uint32_t shownDeliveries = 0;
  bool hadNewTitle = false;

  explicit Parts(QuickMenu& owner) : root(&owner, "Menu", Hidden) {
    character->object->SetActive(false);
    bar->SetActive(false);
    for (MenuButton* button : {&*mission, &*accept}) {
      // These two get their row once, here, since OpenQuickMenu only fills the buttons of the
      // bar's own list. Their names have to be rows of Anywhere for ShowMark to find a mark
      // function.
      button->entry = QuickMenuEntries::Find(List::Anywhere, button->object->name);
      button->title->text = Caption(*button->object);
    }
    root->Layer(Layers::Number("Forward2D"));
  }
};

void QuickMenu::OnBuilt() { parts_ = New<Parts>(*this); }

// ---- Every scene

void QuickMenu::StartQuickMenu() {
  const std::string& scene = Scenes::ActiveName();
  sceneParameter.nowSceneName = scene;
  // The request is taken and cleared in one step, so it counts for this scene only.
  sceneParameter.nowRequest = std::exchange(sceneParameter.nextRequest, Request::None);
  sceneParameter.nextSceneName.clear();
  // Drops the order that led here. If it stayed, MessageControlQuickMenu would go on swallowing
  // presses.
  SetGotoScene(Scene::None, Request::None);
  // isForceLock has to be cleared before SetMessageLock(false), which otherwise keeps the lock.
  isLeaveTold_ = isForceLock = false;
  SetMessageLock(false);
  refresh_.Stop();  // whatever it waited for
  isActiveMissionButton = true;
  SetCharacterChangeButton(false);
  // This only hides. In other scenes the menu stays as it was until SetVisible or OpenQuickMenu is
  // called.
  if (IsIn(ScenesWithoutMenu, scene)) SetVisible(false);
  ShowMarks();

  const bool keepsMusic = sceneParameter.nowRequest == Request::FromQuestCounter ||
                          sceneParameter.nowRequest == Request::ReturnToQuestCounterEquipmentFromAssistChip;
  MainAudio& audio = *Global::mainAudio;
  // Lobby music that is already playing runs on from screen to screen instead of starting again.
  if (keepsMusic || IsIn(ScenesWithMusic, scene) || audio.BGM_IsPlayingLobby()) return;
  audio.BGM_ReleaseField();
  audio.BGM_ReleaseTitle();
  audio.BGM_ReleaseBattleAll();
  if (!audio.BGM_PlayLobby()) Run(CoPlayLobbyMusic());  // whoever passes through the lobby hasn't heard it yet
}

void QuickMenu::UpdateQuickMenu() {
  const uint32_t deliveries = Global::account->Account->newAcceptBoxNum;
  const bool hasNewTitle = !Global::player->newRankingTitleDataList.empty();
  // Compares everything the parts remember with the present values, and leaves the buttons alone
  // if nothing differs.
  if (parts_->shown == uiParameter && parts_->shownDeliveries == deliveries && parts_->hadNewTitle == hasNewTitle)
    return;
  parts_->shown = uiParameter;
  parts_->shownDeliveries = deliveries;
  parts_->hadNewTitle = hasNewTitle;
  ShowMarks();
}

bool QuickMenu::IsChangeScene() {
  // After an order has been reported, isLeaveTold_ holds back further reports until StartQuickMenu
  // or CancellOrder clears it, so the screen hears of it once.
  if (!isVisible_ || isLeaveTold_ || !sceneParameter.IsChange() || IsBusy()) return false;
  // With news from 12:00 an order at 12:04 goes through at once, and one at 12:05 refreshes first.
  // The absolute value makes a clock that was set back seven minutes count like seven minutes
  // passed.
  if (std::abs((DateTime::Now() - lastNews_).TotalMinutes()) >= RefreshMinutes && Global::system->IsTutorialOver()) {
    // The order stays in sceneParameter, so a later call can report it. CoRefresh has renewed
    // lastNews_ by then, and the wait isn't repeated.
    refresh_ = Run(CoRefresh());
    return false;
  }
  if (DisableLayerCallback) DisableLayerCallback();
  SetCharacterChangeButton(false);
  SetMessageLock(true);
  return isLeaveTold_ = true;
}

// The screen leaves when the marks are up to date, or can't be had.
Task QuickMenu::CoRefresh() {
  if (DisableLayerCallback) DisableLayerCallback();
  ShowLists(false);
  lastNews_ = DateTime::Now();  // one that fails isn't tried again at once
  // Without a reply the old marks stay and the order is still carried out.
  const auto reply = co_await CoCallIfPossible(Api::GetQuickMenuInfo(Global::system->CharaNO));
  if (reply && reply->quickMenuInfo) UpdateQuickMenuParameter(Parameter::QuickMenu::UIParameter(*reply->quickMenuInfo));
}

// ---- Opening and closing

void QuickMenu::SetVisible(bool isVisible) {
  // In a scene of ScenesWithoutMenu the wish to show the menu has no effect.
  isVisible_ = isVisible && !IsIn(ScenesWithoutMenu, Scenes::ActiveName());
  // Done before hiding too, so that a list that is still open gives the touch layers back to the
  // screen.
  ShowLists(false);
  parts_->root->SetActive(isVisible_);
  if (isVisible_) {
    if (ShowFooterCallback) ShowFooterCallback();
  } else {
    ShowBar(false);
  }
}

void QuickMenu::OpenQuickMenu(const std::function<void()>& callback) {
  SetVisible(true);
  const auto entries = QuickMenuEntries::Of(List::Bar);
  // Filled at each opening because the offer can change: without the linkage button six rows
  // remain, the later ones move up and the seventh button switches off.
  for (std::size_t i = 0; i < parts_->buttons.size(); ++i)
    parts_->buttons[i]->Show(i < entries.size() ? entries[i] : nullptr);
  // Has to follow the loop, as it compares the names of the entries just set.
  ShowSelected();
  ShowBar(true);
  // SetVisible has just asked for the footer to be shown, so it can only be hidden after that
  // call.
  if (HideFooterCallback) HideFooterCallback();
  uiParameter.isEmergencyPopup = false;
  ShowMarks();
  SetMessageLock(false);
  if (callback) callback();
}

// The highest upper edge among the menu's controls; 0 while the menu is hidden or if none reaches
// above 0.
float QuickMenu::Top() const {
  float top = 0;
  if (parts_->root->IsActive())
    for (const UI2D* control : parts_->root->GetAllBelow<UI2D>()) top = std::max(top, control->Area().YMax());
  return top;
}

void QuickMenu::CloseQuickMenu() {
  // A menu that is hidden or closed already is left alone, so the footer isn't asked to show
  // itself again.
  if (isVisible_ && menuState == MenuState::Open) {
    ShowLists(false);
    ShowBar(false);
    if (ShowFooterCallback) ShowFooterCallback();
  }
}

// The button of the list that is open, or else of the screen that is there.
void QuickMenu::ShowSelected() {
  // The first list is enough: with Sale open over Shop it still holds Shop.
  const List list = parts_->lists[0]->list;
  const std::string_view selected =
      list != List::None ? QuickMenuEntries::ButtonOf(list)
                         : QuickMenuEntries::ButtonOf(sceneParameter.nowSceneName, sceneParameter.nowRequest);
  for (MenuButton* button : parts_->buttons) {
    if (!button->entry) continue;
    const bool isSelected = button->entry->name == selected;
    isSelected ? button->button->SetSelectColor() : button->button->SetCancelColor();
    // The table has only the beginning of the name: "qm_icon_shop_" becomes "qm_icon_shop_on" or
    // "qm_icon_shop_off".
    button->icon->SetIdentifier(std::string(button->entry->icon) + (isSelected ? "on" : "off"));
  }
}

void QuickMenu::ShowBar(bool isShown) {
  menuState = isShown ? MenuState::Open : MenuState::Close;
  parts_->bar->SetActive(isShown);
  parts_->open->object->SetActive(!isShown);
}

// An open list is the only thing that reacts to touch.
void QuickMenu::ShowLists(bool isShown) {
  const LayerMask own = Layers::Mask({"Forward2D"});
  if (!isShown)
    for (MenuList* list : parts_->lists) list->Show(List::None);
  // Comes after the lists are emptied, so that on closing the selection falls back to the button
  // of the screen.
  ShowSelected();
  parts_->back->object->SetActive(isShown);
  if (!::Scene::uiManager) return;
  LayerMask& layers = ::Scene::uiManager->enableLayer;
  // The screen's layers are stored only at the first opening. A sublist calls this again while the
  // mask is already the menu's own, and storing that would leave nothing to return to. For the
  // same reason closing twice restores only once.
  if (isShown && layers != own)
    layersBefore_ = std::exchange(layers, own);
  else if (!isShown && layers == own)
    layers = layersBefore_;
}

void QuickMenu::SetCharacterChangeButton(bool isShown) { parts_->character->object->SetActive(isShown); }

void QuickMenu::SetMessageLock(bool isLocked) {
  sceneParameter.isMessageLock = isForceLock || isLocked;
  parts_->open->Enable(!sceneParameter.isMessageLock);
  parts_->open->Reset();
}

void QuickMenu::CancellOrder() {
  SetGotoScene(Scene::None, Request::None);
  // Without this IsChangeScene would take the next order for one already reported.
  isLeaveTold_ = false;
  if (EnableLayerCallback) EnableLayerCallback();
  SetMessageLock(false);
}

// ---- What the player presses

// Screens have buttons of the same names.
bool QuickMenu::IsOfScreen(const Any& parameter) const {
  const SceneObject* sender = parameter.As<SceneObject>();
  // The loop ends with null both for a sender outside the menu and for a parameter that isn't a
  // scene object. Remembering the difference makes only the first count as the screen's.
  const bool isKnown = sender != nullptr;
  while (sender && sender != parts_->root) sender = sender->Parent();
  return isKnown && !sender;
}

bool QuickMenu::MessageControlQuickMenu(const std::string& message, const Any& parameter) {
  // True means that the message is used up, false leaves it to the screen. The order to leave is
  // passed on before the checks below, so it arrives even while the menu is busy or locked.
  if (IsSceneChangeMessage(message)) return false;
  if (IsBusy()) return true;
  if (sceneParameter.isMessageLock) return false;
  // Once an order is stored, further presses are used up so that they can't replace it;
  // LobbyChipDictionary is the exception.
  if (sceneParameter.IsOrderSceneName() && Scenes::ActiveName() != "LobbyChipDictionary") return true;
  const QuickMenuEntry* entry = QuickMenuEntries::Find(List::Anywhere, message);
  // Buttons from Anywhere stand on the screens themselves and are answered even while the menu is
  // hidden. For the rest the menu has to be visible and the sender must not belong to the screen.
  if (!entry && (!isVisible_ || IsOfScreen(parameter))) return false;
  for (const MenuList* list : parts_->lists)
    if (!entry && list->list != List::None) entry = QuickMenuEntries::Find(list->list, message);
  if (!entry && menuState == MenuState::Open) entry = QuickMenuEntries::Find(List::Bar, message);

  if (entry) {
    UIButton::ButtonReset(parameter);
    Choose(*entry);
  } else if (const MenuBanner* banner = parts_->lists[0]->BannerOf(message)) {
    const std::string page = banner->page;
    ShowLists(false);
    news_ = Run(CoShowPage(page));
  } else if (parts_->open->object->name == message) {
    OpenQuickMenu();
  } else if (parts_->close->object->name == message) {
    CloseQuickMenu();
  } else if (parts_->back->object->name == message) {
    ShowLists(false);
  } else {
    return false;
  }
  return true;
}

void QuickMenu::Choose(const QuickMenuEntry& entry) {
  if (entry.more.opens != List::None) {
    // Serves as the index: UIGotoShopButton stands in the bar and fills lists[0] with Shop, then
    // UISaleButton stands in a list and fills lists[1] with Sale.
    const bool isSubList = entry.list != List::Bar;
    parts_->lists[isSubList]->Show(entry.more.opens);
    // Another main list closes the sublist that was opened from the previous one.
    if (!isSubList) parts_->lists[1]->Show(List::None);
    ShowLists(true);
  } else if (entry.name == "UIGotoSiteButton") {
    // This row has neither a list nor a scene, so it is caught by its name before it could become
    // an order for Scene::None.
    ShowLists(false);
    news_ = Run(CoShowNews());
  } else if (entry.more.isRefused && entry.more.isRefused()) {
    ShowLists(false);
    Run(CoRefuseCostumes());
  } else {
    // The order is only stored here; IsChangeScene picks it up. onChosen runs afterwards, so what
    // it changes wins over the scene and request of the row.
    SetGotoScene(entry.scene, entry.request);
    if (entry.more.onChosen) entry.more.onChosen(sceneParameter);
    ShowLists(false);
  }
}

Task QuickMenu::CoShowNews() { return CoShowPage(URL::Address(URL::INFORMATION)); }

// The other game dresses them.
Task QuickMenu::CoRefuseCostumes() {
  co_await Tell("costume_cannot_change_dialog_t", "costume_cannot_change_dialog_b");
}

// ---- Marks

void QuickMenu::ShowMarks() {
  for (MenuButton* button : parts_->buttons) button->ShowMark();
  for (const MenuList* list : parts_->lists)
    for (MenuButton* button : list->buttons) button->ShowMark();
  for (MenuButton* button : {&*parts_->mission, &*parts_->accept}) {
    // StartQuickMenu sets the flag back to true, so hiding these two lasts for one scene at most.
    button->object->SetActive(isActiveMissionButton);
    button->ShowMark();
  }
}

void QuickMenu::UpdateQuickMenuParameter(Parameter::QuickMenu::UIParameter marks) {
  lastNews_ = DateTime::Now();
  // An urgent quest is announced once.
  const bool isAnnounced = std::exchange(wasUrgentAnnounced_, marks.isEmergencyPopup);
  // The flag that arrived is remembered, not the one cleared here. Set in two updates in a row it
  // counts only in the first while the emergency lasts; after an update without it, it can count
  // again.
  if (isAnnounced && marks.isEmergency) marks.isEmergencyPopup = false;
  uiParameter = std::move(marks);

  // What has opened since the last time is new until the player has been there.
  auto& save = Global::system->UserData;
  auto& saved = save.Chara();
  bool isChanged = false;
  const auto note = [&](bool isOpenNow, bool isMarked, bool& wasOpen, bool& isNew) {
    // An opening that isn't to be marked leaves wasOpen false, so a later update can still mark
    // it.
    if (isOpenNow == wasOpen || (isOpenNow && !isMarked)) return;
    // Opening sets both, and closing clears both, since a mark would lead to something that is
    // gone.
    isNew = wasOpen = isOpenNow;
    isChanged = true;
  };
  note(uiParameter.isEmergency, true, saved.isOpenEmergencyQuest, saved.isEmergencyNewMark);
  note(uiParameter.isDPS, true, saved.isOpenDPSQuest, saved.isDPSNewMark);
  using Tower = Tarvex::Common::O::Response::TowerEventStatus;
  const Tower tower = Global::account->Account->towerEventStatus;
  // Read before note changes it, because the check after note needs both values to recognise a
  // closing.
  const bool wasTowerOpen = saved.isOpenEternalTower;
  // An open tower whose status is neither of the two isn't noted yet. It becomes new with the
  // first update that brings one of them.
  note(uiParameter.isEtarnal, tower == Tower::OnNormalEvent || tower == Tower::OnRankingEvent, saved.isOpenEternalTower,
       saved.isEternalNewMark);
  if (wasTowerOpen && !saved.isOpenEternalTower) saved.optionReOrderParameter.isTowerReOrder = false;
  // Saves once for all three, and only after a change. A closed tower counts as one, so the
  // cleared isTowerReOrder is saved with it.
  if (isChanged) save.Save();
}
