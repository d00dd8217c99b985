#pragma once
#include <string>

#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"

namespace Tarvex::Common::O::Leisure {
struct LeisureInfo;
}

// What the player has for the games of the leisure menu.
class LeisureInfoViewer : public Component {
 public:
  enum class ViewType { mini, full };  // full: also what starts a game, and when there is more of it

  void Show(ViewType mode, const Tarvex::Common::O::Leisure::LeisureInfo& info);

 private:
  struct Top : Group {
    using Group::Group;
    Child<TextMesh> LP_text{this, "Games"}, PlaycountRecovery{this, "Refill"}, SpecialLP_text{this, "SpecialTickets"};
  } top_{this, "Top"};
  Child<TextMesh> mini_coin_text_{this, "Coins"};
};

std::string RefillTime(const Tarvex::Common::O::Leisure::LeisureInfo& info);  // "5:03"
