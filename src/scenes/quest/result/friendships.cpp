// How the friendship with the companions on the player's chips has grown.
#include <algorithm>
#include <cmath>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "engine/wait.hpp"
#include "resources/gearmaid_voice_manager.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/quest_counter/quest_window.hpp"
#include "scenes/quest/result/quest_result_scene.hpp"
#include "state/global_chip.hpp"
#include "state/item_names.hpp"
#include "ui/large_picture.hpp"
#include "ui/lists/cell_list.hpp"
#include "ui/lists/item_picture.hpp"
#include "ui/lists/marks.hpp"

using namespace Contents::Text::Database;
using Tarvex::Common::O::Response::GearmaidQuestResult;
using Chip = Parameter::Item::Chip::BaseData;

namespace {
// The highest friendship level, at which the gauge leads to presents, and the highest stage.
constexpr int LastFriendship = 5, LastStage = 4;

struct Companion {
  Ref<Chip> chip;
  GearmaidQuestResult result;
};

// Each of the palette in use, from the left.
std::vector<Companion> CompanionsIn(const std::vector<GearmaidQuestResult>& results) {
  std::vector<Companion> found;
  for (int slot = 0; slot < static_cast<int>(Definition::Item::ChipSlot::PlayerMax); ++slot) {
    const auto chip = Global::chip->GetChipBaseData(static_cast<Definition::Item::ChipSlot>(slot));
    // 0 stands for an empty slot or a chip without a companion; the test below leaves both out.
    const int companion = chip ? chip->Spec.GearmaidID : 0;
    const auto result = std::ranges::find(results, companion, &GearmaidQuestResult::gearmaidID);
    const auto isKnown = [&](auto& other) { return other.result.gearmaidID == companion; };
    // A companion on two chips is listed once, with the chip further left. One without a result is
    // left out.
    if (companion > 0 && result != results.end() && std::ranges::none_of(found, isKnown))
      found.push_back({chip, *result});
  }
  return found;
}

// Whether the gain reaches the end of the stage: 80 and 30 do for a maximum of 100.
bool IsFull(const GearmaidQuestResult& result) {
  return result.questReleaseExp + result.addExp >= result.questReleaseMaxExp;
}

// Decides whether the window cheers. Besides a higher stage two things count: a full gauge at the
// highest friendship, and a last stage that was filled just now. One that was already full before
// doesn't count again.
bool HasRisen(const GearmaidQuestResult& result) {
  const bool isLast = result.questReleaseLevelBefore == LastStage && result.questReleaseLevelAfter == LastStage;
  return result.questReleaseLevelBefore < result.questReleaseLevelAfter ||
         (IsFull(result) && result.friendshipLevelBefore == LastFriendship) ||
         (isLast && IsFull(result) && result.questReleaseExp != result.questReleaseMaxExp);
}

// Of a companion's gauge. It fills evenly, and a full one begins anew for the next stage.
struct Gauge {
  float filled = 0;  // 0 to 1
  bool isNextStage = false;
};
// The way is measured in gauges, so the speed stays the same across the change of stage. With 80
// of 100, a gain of 50 and 60 for the next stage, the parts are 0.2 and 0.5: at rate 0.2 the gauge
// stands at 0.94, at rate 1 at 0.5 of the next stage.
Gauge GaugeAt(const GearmaidQuestResult& result, float rate) {
  const auto share = [](int part, int all) {
    // A maximum of 0 gives an empty gauge instead of a division by zero.
    return all > 0 ? std::clamp(static_cast<float>(part) / static_cast<float>(all), 0.0f, 1.0f) : 0;
  };
  const int all = result.questReleaseMaxExp, sum = result.questReleaseExp + result.addExp;
  const float start = share(result.questReleaseExp, all), first = share(sum, all) - start,
              second = sum > all ? share(sum - all, result.nextQuestReleaseMaxExp) : 0;
  const float way = rate * (first + second);
  // Without a next stage the gauge stops at the end of this one, even if more was gained.
  if (second == 0 || way <= first) return {start + std::min(way, first)};
  return {way - first, true};
}

struct Mark {
  std::string words;
  std::vector<std::string> pictures = {};  // of a number
};
// The first case that fits wins, so the order matters: presents, a new story, the end of the last
// stage, bonds, and the plain stage last. News such as a story appears only when the gauge has
// stopped, while the stage number already changes as the gauge begins anew.
Mark MarkOf(const GearmaidQuestResult& result, bool isNextStage, bool isOver) {
  // Whoever reaches the highest friendship with this quest sees "PRESENT"; "PRESENT RECEIVED"
  // needs that level from before and a full gauge.
  if ((isOver ? result.friendshipLevelAfter : result.friendshipLevelBefore) == LastFriendship)
    return {isOver && IsFull(result) && result.friendshipLevelBefore == LastFriendship ? "PRESENT RECEIVED"
                                                                                       : "PRESENT"};
  const bool isFull = (isOver && IsFull(result)) || result.questReleaseExp == result.questReleaseMaxExp;
  const std::string story = ToText(result.releaseStoryNo),
                    stage = ToText(isNextStage ? result.questReleaseLevelAfter : result.questReleaseLevelBefore);
  if (isOver && result.releaseStoryNo != 0) return {"NEW STORY " + story, {"story_countnum_" + story}};
  if (result.questReleaseLevelBefore == LastStage && isFull) return {"MAX"};
  if (!HasStory(result)) return {"BONDS"};
  return {"STAGE " + stage + (result.isQuestStarted ? ", STORY" : ""),  // that waits to be read
          {"stage_countnum_" + stage}};
}

// One companion's chip with a gauge that moves from the old to the new value. Show can be called
// again for another companion.
struct FriendshipCard : Component {
  static constexpr float Pause = 0.4f, Length = 0.7f;  // seconds before the gauge moves, and in which it does

