/*
 * Keeps the first system error and logs it, while tolerated failures never stop the caller.
 */
#include "definitions/system_error.hpp"

#include <string>

#include "base/log.hpp"

bool SystemError::IsCheck(bool condition, SystemErrorCode::UID code, std::string_view text, bool bAccept) {
  if (condition) return false;
  // insert gives false for a known code, so each tolerated one is logged once until Clear.
  const bool isReported = bAccept ? !tolerated.insert(code).second : IsSystemError();
  if (isReported) return !bAccept;
  if (!bAccept) errorCode = code;
  LogError((bAccept ? "tolerated error " : "system error ") + std::to_string(code + 10000) + ": " + std::string(text));
  return !bAccept;
}

void SystemError::Clear() {
  errorCode = {};
  tolerated.clear();
}
