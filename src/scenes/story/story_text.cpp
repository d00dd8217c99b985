#include "scenes/story/story_text.hpp"

#include <algorithm>

#include "base/number.hpp"
#include "base/text.hpp"
#include "definitions/global.hpp"
#include "engine/wait.hpp"
#include "framework/scene/scene.hpp"
#include "resources/asset.hpp"
#include "resources/placeholders.hpp"
#include "scenes/story/story_stage.hpp"
#include "state/global_player.hpp"
#include "ui/player_text.hpp"

namespace {
constexpr float LetterHeight = 20, LetterSize = 1.3f, WindowWidth = 920;
constexpr Color WindowColor{18 / 255.0f, 23 / 255.0f, 38 / 255.0f};
constexpr const char* InWindowColor = "<color=#121726>";

// Letters and tags, one after the other.
std::vector<std::string> PiecesOf(std::string_view text) {
  std::vector<std::string> pieces;
  while (!text.empty()) {
    std::size_t length = 1;
    const auto end = text[0] == '<' ? text.find('>') : text.npos;
    if (end != text.npos && IsTextTag(text.substr(1, end - 1)))
      length = end + 1;
    else
      while (length < text.size() && (text[length] & 0xC0) == 0x80) ++length;
    pieces.emplace_back(text.substr(0, length));
    text.remove_prefix(length);
  }
  return pieces;
}
bool IsTag(const std::string& piece) { return piece.size() > 1 && piece[0] == '<'; }

// So many of the pieces. In the window the others are there already and can't be seen, so that nothing moves.
std::string Begun(const std::vector<std::string>& pieces, std::size_t count, bool isInWindow) {
  std::string text;
  for (std::size_t i = 0; i < count; ++i) text += pieces[i];
  if (!isInWindow || count == pieces.size()) return text;
  text += InWindowColor;
  for (std::size_t i = count; i < pieces.size(); ++i)
    if (!IsTag(pieces[i])) text += pieces[i];
  return text + "</color>";
}

float PauseAfter(const std::string& letter) { return letter == "。" ? 0.2f : letter == "、" ? 0.1f : 0.02f; }

bool IsTyped(const StoryText::Step& step) { return step.Action == "narration1" && step.TextType != "1"; }

// "window_right" is the place of a portrait.
int ColumnOf(std::string_view position) { return position.ends_with("left") ? 0 : position.ends_with("right") ? 2 : 1; }
}  // namespace

StoryPortrait::StoryPortrait() {
  constexpr float size = 120, edge = 8;
  frame_->object->localScale = {size + edge, size + edge, 1};
  frame_->color = WindowColor;
  face_->object->localScale = {size, size, 1};
  face_->object->localPosition.z = -1;
}

void StoryPortrait::Show(const StoryText::Step& step, const Contents::Story::Text::Character& who) {
  const bool isShown = !who.Position.empty() && who.Icon.starts_with("window_");
  object->SetActive(isShown);
  if (!isShown) return;
  const auto number = [](const std::string& text, float otherwise) {
    return text.empty() ? otherwise : TryParse<float>(text).value_or(0);
  };
  object->localPosition = {number(who.PositionX, 325.0f * static_cast<float>(ColumnOf(who.Position) - 1)),
                           number(who.PositionY, 0) - 86, -46};
  picture_ = Placeholders::MakeTexture({.kind = AssetKind::IllustStoryEventCharacter, .name = who.Icon});
  face_->ShowTexture(*picture_);
  const auto size = static_cast<float>(picture_->width);
  face_->SetUV(size * 0.2f, size * 0.05f, size * 0.8f, size * 0.65f);
  const float light = step.Action == "color_black" ? 0 : who.Light.empty() ? 0.5f : 1;
  face_->color = StoryStage::Toned(light, {step.Action, who.Action});
}

StoryText::StoryText() {
  window_->object->localScale = {WindowWidth, 150, 1};
  window_->object->localPosition = {0, -225, -48};
  window_->color = WindowColor;
  speaker_->object->localPosition = {0, -172, -50};
  speaker_->color = {0.52f, 1, 1};
  message_->object->localPosition = {0, -232, -50};
  narration_->object->localPosition = {0, 100, -50};
  nextMark_->object->localPosition = {WindowWidth / 2 - 25, -282, -50};
  voiceMark_->text = "♪";
  nextMark_->text = "▼";
  voiceMark_->color = nextMark_->color = speaker_->color;
  for (TextMesh* mesh : {&*speaker_, &*message_, &*narration_, &*voiceMark_, &*nextMark_})
    mesh->characterSize = LetterSize;
  for (std::size_t i = 0; i < arrows_.size(); ++i) {
    arrows_[i]->text = "▲";
    arrows_[i]->color = WindowColor;
    arrows_[i]->characterSize = LetterSize;
    arrows_[i]->object->localPosition = {300 * (static_cast<float>(i) - 1), -141, -47};
  }
  Hide();
}