  Child<ItemPicture> picture{this, "Chip", [](ItemPicture& part) { part.placeholder = "d_0135"; }};
  Child<ChipRarityEffect> rarity{this, "RarityEffect"};
  Child<TextMesh> name{this, "Name"};
  Child<UIMeter> gauge{this, "Friendship"};
  Child<WordPicture> mark{this, "Mark"};

  void Show(const Companion& companion) {
    const auto& result = companion.result;
    // A copy, so that the older look below doesn't change the player's chip.
    Parameter::Item::CommonData chip = *companion.chip;
    if (result.masterNoBeforeEvolution != 0) {  // she looks as she did until now
      chip = ToldItem(result.masterNoBeforeEvolution, result.iconBeforeEvolution, companion.chip->Rarity);
      // Only the look is the former one; the name stays that of the present chip.
      chip.Name = companion.chip->Name;
    }
    picture->Show(chip);
    rarity->Show(companion.chip->Rarity, companion.chip->Kind);
    name->text = GetText_UI_GearmaidName(companion.result.gearmaidID);
    const bool isComplete = companion.result.friendshipLevelBefore == LastFriendship;
    gauge->Get<Sprite>()->ChangeColor(isComplete ? Color{1, 0.5254902f, 0} : Color{1, 1, 0});
    gauge->StartMeter(100, 0);
    // Shows the old state at once, for the gauge begins to move only after the pause.
    ShowGauge(companion.result, 0);
    // Stops the former run first, or two of them would move the same gauge.
    filling_.Stop();
    filling_ = Run(CoFill(companion.result));
  }

 private:
  void ShowGauge(const GearmaidQuestResult& result, float rate) {
    const bool isOver = rate >= 1;
    const Gauge now = GaugeAt(result, rate);
    // Reaching the highest friendship empties the gauge at the end, as it now counts towards a
    // present.
    const bool isNewlyComplete = isOver && result.friendshipLevelBefore != result.friendshipLevelAfter &&
                                 result.friendshipLevelAfter == LastFriendship;
    gauge->SetMeterCurrent(isNewlyComplete ? 0 : std::round(100 * now.filled));
    const auto [words, pictures] = MarkOf(result, now.isNextStage, isOver);
    mark->Show(pictures, words);
  }

  // Takes the result by value, because it runs on after Show has returned.
  Task CoFill(GearmaidQuestResult result) {
    co_await Seconds(Pause);
    co_await Gradually(Length, [&](float part) { ShowGauge(result, part); });
  }

  Ticket filling_;
};

struct GearmaidResultWindow : CMotion::Possession {
  Child<LargePicture> picture{this, "Companion"};
  Child<TextMesh> title{this, "Title"};
  ScrollArea list{this, "List"};
  Template<FriendshipCard> card{list.table, "Friendship"};
  CellList<FriendshipCard> cards{list, card};
  Child<WordPicture> limitEffect{this, "LimitEffect", Hidden};
  Child<GoOnButton> next{this, "UITouchNextButton"};

