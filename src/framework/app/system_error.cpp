/*
 * Keeps the first error raised: while IsSystemError holds, later failures still return true but
 * neither replace the code nor log.
 */
#include "framework/app/system_error.hpp"

#include <string>

#include "base/log.hpp"

bool SystemError::IsCheck(bool condition, SystemErrorCode::UID code, std::string_view text, bool bAccept) {
  if (condition || bAccept) return false;
  if (!IsSystemError()) {
    errorCode = code;
    LogError("system error " + std::to_string(code + 10000) + ": " + std::string(text));
  }
  return true;
}

void SystemError::Clear() { errorCode = {}; }
