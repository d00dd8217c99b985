/*
 * Gives an enemy its voice and noises. Init ties each sound of the enemy's assets to a SndPlayer
 * below it and must run before the rest, which looks sounds up by name in that list. Update then
 * keeps pitch and place of the active players right from frame to frame, while the play calls
 * place a sound once more just before it starts. Muted sounds stay in the list without a player.
 */
#include "enemies/enemy_se.hpp"

#include <algorithm>
#include <cmath>
#include <utility>

#include "battle/battle_cam.hpp"
#include "battle/game_system.hpp"
#include "enemies/enemy_assets.hpp"

void EnemySE::Init(SceneObject& enemy, std::string_view number) {
  enemy_ = &enemy;
  auto players = enemy.GetAllBelow<SndPlayer>(true);
  for (auto& sound : EnemyAssets::Sounds(number)) {
    // Two sounds of one name are two objects.
    auto player =
        std::find_if(players.begin(), players.end(), [&](auto* one) { return one->object->name == sound.object; });
    SndPlayer* own = player == players.end() ? SceneObject::New(sound.object, &enemy)->Add<SndPlayer>() : *player;
    // What follows the first "_se_" is the name by which scripts ask: "en_se_bite" becomes "bite".
    const auto prefix = sound.object.find("_se_") + 4;
    sounds_.push_back({sound.object.substr(prefix), own, sound.staysInPlace});
    // What an enemy says has no name but a number.
    if (sounds_.back().name.find_first_not_of("0123456789") == std::string::npos)
      own->category = SndPlayer::Category::Voice;
    // The pointer was copied to own before this, as erasing makes the iterator invalid.
    if (player != players.end()) players.erase(player);
  }
  numbers_ = EnemyAssets::SoundNumbers(number);
}

void EnemySE::Update(float radius) {
  radius_ = radius;
  for (auto& sound : sounds_)
    if (sound.player && sound.player->object->IsActive()) Place(sound);
}
void EnemySE::Place(Sound& sound) {
  if (!enemy_) return;
  // Large bodies sound deeper and longer.
  constexpr float usual = 0.8f;
  // A radius of 0.8 gives pitch 1, 3.2 gives 0.5, and 0.2 would give 2 but stops at 1.3. The floor
  // of 0.1 keeps a radius of 0 from dividing by zero.
  sound.player->SetPitch(std::clamp(std::sqrt(usual / std::max(radius_, 0.1f)), 0.5f, 1.3f));
  // Has to come before the next check: only sounds that stay in place get a source, so they would
  // never follow it otherwise.
  if (sound.source) return sound.player->SetPosition(sound.source->Position());
  if (sound.staysInPlace) return;
  const BattleCam* camera = GameSystem::battleCam;
  const Vec3 here = enemy_->Position();
  const Vec3 way = Normalize((camera ? camera->object->Position() : Vec3()) - here);
  // On the enemy's surface towards the camera, but at least 1 away from its middle.
  sound.player->SetPosition(here + way * std::max(radius_, 1.0f));
}

// A muted sound counts as not found, and a later one of the same name is not tried.
EnemySE::Sound* EnemySE::Find(std::string_view name) {
  for (auto& sound : sounds_)
    if (sound.name == name) return sound.player ? &sound : nullptr;
  return nullptr;
}
SndPlayer* EnemySE::Play(std::string_view name, SceneObject* source) {
  Sound* sound = Find(name);
  if (!sound) return nullptr;
  ++count_;
  if (sound->staysInPlace && source) sound->source = source;
  Place(*sound);
  sound->player->ReqPlay();
  return sound->player;
}
void EnemySE::PlayOneShot(std::string_view name, const SceneObject* source) {
  Sound* sound = Find(name);
  if (!sound) return;
  ++count_;
  Place(*sound);
  if (sound->staysInPlace && source) {
    // Without this, the next Update would carry the sound back to the source of an earlier Play.
    sound->source = nullptr;
    sound->player->SetPosition(source->Position());
  }
  if (sound->player->category != SndPlayer::Category::Voice) return sound->player->PlayOneShot();
  // It says one thing at a time.
  for (Sound& other : sounds_)
    if (&other != sound && other.player && other.player->category == SndPlayer::Category::Voice)
      other.player->ReqStop(5);
  sound->player->ReqPlayFromScratch();
}
void EnemySE::PlayInTurn(std::string_view first, std::string_view second) {
  Sound* sound = Find(first);
  // The flag of the first sound remembers whose turn it is: false plays first, true plays second.
  // If first is unknown or muted, nothing sounds.
  PlayOneShot(sound && std::exchange(sound->hasHadTurn, !sound->hasHadTurn) ? second : first);
}
void EnemySE::Stop(std::string_view name) {
  if (Sound* sound = Find(name)) {
    sound->player->ReqStop();
    sound->player->StopOneShot();
  }
}
void EnemySE::StopAll() {
  for (auto& sound : sounds_)
    if (sound.player) {
      sound.player->ReqStop();
      sound.player->StopOneShot();
    }
}
void EnemySE::Mute(std::string_view name) {
  // The entry stays, since Name counts by position in the list.
  if (Sound* sound = Find(name)) sound->player = nullptr;
}
bool EnemySE::IsPlaying(std::string_view name) {
  Sound* sound = Find(name);
  return sound && sound->player->IsPlaying();
}
std::string_view EnemySE::Like(std::string_view clip) const {
  constexpr std::size_t enough = 4;
  if (constexpr std::string_view attack = "atk_"; clip.starts_with(attack)) clip.remove_prefix(attack.size());
  // Looks for the longest piece shared with a sound's name: "atk_bite_st" is cut to "bite_st" and
  // shrinks to "bite" before it finds a sound "bite". Pieces under 4 letters would match by
  // chance.
  for (std::size_t length = clip.size(); length >= enough; --length)
    for (std::size_t from = 0; from + length <= clip.size(); ++from)
      for (auto& sound : sounds_)
        if (sound.name.find(clip.substr(from, length)) != sound.name.npos) return sound.name;
  static constexpr const char* attacks[]{"atk",  "attack", "slash", "shot",   "punch", "bite",
                                         "stab", "kick",   "rush",  "tackle", "arm",   "roar"};
  return With(attacks);
}
std::string_view EnemySE::With(std::span<const char* const> words) const {
  // The order of the words decides before that of the sounds, so put the best word first.
  for (const char* word : words)
    for (auto& sound : sounds_)
      if (sound.name.find(word) != sound.name.npos) return sound.name;
  return "";
}
std::string_view EnemySE::Name(int number) const {
  // A number without an entry in the table is itself the position in the list.
  if (const auto other = numbers_.find(number); other != numbers_.end()) number = other->second;
  return number >= 0 && number < static_cast<int>(sounds_.size()) ? std::string_view(sounds_[number].name) : "";
}
