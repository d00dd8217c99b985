/*
 * A single coroutine sets the texts, fetches the name's picture if the asset is known, shows
 * either the picture or the written name, waits, and hides all its children again. The waiting
 * time starts after the fetch, so a slow load doesn't shorten the display.
 */
#include "battle/hud/raid_title.hpp"

#include "battle/game_system.hpp"
#include "content/regulation_database.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_act.hpp"
#include "engine/clock.hpp"
#include "model/quest/encount.hpp"
#include "resources/resource_downloader.hpp"

Task RaidTitle::CoShow(const EnemyAct& boss, float seconds) {
  namespace Regulation = Contents::Regulation::Database;
  // An assignment for this very server id goes before the general one for the enemy id.
  std::string file = Regulation::GetAtlasID_EnemyExtraRaidNameTextureAssign(boss.ServerEnemyId);
  if (file.empty()) file = Regulation::GetAtlasID_EnemyRaidNameTextureAssign(boss.EnemyId);
  // By Definition::EnemyAnotherTypeCategory.
  constexpr const char* kinds[]{"",        "Small",   "Large",     "Brutal",           "Singular",
                                "Variant", "Unknown", "Dominator", "Beyond all limits"};
  const auto kind = static_cast<std::size_t>(EnemySerializer::Encount::AnotherTypeCategory(boss.ServerEnemyId));
  // A category outside the table gives an empty text, which keeps the line hidden.
  kind_->text = kind < std::size(kinds) ? kinds[kind] : "";
  kind_->object->localPosition = {0, 130, 0};
  kind_->object->SetActive(!kind_->text.empty());
  name_->text = boss.Name;
  name_->characterSize = 3;
  name_->object->localPosition = picture_->object->localPosition = {0, 80, 0};

  // Everything needed from boss has been read by now. Keep it so, since a reference doesn't keep
  // the enemy alive across the waits below.
  const Asset asset = Assets::BattleUI_EnemyNameplate(file);
  if (asset.IsKnown()) {
    const auto ticket = co_await Global::resourceDB->CoReceive(asset, 1);
    texture_ = Global::resourceDB->Receipt_Texture(ticket);
    picture_->ShowTexture(*texture_);
  }
  (asset.IsKnown() ? picture_->object : name_->object)->SetActive(true);
  // Only frames in which the world runs count towards the time.
  for (; seconds > 0; co_await NextFrame())
    if (!GameSystem::IsPaused(GameSystem::Pause::World)) seconds -= Clock::Delta();
  for (auto& part : object->Children()) part->SetActive(false);
}
