/*
 * Answers the client's requests from one account that is kept in a file. Answer takes each request
 * and serves service state, files and repeated calls itself; the rest goes to AnswerCall, which
 * checks signature and account, runs the handler registered for the call, saves, and puts a new
 * token into the reply. That token signs the next call and also tells a repetition from a new
 * order. The account in memory and saved_, its last written state, belong together: if saving
 * fails, the account goes back to saved_.
 */
#include "stand_in/stand_in.hpp"

#include "base/file.hpp"
#include "base/format.hpp"
#include "base/log.hpp"
#include "base/number.hpp"
#include "base/text.hpp"
#include "engine/crypto.hpp"
#include "net/messages/account.hpp"
#include "net/result_id.hpp"
#include "records/codec.hpp"
#include "records/record_info.hpp"
#include "records/tables.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/quests.hpp"

using namespace Tarvex::Common::O::Response;

RECORDS(StandInMonth, StandInMonth::Raid, StandInAccount, StandInAccount::Tower, StandInAccount::Tower::Time,
        StandInAccount::Exchange, StandInAccount::Letter, StandInAccount::Victory, StandInAccount::Drawn,
        StandInAccount::Box, StandInAccount::PickupChoice, StandInAccount::CounterDay, StandInAccount::CounterWeek,
        StandInAccount::KnownChip, StandInAccount::Friendship, StandInAccount::Rest)

namespace {
// The client walks nested records without asking whether they are there.
void MakeNested(const Records::RecordInfo& info, void* record, int depth = 0) {
  // The depth grows with each reference followed, not with records embedded in place, so a type
  // that refers to itself ends after a few levels. References already set are kept and walked
  // through, and polymorphic ones are left alone, as their type isn't fixed.
  constexpr int Deepest = 4;  // records may hold themselves
  for (auto* member : info.places) {
    void* at = static_cast<char*>(record) + member->offset;
    const Records::Type& type = *member->type;
    if (type.kind == Records::Kind::Record) MakeNested(type.record(), at, depth);
    if (type.kind != Records::Kind::Ref || type.isPoly || depth > Deepest) continue;
    if (!type.ref->get(at)) type.ref->set(at, type.record().make());
    MakeNested(type.record(), type.ref->get(at), depth + 1);
  }
}

Ref<ResponseHeader> MakeHeader(int result, const std::string& token, bool isInMaintenance) {
  auto header = New<ResponseHeader>(ResponseHeader::getNormalResponse(token, TarvSyncMode::PossibleToSync));
  // The code goes out as text with at least three digits: 0 becomes "000" and 7 becomes "007".
  header->ResultCode = FormatValue(result, "D3");
  if (isInMaintenance) header->tarvMobileGameServerMode_ = TarvMobileGameServerMode::Maintenance;
  return header;
}

// Results that tell players what nobody but the server knows. Any other failure answers an order that the client should
// not have offered.
bool IsForPlayers(int result) {
  using namespace ResultID;
  // Results below this are no failures and pass by default. A failure missing from the list is
  // still sent to the client, but AnswerCall also logs it and adds it to refused.
  constexpr int firstFailure = 100;
  switch (result) {
    case FAILED_VELTRANEID_INPUT_MISS:  // what they type
    case FAILED_MIGRATION_INPUT_ERROR:
    case FAILED_2NDPASS_INPUT_MISS:
    case FAILED_2NDPASS_INPUT_LOCK:
    case FAILED_INVITE_ERROR:
    case FAILED_ACCHARGE_DUPLICATE_STATUS:          // whether a payment has arrived
    case FAILED_RAIDEVENT_OVER_ITEM:                // rewards are claimed without a look into the pack
    case FAILED_MYSHOP_STACK_ITEM_OVER:             // so are offers taken back
    case FAILED_COMMUNITY_FRIENDS_ALREADY_REQUEST:  // whom they have asked in an earlier quest
    case FAILED_COMMUNITY_FRIENDS_ALREADY_REQUEST_FOR_ME:
    case FAILED_COMMUNITY_FRIENDS_ALREADY_FRIEND:  // who has agreed meanwhile
    case FAILED_COMMUNITY_CANNOT_CANCEL_REQUEST:
    case FAILED_SNS_NEED_AUTHORIZE:  // what they have done in a social service
    case FAILED_SNS_POST_ALREADY: return true;
    default: return result < firstFailure;
  }
}

// Whoever edits it may err more than once: nothing takes the place of what was set aside before. False if it has to
// stay.
bool SetAside(const std::filesystem::path& file, const std::string& reason) {
  const std::string name = file.string() + ".unreadable";
  std::filesystem::path aside = name;
  std::error_code error;
  // Tries ".unreadable", then ".unreadable2", ".unreadable3" and so on until a name is free. If
  // exists itself fails it returns false, which ends the loop and leaves the verdict to rename.
  for (int i = 2; std::filesystem::exists(aside, error); ++i) aside = name + std::to_string(i);
  std::filesystem::rename(file, aside, error);
  LogError("The account can't be read and " +
           (error ? "stays where it is: " + error.message() : "was set aside as " + aside.string()) + reason);
  return !error;
}

// The client signs what it sends with the token that it got last.
bool IsGenuine(const std::string& api, const ServerRequest& request, const std::string& token) {
  // The signature covers the raw body up to the last "&HASH=", so it has to be checked on the
  // bytes as sent and not on the parsed fields. Without a hash, only GetClientError and calls that
  // carry no token pass.
  const std::size_t hash = request.body.rfind("&HASH=");
  if (hash == request.body.npos) return api == "GetClientError" || !request.fields.contains("TOKEN");
  return ToHex(HmacSha256(request.body.substr(0, hash), token)) == request.fields.at("HASH");
}
}  // namespace

