/*
 * Lays out the report on a finished urgent quest and shows the short notice of a gain.
 * RewardWindow::Fill goes through the report from top to bottom. The sections share one running
 * offset, shift: a section moves by it, then changes it by the room it took or saved, and the last
 * one turns it into the scroll range. The Show methods therefore depend on being called once and
 * in the order of Fill.
 */
#include "ui/dialog/quest_reward_dialog.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "engine/wait.hpp"
#include "state/item_names.hpp"
#include "ui/dialog/builtin_text.hpp"
#include "ui/dialog/dialog_window.hpp"
#include "ui/dialog/reward_icon.hpp"
#include "ui/dialog/scroll_area.hpp"
#include "ui/player_text.hpp"

using Contents::Text::Database::GetString_UI;
using Tarvex::Common::O::Item::CharaItemCommon;

// The list of rewards is optional. A missing list gives 0, just as a place outside the list does.
int64_t DialogManager::Reward::ItemAt(int icon) const {
  auto& rewards = rewardInfo->rewardInfo.urgentQuestRewards;
  return rewards ? MasterNoAt(*rewards, icon) : 0;
}

namespace {
// The class of the quest that a trigger starts; 0 for other items.
int TriggerClass(const CharaItemCommon& item) {
  using enum Definition::Item::TypeID;
  // Kind and Sub are checked before Type, so an item of another kind whose type has the same value
  // is not taken for a trigger.
  const auto masterNo = ItemSerializer::MasterNO::LongToMasterNO(item.masterno);
  if (masterNo.Kind != Definition::Item::KindID::Charges || static_cast<int>(masterNo.Sub) != 1) return 0;
  switch (masterNo.Type) {
    case VeltraneBillingVeltraneTrigger: return 4;
    case VeltraneBillingVeltraneUltraTrigger: return 5;
    case VeltraneBillingVeltraneHyperTrigger: return 6;
    default: return 0;
  }
}

std::string ClassText(int questClass) { return GetString_UI("reward_enemy_class_" + std::to_string(questClass)); }

// The first digit of an enemy's number tells its type.
std::string EnemyTypeText(int enemyId) {
  // Padding to seven digits keeps the digit's place: 2000001 gives type 2, while 12345 becomes
  // "0012345" and gives none. Callers take the empty text as a sign to drop the type's line.
  const char type = FormatValue(enemyId, "0000000").front();
  return type >= '1' && type <= '8' ? GetString_UI(std::string("reward_enemy_type_") + type) : "";
}

// Levels -1, 0 and 1 become the indexes 0, 1 and 2. Another level leaves the placeholder's place
// in the sentence empty, so the line itself still appears.
std::string EnemyLevelText(int enemyLevel) {
  static constexpr const char* levels[] = {"reward_enemy_lv_low", "reward_enemy_lv_middle", "reward_enemy_lv_high"};
  const bool isKnown = enemyLevel >= -1 && enemyLevel <= 1;
  return GetString_UI("reward_enemy_level", {{"<%level>", isKnown ? GetString_UI(levels[enemyLevel + 1]) : ""}});
}

// ShowOperation also uses this sentence for the class of the quest, not just for the type of the
// enemy.
std::string TypeLine(const std::string& type) { return GetString_UI("reward_enemy_name", {{"<%name>", type}}); }

struct Line : Component {
  Child<TextMesh> text{this, "bonus01_txt"}, num{this, "Num"};

