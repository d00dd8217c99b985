#include "drawing/pictures.hpp"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <ft2build.h>
#include <map>
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>
#include FT_FREETYPE_H

#include "base/name_hash.hpp"
#include "base/text.hpp"
#include "drawing/portraits.hpp"
#include "drawing/shapes.hpp"
#include "drawing/theme.hpp"

namespace {
constexpr const char* File = "/usr/share/fonts/truetype/noto/NotoColorEmoji.ttf";

constexpr std::string_view Weapon = "weapon ", Enemy = "enemy ", Die = "die ", Drop = "drop ";  // and their numbers
constexpr std::string_view Star = "star ";           // and a rarity of its colour
constexpr std::string_view PersonNamed = "person ";  // and his name

// The first row with a word of the name counts: things come before places, and places before what is done there.
constexpr struct {
  std::string_view picture, words;
} Table[]{
    {"", "base background frame fader mask bg belt cursor flameicon"},  // shows nothing by itself
    // Signs of a fight, see shapes.hpp: around the target, towards others, and where a raid boss gives way
    {"ring", "b_0001_1"},
    {"grey ring", "b_0001_1_mono"},
    {"dashes", "b_0001_2"},
    {"grey dashes", "b_0001_2_mono"},
    {"left", "b_0005_1"},
    {"right", "b_0005_2"},
    {"lit left", "b_0005_3"},
    {"lit right", "b_0005_4"},
    {"ends", "b_rgage_mark01"},
    {"green ends", "b_rgage_mark02"},
    {"📖", "look"},  // back at stories
    // Belts over chips
    {"🔗", "d_0076_7"},
    {"👻", "d_0076_9"},
    {"⛔", "d_0076_4 d_0076_5"},
    {"🎖", "d_0076_8"},
    // The way through a field and the floors of the tower
    {"⚠", "warning"},
    {"📦", "qf_0002_3"},
    {"🔓", "et_p_panel_open"},
    {"❤", "et_p_hp_up et_p_hp_up_icon et_p_hp_h_recov et_p_hp_all_recov"},
    {"🌈", "et_p_all_attribute et_p_all_attribute_icon"},
    {"⏫", "et_p_teleport"},
    {"🔑", "et_keyget"},
    {"🏰", "et_floorinfo_towername et_floorinfo_towername_ura"},
    // Whom to call for help with a raid
    {"🧑", "d_0100_1 d_0100_2"},
    {"👥", "d_0100_3"},
    // What a child chip takes of its parent's links, more of one that is less rare; or nothing
    {"🔵", "cost_num"},
    {"🟠", "cost_num2"},
    {"⭕", "cost_0"},
    // Quests: ranks and the medals for them, kinds of areas and quests, and how far the player has come there
    {"🇸", "d_0098_1 d_0099_4"},
    {"🇦", "d_0098_2 d_0099_5"},
    {"🇧", "d_0098_3 d_0099_6"},
    {"🇨", "d_0098_4"},
    {"🏅", "d_0099_3"},
    {"🔘", "d_0099_7 score_close"},
    {"⭐", "score_open"},
    {"📅", "d_0107_k_daily"},
    {"🎁", "d_0107_k_bonus"},
    {"🎉", "d_0107_k_event"},
    {"🌐", "d_0107_k_web"},
    {"🔂", "d_0107_k_onceaday"},
    {"⏳", "d_0107_k_onetimelimited2"},
    {"⚔", "d_0107"},
    {"📖", "d_0107_1"},
    {"💀", "enemy_type_icon_10"},
    {"⬜", "d_0172_arrow1"},
    {"✅", "d_0172_arrow2"},
    {"🌟", "d_0172_arrow3"},
    {"🥚", "plumkinmedal_nomal"},
    {"🥇", "medal_1"},
    {"🥈", "medal_2"},
    {"🥉", "medal_3"},
    {"⚠", "caution"},
    {"📈", "uilimiteffecttargeticon"},
    {"💪", "master_star masterstar masterstar1"},  // gives all that it can
    {"💞", "masterstar2"},                         // thanks to its companion
    {"star 1", "rarestar_02"},
    {"star 4", "rarestar_03"},
    {"star 7", "rarestar_04"},
    {"star 10", "rarestar_05"},
    {"star 13", "rarestar_06"},
    // Marks of the premium shop
    {"👍", "ac_osusumebar"},
    {"👑", "ac_premium crown"},
    // Offers for a time, for newcomers and for who has been away
    {"⏳", "ac_limited"},
    {"🔰", "ac_lookie"},
    {"👋", "ac_comeback"},
    // People, see portraits.hpp
    {"Dortan", "dortan"},
    {"Halbrecht", "halbrecht"},
    {"Pella", "pella"},
    {"Miravel", "miravel mira"},
    // Weapons
    {"weapon 1", "sword blade sabre edge fang weapon_01"},
    {"weapon 2", "wlance weapon_02"},
    {"weapon 3", "lance partizan partisan spear pike weapon_03"},
    {"weapon 4", "dagger tdagger knife weapon_04"},
    {"weapon 5", "saber dsaber weapon_05"},
    {"weapon 6", "knuckle fist weapon_06"},
    {"weapon 7", "gunslash gslash weapon_07"},
    {"weapon 8", "rifle gun weapon_08"},
    {"🔫", "atack_02 shoot"},
    {"weapon 9", "launcher rocket cannon weapon_09"},
    {"weapon 10", "pistol machinegun tmachinegun weapon_10"},
    {"weapon 11", "rod staff cane weapon_11"},
    {"weapon 12", "talis weapon_12"},
    {"weapon 13", "wand weapon_13"},
    {"weapon 14", "katana weapon_14"},
    {"weapon 15", "bow weapon_15"},
    {"weapon 16", "boots jboots jet weapon_16"},
    {"weapon 17", "dblade weapon_17"},
    {"🪄", "weapon_18"},  // leads pets
    {"🪓", "axe"},
    {"🎒", "back unit_01"},
    {"👕", "body"},
    {"🧤", "arms unit_02"},
    {"👢", "legs unit_03"},
    {"🛡", "unit units plate diffence_01 diffence_02 diffence_03 defence shield guard armour armor addon"},
    {"⚔", "atack_01 weapon weapons equipment equip attack strike formation"},
    // Classes
    {"🎯", "ranger target behind"},
    {"🤠", "gunner"},
    {"🧙", "techter"},
    {"🔮", "atack_03 force summoner technic"},
    {"🥊", "fighter"},
    {"🏹", "braver"},
    {"🤸", "bouncer"},
    {"🥷", "hunter hero class vessa"},
    // Elements
    {"🔥", "b_0042 zokusei_01 tuikakouka_01 fire flame ember embers burn awake blast foie gifoie nafoie"},
    {"❄", "b_0044 zokusei_02 tuikakouka_02 ice frost snow freeze cold barta gibarta nabarta"},
    {"⚡", "b_0046 zokusei_03 tuikakouka_03 thunder lightning drive action shock energy zonde gizonde nazonde razonde"},
    {"🍃", "b_0045 zokusei_04 wind leaf grass zan gizan sazan"},
    {"☀", "b_0047 zokusei_05 light sun grantz gigrantz ilgrantz"},
    {"🌑", "b_0043 zokusei_06 dark darkness shadow megido gimegido ilmegido"},
    // Other ailments: panic, poison, mirage and stun
    {"😱", "tuikakouka_04"},
    {"☠", "tuikakouka_05"},
    {"🌫", "tuikakouka_06"},
    {"💫", "tuikakouka_07"},
    // Enemies
    {"🐺", "hound wolf"},
    {"🐉", "dragon drake wyrm wyvern"},
    {"🦇", "bat"},
    {"🦂", "scorpion"},
    {"🦀", "crab walker"},
    {"👹", "boss enemy ogre demon"},
    // What chips are named for
    {"🍞", "bread"},
    {"🌙", "night"},
    {"🌵", "thorn thorns"},
    {"🌳", "grove"},
    {"🌴", "canopy"},
    {"🐲", "scale"},
    {"📡", "relay"},
    {"🌪", "gale"},
    {"🏔", "glacier"},
    {"👾", "gloom maw"},
    {"🎇", "spark"},
    {"🌅", "dawn"},
    {"🌆", "dusk"},
    {"💚", "resta"},
    {"💊", "anti"},
    {"🐶", "pet_0"},
    {"🐱", "pet_1"},
    {"🐰", "pet_2"},
    {"🦊", "pet_3"},
    {"🐼", "pet_4"},
    {"🐸", "pet_5"},
    // What a throw shows
    {"die 1", "l_dice1"},
    {"die 2", "l_dice2"},
    {"die 3", "l_dice3"},
    {"die 4", "l_dice4"},
    {"die 5", "l_dice5"},
    {"die 6", "l_dice6"},
    // What players own
    {"🪙", "corran coin coins money sale"},
    {"💎", "ac gem jewel stone currency charge cash"},
    {"🎉", "fun"},
    {"🎖", "medal medals bonus"},
    {"🔋", "battery"},
    {"🐇", "lillipa"},
    {"🐣", "plumkin plumkinmedal"},
    {"🎫", "ticket tickets pass passes scratch"},
    {"🔑", "key"},
    {"🔩", "grinder grinders"},
    {"🪨", "whetstone chalk"},
    {"🪆", "doll dolls"},
    {"🔔", "bell"},
    {"🧴", "polish oil"},
    {"🔒", "lock locked closed"},
    {"💟", "favorite favourite"},
    {"🎭", "trace"},
    {"⭐", "rare rarity itemrare star stars special"},
    {"🥚", "egg pet"},
    {"🍬", "candy parfait jelly"},
    {"👘", "nsc_menubutton_cos costume costumes clothes wear dress coat"},
    {"💿", "disc disk"},
    {"🧪", "potion tonic recovery heal laboratory lab"},
    {"👁", "eye"},
    {"✋", "hand"},
    {"✨", "awaken"},
    {"🔓", "release unlock"},
    {"🧰", "depot"},
    {"🛟", "assist"},
    {"🧿", "nsc_menubutton_veltrane chip chips"},
    {"📦", "deliveries bundle room box"},
    {"🎁", "gift reward rewards present login bonus premium set"},
    // Places and what is done there
    {"🚩", "depart"},
    {"👣", "path"},
    {"👆", "fingertip"},
    {"🔽", "pagenext"},
    {"🏰", "tower towers eternal"},
    {"⛺", "survival"},
    {"🔍", "filter"},  // also the one that clears it
    {"🔃", "sort"},
    {"🧹", "anew"},
    {"🏆", "ranking dps achievement clear result"},
    {"🎲", "leisure dice duda"},
    {"🎮", "game"},
    {"🎰", "gachan draw draws"},
    {"🛒", "shop buy purchase exchange"},
    {"📚", "side"},
    {"📺", "series"},
    {"📖", "story dictionary"},
    {"📜", "quest quests mission orders order rules"},
    {"🏠", "lobby home"},
    {"🔗", "link linkage invite"},
    {"✉", "mail message"},
    {"📢", "information news info notice"},
    {"🧑", "d_0100_4 character chara player friend friends fellow gearmaid companion companions"},
    {"⚙", "option system setting settings other"},
    {"🔨", "grind forge"},
    {"🔍", "search details detail"},
    {"❓", "help about chances"},
    {"🚪", "logout leave"},
    {"👥", "community guests"},
    {"🤖", "mag"},
    {"🛎", "counter"},
    {"🤝", "lend"},
    {"🎓", "tutorial"},
    {"📱", "device"},
    {"💾", "data"},
    {"🔢", "code"},
    {"🗑", "delete"},
    {"🔋", "cp"},
    {"❤", "hp"},
    {"✅", "checked"},
    {"⬜", "unchecked"},
    {"⚪", "empty b_0049 re_banner_on"},
    {"⚫", "re_banner_off"},
};

// "UIGotoShopButton3" has the words "ui", "goto", "shop" and "button".
std::vector<std::string> WordsOf(std::string_view name) {
  std::vector<std::string> words(1);
  auto is = [&](std::size_t i, auto kind) { return i < name.size() && kind(static_cast<unsigned char>(name[i])); };
  for (std::size_t i = 0; i < name.size(); ++i) {
    const bool isLetter = is(i, isalpha);
    const bool isBegin = is(i, isupper) && (is(i - 1, islower) || (is(i + 1, islower) && is(i - 1, isupper)));
    if ((!isLetter || isBegin) && !words.back().empty()) words.emplace_back();
    if (isLetter) words.back() += static_cast<char>(std::tolower(name[i]));
  }
  words.push_back(Lower(name.substr(0, name.find(' '))));  // codes such as "weapon_01"
  return words;
}

int NumberOf(std::string_view picture) {
  int number = 0;
  std::from_chars(picture.data() + picture.find(' ') + 1, picture.data() + picture.size(), number);
  return number;
}

bool Lists(std::string_view words, std::string_view word) {
  for (std::size_t at = 0; (at = words.find(word, at)) != words.npos; ++at) {
    const std::size_t end = at + word.size();
    if ((at == 0 || words[at - 1] == ' ') && (end == words.size() || words[end] == ' ')) return true;
  }
  return false;
}

// None for a name without a fitting word.
std::optional<std::string_view> Find(std::string_view name) {
  static std::unordered_map<std::string, std::optional<std::string_view>> known;
  auto [entry, isNew] = known.try_emplace(std::string(name));
  if (!isNew) return entry->second;
  const auto words = WordsOf(name);
  for (auto& [picture, listed] : Table)
    for (auto& word : words)
      if (!word.empty() && Lists(listed, word)) return entry->second = picture;
  return {};
}

// The pictures of the font are in one size and have their colours multiplied by alpha.
struct Glyphs {
  FT_Library library = nullptr;
  FT_Face face = nullptr;
  Glyphs() {
    FT_Init_FreeType(&library);
    if (!FT_New_Face(library, File, 0, &face) && face->num_fixed_sizes > 0) FT_Select_Size(face, 0);
  }
  ~Glyphs() { FT_Done_FreeType(library); }

