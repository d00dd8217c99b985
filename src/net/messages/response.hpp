#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "base/enum_text.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Response {

enum class TarvSyncMode : uint8_t { PossibleToSync, InPossibleToSync };
ENUM_TEXT(TarvSyncMode, PossibleToSync, InPossibleToSync)
enum class TarvBillingMode : uint8_t { Disable, Enable };
ENUM_TEXT(TarvBillingMode, Disable, Enable)
enum class TarvMobileGameServerMode : uint8_t { Normal, Maintenance };
ENUM_TEXT(TarvMobileGameServerMode, Normal, Maintenance)
enum class TarvMobileiACCombineMode : uint8_t { Disable, Enable };
ENUM_TEXT(TarvMobileiACCombineMode, Disable, Enable)
enum class TarvMobileiACDetachMode : uint8_t { Disable, Enable };
ENUM_TEXT(TarvMobileiACDetachMode, Disable, Enable)

struct ResponseHeader {
  std::string ResultCode;  // decimal digits, "000" when all went well
  std::string Token;       // sent back with the next request
  std::string Message;
  TarvSyncMode tarvSyncMode_{};        // whether synchronising with the sibling game is allowed
  TarvBillingMode tarvBillingMode_{};  // whether the premium currency can be bought now
  TarvMobileGameServerMode tarvMobileGameServerMode_{};
  TarvMobileiACCombineMode tarvMobileiACCombineMode_{};
  TarvMobileiACDetachMode tarvMobileiACDetachMode_{};

  // The header of a reply that went well.
  static ResponseHeader getNormalResponse(std::string token, TarvSyncMode tarvSyncMode);

  FIELDS(ResponseHeader, NoBase, ResultCode, Token, Message, tarvSyncMode_, tarvBillingMode_, tarvMobileGameServerMode_,
         tarvMobileiACCombineMode_, tarvMobileiACDetachMode_)
};

enum class ReplyFault { None, NoMap, UnknownApi, Malformed };

// What the bytes of a reply gave: a response, or none and why.
struct Reply {
  Ref<struct Response> response;
  ReplyFault fault = ReplyFault::None;
  std::string error;
};

// What every reply has. Replies that carry nothing else are read as this class itself.
struct Response {
  virtual ~Response() = default;
  Ref<ResponseHeader> Header;

  // Reads the reply to an API call, which is named by the last part of the request's address.
  static Reply ResponseFromObject(std::string_view api, std::string_view body);
  // For servers: a new reply to that call; none when no response answers it.
  static Ref<Response> ReplyTo(std::string_view api);
  static std::vector<std::string> Calls();

  FIELDS(Response, NoBase, WireKey("head"), Header)
};

}  // namespace Tarvex::Common::O::Response

namespace Tarvex::Common::O {

// A reply that comes as XML names its class itself.
struct Result {
  bool succeeded = false;
  Poly<Response::Response> response;
  FIELDS(Result, NoBase, succeeded, response)
};

}  // namespace Tarvex::Common::O
