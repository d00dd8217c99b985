/*
 * Lets the player choose a story to see again, by category, then chapter, then story. CoShow is a
 * loop over the place remembered in the session: the levels already filled in decide which list
 * comes next, a choice fills in one more, and going back clears one. CoChoose shows a single list
 * for any of these levels. As the place outlasts the scene, a player who returns from a story
 * finds the same chapter open.
 */
#include "scenes/story/lobby_look_back_scene.hpp"

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/scene/fade_manager.hpp"
#include "net/calls/lobby.hpp"
#include "net/comm_handler.hpp"
#include "scenes/lobby/lobby_music.hpp"
#include "scenes/story/lobby_story_event_play_scene.hpp"
#include "scenes/story/look_back.hpp"
#include "state/global_story_event.hpp"
#include "state/global_system.hpp"
#include "state/session.hpp"
#include "ui/lists/list_window.hpp"
#include "ui/quick_menu.hpp"

using Contents::Text::Database::GetString_UI;
using LookBack::StoryType;

struct LookBackEntry {
  // Empty by default, since only categories come with an explanation.
  std::string title, explanation = {};
};

namespace {
struct LookBackRow : Component {
  static constexpr float Height = 90;
  Child<UICommonButton> button{this, ""};
  Child<TextMesh> title{this, "Title"}, explanation{this, "Explain"};
};
// The three kinds of row differ only in their name, by which CoChoose recognizes a press on them.
struct LookBackCategory : LookBackRow {
  static constexpr const char* Name = "LookBackCategory(Clone)";
};
struct LookBackChapter : LookBackRow {
  static constexpr const char* Name = "LookBackChapter(Clone)";
};
struct LookBackStory : LookBackRow {
  static constexpr const char* Name = "LookBackStory(Clone)";
};

// Where the player was when the last story began.
struct LookBackPlace {
  std::optional<StoryType> type;
  // The chapter's own number and not its index, so it still fits when the list is fetched anew.
  std::optional<int> chapter;
  // An index into the chapter's stories; -1 marks none.
  int story = -1;
};
}  // namespace

// Gives the index of the chosen entry, or nothing if the player went back or is leaving;
// isLeaving_ tells these two apart.
template <class Row>
TaskOf<std::optional<int>> LobbyLookBackScene::CoChoose(std::string title, std::vector<LookBackEntry> entries,
                                                        Handle<UICommonButton> back, int marked) {
  for (auto& button : {lobbyButton, returnButton}) button->object->SetActive(button == back);
  // Hidden until the rows are filled and scrolled, so that the list isn't seen changing.
  const Child<ListWindow<Row>> window{SceneObject::New("LookBackWindow", world2D), "", Hidden};
  window->windowTitle->text = title;
  window->rows.Show(entries.size(), [&](Row& row, int i) {
    const auto& entry = entries[static_cast<std::size_t>(i)];
    row.title->text = entry.title;
    row.explanation->text = entry.explanation;
    constexpr Color seen{1, 180 / 255.0f, 40 / 255.0f};
    row.button->Paint(i == marked ? seen : UICommonButton::UsualColor);
  });
  if (marked >= 0) window->list.viewport->ChangeScrollPositionToIndex(marked);
  co_await CoOpenWindow(window);
  std::optional<int> chosen;
  while (!chosen) {
    const Press press = co_await presses.CoNext();
    // Stored in the scene, because it also has to end the loop in CoShow.
    isLeaving_ = press.IsLeave();
    if (isLeaving_ || back->Sent(press)) break;
    if (const int i = window->rows.Touched(press, Row::Name); i >= 0) chosen = i;
  }
  co_await CoCloseWindow();
  window->object->Destroy();
  co_return chosen;
}

