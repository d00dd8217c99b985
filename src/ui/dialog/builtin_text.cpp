/*
 * Reads the texts that ship with the application into three lists and looks them up by key. Each
 * list is filled by its own Construct call from XML and has its own getter. The lists are static
 * and shared by the whole program, so they have to be filled before the first lookup; until then a
 * getter returns the key itself. Lookups use the first text of an entry.
 */
#include "ui/dialog/builtin_text.hpp"

#include "base/text.hpp"
#include "definitions/premium_currency.hpp"
#include "definitions/system_error.hpp"
#include "records/codec.hpp"
#include "ui/dialog/text_built_in.hpp"

namespace {
// The one reader behind the three public functions. The code and the name serve to tell in an
// error which list could not be read.
void Construct(BuiltinText::TextList& list, std::string_view xml, SystemErrorCode::UID code, std::string_view name) {
  auto [file, error] = Xml.Read<TextBuiltIn::BuiltIn::Format>(xml);
  // A text that cannot be read is reported with the parser's message, and the list stays as it
  // was.
  if (SystemError::IsCheck(file != nullptr, code, "Construct " + std::string(name) + " text list failed. " + error))
    return;
  // The first entry for a key wins, within one text and across calls. Reading the same text twice
  // therefore adds nothing, but it cannot replace an entry either.
  for (auto& entry : file->Information)
    if (!list.contains(entry.Assign.Param)) list.Add(entry.Assign.Param, entry.Text);
}

// Null stands both for an unknown key and for a key without a text, so callers need one test. The
// pointer leads into the list itself; the getters copy the text at once.
const std::string* Find(const BuiltinText::TextList& list, const std::string& key) {
  const std::vector<std::string>* lines = list.Find(key);
  return lines && !lines->empty() ? &lines->front() : nullptr;
}
}  // namespace

// Each of the three lists has an error code of its own, so a report shows which one is damaged.
void BuiltinText::ConstructBuiltInText(std::string_view xml) {
  Construct(BuiltInTextList, xml, SystemErrorCode::CODE_0085, "built-in");
}
void BuiltinText::ConstructBuiltInServerText(std::string_view xml) {
  Construct(BuiltInServerTextList, xml, SystemErrorCode::CODE_0086, "built-in server");
}
void BuiltinText::ConstructBuiltInTipsText(std::string_view xml) {
  Construct(BuiltInTipsTextList, xml, SystemErrorCode::CODE_0087, "built-in tips");
}

// Returning the key keeps a dialog usable when a text is missing, and shows which one it is.
std::string BuiltinText::GetTextString(const std::string& key) {
  const std::string* text = Find(BuiltInTextList, key);
  return text ? *text : key;
}

// Unlike the other getters, this one also fills in the name of the premium currency wherever the
// text has its placeholder. A key that is not found comes back unchanged.
std::string BuiltinText::GetServerTextString(const std::string& key) {
  const std::string* text = Find(BuiltInServerTextList, key);
  return text ? Replace(*text, "<%AC>", ACiACCombineUtil::ACDisp) : key;
}

// A list of its own, so a key such as "name" here cannot collide with one of the interface texts.
std::string BuiltinText::GetTipsTextString(const std::string& key) {
  const std::string* text = Find(BuiltInTipsTextList, key);
  return text ? *text : key;
}
