#include "scenes/story/story_stage.hpp"

#include <algorithm>

#include "base/number.hpp"
#include "content/regulation_database.hpp"
#include "definitions/global.hpp"
#include "engine/clock.hpp"
#include "engine/wait.hpp"
#include "scenes/story/story_resources_manager.hpp"
#include "scenes/story/story_text.hpp"

namespace {
constexpr std::string_view Companion = "chara_weapon_";
constexpr std::size_t CompanionDigits = 5;

// The screen is covered meanwhile: nothing has to fade.
bool IsCut(const std::string& action) {
  return action.starts_with("fade_black") || action.starts_with("fade_white") || action == "kin_apper";
}

bool IsFadingOut(const std::string& motion) { return motion.starts_with("animation_fadeout"); }

// These go on from the size to which the last one has led. With any other action everything is as large as usual again.
bool KeepsSize(const std::string& motion) {
  return IsFadingOut(motion) || motion == "animation_down_01" || motion.starts_with("animation_scale_1");
}

void Move(ClipPlayer& motion, const std::string& action, const std::string& before) {
  if (action == before && action.starts_with("animation_")) return;
  motion.Stop();
  motion.object->localPosition = {};
  if (!KeepsSize(action)) motion.object->localScale = {1, 1, 1};
  if (!action.starts_with("animation_")) return;
  motion.Add(action)->wrapMode = WrapMode::ClampForever;
  motion.Play(action);
}

// Who it is, however she looks and whatever she wears.
std::string_view PersonOn(std::string_view picture) {
  return picture.starts_with(Companion) ? picture.substr(0, Companion.size() + CompanionDigits)
                                        : picture.substr(0, picture.empty() ? 0 : picture.size() - 1);
}

float PlaceOf(std::string_view position) {
  constexpr std::pair<std::string_view, float> places[]{
      {"right", 350}, {"left", -350}, {"center_right", 250}, {"center_left", -250}};
  const auto found = std::ranges::find(places, position, [](auto& place) { return place.first; });
  return found == std::end(places) ? 0 : found->second;
}

float Number(const std::string& text, float otherwise) {
  return text.empty() ? otherwise : TryParse<float>(text).value_or(0);
}

void ShowPicture(Sprite& sprite, Texture* picture) {
  sprite.object->SetActive(picture != nullptr);
  if (picture) sprite.ShowTexture(*picture);
}
}  // namespace

void StoryEffect::Show(const std::string& action, SceneObject* stage, Vec3 place) {
  if (action == name_ && action.ends_with("loop")) return;
  if (effect_) effect_->Destroy();
  name_ = action;
  effect_ = action.starts_with("effect_story") ? Global::storyResourcesManager->GetPrefab(action) : nullptr;
  if (!effect_) return;
  effect_->Parent(stage);
  effect_->Layer(stage->layer);
  effect_->localPosition = place;
  effect_->SetActive(true);
  auto* clips = effect_->Get<ClipPlayer>();
  if (clips && !clips->States().empty()) clips->Play(clips->States().front()->name);
}

bool StoryEffect::IsPlaying(bool isDrawn) const {
  const auto* clips = effect_ ? effect_->Get<ClipPlayer>() : nullptr;
  return clips && std::ranges::any_of(clips->States(), [=](auto& state) {
           return state->isEnabled && state->wrapMode != WrapMode::Loop && (state->clip.isDrawn || !isDrawn);
         });
}

void StoryFigure::Enter(const Step& step, const Character& who) {
  change_.Stop();
  isAwaited_ = false;
  stepAction_ = step.Action;
  const Character before = std::exchange(shown_, who);
  if (before.Position == who.Position && PersonOn(before.Icon) == PersonOn(who.Icon)) {
    Draw(before.Action);
    body_->color.a = who.Position.empty() ? 0 : 1;
    if (IsFadingOut(who.Action)) change_ = Run(CoFade(0));
  } else {
    change_ = Run(CoChange(IsCut(step.Action), step.Action == "wait_character_1second" && !who.Position.empty()));
  }
}

void StoryFigure::Vanish() {
  change_.Stop();
  isAwaited_ = false;
  shown_ = {};
  effect_.Show("", nullptr, {});
  body_->color.a = 0;
}

Task StoryFigure::CoChange(bool isCut, bool isLate) {
  isAwaited_ = isLate;
  if (!isCut) co_await CoFade(0);
  body_->color.a = 0;
  if (isLate) co_await Seconds(1.5f);
  isAwaited_ = false;
  motion_->object->localScale = {1, 1, 1};
  Draw("");
  if (!shown_.Position.empty()) co_await CoFade(1);
  if (IsFadingOut(shown_.Action)) co_await CoFade(0);
}

Task StoryFigure::CoFade(float to) {
  constexpr float seconds = 0.3f;
  while (body_->color.a != to) {
    const float step = Clock::Delta() / seconds;
    body_->color.a = std::clamp(to, body_->color.a - step, body_->color.a + step);
    co_await NextFrame();
  }
}

