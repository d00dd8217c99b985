/*
 * Plays the show of a draw: the player picks an animal, boxes land and open, and the prizes are
 * presented one by one. CoReveal runs two things side by side: RevealWindow::CoPlay, which is the
 * show, and a loop that hands each press to Take. They meet in a few flags, which Take sets and
 * the show looks at while it waits, so a touch, a skip or an order to leave can cut it short. The
 * window needs its frame, then Prepare, then CoPlay. At its end the show sends a message that
 * wakes the loop.
 */
#include "scenes/lobby/scratch/reveal.hpp"

#include <algorithm>
#include <climits>

#include "base/number.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "definitions/item_point.hpp"
#include "engine/wait.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/scratch/scratch_frame.hpp"
#include "scenes/lobby/scratch/scratch_scene.hpp"
#include "scenes/lobby/scratch/scratch_texts.hpp"
#include "scenes/lobby/staging.hpp"
#include "state/global_scrach.hpp"
#include "ui/awake_screen.hpp"
#include "ui/banner.hpp"
#include "ui/floating.hpp"
#include "ui/lists/item_picture.hpp"
#include "ui/lists/marks.hpp"
#include "ui/quick_menu.hpp"
#include "ui/ui_halvard_item_icon.hpp"
#include "ui/word_picture.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::Item::KindID;
using Prize = ScratchDraw::Prize;
using StepUp = ScratchDraw::StepUp;
using Flag = Tarvex::Common::O::Response::eGachaFlag;

