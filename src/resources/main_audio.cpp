/*
 * Plays music, interface sounds and voices on separate channels. AnswerPress only notes a sound;
 * PlaySystemSE may replace it until OnLateFrame plays it, so a press is heard once. For ordered
 * music tickets_ holds each channel's share: PlayTicket fills a blank place and Release empties
 * it. Stopping or releasing all music also counts as an order, which outdates music still being
 * fetched.
 */
#include "resources/main_audio.hpp"

#include <utility>

#include "definitions/global.hpp"
#include "engine/clock.hpp"
#include "resources/resource_downloader.hpp"
#include "state/global_system.hpp"

namespace {
using Channel = MainAudio::Channel;
constexpr Channel Battle[] = {Channel::Battle1, Channel::Battle2};
// A new music channel belongs here too, or the volume, BGM_StopAll and BGM_ReleaseALL would pass
// it by.
constexpr Channel Music[] = {Channel::Title, Channel::Lobby, Channel::Battle1, Channel::Battle2, Channel::Field};

constexpr double WindowsTime = 1;  // seconds in which one that closes gives way to the next

bool HasServerChosen(const std::string& name) { return !name.empty() && Global::system->IsTutorialOver(); }
}  // namespace

std::string MainAudio::NameOfClip(Number resource, Number idx) const {
  switch (static_cast<Resource>(resource.value)) {
    case Resource::BGM: return idx.value == static_cast<int>(TitleMusic::Title) ? "BGM_Title" : "BGM_Menu";
    case Resource::System: return ToText(static_cast<SystemID>(idx.value));
    case Resource::Title: return ToText(static_cast<TitleID>(idx.value));
    case Resource::Voice: return ToText(static_cast<VoiceID>(idx.value));
    default: return AudioSpeaker2D::NameOfClip(resource, idx);
  }
}

void MainAudio::AnswerPress(SystemID sound) {
  answer_ = sound;
  // A press in frame 100 is answered at the end of frame 102, so an error reported in 101 still
  // takes its place.
  answerFrame_ = Clock::FrameCount() + 2;  // the screen takes the press in the next one
  silentWindowsUntil_ = Clock::Now() + WindowsTime;
}

void MainAudio::PlaySystemSE(SystemID sound) {
  if (sound == SystemID::InterfacePopupWindowAppearance || sound == SystemID::InterfacePopupWindowClear) {
    // Only a window sound that gets through starts a new second: after one at 10.0, one at 10.4 is
    // silent and one at 11.0 is heard.
    if (Clock::Now() < silentWindowsUntil_) return;
    silentWindowsUntil_ = Clock::Now() + WindowsTime;
  }
  // The replacement keeps the frame of the answer, and the last sound asked for wins.
  if (answer_)
    answer_ = sound;
  else
    Oneshot(Channel::SE, Resource::System, sound);
}

void MainAudio::OnLateFrame() {
  if (answer_ && Clock::FrameCount() >= answerFrame_)
    Oneshot(Channel::SE, Resource::System, *std::exchange(answer_, std::nullopt));
}

void MainAudio::SetVolumeBGM(float volume) {
  for (Channel channel : Music) Volume(channel, volume);
}
void MainAudio::SetVolumeSE(float volume) { Volume(Channel::SE, volume); }
void MainAudio::SetVolumeVoice(float volume) { Volume(Channel::Voice, volume); }

bool MainAudio::PlayTicket(Channel channel, const OrderTicket& ticket) {
  // A channel that has a ticket must be released before it takes other music.
  if (ticket.IsBlank() || !IsTicketNone(channel)) return false;
  TicketOf(channel) = ticket;
  Play(channel, *Global::resourceDB->Receipt_AudioClip(ticket), true);
  return true;
}
bool MainAudio::PlayTicketNone(Channel channel) {
  if (IsTicketNone(channel)) return false;
  Play(channel);
  return true;
}
void MainAudio::Release(Channel channel) {
  // The channel lets go of the clip before its share in the order is given back.
  Clear(channel);
  TicketOf(channel) = {};
}
bool MainAudio::IsPlayingByFileName(Channel channel, const std::string& filename,
                                    ::ResourceDatabase::BGMType type) const {
  return Global::resourceDB->IsOrderOf(TicketOf(channel), Assets::BGM(filename, type));
}

void MainAudio::BGM_PauseBattleAll() {
  for (Channel channel : Battle) Pause(channel);
}
void MainAudio::BGM_UnPauseBattleAll() {
  for (Channel channel : Battle) UnPause(channel);
}
void MainAudio::BGM_ReleaseBattleAll() {
  for (Channel channel : Battle) Release(channel);
}
void MainAudio::BGM_StopAll() {
  // The count goes up first, so IsNewestOrder turns false for whoever is still waiting for music.
  // The tickets stay, and PlayTicketNone can start them again.
  OrderMusic();
  for (Channel channel : Music) Stop(channel);
}
void MainAudio::BGM_ReleaseALL() {
  OrderMusic();
  for (Channel channel : Music) Release(channel);
}

void MainAudio::SEUI_Play(const OrderTicket& ticket) {
  AudioClip* clip = Global::resourceDB->Receipt_AudioClip(ticket);
  // Without a clip the channel goes on as it was, with its old ticket.
  if (!clip) return;
  Play(Channel::SE, *clip);
  TicketOf(Channel::SE) = ticket;  // its caller may give its own away
}

std::string MainAudio::LobbyBGFileName() const {
  // With an empty name or an unfinished tutorial the built-in name is used.
  return HasServerChosen(lobbyBGFileName_) ? lobbyBGFileName_ : "bg_lobby";
}
std::string MainAudio::LobbySoundFileName() const {
  return HasServerChosen(lobbySoundFileName_) ? "ui/" + lobbySoundFileName_ : "ui/LOBBY";
}
