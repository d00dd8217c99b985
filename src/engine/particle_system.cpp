/*
 * Turns a list of layers into two meshes each frame, one for light and one for what covers. Hardly
 * anything about a piece is stored: its place, size and colour follow anew from the age of the
 * effect, its seed and its number, so a frame can be drawn from the age alone. The exception is
 * the path of the object or blade, which Remember records in a ring and Past reads back. The
 * renderers come from OnBuilt, the layers from Show; Restart then resets the age and reserves
 * room. From there on OnLateFrame ages the effect, extends the path and lets Draw hand each layer
 * to the method for its kind, which writes through a Pen.
 */
#include "engine/particle_system.hpp"

#include <algorithm>
#include <cmath>
#include <memory>

#include "engine/camera.hpp"
#include "engine/clock.hpp"
#include "engine/render.hpp"
#include "engine/texture.hpp"

namespace {
using Layer = ParticleLayer;
// Texels along one side of a cell. Pen::Add derives its inset from it too, so both follow a change
// here.
constexpr int CellSize = 128;

// How bright a cell is. Its middle is 0, its edges are 1 away. Ribbons run to the right, rings have their outer side on
// top.
float Brightness(Layer::Cell cell, float x, float y) {
  // In the corners of a cell away reaches 1.41. Clamping rest to 0 keeps round pictures from
  // showing the square they are drawn in.
  const float away = std::sqrt(x * x + y * y), rest = std::max(1 - away, 0.0f);
  const float along = (x + 1) / 2, across = (y + 1) / 2;
  // 1 on the line, falling evenly to 0 at width on both sides: 0.1 away with a width of 0.4 gives
  // 0.75. The width must be above 0, hence the 0.01 that some cases add.
  const auto line = [](float distance, float width) { return std::max(1 - std::abs(distance) / width, 0.0f); };
  switch (cell) {
    case Layer::Glow: return rest * rest;
    case Layer::Core: return std::min(2 * rest * rest + 0.6f * line(away, 0.35f), 1.0f);
    case Layer::Star: {
      const float cross = std::min(std::abs(x), std::abs(y)), slant = std::abs(std::abs(x) - std::abs(y));
      return rest * std::min(line(cross, 0.1f * rest + 0.01f) + 0.5f * line(slant, 0.1f * rest + 0.01f) + rest, 1.0f);
    }
    case Layer::Smoke: {
      // A sine within a sine bends the waves, so no grid shows. Both terms of the result shrink
      // with rest, which takes the smoke to 0 at its rim.
      const float waves = std::sin(7 * x + 2 * std::sin(5 * y)) * std::sin(6 * y + 2 * std::sin(4 * x));
      return 1.6f * rest + 0.35f * waves * rest;
    }
    case Layer::Rim: return line(y - 0.4f, 0.5f) + 0.12f * (y + 1);  // brightest near the outer side
    case Layer::Edge:                                                // from its tail to its tip, brightest outside
      return std::min(1.4f * along, 1.0f) * (0.2f + 0.8f * across * across + line(across - 0.92f, 0.1f)) *
             std::min({8 * (1 - along), 8 * (1 - across), 1.0f});
    case Layer::Band:  // from its tip to its tail
      return (1 - along) * (0.08f + 0.6f * across * across * across + 0.4f * line(across - 0.92f, 0.08f));
    case Layer::Flame: {  // wide and bright where it begins, in tongues where it ends
      const float waves = 0.75f + 0.25f * std::sin(9 * x + 3 * std::sin(4 * y)) * std::sin(7 * y);
      const float width = std::sqrt(std::min(6 * along, 1.0f)) * (1 - 0.6f * along * along);
      return 1.8f * line(y, width + 0.01f) * waves * std::min(1.6f * (1 - along), 1.0f);
    }
    // The sum is 2 in the middle and is cut to 1 by DrawSheet, which gives a solid core: 0.15 from
    // the middle it is still 1.22, at 0.3 it is 0.49.
    case Layer::Beam: return line(y, 1) * line(y, 1) + line(y, 0.3f);
    case Layer::Ray: return 1.2f * (line(y, 1) * line(y, 1) + line(y, 0.3f)) * std::min(3 * along, 1.0f) * (1 - along);
    case Layer::Wind: {  // streaks that run around
      // The three parts stay between 0 and 1 together. They change quickly across the cell and
      // slowly along it, and that makes streaks.
      const float waves = 0.5f + 0.3f * std::sin(11 * y + 1.5f * std::sin(2 * x)) + 0.2f * std::sin(23 * y - 2 * x);
      return 1.2f * waves * std::min({4 * across, 2.5f * (1 - across), 1.0f});
    }
    case Layer::Shield: {  // a pane between bright edges
      const float edge = std::max(std::abs(x), std::abs(y));
      const float pattern = std::max(line(std::abs(x) - std::abs(y), 0.06f), line(edge - 0.45f, 0.05f));
      return (0.3f + 0.4f * pattern + line(edge - 0.9f, 0.1f)) * std::min(10 * (1 - edge), 1.0f);
    }
    default: return 1;
  }
}

// The texels are white and the brightness goes into their alpha alone, so the colour of a corner
// decides the tint. The cells lie below each other in one column, in the order of their
// enumerators.
ParticleSheet DrawSheet() {
  // Static, because the returned sheet keeps its address.
  static Texture drawn("Effects", CellSize, Layer::Cells * CellSize);
  ParticleSheet sheet;
  sheet.texture = &drawn;
  drawn.pixels.resize(std::size_t(drawn.width) * drawn.height, {255, 255, 255, 0});
  for (int cell = 0; cell < Layer::Cells; ++cell) {
    constexpr float height = 1 / float{Layer::Cells};
    sheet.cells[static_cast<std::size_t>(cell)] = {0, static_cast<float>(cell) * height, 1, height};
    for (int y = 0; y < CellSize; ++y)
      for (int x = 0; x < CellSize; ++x) {
        // Takes the middle of a texel: 0 becomes -0.992 and 127 becomes 0.992, so a picture is
        // symmetric.
        const auto place = [](int i) { return (static_cast<float>(i) + 0.5f) / (CellSize / 2.0f) - 1; };
        const float light = Brightness(static_cast<Layer::Cell>(cell), place(x), place(y));
        // Several cells go beyond 1, and converting a float that doesn't fit into a byte is
        // undefined, so the clamp has to come first.
        drawn.pixels[std::size_t(cell * CellSize + y) * CellSize + x].a =
            static_cast<uint8_t>(255 * std::clamp(light, 0.0f, 1.0f));
      }
  }
  return sheet;
}

// The same for the same piece as long as the effect lasts.
float Chance(uint32_t seed, int piece, uint32_t which) {
  // A hash rather than a generator with a state: pieces can be drawn in any order and skipped. The
  // parameter which separates the draws of one piece; two properties that share a number would
  // rise and fall together.
  uint32_t x = seed + static_cast<uint32_t>(piece) * 0x9e3779b9u + which * 0x85ebca6bu;
  x = (x ^ x >> 16) * 0x7feb352du;
  x = (x ^ x >> 15) * 0x846ca68bu;
  // Keeps the upper 24 bits, as many as a float holds exactly. So the result can be 0 but stays
  // below 1.
  return static_cast<float>((x ^ x >> 16) >> 8) / (1 << 24);
}

// A column is two corners, so 41 columns make 40 parts. Rings and domes fold their picture with
// Wave(4 * along); 40 and 32 are multiples of 4, so that each fold meets a column. Otherwise the
// ends of the picture would be cut off there.
constexpr int RingColumns = 41, ArcColumns = 25, DomeColumns = 33, LineColumns = 9, TrailColumns = 25;
// The first sets how densely the path is recorded and how often a flicker changes; the second is
// how long a jagged line keeps its shape.
constexpr float StepsPerSecond = 60, LeapSeconds = 0.06f;

bool IsTrail(const Layer& layer) { return layer.kind == Layer::Trail || layer.kind == Layer::Wake; }
// These layers last until the effect ends instead of for one life, so EndOf limits them and
// Interval doesn't repeat them by itself.
bool GoesOn(const Layer& layer) { return layer.isHeld || layer.each > 0 || IsTrail(layer); }
// From 0 to 1 and back, one after the other.
float Wave(float x) { return 1 - std::abs(1 - std::fmod(x, 2.0f)); }
// A row for each 15 degrees begun: a band of 40 takes 3. Reserving and drawing share this, so they
// agree.
int DomeRows(const Layer& layer) { return static_cast<int>(std::ceil(layer.band / 15)); }

// Corners of one piece, to reserve room. An arc counts as a whole ring, though a shorter one
// usually takes fewer columns.
std::size_t CornersOf(const Layer& layer) {
  switch (layer.kind) {
    case Layer::Halo:
    case Layer::Arc: return 2 * RingColumns;
    case Layer::Dome: return std::size_t(2) * DomeColumns * DomeRows(layer);
    case Layer::Line: return 2 * LineColumns;
    case Layer::Trail:
    case Layer::Wake: return 2 * TrailColumns;
    default: return 4;
  }
}
}  // namespace

