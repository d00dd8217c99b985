#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "base/date_time.hpp"
#include "net/messages/banner.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::User {

// VeltraneID accounts are bound to a device, KestromID accounts belong to the maker's account service.
enum class PlayerType : uint8_t { VeltraneID, KestromID, NotPlay };

// Limits and special numbers of accounts, for servers and their tools too.
namespace AccountDef {
inline constexpr int32_t MAX_ID_LENGTH = 64;
inline constexpr int32_t PASSPHRASE_LENGTH = 16;  // typed as four groups of four characters
inline constexpr int32_t FULL_PASSPHRASE_LENGTH = 256;
inline constexpr int32_t CHARA_NAME_LENGTH = 15;
inline constexpr int32_t PLAYER_ID_NAME_LENGTH = 15;
inline constexpr int32_t PASSWORD_LENGTH = 16;
inline constexpr int32_t DEVICE_ID_LENGTH = 128;
inline constexpr int32_t TOKEN_LENGTH = 128;
inline constexpr int32_t ONETIMEPASS_LENGTH = 6;
inline constexpr int32_t KEY_LENGTH = 100;
inline constexpr int32_t DUMMY_USERNO = 999'999'900;  // users from this number up are no players
inline constexpr uint8_t IMPORT_STATUS_COMPLETED = 99;
}  // namespace AccountDef

// An account bound to a device, and how far its import into or from another account is: for servers and their tools.
// It travels in no message.
struct DeviceUser {
  int32_t DeviceNo = 0;
  int32_t UserNo = 0;
  std::string TermsVersion;
  int32_t CharaNo = 0;
  std::string ID;
  ::Tarvex::Common::O::User::PlayerType PlayerType{};
  DateTime RegistDate;
  DateTime UpdateDate;
  int32_t SnapShotCharaNo = 0;
  int32_t ImportingVeltraneUserNo = 0;  // this account is being imported elsewhere
  int32_t ImportingKestromIdUserNo = 0;
  int32_t ImportingStatus = 0;         // 99 when finished
  int32_t ImportedVeltraneUserNo = 0;  // another account was imported into this one
  int32_t ImportedKestromIdUserNo = 0;
  int32_t ImportedStatus = 0;  // 99 when finished

  bool ImportedFromVeltraneId() const;
  bool Importing() const;  // an import has begun and is not finished
};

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
