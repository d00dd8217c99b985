#include <algorithm>
#include <cmath>
#include <limits>

#include "records/codec.hpp"
#include "records/codec_tools.hpp"

// Messages of the content files. The members of a record are numbered from 1 in the order of its FIELDS line. A derived
// record is a chain of messages, one for each class from the root of its line on: each holds the message of the next
// class, under the number that its KINDS line gives that class, and its own members.
namespace {
using namespace Records;

enum WireType { Varint, Fixed64, Block, StartGroup, EndGroup, Fixed32 };

// What is left of a record's line of classes, from the class of a message on.
using Line = std::span<const RecordInfo* const>;

// The class derived from `level` whose message a field holds; none when the number is not that of a class.
const RecordInfo* KindAt(const RecordInfo& level, uint32_t number) {
  std::size_t place = std::size_t{number} - level.members.size() - 1;
  return place < level.kinds.size() && level.kinds[place] ? &level.kinds[place]() : nullptr;
}

bool IsNumber(Kind kind) {
  return kind != Kind::String && kind != Kind::Bytes && kind != Kind::Record && kind != Kind::Ref;
}

WireType WireTypeOf(Kind kind) {
  if (!IsNumber(kind)) return Block;
  return kind == Kind::Float ? Fixed32 : kind == Kind::Double ? Fixed64 : Varint;
}

// A message, or what is left of it.
class Reader {
 public:
  explicit Reader(std::string_view bytes)
      : next_(bytes.data()), end_(next_ + bytes.size()), careless_(end_ - std::min<std::size_t>(bytes.size(), 16)) {}

  // The class of the record in a message of the class `level`.
  const RecordInfo& FindClass(const RecordInfo& level) {
    if (level.kinds.empty()) return level;
    Nesting nesting(depth_);
    const RecordInfo* found = &level;
    while (next_ != end_ && found == &level) {
      Field field = ReadField();
      if (const RecordInfo* kind = KindAt(level, field.number))
        found = &Message(field).FindClass(*kind);
      else
        Skip(field);
    }
    return *found;
  }

  void ReadRecord(Line line, void* record) {
    Nesting nesting(depth_);
    while (line.size() > 1 && EnterNext(*line[1])) line = line.subspan(1);
    const RecordInfo& level = *line[0];
    const RecordInfo* next = line.size() > 1 ? line[1] : nullptr;
    bool isComplete = !next;
    const Member* member = nullptr;
    try {
      while (ReadNumbers(level, static_cast<char*>(record)), next_ != end_) {
        member = nullptr;
        Field field = ReadField();
        if (field.number <= level.members.size()) {
          member = &level.members[field.number - 1];
          ReadMember(*member->type, At(record, *member), field);
        } else if (next && field.number == next->numberInBase) {
          Message(field).ReadRecord(line.subspan(1), record);
          isComplete = true;
        } else if (KindAt(level, field.number)) {
          throw ReadError("holds a record of another class");
        } else {
          Skip(field);
        }
      }
    } catch (ReadError& error) {
      if (member) error.AddMember(member->name);
      throw;
    }
    if (!isComplete) throw ReadError("holds no record of its class");
  }

 private:
  // Goes on with the message of the next class if there is nothing else in this one.
  bool EnterNext(const RecordInfo& next) {
    Reader ahead = *this;
    if (next_ == end_ || ahead.ReadVarint() != (next.numberInBase << 3 | Block)) return false;
    uint64_t size = ahead.ReadVarint();
    if (size != static_cast<uint64_t>(end_ - ahead.next_)) return false;
    next_ = ahead.next_;
    return true;
  }

  // Reads the members up to the next one that is no plain number.
  void ReadNumbers(const RecordInfo& level, char* record) {
    const Member* members = level.members.data();
    const std::size_t count = level.members.size();
    while (next_ < end_) {
      const auto tag = static_cast<uint8_t>(*next_);
      const std::size_t place = (tag >> 3) - std::size_t{1};
      if (tag >= 0x80 || place >= count) return;
      if (!ReadNumber(*members[place].type, tag & 7, record + members[place].offset, 1)) return;
    }
  }

