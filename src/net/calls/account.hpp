/*
 * Offers the calls for login, character and account as functions that only describe a call;
 * sending the returned ApiCall is up to the caller. The reply types are merely declared, which is
 * enough to name them in ApiCall, but code that reads a reply needs the header under net/messages
 * that defines it. Order matters between calls: one that stores the device and client version
 * comes first, then a login for user number and token, then the calls that are signed with it.
 */
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "base/dictionary.hpp"
#include "net/api_call.hpp"

namespace Tarvex::Common::O::Character {
// The fixed underlying type lets the enum be used here without its list of values. The definition
// must name the same type, or the two don't compile together.
enum class ClassType : uint8_t;
// Passed by reference only, so a declaration will do here.
struct CharaBasicInfo;
}  // namespace Tarvex::Common::O::Character
namespace Tarvex::Common::O::Response {
struct AddCostumeDownloadLogResponse;
struct AddMobileCharaResponse;
struct AddVeltraneCharaResponse;
struct AuthenticateOneTimePassResponse;
struct ChangeDeviceResponse;
struct ChangeTutorialStatusResponse;
struct CollectFileListResponse;
struct CollectFileResultResponse;
struct CreateVeltraneIDResponse;
struct DeviceDiscermentResponse;
struct EditUserProfileResponse;
struct ForwardCharaInfoResponse;
struct ForwardVeltraneDataResponse;
struct GetCharaInfoLoginResponse;
struct GetCharaInfoResponse;
struct GetCharaListLoginResponse;
struct GetCharaListResponse;
struct GetClientErrorResponse;
struct GetHelpInfoResponse;
struct GetLinkageExpSettingsResponse;
struct GetPassPhraseResponse;
struct GetServiceStateResponse;
struct GetShipListResponse;
struct GetSnsStateResponse;
struct GetTutorialPaletteResponse;
struct GetUserProfileResponse;
struct GetVeltraneCharaInfoResponse;
struct GetWebPageURLResponse;
struct LinkageExpResponse;
struct LoginResponse;
struct LogoutResponse;
struct MainCharaInitSetResponse;
struct RegistPlayerIDNameResponse;
// The plain reply of DeleteCharaDeviceAttach and DebugResetUser. It has the same name as the
// namespace around it.
struct Response;
struct SaveLinkageExpSettingsResponse;
struct SendPassPhraseResponse;
struct SetPassPhraseResponse;
struct SetPushNotificationEnablesResponse;
struct SnsResponse;
struct VeltraneLoginResponse;
}  // namespace Tarvex::Common::O::Response

// Calls about the login, the character and what belongs to the account.
enum class HelpMenuType : int32_t {
  // The position is the number that the server gets: Unknown is 0, BoxGacha 1, AutoSellSettingChip
  // 9. An entry added in the middle would shift those after it.
  Unknown,
  BoxGacha,
  Robby,
  RecommendEquipment,
  Leisure,
  VidedoDuda,
  LinkSlot,
  ChipAwakening,
  TermsOfService,
  AutoSellSettingChip,
};

