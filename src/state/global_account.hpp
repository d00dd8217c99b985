#pragma once
#include "base/object.hpp"
#include "base/unbuilt.hpp"
#include "model/account_info.hpp"

class GlobalAccount {
 public:
  Ref<Parameter::Account::AccountInfo> Account;  // none before the login

  void Initialize() UNBUILT
};