ParticleSheet& ParticleSystem::Sheet() {
  static ParticleSheet sheet = DrawSheet();
  return sheet;
}

// The first camera with perspective, or null if there is none; then OnLateFrame keeps the time but
// leaves the meshes as they were.
const Camera* ParticleSystem::Viewer() {
  for (const Camera* camera : Camera::All())
    if (!camera->isOrthographic) return camera;
  return nullptr;
}

// Writes strips into a mesh. Places are metres from the effect, along the axes of the world.
struct ParticleSystem::Pen {
  Mesh* mesh = nullptr;
  // Set by Draw for each layer, as are the two fields that Bring changes. A value left over from
  // the layer before would misplace the next.
  Rect picture;         // of the layer, on the sheet
  Vec3 eye, right, up;  // of the camera
  float begin = 0;      // what is closer to it isn't seen
  Vec3 place;           // of the effect
  Quat turn;
  // The size contains the scale of the object, the length doesn't.
  float size = 1, length = 1;
  // Below 1 a corner moves towards the eye, above 1 away from it. On its own line of sight it
  // keeps its place in the picture and only its depth changes.
  float nearer = 1;            // part of the way from the eye
  bool isAboveGround = false;  // what would sink into the ground is seen before it

  // It looks the same there. What faces the eye stands for a ball, whose front the ground hides less.
  void Bring(const ParticleLayer& layer, Vec3 middle, float radius) {
    constexpr float before = 0.7f, behind = 1.5f;
    isAboveGround = layer.isBehind || radius > 0;
    const float away = Magnitude(middle - eye);
    // Something behind, 3 metres away, gets 1.5 and so lies 1.5 metres further off. A ball with a
    // radius of 0.5 at 5 metres gets 0.9, which is its front. The limit of 0.5 keeps a near one
    // from being pulled onto the eye.
    nearer = layer.isOver     ? 0.2f
             : layer.isBehind ? 1 + behind / std::max(away, behind)
                              : 1 - std::min(std::min(radius, before) / away, 0.5f);
  }

