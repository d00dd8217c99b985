/*
 * Plays help windows, talks, hints and cursors as tasks. Help goes by flag: a table, or else the
 * texts, gives its pages, its talk and the condition under which it is due, and PlayerWindowHelp
 * turns that into steps. Finishing sets the flag, so remembered help comes once; the other players
 * have no condition and play at each call. Both kinds end up in CoPlay, which drives a PlayerList
 * frame by frame until nothing is left.
 */
#include "state/window_help.hpp"

#include <map>
#include <string_view>
#include <utility>

#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/scene/scene.hpp"
#include "model/account_info.hpp"
#include "state/global_account.hpp"
#include "state/global_item.hpp"
#include "state/global_login_sequence.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "ui/quick_menu.hpp"
#include "ui/tutorial_play_items.hpp"

using Contents::Text::Database::GetString_UI;

namespace {
bool Always() { return true; }
bool AfterTutorial() { return Global::system->IsTutorialOver(); }
bool OutsideReview() { return !Global::system->isAppleReview; }
// The tutorial is asked about first, so the login sequence is read only once that is over.
bool WithKestromAccount() {
  return AfterTutorial() && Global::loginSequence->currentAccountType == LoginSteps::IDType::TypeKestromID;
}
bool OnceGrindingIsOpen() {
  return Global::system->IsOpendGrindItem() && Global::quest->needsReturnQuestCounterFlag() && OutsideReview();
}
bool OnceAnUrgentQuestCame() {
  const auto& account = Global::account->Account;
  // Without an account the answer is false. That test has to stand before the two fields are read.
  return AfterTutorial() && account && (account->encountUrgentQuest || account->reliefUrgentQuest) &&
         Global::quest->needsReturnQuestCounterFlag();
}

// Each of these can come again after the other one.
bool WhileQuestsAreLeft() { return Global::quest->nonAllQuestClear; }
bool OnceAllQuestsAreWon() { return AfterTutorial() && !Global::quest->nonAllQuestClear; }

// An entry names only what differs from these defaults. LM6 gives just pages, so it is due after
// the tutorial, is remembered and waits 0.5.
struct Help {
  std::vector<std::string> talk = {};            // what the guide says before
  std::vector<PlayItemNormal::Page> pages = {};  // none: they are in the texts
  // A function and not a value, because the table is built once while the answer can change from
  // frame to frame.
  bool (*isDue)() = AfterTutorial;
  bool isRemembered = true;  // otherwise it comes every time
  float inputWait = 0.5f;
};
// Flags without an entry share one default Help, whose empty pages send Setup to the texts. Both
// results are statics, so callers may hold the reference.
const Help& HelpOf(const std::string& flag) {
  static const Help inTexts;
  // A page pairs a picture with the key of its text, in the order shown. An entry without pages,
  // such as LM37, still takes them from the texts and stands here for its other settings.
  static const std::map<std::string, Help, std::less<>> helps{
      {"LM1", {.pages = {{"wh_08", "tu_0006_w06_b"}, {"wh_08", "tu_0006_w07_b"}}, .isDue = Always}},
      {"LM2",
       {.pages = {{"wh_09", "tu_0006_w08_b"}, {"wh_09", "tu_0006_w25_b"}, {"wh_09", "tu_0006_w26_b"}},
        .isDue = Always}},
      {"LM3",
       {.pages = {{"wh_19", "tu_0006_n37_b"},
                  {"wh_19", "tu_0006_n38_b"},
                  {"wh_19", "tu_0006_n39_b"},
                  {"wh_19", "tu_0006_n40_b"}},
        .isDue = Always}},
      {"LM5",
       {.pages = {{"wh_12_1", "tu_0006_w11_b"},
                  {"wh_12_1", "tu_0006_w11_1_b"},
                  {"wh_12_3", "tu_0006_w13_b"},
                  {"wh_12_5", "tu_0006_w15_b"},
                  {"wh_12_6", "tu_0006_w16_b"},
                  {"wh_12_7", "tu_0006_w17_b"},
                  {"wh_12_8", "tu_0006_w19_b"},
                  {"wh_12_9", "tu_0006_n43_b"}},
        .isDue = WithKestromAccount}},
      {"LM6",
       {.pages = {{"wh_18", "tu_0006_w21_b"},
                  {"wh_18", "tu_0006_w22_b"},
                  {"wh_18", "tu_0006_w23_b"},
                  {"wh_18", "tu_0006_w24_b"}}}},
      {"LM7",
       {.pages = {{"wh_20_1", "wh_20_00"},
                  {"wh_20_1", "wh_20_01"},
                  {"wh_20_4", "wh_20_04"},
                  {"wh_20_2", "wh_20_02"},
                  {"wh_20_3", "wh_20_03"}},
        .isDue = Always}},
      {"LM8",
       {.pages = {{"wh_21", "wh_21_00"}, {"wh_21", "wh_21_01"}, {"wh_21", "wh_21_02"}, {"wh_21", "wh_21_03"}},
        .isDue = Always}},
      {"LM9", {.pages = {{"wh_22", "wh_22_00"}, {"wh_22", "wh_22_01"}, {"wh_22", "wh_22_02"}}, .isDue = Always}},
      {"LM10",
       {.pages = {{"wh_23_1", "wh_23_00"},
                  {"wh_23_2", "wh_23_01"},
                  {"wh_23_2", "wh_23_02"},
                  {"wh_23_2", "wh_23_03"},
                  {"wh_23_2", "wh_23_04"}},
        .isDue = OnceGrindingIsOpen}},
      {"LM11",
       {.talk = {"wh_24_n00_b", "wh_24_n01_b", "wh_24_n02_b"},
        .pages = {{"wh_24_4", "wh_24_00"},
                  {"wh_24_5", "wh_24_01"},
                  {"wh_24_6", "wh_24_02"},
                  {"wh_24_6", "wh_24_03"},
                  {"wh_24_6", "wh_24_04"},
                  {"wh_24_9", "wh_24_05"},
                  {"wh_24_10", "wh_24_06"},
                  {"wh_24_10", "wh_24_07"},
                  {"wh_23_2", "wh_24_08"}},
        .isDue = OnceAnUrgentQuestCame}},
      {"LM12", {.pages = {{"wh_25_1", "wh_25_00"}, {"wh_25_1", "wh_25_01"}}, .isDue = Always}},
      {"LM13",
       {.pages = {{"wh_27_00", "wh_27_00"},
                  {"wh_27_01", "wh_27_01"},
                  {"wh_27_01", "wh_27_02"},
                  {"wh_27_03", "wh_27_03"},
                  {"wh_27_04", "wh_27_04"},
                  {"wh_27_05", "wh_27_05"},
                  {"wh_27_06", "wh_27_06"}},
        .isDue = Always}},
      {"LM14", {.pages = {{"wh_28_00", "wh_28_00"}, {"wh_28_01", "wh_28_01"}}, .isDue = Always}},
      {"LM15",
       {.pages = {{"wh_29_00", "wh_29_00"},
                  {"wh_29_00", "wh_29_01"},
                  {"wh_29_01", "wh_29_02"},
                  {"wh_29_01", "wh_29_03"},
                  {"wh_29_02", "wh_29_04"},
                  {"wh_29_03", "wh_29_05"},
                  {"wh_29_03", "wh_29_06"},
                  {"wh_29_03", "wh_29_07"}},
        .isDue = Always}},
      {"LM16",
       {.pages = {{"wh_30_01", "wh_30_00"}, {"wh_30_02", "wh_30_01"}, {"wh_30_02", "wh_30_02"}},
        .isDue = OnceAnUrgentQuestCame}},
      {"LM17",
       {.pages = {{"wh_31_01", "wh_31_01"}, {"wh_31_01", "wh_31_02"}, {"wh_31_02", "wh_31_03"}}, .isDue = Always}},
      {"LM18",
       {.pages = {{"wh_32_01", "wh_32_00"},
                  {"wh_32_01", "wh_32_01"},
                  {"wh_32_01", "wh_32_02"},
                  {"wh_32_01", "wh_32_03"},
                  {"wh_32_01", "wh_32_05"},
                  {"wh_32_01", "wh_32_06"}},
        .isDue = Always}},
      {"LM19", {.pages = {{"wh_33_01", "wh_33_01"}, {"wh_33_01", "wh_33_02"}}, .isDue = Always}},
      {"LM20",
       {.pages =
            {{"wh_34_01", "wh_34_01"}, {"wh_34_02", "wh_34_02"}, {"wh_34_03", "wh_34_03"}, {"wh_34_04", "wh_34_04"}},
        .isDue = Always}},
      {"LM21", {.pages = {{"wh_35_01", "wh_35_01"}}, .isDue = Always}},
      {"LM22", {.pages = {{"wh_36_01", "wh_36_01"}, {"wh_36_02", "wh_36_02"}}, .isDue = Always}},
      {"LM23", {.pages = {{"wh_37_01", "wh_37_01"}, {"wh_37_02", "wh_37_02"}}, .isDue = OnceAnUrgentQuestCame}},
      {"LM24", {.pages = {{"wh_38_01", "wh_38_01"}, {"wh_38_02", "wh_38_02"}, {"wh_38_03", "wh_38_03"}}}},
      {"LM26",
       {.pages = {{"wh_40_01", "wh_40_01"}, {"wh_40_01", "wh_40_02"}}, .isRemembered = false, .inputWait = 1.5f}},
      {"LM27",
       {.pages =
            {{"wh_41_01", "wh_41_01"}, {"wh_41_01", "wh_41_02"}, {"wh_41_01", "wh_41_03"}, {"wh_41_01", "wh_41_04"}}}},
      {"LM33", {.pages = {{"wh_35_02", "wh_35_02"}}, .isDue = Always}},
      {"SH1", {.pages = {}}},
      {"SH14", {.talk = {"tu_0007_n03_b", "tu_0007_n04_b"}, .isDue = WhileQuestsAreLeft}},
      {"SH15",
       {.talk = {"tu_0007_n00_b", "tu_0007_n01_b", "tu_0007_n02_b", "tu_0006_n24_b", "tu_0006_n41_b", "tu_0006_n42_b"},
        .isDue = OnceAllQuestsAreWon}},
      {"SH2",
       {.pages = {{"wh_01", "tu_0006_w00_b"}, {"wh_01", "tu_0006_w01_b"}, {"wh_01", "tu_0006_w02_b"}},
        .isDue = OutsideReview}},
      {"WH11",
       {.pages = {{"wh_11_1", "tu_0006_w09_b"}, {"wh_11_2", "tu_0006_w10_b"}, {"wh_11_2", "tu_0006_w10_1_b"}},
        .isDue = Always,
        .isRemembered = false}},
      {"LM37", {.isRemembered = false}},
  };
  const auto found = helps.find(flag);
  return found == helps.end() ? inTexts : found->second;
}

// Pictures and their explanations in turn. A comma may have a line of its own behind it.
std::vector<PlayItemNormal::Page> PagesInTexts(const std::string& flag) {
  std::vector<PlayItemNormal::Page> pages;
  // The line break behind a comma goes first, or it would stick to the next picture's name.
  // "a,b<%br>c,\nd,e" becomes the words a, b<%br>c, d and e, and so two pages: a with b and c on
  // two lines, and d with e.
  const auto words = Split(Replace(GetString_UI("window_help_" + flag), ",\n", ","), ",");
  // Steps over whole pairs. A last word without a partner is dropped, so five words give two
  // pages, and fewer than two give none.
  for (std::size_t i = 1; i < words.size(); i += 2) pages.push_back({words[i - 1], Replace(words[i], "<%br>", "\n")});
  return pages;
}

// Gives one text for each key, in the same order, with the player's name filled in. The pages of
// PlayerWindowHelp do not pass through here.
std::vector<std::string> TextsOf(const std::vector<std::string>& keys) {
  std::vector<std::string> texts;
  for (auto& key : keys) texts.push_back(Replace(GetString_UI(key), "<%name>", Global::player->Personal.CharacterName));
  return texts;
}

PlayItemMiravelImage Talk(const std::vector<std::string>& keys) {
  std::vector<DialogManager::TutorialMiravelImage::Page> pages;
  for (auto& text : TextsOf(keys)) pages.push_back({.Explains = text});
  return PlayItemMiravelImage(std::move(pages));
}

// Like the other players below, it keeps only keys until Setup, so the texts are looked up in the
// first frame of play and not when the task is made.
struct PlayerTalk : GlobalTutorial::Player {
  explicit PlayerTalk(std::vector<std::string> keys) : keys(std::move(keys)) {}
  // With no condition of its own, the tutorial ends by its steps: CheckCondition turns false once
  // the last one is done.
  bool isTutorial() const override { return true; }
  void Setup() override { AddItem(Talk(keys)); }
  std::vector<std::string> keys;
};

// Rather one that can be seen.
Handle<SceneObject> ControlOf(const SceneObject& root, std::string_view name) {
  Handle<SceneObject> found;
  // The first match is kept until an active one replaces it, and a later active one replaces that.
  // Of a hidden A, an active B and an active C, C is found; if all are hidden, it is A. Without a
  // match the handle stays empty.
  for (UI2D* control : root.GetAllBelow<UI2D>(true))
    if (control->object->name == name && (!found || control->object->IsActive())) found = control->object;
  return found;
}

// First what is said, then a cursor for each control.
struct PlayerLead : GlobalTutorial::Player {
  // There must be at least one control, as Setup looks at the first to choose where to search.
  PlayerLead(std::vector<std::string> controls, std::vector<std::string> keys, std::string reminder = "")
      : controls(std::move(controls)), keys(std::move(keys)), reminder(std::move(reminder)) {}
  bool isTutorial() const override { return true; }
  void Setup() override {
    // Two guides, because the texts and the cursor are separate steps. Without keys only the
    // cursor is added.
    auto words = New<DialogManager::TutorialGuide>(), cursor = New<DialogManager::TutorialGuide>();
    words->Explains = TextsOf(keys);
    words->PosType = UITutorialGuideWindow::PositionType::low;
    // The first control decides for the whole list. If it is in the quick menu, the others are
    // looked for there too, otherwise in the 2D world.
    const bool isInMenu = ControlOf(*Global::quickMenu->object, controls[0]);
    for (auto& control : controls) {
      const auto target = ControlOf(isInMenu ? *Global::quickMenu->object : *Scene::scene->world2D, control);
      // Among several controls the hidden ones are left out, so of three with one on show, one is
      // pointed at. A sole control is taken even while hidden, since there is no other to choose.
      if (target && (target->IsActive() || controls.size() == 1)) cursor->Targets.push_back(target);
    }
    // Holds only when there are no texts. With texts, the last of them becomes the reminder below.
    if (!reminder.empty()) cursor->Reminder = GetString_UI(reminder);
    if (!keys.empty()) {
      // The words refer to the same targets, so this has to come after the loop that collects
      // them.
      words->About = cursor->Targets;
      cursor->Reminder = words->Explains.back();
      AddItem(PlayItemGuide(words));
    }
    if (isInMenu)
      AddItem(PlayItemGuideWithQuickMenu(cursor, controls, false, false));
    else
      AddItem(PlayItemGuide(cursor, controls));
  }
  std::vector<std::string> controls, keys;
  std::string reminder;
};

// Shows one text at given positions, where PlayerLead needs controls to point at.
struct PlayerHint : GlobalTutorial::Player {
  PlayerHint(std::string key, std::vector<Vec3> places) : key(std::move(key)), places(std::move(places)) {}
  bool isTutorial() const override { return true; }
  void Setup() override {
    auto guide = New<DialogManager::TutorialGuide>();
    guide->Explains = TextsOf({key});
    guide->Positions = places;
    AddItem(PlayItemGuide(guide));
  }
  std::string key;
  std::vector<Vec3> places;
};

// Says its texts in a balloon; isSeen chooses between the front image of the guide and none.
struct PlayerBalloon : GlobalTutorial::Player {
  PlayerBalloon(std::vector<std::string> keys, bool isSeen) : keys(std::move(keys)), isSeen(isSeen) {}
  bool isTutorial() const override { return true; }
  void Setup() override {
    using Image = PlayItemMiravelBalloon::MiravelImageType;
    AddItem(PlayItemMiravelBalloon(TextsOf(keys), isSeen ? Image::front : Image::none));
  }
  std::vector<std::string> keys;
  bool isSeen;
};

struct PlayerPicture : GlobalTutorial::Player {
  PlayerPicture(std::string picture, std::vector<std::string> keys, bool hasFrame)
      : picture(std::move(picture)), keys(std::move(keys)), hasFrame(hasFrame) {}
  bool isTutorial() const override { return true; }
  void Setup() override {
    std::vector<PlayItemNormal::Page> pages;
    // The picture is repeated for each text: three keys give three pages with the same picture and
    // different words.
    for (auto& text : TextsOf(keys)) pages.push_back({picture, text});
    AddItem(PlayItemNormal(pages, hasFrame));
  }
  std::string picture;
  std::vector<std::string> keys;
  bool hasFrame;
};

// Either count is enough, and a pack that is exactly full does not qualify: with room for 200
// items, 200 is no and 201 is yes.
bool IsPackTooFull() {
  const GlobalItem& item = *Global::item;
  return item.GetRegularChipCount() > item.ChipMax() || item.GetItemCount() > item.ItemMax();
}
}  // namespace

