#pragma once

namespace Parameter::Account {
struct AccountInfo {
  bool passedNewTutorial = false;
};
}  // namespace Parameter::Account
