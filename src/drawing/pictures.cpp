#include "drawing/pictures.hpp"

#include <algorithm>
#include <charconv>
#include <map>
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "base/text.hpp"
#include "drawing/glyphs.hpp"
#include "drawing/portraits.hpp"
#include "drawing/shapes.hpp"

namespace {
constexpr std::string_view Weapon = "weapon ", Enemy = "enemy ";  // and their numbers
constexpr std::string_view PersonNamed = "person ";               // and his name

// The first row with a word of the name counts: things come before places, and places before what is done there.
constexpr struct {
  std::string_view picture, words;
} Table[]{
    {"", "base background frame fader mask bg belt cursor"},  // shows nothing by itself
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
    // What the player wears, here or elsewhere
    {"✅", "d_0051 d_0056"},
    {"☑", "d_0050 d_0055"},
    // Belts over chips
    {"🔗", "d_0076_7"},
    {"👻", "d_0076_9"},
    {"⛔", "d_0076_4 d_0076_5"},
    {"🎖", "d_0076_8"},
    // What chips do for a limited time: better drops, more time, stronger blows, a fuller gauge, less damage
    {"🎁", "01_drop"},
    {"⏳", "02_time"},
    {"💥", "03_attack"},
    {"🔋", "04_gage"},
    {"🛡", "05_damage_cut"},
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
    {"⚪", "cost_blank awake_pip_off"},
    // The levels of an awakening skill, and the skills of a chip that are awake
    {"🔵", "awake_pip_on"},
    {"⭐", "awake_pip_max"},
    {"flame 1", "chipawk_flameicon_s_blue_n chipawk_flameicon_l_blue_n"},
    {"flame 2", "chipawk_flameicon_s_max_n chipawk_flameicon_l_max_n"},
    // Items of the sibling game, and those that can be traded there
    {"🇳", "halvard_mark"},
    {"💱", "dealing_mark"},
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
    {"👍", "ac_osusumebar pickup_mark"},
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
    {"weapon 4", "dagger daggers tdagger knife weapon_04"},
    {"weapon 5", "saber dsaber weapon_05"},
    {"weapon 6", "knuckle knuckles fist weapon_06"},
    {"weapon 7", "gunslash gslash weapon_07"},
    {"weapon 8", "rifle gun weapon_08"},
    {"🔫", "atack_02 shoot"},
    {"weapon 9", "launcher rocket cannon weapon_09"},
    {"weapon 10", "pistol guns machinegun tmachinegun weapon_10"},
    {"weapon 11", "rod staff cane weapon_11"},
    {"weapon 12", "talis weapon_12"},
    {"weapon 13", "wand weapon_13"},
    {"weapon 14", "katana weapon_14"},
    {"weapon 15", "bow weapon_15"},
    {"weapon 16", "boots jboots jet weapon_16"},
    {"weapon 17", "blades dblade weapon_17"},
    {"🪄", "weapon_18 atack_te"},  // leads pets; techniques of chips, and their photon arts
    {"💥", "atack_pa"},
    {"🪓", "axe"},
    {"👘", "armor_01 armor_04 armor_05 armor_06 armor_12"},  // kinds of clothes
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
    {"🐾", "samoner"},
    {"🦸", "hero"},
    {"👻", "phantom"},
    {"🌟", "etoile"},
    {"💎", "luster"},
    {"🧰", "a2"},  // items, which get a share of experience too
    {"🥷", "hunter class vessa"},
    // Elements
    {"🔥", "b_0042 zokusei_01 tuikakouka_01 fire flame ember embers burn awake blast foie gifoie nafoie"},
    {"❄", "b_0044 zokusei_02 tuikakouka_02 ice frost snow freeze cold barta gibarta nabarta"},
    {"⚡", "b_0046 zokusei_03 tuikakouka_03 thunder lightning drive action shock energy zonde gizonde nazonde razonde"},
    {"🍃", "b_0045 zokusei_04 wind leaf grass zan gizan sazan"},
    {"☀", "b_0047 zokusei_05 light sun grantz gigrantz ilgrantz"},
    {"🌘", "b_0043 zokusei_06 dark darkness shadow megido gimegido ilmegido"},
    // Other ailments: panic, poison, mirage and stun
    {"😱", "tuikakouka_04"},
    {"☠", "tuikakouka_05"},
    {"🌀", "tuikakouka_06"},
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
    {"🫖", "kettle"},
    {"🧨", "fuse"},
    {"🍄", "toadstool"},
    {"🐢", "tortoise"},
    {"🦡", "badger"},
    {"🍀", "clover"},
    {"🦉", "owl"},
    {"⏳", "hourglass"},
    {"🐦", "magpie"},
    {"🔎", "lens"},
    {"🌟", "firefly"},
    {"🎡", "wheel"},
    {"🌿", "ivy"},
    {"🦋", "moth"},
    {"🦢", "crane"},
    {"🐋", "whale"},
    {"🐌", "snail"},
    {"🌈", "rainbow"},
    {"⛲", "fountain"},
    {"😈", "imp"},
    {"🥁", "drum"},
    {"🐔", "hen"},
    {"🌶", "pepper"},
    {"🐝", "bee"},
    {"🧭", "compass"},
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
    {"💍", "ring ringskill_icon"},
    {"⭐", "rare rarity itemrare star stars special"},
    {"🥚", "egg pet"},
    {"🍬", "candy parfait jelly"},
    {"👘", "nsc_menubutton_cos costume costumes clothes wear dress coat"},
    {"💿", "disc disk"},
    {"🧪", "potion tonic recovery heal laboratory lab"},
    {"👁", "eye"},
    {"✋", "hand"},
    {"✨", "awaken"},
    {"🌱", "stillawake"},  // and will change its form
    {"🔓", "release unlock"},
    {"🧰", "depot"},
    {"🛟", "assist"},
    {"🧿", "nsc_menubutton_veltrane chip chips"},
    {"📦", "deliveries bundle room box"},
    {"🎁", "gift reward rewards present bonus premium set"},
    // Places and what is done there
    {"🚩", "depart"},
    {"👣", "path"},
    {"👆", "fingertip"},
    {"🔽", "pagenext"},
    {"🔊", "voicemark"},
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
    {"🚪", "login logout leave"},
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
  std::string code = Lower(name.substr(0, name.find(' ')));                    // such as "weapon_01"
  if (code.ends_with("_r")) words.push_back(code.substr(0, code.size() - 2));  // somebody resists it
  words.push_back(std::move(code));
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

// Whoever is called by name has a face of his own, whatever else his name means.
bool IsNamed(std::string_view name) { return name.starts_with(Enemy) || name.starts_with(PersonNamed); }
}  // namespace

bool Pictures::Has(std::string_view name) { return !Find(name).value_or("").empty(); }
bool Pictures::AreSame(std::string_view one, std::string_view other) {
  return one == other || (!IsNamed(one) && !IsNamed(other) && Has(one) && Find(one) == Find(other));
}
bool Pictures::IsFrame(std::string_view name) { return Find(name) == ""; }
bool Pictures::IsShape(std::string_view name) { return Shapes::IsSign(Find(name).value_or("")); }
bool Pictures::IsPerson(std::string_view name) {
  const std::string_view picture = Find(name).value_or("");
  return !picture.empty() && picture[0] >= 'A' && picture[0] <= 'Z';  // a name, no letter of the font
}

const Texture& Pictures::Get(std::string_view name, int size) {
  static std::map<std::pair<std::string, int>, Texture> drawn;
  const std::string_view letter = IsNamed(name) ? name : Find(name).value_or("");
  auto [entry, isNew] = drawn.try_emplace({std::string(letter.empty() ? name : letter), size}, "", size, size);
  Texture& texture = entry->second;
  if (!isNew) return texture;
  texture.pixels.assign(static_cast<std::size_t>(size) * size, Color32{0, 0, 0, 0});
  if (name.starts_with(PersonNamed))
    Portraits::Draw(name.substr(PersonNamed.size()), texture);
  else if (IsPerson(name))
    Portraits::Draw(letter, texture);
  else if (letter.starts_with(Weapon))
    Portraits::DrawWeapon(NumberOf(letter), texture);
  else if (letter.starts_with(Enemy))
    Portraits::DrawEnemy(NumberOf(letter), texture);
  else if (!Shapes::Draw(letter, texture) && !Glyphs::Draw(letter, texture))
    Shapes::DrawEmblem(name, texture);
  return texture;
}