  // Needs at least one companion, whose picture fills the window. CoShowGearmaids leaves before
  // this if there is none.
  void Fill(const std::vector<Companion>& companions, bool isRaised) {
    constexpr float width = 250;
    const float height = companions.size() > 3 ? 210 : 250;  // two lines have to fit on the screen
    title->text = GetString_UI("select_gearmaid_title");
    picture->ShowCompanion(companions[0].result.gearmaidID);
    if (isRaised) limitEffect->Show({}, "MORE FRIENDSHIP");
    list.viewport->ScrollRange = {3 * width, companions.size() > 3 ? 2 * height : height};
    cards.Build({.columns = 3, .rows = 2, .space = {width, height}});
    // The lambda holds its own copy of the companions and doesn't depend on the caller's list.
    cards.Show(companions.size(), [companions](FriendshipCard& card, int entry) { card.Show(companions[entry]); });
    // One sound for all cards, however many have risen. It comes after 1.1 seconds, when the
    // gauges have stopped.
    if (std::ranges::any_of(companions, [](auto& companion) { return HasRisen(companion.result); })) Run(CoCheer());
  }
  static Task CoCheer() {
    co_await Seconds(FriendshipCard::Pause + FriendshipCard::Length);
    Global::mainAudio->System_InterfaceLevelUp();
  }
};

// Tells which present a companion gives, in her own words.
struct PresentWindow : CMotion::Possession {
  Child<LargePicture> picture{this, "Companion"};
  Child<TextMesh> speaker{this, "Speaker"}, message{this, "Message"}, present{this, "Present"};
  Child<GoOnButton> next{this, "UITouchNextButton"};

  void Show(const GearmaidQuestResult& result) {
    const int companion = result.gearmaidID;
    picture->ShowCompanion(companion);
    std::string name = GetText_UI_GearmaidBallonName(companion);
    // Some companions have no short name, given as empty or "-"; the usual one then serves as
    // speaker and in the text.
    if (name.empty() || name == "-") name = GetText_UI_GearmaidName(companion);
    speaker->text = name;
    message->text = GetText_UI_GearmaidPresent(companion);
    const std::string item = LobbyUtility::GetItemName(result.presentMasterNo, 0, result.presentNum);
    present->text = GetString_UI("questresult_gearmaid_present", {{"<%name>", name}, {"<%item>", item}});
  }
};
}  // namespace

Task QuestResultScene::CoShowGearmaids() {
  const auto companions = CompanionsIn(report_.gqrList);
  if (companions.empty()) co_return;
  const Passing<GearmaidResultWindow> window{world2D, "Companions"};
  window->Fill(companions, report_.gearmaidGaugeUpValue > 0);
  GearmaidVoicePlayUtility::PlayQuestClearVoice(companions[0].result.gearmaidID);
  Global::mainAudio->System_InterfacePopupWindowAppearance();
  co_await CoOpenWindow(window);
  co_await CoGoOn(window->next);
  // Goes through all results, not only the companions listed above, so a present is shown even if
  // its giver was left out there.
  for (auto& result : report_.gqrList) {
    if (result.presentMasterNo == 0) continue;
    const Passing<PresentWindow> page{world2D, "Present"};
    page->Show(result);
    GearmaidVoicePlayUtility::PlayGetPresentVoice(result.gearmaidID, true);
    Global::mainAudio->System_InterfaceAppraisedItem();
    co_await CoOpenWindow(page);
    co_await CoGoOn(page->next);
  }
  co_await CoCloseWindow();
}

Task QuestResultScene::CoTellStories() {
  for (auto& result : report_.gqrList) {
    // Only results with a newly released number are told.
    if (result.releaseStoryNo == 0) continue;
    const int companion = result.gearmaidID;
    const std::string text =
        HasStory(result)
            ? GetString_UI("questresult_gearmaid_story_open",
                           {{"<%name>", GetText_UI_GearmaidName(companion)}, {"<%story>", result.releaseStoryNo}})
            : Format(GetString_UI("SideSt_Bonds_Lv_Effect"), GetText_UI_GearmaidBondsEffect(companion));
    // Uses the look from before the quest. The icon's number arrives as text, and one that can't
    // be read counts as 0.
    const auto chip = ItemSerializer::MasterNO::LongToMasterNO(result.masterNoBeforeEvolution);
    co_await CoTell({.text = text,
                     .least = 0.5f,
                     .type = LineText::LineTextType::SideStory,
                     .picture = PictureOf(chip, TryParse<uint64_t>(result.iconBeforeEvolution).value_or(0))});
  }
}
