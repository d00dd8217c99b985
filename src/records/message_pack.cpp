/*
 * Reads and writes records as MessagePack maps. Reader goes through the bytes once: ReadHead takes
 * the start of a value, and whoever called it must then pass what follows, by Text, ReadValue or
 * Skip, before the next head is read. Copies of a Reader serve to look elsewhere in the input
 * without moving the original. Declared lengths are checked against the bytes left, and the memory
 * for records and lists against a limit, before anything is allocated for them. Writer appends to
 * one string and fills in the number of entries of each map afterwards.
 */
#include <bit>
#include <bitset>

#include "records/codec.hpp"
#include "records/codec_tools.hpp"

// Maps of the server's replies. The keys of a record's members are "a" to "z", "aa", "ab" and so on, in the order of
// RecordInfo::places; beside a nested record stands the name of its class, its key followed by "0". The server speaks
// the older form of the format, without binary blocks, extensions and short strings of one length byte.
namespace {
using namespace Records;

// 26 keys of one letter and 676 of two make 702, from "a" at 0 to "zz" at 701. The number itself
// is thus free to mean "no place".
constexpr std::size_t MostPlaces = 26 + 26 * 26;
constexpr std::size_t MostMemory = 256 << 20;  // for the records and lists of a reply

// The place that a key names, MostPlaces for any other text.
std::size_t PlaceOf(std::string_view key) {
  // Letters count from 1, so that "a" and "aa" differ: "z" gives 26 - 1 = 25, "aa" gives 1 * 26 +
  // 1 - 1 = 26 and "ba" gives 52. The number may wrap for a long key, but the length then rules it
  // out.
  std::size_t place = 0;
  for (char letter : key) {
    if (letter < 'a' || letter > 'z') return MostPlaces;
    place = place * 26 + (letter - 'a' + 1);
  }
  return key.empty() || key.size() > 2 ? MostPlaces : place - 1;
}

std::string KeyOf(std::size_t place) {
  std::string key(1, static_cast<char>('a' + place % 26));
  // The reverse of PlaceOf, for places below MostPlaces: 52 has the last letter 'a' and 52 / 26 -
  // 1 = 1, hence "ba".
  if (place >= 26) key.insert(key.begin(), static_cast<char>('a' + place / 26 - 1));
  return key;
}

// What a record takes in memory.
std::size_t SizeOf(const RecordInfo& info) {
  // Takes the last member of the line for the one that ends the record, without padding after it.
  // A record with neither members nor base counts as 1, since Reserve divides by the size.
  if (!info.members.empty()) return info.members.back().offset + info.members.back().type->size;
  return info.base ? SizeOf(*info.base) : 1;
}

enum class Family { Nil, Bool, Signed, Unsigned, Float, Double, Text, List, Map };

class Reader {
 public:
  explicit Reader(std::string_view bytes) : next_(bytes.data()), end_(next_ + bytes.size()) {}

  void ReadReply(const RecordInfo& info, void* record) {
    Head head = ReadHead();
    if (head.family != Family::Map) throw ReadError("expected map");
    ReadRecord(info, record, head.value);
  }

 private:
  // The start of a value: the value itself, or the number of bytes, elements or entries that follow.
  struct Head {
    Family family;
    // For Float and Double these are the raw bits, for Signed a number extended to 64 bits.
    uint64_t value;
  };

