/*
 * Builds a content file in memory and puts it to use without the device's storage. Add collects
 * serialized tables, EachTable changes those already added, and Deploy hands the bytes to the
 * group that ID belongs to. The object keeps its tables, so it can be extended and deployed again.
 */
#pragma once
#include <stdexcept>
#include <string>

#include "content/lookup.hpp"
#include "content/serializer.hpp"

// A file of the content database, made of tables:
//   ContentFile<RegulationID>().Add(RegulationID::Pet_BaseSetting, table).Deploy();
template <class ID>
class ContentFile {
 public:
  // The version needs two parts joined by "_"; otherwise the group refuses the file and Deploy
  // throws.
  explicit ContentFile(std::string version = "1_0") { file_.Version = std::move(version); }

  template <class Format>
  ContentFile& Add(ID id, const Format& table) {
    const auto& info = Records::InfoOf<Format>();
    // Kinds count from 0 behind the members of the base: with 2 members there, number 5 gives 5 -
    // 2 - 1 = 2, the third kind.
    return Add(id, static_cast<int>(info.numberInBase - info.base->members.size()) - 1,
               Contents::Serializer::SerializeMemory(table));
  }
  ContentFile& Add(ID id, int typeID, std::string bytes) {
    Contents::General::Information& entry = file_.Information.emplace_back();
    entry.AssignID = static_cast<int>(id);
    entry.TypeID = typeID;
    entry.Buffers = std::move(bytes);
    return *this;
  }

  // Decodes each table, lets the callback change it in place and encodes it again. The pointer is
  // to the record that info describes. TypeID is used as an index unchecked, so it has to be a
  // kind of this group.
  void EachTable(void (*change)(const Records::RecordInfo& info, void* table)) {
    const auto groups = Records::InfoOf<Contents::DependenceRoot::Format>().kinds;
    const auto& group = groups[static_cast<std::size_t>(Contents::Lookup::GroupOf(ID()))]();
    for (auto& entry : file_.Information) {
      const auto& kind = group.kinds[static_cast<std::size_t>(entry.TypeID)]();
      const auto table = ProtocolBuffers.Read<Contents::DependenceRoot::Format>(entry.Buffers, kind).record;
      change(kind, table.get());
      entry.Buffers = ProtocolBuffers.write(kind, table.get());
    }
  }

  void Version(std::string version) { file_.Version = std::move(version); }
  std::string Bytes() const { return Contents::Serializer::SerializeMemory(file_); }
  void Deploy() const {
    // The group drops its present tables before it reads the new file, so they are gone even when
    // this throws. A single unreadable table is only logged and does not throw.
    auto& group = Contents::General::Database::Of(Contents::Lookup::GroupOf(ID()));
    if (!group.CreateGeneralFromMemory(Bytes()) || !group.Deploy()) throw std::runtime_error("no file of the content");
  }

 private:
  Contents::General::Format file_;
};
