/*
 * Writes the scenes that are told around quests and in the lobby, and files them season by season.
 * Each season is a Chapters object of its own: a row for the titles is opened first, then Add
 * appends one scene after another, and Deploy hands over the texts and the titles at the end. Add
 * relies on that order, because it puts each title into the row that was opened last. The scenes
 * are tied to quests by number, written as text, and these have to agree with the list in
 * StandInAreas.
 */
#include "content/records/story.hpp"
#include "model/story_event.hpp"
#include "stand_in/content/companions.hpp"
#include "stand_in/content/content.hpp"

using namespace Contents::Story;
using Contents::StoryID;
using Parameter::StoryEvent::PlayScene;

namespace {
constexpr const char *Mira = "chara_80000_0", *Joss = "chara_80005_0", *Snow = "effect_story_snow_loop";

// A line, and who says it: Mira stands to the left, Joss to the right.
struct Line {
  // An empty who makes a line of narration, which Add leaves without figures. The names have to be
  // spelled as in the loop over the figures, or neither of the two is lit.
  const char *who, *text, *action = "";
};

// Collects the scenes of one season. The chapter given to Add only goes into FileID; which row
// gets the title is decided by the last row of titles, so the two have to be kept in step by the
// caller.
struct Chapters {
  Text::Format stories = {};
  Title::Format titles = {};

  std::vector<Text::Parameter>& Add(int chapter, PlayScene scene, const char* quest, const char* title,
                                    const char* background, std::initializer_list<Line> lines) {
    auto& story = stories.Information.emplace_back();
    // Counted from 0 over the whole season and not anew in each chapter: winter has eight scenes
    // in chapter 1, so "Wet feet", the first of chapter 2, gets 8.
    story.UniqueNo = static_cast<uint32_t>(stories.Information.size() - 1);
    story.FileID = chapter;
    story.PlaySceneNo = ToText(scene);
    story.PlayConditions = "quest_no";
    story.PlayConditionsValue = quest;
    // There has to be a row by now, as back() on an empty list is undefined. Titles stand in the
    // order of the calls, so moving a call moves its title too.
    titles.Information.back().TitleList.push_back(title);
    for (auto& [who, text, action] : lines) {
      auto& step = story.Parameter.emplace_back();
      // Steps are counted from 0 as text. The choices in the first scene refer to these numbers,
      // so a line put in before them shifts their targets.
      step.EventNo = std::to_string(story.Parameter.size() - 1);
      step.Name = who;
      step.Text = text;
      step.Action = action;
      step.BGName = background;
      // Both sizes are set before narration leaves the loop below, so every step has two buttons
      // and three places for figures, even if they stay blank.
      step.SelectButton.resize(2);
      step.Character.resize(3);
      if (step.Name.empty()) continue;
      for (auto [place, name, picture] : {std::tuple{"left", "Mira", Mira}, {"right", "Joss", Joss}}) {
        // The comparison gives false or true and so the index 0 for left and 1 for right; the
        // third place stays empty. The std::string makes it compare the letters, where two plain
        // pointers would compare addresses.
        auto& figure = step.Character[place == std::string("right")];
        figure.Position = place;
        figure.Icon = picture;
        // Both figures are shown whoever speaks, and only the speaker is lit.
        figure.Light = step.Name == name ? "On" : "";
      }
    }
    // Only the first step names the music. A scene therefore needs at least one line, since there
    // would be no step 0 otherwise.
    story.Parameter[0].BGMName = "11_bgm_story";
    return story.Parameter;
  }
  void Deploy(StandInContent& content, StoryID text) const {
    // The id of the titles is taken to be the one right after that of the texts, so the values in
    // StoryID have to stay in such pairs.
    content.story.Add(text, stories).Add(static_cast<StoryID>(static_cast<int>(text) + 1), titles);
  }
};
}  // namespace