  // Two corners at a time, with their places along and across the cell.
  void Add(bool isFirst, float along, Vec3 one, Vec3 other, Color color, float low = 0, float high = 1) {
    constexpr float soft = 0.5f;  // what reaches beyond the beginning of the view would look cut off
    // With a view that begins at 0.1, a pair whose middle is 0.35 ahead keeps half of its alpha.
    color.a *= std::clamp((Ahead((one + other) / 2) - begin) / soft, 0.0f, 1.0f);
    // The index of the first of the two new corners, so it must be read before they are pushed.
    const int first = static_cast<int>(mesh->vertices.size());
    const auto uv = [&](float across) {
      // Leaves out one texel on each side of the cell, or filtering would mix in the neighbouring
      // cell on the sheet.
      constexpr float inside = 1 - 2.0f / CellSize;
      return Vec2{picture.x + (0.5f + (along - 0.5f) * inside) * picture.width,
                  picture.y + (0.5f + (across - 0.5f) * inside) * picture.height};
    };
    const float height = place.y + eye.y;  // of the eye
    const auto bring = [&](Vec3 corner) {
      const float deep = eye.y - corner.y;
      // The ground is at height 0. With the eye 2 metres up, a corner 2.5 below it may go no
      // further than 0.8 of the way, which is where its line of sight meets the ground.
      return Lerp(eye, corner, isAboveGround && height > 0 && deep > 0 ? std::min(nearer, height / deep) : nearer);
    };
    mesh->vertices.push_back(bring(one));
    mesh->vertices.push_back(bring(other));
    mesh->uv.push_back(uv(low));
    mesh->uv.push_back(uv(high));
    mesh->colors.push_back(color);
    mesh->colors.push_back(color);
    // A first pair starts a strip and isn't joined to the one before. Later pairs need their
    // predecessor in the same mesh, since -2 and -1 point at it.
    if (!isFirst)
      for (int corner : {-2, -1, 0, -1, 0, 1}) mesh->triangles.push_back(first + corner);
  }
  // The cell's along axis follows aside and its across axis follows upwards; both are half of the
  // whole extent.
  void Quad(Vec3 middle, Vec3 aside, Vec3 upwards, Color color) {
    Add(true, 0, middle - aside - upwards, middle - aside + upwards, color);
    Add(false, 1, middle + aside - upwards, middle + aside + upwards, color);
  }
  // Metres in the direction of view, negative behind the camera.
  float Ahead(Vec3 at) const { return Dot(at - eye, Cross(right, up)); }  // of the camera
  // How squarely the camera sees a surface there: 0 is along it.
  float Facing(Vec3 at, Vec3 normal) const { return std::abs(Dot(Normalize(at - eye), Normalize(normal))); }
  // Across a ribbon, as the camera sees it.
  Vec3 Aside(Vec3 at, Vec3 way) const { return Normalize(Cross(way, at - eye)); }
};

// One of a layer, now.
struct ParticleSystem::Piece {
  const ParticleLayer& layer;
  // Births are counted from the first one, so a piece keeps its seed from frame to frame, and with
  // it all its draws.
  int number, seed;  // among those that are born at once, and among all
  uint32_t effect;
  float time, grown;  // since it was born; how far it has come, from 0 to 1
  float size;
  Color color;
  Vec3 middle;
  Quat plane;

  float Draw(ParticleLayer::Span span, uint32_t which) const {
    return span.low == span.high ? span.low : Lerp(span.low, span.high, Chance(effect, seed, which));
  }
  // Several are born evenly around, but not quite. Degrees.
  float Around(uint32_t which) const {
    // Each number has its own sector: with a count of 4, number 1 and a chance of 0.5 stand at 135
    // degrees.
    return 360 * (static_cast<float>(number) + Chance(effect, seed, which)) / static_cast<float>(layer.count);
  }
};

// Two renderers, because the queue belongs to a material and light is drawn in another one than
// what covers. Both use the one sheet.
void ParticleSystem::OnBuilt() {
  const auto add = [this](const char* name, int queue) {
    auto* renderer = SceneObject::New(name, object)->Add<MeshRenderer>();
    renderer->object->layer = object->layer;
    renderer->material.mainTexture = Sheet().texture;
    renderer->material.renderQueue = queue;
    return renderer;
  };
  picture_ = add("Picture", Material::Light);
  cover_ = add("Cover", Material::Transparent);
}

// Switches the renderers alone. Age and path aren't stopped here, so an effect that is shown again
// has moved on.
void ParticleSystem::IsVisible(bool isVisible) {
  if (picture_) picture_->Enabled(isVisible);
  if (cover_) cover_->Enabled(isVisible);
}

void ParticleSystem::Show(std::span<const ParticleLayer> layers) {
  layers_ = layers;
  const auto is = [&](auto test) { return std::any_of(layers.begin(), layers.end(), test); };
  // Names the kinds of layer that call Past. Whatever else comes to use it must be added here:
  // without Remember steps_ stays 0, and Past would reach for step -1.
  isRemembering_ = is([](const Layer& layer) { return layer.isLeft || IsTrail(layer) || layer.lag > 0; });
}

// Belongs after Show, as the room it reserves is counted from the layers. The same goes for
// isDark, which decides the mesh they go to.
void ParticleSystem::Restart() {
  static uint32_t count = 0;
  // The count is shared by all effects, so two that start in the same frame still differ.
  seed_ = ++count * 977;
  age_ = 0;
  end_ = over_ = Never;
  // Marks the path as empty. The next Remember then starts at the present place and draws no line
  // from where the effect was before.
  steps_ = 0;
  wasLooping_ = false;
  bladeFrom_ = bladeTo_ = 0;
  if (auto* shape = blade ? blade->Get<MeshRenderer>() : nullptr) {
    const Bounds bounds = shape->mesh.LocalBounds();
    bladeTo_ = bounds.Max().y;
    // Half of the extent below the middle, but at least a quarter of the way up to the tip.
    bladeFrom_ = std::max(bounds.center.y - 0.5f * bounds.extents.y, 0.25f * bladeTo_);  // above the hand
  }
  // As much as it will ever need.
  for (bool isLight : {false, true}) {
    std::size_t corners = 0;
    for (const Layer& layer : layers_) {
      // The same test as in OnLateFrame; if they differed, the room would be reserved in the wrong
      // mesh. In the dark variant light layers go to the cover.
      if ((layer.isLight && !isDark) != isLight) continue;
      // Asks as if the effect looped, which needs the most, since looping may be switched on
      // later.
      const float again = Interval(layer, true);
      // How many births can be seen at once, with one to spare: a life of 1 and a birth every 0.3
      // seconds give 5.
      const int times = again > 0 ? static_cast<int>(LifeOf(layer) / again) + 2 : 1;
      corners += CornersOf(layer) * static_cast<std::size_t>(layer.count * times);
    }
    MeshRenderer* renderer = isLight ? picture_.Get() : cover_.Get();
    if (!renderer) continue;
    Mesh& mesh = renderer->mesh;
    mesh.vertices.reserve(corners);
    mesh.uv.reserve(corners);
    mesh.colors.reserve(corners);
    // A pair of corners adds at most six indices, hence three for each corner.
    mesh.triangles.reserve(3 * corners);
  }
}

