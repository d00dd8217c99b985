#pragma once
#include <array>
#include <cstdint>
#include <optional>
#include <string>

#include "base/enum_text.hpp"
#include "base/for_each.hpp"
#include "resources/audio_speaker_2d.hpp"
#include "resources/resource_ware_house.hpp"

// The sounds of the interface, which Global::mainAudio plays by their names: System_InterfaceDecision().
#define SYSTEM_SOUNDS                                                                                                 \
  InterfaceCancel, InterfaceClick, InterfaceDeath, InterfaceDecision, InterfaceError, InterfacePopupWindowAppearance, \
      InterfacePopupWindowClear, InterfaceTutorialIn, InterfaceWindowSlideIn, InterfaceWindowSlideOut,                \
      InterfaceItemGet, InterfaceQuestClear, InterfaceQuestMiss, InterfaceQuestStart, InterfaceQuestCounterAccept,    \
      InterfaceResultShow, InterfaceResultPerfect, InterfaceResultRankS, InterfaceResultRankA, InterfaceResultRankB,  \
      InterfaceResultRankC, InterfaceChipCompose, InterfaceChipExp, InterfaceChipLvUp, InterfaceChipEvolve1,          \
      InterfaceChipEvolve2, InterfaceGachaBomb1, InterfaceGachaBomb2, InterfaceGachaGround, InterfaceGachaOpen,       \
      InterfaceLevelUp, InterfaceAppraisedItem, InterfaceChipAbilityLvup, InterfaceChipExpUp,                         \
      InterfaceGachaChipAppear, InterfaceGachaRareGet, InterfaceGachaSrSsrGet, InterfaceEvolveChipAppear,             \
      InterfaceGachaBarrel, InterfaceGachaStart, InterfaceShopRegister, InterfaceLaboLoop, InterfaceChipExpUp2,       \
      InterfaceChipExpUp3, InterfaceGachaChipGet, InterfaceGachaRocket, InterfaceEquipWeapon, InterfaceEquipGuard,    \
      InterfaceEquipAddon, InterfacePlumkinMedalGet, InterfaceClassChanged, InterfaceMagParamUp, PlayerMagEvolve,     \
      InterfaceLaboNormalSuccess, InterfaceLaboGreatSuccess, InterfaceLaboHighestSuccess, InterfaceLaboFailed,        \
      InterfaceGachanGet01, InterfaceRaidTimeup, InterfaceRaidClear, InterfaceRaidCompensationS,                      \
      InterfaceRaidCompensationA, InterfaceRaidCompensationB, InterfaceFinishBattle, RareDrop, InterfaceCountdown,    \
      PlumkinEncount, WepKizunaup, WepMax, WepNewstory, LeisureDice, LeisureDraw, LeisureLose, LeisureWin,            \
      InterfaceShotBallon, AmuSlotPlmBonus, AmuSlotPlmGetLarge, AmuSlotPlmReach, InterfaceLoginBonusGet,              \
      RainbowRareDrop
#define TITLE_SOUNDS InterfaceCharamakeCompleted, InterfaceTitleGameStart, InterfaceTitleIDCollect

// Plays the application's music, the sounds of its interface and its voices. What plays and when is decided by the
// screens.
class MainAudio : public AudioSpeaker2D {
 public:
  using OrderTicket = ResourceWareHouse::OrderTicket;

  enum class Channel { Title, Lobby, Field, Battle1, Battle2, SE, Voice };
  enum class Resource { BGM, System, Title, Lobby, Voice };
  enum class SystemID { SYSTEM_SOUNDS };
  enum class TitleID { TITLE_SOUNDS };
  enum class VoiceID { System_Voice_Sample_Gene, System_Voice_KESTROM_Logo_Gene };
  enum class TitleMusic { Title, Menu };

  void SetVolumeBGM(float volume) override;
  void SetVolumeSE(float volume) override;
  void SetVolumeVoice(float volume);

  // Music that was ordered plays again and again. The channel keeps a share in the order; while it has one it refuses
  // another.
  bool PlayTicket(Channel channel, const OrderTicket& ticket);
  bool PlayTicketNone(Channel channel);  // the channel's music from its start; false when it has none
  void Release(Channel channel);         // stops it and gives the order back
  bool IsTicketNone(Channel channel) const { return TicketOf(channel).IsBlank(); }
  // Whether the channel has that file, also when it is stopped.
  bool IsPlayingByFileName(Channel channel, const std::string& filename, ::ResourceDatabase::BGMType type) const;

  // Music that has to be fetched first begins only if nobody has ordered other music, or silence, meanwhile:
  //   const int order = audio.OrderMusic();
  //   const auto ticket = co_await …;
  //   if (audio.IsNewestOrder(order)) audio.BGM_PlayLobby(ticket);
  int OrderMusic() { return ++musicOrder_; }
  bool IsNewestOrder(int order) const { return order == musicOrder_; }

