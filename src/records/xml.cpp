/*
 * Reads and writes records as XML by walking their tables. Read parses the text, checks the root
 * and hands it to a Reader; there ReadRecord goes through the members and ReadValue through the
 * types, each calling the other for nested records. WriteRecord and WriteValue mirror them. Both
 * directions take the element names of lists from EntryName, so a change there affects files
 * already written.
 */
#include <pugixml.hpp>
#include <sstream>

#include "base/text.hpp"
#include "records/codec.hpp"
#include "records/codec_tools.hpp"
#include "records/text_values.hpp"

// One element for each member, named like it, those of the base first. The element of a Poly tells the class of its
// record by the type attribute of XML Schema.
namespace {
using namespace Records;

// The name of the elements of a list.
std::string EntryName(const Type& type) {
  switch (type.kind) {
    case Kind::Bool: return "boolean";
    case Kind::Integer: {
      // A signed 2-byte integer gives "short", an unsigned one "unsignedShort".
      const char* name = type.size == 1 ? "Byte" : type.size == 2 ? "Short" : type.size == 4 ? "Int" : "Long";
      return type.isSigned ? Lower(name) : "unsigned" + std::string(name);
    }
    case Kind::Enum: return type.names ? std::string(type.names->name) : "int";
    case Kind::Float: return "float";
    case Kind::Double: return "double";
    case Kind::Date: return "dateTime";
    case Kind::Record:
    case Kind::Ref: return std::string(type.record().name);
    default: return "string";
  }
}

// The value of an attribute whatever the prefix of its namespace.
std::string_view AttributeOf(pugi::xml_node node, std::string_view name) {
  for (pugi::xml_attribute attribute : node.attributes()) {
    std::string_view full = attribute.name();
    // Without a colon find gives npos, and npos + 1 wraps to 0, so the whole name is compared.
    if (full.substr(full.find(':') + 1) == name) return attribute.value();
  }
  return "";
}

class Reader {
 public:
  void ReadRecord(const RecordInfo& info, void* record, pugi::xml_node node) {
    Nesting nesting(depth_);
    if (info.base) ReadRecord(*info.base, record, node);
    for (const Member& member : info.members) {
      // Looked up by name, so the order of elements does not matter and unknown ones are ignored.
      // Of several with the same name the first counts; a missing one leaves the member as the new
      // record had it.
      pugi::xml_node element = node.child(member.name.c_str());
      if (!element) continue;
      // Each level adds its own member as the error passes, innermost first, and throws the same
      // object on.
      try {
        ReadValue(*member.type, At(record, member), element);
      } catch (ReadError& error) {
        error.AddMember(member.name);
        throw;
      }
    }
  }

 private:
  void ReadValue(const Type& type, void* target, pugi::xml_node node) {
    // The target keeps what it holds, which in a new record is its default.
    if (AttributeOf(node, "nil") == "true") return;
    switch (type.kind) {
      case Kind::Record: ReadRecord(type.record(), target, node); break;
      case Kind::Ref: {
        // Older files do not name the class. Such a record is lost, the others are not.
        std::string_view name = AttributeOf(node, "type");
        // Only a Poly needs the attribute; its prefix is cut off, so "a:Circle" looks for
        // "Circle". A name that is not in the KINDS line leaves the target alone.
        const RecordInfo* info =
            type.isPoly ? KindNamed(type.record(), name.substr(name.find(':') + 1)) : &type.record();
        if (!info) break;
        // The object is attached only after it has been read, so an error on the way leaves the
        // reference as it was.
        Ref<void> object = info->make();
        ReadRecord(*info, object.get(), node);
        type.ref->set(target, std::move(object));
        break;
      }
      case Kind::Optional: ReadValue(*type.element, type.optional->make(target), node); break;
      case Kind::List: {
        // Must be a variable: the iterators of pugixml keep the pointer to the name, not a copy.
        const std::string name = EntryName(*type.element);
        auto entries = node.children(name.c_str());
        auto entry = entries.begin();
        // Drops items that the constructor may have put in, which would otherwise stand before
        // those of the file.
        type.list->clear(target);
        // The entries are counted beforehand, so the list can grow in one step; entry then moves
        // on by one with each element.
        AddElements(type, target, std::distance(entries.begin(), entries.end()),
                    [&](void* element) { ReadValue(*type.element, element, *entry++); });
        break;
      }
      case Kind::Reserved: break;
      default: ParseText(type, target, node.child_value());
    }
  }

