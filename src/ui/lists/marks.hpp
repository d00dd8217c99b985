#pragma once
#include <algorithm>
#include <cmath>
#include <optional>
#include <string>

#include "definitions/item.hpp"
#include "engine/clip_player.hpp"
#include "engine/clock.hpp"
#include "engine/control.hpp"
#include "engine/text_mesh.hpp"
#include "model/item/common_data.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/motion/possession.hpp"

// What cards and lists show on the pictures of items and chips. Signs, in signs.hpp, stand beside texts.

// What a card tells about its item or chip. A screen leaves out what doesn't matter there:
//   Child<ChipPalette> card{this, "Chip", [](ChipPalette& part) { part.signs.isLocked = false; }};
struct CardSigns {
  bool isWorn = true, isLocked = true;
  bool isNew = true;       // on a belt, which also tells that there is no room for it, or what can be done with it
  bool isMastered = true;  // the player gets all that it can give
  bool isChanged = true;   // a weapon looks like another one
  bool hasStory = true;    // of a chip, and that it was awakened
  bool hasValue = true;    // the level of a chip, or what else its list goes by
};

// A frame around a picture, a list or a panel. Nobody has drawn one, so that it is a line of that colour.
struct Outline : Component {
  static constexpr Color None{0, 0, 0, 0}, Gold{1, 0.88f, 0.6f};

  Color color = None;
};

// Around weapons and units that were awakened, and around gamma weapons.
struct GradeFrame : Outline {
  static constexpr Color Awakened{0.75f, 0.5f, 1}, Gamma{0.4f, 1, 0.5f};
  void Show(const Parameter::Item::CommonData& item);
};

// Whether another span of that many seconds has passed with this frame. Effects that are replayed on the cards of a
// list go by it, so that they are in step.
inline bool IsBeat(float seconds) {
  return std::floor(Clock::Now() / seconds) != std::floor((Clock::Now() - Clock::Delta()) / seconds);
}

// How much is seen now of marks such as "new" on the entries of a list: they come and go, all together.
float PulsingAlpha();
std::size_t Pulses();  // how many times they have come so far
struct PulsingMark : Component {
  Child<AtlasSprite> sprite{this, ""};
  void OnFrame() override { sprite->color.a = PulsingAlpha(); }
};

// Says in a word, a sign or a number that there is something new. On a plate of its own colour it says anything.
struct Badge : TextMesh {
  std::optional<Color> plate;
};
struct PulsingText : Badge {
  void OnFrame() override { color.a = PulsingAlpha(); }
};

// Lies across a picture and comes anew every two seconds. The set-up step gives it a word:
//   Child<Belt> iconNew{this, "New", Says("New")};
struct Belt : CMotion::Possession {
  bool isStill = false;
  void OnFrame() override {
    Possession::OnFrame();
    if (!isStill && IsBeat(2)) SelectPlay(0);
  }
};
inline auto Says(const char* word) {
  return [word](Belt& belt) {
    belt.object->Demand<Badge>("Text")->text = word;
    belt.object->SetActive(false);
  };
}

// Shows that part of the atlas, or hides the mark when there is none.
void ShowMark(AtlasSprite& mark, const std::string& identifier);

// A number in pictures of digits: the prefix and the digit name a part of the atlas.
class AtlasNumber : public Component, public PicturedText {
 public:
  std::string prefix;
  int highest = 9999;  // that there are places for
  Color color;

  void Show(int value, int minDigits = 1);  // with zeros in front
  void Hide() { object->SetActive(false); }
  std::string ShownText() const override { return text_; }

 private:
  std::vector<Handle<AtlasSprite>> digits_;
  std::string text_;
};

// The rarity of an item.
class RarityBadge : public AtlasNumber {
 public:
  RarityBadge() { prefix = "itemrare_"; }
  std::string ShownText() const override { return "★" + AtlasNumber::ShownText(); }
};

// The glow around what is rare. It comes anew every three seconds.
class ChipRarityEffect : public Component {
 public:
  enum class EffectKinds { Rare, SuperRare, UltraRare };
  static std::optional<EffectKinds> MakeEffectKindsOrNull(int rarity, Definition::Item::KindID kind);

  void Show(int rarity, Definition::Item::KindID kind);
  void Hide() { Show(0, {}); }
  float Light() const { return kind_ ? std::max(1 - age_, 0.0f) : 0; }  // how much of it is seen now
  void OnFrame() override;

 private:
  void Play();

  Child<ClipPlayer> effects_[3]{
      {this, "Rarity_7_9", Hidden}, {this, "Rarity_10over", Hidden}, {this, "Rarity_13over", Hidden}};
  std::optional<EffectKinds> kind_;
  float age_ = 0;  // seconds since it has begun
};
