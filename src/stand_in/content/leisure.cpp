/*
 * Adds the challengers of the dice game with their voices and lines. Each challenger gets one row
 * of voices and one of lines for each of the seven occasions, and both rows carry the same pair of
 * numbers, challenger and occasion. The three tables are filled together and added at the end.
 */
#include "base/format.hpp"
#include "content/records/regulation_quest.hpp"
#include "content/records/text.hpp"
#include "stand_in/content/content.hpp"

using namespace Contents::Regulation;
using namespace Contents::Text;

namespace {
// By occasion, from her first greeting on.
const std::vector<std::string> Lines[]{{"Let's play, <%name>!", "Do you feel lucky, <%name>?"},
                                       {"Here I go!", "Watch this!"},
                                       {"Beat that!", "Not bad, is it?"},
                                       {"Oh dear…", "That could have been better."},
                                       {"I win!", "Better luck next time."},
                                       {"How did you do that?", "Well thrown!"},
                                       {"Once more!"}};
}  // namespace

void AddLeisure(StandInContent& content) {
  Leisure_VidedoDuda_ChallengerID::Format challengers;
  Leisure_VidedoDuda_ChallengerVoice::Format voices;  // which nobody has recorded
  Leisure_VidedoDuda_SpeakText::Format lines;
  for (int challenger = 1; challenger <= DiceChallengers; ++challenger) {
    auto& row = challengers.Information.emplace_back();
    row.CharacterID = challenger;
    // Alternates between two: challenger 1 gets 2, challenger 2 gets 1, challenger 3 gets 2 again.
    row.GearmaidID = 1 + challenger % 2;
    for (std::size_t occasion = 0; occasion < std::size(Lines); ++occasion) {
      auto key = New<Assign::Type2Int>();
      key->Param = {challenger, static_cast<int32_t>(occasion + 1)};
      auto& voice = voices.Information.emplace_back();
      voice.CharacterID = challenger;
      voice.PurposeID = static_cast<int32_t>(occasion + 1);
      // Reads the PurposeID set just above: challenger 1 at occasion 2 gives dice_1_2.
      voice.VoiceFileName = Format("dice_{0}_{1}", challenger, voice.PurposeID);
      auto& speech = lines.Information.emplace_back();
      speech.Assign = Ref<Contents::Text::Base::Assign>(key);
      // All challengers say the same; either line of an occasion may be deleted or more added
      // without touching the keys.
      speech.Pattern = Lines[occasion];
    }
  }
  content.regulation.Add(Contents::RegulationID::Leisure_VidedoDuda_ChallengerID, challengers)
      .Add(Contents::RegulationID::Leisure_VidedoDuda_ChallengerVoice, voices);
  content.text.Add(Contents::TextID::Leisure_VidedoDuda_SpeakText, lines);
}
