#include "drawing/painter.hpp"

#include <algorithm>
#include <cmath>

#include "base/file.hpp"
#include "base/text.hpp"
#include "drawing/layout.hpp"
#include "drawing/solid.hpp"
#include "engine/application.hpp"
#include "engine/camera.hpp"
#include "engine/control.hpp"
#include "engine/device_notice.hpp"
#include "engine/input.hpp"
#include "engine/render.hpp"
#include "engine/scenes.hpp"
#include "engine/text_mesh.hpp"
#include "ui/collision_2d.hpp"

namespace {
constexpr float LetterHeight = 20, LineHeight = 24;
constexpr Color PanelColor{0.07f, 0.09f, 0.15f, 0.94f}, PanelEdge{0.3f, 0.42f, 0.6f, 1};

struct Shown {
  const SceneObject* object;
  Mat4 toWorld;
  float distance;
  int queue;
};

// A rectangle on the screen, for what faces the camera without a turn.
Rect OnScreen(const Mat4& toClip, Vec2 size, Rect view) {
  auto place = [&](float x, float y) {
    Vec3 clip = toClip.Point({x * size.x, y * size.y, 0});
    return Vec2{view.x + (clip.x + 1) / 2 * view.width, view.y + (clip.y + 1) / 2 * view.height};
  };
  Vec2 from = place(-0.5f, -0.5f), to = place(0.5f, 0.5f);
  return {std::min(from.x, to.x), std::min(from.y, to.y), std::abs(to.x - from.x), std::abs(to.y - from.y)};
}

class View {
 public:
  View(Canvas& canvas, Font& font, const Camera& camera)
      : canvas_(canvas),
        font_(font),
        camera_(camera),
        area_(Common(camera.PixelRect(), canvas.Area())),
        layers_(camera.cullingMask & (camera.isOrthographic ? Layers::All : Layers::Solid())),
        toCamera_(camera.WorldToCamera()),
        toClip_(camera.Projection() * toCamera_) {}

  void Draw() {
    for (auto* roots : {&Scenes::Roots(), &Scenes::Survivors()})
      for (auto& root : *roots) Collect(*root, Mat4());
    // The farthest first. Solid things hide what is behind them, so that the nearest ones save work.
    auto isBefore = [](const Shown& a, const Shown& b) {
      if (a.queue != b.queue) return a.queue < b.queue;
      return a.queue < Material::Transparent ? a.distance < b.distance : a.distance > b.distance + 1e-4f;
    };
    std::stable_sort(shown_.begin(), shown_.end(), isBefore);
    if (camera_.isOrthographic) {
      for (auto& shown : shown_) DrawFlat(shown);
      return;
    }
    canvas_.ClearDepth();
    SolidPainter solid(canvas_, camera_);
    for (auto& shown : shown_)
      if (auto* renderer = shown.object->Get<MeshRenderer>()) solid.Draw(*renderer, shown.toWorld);
  }

 private:
  void Collect(const SceneObject& object, const Mat4& parent) {
    if (!object.IsActive()) return;
    Mat4 toWorld = parent * Mat4::Place(object.localPosition + object.Arranged().offset, object.localRotation,
                                        object.localScale * object.Arranged().scale);
    if (layers_ & Layers::Bit(object.layer)) {
      auto* renderer = object.Get<MeshRenderer>();
      bool isSeen = (renderer && renderer->IsEnabled()) || object.Arranged().isPanel ||
                    !object.Arranged().caption.empty() || object.Get<TextMesh>() || object.Get<PicturedText>();
      if (isSeen)
        shown_.push_back(
            {&object, toWorld, -toCamera_.Point(toWorld.Point({})).z,
             renderer && !camera_.isOrthographic ? renderer->material.renderQueue : Material::Transparent});
    }
    if (object.Get<PicturedText>()) return;  // written instead
    for (auto& child : object.Children()) Collect(*child, toWorld);
  }

