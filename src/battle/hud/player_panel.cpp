#include "battle/hud/player_panel.hpp"

#include <algorithm>

#include "base/change.hpp"
#include "battle/actor/player_manager.hpp"
#include "battle/battle_audio_speaker.hpp"
#include "battle/calc_enemy_weak_point.hpp"
#include "battle/game_system.hpp"
#include "battle/hud/battle_ui.hpp"
#include "definitions/global.hpp"
#include "engine/clock.hpp"
#include "state/global_quest_player.hpp"

using Definition::MagicAttribute;

namespace {
constexpr Color Green{0.15f, 0.62f, 0.25f}, Red{0.8f, 0.15f, 0.1f}, Blue{0.15f, 0.4f, 0.85f}, Silver{0.45f, 0.5f, 0.6f},
    Violet{0.5f, 0.3f, 0.8f};

void Feed(UIMeter& meter, int max, int now) {
  meter.SetMeterMax(static_cast<float>(max));
  meter.SetMeterCurrent(static_cast<float>(now));
}
// A second layer, which is seen only when there is something in it.
void FeedLayer(UIMeter& meter, int max, int now) {
  Feed(meter, max, now);
  meter.object->SetActive(now > 0);
}
void Start(UIMeter& meter, Color color) {
  meter.Get<Sprite>()->ChangeColor(color);
  meter.StartMeter(1, 1);
}

MagicAttribute StrikingElement() {
  EntityPlayer* player = Global::playerManager->playerCharacter;
  if (!player) return MagicAttribute::None;
  return CalcEnemyWeakPoint::GetTargetEnemyWeakPoint(Actor::ID::Player, player->ActBattle.battleParameter.m_AtkParam,
                                                     Hud::Target(), true);
}
float Value(MagicAttribute element) {
  return element == MagicAttribute::None ? 0
                                         : CalcEnemyWeakPoint::GetEffectiveAttributeValue(element, Actor::ID::Player);
}
}  // namespace

void ElementPanel::CountUp(MagicAttribute element, float from, float to) {
  if (!raises_.empty() && raises_.back().element == element) {
    raises_.back() = {element, from, to};
    if (raises_.size() == 1) timer_ = 0;
  } else {
    raises_.push_back({element, from, to});
  }
}

void ElementPanel::Write(MagicAttribute element, int value, Color color) {
  text_->color = color;
  const int max = Global::questPlayer->GetAttributeMaxValue(element);
  value = std::min(value, max);
  if (!shown_.Changes({element, value, max})) return;
  text_->text = element == MagicAttribute::None ? "" : "Element: " + ToText(element) + " " + std::to_string(value);
  if (element != MagicAttribute::None && value == max) text_->text += " MAX";
}

void ElementPanel::Sound(MagicAttribute element) {
  using Cue = BattleAudioSpeaker::Cue;
  BattleAudioSpeaker* speaker = GameSystem::battleUI ? GameSystem::battleUI->audioSpeaker : nullptr;
  if (speaker && element != MagicAttribute::None)
    speaker->Play(static_cast<Cue>(static_cast<int>(Cue::PlayerChipForce1) + static_cast<int>(element)));
}

void ElementPanel::OnLateFrame() {
  constexpr float CountFrom = 1 / 3.0f, CountTo = 13 / 12.0f, End = 25 / 12.0f;
  if (raises_.empty()) {
    const MagicAttribute element = StrikingElement();
    const Color color = Hud::ElementColor(element);
    return Write(element, static_cast<int>(Value(element)), Lerp(color, {1, 1, 1}, 0.5f));
  }
  if (GameSystem::IsPaused(GameSystem::Pause::UI)) return;
  auto& [element, from, to, isHeard] = raises_.front();
  if (Once(isHeard)) Sound(element);
  const float part = std::clamp((timer_ - CountFrom) / (CountTo - CountFrom), 0.0f, 1.0f);
  Write(element, static_cast<int>(Lerp(from, to, part)), Lerp(Hud::ElementColor(element), {1, 1, 1}, Hud::Blink(0, 1)));
  timer_ += Clock::Delta();
  if (timer_ >= End) {
    raises_.erase(raises_.begin());
    timer_ = 0;
  }
}

void PlayerPanel::OnFirstFrame() {
  cp->type = reserve->type = UIMeter::MeterID::PlayerCP;
  Start(*hp, Green);
  Start(*shield, Silver);
  Start(*cp, Blue);
  Start(*reserve, Violet);
  dying->text = "Danger!";
}

void PlayerPanel::ChargeShield(int id, int target) {
  constexpr float Frames = 50;
  chargeID_ = id;
  charged_ = 0;
  chargeTarget_ = std::max(chargeTarget_, target);
  chargeStep_ = std::max(static_cast<float>(chargeTarget_ - Global::questPlayer->GetCurrentShieldHP()) / Frames, 1.0f);
}
void PlayerPanel::EndCharge(int id) {
  if (id == chargeID_) chargeTarget_ = 0;
}

void PlayerPanel::OnFrame() {
  if (chargeTarget_ == 0 || GameSystem::IsWorldPaused()) return;
  GlobalQuestPlayer& player = *Global::questPlayer;
  charged_ += chargeStep_ * GameSystem::GetGameDeltaFrame();
  const int step = static_cast<int>(charged_), left = chargeTarget_ - player.GetCurrentShieldHP();
  charged_ -= static_cast<float>(step);
  if (left > 0) player.AddShieldHPLimit(std::min(step, left));
  if (step >= left) chargeTarget_ = 0;
}

void PlayerPanel::OnLateFrame() {
  const GlobalQuestPlayer& player = *Global::questPlayer;
  const int nowHP = player.GetCurrentHP(), maxHP = player.GetMaximumHP();
  const int nowCP = player.GetCurrentCP(), maxCP = player.CPMaxValueOriginal;
  Feed(*hp, maxHP, nowHP);
  FeedLayer(*shield, maxHP, player.GetCurrentShieldHP());
  Feed(*cp, maxCP, std::min(nowCP, maxCP));
  FeedLayer(*reserve, maxCP, std::max(nowCP - maxCP, 0));
  if (EntityPlayer* character = Global::playerManager->playerCharacter) {
    const auto& status = character->ActBattle.statusAilment;
    ailment->Show(status.IsStunned() ? AilmentPlate::Stun : static_cast<int>(status.m_AttributeStatus.GetState()));
  }
  const bool isDying = nowHP < static_cast<int>(static_cast<float>(maxHP) * BattleUI::DyingConditionPayerHPRatio);
  hp->Get<Sprite>()->ChangeColor(isDying ? Red : Green);
  dying->object->SetActive(isDying && nowHP > 0);
  if (isDying) dying->color = {1, 0.3f, 0.2f, Hud::Blink(0.4f, 1)};
}