// For fields that a handler can't do without: a missing one and one that is no number both throw
// std::out_of_range, which AnswerCall answers with FAILED_PARAMETER_LACK.
int64_t StandInCall::Number(const std::string& field) const {
  const auto number = TryParse<int64_t>(fields.at(field));
  if (!number) throw std::out_of_range(field);
  return *number;
}
// Gives 0 for a missing or unreadable field, so callers can't tell these from a real 0 and treat 0
// as not given.
int64_t StandInCall::Optional(const std::string& field) const {
  const auto found = fields.find(field);
  return found == fields.end() ? 0 : TryParse<int64_t>(found->second).value_or(0);
}

std::vector<std::string> StandInCall::List(std::string_view name) const {
  std::vector<std::string> values;
  // Lists may count from 0 or from 1: without an element [0] the negation gives 1 as the start.
  // The first gap ends the list, so [0], [1], [3] yield two values.
  for (int i = !fields.contains(Format("{0}_[0]", name));; ++i) {
    const auto found = fields.find(Format("{0}_[{1}]", name, i));
    if (found == fields.end()) return values;
    values.push_back(found->second);
  }
}

StandIn::StandIn(std::filesystem::path file, bool startsWithCharacter)
    : account(StandInAccount::New(startsWithCharacter)),
      file_(std::move(file)),
      server_([this](const ServerRequest& request) { return Answer(request); }) {
  std::error_code ignored;
  if (auto text = ReadFile(file_)) {
    auto [kept, error] = Json.Read<StandInAccount>(*text);
    // Other JSON may read without an error and give an account of mere defaults. Without this test
    // it would replace the player's file at the next save.
    if (kept && text->find("\"userNo\"") == text->npos) error = "it is something else";
    if (error.empty()) {
      account = *kept;
      account.UpdateGoods();
      isWritten_ = true;
    } else {
      mayWrite_ = SetAside(file_, ": " + error);
    }
  } else if (std::filesystem::symlink_status(file_, ignored).type() != std::filesystem::file_type::not_found) {
    // Something is there but can't be read. symlink_status doesn't follow links, so a link to a
    // missing target counts as well. If it can't be moved, mayWrite_ stays false and Save never
    // overwrites it.
    mayWrite_ = SetAside(file_, "");  // as when it is somebody else's
  }
  // Set before the first Save, which then skips an account just loaded and writes a new one, as
  // isWritten_ is still false for that.
  saved_ = MessagePack.Write(account);
  Save();  // a new one can be edited at once
  for (auto answer : {AnswerShops,      AnswerAcceptBox,   AnswerAccount,  AnswerAccountService, AnswerDarkerBlasts,
                      AnswerDepots,     AnswerEquipment,   AnswerForge,    AnswerFriends,        AnswerInvitations,
                      AnswerLeisure,    AnswerLobby,       AnswerPets,     AnswerPurchases,      AnswerQuests,
                      AnswerRaids,      AnswerScratches,   AnswerSurvival, AnswerLaboratory,     AnswerMags,
                      AnswerMails,      AnswerPosts,       AnswerEvents,   AnswerMarket,         AnswerCollections,
                      AnswerDictionary, AnswerExpeditions, AnswerOrders,   AnswerTitles,         AnswerTowers})
    answer(*this);
  isComplete_ = true;
}