// Stories before and after quests, and some that the server opens and closes.
void AddStories(StandInContent& content) {
  AddCompanions(content);
  Chapters winter;
  // Two rows, so that back() is the one at index 1 and chapter 1 gets it; index 0 stays blank. The
  // row added later for chapter 2 has index 2.
  winter.titles.Information.resize(2);  // counted from 1
  auto& steps = winter.Add(1, PlayScene::Quest_0, "6001001", "Footprints", "bg_snow",
                           {{"", "Chapter 1", "title_start_season1_1"},
                            {"", "It had been snowing for ninety days.", "narration0"},
                            {"Mira", "Look, <%name>! Somebody has been here before us.", Snow},
                            {"Joss", "Those are no boots.<%br>Whatever it was, it had six legs.", Snow},
                            {"Joss", "Do we follow it?", Snow},
                            {"Mira", "I knew that you would say that.", Snow},
                            {"Joss", "You said that the last time, and then we did.", Snow},
                            {"Mira", "Keep close to me.", Snow}});
  // Step 4 is "Do we follow it?". The buttons have to be filled before the next call of Add,
  // because a new scene may move the earlier ones and leave this reference pointing nowhere.
  auto& choices = steps[4].SelectButton;
  choices[0].Name = "Of course";
  // "Of course" leads to step 5, where Mira knew it, and then on to 6. "Rather not" names step 6
  // at once, so her answer is passed over and both ways meet there.
  choices[0].StartEventNo = choices[0].EndEventNo = "5";
  choices[0].NextEventNo = "6";
  choices[1].Name = "Rather not";
  choices[1].StartEventNo = choices[1].EndEventNo = "6";
  choices[1].NextEventNo = "6";
  winter.Add(1, PlayScene::Lobby_0, "6001001", "Warm hands", "bg_lobby_0",
             {{"Mira", "Six legs, and it was afraid of us."}, {"Joss", "Tea, <%name>?"}});
  winter.Add(1, PlayScene::Quest_0, "6001002", "Uphill", "bg_snow",
             {{"Mira", "The six legs go up the slope, and they were in a hurry.", Snow},
              {"Joss", "Then there was something behind them.", Snow},
              {"Mira", "By now it is behind us.", Snow}});
  winter.Add(1, PlayScene::Lobby_0, "6001002", "Wet boots", "bg_lobby_0",
             {{"Joss", "It only wanted the hill for itself."}, {"Mira", "So did we. Soup, <%name>?"}});
  winter.Add(1, PlayScene::Quest_0, "6001003", "Smoke", "bg_snow",
             {{"Joss", "Smoke! Who makes a fire up there?", Snow},
              {"Mira", "Somebody who is cold.", Snow},
              {"Joss", "Or something that is hot.", Snow}});
  winter.Add(1, PlayScene::Lobby_0, "6001003", "The thaw", "bg_lobby_0",
             {{"Mira", "Listen. It is dripping from the roof."},
              {"Joss", "And there are footprints at the door. Six legs."},
              {"Mira", "It came to say thank you, <%name>."}});
  winter.Add(1, PlayScene::Quest_0, "6001004", "The lake", "bg_snow",
             {{"Mira", "The ice on the lake is thin again.", Snow},
              {"Joss", "And somebody down there has lit a lamp.", Snow},
              {"Mira", "Let us not wait until they come up with it.", Snow}});
  winter.Add(1, PlayScene::Lobby_0, "6001004", "Dry socks", "bg_lobby_0",
             {{"Joss", "Who keeps a lamp in front of his own mouth?"},
              {"Mira", "Somebody who likes visitors. More soup, <%name>?"}});
  winter.titles.Information.emplace_back();
  winter.Add(2, PlayScene::Quest_0, "6002001", "Wet feet", "bg_forest",
             {{"", "Chapter 2", "title_start_season1_2"},
              {"Joss", "The roof drips into my tea."},
              {"Mira", "Then it is spring. Others have woken up too, <%name>."}});
  winter.Add(2, PlayScene::Lobby_0, "6002003", "A dry roof", "bg_lobby_0",
             {{"Mira", "The river is back in its bed."}, {"Joss", "And I am going to mine."}});
  winter.Deploy(content, StoryID::Season1_Text);

  Chapters summer;
  // One row at the start, so chapter 1 has index 0 here and in autumn, unlike in winter.
  summer.titles.Information.emplace_back();
  summer.Add(1, PlayScene::Quest_0, "6101001", "No rain", "bg_desert",
             {{"", "Chapter 1", "title_start_season2_1"},
              {"Mira", "Forty days without a drop."},
              {"Joss", "And that cloud over there?"},
              {"Mira", "It is made of iron."}});
  summer.Add(1, PlayScene::Lobby_0, "6101004", "Rain at last", "bg_lobby_0",
             {{"Joss", "Is that rain on the roof?"}, {"Mira", "Listen, <%name>. It rattles."}});
  summer.titles.Information.emplace_back();
  summer.Add(2, PlayScene::Quest_0, "6102001", "It rattles", "bg_mine",
             {{"", "Chapter 2", "title_start_season2_2"},
              {"Mira", "Bolts. It is raining bolts."},
              {"Joss", "Then take the big umbrella, <%name>."}});
  summer.Add(2, PlayScene::Lobby_0, "6102004", "The big umbrella", "bg_lobby_0",
             {{"Joss", "There are more holes in it than cloth."}, {"Mira", "Without it they would be in you."}});
  summer.Deploy(content, StoryID::Season2_Text);

  Chapters autumn;
  autumn.titles.Information.emplace_back();
  autumn.Add(1, PlayScene::Quest_0, "6201001", "Red leaves", "bg_forest",
             {{"", "Chapter 1", "title_start_season3_1"},
              {"Joss", "Red leaves everywhere, and the trees are still green."},
              {"Mira", "They glow, Joss. They come from under the mountain."}});
  autumn.Add(1, PlayScene::Lobby_0, "6201004", "Chestnuts", "bg_lobby_0",
             {{"Joss", "They have left their fire burning."}, {"Mira", "Chestnuts, <%name>?"}});
  autumn.titles.Information.emplace_back();
  autumn.Add(2, PlayScene::Quest_0, "6202001", "Lamps at sea", "bg_coast",
             {{"", "Chapter 2", "title_start_season3_2"},
              {"Joss", "It is noon, and the sun is going home already."},
              {"Mira", "And somebody lights lamps out there. No ship should follow them."}});
  autumn.Add(2, PlayScene::Lobby_0, "6202004", "A minute more", "bg_lobby_0",
             {{"Mira", "Tomorrow is a minute longer than today."},
              {"Joss", "What do we do with a whole minute?"},
              {"Mira", "Tea, <%name>."}});
  autumn.titles.Information.emplace_back();
  // This scene belongs to a quest of the kind Told, which has no route and no enemies, and it uses
  // Quest_1 where the other quest scenes use Quest_0.
  autumn.Add(3, PlayScene::Quest_1, "6203001", "Breakfast", "bg_lobby_0",
             {{"Joss", "The sun! I had nearly given up on it."},
              {"Mira", "And somebody has left three eggs at the door."},
              {"Joss", "Somebody with six legs?"},
              {"Mira", "Sit down, <%name>. There is one for each of us."}});
  autumn.Deploy(content, StoryID::Season3_Text);

  Chapters lighthouse;
  lighthouse.titles.Information.resize(1);
  lighthouse.Add(1, PlayScene::Quest_0, "5021101", "Lamps at noon", "bg_coast",
                 {{"Joss", "Who lights a lamp at noon?"}, {"Mira", "Somebody who wants to be found."}});
  lighthouse.Deploy(content, StoryID::Didev_Text);

  Chapters feasts;
  // Each feast is a chapter with a row of titles and a single line by Mira. Both carry the same
  // condition value, so only chapter, title and text tell them apart.
  for (auto [chapter, title, text] : {std::tuple{1, "Lanterns", "One lantern for everybody who is away."},
                                      {2, "Sheaves", "The last sheaf belongs to the birds."}}) {
    feasts.titles.Information.emplace_back();
    feasts.Add(chapter, PlayScene::Lobby_0, "45", title, "bg_lobby_0", {{"Mira", text}});
  }
  feasts.Deploy(content, StoryID::Special_Text);
}
