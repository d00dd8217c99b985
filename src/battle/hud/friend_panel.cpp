/*
 * Both meters are set up once, then each late frame carries fresh values from the quest player and
 * the game system's player data to the screen. The ghost's meter comes first, because the friend's
 * part returns early when no friend is there or the panel is hidden. The friend's gauge, the
 * target and a running assist are reduced to one State. The name, the button and the gauge's
 * colour are rewritten only when that State changes, while the fill and the blinking text are set
 * in each frame that shows the friend.
 */
#include "battle/hud/friend_panel.hpp"

#include <algorithm>

#include "battle/actor/actor.hpp"
#include "battle/actor/actor_sequence.hpp"
#include "battle/actor/player_manager.hpp"
#include "battle/battle_audio_speaker.hpp"
#include "battle/game_system.hpp"
#include "battle/hud/battle_ui.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_act_base.hpp"
#include "model/item/weapon.hpp"
#include "state/global_friend.hpp"
#include "state/global_quest_player.hpp"
#include "ui/player_text.hpp"

namespace {
constexpr Color Amber{0.75f, 0.55f, 0.1f}, Brown{0.4f, 0.3f, 0.1f}, Purple{0.5f, 0.3f, 0.8f}, Lilac{0.8f, 0.6f, 1};

const char* PictureOf(Definition::WeaponType type) {
  constexpr const char* pictures[]{"na_sword",  "na_wlance", "na_partisan", "na_tdagger",     "na_dsaber", "na_knuckle",
                                   "na_gslash", "na_rifle",  "na_launcher", "na_tmachinegun", "na_rod",    "na_talis",
                                   "na_wand",   "na_blade",  "na_bow",      "na_jboots",      "na_dblade"};
  // The table has to follow the order of WeaponType. The unsigned cast turns a negative value into
  // a huge one, so a single comparison catches both ends and falls back to the hand.
  const auto index = static_cast<std::size_t>(type);
  return index < std::size(pictures) ? pictures[index] : "na_hand";
}
}  // namespace

void FriendPanel::OnFirstFrame() {
  const auto weapon = Actor::Weapon(Actor::ID::Friend);
  friendButton.weapon->SetIdentifier(PictureOf(weapon ? weapon->Static.WeaponType : Definition::WeaponType::None));
  gauge->type = ghost->type = UIMeter::MeterID::PlayerCP;
  // This meter counts whole cells, while the ghost's counts the points themselves.
  gauge->StartMeter(Cells, 0);
  ghost->StartMeter(GlobalQuestPlayer::GhostMaterializeGaugeMaximumPoint, 0);
}

void FriendPanel::OnLateFrame() {
  const GlobalQuestPlayer& player = *Global::questPlayer;
  ghost->object->SetActive(player.IsEnableChargeGhostMaterializeGauge);
  ghost->SetMeterCurrent(player.GetGhostMaterializeGaugePoint());
  const bool isGhostHere = Global::playerManager->IsGhostMaterializeNow();
  // Purple while it charges, steady lilac while the ghost is out, and a blink between the two when
  // it is full but the ghost isn't there.
  ghost->Get<Sprite>()->ChangeColor(!player.IsGhostMaterializeGaugeFull() ? Purple
                                    : isGhostHere                         ? Lilac
                                                                          : Lerp(Purple, Lilac, Hud::Blink(0, 1)));

  const bool isThere = Global::friend_->Companion > 0 && isVisible;
  gauge->object->SetActive(isThere);
  friendButton.Root()->SetActive(isThere);
  if (!isThere) return;
  const PlayerData& data = GameSystem::playerData;
  // Integer division rounds down, so a cell lights only when it is wholly earned: 30 of 100 points
  // give 240 / 100 = 2 cells. The lower bound of 1 prevents a division by zero while no maximum is
  // set.
  const int filled = std::clamp(data.FriendCurrent * Cells / std::max(data.FriendMaximum, 1), 0, Cells);
  gauge->SetMeterCurrent(static_cast<float>(filled));
  BattleUI* ui = GameSystem::battleUI;
  // The exchange stores the new value and hands back the old one, so the cue plays only on the
  // step from not full to full. It is not reached while the panel is hidden, so a gauge that fills
  // meanwhile is heard when the panel returns.
  if (!std::exchange(isFull_, data.IsFriendGaugeMax()) && isFull_ && ui && ui->audioSpeaker)
    ui->audioSpeaker->Play(BattleAudioSpeaker::Cue::FriendGaugeFull);
  const EnemyActBase* target = Hud::Target();
  // The order decides: a running assist outranks the gauge, and an invulnerable target matters
  // only once the gauge is full.
  const State state = ActorSequence::IsRunningFriendAssist() ? State::Called
                      : !data.IsFriendGaugeMax()             ? State::Charging
                      : target && target->m_bDisableDamage   ? State::Unusable
                                                             : State::Full;
  TextMesh& text = *friendButton.text;
  text.color =
      state == State::Full ? Lerp(Color{1, 1, 1}, {1, 0.85f, 0.3f}, Hud::Blink(0, 1)) : Color{0.6f, 0.6f, 0.6f};
  if (!state_.ChangeTo(state)) return;
  const std::string name = PlayerText::Line(Global::friend_->Personal.CharacterName);
  text.text = state == State::Full ? "Call " + name : name;
  friendButton.button->Enable(state == State::Full);
  gauge->Get<Sprite>()->ChangeColor(state == State::Unusable ? Brown : Amber);
}