// The minimum keeps the first end if this is called again. Life is worked out at once, so over_ is
// right before the next frame.
void ParticleSystem::End() {
  isLooping = false;
  end_ = std::min(end_, age_);
  over_ = Life();
}

float ParticleSystem::LifeOf(const ParticleLayer& layer) const {
  // Without seconds of its own a layer fills the effect, or the lead for the other phases, after
  // its delay: 2 seconds with a delay of 0.5 leave 1.5. At least 0.01 remains because Draw divides
  // by it.
  return layer.seconds > 0 ? layer.seconds
                           : std::max((layer.phase == Layer::Always ? seconds : lead) - layer.delay, 0.01f);
}

// Between two births; 0 if there is only one.
float ParticleSystem::Interval(const ParticleLayer& layer, bool repeats) const {
  if (layer.each > 0) return layer.each;
  // Half a life apart, two births overlap and one fades in while the other goes: a life of 2
  // seconds repeats every second.
  return repeats && isRepeating && !GoesOn(layer) ? LifeOf(layer) / 2 : 0;
}

// When the last piece of a layer is born, or let go.
float ParticleSystem::EndOf(const ParticleLayer& layer) const {
  float end = end_;
  // Without looping, what goes on stops after the set seconds even if End comes later. Once it has
  // looped, only end_ counts.
  if (GoesOn(layer) && !wasLooping_) end = std::min(end, seconds);
  return layer.phase == Layer::Before ? std::min(end, lead) : end;
}

float ParticleSystem::Life() const {
  // Without a fade an effect is over the moment it ends, even if pieces are still flying.
  if (fade == 0 && end_ < Never) return end_;
  float over = 0;
  for (const Layer& layer : layers_) {
    const float end = EndOf(layer), born = layer.delay + (layer.phase == Layer::After ? lead : 0);
    // Its first birth would come after its end, so it is never born. Draw leaves it out by the
    // same comparison.
    if (born > end) continue;
    // Trails run out, held pieces fade, and repeated ones live on from the last birth. A single
    // one counts from its own birth: a lead of 0.5, a delay of 0.2 and a life of 1 end at 1.7.
    const float last = IsTrail(layer)                     ? end + layer.trail
                       : layer.isHeld                     ? end + fade
                       : Interval(layer, wasLooping_) > 0 ? end + LifeOf(layer)
                                                          : born + LifeOf(layer);
    over = std::max(over, last);
  }
  return over;
}

// In the world: the blade from above the hand to its tip or, without a blade, from the object to
// its length ahead.
ParticleSystem::Edge ParticleSystem::Now() const {
  if (blade) {
    const Mat4 toWorld = blade->LocalToWorld();
    return {toWorld.Point({0, bladeFrom_, 0}), toWorld.Point({0, bladeTo_, 0})};
  }
  const Vec3 place = object->Position();
  return {place, place + object->Rotation() * Forward * length};
}

// Records the path in even steps whatever the frame rate is. Places between two frames are
// interpolated from last_, which belongs to the time before, to the present one at age_.
void ParticleSystem::Remember(float before) {
  const Edge now = Now();
  // One more than the last whole step: an age of 0.04 gives 2.4 and so 3, which fills the steps 0
  // to 2.
  const int next = static_cast<int>(age_ * StepsPerSecond) + 1, size = static_cast<int>(way_.size());
  if (steps_ == 0) last_ = now;
  // After a long frame just the newest steps that fit are written; older ones would be overwritten
  // in the same loop.
  for (int step = std::max(steps_, next - size); step < next; ++step) {
    // Step 3 is at 0.05 seconds, so in a frame from 0.04 to 0.06 it lies halfway. If no time has
    // passed, the 1 avoids dividing by 0.
    const float part =
        age_ > before ? std::clamp((static_cast<float>(step) / StepsPerSecond - before) / (age_ - before), 0.0f, 1.0f)
                      : 1;
    way_[static_cast<std::size_t>(step % size)] = {Lerp(last_.first, now.first, part),
                                                   Lerp(last_.second, now.second, part)};
  }
  steps_ = next;
  last_ = now;
}

// The counterpart of Remember, which must have run for the present age. Times before the oldest
// step kept, or after now, are moved to that limit.
ParticleSystem::Edge ParticleSystem::Past(float when) const {
  const int size = static_cast<int>(way_.size());
  const float steps =
      std::clamp(when * StepsPerSecond, static_cast<float>(std::max(steps_ - size, 0)), age_ * StepsPerSecond);
  const int step = std::min(static_cast<int>(steps), steps_ - 1);
  const Edge &from = way_[static_cast<std::size_t>(step % size)],
             &to = step + 1 < steps_ ? way_[static_cast<std::size_t>((step + 1) % size)] : last_;
  // The newest step and last_ are less than a whole step apart. At an age of 0.06 that is 0.6 of
  // one, so 0.055 seconds, or step 3.3, lies halfway. The lower limit prevents a division by 0
  // when the age falls on a step.
  const float whole = step + 1 < steps_ ? 1 : std::max(age_ * StepsPerSecond - static_cast<float>(step), 1e-3f);
  const float part = std::min((steps - static_cast<float>(step)) / whole, 1.0f);
  return {Lerp(from.first, to.first, part), Lerp(from.second, to.second, part)};
}