// True means that the file holds the current state, even if nothing had to be written. On failure
// saved_ stays as it was, because AnswerCall restores the account from it.
bool StandIn::Save() {
  std::string state = MessagePack.Write(account);  // far quicker than the text, and most calls change nothing
  if (isWritten_ && state == saved_) return true;
  if (!mayWrite_ || !WriteFile(file_, IndentedJson.Write(account) + "\n")) return false;
  isWritten_ = true;
  saved_ = std::move(state);
  return true;
}

bool StandIn::HasSideStory(const StandInAccount& account) { return StandInStories::HasNews(account); }

// Unlike the other calls this one is answered in XML, carries no token and leaves the account
// alone.
std::string StandIn::AnswerServiceState(bool isInMaintenance) const {
  auto state = New<GetServiceStateResponse>();
  state->Header = MakeHeader(serviceResult, "", isInMaintenance);
  state->veltraneServiceState = !isInMaintenance;
  state->assetBundleDLUrl = state->veltraneGameServerUrl = Url().substr(0, Url().size() - 1);
  Tarvex::Common::O::Result result;
  result.succeeded = true;
  result.response = Poly<Reply>(state);
  return Xml.Write(result);
}

std::string StandIn::AnswerCall(const std::string& api, const ServerRequest& request, bool isInMaintenance) {
  // A name without a reply type gives an empty body, which Answer turns into a 404.
  auto reply = Reply::ReplyTo(api);
  if (!reply) return "";
  StandInCall call{api, request.fields, account};
  const int64_t user = call.Optional("USERNO"), character = call.Optional("CHARANO");
  const bool isLinked = api == "LoginForVeltraneData" || user == account.LinkedUserNo();
  std::string& token = isLinked ? linkToken_ : token_;  // each account has its own
  const auto& info = Records::ClassOf(*reply);
  MakeNested(info, reply.get());
  auto handler = handlers_.find(api);
  if (handler == handlers_.end()) handler = handlers_.find(std::string(info.name));
  const bool isKnown = handler != handlers_.end(), isAdded = isKnown && added_.contains(handler->first);
  // A call may leave out user and character, which then read as 0; if it names them, they must be
  // this account's or the linked one's. Added handlers are exempt.
  const bool isOwn = isAdded || ((user == 0 || user == account.userNo || isLinked) &&
                                 (character == 0 || character == account.character.charano));
  if (!IsGenuine(api, request, token))
    call.result = ResultID::FAILED_TOKEN_MISMATCH;
  else if (!isOwn)
    call.result = ResultID::FAILED_ILLEGAL_CHARA_REQUEST;
  account.Renew();
  try {
    // After a failed check or during maintenance the handler doesn't run, yet the reply still gets
    // its header and, as a rule, a new token.
    if (isKnown && call.result == 0 && !isInMaintenance) handler->second(call, *reply);
  } catch (const std::out_of_range&) {
    call.result = ResultID::FAILED_PARAMETER_LACK;  // a field that the handler needs
  }
  const bool isKept = !isKnown || Save();
  if (!IsForPlayers(call.result) && !isAdded) {
    refused.push_back(api + " " + std::to_string(call.result));
    LogError("refused: " + refused.back());
  }
  if (!isKept) {  // as on a full disk: then it hasn't been done
    if (const auto kept = MessagePack.Read<StandInAccount>(saved_).record) account = *kept;
    call.result = ResultID::FAILED_VERSIONCHECK_CAPACITY_SHORTAGE;
  }
  // In strict mode a wrong signature leaves the token as it is, so the client that holds the right
  // one can go on. Otherwise even this reply brings a new token, with which the sender can
  // continue.
  const bool isStranger = isStrict && call.result == ResultID::FAILED_TOKEN_MISMATCH;
  if (!isStranger) token = RandomUuid();  // a new one each time: the same bytes again are a repetition
  const int result = isInMaintenance ? ResultID::FAILED_VELTRANE_MAINTENANCE : call.result;
  reply->Header = MakeHeader(result, isStranger ? "" : token, isInMaintenance);
  return MessagePack.Write(*reply);
}

