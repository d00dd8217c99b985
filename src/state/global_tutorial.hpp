#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "base/dictionary.hpp"
#include "base/object.hpp"
#include "engine/any.hpp"

namespace Parameter::Item {
struct CommonData;
}
namespace SaveData {
class UserData;
}

// What the game explains to the player, and when. Scripts (state/tutorial_player.hpp) consult progress flags with names
// such as "BT1": the stages of the tutorial that the player has passed, the functions that have been opened, the help
// that has been seen.
class GlobalTutorial {
 public:
  // Lobby flags belong to the account, the others to the character.
  enum class FlagCategory { Basic, Open, Help, Lobby };
  struct FlagData {
    bool flag;
    FlagCategory category;
    uint16_t key;  // in the save file
  };

  // Every flag reads as set until a player's flags are loaded.
  GlobalTutorial();

  bool GetFlag(std::string_view name) const;
  bool SetFlag(std::string_view name, bool flag);  // false when there is no such flag
  std::vector<std::string> PassedFlags(FlagCategory category) const;
  const FlagData* Find(std::string_view name) const { return flags_.Find(std::string(name)); }

  // Take over what the save record holds for the current character, and make its lists complete.
  void LoadFlags(SaveData::UserData& save);
  void StoreFlag(SaveData::UserData& save, std::string_view name) const;

  class PlayItem;
  class Player;
  class PlayerList;

  // While there are filters, no message reaches the screen. The first one with such a name closes the guide; what has
  // opened the guide sends the message on when it has closed.
  void AddFilter(const std::string& passStr) { filters_.push_back(passStr); }
  void EndGuide();
  bool CallMessage(const std::string& message, const Any& parameter);  // true: it goes no further
  void SendKeptMessage();
  void SwallowMessages();  // all of this frame

  bool isTutorialGuideOnQuickMenu = false;  // the guide points into the quick menu

  // The parts of the tutorial that are battles or walks.
  enum class TutorialBattleFlagValue : int {
    None = -1,
    ntu_00_1stBattle,
    ntu_00_2ndBattle,
    ntu_01_FieldMove,
    ntu_02_1stBattle,
    ntu_02_2ndBattle,
    ntu_03_FieldMove,
    ntu_04_BossBattle
  };
  TutorialBattleFlagValue CurrentTutorialBattleFlagValue = TutorialBattleFlagValue::None;
  // The item that lies in a chip slot of such a battle; -1 for none.
  static int64_t GetTutorialBattleItemInventoryNo(TutorialBattleFlagValue battle, int slot);

  // The player's chips with which grinding is explained, if they are still there: the one of the class, and material.
  static Ref<Parameter::Item::CommonData> GetTutorialChip();
  static Ref<Parameter::Item::CommonData> GetTutorialMaterialChip();

 private:
  Dictionary<std::string, FlagData> flags_;
  std::vector<std::string> filters_;
  std::optional<std::pair<std::string, Any>> keptMessage_;
  std::optional<uint64_t> swallowedFrame_;
};
