#pragma once
#include <optional>

#include "framework/scene/menu_base_scene.hpp"
#include "resources/map_manager.hpp"
#include "scenes/quest/field/field_audio_speaker.hpp"
#include "ui/screen_anchor.hpp"
#include "ui/ui_option_window.hpp"

namespace Parameter::Enemy {
struct Encount;
}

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
  UIOptionWindow::SettingType lastSettings = UIOptionWindow::SettingType::None;  // the page that the player saw last

  void CallStart() override { RunFlow(CoField()); }
  void OnSceneDestroying() override;
  bool TakesLatePayments() const override { return false; }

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

  virtual Task CoLoadScenery();  // what lies around the field
  virtual Asset ChooseMusic() const;
  virtual Task CoLoadMusic();
  Task CoLoadCharacters();
  Task CoUncover();  // once everything is there; what was hidden by tips is dark then

  Task CoAnnounce(std::string words, float seconds, Color color = {}, float size = 2);  // in large letters
  Task CoFadeOut(float seconds);
  Task CoEnterBattle(Ref<Parameter::Enemy::Encount> enemies);

  // The set-up step of a part that lies at an edge of the screen.
  template <ScreenAnchor::ANCHOR_POINT point>
  static void At(Component& part) {
    part.object->GetOrAdd<ScreenAnchor>()->anchorPoint = point;
  }

 private:
  Task CoField();

  FinalizeType finalizeType_ = FinalizeType::None;
};