// Pictures stand a little higher or lower than usual, as the story says.
void StoryFigure::Draw(const std::string& motionBefore) {
  const bool isCompanion = shown_.Icon.starts_with(Companion);
  const float usual = isCompanion ? -105 : -300;
  const Vec3 place{Number(shown_.PositionX, PlaceOf(shown_.Position)), Number(shown_.PositionY, usual) - usual - 40,
                   Number(shown_.PositionZ, -15)};
  effect_.Show(shown_.Action, object->Parent(), {place.x, 0, -30});
  Texture* picture = shown_.Position.empty() ? nullptr : Global::storyResourcesManager->GetTexture(shown_.Icon);
  body_->renderer->Enabled(picture != nullptr);
  if (!picture) return;
  float height = 560;
  if (isCompanion) {
    const auto number = TryParse<int>(std::string_view(shown_.Icon).substr(Companion.size(), CompanionDigits));
    const auto size = Contents::Regulation::Database::GetInformation_GearmaidIllustSize(number.value_or(0));
    if (size && size->SizeForEvent > 0) height *= size->SizeForEvent;
  }
  body_->ShowTexture(*picture);
  body_->object->localScale = {height * static_cast<float>(picture->width) / static_cast<float>(picture->height),
                               height, 1};
  object->localPosition = place;
  Move(*motion_, shown_.Action, motionBefore);
  const float light = shown_.Action == "color_black" ? 0 : shown_.Light.empty() ? 0.5f : 1;
  const Color tone = StoryStage::Toned(light, {stepAction_, shown_.Action});
  body_->color = {tone.r, tone.g, tone.b, body_->color.a};
}

StoryStage::StoryStage() {
  white_.pixels = {{255, 255, 255, 255}};
  float depth = 0;
  for (Sprite* sprite : {&*base_, &*back_, &*front_, &*flash_}) {
    sprite->object->localScale = {Global::SCREEN_W, Global::BG_H * Global::BG_PIXEL_RATIO, 1};
    sprite->object->localPosition.z = depth--;
    sprite->object->SetActive(false);
  }
  ShowPicture(*base_, &white_);
  base_->color = {0, 0, 0};
  flash_->ShowTexture(white_);
}

Color StoryStage::Toned(float light, std::initializer_list<std::string_view> actions) {
  const bool isSepia =
      std::ranges::any_of(actions, [](auto action) { return action.starts_with("SpriteTextureSepia"); });
  return isSepia ? Color{light, light * 0.86f, light * 0.66f} : Color{light, light, light};
}

void StoryStage::Show(const Step& step) {
  const bool isNarration = StoryText::IsNarration(step);
  const bool isDim = isNarration || step.Action == "kin_apper" || step.BGEffect == "color_gray";
  const bool isNew = step.BGName != background_;
  background_ = step.BGName;
  fading_.Stop();
  ShowPicture(*back_,
              isNew && !isNarration && !background_.empty() ? front_->renderer->material.mainTexture.Get() : nullptr);
  back_->color = front_->color;
  ShowPicture(*front_, Global::storyResourcesManager->GetTexture(background_));
  front_->color = Toned(isDim ? 0.5f : 1, {step.Action, step.BGEffect});
  if (isNarration) base_->color = {0, 0, 0};
  if (isNew && step.EventNo != "0" && !IsCut(step.Action)) fading_ = Run(CoFadeIn());
  if (IsFadingOut(step.BGEffect)) fading_ = Run(CoFadeOut());
  Move(*motion_, step.BGEffect, std::exchange(backgroundMotion_, step.BGEffect));

  flashing_.Stop();
  flash_->object->SetActive(false);
  for (const auto& [action, depth] :
       {std::pair{step.Action, -10}, {step.BGEffect, -40}}) {  // behind the figures, or before
    if (action != "flash_white" && action != "flash_red") continue;
    flash_->object->localPosition.z = static_cast<float>(depth);
    flashing_ = Run(CoFlash(action == "flash_red" ? Color{1, 0, 0, 0.3f} : Color{1, 1, 1, 0.3f}));
    break;
  }
  object->localPosition = {};  // an effect may have shaken it
  effect_.Show(step.Action, object, {0, 0, -35});
  for (std::size_t i = 0; i < figures_.size(); ++i)
    figures_[i]->Enter(step, i < step.Character.size() ? step.Character[i] : StoryFigure::Character());
}

void StoryStage::Clear(Color color) {
  fading_.Stop();
  flashing_.Stop();
  background_.clear();
  object->localPosition = {};
  for (Sprite* sprite : {&*back_, &*front_}) {
    sprite->renderer->material.mainTexture = nullptr;
    sprite->object->SetActive(false);
  }
  flash_->object->SetActive(false);
  base_->color = color;
  effect_.Show("", nullptr, {});
  for (auto& figure : figures_) figure->Vanish();
}

void StoryStage::Hold(bool isHeld) {
  for (auto* clips : object->GetAllBelow<ClipPlayer>(true)) clips->Enabled(!isHeld);
}

bool StoryStage::IsAwaited() const {
  return std::ranges::any_of(figures_, [](auto& figure) { return figure->IsAwaited(); });
}

Task StoryStage::CoFadeIn() {
  constexpr float seconds = 0.35f;
  co_await Gradually(seconds, [this](float part) { front_->color.a = part; });
  back_->object->SetActive(false);
}

Task StoryStage::CoFadeOut() {
  constexpr float seconds = 0.3f;
  back_->object->SetActive(false);
  co_await Gradually(seconds, [this](float part) { front_->color.a = 1 - part; });
}

Task StoryStage::CoFlash(Color color) {
  constexpr int phases = 12;
  flash_->color = color;
  for (int i = 0; i < phases; ++i) {
    flash_->object->SetActive(i % 2 == 0);
    co_await Seconds(0.05f);
  }
}
