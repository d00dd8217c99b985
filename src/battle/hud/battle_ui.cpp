/*
 * Passes on what happens in the battle to the parts of the HUD, which are built along with the
 * BattleUI. Chips are reached by their slot, and calls for a slot without a panel are dropped. The
 * line of information is run from here: Inform decides whether a text may replace the one shown,
 * and OnFrame takes it away after three seconds. OnWake makes the HUD known to the game system,
 * and OnFirstFrame sets up the chips, the enemies' cut-ins and the arrows.
 */
#include "battle/hud/battle_ui.hpp"

#include "base/format.hpp"
#include "battle/actor/actor_sequence.hpp"
#include "battle/battle_audio_speaker.hpp"
#include "battle/game_system.hpp"
#include "battle/hud/chip_panel.hpp"
#include "battle/hud/countdown.hpp"
#include "battle/hud/cut_ins.hpp"
#include "battle/hud/damage_numbers.hpp"
#include "battle/hud/enemy_panel.hpp"
#include "battle/hud/friend_panel.hpp"
#include "battle/hud/key_prompt.hpp"
#include "battle/hud/player_panel.hpp"
#include "battle/hud/target_marker.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "engine/clock.hpp"
#include "resources/gearmaid_voice_manager.hpp"
#include "state/global_chip.hpp"
#include "state/global_quest.hpp"

using BattleDamage::DamageTargetActor, BattleDamage::DamageType;
using Anchor = ScreenAnchor::ANCHOR_POINT;

namespace {
constexpr int ChipCount = static_cast<int>(BattleUI::ChipSlot::Max);
constexpr float InformationSeconds = 3;
}  // namespace

// In this order they lie on the screen.
struct BattleUI::Parts {
  explicit Parts(BattleUI* ui) : ui(ui) {}
  // Has to stay the first member: members are initialized in the order of their declaration, and
  // those below are given this pointer.
  BattleUI* ui;

  Child<DyingWindow> dying{ui, "Danger"};
  Child<TargetMarker> marker{ui, "TargetMarker"};
  Child<PlayerPanel> player{ui, "Player"};
  Child<EnemyPanel> enemy{ui, "Enemy"};
  Child<Countdown> countdown{ui, "Countdown"};
  struct Chips : Group {
    using Group::Group;
    Child<ScreenAnchor> edge{this, "", Hud::At(Anchor::BOTTOM_CENTER)};
    // One fewer than ChipCount, as the friend's chip is a child of its own. The names count from
    // 1, so slot 0 is "ChipPanel01".
    Children<ChipPanel> own{this, "ChipPanel0", ChipCount - 1, [](ChipPanel&) {}, 1};
    Child<ChipPanel> ofFriend{this, "ChipFriend"};
  } chips{ui, "Chips"};
  Child<ScreenAnchor> informationEdge{ui, "Information", Hud::At(Anchor::BOTTOM_CENTER)};
  Child<TextMesh> information{informationEdge, "Text", Hidden};
  Child<FriendPanel> companion{ui, "Friend"};
  // Back is asked for in battles against crowds.
  Child<ScreenAnchor> left{ui, "Left", Hud::At(Anchor::CENTER_LEFT)}, right{ui, "Right", Hud::At(Anchor::CENTER_RIGHT)};
  Child<TargetArrow> arrows[3]{
      {left, "ArrowLeftButton"}, {right, "ArrowRightButton"}, {right, "ArrowBackButton", Hidden}};
  Child<DamageNumbers> numbers{ui, "DamageNumbers"};
  Child<CutIns> cutIns{ui, "CutIns"};
  Child<KeyPrompt> keys{ui, "Keys"};

  // Slots beyond the player's own are the friend's or none. A negative one turns into a huge index
  // and so fails the first test too. Callers with a slot from outside have to check for null.
  ChipPanel* Chip(ChipSlot slot) const {
    const auto index = static_cast<std::size_t>(slot);
    return index < chips.own.size()       ? chips.own[index].Get()
           : slot == ChipSlot::SlotFriend ? chips.ofFriend.Get()
                                          : nullptr;
  }
  // Doesn't check for null, so every number below ChipCount must have a panel: of 6, the numbers 0
  // to 4 are the player's own and 5 has to be SlotFriend.
  template <class Visit>
  void EachChip(Visit visit) const {
    for (int slot = 0; slot < ChipCount; ++slot) visit(static_cast<ChipSlot>(slot), *Chip(static_cast<ChipSlot>(slot)));
  }
};

BattleUI::BattleUI() : parts_(std::make_unique<Parts>(this)) {}
// Stands here and not in the header because unique_ptr can delete Parts only where its definition
// is known.
BattleUI::~BattleUI() = default;

void BattleUI::OnWake() { GameSystem::battleUI = this; }

