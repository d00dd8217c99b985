#pragma once
#include <algorithm>
#include <bit>
#include <span>

#include "content/general_database.hpp"
#include "content/records/text.hpp"

// What the look-ups of the groups are made of. The type of an identifier tells the group of its table.
//
// Rows are shared and never change. Whoever holds one keeps its table, also when its group is deployed anew.
namespace Contents::Lookup {

constexpr ContentsID GroupOf(AssetBundleID) { return ContentsID::AssetBundle; }
constexpr ContentsID GroupOf(RegulationID) { return ContentsID::Regulation; }
constexpr ContentsID GroupOf(ModelAssignID) { return ContentsID::ModelAssign; }
constexpr ContentsID GroupOf(TextID) { return ContentsID::Text; }
constexpr ContentsID GroupOf(StoryID) { return ContentsID::Story; }

template <class ID>
const Group::Table* FindTable(ID id) {
  return General::Database::Of(GroupOf(id)).Tables().Find(static_cast<int>(id));
}

template <class ID>
bool Contains(ID id) {
  return FindTable(id);
}
// The table; none when it is not there or of another class.
template <class T, class ID>
Ref<const T> Get(ID id) {
  const Group::Table* table = FindTable(id);
  return table ? std::dynamic_pointer_cast<const T>(table->format) : nullptr;
}

template <class Format>
using RowOf = std::remove_cvref_t<decltype(Format::Information.front())>;
template <class Format>
using RowsOf = std::vector<Ref<const RowOf<Format>>>;

// The rows of a table, none when it is not there.
template <class Format>
class Rows : public std::span<const RowOf<Format>> {
 public:
  using Row = RowOf<Format>;

  template <class ID>
  explicit Rows(ID id) : Rows(Get<Format>(id)) {}

  Ref<const Row> At(int64_t place) const {
    return place >= 0 && place < std::ssize(*this) ? Share((*this)[static_cast<std::size_t>(place)]) : nullptr;
  }
  Ref<const Row> Share(const Row& row) const { return {table_, &row}; }

  template <class Test>
  Ref<const Row> First(Test test) const {
    auto found = std::find_if(this->begin(), this->end(), test);
    return found == this->end() ? nullptr : Share(*found);
  }
  // Those before the first that passes the test.
  template <class Test>
  Rows Until(Test test) const {
    Rows rows = *this;
    const auto end = std::find_if(this->begin(), this->end(), test);
    static_cast<std::span<const Row>&>(rows) = {this->begin(), end};
    return rows;
  }

 private:
  explicit Rows(Ref<const Format> table) : table_(std::move(table)) {
    if (table_) static_cast<std::span<const Row>&>(*this) = table_->Information;
  }
  Ref<const Format> table_;
};

// Keys compare by value. A number may be an integer or an enumeration of any width.
struct NumberKey {
  template <class T>
  requires(std::is_integral_v<T> || std::is_enum_v<T>) NumberKey(T number) : value(static_cast<int64_t>(number)) {}
  int64_t value;
  uint64_t Hash() const { return static_cast<uint64_t>(value); }
  bool operator==(const NumberKey&) const = default;
};
struct TextKey : std::string_view {
  TextKey(const std::string& text) : std::string_view(text) {}
  TextKey(std::string_view text) : std::string_view(text) {}
  TextKey(const char* text) : std::string_view(text) {}
  uint64_t Hash() const { return std::hash<std::string_view>()(*this); }
};

// What stands at the place in a list; none outside.
template <class T>
const T* ElementAt(const std::vector<T>& list, NumberKey place) {
  return place.value >= 0 && place.value < std::ssize(list) ? &list[static_cast<std::size_t>(place.value)] : nullptr;
}
inline std::string PathAt(const std::vector<std::string>& paths, NumberKey place) {
  auto* path = ElementAt(paths, place);
  return path ? *path : "";
}
inline std::string PathAt(const std::string& path, NumberKey) { return path; }

// The key of a text: a word or one to five numbers.
struct AssignKey {
  AssignKey(const Ref<Text::Base::Assign>& assign);
  AssignKey(std::string_view word) : word(word) {}
  AssignKey(std::initializer_list<NumberKey> numbers);
  uint64_t Hash() const;
  bool operator==(const AssignKey&) const = default;

  std::string_view word;
  std::array<int32_t, 5> numbers{};
  std::size_t count = 0;
};

template <class Column>
struct KeyOf {
  using Type = NumberKey;
};
template <class Row>
struct KeyOf<std::string Row::*> {
  using Type = TextKey;
};
template <class Row>
struct KeyOf<Poly<Text::Base::Assign> Row::*> {
  using Type = AssignKey;
};
template <auto column>
using Key = typename KeyOf<decltype(column)>::Type;

// The rows of the tables of a class by the values of some columns. Using it is enough for deployment to make the index.
template <class Format, auto... columns>
class Index {
 public:
  using Row = RowOf<Format>;

  // Calls visit for each row whose columns equal the keys, in the order of the table, until it answers false.
  template <class ID, class Visit>
  static void Each(ID id, const Key<columns>&... keys, Visit visit) {
    const Group::Table* table = FindTable(id);
    if (!table) return;
    for (auto& [number, index] : table->indexes) {
      if (number != kind) continue;
      auto& format = static_cast<const Format&>(*table->format);
      for (int place = index.First(Hash(keys...)); place >= 0; place = index.Next(place)) {
        const Row& row = format.Information[static_cast<std::size_t>(place)];
        if (((Key<columns>(row.*columns) == keys) && ...) && !visit(Ref<const Row>(table->format, &row))) return;
      }
    }
  }

 private:
  static uint64_t Hash(const Key<columns>&... keys) {
    uint64_t hash = 0;
    ((hash = (std::rotl(hash, 29) ^ keys.Hash()) * 0x9e3779b97f4a7c15), ...);
    return hash;
  }
  static RowIndex Make(const DependenceRoot::Format& table) {
    std::vector<uint64_t> hashes;
    for (const Row& row : static_cast<const Format&>(table).Information) hashes.push_back(Hash(row.*columns...));
    return RowIndex(hashes);
  }
  static inline const int kind = AddIndexKind({typeid(Format), Make});
};

// The first row of the table whose columns equal the keys, the last one, or every one of them.
template <class Format, auto... columns, class ID>
Ref<const RowOf<Format>> FirstBy(ID id, const Key<columns>&... keys) {
  Ref<const RowOf<Format>> found;
  Index<Format, columns...>::Each(id, keys..., [&](auto row) {
    found = std::move(row);
    return false;
  });
  return found;
}
template <class Format, auto... columns, class ID>
Ref<const RowOf<Format>> LastBy(ID id, const Key<columns>&... keys) {
  Ref<const RowOf<Format>> found;
  Index<Format, columns...>::Each(id, keys..., [&](auto row) {
    found = std::move(row);
    return true;
  });
  return found;
}
template <class Format, auto... columns, class ID>
RowsOf<Format> AllBy(ID id, const Key<columns>&... keys) {
  RowsOf<Format> found;
  Index<Format, columns...>::Each(id, keys..., [&](auto row) {
    found.push_back(std::move(row));
    return true;
  });
  return found;
}

}  // namespace Contents::Lookup