namespace {
// Animals is also the value of a choice not yet made, as it is one past the last place. MostBoxes
// is how many boxes the window builds, so no more may be brought.
constexpr std::size_t Animals = 3, Middle = 1, MostBoxes = 12, BoxesOfAll = 10;

// The colour of a box tells how rare its prize is: up to that rarity.
struct BoxLook {
  int rarity;
  const char* picture;
  Color color;
};
// Must stay in ascending order, since LookOf takes the first that fits. The last entry fits any
// rarity, so the search always finds one.
constexpr BoxLook BoxLooks[]{{0, "boxyellow_top_butt", {1, 0.85f, 0.2f, 1}},
                             {6, "boxgreen_top_butt", {0.3f, 0.9f, 0.4f, 1}},
                             {9, "boxred_top_butt", {1, 0.3f, 0.3f, 1}},
                             {12, "boxyellow_top_butt", {1, 0.85f, 0.2f, 1}},
                             {INT_MAX, "boxrainbow_top_butt", {0.9f, 0.5f, 1, 1}}};
// In a surprise it only tells whether there is something special.
constexpr BoxLook Usual{0, "box_pre_normal", {0.3f, 0.9f, 0.4f, 1}}, Special{0, "box_pre_rare", {1, 0.3f, 0.3f, 1}};

const BoxLook& LookOf(const Prize& prize) {
  // Rarity 6 is still green, 7 is already red, and 13 falls through to the rainbow.
  return *std::ranges::find_if(BoxLooks, [&](auto& look) { return prize.commonData->Rarity <= look.rarity; });
}
bool IsSpecial(const Prize& prize) { return prize.isHighlight || prize.isPopular; }

struct Show {
  Ref<ScratchDraw> draw;
  bool isSurprise = false;  // the boxes open in a white light
  bool isAlone = false;     // only one animal is there
};

Show ShowOf(const ScratchScene& screen, Ref<ScratchDraw> draw) {
  Show show{.draw = std::move(draw)};
  // Other kinds of screen return before the scratch is read, since a draw from a box need not have
  // one.
  if (screen.kind != ScratchScene::Kind::Normal) return show;
  const auto& scratch = *show.draw->scratch;
  const bool isPremium = Flag{scratch.gachaFlag} == Flag::GACHA_FLAG_PREREBOOT;
  show.isSurprise = isPremium || scratch.isRebootDirection;
  // A premium draw always has one animal. With the reboot direction it depends on the random
  // judge, and otherwise just scratches for points have one.
  show.isAlone =
      isPremium || (scratch.isRebootDirection ? !scratch.isRandomJudge : GlobalScrach::IsPointScratch(scratch));
  return show;
}

// Boxes with equipment glitter: with clothes, or with what raids give for battles.
bool IsGlittering(const ScratchDraw& draw, KindID kind) {
  return draw.box ? kind == KindID::Weapon || kind == KindID::Addon : kind == KindID::Costume || kind == KindID::Parts;
}

std::string StageOf(const ScratchDraw::Box& box) {
  // Step 3 of 5 gives STAGE 3; step 5 or more gives STAGE MAX.
  return "STAGE " + (box.stepCount < box.maxStageNum ? ToText(box.stepCount) : "MAX");
}

// Who brings the boxes, and in which colours.
struct Dress {
  std::vector<std::string> pictures;
  const char* name;
  Color color, frame;
};
Dress DressOf(const ScratchDraw& draw) {
  constexpr Color wood{0.7f, 0.5f, 0.3f, 1}, silver{0.75f, 0.8f, 0.85f, 1}, gold{1, 0.85f, 0.2f, 1};
  constexpr Color rainbow{0.9f, 0.5f, 1, 1}, frame{0.65f, 0.5f, 0.12f};  // of gold, too
  // Comes first because everything below reads the scratch, which a box need not have.
  if (draw.box) return {{"lillipa_butt", "silver_butt"}, "Lillipa", silver, {0.45f, 0.5f, 0.55f}};
  const auto& scratch = *draw.scratch;
  if (GlobalScrach::IsVeltraneFunScratch(scratch))
    return {{"lillipa_butt", "normal_butt"}, "Lillipa", wood, {0.4f, 0.27f, 0.16f}};
  constexpr auto best = static_cast<int64_t>(Definition::Item::PointMasterNO::CONFIRM_SCRATCH_TICKET_RARITY13);
  if (GlobalScrach::IsPickupScratch(scratch) || GlobalScrach::IsPointScratch(scratch) || draw.rarityTicket == best)
    return {{"plumkin_butt", "rainbow_butt"}, "Plumkin", rainbow, frame};
  return {{"plumkin_butt", "gold_butt"}, "Plumkin", gold, frame};
}

// That the result or the details show it too.
bool IsShownLater(const ScratchDraw& draw) {
  return draw.box || draw.playCount > 1 || draw.prizes[0].commonData->Kind == KindID::Chip;
}

struct RevealWindow : CMotion::Possession {
  struct Animal : UICommonButton {
    Child<WordPicture> look{this, "Look"};
  };
  // The picture behind the show is larger than the screen. It lies before that of the lobby, and below the rest.
  Child<Floating> behind{this, "Behind", [](Floating& part) {
                           part.object->localScale = {2 / 3.0f, 2 / 3.0f, 1};
                           part.object->localPosition.z = 15;
                         }};
  Child<Banner> background{behind, "Background"};
  Child<Sprite> surprise{behind, "Surprise", Hidden};  // whose colour hints at something special
  // Belongs to CoReveal, which has to set it before Prepare paints it.
  Handle<ScratchFrame> frame;
  Child<TextMesh> stage{this, "Stage"};
  Child<TextMesh> prompt{this, "Prompt"};
  Children<Animal> animals{this, "scratch_plumkin_top", static_cast<int>(Animals)};
  // Boxes and gift are its children, so they can be seen only while this is active.
  Child<UIButton> touch{this, "00_CheckTap", Hidden};  // what there is to see: leads on
  struct Box : Component {
    Child<AtlasSprite> look{this, "Gift"};
    Child<Floating> front{look, "Front"};
    Child<TextMesh> glitter{front, "Glitter", [](TextMesh& part) { part.text = "★"; }};

    void Paint(const BoxLook& box) {
      look->SetIdentifier(box.picture);
      look->ChangeColor(box.color);
    }
  };
  Children<Box> boxes{touch, "Box", static_cast<int>(MostBoxes), Hidden};
  struct Gift : Component {
    Child<ItemPicture> picture{this, "Picture", [](ItemPicture& part) { part.object->localScale = {200, 200, 1}; }};
    Child<ChipRarityEffect> rarity{this, "RarityEffect"};
    Child<UIHalvardItemIcon> uiHalvardItemIcon{this, "Halvard"};
    Child<WordPicture> mark{this, "Mark", Hidden};
    Child<TextMesh> text{this, "Text"};
  };
  Child<Gift> gift{touch, "Gift", Hidden};
  Child<UICommonButton> skip{this, "UIButtonSkip", [](UICommonButton& part) { part.Write("Skip"); }};

