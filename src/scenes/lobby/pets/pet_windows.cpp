/*
 * Shows pets and the food that can be given to them, reading straight from the global pet, player
 * and item state. Pets are addressed by their place in petList: Setup writes what stays until the
 * next Setup, while OnFrame rewrites what changes by itself and sends MealDue when the pets have
 * to be asked for. The egg and chip windows gather the items that may be given away and mark the
 * one in chosen, which their owner sets. After feeding, the owner has to call Setup and Fill
 * again, since neither a pet's values nor a window's stock are followed here.
 */
#include "scenes/lobby/pets/pet_windows.hpp"

#include <cmath>

#include "base/format.hpp"
#include "base/sort_keys.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/scene/scene.hpp"
#include "state/give_away.hpp"
#include "state/global_item.hpp"
#include "state/global_pet.hpp"
#include "state/global_player.hpp"

using Contents::Text::Database::GetString_UI;

// A number outside the list throws, and so does -1, which the cast turns into a huge index. The
// OnFrame methods therefore check the range before they come here.
const PetFood::Pet& PetOf(int petNo) { return Global::pet->petList.at(static_cast<std::size_t>(petNo)); }

namespace {
std::string LevelText(int petNo) {
  const auto& pet = PetOf(petNo);
  const std::string text = Format(GetString_UI("pet_select_lv"), pet.level);
  // A pet at its highest level is shown in orange.
  return pet.level >= pet.levelMax ? "<color=orange>" + text + "</color>" : text;
}

std::string ExpText(int petNo) { return Format("{0} / {1}", PetOf(petNo).exp, PetFood::ExpOfLevel(PetOf(petNo))); }

ItemIconManager::Picture PictureOf(int petNo) {
  return {ItemIconManager::TargetID::PetSmall, static_cast<uint64_t>(PetOf(petNo).iconId)};
}

constexpr Vec2 BesideThePet{660, 400};

std::string Gain(int amount) { return Format("<color=#e25f04>(+{0})</color>", amount); }
}  // namespace

void SummonerPetUI::Setup(int petNo) {
  petNo_ = petNo;
  icon->Show(PictureOf(petNo));
  textName->text = PetOf(petNo).name;
  textLv->text = LevelText(petNo);
  textExp->text = ExpText(petNo);
  OnFrame();
}

void SummonerPetUI::OnFrame() {
  // petNo_ is -1 until Setup has run, and the list may have become shorter since then.
  if (petNo_ < 0 || petNo_ >= std::ssize(Global::pet->petList)) return;
  // This is sent on each call for as long as the meal is due, so the receiver has to cope with
  // repeats.
  if (Global::pet->IsMealDue(petNo_)) Scene::Message(MealDue);
  textGrindCount->text = Format(GetString_UI("pet_select_give_count"), PetOf(petNo_).veltraneSynthNum);
}

void SummonerPetInfo::Setup(int petNo, const Ref<Parameter::Item::CommonData>& food) {
  petNo_ = petNo;
  // Without food the meal is empty: its gains are all 0, and the code below then shows the bare
  // values.
  const PetFood::Meal meal = food ? PetFood::MealOf(*food, PetOf(petNo)) : PetFood::Meal();
  icon->Show(PictureOf(petNo));
  textName->text = PetOf(petNo).name;
  textLv->text = LevelText(petNo);
  // At the highest level no experience gain is announced, even if the meal has some.
  const bool isOfAge = PetOf(petNo).level >= PetOf(petNo).levelMax;
  textExp->text = ExpText(petNo) + (meal.exp > 0 && !isOfAge ? "  " + Gain(meal.exp) : "");
  values->text.clear();
  for (int i = 0; i < PetFood::Values; ++i) {
    const auto& [name, value] = PetFood::ValueTable[i];
    const bool isFull = PetFood::IsFull(PetOf(petNo), i);
    // The test of i has to come first: the loop runs over 8 values, but gains has room for only
    // the first 5. A full value shows no gain, whatever the food offers.
    const int gain = i < PetFood::GrowingValues && !isFull ? meal.gains[i] : 0;
    values->text += Format(isFull ? "{0}{1}  <color=red>{2}</color>  {3}" : "{0}{1}  {2}  {3}", i == 0 ? "" : "\n",
                           GetString_UI(name), static_cast<int>(PetOf(petNo).*value), gain > 0 ? Gain(gain) : "");
  }
  OnFrame();
}

void SummonerPetInfo::OnFrame() {
  Possession::OnFrame();
  if (petNo_ < 0 || petNo_ >= std::ssize(Global::pet->petList)) return;
  if (Global::pet->IsMealDue(petNo_)) Scene::Message(MealDue);
  const auto& pet = PetOf(petNo_);
  giveNum->text = Format(GetString_UI("pet_give_num_format"), pet.veltraneSynthNum);
  // Rounds up to the minute that has begun: 4.5 minutes left give 4 + 1 = 5, shown as 00:05, and
  // 125 give 02:05. Ten seconds past the time, floor gives -1 and the sum is 0, which hides the
  // text.
  const int minutes = To<int>(std::floor((pet.veltraneNextResetTime - DateTime::Now()).TotalMinutes())) + 1;
  // With all meals available there is nothing to wait for, so the time is left out.
  const bool isWaiting = pet.veltraneSynthNum < pet.veltraneGiveFoodMaxNum && minutes > 0;
  textRecoveryTime->text = isWaiting ? Format(GetString_UI("pet_recovery_time"), Format("{0:00}", minutes / 60),
                                              Format("{0:00}", minutes % 60))
                                     : "";
}