  Head ReadHead() {
    auto first = Number<uint8_t>();
    // Small values share the first byte with their type: 0x05 is the number 5, 0x83 a map of 3
    // entries, 0xa5 a text of 5 bytes. An entry of a map takes at least two bytes, one for its key
    // and one for its value.
    if (first < 0x80) return {Family::Signed, first};
    if (first < 0x90) return {Family::Map, Counted(first & 0x0f, 2)};
    if (first < 0xa0) return {Family::List, Counted(first & 0x0f, 1)};
    if (first < 0xc0) return {Family::Text, Counted(first & 0x1f, 1)};
    switch (first) {
      case 0xc0: return {Family::Nil, 0};
      case 0xc2: return {Family::Bool, 0};
      case 0xc3: return {Family::Bool, 1};
      case 0xca: return {Family::Float, Number<uint32_t>()};
      case 0xcb: return {Family::Double, Number<uint64_t>()};
      case 0xcc: return {Family::Unsigned, Number<uint8_t>()};
      case 0xcd: return {Family::Unsigned, Number<uint16_t>()};
      case 0xce: return {Family::Unsigned, Number<uint32_t>()};
      case 0xcf: return {Family::Unsigned, Number<uint64_t>()};
      case 0xd0: return Signed(Number<int8_t>());
      case 0xd1: return Signed(Number<int16_t>());
      case 0xd2: return Signed(Number<int32_t>());
      case 0xd3: return Signed(Number<int64_t>());
      case 0xda: return {Family::Text, Counted(Number<uint16_t>(), 1)};
      case 0xdb: return {Family::Text, Counted(Number<uint32_t>(), 1)};
      case 0xdc: return {Family::List, Counted(Number<uint16_t>(), 1)};
      case 0xdd: return {Family::List, Counted(Number<uint32_t>(), 1)};
      case 0xde: return {Family::Map, Counted(Number<uint16_t>(), 2)};
      case 0xdf: return {Family::Map, Counted(Number<uint32_t>(), 2)};
    }
    // The byte is itself the negative number: 0xff is -1 and 0xe0 is -32.
    if (first >= 0xe0) return Signed(static_cast<int8_t>(first));
    throw ReadError("unknown type of value");
  }

  static Head Signed(int64_t value) { return {Family::Signed, static_cast<uint64_t>(value)}; }

  template <class T>
  T Number() {
    if (static_cast<std::size_t>(end_ - next_) < sizeof(T)) throw ReadError("unexpected end");
    T value;
    // The input need not be aligned for T, so the bytes are copied. They arrive with the highest
    // first, and the swaps below suit a little-endian machine.
    std::memcpy(&value, next_, sizeof(T));
    next_ += sizeof(T);
    if constexpr (sizeof(T) == 2) return __builtin_bswap16(value);
    if constexpr (sizeof(T) == 4) return __builtin_bswap32(value);
    if constexpr (sizeof(T) == 8) return __builtin_bswap64(value);
    return value;
  }

  // A declared number of things of at least `size` bytes, which must be there beside the elements to come.
  uint64_t Counted(uint64_t count, uint64_t size) const {
    // With 10 bytes left and 4 elements to come, a text of 7 bytes fails, as 7 + 4 exceeds 10.
    // Counts have at most 32 bits, so the product cannot overflow. Text and Skip rely on this
    // check when they move on by the length.
    if (count * size + elementsToCome_ > static_cast<uint64_t>(end_ - next_)) throw ReadError("unexpected end");
    return count;
  }

  std::string_view Text(const Head& head) {
    if (head.family != Family::Text) throw ReadError("expected text");
    // Points into the input and is valid only as long as that is.
    std::string_view text(next_, head.value);
    next_ += head.value;
    return text;
  }

  // Passes what follows the head of a value.
  void Skip(Head head) {
    // Counts the values still to pass instead of recursing, so deep nesting takes no stack. A map
    // of one entry adds 2: its key and its value each take one off again.
    uint64_t values = 0;
    while (true) {
      if (head.family == Family::Text) next_ += head.value;
      if (head.family == Family::List) values += head.value;
      if (head.family == Family::Map) values += 2 * head.value;
      if (values == 0) return;
      --values;
      head = ReadHead();
    }
  }