void ParticleSystem::Draw(const ParticleLayer& layer, Pen& pen) const {
  const float first = layer.delay + (layer.phase == Layer::After ? lead : 0), life = LifeOf(layer), end = EndOf(layer),
              again = Interval(layer, wasLooping_);
  if (first > std::min(age_, end)) return;
  pen.picture = Sheet().Of(layer);
  // The default for the layer. Rings that face the eye and round flying pieces call it again with
  // their own middle and radius.
  pen.Bring(layer, {}, 0);
  if (layer.kind == Layer::Trail) return DrawTrail(layer, pen);
  if (layer.kind == Layer::Wake) return DrawWake(layer, pen);
  const Vec3 farEnd = pen.turn * Forward * pen.length;
  // The far end counts as touching the ground up to 0.1 metres above it; higher, there is nothing
  // to draw.
  if (layer.isAtEnd && pen.place.y + farEnd.y > 0.1f) return;
  const float gone = age_ <= end ? 0 : fade > 0 ? std::min((age_ - end) / fade, 1.0f) : 1;  // of what is held
  int from = 0, to = 0;
  if (again > 0) {
    // Skips births whose life is over. At an age of 1.05, with a life of 0.5 and a birth every
    // 0.2, it leaves 3 to 5, born at 0.6, 0.8 and 1.
    from = std::max(static_cast<int>(std::ceil((age_ - first - life) / again)), 0);
    to = static_cast<int>((std::min(age_, end) - first) / again);
  }
  for (int birth = from; birth <= to; ++birth) {
    const float born = first + static_cast<float>(birth) * again, time = age_ - born;
    // What is held stops at the end of its life and stays; anything else goes beyond 1 and is
    // skipped.
    float part = layer.isHeld ? std::min(time / life, 1.0f) : time / life;
    if (layer.isRetracted) part *= 1 - gone;
    if (part > 1) continue;
    float alpha = layer.fadeIn > 0 ? std::min(part / layer.fadeIn, 1.0f) : 1;
    // Held pieces fade with the effect and ignore fadeOut. Retracted ones keep their alpha, as
    // their part already runs backwards.
    if (layer.isHeld)
      alpha *= layer.isRetracted ? 1 : 1 - gone;
    else if (layer.fadeOut > 0)
      alpha *= std::min((1 - part) / layer.fadeOut, 1.0f);
    if (layer.blink > 0) alpha *= Wave(time / layer.blink);
    if (alpha <= 0) continue;
    Color color = Lerp(layer.born, layer.dead, part) * startColor;
    color.a *= alpha;
    Vec3 middle = pen.turn * (layer.offset * pen.size);
    // The mesh moves with the effect, so the way it has come since the birth is taken off again
    // and the piece stays where it was born.
    if (layer.isLeft) middle += Past(born).first - pen.place;
    if (layer.isAtEnd) middle += farEnd;
    if (layer.isOnGround) middle.y -= pen.place.y;
    for (int number = 0; number < layer.count; ++number) {
      // The power makes growth quick at first: with 2, half of the life gives 0.75. The part is at
      // most 1 here, so the base isn't negative.
      Piece piece{
          layer, number, birth * layer.count + number,      seed_, time, 1 - std::pow(1 - part, layer.power), pen.size,
          color, middle, pen.turn * Quat::Euler(layer.tilt)};
      const float shade = piece.Draw(layer.shade, 0);
      piece.color = Color{shade, shade, shade, 1} * color;
      piece.size *= Lerp(piece.Draw(layer.size, 1), piece.Draw(layer.grown, 2), piece.grown);
      // The draw changes with each step, not with each frame. From 100 on it stays clear of the
      // numbers used elsewhere, which end at 63 in DrawLine.
      if (layer.flicker > 0)
        piece.size *= 1 - layer.flicker * Chance(seed_, piece.seed, 100 + static_cast<uint32_t>(age_ * StepsPerSecond));
      switch (layer.kind) {
        case Layer::Halo:
        case Layer::Arc: DrawRing(piece, pen); break;
        case Layer::Dome: DrawDome(piece, pen); break;
        case Layer::Line: DrawLine(piece, pen); break;
        default: DrawFlying(piece, pen);
      }
    }
  }
}

