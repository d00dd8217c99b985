#pragma once
#include "base/date_time.hpp"
#include "model/account_info.hpp"

class GlobalAccount {
 public:
  // Replaced by what the lobby tells.
  Ref<Parameter::Account::AccountInfo> Account = AccountSerializer::AccountInformation::InitializeParameterAccount();

  bool SupportDialogIsEnabled = false;  // after a login
  bool IsNeedLinkageExpSettingFirst = false;
  bool ForceGetPopInfo = false;  // ask for notifications even if that was done recently
  DateTime PopInfoCheckTicks, GetSnsResponseTicks, MyShopContentsCheckTicks;  // the last time, by the local clock
};
