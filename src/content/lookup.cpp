/*
 * Brings the keys of texts into one form, whether they come from a record or from a caller, so
 * that equality and hash agree on both sides.
 */
#include "content/lookup.hpp"

#include "base/text.hpp"

namespace Contents::Lookup {
namespace {

std::string_view WithoutBlanks(std::string_view text) {
  auto isMark = [](char c) { return c > ' ' && c <= '~'; };
  // Most words end in plain characters on both sides and skip the copy that Trim makes.
  if (text.empty() || (isMark(text.front()) && isMark(text.back()))) return text;
  const std::string trimmed = Trim(text);
  // The result has to point into the text that was passed, since the trimmed copy ends with this
  // function.
  return text.substr(text.find(trimmed), trimmed.size());
}

}  // namespace

// Takes at most five values; the array has no room for more.
AssignKey::AssignKey(std::initializer_list<NumberKey> values) : count(values.size()) {
  std::transform(values.begin(), values.end(), numbers.begin(),
                 [](NumberKey key) { return static_cast<int32_t>(key.value); });
}

AssignKey::AssignKey(const Ref<Text::Base::Assign>& assign) {
  if (auto* text = dynamic_cast<const Text::Assign::TypeString*>(assign.get())) {
    // Only a view: the key must not outlive the record.
    word = WithoutBlanks(text->Param);
  } else if (auto* number = dynamic_cast<const Text::Assign::TypeInt*>(assign.get())) {
    numbers[count++] = number->Param;
  } else if (auto* list = dynamic_cast<const Text::Assign::Numbers*>(assign.get())) {
    // A longer list counts by its first five numbers.
    count = std::min(list->Param.size(), numbers.size());
    std::copy_n(list->Param.begin(), count, numbers.begin());
  } else {
    // A null pointer also ends here, since each cast of it gives null.
    count = numbers.size() + 1;  // equals no key
  }
}

uint64_t AssignKey::Hash() const {
  uint64_t hash = TextKey(word).Hash();
  // Unused places are 0 and count is left out, so {1} and {1, 0} share a hash; comparison tells
  // them apart by count.
  for (int32_t number : numbers) hash = hash * 1000003 + static_cast<uint64_t>(number);
  return hash;
}

}  // namespace Contents::Lookup
