/*
 * Builds the calls for login, characters and account. Each function returns an ApiCall: the
 * gateway's name for it, a lambda that writes the form and, where needed, a road and a function
 * that keeps part of the reply. Arguments that the form needs are copied into the lambda, while
 * login fields and globals are read when it runs, so another attempt sends their current values.
 * The calls meet in the login: DeviceDiscerment and the login calls store device and client
 * version as they write their forms, replies bring user number and token, later calls send these,
 * and Logout empties them.
 */
#include "net/calls/account.hpp"

#include "definitions/global.hpp"
#include "engine/application.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/account.hpp"
#include "net/messages/character.hpp"
#include "net/messages/character_messages.hpp"
#include "net/messages/collect_file.hpp"
#include "net/messages/response.hpp"
#include "net/messages/service.hpp"
#include "state/global_account.hpp"
#include "state/global_chip.hpp"

namespace Api {
namespace {
// VeltraneLogin and Login put this block behind their own fields; LoginForVeltraneData goes
// without it. The keys are sent exactly as spelled here, and their order is part of the form's
// bytes.
void AddDevice(ApiForm& form) {
  form.Add("OS", SystemInfo::OperatingSystem(), "DeviceModel", SystemInfo::DeviceModel(), "CPU",
           SystemInfo::Processor(), "Glaphic", SystemInfo::GraphicsDevice(), "VRAM", SystemInfo::GraphicsMemory(),
           "Memory", SystemInfo::SystemMemory());
}

// A refusal names nobody.
void TakeUser(CommHandler& comm, const CommResult&, const LoginResponse& reply) {
  // With UserNo 0 the number from before stays in the login. Any other value is what ApiForm::User
  // sends from then on.
  if (reply.UserNo != 0) comm.login.userNo = reply.UserNo;
}

// Which characters belong to the sibling game.
void TakeCharacters(CommHandler& comm, const CommResult&, const auto& reply) {
  // The set is rebuilt rather than extended, so a character that is no longer marked as Sended
  // drops out. An empty CharaList leaves an empty set.
  comm.corvanthCharacters.clear();
  // Of two characters 11 and 12 with only 12 marked Sended, the set ends up as {12}; the choice
  // between two gateway names then depends on it.
  for (auto& character : reply.CharaList)
    if (character.sended == Tarvex::Common::O::Character::Sended::Sended)
      comm.corvanthCharacters.insert(character.charano);
}

// How a new character looks.
std::function<void(ApiForm&)> CreationForm(const Tarvex::Common::O::Character::CharaBasicInfo& charainfo) {
  // The copy takes in the whole charainfo, not the reference, so the form can be written again
  // after the caller's object has changed or gone.
  return [=](ApiForm& form) {
    form.Add(ApiForm::User, ApiForm::Device, ApiForm::ClientVersion, ApiForm::Token);
    // Makes three fields of one key: FIGURE_ARM becomes FIGURE_ARM_X, FIGURE_ARM_Y and
    // FIGURE_ARM_Z, in that order. It holds the form by reference, which is enough because it
    // lives no longer than this one run.
    const auto add3 = [&](std::string key, auto x, auto y, auto z) {
      form.Add(key + "_X", x, key + "_Y", y, key + "_Z", z);
    };
    // Red, green and blue travel under the endings of coordinates: for COSTUME, r is
    // COLOR_COSTUME_X, g is COLOR_COSTUME_Y and b is COLOR_COSTUME_Z.
    const auto color = [&](std::string key, const Tarvex::Common::O::Character::CharaColor& color) {
      add3("COLOR_" + key, color.r, color.g, color.b);
    };
    // A prefix of its own keeps the figures apart from the colours: EYE occurs in both, as
    // COLOR_EYE_X and as FIGURE_EYE_X.
    const auto figure = [&](std::string key, const Tarvex::Common::O::Character::CharaFigure& figure) {
      add3("FIGURE_" + key, figure.x, figure.y, figure.z);
    };
    // These single values stand between the login fields and the colours. As in the rest of this
    // form, a field that is moved changes the bytes that the hash covers.
    form.Add("RACETYPE", charainfo.racetype, "SEXTYPE", charainfo.sextype, "CLASS", charainfo.classType, "CHARANAME",
             charainfo.charaname, "MOTIONTYPE", charainfo.motion, "HEIGHT", charainfo.height);
    // Fifteen colours with three fields each make 45 fields. They follow no simple pattern, with
    // COSTUME2 after SKIN2 and not beside COSTUME, so a sorted list would be another form.
    color("COSTUME", charainfo.color_costume);
    color("MAIN", charainfo.color_main);
    color("SUB1", charainfo.color_sub1);
    color("SUB2", charainfo.color_sub2);
    color("SUB3", charainfo.color_sub3);
    color("EYE", charainfo.color_eye);
    color("HAIR", charainfo.color_hair);
    color("SKIN", charainfo.color_skin);
    color("SKIN2", charainfo.color_skin2);
    color("COSTUME2", charainfo.color_costume2);
    color("SHELL2", charainfo.color_shell2);
    color("INNER", charainfo.color_inner);
    color("INNER2", charainfo.color_inner2);
    color("EYE2", charainfo.color_eye2);
    color("HAIR2", charainfo.color_hair2);
    // FACEPAINT3 comes after the accessories, apart from FACEPAINT1 and FACEPAINT2. The keys go
    // out letter for letter, ACCCESSORY with its three Cs included.
    form.Add("SELECTTYPE_MAINPARTS", charainfo.selecttype_mainparts, "SELECTTYPE_BODYPAINT1",
             charainfo.selecttype_bodypaint1, "SELECTTYPE_BODYPAINT2", charainfo.selecttype_bodypaint2,
             "SELECTTYPE_EYE", charainfo.selecttype_eye, "SELECTTYPE_EYEBROW", charainfo.selecttype_eyebrow,
             "SELECTTYPE_EYELASH", charainfo.selecttype_eyelash, "SELECTTYPE_FACE", charainfo.selecttype_face,
             "SELECTTYPE_FACEPAINT1", charainfo.selecttype_facepaint1, "SELECTTYPE_FACEPAINT2",
             charainfo.selecttype_facepaint2, "SELECTTYPE_HAIR", charainfo.selecttype_hair, "SELECTTYPE_ACCCESSORY1",
             charainfo.selecttype_acccessory1, "SELECTTYPE_ACCCESSORY2", charainfo.selecttype_acccessory2,
             "SELECTTYPE_ACCCESSORY3", charainfo.selecttype_acccessory3, "SELECTTYPE_FACEPAINT3",
             charainfo.selecttype_facepaint3, "SELECTTYPE_LEG", charainfo.selecttype_leg, "SELECTTYPE_ARM",
             charainfo.selecttype_arm, "SELECTTYPE_BASEWEAR", charainfo.selecttype_basewear, "SELECTTYPE_INNERWEAR",
             charainfo.selecttype_innerwear);
    // Eleven figures come from charainfo, again as three fields each, so 33 fields up to EAR.
    figure("BODY", charainfo.figure_body);
    figure("ARM", charainfo.figure_arm);
    figure("LEG", charainfo.figure_leg);
    figure("BREASTS", charainfo.figure_breasts);
    figure("FACE", charainfo.figure_face);
    figure("FACEPARTS", charainfo.figure_faceparts);
    figure("EYE", charainfo.figure_eye);
    figure("NOSE1", charainfo.figure_nose1);
    figure("NOSE2", charainfo.figure_nose2);
    figure("LIP", charainfo.figure_lip);
    figure("EAR", charainfo.figure_ear);
    // The last four figures don't depend on charainfo. Each sends a value-initialized CharaFigure,
    // so their twelve fields are present for every character, whatever its race.
    figure("CASTBODY", {});
    figure("CASTARM", {});
    figure("CASTBREASTS", {});
    figure("CASTHEAD", {});
  };
}

}  // namespace

// Device and version come from the arguments and not from the login, so this call works before
// anything has been stored there. It doesn't store them either.
ApiCall<GetServiceStateResponse> GetServiceState(const std::string& device, const std::string& clientVersion) {
  return {{"", "GetServiceState.php"},
          0,
          [=](ApiForm& form) { form.Add("DEVICE", device, "CLIENTVERSION", clientVersion); },
          {.isSigned = false, .isServiceState = true}};
}

// Prepares the later calls while it writes its own form. Both side effects happen again with each
// attempt, which does no harm as they set the same values.
ApiCall<DeviceDiscermentResponse> DeviceDiscerment(const std::string& device, const std::string& clientVersion,
                                                   const std::string& pushToken, int32_t pushFlags) {
  return {{"", "DeviceDiscerment"},
          0,
          [=](ApiForm& form) {
            // GetCharaInfo and GetVeltraneCharaInfo read this flag for their CHIPEQUIP field.
            // Global::chip has to exist by the time the form is written.
            Global::chip->CheckChipEquip = true;
            // The client version is stored for later calls but is not a field of this one; the
            // device is both stored and sent.
            form.SetClient(device, clientVersion);
            form.Add("DEVICE", device, "PUSHTOKEN", pushToken, "PUSHFLAGS", pushFlags);
          },
          {.isSigned = false}};
}

// Leaves the device and client version of the login as they are. The token of its reply is taken
// over, as takesToken keeps its default.
ApiCall<CreateVeltraneIDResponse> CreateVeltraneID(const std::string& deviceToken, int32_t deviceNo,
                                                   const std::string& device, const std::string& clientVersion) {
  return {{"", "CreateVeltraneID"},
          0,
          [=](ApiForm& form) {
            form.Add("DEVICE", device, "CLIENTVERSION", clientVersion, "DEVICETOKEN", deviceToken, "DEVICENO",
                     deviceNo);
          },
          {.isSigned = false}};
}

// Sent unsigned, because the token that signs later calls comes with a reply such as this one.
ApiCall<VeltraneLoginResponse> VeltraneLogin(const std::string& veltraneID, const std::string& deviceToken,
                                             int32_t deviceNo, const std::string& device,
                                             const std::string& clientVersion, const std::string& androidId) {
  return {{"", "VeltraneLogin"},
          0,
          [=](ApiForm& form) {
            // This serves the calls that follow. The form below takes device and version from the
            // arguments, so it would be the same without this step.
            form.SetClient(device, clientVersion);
            form.Add("VELTRANEID", veltraneID, "DEVICE", device, "CLIENTVERSION", clientVersion, "DEVICETOKEN",
                     deviceToken, "DEVICENO", deviceNo, "ANDROIDID", androidId);
            // Has to stay behind the call's own fields, since the device details are the end of
            // this form.
            AddDevice(form);
          },
          {.isSigned = false},
          [](CommHandler& comm, const CommResult&, const VeltraneLoginResponse& reply) {
            // From here on ApiForm::User stands for this number, for instance USERNO=42 after a
            // reply with userNo 42.
            comm.login.userNo = reply.userNo;
          }};
}

// The counterpart of VeltraneLogin for an account with ID and password. It also sends the ship,
// and TakeUser keeps the user number only if the reply has one.
ApiCall<LoginResponse> Login(const std::string& kestromID, const std::string& password, const std::string& deviceToken,
                             int32_t deviceNo, const std::string& device, const std::string& clientVersion,
                             int32_t ship, const std::string& androidId) {
  return {{"Login", ""},
          0,
          [=](ApiForm& form) {
            // Stored as soon as the form is written, so the new device and version stay in the
            // login even if the attempt fails.
            form.SetClient(device, clientVersion);
            form.Add("KESTROMID", kestromID, "PASSWORD", password, "SHIP", ship, "DEVICE", device, "CLIENTVERSION",
                     clientVersion, "DEVICETOKEN", deviceToken, "DEVICENO", deviceNo, "ANDROIDID", androidId);
            AddDevice(form);
          },
          {.isSigned = false},
          TakeUser};
}

// Differs from Login in what it sends: the argument token goes out as DEVICETOKEN, and neither
// ANDROIDID nor the device details are there. It changes the login in the same way.
ApiCall<LoginResponse> LoginForVeltraneData(const std::string& kestromID, const std::string& password,
                                            const std::string& token, int32_t deviceNo, const std::string& device,
                                            const std::string& clientVersion, int32_t ship) {
  return {{"LoginForVeltraneData", ""},
          0,
          [=](ApiForm& form) {
            form.SetClient(device, clientVersion);
            form.Add("KESTROMID", kestromID, "PASSWORD", password, "SHIP", ship, "DEVICE", device, "CLIENTVERSION",
                     clientVersion, "DEVICETOKEN", token, "DEVICENO", deviceNo);
          },
          {.isSigned = false},
          TakeUser};
}

// Add without arguments writes nothing, so the call contributes no fields of its own. It still
// needs a function here that can be called for each attempt.
ApiCall<GetShipListResponse> GetShipList(uint32_t charaNO) {
  return {{"", "GetShipList"}, charaNO, [=](ApiForm& form) { form.Add(); }, {.isSigned = false}};
}

// With takesToken off, a token in the reply is not put into the login that this call is about to
// end.
ApiCall<LogoutResponse> Logout(uint32_t charaNO) {
  return {{"Logout", ""},
          charaNO,
          [=](ApiForm& form) {
            form.Add(ApiForm::User, ApiForm::Device, ApiForm::ClientVersion, ApiForm::Token, "CHARANO", charaNO);
          },
          {.takesToken = false},
          [](CommHandler& comm, const CommResult& result, const LogoutResponse&) {
            // Only result 0 ends the login. It then loses everything at once, device and client
            // version too, so ApiForm::Device is empty until a call has used SetClient again.
            // After any other result the login stays and Logout can be tried again.
            if (result.ID == 0) comm.login = {};
          }};
}

// TakeCharacters is a template over the reply, and std::function can't be made from the bare name
// of a template. The small lambda around it picks the right instance once the types of the
// arguments are known.
ApiCall<GetCharaListResponse> GetCharaList(uint8_t ship) {
  return {{"GetCharaList", ""},
          0,
          [=](ApiForm& form) {
            form.Add(ApiForm::User, ApiForm::Device, ApiForm::ClientVersion, ApiForm::Token, "SHIP", ship);
          },
          {},
          [](auto&... values) { TakeCharacters(values...); }};
}

// The same form as GetCharaList under another name and with a reply type of its own. The empty
// road keeps the usual behaviour and only holds the place before the last member.
ApiCall<GetCharaListLoginResponse> GetCharaListLogin(uint8_t ship) {
  return {{"GetCharaListLogin", ""},
          0,
          [=](ApiForm& form) {
            form.Add(ApiForm::User, ApiForm::Device, ApiForm::ClientVersion, ApiForm::Token, "SHIP", ship);
          },
          {},
          [](auto&... values) { TakeCharacters(values...); }};
}

// The class is a uint8_t but is sent as a number, not as a character: 3 becomes CLASS=3. UserFirst
// puts it between CHARANO and TOKEN.
ApiCall<MainCharaInitSetResponse> MainCharaInitSet(uint32_t charaNO, uint8_t classType) {
  return {{"", "MainCharaInitSet"}, charaNO, [=](ApiForm& form) { form.UserFirst(charaNO, "CLASS", classType); }};
}

// The lambda doesn't copy the flag, so CHIPEQUIP tells its state when the form is written and not
// when the call was made. Word turns it into "True" or "False"; a plain bool would go out as "1"
// or "0".
ApiCall<GetCharaInfoResponse> GetCharaInfo(uint32_t charaNO) {
  return {{"GetCharaInfo", ""}, charaNO, [=](ApiForm& form) {
            form.UserFirst(charaNO, "CHIPEQUIP", Word{Global::chip->CheckChipEquip});
          }};
}

// Has no CHIPEQUIP field, unlike GetCharaInfo, and so doesn't depend on Global::chip.
ApiCall<GetCharaInfoLoginResponse> GetCharaInfoLogin(uint32_t charaNO) {
  return {{"GetCharaInfoLogin", ""}, charaNO, [=](ApiForm& form) { form.UserFirst(charaNO); }};
}

// Must write the same fields as GetCharaInfo if the two are to stay alike; they share no code for
// it.
ApiCall<GetVeltraneCharaInfoResponse> GetVeltraneCharaInfo(uint32_t charaNO) {
  return {{"", "GetVeltraneCharaInfo"}, charaNO, [=](ApiForm& form) {
            form.UserFirst(charaNO, "CHIPEQUIP", Word{Global::chip->CheckChipEquip});
          }};
}

// CreationForm runs at once and copies charainfo; only the function that it returns waits for the
// sending.
ApiCall<AddMobileCharaResponse> AddMobileChara(const Tarvex::Common::O::Character::CharaBasicInfo& charainfo) {
  return {{"AddMobileChara", ""}, 0, CreationForm(charainfo)};
}

// Shares its form with AddMobileChara, so a change in CreationForm reaches both calls.
ApiCall<AddVeltraneCharaResponse> AddVeltraneChara(const Tarvex::Common::O::Character::CharaBasicInfo& charainfo) {
  return {{"", "AddVeltraneChara"}, 0, CreationForm(charainfo)};
}

ApiCall<ForwardCharaInfoResponse> ForwardCharaInfo(uint32_t charaNO) {
  return {{"ForwardCharaInfo", ""}, charaNO, [=](ApiForm& form) { form.UserFirst(charaNO); }};
}

// USERNO is the argument and not the user of the login, while the token is still that of the
// login. The character goes into the form alone: the call itself carries 0.
ApiCall<ForwardVeltraneDataResponse> ForwardVeltraneData(uint32_t userNo, int32_t charaNO) {
  return {{"ForwardVeltraneData", ""},
          0,
          [=](ApiForm& form) {
            form.Add("USERNO", userNo, ApiForm::Device, ApiForm::ClientVersion, ApiForm::Token, "CHARANO", charaNO);
          },
          {.takesToken = false}};
}

// Asks under the same name as ForwardVeltraneData, but with nothing that a login would bring: no
// user, token or character. Device and client version must already have been stored by SetClient,
// as DeviceDiscerment does.
ApiCall<ForwardVeltraneDataResponse> ForwardVeltraneDataRestart() {
  return {{"ForwardVeltraneData", ""},
          0,
          [=](ApiForm& form) { form.Add(ApiForm::Device, ApiForm::ClientVersion); },
          {.isSigned = false, .takesToken = false}};
}

// Written out field by field because UserFirst would add a CHARANO. The token still comes last.
ApiCall<RegistPlayerIDNameResponse> RegistPlayerIDName(const std::string& playeridname) {
  return {{"RegistPlayerIDName", ""}, 0, [=](ApiForm& form) {
            form.Add(ApiForm::User, ApiForm::Device, ApiForm::ClientVersion, "PLAYERIDNAME", playeridname,
                     ApiForm::Token);
          }};
}

// Keeps the order of RegistPlayerIDName; only the source of USERNO differs, here the argument.
ApiCall<RegistPlayerIDNameResponse> RegistPlayerIDNameCorvanthLink(uint32_t userNo, const std::string& playeridname) {
  return {{"RegistPlayerIDName", ""}, 0, [=](ApiForm& form) {
            form.Add("USERNO", userNo, ApiForm::Device, ApiForm::ClientVersion, "PLAYERIDNAME", playeridname,
                     ApiForm::Token);
          }};
}

// The phrase stands before the token, in the same place as the name in RegistPlayerIDName.
ApiCall<SetPassPhraseResponse> SetPassPhrase(const std::string& passphrase) {
  return {{"", "SetPassPhrase"}, 0, [=](ApiForm& form) {
            form.Add(ApiForm::User, ApiForm::Device, ApiForm::ClientVersion, "PASSPHRASE", passphrase, ApiForm::Token);
          }};
}

ApiCall<GetPassPhraseResponse> GetPassPhrase() {
  return {{"", "GetPassPhrase"}, 0, [=](ApiForm& form) {
            form.Add(ApiForm::User, ApiForm::Device, ApiForm::ClientVersion, ApiForm::Token);
          }};
}

// The token of the login is sent here as DEVICETOKEN and not as TOKEN. It is read when the form is
// written, so a token that changes between two attempts is picked up.
ApiCall<SendPassPhraseResponse> SendPassPhrase(int32_t deviceNo, const std::string& kestromID,
                                               const std::string& kestromPass, int32_t shipNo) {
  return {{"SendPassPhrase", ""},
          0,
          [=](ApiForm& form) {
            form.Add(ApiForm::Device, ApiForm::ClientVersion, "DEVICETOKEN", form.CurrentToken(), "DEVICENO", deviceNo,
                     "KESTROMID", kestromID, "PASSWORD", kestromPass, "SHIP", shipNo);
          },
          {.isSigned = false}};
}

// Here the token comes before the call's own fields, unlike in UserFirst, so that helper wouldn't
// give this order even without its CHARANO.
ApiCall<AuthenticateOneTimePassResponse> AuthenticateOneTimePass(const std::string& kestromID,
                                                                 const std::string& kestromPassword,
                                                                 const std::string& oneTimePassword) {
  return {{"AuthenticateOneTimePass", ""}, 0, [=](ApiForm& form) {
            form.Add(ApiForm::User, ApiForm::Device, ApiForm::ClientVersion, ApiForm::Token, "KESTROMID", kestromID,
                     "PASSWORD", kestromPassword, "ONETIMEPASS", oneTimePassword);
          }};
}

// The same order as in AuthenticateOneTimePass, with the user number of the argument in first
// place.
ApiCall<AuthenticateOneTimePassResponse> AuthenticateOneTimePassCorvanthLink(uint32_t userNo,
                                                                             const std::string& kestromID,
                                                                             const std::string& kestromPassword,
                                                                             const std::string& oneTimePassword) {
  return {{"AuthenticateOneTimePass", ""}, 0, [=](ApiForm& form) {
            form.Add("USERNO", userNo, ApiForm::Device, ApiForm::ClientVersion, ApiForm::Token, "KESTROMID", kestromID,
                     "PASSWORD", kestromPassword, "ONETIMEPASS", oneTimePassword);
          }};
}

// Names the account in one of two ways, never both, and each has its own place. Without veltraneID
// the form starts with USERNO; with one it starts with DEVICE, and VELTRANEID stands between
// PASSPHRASE and TOKEN.
ApiCall<ChangeDeviceResponse> ChangeDevice(const std::string& passphrase, const std::string& veltraneID,
                                           int32_t deviceNo) {
  return {{"", "ChangeDevice"}, 0, [=](ApiForm& form) {
            if (veltraneID.empty()) form.Add(ApiForm::User);
            form.Add(ApiForm::Device, "DEVICENO", deviceNo, ApiForm::ClientVersion, "PASSPHRASE", passphrase);
            if (!veltraneID.empty()) form.Add("VELTRANEID", veltraneID);
            form.Add(ApiForm::Token);
          }};
}

// The gateway's name for this call ends in Async, which the function's name leaves out.
ApiCall<Response> DeleteCharaDeviceAttach(uint32_t charaNO) {
  return {{"", "DeleteCharaDeviceAttachAsync"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO); }};
}