  // Most values are plain numbers: of the usual wire type, not negative and within the range of their type. This reads
  // one, or does nothing and leaves it to the general way.
  bool ReadNumber(const Type& type, int wireType, char* target, std::size_t tagSize) {
    if (next_ >= careless_) return false;
    const char* next = next_ + tagSize;
    if (wireType == Fixed32 && type.kind == Kind::Float) {
      if (end_ - next < 4) return false;
      std::memcpy(target, next, 4);
      next_ = next + 4;
      return true;
    }
    if (wireType != Varint) return false;
    uint64_t value = *next & 0x7f;
    for (int shift = 7; *next++ & 0x80; shift += 7) {
      if (shift > 56) return false;
      value |= uint64_t{*next & 0x7fu} << shift;
    }
    if (value >= type.limit || next > end_) return false;
    StoreInteger(type, target, value);
    next_ = next;
    return true;
  }

  struct Field {
    uint32_t number;
    WireType type;
    const char* start;
  };

  Field ReadField() {
    const char* start = next_;
    uint64_t tag = ReadVarint();
    if (tag < 8 || tag > UINT32_MAX) throw ReadError("malformed field");
    return {static_cast<uint32_t>(tag) >> 3, static_cast<WireType>(tag & 7), start};
  }

  uint64_t ReadVarint() {
    if (next_ != end_ && static_cast<int8_t>(*next_) >= 0) return *next_++;
    uint64_t value = 0;
    for (int shift = 0; shift < 70 && next_ != end_; shift += 7) {
      auto byte = static_cast<uint8_t>(*next_++);
      value |= static_cast<uint64_t>(byte & 0x7f) << shift;
      if (byte < 0x80) return value;
    }
    throw ReadError(next_ == end_ ? "unexpected end" : "malformed number");
  }

  template <class T>
  T ReadFixed() {
    T value;
    std::memcpy(&value, Take(sizeof(T)), sizeof(T));
    return value;
  }

  const char* Take(uint64_t size) {
    if (size > static_cast<uint64_t>(end_ - next_)) throw ReadError("unexpected end");
    return std::exchange(next_, next_ + size);
  }

  std::string_view ReadBlock(const Field& field) {
    if (field.type != Block) throw ReadError("expected text or bytes");
    uint64_t size = ReadVarint();
    return {Take(size), size};
  }

  Reader Message(const Field& field) {
    if (field.type != StartGroup) return Part(ReadBlock(field));
    const char* start = next_;
    const char* end = SkipGroup(field.number);
    return Part({start, end});
  }

  void Skip(const Field& field) {
    switch (field.type) {
      case Varint: ReadVarint(); break;
      case Fixed64: Take(8); break;
      case Block: ReadBlock(field); break;
      case StartGroup: SkipGroup(field.number); break;
      case Fixed32: Take(4); break;
      default: throw ReadError("malformed field");
    }
  }

  // Answers where the contents of the group end.
  const char* SkipGroup(uint32_t number) {
    std::vector<uint32_t> open = {number};
    while (true) {
      Field field = ReadField();
      if (field.type == StartGroup) {
        open.push_back(field.number);
      } else if (field.type != EndGroup) {
        Skip(field);
      } else {
        if (field.number != open.back()) throw ReadError("malformed group");
        open.pop_back();
        if (open.empty()) return field.start;
      }
    }
  }

  bool IsNext(std::string_view tag) const {
    if (next_ == end_ || *next_ != tag[0]) return false;
    return tag.size() == 1 || std::string_view(next_, end_).starts_with(tag);
  }

  void ReadMember(const Type& type, void* target, const Field& field) {
    if (type.kind == Kind::List)
      ReadElements(type, target, field);
    else
      ReadValue(type, target, field);
  }

