/*
 * Turns a fixed table of story scenes into tutorial players. RegistStoryEvents registers one
 * PlayerStoryEvent for each entry, in the order of the table. Two system flags named after the
 * entry's id decide whether a scene is due, and finishing it sets the second of them. When a scene
 * is set up, its runs are turned into play items: pages with pictures are gathered into one item,
 * while a run with a guide becomes a balloon item of its own and closes the pages before it. The
 * texts come from the text database by keys made of the entry's prefix and a page number.
 */
#include "state/story_events.hpp"

#include <string>
#include <utility>
#include <vector>

#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "ui/tutorial_play_items.hpp"

namespace {
using Face = UITutorialMiravel::TutorialFaceWindow;
using Image = UITutorialMiravel::MiravelImageType;
using Item = DialogManager::TutorialMiravelImage::TutorialOptionImage;
using Speaker = UITutorialMiravel::Speaker;

// One scene as plain data. The counts of its runs add up to the number of its texts, and numbers,
// where it is given, needs an entry for each of them: S20 has runs of 4, 8 and 3 and lists 15
// numbers.
struct StoryEvent {
  // Pages that look alike, one after the other. Without a page, the picture alone is shown.
  struct Run {
    // Number of texts, each of which gets a page of its own on a picture. With 0 no text is used
    // up, as in the last run of S40, which only shows another background.
    int count;
    // Copied for each page of the run. Fields that an entry doesn't name keep the defaults of
    // Page.
    DialogManager::TutorialMiravelImage::Page look;
    // With any value but none, the run becomes a balloon item, and of its look only BgName is
    // used.
    Image guide = Image::none;  // speaks on a landscape
  };
  // F1 is due by the flags DF1 and EF1. Changing an id makes the scene depend on other flags, so
  // it would no longer see those set under the old one.
  std::string id;    // due while the flag D… is set, until E… is
  // The prefix is independent of the id: S19 takes its texts from ef_0007 and S20 from es_0019. It
  // can't be derived from the id.
  std::string text;  // the keys of the texts begin so
  // Some scenes count their texts from 0 and others from 1, so a wrong value shifts every text by
  // one. It is ignored when numbers is filled.
  int first;         // number of the first one
  // Shown in this order, with the texts counted on from run to run. F1 has runs of 2, 3, 1 and 3,
  // which take the numbers 0 to 8.
  std::vector<Run> runs;
  // The position is the page and the value is the number of its text. In S20 the seventh page
  // shows text 13 and the eighth goes back to text 6.
  std::vector<int> numbers = {};  // for texts that aren't in their order
  // Set for S6 and S8. isTutorial then asks for nonAllQuestClear besides the two flags.
  bool isForUnfinished = false;   // only while there are quests to clear
};

// Where the balloons stand.
constexpr Vec3 A{-330, 160, -800}, B{-200, 120, -5}, C{25, 40, -5}, D{150, -90, -5}, E{-200, 190, -5}, F{270, -200, -5},
    G{-70, -250, -5}, H{-45, -165, -5}, I{195, -100, -5}, J{-210, 80, -5}, K{-190, 80, -5}, L{-190, 125, -5},
    M{-190, 115, -5}, N{-150, -90, -5}, O{-170, -215, -5}, P{200, -210, -5}, Q{-75, -90, -5}, R{145, -200, -5},
    S{100, -240, -5}, T{100, -75, -5}, U{0, -230, -5};
// In the order in which they play when several are due.
const std::vector<StoryEvent>& StoryEvents() {
  // Built on the first call and kept until the program ends, which the players rely on, as they
  // hold references to the entries. The ids don't tell the order: F6 stands after S3, and F5
  // between S10 and S11. New fields in a look have to be named in the order in which Page declares
  // them, or the initializer doesn't compile.
  static const std::vector<StoryEvent> events{
      {"F1",
       "ef_0001",
       0,
       {{2, {.BgName = "tu_sl_00"}},
        {3, {.OptionImage = Item::MessagePack, .BgName = "tu_sl_00"}},
        {1, {.BgName = "tu_sl_00"}},
        {3, {.Face = Face::MiravelSide, .BalloonPos2 = A, .BgName = "ef_02_volcano"}}}},
      {"F2",
       "ef_0002",
       0,
       {{8, {.BgName = "tu_sl_00"}}, {3, {.Face = Face::MiravelSide, .BalloonPos2 = A, .BgName = "ef_03_frozensoil"}}}},
      {"F3", "ef_0003", 0, {{5, {.Face = Face::MiravelSide, .BalloonPos2 = A, .BgName = "ef_05_cityarea"}}}},
      {"F4",
       "ef_0004",
       0,
       {{2, {.BgName = "tu_sl_00"}}, {5, {.Face = Face::MiravelSide, .BalloonPos2 = A, .BgName = "ef_04_desert"}}}},
      {"S1", "es_0001", 0, {{4, {.BgName = "tu_sl_00"}}}},
      {"S2", "es_0002", 0, {{6, {.BgName = "tu_sl_00"}}}},
      {"S3", "es_0003", 0, {{8, {.BgName = "ef_05_cityarea"}, Image::side}}},
      {"F6",
       "ef_0006",
       0,
       {{2, {.BgName = "tu_sl_00"}},
        {4, {.Face = Face::MiravelSide, .BalloonPos2 = A, .BgName = "ef_07_remains"}},
        {1, {.BgName = "tu_sl_00"}}}},
      {"S5",
       "es_0005",
       0,
       {{1, {.BgName = "tu_sl_00"}},
        {4, {.OptionImage = Item::Chip, .BgName = "tu_sl_00"}},
        {10, {.BgName = "tu_sl_00"}}}},
      {"S6",
       "es_0006",
       0,
       {{1, {.BgName = "tu_sl_00"}},
        {5, {.OptionImage = Item::Chip, .BgName = "tu_sl_00"}},
        {4, {.BgName = "tu_sl_00"}}},
       {},
       true},
      {"S7", "es_0007", 0, {{7, {.BgName = "tu_sl_00"}}}},
      {"S8", "es_0008", 0, {{6, {.BgName = "tu_sl_00"}}}, {}, true},
      {"S9", "es_0009", 0, {{4, {.BgName = "ef_05_cityarea"}, Image::side}}},
      {"S10", "es_0010", 0, {{8, {.BgName = "ef_05_cityarea"}, Image::side}}},
      {"F5",
       "ef_0005",
       0,
       {{1, {.BgName = "tu_sl_00"}}, {7, {.Face = Face::MiravelSide, .BalloonPos2 = A, .BgName = "ef_06_air"}}}},
      {"S11", "es_0011", 0, {{6, {.BgName = "ef_06_air"}, Image::side}}},
      {"S12",
       "es_0012",
       0,
       {{4, {.BgName = "tu_sl_00"}},
        {3, {.Speaker = Speaker::Dortan, .BgName = "tu_sl_01"}},
        {2, {.Face = Face::Miravel, .BgName = "tu_sl_01"}},
        {1, {.Speaker = Speaker::Dortan, .BgName = "tu_sl_01"}},
        {1, {.Face = Face::Miravel, .BgName = "tu_sl_01"}},
        {3, {.BgName = "tu_sl_00"}}}},
      {"S13", "es_0013", 0, {{7, {.BgName = "tu_sl_00"}}}},
      {"S14", "es_0014", 1, {{7, {.BgName = "tu_sl_00"}}}},
      {"S15",
       "es_0015",
       1,
       {{4, {.Speaker = Speaker::Dortan, .BalloonPos = B, .BgName = "tu_sl_02"}},
        {1, {.Speaker = Speaker::Halbrecht, .BalloonPos = C, .BgName = "tu_sl_02"}},
        {2, {.Speaker = Speaker::Dortan, .BalloonPos = B, .BgName = "tu_sl_02"}}}},
      {"S16", "es_0016", 1, {{10, {.BgName = "tu_sl_00"}}}},
      {"S17", "es_0017", 1, {{5, {.BgName = "tu_sl_00"}}}},
      {"S18",
       "es_0018",
       1,
       {{1, {.Speaker = Speaker::Dortan, .BalloonPos = B, .BgName = "tu_sl_02"}},
        {3, {.Face = Face::Miravel, .BgName = "tu_sl_02"}},
        {4, {.Speaker = Speaker::Dortan, .BalloonPos = B, .BgName = "tu_sl_02"}},
        {1, {.Speaker = Speaker::Halbrecht, .BalloonPos = C, .BgName = "tu_sl_02"}},
        {3, {.Face = Face::Miravel, .BgName = "tu_sl_03"}}}},
      {"S19", "ef_0007", 0, {{4, {.BgName = "tu_sl_00"}}, {5, {.BgName = "ef_08_undertunnel"}, Image::front3D}}},
      {"S20",
       "es_0019",
       0,
       {{4, {.BgName = "tu_sl_00"}},
        {8, {.Speaker = Speaker::Dortan, .BgName = "tu_sl_01"}},
        {3, {.BgName = "tu_sl_00"}}},
       {0, 1, 2, 3, 4, 5, 13, 6, 7, 14, 8, 9, 10, 11, 12}},
      {"S21", "es_0020", 0, {{3, {.BgName = "tu_sl_00"}}}},
      {"S22", "es_0021", 0, {{7, {.BgName = "tu_sl_00"}}}},
      {"S23",
       "es_0022",
       0,
       {{1, {.Speaker = Speaker::Halbrecht, .BalloonType = 1, .BalloonPos = D, .BgName = "tu_sl_04"}},
        {2, {.Speaker = Speaker::Dortan, .BalloonPos = E, .BgName = "tu_sl_04"}},
        {1, {.Speaker = Speaker::Halbrecht, .BalloonType = 1, .BalloonPos = D, .BgName = "tu_sl_04"}},
        {1, {.Speaker = Speaker::Dortan, .BalloonPos = E, .BgName = "tu_sl_04"}},
        {1, {.Speaker = Speaker::Halbrecht, .BalloonType = 1, .BalloonPos = D, .BgName = "tu_sl_04"}},
        {1, {.Speaker = Speaker::Dortan, .BalloonPos = E, .BgName = "tu_sl_04"}},
        {1, {.Speaker = Speaker::Halbrecht, .BalloonType = 1, .BalloonPos = D, .BgName = "tu_sl_04"}},
        {3, {.Speaker = Speaker::Dortan, .BalloonPos = E, .BgName = "tu_sl_04"}},
        {3, {.Speaker = Speaker::Halbrecht, .BalloonType = 1, .BalloonPos = D, .BgName = "tu_sl_04"}},
        {2, {.Speaker = Speaker::Dortan, .BalloonPos = E, .BgName = "tu_sl_04"}},
        {1, {.Speaker = Speaker::Halbrecht, .BalloonType = 1, .BalloonPos = D, .BgName = "tu_sl_04"}},
        {3, {.Speaker = Speaker::Halbrecht, .BalloonType = 1, .BalloonPos = F, .BgName = "tu_sl_05"}}},
       {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 19, 13, 14, 15, 16, 17, 18}},
      {"S24", "es_0023", 1, {{6, {.BgName = "tu_sl_00"}}}},
      {"S25",
       "es_0024",
       1,
       {{6, {.Speaker = Speaker::Halbrecht, .BalloonType = 2, .BalloonPos = G, .BgName = "tu_sl_05"}}}},
      {"S26", "es_0025", 1, {{7, {.BgName = "tu_sl_00"}}}},
      {"S27", "es_0026", 1, {{7, {.BgName = "tu_sl_00"}}}},
      {"S28",
       "es_0027",
       1,
       {{1, {.Speaker = Speaker::Dortan, .BalloonType = 2, .BalloonPos = H, .BgName = "tu_sl_06"}},
        {2, {.Speaker = Speaker::Halbrecht, .BalloonType = 2, .BalloonPos = I, .BgName = "tu_sl_06"}},
        {1, {.Speaker = Speaker::Dortan, .BalloonType = 2, .BalloonPos = H, .BgName = "tu_sl_06"}},
        {1, {.Speaker = Speaker::Halbrecht, .BalloonType = 2, .BalloonPos = I, .BgName = "tu_sl_06"}},
        {1, {.Speaker = Speaker::Dortan, .BalloonType = 2, .BalloonPos = H, .BgName = "tu_sl_06"}},
        {1, {.BalloonPos = J, .BgName = "tu_sl_07"}},
        {1, {.Speaker = Speaker::Dortan, .Face = Face::Dortan, .BgName = "tu_sl_07"}},
        {3, {.BalloonPos = J, .BgName = "tu_sl_07"}},
        {1, {.Speaker = Speaker::Dortan, .Face = Face::Dortan, .BgName = "tu_sl_07"}},
        {2, {.BalloonPos = J, .BgName = "tu_sl_07"}},
        {1, {.Speaker = Speaker::Dortan, .Face = Face::Dortan, .BgName = "tu_sl_07"}},
        {2, {.Speaker = Speaker::Halbrecht, .Face = Face::Halbrecht, .BgName = "tu_sl_07"}},
        {1, {.Speaker = Speaker::Dortan, .Face = Face::Dortan, .BgName = "tu_sl_07"}},
        {2, {.Speaker = Speaker::Halbrecht, .Face = Face::Halbrecht, .BgName = "tu_sl_07"}}}},
      {"S29", "es_0028", 1, {{6, {.Speaker = Speaker::Pella, .Face = Face::Pella, .BgName = "tu_sl_03"}}}},
      {"S30",
       "es_0029",
       1,
       {{1, {.BalloonPos = K, .BgName = "tu_sl_08"}},
        {1, {.Speaker = Speaker::Dortan, .BalloonPos = L, .BgName = "tu_sl_09"}},
        {1, {.BalloonPos = K, .BgName = "tu_sl_08"}},
        {1, {.Speaker = Speaker::Dortan, .Face = Face::Dortan, .BgName = "tu_sl_08"}},
        {1, {.BalloonPos = K, .BgName = "tu_sl_08"}},
        {1, {.Speaker = Speaker::Dortan, .Face = Face::Dortan, .BgName = "tu_sl_08"}},
        {1, {.BalloonPos = K, .BgName = "tu_sl_08"}},
        {3, {.Speaker = Speaker::Dortan, .Face = Face::Dortan, .BgName = "tu_sl_08"}},
        {3, {.BalloonPos = K, .BgName = "tu_sl_08"}},
        {1, {.Speaker = Speaker::Dortan, .Face = Face::Dortan, .BgName = "tu_sl_08"}},
        {2, {.BalloonPos = K, .BgName = "tu_sl_08"}},
        {1, {.Speaker = Speaker::Dortan, .Face = Face::Dortan, .BgName = "tu_sl_08"}}}},
      {"S31",
       "ef_0008",
       0,
       {{1, {.Speaker = Speaker::Pella, .Face = Face::Pella, .BgName = "tu_sl_03"}},
        {5, {.Speaker = Speaker::Pella, .Face = Face::Pella, .BgName = "ef_08_darkernest"}}}},
      {"S32",
       "es_0030",
       1,
       {{1, {.Speaker = Speaker::Dortan, .BalloonPos = M, .BgName = "tu_sl_09"}},
        {1, {.Speaker = Speaker::Combatant, .BalloonType = 1, .BalloonPos = N, .BgName = "tu_sl_09"}},
        {2, {.Speaker = Speaker::Dortan, .BalloonPos = M, .BgName = "tu_sl_09"}},
        {1, {.Face = Face::Miravel, .BgName = "tu_sl_09"}},
        {1, {.Speaker = Speaker::Dortan, .BalloonPos = M, .BgName = "tu_sl_09"}},
        {1, {.Speaker = Speaker::Combatant, .BalloonType = 1, .BalloonPos = N, .BgName = "tu_sl_09"}},
        {3, {.Speaker = Speaker::Dortan, .BalloonPos = M, .BgName = "tu_sl_09"}}}},
      {"S33",
       "es_0031",
       1,
       {{4, {.BalloonPos = K, .BgName = "tu_sl_08"}},
        {2, {.BalloonPos = K, .BgName = "tu_sl_10"}},
        {1, {.Speaker = Speaker::Combatant, .BalloonType = 1, .BalloonPos = N, .BgName = "tu_sl_10"}},
        {1, {.BalloonPos = K, .BgName = "tu_sl_10"}},
        {4, {.BalloonPos = K, .BgName = "tu_sl_08"}}}},
      {"S34",
       "es_0032",
       1,
       {{1, {.Speaker = Speaker::Halbrecht, .BalloonType = 2, .BalloonPos = O, .BgName = "tu_sl_04"}},
        {1, {.Speaker = Speaker::Dortan, .BalloonType = 2, .BalloonPos = P, .BgName = "tu_sl_04"}},
        {1, {.Speaker = Speaker::Halbrecht, .BalloonType = 2, .BalloonPos = O, .BgName = "tu_sl_04"}},
        {1, {.Speaker = Speaker::Dortan, .BalloonType = 2, .BalloonPos = P, .BgName = "tu_sl_04"}},
        {2, {.Speaker = Speaker::Halbrecht, .BalloonType = 2, .BalloonPos = O, .BgName = "tu_sl_04"}},
        {2, {.Speaker = Speaker::Dortan, .BalloonType = 2, .BalloonPos = P, .BgName = "tu_sl_04"}},
        {2, {.Speaker = Speaker::Halbrecht, .BalloonType = 2, .BalloonPos = O, .BgName = "tu_sl_04"}}}},
      {"S35",
       "es_0033",
       1,
       {{1, {.Speaker = Speaker::Dortan, .BalloonType = 2, .BalloonPos = P, .BgName = "tu_sl_04"}},
        {2, {.Speaker = Speaker::Halbrecht, .BalloonType = 2, .BalloonPos = O, .BgName = "tu_sl_04"}},
        {1, {.Speaker = Speaker::Dortan, .BalloonType = 2, .BalloonPos = P, .BgName = "tu_sl_04"}},
        {2, {.Speaker = Speaker::Halbrecht, .BalloonType = 2, .BalloonPos = G, .BgName = "tu_sl_05"}},
        {1, {.Speaker = Speaker::Halbrecht, .BalloonType = 2, .BalloonPos = O, .BgName = "tu_sl_04"}},
        {1, {.Speaker = Speaker::Combatant, .BalloonType = 1, .BalloonPos = Q, .BgName = "tu_sl_04"}},
        {1, {.Speaker = Speaker::Halbrecht, .BalloonType = 2, .BalloonPos = O, .BgName = "tu_sl_04"}},
        {1, {.Speaker = Speaker::Combatant, .BalloonType = 1, .BalloonPos = Q, .BgName = "tu_sl_04"}},
        {2, {.BalloonType = 2, .BalloonPos = R, .BgName = "tu_sl_11"}},
        {1, {.Speaker = Speaker::Pella, .Face = Face::Pella, .BgName = "tu_sl_11"}},
        {1, {.BalloonType = 2, .BalloonPos = R, .BgName = "tu_sl_11"}},
        {1, {.Speaker = Speaker::Pella, .Face = Face::Pella, .BgName = "tu_sl_11"}},
        {3, {.BalloonType = 2, .BalloonPos = R, .BgName = "tu_sl_11"}}}},
      {"S36",
       "es_0034",
       1,
       {{1, {.Speaker = Speaker::Halbrecht, .BalloonType = 2, .BalloonPos = O, .BgName = "tu_sl_04"}},
        {1, {.Speaker = Speaker::Dortan, .BalloonType = 2, .BalloonPos = P, .BgName = "tu_sl_04"}},
        {1, {.Speaker = Speaker::Halbrecht, .BalloonType = 2, .BalloonPos = O, .BgName = "tu_sl_04"}},
        {1, {.Speaker = Speaker::Dortan, .BalloonType = 2, .BalloonPos = S, .BgName = "tu_sl_12"}},
        {2, {.Speaker = Speaker::Halbrecht, .Face = Face::Halbrecht, .BgName = "tu_sl_12"}},
        {1, {.Speaker = Speaker::Dortan, .BalloonType = 2, .BalloonPos = S, .BgName = "tu_sl_12"}}}},
      {"S37",
       "es_0035",
       1,
       {{1, {.Face = Face::Miravel, .BgName = "tu_sl_13"}},
        {2, {.Speaker = Speaker::Dortan, .BalloonType = 2, .BalloonPos = S, .BgName = "tu_sl_12"}},
        {1, {.Face = Face::Miravel, .BgName = "tu_sl_12"}},
        {3, {.Speaker = Speaker::Dortan, .BalloonType = 2, .BalloonPos = S, .BgName = "tu_sl_12"}},
        {3, {.Face = Face::Miravel, .BgName = "tu_sl_12"}},
        {1, {.Speaker = Speaker::Dortan, .BalloonType = 2, .BalloonPos = S, .BgName = "tu_sl_12"}},
        {2, {.Face = Face::Miravel, .BgName = "tu_sl_12"}}}},
      {"S38",
       "es_0036",
       1,
       {{3, {.Speaker = Speaker::Halbrecht, .BalloonType = 2, .BalloonPos = T, .BgName = "tu_sl_14"}}}},
      {"S39",
       "es_0037",
       1,
       {{3, {.Speaker = Speaker::Halbrecht, .BalloonType = 2, .BalloonPos = T, .BgName = "tu_sl_14"}},
        {4, {.Speaker = Speaker::Halbrecht, .Face = Face::Halbrecht, .BgName = "tu_sl_15"}}}},
      {"S40",
       "es_0038",
       1,
       {{6, {.Speaker = Speaker::Halbrecht, .BalloonType = 2, .BalloonPos = T, .BgName = "tu_sl_14"}},
        {1, {.Speaker = Speaker::Pella, .Face = Face::Pella, .BgName = "ef_08_darkernest", .isFaded = true}},
        {3, {.BalloonPos = K, .BgName = "tu_sl_10"}},
        {7, {.BalloonType = 2, .BalloonPos = U, .BgName = "tu_sl_16"}},
        {0, {.BalloonType = 2, .BalloonPos = U, .BgName = "tu_sl_17"}}}},
  };
  return events;
}

// Plays one entry of the table. It keeps no progress of its own: whether it is due is read from
// the flags each time, and the pages are built in Setup.
class PlayerStoryEvent : public GlobalTutorial::Player {
 public:
  // Keeps a reference, so the event has to outlive the player. An entry of the static table does,
  // but a temporary would not.
  explicit PlayerStoryEvent(const StoryEvent& event) : event_(event) {}

