/*
 * Turns records into JSON text and back, guided by the member tables in RecordInfo. Read parses
 * the whole text into a tree, and Reader then looks up each member of the record in it, so keys
 * that no member has are ignored and members without a key keep their initial values. Writer goes
 * through the same tables and appends to a single string. Both take the base first and keep the
 * members of all classes of a record in one flat object. Json and IndentedJson differ in the
 * writer alone.
 */
#include <algorithm>
#include <nlohmann/json.hpp>

#include "records/codec.hpp"
#include "records/codec_tools.hpp"
#include "records/text_values.hpp"

// Objects with the members by name. That of a Poly tells the class of its record under "$type".
namespace {
using namespace Records;
using Value = nlohmann::ordered_json;

// Kinds written without quotes. Bool is among them for its bare true and false; enumerations and
// dates are not, so they travel as quoted text.
bool IsNumber(Kind kind) {
  return kind == Kind::Bool || kind == Kind::Integer || kind == Kind::Float || kind == Kind::Double;
}

class Reader {
 public:
  void ReadRecord(const RecordInfo& info, void* record, const Value& object) {
    Nesting nesting(depth_);
    if (!object.is_object()) throw ReadError("expected object");
    if (info.base) ReadRecord(*info.base, record, object);
    for (const Member& member : info.members) {
      auto found = object.find(member.name);
      if (found == object.end()) continue;
      try {
        ReadValue(*member.type, At(record, member), *found);
      } catch (ReadError& error) {
        // The innermost member is added first, then each enclosing one as the error passes up.
        error.AddMember(member.name);
        throw;
      }
    }
  }

 private:
  void ReadValue(const Type& type, void* target, const Value& value) {
    // Null counts like a missing key: the target stays as it is, and an optional is not made for
    // it.
    if (value.is_null()) return;
    switch (type.kind) {
      case Kind::Record: ReadRecord(type.record(), target, value); break;
      case Kind::Ref: {
        const RecordInfo* info = &type.record();
        if (type.isPoly) {
          // The library's value() throws on anything but an object, hence the test before it. A
          // missing "$type", or one that is no text, ends as an unknown class.
          const auto name = value.is_object() ? value.value("$type", Value()) : Value();
          info = name.is_string() ? KindNamed(*info, name.get_ref<const std::string&>()) : nullptr;
        }
        if (!info) throw ReadError("unknown class");
        Ref<void> object = info->make();
        ReadRecord(*info, object.get(), value);
        type.ref->set(target, std::move(object));
        break;
      }
      case Kind::Optional: ReadValue(*type.element, type.optional->make(target), value); break;
      case Kind::List: {
        if (!value.is_array()) throw ReadError("expected list");
        auto entry = value.begin();
        type.list->clear(target);
        AddElements(type, target, value.size(), [&](void* element) { ReadValue(*type.element, element, *entry++); });
        break;
      }
      case Kind::Reserved: break;
      default:
        if (value.is_string() == IsNumber(type.kind))
          throw ReadError(value.is_string() ? "expected number" : "expected text");
        ParseText(type, target, value.is_string() ? value.get<std::string>() : value.dump());
    }
  }

  int depth_ = 0;
};

// Writes the text itself: a tree of values takes many times as long, and an account is written while its player waits.
class Writer {
 public:
  explicit Writer(bool isIndented) : isIndented_(isIndented), margin_(isIndented ? "\n" : "") {}

  void WriteRecord(const RecordInfo& info, const void* record, bool tellsClass = false) {
    text += '{';
    if (isIndented_) margin_ += "  ";
    WriteMembers(info, record);
    if (tellsClass) {
      WriteName("$type");
      WriteText(info.name);
    }
    if (isIndented_) margin_.resize(margin_.size() - 2);
    // An empty record stays {} even when indented: the last character is then still its opening
    // brace.
    if (text.back() != '{') text += margin_;
    text += '}';
  }

  std::string text;

 private:
  void WriteMembers(const RecordInfo& info, const void* record) {
    if (info.base) WriteMembers(*info.base, record);
    for (const Member& member : info.members) {
      if (IsAbsent(*member.type, At(record, member))) continue;
      WriteName(member.name);
      WriteValue(*member.type, At(record, member));
    }
  }
  void WriteName(std::string_view name) {
    if (text.back() != '{') text += ',';
    text += margin_;
    WriteText(name);
    text += ':';
  }

  void WriteValue(const Type& type, const void* value) {
    // Elements of a list need a null to keep their places; absent members were already left out by
    // WriteMembers.
    if (IsAbsent(type, value)) {
      text += "null";
      return;
    }
    switch (type.kind) {
      case Kind::Record: WriteRecord(type.record(), value); break;
      case Kind::Ref: {
        const void* record = type.ref->get(value);
        WriteRecord(type.ref->classOf(record), record, type.isPoly);
        break;
      }
      case Kind::Optional: WriteValue(*type.element, type.optional->get(value)); break;
      case Kind::List:
        text += '[';
        EachElement(type, value, [&](const void* element) {
          if (text.back() != '[') text += isIndented_ ? ", " : ",";
          WriteValue(*type.element, element);
        });
        text += ']';
        break;
      default: {
        const std::string plain = TextOf(type, value);
        if (!IsNumber(type.kind))
          WriteText(plain);
        else
          text += plain.ends_with("nan") || plain.ends_with("inf") ? "null" : plain;
      }
    }
  }
  void WriteText(std::string_view value) {
    // Plain ASCII is copied as it stands. The rest goes through the library, which escapes quotes
    // and control characters, keeps UTF-8 and puts a replacement character for invalid bytes
    // instead of throwing.
    if (std::ranges::all_of(value, [](char c) { return c >= ' ' && c <= '~' && c != '"' && c != '\\'; }))
      text.append("\"").append(value).append("\"");
    else
      text += Value(value).dump(-1, ' ', false, Value::error_handler_t::replace);
  }

  const bool isIndented_;
  std::string margin_;
};

Ref<void> Read(std::string_view bytes, const RecordInfo& info) {
  const Value value = Value::parse(bytes, nullptr, false);
  if (value.is_discarded()) throw ReadError("malformed JSON");
  Ref<void> record = info.make();
  Reader().ReadRecord(info, record.get(), value);
  return record;
}

template <bool isIndented>
std::string Write(const RecordInfo& info, const void* record) {
  Writer writer(isIndented);
  writer.WriteRecord(info, record);
  return std::move(writer.text);
}

}  // namespace

const Codec Json = {Read, Write<false>};
const Codec IndentedJson = {Read, Write<true>};
