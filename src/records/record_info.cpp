/*
 * Fills in what a FIELDS line tells about a record and answers questions on finished tables: which
 * class an object has, which kind bears a name, which number a base gives a class. AddFields
 * copies the line, places and named members of the base, so the table of the base must be complete
 * before that of a derived class is begun.
 */
#include "records/record_info.hpp"

#include <algorithm>
#include <stdexcept>

#include "records/tables.hpp"

namespace Records {
namespace {

const RecordInfo* FindClass(const RecordInfo& base, const std::type_info& type) {
  if (*base.type == type) return &base;
  for (auto kind : base.kinds) {
    // Null is a reserved place. A KINDS line may also name the base itself, and following that
    // would recurse without end.
    if (!kind || &kind() == &base) continue;
    if (const RecordInfo* found = FindClass(kind(), type)) return found;
  }
  return nullptr;
}

}  // namespace

const RecordInfo* KindNamed(const RecordInfo& base, std::string_view name) {
  for (auto kind : base.kinds)
    if (kind && kind().name == name) return &kind();
  return nullptr;
}

const RecordInfo& ClassOf(const RecordInfo& base, const std::type_info& type) {
  if (const RecordInfo* info = FindClass(base, type)) return *info;
  throw std::logic_error("KINDS of " + std::string(base.name) + " lacks " + type.name());
}

// A member cannot be called like a word of the language, but travels under that name.
std::string_view NameOf(std::string_view member) { return member == "friend_" ? "friend" : member; }

// The numbers go on behind the base's own members: with 3 of them, the second kind gets 3 + 1 + 1
// = 5.
uint32_t NumberIn(const RecordInfo& base, const RecordInfo& (*kind)()) {
  auto found = std::find(base.kinds.begin(), base.kinds.end(), kind);
  return found == base.kinds.end() ? 0 : base.members.size() + (found - base.kinds.begin()) + 1;
}

void AddFields(RecordInfo& info, const char* name, std::string_view names, std::initializer_list<MemberRef> members) {
  info.name = name;
  if (info.base) info.line = info.base->line;
  info.line.push_back(&info);
  // places and named point into this vector, so it must not be reallocated while it fills.
  info.members.reserve(members.size());  // they stay where they are
  const char* wireKey = nullptr;
  for (const MemberRef& ref : members) {
    std::string_view memberName = names.substr(0, names.find(','));
    // A comma and a space part the names: of "id, size" the first step takes off 2 + 2 characters.
    // The last name has nothing behind it, hence the min.
    names.remove_prefix(std::min(names.size(), memberName.size() + 2));
    if (ref.type->kind == Kind::WireKey) {
      wireKey = static_cast<const WireKey*>(ref.member)->key;
      continue;
    }
    auto offset = static_cast<const char*>(ref.member) - static_cast<const char*>(info.made.get());
    const Member* member =
        &info.members.emplace_back(Member{std::string(NameOf(memberName)), ref.type, static_cast<uint32_t>(offset)});
    // A key holds for the one member after it, so exchange clears it at once.
    if (wireKey)
      info.named.emplace_back(std::exchange(wireKey, nullptr), member);
    else
      info.places.push_back(member);
  }
  if (!info.base) return;
  info.places.insert(info.places.end(), info.base->places.begin(), info.base->places.end());
  info.named.insert(info.named.end(), info.base->named.begin(), info.base->named.end());
}

}  // namespace Records