bool StoryText::IsNarration(const Step& step) {
  const std::string& action = step.Action;
  return step.TextType == "1" || action == "narration0" || action == "narration1" || action == "narration_longfade" ||
         action == "narration_shortfade" || action.starts_with("narration_auto_transition_second_for_");
}

bool StoryText::IsChoice(const Step& step) {
  return !step.SelectButton.empty() &&
         std::ranges::none_of(step.SelectButton, [](auto& choice) { return choice.Name.empty(); });
}

std::string StoryText::Fill(const std::string& text) {
  return Replace(Replace(text, "<%br>", "\n"), "<%name>", PlayerText::Plain(Global::player->Personal.CharacterName));
}

std::vector<std::string> StoryText::LinesOf(const std::string& text) {
  std::string plain;
  for (auto& piece : PiecesOf(text))
    if (!piece.starts_with("<size") && piece != "</size>") plain += piece;
  return Split(plain, "\n");
}

void StoryText::Show(const Step& step) {
  Hide();
  if (step.Text.empty()) return;
  text_ = Fill(step.Text);
  hasSound_ = !step.VoiceName.empty();
  isChoice_ = IsChoice(step);
  isComplete_ = false;
  const std::pair said{step.Name, step.Text};
  isRepeated_ = said == last_;
  last_ = said;
  if (IsNarration(step)) {
    narration_->object->SetActive(true);
    leadsOn_ = IsTyped(step) && !isRepeated_;
    writing_ = Run(leadsOn_ ? CoType() : CoAppear());
    if (isRepeated_) Complete();
    if (isRepeated_ && !hasSound_) Scene::Message("UIStoryAutoPlayCheckNarration");
    return;
  }
  hasSound_ |= !step.SEName.empty();
  for (SceneObject* part : {window_->object, speaker_->object, message_->object}) part->SetActive(true);
  for (std::size_t i = 0; i < std::min(portraits_.size(), step.Character.size()); ++i)
    portraits_[i]->Show(step, step.Character[i]);
  if (step.TextType != "2") PointAtSpeakers(step);
  speaker_->text = step.TextType == "2" ? "" : Fill(step.Name);
  const float nameWidth = speaker_->Width() * LetterHeight * LetterSize;
  speaker_->object->localPosition.x = 20 + (nameWidth - WindowWidth) / 2;
  voiceMark_->object->localPosition = {40 + nameWidth - WindowWidth / 2, -172, -50};
  voiceMark_->object->SetActive(!step.VoiceName.empty());
  writing_ = Run(CoType());
  if (isChoice_ || isRepeated_) Complete();
  if (isRepeated_ && !isChoice_ && !hasSound_) Scene::Message("UIStoryAutoPlayCheckText");
}

void StoryText::PointAtSpeakers(const Step& step) {
  for (auto& who : step.Character)
    if (who.Light == "On" && !who.Position.empty())
      arrows_[static_cast<std::size_t>(ColumnOf(who.Position))]->object->SetActive(true);
}

void StoryText::Complete() {
  if (leadsOn_) return;
  writing_.Stop();
  SetComplete();
  message_->text = narration_->text = text_;
  narration_->color.a = 1;
}

void StoryText::SetComplete() {
  isComplete_ = true;
  nextMark_->object->SetActive(window_->object->IsActiveSelf() && !isChoice_);
}

void StoryText::Hide() {
  writing_.Stop();
  isComplete_ = true;
  leadsOn_ = false;
  text_.clear();
  for (SceneObject* part :
       {window_->object, speaker_->object, message_->object, narration_->object, voiceMark_->object, nextMark_->object})
    part->SetActive(false);
  for (auto& arrow : arrows_) arrow->object->SetActive(false);
  for (auto& portrait : portraits_) portrait->object->SetActive(false);
}

Task StoryText::CoType() {
  const bool isInWindow = window_->object->IsActiveSelf();
  TextMesh& mesh = isInWindow ? *message_ : *narration_;
  const auto pieces = PiecesOf(text_);
  narration_->color.a = 1;
  for (std::size_t i = 0; i < pieces.size(); ++i) {
    while (isPaused) co_await NextFrame();
    mesh.text = Begun(pieces, i + 1, isInWindow);
    if (!IsTag(pieces[i])) co_await Seconds(isInWindow ? PauseAfter(pieces[i]) : 0.025f);
  }
  if (!isInWindow) {
    co_await Seconds(2);
    while (isPaused) co_await NextFrame();
    isComplete_ = true;
    Scene::Message("UIMessageSkip");
    co_return;
  }
  SetComplete();
  co_await Seconds(1);
  if (!hasSound_) Scene::Message("UIStoryAutoPlayCheckText");
}

Task StoryText::CoAppear() {
  constexpr float seconds = 0.55f;
  narration_->text = text_;
  co_await Gradually(seconds, [this](float part) { narration_->color.a = part; });
  isComplete_ = true;
  if (!hasSound_) Scene::Message("UIStoryAutoPlayCheckNarration");
}
