/*
 * Declares the pages on which the player says what he looks for, and the row of buttons that leads
 * from one way of searching to another. The windows hold controls, while the conditions live in a
 * MarketWish of the caller, which Show draws and MessageControl changes. The text list serves both
 * for fixed choices and for names that were looked for, and shows or hides its pager accordingly.
 */
#pragma once
#include <optional>

#include "scenes/lobby/market/step_field.hpp"
#include "scenes/lobby/market/wish.hpp"
#include "ui/lists/list_window.hpp"
#include "ui/lists/pager.hpp"
#include "ui/ui_text_field.hpp"
#include "ui/ui_toggle_button.hpp"

// The ways to search. Each page of a search leads to the others.
enum class SearchRoad { Leave, Detail, Easy, History };

struct SearchRoads : Component {
  Child<UICommonButton> detail{this, "UI_DetailSearchButton"}, easy{this, "UI_SimpleSearchButton"},
      history{this, "UISearchHistoryButton"};
  Child<UICommonButton> clear{this, "UIConditionClearButton"};

  void Show(SearchRoad road);
  std::optional<SearchRoad> Chosen(std::string_view message) const;
  void OnBuilt() override;
};

// What the detailed search asks for.
class ConditionWindow : public CMotion::Possession {
 public:
  Child<SearchRoads> roads{this, "Roads"};
  // Members are built in the order of their declaration, so a group such as this stands before the
  // controls that name it as their parent.
  Child<SceneObject> names{this, "Names"};
  Child<UITextField> itemName{names, "UIItemNameField"};
  Child<UICommonButton> findItem{names, "UIItemNameButton"}, abilities{names, "UIAbilityNameButton"};
  Child<SceneObject> lists{this, "Lists"};
  Child<UICommonButton> category{lists, "UICategoryButton"}, sort{lists, "UISubCategoryButton"},
      trait{lists, "UIAttributeButton"};
  Child<SceneObject> numbers{this, "Numbers"};
  // By place: attribute, grind, number of abilities, rarity. The code that fills and reads them
  // relies on this order.
  Children<StepField> steps{numbers, "Step", 4};
  Child<UICommonButton> many{numbers, "Many"}, only{numbers, "Only"};
  Child<UICommonButton> potential{numbers, "UIPotentialSwitchButton"};
  Child<TextMesh> from{this, "From/Text", [](TextMesh& part) { part.text = "Price from"; }};
  Child<UITextField> minPrice{this, "From/UIMinValueField"};
  Child<TextMesh> to{this, "To/Text", [](TextMesh& part) { part.text = "Price up to"; }};
  Child<UITextField> maxPrice{this, "To/UIMaxValueField"};
  Child<UICommonButton> byListing{this, "UIExhibitionSearchButton"}, byPrice{this, "UIPriceSearchButton"};

  void Show(const MarketWish& wish);
  // What the player has typed, counted and switched.
  void MessageControl(std::string_view message, MarketWish& wish);
  void OnBuilt() override;
};

// Parts of the names of abilities that an item must have.
struct AbilityWindow : CMotion::Possession {
  struct Slot : Component {
    Child<UITextField> field{this, "UIAbilityNameField"};
    Child<UICommonButton> find{this, "UIAbilityNameButton"};
  };
  // Matched by index with the abilities of a wish.
  Children<Slot> slots{this, "Ability", 4};

  void OnBuilt() override;
};

struct TextRow : Component {
  static constexpr const char* Name = "Row";
  static constexpr float Height = 80;

  Child<UICommonButton> button{this, "SelectListItem"};
  // The number in the name tells the rows apart when a press comes in: 3 makes it SelectListItem3.
  void SetNumber(int number) { button->object->name += std::to_string(number); }
};

// Texts of which the player chooses one. Names that were looked for come in pages.
class TextListWindow : public ListWindow<TextRow> {
 public:
  // Stays hidden unless the list is a step through the catalogue, which switches it on.
  Child<SearchRoads> roads{head, "Roads", Hidden};
  Child<TextMesh> notFound{this, "NotFound", Hidden};
  Child<Pager> pager{this, "Pager", Hidden};

  void Show(std::vector<std::string> texts, const std::string& nothing = {});  // what is said when there is none
  std::optional<int> Touched(std::string_view message);                        // turns pages too
  void OnBuilt() override;

 private:
  void ShowPage();
  // The whole list, of which the rows show one page.
  std::vector<std::string> texts_;
  // Not below 1, also for an empty list.
  int perPage_ = 1;
};

struct HistoryRow : Component {
  static constexpr const char* Name = "Search";
  static constexpr float Height = 173;

  Child<TextMesh> category{this, "Category"}, item{this, "Item"};  // with the date, and with the price
  Child<SceneObject> conditions{this, "Conditions"};
  Child<AtlasSprite> rarityStar{conditions, "Star"};
  Child<TextMesh> conditionText{conditions, "Text"};
  Child<UICommonButton> button{this, "HistoryListItem"};
  void SetNumber(int number) { button->object->name += std::to_string(number); }
  void Show(const MarketWish::Param& search);
};

// The rows follow the order of MarketHistory::Searches(), so the number of a row is also the place
// of its search.
struct HistoryWindow : ListWindow<HistoryRow> {
  Child<SearchRoads> roads{head, "Roads"};

  void Show();
  void OnBuilt() override;
};
