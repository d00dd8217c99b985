/*
 * Turns scene objects into names that Pictures can look up, going by their components, sprite
 * identifiers and the texts around them. OfIcon tries special cases in order and falls back on
 * TextBeside, whose answer need not have a picture. OfControl and OfWords return only names that
 * Pictures::Has accepts, or else an empty string. RepeatsItem runs OfIcon on two icons and
 * compares the results, while GroundOf stands apart and picks a constant background tile by sprite
 * identifier.
 */
#include "drawing/picture_choice.hpp"

#include <algorithm>
#include <cctype>

#include "base/format.hpp"
#include "drawing/pictures.hpp"
#include "drawing/theme.hpp"
#include "drawing/tiles.hpp"
#include "engine/caption.hpp"
#include "engine/text_mesh.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/large_picture.hpp"
#include "ui/lists/item_picture.hpp"
#include "ui/lists/place_picture.hpp"
#include "ui/screen_anchor.hpp"
#include "ui/ui_balloon.hpp"
#include "ui/ui_button.hpp"
#include "ui/ui_tutorial_miravel.hpp"
#include "ui/ui_tutorial_photo.hpp"
#include "ui/word_picture.hpp"

namespace {
// Matches the rows pet_0 to pet_5 in pictures.cpp: icon 8 gives 8 % 6 = 2, so pet_2. A name such
// as pet_6 would match only the word "pet" and show the egg.
constexpr int PetKinds = 6;
constexpr int CardDepth = 3;  // between an icon and the card that it is on

bool IsChip(const ItemIconManager::Picture& picture) {
  using enum ItemIconManager::TargetID;
  return picture.kind == Definition::Item::KindID::Chip && (picture.target == ChipSmall || picture.target == ChipLarge);
}

// What an item is called on its card tells what its picture shows.
std::string TextBeside(const SceneObject& object) {
  // The item's own name wins. Otherwise the climb starts at the nearest parent, so that a close
  // text is found before one elsewhere on the card, and the object's name is the last resort.
  if (const auto* item = object.Get<ItemPicture>(); item && !item->GetItemName().empty()) return item->GetItemName();
  const SceneObject* card = object.Parent();
  for (int i = 0; i < CardDepth && card; ++i, card = card->Parent())
    for (TextMesh* mesh : card->GetAllBelow<TextMesh>()) {
      const SceneObject* holder = mesh->object->Parent();
      if (holder != card && holder->Get<UIButton>()) continue;  // says what another control does
      // More than two letters are needed, so "Lv 50" is passed over and "Sword" is taken.
      if (std::string text = mesh->PlainText();
          std::ranges::count_if(text, [](unsigned char letter) { return std::isalpha(letter); }) > 2 && text != "New")
        return text;
    }
  return object.name;
}
}  // namespace

std::string PictureChoice::OfIcon(const SceneObject& icon) {
  const auto* atlas = icon.Get<AtlasSprite>();
  if (icon.Get<UITutorialPhoto>()) return "miravel";  // who explains it
  // Must come before the uses of atlas below, which don't check it again.
  if (!atlas || Tile::Of(icon)) return "";
  if (icon.Get<PageNextIcon>()) {  // or who speaks, unless he stands beside it
    const SceneObject* around = icon.Parent()->Parent();
    const auto* speaker = around ? around->Get<UITutorialMiravel>() : nullptr;
    const bool isSeen =
        speaker && speaker->miravelImage->object->IsActive() && !speaker->miravelImage->atlasIdentifier.empty();
    // If none of these holds, the icon goes on to the rules below, as any other.
    if (isSeen || (around && around->Get<UIButton>()) || !Pictures::Has(TextBeside(icon))) return "pagenext";
  }
  const auto* item = icon.Get<ItemPicture>();
  if (atlas->atlasIdentifier == "d_0079" && (!item || item->GetItemName().empty())) return "empty";  // for a child chip
  if (item) {
    const auto& picture = item->GetPicture();
    if (picture.target == ItemIconManager::TargetID::Weapon && !item->GetItemName().empty())
      return Format("weapon_{0:00}", static_cast<int>(picture.type));
    if (picture.target == ItemIconManager::TargetID::Addon && !item->GetItemName().empty())
      return Format("unit_{0:00}", static_cast<int>(picture.type));
    // The word before the number must stay as in pictures.cpp, where it marks a face drawn by
    // number and not looked up in the table.
    if (picture.target == ItemIconManager::TargetID::Enemy) return "enemy " + std::to_string(picture.icon);
    if (picture.target == ItemIconManager::TargetID::PetSmall) return "pet_" + std::to_string(picture.icon % PetKinds);
    if (picture.target == ItemIconManager::TargetID::MagSmall) return "mag";
    if (IsChip(picture) && picture.type == Definition::Item::TypeID::SpecialVessa && !item->GetItemName().empty())
      return "person " + item->GetItemName();  // who lives in it
    // Some names say nothing here, as those in Japanese.
    if (picture.target == ItemIconManager::TargetID::Costume && !item->GetItemName().empty() &&
        !Pictures::Has(item->GetItemName()))
      return "costume";
  }
  if (atlas->atlasIdentifier == "ui_item_1019999") return "help";  // an enemy whom the player doesn't know
  // The identifier comes first because Pictures matches as a whole only what stands before the
  // first space, such as "d_0107_1".
  const std::string name = atlas->atlasIdentifier + " " + icon.name;
  return item || !Pictures::Has(name) ? TextBeside(icon) : name;
}

