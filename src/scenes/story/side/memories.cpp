/*
 * Builds the three lists behind the replay pages: stories, voices and full-screen speeches. The
 * builders read the companion's state once and return finished entries, with caption, lock and
 * condition text worked out, so a list has to be built again to reflect a later change in
 * friendship. Nothing plays until an entry's recall is called; it then runs one of the coroutines
 * at the top, whose answer tells whether anything was played. The recalls hold copies of ids and
 * numbers, not a reference to the companion, so they may outlive the object they were built from.
 */
#include "scenes/story/side/memories.hpp"

#include "base/text.hpp"
#include "content/regulation_database.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "definitions/side_story.hpp"
#include "resources/gearmaid_voice_manager.hpp"
#include "resources/main_audio.hpp"
#include "scenes/story/side/companion_windows.hpp"
#include "state/global_story_event.hpp"
#include "ui/companion_speech.hpp"

using Contents::Text::Database::GetString_UI;
using GearmaidVoiceResource::VoiceID;
using enum GearmaidVoiceResource::VoiceID;

namespace {
// The level that counts as complete for a companion with stories. DirectionsOf tests for exactly
// this value and also passes it on to the speech.
constexpr int BestFriends = 5;

// Level 1 is the least that opens anything, even where the release condition is 0: with needed 0,
// friendship 0 stays closed and friendship 1 opens.
bool IsOpen(const Gearmaid& companion, int needed) {
  return companion.IsAlreadyHave && FriendshipOf(companion) >= std::max(needed, 1);
}

// Supplies both placeholders whatever the key, so callers need not know which of the two a text
// contains.
std::string Condition(const std::string& key, const std::string& level) {
  return GetString_UI(key, {{"<%parameter>", level}, {"<%lvparameter>", GetString_UI("SideSt_Bonds_LvMAX")}});
}
// With somebody who has no stories, friendship either begins or is complete.
std::string LevelName(int level, bool hasStories) {
  // Level 2 reads "2" with stories but as the maximum without them; level 5 reads as the maximum
  // either way.
  return level >= (hasStories ? BestFriends : 2) ? GetString_UI("SideSt_Bonds_LvMAX") : ToText(level);
}

// Here story counts from 1 while IsStory counts from 0, so story 1 is asked for as 0. Passing 0
// would wrap around to the largest uint32_t. While a voice is playing the answer is false and
// IsStory is not even called.
TaskOf<bool> CoTellStory(int gearmaidID, int story) {
  if (GearmaidVoicePlayUtility::IsPlaying() ||
      !Global::storyEvent->IsStory(gearmaidID, static_cast<uint32_t>(story) - 1))
    co_return false;
  // CoPlay is told neither companion nor story, so the IsStory check has to stay directly ahead of
  // it.
  co_await Global::storyEvent->CoPlay();
  co_return true;
}

// Answers true as soon as the voice has been started, without waiting for its end. A second
// request during playback gets false and does not cut the first one off.
TaskOf<bool> CoPlayVoice(int gearmaidID, VoiceID voice) {
  if (GearmaidVoicePlayUtility::IsPlaying()) co_return false;
  GearmaidVoicePlayUtility::PlayVoiceByVoiceID(gearmaidID, voice);
  co_return true;
}

// They look alike when they are seen again.
TaskOf<bool> CoCelebrate(CompanionSpeech speech) {
  // Both settings replace whatever the speech arrived with, and must be made before it is moved
  // away below.
  speech.sound = [] { Global::mainAudio->System_WepNewstory(); };
  speech.comesInDark = true;
  co_await CoLetSpeak(std::move(speech));
  co_return true;
}
}  // namespace

Memories StoriesOf(const Gearmaid& companion) {
  // The order matters: the position plus one is the story number, which picks the release
  // condition, the title and the number in the caption. Prologues fall on odd numbers and
  // epilogues on even ones.
  static constexpr const char* names[]{"Epsode1Prologue", "Epsode1Epilogue", "Epsode2Prologue", "Epsode2Epilogue",
                                       "Epsode3Prologue", "Epsode3Epilogue", "Epsode4Prologue", "Epsode4Epilogue"};
  Memories memories{.title = GetString_UI("sidestory_story_replay_locked_title")};
  // The page still gets its title, with an empty list under it.
  if (!HasStories(companion)) return memories;
  const int id = companion.GearmaidID;
  const auto titles = GlobalStoryEvent::GetSideStoryName(id);
  for (int story = 1; story <= static_cast<int>(std::size(names)); ++story) {
    const auto place = static_cast<std::size_t>(story) - 1;
    // There may be fewer titles than names; a missing one becomes empty and keeps its entry closed
    // below.
    const std::string title = place < titles.size() ? titles[place] : "";
    const int needed = WPCSideStoryDefinition::GetStoryReleaseCondition(story);
    const bool isReached = IsOpen(companion, needed);
    const char* reason = isReached ? "info3" : companion.IsAlreadyHave ? "info2" : "info1";  // 3: it has yet to come
    // Friendship alone is not enough. A story that is reached but has no title stays closed, with
    // the info3 text as its condition.
    const bool isOpen = isReached && !title.empty();
    // Two stories share one number in the caption: (story + 1) / 2 gives 1 for stories 1 and 2,
    // and 4 for stories 7 and 8.
    memories.list.push_back(
        {.name = std::string("WPCStoryPlayButton_") + names[place],
         .caption = isOpen ? GetString_UI("sidestory_story_replay_btn_title1", {{"<%story_num>", (story + 1) / 2}}) +
                                 "  " + GetString_UI("sidestory_story_replay_btn_title2", {{"<%story_title>", title}})
                           : "? ? ?",  // what is to come stays a secret
         .isOpen = isOpen,
         .condition = Condition(std::string("sidestory_story_replay_locked_") + reason, ToText(needed)),
         .recall = [id, story] { return CoTellStory(id, story); }});
  }
  return memories;
}

