/*
 * Lays a window with a companion's picture, name and words over a menu screen and waits until the
 * player is done with it. The builders at the end put localized texts and sound callbacks into a
 * CompanionSpeech. CoLetSpeak takes one, fills the window before opening it, plays the sound and
 * then the voice, and tells its caller whether further companions may follow.
 */
#include "ui/companion_speech.hpp"

#include "base/format.hpp"
#include "content/regulation_database.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/scene/interlude.hpp"
#include "resources/gearmaid_voice_manager.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/staging.hpp"
#include "ui/dialog/dark_screen.hpp"
#include "ui/large_picture.hpp"
#include "ui/ui_balloon.hpp"

using namespace Contents::Text::Database;

namespace {
struct CompanionSpeechWindow : CMotion::Possession {
  Child<TextMesh> occasion{this, "Occasion"};
  Child<LargePicture> illust{this, "Companion"};
  Child<UIBalloon> balloon{this, "Balloon"};
  Child<UICommonButton> skip{this, "UIStorySkipButton", Hidden};
  Child<TextMesh> skipText{skip, "Text", [](TextMesh& part) { part.text = "Skip"; }};
};

// A balloon name of "-" means there is no special one, so the ordinary name is taken instead.
std::string NameOf(int gearmaidID) {
  const std::string name = GetText_UI_GearmaidBallonName(gearmaidID);
  return name == "-" ? GetText_UI_GearmaidName(gearmaidID) : name;
}
}  // namespace

TaskOf<bool> CoLetSpeak(CompanionSpeech speech) {
  // Without a screen to lie on nothing is shown or played, and true lets a caller with several
  // speeches go on.
  if (!InterludeBase::Screen()) co_return true;
  Interlude<CompanionSpeechWindow> scene;
  co_await scene.window->illust->CoShowCompanion(speech.gearmaidID);
  scene.window->occasion->text = speech.occasion;
  scene.window->balloon->SetBalloon(NameOf(speech.gearmaidID), speech.text);
  scene.window->balloon->SetActiveVoiceMark(
      !Contents::Regulation::Database::GetInformationNotVoiceGearmaid(speech.gearmaidID));
  // The button appears just when there is a callback. The loop below calls skip after a press of
  // that button alone, since calling an empty std::function throws.
  scene.window->skip->object->SetActive(speech.skip != nullptr);
  if (speech.comesInDark) {
    // The dark screen lives until the end of this block, so it outlasts the opening of the window.
    DarkScreen dark(0.5, 0.5);
    co_await dark.CoSettle();
    co_await scene.CoOpen();
  } else {
    co_await scene.CoOpen();
  }
  if (speech.sound) speech.sound();
  GearmaidVoicePlayUtility::Stop();
  if (speech.voice) speech.voice();
  bool isSkipped = false;
  // A press elsewhere or a refused skip keeps the loop going; an empty press ends it with
  // isSkipped still false.
  while (!isSkipped) {
    const auto press = co_await scene.CoNext();
    if (!press) break;
    isSkipped = scene.window->skip->Sent(*press) && co_await speech.skip();
  }
  GearmaidVoicePlayUtility::Stop();
  GearmaidVoicePlayUtility::Release();
  if (speech.endsInLight) co_await CoLight(true);
  co_await scene.CoEnd(!speech.endsInLight);
  if (speech.endsInLight) co_await CoLight(false);
  co_return !isSkipped;
}

// gearmaidID is captured by value because the callbacks run after this function has returned.
CompanionSpeech CompanionSpeeches::Opening(int gearmaidID, bool hasStory) {
  return {.gearmaidID = gearmaidID,
          .occasion = GetString_UI(hasStory ? "SideSt_Effect_New_Story" : "SideSt_Effect_New_Comer"),
          .text = GetText_UI_GearmaidSideStoryOpen(gearmaidID),
          .sound = [] { Global::mainAudio->System_WepNewstory(); },
          .voice = [gearmaidID] { GearmaidVoicePlayUtility::PlayFirstGreetingVoice(gearmaidID); },
          .comesInDark = true};
}

CompanionSpeech CompanionSpeeches::CloserFriendship(int gearmaidID, int level) {
  constexpr int closest = 5;
  std::string text = GetText_UI_GearmaidBonds(gearmaidID, level);
  // At level 5 a second line names the effect; lower levels show the bond text alone.
  if (level == closest)
    text += "\n" + Format(GetString_UI("SideSt_Bonds_Lv_Effect"), GetText_UI_GearmaidBondsEffect(gearmaidID));
  return {.gearmaidID = gearmaidID,
          .occasion = Format(GetString_UI("SideSt_Bonds_Lv"), level),
          .text = text,
          .sound = [] { Global::mainAudio->System_WepKizunaup(); },
          .voice = [=] { GearmaidVoicePlayUtility::PlayMemorialLevelUpVoice(gearmaidID, level); }};
}

CompanionSpeech CompanionSpeeches::Strongest(int gearmaidID) {
  return {.gearmaidID = gearmaidID,
          .occasion = GetString_UI("SideSt_Effect_Reinforce_BondsMax"),
          .text = GetText_UI_GearmaidGrindMax(gearmaidID),
          .sound = [] { Global::mainAudio->System_WepMax(); },
          .voice = [gearmaidID] { GearmaidVoicePlayUtility::PlayEvolutionAndLvMaxVoice(gearmaidID); }};
}