  // Adds the elements of the field and of those of its number that follow it directly.
  void ReadElements(const Type& type, void* list, const Field& field) {
    const Type& element = *type.element;
    if (field.type == Block && IsNumber(element.kind)) {
      Reader packed = Part(ReadBlock(field));
      const Field value = {field.number, WireTypeOf(element.kind), nullptr};
      while (packed.next_ != packed.end_)
        AddElements(type, list, 1, [&](void* target) { packed.ReadValue(element, target, value); });
      return;
    }
    const std::string_view tag(field.start, next_);
    std::size_t count = 1;
    Reader ahead = *this;
    for (ahead.Skip(field); ahead.IsNext(tag); ++count) {
      ahead.next_ += tag.size();
      ahead.Skip(field);
    }
    next_ = field.start;
    AddElements(type, list, count, [&](void* target) {
      if (ReadNumber(element, field.type, static_cast<char*>(target), tag.size())) return;
      next_ += tag.size();
      ReadValue(element, target, field);
    });
  }

  void ReadValue(const Type& type, void* target, const Field& field) {
    switch (type.kind) {
      case Kind::Bool: {
        int64_t value = ReadInteger(type, field);
        if (value != 0 && value != 1) throw ReadError("expected true or false");
        *static_cast<bool*>(target) = value != 0;
        break;
      }
      case Kind::Integer:
      case Kind::Enum: StoreInteger(type, target, ReadInteger(type, field)); break;
      case Kind::Float: *static_cast<float*>(target) = ReadReal(field, std::numeric_limits<float>::max()); break;
      case Kind::Double: *static_cast<double*>(target) = ReadReal(field, std::numeric_limits<double>::max()); break;
      case Kind::String: *static_cast<std::string*>(target) = std::string(ReadBlock(field)); break;
      case Kind::Bytes: *static_cast<std::string*>(target) += ReadBlock(field); break;
      case Kind::Date: StoreDate(target, ReadInteger(type, field)); break;
      case Kind::Record: Message(field).ReadRecord(type.record().line, target); break;
      case Kind::Ref: ReadRef(type, target, Message(field)); break;
      case Kind::Optional: ReadMember(*type.element, type.optional->make(target), field); break;
      case Kind::List: ReadElements(type, target, field); break;
      default: Skip(field);
    }
  }

  // A record that is there already goes on being filled.
  static void ReadRef(const Type& type, void* ref, Reader message) {
    const RecordInfo* info = &type.record();
    if (type.isPoly) info = &Reader(message).FindClass(*info->line[0]);
    void* record = type.ref->get(ref);
    if (record && &type.ref->classOf(record) == info) return message.ReadRecord(info->line, record);
    Ref<void> made = info->make();
    message.ReadRecord(info->line, made.get());
    type.ref->set(ref, std::move(made));
  }

  int64_t ReadInteger(const Type& type, const Field& field) {
    int64_t value;
    switch (field.type) {
      case Varint: value = ReadVarint(); break;
      case Fixed32: value = type.isSigned ? ReadFixed<int32_t>() : int64_t{ReadFixed<uint32_t>()}; break;
      case Fixed64: value = ReadFixed<int64_t>(); break;
      default: throw ReadError("expected integer");
    }
    if (type.size == 8) return value;
    // Some writers send a negative number of 32 bits without extending its sign.
    const int64_t limit = int64_t{1} << (type.isSigned && type.size < 4 ? 8 * type.size - 1 : 8 * type.size);
    if (value >= limit || value < (type.isSigned ? -(int64_t{1} << (8 * type.size - 1)) : 0))
      throw ReadError("too large a number");
    return value;
  }

  double ReadReal(const Field& field, double limit) {
    if (field.type == Fixed32) return ReadFixed<float>();
    if (field.type != Fixed64) throw ReadError("expected real number");
    auto value = ReadFixed<double>();
    if (std::isfinite(value) && std::abs(value) > limit) throw ReadError("too large a number");
    return value;
  }

  // The message in a part of this one.
  Reader Part(std::string_view bytes) const {
    Reader part = *this;
    part.next_ = bytes.data();
    part.end_ = part.next_ + bytes.size();
    return part;
  }

