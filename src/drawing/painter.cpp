/*
 * Paints a whole picture onto a canvas, one camera after the other. For each camera the active
 * objects of the scene trees are collected with their matrices, sorted, and then painted: flat and
 * by order alone for an orthographic camera, with depth and scenery for another. What a flat
 * object looks like follows from its components and from its arrangement, and what lies around it
 * (its panel, its button) is handed down the tree while collecting. Notices and the keyboard's box
 * come after the cameras and so cover them. Saving a picture arranges the layout first and logs
 * what the review finds.
 */
#include "drawing/painter.hpp"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>
#include <optional>
#include <tuple>

#include "base/file.hpp"
#include "base/log.hpp"
#include "base/text.hpp"
#include "drawing/layout.hpp"
#include "drawing/picture_choice.hpp"
#include "drawing/pictures.hpp"
#include "drawing/scenery.hpp"
#include "drawing/sizes.hpp"
#include "drawing/solid.hpp"
#include "drawing/theme.hpp"
#include "drawing/tiles.hpp"
#include "engine/application.hpp"
#include "engine/camera.hpp"
#include "engine/clock.hpp"
#include "engine/control.hpp"
#include "engine/device_notice.hpp"
#include "engine/input.hpp"
#include "engine/render.hpp"
#include "engine/scenes.hpp"
#include "engine/text_mesh.hpp"
#include "scenes/quest/announcement.hpp"
#include "ui/collision_2d.hpp"
#include "ui/floating.hpp"
#include "ui/line_text.hpp"
#include "ui/lists/item_picture.hpp"
#include "ui/lists/marks.hpp"
#include "ui/lists/place_picture.hpp"
#include "ui/lists/reward_item.hpp"
#include "ui/lists/signs.hpp"
#include "ui/screen_anchor.hpp"
#include "ui/ui_common_button.hpp"
#include "ui/ui_meter.hpp"
#include "ui/ui_scroll.hpp"
#include "ui/ui_scroll_bar.hpp"
#include "ui/ui_slider.hpp"
#include "ui/ui_toggle_button.hpp"
#include "ui/ui_tutorial_guide.hpp"
#include "ui/word_picture.hpp"

namespace {
using Theme::LetterHeight, Theme::LineHeight;

constexpr char Cursor[] = "|";
constexpr float OutlinedSize = 0.045f;  // of letters, in parts of the screen

// A thing to be painted, with what it has from those above it in the tree. Its pointers are
// borrowed from the scene, so the list may not outlive the drawing for which it was filled.
struct Shown {
  const SceneObject* object;
  Mat4 toWorld;
  // Along the view of the camera, growing away from it.
  float distance;
  int queue;
  std::optional<Rect> panel;  // around it, on the screen
  const UIButton* button;     // that it lies on
};

// A rectangle on the screen, for what faces the camera without a turn.
Rect OnScreen(const Mat4& toClip, Vec2 size, Rect view) {
  // Clip coordinates from -1 to 1 become places in the view: in one that is 800 wide and begins at
  // 100, a clip x of 0.5 lands at 100 + 0.75 * 800 = 700. With a size of zero both corners fall
  // together, which is how callers ask where the middle of an object is.
  auto place = [&](float x, float y) {
    Vec3 clip = toClip.Point({x * size.x, y * size.y, 0});
    return Vec2{view.x + (clip.x + 1) / 2 * view.width, view.y + (clip.y + 1) / 2 * view.height};
  };
  // Two opposite corners are enough without a turn. A negative scale swaps them, and the minimum
  // and the absolute values keep the rectangle upright then.
  Vec2 from = place(-0.5f, -0.5f), to = place(0.5f, 0.5f);
  return {std::min(from.x, to.x), std::min(from.y, to.y), std::abs(to.x - from.x), std::abs(to.y - from.y)};
}

// What one camera sees. Made for a single drawing: the list is filled but not emptied, so a second
// Draw on the same View would paint its things twice.
class View {
 public:
  // An orthographic camera keeps all layers of its own mask, another one only those of them that
  // count as solid. The area is cut to the canvas; it is the outermost clip and also the room into
  // which clip coordinates are spread.
  View(Canvas& canvas, Font& font, Review* review, const Camera& camera)
      : canvas_(canvas),
        font_(font),
        review_(review),
        camera_(camera),
        area_(Common(camera.PixelRect(), canvas.Area())),
        layers_(camera.cullingMask & (camera.isOrthographic ? Layers::All : Layers::Solid())),
        toCamera_(camera.WorldToCamera()),
        toClip_(camera.Projection() * toCamera_) {}

  void Draw() {
    for (auto* roots : {&Scenes::Roots(), &Scenes::Survivors()})
      for (auto& root : *roots) Collect(*root, Mat4(), {}, nullptr);
    // The farthest first. Solid things hide what is behind them, so that the nearest ones save work.
    auto isBefore = [](const Shown& a, const Shown& b) {
      // The queue goes before the distance, so that solid things form one unbroken run at the
      // beginning of the list, which is split further below.
      if (a.queue != b.queue) return a.queue < b.queue;
      return a.queue < Material::Transparent ? a.distance < b.distance : a.distance > b.distance + 1e-4f;
    };
    // Has to be stable: things at the same distance keep the order in which they were collected, a
    // parent before its children. Otherwise a plate could cover the text that lies on it.
    std::stable_sort(shown_.begin(), shown_.end(), isBefore);
    if (camera_.isOrthographic) {
      for (auto& shown : shown_) DrawFlat(shown);
      return;
    }
    // What this camera sees has to cover what earlier ones have painted, however near that was, so
    // the old depths are dropped but not the colours.
    canvas_.ClearDepth();
    Scenery& around = Scenery::Around();
    const Eye eye = Eye::Of(camera_);
    const Air air = Air::Current(around.Haze());
    const bool isFirst = &camera_ == Camera::All().front();  // others look at something before it
    if (isFirst) around.DrawFar(canvas_, eye, air);
    SolidPainter painter(canvas_, eye, air);
    const auto draw = [&](const Shown& shown) {
      if (auto* renderer = shown.object->Get<MeshRenderer>())
        painter.Draw(renderer->mesh, renderer->material, shown.toWorld);
    };
    // The first thing that is not solid. The scenery's own things go in between the two runs,
    // because what is transparent has to blend with all that stands behind it; the dust comes last
    // for the same reason.
    const auto solid = std::ranges::find_if(shown_, [](auto& shown) { return shown.queue >= Material::Transparent; });
    std::for_each(shown_.begin(), solid, draw);
    if (isFirst) around.DrawThings(painter, eye);
    std::for_each(solid, shown_.end(), draw);
    if (isFirst) around.DrawDust(painter, eye);
  }

 private:
  // Goes down the tree, parents first. Panel and button are handed over by value, so that what one
  // child sets for its own children doesn't reach its siblings. An inactive object hides all that
  // is below it.
  void Collect(const SceneObject& object, const Mat4& parent, std::optional<Rect> panel, const UIButton* button) {
    if (!object.IsActive()) return;
    // The layout's offset and scale are only added here, on top of the object's own place, and
    // children inherit them through the matrix.
    Mat4 toWorld = parent * Mat4::Place(object.localPosition + object.Arranged().offset, object.localRotation,
                                        object.localScale * object.Arranged().scale);
    // A window that has closed. What is in it may be as large as it likes, even without end.
    if (camera_.isOrthographic && toWorld.Direction(Up) == Vec3()) return;
    // The layer decides about this object alone. Its children are visited in any case, as they may
    // lie on other layers.
    if (layers_ & Layers::Bit(object.layer)) {
      auto* renderer = object.Get<MeshRenderer>();
      const SceneObject::Arrangement& arranged = object.Arranged();
      bool isSeen = (renderer && renderer->IsEnabled()) || arranged.isPanel || arranged.isShade ||
                    !arranged.picture.empty() || !object.Arranged().caption.empty() || object.Get<TextMesh>() ||
                    object.Get<PicturedText>();
      // The camera looks along its negative z, hence the minus. Under an orthographic camera all
      // things get the same queue, so that only their distance and the order of the tree count.
      if (isSeen)
        shown_.push_back({&object, toWorld, -toCamera_.Point(toWorld.Point({})).z,
                          renderer && !camera_.isOrthographic ? renderer->material.renderQueue : Material::Transparent,
                          panel, button});
    }
    // Such a text paints its words and pictures itself in DrawWords. Going on to its children
    // would paint them a second time.
    if (object.Get<PicturedText>()) return;
    // Set only after the object itself has been listed: a panel is listed with the panel around
    // it, not with itself, and a button likewise with a button above it. DrawBehind relies on this
    // to tell an outer panel from a row within one.
    if (object.Arranged().isPanel) panel = OnScreen(toClip_ * toWorld, object.Arranged().size, area_);
    if (const auto* own = object.Get<UIButton>()) button = own;
    for (auto& child : object.Children()) Collect(*child, toWorld, panel, button);
  }

