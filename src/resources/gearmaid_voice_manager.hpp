#pragma once
#include <map>
#include <set>
#include <string>
#include <vector>

#include "base/object.hpp"
#include "definitions/gearmaid_voice_resource.hpp"
#include "engine/audio.hpp"
#include "resources/resource_ware_house.hpp"

// The voices of the companions. What a companion says on one occasion comes in one file; it stays until the occasion is
// released.
class GearmaidVoiceManager : public Component {
 public:
  using PlaySceneID = GearmaidVoiceResource::PlaySceneID;
  using VoiceID = GearmaidVoiceResource::VoiceID;

  void Load(int gearmaidID, PlaySceneID scene);
  bool IsLoadingEnd() const;
  bool IsLoaded(int gearmaidID, PlaySceneID scene) const;

  // Of a file that is loaded or on its way: then the line begins when it has come.
  void Play(int gearmaidID, VoiceID voice);
  void Stop(int gearmaidID, VoiceID voice);
  bool IsPlaying(int gearmaidID, VoiceID voice) const;

  void Release(PlaySceneID scene);
  void ReleaseAll();  // but the exclamations

  void ChangeVolume(float volume);  // 0 to 1

 private:
  struct Voices {
    int gearmaidID;
    PlaySceneID scene;
    std::map<VoiceID, std::string> lines;  // with the object that says it
    std::map<VoiceID, Handle<AudioSource>> speakers = {};
    std::vector<std::unique_ptr<AudioClip>> clips = {};  // of lines that nobody has recorded
    std::set<VoiceID> wanted = {};
    bool isLoaded = false;
    Handle<SceneObject> root = {};
    ResourceWareHouse::OrderTicket order = {};
    Ticket loading = {};
  };
  Task CoLoad(Ref<Voices> voices);
  template <class Test>
  Voices* Find(Test test) const;
  Voices* WithLine(int gearmaidID, VoiceID voice) const;
  template <class Test>
  void ReleaseIf(Test test);

  std::vector<Ref<Voices>> voices_;
  float volume_ = 1;
};

// Picks what a companion says. While a line plays no other begins.
namespace GearmaidVoicePlayUtility {
using GearmaidVoiceResource::PlaySceneID, GearmaidVoiceResource::VoiceID;

void PlayFirstGreetingVoice(int gearmaidID);  // over another line
// The clip that the companion's picture plays with it; nothing when another line plays.
std::string PlayTouchReactionVoice(int gearmaidID, int bondsLv);
void PlayEquipReactionVoice(int gearmaidID, int friendShipLv);
void PlayQuestStartVoice(int gearmaidID);
void PlayQuestClearVoice(int gearmaidID);
void PlayActivateChipVoice(int gearmaidID);
void PlayMemorialLevelUpVoice(int gearmaidID, int friendshipLv);
void PlayEvolutionAndLvMaxVoice(int gearmaidID);
void PlayGetPresentVoice(int gearmaidID, bool stopPrev = false);
void PlayVoiceByVoiceID(int gearmaidID, VoiceID voice);

// Of the line that was started last.
bool IsPlaying();
void Stop();
bool IsLoaded();  // also when there is none
void Release();

void Release(PlaySceneID scene);
void ReleaseAll();
Task CoReleaseAfterPlay(PlaySceneID scene);
Task CoReleaseAllAfterPlay();
}  // namespace GearmaidVoicePlayUtility
