#include "battle/effects/effect_looks.hpp"

namespace {
template <class Value>
struct Word {
  std::string_view word;
  Value value;
};

// The first word that is in the name counts.
template <class Value, std::size_t Count>
const Value* Find(const Word<Value> (&words)[Count], std::string_view name) {
  for (auto& entry : words)
    if (name.find(entry.word) != name.npos) return &entry.value;
  return nullptr;
}
}  // namespace

void ShowLook(ParticleSystem& particles, std::string_view effect) {
  using enum ParticleSystem::Shape;
  static constexpr Color Fire{1, 0.5f, 0.15f}, Ice{0.5f, 0.8f, 1}, Thunder{1, 0.95f, 0.3f}, Wind{0.5f, 1, 0.5f},
      Light{1, 1, 0.85f}, Dark{0.6f, 0.25f, 0.8f}, Water{0.3f, 0.6f, 1}, Dust{0.75f, 0.68f, 0.55f, 0.7f};
  static constexpr Word<Color> colors[]{
      {"Foie", Fire},         {"Fire", Fire},    {"Flame", Fire},    {"Burn", Fire},          {"Burst", Fire},
      {"Barta", Ice},         {"Ice", Ice},      {"Freeze", Ice},    {"Snow", Light},         {"Zonde", Thunder},
      {"Lightning", Thunder}, {"Elec", Thunder}, {"Shock", Thunder}, {"JustAttack", Thunder}, {"Zan", Wind},
      {"zan", Wind},          {"Healing", Wind}, {"Granz", Light},   {"Grantz", Light},       {"Resta_", Wind},
      {"Anti_", Light},       {"Shifta", Fire},  {"Deband", Ice},    {"Guard", Ice},          {"Megid", Dark},
      {"Dark", Dark},         {"Mist", Dark},    {"Adverse", Dark},  {"Dead", Dark},          {"Water", Water},
      {"Smoke", Dust},        {"EN1518", Fire}};
  static constexpr Word<ParticleSystem::Shape> shapes[]{
      {"Hitmark", Flash}, {"_hit", Flash},  {"_Hit", Flash}, {"Attack", Flash}, {"Slash", Arc},  {"Scratch", Arc},
      {"Swing", Arc},     {"Locus", Arc},   {"Trace", Arc},  {"Guard", Ring},   {"Smoke", Ring}, {"Shockwave", Ring},
      {"Hamon", Ring},    {"Impact", Ring}, {"Press", Ring}, {"Wire", Ring},    {"Dead", Glow}};
  // What fills a place: how wide, in metres. These are whole names.
  static constexpr Word<float> widths[]{{"GiFoie", 6},
                                        {"NaFoie_hit", 10},
                                        {"GiBarta_Bullet", 10},
                                        {"RaZonde_Start", 6},
                                        {"Zonde_HitFloorLight", 6},
                                        {"NaZonde_Around", 12},
                                        {"Gizan_Bullet", 13},
                                        {"Sazan_Bullet", 3},
                                        {"GiGrantz", 19},
                                        {"Grantz_Bullet", 6},
                                        {"Megid_hit_floor_light", 10},
                                        {"GiMegid_Bullet", 4},
                                        {"Shifta_Ground", 2},
                                        {"Deband_Ground", 2},
                                        {"Resta_Ground", 2},
                                        {"Anti_Ground", 2}};
  if (auto* color = Find(colors, effect)) particles.startColor = *color;
  if (auto* shape = Find(shapes, effect)) particles.Show(*shape);
  for (auto& [name, width] : widths)
    if (name == effect) particles.Show(Area), particles.size = width, particles.startColor.a = 0.5f;
}