std::string PictureChoice::OfControl(const SceneObject& control) {
  for (auto* sprite : control.GetAllBelow<AtlasSprite>())
    if (sprite->object != &control && !sprite->atlasIdentifier.empty()) return "";
  const auto* button = control.Get<UIButton>();
  const auto* view = control.Get<PlacePicture>();
  if (view && !view->name.empty()) return "";
  if (control.GetBelow<ItemPicture>() || control.GetBelow<LargePicture>() || control.GetBelow<UIBalloon>() ||
      (button && button->GetPurpose() == UIButton::Purpose::LeadsBack))
    return "";
  const auto* title = control.GetBelow<TextMesh>();
  const std::string says = title ? title->PlainText() : Caption(control);
  // Comes before the test for short texts, so that "HP" still gets its heart.
  if (Pictures::Has(says)) return says;
  // An arrow, "Yes" or "Page 1 of 2" says it all.
  const bool hasNumber = std::ranges::any_of(says, [](unsigned char letter) { return std::isdigit(letter); }),
             hasWords =
                 std::ranges::any_of(says, [](unsigned char letter) { return std::isalpha(letter) || letter > 127; });
  // "Page 1 of 2" has both digits and words, "<" has neither, and "Yes" is under four bytes. A
  // bare "12" passes and leaves the choice to the control's name.
  if (title && !says.empty() && (hasNumber == hasWords || (hasWords && says.size() < 4))) return "";
  // These names tell where the button is, not what it is for.
  const std::string_view name = control.name;
  // Without this, a name like UIStoryNextButton would match "story" and show a book.
  const bool isAnswer = name.starts_with("UIDialog") || name.starts_with("UIStory");
  return !isAnswer && Pictures::Has(name) ? control.name : "";
}

std::string PictureChoice::OfWords(const WordPicture& picture) {
  // The shown text takes precedence over the wanted one.
  for (std::string name : {picture.ShownText(), picture.Wanted()})
    if (Pictures::Has(name)) return name;
  return "";
}

const Tile* PictureChoice::GroundOf(const SceneObject& object) {
  constexpr Color orange{0.95f, 0.6f, 0.1f};
  constexpr Color lit = Lerp(Theme::Row, orange, 0.3f);
  // Static, since callers get pointers to these tiles and the constant table below holds
  // references to them.
  static constexpr Tile chosen{{}, lit, lit, orange}, boosted{{}, Theme::Row, Theme::Row, Theme::Title};
  static constexpr std::pair<std::string_view, const Tile&> grounds[]{
      {"d_0062_1", chosen}, {"d_0062_2", chosen}, {"d_0130", boosted}};
  const auto* atlas = object.Get<AtlasSprite>();
  const std::string_view name = atlas ? std::string_view(atlas->atlasIdentifier) : "";
  const auto* known = std::ranges::find(grounds, name, [](auto& ground) { return ground.first; });
  if (known == std::end(grounds)) return nullptr;
  const bool isButton = object.Get<UIButton>();  // whose own colour tells its state
  // Tiles are told apart by address. A button loses only the chosen ground and keeps the boosted
  // one.
  return &known->second == &chosen && isButton ? nullptr : &known->second;
}

bool PictureChoice::RepeatsItem(const SceneObject& icon) {
  const SceneObject* card = icon.Parent();
  for (int i = 0; i < CardDepth && card; ++i, card = card->Parent()) {
    // The nearest level with an item decides. "Sword" and "weapon_01" count as the same, since
    // both lead to the row "weapon 1", but enemies and persons must match by their full names.
    if (auto* item = card->GetBelow<ItemPicture>()) return Pictures::AreSame(OfIcon(icon), OfIcon(*item->object));
    if (card->Get<ScreenAnchor>()) break;  // beyond it lies another part of the screen
  }
  return false;
}
