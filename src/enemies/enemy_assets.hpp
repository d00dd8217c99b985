#pragma once
#include <initializer_list>
#include <map>
#include <string>
#include <string_view>
#include <vector>

// What belongs to the models of the enemies: clips and sounds, in the designers' order, and effects. Enemies go by four
// digits, forms with clips of their own by "1518_02".
namespace EnemyAssets {

struct Clip {
  std::string name;
  bool isLooping = false;
  float speed = 1;
};
struct Sound {
  std::string object;  // in the model
  bool staysInPlace = false;
};
std::vector<Clip> Clips(std::string_view enemy);
std::vector<Sound> Sounds(std::string_view enemy);
// By which numbers clips ask for them, if not by their places.
std::map<int, int> SoundNumbers(std::string_view enemy);
// The particle effects of one form, by their whole names. Most belong to all forms.
std::vector<std::string> Effects(std::string_view enemy, int form);

struct Row {
  std::string_view enemy, entries;
};
extern const std::initializer_list<Row> ClipRows, SoundRows, SoundNumberRows, EffectRows;

}  // namespace EnemyAssets
