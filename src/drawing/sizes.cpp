/*
 * Finds out how much room an object's own content takes, and notes in its Arrangement how to show
 * it: caption, broken text, scale, box or panel. OwnSize tries the kinds of content in a fixed
 * order: texts and badges, meters, signs, pictured texts, and a sprite only if nothing before it
 * had a height. TextSize and SpriteSize do the work for texts and sprites, and both ask IsLedOn,
 * so that the mark for going on appears only once. EmphasisOf expects the size that OwnSize
 * returned.
 */
#include "drawing/sizes.hpp"

#include <algorithm>
#include <cctype>
#include <cmath>
#include <utility>

#include "base/text.hpp"
#include "drawing/font.hpp"
#include "drawing/lines.hpp"
#include "drawing/picture_choice.hpp"
#include "drawing/pictures.hpp"
#include "drawing/theme.hpp"
#include "drawing/tiles.hpp"
#include "engine/caption.hpp"
#include "engine/control.hpp"
#include "engine/line_pieces.hpp"
#include "engine/text_mesh.hpp"
#include "framework/scene/scene.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/line_text.hpp"
#include "ui/lists/item_picture.hpp"
#include "ui/lists/marks.hpp"
#include "ui/lists/signs.hpp"
#include "ui/screen_anchor.hpp"
#include "ui/ui_balloon.hpp"
#include "ui/ui_button.hpp"
#include "ui/ui_meter.hpp"
#include "ui/ui_tutorial_message.hpp"
#include "ui/word_picture.hpp"