void BattleUI::OnFirstFrame() {
  ReloadChips();
  // A quest may have no encounter; then there are no enemies to prepare.
  if (const auto& encounter = Global::quest->Encount)
    for (auto& enemy : encounter->InformationList) parts_->cutIns->PrepareEnemy(static_cast<int>(enemy.EnemyIDOrigin));
  // The index serves as the Way, so the array has to keep that enum's order.
  for (int i = 0; i < 3; ++i) parts_->arrows[i]->Init(static_cast<TargetArrow::Way>(i));
  parts_->arrows[2]->object->SetActive(Global::quest->IsSurvivalBattle());
}

void BattleUI::OnFrame() {
  // The time runs only while the line is shown; Inform starts it again at 0.
  if (!parts_->information->object->IsActiveSelf()) return;
  informed_ += Clock::Delta();
  if (informed_ > InformationSeconds) DisableInformationText();
}

void BattleUI::BattleEnd() { parts_->player->element->Stop(); }
void BattleUI::ClearDyingWindow() { parts_->dying->Clear(); }
void BattleUI::EnableUITop(bool isShown) {
  // RequestDamage takes nothing while the HUD is hidden, so after this no old numbers turn up when
  // it comes back.
  if (!isShown) ClearDisplayDamage();
  object->SetActive(isShown);
}
void BattleUI::ChangeArrowTexture(int arrow) { parts_->arrows[arrow]->Press(); }
bool BattleUI::IsCompleateChip() const {
  bool isComplete = true;
  parts_->EachChip([&](ChipSlot, ChipPanel& chip) { isComplete &= !chip.picture->IsLoading(); });
  return isComplete;
}
void BattleUI::ReloadChips() {
  parts_->EachChip([this](ChipSlot slot, ChipPanel& panel) {
    panel.Init(slot);
    // A slot may be empty, and a GearmaidID of 0 means that the chip brings no cut-in to prepare.
    const auto chip = Global::chip->GetChipBaseData(slot);
    if (chip && chip->Spec.GearmaidID != 0) parts_->cutIns->Prepare(chip->Spec.GearmaidID);
  });
}

// Numbers

void BattleUI::RequestDamage(BattleDamage::DamageDisplayRequestParameter request) {
  if (!object->IsActive() || IsEnemyOutOfScreen(request.hitPosition)) return;
  // The request is a copy, so the colour can be set here; one given by the caller is overwritten.
  request.attackAttributeColor = Hud::ElementColor(request.attackAttribute);
  parts_->numbers->Request(request);
}
void BattleUI::RequestCure(DamageType type, Vec3 at, int64_t value, DamageTargetActor target, float waitSecond) {
  // By way of RequestDamage, recoveries pass the same tests for a hidden HUD and for places out of
  // sight.
  RequestDamage({.hitPosition = at,
                 .damageValue = value,
                 .damageTargetActor = target,
                 .damageType = type,
                 .displayWaitSecond = waitSecond});
}
void BattleUI::SetDamageDisplayLogMode(bool isList) { parts_->numbers->ShowAsList(isList); }
void BattleUI::ClearDisplayDamage() { parts_->numbers->Clear(); }
bool BattleUI::IsEnemyOutOfScreen(Vec3 place) const { return !Hud::OnScreen(place); }

// The player

void BattleUI::AnimationHPGauge(int index, int target) { parts_->player->ChargeShield(index, target); }
void BattleUI::RemoveHPGaugeAnim(int index) { parts_->player->EndCharge(index); }
void BattleUI::EnableAttrEffect(Definition::MagicAttribute element, float before, float after) {
  parts_->player->element->CountUp(element, before, after);
}
void BattleUI::ShowFriendGauge(bool isShown) {
  ActorControlPanel::ChargeFriendAssistGauge = isShown;
  parts_->companion->isVisible = isShown;
}

// Lines of text

void BattleUI::Inform(std::string text, bool hasPriority) {
  TextMesh& line = *parts_->information;
  // A line with priority outlives just one ordinary text. Say A has priority: B is dropped, but
  // the exchange has already cleared the flag, so the next ordinary text C replaces A. B doesn't
  // restart the time, so A still goes after its own three seconds. Another text with priority
  // replaces A at once.
  if (line.object->IsActiveSelf() && std::exchange(isImportant_, hasPriority) && !hasPriority) return;
  isImportant_ = hasPriority;
  line.text = std::move(text);
  informed_ = 0;
  line.object->SetActive(true);
}
void BattleUI::InformAilment(int ailment, bool isPlayer) {
  const char* word = AilmentPlate::WordOf(ailment);
  // Without a word there is no key to build, and a std::string must not be made from null. While a
  // companion's cut-in plays, the ailment isn't told later either.
  if (!word || IsPlayGearmaidCutIn()) return;
  Inform(
      Contents::Text::Database::GetString_UI((isPlayer ? "player_abnormal_" : "enemy_abnormal_") + std::string(word)),
      false);
}
void BattleUI::EnableAbilityInformationText(int textID, int abilityID, bool hasPriority) {
  const auto row = Contents::Text::Database::GetInformation_Name(static_cast<Contents::TextID>(textID), abilityID);
  // A missing row still shows a line, so that the gap can be seen on the screen.
  Inform(row ? row->Name : "Ability Information Text Can't take!", hasPriority);
}
void BattleUI::DisableInformationText() {
  parts_->information->object->SetActive(false);
  isImportant_ = false;
}

