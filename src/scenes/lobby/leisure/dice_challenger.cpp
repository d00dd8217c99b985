/*
 * Gives the dice opponent her name, voice and lines. Meet has to come first: it sets the ids and
 * orders a voice for each occasion, which may arrive later or not at all. Speak plays what has
 * arrived, and Say adds a random line in the balloon, so a missing voice never holds up the text.
 * Hush stops the voice together with a greeting still waiting to start.
 */
#include "scenes/lobby/leisure/dice_challenger.hpp"

#include <algorithm>

#include "base/text.hpp"
#include "content/regulation_database.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "engine/random.hpp"
#include "engine/wait.hpp"
#include "resources/main_audio.hpp"
#include "resources/resource_downloader.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"

using namespace Contents::Text::Database;
using namespace Contents::Regulation::Database;

void DiceChallenger::Meet(int challengerId) {
  // Meeting the same challenger again keeps her voices and balloon. As id_ starts at 0, that id
  // changes nothing on a new object.
  if (challengerId == id_) return;
  id_ = challengerId;
  gearmaidID_ = GetGearmaidID_LeisureVidedoDuda(id_);
  balloon->object->SetActive(false);  // what somebody else has said
  balloon->gearmaid_name->text = Name();
  for (std::size_t occasion = 0; occasion < voices_.size(); ++occasion) {
    const std::string file = GetVoiceFileName_LeisureVidedoDuda(id_, static_cast<int>(occasion));
    const Asset voice = file.empty() ? Asset() : Assets::VoiceSystem(file);
    // An occasion without a known file gets a blank ticket, which also replaces the former
    // challenger's voice.
    voices_[occasion] = voice.IsKnown() ? Global::resourceDB->Order(voice) : ResourceWareHouse::OrderTicket();
  }
}

Task DiceChallenger::CoGreet() {
  constexpr float patience = 3;
  const auto& voice = voices_[static_cast<std::size_t>(GearmaidVoice::StartBattle)];
  const auto& resources = *Global::resourceDB;
  // A blank or failed order ends the wait at once; otherwise she greets after 3 seconds at the
  // latest, if need be without a voice.
  co_await Within(patience, [&] { return voice.IsBlank() || resources.IsArrive(voice) || resources.IsFailed(voice); });
  Say(GearmaidVoice::StartBattle);
}

void DiceChallenger::Hush() {
  greeting_.Stop();
  speaker_->Stop();
}

std::string DiceChallenger::Name() const {
  const std::string name = GetText_UI_GearmaidBallonName(gearmaidID_);
  // An empty balloon name or "-" means there is none, and the general name is used.
  return name.empty() || name == "-" ? GetText_UI_GearmaidName(gearmaidID_) : name;
}

float DiceChallenger::Speak(GearmaidVoice occasion) {
  const auto& voice = voices_[static_cast<std::size_t>(occasion)];
  if (!Global::resourceDB->IsArrive(voice)) return 0;
  AudioClip* clip = Global::resourceDB->Receipt_AudioClip(voice);
  if (!clip) return 0;
  speaker_->volume = Global::system->SystemData.storage.VoiceVolume;
  speaker_->PlayOnce(*clip);
  return clip->Length();
}

float DiceChallenger::Say(GearmaidVoice occasion) {
  constexpr float shortest = 2;  // that a line can be read in
  const float seconds = Speak(occasion);
  const auto lines = GetSpeakText_LeisureVidedoDuda(id_, static_cast<int>(occasion));
  if (lines.empty()) {
    balloon->Close();
    return seconds;
  }
  const int line = Random::Range(0, static_cast<int>(lines.size()));
  // The balloon stays for at least 2 seconds, but the caller gets the length of the voice alone: a
  // silent line shows for 2 and returns 0.
  balloon->Talk(Replace(lines[static_cast<std::size_t>(line)], "<%name>", Global::player->Personal.CharacterName),
                std::max(seconds, shortest));
  if (occasion != GearmaidVoice::StartBattle) Global::mainAudio->System_InterfaceShotBallon();
  return seconds;
}
