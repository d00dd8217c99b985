#pragma once
#include "scenes/lobby/palette/lobby_palette_equipment_scene.hpp"

// The equipment screen as newcomers see it first: the guide leads them to put a chip into the first slot and back to
// the lobby.
class TutorialLobbyPaletteEquipmentScene : public LobbyPaletteEquipmentScene {
 public:
  bool IsTutorial() const override { return true; }

  void CallStart() override;
  void CallMessage(const std::string& message, const Any& parameter) override;

 protected:
  Task CoSceneChanging(std::string sceneName, Request request) override;

 private:
  Task CoLead();

  std::string awaited_;  // all other controls have to wait
};