  void ReadRecord(const RecordInfo& info, void* record, uint64_t entries) {
    Nesting nesting(depth_);
    const Reader start = *this;
    std::bitset<MostPlaces> seen;
    const Member* member = nullptr;
    try {
      for (uint64_t i = 0; i < entries; ++i) {
        // Otherwise an error in the next key would be reported under the previous member.
        member = nullptr;
        std::string_view key = Text(ReadHead());
        std::size_t place = PlaceOf(key);
        if (place < info.places.size()) {
          member = info.places[place];
          if (seen[place]) throw ReadError("given twice");
          seen[place] = true;
        } else {
          // The class names under keys such as "c0" also come here, since a digit is no letter of
          // a place. With no member of that key they are skipped.
          for (auto& [name, named] : info.named)
            if (name == key) member = named;
        }
        Head head = ReadHead();
        if (!member || head.family == Family::Nil) {
          Skip(head);
        } else if (member->type->isPoly) {
          // The class must be known before the record can be made, but its name may stand before
          // or after the value. So a copy waits at the value while this reader passes it and
          // searches the entries behind, then those in front. For the third of five entries, i is
          // 2: two entries are searched behind it and two from the start.
          Reader value = *this;
          Skip(head);
          std::string nameKey = std::string(key) + '0';
          auto name = Reader(*this).FindName(nameKey, entries - i - 1);
          if (!name) name = Reader(start).FindName(nameKey, i);
          if (!name) throw ReadError("its class is not named");
          const RecordInfo* kind = KindNamed(member->type->record(), *name);
          // The value has been passed already, so a class that is not known just leaves the member
          // as it was.
          if (!kind) continue;
          value.ReadRef(*member->type, *kind, At(record, *member), head);
          // The copy did the counting; the position needs no update, because Skip has moved it
          // past the value.
          memory_ = value.memory_;
        } else {
          ReadValue(*member->type, At(record, *member), head);
        }
      }
    } catch (ReadError& error) {
      if (member) error.AddMember(member->name);
      throw;
    }
  }

  // The text under a key among the next entries of a map, empty for nil; none when the key is not there.
  std::optional<std::string_view> FindName(std::string_view key, uint64_t entries) {
    for (; entries > 0; --entries) {
      bool found = Text(ReadHead()) == key;
      Head head = ReadHead();
      if (found) return head.family == Family::Nil ? "" : Text(head);
      Skip(head);
    }
    return std::nullopt;
  }

  // A single byte can stand for a large record.
  void Reserve(uint64_t count, std::size_t size) {
    // Dividing avoids an overflow of count * size. With nothing taken yet, 33554432 elements of 8
    // bytes just fit. Since memory_ never passes the limit, the difference cannot wrap.
    if (count > (MostMemory - memory_) / size) throw ReadError("too large a reply");
    memory_ += count * size;
  }

  void ReadRef(const Type& type, const RecordInfo& info, void* ref, const Head& head) {
    // Only records behind a reference are counted here. One held directly is part of the size of
    // its holder.
    Reserve(1, SizeOf(info));
    Ref<void> object = info.make();
    ReadNested(info, object.get(), head);
    type.ref->set(ref, std::move(object));
  }

  // The server may send anything else in place of a map: the record then stays as it was made.
  void ReadNested(const RecordInfo& info, void* record, const Head& head) {
    if (head.family == Family::Map)
      ReadRecord(info, record, head.value);
    else
      Skip(head);
  }