namespace Api {
using namespace Tarvex::Common::O::Response;

// Needs no earlier call and leaves no trace of its two arguments in the login.
ApiCall<GetServiceStateResponse> GetServiceState(const std::string& device, const std::string& clientVersion);
// Stores device and client version for the calls after it, which makes it a fit first step.
ApiCall<DeviceDiscermentResponse> DeviceDiscerment(const std::string& device, const std::string& clientVersion,
                                                   const std::string& pushToken, int32_t pushFlags);
// Doesn't remember the device and version, so VeltraneLogin has to be given them again.
ApiCall<CreateVeltraneIDResponse> CreateVeltraneID(const std::string& deviceToken, int32_t deviceNo,
                                                   const std::string& device, const std::string& clientVersion);
// Afterwards the login holds device, version and the user number of the reply.
ApiCall<VeltraneLoginResponse> VeltraneLogin(const std::string& veltraneID, const std::string& deviceToken,
                                             int32_t deviceNo, const std::string& device,
                                             const std::string& clientVersion, const std::string& androidId);
ApiCall<LoginResponse> Login(const std::string& kestromID, const std::string& password, const std::string& deviceToken,
                             int32_t deviceNo, const std::string& device, const std::string& clientVersion,
                             int32_t ship, const std::string& androidId);
// Gives the same type of reply as Login, so both can be handled alike.
ApiCall<LoginResponse> LoginForVeltraneData(const std::string& kestromID, const std::string& password,
                                            const std::string& token, int32_t deviceNo, const std::string& device,
                                            const std::string& clientVersion, int32_t ship);
// After success a new login is needed before any signed call, as those aren't sent without a
// token.
ApiCall<LogoutResponse> Logout(uint32_t charaNO);

// Also replaces the client's set of characters that belong to the sibling game, on which the
// choice of gateway rests.
ApiCall<GetCharaListLoginResponse> GetCharaListLogin(uint8_t ship);
ApiCall<MainCharaInitSetResponse> MainCharaInitSet(uint32_t charaNO, uint8_t classType);
ApiCall<GetCharaInfoResponse> GetCharaInfo(uint32_t charaNO);
ApiCall<GetCharaInfoLoginResponse> GetCharaInfoLogin(uint32_t charaNO);
ApiCall<GetVeltraneCharaInfoResponse> GetVeltraneCharaInfo(uint32_t charaNO);
// The caller may change or drop charainfo as soon as this returns.
ApiCall<AddVeltraneCharaResponse> AddVeltraneChara(const Tarvex::Common::O::Character::CharaBasicInfo& charainfo);
// Needs a login for its token, even though the user number is given.
ApiCall<ForwardVeltraneDataResponse> ForwardVeltraneData(uint32_t userNo, int32_t charaNO);
// Before the login, when the device was not known (result 7 of DeviceDiscerment).
ApiCall<ForwardVeltraneDataResponse> ForwardVeltraneDataRestart();
ApiCall<RegistPlayerIDNameResponse> RegistPlayerIDNameCorvanthLink(uint32_t userNo, const std::string& playeridname);

ApiCall<GetPassPhraseResponse> GetPassPhrase();
// Sends the current token as its DEVICETOKEN, so the login must hold the right one by then.
ApiCall<SendPassPhraseResponse> SendPassPhrase(int32_t deviceNo, const std::string& kestromID,
                                               const std::string& kestromPass, int32_t shipNo);
ApiCall<AuthenticateOneTimePassResponse> AuthenticateOneTimePass(const std::string& kestromID,
                                                                 const std::string& kestromPassword,
                                                                 const std::string& oneTimePassword);
ApiCall<AuthenticateOneTimePassResponse> AuthenticateOneTimePassCorvanthLink(uint32_t userNo,
                                                                             const std::string& kestromID,
                                                                             const std::string& kestromPassword,
                                                                             const std::string& oneTimePassword);
// Pass an empty veltraneID to mean the user of the login; otherwise that user number isn't sent.
ApiCall<ChangeDeviceResponse> ChangeDevice(const std::string& passphrase, const std::string& veltraneID,
                                           int32_t deviceNo);
ApiCall<Tarvex::Common::O::Response::Response> DeleteCharaDeviceAttach(uint32_t charaNO);
ApiCall<SetPushNotificationEnablesResponse> SetPushNotificationEnables(int32_t deviceNo, const std::string& pushToken,
                                                                       int32_t pushFlags);

ApiCall<EditUserProfileResponse> EditUserProfile(uint32_t charaNO, const std::string& comment,
                                                 const std::string& balloonComment, uint8_t balloonType);
ApiCall<GetUserProfileResponse> GetUserProfile(uint32_t charaNO, uint32_t refuserNO);
// Several categories can be reported with one call, in the order of the list.
ApiCall<ChangeTutorialStatusResponse> ChangeTutorialStatus(uint32_t charaNO, const std::vector<std::string>& category);
ApiCall<GetTutorialPaletteResponse> GetTutorialPalette(uint32_t charaNO, uint8_t getType);
ApiCall<LinkageExpResponse> LinkageExp(uint32_t charaNO);
ApiCall<GetLinkageExpSettingsResponse> GetLinkageExpSettings(uint32_t charaNO);
// One field is sent for each entry of percent; a class without an entry isn't mentioned.
ApiCall<SaveLinkageExpSettingsResponse> SaveLinkageExpSettings(
    uint32_t charaNO, uint8_t type, const Dictionary<Tarvex::Common::O::Character::ClassType, uint8_t>& percent);
// Adds the points gained to the local account by itself, so the caller must not add them again.
ApiCall<SnsResponse> Sns(uint32_t charaNO, const std::string& snsType, const std::string& target,
                         const std::string& encodedUrl, const std::string& message);
ApiCall<AddCostumeDownloadLogResponse> AddCostumeDownloadErrorLog(uint32_t charaNO, uint32_t friendUserNo,
                                                                  uint32_t friendCharaNo, const std::string& comment);

ApiCall<GetHelpInfoResponse> GetHelpInfo(uint32_t charaNO);
ApiCall<CollectFileListResponse> CollectFileList(uint32_t charaNO);
ApiCall<CollectFileResultResponse> CollectFileResult(uint32_t charaNO, int32_t categoryId, int32_t sheetId,
                                                     uint8_t type);
// Takes the menu whose page is wanted; the values are listed in HelpMenuType.
ApiCall<GetWebPageURLResponse> GetWebPageURL(uint32_t charaNO, HelpMenuType helpMenuType);

// No screen makes these calls: they are for tools that talk to the servers through the client's code.
ApiCall<GetShipListResponse> GetShipList(uint32_t charaNO);  // the character is not sent
// Replaces the same set of characters as GetCharaListLogin does.
ApiCall<GetCharaListResponse> GetCharaList(uint8_t ship);
ApiCall<AddMobileCharaResponse> AddMobileChara(const Tarvex::Common::O::Character::CharaBasicInfo& charainfo);
ApiCall<ForwardCharaInfoResponse> ForwardCharaInfo(uint32_t charaNO);
ApiCall<RegistPlayerIDNameResponse> RegistPlayerIDName(const std::string& playeridname);
ApiCall<SetPassPhraseResponse> SetPassPhrase(const std::string& passphrase);
ApiCall<GetSnsStateResponse> GetSnsState();
// Can be used before a login, since it isn't signed.
ApiCall<GetClientErrorResponse> GetClientError(uint32_t charaNO, const std::string& className,
                                               const std::string& methodName, uint32_t lineNum,
                                               const std::string& errorMsg);
// The callback has to tell success from failure itself, as it gets every result.
ApiCall<Tarvex::Common::O::Response::Response> DebugResetUser(const std::string& device);

}  // namespace Api
