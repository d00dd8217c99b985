#pragma once
#include "content/records/text.hpp"

// Adds a name or text, found by a number, a text or several numbers: AddRow<Contents::Text::Assign::TypeInt>(names, 7,
// "Ember")
template <class Key, class Table, class Param>
void AddRow(Table& table, Param param, const char* name) {
  auto key = New<Key>();
  key->Param = std::move(param);
  auto& row = table.Information.emplace_back();
  row.Assign = Ref<Contents::Text::Base::Assign>(key);
  if constexpr (requires { row.Name; })
    row.Name = name;
  else
    row.Text = name;
}