  void ReadValue(const Type& type, void* target, const Head& head) {
    switch (type.kind) {
      case Kind::Bool:
        if (head.family != Family::Bool) throw ReadError("expected true or false");
        *static_cast<bool*>(target) = head.value != 0;
        break;
      case Kind::Integer: StoreInteger(type, target, Integer(head, type.size)); break;
      // An enumeration is checked as a number of four bytes, whatever its own size.
      case Kind::Enum: StoreInteger(type, target, Integer(head, 4)); break;
      case Kind::Float:
        // The widths are not converted into each other: a 64-bit float or an integer fails here.
        if (head.family != Family::Float) throw ReadError("expected 32-bit float");
        *static_cast<float*>(target) = std::bit_cast<float>(static_cast<uint32_t>(head.value));
        break;
      case Kind::Double:
        if (head.family != Family::Double) throw ReadError("expected 64-bit float");
        *static_cast<double*>(target) = std::bit_cast<double>(head.value);
        break;
      case Kind::String:
      case Kind::Bytes: *static_cast<std::string*>(target) = Text(head); break;
      case Kind::Date: StoreDate(target, Integer(head, 8)); break;
      case Kind::Record: ReadNested(type.record(), target, head); break;
      case Kind::Ref: ReadRef(type, type.record(), target, head); break;
      case Kind::Optional: ReadValue(*type.element, type.optional->make(target), head); break;
      case Kind::List:
        if (head.family != Family::List) throw ReadError("expected list");
        type.list->clear(target);
        Reserve(head.value, type.element->size);
        // While an element is read, the others still need a byte each, which Counted sets aside.
        // In a list of 3, a list in the first element has to leave 2 bytes. Each element is taken
        // off before its own head is read.
        elementsToCome_ += head.value;
        AddElements(type, target, head.value, [&](void* element) {
          --elementsToCome_;
          Head head = ReadHead();
          // The new element stays as it was added; Text would refuse the nil.
          if (head.family == Family::Nil && type.element->kind == Kind::String) return;
          ReadValue(*type.element, element, head);
        });
        break;
      default: Skip(head);
    }
  }

  // An integer that `size` bytes can hold, with a sign or without: the server mixes the two.
  static int64_t Integer(const Head& head, unsigned size) {
    if (head.family != Family::Signed && head.family != Family::Unsigned) throw ReadError("expected integer");
    auto value = static_cast<int64_t>(head.value);
    // Must come before the shift, which is undefined for 64 bits.
    if (size == 8) return value;
    // The range joins the signed and the unsigned one: a single byte takes -128 to 255. An
    // unsigned number from 2^63 on turns negative in the cast above, so isHuge has to catch it.
    int64_t limit = int64_t{1} << (8 * size);
    bool isHuge = head.family == Family::Unsigned && value < 0;
    if (isHuge || value >= limit || value < -limit / 2) throw ReadError("too large a number");
    return value;
  }

  const char* next_;
  const char* end_;
  uint64_t elementsToCome_ = 0;  // of all lists that are being read
  std::size_t memory_ = 0;       // that the records and lists so far take
  int depth_ = 0;
};

class Writer {
 public:
  void WriteRecord(const RecordInfo& info, const void* record) {
    // The number of entries is known only at the end, so two zero bytes hold its place. It is kept
    // as a position, not a pointer, because the string moves as it grows. 300 entries become 0x01
    // 0x2c.
    Put<uint16_t>(0xde, 0);
    const std::size_t start = out.size();
    unsigned entries = 0;
    auto write = [&](const std::string& key, const Member& member) {
      if (IsAbsent(*member.type, At(record, member))) return;
      const RecordInfo* nested = NestedClass(*member.type, At(record, member));
      WriteText(key);
      WriteValue(*member.type, At(record, member));
      ++entries;
      if (!nested) return;
      // FindName looks for exactly this key when a Poly is read.
      WriteText(key + '0');
      WriteText(nested->name);
      ++entries;
    };
    for (auto& [key, member] : info.named) write(std::string(key), *member);
    for (std::size_t i = 0; i < info.places.size(); ++i) write(KeyOf(i), *info.places[i]);
    out[start - 2] = static_cast<char>(entries >> 8);
    out[start - 1] = static_cast<char>(entries);
  }

  std::string out;

 private:
  // None when the value is not a record or is absent.
  static const RecordInfo* NestedClass(const Type& type, const void* value) {
    if (type.kind == Kind::Record) return &type.record();
    const void* record = type.kind == Kind::Ref ? type.ref->get(value) : nullptr;
    return record ? &type.ref->classOf(record) : nullptr;
  }