  bool IsStoryEvent() const override { return true; }
  // The flags are read anew at each call, so a scene becomes due as soon as its D flag is set and
  // stops being due with its E flag. For S6, DS6 must be set, ES6 must not be, and there must
  // still be quests to clear.
  bool isTutorial() const override {
    return Global::system->GetFlag("D" + event_.id) && !Global::system->GetFlag("E" + event_.id) &&
           (!event_.isForUnfinished || Global::quest->nonAllQuestClear);
  }
  // Only the E flag changes. The D flag may stay set, because isTutorial gives the E flag
  // precedence. Without this call the scene would go on being due.
  void finishTutorial() override { Global::system->SetFlag("E" + event_.id, true, true); }

  // Goes through the runs once and adds the play items in the order in which they are to be shown.
  // S19 gives two: one with its four pages, then a balloon with its five texts. S12 has six runs
  // but no guide, so its 14 pages form a single item.
  void Setup() override {
    // Collects pages across runs, so that a change of speaker or background alone doesn't begin a
    // new item.
    std::vector<DialogManager::TutorialMiravelImage::Page> scene;
    // Counts the texts of the whole scene, not the pictures. It must not start again with each
    // run, or later runs would repeat the first texts.
    int page = 0;
    // The names are bound to the members of Run by position, so they have to follow its
    // declaration if that changes.
    for (auto& [count, look, guide] : event_.runs) {
      std::vector<std::string> texts;
      // Both kinds of runs need the texts, so they are fetched, and the page is counted on, before
      // the two ways part.
      for (int i = 0; i < count; ++i) texts.push_back(Text(page++));
      if (guide != Image::none) {
        // The pages gathered so far have to be added before the balloon, or they would play after
        // it. The exchange leaves the scene empty for pages that follow. A scene that opens with a
        // balloon, such as S3, has none yet, and the test avoids an item without pages.
        if (!scene.empty()) AddItem(PlayItemDortanImage(std::exchange(scene, {})));
        // All texts of the run go into a single item, unlike those on pictures, where each has its
        // own page.
        AddItem(PlayItemMiravelBalloon(texts, guide, look.BgName, true, true));
        // Keeps the same texts from being added as pages too.
        continue;
      }
      // A run without texts would leave no trace in the loop below, so its picture is added here.
      if (texts.empty()) scene.push_back(look);
      for (auto& text : texts) {
        // The text is written into the copy in the scene, and the table stays unchanged. A look
        // with a Face takes it in Explains2 and one without in Explains. In F1 the first six pages
        // use Explains, and the last three, with MiravelSide, use Explains2.
        scene.push_back(look);
        (look.Face == Face::None ? scene.back().Explains : scene.back().Explains2) = text;
      }
    }
    // Adds the pages after the last balloon, or all of them when the scene has none. Nothing is
    // left when the last run was a balloon, as in S19.
    if (!scene.empty()) AddItem(PlayItemDortanImage(std::move(scene)));
  }

 private:
  // Turns a page, counted from 0, into its text. For S14, which starts at 1, page 0 has the key
  // es_0014_n01_b.
  std::string Text(int page) const {
    // A list of numbers that is too short for the runs throws std::out_of_range here, so a page
    // added to such a scene needs a number as well.
    const int number = event_.numbers.empty() ? event_.first + page : event_.numbers.at(static_cast<std::size_t>(page));
    // The number is padded to two digits, so 5 becomes 05. The character's name is filled in while
    // the scene is set up, not when the player is registered.
    return Replace(Contents::Text::Database::GetString_UI(Format("{0}_n{1:00}_b", event_.text, number)), "<%name>",
                   Global::player->Personal.CharacterName);
  }

  const StoryEvent& event_;
};
}  // namespace

// Each call creates new players, while the table behind them is built once and shared.
void RegistStoryEvents(GlobalTutorial::PlayerList& players) {
  // The loop has to bind by reference: a copy of the entry would be gone after its turn, and the
  // player would refer to nothing. Ownership of the player passes to the list.
  for (auto& event : StoryEvents()) players.RegistPlayer(std::make_unique<PlayerStoryEvent>(event));
}