  // Paints one object from the back to the front: shade, plate, outline, frame, mesh, texts, and a
  // caption last. The steps have no depth to sort them, so each covers the ones before it.
  void DrawFlat(const Shown& shown) {
    const SceneObject& object = *shown.object;
    const SceneObject::Arrangement& arranged = object.Arranged();
    Mat4 toClip = toClip_ * shown.toWorld;
    Rect clip = area_;
    // This clip is given in world coordinates from its lower left corner, so it goes through the
    // camera's matrix and not through the object's. OnScreen wants a middle: x = 2 with a width of
    // 6 is placed at 5 and reaches from 2 to 8 again. A width of 0 means that there is no clip.
    if (arranged.clip.width > 0) {
      auto [x, y, width, height] = arranged.clip;
      clip = Common(clip, OnScreen(toClip_ * Mat4::Place({x + width / 2, y + height / 2, 0}, {}, {1, 1, 1}),
                                   {width, height}, area_));
      // Scrolled out of sight, so that neither its mesh nor its texts need work.
      if (clip.width <= 0 || clip.height <= 0) return;
    }
    if (arranged.isShade) canvas_.Rectangle(area_, Theme::Shade, area_);
    const Rect frame = OnScreen(toClip, arranged.size, area_);
    if (arranged.isPanel) {
      DrawBehind(shown, frame, clip);
      DrawOutline(object, frame, clip);
    }
    if (object.Get<ItemPicture>()) DrawFrame(object, frame, clip);
    auto* renderer = object.Get<MeshRenderer>();
    auto* picture = object.Get<PicturedText>();
    // A pictured text paints its own content further below. Its mesh is only wanted where it
    // serves as the plate behind that.
    if (renderer && renderer->IsEnabled() && (!picture || arranged.isPanel))
      DrawMesh(*renderer, toClip, clip, shown.button);
    const float unit = UnitOf(toClip);
    const bool isOnButton = object.Parent() && object.Parent()->Get<UIButton>();
    // A caption before a value is paler than the value. On a button or a gauge it keeps the colour
    // of the text. An empty caption has to stay empty, without tags, because Write leaves out only
    // a text without any characters.
    std::string caption = arranged.caption.empty() || object.Get<UIMeter>() || isOnButton
                              ? arranged.caption
                              : "<color=#a9c0e0>" + arranged.caption + "</color>";
    auto texts = object.GetAll<TextMesh>();
    for (TextMesh* mesh : texts) {
      if (shown.panel && IsTitle(*mesh, shown.button)) DrawTitleLine(mesh->PlainText(), toClip, *shown.panel, clip);
      const float size = mesh->characterSize * unit;
      Color color = ColorOf(*mesh, shown.button);
      if (const auto* badge = dynamic_cast<const Badge*>(mesh)) color = DrawBadge(*badge, toClip, clip);
      // The band is as wide as the widest line. Its height is 1.6 letters for the first line plus
      // one line height for each break: with letters of 30 and lines of 40, two lines need 48 + 40
      // = 88.
      if (dynamic_cast<const Announcement*>(mesh)) {
        const std::string text = mesh->PlainText();
        const float letter = LetterHeight * size, width = WidthOf(text, letter),
                    further = static_cast<float>(std::ranges::count(text, '\n')) * LineHeight * size,
                    height = 1.6f * letter + further;
        const Rect middle = OnScreen(toClip, {0, 0}, area_);
        DrawBand({middle.x - width / 2, middle.y - height / 2, width, height},
                 mesh->isCheer ? Theme::Title : mesh->color, clip);
      }
      // The deep colour goes below. Gild then covers the upper half of the same letters, so it has
      // to come after Write.
      if (mesh->isCheer) color = {Theme::CheerDepth.r, Theme::CheerDepth.g, Theme::CheerDepth.b, color.a};
      Write(object, arranged.text.empty() ? caption + mesh->text : arranged.text, color, size, mesh->lineSpacing,
            toClip, clip);
      if (mesh->isCheer) Gild(mesh->text, LetterHeight * size, OnScreen(toClip, {0, 0}, area_), color.a, clip);
    }
    if (picture) DrawWords(object, caption, shown.button, toClip, clip);
    // The picture stands at the left, in the middle of the height, and is faint while the toggle
    // is off.
    if (auto* toggle = object.Get<UIToggleButton>()) {
      const Rect all = OnScreen(toClip, arranged.size, area_);
      DrawPicture(
          arranged.picture,
          {all.x, all.y + (all.height - Theme::IconSize * unit) / 2, Theme::IconSize * unit, Theme::IconSize * unit},
          toggle->bEnable ? 1 : 0.4f, clip);
    }
    // The caption of a button stands beside its picture.
    const bool hasPicture = object.Get<Control>() && !arranged.picture.empty();
    // Makes room for the picture by half its size: with icons of 40 the caption moves 20 to the
    // right, or 20 down if the picture stands above it. This is in the object's own units, as the
    // matrix scales it afterwards.
    const Vec3 aside = !hasPicture       ? Vec3()
                       : arranged.isLeft ? Vec3{Theme::IconSize / 2, 0, 0}
                                         : Vec3{0, -Theme::IconSize / 2, 0};
    const Mat4 middle = toClip * Mat4::Place(aside, {}, {1, 1, 1});
    // Where there is a text, the caption has already been written in front of it.
    if (texts.empty() && !picture)
      Write(object, arranged.caption, On(object.Get<UIButton>(), FadeOf(renderer)), unit, 1, middle, clip);
  }

  // Of a reward: a little larger than its picture.
  void DrawFrame(const SceneObject& picture, Rect area, Rect clip) {
    // The parent may hold several item pictures. Only the one that the reward itself names gets
    // the frame, and only while the frame is active.
    const auto* reward = picture.Parent() ? picture.Parent()->Get<RewardItem>() : nullptr;
    if (!reward || reward->picture->object != &picture || !reward->frame->object->IsActive()) return;
    const ItemPicture& frame = *reward->frame;
    // A negative edge lets Inner grow the area: one that is 64 wide gains 2 on each side and
    // becomes 68.
    area = Inner(area, -area.width / 32);
    if (!frame.IsDrawn()) return DrawRimmed(area, Tile::OfDrop(frame.GetPicture().icon), clip);
    std::vector<Canvas::Vertex> corners;
    for (const Vec2 part : {Vec2{0, 0}, {1, 0}, {0, 1}, {1, 1}}) {
      corners.push_back(At({area.x + part.x * area.width, area.y + part.y * area.height}, {}));
      corners.back().uv = part;
    }
    canvas_.Triangles(corners, std::array{0, 1, 2, 1, 3, 2}, {frame.icon->renderer->material.mainTexture, clip});
  }

