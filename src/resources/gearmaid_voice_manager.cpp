/*
 * Loads sets of voice lines, one for each companion and scene, and plays single lines from them.
 * Load enters a set in voices_ at once and leaves the rest to CoLoad, which orders the file, finds
 * the speakers and then marks the set as loaded. A line asked for before that waits in the set's
 * wanted and counts as playing. The functions of GearmaidVoicePlayUtility sit on top: they choose
 * a line and its scene, and remember the last one started in a single shared record, which their
 * queries and releases rely on.
 */
#include "resources/gearmaid_voice_manager.hpp"

#include <algorithm>

#include "content/regulation_database.hpp"
#include "definitions/global.hpp"
#include "definitions/system_error.hpp"
#include "engine/random.hpp"
#include "resources/resource_downloader.hpp"

void GearmaidVoiceManager::Load(int gearmaidID, PlaySceneID scene) {
  // A set that is loaded or on its way is not ordered twice, so callers may call Load before each
  // line.
  if (Find([=](auto& voices) { return voices.gearmaidID == gearmaidID && voices.scene == scene; })) return;
  auto voices = New<Voices>(Voices{.gearmaidID = gearmaidID, .scene = scene, .lines = {}});
  for (auto& row : Contents::Regulation::Database::GetInformationList_GearmaidVoiceAssign(scene))
    voices->lines[static_cast<VoiceID>(row->VoiceID)] = row->ObjectName;
  // The set is not entered, so a later Load looks the lines up again.
  if (voices->lines.empty()) {
    SystemError::IsCheck(false, SystemErrorCode::CODE_0657,
                         "ボイス情報の取得に失敗しました。ContentsDatabaseが無いか、該当シーンIDが存在しません。",
                         true);
    return;
  }
  // Entered before the coroutine runs: Play has to find the set while it loads, and CoLoad removes
  // it from voices_ when the order fails.
  voices_.push_back(voices);
  voices->loading = Run(CoLoad(voices));
}

Task GearmaidVoiceManager::CoLoad(Ref<Voices> voices) {
  ResourceWareHouse& resources = *Global::resourceDB;
  const uint32_t number = GearmaidVoiceResource::MakeVoicePrefabID(voices->gearmaidID, static_cast<int>(voices->scene));
  const Asset asset = Assets::VoiceGearmaid(number);
  if (asset.IsKnown()) {  // otherwise the companion has nothing to say
    voices->order = resources.Order(asset);
    while (!resources.IsArrive(voices->order) && !resources.IsFailed(voices->order)) co_await NextFrame();
    if (resources.IsFailed(voices->order)) {
      // The lines waiting in it go with it, so IsPlaying turns false for them and a later Load can
      // order the file again. The coroutine's own Ref keeps the set alive until it returns.
      std::erase(voices_, voices);
      co_return;
    }
    voices->root = resources.Receipt(voices->order);
    voices->root->Parent(object);
    for (auto& [voice, name] : voices->lines) {
      auto* speaker = voices->root->Demand<AudioSource>(name);
      // The speaker holds a plain pointer, so a clip made here is kept in the set's clips.
      if (!speaker->clip) speaker->clip = voices->clips.emplace_back(std::make_unique<AudioClip>(name)).get();
      speaker->volume = volume_;
      voices->speakers[voice] = speaker;
    }
  }
  // Must be set before the waiting lines are played, or Play would only put them back into wanted.
  // The exchange empties wanted first; otherwise IsPlaying would go on answering true after the
  // lines have ended.
  voices->isLoaded = true;
  for (VoiceID voice : std::exchange(voices->wanted, {})) Play(voices->gearmaidID, voice);
}

template <class Test>
GearmaidVoiceManager::Voices* GearmaidVoiceManager::Find(Test test) const {
  // The first match in order of loading wins. The plain pointer is good only while the set stays
  // in voices_.
  auto found = std::find_if(voices_.begin(), voices_.end(), [&](auto& voices) { return test(*voices); });
  return found == voices_.end() ? nullptr : found->get();
}
GearmaidVoiceManager::Voices* GearmaidVoiceManager::WithLine(int gearmaidID, VoiceID voice) const {
  return Find([=](auto& voices) { return voices.gearmaidID == gearmaidID && voices.lines.contains(voice); });
}

