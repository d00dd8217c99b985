#pragma once
#include <map>

#include "model/chip_dictionary.hpp"
#include "ui/lists/chip_grid.hpp"

using DictEntry = Ref<const Parameter::ChipDictionary::ChipDataForDictionary>;

// The chip without what is still a secret. It is none of the player's.
Ref<Parameter::Item::Chip::BaseData> KnownPartOf(const Parameter::ChipDictionary::ChipDataForDictionary& entry);
Color ShadeOf(const Parameter::ChipDictionary::ChipDataForDictionary& entry);  // of its picture: dark until it is found

// The chips of a category of the dictionary, each as far as the player has discovered it.
//   chips->onSelect = [&](auto& chip) { chosen = chips->EntryOf(chip); };
//   if (const auto entry = co_await CoShowDictChip(chips, chosen)) co_await CoTellAbout(*entry);
class DictChipWindow : public ChipGrid {
 public:
  DictChipWindow() { card.name = "DictChipIcon"; }

  void Setup(const std::string& title, const std::vector<DictEntry>& entries);
  DictEntry EntryOf(const Ref<Chip>& shown) const { return entries_.at(&*shown); }
  DictEntry GetChipDataForDetail(const DictEntry& entry, int way) const;  // its neighbour in the list, if there is one

  void OnBuilt() override;

 protected:
  Cells::Shape GetShape() const override { return {.columns = 6}; }
  void Draw(ChipPalette& card, ChipPaletteParameter& entry) override;
  void OnLongTouch(ChipPaletteParameter& entry) override { OnTouch(entry); }

 private:
  std::map<const Chip*, DictEntry> entries_;  // by the chip that the list shows for it
};

// The details of an entry. From a list the player can go on to the next one and back. Answers with the entry about
// which he wants to hear more, or none. The callback comes for each that he sees.
TaskOf<DictEntry> CoShowDictChip(Handle<DictChipWindow> list, DictEntry entry,
                                 std::function<void(const DictEntry&)> onSeen = nullptr);

// A chip of the dictionary alone, as far as it is discovered.
class DictChip : public Component {
 public:
  void Show(const DictEntry& entry, bool isLarge = false);
  void ShowMaterial(int chipID);  // hidden for 0

  bool isNamed = false;  // also when its picture is there
  void OnFrame() override { name_->object->SetActive(isNamed || !picture_->IsDrawn()); }

 private:
  Child<ItemPicture> picture_{this, "Icon", [](ItemPicture& part) { part.placeholder = "d_0135"; }};
  Child<TextMesh> name_{this, "Name"};
};

// The chip that the dictionary recommends.
struct DictPickupChip : Component {
  Child<TextMesh> chipCategoryName{this, "Category"}, chipNOText{this, "ChipNO"};
  Child<DictChip> chip{this, "Chip", [](DictChip& part) { part.isNamed = true; }};

  void Show(const DictEntry& entry, const std::string& categoryName);
};

// What a chip needs to evolve.
struct DictMaterialChipList : Component {
  Children<DictChip> chips{this, "Material", 5};

  void Show(const std::vector<int>& materialChips);
};