  // Shared by all nested ReadRecord calls. Read makes a new Reader for each document, so it starts
  // at 0.
  int depth_ = 0;
};

void WriteRecord(const RecordInfo& info, const void* record, pugi::xml_node node);

void WriteValue(const Type& type, const void* value, pugi::xml_node node) {
  switch (type.kind) {
    case Kind::Record: WriteRecord(type.record(), value, node); break;
    case Kind::Ref:
      if (const void* record = type.ref->get(value)) {
        const RecordInfo& info = type.ref->classOf(record);
        // name is a string_view, which need not end in a zero byte, hence the std::string; pugixml
        // copies the value.
        if (type.isPoly) node.append_attribute("xsi:type") = std::string(info.name).c_str();
        WriteRecord(info, record, node);
      } else {
        // Tells null apart from a record whose element is merely empty; ReadValue skips such an
        // element.
        node.append_attribute("xsi:nil") = true;
      }
      break;
    case Kind::Optional:
      if (const void* content = type.optional->get(value))
        WriteValue(*type.element, content, node);
      else
        node.append_attribute("xsi:nil") = true;
      break;
    case Kind::List:
      // Entries stand directly below the element of the member. An empty list that gets an element
      // has no children there, and reading it back clears the target.
      EachElement(type, value, [&](const void* element) {
        WriteValue(*type.element, element, node.append_child(EntryName(*type.element).c_str()));
      });
      break;
    default: node.text().set(TextOf(type, value).c_str());
  }
}

void WriteRecord(const RecordInfo& info, const void* record, pugi::xml_node node) {
  // The base gets the same address, since its offsets count from the start of the object.
  if (info.base) WriteRecord(*info.base, record, node);
  for (const Member& member : info.members)
    if (!IsAbsent(*member.type, At(record, member)))
      WriteValue(*member.type, At(record, member), node.append_child(member.name.c_str()));
}

Ref<void> Read(std::string_view bytes, const RecordInfo& info) {
  // Decrypted files end with zero bytes.
  bytes = bytes.substr(0, bytes.find_last_not_of('\0') + 1);
  // Nodes and attribute values point into the document, so it has to outlive the Reader.
  pugi::xml_document document;
  // Texts keep their white space.
  unsigned options = pugi::parse_cdata | pugi::parse_escapes | pugi::parse_ws_pcdata_single;
  pugi::xml_parse_result result = document.load_buffer(bytes.data(), bytes.size(), options);
  if (!result) throw ReadError(result.description());
  pugi::xml_node root = document.document_element();
  // Without any element root is a null node with an empty name, which is refused here too.
  if (root.name() != info.name) throw ReadError("expected <" + std::string(info.name) + ">");
  Ref<void> record = info.make();
  Reader().ReadRecord(info, record.get(), root);
  return record;
}

std::string Write(const RecordInfo& info, const void* record) {
  pugi::xml_document document;
  pugi::xml_node root = document.append_child(std::string(info.name).c_str());
  // Declares the prefix that WriteValue uses for xsi:type and xsi:nil anywhere below.
  root.append_attribute("xmlns:xsi") = "http://www.w3.org/2001/XMLSchema-instance";
  WriteRecord(info, record, root);
  std::ostringstream text;
  // Raw format adds no indentation or line breaks between the elements.
  document.save(text, "", pugi::format_raw, pugi::encoding_utf8);
  return text.str();
}

}  // namespace

const Codec Xml = {Read, Write};
