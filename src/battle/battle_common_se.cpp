/*
 * Plays the sounds that enemies share, at the place of the event: by hit mark when one is hurt, by
 * race when one dies. Other races die without a sound from here.
 */
#include "battle/battle_common_se.hpp"

#include "battle/game_system.hpp"

void BattleCommonSE::OnWake() { GameSystem::battleCommonSE = this; }

void BattleCommonSE::NoteOnEnemyDamage(Vec3 at, BattleUtility::eHitmarkType mark) {
  // By eHitmarkType.
  static constexpr const char* sounds[]{"ENE_DMG_SLASH",    "ENE_DMG_HIT",    "ENE_DMG_GUN", "ENE_DMG_FOIE",
                                        "ENE_DMG_BARTA",    "ENE_DMG_ZONDE",  "ENE_DMG_ZAN", "ENE_DMG_GRANZ",
                                        "ENE_DMG_MEGIDO",   "ENE_DMG_THRUST", "ENE_DMG_HIT", "ENE_DMG_THRUST",
                                        "ENE_DMG_JUDGMENT", "ENE_DMG_COUNTER"};
  const auto index = static_cast<std::size_t>(mark);
  // A negative mark becomes a huge index in the cast, so this one test keeps it and marks beyond
  // the table silent.
  if (index < std::size(sounds)) sounds_->Play(sounds[index], at);
}

void BattleCommonSE::NoteOnEnemyDeath(Vec3 at, std::string_view race) {
  if (race == "Darker" || race == "Native")
    sounds_->Play(race == "Darker" ? "common_se_Darker" : "common_se_Native", at);
}