// Speaks for a device: the form has DEVICE and DEVICENO but neither USERNO nor CHARANO.
ApiCall<SetPushNotificationEnablesResponse> SetPushNotificationEnables(int32_t deviceNo, const std::string& pushToken,
                                                                       int32_t pushFlags) {
  return {{"", "SetPushNotificationEnables"}, 0, [=](ApiForm& form) {
            form.Add(ApiForm::Device, "DEVICENO", deviceNo, ApiForm::ClientVersion, "PUSHTOKEN", pushToken, "PUSHFLAGS",
                     pushFlags, ApiForm::Token);
          }};
}

// An empty text still makes a field, because only a missing optional value is left out. A comment
// can therefore be sent as empty.
ApiCall<EditUserProfileResponse> EditUserProfile(uint32_t charaNO, const std::string& comment,
                                                 const std::string& balloonComment, uint8_t balloonType) {
  return {{"", "EditUserProfile"}, charaNO, [=](ApiForm& form) {
            form.UserFirst(charaNO, "COMMENT", comment, "BALLOONCOMMENT", balloonComment, "BALLOONTYPE", balloonType);
          }};
}

ApiCall<GetUserProfileResponse> GetUserProfile(uint32_t charaNO, uint32_t refuserNO) {
  return {{"", "GetUserProfile"}, charaNO, [=](ApiForm& form) { form.UserFirst(charaNO, "REFUSERNO", refuserNO); }};
}

