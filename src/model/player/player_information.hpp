#pragma once
#include <string>
#include <vector>

#include "definitions/player_converter_data.hpp"
#include "model/player/player_status.hpp"
#include "net/messages/character_detail.hpp"

// From the server's records of characters to figures and looks.

namespace PlayerBaseInformation {
using Tarvex::Common::O::Character::ClassType;

// The server knows more classes than this game, which shows summoners as bouncers. To the server, none is a hunter.
Definition::VessaClass VessaDefinitionServerToClient(ClassType classType);
ClassType VessaDefinitionServerToClient(Definition::VessaClass vessaClass);

// What the figure builder makes a model from.
PlayerConverterData SetupParameterImportDataPlayer(const Tarvex::Common::O::Character::CharaBasicInfo& character);
}  // namespace PlayerBaseInformation

namespace PlayerSerializer::PlayerInformation {
using Tarvex::Common::O::Character::CharaBasicInfo;
using Tarvex::Common::O::Character::CharaParameter;

// Somebody to play with before the server has told who the player is.
Parameter::Player::Personal InitializeParameterPersonal();
PlayerStatusValue InitializeParameter();

Parameter::Player::Personal SetupParameterPersonal(int userNO, std::string nickname, const CharaBasicInfo& character);
Parameter::Player::Avatar SetupParameterAvatar(const CharaBasicInfo& character);

// The figures of one class. The drive and the money are the same in all of them.
Parameter::Player::Point SetupParameterPoint(const CharaParameter& parameter, int drive, int extraDrive = 0);
Parameter::Player::Amass SetupParameterAmass(const CharaParameter& parameter, int64_t corran, int chipCostMax = 0);
Parameter::Player::Status SetupParameterStatus(const CharaParameter& parameter);

std::vector<Parameter::Player::BuffParameter> SetupParameterActiveBuffList(
    const std::vector<Tarvex::Common::O::Character::BuffParameter>& buffs);

// All that the record tells of the character, for the class that its avatar has. What it owns and wears stays as it was
// when the record has no inventory that makes sense, which raises the system error.
void SetupParameter(PlayerStatusValue& player, const Tarvex::Common::O::Character::CharaDetailInfo& detail);

}  // namespace PlayerSerializer::PlayerInformation

namespace FriendGuestSerializer::FriendGuestInformation {
using Tarvex::Common::O::Character::CharaParameter;

// Of a friend or guest, as far as the server tells it. All else is as for players.
Parameter::Player::Point SetupParameterPoint(const CharaParameter& parameter, int drive = 15, int extraDrive = 0);
Parameter::Player::Amass SetupParameterAmass(const CharaParameter& parameter, int64_t corran = 0);
}  // namespace FriendGuestSerializer::FriendGuestInformation
