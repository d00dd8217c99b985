#include "scenes/story/play_event_scene.hpp"

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "framework/app/global.hpp"
#include "framework/scene/fade_manager.hpp"
#include "resources/gearmaid_voice_manager.hpp"
#include "resources/main_audio.hpp"
#include "state/global_chip_dictionary.hpp"
#include "state/global_quest.hpp"
#include "state/global_story_event.hpp"
#include "state/global_system.hpp"
#include "state/window_help.hpp"
#include "ui/companion_speech.hpp"

using namespace Contents::Text::Database;

// An event stays in the save file until it has been shown.
Task PlayEventScene::CoShow() {
  auto& save = Global::system->UserData;
  auto& story = *Global::storyEvent;
  const bool isTold = std::exchange(story.isPlaySideStory, true);  // the player may not want to see stories now
  Global::fade->Fadein(0, {0, 0, 0, 1}, 0.7);
  while (Global::system->IsCommunication) {
    const auto event = save.GetPlayEventParameter(SaveData::PlayEventRequestType::isRoot);
    const int companion = event.eventGearmaidID;
    if (companion < 1) break;
    if (event.isSideStory && isTold && story.IsStory(companion, static_cast<uint32_t>(event.eventStoryNo)))
      co_await story.CoPlay();
    if (event.isBondsUP) co_await CoCelebrateFriendship(companion, event.friendshipLevel);
    if (event.isEnforceMax)
      co_await CoLetSpeak({companion, GetText_UI_GearmaidGrindMax(companion), [companion] {
                             Global::mainAudio->System_WepMax();
                             GearmaidVoicePlayUtility::Stop();
                             GearmaidVoicePlayUtility::PlayEvolutionAndLvMaxVoice(companion);
                           }});
    save.Save();
  }
  const GlobalQuest& quest = *Global::quest;
  const bool isAgain = quest.isRematch && quest.CanRematchQuestType();
  GotoNextScene(!isAgain                 ? "LobbyScene"
                : quest.IsEternalTower() ? "PanelFieldScene"
                                         : "FieldScene",
                {.checkpoint = true});
}

Task PlayEventScene::CoCelebrateFriendship(int companion, int level) {
  constexpr int closest = 5;
  std::string text = GetText_UI_GearmaidBonds(companion, level);
  if (level == closest)
    text += "\n" + Format(GetString_UI("SideSt_Bonds_Lv_Effect"), GetText_UI_GearmaidBondsEffect(companion));
  co_await CoLetSpeak({companion, text, [companion, level] {
                         Global::mainAudio->System_WepKizunaup();
                         GearmaidVoicePlayUtility::Stop();
                         GearmaidVoicePlayUtility::PlayMemorialLevelUpVoice(companion, level);
                       }});
  if (level != closest) co_return;
  Global::chipDictionary->Initialize();  // it tells more now
  co_await CoWindowHelp({"LM21", "LM33"});
}