  const char* next_;
  const char* end_;
  const char* careless_;  // before it, any number ends within the input
  int depth_ = 0;
};

class Writer {
 public:
  void WriteRecord(Line line, const void* record) {
    const RecordInfo& level = *line[0];
    if (line.size() > 1) {
      const RecordInfo& next = *line[1];
      if (next.numberInBase == 0)
        throw std::logic_error("KINDS of " + std::string(level.name) + " lacks " + std::string(next.name));
      WriteTag(next.numberInBase, Block);
      WriteMessage([&] { WriteRecord(line.subspan(1), record); });
    }
    uint32_t number = 0;
    for (const Member& member : level.members) {
      ++number;
      // Where a member does not start as zero, its zero has to be told.
      if (!IsEmpty(*member.type, At(record, member)) || !IsEmpty(*member.type, At(level.made.get(), member)))
        WriteValue(number, *member.type, At(record, member));
    }
  }

  std::string out;

 private:
  // Puts the length before what write() writes.
  template <class Write>
  void WriteMessage(Write write) {
    const std::size_t start = out.size();
    write();
    const std::string content = out.substr(start);
    out.resize(start);
    WriteVarint(content.size());
    out += content;
  }

  // Such members are left out.
  static bool IsEmpty(const Type& type, const void* value) {
    switch (type.kind) {
      case Kind::Bool:
      case Kind::Integer:
      case Kind::Enum:
      case Kind::Date: return LoadInteger(type, value) == 0;
      case Kind::Float: return *static_cast<const float*>(value) == 0;
      case Kind::Double: return *static_cast<const double*>(value) == 0;
      case Kind::String:
      case Kind::Bytes: return static_cast<const std::string*>(value)->empty();
      default: return false;
    }
  }

  void WriteValue(uint32_t number, const Type& type, const void* value) {
    switch (type.kind) {
      case Kind::Bool:
      case Kind::Integer:
      case Kind::Enum:
      case Kind::Date:
        WriteTag(number, Varint);
        WriteVarint(LoadInteger(type, value));
        break;
      case Kind::Float:
      case Kind::Double:
        WriteTag(number, type.kind == Kind::Float ? Fixed32 : Fixed64);
        out.append(static_cast<const char*>(value), type.size);
        break;
      case Kind::String:
      case Kind::Bytes: {
        auto& text = *static_cast<const std::string*>(value);
        WriteTag(number, Block);
        WriteVarint(text.size());
        out += text;
        break;
      }
      case Kind::Record: WriteNested(number, type.record(), value); break;
      case Kind::Ref:
        if (const void* record = type.ref->get(value)) WriteNested(number, type.ref->classOf(record), record);
        break;
      case Kind::Optional:
        if (const void* content = type.optional->get(value)) WriteContent(number, *type.element, content);
        break;
      case Kind::List:
        EachElement(type, value, [&](const void* element) { WriteValue(number, *type.element, element); });
        break;
      default: break;
    }
  }

  // An empty list of numbers that is there is a block without any. Other lists cannot tell that they are there.
  void WriteContent(uint32_t number, const Type& type, const void* content) {
    const bool isEmptyList = type.kind == Kind::List && type.list->size(content) == 0;
    if (!isEmptyList) return WriteValue(number, type, content);
    if (!IsNumber(type.element->kind)) return;
    WriteTag(number, Block);
    WriteVarint(0);
  }

  void WriteNested(uint32_t number, const RecordInfo& info, const void* record) {
    WriteTag(number, Block);
    WriteMessage([&] { WriteRecord(info.line, record); });
  }

  void WriteTag(uint32_t number, WireType type) { WriteVarint(number << 3 | type); }

  void WriteVarint(uint64_t value) {
    for (; value >= 0x80; value >>= 7) out += static_cast<char>(value | 0x80);
    out += static_cast<char>(value);
  }
};

Ref<void> Read(std::string_view bytes, const RecordInfo& info) {
  const RecordInfo* found = &Reader(bytes).FindClass(*info.line[0]);
  if (!std::count(found->line.begin(), found->line.end(), &info)) found = &info;  // which then fails
  Ref<void> record = found->make();
  Reader(bytes).ReadRecord(found->line, record.get());
  return record;
}

std::string Write(const RecordInfo& info, const void* record) {
  Writer writer;
  writer.WriteRecord(info.line, record);
  return std::move(writer.out);
}

}  // namespace

const Codec ProtocolBuffers = {Read, Write};
