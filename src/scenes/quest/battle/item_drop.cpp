/*
 * Decides which enemy of a battle carries the drop, credits it to the quest and shows it flying to
 * its place. Begin picks the carrier; Update then watches it in every frame, unless the drop is
 * tied to the victory, and Win hands over what hasn't been taken yet. Both end in Take, which
 * counts first and then starts the picture, so the player's gain doesn't depend on the animation.
 * isThere_ guards the whole: once it is false, nothing more is given.
 */
#include "scenes/quest/battle/item_drop.hpp"

#include <algorithm>
#include <vector>

#include "battle/game_system.hpp"
#include "definitions/global.hpp"
#include "definitions/item_icon.hpp"
#include "definitions/randomize.hpp"
#include "enemies/enemy_manager.hpp"
#include "engine/clock.hpp"
#include "engine/text_mesh.hpp"
#include "framework/scene/scene.hpp"
#include "model/item/master_no.hpp"
#include "resources/main_audio.hpp"
#include "state/global_quest.hpp"
#include "ui/floating.hpp"
#include "ui/lists/item_picture.hpp"

using Definition::DropIconID;
using Definition::Item::KindID;

namespace {
KindID KindOf(uint64_t masterNo) {
  return ItemSerializer::MasterNO::LongToMasterNO(static_cast<int64_t>(masterNo)).Kind;
}

// For weapons, costumes, addons and parts, rarity 7 to 12 is rare and 13 to 15 super; anything
// outside 7 to 15 is normal. The kinds below have just one limit, at 7, so a stack of rarity 16 is
// red while a weapon of 16 looks normal.
DropIconID GetTextureIndex(KindID kind, int rarity) {
  using enum DropIconID;
  const bool isRare = rarity >= 7 && rarity <= 15;
  switch (kind) {
    case KindID::Weapon: return isRare ? (rarity < 13 ? SwordRare : SwordSuper) : SwordNormal;
    case KindID::Costume:
    case KindID::Addon:
    case KindID::Parts: return isRare ? (rarity < 13 ? AddonBodyRare : AddonBodySuper) : AddonBodyNormal;
    case KindID::Stack:
    case KindID::Disc:
    case KindID::WeaponCamouflage:
    case KindID::Charges: return rarity < 7 ? ItemGreen : ItemRed;
    case KindID::Chip: return rarity < 7 ? Chip : ChipRare;
    default: return Corran;
  }
}
}  // namespace

void ItemDrop::Begin(bool endsWithBattle) {
  const GlobalQuest& quest = *Global::quest;
  const auto* row = quest.GetCurrentGrid();
  // The eternal tower and survival battles give nothing here, even where the grid names an item.
  isThere_ = row && row->DropItem.masterNo != 0 && !quest.IsEternalTower() && !quest.IsSurvivalBattle();
  endsWithBattle_ = endsWithBattle;
  if (!isThere_) return;
  std::vector<int> carriers;
  auto& enemies = quest.Encount->InformationList;
  for (int i = 0; i < std::ssize(enemies); ++i)
    if (enemies[static_cast<std::size_t>(i)].EnemyIDOrigin == static_cast<uint32_t>(row->DropItem.enemyId))
      carriers.push_back(i);
  const auto chosen = Typedefine::randomize::systemrand().Range(static_cast<uint32_t>(carriers.size()));
  // If no enemy has the ID that the drop names, the first one carries it, and chosen isn't used.
  enemy_ = carriers.empty() ? 0 : carriers[chosen];
}

void ItemDrop::Update() {
  if (!isThere_ || endsWithBattle_) return;
  const EnemyActBase* enemy = TargetCollection::Current().GetEnemy(enemy_);
  // An enemy that is no longer in the collection counts as fallen.
  if (!enemy || enemy->IsDeadHP()) Take();
}
void ItemDrop::Win() {
  if (isThere_) Take();
}

void ItemDrop::Take() {
  // Cleared before anything is counted, so that Update and Win can't both credit the same drop.
  isThere_ = false;
  GlobalQuest& quest = *Global::quest;
  const auto& row = *quest.GetCurrentGrid();
  // Corran is counted by its amount in param0, other things by the number of items in the grid's
  // row.
  if (KindOf(row.DropItem.masterNo) == KindID::Corran) {
    quest.CorranGetPlusNum += static_cast<int>(row.DropItem.param0);
  } else {
    quest.DropItemGetNum += row.BattleDropItemNum;
    quest.DropItemGetPlusNum += row.BattleDropItemNum;
  }
  Run(CoShow());
}

Task ItemDrop::CoShow() {
  // A copy, since the picture stays for about three seconds and shouldn't depend on the grid
  // meanwhile.
  const auto item = Global::quest->GetCurrentGrid()->DropItem;
  const Handle<SceneObject> shown = SceneObject::New("DropItem", object);
  shown->Layer(object->layer);
  shown->Add<Floating>();
  constexpr Vec3 from{100, 40, -410}, to{340, -150, -410}, pull{0, 1000, 0};
  shown->localPosition = from;
  auto* picture = SceneObject::New("Icon", shown)->Add<ItemPicture>();
  picture->object->Layer(object->layer);
  const DropIconID icon = GetTextureIndex(KindOf(item.masterNo), item.rarity);
  picture->Show({ItemIconManager::TargetID::DropIconLarge, static_cast<uint64_t>(icon)});
  // It is thrown up and drawn to its place.
  Vec3 free = from, speed{-50, 50, 0};
  // The free flight counts less and less. At age 0.5 it is near (75, 190), half way from there to
  // the goal (340, -150) is about (207, 20). Age is capped at 1, so the last step lands exactly on
  // the goal.
  for (float age = 0; age < 1;) {
    co_await NextFrame();
    age = std::min(age + Clock::Delta(), 1.0f);
    speed += pull * Clock::Delta();
    free += speed * Clock::Delta();
    shown->localPosition = Lerp(free, to, age);
  }
  Global::mainAudio->System_InterfaceItemGet();
  co_await Seconds(0.2f);
  if (item.rarity >= 7 && item.rarity <= 15) {
    auto* text = SceneObject::New("RareDrop", shown)->Add<TextMesh>();
    text->object->Layer(object->layer);
    text->object->localPosition = {-175, 0, 0};  // between the targets and the chips
    text->text = item.rarity < 13 ? "Rare drop" : "Rainbow drop";
    text->characterSize = 2;
    // Words and sound have different limits: rarity 14 is called a rainbow drop but sounds like a
    // rare one; only 15 gets the rainbow sound.
    item.rarity > 14 ? Global::mainAudio->System_RainbowRareDrop() : Global::mainAudio->System_RareDrop();
  }
  // Whoever has opened the menu meanwhile finds it there when he comes back.
  for (float seconds = 1.8f; seconds > 0; co_await NextFrame())
    if (!GameSystem::IsWorldPaused()) seconds -= Clock::Delta();
  shown->Destroy();
}
