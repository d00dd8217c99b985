#include <nlohmann/json.hpp>

#include "records/codec.hpp"
#include "records/codec_tools.hpp"
#include "records/text_values.hpp"

// Objects with the members by name. That of a Poly tells the class of its record under "$type".
namespace {
using namespace Records;
using Value = nlohmann::ordered_json;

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
        error.AddMember(member.name);
        throw;
      }
    }
  }

 private:
  void ReadValue(const Type& type, void* target, const Value& value) {
    if (value.is_null()) return;
    switch (type.kind) {
      case Kind::Record: ReadRecord(type.record(), target, value); break;
      case Kind::Ref: {
        const RecordInfo* info = &type.record();
        if (type.isPoly) info = KindNamed(*info, value.is_object() ? value.value("$type", "") : "");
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

Value WriteRecord(const RecordInfo& info, const void* record);

Value WriteValue(const Type& type, const void* value) {
  if (IsAbsent(type, value)) return nullptr;
  switch (type.kind) {
    case Kind::Record: return WriteRecord(type.record(), value);
    case Kind::Ref: {
      const void* record = type.ref->get(value);
      const RecordInfo& info = type.ref->classOf(record);
      Value object = WriteRecord(info, record);
      if (type.isPoly) object["$type"] = info.name;
      return object;
    }
    case Kind::Optional: return WriteValue(*type.element, type.optional->get(value));
    case Kind::List: {
      Value list = Value::array();
      EachElement(type, value, [&](const void* element) { list.push_back(WriteValue(*type.element, element)); });
      return list;
    }
    default: {
      std::string text = TextOf(type, value);
      return IsNumber(type.kind) ? Value::parse(text) : Value(text);
    }
  }
}

Value WriteRecord(const RecordInfo& info, const void* record) {
  Value object = info.base ? WriteRecord(*info.base, record) : Value::object();
  for (const Member& member : info.members)
    if (!IsAbsent(*member.type, At(record, member))) object[member.name] = WriteValue(*member.type, At(record, member));
  return object;
}

Ref<void> Read(std::string_view bytes, const RecordInfo& info) {
  const Value value = Value::parse(bytes, nullptr, false);
  if (value.is_discarded()) throw ReadError("malformed JSON");
  Ref<void> record = info.make();
  Reader().ReadRecord(info, record.get(), value);
  return record;
}

std::string Write(const RecordInfo& info, const void* record) {
  return WriteRecord(info, record).dump(-1, ' ', false, Value::error_handler_t::replace);
}

}  // namespace

const Codec Json = {Read, Write};