Memories VoicesOf(const Gearmaid& companion) {
  // The second word is the tail of a text key, so it must match the text database; the voice
  // itself picks the release condition and names the button.
  static constexpr std::pair<VoiceID, const char*> voices[]{{TouchReaction1, "touchreaction1"},
                                                            {TouchReaction2, "touchreaction2"},
                                                            {TouchReaction3, "touchreaction3"},
                                                            {TouchReaction4, "touchreaction4"},
                                                            {TouchReaction5, "touchreaction5"},
                                                            {TouchReaction6, "touchreaction6"},
                                                            {TouchReaction7, "touchreaction7"},
                                                            {FirstGreeting, "greeting"},
                                                            {EquipedReaction1, "equipedreaction1"},
                                                            {EquipedReaction2, "equipedreaction2"},
                                                            {QuestDeparture, "questdeparture"},
                                                            {ActivateChip1, "activatechip1"},
                                                            {ActivateChip2, "activatechip2"},
                                                            {QuestClear, "questclear"},
                                                            {MemorialLevelUp1, "memlevelup1"},
                                                            {MemorialLevelUp2, "memlevelup2"},
                                                            {MemorialLevelUp3, "memlevelup3"},
                                                            {MemorialLevelUp4, "memlevelup4"},
                                                            {Shout, "shout"},
                                                            {Laughter, "laughter"},
                                                            {Surprised, "surprised"},
                                                            {Interest, "interest"}};
  Memories memories{.title = GetString_UI("sidestory_voice_play_locked_title")};
  const bool hasStories = HasStories(companion);
  for (const auto& [voice, word] : voices) {
    std::string key = word;
    // Companions without stories use other captions: "greeting" becomes "greeting_noquest" and
    // "memlevelup1" becomes "word1".
    if (!hasStories) key = key == "greeting" ? "greeting_noquest" : Replace(key, "memlevelup", "word");
    const int needed = WPCSideStoryDefinition::GetVoiceReleaseCondition(voice);
    const bool isOpen = IsOpen(companion, needed);
    const char* reason = isOpen ? "info2" : companion.IsAlreadyHave ? "info1" : "info0";
    // Unlike a closed story, a closed voice keeps its real caption. It also leaves the screen as
    // it is, hence fillsScreen is false.
    memories.list.push_back(
        {.name = "WPCVoicePlayButton_" + ToText(voice),
         .caption = GetString_UI("sidestory_voice_playbtn_" + key),
         .isOpen = isOpen,
         .condition = Condition(std::string("sidestory_voice_play_locked_") + reason, LevelName(needed, hasStories)),
         .recall = [id = companion.GearmaidID, voice = voice] { return CoPlayVoice(id, voice); },
         .fillsScreen = false});
  }
  return memories;
}

Memories DirectionsOf(const Gearmaid& companion) {
  const int id = companion.GearmaidID, friendship = FriendshipOf(companion);
  const bool isOwned = companion.IsAlreadyHave, hasStories = HasStories(companion);
  // Ownership is required here for all three entries, so callers pass only the extra requirement.
  // The release level merely fills the condition text and does not decide whether the entry opens.
  // The speech argument is a factory: recall calls it anew each time, since CoCelebrate uses up
  // the speech it is given.
  const auto make = [&](VoiceID voice, const char* caption, bool isOpen, auto speech) {
    const bool isAboutStrength = voice == EvolutionAndLvMax;
    const int needed = WPCSideStoryDefinition::GetVoiceReleaseCondition(voice);
    const char* reason = isOwned ? (isAboutStrength ? "info3" : "info2") : (isAboutStrength ? "info1" : "info0");
    return Memory{.name = "UIDirectionPlayButton_" + ToText(voice),
                  .caption = GetString_UI(caption),
                  .isOpen = isOwned && isOpen,
                  .condition = Condition(std::string("sidestory_voice_play_effect_locked_") + reason,
                                         LevelName(needed, hasStories)),
                  .recall = [speech] { return CoCelebrate(speech()); }};
  };
  // The first entry needs nothing beyond ownership, the second a friendship of exactly 5, the
  // third the isGrindFriendShipMax flag.
  return {GetString_UI("sidestory_effect_play_title"),
          {make(FirstGreeting, hasStories ? "SideSt_Effect_New_Story" : "SideSt_Effect_New_Comer", true,
                [=] { return CompanionSpeeches::Opening(id, hasStories); }),
           make(MemorialLevelUp4, "SideSt_Effect_BondsMax", friendship == BestFriends,
                [=] { return CompanionSpeeches::CloserFriendship(id, BestFriends); }),
           make(EvolutionAndLvMax, "SideSt_Effect_Reinforce_BondsMax", companion.isGrindFriendShipMax,
                [=] { return CompanionSpeeches::Strongest(id); })}};
}