  // The first case that fits decides, so their order matters. A gauge gets its track before
  // anything else is asked. A thing inside a panel gets the plate of a row, but a scroll in there
  // gets nothing. Without a panel around it, a clipped thing is a row as well, and what remains is
  // a panel of its own.
  void DrawBehind(const Shown& shown, Rect panel, Rect clip) {
    const SceneObject& object = *shown.object;
    if (const auto* meter = object.Get<UIMeter>())
      DrawTrack(panel, meter->Trail(), clip);
    else if (object.Get<Announcement>() || Tile::Of(object))
      return;  // it has a band or a plate of its own
    else if (object.Get<LineText>())
      DrawBand(panel, Theme::Title, clip, 1);  // it lies over the footer
    else if ((object.Get<ScreenAnchor>() && !object.GetBelow<UIScroll>()) || IsBareText(shown))
      DrawOver(panel, object.Get<TextMesh>(), clip);
    else if (shown.panel ? !object.Get<UIScroll>() : object.Arranged().clip.width > 0)
      canvas_.Plate(panel, 6, Theme::Row, Theme::Row, clip);
    else if (!shown.panel)
      DrawPanel(panel, clip);
  }

  void DrawWords(const SceneObject& object, const std::string& caption, const UIButton* button, const Mat4& toClip,
                 Rect clip) {
    // Signs take the place of the words altogether.
    if (const auto* signs = object.Get<Signs>())
      return DrawSigns(*signs, OnScreen(toClip, object.Arranged().size, area_), IsBack(button) ? 0.5f : 1, clip);
    const float unit = UnitOf(toClip);
    const std::string words = object.Get<PicturedText>()->ShownText();
    const auto* word = object.Get<WordPicture>();
    const auto* number = object.Get<AtlasNumber>();
    const std::string picture = word ? PictureChoice::OfWords(*word) : "";
    const bool isPictured = !picture.empty(), isCheer = word && word->IsCheer();
    const float alpha = button ? button->GetColor().a : 1;
    const Rect middle = OnScreen(toClip, {0, 0}, area_);
    if (isPictured) {  // above its words
      const float size = Theme::WordPictureSize * unit;
      // Picture and words together stay around the middle. With a picture of 100 and a line of 20,
      // the picture reaches from -40 to 60 and the line, whose middle is put at -50 below, from
      // -60 to -40: they touch without overlapping.
      const Rect place{middle.x - size / 2, middle.y - size / 2 + LineHeight * unit / 2, size, size};
      if (isCheer) DrawRays(place, 0.95f, Theme::CheerDepth, clip);
      DrawPicture(picture, place, alpha, clip);
    }
    const Mat4 below = toClip * Mat4::Place({0, isPictured ? -Theme::WordPictureSize / 2 : 0, 0}, {}, {1, 1, 1});
    const Color own = number ? number->color : Color();
    Write(object, caption + words, isCheer ? Theme::CheerDepth : On(button, {own.r, own.g, own.b, alpha}), unit, 1,
          below, clip);
    if (isCheer) Gild(words, LetterHeight * unit, OnScreen(below, {0, 0}, area_), 1, clip);
  }

  void DrawSigns(const Signs& signs, Rect area, float alpha, Rect clip) {
    const auto& pictures = signs.Pictures();
    // Fewer signs than a full line share the whole width and so become larger.
    const float side = area.width / static_cast<float>(std::min(pictures.size(), Signs::PerLine));
    for (std::size_t i = 0; i < pictures.size(); ++i) {
      const Vec2 place{static_cast<float>(i % Signs::PerLine), static_cast<float>(i / Signs::PerLine + 1)};
      const Rect box{area.x + place.x * side, area.YMax() - place.y * side, side, side};
      DrawPicture(pictures[i], Inner(box, side / 16), alpha, clip);
      if (static_cast<int>(i) == signs.Framed()) canvas_.Outline(box, 2, Outline::Gold, clip);
    }
  }

  static bool IsFloating(const SceneObject& object) {
    // The object itself counts too. At the root the search ends with null, which becomes false.
    const SceneObject* above = &object;
    while (above && !above->Get<Floating>()) above = above->Parent();
    return above;
  }

  // A title that stands free before the landscape.
  static bool IsBareText(const Shown& shown) {
    return !shown.panel && shown.object->Get<TextMesh>() && shown.object->Arranged().clip.width == 0;
  }

  void DrawOutline(const SceneObject& object, Rect area, Rect clip) {
    const auto* outline = object.Get<Outline>();
    if (!outline || outline->color.a <= 0) return;
    canvas_.Outline({area.x - 3, area.y - 3, area.width + 6, area.height + 6}, 2, outline->color, clip);
  }

  // The glow of a rare item that is seen large, and the frame of one that is marked.
  void DrawSetting(const SceneObject& object, Rect area, Rect clip) {
    const auto* item = object.Get<ItemPicture>();
    // Only where the item takes more than a fifth of the camera's height: above 144 of 720.
    // Callers paint this before the picture, so that the rays stay behind it. In a clipped list
    // they are shorter.
    if (item && item->GetRarity() > 0 && area.height > area_.height / 5)
      DrawRays(area, object.Arranged().clip.width > 0 ? 0.6f : 0.95f, Theme::OfRarity(item->GetRarity()), clip);
    DrawOutline(object, area, clip);
  }

  // What can't be pressed steps back.
  static bool IsBack(const UIButton* button) {
    // A plain grey below white means that it can't be pressed: (0.5, 0.5, 0.5) is back, while (1,
    // 1, 1) and a tint such as (1, 0.8, 0.8) are not.
    const Color face = button ? button->GetColor() : Color();
    return face.r == face.g && face.g == face.b && face.r < 1;
  }
  static Color On(const UIButton* button, Color color) {
    const float part = IsBack(button) ? 0.6f : 1;
    return {part * color.r, part * color.g, part * color.b, color.a};
  }

  // Titles stand out.
  static bool IsTitle(const TextMesh& mesh, const UIButton* button) {
    // The name alone isn't enough: a title with a colour of its own keeps that. The alpha is
    // compared with itself, so that a white title still counts while it fades.
    return !button && mesh.object->name.ends_with("Title") && mesh.color == Color{1, 1, 1, mesh.color.a};
  }
  static Color ColorOf(const TextMesh& mesh, const UIButton* button) {
    return IsTitle(mesh, button) ? Color{Theme::Title.r, Theme::Title.g, Theme::Title.b, mesh.color.a}
                                 : On(button, mesh.color);
  }

  // Behind what is new, which never gets so faint that it seems to be disabled. Answers the colour of its letters.
  Color DrawBadge(const Badge& badge, const Mat4& toClip, Rect clip) {
    const std::string text = badge.PlainText();
    // Squeezes a pulse between 0 and 1 into 0.75 to 1: an alpha of 0.2 gives the tick 0.8.
    const float alpha = 0.75f + badge.color.a / 4;
    // A negative alpha hides the badge. The colour goes back as it is, and Write leaves out what
    // has no alpha.
    if (text.empty() || badge.color.a < 0) return badge.color;
    if (text == "✓") return {Theme::Done.r, Theme::Done.g, Theme::Done.b, alpha};
    const float letter = LetterHeight * badge.characterSize * UnitOf(toClip),
                width = font_.Width(text, letter) + Theme::BadgeRoom * letter, height = 1.25f * letter;
    const Rect middle = OnScreen(toClip, {0, 0}, area_),
               area{middle.x - width / 2, middle.y - height / 2, width, height};
    // The pulse lightens the usual plate by a quarter at most. A plate with a colour of its own
    // doesn't pulse.
    const Color light = badge.plate.value_or(Lerp(Theme::News, {}, 0.25f * badge.color.a));
    DrawPlate(area, height / 2, light, badge.plate.value_or(Theme::News), Lerp(light, {}, 0.4f), clip);
    return {1, 1, 1, 1};
  }

  float WidthOf(const std::string& text, float letter) {
    float width = 0;
    for (auto& line : Split(text, "\n")) width = std::max(width, font_.Width(line, letter));
    return width;
  }