  void DrawFlat(const Shown& shown) {
    const SceneObject& object = *shown.object;
    const SceneObject::Arrangement& arranged = object.Arranged();
    Mat4 toClip = toClip_ * shown.toWorld;
    Rect clip = area_;
    if (arranged.clip.width > 0) {
      auto [x, y, width, height] = arranged.clip;
      clip = Common(clip, OnScreen(toClip_ * Mat4::Place({x + width / 2, y + height / 2, 0}, {}, {1, 1, 1}),
                                   {width, height}, area_));
      if (clip.width <= 0 || clip.height <= 0) return;
    }
    if (arranged.isPanel) {
      Rect panel = OnScreen(toClip, arranged.size, area_);
      canvas_.Rectangle(panel, PanelColor, clip);
      canvas_.Outline(panel, 1, PanelEdge, clip);
    }
    auto* renderer = object.Get<MeshRenderer>();
    auto* picture = object.Get<PicturedText>();
    if (renderer && renderer->IsEnabled() && (!picture || arranged.isPanel)) DrawMesh(*renderer, toClip, clip);
    float unit = std::abs(toClip.m[1][1]) * area_.height / 2;
    std::string caption = arranged.caption.empty() ? "" : "<color=#9fb4d0>" + arranged.caption + "</color>";
    auto texts = object.GetAll<TextMesh>();
    for (TextMesh* mesh : texts)
      Write(caption + mesh->text, mesh->color, mesh->characterSize * unit, mesh->lineSpacing, toClip, clip);
    if (picture) Write(caption + picture->ShownText(), {}, unit, 1, toClip, clip);
    if (texts.empty() && !picture) Write(arranged.caption, FadeOf(renderer), unit, 1, toClip, clip);
  }

  static Color FadeOf(const MeshRenderer* renderer) {
    return {1, 1, 1, renderer && !renderer->mesh.colors.empty() ? renderer->mesh.colors[0].a : 1};
  }

  void DrawMesh(const MeshRenderer& renderer, const Mat4& toClip, Rect clip) {
    const Mesh& mesh = renderer.mesh;
    const Texture* texture = renderer.material.mainTexture;
    if (texture && texture->pixels.empty()) texture = nullptr;
    Vec2 size = renderer.object->Arranged().size;
    if (!texture && mesh.vertices.size() == 4) {
      Color tint = mesh.colors.empty() ? Color() : mesh.colors[0] * renderer.material.color;
      Vec2 low{mesh.vertices[0].x, mesh.vertices[0].y}, high{mesh.vertices[3].x, mesh.vertices[3].y};
      Mat4 middle = Mat4::Place({(low.x + high.x) / 2 * size.x, (low.y + high.y) / 2 * size.y, 0}, {}, {1, 1, 1});
      Rect area = OnScreen(toClip * middle, {(high.x - low.x) * size.x, (high.y - low.y) * size.y}, area_);
      if (area.height < 2 || area.width < 2) return;  // nobody knows how large it is
      const bool isWhite = tint.r == 1 && tint.g == 1 && tint.b == 1, isPicture = isWhite && area.height > 60;
      if (isPicture && area.width >= area_.width) return;  // a background, or an area that only takes touches
      bool isPlaceholder = renderer.object->Arranged().isBox || isPicture;
      if (isWhite && !isPlaceholder) tint = {0.25f, 0.4f, 0.6f, tint.a};  // texts on it are white
      canvas_.Rectangle(area, isPlaceholder ? Color{tint.r * 0.3f, tint.g * 0.3f, tint.b * 0.35f, tint.a} : tint, clip);
      if (isPlaceholder) canvas_.Outline(area, 2, tint, clip);
      return;
    }
    std::vector<Canvas::Vertex> vertices;
    for (std::size_t i = 0; i < mesh.vertices.size(); ++i) {
      Vec3 place = mesh.vertices[i], at = toClip.Point({place.x * size.x, place.y * size.y, place.z});
      at.x = (area_.x + (at.x + 1) / 2 * area_.width) / canvas_.Area().width * 2 - 1;
      at.y = (area_.y + (at.y + 1) / 2 * area_.height) / canvas_.Area().height * 2 - 1;
      Color color = i < mesh.colors.size() ? mesh.colors[i] : Color();
      vertices.push_back(
          {{at.x, at.y, 0, 1}, i < mesh.uv.size() ? mesh.uv[i] : Vec2(), color * renderer.material.color});
    }
    canvas_.Triangles(vertices, mesh.triangles, {texture, clip});
  }