// The place is worked out directly from the time since birth, not moved on frame by frame, so the
// frame rate doesn't change a flight.
void ParticleSystem::DrawFlying(const Piece& piece, Pen& pen) const {
  const Layer& layer = piece.layer;
  const float at = piece.Around(3) * DegreesToRadians, x = std::cos(at), y = std::sin(at);
  float from = piece.Draw(layer.from, 4);
  // Puffs spread level with the ground, others in the plane of the picture, unless a cone or an
  // orbit decides.
  Vec3 way = layer.kind == Layer::Puff ? Vec3{x, 0, y} : pen.right * x + pen.up * y;
  if (layer.cone > 0) {
    // The root spreads pieces evenly over the opening instead of crowding its middle: a chance of
    // 0.25 in a cone of 30 degrees gives 15.
    const float aside = layer.cone * std::sqrt(Chance(seed_, piece.seed, 5)) * DegreesToRadians;
    way = piece.plane * Vec3{x * std::sin(aside), y * std::sin(aside), std::cos(aside)};
  } else if (layer.orbit != 0) {
    // Angle and distance belong to the time of birth, so the source circles while each piece flies
    // straight on. An orbit of 360 has turned by 90 degrees after 0.25 seconds.
    const float born = age_ - piece.time, part = born / std::min(EndOf(layer), seconds);
    const float on = layer.orbit * born + 360 * static_cast<float>(piece.number) / static_cast<float>(layer.count);
    way = piece.plane * (Quat::AngleAxis(on, Up) * Forward);
    from = Lerp(layer.from.low, layer.from.high, std::min(part, 1.0f));
  }
  const float speed = piece.Draw(layer.speed, 6);
  const auto place = [&](float when) {
    // The distance under a speed that decays evenly. It approaches speed / brake: 4 with a brake
    // of 2 comes no further than 2. Gravity isn't braked.
    const float gone = layer.brake > 0 ? (1 - std::exp(-layer.brake * when)) / layer.brake : when;
    return piece.middle + (way * (from + speed * gone) - Up * (layer.gravity * when * when / 2)) * pen.size;
  };
  const Vec3 here = place(piece.time);
  const float tall = piece.size * layer.tall;
  // The tail is a fixed reach behind, or where the piece was a moment ago. That moment isn't
  // before its birth, so a streak grows out of its origin.
  if (layer.kind == Layer::Streak) {
    const Vec3 tail =
        layer.reach > 0 ? here - way * (layer.reach * pen.size) : place(std::max(piece.time - layer.trail, 0.0f));
    pen.Quad((here + tail) / 2, (here - tail) / 2, pen.Aside(here, here - tail) * piece.size, piece.color);
    return;
  }
  Color color = piece.color;  // what fills the picture is thin
  // A piece of size 1 keeps its full alpha from 5 metres on and half of it at 2.5.
  color.a *= std::min(Magnitude(here - pen.eye) / (5 * std::max(std::max(piece.size, tall), 0.01f)), 1.0f);
  if (layer.cell == Layer::Flame) {  // it burns upwards
    // Up is passed as the first axis, because the flame in its cell runs to the right.
    pen.Quad(here + Up * (0.8f * tall), pen.up * tall, pen.right * piece.size, color);
  } else {
    const bool isPuff = layer.kind == Layer::Puff;
    pen.Bring(layer, here, piece.size);
    const float chance = Chance(seed_, piece.seed, 7);
    float turned = layer.turn * piece.time;  // no cloud looks like the other
    // A puff is turned by 0 or 180 degrees only, any other smoke by any angle.
    if (layer.cell == Layer::Smoke) turned += isPuff ? 180 * std::round(chance) : 360 * chance;
    const float right = std::cos(turned * DegreesToRadians), up = std::sin(turned * DegreesToRadians);
    const Vec3 aside = pen.right * right + pen.up * up, upwards = pen.up * right - pen.right * up,
               middle = isPuff ? here + Up * (0.8f * tall) : here;
    pen.Quad(middle, aside * piece.size, upwards * tall, color);
  }
}

void ParticleSystem::DrawRing(const Piece& piece, Pen& pen) const {
  const Layer& layer = piece.layer;
  // Stacked rings start at the same angle, so that they line up; others of one birth are spread
  // around.
  const bool isWhole = std::abs(layer.way) == 360, isAlike = layer.count == 1 || layer.space != 0;
  const int columns = layer.corners > 0 ? layer.corners + 1 : isWhole ? RingColumns : ArcColumns;
  const float start = layer.start + layer.turn * piece.time + (isAlike ? 0 : piece.Around(3)),
              way = layer.way * (layer.isSwept ? piece.grown : 1);
  // The size is meant to the middle of a side, so the corners lie further out: a square of size 1
  // needs 1.41.
  const float radius = layer.corners > 0
                           ? piece.size / std::cos(180 * DegreesToRadians / static_cast<float>(layer.corners))
                           : piece.size;
  // Centres the stack: three rings get -0.5, 0 and 0.5, so space is the height of all of them
  // together.
  const float level =
                  layer.count > 1 ? static_cast<float>(piece.number) / static_cast<float>(layer.count - 1) - 0.5f : 0,
              raised = Lerp(layer.height, layer.raised, piece.grown) * pen.size;
  const float thickness = layer.isSwept ? 0.05f : 0;  // seen along its plane, a cut would be but a line
  if (layer.kind == Layer::Halo) pen.Bring(layer, piece.middle, radius);
  const float lean = layer.lean * pen.size + thickness * radius;
  Color color = piece.color;
  if (layer.kind == Layer::Arc) {
    // The eye in the axes of the ring, where y is its height above the plane.
    const Vec3 eye = piece.plane.Inverse() * (pen.eye - piece.middle);
    if (layer.upright < 0.5f) {  // a wide cut through the eye would hide everything
      const float away = Magnitude(Vec2{eye.x, eye.z}),
                  aside = std::max({away - radius, radius * layer.inner - away, 0.0f}),
                  above = std::abs(eye.y) - lean - layer.space * pen.size / 2;
      // Either height or distance from the band brings it back: 0.3 above and 1 metre outside give
      // 0.5. It stays at 0.1 or more.
      color.a *= std::clamp(above + aside / 5, 0.1f, 1.0f);
    }
    if (layer.isLight)  // seen along its plane, all of its light lies in one line
      color.a *= std::clamp(4 * std::abs(eye.y) / std::max(Magnitude(eye), 0.01f), 0.35f, 1.0f);
  }
  const bool isCut = layer.isSwept && layer.cell == Layer::Edge;  // thin where it began, and as long as it is short
  const float swept = std::min(std::abs(way) / 180, 1.0f);
  const bool isCutOff = !isWhole && (layer.cell == Layer::Wind || layer.cell == Layer::Rim),  // it has soft ends
      isWall = layer.kind == Layer::Arc && layer.cell == Layer::Wind && layer.upright >= 0.5f;
  for (int i = 0; i < columns; ++i) {
    const float along = static_cast<float>(i) / static_cast<float>(columns - 1),
                at = (start + way * along) * DegreesToRadians;
    // The tail lets the radius grow along the way into a spiral. A cut starts without width, and
    // one of 90 degrees gets at most half of it.
    const float outer = radius * Lerp(layer.tail, 1, along),
                width = outer * (1 - layer.inner) * (isCut ? std::min(swept, 1.5f * along) : 1),
                high = layer.space * pen.size * level + raised * (isWhole ? 1 : along);
    const auto corner = [&](float away, float height) {
      const float x = (isMirrored ? -away : away) * std::cos(at), y = away * std::sin(at);
      return piece.middle +
             (layer.kind == Layer::Halo ? pen.right * x + pen.up * y : piece.plane * Vec3{x, height, -y});
    };
    // With upright at 0 the band lies flat and its inner side is closer to the middle; at 1 it
    // stands, and that side is below the edge instead.
    const Vec3 inner = corner(outer - width * (1 - layer.upright), high - width * layer.upright + lean),
               edge = corner(outer, high - lean);
    Color shown = color;
    if (isCutOff) shown.a *= std::min(6 * std::min(along, 1 - along), 1.0f);
    if (isWall) {  // its sides would look like those of a cup
      // The direction in which the strip runs. Together with the one across it gives the normal,
      // so it must follow the mirrored x of corner.
      const Vec3 onwards = piece.plane * Vec3{(isMirrored ? 1.0f : -1.0f) * std::sin(at), 0, -std::cos(at)};
      const float facing = pen.Facing((inner + edge) / 2, Cross(edge - inner, onwards));
      shown.a *= std::min(1.2f * facing * facing, 1.0f);
    }
    // Around a whole ring the cell is passed there and back twice, so both ends meet at the same
    // texels and no seam shows.
    pen.Add(i == 0, isWhole ? Wave(4 * along) : along, inner, edge, shown);
  }
}

