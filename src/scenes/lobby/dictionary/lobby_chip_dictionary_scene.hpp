#pragma once
#include "framework/scene/menu_base_scene.hpp"
#include "scenes/lobby/dictionary/dict_lists.hpp"
#include "scenes/lobby/dictionary/miravel.hpp"

// What there is besides the categories: Miravel, the presents for discoveries and a chip that she recommends.
struct DictionaryRoom : CMotion::Possession {
  Child<TextMesh> restInfo{this, "RestInfo"};
  Child<UICommonButton> miravelTouch{this, "MiravelTouch"}, present{this, "MiravelPresent"};
  Child<TextMesh> miravelName{miravelTouch, "Text"};
  Child<TextMesh> presentText{present, "Text", [](TextMesh& part) { part.text = "Presents"; }};
  Child<UILongPressButton> pickup{this, "ChipPickup"};
  Child<DictPickupChip> pickupChip{pickup, ""};
};

// Where Miravel shows the dictionary. She tells what has been discovered since the last visit.
class LobbyChipDictionaryScene : public MenuBaseScene {
 public:
  MenuLayout layout{world2D, ""};
  Child<ChipDictionaryCategoryWindow> categoryList{world2D, "CategoryWindow", Hidden};
  Child<DictionaryRoom> room{world2D, "DictionaryRoom", Hidden};
  Child<DictChipWindow> chipWindow{world2D, "DictChipWindow", Hidden};
  Child<DictPresentWindow> presents{world2D, "DictPresentWindow", Hidden};
  Child<MiravelWindow> miravel{world2D, "MiravelWindow", Hidden};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton"};

  void CallStart() override { Begin("", CoShow()); }

 private:
  using Category = Tarvex::Common::O::Response::ChipDictionaryCategoryStruct;

  Task CoShow();
  Task CoEnter();
  Task CoReportNewChips();
  TaskOf<bool> CoTop();             // false: the player leaves
  bool IsOver(const Press& press);  // the page: the player goes back or to another screen
  Task CoBrowse(Category category);
  TaskOf<bool> CoFetch(int category);
  Task CoShowPresents();
  Task CoShowDetails(Handle<DictChipWindow> list, DictEntry entry);
  Task CoSay(MiravelLine line);
  TaskOf<bool> CoSay(MiravelTalk talk);  // false: the player leaves
  TaskOf<bool> CoSay(Contents::TextID occasion);
  Task CoSayGoodbye();
  void MarkSeen(const Parameter::ChipDictionary::ChipDataForDictionary& entry);

  std::vector<Category> categories_;
  Ref<Parameter::ChipDictionary::ChipDataForDictionary> pickup_;
  int areaClearNum_ = 0, newCount_ = 0, discover_ = 0, presentRest_ = 0, touchCount_ = 0;
  std::vector<int64_t> viewedChips_;  // whose details the player has seen for the first time
  bool hasPresents_ = false;          // their list has come
};
