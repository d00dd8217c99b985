#pragma once
#include "definitions/scene_request.hpp"
#include "model/quest/area.hpp"
#include "net/api_call.hpp"
#include "scenes/lobby/quest_counter/lobby_quest_scene.hpp"

namespace Tarvex::Common::O::Response {
struct GetQuestListResponse;
}

// What distinguishes the lists of areas that the counter offers.
struct QuestCategory {
  using ID = Definition::AreaSelectCategory;
  struct Wanted {  // what the last quest has opened; 0 for nothing
    uint32_t charaNO;
    int32_t areaNO = 0, questNO = 0;
    bool isGetCompleteInfo = false;
  };

  ID id;
  Definition::Scene::Request order;  // by which other screens open it
  LobbyQuestScene::StateID page;
  const char* title;                         // keys of interface texts, here and below
  const char *guide, *hardGuide = guide;     // the second for areas of the hard kind
  const char* background = "VessaShip";      // unless a story shows where the player has got to
  Definition::AreaCategory areas;            // the kind of its areas
  bool (*isOwn)(uint32_t areaNO) = nullptr;  // none: all areas of that kind are its own
  ApiCall<Tarvex::Common::O::Response::GetQuestListResponse> (*list)(const Wanted&);

  static const QuestCategory& Of(ID id);
  static const QuestCategory* OrderedBy(Definition::Scene::Request order);
  // Of an area that was chosen elsewhere.
  static ID IDOf(const Parameter::Quest::Area& area);

  bool HasSeasons() const { return isOwn != nullptr; }  // and with them areas of the hard kind
  bool Has(const Parameter::Quest::Area& area) const {
    return area.Category == areas && (!isOwn || isOwn(area.AreaNO));
  }
  // The places of its areas in the list of all, as the player sees them: the newest first, except that special ones
  // come in the server's order, those that are still to be played before the others.
  std::vector<int> Places(const Parameter::Quest::AreaList& all, LobbyQuestScene::Part part) const;
  std::string Background(const Parameter::Quest::AreaList& all) const;  // the name of the picture behind its lists
};