// The list is spread over numbered keys: two categories become CATEGORY_[1] and CATEGORY_[2]. An
// empty list adds no field at all.
ApiCall<ChangeTutorialStatusResponse> ChangeTutorialStatus(uint32_t charaNO, const std::vector<std::string>& category) {
  return {{"", "ChangeTutorialStatus"}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "CATEGORY_[1]", category);
          }};
}

// The character and GETTYPE come between the user and the device, an order that neither UserFirst
// nor DeviceFirst gives.
ApiCall<GetTutorialPaletteResponse> GetTutorialPalette(uint32_t charaNO, uint8_t getType) {
  return {{"", "GetTutorialPalette"}, charaNO, [=](ApiForm& form) {
            form.Add(ApiForm::User, "CHARANO", charaNO, "GETTYPE", getType, ApiForm::Device, ApiForm::ClientVersion,
                     ApiForm::Token);
          }};
}

ApiCall<LinkageExpResponse> LinkageExp(uint32_t charaNO) {
  return {{"LinkageExp", ""}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO); }};
}

ApiCall<GetLinkageExpSettingsResponse> GetLinkageExpSettings(uint32_t charaNO) {
  return {{"GetLinkageExpSettings", ""}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO); }};
}

// DeviceFirst ends with the call's own fields, so the shares can be appended after it; behind
// UserFirst they would follow the token.
ApiCall<SaveLinkageExpSettingsResponse> SaveLinkageExpSettings(
    uint32_t charaNO, uint8_t type, const Dictionary<Tarvex::Common::O::Character::ClassType, uint8_t>& percent) {
  return {{"SaveLinkageExpSettings", ""}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "TYPE", type);
            // The class becomes part of the key: a share of 40 for the class with number 3 is sent
            // as PERCENT_3=40. The fields follow the order in which the dictionary is walked, and
            // an empty one adds none.
            for (auto& [job, share] : percent) form.Add("PERCENT_" + std::to_string(+static_cast<uint8_t>(job)), share);
          }};
}