// Half of an ellipsoid, as wide as the piece and as deep as the length, with its tip at the middle
// of the piece. A band of it is drawn, which moves from tip to back as the piece grows.
void ParticleSystem::DrawDome(const Piece& piece, Pen& pen) const {
  const Layer& layer = piece.layer;
  const bool isWhole = layer.way == 360;
  const float front = Lerp(layer.tip, layer.back, piece.grown), start = isWhole ? piece.Around(3) : layer.start;
  const int rows = DomeRows(layer);
  const Vec3 eye = piece.plane.Inverse() * (pen.eye - piece.middle);
  // The distance from the centre, measured in the dome's own width and depth: 1 is its surface,
  // less is inside. At 0.8 the alpha is down to 0.25, from 1.1 on it is full.
  const float wide = std::max(piece.size, 0.01f), deep = std::max(pen.length, 0.01f),
              outside = Magnitude(Vec3{eye.x / wide, eye.y / wide, eye.z / deep + 1});
  Color color = piece.color;
  color.a *= std::clamp(2.5f * outside - 1.75f, 0.25f, 1.0f);  // from inside, it would hide everything
  const auto corner = [&](float part, float at) {
    // What would lie before the tip collapses into it, so a band can slide in from there.
    const float latitude = std::max(front + part * layer.band, 0.0f) * DegreesToRadians;
    const float away = std::sin(latitude) * piece.size;
    return piece.middle +
           piece.plane * Vec3{std::cos(at) * away, std::sin(at) * away, (std::cos(latitude) - 1) * pen.length};
  };
  for (int row = 0; row < rows; ++row) {
    const float low = static_cast<float>(row) / static_cast<float>(rows),
                high = static_cast<float>(row + 1) / static_cast<float>(rows);
    for (int i = 0; i < DomeColumns; ++i) {
      const float along = static_cast<float>(i) / (DomeColumns - 1),
                  at = (start + layer.way * along) * DegreesToRadians;
      const Vec3 one = corner(low, at), other = corner(high, at);
      Color shown = color;
      if (layer.cell == Layer::Shield) {  // one sees through its middle
        const Vec3 out = (one + other) / 2 - piece.middle + piece.plane * Vec3{0, 0, pen.length};
        shown.a *= Lerp(1, 0.3f, pen.Facing((one + other) / 2, out));
      }
      // Each row is a strip of its own and gets its share of the cell's height, so the picture
      // spans the whole band.
      pen.Add(i == 0, isWhole ? Wave(4 * along) : along, one, other, shown, low, high);
    }
  }
}

