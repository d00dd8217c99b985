/*
 * Looks up the name of a stage's background picture; a stage that isn't found leaves the name
 * empty.
 */
#include "ui/lists/place_picture.hpp"

#include <utility>

#include "content/text_database.hpp"

void PlacePicture::Show(const std::string& stage, std::string ofEntry) {
  using namespace Contents;
  const auto row = Text::Database::GetInformation_Name(TextID::Name_QuestCounterBG, stage);
  name = row ? row->Name : "";
  entry = std::move(ofEntry);
}
