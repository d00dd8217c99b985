#pragma once
#include <cstdint>
#include <string>
#include <string_view>

#include "base/dictionary.hpp"
#include "base/unbuilt.hpp"
#include "engine/any.hpp"

namespace SaveData {
class UserData;
}

// Progress flags with names such as "BT1": the stages of the tutorial that the player has passed, the functions that
// have been opened, the help that has been seen.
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
  const FlagData* Find(std::string_view name) const { return flags_.Find(std::string(name)); }

  // Take over what the save record holds for the current character, and make its lists complete.
  void LoadFlags(SaveData::UserData& save);
  void StoreFlag(SaveData::UserData& save, std::string_view name) const;

  // Takes every message while the tutorial restricts input.
  static bool CallMessage(const std::string&, const Any&) UNBUILT_RETURN(false);
  static void ClearFilter() UNBUILT

  bool isTutorialGuideOnQuickMenu = false;  // the guide points into the quick menu

 private:
  Dictionary<std::string, FlagData> flags_;
};
