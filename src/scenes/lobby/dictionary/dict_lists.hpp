/*
 * Two lists for the dictionary page, each made of a row type and a window that keeps the data it
 * shows: the categories, and the presents for discoveries. The scene fills a window through Show
 * or Setup and then offers it the messages of presses, which Touched turns back into the data
 * behind the row.
 */
#pragma once
#include "net/messages/chip_dictionary.hpp"
#include "scenes/lobby/dictionary/dict_chip_window.hpp"
#include "ui/lists/list_window.hpp"
#include "ui/lists/reward_item.hpp"

struct ChipDictionaryCategoryListItem : Component {
  static constexpr const char* Name = "ChipCategoryListItem";
  static constexpr float Height = 110;

  Child<UICommonButton> button{this, ""};
  Child<TextMesh> categoryName{this, "Name"}, categoryExplain{this, "Explain"};
};

// The categories of the dictionary.
class ChipDictionaryCategoryWindow : public ListWindow<ChipDictionaryCategoryListItem> {
 public:
  using Category = Tarvex::Common::O::Response::ChipDictionaryCategoryStruct;

  void Show(std::vector<Category> categories);
  // The result is a pointer, so it lasts no longer than the data it points to. CoBrowse takes its
  // category by value for that reason.
  const Category* Touched(std::string_view message) const;  // none: no category has sent it

 private:
  std::vector<Category> categories_;
};

struct DictPresentListItem : Component {
  static constexpr const char* Name = "DictPresentListItem";
  static constexpr float Height = 110;

  Child<TextMesh> RequestNumText{this, "RequestNum"}, PresentNameText{this, "PresentName"};
  Child<TextMesh> PresentNumText{this, "PresentNum"};
  Child<TextMesh> achievement{this, "Achievement"};
  Child<UILongPressButton> button{this, "Icon"};
  Child<RewardItem> icon{button, ""};

  // This appends, so it may run once for each row: with number 12 a button named Icon becomes
  // Icon12, and a second call would add more digits.
  void SetNumber(int number) { button->object->name += std::to_string(number); }
};

// What the player gets for discovering chips, in two lists.
class DictPresentWindow : public ListWindow<DictPresentListItem> {
 public:
  using Present = Parameter::ChipDictionary::ChipDictionaryPresent;

  Child<UICommonButton> btnStill{head, "UIStillButton"}, btnYet{head, "UIYetButton"};

  void Setup(std::vector<Present> still, std::vector<Present> yet, int discovered);
  bool MessageControl(std::string_view message);      // the other list; false: it is for somebody else
  DictEntry Touched(std::string_view message) const;  // none: no chip has sent it

 private:
  void Show(bool isYet);
  void Fill(DictPresentListItem& row, const Present& present) const;
  const std::vector<Present>& Current() const { return isYet_ ? yet_ : still_; }

  std::vector<Present> still_, yet_;
  bool isYet_ = false;
};