namespace {
using Theme::LetterHeight, Theme::LineHeight, Theme::IconSize;
constexpr float ItemSize = 64, LogoSize = 4, BarHeight = 14;
// The type of the meter is the index, so the order has to follow its values.
constexpr float BoldGauge = 1.3f, GaugeWidths[]{0.4f, 0.27f, 0.58f};  // of the player's HP and CP, and an enemy's HP
constexpr float Smallest = 0.85f;                                     // that words get before they are broken
constexpr float BackdropSize = 600;  // sprites of at least that height lie behind or before everything

// In steps: a clock should not shake the screen.
float Steady(float width) { return (std::floor(width / LetterHeight) + 1) * LetterHeight; }

// Breaks lines where they get longer than that, within a word if it would get much too small otherwise. Of one without
// end only the beginning is shown.
std::string Wrap(const std::string& text, float width) {
  const int most = static_cast<int>(2 * width / LetterHeight);
  // Spaces at the end of a line take no room. From a line of nothing but spaces npos + 1 = 0
  // leaves an empty text.
  const auto bare = [](const std::string& line) { return line.substr(0, line.find_last_not_of(' ') + 1); };
  std::string wrapped;
  for (auto& part : Split(text, "\n")) {
    std::string line;
    for (auto& piece : LinePieces(part)) {
      if (Length(piece) > most && TextWidth(piece) > 2 * width) piece = Substring(piece, 0, most) + "…";
      // A piece that is only a little too wide stays whole, and TextSize shrinks it later. For a
      // width of 100 the limit is about 117.6. Pieces with a tag are never cut here, as the cut
      // could go through the tag.
      if (TextWidth(bare(piece)) * Smallest > width && piece.find('<') == piece.npos) {
        const int half = (Length(piece) + 1) / 2;
        const std::string first = Substring(piece, 0, half);
        // The mask keeps the byte in the range that isalpha accepts, since char may be negative. A
        // hyphen follows only a letter.
        wrapped += line + (line.empty() ? "" : "\n") + first + (std::isalpha(first.back() & 0xFF) ? "-\n" : "\n");
        line.clear();
        // The first half was rounded up, so the same count is enough for the rest: 9 letters
        // become 5 and 4.
        piece = Substring(piece, half, half);
      }
      // The line so far is finished before a piece that no longer fits, and the piece begins the
      // next one.
      if (!line.empty() && TextWidth(bare(line + piece)) > width) wrapped += bare(std::exchange(line, "")) + "\n";
      line += piece;
    }
    wrapped += line + "\n";
  }
  // Each part added a line break, so there is one too many at the end.
  wrapped.pop_back();
  return wrapped;
}

// Somebody speaks, and a touch anywhere leads on.
bool IsLedOn(const SceneObject& text) {
  const SceneObject* around = text.Parent();
  const auto* balloon = around ? around->Get<UIBalloon>() : nullptr;
  // The text has to be the one that the balloon explains, or lie directly in a tutorial message.
  if (!around || !(balloon ? balloon->explain->object == &text : around->Get<UITutorialMessage>() != nullptr))
    return false;
  // The area to touch isn't within the balloon, so the children of the next two levels above are
  // searched for an active button.
  for (int i = 0; i < 2 && around->Parent(); ++i) {
    around = around->Parent();
    for (auto& part : around->Children())
      if (part->IsActive() && part->name.ends_with("Collision") && part->Get<UIButton>()) return true;
  }
  return false;
}

// The mesh keeps its own text. A changed one goes into the Arrangement, and the pointer follows
// whichever is to be shown.
Vec2 TextSize(const TextMesh& mesh, float width) {
  const std::string text = Trim(mesh.PlainText());
  if (text.empty()) return {};
  SceneObject::Arrangement& arranged = mesh.object->Arrange();
  arranged.caption = CaptionOfNumber(*mesh.object, text);
  const std::string* shown = &mesh.text;
  const float size = mesh.characterSize;
  // Only a text without a caption is broken. A number with its caption stays on its lines and is
  // made smaller if necessary. Wrap measures at ordinary size, hence the division.
  if (TextWidth(arranged.caption + text) * size > width && arranged.caption.empty())
    shown = &(arranged.text = Wrap(mesh.text, width / size));
  else if (mesh.text.ends_with('\n'))
    shown = &(arranged.text = arranged.caption + Trim(mesh.text));
  // May read the same string that it assigns to, which works because the right side is complete
  // before the assignment.
  if (IsLedOn(*mesh.object)) shown = &(arranged.text = Trim(*shown) + " <color=#80e8ff>▼</color>");
  Vec2 whole{Steady(TextWidth(arranged.caption + *shown)) * size,
             static_cast<float>(LineCount(*shown)) * LineHeight * mesh.lineSpacing * size};
  // Steady adds up to one letter height to a text of ordinary size, and this alone must not shrink
  // it.
  if (whole.x <= width + LetterHeight) return whole;
  // With room for 300, a text of 400 is scaled by 0.75 and fits. One of 900 stops at 0.5 and still
  // takes 450, so the result may be wider than asked.
  arranged.scale = std::max(width / whole.x, 0.5f);
  return whole * arranged.scale;
}

Vec2 SpriteSize(SceneObject& object, const Sprite& sprite) {
  SceneObject::Arrangement& arranged = object.Arrange();
  if (Lines::IsSized(object)) {
    auto [x, y, z] = object.localScale;
    // A scale of 1 counts as no size given: a height gets the usual one of a bar, while a width of
    // 1 means that the sprite takes no room.
    if (y == 1) arranged.size.y = y = BarHeight;
    return y >= BackdropSize || x == 1 ? Vec2() : Vec2{std::abs(x), std::abs(y)};
  }
  if (const auto* item = object.Get<ItemPicture>()) {
    if (item->GetPicture().target == ItemIconManager::TargetID::DropIconSmall) return {};  // it lies behind another
    const float side = object.name.starts_with("Child") ? 0.7f * IconSize : ItemSize;      // three fit below a chip
    return arranged.size = {side, side};
  }
  if (const Texture* texture = sprite.renderer->material.mainTexture)
    return arranged.size =
               Vec2{static_cast<float>(texture->width), static_cast<float>(texture->height)} * sprite.pixelRatio;
  if (object.name == "Logo") {
    arranged.caption = Caption(object);
    arranged.scale = LogoSize;
    return Vec2{TextWidth(arranged.caption), LineHeight} * LogoSize;
  }
  if (object.Parent() == &*Scene::scene->world2D && object.name != "BG") {
    arranged.isBox = true;
    arranged.caption = Caption(object);
    return arranged.size = {480, 200};
  }
  const auto* balloon = object.Get<PageNextIcon>() ? object.Parent()->Get<UIBalloon>() : nullptr;
  // TextSize adds the mark under the same condition. Change both together, or it is shown twice or
  // not at all.
  if (balloon && IsLedOn(*balloon->explain->object) && PictureChoice::OfIcon(object) == "pagenext")
    return {};  // the text ends with that mark
  // A frame or a background without its picture shows nothing by itself.
  auto* atlas = dynamic_cast<const AtlasSprite*>(&sprite);
  if (!atlas || atlas->atlasIdentifier.empty() || Tile::Of(object) ||
      Pictures::IsFrame(atlas->atlasIdentifier + " " + object.name) || PictureChoice::RepeatsItem(object))
    return {};
  const float side = Pictures::IsPerson(PictureChoice::OfIcon(object)) ? Theme::FaceSize : IconSize;
  return arranged.size = {side, side};
}
}  // namespace