  void WriteValue(const Type& type, const void* value) {
    switch (type.kind) {
      case Kind::Bool: out += *static_cast<const bool*>(value) ? '\xc3' : '\xc2'; break;
      case Kind::Integer:
        // An unsigned 64-bit number with its top bit set would look negative to WriteSigned.
        type.isSigned ? WriteSigned(LoadInteger(type, value)) : WriteUnsigned(LoadInteger(type, value));
        break;
      case Kind::Enum: WriteSigned(LoadInteger(type, value)); break;
      case Kind::Float: Put(0xca, std::bit_cast<uint32_t>(*static_cast<const float*>(value))); break;
      case Kind::Double: Put(0xcb, std::bit_cast<uint64_t>(*static_cast<const double*>(value))); break;
      case Kind::String:
      case Kind::Bytes: WriteText(*static_cast<const std::string*>(value)); break;
      case Kind::Date: WriteSigned(static_cast<const DateTime*>(value)->ticks); break;
      case Kind::Record: WriteRecord(type.record(), value); break;
      case Kind::Ref: {
        const void* record = type.ref->get(value);
        record ? WriteRecord(type.ref->classOf(record), record) : WriteNil();
        break;
      }
      case Kind::Optional: {
        const void* content = type.optional->get(value);
        content ? WriteValue(*type.element, content) : WriteNil();
        break;
      }
      case Kind::List:
        Put<uint32_t>(0xdd, type.list->size(value));
        EachElement(type, value, [&](const void* element) { WriteValue(*type.element, element); });
        break;
      default: WriteNil();
    }
  }

  void WriteNil() { out += '\xc0'; }

  void WriteSigned(int64_t value) {
    // These fit in the type byte itself: -1 becomes 0xff. Beyond them the shortest form used has
    // 16 bits, so 200 is 0xd1 0x00 0xc8. A number fits a width if narrowing it changes nothing.
    if (value >= -32 && value < 128) {
      out += static_cast<char>(value);
    } else if (value == static_cast<int16_t>(value)) {
      Put<uint16_t>(0xd1, value);
    } else if (value == static_cast<int32_t>(value)) {
      Put<uint32_t>(0xd2, value);
    } else {
      Put<uint64_t>(0xd3, value);
    }
  }

  void WriteUnsigned(uint64_t value) {
    if (value < 128) {
      out += static_cast<char>(value);
    } else if (value <= 0xffff) {
      Put<uint16_t>(0xcd, value);
    } else if (value <= 0xffffffff) {
      Put<uint32_t>(0xce, value);
    } else {
      Put<uint64_t>(0xcf, value);
    }
  }

  void WriteText(std::string_view text) {
    if (text.size() < 32) {
      out += static_cast<char>(0xa0 | text.size());
    } else if (text.size() <= 0xffff) {
      Put<uint16_t>(0xda, text.size());
    } else {
      Put<uint32_t>(0xdb, text.size());
    }
    out += text;
  }

  template <class T>
  void Put(uint8_t type, T value) {
    out += static_cast<char>(type);
    // Highest byte first, as Number expects. The shift is signed so that the loop can end below
    // zero.
    for (int shift = 8 * sizeof(T) - 8; shift >= 0; shift -= 8) out += static_cast<char>(value >> shift);
  }
};

Ref<void> Read(std::string_view bytes, const RecordInfo& info) {
  Ref<void> record = info.make();
  Reader(bytes).ReadReply(info, record.get());
  return record;
}

std::string Write(const RecordInfo& info, const void* record) {
  Writer writer;
  writer.WriteRecord(info, record);
  // A member is not moved on return by itself; without std::move the whole text would be copied.
  return std::move(writer.out);
}

}  // namespace

const Codec MessagePack = {Read, Write};
