#pragma once
#include <utility>

#include "definitions/global.hpp"
#include "engine/task.hpp"
#include "net/comm_handler.hpp"
#include "net/result_id.hpp"
#include "state/global_system.hpp"

// Fetches all that the server knows of the player's character, after something has changed it in ways that no reply
// tells in full.
TaskOf<CommResult> CoReloadCharacter(CallOptions options = {});
// The player goes on with what is known, and the lobby asks again. Only who plays elsewhere meanwhile has to leave.
Task CoTellReloadFailure(CommResult result);
Task CoCatchUp();  // both

// A call without which the player can play. Only a server that refuses the player himself keeps him out. None: it may
// have been done all the same, so that the lobby asks for the character again. For the way into the lobby:
// after a lost answer the next call leads to the title, and the next login does without this one.
template <class R>
TaskOf<Ref<R>> CoCallIfPossible(ApiCall<R> call, CallOptions options = {}) {
  using namespace ResultID;
  if (Global::comm->HasLedToTitle(call.names)) co_return nullptr;
  call.road.hearsTrouble = true;
  call.road.hears = {FAILED_SERVER_LOCK_TIMEOUT, FAILED_DB_POOL_TIMEOUT, FAILED_DB_DEADLOCK, FAILED_RETRYOVER};
  const auto isRepeatable = [](int id) { return id == FAILED_RETRYOVER || id == FAILED_SERVER_LOCK_TIMEOUT; };
  auto reply = co_await Global::comm->CoCall(call, options);
  while (isRepeatable(reply.result.ID) && co_await Global::comm->CoAskForRetry(reply.result.ID))
    reply = co_await Global::comm->CoCall(call, options);
  if (reply.result.ID == 0) co_return reply.response;
  Global::system->IsGetCharaInfo = true;
  if (!isRepeatable(reply.result.ID)) co_await CoTellReloadFailure(reply.result);
  co_return nullptr;
}

// The same on a screen that the player has opened: he stays after a lost answer too, for which the next call asks.
template <class R>
TaskOf<Ref<R>> CoCallAndStay(ApiCall<R> call) {
  call.road.isOptional = call.road.hearsTrouble = true;
  const auto reply = co_await Global::comm->CoCall(std::move(call));
  if (reply.result.ID == 0) co_return reply.response;
  Global::system->IsGetCharaInfo = true;
  if (!ResultID::LeadsToRetry(reply.result.ID)) co_await CoTellReloadFailure(reply.result);
  co_return nullptr;
}