bool GearmaidVoiceManager::IsLoadingEnd() const {
  // Also true when no set has been entered.
  return !Find([](auto& voices) { return !voices.isLoaded; });
}
bool GearmaidVoiceManager::IsLoaded(int gearmaidID, PlaySceneID scene) const {
  return Find(
      [=](auto& voices) { return voices.gearmaidID == gearmaidID && voices.scene == scene && voices.isLoaded; });
}

void GearmaidVoiceManager::Play(int gearmaidID, VoiceID voice) {
  Voices* voices = WithLine(gearmaidID, voice);
  if (!voices) return;
  if (!voices->isLoaded)
    voices->wanted.insert(voice);
  else if (auto speaker = voices->speakers.find(voice); speaker != voices->speakers.end())
    speaker->second->Play();
}
void GearmaidVoiceManager::Stop(int gearmaidID, VoiceID voice) {
  Voices* voices = WithLine(gearmaidID, voice);
  if (!voices) return;
  // Drops a line that still waits, so that it does not start when the file arrives.
  voices->wanted.erase(voice);
  if (auto speaker = voices->speakers.find(voice); speaker != voices->speakers.end()) speaker->second->Stop();
}
bool GearmaidVoiceManager::IsPlaying(int gearmaidID, VoiceID voice) const {
  const Voices* voices = WithLine(gearmaidID, voice);
  if (!voices) return false;
  auto speaker = voices->speakers.find(voice);
  // A waiting line counts too. This keeps the utility from starting another during loading, and
  // keeps the CoRelease functions from releasing a set before its line was heard.
  return voices->wanted.contains(voice) || (speaker != voices->speakers.end() && speaker->second->IsPlaying());
}

template <class Test>
void GearmaidVoiceManager::ReleaseIf(Test test) {
  std::erase_if(voices_, [&](auto& voices) {
    if (!test(*voices)) return false;
    // Stopped before the set goes, so that a load under way does not carry on for a set no longer
    // listed. The root exists only once the file has come.
    voices->loading.Stop();
    if (voices->root) voices->root->Destroy();
    return true;
  });
}
void GearmaidVoiceManager::Release(PlaySceneID scene) {
  ReleaseIf([=](auto& voices) { return voices.scene == scene; });
}
void GearmaidVoiceManager::ReleaseAll() {
  ReleaseIf([](auto& voices) { return voices.scene != PlaySceneID::PlayScene11; });
}

void GearmaidVoiceManager::ChangeVolume(float volume) {
  // Kept for sets still loading, whose speakers take it in CoLoad.
  volume_ = volume;
  for (auto& voices : voices_)
    for (auto& [voice, speaker] : voices->speakers) speaker->volume = volume;
}

