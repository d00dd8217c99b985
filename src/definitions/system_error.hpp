#pragma once
#include <set>
#include <string_view>

#include "definitions/system_error_code.hpp"

// Conditions that must hold at run time. The first that fails raises the system error: the scene stops, shows the code
// and ends the client.
//   if (SystemError::IsCheck(row != nullptr, SystemErrorCode::CODE_0129, "no such weapon")) return;
class SystemError {
 public:
  // True when the check failed and the caller must abandon what it does. A failure marked as accepted is only
  // tolerated: the answer is false, and the developers are told the first time.
  static bool IsCheck(bool condition, SystemErrorCode::UID errorCode, std::string_view text = {}, bool bAccept = false);

  static bool IsSystemError() { return errorCode != 0; }
  static SystemErrorCode::UID ErrorCode() { return errorCode; }
  static void Clear();  // a new start of the application

 private:
  static inline SystemErrorCode::UID errorCode{};
  static inline std::set<SystemErrorCode::UID> tolerated;
};
