#pragma once
#include "ui/motion/possession.hpp"
#include "ui/ui_balloon.hpp"

// A character of the tutorial who says something. Its dialogs turn the pages.
class UITutorialMiravel : public Component {
 public:
  enum class Speaker : int { None, Miravel, Dortan, Halbrecht, Pella, Combatant };
  enum class MiravelImageType : int { none, front, side, Dortan, Halbrecht, Pella, Combatant, front3D };
  enum class TutorialFaceWindow : int { None = -1, Miravel, MiravelSide, Dortan, Halbrecht, Pella, Combatant };

  Child<AtlasSprite> miravelImage{this, "Image"};
  Child<UIBalloon> balloon{this, "Balloon"};
  Child<CMotion::Possession> balloonMotion{balloon, ""};

  void Say(Speaker speaker, const std::string& text);  // without a text the balloon is hidden
  void SetImage(MiravelImageType type);                // none and Combatant leave the picture alone
  void SetIcon(TutorialFaceWindow face);               // None and Combatant hide it
};