  void Write(const std::string& text, Color color, float unit, float spacing, const Mat4& toClip, Rect clip) {
    if (text.empty() || color.a <= 0) return;
    Rect place = OnScreen(toClip, {0, 0}, area_);
    auto lines = Split(text, "\n");
    float height = LetterHeight * unit, step = LineHeight * unit * spacing;
    float y = place.y + step * (static_cast<float>(lines.size()) - 1) / 2 - 0.36f * height;
    Color now = color;
    for (auto& line : lines) {
      float width = LineWidth(line) * height;
      font_.Write(canvas_, line, {place.x - width / 2, y}, height, now, color, clip);
      y -= step;
    }
  }

  static float LineWidth(std::string_view line) {
    float width = 0;
    while (!line.empty()) {
      auto open = line.find('<');
      auto close = open == line.npos ? open : line.find('>', open);
      bool isTag = close != line.npos && IsTextTag(line.substr(open + 1, close - open - 1));
      std::string_view plain = isTag ? line.substr(0, open) : close == line.npos ? line : line.substr(0, close + 1);
      for (char16_t unit : ToUtf16(plain)) width += AdvanceWidth(unit);
      line.remove_prefix(close == line.npos ? line.size() : close + 1);
    }
    return width;
  }

  Canvas& canvas_;
  Font& font_;
  const Camera& camera_;
  Rect area_;
  LayerMask layers_;
  Mat4 toCamera_, toClip_;
  std::vector<Shown> shown_;
};
}  // namespace

void Painter::Draw(Canvas& canvas) {
  canvas.Clear({18, 22, 34, 255});
  for (const Camera* camera : Camera::All()) View(canvas, font_, *camera).Draw();
  DrawDevice(canvas);
}

void Painter::DrawDevice(Canvas& canvas) {
  for (auto& notice : DeviceNotice::All()) DrawBox(canvas, notice.area, notice.text, "Click here to go on");
  if (ScreenKeyboard::IsOpen())
    DrawBox(canvas, KeyboardArea(), KeyboardText() + composition + "_",
            ScreenKeyboard::Options().isMultiline ? "Escape ends the text" : "Enter ends the text");
}

Rect Painter::KeyboardArea() {
  auto width = static_cast<float>(Screen::Width()), height = static_cast<float>(Screen::Height());
  return {width * 0.1f, height * 0.4f, width * 0.8f, height * 0.2f};
}

void Painter::DrawBox(Canvas& canvas, Rect area, const std::string& text, const std::string& hint) {
  canvas.Rectangle(area, PanelColor, canvas.Area());
  canvas.Outline(area, 2, {0.95f, 0.6f, 0}, canvas.Area());
  float letter = canvas.Area().height / 28;
  Vec2 place{area.x + letter, area.YMax() - 1.7f * letter};
  Color color;
  for (auto& line : Split(text, "\n")) {
    font_.Write(canvas, line, place, letter, color, {}, area);
    place.y -= 1.2f * letter;
  }
  color = PanelEdge;
  font_.Write(canvas, hint, {area.x + letter, area.y + 0.7f * letter}, letter * 0.7f, color, color, area);
}

bool SavePicture(const std::string& file) {
  Layout::Arrange();
  Canvas canvas(Screen::Width(), Screen::Height());
  Painter().Draw(canvas);
  return WriteFile(file, EncodePng(canvas.Picture()));
}
