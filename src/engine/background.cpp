#include "engine/background.hpp"

#include <cstddef>
#include <vector>

namespace {
// Never freed: some of it may outlive everything else.
std::vector<Background*>& All() {
  static auto* all = new std::vector<Background*>;
  return *all;
}
}  // namespace

Background::Background() { All().push_back(this); }
Background::~Background() { std::erase(All(), this); }

void Background::StepAll() {
  for (std::size_t i = 0; i < All().size(); ++i) All()[i]->Step();  // a step may start or end others
}