// The head of DeviceFirst without its CHARANO.
ApiCall<GetSnsStateResponse> GetSnsState() {
  return {{"", "GetSnsState"}, 0, [=](ApiForm& form) {
            form.Add(ApiForm::Device, ApiForm::ClientVersion, ApiForm::Token, ApiForm::User);
          }};
}

// The gateway knows it as SnsSync. A successful reply also changes the account that the client
// holds, which must be there by then.
ApiCall<SnsResponse> Sns(uint32_t charaNO, const std::string& snsType, const std::string& target,
                         const std::string& encodedUrl, const std::string& message) {
  return {{"SnsSync", ""},
          charaNO,
          [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "SNS_TYPE", snsType, "TARGET", target, "ENCODED_URL", encodedUrl, "MESSAGE",
                             message);
          },
          {},
          [](CommHandler&, const CommResult& result, const SnsResponse& reply) {
            // Points count only with result 0; any other result leaves the account untouched.
            if (result.ID != 0) return;
            // The reply holds what was gained and not the new total: fun of 120 and addFunPoint of
            // 10 give 130. Taking the same reply twice would count it twice.
            Global::account->Account->fun += reply.addFunPoint;
            Global::account->Account->plumkinCoin += reply.addPlumkinMedalPoint;
          }};
}