void ParticleSystem::DrawLine(const Piece& piece, Pen& pen) const {
  const Layer& layer = piece.layer;
  Vec3 way = piece.plane * Forward;
  if (layer.cone > 0)
    way = piece.plane * (Quat::AngleAxis(piece.Around(3), Forward) *
                         (Quat::AngleAxis(layer.cone * std::sqrt(Chance(seed_, piece.seed, 5)), Right) * Forward));
  // A line starts at the drawn part of its length and reaches all of it when it has grown.
  const float length =
                  pen.length * (layer.reach > 0 ? layer.reach : 1) * Lerp(piece.Draw(layer.from, 4), 1, piece.grown),
              thinner = layer.taper * taper;
  const Vec3 root = piece.middle + way * (piece.Draw(layer.speed, 6) * piece.time * pen.size);
  // Goes into the seed below, so a jagged line holds still for 0.06 seconds and then leaps: 0.13
  // seconds are leap 2.
  const int leap = static_cast<int>(piece.time / LeapSeconds);
  const auto point = [&](int column) {
    const float along = static_cast<float>(column) / (LineColumns - 1);
    Vec3 at = root + way * (length * along);
    if (layer.lag > 0 && column > 0) {
      // The further along, the older the direction, so the end lags behind a turn and the line
      // bends. The root stays with the effect.
      const auto [from, to] = Past(age_ - std::min(layer.lag, age_) * along);
      at = root + from - pen.place + Normalize(to - from) * (length * along);
    }
    // Both ends stay in place, so the line still starts and hits where it should. Each column has
    // three numbers of its own, one for each axis.
    if (layer.jags > 0 && column > 0 && column < LineColumns - 1) {
      const auto aside = [&](uint32_t axis) {
        return Chance(seed_, piece.seed + 31 * leap, 40 + 3 * static_cast<uint32_t>(column) + axis) - 0.5f;
      };
      at += Vec3{aside(0), aside(1), aside(2)} * (2 * layer.jags * pen.size);
    }
    // A parabola that is 0 at both ends and deepest in the middle, by sag times the size.
    return at - Up * (4 * layer.sag * pen.size * along * (1 - along));
  };
  Vec3 before = point(0), here = before;
  // Limits a line that widens: with a size of 0.1, five times that at its end and a length of 0.4,
  // it stops at 0.2.
  const float widest = std::max(piece.size, length / 2);  // what has just left a mouth is no wall
  for (int i = 0; i < LineColumns; ++i) {
    const float along = static_cast<float>(i) / (LineColumns - 1);
    const float half = std::min(piece.size * Lerp(1, thinner, along), widest);
    // The direction goes from the point before to the next one, which smooths the bends. At the
    // ends it comes from one side.
    const Vec3 next = i + 1 < LineColumns ? point(i + 1) : here, aside = pen.Aside(here, next - before) * half;
    Color color = piece.color;  // it may pass the eye
    color.a *= std::clamp((pen.Ahead(here) - pen.begin) / (4 * std::max(half, 0.01f)), 0.0f, 1.0f);
    pen.Add(i == 0, along, here - aside, here + aside, color);
    before = here;
    here = next;
  }
}

// The strip between both ends of the edge over the last seconds of its path. After the end the
// head stands still and the tail catches up, until nothing is left.
void ParticleSystem::DrawTrail(const ParticleLayer& layer, Pen& pen) const {
  const float head = std::min(age_, EndOf(layer)), tail = std::max(age_ - layer.trail, 0.0f);
  if (tail >= head) return;
  for (int i = 0; i < TrailColumns; ++i) {
    const float when = Lerp(head, tail, static_cast<float>(i) / (TrailColumns - 1));
    const auto [low, high] = Past(when);
    // Measured from now and not from the head, so a trail that has ended goes on through its
    // picture instead of starting over.
    pen.Add(i == 0, (age_ - when) / layer.trail, low - pen.place, high - pen.place, layer.born * startColor);
  }
}

// Follows just the first point of the edge and turns its width to the eye. It uses the low values
// of size and grown, without a draw.
void ParticleSystem::DrawWake(const ParticleLayer& layer, Pen& pen) const {
  const float head = std::min(age_, EndOf(layer)), tail = std::max(age_ - layer.trail, 0.0f);
  if (tail >= head) return;
  Vec3 before = Past(head).first - pen.place;
  for (int i = 0; i < TrailColumns; ++i) {
    const float along = static_cast<float>(i) / (TrailColumns - 1), when = Lerp(head, tail, along);
    // Here is relative to the effect, next is still in the world until its place is taken off
    // below.
    const Vec3 here = Past(when).first - pen.place, next = Past(Lerp(head, tail, along + 1.0f / TrailColumns)).first;
    const Vec3 aside =
        pen.Aside(here, next - pen.place - before) * (pen.size * Lerp(layer.size.low, layer.grown.low, along));
    pen.Add(i == 0, along, here - aside, here + aside, Lerp(layer.born, layer.dead, along) * startColor);
    before = here;
  }
}

void ParticleSystem::OnLateFrame() {
  if (layers_.empty() || !picture_ || !cover_) return;
  const float before = age_;
  age_ += Clock::Delta() * speed;
  // Also notices when the flag is cleared without End: that moment becomes the end. A later frame
  // can't move it, since the age only grows beyond it at a positive speed.
  if (isLooping)
    wasLooping_ = true;
  else if (wasLooping_)
    end_ = std::min(end_, age_);
  over_ = Life();
  // Before the camera is looked for, so the path has no gap while there is none, and before Draw,
  // which reads it.
  if (isRemembering_) Remember(before);
  const Camera* camera = Viewer();
  if (!camera) return;
  const Mat4 toWorld = object->LocalToWorld();
  // Taken from one axis, so an uneven scale counts as even. It is divided by below and must not be
  // 0.
  const float scale = std::max(Magnitude(toWorld.Direction(Right)), 1e-3f);
  const Quat view = camera->object->Rotation(), turn = object->Rotation();
  const Vec3 ahead = turn * Forward;
  // Filled by position, so the order has to match the fields of Pen. Places are relative to the
  // effect.
  Pen pen{nullptr,
          {},
          camera->object->Position() - object->Position(),
          view * Right,
          view * Up,
          camera->nearPlane,
          object->Position(),
          isUpright ? Quat::Look({ahead.x, 0, ahead.z}) : turn,
          size * scale,
          length};
  for (MeshRenderer* renderer : {picture_.Get(), cover_.Get()}) {
    pen.mesh = &renderer->mesh;
    pen.mesh->vertices.clear();
    pen.mesh->uv.clear();
    pen.mesh->colors.clear();
    pen.mesh->triangles.clear();
    // Corners are written in metres along the axes of the world, so the turn and scale inherited
    // from the object are undone. Its position remains in effect.
    renderer->object->Rotation({});
    renderer->object->localScale = Vec3{1, 1, 1} / scale;
    for (const Layer& layer : layers_)
      if ((layer.isLight && !isDark) == (renderer == picture_)) Draw(layer, pen);
  }
}
