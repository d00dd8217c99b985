/*
 * Puts into words what an object shows. The table of captions is asked first; without an entry
 * there the object's name is cut into words, and a name without telling words is used whole. The
 * prefix for numbers takes the same path, but stays empty where the text or a control above it
 * already speaks.
 */
#include "engine/caption.hpp"

#include <algorithm>
#include <cctype>

#include "engine/control.hpp"
#include "engine/scene_object.hpp"

namespace {
std::span<const PictureCaption> pictures;

std::string_view Pictured(const SceneObject& object) {
  const SceneObject* parent = object.Parent();
  for (auto& [name, says] : pictures) {
    const std::size_t slash = name.find('/');
    if (slash == name.npos ? std::string_view(object.name).starts_with(name)
                           : parent && parent->name == name.substr(0, slash) && object.name == name.substr(slash + 1))
      return says;
  }
  return {};
}

// "DPSQuest" are two words.
bool IsBeginOfWord(std::string_view name, std::size_t i) {
  const auto isLower = [&](std::size_t at) {
    return at < name.size() && std::islower(static_cast<unsigned char>(name[at]));
  };
  // The Q of "DPSQuest" begins a word because a small letter follows; P and S stand between
  // capitals. The caller starts at 1, so i - 1 doesn't wrap.
  return std::isupper(static_cast<unsigned char>(name[i])) && (isLower(i - 1) || isLower(i + 1));
}

// The words of its name that say something.
std::string Words(const SceneObject& object) {
  constexpr std::string_view noise[] = {"Goto", "Dialog", "Button", "Num", "Txt", "Text", "Value", "Tab"};
  std::string_view name = std::string_view(object.name).substr(0, object.name.find("(Clone)"));
  if (name.starts_with("UI")) name.remove_prefix(2);
  std::string words;
  while (!name.empty()) {
    std::size_t end = 1;
    while (end < name.size() && name[end] != '_' && !IsBeginOfWord(name, end)) ++end;
    std::string_view word = name.substr(0, end);
    name.remove_prefix(end);
    if (word.starts_with('_')) word.remove_prefix(1);
    // Controls of a list are numbered.
    const std::string_view kind = word.substr(0, word.find_last_not_of("0123456789") + 1);
    // "01_GamePlay" gives "Game Play", but a name that is just "01" keeps its number.
    const bool isFirstNumber = kind.empty() && words.empty() && !name.empty();  // "01_GamePlay"
    if (!word.empty() && !isFirstNumber && std::ranges::find(noise, kind) == std::end(noise))
      words += (words.empty() ? "" : " ") + std::string(word);
  }
  return words;
}
}  // namespace

void SetPictureCaptions(std::span<const PictureCaption> captions) { pictures = captions; }

std::string Caption(const SceneObject& object) {
  if (const auto says = Pictured(object); !says.empty()) return std::string(says);
  std::string words = Words(object);
  return words.empty() ? object.name : words;
}

std::string CaptionOfNumber(const SceneObject& object, std::string_view text) {
  bool saysWhat = std::ranges::any_of(text, [](unsigned char letter) { return std::isalpha(letter) || letter > 127; });
  const auto says = Pictured(object);
  // A caption of one space silences the number. A text with letters, or bytes beyond ASCII, gets
  // only a caption that ends in a colon.
  if (text.empty() || says == " " || (saysWhat && !says.ends_with(':'))) return "";
  if (!says.empty()) return std::string(says) + (says.ends_with(':') ? " " : ": ");
  const SceneObject* parent = object.Parent();
  if (parent && parent->Get<Control>()) return "";
  // "Value_Txt" has no words of its own, so its parent's caption stands in.
  return Caption(parent && Words(object).empty() ? *parent : object) + ": ";
}
