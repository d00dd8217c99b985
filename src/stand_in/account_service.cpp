#include "base/format.hpp"
#include "net/messages/account.hpp"
#include "net/messages/character_messages.hpp"
#include "net/result_id.hpp"
#include "stand_in/stand_in.hpp"

using namespace Tarvex::Common::O;
using namespace Tarvex::Common::O::Response;

// The maker's accounts, and moving an account from device to device. Any ID and password lead to the same player.
void AnswerAccountService(StandIn& server) {
  const auto phraseOf = [](const StandInAccount& account) { return FormatValue(account.userNo, "D16"); };
  server.On([phraseOf](StandInCall& call, GetPassPhraseResponse& reply) { reply.passPhrase = phraseOf(call.account); });
  server.On([phraseOf](StandInCall& call, ChangeDeviceResponse& reply) {
    StandInAccount& account = call.account;
    const auto gameID = call.fields.find("VELTRANEID");
    if (gameID != call.fields.end() && gameID->second != account.veltraneID)
      call.result = ResultID::FAILED_VELTRANEID_INPUT_MISS;
    else if (call.fields.at("PASSPHRASE") != phraseOf(account))
      call.result = ResultID::FAILED_MIGRATION_INPUT_ERROR;
    if (call.result != 0) return;
    account.isOnOtherDevice = false;
    reply.UserNo = account.userNo;
    reply.CharaNos = {static_cast<int32_t>(account.character.charano)};
  });

  server.On([](StandInCall& call, LoginResponse& reply) {
    if (call.account.isOnOtherDevice) call.result = ResultID::SUCCESS_PLAYER_EXCHANGE_TERMINAL;
    reply.UserNo = call.account.userNo;
    reply.NickName = "Countess";
    reply.charaEntryNum = call.account.character.charano != 0;
  });
  server.On("LoginForVeltraneData",
            [](StandInCall& call, LoginResponse& reply) { reply.UserNo = call.account.LinkedUserNo(); });
  server.On([](StandInCall& call, ForwardVeltraneDataResponse&) {
    call.account.character.sended = Character::Sended::Sended;
  });
  server.On([](StandInCall& call, GetCharaListLoginResponse& reply) {
    const auto& character = call.account.character;
    if (character.charano == 0) return;
    auto& simple = reply.CharaList.emplace_back();
    simple.charano = character.charano;
    simple.charaname = character.charaname;
    simple.classType = character.classType;
    simple.level = character.level;
    simple.racetype = character.racetype;
    simple.ismobile = character.ismobile;
    simple.mobileplayflag = character.mobileplayflag;
  });
  server.On([](StandInCall& call, GetCharaInfoLoginResponse& reply) {
    *reply.charaBaseInfo = call.account.character;
    *reply.charaDetailInfo = call.account.details;
  });
}
