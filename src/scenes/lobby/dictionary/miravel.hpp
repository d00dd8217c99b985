#pragma once
#include <string>
#include <vector>

#include "content/identifiers.hpp"
#include "engine/clip_player.hpp"
#include "net/messages/chip_dictionary.hpp"
#include "scenes/lobby/dictionary/dict_chip_window.hpp"
#include "ui/ui_balloon.hpp"

// What Miravel says, a line for each touch.
struct MiravelLine {
  std::string text;
  std::string image, anim;  // how she looks meanwhile; "-1" for no movement
};
using MiravelTalk = std::vector<MiravelLine>;

namespace MiravelTalks {
// On an occasion, for a player who has cleared so many areas and discovered so many chips.
MiravelTalk Of(Contents::TextID occasion, int clearedAreas, int discovered);
// What there is to know about a chip.
MiravelTalk About(const Parameter::ChipDictionary::ChipDataForDictionary& entry);

// She talks about one of the chips that are new; none when she has nothing to say.
struct Comment {
  DictEntry chip;
  MiravelTalk talk;
};
Comment OnOneOf(const std::vector<Tarvex::Common::O::Response::NewChipInfo>& chips);
}  // namespace MiravelTalks

// She looks after the dictionary. Beside her is what she talks about.
class MiravelWindow : public CMotion::Possession {
 public:
  Child<AtlasSprite> miravelImage{this, "Miravel"};
  Child<DictChip> selectChip{this, "SelectChip", Hidden};
  Child<DictMaterialChipList> materials{this, "Materials", Hidden};
  Child<UIButton> miravelTalk{this, "MiravelTalk"};
  Child<UIBalloon> balloon{miravelTalk, "Balloon"};
  Child<TextMesh> researchEffect{this, "ResearchEffect", Hidden};

  void Show(const MiravelLine& line);
  void ShowChip(const DictEntry& entry);     // none: no chip
  void ShowSubject(const DictEntry& entry);  // the chip, or what it is made from as long as it isn't discovered
  void ShowNothing();
};