  // The same by the name of a channel: BGM_PlayLobby(ticket), BGM_ReleaseField().
#define MUSIC_CHANNEL(Name, channel)                                                                          \
  bool BGM_Play##Name(const OrderTicket& ticket) { return PlayTicket(Channel::channel, ticket); }             \
  bool BGM_Play##Name() { return PlayTicketNone(Channel::channel); }                                          \
  void BGM_Stop##Name() { OrderMusic(), Stop(Channel::channel); }                                             \
  void BGM_Pause##Name() { Pause(Channel::channel); }                                                         \
  void BGM_UnPause##Name() { UnPause(Channel::channel); }                                                     \
  void BGM_Release##Name() { OrderMusic(), Release(Channel::channel); }                                       \
  bool BGM_IsPlaying##Name() const { return IsPlaying(Channel::channel); }                                    \
  bool BGM_Is##Name##TicketNone() const { return IsTicketNone(Channel::channel); }                            \
  bool BGM_IsPlaying##Name##ByFileName(const std::string& filename, ::ResourceDatabase::BGMType type) const { \
    return IsPlayingByFileName(Channel::channel, filename, type);                                             \
  }
  MUSIC_CHANNEL(Lobby, Lobby)
  MUSIC_CHANNEL(Field, Field)
  MUSIC_CHANNEL(Battle, Battle1)
  MUSIC_CHANNEL(BattleCH1, Battle1)
  MUSIC_CHANNEL(BattleCH2, Battle2)
#undef MUSIC_CHANNEL
  void BGM_PauseBattleAll();
  void BGM_UnPauseBattleAll();
  void BGM_ReleaseBattleAll();

  // The title's music comes with the application.
  void BGM_PlayTitle() { Play(Channel::Title, Resource::BGM, TitleMusic::Title, true); }
  void BGM_PlayTitleMenu() { Play(Channel::Title, Resource::BGM, TitleMusic::Menu, true); }
  void BGM_StopTitle() { Stop(Channel::Title); }
  void BGM_ReleaseTitle() { Release(Channel::Title); }
  bool BGM_IsPlayingTitle() const { return IsPlaying(Channel::Title); }

  void BGM_StopAll();
  void BGM_ReleaseALL();

  // What the player presses has one sound. Controls ask for it; without more it is that of a decision. Whatever the
  // game has to say about the press at once, such as an error, is heard in its place, and windows that move because of
  // it are silent.
  void AnswerPress(SystemID sound = SystemID::InterfaceDecision);

  // One clip over the others: System_InterfaceError().
  void PlaySystemSE(SystemID sound);
  void StopSystemSE() { Stop(Channel::SE); }
#define SYSTEM_SOUND(Name) \
  void System_##Name() { PlaySystemSE(SystemID::Name); }
  FOR_EACH(SYSTEM_SOUND, SYSTEM_SOUNDS)
#undef SYSTEM_SOUND
#define TITLE_SOUND(Name) \
  void System_##Name() { answer_.reset(), Oneshot(Channel::SE, Resource::Title, TitleID::Name); }
  FOR_EACH(TITLE_SOUND, TITLE_SOUNDS)
#undef TITLE_SOUND
  void SEUI_Play(const OrderTicket& ticket);  // in place of the others

  // One at a time.
  void System_Voice_Sample(VoiceID voice = VoiceID::System_Voice_Sample_Gene) {
    Play(Channel::Voice, Resource::Voice, voice);
  }
  void System_Voice_KestromLogo() { System_Voice_Sample(VoiceID::System_Voice_KESTROM_Logo_Gene); }

  // The background and the music that the server has chosen for the lobby; others before the tutorial has ended.
  std::string LobbyBGFileName() const;
  std::string LobbySoundFileName() const;
  void LobbyBGFileName(std::string name) { lobbyBGFileName_ = std::move(name); }
  void LobbySoundFileName(std::string name) { lobbySoundFileName_ = std::move(name); }

  void OnLateFrame() override;

 protected:
  std::string NameOfClip(Number resource, Number idx) const override;

 private:
  OrderTicket& TicketOf(Channel channel) { return tickets_[static_cast<std::size_t>(channel)]; }
  const OrderTicket& TicketOf(Channel channel) const { return tickets_[static_cast<std::size_t>(channel)]; }

  std::array<OrderTicket, 7> tickets_;
  int musicOrder_ = 0;
  std::optional<SystemID> answer_;  // to a press, which is due in that frame
  uint64_t answerFrame_ = 0;
  double silentWindowsUntil_ = 0;  // in game time
  std::string lobbyBGFileName_ = "bg_lobby", lobbySoundFileName_ = "LOBBY";
};
ENUM_TEXT(MainAudio::SystemID, SYSTEM_SOUNDS)
ENUM_TEXT(MainAudio::TitleID, TITLE_SOUNDS)
ENUM_TEXT(MainAudio::VoiceID, System_Voice_Sample_Gene, System_Voice_KESTROM_Logo_Gene)
