#pragma once
#include <optional>

#include "framework/scene/menu_base_scene.hpp"
#include "resources/map_manager.hpp"
#include "scenes/quest/field/field_audio_speaker.hpp"

// Base of the fields, where quests take place between their battles. A field is left for each battle and entered again
// afterwards; what has to last is in Global::quest.
class FieldBaseScene : public MenuBaseScene {
 public:
  // Why the field is left.
  enum class FinalizeType {
    GridEnd,
    EncountEnemy,
    CommError,
    CommError_Title,
    ResourceError,
    Retire,
    RaidQuestFail,
    BlockClear,
    None = -1
  };

  Child<FieldAudioSpeaker> audioSpeaker{world3D, "AudioSpeaker"};
  Child<MapManager> mapManager{world3D, "Map"};

  void CallStart() override { RunFlow(CoField()); }
  void OnSceneDestroying() override;

 protected:
  // The way of every field. Whatever ends it leaves with CoFinalize, and nothing comes after that.
  virtual Task CoOrder() = 0;  // asks the server for the quest; not after a battle
  virtual Task CoLoad();
  virtual Task CoWalk() = 0;
  virtual const char* BattleName() const { return "BattleScene"; }
  Task CoFinalize(FinalizeType type);

  // Whom the player takes along, as the server knows him now. Without anybody the player goes alone.
  Task CoInviteCompanion();
  static std::optional<uint32_t> Companion();  // the number of whoever has been invited
  // Says that an order was refused, and leaves for the lobby.
  Task CoRefuse(std::string title, std::string text, FinalizeType type = FinalizeType::CommError);

  Task CoLoadCharacters();
  Task CoUncover();  // once everything is there

 private:
  Task CoField();
  Task CoLoadMusic();

  FinalizeType finalizeType_ = FinalizeType::None;
};
