#pragma once
#include "definitions/character.hpp"
#include "ui/details/detail_column.hpp"

// What the character's figures are in one class and how another would change them, with the weapons of that class.
class ClassStatusData : public Component {
 public:
  void ShowStatus(Definition::VessaClass chosen, Definition::VessaClass viewed);

 private:
  ScrollArea area_{this, "Figures"};
  DetailColumn rows_{area_};
};