float TextWidth(const std::string& text) {
  // Made at the first call and shared by all later ones.
  static Font font;
  float width = 0;
  // The widest line counts. It is measured at twice the letter height, which the division below
  // undoes.
  for (auto& line : Split(text, "\n")) width = std::max(width, font.Width(line, 2 * LetterHeight));
  return width / 2;
}

Vec2 OwnSize(SceneObject& object, float width) {
  Vec2 size;
  // With several texts the size of the last one counts.
  for (TextMesh* mesh : object.GetAll<TextMesh>()) size = TextSize(*mesh, width);
  if (const auto* badge = object.Get<Badge>(); badge && size.x > 0) {
    object.Arrange().scale = Theme::BadgeSize;
    size = Vec2{TextWidth(badge->PlainText()) + Theme::BadgeRoom * LetterHeight, LineHeight} * Theme::BadgeSize;
  }
  SceneObject::Arrangement& arranged = object.Arrange();
  if (auto* meter = object.Get<UIMeter>(); meter && meter->IsStarted() && !Lines::IsSized(object)) {
    const std::string number = meter->ShownText();
    arranged.caption = CaptionOfNumber(object, number);
    arranged.isPanel = true;
    const float text = number.empty() ? 0 : Steady(TextWidth(arranged.caption + number)) + LetterHeight;
    if (object.Parent()->Get<ScreenAnchor>()) {  // over the world
      const float whole = width * GaugeWidths[static_cast<std::size_t>(meter->type)];
      // Letters grow until the gauge has its width, but by no more than 1.3. For a gauge of 400, a
      // text of 200 gives 1.3 and a size of 307.7, which is 400 again when scaled. A text of 500
      // keeps scale 1 and widens the gauge.
      const float scale = arranged.scale = std::clamp(whole / text, 1.0f, BoldGauge);
      arranged.size = {std::max(text, whole / scale), LineHeight};
      return arranged.size * scale;
    }
    return arranged.size = {std::max(text, number.empty() ? 100.0f : 150.0f), LineHeight};
  }
  if (const auto* signs = object.Get<Signs>()) {
    // Rounds up, so a started line counts as a whole one. No signs give no lines and a size of
    // zero.
    const std::size_t count = signs->Pictures().size(), lines = (count + Signs::PerLine - 1) / Signs::PerLine;
    const Vec2 places{static_cast<float>(std::min(count, Signs::PerLine)), static_cast<float>(lines)};
    return arranged.size = places * (signs->size * Theme::SignSize);
  }
  if (auto* picture = object.Get<PicturedText>()) {
    const std::string text = picture->ShownText();
    arranged.caption = CaptionOfNumber(object, text);
    size = {TextWidth(arranged.caption + text) + LetterHeight / 2, LineHeight};
    const auto* word = object.Get<WordPicture>();
    if (word && !PictureChoice::OfWords(*word).empty()) size.y += Theme::WordPictureSize;  // above its words
    return size;
  }
  auto* sprite = object.Get<Sprite>();
  // A sprite that is fully transparent takes no room.
  return sprite && size.y == 0 && sprite->color.a > 0 ? SpriteSize(object, *sprite) : size;
}

float EmphasisOf(const SceneObject& object, Vec2 ownSize) {
  const auto* picture = object.Get<WordPicture>();
  // The first case that fits decides. A cheer grows towards a common width, so fewer letters mean
  // a larger scale, from 1.4 to 2.4.
  if (picture && picture->IsCheer())
    return std::clamp(Theme::CheerWidth / ownSize.x, 1.4f, 2.4f);  // short ones are loud
  // The exact comparison works because SpriteSize hands on that very constant for icons.
  if (object.Get<AtlasSprite>() && ownSize.y == IconSize && !object.Get<PageNextIcon>()) return Theme::LooseIconSize;
  if (object.Parent() && object.Parent()->Get<LineText>()) return Theme::NoticeSize;
  return object.Get<TextMesh>() && object.name.ends_with("Title") ? Theme::TitleSize : 1;
}

Vec2 ControlSize(Vec2 contents) {
  // Leaves one and a half gaps at each side and 0.8 above and below, but never goes under the
  // least size of a control.
  return {std::max(contents.x + 3 * Theme::Gap, Theme::ControlWidth),
          std::max(contents.y + 1.6f * Theme::Gap, Theme::ControlHeight)};
}