ServerAnswer StandIn::Answer(const ServerRequest& request) {
  server_.requests.clear();  // they hold passwords
  const std::string path = request.path.substr(0, request.path.find('?'));
  const std::string name = path.substr(path.rfind('/') + 1);
  served.push_back(name);
  const Fault ordered = fault ? fault(name) : Fault::None;
  // Lost before anything is done. The other faults strike after the call has been carried out, so
  // a client that repeats it gets the remembered answer.
  if (ordered == Fault::Lost) return {.status = 500, .body = "lost"};
  const bool isInMaintenance = ordered == Fault::Maintenance;

  // The same call once more has the same token. Its bytes may differ: some tell the time.
  const auto token = request.fields.find("TOKEN");
  const std::string call = token == request.fields.end() ? "" : path + token->second;
  std::string body;
  if (name == "GetServiceState.php") {
    body = AnswerServiceState(isInMaintenance);
  } else if (request.method == "GET") {
    const auto file = files.find(name);
    body = file != files.end() ? file->second : StandInContent::File(path, busy != 0);
    if (busy != 0 && body.empty()) body = StandInBustle::Picture(path);
  } else if (!call.empty() && call == lastRequest_) {
    // The handler doesn't run again, so a purchase whose answer got lost isn't booked twice.
    body = lastAnswer_;
  } else {
    const std::pair tokens{token_, linkToken_};
    body = AnswerCall(name, request, isInMaintenance);
    if (busy != 0) body = StandInBustle::Fill(name, body, account, Url(), busy);
    if (spoil) body = spoil(name, std::move(body));
    // An unchanged token means that the call was unknown or came from a stranger, and such an
    // answer must not push out the one a client may still ask for. During maintenance lastRequest_
    // is emptied, which matches no call, so the refusal isn't replayed.
    if (tokens != std::pair{token_, linkToken_}) {
      lastAnswer_ = body;
      lastRequest_ = isInMaintenance ? "" : call;
    }
  }
  if (body.empty()) {
    unknown.push_back(request.path);
    return {.status = 404, .body = "unknown"};
  }
  // CutOff announces the whole body but closes halfway, at 500 of 1000 bytes, while Half is a
  // complete answer with half the content. Maintenance needs no case, since the body already tells
  // of it.
  switch (ordered) {
    case Fault::Silent: return {.isSilent = true};
    case Fault::CutOff: return {.body = body, .closesAfter = body.size() / 2};
    case Fault::Half: return {.body = body.substr(0, body.size() / 2)};
    case Fault::TooLarge: return {.body = body, .headers = {{"Content-Length", "1000000000000"}}};
    case Fault::Garbage: return {.body = "<html>Welcome to our network</html>"};
    default: return {.body = body};
  }
}