  void Prepare(const Show& show);
  Task CoPlay(Show show);
  void Take(const Press& press);

 private:
  Task CoChoose(const Show& show);
  Task CoBringBoxes(const Show& show);
  Task CoPresentPrizes(const ScratchDraw& draw);
  Task CoPresent(const ScratchDraw& draw, std::size_t place);
  Task CoTellStepUp(StepUp stepUp);
  Task CoWait(float seconds);  // or until the player wants to go on

  // Equal to Animals as long as nobody has been chosen.
  std::size_t chosen_ = Animals;
  // A touch ends one wait, a skip holds until CoPlay clears it, and leaving holds to the end.
  bool isTouched_ = false, isSkipped_ = false, isLeaving_ = false;
};

// Sets each part that an earlier show may have changed, so that it can start from any state. The
// frame must be there already.
void RevealWindow::Prepare(const Show& show) {
  chosen_ = Animals;
  isSkipped_ = isLeaving_ = false;
  prompt->text = show.isAlone ? "Somebody has something for you!" : "Choose one of them!";
  prompt->object->SetActive(!show.draw->isAll);
  stage->object->SetActive(true);
  behind->object->SetActive(true);
  background->object->SetActive(!show.isSurprise);
  surprise->object->SetActive(show.isSurprise);
  surprise->object->localScale = {2000, 1200, 1};
  // One special prize among all is enough for the red tone; it doesn't tell which box holds it.
  surprise->color = std::ranges::any_of(show.draw->prizes, IsSpecial) ? Color{0.75f, 0.08f, 0.3f, 0.6f}
                                                                      : Color{0.08f, 0.2f, 0.5f, 0.6f};
  frame->object->SetActive(true);
  if (const auto& box = show.draw->box) {
    stage->text = StageOf(*box);
    background->SetUpBanner("img/raidScratch/", {box->backGroundUrl});
  } else {
    background->SetUpBanner("img/scratch/", {show.draw->scratch->backGroundUrl});
  }
  const Dress dress = DressOf(*show.draw);
  frame->Paint(dress.frame);
  for (std::size_t i = 0; i < Animals; ++i) {
    // A lone animal stands in the middle, and the hidden ones can't be chosen.
    animals[i]->object->SetActive(!show.isAlone || i == Middle);
    // CoChoose enables them after its first wait, so that nobody chooses before the scene has been
    // seen.
    animals[i]->Enable(false);
    animals[i]->Paint(dress.color);
    animals[i]->look->Show(dress.pictures, show.isAlone ? dress.name : Format("{0} {1}", dress.name, i + 1));
  }
  touch->object->SetActive(false);
  gift->object->SetActive(false);
  for (auto& box : boxes) box->object->SetActive(false);
}

// Flags are only ever set here, never cleared. The show clears them where a new part begins.
void RevealWindow::Take(const Press& press) {
  isLeaving_ |= press.IsLeave();
  isSkipped_ |= skip->Sent(press);
  isTouched_ |= touch->Sent(press);
  for (std::size_t i = 0; i < Animals; ++i)
    if (animals[i]->Sent(press)) chosen_ = i;
}

Task RevealWindow::CoWait(float seconds) {
  // A touch from before this wait must not end it. A skip or an order to leave is kept, and so
  // ends this wait and those that follow.
  isTouched_ = false;
  co_await Within(seconds, [this] { return isTouched_ || isSkipped_ || isLeaving_; });
}

Task RevealWindow::CoPlay(Show show) {
  constexpr float lightTime = 0.5f;
  // The show is taken by value, so this reference stays valid through all the waits.
  const ScratchDraw& draw = *show.draw;
  co_await CoChoose(show);
  if (!isSkipped_ && !isLeaving_) co_await CoBringBoxes(show);
  // Decided once: if the player skips while the light comes up, it must still go down again.
  const bool hasLight = !isSkipped_ && !isLeaving_;
  if (hasLight) co_await CoLight(true, lightTime);
  // Everything is cleared away while the light covers it.
  for (auto& animal : animals) animal->object->SetActive(false);
  for (auto& box : boxes) box->object->SetActive(false);
  touch->object->SetActive(false);
  for (SceneObject* part : {prompt->object, stage->object, behind->object, frame->object}) part->SetActive(false);
  if (hasLight) co_await CoLight(false, lightTime);
  // No later page shows this prize, so a skip during the boxes doesn't count for it. The player
  // may skip again once he sees it.
  if (!IsShownLater(draw)) isSkipped_ = false;
  if (!draw.isAll) co_await CoPresentPrizes(draw);
  // Skipping the prizes doesn't skip the news of a step up.
  isSkipped_ = false;
  if (draw.stepUp != StepUp::None && !isLeaving_) co_await CoTellStepUp(draw.stepUp);
  // CoReveal waits for the next press and would not notice the end without one. This has to stay
  // the last step.
  Scene::Message(skip->object->name);  // it ends as if the player had asked for it
}

// Who draws all there is has nothing to choose.
Task RevealWindow::CoChoose(const Show& show) {
  co_await CoWait(1);
  // Set before the loop below, which then ends at once.
  if (show.draw->isAll) chosen_ = Middle;
  for (auto& animal : animals) animal->Enable(true);
  while (chosen_ == Animals && !isSkipped_ && !isLeaving_) co_await NextFrame();
  // After a skip without a choice nothing equals chosen_, and all of them vanish.
  for (std::size_t i = 0; i < Animals; ++i)
    if (i != chosen_) animals[i]->object->SetActive(false);
}

Task RevealWindow::CoBringBoxes(const Show& show) {
  constexpr float pause = 0.12f, look = 1;
  const auto& prizes = show.draw->prizes;
  Global::mainAudio->System_InterfaceGachaRocket();
  prompt->object->SetActive(false);
  // Needs a real choice: CoPlay calls this only if CoChoose ended without a skip or an order to
  // leave, and then one was made.
  animals[chosen_]->object->SetActive(false);
  touch->object->SetActive(true);
  // 11 prizes bring 11 boxes. 30 bring 10 if everything was drawn at once, and 12 otherwise, as
  // there are no more to show.
  const std::size_t count = std::min(prizes.size(), show.draw->isAll ? BoxesOfAll : MostBoxes);
  for (std::size_t i = 0; i < count; ++i) {
    // A surprise hides the rarity until all boxes have landed, and tells just whether a prize is
    // special.
    boxes[i]->Paint(!show.isSurprise ? LookOf(prizes[i]) : IsSpecial(prizes[i]) ? Special : Usual);
    boxes[i]->glitter->object->SetActive(IsGlittering(*show.draw, prizes[i].commonData->Kind));
    boxes[i]->object->SetActive(true);
    Global::mainAudio->System_InterfaceGachaGround();
    // A touch brings the next box sooner, while a skip stops the rest from coming.
    co_await CoWait(pause);
    if (isSkipped_ || isLeaving_) co_return;
  }
  Global::mainAudio->System_InterfaceGachaOpen();
  for (std::size_t i = 0; i < count; ++i) boxes[i]->Paint(LookOf(prizes[i]));  // a surprise ends here
  co_await CoWait(look);
  show.draw->playCount > 1 ? Global::mainAudio->System_InterfaceGachaBomb2()
                           : Global::mainAudio->System_InterfaceGachaBomb1();
}

Task RevealWindow::CoPresentPrizes(const ScratchDraw& draw) {
  // CoPlay has hidden this together with the boxes, and the gift can't be seen without it.
  touch->object->SetActive(true);
  for (std::size_t i = 0; i < draw.prizes.size() && !isSkipped_ && !isLeaving_; ++i) co_await CoPresent(draw, i);
}

Task RevealWindow::CoPresent(const ScratchDraw& draw, std::size_t place) {
  constexpr int rare = 7;
  constexpr float seconds = 2.5f;
  const Prize& prize = draw.prizes[place];
  const auto& item = *prize.commonData;
  const auto isOther = [](const Prize& each) { return each.commonData->Kind != KindID::Chip; };
  // Draws from a box may come without a scratch, so that is checked first.
  const bool isPremium = draw.scratch && Flag{draw.scratch->gachaFlag} == Flag::GACHA_FLAG_PREREBOOT;
  gift->picture->Show(item, true);
  gift->rarity->Show(item.Rarity, item.Kind);
  gift->uiHalvardItemIcon->Setup(prize.commonData);
  gift->mark->object->SetActive(false);
  if (prize.isHighlight) gift->mark->Show({}, "TOP PRIZE");
  // Stacks from a box tell their number, read from the same place as the prize, so the counts must
  // reach that far.
  gift->text->text = draw.box && item.Kind == KindID::Stack
                         ? Format(GetString_UI("raid_scratch_get_item_message"), item.Name, draw.counts[place])
                     : isPremium ? item.Name
                                 : Format(GiftText("scratch_message_02"), item.Name);
  // The range ends before this prize, so it isn't compared with itself. Of a chip, a costume and
  // another costume, the second prize is the first other one and gets the line about the next
  // bonus.
  const bool isFirstOther =
      isOther(prize) &&
      std::ranges::none_of(draw.prizes.begin(), draw.prizes.begin() + static_cast<std::ptrdiff_t>(place), isOther);
  // Listed draws leave this line to the list dialog, which gets the same count.
  if (isFirstOther && draw.nextBonusCount > 0 && !IsListed(draw))
    gift->text->text += "\n" + Format(GiftText("scratch_message_04"), draw.nextBonusCount);
  gift->object->SetActive(true);
  // The greater sound is for chips of rarity 7 or more; anything else has the plain one, however
  // rare.
  !isOther(prize) && item.Rarity >= rare ? Global::mainAudio->System_InterfaceGachaSrSsrGet()
                                         : Global::mainAudio->System_InterfaceGachanGet01();
  co_await CoWait(seconds);
}

Task RevealWindow::CoTellStepUp(StepUp stepUp) {
  constexpr float seconds = 2;
  const bool isRestart = stepUp == StepUp::Restart;
  // If everything was drawn at once, no prizes were presented before this, so both are still
  // hidden.
  touch->object->SetActive(true);
  gift->object->SetActive(true);
  // The gift is used again for the message, so whatever belonged to the last prize is taken off
  // first.
  gift->picture->object->SetActive(false);
  gift->rarity->Hide();
  gift->uiHalvardItemIcon->Setup(false, false);
  gift->mark->Show({isRestart ? "restart_txt" : "stepup_txt"}, isRestart ? "RESTART" : "STEP UP");
  gift->text->text = "";
  Global::mainAudio->System_InterfaceFinishBattle();
  co_await CoWait(seconds);
  // Given back for the next use, as CoPresent doesn't switch it on itself.
  gift->picture->object->SetActive(true);
}
}  // namespace