  // Lines that start hidden become visible here. Without a second argument the number is cleared,
  // so no text from the prefab remains.
  void Show(const std::string& newText, const std::string& newNum = "") {
    object->SetActive(true);
    text->text = newText;
    num->text = newNum;
  }
};

struct Participant : Component {
  Child<TextMesh> name{this, "CharactorName"}, damage{this, "Damage"};
  Child<AtlasSprite> rank{this, "RankIcon"};
};

// The sections of the report stand one below the other. Each moves by what those above take less than in the layout.
struct RewardWindow : DialogWindow<DialogManager::Reward> {
  Child<TextMesh> title{window, "DialogTitle"};
  ScrollArea scroll{window, "Scroll"};
  Child<SceneObject> body{scroll.table, "ScrollBody"};
  Child<AtlasSprite> rank{body, "02_rank/Rank"};
  Child<TextMesh> point{body, "03_OperationScore/Point"}, operationPoint{body, "03_OperationScore/OperationPoint"};
  struct Rewards : Group {
    using Group::Group;
    Child<TextMesh> none{this, "noitem", [](TextMesh& text) { text.text = BuiltinText::GetTextString("no_items"); }};
    Template<RewardIcon> icon{this, "ItemIcon"};
  } rewards{body, "04_Point_Reward"};
  Child<SceneObject> triggers{body, "08_TriggerDrop_Effect"};
  Template<Line> trigger{triggers, "Bonus_01"};
  struct Terms : Group {
    using Group::Group;
    Children<Line> lines{this, "Bonus_0", 2, Hidden, 1};
  } terms{body, "05_TimeLimit_Effect"};
  struct ClearDetails : Group {
    using Group::Group;
    Child<TextMesh> quest{this, "DialogMessage_1"};
    Children<Line> enemy{this, "Bonus_0", 2, Hidden, 1};
    Child<SceneObject> finish{this, "Finish"};
    Child<TextMesh> finishTime{finish, "Finishtime"};
  } details{body, "06_ClearDetails"};
  struct Operation : Group {
    using Group::Group;
    Child<TextMesh> points{this, "PTNum"}, clear{this, "04_Bonus_clear/bonus01_txt"};
    Children<TextMesh> relief{this, "05_Bonus", 6, Hidden};
    Child<SceneObject> bonus{this, "06_Bonus"};
    Children<Line> enemy{bonus, "Bonus_0", 3, Hidden, 1};
  } operation{body, "07_OperationDetails"};
  struct Participants : Group {
    using Group::Group;
    Children<Participant> best{this, "Charactor_0", 3, Hidden, 1};
    Child<TextMesh> others{this, "Charactor_other/Charactor_04"};
  } participants{body, "07_Participant"};
  Child<SceneObject> buttons{window, "ButtonOffset"};
  // Negative values move a section down, positive ones up. ShowRewards sets it; the methods after
  // it add to it or take from it.
  float shift = 0;  // of the next section

  // Returns a reference, so the empty list has to be static: a local one would be gone by the time
  // the caller reads it.
  const std::vector<CharaItemCommon>& Items() const {
    static const std::vector<CharaItemCommon> none;
    auto& items = pattern->rewardInfo->rewardInfo.urgentQuestRewards;
    return items ? *items : none;
  }

  void Fill() override {
    auto& info = pattern->rewardInfo->rewardInfo;
    TakeButtonText(DialogManager::ButtonID::Close);
    point->text = std::to_string(info.bonusPoint);
    operationPoint->text = std::to_string(info.operationScore);
    // Has to come first, because it assigns shift where the others adjust it.
    ShowRewards();
    ShowTerms();
    ShowDetails();
    ShowOperation();
    ShowParticipants();
  }

  void ShowRewards() {
    const int count = static_cast<int>(Items().size());
    auto& known = pattern->rewardInfo->itemCommon;
    rewards.none->object->SetActive(count == 0);
    for (int i = 0; i < count; ++i) {
      auto& item = Items()[i];
      RewardIcon* icon = rewards.icon.Instantiate(rewards.Root());
      // The list of known items may be shorter than the list of rewards. The icon then gets a null
      // pointer and makes do with number and name.
      icon->Show(i, item.masterno, i < std::ssize(known) ? known[i].get() : nullptr,
                 LobbyUtility::GetItemName(item.masterno, item.param0, false));
      // Four icons to a row, 120 apart and starting at -200; rows are 110 apart. Icon 5 is the
      // second of the second row, at x = -80 and y = -110.
      icon->object->localPosition = {static_cast<float>(120 * (i % 4) - 200), static_cast<float>(-110 * (i / 4)), 0};
      const bool isTrigger = TriggerClass(item) > 0;
      // A trigger's green wins over gold, which marks the other icons when a drop bonus was
      // active.
      if (isTrigger || pattern->dropRateUp || pattern->isDropNumUp)
        icon->reward->grade->color = isTrigger ? Color{0, 1, 0.17254902f} : Outline::Gold;
    }
    // The division drops the remainder, so room changes once per row of icons. One item gives 126
    // - 23 = 103 and the report moves up; five give 0 - 138 = -138, and nine give -110 - 230 =
    // -340, so it moves down.
    const int room = count < 2 ? 126 : count < 5 ? 110 : -110 * ((count - 5) / 4);
    shift = static_cast<float>(room - 23 * (count < 2 ? 1 : count + 1));
  }