// Carries an error of the client to the server, in spite of its name. As it isn't signed it can go
// out without a login; USERNO is then 0 and TOKEN empty, but both fields are there.
ApiCall<GetClientErrorResponse> GetClientError(uint32_t charaNO, const std::string& className,
                                               const std::string& methodName, uint32_t lineNum,
                                               const std::string& errorMsg) {
  return {{"", "GetClientError"},
          charaNO,
          [=](ApiForm& form) {
            form.UserFirst(charaNO, "CLASSNAME", className, "METHODNAME", methodName, "LINE", lineNum, "ERRORMESSAGE",
                           errorMsg);
          },
          {.isSigned = false}};
}

// Both numbers of the friend are sent beside the player's own, which DeviceFirst writes.
ApiCall<AddCostumeDownloadLogResponse> AddCostumeDownloadErrorLog(uint32_t charaNO, uint32_t friendUserNo,
                                                                  uint32_t friendCharaNo, const std::string& comment) {
  return {{"", "AddCostumeDownloadErrorLogAsync"}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "FRIENDUSERNO", friendUserNo, "FRIENDCHARANO", friendCharaNo, "COMMENT", comment);
          }};
}

ApiCall<GetHelpInfoResponse> GetHelpInfo(uint32_t charaNO) {
  return {{"", "GetHelpInfo"}, charaNO, [=](ApiForm& form) { form.UserFirst(charaNO); }};
}

