#pragma once
#include <string>
#include <vector>

#include "engine/math.hpp"
#include "engine/task.hpp"
#include "state/tutorial_player.hpp"

// What a screen explains the first time that it opens. The flag that remembers it names the help: "LM30".
class PlayerWindowHelp : public GlobalTutorial::Player {
 public:
  explicit PlayerWindowHelp(std::string flag);

  bool isTutorial() const override;
  void finishTutorial() override;
  void Setup() override;

 private:
  std::string flag_;
};

// The same as a step of an operation: co_await CoWindowHelp({"LM43", "LM44"}). What isn't due is passed over.
Task CoWindowHelp(std::vector<std::string> flags);

// The guide says these texts of the interface, a page for each.
Task CoTalk(std::vector<std::string> keys);
Task CoSay(std::vector<std::string> keys, bool isSeen = false);  // the same over the screen as it is, with her picture
// In a window over the screen, with a finger at that place of it if there is one.
Task CoHint(std::string key, std::vector<Vec3> places = {});
// Explains a picture, with a page for each text.
Task CoExplain(std::string picture, std::vector<std::string> keys, bool hasFrame = false);
Task CoWelcome();  // to somebody who has just made a character

// Explains a control that can be seen and waits for it. Nothing else reacts meanwhile; its message reaches the screen
// when the guide has gone. The last words, or else the reminder, stay until then.
Task CoLeadTo(std::string control, std::vector<std::string> keys, std::string reminder = "");
Task CoLeadToOneOf(std::vector<std::string> controls);
Task CoLeadToLobby(std::vector<std::string> keys);  // by the quick menu