  // What was special about the drops.
  void ShowTerms() {
    bool hasTrigger = false;
    for (auto& item : Items()) {
      const int triggerClass = TriggerClass(item);
      if (!triggerClass) continue;
      hasTrigger = true;
      Line* line = trigger.Instantiate(triggers);
      line->Show(Format(GetString_UI("reward_trigger"), ClassText(triggerClass)));
      // The line is placed before shift changes, so a second trigger stands 50 below the first and
      // the next section below both.
      line->object->localPosition.y += shift;
      shift -= 50;
    }
    std::vector<std::string> texts;
    // With a trigger among fewer than three items, the line about more items is left out.
    if (pattern->isDropNumUp && !(hasTrigger && Items().size() < 3)) texts.push_back("reward_term_item_up");
    if (pattern->dropRateUp) texts.push_back("reward_term_rare_up");
    terms.Root()->SetActive(!texts.empty());
    // A hidden section leaves shift as it is and so takes no room.
    if (texts.empty()) return;
    if (hasTrigger) shift += 5;
    terms.Root()->localPosition.y += shift;
    for (std::size_t i = 0; i < texts.size(); ++i) terms.lines[i]->Show(GetString_UI(texts[i]));
    // One line takes 50, two take 80.
    shift -= 20 + 30 * static_cast<float>(texts.size());
  }

  void ShowDetails() {
    auto& info = pattern->rewardInfo->rewardInfo;
    details.Root()->localPosition.y += shift;
    details.quest->text = pattern->questName;
    const std::string type = EnemyTypeText(info.enemyId), level = EnemyLevelText(info.enemyLevel);
    // Without a type the level moves up to the first line and the second stays hidden. The finish
    // time and all sections below then move up by the 30 that this saves.
    details.enemy[0]->Show(type.empty() ? level : TypeLine(type));
    if (!type.empty()) details.enemy[1]->Show(level);
    if (type.empty()) {
      details.finish->localPosition.y += 30;
      shift += 30;
    }
    const DateTime& finish = info.finishTime;
    details.finishTime->text = GetString_UI("reward_time_finish", {{"<%Month>", finish.Month()},
                                                                   {"<%Day>", finish.Day()},
                                                                   {"<%hh>", finish.ToText("HH")},
                                                                   {"<%mm>", finish.ToText("mm")},
                                                                   {"<%ss>", finish.ToText("ss")}});
  }