  // Below a title, brightest in its middle.
  void DrawTitleLine(const std::string& title, const Mat4& toClip, Rect panel, Rect clip) {
    if (title.empty()) return;
    const float unit = UnitOf(toClip), letter = LetterHeight * unit;
    const Rect middle = OnScreen(toClip, {0, 0}, area_);
    // Two letters longer than the title at either side, but no longer than the nearer edge of the
    // panel allows, so that the line stays symmetrical around the title. It lies 0.62 line heights
    // below the middle of a single line and 1.12 below that of two.
    const float half = std::min(
                    {WidthOf(title, letter) / 2 + 2 * letter, middle.x - panel.x, panel.x + panel.width - middle.x}),
                below = 0.12f + static_cast<float>(1 + std::ranges::count(title, '\n')) / 2;
    constexpr int steps = 12;
    constexpr Color part{Theme::Title.r, Theme::Title.g, Theme::Title.b, 0.1f};
    // Twelve faint strips of growing length lie on top of each other. The middle gets all of them,
    // which with usual blending covers 1 - 0.9^12, about 0.72, while the outermost twelfth gets
    // only 0.1.
    for (int i = 1; i <= steps; ++i) {
      const float reach = half * static_cast<float>(i) / steps;
      canvas_.Rectangle(
          {middle.x - reach, middle.y - below * LineHeight * unit, 2 * reach, std::max(1.6f * unit, 1.0f)}, part, clip);
    }
  }

  // The upper half of large letters shines.
  void Gild(const std::string& words, float height, Rect middle, float alpha, Rect clip) {
    Color color{Theme::Cheer.r, Theme::Cheer.g, Theme::Cheer.b, alpha};
    // The start of the letters has to be that of Write, 0.36 of their height below the middle, or
    // the halves would not meet. The clip begins at the middle and cuts off what is lower.
    font_.Write(canvas_, words, {middle.x - font_.Width(words, height) / 2, middle.y - 0.36f * height}, height, color,
                color, Common(clip, {clip.x, middle.y, clip.width, clip.height}));
  }

  // Turns slowly behind a picture that is a reason for joy.
  void DrawRays(Rect around, float share, Color color, Rect clip) {
    constexpr int count = 14;
    const float reach = share * std::max(around.width, around.height), part = 2 * std::numbers::pi_v<float> / count;
    const Vec2 middle{around.x + around.width / 2, around.y + around.height / 2};
    // Once around in a minute. The remainder falls from a full circle back to zero, which looks
    // the same, and it is taken before the conversion to float, so that the turn stays smooth when
    // the clock has run for long.
    const auto turn = static_cast<float>(std::fmod(Clock::Now(), 60.0)) * 2 * std::numbers::pi_v<float> / 60;
    std::vector<Canvas::Vertex> vertices;
    std::vector<int> corners;
    const auto add = [&](float angle, float distance, float alpha) {
      corners.push_back(static_cast<int>(vertices.size()));
      vertices.push_back(At({middle.x + std::sin(angle) * distance, middle.y + std::cos(angle) * distance},
                            {color.r, color.g, color.b, alpha}));
    };
    for (int i = 0; i < count; ++i) {
      const float angle = part * static_cast<float>(i);
      // The wide wedges touch each other and make a glow of three quarters of the reach. The
      // narrow ones are half as wide, leave gaps, reach further and turn the other way. Both fade
      // from 0.7 in the middle to nothing at the end.
      for (const auto& [start, width, length] :
           {std::tuple{angle - turn, part, 0.75f}, {angle + turn, part / 2, 1.0f}}) {
        add(0, 0, 0.7f);
        add(start, reach * length, 0);
        add(start + width, reach * length, 0);
      }
    }
    canvas_.Triangles(vertices, corners, {.clip = clip, .isLight = true});
  }

  static Color FadeOf(const MeshRenderer* renderer) {
    return {1, 1, 1, renderer && !renderer->mesh.colors.empty() ? renderer->mesh.colors[0].a : 1};
  }

  // Pixels for one unit of the object. Clip space is 2 high, hence the half: a factor of 0.01 on a
  // height of 1000 gives 5. The absolute value ignores a mirrored axis.
  float UnitOf(const Mat4& toClip) const { return std::abs(toClip.m[1][1]) * area_.height / 2; }

  void DrawPlate(Rect area, float round, Color top, Color bottom, Color edge, Rect clip) {
    const auto [x, y, width, height] = area;
    if (top.a < edge.a) {  // what lies behind shines through: lines are enough, and stay open at the corners
      canvas_.Plate(area, round, top, bottom, clip);
      for (Rect line :
           {Rect{x + round, y, width - 2 * round, 1}, Rect{x + round, y + height - 1, width - 2 * round, 1},
            Rect{x, y + round, 1, height - 2 * round}, Rect{x + width - 1, y + round, 1, height - 2 * round}})
        canvas_.Rectangle(line, edge, clip);
      return;
    }
    if (edge.a > 0) {
      // The inside will be covered anyway, so four strips are enough. They overlap in the corners,
      // which goes unseen only because the edge is opaque, and the plate must be opaque too, as
      // the hollow middle would show through it.
      if (edge.a == 1 && top.a == 1 && height > 2 * round)  // only what stays in sight
        for (Rect part : {Rect{x, y, width, round}, Rect{x, y + height - round, width, round}, Rect{x, y, 2, height},
                          Rect{x + width - 2, y, 2, height}})
          canvas_.Plate(area, round, edge, edge, Common(clip, part));
      else
        canvas_.Plate(area, round, edge, edge, clip);
      // The plate lies one pixel inside its edge, and its round is smaller by the same pixel, so
      // that the edge stays equally wide around the corners.
      area = {area.x + 1, area.y + 1, area.width - 2, area.height - 2};
    }
    canvas_.Plate(area, round - 1, top, bottom, clip);
  }

  static Rect Inner(Rect area, float edge) {
    // A negative edge makes the area larger. The width ends at 0 because the lost part of a gauge
    // may be empty: with a trail of 0 and an edge of 2 it would be -4.
    return {area.x + edge, area.y + edge, std::max(area.width - 2 * edge, 0.0f), area.height - 2 * edge};
  }

  // A plate whose edge tells something.
  void DrawRimmed(Rect area, const Tile& tile, Rect clip) {
    constexpr float edge = 2;
    canvas_.Plate(area, Theme::ControlRound, tile.edge, tile.edge, clip);
    canvas_.Plate(Inner(area, edge), Theme::ControlRound - edge, tile.inner, tile.outer, clip);
  }

  // Of a gauge. What it has just lost shines.
  void DrawTrack(Rect area, float trail, Rect clip) {
    DrawPlate(area, area.height / 2, Theme::Track, Theme::Track, Theme::Edge, clip);
    // Painted up to the old value. The bar of the gauge is a later step of the same object and
    // covers what is still there, so that only the difference stays in sight.
    const Rect lost = Inner({area.x, area.y, area.width * trail, area.height}, 2);
    canvas_.Plate(lost, lost.height / 2, Theme::Lost, Lerp(Theme::Lost, {0, 0, 0}, 0.3f), clip);
  }

  // Behind what lies over the world, and fades with it.
  void DrawOver(Rect area, const TextMesh* text, Rect clip) {
    Color color = Theme::Over;
    if (text) color.a *= text->color.a;
    canvas_.Plate(area, 8, color, color, clip);
  }

  // Behind a notice, with a bright line above and below. Fades to both sides.
  void DrawBand(Rect area, Color edge, Rect clip, float strength = 0.85f) {
    // Fades over three heights at each side: a band 40 high goes on for 120 to the left and to the
    // right.
    const float fade = 3 * area.height;
    const auto draw = [&](float low, float high, Color color) {
      std::vector<Canvas::Vertex> vertices;
      for (const auto& [x, alpha] :
           {std::pair{area.x - fade, 0.0f}, {area.x, 1.0f}, {area.XMax(), 1.0f}, {area.XMax() + fade, 0.0f}})
        for (const float y : {low, high}) vertices.push_back(At({x, y}, {color.r, color.g, color.b, color.a * alpha}));
      // The corners come in pairs, low and high, at four places from left to right. Each two
      // neighbouring pairs make two triangles, three fields in all.
      canvas_.Triangles(vertices, std::array{0, 1, 2, 1, 3, 2, 2, 3, 4, 3, 5, 4, 4, 5, 6, 5, 7, 6}, {.clip = clip});
    };
    const float line = std::max(area.height / 24, 1.0f);
    draw(area.y, area.YMax(), {Theme::Panel.r, Theme::Panel.g, Theme::Panel.b, strength});
    draw(area.y, area.y + line, edge);
    draw(area.YMax() - line, area.YMax(), edge);
  }

