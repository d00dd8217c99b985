/*
 * Turns compact text tables into lists of clips, sounds, sound numbers and effects for one enemy.
 * A row pairs an enemy with a string of entries split by spaces; EachEntry cuts it up and hands
 * the entries to a callback, which reads the marks on them. SoundNumbers builds on the order that
 * Sounds returns, and Effects calls itself to borrow from another enemy. Nothing is cached, so a
 * call scans its table anew.
 */
#include "enemies/enemy_assets.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "base/number.hpp"

namespace {
template <class Visit>
void EachEntry(const std::initializer_list<EnemyAssets::Row>& rows, std::string_view enemy, Visit visit) {
  // The scan goes on after a match, so several rows for one enemy add up in table order.
  for (auto& row : rows) {
    if (row.enemy != enemy) continue;
    for (std::string_view rest = row.entries; !rest.empty();) {
      // The last entry has no space behind it; min turns npos into the length. Entries need single
      // spaces between them, as a double one would pass on an empty entry.
      const auto end = std::min(rest.find(' '), rest.size());
      visit(rest.substr(0, end));
      rest.remove_prefix(std::min(end + 1, rest.size()));
    }
  }
}
}  // namespace

std::vector<EnemyAssets::Clip> EnemyAssets::Clips(std::string_view enemy) {
  std::vector<Clip> clips;
  EachEntry(ClipRows, enemy, [&](std::string_view entry) {
    Clip clip;
    // The speed is cut off first, because the loop mark stands before it: "Run+*1.5" gives Run,
    // looping, at 1.5. A speed that can't be parsed counts as 1.
    if (auto speed = entry.find('*'); speed != entry.npos) {
      clip.speed = TryParse<float>(entry.substr(speed + 1)).value_or(1);
      entry = entry.substr(0, speed);
    }
    clip.isLooping = entry.ends_with('+');
    if (clip.isLooping) entry.remove_suffix(1);
    clip.name = entry;
    clips.push_back(std::move(clip));
  });
  return clips;
}

std::vector<EnemyAssets::Sound> EnemyAssets::Sounds(std::string_view enemy) {
  std::vector<Sound> sounds;
  EachEntry(SoundRows, enemy, [&](std::string_view entry) {
    // Four characters only, so "1518_02" shares the sounds of "1518". An owner before a colon
    // replaces it: "0101:Hit@" gives en_0101_se_Hit, which stays in place.
    std::string_view owner = enemy.substr(0, 4);
    if (auto colon = entry.find(':'); colon != entry.npos) {
      owner = entry.substr(0, colon);
      entry.remove_prefix(colon + 1);
    }
    const bool stays = entry.ends_with('@');
    if (stays) entry.remove_suffix(1);
    sounds.push_back({"en_" + std::string(owner) + "_se_" + std::string(entry), stays});
  });
  return sounds;
}

std::map<int, int> EnemyAssets::SoundNumbers(std::string_view enemy) {
  std::map<int, int> places;
  const auto sounds = Sounds(enemy);
  EachEntry(SoundNumberRows, enemy, [&](std::string_view entry) {
    // "3-5:Hit" covers the numbers 3 to 5, "3:Hit" only 3. Taking the lesser of dash and colon
    // keeps a dash inside the name from counting as a range.
    const auto colon = entry.find(':'), dash = std::min(entry.find('-'), colon);
    const int first = TryParse<int>(entry.substr(0, dash)).value_or(0);
    const int last = dash == colon ? first : TryParse<int>(entry.substr(dash + 1, colon - dash - 1)).value_or(first);
    const std::string name = "_se_" + std::string(entry.substr(colon + 1));
    // The leading "_se_" makes the whole name match, whoever owns the sound. If Hit is at place 7,
    // then 3, 4 and 5 lead to 7, 8 and 9. A later entry replaces an earlier one for the same
    // number.
    const auto sound =
        std::find_if(sounds.begin(), sounds.end(), [&](auto& one) { return one.object.ends_with(name); });
    for (int number = first; number <= last; ++number)
      places[number] = static_cast<int>(sound - sounds.begin()) + number - first;
  });
  return places;
}

namespace {
// Forms that also use the effects of those before them, from the first one on.
constexpr struct {
  std::string_view enemy;
  int first, last;
} Kin[]{{"0111", 2, 4}, {"0309", 1, 4}, {"0317", 2, 4}, {"0508", 2, 4}, {"1118", 3, 5}, {"1122", 3, 5}, {"1312", 3, 5},
        {"1329", 4, 6}, {"1343", 3, 5}, {"1119", 3, 4}, {"1119", 5, 7}, {"1519", 6, 8}, {"1521", 3, 5}, {"1531", 3, 5},
        {"1531", 6, 8}, {"1541", 3, 4}, {"1541", 5, 7}, {"1708", 4, 6}, {"1720", 3, 5}, {"1932", 3, 5}, {"9122", 1, 2}};
}  // namespace

std::vector<std::string> EnemyAssets::Effects(std::string_view enemy, int form) {
  int first = form;
  // Form 3 of "0111" lies in 2 to 4, so it takes the effects of forms 2 and 3. A form outside the
  // ranges takes just its own.
  for (auto& kin : Kin)
    if (kin.enemy == enemy && form >= kin.first && form <= kin.last) first = kin.first;
  std::vector<std::string> effects;
  EachEntry(EffectRows, enemy, [&](std::string_view entry) {
    const bool isOfAForm = entry[0] == '0' && entry[2] == '_';
    const int owner = entry[1] - '0';
    // "0111:" brings in what that enemy has for the same form, under its own names and by its own
    // kin. Rows must not refer to each other in a ring, or this would not end.
    if (entry.ends_with(':')) {
      for (auto& effect : Effects(entry.substr(0, 4), form)) effects.push_back(std::move(effect));
    } else if (!isOfAForm || (owner >= first && owner <= form)) {
      effects.push_back(
          (entry.starts_with("EN") || entry.starts_with("Enemy_") ? "" : "EN" + std::string(enemy) + "_") +
          std::string(entry));
    }
  });
  return effects;
}