Task LobbyLookBackScene::CoShow() {
  Global::quickMenu->SetVisible(true);  // a story hides it
  LookBackPlace& place = Global::session->Get<LookBackPlace>();
  // Coming from anywhere but a story starts at the categories. The place is a reference, so this
  // clears it in the session too.
  if (request != Request::FromStoryEventPlayScene) place = {};
  lobbyButton->Write(GetString_UI("menu_charainfo_goto_lobby"));
  Run(CoShowCharacter());
  Ref<Tarvex::Common::O::Response::GetLobbyLookBackResponse> reply;
  while (!isLeaving_) {
    // Fetched whenever the categories are due, and also after a story, when the category is known
    // but this new scene has no reply yet.
    if (!place.type || !reply) {
      Run(CoPlayScreenMusic(2));  // again if it couldn't be had
      reply = co_await Global::comm->CoMust(Api::GetLobbyLookBack(Global::system->CharaNO));
    }
    if (!place.type) {
      auto types = LookBack::Categories();
      // Categories without chapters are dropped before the entries are built, so that the chosen
      // index fits both lists.
      std::erase_if(types, [&](StoryType type) { return LookBack::ChaptersOf(type, reply->SPStorySetList).empty(); });
      std::vector<LookBackEntry> entries;
      for (StoryType type : types) {
        const std::string number = ToText(static_cast<int>(type));
        entries.push_back({GetString_UI("lookback_maintitle_" + number), GetString_UI("lookback_maintext_" + number)});
      }
      const auto chosen = co_await CoChoose<LookBackCategory>("", entries, lobbyButton);
      if (!chosen) break;
      place.type = types[static_cast<std::size_t>(*chosen)];
      continue;
    }
    const StoryType type = *place.type;
    const auto chapters = LookBack::ChaptersOf(type, reply->SPStorySetList);
    // With no chapter remembered this looks for -1. That, like a number which the reply doesn't
    // contain, ends in the list of chapters.
    const auto chapter = std::ranges::find(chapters, place.chapter.value_or(-1), &LookBack::Chapter::number);
    std::vector<LookBackEntry> entries;
    if (chapter == chapters.end()) {
      for (auto& each : chapters) entries.push_back({LookBack::ChapterTitle(type, each.number)});
      const std::string title = GetString_UI("lookback_maintitle_" + ToText(static_cast<int>(type)));
      if (const auto chosen = co_await CoChoose<LookBackChapter>(title, entries, returnButton))
        place.chapter = chapters[static_cast<std::size_t>(*chosen)].number;
      else
        place.type.reset();
      continue;
    }
    for (int i = 0; i < std::ssize(chapter->stories); ++i)
      entries.push_back({LookBack::StoryTitle(type, chapter->number, i)});
    // The mark is used up by the exchange: the story just seen is highlighted once, and lists
    // opened later have no mark.
    const auto chosen = co_await CoChoose<LookBackStory>(LookBack::ChapterTitle(type, chapter->number), entries,
                                                         returnButton, std::exchange(place.story, -1));
    if (!chosen) {
      place.chapter.reset();
    } else if (Global::storyEvent->IsStoryOfLookBack(type, chapter->stories[static_cast<std::size_t>(*chosen)])) {
      place.story = *chosen;
      Global::quickMenu->SetVisible(false);
      Global::fade->Fadeout(0, {0, 0, 0, 1}, 0.7);
      // As long as the fade, so the screen is dark before the scene changes.
      co_await Seconds(0.7f);
      LobbyStoryEventPlayScene::TellBefore(*this, "LobbyLookBackScene", {.request = Request::FromStoryEventPlayScene});
      // Skips the music of the lobby and CoLeave below, which are for leaving without a story.
      co_return;
    }
  }
  ReloadLobbyBgm();
  co_await CoLeave();
}

// She has changed since the second season.
Task LobbyLookBackScene::CoShowCharacter() {
  // A flag that can't be read counts as not set and gives the earlier look.
  const bool isLater =
      EventFlag::TryCheckEventFlag(Global::storyEvent->GetAlreadyRead(StoryType::Season2), 0).value_or(false);
  co_await character->CoShowCharacter(isLater ? "chara_80000_5" : "chara_80000_2");
  guide->object->SetActive(true);
  co_await guide->CoPlay(0);
}
