/*
 * The quest player's HP, shield, CP and element values are read in late frames and handed to
 * meters, texts and a glow at the screen's edges. PlayerPanel::OnFrame is the one step that
 * changes the player: it adds shield points while a charge runs, and the late frame then shows
 * them. ElementPanel plays queued raises one at a time and falls back to the striking element when
 * the queue is empty. The glow and the HP meter's colour share IsDying, so they agree on the
 * limit.
 */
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
#include "state/item_names.hpp"

using Definition::MagicAttribute;

namespace {
constexpr Color Green{0.15f, 0.62f, 0.25f}, Red{0.8f, 0.15f, 0.1f}, Blue{0.15f, 0.4f, 0.85f}, Silver{0.45f, 0.5f, 0.6f},
    Violet{0.5f, 0.3f, 0.8f}, Gold{1, 0.85f, 0.4f};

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
  // Full at 1 of 1 until the first late frame feeds it the real numbers.
  meter.StartMeter(1, 1);
}

MagicAttribute StrikingElement() {
  EntityPlayer* player = Global::playerManager->playerCharacter;
  if (!player) return MagicAttribute::None;
  return CalcEnemyWeakPoint::GetTargetEnemyWeakPoint(Actor::ID::Player, player->ActBattle.battleParameter.m_AtkParam,
                                                     Hud::Target(), true);
}
bool IsDying() {
  const GlobalQuestPlayer& player = *Global::questPlayer;
  // The limit is cut to a whole number and HP must lie below it: were the ratio 0.25, a maximum of
  // 1001 would give 250, and 250 HP would not count yet. 0 HP can count too, so DyingWindow tests
  // for that itself.
  return player.GetCurrentHP() <
         static_cast<int>(static_cast<float>(player.GetMaximumHP()) * BattleUI::DyingConditionPayerHPRatio);
}
}  // namespace

void ElementPanel::OnBuilt() {
  flash_->object->localPosition = {70, 0, 0};
  flash_->object->localScale = {180, 34, 1};
  most_->object->localPosition = {190, 0, 0};
  most_->text = "MAX";
}

void ElementPanel::CountUp(MagicAttribute element, float from, float to) {
  // A raise of the same element as the last in the queue replaces it instead of waiting behind it,
  // and will be heard anew. The timer belongs to the front raise, so it restarts only if the
  // replaced one is the front.
  if (!raises_.empty() && raises_.back().element == element) {
    raises_.back() = {element, from, to};
    if (raises_.size() == 1) timer_ = 0;
  } else {
    raises_.push_back({element, from, to});
  }
}

void ElementPanel::Write(MagicAttribute element, float value) {
  // The fraction is dropped and the player's limit for the element caps the number, so a count
  // that aims past the limit stops there.
  const int shown = std::min(static_cast<int>(value), Global::questPlayer->GetAttributeMaxValue(element));
  if (!shown_.ChangeTo({element, shown})) return;
  const bool isNone = element == MagicAttribute::None;
  icon_->SetIdentifier(isNone ? "b_0049" : LobbyUtility::GetWeekAttributeIconAssign(element));
  object->name = isNone ? "Element" : ToText(element);  // it stands before the number
  value_->text = std::to_string(shown);
}

void ElementPanel::Sound(MagicAttribute element) {
  using Cue = BattleAudioSpeaker::Cue;
  BattleAudioSpeaker* speaker = GameSystem::battleUI ? GameSystem::battleUI->audioSpeaker : nullptr;
  if (speaker && element != MagicAttribute::None)
    speaker->Play(static_cast<Cue>(static_cast<int>(Cue::PlayerChipForce1) + static_cast<int>(element)));
}

void ElementPanel::OnLateFrame() {
  // The number rests at first, counts from 1/3 to 13/12 seconds and then stands until 25/12. A
  // raise from 10 to 40 shows 25 at 17/24 seconds, halfway through the count.
  constexpr float CountFrom = 1 / 3.0f, CountTo = 13 / 12.0f, End = 25 / 12.0f, FlashAlpha = 50 / 255.0f;
  const bool isRising = !raises_.empty();
  effect_->object->SetActive(isRising);
  value_->color = isRising ? Lerp(Hud::ElementColor(raises_[0].element), {}, Hud::Blink(0, 1)) : Color();
  if (!isRising) {
    const MagicAttribute element = StrikingElement();
    return Write(element, CalcEnemyWeakPoint::GetEffectiveAttributeValue(element, Actor::ID::Player));
  }
  // A pause of the UI holds a raise before its sound and its timer, so none of it is lost.
  if (GameSystem::IsPaused(GameSystem::Pause::UI)) return;
  // These names refer into the front entry. The erase below ends their use, so nothing may read
  // them after it.
  auto& [element, from, to, isHeard] = raises_.front();
  if (Once(isHeard)) Sound(element);
  const Color color = Hud::ElementColor(element);
  flash_->ChangeColor({color.r, color.g, color.b, FlashAlpha});
  Write(element, Lerp(from, to, std::clamp((timer_ - CountFrom) / (CountTo - CountFrom), 0.0f, 1.0f)));
  most_->object->SetActive(timer_ >= CountTo &&
                           to >= static_cast<float>(Global::questPlayer->GetAttributeMaxValue(element)));
  timer_ += Clock::Delta();
  if (timer_ >= End) {
    raises_.erase(raises_.begin());
    timer_ = 0;
  }
}