namespace GearmaidVoicePlayUtility {
namespace {
struct {
  int gearmaidID = 0;
  PlaySceneID scene = PlaySceneID::None;
  VoiceID voice = VoiceID::None;
} last;

void Start(int gearmaidID, PlaySceneID scene, VoiceID voice) {
  // Recorded before anything is loaded, so IsPlaying and Stop refer to this line even while it
  // waits.
  last = {gearmaidID, scene, voice};
  Global::gearmaidVoiceManager->Load(gearmaidID, scene);
  Global::gearmaidVoiceManager->Play(gearmaidID, voice);
}
// Leaves last.voice as it is: PlayTouchReactionVoice still needs it to avoid a repeat after a
// release.
void Forget() {
  last.gearmaidID = 0;
  last.scene = PlaySceneID::None;
}

PlaySceneID SceneOf(VoiceID voice) {
  switch (voice) {
    case VoiceID::FirstGreeting: return PlaySceneID::PlayScene01;
    case VoiceID::EquipedReaction1: return PlaySceneID::PlayScene03;
    case VoiceID::EquipedReaction2: return PlaySceneID::PlayScene04;
    case VoiceID::QuestDeparture: return PlaySceneID::PlayScene05;
    case VoiceID::QuestClear: return PlaySceneID::PlayScene06;
    case VoiceID::ActivateChip1:
    case VoiceID::ActivateChip2: return PlaySceneID::PlayScene07;
    case VoiceID::EvolutionAndLvMax: return PlaySceneID::PlayScene09;
    case VoiceID::GetPresent: return PlaySceneID::PlayScene10;
    case VoiceID::None: return last.scene;
    default:
      // Depends on the order of the enumerators: what the cases above leave over counts as a touch
      // reaction up to TouchReaction7, as a memorial line up to MemorialLevelUp4, and beyond that
      // belongs to PlayScene11.
      if (voice <= VoiceID::TouchReaction7) return PlaySceneID::PlayScene02;
      return voice <= VoiceID::MemorialLevelUp4 ? PlaySceneID::PlayScene08 : PlaySceneID::PlayScene11;
  }
}
}  // namespace

void PlayFirstGreetingVoice(int gearmaidID) { Start(gearmaidID, PlaySceneID::PlayScene01, VoiceID::FirstGreeting); }

std::string PlayTouchReactionVoice(int gearmaidID, int bondsLv) {
  if (IsPlaying()) return "";
  // A closer companion has more to say, but never the same twice in a row.
  std::vector<VoiceID> lines;
  // Level 1 or less gives 3 lines, level 3 gives 5, and level 5 or more gives 7. Taking out the
  // last one leaves at least two, so the choice is never made from an empty list.
  const int known = 3 + std::clamp(bondsLv - 1, 0, 4);
  for (int i = 0; i < known; ++i) lines.push_back(static_cast<VoiceID>(static_cast<int>(VoiceID::TouchReaction1) + i));
  std::erase(lines, last.voice);
  const int choice = Random::Range(0, static_cast<int>(lines.size()));
  Start(gearmaidID, PlaySceneID::PlayScene02, lines[static_cast<std::size_t>(choice)]);
  return "weak_quake";
}

void PlayEquipReactionVoice(int gearmaidID, int friendShipLv) {
  PlayVoiceByVoiceID(gearmaidID, friendShipLv < 5 ? VoiceID::EquipedReaction1 : VoiceID::EquipedReaction2);
}
void PlayQuestStartVoice(int gearmaidID) { PlayVoiceByVoiceID(gearmaidID, VoiceID::QuestDeparture); }
void PlayQuestClearVoice(int gearmaidID) { PlayVoiceByVoiceID(gearmaidID, VoiceID::QuestClear); }
void PlayActivateChipVoice(int gearmaidID) {
  PlayVoiceByVoiceID(gearmaidID, Random::Range(0, 2) == 0 ? VoiceID::ActivateChip1 : VoiceID::ActivateChip2);
}
void PlayMemorialLevelUpVoice(int gearmaidID, int friendshipLv) {
  // Levels 3, 4 and 5 give 1, 2 and 3, which is MemorialLevelUp2 to MemorialLevelUp4; other levels
  // get MemorialLevelUp1.
  const int line = friendshipLv >= 3 && friendshipLv <= 5 ? friendshipLv - 2 : 0;
  PlayVoiceByVoiceID(gearmaidID, static_cast<VoiceID>(static_cast<int>(VoiceID::MemorialLevelUp1) + line));
}
void PlayEvolutionAndLvMaxVoice(int gearmaidID) { PlayVoiceByVoiceID(gearmaidID, VoiceID::EvolutionAndLvMax); }
void PlayGetPresentVoice(int gearmaidID, bool stopPrev) {
  // Without this, a line that plays or waits would make PlayVoiceByVoiceID return without doing
  // anything.
  if (stopPrev) Stop();
  PlayVoiceByVoiceID(gearmaidID, VoiceID::GetPresent);
}
void PlayVoiceByVoiceID(int gearmaidID, VoiceID voice) {
  if (!IsPlaying()) Start(gearmaidID, SceneOf(voice), voice);
}

bool IsPlaying() { return Global::gearmaidVoiceManager->IsPlaying(last.gearmaidID, last.voice); }
void Stop() { Global::gearmaidVoiceManager->Stop(last.gearmaidID, last.voice); }
bool IsLoaded() {
  return last.gearmaidID == 0 || last.scene == PlaySceneID::None ||
         Global::gearmaidVoiceManager->IsLoaded(last.gearmaidID, last.scene);
}
void Release() { Release(last.scene); }
void Release(PlaySceneID scene) {
  Global::gearmaidVoiceManager->Release(scene);
  // From here on IsLoaded answers true, as there is no line left to wait for.
  Forget();
}
void ReleaseAll() {
  Global::gearmaidVoiceManager->ReleaseAll();
  Forget();
}
// Looks at the last line anew in each frame, so one started in the meantime prolongs the wait. If
// the load fails, the set is gone and the wait ends.
Task CoReleaseAfterPlay(PlaySceneID scene) {
  while (IsPlaying()) co_await NextFrame();
  Release(scene);
}
Task CoReleaseAllAfterPlay() {
  while (IsPlaying()) co_await NextFrame();
  ReleaseAll();
}
}  // namespace GearmaidVoicePlayUtility
