#pragma once
#include <string>
#include <vector>

#include "definitions/account.hpp"
#include "net/messages/banner.hpp"
#include "net/messages/character_detail.hpp"

// What the steps of a login learn and hand on. The title begins every login with a new one.
struct LoginSteps {
  // The kind of account that the player has logged in with.
  enum class IDType {
    TypeNone = -1,
    TypeVeltraneID,  // the game's own, bound to the device
    TypeKestromID    // the maker's player account
  };
  IDType currentAccountType = IDType::TypeKestromID;

  struct {
    std::string deviceToken;
    int32_t deviceNo = 1;
    bool isNewDevice = false;
    bool needToAcceptTerm = false;  // the terms of use
    bool hasPlayed = false;
    IDType latestPlayIDType = IDType::TypeNone;
    std::string latestPlayID, veltraneID;
  } deviceParams;

  // Typed in, or from the save file. Passwords are there for this login only.
  struct Identifiers {
    std::string veltraneID, veltraneIDCharaNo;
    std::string kestromID, kestromIDPassword, kestromIDShipNo, kestromIDCharaNo;
  };
  struct : Identifiers {
    bool kestromIDSave = false, kestromIDPasswordSave = false;  // the player wants to keep them
  } useLoginParam;
  Identifiers localFileParam;

  // The choice
  int32_t selectShipNO = 0;
  uint32_t selectCharaIndex = 0;  // in recvCharaList

  // The replies
  int32_t recvLoginUserNo = 0;
  std::string recvLoginNickName;
  int32_t recvLoginChraEntryNum = 0;                                        // characters of the account
  std::vector<Tarvex::Common::O::Character::CharaBasicInfo> recvCharaList;  // the account's characters
  Tarvex::Common::O::Character::CharaBasicInfo recvCharaBasicInfo;          // the chosen one
  Tarvex::Common::O::Character::CharaDetailInfo recvCharaDetailInfo;

  // Where the creation of a character was entered from, and what it has made.
  enum class CharacterCreateReason { TypeNone = -1, TypeA_PlayIDSelect, TypeA_VeltraneID };
  CharacterCreateReason characterCreateReason = CharacterCreateReason::TypeNone;
  Tarvex::Common::O::Character::CharaBasicInfo sendParamAddMobileChara;

  Definition::ChangeCharacter::Type characterChangeType{};  // what the lobby has sent the player back for
};

class GlobalLoginSequence : public LoginSteps {
 public:
  void ResetParameter() { static_cast<LoginSteps&>(*this) = {}; }

  int32_t selectOldShipNO = 0;                                    // before the last change
  uint8_t recvLogin2ndPassFlag = 0, recvLoginOtpSettingFlag = 0;  // for the player shop
  std::vector<Tarvex::Common::O::Response::Bunner> TitleBanner, CostumeScrachBanner;
  std::vector<Tarvex::Common::O::Response::Bunner> UpdateTipsBanner;  // news of the last update

  // Notes in the save file who has played today. It writes the file only for news.
  void UpdateLoginCharaSaveData() const;
  static std::string GetshipName(int shipNo);
};
