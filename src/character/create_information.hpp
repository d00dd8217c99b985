#pragma once
#include "net/messages/character.hpp"

// A new character while it is being made: what the server will be sent, and the face that was chosen for it.
struct CharacterCreateInformation : Tarvex::Common::O::Character::CharaBasicInfo {
  enum class CharacterType { Type1, Type2, Type3, Max, None = -1 };

  CharacterCreateInformation();

  CharacterType CharaType = CharacterType::Type1;
  // Takes over the looks that go with race, gender and face. There are three for each race and gender.
  void ReplaceInformation();
  // The same for one of the three faces by its number and paint, for screens that let players choose it by itself.
  void ReplaceInformationFace(int face, int facePaint);
  // A character that the server has refused: the choices are the player's again.
  void TakeBack(const CharaBasicInfo& character);
};
