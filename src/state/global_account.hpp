#pragma once
#include "model/account_info.hpp"

class GlobalAccount {
 public:
  // Replaced by what the lobby tells.
  Ref<Parameter::Account::AccountInfo> Account = AccountSerializer::AccountInformation::InitializeParameterAccount();
};
