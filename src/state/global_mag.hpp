#pragma once
#include "definitions/color_indexer.hpp"
#include "engine/math.hpp"
#include "model/mag.hpp"

// The character's mags, by their place in the list.
class GlobalMag {
 public:
  struct Mag {
    Parameter::Mag::Personal Personal;
    Parameter::Mag::Amass Amass;
    Parameter::Mag::Action Action;
  };
  std::vector<Mag> Mags;
  Mag BeforeFood;  // what the last feeding has changed

  void SetMags(const std::vector<Tarvex::Common::O::Mag::MagParam>& mags);
  void CheckGiveFoodMagResponse(int magID, const Tarvex::Common::O::Mag::MagParam& mag);  // it was fed

  DateTime startTime;      // from which on their energy runs down
  void UpdateMagEnergy();  // in every frame that shows it

  // A mag without a colour of its own wears that of its owner's clothes. The figure tells of those that are no items.
  Color GetMagColor(int magID) const;
  Parameter::Player::ColorIndexer magOuterColor, magSetWearColor;  // red, green and blue from 0 to 255
  int magSetWearAssign = 0;

  int downDeviceType = -1;  // the skill that a device is to lower, as the server counts them; -1 for none

  static const char* GetAssginSAA(int superAutoAction);  // key of its name
};