ApiCall<CollectFileListResponse> CollectFileList(uint32_t charaNO) {
  return {{"CollectFileList", ""}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO); }};
}

// TYPE is a uint8_t and is written as a number like the two IDs before it.
ApiCall<CollectFileResultResponse> CollectFileResult(uint32_t charaNO, int32_t categoryId, int32_t sheetId,
                                                     uint8_t type) {
  return {{"CollectFileResult", ""}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "CATEGORYID", categoryId, "SHEETID", sheetId, "TYPE", type);
          }};
}

// The menu type goes out as its number, so LinkSlot is sent as MENUTYPE=6.
ApiCall<GetWebPageURLResponse> GetWebPageURL(uint32_t charaNO, HelpMenuType helpMenuType) {
  return {{"", "GetWebPageURL"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO, "MENUTYPE", helpMenuType); }};
}

// Mixes two sources: the device is the argument, version and user are those of the login. The
// reply leaves the token alone, and hearsAll hands even failures to the callback.
ApiCall<Response> DebugResetUser(const std::string& device) {
  return {{"", "_DebugResetUser"},
          0,
          [=](ApiForm& form) { form.Add("DEVICE", device, ApiForm::ClientVersion, ApiForm::User); },
          {.isSigned = false, .takesToken = false, .hearsAll = true}};
}

}  // namespace Api
