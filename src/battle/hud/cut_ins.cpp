#include "battle/hud/cut_ins.hpp"

#include <algorithm>

#include "battle/calc_enemy_weak_point.hpp"
#include "battle/game_system.hpp"
#include "content/regulation_database.hpp"
#include "content/text_database.hpp"
#include "engine/clock.hpp"
#include "engine/random.hpp"
#include "engine/wait.hpp"
#include "framework/app/global.hpp"
#include "framework/util/smut_filter_utils.hpp"
#include "resources/resource_downloader.hpp"
#include "state/global_friend.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_friend.hpp"
#include "state/global_system.hpp"

using namespace Contents::Text::Database;

void CutIns::Prepare(int gearmaidID) {
  const Asset picture = Assets::IllustCutinGearmaid(gearmaidID);
  prepared_.emplace(picture.name, Global::resourceDB->Order(picture));
}

void CutIns::PlayGearmaid(int gearmaidID) {
  playing_ = Run(CoShow(Assets::IllustCutinGearmaid(gearmaidID), GetText_UI_GearmaidName(gearmaidID), -1));
}
void CutIns::PlayFriend() {
  const GlobalFriend& companion = *Global::friend_;
  const std::string name = SmutFilterUtils::FilterName(companion.Personal.CharacterName);
  const std::string words = SmutFilterUtils::Filter(companion.friendAttackComment);
  const auto element = CalcEnemyWeakPoint::GetEffectiveAttribute(Global::questFriend->Attribute);
  playing_ =
      Run(CoShow({}, words.empty() ? name : name + "\n" + words, 1, Lerp(Hud::ElementColor(element), Color(), 0.5f)));
}
void CutIns::PlayPhase(int phase) { playing_ = Run(CoShow({}, "Phase " + std::to_string(phase), 0)); }

void CutIns::Stop() {
  playing_.Stop();
  picture_->object->SetActive(false);
  text_->object->SetActive(false);
}

// It slides in from its side, stays and fades.
Task CutIns::CoShow(Asset picture, std::string text, float side, Color color) {
  constexpr float In = 0.15f, Stay = 1.2f, Out = 0.3f;
  Stop();
  if (!picture.name.empty()) {
    const OrderTicket ticket = co_await Global::resourceDB->CoReceive(picture, 0.5f);
    texture_ = Global::resourceDB->Receipt_Texture(ticket);
    picture_->ShowTexture(*texture_);
    picture_->object->localScale = {240, 240, 1};
    picture_->object->SetActive(true);
  }
  text_->text = std::move(text);
  text_->color = color;
  text_->characterSize = side == 0 ? 2.5f : 1.3f;
  text_->object->SetActive(true);
  for (float age = 0; age < In + Stay + Out; age += GameSystem::IsPaused(GameSystem::Pause::UI) ? 0 : Clock::Delta()) {
    const float x = side * Lerp(700, 330, std::min(age / In, 1.0f));
    picture_->object->localPosition = {x, 40, 0};
    text_->object->localPosition = {x, side < 0 ? -95.0f : 140.0f, 0};
    text_->color.a = std::min((In + Stay + Out - age) / Out, 1.0f);
    picture_->ChangeColor({1, 1, 1, text_->color.a});
    co_await NextFrame();
  }
  Stop();
}

void CutIns::PlayEnemyGearmaid(int enemyServerID) {
  StopEnemyGearmaid();
  enemy_ = Run(CoShowEnemy(enemyServerID));
}
void CutIns::StopEnemyGearmaid() {
  enemy_.Stop(), speaking_.Stop();
  if (voice_) voice_->Destroy();
  abilities_->object->SetActive(false);
}

Task CutIns::CoShowEnemy(int enemyServerID) {
  const auto row = Contents::Regulation::Database::GetInformation_EGearmaid_ChipBaseData(enemyServerID);
  if (!row) co_return;
  std::string abilities;
  for (int id : {row->AbilityID1, row->AbilityID2, row->AbilityID3, row->AbilityID4})
    if (const std::string name = id == 0 ? "" : GetText_UI_EGearmaidAbilityName(id); !name.empty())
      abilities += (abilities.empty() ? "" : "＋") + name;
  speaking_ = Run(CoSpeak(row->EnemyGearmaidID));
  if (Global::quest->IsEnableShowBattleCutIn) {
    playing_ = Run(CoShow(Assets::IllustCutinEnemyGearmaid(row->EnemyGearmaidID, 1), "", 1));
    while (playing_.IsRunning()) co_await NextFrame();
  }
  abilities_->text = abilities;
  abilities_->object->localPosition = {0, 150, 0};
  abilities_->object->SetActive(true);
  co_await Seconds(5);
  abilities_->object->SetActive(false);
}

// One of its lines.
Task CutIns::CoSpeak(int gearmaidID) {
  const OrderTicket ticket = co_await Global::resourceDB->CoReceive(Assets::VoiceEnemyGearmaid(gearmaidID), 1);
  voice_ = Global::resourceDB->Receipt(ticket);
  voice_->Parent(object);
  const auto lines = voice_->GetAllBelow<AudioSource>(true);
  if (lines.empty()) co_return;
  AudioSource& line = *lines[static_cast<std::size_t>(Random::Range(0, static_cast<int>(lines.size())))];
  line.volume = Global::system->SystemData.storage.VoiceVolume;
  line.Play();
}