  Canvas::Vertex At(Vec2 place, Color color) const {
    // Relative to the whole canvas and not to the camera's area, since OnScreen has already added
    // the start of that. On a canvas 1920 wide, 480 becomes -0.5.
    const Rect all = canvas_.Area();
    return {{place.x / all.width * 2 - 1, place.y / all.height * 2 - 1, 0, 1}, {}, color};
  }

  // Of the 2D UI: very wide screens go on at its sides, where they may be covered.
  float RoomWidth() const { return std::min(area_.width, 2 * area_.height); }

  void DrawPanel(Rect area, Rect clip) {
    // Within two pixels of the full room, to allow for rounding. Such a strip is then stretched
    // over the whole area, has no round corners and throws no shadow.
    const bool isStrip = area.width >= RoomWidth() - 2;  // a header or footer
    if (isStrip) area = {area_.x, area.y, area_.width, area.height};
    const float round = isStrip ? 0 : Theme::PanelRound;
    if (!isStrip) canvas_.Shadow(area, round, 12, clip);
    if (isStrip)
      canvas_.Plate(area, round, Theme::PanelTop, Theme::Panel, clip);
    else
      DrawPlate(area, round, Theme::PanelTop, Theme::Panel, Theme::Rim, clip);
    // The line belongs on the side of the content: a strip at the bottom of the screen has it on
    // its upper edge, others on their lower one.
    const float line = isStrip && area.y <= 1 ? area.YMax() - 1 : area.y;
    if (isStrip) canvas_.Rectangle({area.x, line, area.width, 1}, Theme::Edge, clip);
  }

  // In the colour of what it is for, unless its sprite shows that it is chosen, held or disabled.
  void DrawButton(const SceneObject& object, Rect area, Color tint, float unit, Rect clip) {
    // The plate may be a child of the control. Purpose, item and view are then those of its
    // parent.
    const SceneObject* control = object.Get<UIButton>() || !object.Parent() ? &object : object.Parent();
    const bool isWhite = tint.r == 1 && tint.g == 1 && tint.b == 1;
    const auto* item = control->GetBelow<ItemPicture>();
    const bool isUsual =
        (tint.r == UICommonButton::UsualColor.r && tint.g == UICommonButton::UsualColor.g) || (isWhite && !item);
    const bool isGrey = tint.r == tint.g && tint.g == tint.b;
    // With controls of 50 pixels, a height of 100 is above 85 and makes a card, and a width below
    // 160 makes this card a slot.
    const bool isCard = area.height > 1.7f * Theme::ControlHeight * unit;
    const bool isSlot = isCard && area.width < 1.6f * area.height;
    const bool isEmpty = isSlot && !item && (isWhite || isUsual);
    // From the special to the general: white cards and slots of the usual colour are quiet, so
    // that their content stands out; other usual buttons show their purpose; a grey tint darkens
    // the quiet colour; and another tint is kept, only a little deeper.
    Color color = (isWhite && isCard) || (isUsual && isSlot) ? Theme::Quiet
                  : isUsual ? Theme::ColorOf(control->Get<UIButton>() ? control->Get<UIButton>()->GetPurpose()
                                                                      : UIButton::Purpose::Ordinary)
                  : isGrey  ? Color{Theme::Quiet.r * tint.r, Theme::Quiet.g * tint.g, Theme::Quiet.b * tint.b}
                            : Color{tint.r * 0.85f, tint.g * 0.85f, tint.b * 0.85f};
    if (object.Arranged().clip.width > 0) color = Lerp(color, Theme::Row, isUsual ? 0.4f : 0.25f);  // among many
    // A grey tint below white gets no light at the top, which makes the button look flat.
    const Color light = Lerp(color, {}, isGrey && tint.r < 1 ? 0 : 0.16f), dark = Lerp(color, {0, 0, 0}, 0.22f);
    auto faded = [&tint](Color from) { return Color{from.r, from.g, from.b, from.a * tint.a}; };
    const float round = Theme::ControlRound * unit;
    if (object.Get<UISlider>()) {  // the way of its knob
      // The object is the knob and moves, but its way must stand still, so the knob's own shift is
      // taken off: at 30 units and 2 pixels per unit the middle of the way is 60 pixels to the
      // left of it. The way is longer by the knob's width and holds it at both ends.
      const float middle = area.x + area.width / 2 - object.localPosition.x * unit,
                  way = Theme::SliderWay * unit + area.width;
      canvas_.Plate({middle - way / 2, area.y + area.height * 0.3f, way, area.height * 0.4f}, area.height * 0.2f,
                    Theme::Track, Theme::Track, clip);
    }
    if (tint.a > 0.9f) canvas_.Shadow(area, round, 4, clip);
    if (item && item->GetRarity() > 0) {  // a frame that tells how rare it is
      const Color rarity = Theme::OfRarity(item->GetRarity());
      const float frame = 2 * unit;
      // Larger than the button by the width of the frame and painted first, so that only a rim of
      // light around the frame remains.
      if (const auto* glow = control->GetBelow<ChipRarityEffect>(); glow && glow->Light() > 0) {
        const Color light{rarity.r, rarity.g, rarity.b, 0.8f * glow->Light()};
        canvas_.Plate(Inner(area, -frame), round + frame, light, light, clip);
      }
      canvas_.Plate(area, round, faded(Lerp(rarity, dark, 0.2f)), faded(Lerp(rarity, dark, 0.5f)), clip);
      canvas_.Plate({area.x + frame, area.y + frame, area.width - 2 * frame, area.height - 2 * frame}, round - frame,
                    faded(light), faded(Lerp(dark, rarity, 0.3f)), clip);
    } else if (isEmpty) {  // as if it were hollow
      DrawPlate(area, round, faded(Theme::Panel), faded(Theme::Row), faded(Theme::Rim), clip);
    } else {
      DrawPlate(area, round, faded(light), faded(dark), faded(Lerp(color, {}, 0.35f)), clip);
    }
    if (const auto* view = control->Get<PlacePicture>(); view && !view->name.empty())
      DrawView(*view, Inner(area, 3 * unit), color, tint.a, clip);
    const std::string picture = object.Arranged().picture;
    if (picture.empty()) return;
    const float larger = isEmpty ? 1.5f : 1.2f;
    // At the left the picture grows with the button, but within limits: with a usual size of 40, a
    // height of 60 gives 40, one of 90 gives 46.8 and one of 120 gives 48. A low button limits it
    // to its height less 4.
    const float usual = Theme::IconSize * unit,
                size = object.Arranged().isLeft
                           ? std::clamp(0.52f * area.height, std::min(usual, area.height - 4), 1.2f * usual)
                           : std::min(larger * usual, area.height - 4);
    // Above the caption the picture begins at half the height, as DrawFlat moves the caption down
    // from there.
    const Rect middle{area.x + (area.width - size) / 2, area.y + area.height / 2, size, size},
        left{area.x + 8 * unit, area.y + (area.height - size) / 2, size, size};
    DrawPicture(picture, object.Arranged().isLeft ? left : middle, tint.a * (isGrey && tint.r < 1 ? 0.4f : 1), clip);
  }

