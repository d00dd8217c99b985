/*
 * Plays out a round of dice whose result is already fixed in the Roll. CoPrepare must come first,
 * as it stores the challenger and table that CoPlay uses. CoPlay shows the challenger's throw,
 * waits for the player's touch, shows his throw and announces the result. Its pauses run through
 * CoPass and can be cut short: Await names the control that may do so and clears isCut_, Take sets
 * isCut_ when that control reports, and the flag then shortens the pauses up to the next Await.
 */
#include "scenes/lobby/leisure/dice_battle.hpp"

#include <algorithm>
#include <numeric>

#include "base/number.hpp"
#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "engine/wait.hpp"
#include "framework/scene/scene.hpp"
#include "resources/main_audio.hpp"
#include "state/global_player.hpp"
#include "ui/dialog/dialog_manager.hpp"

using Contents::Text::Database::GetString_UI;
using enum GearmaidVoice;

namespace {
// Seconds, some 31 years: a wait that in practice only a touch ends.
constexpr float Forever = 1e9f;

int Sum(const std::vector<int>& dice) { return std::accumulate(dice.begin(), dice.end(), 0); }
// Compares the first two dice alone: 3, 3, 5 is a double here, 5, 3, 3 is not.
bool IsDouble(const std::vector<int>& dice) { return dice.size() >= 2 && dice[0] == dice[1]; }
// Three dice need a sum of at least 12. It decides the challenger's mood, not the outcome.
bool IsStrong(const std::vector<int>& dice) {
  constexpr int average = 4;
  return Sum(dice) >= average * std::ssize(dice);
}

std::string OddsOf(const VidedoDuda& game) {
  using Hand = VidedoDuda::HandTypes;
  const struct {
    Hand hand;
    std::string name, color;
  } hands[]{{Hand::Straight, GetString_UI("videdoduda_battle_odds_Straight"), "#ffff00"},
            {Hand::Double, GetString_UI("videdoduda_battle_odds_Double"), "#32cdff"},
            {Hand::None, GetString_UI("videdoduda_battle_odds_Normal"), "#FFFFFF"},
            {Hand::Fever, "Fever", "#e25f04"}};
  std::string odds;
  // The rate is a bonus in percent on top of the stake, so 50 is shown as ×1.5.
  for (auto& [hand, name, color] : hands)
    odds += (odds.empty() ? "" : "   ") + ("<color=" + color + ">" + name) + " ×" +
            ToText((game.HandBonusRate(hand) + 100) / 100.0) + "</color>";
  return odds;
}
}  // namespace

void VidedoDuda_ScoreBoard::ShowScore(const std::vector<int>& dice, int fever) {
  std::vector<std::string> faces;
  std::string words;
  for (const int value : dice) {
    faces.push_back("l_dice" + ToText(value));
    words += (words.empty() ? "" : " + ") + ToText(value);
  }
  dice_->Show(faces, words);
  // A fever value takes the place of the sum: 2, 4 and 5 give "=11", but with a fever of 2 "=☆2".
  num_->text = "=" + (fever > 0 ? "☆" + ToText(fever) : ToText(Sum(dice)));
  fever_->text = fever > 0 ? "Fever" : "";
}

void VidedoDuda_ScoreBoard::ResetUI() {
  dice_->Show({"dice", "dice", "dice"});  // that have yet to fall
  num_->text = "…";
  fever_->text = "";
}

void DiceBattle::ResetScores() {
  player_->ResetUI();
  enemy_->ResetUI();
}

Task DiceBattle::CoPrepare(Stage stage, const VidedoDuda& game) {
  stage_ = stage;
  odds_->text = OddsOf(game);
  cloth_->color = {0.1f, 0.45f, 0.25f};
  cloth_->object->localScale = {740, 230, 1};
  sign_->Show({}, "…");
  player_->name->text = Global::player->Personal.CharacterName;
  enemy_->name->text = stage_.challenger->Name();
  ResetScores();
  co_await cutIn_->CoShow(Assets::IllustCutinGearmaid(stage_.challenger->GearmaidID()));
}

// The table is placed in screen coordinates, so the cloth's corners are converted anew on each
// call. While a dialog is open, the table gets an empty rectangle instead. Before CoPrepare there
// is no table yet.
void DiceBattle::OnLateFrame() {
  const auto* screen = Scene::scene->world2D->Get<Camera>();
  const Rect world = cloth_->GetCollisionRect();
  const Vec3 low = screen->WorldToScreen({world.x, world.y, 0});
  const Vec3 high = screen->WorldToScreen({world.XMax(), world.YMax(), 0});
  const bool isCovered = Scene::dialogManager->IsOpen();
  if (stage_.table) stage_.table->Show(isCovered ? Rect() : Rect{low.x, low.y, high.x - low.x, high.y - low.y});
}

// Shows the given control and hides the other. With null both are hidden, and Take ignores what
// comes in.
void DiceBattle::Await(const Handle<UIButton>& control) {
  awaited_ = control;
  isCut_ = false;
  touch_->object->SetActive(control == touch_);
  skip_->object->SetActive(control == skip_);
}

