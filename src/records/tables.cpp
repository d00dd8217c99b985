/*
 * Turns the names and addresses of a record's members into a list of entries with offsets, walking
 * names, addresses and types in step. A WireKey uses up a name but gives no entry of its own; its
 * key goes to the entry after it.
 */
#include "records/tables.hpp"

namespace Records {

std::vector<Member> MembersOf(std::string_view names, const void* record, std::span<const void* const> members,
                              std::span<const Type* const> types) {
  std::vector<Member> result;
  result.reserve(members.size());
  const char* wireKey = "";
  for (std::size_t i = 0; i < members.size(); ++i) {
    std::string_view name = names.substr(0, names.find(','));
    names.remove_prefix(std::min(names.size(), name.size() + 2));
    if (types[i]->kind == Kind::WireKey) {
      wireKey = static_cast<const WireKey*>(members[i])->key;
      continue;
    }
    auto offset = static_cast<const char*>(members[i]) - static_cast<const char*>(record);
    result.push_back({name, static_cast<uint32_t>(offset), types[i], wireKey});
    wireKey = "";
  }
  return result;
}

}  // namespace Records
