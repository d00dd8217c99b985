/*
 * Names the account responses for RECORDS and tells from a DeviceUser's numbers and status how far
 * an import is.
 */
#include "net/messages/account.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Response;

RECORDS(GetServiceStateResponse, DeviceDiscermentResponse, CreateVeltraneIDResponse, VeltraneLoginResponse,
        LoginResponse, AuthenticateOneTimePassResponse, RegistPlayerIDNameResponse, ChangeDeviceResponse,
        GetPassPhraseResponse, SetPassPhraseResponse, SendPassPhraseResponse, ForwardCharaInfoResponse,
        ForwardVeltraneDataResponse, LogoutResponse, SetPushNotificationEnablesResponse, SetAgeForPurchaseResponse)

namespace Tarvex::Common::O::User {

bool DeviceUser::ImportedFromVeltraneId() const {
  // Both user numbers must be set, as 0 stands for none.
  return ImportingVeltraneUserNo > 0 && ImportingKestromIdUserNo > 0 &&
         ImportingStatus == AccountDef::IMPORT_STATUS_COMPLETED;
}

bool DeviceUser::Importing() const {
  auto isOpen = [](int32_t veltraneUserNo, int32_t kestromIdUserNo, int32_t status) {
    // Statuses 0 to 98 count as under way, 99 as finished.
    return veltraneUserNo > 0 && kestromIdUserNo > 0 && status >= 0 && status < AccountDef::IMPORT_STATUS_COMPLETED;
  };
  // The enum needs its full path because the member PlayerType hides it here. Any other type,
  // NotPlay included, is judged by the Imported fields.
  if (PlayerType == ::Tarvex::Common::O::User::PlayerType::VeltraneID)
    return isOpen(ImportingVeltraneUserNo, ImportingKestromIdUserNo, ImportingStatus);
  return isOpen(ImportedVeltraneUserNo, ImportedKestromIdUserNo, ImportedStatus);
}

}  // namespace Tarvex::Common::O::User
