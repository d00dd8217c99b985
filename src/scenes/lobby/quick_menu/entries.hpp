#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "definitions/scene_request.hpp"
#include "engine/math.hpp"
#include "model/quick_menu.hpp"

// A button of the quick menu: what it shows, and where it leads. A new one is one more row of the table.
struct QuickMenuEntry {
  using Scene = Definition::Scene::Name;
  using Request = Definition::Scene::Request;
  enum class List {
    None,
    Anywhere,  // buttons of the screens themselves, which the menu answers for them
    Bar,
    Quest,
    Formation,
    Shop,
    Linkage,
    Other,
    Sale,
    System,
    Community,
    Title
  };

  List list;
  std::string_view name;  // of the button and so of its message
  std::string_view text;  // a text of the interface; none: the name says it
  std::string_view icon;
  Scene scene;
  Request request;
  struct More {
    List opens = List::None;                                            // in place of a scene
    bool (*isOffered)() = nullptr;                                      // always
    std::string (*mark)() = nullptr;                                    // what is worth a look; empty for nothing
    void (*onChosen)(Parameter::QuickMenu::SceneParameter&) = nullptr;  // may change the order
    bool (*isRefused)() = nullptr;                                      // looks so; a press tells why
    Color32 color{25, 175, 225};
  } more;
};

namespace QuickMenuEntries {
using List = QuickMenuEntry::List;

std::vector<const QuickMenuEntry*> Of(List list);  // those that are offered now
const QuickMenuEntry* Find(List list, std::string_view name);
std::string MarkOf(std::string_view name);  // of one that is there anywhere
std::string_view TitleOf(List list);        // a text of the interface

// The button of the bar under which the player finds that list or that screen; none for no button.
std::string_view ButtonOf(List list);
std::string_view ButtonOf(std::string_view scene, QuickMenuEntry::Request request);
}  // namespace QuickMenuEntries