  bool Draw(std::string_view letter, Texture& into) const {
    const std::u16string units = ToUtf16(letter);
    if (!face || units.empty()) return false;
    const char32_t code = units.size() > 1 ? 0x10000 + ((units[0] & 0x3FF) << 10) + (units[1] & 0x3FF) : units[0];
    if (FT_Load_Char(face, code, FT_LOAD_COLOR | FT_LOAD_RENDER)) return false;
    const FT_Bitmap& bitmap = face->glyph->bitmap;
    if (bitmap.pixel_mode != FT_PIXEL_MODE_BGRA) return false;
    const int width = static_cast<int>(bitmap.width), height = static_cast<int>(bitmap.rows);
    const float step = static_cast<float>(std::max(width, height)) / static_cast<float>(into.width);
    for (int i = 0; i < into.width * into.height; ++i) {  // the mean of what lies below the pixel
      const int x = i % into.width, y = into.height - 1 - i / into.width;
      const float left = (static_cast<float>(width) - step * static_cast<float>(into.width)) / 2;
      unsigned sum[4]{}, count = 0;
      auto at = [](float place) { return static_cast<int>(std::floor(place)); };
      for (int row = at(static_cast<float>(y) * step);
           row < std::max(at(static_cast<float>(y + 1) * step), at(static_cast<float>(y) * step) + 1); ++row)
        for (int column = at(left + static_cast<float>(x) * step);
             column <
             std::max(at(left + static_cast<float>(x + 1) * step), at(left + static_cast<float>(x) * step) + 1);
             ++column) {
          ++count;
          if (row >= height || column < 0 || column >= width) continue;
          const uint8_t* pixel = bitmap.buffer + std::ptrdiff_t(row) * bitmap.pitch + 4 * column;
          for (int part = 0; part < 4; ++part) sum[part] += pixel[part];
        }
      if (sum[3] == 0) continue;
      auto color = [&](int part) { return static_cast<uint8_t>(std::min(sum[part] * 255 / sum[3], 255u)); };
      into.pixels[static_cast<std::size_t>(i)] = {color(2), color(1), color(0), static_cast<uint8_t>(sum[3] / count)};
    }
    return true;
  }
};

// A cut gem in the colours of the name, with as many facets as it says, lit from above on the left.
void DrawEmblem(std::string_view name, Texture& into) {
  const uint32_t hash = NameHash(name);
  const auto tone = [hash](float turn, float saturation, float value) {
    const float hue = static_cast<float>(hash % 360) / 360 + turn;
    return Color::FromHsv(hue - std::floor(hue), saturation, value);
  };
  const Color light = tone(-0.04f, 0.4f, 1), dark = tone(0.06f, 0.75f, 0.42f);  // its depths have another hue
  const int facets = 4 + static_cast<int>(hash / 360 % 4);
  const float half = static_cast<float>(into.width) / 2, part = 2 * 3.14159265f / static_cast<float>(facets);
  constexpr float edge = 0.86f, table = 0.48f, line = 0.035f;
  const auto near = [half](float distance) {
    return std::clamp(1 - std::abs(distance) / (line + 0.5f / half), 0.0f, 1.0f);
  };
  for (int i = 0; i < into.width * into.height; ++i) {
    const float x = (static_cast<float>(i % into.width) + 0.5f) / half - 1,
                y = (static_cast<float>(i / into.width) + 0.5f) / half - 1;
    const float turn = std::atan2(x, y), inside = std::remainder(turn, part);
    const float away = std::hypot(x, y) * std::cos(inside) / std::cos(part / 2);
    const float side = std::cos(turn - inside + 0.7f);  // how much a facet faces the light
    const float gloss = std::clamp(1.1f - 1.6f * std::hypot(x + 0.2f, y - 0.28f), 0.0f, 1.0f);
    float shade = away < table ? 0.55f + 0.45f * gloss + 0.15f * (y - x) : 0.42f + 0.36f * side + 0.5f * (edge - away);
    const float rib = std::hypot(x, y) * std::sin(part / 2 - std::abs(inside));  // between two facets
    shade += 0.3f * std::max(near(away - table), away < table ? 0 : 0.7f * near(rib)) - 0.25f * near(away - edge);
    Color color = Lerp(dark, light, std::clamp(shade, 0.0f, 1.0f));
    color.a = std::clamp((edge - away) * half, 0.0f, 1.0f);
    into.pixels[static_cast<std::size_t>(i)] = Color32::From(color);
  }
}

// Seen from above, with the value on top.
void DrawDie(int value, Texture& into) {
  constexpr float half = 0.84f, round = 0.25f, apart = 0.46f, radius = 0.17f;
  constexpr Vec2 pips[]{{0, 0}, {-1, -1}, {1, 1}, {1, -1}, {-1, 1}, {-1, 0}, {1, 0}};  // odd values have the first
  constexpr Color ivory{0.97f, 0.95f, 0.88f}, black{0.1f, 0.1f, 0.12f}, red{0.85f, 0.15f, 0.15f};
  const float unit = static_cast<float>(into.width) / 2;
  const auto cover = [unit](float inside) { return std::clamp(inside * unit + 0.5f, 0.0f, 1.0f); };
  for (int i = 0; i < into.width * into.height; ++i) {
    const Vec2 at{(static_cast<float>(i % into.width) + 0.5f) / unit - 1,
                  (static_cast<float>(i / into.width) + 0.5f) / unit - 1};
    const float x = std::max(std::abs(at.x) - half + round, 0.0f), y = std::max(std::abs(at.y) - half + round, 0.0f);
    float pip = 0;
    for (int each = 0; each < value; ++each) {
      const Vec2 place = pips[each + 1 - value % 2] * apart;
      pip = std::max(pip, cover(radius - std::hypot(at.x - place.x, at.y - place.y)));
    }
    Color color = Lerp(ivory, value == 1 ? red : black, pip);
    color.a = cover(round - std::hypot(x, y));
    into.pixels[static_cast<std::size_t>(i)] = Color32::From(color);
  }
}

// Lies behind an item: the colour tells its kind, the rim how rare it is.
void DrawFrame(int number, Texture& into) {
  constexpr Color money{0.75f, 0.55f, 0.15f}, chip{0.2f, 0.42f, 0.75f}, item{0.22f, 0.55f, 0.32f},
      weapon{0.62f, 0.26f, 0.22f}, unit{0.45f, 0.3f, 0.66f};
  constexpr Color plain{0.6f, 0.66f, 0.75f}, rare{1, 0.84f, 0.35f}, highest{1, 0.55f, 0.9f};
  constexpr std::pair<Color, Color> looks[]{{money, plain}, {chip, plain},   {item, plain},  {item, rare},
                                            {chip, rare},   {weapon, plain}, {weapon, rare}, {weapon, highest},
                                            {unit, plain},  {unit, rare},    {unit, highest}};
  const auto& [ground, rim] = looks[std::clamp<std::size_t>(static_cast<std::size_t>(number), 0, std::size(looks) - 1)];
  const float half = static_cast<float>(into.width) / 2;
  constexpr float round = 0.3f, width = 0.1f;
  for (int i = 0; i < into.width * into.height; ++i) {
    const float x = (static_cast<float>(i % into.width) + 0.5f) / half - 1,
                y = (static_cast<float>(i / into.width) + 0.5f) / half - 1;
    const float inside =
        round - std::hypot(std::max(std::abs(x) - 1 + round, 0.0f), std::max(std::abs(y) - 1 + round, 0.0f));
    Color color = inside < width ? rim : Lerp(Lerp(ground, {0, 0, 0}, 0.45f), ground, (y + 1) / 2);
    color.a = std::clamp(inside * half, 0.0f, 1.0f);
    into.pixels[static_cast<std::size_t>(i)] = Color32::From(color);
  }
}

void DrawStar(int rarity, Texture& into) {
  const Color color = Theme::OfRarity(rarity);
  const float half = static_cast<float>(into.width) / 2;
  constexpr float part = 2 * 3.14159265f / 5, tip = 0.95f, notch = 0.42f;  // how far the outline is away
  for (int i = 0; i < into.width * into.height; ++i) {
    const float x = (static_cast<float>(i % into.width) + 0.5f) / half - 1,
                y = (static_cast<float>(i / into.width) + 0.5f) / half - 0.95f;
    const float turn = std::abs(std::remainder(std::atan2(x, y), part)), away = std::hypot(x, y);
    // Between a tip and a notch the outline is straight.
    const Vec2 at{away * std::sin(turn), away * std::cos(turn)}, from{0, tip},
        way = Vec2{notch * std::sin(part / 2), notch * std::cos(part / 2)} - from;
    const float outside = ((at.x - from.x) * -way.y + (at.y - from.y) * way.x) / std::hypot(way.x, way.y);
    Color shade = Lerp(color, {}, std::clamp(0.5f - away / 2 + 0.3f * y, 0.0f, 0.6f));
    shade.a = std::clamp(0.5f - outside * half, 0.0f, 1.0f);
    into.pixels[static_cast<std::size_t>(i)] = Color32::From(shade);
  }
}

// Whoever is called by name has a face of his own, whatever else his name means.
bool IsNamed(std::string_view name) { return name.starts_with(Enemy) || name.starts_with(PersonNamed); }
}  // namespace