void EggItemUI::Setup(const Parameter::Item::PetEgg::BaseData& egg, bool isChosen) {
  icon->Show(egg);
  rarityEffect->Show(egg.Rarity, egg.Kind);
  rarity->Show(egg.Rarity);
  textName->text = egg.Name;
  const auto& values = egg.Dynamic;
  // The order has to be that of the first entries of ValueTable, because the loop below takes the
  // names from there by the same index.
  const int gains[PetFood::GrowingValues]{values.AddHP, values.AddStrike, values.AddFireArm, values.AddTechnic,
                                          values.AddSkill};
  textGains->text.clear();
  // Gains of 0 are skipped. The gap depends on the text so far and not on i, so an egg that raises
  // only the third value doesn't start with blanks.
  for (int i = 0; i < PetFood::GrowingValues; ++i)
    if (gains[i] > 0)
      textGains->text += Format("{0}{1} <color=#e25f04>+{2}</color>", textGains->text.empty() ? "" : "   ",
                                GetString_UI(PetFood::ValueTable[i].name), gains[i]);
  selected->object->SetActive(isChosen);
}

void SummonerEggWindow::OnBuilt() {
  list.viewport->ScrollRange = BesideThePet;
  ListWindow::OnBuilt();
  Fill();
}

void SummonerEggWindow::Fill() {
  eggs_.clear();
  for (auto& [itemNO, item] : Global::player->Equipment->Inventory->Item) {
    // The cast gives null for items that aren't eggs, which drops them from the list.
    auto egg = std::dynamic_pointer_cast<Parameter::Item::PetEgg::BaseData>(item);
    if (egg && GiveAway::IsFree(*egg)) eggs_.push_back(std::move(egg));
  }
  static const SortKeys<Egg> order{Rising<Egg>(+[](const Egg& egg) { return egg->Index; }),
                                   Falling<Egg>(+[](const Egg& egg) { return egg->Rarity; }),
                                   Rising<Egg>(+[](const Egg& egg) { return egg->Dynamic.Attribute; }),
                                   Falling<Egg>(+[](const Egg& egg) { return egg->Dynamic.PetLv; }),
                                   Rising<Egg>(+[](const Egg& egg) { return egg->ItemNO; })};
  SortBy(eggs_, order);
  // The place is taken before the rows are replaced and restored afterwards, so the list doesn't
  // jump when an egg has been eaten or locked.
  const auto place = list.viewport->CaptureScrollPos();
  // Rows are tied to eggs_ by index alone, here and in Touched. Whoever changes eggs_ has to show
  // the rows again, or a touch yields the wrong egg.
  rows.Show(eggs_.size(), [this](EggItemUI& row, int i) {
    const Egg& egg = eggs_[static_cast<std::size_t>(i)];
    row.Setup(*egg, egg == chosen);
  });
  list.viewport->ApplyScrollPos(place);
}

SummonerEggWindow::Egg SummonerEggWindow::Touched(std::string_view message) const {
  const int place = rows.Touched(message, EggItemUI::Name);
  // A negative place means that the message came from no row, and the caller gets null.
  return place < 0 ? nullptr : eggs_[static_cast<std::size_t>(place)];
}

void SummonerFoodWindow::OnBuilt() {
  list.viewport->ScrollRange = BesideThePet;
  ChipGrid::OnBuilt();
}

void SummonerFoodWindow::Setup(SwitchType type) {
  // Has to be set before Fill, which picks the stock by it, and Mark reads it too.
  isRegular_ = type == SwitchType::Regular;
  SetupChipSortFilterInfo(Definition::Item::SortFilterScene::PetChip);
  UseSwitchButton(type);
  Fill();
}

void SummonerFoodWindow::Fill() {
  auto chips = isRegular_ ? Global::item->GetRegularChip() : Global::item->GetMaterialChip();
  // chips is a copy of its own, so this leaves the player's stock alone.
  std::erase_if(chips, [](auto& chip) {
    return chip->Type == Definition::Item::TypeID::TradeMaterial || !GiveAway::IsFree(*chip);
  });
  SetupParameters(chips);
}

void SummonerFoodWindow::Mark(ChipPaletteParameter& entry) const {
  // Compares the references and not the item numbers: chosen has to be the very object that the
  // list holds.
  entry.isSelected = entry.isFade = entry.isBan = entry.chip == chosen;
  // Only a chosen stack of material gets -1; regular chips stay at 0.
  entry.materialValue = entry.isSelected && !isRegular_ ? -1 : 0;
}
