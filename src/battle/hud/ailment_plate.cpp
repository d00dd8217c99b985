/*
 * Turns an ailment's number into an icon and a text, and touches the plate only when the number
 * changes.
 */
#include "battle/hud/ailment_plate.hpp"

#include "content/text_database.hpp"
#include "engine/text_mesh.hpp"

const char* AilmentPlate::WordOf(int ailment) {
  constexpr const char* words[]{"burn", "freeze", "shock", "mirage", "poison", "panic", "stan"};
  // As an unsigned number, -1 lies far beyond the table, so one comparison rejects both ends.
  const auto index = static_cast<std::size_t>(ailment);
  return index < std::size(words) ? words[index] : nullptr;
}

void AilmentPlate::Show(int ailment) {
  if (ailment == shown_) return;
  shown_ = ailment;
  const char* word = WordOf(ailment);
  object->SetActive(word);
  if (!word) return;
  // In the order of the words, since the same number picks from both.
  constexpr const char* icons[]{"tuikakouka_01", "tuikakouka_02", "tuikakouka_03", "tuikakouka_06",
                                "tuikakouka_05", "tuikakouka_04", "tuikakouka_07"};
  icon_->SetIdentifier(icons[ailment]);
  name_->text = Contents::Text::Database::GetString_UI("player_abnormal_" + std::string(word) + "_01");
}
