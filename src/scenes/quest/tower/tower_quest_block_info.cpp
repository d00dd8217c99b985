/*
 * Fills the panel that describes one block of the tower: four rows of icons, up to three rules and
 * the times to beat. SetupParameter gathers the icons of each row into a vector and hands it to
 * Row::Fill, while the special effects pass through Tell, which writes their figures into texts
 * from the database. HasDetails, which a derived class can override, decides whether damage
 * percentages stand beside two of the titles. Filling and showing are separate: Show only plays a
 * sound and activates the object, so the content has to be set up by its own call.
 */
#include "scenes/quest/tower/tower_quest_block_info.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "base/rich_text.hpp"
#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "model/quest/tower.hpp"
#include "resources/main_audio.hpp"
#include "state/item_names.hpp"
#include "ui/details/detail_texts.hpp"

using namespace Parameter::TowerQuest;
using Contents::Text::Database::GetString_UI;
using Definition::MagicAttribute;
using Definition::WeaponType;

namespace {
constexpr const char* TitleColor = "#a0b0d0";

// With what stands in the text for the figures of the rule.
std::string Tell(const BlockSpecialEffect& effect, std::string text) {
  using enum Definition::BlockSpecialEfefectID;
  const auto figure = [](int value) { return Format("{0:N0}", value); };
  // Effects without a case of their own get the bare number.
  std::string first = ToText(effect.FunctionParam1);
  switch (effect.EffectID) {
    case EnemyMaxDamageRestriction:
    case PlayerAttributeParameterDown:
    case EnemyDmageDisableBelowCertainValue: first = figure(effect.FunctionParam1); break;
    // The parameter holds only what is added to the usual 100, so 50 is told as 150.
    case EnemyEffectiveAbnormal: first = ToText(effect.FunctionParam1 + 100); break;
    case ForceAddPlyaerAbnormalStatus: {
      constexpr const char* ailments[]{"burn", "freeze", "shock", "mirage", "poison", "panic"};
      // A negative parameter becomes a huge number here, so the one comparison below covers both
      // ends. 1 leads to the key "player_abnormal_freeze_01", while 6 or -1 leaves the place in
      // the text empty.
      const auto place = static_cast<std::size_t>(effect.FunctionParam1);
      first = place < std::size(ailments) ? GetString_UI(Format("player_abnormal_{0}_01", ailments[place])) : "";
      break;
    }
    default: break;
  }
  return Replace(Replace(std::move(text), "<%parameter1%>", first), "<%parameter2%>", ToText(effect.FunctionParam2));
}

// Those for blows, then those for shots, then those for techniques.
int KindOf(WeaponType type) {
  using enum WeaponType;
  constexpr WeaponType shots[]{AssaultRifle, Launcher, TwinMachineGun, BulletBow},
      techniques[]{Rod, Talis, Wand, JetBoots};
  // A weapon in neither list counts as one for blows and sorts first.
  return std::ranges::count(shots, type) > 0 ? 1 : std::ranges::count(techniques, type) > 0 ? 2 : 0;
}

std::string NameOf(WeaponType type) {
  // Item types are numbered one higher than weapon types, hence the shift before the key is looked
  // up.
  const auto item = static_cast<Definition::Item::TypeID>(static_cast<int>(type) + 1);
  return GetString_UI("wa_" + DetailTexts::WeaponKey(item));
}

std::string Damage(int percent) { return GetString_UI("EternalTower_damage", {{"<%val>", percent}}); }
}  // namespace

void UITowerQuestBlockInfo::Row::Fill(const std::string& name, const std::vector<Icon>& shown,
                                      const std::string& detail) {
  // The detail is left out when there are no icons, since a percentage would then refer to
  // nothing.
  title->text = RichText::Color(shown.empty() || detail.empty() ? name : name + "  " + detail, TitleColor);
  // Runs over all the slots and not over the entries, so that icons of a block shown earlier are
  // switched off. Entries beyond the ninth have no slot and are dropped.
  for (std::size_t i = 0; i < icons.size(); ++i) {
    icons[i]->object->SetActive(i < shown.size());
    if (i < shown.size()) icons[i]->Show({shown[i].picture}, shown[i].words);
  }
  if (shown.empty()) icons[0]->Show({}, "－");
}