// Its middle is clear.
void DyingWindow::OnBuilt() {
  constexpr float clear = 0.37f;
  glow_->mesh = Mesh::Grid(4, 4);
  for (std::size_t i = 0; i < glow_->mesh.vertices.size(); ++i) {
    Vec3& place = glow_->mesh.vertices[i];
    // Points beyond the limit on either axis are opaque, the others transparent, and the colours
    // blend between them.
    const bool isEdge = std::max(std::abs(place.x), std::abs(place.y)) > clear;
    glow_->mesh.colors[i] = {0.9f, 0.1f, 0.05f, isEdge ? 1.0f : 0.0f};
    for (float* side : {&place.x, &place.y})
      if (std::abs(*side) < clear) *side = std::copysign(clear, *side);
  }
  glow_->object->localScale = {Global::SCREEN_W, Global::SCREEN_H, 1};
  glow_->Enabled(false);
}

void DyingWindow::OnLateFrame() {
  const int hp = Global::questPlayer->GetCurrentHP();
  // The glow is switched only when HP changes, so after Clear it stays off until the next change.
  if (hp_.ChangeTo(hp)) glow_->Enabled(hp > 0 && IsDying());
  glow_->material.color.a = Hud::Blink(0.25f, 0.6f);
}

void PlayerPanel::OnFirstFrame() {
  cp->type = reserve->type = UIMeter::MeterID::PlayerCP;
  Start(*hp, Green);
  Start(*shield, Silver);
  Start(*cp, Blue);
  Start(*reserve, Violet);
  raisedCP->ChangeColor(Gold);
}

void PlayerPanel::ChargeShield(int id, int target) {
  constexpr int Frames = 50;
  chargeID_ = id;
  charged_ = 0;
  // A running charge keeps the higher target, yet the newest id takes it over, and from then on
  // EndCharge ignores the older one.
  chargeTarget_ = std::max(chargeTarget_, target);
  const int missing = chargeTarget_ - Global::questPlayer->GetCurrentShieldHP();
  // At least one point a frame: 120 missing points give 2 a frame and take 60 frames, 30 give 1 a
  // frame and take 30.
  chargeStep_ = static_cast<float>(std::max(missing / Frames, 1));
}
void PlayerPanel::EndCharge(int id) {
  if (id == chargeID_) chargeTarget_ = 0;
}

void PlayerPanel::OnFrame() {
  if (chargeTarget_ == 0 || GameSystem::IsWorldPaused()) return;
  GlobalQuestPlayer& player = *Global::questPlayer;
  charged_ += chargeStep_ * GameSystem::GetGameDeltaFrame();
  const int step = static_cast<int>(charged_), left = chargeTarget_ - player.GetCurrentShieldHP();
  // The fraction is carried over. With a step of 1 and half a frame at a time, a point is added in
  // every second call.
  charged_ -= static_cast<float>(step);
  if (left > 0) player.AddShieldHPLimit(std::min(step, left));
  // Also ends the charge when the shield has reached the target by other means, as left is then 0
  // or less.
  if (step >= left) chargeTarget_ = 0;
}

void PlayerPanel::OnLateFrame() {
  const GlobalQuestPlayer& player = *Global::questPlayer;
  const int nowHP = player.GetCurrentHP(), maxHP = player.GetMaximumHP();
  const int nowCP = player.GetCurrentCP(), maxCP = player.CPMaxValueOriginal;
  Feed(*hp, maxHP, nowHP);
  FeedLayer(*shield, maxHP, player.GetCurrentShieldHP());
  // CP above the original maximum goes to the reserve on the same scale: 130 with a maximum of 100
  // fills this meter and shows 30 of 100 in the other.
  Feed(*cp, maxCP, std::min(nowCP, maxCP));
  FeedLayer(*reserve, maxCP, std::max(nowCP - maxCP, 0));
  raisedCP->object->SetActive(player.GetMaximumCP() > maxCP);
  Hud::Surround(*raisedCP, *cp->object);
  if (EntityPlayer* character = Global::playerManager->playerCharacter) {
    const auto& status = character->ActBattle.statusAilment;
    // A stun hides any attribute ailment. Without a character the plate keeps what it showed.
    ailment->Show(status.IsStunned() ? AilmentPlate::Stun : static_cast<int>(status.m_AttributeStatus.GetState()));
  }
  hp->Get<Sprite>()->ChangeColor(IsDying() ? Red : Green);
}
