#pragma once
#include <string>

#include "base/unbuilt.hpp"
#include "engine/scene_object.hpp"

class MainAudio : public Component {
 public:
  std::string LobbySoundFileName;

  void SetVolumeBGM(float) UNBUILT
  void SetVolumeSE(float) UNBUILT
  void SetVolumeVoice(float) UNBUILT
  void System_InterfacePopupWindowAppearance() UNBUILT
  void System_InterfacePopupWindowClear() UNBUILT
  void System_InterfaceCancel() UNBUILT
  void System_InterfaceClick() UNBUILT
  void System_InterfaceDecision() UNBUILT
  void System_InterfaceTutorialIn() UNBUILT
  void System_InterfaceError() UNBUILT
  void System_PlumkinEncount() UNBUILT
  void System_Voice_KestromLogo() UNBUILT
  void System_Voice_Sample() UNBUILT
  void BGM_PlayLobby() UNBUILT
  void BGM_ReleaseTitle() UNBUILT
  void BGM_ReleaseLobby() UNBUILT
  void BGM_ReleaseField() UNBUILT
  void BGM_ReleaseBattleAll() UNBUILT
};
