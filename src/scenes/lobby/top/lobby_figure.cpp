#include "scenes/lobby/top/lobby_figure.hpp"

#include <algorithm>

#include "battle/actor/player_manager.hpp"
#include "character/player_figure.hpp"
#include "definitions/global.hpp"
#include "engine/clip_player.hpp"
#include "engine/clock.hpp"
#include "framework/scene/scene.hpp"
#include "model/account_info.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"

namespace {
constexpr float Turn = 3, Change = 0.9f;  // seconds
constexpr float CameraHeight = 0.95f, HoverHeight = 0.3f;

// Jet boots lift their wearer, once somebody has drawn how.
bool IsHovering(const EntityPlayer& player) {
  const PlayerFigure* figure = player.Figure.Get();
  const auto* look = figure ? figure->GetConfiguration() : nullptr;
  if (!look || look->WeaponType != Definition::WeaponType::JetBoots) return false;
  const ClipPlayer* motions = figure->SkinningAnimation();
  return motions &&
         std::ranges::any_of(motions->States(), [](auto& state) { return state->isEnabled && state->clip.isDrawn; });
}

// Of the bonuses in their order: the middle, the outer and the inner light, and a glow of two parts.
constexpr Color32 Colors[][LobbyAura::Lights]{
    {{255, 64, 0, 128}, {255, 0, 0, 128}, {255, 107, 0, 64}, {255, 133, 127, 64}, {255, 133, 127, 128}},
    {{0, 255, 44, 128}, {20, 255, 0, 128}, {0, 255, 172, 64}, {131, 255, 127, 64}, {131, 255, 127, 128}},
    {{0, 168, 255, 128}, {0, 104, 255, 128}, {0, 125, 255, 64}, {127, 194, 255, 64}, {127, 194, 255, 128}},
    {{254, 255, 0, 128}, {255, 192, 0, 128}, {255, 218, 0, 64}, {255, 230, 127, 64}, {255, 230, 127, 128}},
};
constexpr int Bonuses = std::size(Colors);

// When the new colour reaches them, and for how long it comes.
constexpr std::pair<float, float> Times[]{{0.3f, 0.3f}, {0.6f, 0.3f}, {0, 0.3f}, {0, Change}, {0, Change}};

// Around the feet, and behind the figure.
constexpr ParticleLayer Ring[]{
    {.kind = ParticleLayer::Arc, .cell = ParticleLayer::Rim, .isHeld = true, .size = {0.5f}}},
    Glow[]{{.isHeld = true, .size = {0.6f}}};

bool IsRunning(int bonus) {
  return Global::player->GetOPRecoveryBonus(static_cast<Definition::BuffID>(bonus + 1)) != 1;
}

// The one whose turn is next, which may be the same again.
int NextAfter(int bonus) {
  for (int i = 1; i <= Bonuses; ++i)
    if (const int next = (bonus + i) % Bonuses; IsRunning(next)) return next;
  return -1;
}

Color ColorOf(int bonus, int other, std::size_t layer) {
  if (bonus >= 0) return Colors[bonus][layer].ToColor();
  Color faded = other >= 0 ? Colors[other][layer].ToColor() : Color();
  faded.a = 0;
  return faded;
}
}  // namespace

void LobbyAura::OnFirstFrame() {
  age_ = Change;  // it is there at once
  constexpr float sizes[]{0.8f, 1.1f, 0.5f, 1.6f, 2};
  for (std::size_t i = 0; i < layers.size(); ++i) {
    ParticleSystem& light = *layers[i];
    light.Show(i < 3 ? Ring : Glow);
    light.isLooping = true;
    light.object->localScale = Vec3{1, 1, 1} * sizes[i];
    light.object->localPosition = {0, i < 3 ? 0.02f : 1, i < 3 ? 0.0f : 0.6f};  // the glow is behind the figure
  }
}

void LobbyAura::OnFrame() {
  age_ += Clock::Delta();
  if (to_ < 0 && age_ >= Change) {
    from_ = to_ = NextAfter(-1);
    age_ = Change;
  } else if (age_ >= Turn) {
    from_ = to_;
    to_ = NextAfter(from_);
    age_ = 0;
  }
  const bool isVisible = from_ >= 0 && Global::system->UserData.Chara().viewGearmaidID == 0;
  for (std::size_t i = 0; i < layers.size(); ++i) {
    const auto [start, length] = Times[i];
    layers[i]->IsVisible(isVisible);
    layers[i]->startColor =
        Lerp(ColorOf(from_, to_, i), ColorOf(to_, from_, i), std::clamp((age_ - start) / length, 0.0f, 1.0f));
  }
}

void LobbyFigure::OnBuilt() {
  camera->cullingMask = Layers::Solid();
  camera->depth = -1;
  camera->object->localPosition = {0, CameraHeight, -2.8f};
  light->object->localRotation = Quat::Look({-0.3f, -0.8f, 0.5f});
  light->intensity = light->ambientIntensity = 0.5f;
}

void LobbyFigure::StandBeside(float distance) {
  camera->object->localPosition.x = -distance;
  if (SceneObject* picture = Scene::scene->world2D->Find("BG")) picture->Layer(Layers::Number("Backward2D"));
  Global::playerManager->CreatePlayer();
}

// It comes turned to the player, and into the light, which is reddish while there is an urgent quest.
void LobbyFigure::OnFrame() {
  const bool isUrgent =
      Global::system->IsTutorialOver() && Global::quest->IsEventEnable && Global::account->Account->encountUrgentQuest;
  light->color = isUrgent ? Color{1, 205 / 255.0f, 199 / 255.0f} : Color();
  EntityPlayer* player = Global::playerManager->playerCharacter;
  if (player && player->object != turned_) player->object->Rotation(Quat::AngleAxis(180, Up));
  turned_ = player ? player->object : nullptr;
  camera->object->localPosition.y = CameraHeight + (player && IsHovering(*player) ? HoverHeight : 0);
}

void LobbyFigure::Separate(bool isApart) const {
  const LayerMask behind = Layers::Mask({"Backward2D"});
  auto* screen = Scene::scene ? Scene::scene->world2D->Get<Camera>() : nullptr;
  if (!screen) return;
  screen->cullingMask = isApart ? screen->cullingMask & ~behind : screen->cullingMask | behind;
  background->CopyFrom(*screen);
  background->cullingMask = behind;
  background->depth = -2;
}

FigureBeside::FigureBeside(SceneObject& window, float distance)
    : figure_(SceneObject::New("FigureBeside", Scene::scene->world3D)->Add<LobbyFigure>()) {
  constexpr float metre = 200;  // in units of the 2D UI
  distance = figure_->camera->Aside(distance);
  window.localPosition.x = -distance * metre;
  figure_->StandBeside(distance);
  Global::playerManager->InitLobby();  // also when a companion stands there instead
}

FigureBeside::~FigureBeside() {
  if (!figure_) return;
  figure_->object->SetActive(false);  // at once, before another one appears
  figure_->object->Destroy();
}