  void ShowOperation() {
    auto& info = pattern->rewardInfo->rewardInfo;
    operation.Root()->localPosition.y += shift;
    operation.points->text = GetString_UI("reward_point", {{"<%point>", info.subjugationPoint}});
    // The range guards the index into "CBAS". Rank 0 is C with the sprite q_0014, rank 3 is S with
    // q_0011.
    const bool isRanked = info.resultRank >= 0 && info.resultRank < 4;
    if (isRanked) rank->SetIdentifier("q_00" + std::to_string(14 - info.resultRank));
    const std::string letter(1, isRanked ? "CBAS"[info.resultRank] : 'S');
    // The time is split from seconds: 3725 gives 01, 02 and 05.
    operation.clear->text = GetString_UI("reward_rank", {{"<%rank>", letter}}) + " " +
                            GetString_UI("reward_time", {{"<%hh>", FormatValue(info.clearTime / 3600, "00")},
                                                         {"<%mm>", FormatValue(info.clearTime / 60 % 60, "00")},
                                                         {"<%ss>", FormatValue(info.clearTime % 60, "00")}});

    // Counts the room of the bonuses shown so far. If just the first and third are positive, the
    // first moves by 0, the third by 32, and the part below them by 64.
    float reliefRoom = 0;
    const int reliefs[] = {info.ReliefBonus1, info.ReliefBonus2, info.ReliefBonus3,
                           info.ReliefBonus4, info.ReliefBonus5, info.ReliefBonus6};
    for (std::size_t i = 0; i < std::size(reliefs); ++i) {
      if (reliefs[i] <= 0) continue;
      operation.relief[i]->text = Format(BuiltinText::GetTextString("relief_bonus"), reliefs[i]);
      operation.relief[i]->object->SetActive(true);
      operation.relief[i]->object->localPosition.y -= reliefRoom;
      reliefRoom += 32;
    }
    operation.bonus->localPosition.y -= reliefRoom;
    // The sections that follow have to make way for the same lines.
    shift -= reliefRoom;

    const std::string type = EnemyTypeText(info.enemyId);
    operation.enemy[0]->Show(EnemyLevelText(info.enemyLevel),
                             GetString_UI("reward_level_bonus", {{"<%value>", info.OpBonusValue}}));
    if (type.empty())
      shift += 30;
    else
      operation.enemy[1]->Show(TypeLine(type), GetString_UI("reward_name_bonus", {{"<%value>", info.OpBonusRate}}));
    // The last digit of the quest number is its class: 1234 has class 4. For a digit outside 1 to
    // 6 the third line stays hidden, and shift keeps its value because the method ends here.
    const int questClass = info.questNo % 10;
    if (questClass < 1 || questClass > 6) return;
    operation.enemy[2]->Show(TypeLine(ClassText(questClass)));
    shift -= 30;
  }

  void ShowParticipants() {
    auto& all = pattern->urgentQuestParticipantInfos;
    participants.Root()->localPosition.y += shift;
    // The prefab has a fixed number of rows for the best. Participants beyond them are listed by
    // name alone, in one text.
    const std::size_t best = std::min(all.size(), participants.best.size());
    for (std::size_t i = 0; i < best; ++i) {
      Participant& row = *participants.best[i];
      const int64_t damage = all[i].damageToRaidBoss;
      row.object->SetActive(true);
      row.name->text = PlayerText::Line(all[i].charaName);
      if (damage != 0) row.damage->text = GetString_UI("reward_damage", {{"<%damage>", damage}});
      // Equal damage shares the place.
      auto first = std::find_if(all.begin(), all.end(), [&](auto& other) { return other.damageToRaidBoss == damage; });
      row.rank->SetIdentifier("emergency_name" + std::to_string(first - all.begin() + 1));
    }
    for (std::size_t i = best; i < all.size(); ++i)
      participants.others->text += PlayerText::Line(all[i].charaName) + "\n";
    const auto count = static_cast<float>(all.size());
    // Up to three participants count 80 each, further ones 28.5: two need 197, five need 289 + 57
    // = 346.
    const float height = count == 0 ? 0 : count < 4 ? 37 + 80 * count : 289 + 28.5f * (count - 3);
    // The end of the scroll range lies below the last section, so it uses the shift that all
    // sections have left behind. A longer report makes it more negative.
    scroll.viewport->ScrollRange.y = 9 + shift - height;
  }
};

struct PlumkinGet : DialogWindow<PlumkinGetDialog> {
  Child<TextMesh> message{window, "DialogMessage"};
  Child<UIButton> touch{window, "UIGetCollision"};

  Task CoStretch(float from, float to) {
    constexpr float seconds = 0.1f;
    // The lambda copies from and to, because the task goes on after this function has returned and
    // its parameters are gone.
    return Gradually(seconds, [=, this](float part) { window->object->localScale.y = Lerp(from, to, part); });
  }
  Task CoShow() override {
    co_await CoStretch(0, 1);
    // The second belongs to the showing: CoShow ends after 0.1 seconds of stretching and this
    // pause.
    co_await Seconds(1);
  }
  Task CoHide() override { return CoStretch(1, 0); }
};
}  // namespace

void RegisterQuestRewardDialog() {
  RegisterDialog<RewardWindow>("Prefabs/DialogReward");
  RegisterDialog<PlumkinGet>("Prefabs/PlumkinGet");
}