  // Darker and in the colour of its button where the texts begin.
  void DrawView(const PlacePicture& view, Rect area, Color color, float alpha, Rect clip) {
    Scenery::ShowBand(canvas_, view.name, view.entry, area, alpha, clip);
    const Color dark = Lerp(color, {0, 0, 0}, 0.65f);
    const auto corner = [&](float x, float y, float shade) {
      return At({x, y}, {dark.r, dark.g, dark.b, shade * alpha});
    };
    constexpr float start = 0.85f, end = 0.15f;
    const std::array corners{corner(area.x, area.y, start), corner(area.x, area.YMax(), start),
                             corner(area.XMax(), area.y, end), corner(area.XMax(), area.YMax(), end)};
    canvas_.Triangles(corners, std::array{0, 1, 2, 1, 3, 2}, {.clip = clip});
  }

  void DrawPicture(std::string_view name, Rect area, float alpha, Rect clip) {
    // Pictures are square and take the shorter side, 400 at most: in an area of 600 by 300 one of
    // 300 stands 150 from the left. The size is also what the picture is asked for, so that it
    // isn't stretched by more than the fraction that is cut off.
    const float size = std::min({area.width, area.height, 400.0f});
    if (size < 4) return;
    const Rect place{area.x + (area.width - size) / 2, area.y + (area.height - size) / 2, size, size};
    canvas_.Copy(place, Pictures::Get(name, static_cast<int>(size)), alpha, clip);
  }

  // Around the whole control that the guide means, or a finger that points at a place of the screen.
  void DrawMark(const UITutorialGuideCursor& cursor, const Mat4& toClip) {
    // Without a target there is nothing to frame. The finger is moved down by half its height, so
    // that its upper edge touches the place.
    if (!cursor.target) {
      const float size = 2 * Theme::ControlHeight;
      const Rect place = OnScreen(toClip, {size, size}, area_);
      return DrawPicture("fingertip", {place.x, place.y - place.height / 2, place.width, place.height}, 1, area_);
    }
    const auto* control = cursor.target->GetBelow<Control>();
    const Rect area = control ? control->Area() : OnScreen(toClip, {Theme::ControlHeight, Theme::ControlHeight}, area_);
    if (area.width <= 0) return;
    // Clipped only by the camera's area, so that a list around the control doesn't cut the mark.
    canvas_.Outline({area.x - 4, area.y - 4, area.width + 8, area.height + 8}, 3, Theme::Mark, area_);
  }

  void DrawGauge(Rect area, Color tint, Rect clip) {
    constexpr float brightest = 0.5f;  // its text is white
    const float light = 0.3f * tint.r + 0.59f * tint.g + 0.11f * tint.b;
    // Mixing with black lowers the brightness in proportion and keeps the hue: yellow (1, 1, 0)
    // has 0.89, is taken times 0.56 and ends at 0.5. Darker tints stay as they are.
    if (light > brightest) tint = Lerp({0, 0, 0, tint.a}, tint, brightest / light);
    const Rect bar = Inner(area, 2), gloss{bar.x + bar.height / 4, bar.y + 0.55f * bar.height,
                                           bar.width - bar.height / 2, 0.35f * bar.height};
    canvas_.Plate(bar, bar.height / 2, Lerp(tint, {}, 0.15f), Lerp(tint, {0, 0, 0}, 0.25f), clip);
    canvas_.Plate(gloss, gloss.height / 2, {1, 1, 1, 0.3f}, {1, 1, 1, 0.05f}, clip);
  }

  // One that nobody has drawn: what it is tells how it looks.
  void DrawRectangle(const MeshRenderer& renderer, const Mat4& toClip, Rect clip, const UIButton* button) {
    // Goes through the possible meanings from the particular to the general and leaves at the
    // first that fits. Later cases rely on the earlier ones having been ruled out, so they can't
    // change places freely. Expects four corners, which DrawMesh has checked.
    const SceneObject& object = *renderer.object;
    const Texture* texture = renderer.material.mainTexture;
    const Vec2 size = object.Arranged().size;
    const Mesh& mesh = renderer.mesh;
    Color tint = mesh.colors.empty() ? Color() : mesh.colors[0] * renderer.material.color;
    // Opposite corners, in parts of the size. They may cover only a piece of the object: from -0.5
    // to 0.1 of a width of 200 is 120 wide, with its middle at -40.
    const Vec2 low{mesh.vertices[0].x, mesh.vertices[0].y}, high{mesh.vertices[3].x, mesh.vertices[3].y};
    Mat4 middle = Mat4::Place({(low.x + high.x) / 2 * size.x, (low.y + high.y) / 2 * size.y, 0}, {}, {1, 1, 1});
    Rect area = OnScreen(toClip * middle, {(high.x - low.x) * size.x, (high.y - low.y) * size.y}, area_);
    if (area.height < 2 || area.width < 2 || tint.a <= 0) return;  // nobody knows how large it is
    const bool isWhite = tint.r == 1 && tint.g == 1 && tint.b == 1;
    const bool isHigh = area.height >= area_.height - 1;
    // What fills the room of the 2D UI is meant to fill the screen, so on very wide ones it is
    // stretched to the whole area.
    if (isHigh && area.width >= RoomWidth() - 1 && area.width < area_.width) area = area_;  // landscapes and masks
    if (const Tile* ground = PictureChoice::GroundOf(object)) return DrawRimmed(area, *ground, clip);
    if (object.Arranged().isBox) return DrawButton(object, area, tint, UnitOf(toClip), clip);
    if (isWhite && !texture && isHigh && area.width < RoomWidth() / 2) return;  // a frame at the side
    // A background, or an area that only takes touches.
    if ((isWhite || texture) && area.width >= RoomWidth() - 1) {
      if (!texture) return;
      Scenery::Show(canvas_, texture->name, {area.x + area.width / 2, area.y + area.height / 2}, tint.a, clip,
                    !object.Arranged().picture.empty());
      // A dark tint of a landscape becomes a black veil over it: if the brightest part is 0.6, the
      // veil has an alpha of 0.4.
      const Color shade{0, 0, 0, tint.a * (1 - std::max({tint.r, tint.g, tint.b}))};
      if (shade.a > 0) canvas_.Plate(area, 0, shade, shade, clip);
      return;
    }
    if (object.Get<UIMeter>()) return DrawGauge(area, isWhite ? Theme::Gauge : tint, clip);
    if (object.Get<UIButton>()) return DrawButton(object, area, tint, UnitOf(toClip), clip);
    if (object.Get<UIScrollBar>()) {
      // More red than blue tells that it is being held, and then it shows its own tint.
      const bool isHeld = tint.r > tint.b;
      const Color color = isHeld ? tint : Color{Theme::Label.r, Theme::Label.g, Theme::Label.b, tint.a};
      const Rect bar{area.x + area.width / 4, area.y, area.width / 2, area.height};
      return canvas_.Plate(bar, bar.width / 2, color, color, clip);
    }
    const std::string picture = object.Arranged().picture;
    DrawSetting(object, area, clip);
    // The picture chosen by the layout goes before the texture, whose name is only the second
    // choice.
    if (!picture.empty() || texture)
      return DrawPicture(picture.empty() ? texture->name : picture, area, tint.a * (IsBack(button) ? 0.5f : 1), clip);
    if (isWhite && area.height > 60) return DrawPicture(object.name, area, tint.a, clip);
    const bool isMask = area.width >= area_.width;
    // White becomes (0.25, 0.4, 0.6), and grey the same in proportion. Black stays black, and a
    // mask over the full width keeps its colour.
    if (!isMask && tint.r == tint.g && tint.g == tint.b && tint.r > 0)  // white or grey: texts on it are white
      tint = {0.25f * tint.r, 0.4f * tint.r, 0.6f * tint.r, tint.a};
    const bool isDark = std::max({tint.r, tint.g, tint.b}) < 0.25f;
    if (isDark && !isMask && tint.a == 1 && area.height > area_.height / 7)  // behind what somebody says
      return DrawPlate(area, Theme::PanelRound, Lerp(tint, Theme::PanelTop, 0.6f), tint, Theme::Rim, clip);
    const float round = isMask ? 0 : std::min(area.height / 2, 6.0f);
    canvas_.Plate(area, round, tint, tint, clip);
  }