bool Pictures::Has(std::string_view name) { return !Find(name).value_or("").empty(); }
bool Pictures::AreSame(std::string_view one, std::string_view other) {
  return one == other || (!IsNamed(one) && !IsNamed(other) && Has(one) && Find(one) == Find(other));
}
bool Pictures::IsFrame(std::string_view name) { return Find(name) == ""; }
bool Pictures::IsShape(std::string_view name) { return Shapes::Has(Find(name).value_or("")); }
bool Pictures::IsPerson(std::string_view name) {
  const std::string_view picture = Find(name).value_or("");
  return !picture.empty() && picture[0] >= 'A' && picture[0] <= 'Z';  // a name, no letter of the font
}

const Texture& Pictures::Get(std::string_view name, int size) {
  static const Glyphs glyphs;
  static std::map<std::pair<std::string, int>, Texture> drawn;
  const std::string_view letter = IsNamed(name) || name.starts_with(Drop) ? name : Find(name).value_or("");
  auto [entry, isNew] = drawn.try_emplace({std::string(letter.empty() ? name : letter), size}, "", size, size);
  Texture& texture = entry->second;
  if (!isNew) return texture;
  texture.pixels.assign(static_cast<std::size_t>(size) * size, Color32{0, 0, 0, 0});
  if (name.starts_with(PersonNamed))
    Portraits::Draw(name.substr(PersonNamed.size()), texture);
  else if (IsPerson(name))
    Portraits::Draw(letter, texture);
  else if (name.starts_with(Drop))
    DrawFrame(NumberOf(name), texture);
  else if (letter.starts_with(Weapon))
    Portraits::DrawWeapon(NumberOf(letter), texture);
  else if (letter.starts_with(Enemy))
    Portraits::DrawEnemy(NumberOf(letter), texture);
  else if (Shapes::Has(letter))
    Shapes::Draw(letter, texture);
  else if (letter.starts_with(Die))
    DrawDie(NumberOf(letter), texture);
  else if (letter.starts_with(Star))
    DrawStar(NumberOf(letter), texture);
  else if (letter.empty() || !glyphs.Draw(letter, texture))
    DrawEmblem(name, texture);
  return texture;
}
