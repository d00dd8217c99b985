/*
 * Answers the calls with which a player logs in, moves to another device, lists the character and
 * sets how experience is shared with the other game. The handlers get a call, with its fields and
 * the one account, and fill in the reply. They are tied together by the account alone: what one of
 * them changes there, a later call reads.
 */
#include "base/format.hpp"
#include "net/messages/account.hpp"
#include "net/messages/character_messages.hpp"
#include "net/result_id.hpp"
#include "stand_in/stand_in.hpp"

using namespace Tarvex::Common::O;
using namespace Tarvex::Common::O::Response;

namespace {
// Shares out 100 percent in whole numbers. What the division leaves goes to the first class, so
// that the sum stays exact: of three classes the first gets 34, the others 33. The list mustn't be
// empty, as its size is the divisor.
std::vector<LinkageExp::LinkageExpSetting> EvenShares(const std::vector<Character::ClassType>& classes) {
  std::vector<LinkageExp::LinkageExpSetting> settings;
  for (auto type : classes)
    settings.push_back({.classType = static_cast<uint8_t>(type),
                        .classLevel = 1,
                        .levelCap = StandInAccount::HighestLevel,
                        .expCap = 1000,
                        .percentage = static_cast<int32_t>(100 / classes.size()),
                        .levelLimit = -1});
  settings[0].percentage += static_cast<int32_t>(100 % classes.size());
  return settings;
}
}  // namespace

// The maker's accounts, and moving an account from device to device. Any ID and password lead to the same player.
void AnswerAccountService(StandIn& server) {
  // Worked out from the user number each time, so nothing has to be kept between giving the phrase
  // out and checking it.
  const auto phraseOf = [](const StandInAccount& account) { return FormatValue(account.userNo, "D16"); };
  server.On([phraseOf](StandInCall& call, GetPassPhraseResponse& reply) { reply.passPhrase = phraseOf(call.account); });
  server.On([phraseOf](StandInCall& call, ChangeDeviceResponse& reply) {
    StandInAccount& account = call.account;
    // The ID is compared only when the call brings one. The phrase has to be there: at() throws
    // without it.
    const auto gameID = call.fields.find("VELTRANEID");
    if (gameID != call.fields.end() && gameID->second != account.veltraneID)
      call.result = ResultID::FAILED_VELTRANEID_INPUT_MISS;
    else if (call.fields.at("PASSPHRASE") != phraseOf(account))
      call.result = ResultID::FAILED_MIGRATION_INPUT_ERROR;
    // A failed move leaves isOnOtherDevice as it was.
    if (call.result != 0) return;
    account.isOnOtherDevice = false;
    reply.UserNo = account.userNo;
    reply.CharaNos = {static_cast<int32_t>(account.character.charano)};
  });

  server.On([](StandInCall& call, LoginResponse& reply) {
    if (call.account.isOnOtherDevice) call.result = ResultID::SUCCESS_PLAYER_EXCHANGE_TERMINAL;
    reply.UserNo = call.account.userNo;
    call.account.LogIn(true);
    reply.NickName = "Countess";
    reply.charaEntryNum = call.account.character.charano != 0;
    reply.Pass2ndFlag = !call.account.marketPassword.empty();
  });
  // Registered by name, since its reply has the same type as that of the login above. User 1001 is
  // answered with 1002.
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
    simple.sended = character.sended;
  });
  server.On([](StandInCall& call, GetCharaInfoLoginResponse& reply) {
    *reply.charaBaseInfo = call.account.character;
    *reply.charaDetailInfo = call.account.details;
  });

  server.On([](StandInCall& call, GetLinkageExpSettingsResponse& reply) {
    StandInAccount& account = call.account;
    using namespace Character::ClassTypeUtil;
    // Even shares are only the start: once a list is there, its percentages are kept and just the
    // levels are read anew.
    if (account.expToVeltrane.empty()) account.expToVeltrane = EvenShares(GetNormalClassWithItemList());
    if (account.expToMain.empty()) account.expToMain = EvenShares(GetCorvanthClassList());
    for (auto& setting : account.expToVeltrane)  // the item gauge has no level
      if (setting.classType < account.details.charaParameter.size())
        setting.classLevel = account.details.charaParameter[setting.classType].level;
    reply.fromMainToVeltrane = account.expToVeltrane;
    reply.fromVeltraneToMain = account.expToMain;
  });
  server.On([](StandInCall& call, SaveLinkageExpSettingsResponse&) {
    constexpr auto toMain = static_cast<int64_t>(LinkageExp::LinkageExpType::ToMAIN);
    // Any other TYPE means the shares for Veltrane. A class whose field is absent keeps its
    // percentage, and a list that is still empty takes nothing, so the settings have to be fetched
    // before they are saved.
    for (auto& setting : call.Number("TYPE") == toMain ? call.account.expToMain : call.account.expToVeltrane) {
      const std::string field = "PERCENT_" + std::to_string(setting.classType);
      if (call.fields.contains(field)) setting.percentage = static_cast<int32_t>(call.Number(field));
    }
  });
}
