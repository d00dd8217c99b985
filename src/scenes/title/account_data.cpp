#include "scenes/title/account_data.hpp"

#include "base/number.hpp"
#include "definitions/global.hpp"
#include "state/global_system.hpp"

using IDType = LoginSteps::IDType;

void LoadAccountData() {
  auto& account = Global::system->AccountData;
  if (!account.Exists()) return;
  account.Load();
  auto& saved = account.storage;
  if (saved.KestromIDSelectShipNo == "0") saved.KestromIDSelectShipNo = "1";

  auto& login = *Global::loginSequence;
  login.localFileParam = {saved.VeltraneID,        saved.VeltraneIDCharaNo,     saved.KestromID,
                          saved.KestromIDPassword, saved.KestromIDSelectShipNo, saved.KestromIDCharaNo};
  auto& use = login.useLoginParam;
  const std::string gameID = use.veltraneID;  // the server knows it better
  static_cast<LoginSteps::Identifiers&>(use) = login.localFileParam;
  use.veltraneID = gameID;
  use.kestromIDSave = !use.kestromID.empty();
  use.kestromIDPasswordSave = !use.kestromIDPassword.empty();
  if (auto ship = TryParse<int32_t>(use.kestromIDShipNo)) login.selectShipNO = *ship;
  for (auto* number : {&use.kestromIDCharaNo, &use.veltraneIDCharaNo})
    if (auto charaNO = TryParse<uint32_t>(*number)) Global::system->CharaNO = *charaNO;
}

void SaveAccountData() {
  const auto& login = *Global::loginSequence;
  const auto& use = login.useLoginParam;
  auto& account = Global::system->AccountData;
  auto& saved = account.storage;
  saved.VeltraneID = saved.VeltraneIDCharaNo = saved.KestromID = saved.KestromIDPassword = "";
  saved.KestromIDSelectShipNo = saved.KestromIDCharaNo = "";
  switch (login.currentAccountType) {
    case IDType::TypeNone: return;
    case IDType::TypeVeltraneID:
      saved.VeltraneID = use.veltraneID;
      saved.VeltraneIDCharaNo = use.veltraneIDCharaNo;
      break;
    case IDType::TypeKestromID:
      if (use.kestromIDSave) saved.KestromID = use.kestromID;
      if (use.kestromIDPasswordSave) saved.KestromIDPassword = use.kestromIDPassword;
      saved.KestromIDSelectShipNo = use.kestromIDShipNo;
      saved.KestromIDCharaNo = use.kestromIDCharaNo;
      break;
  }
  account.Save();
}

bool CanLoginByItself() {
  const auto& use = Global::loginSequence->useLoginParam;
  return use.kestromIDSave && use.kestromIDPasswordSave && !use.kestromIDCharaNo.empty();
}

void SetAccountType(IDType type) { Global::system->AccountType = Global::loginSequence->currentAccountType = type; }

void SetGameID(const std::string& veltraneID) {
  Global::loginSequence->deviceParams.veltraneID = Global::loginSequence->useLoginParam.veltraneID = veltraneID;
}
