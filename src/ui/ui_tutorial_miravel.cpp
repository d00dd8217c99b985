/*
 * Turns a speaker or a face into a name and a picture by using the enum's value as an index into a
 * table, so each table has to keep the order of its enum.
 */
#include "ui/ui_tutorial_miravel.hpp"

#include "content/text_database.hpp"

void UITutorialMiravel::Say(Speaker speaker, const std::string& text) {
  static constexpr const char* Names[]{"", "miravel", "dortan", "halbrecht", "pella", "combatant"};
  balloon->object->SetActive(!text.empty());
  balloon->SetBalloon(Contents::Text::Database::GetString_UI(Names[static_cast<int>(speaker)]), text);
}

void UITutorialMiravel::SetImage(MiravelImageType type) {
  static constexpr const char* Pictures[]{
      "", "t_00_mira2d_0", "t_01_mira2", "t_01_Dortan", "t_01_halbrecht", "t_01_Pella", "", "t_01_mira"};
  std::string_view picture = Pictures[static_cast<int>(type)];
  if (!picture.empty()) miravelImage->SetIdentifier(picture);
}

void UITutorialMiravel::SetIcon(TutorialFaceWindow face) {
  using enum MiravelImageType;
  // None is -1, hence the 1 that is added below: Dortan is 2 and finds entry 3.
  static constexpr MiravelImageType Types[]{none, front3D, side, Dortan, Halbrecht, Pella, none};  // from None on
  MiravelImageType type = Types[static_cast<int>(face) + 1];
  miravelImage->object->SetActive(type != none);
  SetImage(type);
}
