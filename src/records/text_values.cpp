/*
 * Turns single values into text and back, choosing by the kind in the Type table. ParseText and
 * TextOf are the way in; the helpers pass integers and enumerations as int64_t whatever their
 * size, while LoadInteger and StoreInteger deal with the width in memory. Text that does not fit
 * the type ends in a ReadError.
 */
#include "records/text_values.hpp"

#include <chrono>
#include <cstdio>

#include "base/number.hpp"
#include "base/text.hpp"
#include "records/codec_tools.hpp"

namespace Records {
namespace {

// A time zone behind the date is left aside, since dates have none.
DateTime ParseDate(const std::string& text) {
  int year, month, day, hour, minute, second, length = 0;
  // %n does not count among the 6 conversions; it sets length to where a fraction may begin. The
  // count is tested first, so that no number is used which sscanf did not fill.
  if (std::sscanf(text.c_str(), "%4d-%2d-%2dT%2d:%2d:%2d%n", &year, &month, &day, &hour, &minute, &second, &length) !=
          6 ||
      year < 1 || !(std::chrono::year(year) / month / day).ok() || hour < 0 || hour > 23 || minute < 0 || minute > 59 ||
      second < 0 || second > 59)
    throw ReadError("expected date");
  DateTime date = DateTime::FromCalendar(year, month, day, hour, minute, second);
  if (text[length] != '.') return date;
  // unit shrinks tenfold before each digit. At ten million ticks a second, ".25" adds 2 * 1000000
  // + 5 * 100000. From the eighth digit on unit is 0, so further digits are cut off, not rounded.
  int64_t unit = TimeSpan::TicksPerSecond;
  for (const char* digit = text.c_str() + length + 1; *digit >= '0' && *digit <= '9'; ++digit)
    date.ticks += (*digit - '0') * (unit /= 10);
  return date;
}

std::string DateText(DateTime date) {
  std::string text = date.ToText("yyyy-MM-ddTHH:mm:ss");
  // The added second puts a 1 in front that keeps leading zeros: 500 ticks become 10000500, and
  // substr leaves "0000500".
  std::string fraction = std::to_string(date.ticks % TimeSpan::TicksPerSecond + TimeSpan::TicksPerSecond);
  return text + "." + fraction.substr(1);
}

template <class T>
T ParseNumber(const std::string& text, const char* expected) {
  auto value = TryParse<T>(text);
  return value ? *value : throw ReadError(expected);
}

bool ParseBool(const std::string& text) {
  std::string name = Trim(text);
  if (name != "true" && name != "false" && name != "1" && name != "0") throw ReadError("expected true or false");
  return name == "true" || name == "1";
}

int64_t ParseInteger(const Type& type, const std::string& text) {
  // The upper half of uint64_t does not fit int64_t, so it is parsed unsigned and returned with
  // the same bits.
  if (type.size == 8 && !type.isSigned) return ParseNumber<uint64_t>(text, "expected integer");
  int64_t value = ParseNumber<int64_t>(text, "expected integer");
  int64_t stored = value;
  // Stores the number in its real width and loads it again: 300 in an unsigned byte comes back as
  // 44 and is refused, and so is -1, which comes back as 255.
  StoreInteger(type, &stored, value);
  if (LoadInteger(type, &stored) != value) throw ReadError("too large a number");
  return value;
}

int64_t ParseEnum(const Type& type, const std::string& text) {
  if (!type.names) return ParseInteger(type, text);
  auto valueOf = [&](const std::string& name) {
    auto value = EnumFromText(type.names->names(), name);
    return value ? *value : throw ReadError("unknown name '" + name + "'");
  };
  if (!type.names->isBitSet) return valueOf(text);
  // Names for 1 and 4 give 5; blank text gives 0.
  int64_t value = 0;
  for (const std::string& name : Split(text, " "))
    if (!name.empty()) value |= valueOf(name);
  return value;
}

std::string EnumText(const Type& type, int64_t value) {
  if (!type.names) return ToText(value);
  if (!type.names->isBitSet) return EnumToText(type.names->names(), value);
  std::vector<std::string> names;
  for (const EnumName& name : type.names->names()) {
    // A name for 0 would match every value. A name of several bits counts only if all of them are
    // still left, since bits already named are cleared below; value 7 with names for 1 and 2 gives
    // both names and then "4".
    if (name.value == 0 || (value & name.value) != name.value) continue;
    names.emplace_back(name.name);
    value &= ~name.value;
  }
  if (value != 0) names.push_back(ToText(value));
  return Join(names, " ");
}

}  // namespace

// Text is parsed before anything is assigned, so a refused text leaves the target unchanged. The
// default case takes the target for a std::string: records, references, optionals and lists must
// be unpacked by the caller.
void ParseText(const Type& type, void* target, const std::string& text) {
  switch (type.kind) {
    case Kind::Bool: *static_cast<bool*>(target) = ParseBool(text); break;
    case Kind::Integer: StoreInteger(type, target, ParseInteger(type, text)); break;
    case Kind::Enum: StoreInteger(type, target, ParseEnum(type, text)); break;
    case Kind::Float: *static_cast<float*>(target) = ParseNumber<float>(text, "expected number"); break;
    case Kind::Double: *static_cast<double*>(target) = ParseNumber<double>(text, "expected number"); break;
    case Kind::Date: *static_cast<DateTime*>(target) = ParseDate(text); break;
    default: *static_cast<std::string*>(target) = text;
  }
}

std::string TextOf(const Type& type, const void* value) {
  switch (type.kind) {
    case Kind::Bool: return LowerTrueFalse(*static_cast<const bool*>(value));
    case Kind::Integer: {
      int64_t number = LoadInteger(type, value);
      // Without the cast a uint64_t above the int64_t range would come out negative.
      return type.isSigned ? ToText(number) : ToText(static_cast<uint64_t>(number));
    }
    case Kind::Enum: return EnumText(type, LoadInteger(type, value));
    case Kind::Float: return ToText(*static_cast<const float*>(value));
    case Kind::Double: return ToText(*static_cast<const double*>(value));
    case Kind::Date: return DateText(*static_cast<const DateTime*>(value));
    default: return *static_cast<const std::string*>(value);
  }
}

}  // namespace Records