// Both the show and the result ask this, so that the next bonus is told in one of them and not
// twice. False for draws without a scratch.
bool IsListed(const ScratchDraw& draw) {
  return draw.scratch && draw.playCount > 1 &&
         (GlobalScrach::IsACScratch(*draw.scratch) || GlobalScrach::IsACGoldScratch(*draw.scratch));
}

TaskOf<bool> CoReveal(ScratchScene& screen, Ref<ScratchDraw> draw) {
  // Held until the coroutine ends, whichever way that is.
  const AwakeScreen awake;
  const Child<RevealWindow> window{screen.world2D, "Reveal", Hidden};
  const Child<ScratchFrame> frame{screen.world2D, "ScratchFrame"};
  frame->object->localPosition.z = -10;
  window->frame = frame;
  window->object->localPosition.z = -20;  // before the frame
  // The draw is moved into the show and must not be used by its old name from here on.
  const Show show = ShowOf(screen, std::move(draw));
  window->Prepare(show);
  // Remembered so that a menu that was hidden before the show stays hidden after it.
  const bool hadMenu = Global::quickMenu->IsVisible();
  Global::quickMenu->SetVisible(false);
  screen.Footer->object->SetActive(false);
  co_await screen.CoOpenPage("", window);
  screen.ShowHeader(false);  // until the next page
  // Starts the show without waiting for it, so that the loop below can take presses meanwhile.
  const Ticket play = window->Run(window->CoPlay(show));
  bool isLeaving = false;
  while (play.IsRunning() && !isLeaving) {
    const Press press = co_await screen.presses.CoNext();
    isLeaving = press.IsLeave();
    // An order to leave goes to the show as well; otherwise it would play on to its end.
    window->Take(press);
  }
  while (play.IsRunning()) co_await NextFrame();
  // By now the show has ended even when the player leaves, since it works on the parts of this
  // window until its last step.
  co_await screen.CoCloseWindow();
  screen.Footer->object->SetActive(true);
  Global::quickMenu->SetVisible(hadMenu);
  co_return !isLeaving;
}
