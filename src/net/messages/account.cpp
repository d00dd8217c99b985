#include "net/messages/account.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Response;

RECORDS(GetServiceStateResponse, DeviceDiscermentResponse, CreateVeltraneIDResponse, VeltraneLoginResponse,
        LoginResponse, AuthenticateOneTimePassResponse, RegistPlayerIDNameResponse, ChangeDeviceResponse,
        GetPassPhraseResponse, SetPassPhraseResponse, SendPassPhraseResponse, ForwardCharaInfoResponse,
        ForwardVeltraneDataResponse, LogoutResponse, SetPushNotificationEnablesResponse, SetAgeForPurchaseResponse)
