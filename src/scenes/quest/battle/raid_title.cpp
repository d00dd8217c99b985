/*
 * Fetches the nameplate of a raid boss, shows it with the sign of the boss's kind above it, and
 * hides everything after the given time. The text of the name takes the picture's place when the
 * texture has no pixels.
 */
#include "scenes/quest/battle/raid_title.hpp"

#include "battle/game_system.hpp"
#include "content/regulation_database.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_act.hpp"
#include "engine/clock.hpp"
#include "model/quest/encount.hpp"
#include "resources/resource_downloader.hpp"

namespace Regulation = Contents::Regulation::Database;

Task RaidTitle::CoShow(const EnemyAct& boss, float seconds) {
  // The plate for this very ServerEnemyId goes before the one shared by its EnemyId. With neither,
  // the boss gets no title at all, not even its kind.
  std::string file = Regulation::GetAtlasID_EnemyExtraRaidNameTextureAssign(boss.ServerEnemyId);
  if (file.empty()) file = Regulation::GetAtlasID_EnemyRaidNameTextureAssign(boss.EnemyId);
  if (file.empty()) co_return;
  const auto ticket = co_await Global::resourceDB->CoReceive(Assets::BattleUI_EnemyNameplate(file), 1);
  // Held by the member, so the texture outlives this coroutine.
  texture_ = Global::resourceDB->Receipt_Texture(ticket);
  picture_->ShowTexture(*texture_);
  name_->text = boss.Name;
  name_->characterSize = 3;
  name_->object->localPosition = picture_->object->localPosition = {0, 80, 0};
  (texture_->pixels.empty() ? name_->object : picture_->object)->SetActive(true);

  // By Definition::EnemyAnotherTypeCategory.
  constexpr const char* kinds[]{"",        "Small",   "Large",     "Brutal",           "Singular",
                                "Variant", "Unknown", "Dominator", "Beyond all limits"};
  const auto kind = static_cast<std::size_t>(EnemySerializer::Encount::AnotherTypeCategory(boss.ServerEnemyId));
  const std::string sign = Regulation::GetAtlasID_EnemyAnotherTypeCategory(static_cast<uint32_t>(kind));
  kind_->object->localPosition = {0, 200, 0};
  kind_->object->localScale = {1.6f, 1.6f, 1};
  // A category beyond the nine words still shows its sign, with empty text.
  if (!sign.empty()) kind_->Show({sign}, kind < std::size(kinds) ? kinds[kind] : "");

  // Time spent in a pause doesn't count.
  for (; seconds > 0; co_await NextFrame())
    if (!GameSystem::IsPaused(GameSystem::Pause::World)) seconds -= Clock::Delta();
  for (auto& part : object->Children()) part->SetActive(false);
}