// Or-ed in, so that a later message from another control doesn't undo the cut.
void DiceBattle::Take(std::string_view message) { isCut_ |= awaited_ && awaited_->Sent(message); }

Task DiceBattle::CoPass(float seconds) {
  co_await Within(seconds, [this] { return isCut_; });
}

Task DiceBattle::CoPlay(VidedoDuda::Roll roll, bool isLastChallenger) {
  constexpr float untilSkip = 0.5f, enemyPause = 1.5f, playerPause = 1.4f, shortestEnd = 3;
  DiceChallenger& challenger = *stage_.challenger;
  ResetScores();
  sign_->Show({}, challenger.Name());

  // There is no further Await until the throw is shown, so one touch cuts both her words and her
  // dice.
  Await(touch_);
  co_await CoPass(challenger.Say(StartDice));
  co_await CoThrow(roll.challengerDices, false);
  ShowThrow(roll.challengerDices, roll.challengerFeverValue, false);
  const bool isConfident = roll.challengerFeverValue > 0 || IsStrong(roll.challengerDices);
  challenger.Say(isConfident ? StartPlayerTurn : StartPlayerTurnNegative);
  // For half a second nothing can be cut, which also drops the earlier touch before the skip
  // button appears.
  Await(nullptr);
  co_await Seconds(untilSkip);
  Await(skip_);
  co_await CoPass(enemyPause);

  stage_.table->Clear();
  sign_->Show({}, "Touch the table to throw!");
  Await(touch_);
  co_await CoPass(Forever);
  sign_->Show({}, Global::player->Personal.CharacterName);
  // Needed again after the touch that starts the throw: it would otherwise still count as a cut
  // and hurry the player's own dice.
  Await(touch_);
  co_await CoThrow(roll.playerDices, true);
  ShowThrow(roll.playerDices, roll.playerFeverValue, true);
  Await(nullptr);
  co_await Seconds(playerPause);

  Await(skip_);
  const float voice = Announce(roll.result, isLastChallenger);
  // Lasts as long as her voice, but at least 3 seconds, so the result can be read even without a
  // voice.
  co_await CoPass(std::max(voice, shortestEnd));
  if (isCut_) {
    challenger.Hush();
    challenger.balloon->Close();
  }
  Await(nullptr);
  stage_.table->Clear();
}

Task DiceBattle::CoThrow(std::vector<int> dice, bool isPlayer) {
  constexpr float cutInTime = 1.5f, apart = 0.2f, end = 1;
  constexpr int usual = 3;  // dice, for which the challenger always takes her time
  const int count = static_cast<int>(dice.size());
  // The first two dice are given away before they fall. A round already cut skips this.
  if (IsDouble(dice) && !isCut_) {
    sign_->Show({}, "DOUBLE!");
    cutIn_->object->SetActive(true);
    Global::mainAudio->System_AmuSlotPlmReach();
    // Seen from her side: the player's double is bad news, her own is good.
    stage_.challenger->Speak(isPlayer ? CutINNegative : CutINPositive);
    co_await CoPass(cutInTime);
    cutIn_->object->SetActive(false);
  }
  // A cut shortens the pauses but still throws each die, so that the table holds the full set.
  for (int i = 0; i < count; ++i) {
    stage_.table->Throw(dice[static_cast<std::size_t>(i)], i, count);
    if (!isCut_) Global::mainAudio->System_LeisureDice();
    co_await CoPass(apart);
  }
  // Makes up for dice the challenger lacks: with one die she waits 0.2 + 1 + 0.4 seconds, the same
  // 1.6 as 0.6 + 1 with three.
  co_await CoPass(end + (isPlayer ? 0 : apart * static_cast<float>(std::max(usual - count, 0))));
  if (!isCut_) co_return;
  stage_.challenger->Hush();
  Global::mainAudio->StopSystemSE();
  stage_.table->Rest();
}

void DiceBattle::ShowThrow(const std::vector<int>& dice, int fever, bool isPlayer) {
  (isPlayer ? player_ : enemy_)->ShowScore(dice, fever);
  if (fever <= 0) return;
  sign_->Show({}, "FEVER!");
  Global::mainAudio->System_AmuSlotPlmBonus();
}

// The result is the player's and the voice is hers, so Win and Lose are swapped. The returned
// seconds of her voice set the length of the last pause in CoPlay.
float DiceBattle::Announce(VidedoDuda::ResultTypes result, bool isLastChallenger) {
  using Result = VidedoDuda::ResultTypes;
  switch (result) {
    case Result::Lose:
      sign_->Show({}, "You lose");
      Global::mainAudio->System_LeisureLose();
      return stage_.challenger->Say(GearmaidVoice::Win);
    case Result::Draw:
      sign_->Show({}, "A draw: once more!");
      Global::mainAudio->System_LeisureDraw();
      return stage_.challenger->Say(GearmaidVoice::Draw);
    default:
      sign_->Show({}, isLastChallenger ? "CONGRATULATIONS!" : "You win!");
      Global::mainAudio->System_LeisureWin();
      return stage_.challenger->Say(GearmaidVoice::Lose);
  }
}
