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

namespace {
using L = ParticleLayer;
constexpr Color Orange{1, 0.4f, 0.1f, 0.65f}, Dusty{0.75f, 0.68f, 0.55f, 0.55f}, Pale{1, 1, 0.65f, 0.9f};

constexpr L Hit[]{{.kind = L::Streak,
                   .cell = L::Core,
                   .count = 6,
                   .seconds = 0.36f,
                   .born = Orange,
                   .size = {0.05f},
                   .fadeOut = 0.2f,
                   .from = {0, 0.9f},
                   .speed = {7, 12},
                   .brake = 1,
                   .gravity = 1},
                  {.kind = L::Streak,
                   .cell = L::Star,
                   .count = 4,
                   .seconds = 0.22f,
                   .born = Orange,
                   .size = {0.5f},
                   .speed = {7, 14},
                   .trail = 1},
                  {.kind = L::Halo,
                   .cell = L::Rim,
                   .seconds = 0.22f,
                   .born = {1, 0.7f, 0.4f, 0.5f},
                   .size = {0},
                   .grown = {1.6f},
                   .fadeOut = 0.25f,
                   .inner = 0.7f}};
constexpr L Shot[]{{.kind = L::Streak,
                    .cell = L::Core,
                    .count = 8,
                    .seconds = 0.36f,
                    .born = Orange,
                    .size = {0.04f},
                    .fadeOut = 0.2f,
                    .from = {0, 0.3f},
                    .speed = {3, 5},
                    .brake = 1,
                    .gravity = 1},
                   {.kind = L::Streak,
                    .cell = L::Star,
                    .count = 6,
                    .seconds = 0.15f,
                    .born = Orange,
                    .size = {0.2f},
                    .speed = {4, 8},
                    .trail = 1}};
constexpr L Muzzle[]{{.cell = L::Star, .seconds = 0.12f, .born = {1, 0.85f, 0.5f, 1}, .size = {0}, .grown = {0.7f}},
                     {.cell = L::Glow, .seconds = 0.12f, .born = {1, 0.6f, 0.2f, 0.8f}, .size = {0}, .grown = {1}}};
// It closes in, and is red as long as it is the right moment.
constexpr L Mark[]{{.kind = L::Halo,
                    .cell = L::Rim,
                    .seconds = 0.1f,
                    .born = {0.75f, 0.75f, 1, 0.8f},
                    .size = {6},
                    .grown = {2},
                    .power = 1,
                    .fadeOut = 0,
                    .inner = 0.85f,
                    .isOver = true},
                   {.kind = L::Halo,
                    .cell = L::Rim,
                    .delay = 0.1f,
                    .seconds = 0.35f,
                    .born = {1, 0.35f, 0.35f, 1},
                    .size = {2},
                    .fadeOut = 0,
                    .inner = 0.75f,
                    .isOver = true}};
constexpr L Success[]{
    {.cell = L::Core, .seconds = 0.5f, .born = {0.75f, 1, 1, 0.5f}, .size = {0}, .grown = {0.65f}, .power = 6},
    {.kind = L::Halo,
     .cell = L::Rim,
     .seconds = 0.5f,
     .born = {0.75f, 1, 1, 0.5f},
     .size = {0},
     .grown = {1.2f},
     .power = 6},
    {.cell = L::Star, .seconds = 0.5f, .born = {1, 0.75f, 0.5f, 0.6f}, .size = {0}, .grown = {1.6f}, .power = 6},
    {.cell = L::Core,
     .count = 5,
     .seconds = 1,
     .born = {0.5f, 1, 1, 0.8f},
     .size = {0.05f},
     .speed = {4, 6},
     .brake = 3.5f}};
constexpr L Band[]{
    {.kind = L::Trail, .cell = L::Band, .seconds = 0.45f, .born = {0.6f, 0.85f, 1, 0.9f}, .fadeOut = 0.4f}};
constexpr L Slash[]{{.kind = L::Arc,
                     .cell = L::Edge,
                     .seconds = 0.4f,
                     .born = Pale,
                     .size = {1},
                     .start = 200,
                     .way = -220,
                     .height = 0.25f},
                    {.kind = L::Arc,
                     .cell = L::Edge,
                     .seconds = 0.4f,
                     .born = Pale,
                     .size = {0.9f},
                     .start = 200,
                     .way = -220,
                     .height = -0.1f}};
// Cuts down from above.
constexpr L Claw[]{{.kind = L::Arc,
                    .cell = L::Edge,
                    .seconds = 0.4f,
                    .born = {0.9f, 0.1f, 0.1f, 1},
                    .size = {1},
                    .start = 150,
                    .way = -220,
                    .tilt = {0, 0, 70}},
                   {.kind = L::Arc,
                    .cell = L::Edge,
                    .seconds = 0.4f,
                    .born = {0.9f, 0.1f, 0.1f, 1},
                    .size = {1},
                    .start = 150,
                    .way = -220,
                    .tilt = {0, 0, 110}}};
constexpr L Dust[]{{.kind = L::Puff,
                    .cell = L::Smoke,
                    .count = 8,
                    .seconds = 0.7f,
                    .born = Dusty,
                    .size = {0.15f, 0.2f},
                    .grown = {0.25f, 0.35f},
                    .fadeIn = 0.15f,
                    .fadeOut = 0.5f,
                    .from = {0.3f, 0.4f},
                    .speed = {0.2f, 0.5f},
                    .brake = 2,
                    .isLight = false}};
constexpr L Shock[]{
    {.kind = L::Arc, .cell = L::Rim, .seconds = 0.4f, .born = Pale, .size = {0.2f}, .grown = {1}},
    {.kind = L::Arc, .cell = L::Rim, .delay = 0.08f, .seconds = 0.4f, .born = Orange, .size = {0.1f}, .grown = {0.8f}},
    Dust[0]};

constexpr Word<std::span<const ParticleLayer>> layered[]{{"BulletHitmark", Shot},
                                                         {"Hitmark", Hit},
                                                         {"MuzzleFlash", Muzzle},
                                                         {"JustAttackMark", Mark},
                                                         {"JustAttackSuccess", Success},
                                                         {"BandTrace", Band},
                                                         {"CommonSlash", Slash},
                                                         {"EN0101_Slash", Claw},
                                                         {"DarkerSlash", Slash},
                                                         {"Scratch", Claw},
                                                         {"Swing", Slash},
                                                         {"StepSmoke", Dust},
                                                         {"GroundSmoke", Dust},
                                                         {"Shockwave", Shock},
                                                         {"Stamp", Shock},
                                                         {"Press", Shock},
                                                         {"Impact", Shock}};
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
  if (auto* layers = Find(layered, effect)) return particles.Show(*layers);
  if (auto* color = Find(colors, effect)) particles.startColor = *color;
  if (auto* shape = Find(shapes, effect)) particles.Show(*shape);
  for (auto& [name, width] : widths)
    if (name == effect) particles.Show(Area), particles.size = width, particles.startColor.a = 0.5f;
}