// Keys

void BattleUI::ActivateQTEVerticalArrowUI(bool isShown) { parts_->keys->ShowVertical(isShown); }
void BattleUI::AskForKey(std::optional<BattleManager::QTEParameter::Direct> direct, float seconds) {
  // Stays set over all the keys of a series; AcceptKey leaves it alone and only EndKeys clears it,
  // so each series needs that call.
  parts_->marker->isAsking = true;
  parts_->keys->Ask(direct, seconds);
}
void BattleUI::AcceptKey() { parts_->keys->Accept(); }
void BattleUI::EndKeys(bool isWon) {
  parts_->marker->isAsking = false;
  parts_->keys->End(isWon);
}

// Chips

void BattleUI::SetChipAction(ChipSlot slot, ChipActionID action) {
  // Just the state to go on from: the panel's OnLateFrame may change it again, as from Possible to
  // Impossible when the chip can't be used.
  if (ChipPanel* chip = parts_->Chip(slot)) chip->action = action;
}
void BattleUI::CreateUseChipEffect(ChipSlot slot) {
  if (ChipPanel* chip = parts_->Chip(slot)) chip->FlareUp();
}
void BattleUI::CreateSupportChipActivateEffect(ChipSlot slot) {
  if (ChipPanel* chip = parts_->Chip(slot)) chip->Flash(0.4f);
}
void BattleUI::CreateUseChipMovementEffect(ChipSlot slot, int seconds) {
  ChipPanel* chip = parts_->Chip(slot);
  if (!chip) return;
  // Movement needs a time that isn't negative, or the panel's next OnLateFrame falls back to
  // Impossible.
  chip->StartTime(seconds);
  chip->action = ChipActionID::Movement;
}
void BattleUI::SetUseChipMovementEffect(ChipSlot slot, int seconds, bool isOver) {
  // Only a time that has been started can change. Otherwise a late call with 3 seconds would put
  // "3 s" back on a chip that has already ended.
  if (ChipPanel* chip = parts_->Chip(slot); chip && chip->IsShowingTime())
    isOver ? chip->EndTime() : chip->ShowTime(seconds);
}
void BattleUI::CreateChipSealedIcon(ChipSlot slot) {
  if (ChipPanel* chip = parts_->Chip(slot)) chip->Seal(true);
}
void BattleUI::DestoryChipSealedIcon() {
  parts_->EachChip([](ChipSlot, ChipPanel& chip) { chip.Seal(false); });
}
void BattleUI::CreateChipDisabledIcon(ChipSlot slot) {
  // Unlike a seal, this has no call that takes it back.
  if (ChipPanel* chip = parts_->Chip(slot)) chip->Disable();
}

// Companions. Films hide the HUD, and nobody speaks in them.

void BattleUI::PlayGearmaidCutIn(int gearmaidID) {
  // A voice that is still speaking turns the whole request away, picture included.
  if (!object->IsActive() || !Global::quest->IsEnableShowBattleCutIn || GearmaidVoicePlayUtility::IsPlaying()) return;
  // If another cut-in holds the place, only the picture is left out; the voice still speaks.
  if (!parts_->cutIns->IsPlaying()) parts_->cutIns->PlayGearmaid(gearmaidID);
  GearmaidVoicePlayUtility::PlayActivateChipVoice(gearmaidID);
}
void BattleUI::PlayFriendCutIn() {
  if (Global::quest->IsEnableShowBattleCutIn) parts_->cutIns->PlayFriend();
}
bool BattleUI::IsPlayFriendCutIn() const { return parts_->cutIns->IsPlayingFriend(); }
void BattleUI::StopGearmaidCutIn() { parts_->cutIns->Stop(); }
bool BattleUI::IsPlayGearmaidCutIn() const { return parts_->cutIns->IsPlayingGearmaid(); }
void BattleUI::PlayEnemyGearmaidDirection(int enemyID) {
  if (object->IsActive()) parts_->cutIns->PlayEnemyGearmaid(enemyID);
}
void BattleUI::StopEnemyGearmaidDirection() { parts_->cutIns->StopEnemyGearmaid(); }
void BattleUI::SetVoiceVolume(float volume) { parts_->cutIns->SetVoiceVolume(volume); }
void BattleUI::PlaySurvivalPhaseStart(int phase) { parts_->cutIns->PlayPhase(phase); }
void BattleUI::ShowSurvival(int phase, int defeated, int left, int points) {
  SurvivalPanel& panel = *parts_->countdown->survival;
  // Filled before it is shown, so that it doesn't appear with the numbers of the last time.
  panel.Show(phase, defeated, left, points);
  panel.object->SetActive(true);
}

void BattleUI::ResetCountdownTimer(int seconds) { parts_->countdown->Start(seconds); }
int BattleUI::GetCountdownTimer() const { return parts_->countdown->Left(); }
