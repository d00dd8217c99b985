#pragma once
#include "engine/text_mesh.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/item_ui_parameter.hpp"

// Which of its figures a card shows of a weapon or unit: what the list says, or else what it is best at. None for
// everything else.
Definition::StatusType ShownStatusOf(const ItemUIParameter& entry);
Definition::StatusType MainStatusOf(Definition::Item::TypeID weapon);  // what it is best at
std::string StatusIconOf(const ItemUIParameter& entry, Definition::StatusType status);

// What an item is good for, as parts of a row: how it attacks or protects, its element or the one that it protects from
// best, and its number of abilities. Discs, rings, keys and clothes say what matters about them instead.
class ItemFigures : public Component {
 public:
  Child<AtlasSprite> atkIcon{this, "AttackIcon"}, atrIcon{this, "AttributeIcon"};
  Child<TextMesh> atkValue{this, "Attack"}, atrValue{this, "Attribute"}, abiNum{this, "Abilities"};
  Child<TextMesh> timeLimitText{this, "TimeLimit"};

  bool showsLargest = false;  // of a weapon's powers, where the list says none

  void Show(const ItemUIParameter& entry);

 private:
  void ShowPower(const ItemUIParameter& entry);
  void ShowAttribute(const ItemUIParameter& entry);
};
