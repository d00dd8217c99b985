/*
 * Loads the character anew from the server into the player and mag state, and tells the player
 * when that fails. IsGetCharaInfo is raised before the call and lowered only once the data is
 * there, so each early way out leaves the request standing.
 */
#include "scenes/lobby/top/character_info.hpp"

#include "definitions/global.hpp"
#include "net/calls/account.hpp"
#include "net/messages/character_messages.hpp"
#include "net/result_id.hpp"
#include "state/global_mag.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"

// Until it is there, the lobby has to ask: an error may lead to it, and nothing comes after that.
TaskOf<CommResult> CoReloadCharacter(CallOptions options) {
  Global::system->IsGetCharaInfo = true;
  const uint32_t charaNO = Global::system->CharaNO;
  CommResult result;
  Ref<Tarvex::Common::O::Character::CharaDetailInfo> detail;
  if (Global::system->IsAccountKestromID()) {
    const auto reply = co_await Global::comm->CoCall(Api::GetCharaInfo(charaNO), options);
    result = reply.result;
    detail = reply.response->charaDetailInfo;
  } else {
    const auto reply = co_await Global::comm->CoCall(Api::GetVeltraneCharaInfo(charaNO), options);
    result = reply.result;
    detail = reply.response->charaDetailInfo;
  }
  // A reply without details counts as no error: the result has ID 0, so CoCatchUp tells nothing,
  // but the flag stays raised.
  if (result.ID != 0 || !detail) co_return result;
  Global::system->IsGetCharaInfo = false;
  Global::player->SetCharacterInfo(*detail);
  Global::mag->SetMags(detail->mags);
  co_return result;
}

Task CoTellReloadFailure(CommResult result) {
  FailureRoads roads;
  // With this one error no ID is listed under stay, which is what sets it apart from the others.
  if (result.ID != ResultID::FAILED_CORVANTH_LOGIN_NOW) roads.stay = {result.ID};
  co_await CoFail(result, roads);
}

Task CoCatchUp() {
  const CommResult result = co_await CoReloadCharacter();
  if (result.ID != 0) co_await CoTellReloadFailure(result);
}