PlayerWindowHelp::PlayerWindowHelp(std::string flag) : flag_(std::move(flag)) {}

// Asked in every frame, also during play. If isDue turns false midway, the help ends without
// finishTutorial, its flag stays unset and it can come again.
bool PlayerWindowHelp::isTutorial() const {
  const Help& help = HelpOf(flag_);
  // Help that is not remembered ignores the flag. It ends by its steps alone, and a new player for
  // the same flag shows it again.
  return help.isDue() && !(help.isRemembered && Global::system->GetFlag(flag_));
}

void PlayerWindowHelp::finishTutorial() {
  // Nothing is written for help that comes every time, so the special cases below apply to
  // remembered flags only.
  if (!HelpOf(flag_).isRemembered) return;
  if (flag_ == "SH15") {
    Global::quest->IsPlaySH15QuestCompleteDialog = true;
    // Clearing SH14 lets its talk come again when there are quests left once more.
    Global::system->SetFlag("SH14", false, false);
  }
  Global::system->SetFlag(flag_, true, true);
  if (flag_ == "LM5") Global::system->SetFlag("LM4", true, true);  // was about the same
  if (flag_ == "LM17") Global::quickMenu->SetVisible(false);       // the expedition hides it
}

void PlayerWindowHelp::Setup() {
  // Handled apart from the table because its content depends on how full the pack is at this
  // moment. Both branches add a step: a tutorial without steps ends before finishTutorial, and SH1
  // would then not be marked as seen.
  if (flag_ == "SH1") {
    if (IsPackTooFull())
      AddItem(PlayItemMiravelBalloon(TextsOf({"tu_0006_n00_b", "tu_0006_n01_b", "tu_0006_n02_b", "tu_0006_n25_b"})));
    else
      AddItem(PlayItemNop());
    return;
  }
  const Help& help = HelpOf(flag_);
  // Steps play in the order they are added, so the talk has to be added before the pages.
  if (!help.talk.empty()) AddItem(Talk(help.talk));
  std::vector<PlayItemNormal::Page> pages;
  // One page of LM5 depends on a system setting, so that help has eight pages with it and seven
  // without.
  for (auto& [photo, key] : help.pages)
    if (key != "tu_0006_w11_1_b" || Global::system->IsiACCombine) pages.push_back({photo, GetString_UI(key)});
  // Tests the table's list and not the filtered one, so the texts step in only where the table
  // names no pages at all.
  if (help.pages.empty()) pages = PagesInTexts(flag_);
  // With no pages from either source, the talk stands alone and no empty window is added.
  if (!pages.empty()) AddItem(PlayItemNormal(pages, false, help.inputWait));
}