void UITowerQuestBlockInfo::SetupParameter(const Ref<const Block>& block, bool isRankingEvent) {
  // The panel keeps what it showed before.
  if (!block) return;
  std::vector<Icon> weak, resisted, attacks, weapons;
  const auto add = [](std::vector<Icon>& icons, MagicAttribute element, const char* suffix) {
    icons.push_back({LobbyUtility::GetWeekAttributeIconAssign(element) + suffix, ToText(element)});
  };
  for (const MagicAttribute element : block->WeakAttributeList) add(weak, element, "");
  weakAttribute_.Fill("Weak to", weak);

  const auto& elements = block->ResistAttribute;
  // The order has to follow the numbers of MagicAttribute, because the index is cast to it below.
  const int values[]{elements.Fire, elements.Ice, elements.Thunder, elements.Wind, elements.Light, elements.Dark};
  for (std::size_t i = 0; i < std::size(values); ++i)
    if (values[i] > 0) add(resisted, static_cast<MagicAttribute>(i), "_r");
  resistAttribute_.Fill("Resists", resisted, HasDetails() ? Damage(elements.ResistRatio) : "");

  const auto& types = block->ResistAttackType;
  const std::pair<int, Icon> kinds[]{{types.Strike, {"atack_01_r", "Blows"}},
                                     {types.FireArm, {"atack_02_r", "Shots"}},
                                     {types.Technic, {"atack_03_r", "Techniques"}},
                                     {types.ChipPhotonArts, {"atack_pa_r", "Photon arts"}},
                                     {types.ChipTechnic, {"atack_te_r", "Technique chips"}}};
  for (auto& [value, icon] : kinds)
    if (value > 0) attacks.push_back(icon);
  resistAttackType_.Fill("Weakens", attacks);

  auto effective = block->WeakWeaponTypeList;
  // Sorts a copy, so the shared block stays as it is. Being stable, the sort keeps the block's
  // order within a kind: Rod, Launcher, Talis become Launcher, Rod, Talis.
  std::ranges::stable_sort(effective, {}, KindOf);
  for (const WeaponType type : effective)
    weapons.push_back({Format("weapon_{0:00}", static_cast<int>(type) + 1), NameOf(type)});
  // The block stores the increase alone: 20 is shown as 120 percent.
  weakWeaponType_.Fill("Good weapons", weapons, HasDetails() ? Damage(block->WeakWeaponDamageUpRatio + 100) : "");

  conditionsTitle_->text = RichText::Color("Rules", TitleColor);
  auto condition = battleConditions_.begin();
  // The dash remains only if no effect has a text, as the first rule told overwrites it.
  battleConditions_[0]->text = "－";
  for (int i = 1; i < Conditions; ++i) battleConditions_[i]->text = "";
  for (auto& effect : block->BlockSpecialEffectList) {
    const auto row = Contents::Text::Database::GetInformation_BlockSetting(static_cast<int>(effect.EffectID));
    // An effect without a row in the database uses up no line, and rules after the third are left
    // out.
    if (row && condition != battleConditions_.end()) (*condition++)->text = Tell(effect, row->Text);
  }

  // 125 seconds become "02:05.00". Minutes aren't carried over into hours.
  const auto time = [](int seconds) { return Format("{0:00}:{1:00}.00", seconds / 60, seconds % 60); };
  clearTimes_->text = RichText::Color("Gold " + time(block->GoldRankClearThresholdTime), "#ffe060");
  if (!isRankingEvent) clearTimes_->text += "   Silver " + time(block->SilverRankClearThresholdTime);
}

void UITowerQuestBlockInfo::Show() {
  Global::mainAudio->System_InterfacePopupWindowAppearance();
  object->SetActive(true);
}