  // Between the corners of its sprite, which may have been moved.
  void DrawTile(const Tile& tile, const Mesh& mesh, Vec2 size, const Mat4& toClip, Rect clip) {
    const Color tint = mesh.colors.empty() ? Color() : mesh.colors[0];
    const Rect area = OnScreen(toClip, size, area_);
    if (std::min(area.width, area.height) < 2 || tint.a <= 0) return;
    if (tile.outline.empty()) {
      const float round = std::min({area.width / 2, area.height / 2, Theme::PanelRound});
      return DrawPlate(area, round, tile.inner * tint, tile.outer * tint, tile.edge * tint, clip);
    }
    const auto paint = [&](float part, Color inner, Color outer) {
      const auto at = [&](Vec2 place, Color color) {
        // The outline is given from -0.5 to 0.5 and is spread between the four corners of the
        // mesh, first along x and then along y, so that it follows corners that have been moved.
        const Vec3 low = Lerp(mesh.vertices[0], mesh.vertices[1], place.x + 0.5f),
                   high = Lerp(mesh.vertices[2], mesh.vertices[3], place.x + 0.5f);
        const Vec3 point = Lerp(low, high, place.y + 0.5f),
                   seen = toClip.Point({point.x * size.x, point.y * size.y, 0});
        return At({area_.x + (seen.x + 1) / 2 * area_.width, area_.y + (seen.y + 1) / 2 * area_.height}, color * tint);
      };
      std::vector<Canvas::Vertex> vertices{at({}, inner)};
      std::vector<int> corners;
      const int count = static_cast<int>(tile.outline.size());
      for (int i = 0; i < count; ++i) {
        vertices.push_back(at(tile.outline[static_cast<std::size_t>(i)] * part, outer));
        // A fan around the middle, which is vertex 0. The remainder closes it: with four points
        // the last triangle is 0, 4, 1.
        corners.insert(corners.end(), {0, i + 1, (i + 1) % count + 1});
      }
      canvas_.Triangles(vertices, corners, {.clip = clip});
    };
    const bool hasEdge = tile.edge.a > 0;
    if (hasEdge) paint(1, tile.edge, tile.edge);
    // Shrinks the inside towards the middle so that the edge painted before stays visible: with a
    // shorter side of 80 the factor is 0.95, which leaves 2 pixels at each side.
    paint(hasEdge ? 1 - 4 / std::min(area.width, area.height) : 1, tile.inner, tile.outer);
  }

  void DrawMesh(const MeshRenderer& renderer, const Mat4& toClip, Rect clip, const UIButton* button) {
    const Mesh& mesh = renderer.mesh;
    constexpr int shapeSize = 96;
    const SceneObject& object = *renderer.object;
    const Texture* texture = renderer.material.mainTexture;
    // Shapes come as a picture of a fixed size and are then treated like a texture that has been
    // loaded, with the mesh deciding how they are stretched.
    if (!texture && Pictures::IsShape(object.Arranged().picture))
      texture = &Pictures::Get(object.Arranged().picture, shapeSize);
    // A texture without pixels counts as not drawn. Its name can still tell DrawRectangle what to
    // show.
    const bool isDrawn = texture && !texture->pixels.empty();
    if (auto* cursor = object.Parent() ? object.Parent()->Get<UITutorialGuideCursor>() : nullptr)
      return DrawMark(*cursor, toClip);
    Vec2 size = object.Arranged().size;
    // Ready pixels go before a tile, and a tile before the guess from four corners. What is left
    // is a mesh with pixels, or one of another form that is painted in plain colours.
    if (const Tile* tile = isDrawn ? nullptr : Tile::Of(object)) return DrawTile(*tile, mesh, size, toClip, clip);
    if (!isDrawn && mesh.vertices.size() == 4) return DrawRectangle(renderer, toClip, clip, button);
    if (isDrawn)
      DrawSetting(object, OnScreen(toClip, size, area_), clip);
    else
      texture = nullptr;
    std::vector<Canvas::Vertex> vertices;
    for (std::size_t i = 0; i < mesh.vertices.size(); ++i) {
      Vec3 place = mesh.vertices[i], at = toClip.Point({place.x * size.x, place.y * size.y, place.z});
      // First into the camera's area and then into the canvas, which may be larger.
      at.x = (area_.x + (at.x + 1) / 2 * area_.width) / canvas_.Area().width * 2 - 1;
      at.y = (area_.y + (at.y + 1) / 2 * area_.height) / canvas_.Area().height * 2 - 1;
      Color color = (i < mesh.colors.size() ? mesh.colors[i] : Color()) * renderer.material.color;
      if (!isDrawn && color == Color{1, 1, 1, color.a})  // a frame that nobody has drawn, as around the screen
        color = {Theme::Track.r, Theme::Track.g, Theme::Track.b, color.a};
      vertices.push_back({{at.x, at.y, 0, 1}, i < mesh.uv.size() ? mesh.uv[i] : Vec2(), color});
    }
    canvas_.Triangles(vertices, mesh.triangles, {texture, clip});
  }

  void Write(const SceneObject& object, const std::string& text, Color color, float unit, float spacing,
             const Mat4& toClip, Rect clip) {
    if (text.empty() || color.a <= 0) return;
    // Has to be asked before the colour is softened, because it judges the colour as it was given.
    const bool isSwallowed = IsSwallowed(object, text, color);
    color = Theme::Softened(color);
    Rect place = OnScreen(toClip, {0, 0}, area_);
    auto lines = Split(text, "\n");
    const float smallest = Theme::SmallestLetters(Theme::PictureHeight());
    float height = LetterHeight * unit;
    // Letters are raised to the smallest readable size, unless the widest line would then stick
    // out of the first collision shape around them: in that case the text is left out. The shape
    // is measured with the camera's matrix alone, not with that of the text.
    if (height < smallest && IsFloating(object)) {  // far away: readable, or only a picture
      const auto* around = object.Parent() ? object.Parent()->Get<UI2D>() : nullptr;
      const auto shape = around && !around->collisionArray.empty() ? around->collisionArray[0] : nullptr;
      if (shape && WidestOf(lines, smallest) > shape->GetCollisionRect().width * UnitOf(toClip_)) return;
      height = smallest;
    }
    // Follows the height that was settled above, so that enlarged letters keep their distance.
    const float step = height * LineHeight / LetterHeight * spacing;
    // The first line, of which the others go down. With three lines and a step of 20 its middle is
    // 20 above the place. Letters start 0.36 of their height below their middle.
    float y = place.y + step * (static_cast<float>(lines.size()) - 1) / 2 - 0.36f * height;
    Color now = color;
    // Texts that are more than half faded are not reviewed. The area is estimated from the same
    // numbers as the lines below: 0.9 of the height for one line and a step more for each further
    // one.
    if (review_ && color.a > 0.5f) {
      const float width = WidestOf(lines, height);
      const float tall = step * static_cast<float>(lines.size() - 1) + 0.9f * height;
      review_->Add(object, text, {place.x - width / 2, place.y - tall / 2, width, tall}, height, clip);
    }
    // Lines at the left share this edge, but the block as a whole is still centred around its
    // place.
    const float left = place.x - WidestOf(lines, height) / 2;
    if (isSwallowed)
      canvas_.Plate({left - height / 3, place.y - step / 2, 2 * (place.x - left + height / 3), step}, step / 3,
                    Theme::Track, Theme::Track, clip);
    for (auto& line : lines) {
      const Vec2 start{object.Arranged().isLeft ? left : place.x - font_.Width(line, height) / 2, y};
      const float shade = std::max(1.0f, height / 18);
      font_.Shade(canvas_, line, {start.x + shade, start.y - shade}, height, 0.55f * color.a, clip);
      // The shade above went to the lower right. Large letters get the other three diagonals as
      // well, which makes an outline: on a screen 1000 high this begins above 45 pixels.
      if (height > OutlinedSize * Screen::Height())
        for (const Vec2 way : {Vec2{-1, -1}, {-1, 1}, {1, 1}})
          font_.Shade(canvas_, line, start + way * shade, height, 0.55f * color.a, clip);
      font_.Write(canvas_, line, start, height, now, color, clip);
      y -= step;
    }
  }