// Takes the players by value, because the coroutine outlives the function that called it and must
// own them. They go with the list when the task ends or is dropped, and a player that is still
// loading then closes its loading window.
static Task CoPlay(std::vector<std::unique_ptr<GlobalTutorial::Player>> players) {
  GlobalTutorial::PlayerList list;
  for (auto& player : players) list.RegistPlayer(std::move(player));
  // Leaves before PlayIfConditionTrue, which would set the visibility of the quick menu even with
  // nothing to play.
  if (!list.IsPlayable()) co_return;
  while (!list.PlayIfConditionTrue()) co_await NextFrame();
}

// All flags go into one list and play in the given order. Those that are not due are passed over,
// and if none is, the task ends at once.
Task CoWindowHelp(std::vector<std::string> flags) {
  std::vector<std::unique_ptr<GlobalTutorial::Player>> players;
  for (auto& flag : flags) players.push_back(std::make_unique<PlayerWindowHelp>(flag));
  return CoPlay(std::move(players));
}

// Wraps a single player in a list. The player's type must be named by the caller, while the values
// are deduced, taken by value and moved into its constructor.
template <class Player, class... Values>
static Task CoPlayOne(Values... values) {
  std::vector<std::unique_ptr<GlobalTutorial::Player>> players;
  players.push_back(std::make_unique<Player>(std::move(values)...));
  return CoPlay(std::move(players));
}
Task CoTalk(std::vector<std::string> keys) { return CoPlayOne<PlayerTalk>(std::move(keys)); }
Task CoSay(std::vector<std::string> keys, bool isSeen) {
  // Without keys nothing is played, so CoLeadToLobby can pass an empty list and go straight on to
  // the menu.
  if (!keys.empty()) co_await CoPlayOne<PlayerBalloon>(std::move(keys), isSeen);
}
Task CoHint(std::string key, std::vector<Vec3> places) {
  return CoPlayOne<PlayerHint>(std::move(key), std::move(places));
}
Task CoExplain(std::string picture, std::vector<std::string> keys, bool hasFrame) {
  return CoPlayOne<PlayerPicture>(std::move(picture), std::move(keys), hasFrame);
}
Task CoLeadTo(std::string control, std::vector<std::string> keys, std::string reminder) {
  // As the only control in the list, it is pointed at even if it is hidden when the cursor is set
  // up.
  return CoPlayOne<PlayerLead>(std::vector{std::move(control)}, std::move(keys), std::move(reminder));
}
Task CoLeadToOneOf(std::vector<std::string> controls) {
  // No texts, so there is just the cursor, at those of the controls that are active; with a single
  // one, PlayerLead does not ask for that.
  return CoPlayOne<PlayerLead>(std::move(controls), std::vector<std::string>());
}
Task CoLeadToLobby(std::vector<std::string> keys) {
  co_await CoSay(std::move(keys));
  // Opened after the talk and before the cursor, whose Setup looks for the button as soon as it
  // starts to play.
  Global::quickMenu->OpenQuickMenu();
  co_await CoLeadTo("UIGotoToLobbyButton", {});
}

// Not tied to a flag, so it plays at each call. The caller decides when it is wanted.
Task CoWelcome() {
  return CoTalk({"tu_0000_n00_b", "tu_0000_n01_b", "tu_0000_n02_b", "tu_0000_n03_b", "tu_0000_n16_b"});
}
