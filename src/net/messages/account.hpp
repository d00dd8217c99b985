#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "net/messages/banner.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::User {

// VeltraneID accounts are bound to a device, KestromID accounts belong to the maker's account service.
enum class PlayerType : uint8_t { VeltraneID, KestromID, NotPlay };

}  // namespace Tarvex::Common::O::User

namespace Tarvex::Common::O::Response {

struct GetServiceStateResponse : Response {
  bool veltraneServiceState = false;  // true while the game is open
  bool iOSApply = false;              // switches the client into review mode
  std::string assetBundleDLUrl;
  std::string veltraneGameServerUrl;
  FIELDS(GetServiceStateResponse, Response, veltraneServiceState, iOSApply, assetBundleDLUrl, veltraneGameServerUrl)
};

struct DeviceDiscermentResponse : Response {
  bool isNewDevice = false;
  bool needToAcceptTerm = false;
  bool hasPlayerd = false;
  int32_t deviceNo = 0;
  User::PlayerType latestPlayIDType{};  // kind of account last played on this device
  std::string latestPlayID;
  std::string veltraneID;
  std::vector<Bunner> TitleBanner;
  std::vector<Bunner> UpdateTipsBanner;
  std::string loginWebViewURL;  // page shown full screen at login
  std::string TermsOfServiceUrl;
  FIELDS(DeviceDiscermentResponse, Response, isNewDevice, needToAcceptTerm, hasPlayerd, deviceNo, latestPlayIDType,
         latestPlayID, veltraneID, TitleBanner, UpdateTipsBanner, loginWebViewURL, TermsOfServiceUrl)
};

struct CreateVeltraneIDResponse : Response {
  std::string veltraneID;
  FIELDS(CreateVeltraneIDResponse, Response, veltraneID)
};

struct VeltraneLoginResponse : Response {
  int32_t userNo = 0;
  int32_t charaNo = 0;
  bool isSetPassphrase = false;
  FIELDS(VeltraneLoginResponse, Response, userNo, charaNo, isSetPassphrase)
};

// Answers the login with a KestromID and the one that links the sibling game's account.
struct LoginResponse : Response {
  int32_t UserNo = 0;
  std::string NickName;
  uint8_t OtpFlag = 0;        // non-zero: a one-time pass must be entered next
  int32_t charaEntryNum = 0;  // characters registered on the account
  uint8_t Pass2ndFlag = 0;
  uint8_t OtpSettingFlag = 0;
  FIELDS(LoginResponse, Response, UserNo, NickName, OtpFlag, charaEntryNum, Pass2ndFlag, OtpSettingFlag)
};

struct AuthenticateOneTimePassResponse : Response {
  FIELDS(AuthenticateOneTimePassResponse, Response)
};

struct RegistPlayerIDNameResponse : Response {
  int32_t UserNo = 0;
  std::string NickName;
  FIELDS(RegistPlayerIDNameResponse, Response, UserNo, NickName)
};

// The account moved to this device.
struct ChangeDeviceResponse : Response {
  int32_t UserNo = 0;
  std::vector<int32_t> CharaNos;
  FIELDS(ChangeDeviceResponse, Response, UserNo, CharaNos)
};

struct GetPassPhraseResponse : Response {
  std::string passPhrase;
  FIELDS(GetPassPhraseResponse, Response, passPhrase)
};

struct SetPassPhraseResponse : Response {
  FIELDS(SetPassPhraseResponse, Response)
};

struct SendPassPhraseResponse : Response {
  int32_t Result = 0;  // not used, the header's result code decides
  FIELDS(SendPassPhraseResponse, Response, Result)
};

struct ForwardCharaInfoResponse : Response {
  FIELDS(ForwardCharaInfoResponse, Response)
};

struct ForwardVeltraneDataResponse : Response {
  FIELDS(ForwardVeltraneDataResponse, Response)
};

struct LogoutResponse : Response {
  FIELDS(LogoutResponse, Response)
};

struct SetPushNotificationEnablesResponse : Response {
  FIELDS(SetPushNotificationEnablesResponse, Response)
};

struct SetAgeForPurchaseResponse : Response {
  FIELDS(SetAgeForPurchaseResponse, Response)
};

}  // namespace Tarvex::Common::O::Response