  // A deep colour can't be read on that of a button.
  static bool IsSwallowed(const SceneObject& object, std::string_view text, Color color) {
    // Pure red has a brightness of 0.3 and a strongest part of 1, so it is both deep and vivid.
    // Dark grey isn't vivid, and yellow isn't deep. A red tag at the beginning is asked for
    // separately, since the colour given here doesn't know of it.
    const bool isDeep = 0.3f * color.r + 0.59f * color.g + 0.11f * color.b < 0.45f;
    const bool isVivid = std::max({color.r, color.g, color.b}) > 0.7f;
    return ((isDeep && isVivid) || text.starts_with("<color=\"red\"")) && object.Parent() &&
           object.Parent()->Get<UIButton>();
  }

  float WidestOf(const std::vector<std::string>& lines, float height) {
    float width = 0;
    for (auto& line : lines) width = std::max(width, font_.Width(line, height));
    return width;
  }

  Canvas& canvas_;
  Font& font_;
  // May be null: then texts are painted without being noted.
  Review* review_;
  const Camera& camera_;
  Rect area_;
  LayerMask layers_;
  // Members are made in this order, and the second is computed from the first.
  Mat4 toCamera_, toClip_;
  std::vector<Shown> shown_;
};
}  // namespace

namespace {
// Where no letters can be drawn, a picture of them says why.
void AskForAFont(Canvas& canvas) {
  constexpr std::string_view rows[]{"### #   #  #### #####  ###  #     #         ###     #####  ###  #   # #####",
                                    " #  ##  # #       #   #   # #     #        #   #    #     #   # ##  #   #  ",
                                    " #  # # #  ###    #   ##### #     #        #####    ####  #   # # # #   #  ",
                                    " #  #  ##     #   #   #   # #     #        #   #    #     #   # #  ##   #  ",
                                    "### #   # ####    #   #   # ##### #####    #   #    #      ###  #   #   #  "};
  const Rect screen = canvas.Area();
  // Whole pixels, so that the dots join without gaps. The panel goes from dot 10 to dot 89 of a
  // hundred and leaves two dots free above and below the five rows.
  const float dot = std::floor(screen.width / 100);
  Vec2 place{dot * 12, screen.height / 2 + dot * 3};
  canvas.Rectangle({place.x - 2 * dot, place.y - 6 * dot, 79 * dot, 9 * dot}, Theme::Panel, screen);
  for (const std::string_view row : rows) {
    for (std::size_t i = 0; i < row.size(); ++i)
      if (row[i] == '#') canvas.Rectangle({place.x + dot * static_cast<float>(i), place.y, dot, dot}, {}, screen);
    place.y -= dot;
  }
}
}  // namespace

void Painter::Draw(Canvas& canvas, Review* review) {
  const auto& cameras = Camera::All();
  // A first camera with depth paints its own far scenery. Without one the ground would stay empty,
  // so a landscape is laid down before any camera paints.
  if (cameras.empty() || cameras.front()->isOrthographic)  // the others paint all that they see
    Scenery::Show(canvas, Scenes::ActiveName() == "TitleScene" ? Scenery::Title : "Menu",
                  {canvas.Area().width / 2, canvas.Area().height / 2}, 1, canvas.Area());
  for (const Camera* camera : Camera::All()) View(canvas, font_, review, *camera).Draw();
  DrawDevice(canvas);
  if (!font_.HasLetters()) AskForAFont(canvas);
}

void Painter::DrawDevice(Canvas& canvas) {
  for (auto& notice : DeviceNotice::All()) {
    // Cuts the kind off the front: "(Note) Saved" is shown as "Saved". Without such a beginning
    // the text stays whole.
    const auto kind = notice.text.find(") ");  // for the terminal
    DrawBox(canvas, notice.area, notice.text.substr(kind == notice.text.npos ? 0 : kind + 2), "Touch to close");
  }
  if (!ScreenKeyboard::IsOpen()) return;
  const std::string text = KeyboardText();
  // The cursor is kept as a distance from the end: with 10 letters and 3 behind it, it stands at
  // 7. If the text has become shorter than that, it stands at the beginning.
  const int cursor = std::max(Length(text) - behindCursor, 0);
  DrawBox(canvas, KeyboardArea(),
          Substring(text, 0, cursor) + composition + Cursor + Substring(text, cursor, behindCursor),
          ScreenKeyboard::Options().isMultiline ? "Escape ends the text" : "Enter ends the text");
}

Rect Painter::KeyboardArea() {
  auto width = static_cast<float>(Screen::Width()), height = static_cast<float>(Screen::Height());
  return {width * 0.1f, height * 0.4f, width * 0.8f, height * 0.2f};
}

void Painter::DrawBox(Canvas& canvas, Rect area, const std::string& text, const std::string& hint) {
  const Rect inner{area.x + 1, area.y + 1, area.width - 2, area.height - 2};
  canvas.Shadow(area, Theme::PanelRound, 12, canvas.Area());
  canvas.Plate(area, Theme::PanelRound, Theme::Edge, Theme::Edge, canvas.Area());
  canvas.Plate(inner, Theme::PanelRound - 1, Theme::PanelTop, Theme::Panel, canvas.Area());
  const float letter = static_cast<float>(Theme::PictureHeight()) / 28, step = 1.2f * letter;
  // Long lines are broken. Where there are too many, those around the cursor are seen.
  std::vector<std::string> lines;
  std::size_t first = 0;
  // The lines that fit above the hint, but at least one. With letters of 30 the step is 36, and a
  // box 200 high has (200 - 66) / 36 = 3.7, so room for 3.
  const auto room = static_cast<std::size_t>(std::max((area.height - 2.2f * letter) / step, 1.0f));
  for (std::string& line : Split(text, "\n")) {
    // Runs at least once, so that an empty line still takes its place.
    do {
      const int all = Length(line);
      // Takes at least one letter even if the box is too narrow for it. Otherwise the line would
      // not get shorter and the loop would not end.
      int length = std::min(all, 1);
      while (length < all && font_.Width(Substring(line, 0, length + 1), letter) <= area.width - 2 * letter) ++length;
      // Looks one letter beyond the edge, so that a space right behind the last fitting word
      // counts. With room for four letters, "ab cd" becomes "ab " and "cd". A space at the very
      // beginning is no place to break, and a word without one is cut where the room ends.
      if (length < all)  // between words, if there are several
        if (const auto space = Substring(line, 0, length + 1).rfind(' '); space != line.npos && space > 0)
          length = Length(std::string_view(line).substr(0, space + 1));
      lines.push_back(Substring(line, 0, length));
      line = Substring(line, length, all);
      // Makes the cursor's line the last visible one: as the fifth line with room for 2, the view
      // begins at index 3.
      if (lines.back().find(Cursor) != std::string::npos && lines.size() > room) first = lines.size() - room;
    } while (!line.empty());
  }
  Vec2 place{area.x + letter, area.YMax() - 1.7f * letter};
  Color color;
  for (std::size_t i = first; i < std::min(lines.size(), first + room); ++i, place.y -= step)
    font_.Write(canvas, lines[i], place, letter, color, {}, area);
  color = Theme::Label;
  font_.Write(canvas, hint, {area.x + letter, area.y + 0.7f * letter}, letter * 0.7f, color, color, area);
}

bool SavePicture(const std::string& file) {
  // Comes first, as painting reads the arrangement from the objects.
  Layout::Arrange();
  Canvas canvas(Screen::Width(), Screen::Height());
  Review review;
  Painter().Draw(canvas, &review);
  // Faults are only logged. The picture is still written, and the answer tells only how that went.
  for (auto& fault : review.Faults()) LogError(file + ": " + fault);
  return WriteFile(file, EncodePng(canvas.Picture()));
}
