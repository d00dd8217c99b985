/*
 * Turns the look of a landscape into pixels in two ways. A named background is painted once into a
 * still picture, kept in a short list and copied to the canvas from then on. The running world has
 * one living Scenery instead, whose sky, ground, things and dust are drawn for the eye of the
 * moment. In both, DrawFar has to come first, since it fills the view with opaque pixels, and
 * DrawThings paints over it. The pictures and the living Scenery are statics that outlast a call,
 * while the player's last look is kept in the session.
 */
#include "drawing/scenery.hpp"

#include <algorithm>
#include <cmath>
#include <list>
#include <string>
#include <tuple>
#include <utility>

#include "base/name_hash.hpp"
#include "battle/actor/player_manager.hpp"
#include "character/figure_configuration.hpp"
#include "character/player_figure.hpp"
#include "character/player_information_converter.hpp"
#include "definitions/global.hpp"
#include "drawing/portraits.hpp"
#include "engine/clock.hpp"
#include "state/global_player.hpp"
#include "state/session.hpp"
#include "ui/collision_2d.hpp"

namespace {
// As the camera in the lobby sees it, and a little more around: backgrounds may tremble.
Eye EyeOf(float width, float height) {
  constexpr float nearest = 0.3f, farthest = 1000, usual = 1.732f;  // a field of view of 60 degrees
  const Rect all{0, 0, std::floor(width * 1.125f), std::floor(height * 1.25f)};
  // The focus follows from the plain height, not from the enlarged one, so the middle keeps the
  // scale of a 60 degree view and the rest is added around it. For 1920 x 1080 the picture gets
  // 2160 x 1350 pixels and a vertical factor of 1.732 * 1080 / 1350 = 1.386.
  const float focus = usual * height;
  return {all,
          {0, 0.95f, -2.8f},
          {},
          {{{focus / all.width, 0, 0, 0},
            {0, focus / all.height, 0, 0},
            {0, 0, -(farthest + nearest) / (farthest - nearest), -2 * farthest * nearest / (farthest - nearest)},
            {0, 0, -1, 0}}}};
}

// As far as it can be seen.
bool IsSame(const FigureConfiguration& one, const FigureConfiguration& other) {
  // Only these fields decide whether a picture has to be painted again. A further field that
  // changes the figure's appearance has to be added here, or an old picture is shown.
  const auto seen = [](const FigureConfiguration& look) {
    return std::tie(look.Race, look.RealGender, look.WeaponType, look.BodyAssign.AssignNo, look.HairAssign.AssignNo,
                    look.IsMainColor, look.CostumeColor);
  };
  return seen(one) == seen(other);
}

struct SeenPlayer {
  std::optional<FigureConfiguration> look;
};

// As he was seen last, as in the lobby, with the weapon that he has now. Nobody before.
const FigureConfiguration* PlayersLook() {
  if (!Global::session || !Global::playerManager) return nullptr;
  // A reference: what is assigned below stays in the session for the next call.
  auto& seen = Global::session->Get<SeenPlayer>().look;
  const EntityPlayer* player = Global::playerManager->playerCharacter;
  const FigureConfiguration* look = player ? player->Figure->GetConfiguration() : nullptr;
  // While there is no figure in the world, the copy from before stays in use.
  if (look && !(seen && IsSame(*seen, *look))) seen = *look;
  if (!seen || !Global::player->Equipment) return nullptr;
  const auto now = PlayerInformationConverter::CreateImportData(Global::player->Avatar, *Global::player->Equipment,
                                                                Definition::CharacterType::Player);
  // The copy can be older than the equipment, so the weapon type is set anew on each call. As
  // IsSame compares it, another type leads to another picture.
  seen->WeaponType = now.IsEquipWeapon ? now.WeaponType : Definition::WeaponType::None;
  return &*seen;
}

struct Picture : Texture {
  using Texture::Texture;
  std::optional<FigureConfiguration> player;  // who stands in it
};

// The last pictures that were seen come first.
const Texture& PictureOf(std::list<Picture>& pictures, std::size_t kept, std::string_view name, const Eye& eye,
                         const FigureConfiguration* player = nullptr) {
  const int width = static_cast<int>(eye.view.width), height = static_cast<int>(eye.view.height);
  auto found = std::ranges::find_if(pictures, [&](const Picture& picture) {
    return picture.name == name && picture.width == width && picture.height == height &&
           (player ? picture.player && IsSame(*picture.player, *player) : !picture.player);
  });
  if (found != pictures.end()) {
    // Moves the node to the front without copying its pixels, so the list stays ordered by last
    // use.
    pictures.splice(pictures.begin(), pictures, found);
    return pictures.front();
  }
  Scenery place(Landscape::LookOf(name), NameHash(name), true);
  const Air air = Air::Daylight(place.Haze());
  Canvas canvas(width, height);
  place.DrawFar(canvas, eye, air);
  SolidPainter painter(canvas, eye, air);
  place.DrawThings(painter, eye);
  if (name == Scenery::Title) Portraits::DrawHeroes(painter);
  if (player) {
    constexpr float ahead = 2.7f, aside = 0.3f, turn = 200;  // aside in parts of the picture
    // Turns a distance in pixels into one in the world at that depth: 0.3 of the picture's width,
    // times the depth, divided by the focus. The depth is -2.8 + 2.7 = -0.1.
    const float x = aside * eye.view.width * ahead / eye.Focus();
    Portraits::DrawPerson(painter, *player, {eye.place.x + x, 0, eye.place.z + ahead}, turn);
  }
  const Rect sky{0, canvas.Area().height / 2, canvas.Area().width, canvas.Area().height / 2};
  canvas.Plate(sky, 0, {0, 0, 0.1f, 0.4f}, {0, 0, 0.1f, 0}, sky);  // so that titles can be read
  Picture& picture = pictures.emplace_front(std::string(name), width, height);
  picture.pixels = canvas.Picture().pixels;
  if (player) picture.player = *player;
  // Drops the picture that was unused for the longest time. The new one is at the front and
  // survives as long as at least one is kept.
  if (pictures.size() > kept) pictures.pop_back();
  return picture;
}
}  // namespace

// Keeps only a reference to the look, which therefore has to outlive this object. The things are
// grown before the terrain, which needs their shadows. Without ground both stay empty, and DrawFar
// fills the view with the colour of the fog.
Scenery::Scenery(const Landscape::Look& look, unsigned seed, bool isRoad, bool hasGround)
    : look_(look), sky_(look, seed) {
  if (!hasGround) return;
  things_ = Grow(look, seed, isRoad);
  terrain_.emplace(look, things_.shadows);
}

void Scenery::DrawFar(Canvas& canvas, const Eye& eye, const Air& air) {
  if (terrain_)
    terrain_->Draw(canvas, eye, air);
  else
    canvas.Rectangle(eye.view, air.fog.color, eye.view);
  // The sky overwrites each row from the horizon upwards, so it has to follow the ground, and
  // things that rise above the horizon have to follow the sky.
  sky_.Draw(canvas, eye);
}

// The nearest first, which hide others.
void Scenery::DrawThings(SolidPainter& painter, const Eye& eye) const {
  std::vector<std::pair<float, const Mesh*>> seen;
  // A group counts by its middle, so one that lies up to 15 behind the eye may still reach into
  // view: at 10 behind it is drawn, at 20 it is left out.
  constexpr float size = 15;  // of half a group
  for (auto& [middle, mesh] : things_.groups)
    if (Dot(middle - eye.place, eye.turn * Forward) > -size) seen.emplace_back(Distance(middle, eye.place), &mesh);
  std::ranges::sort(seen);
  Material material;
  material.renderQueue = Material::Solid;
  for (auto& [distance, mesh] : seen) painter.Draw(*mesh, material, {});
}

// The same cloud of grains is wherever the viewer is: what leaves it on one side comes back on the other one.
void Scenery::DrawDust(SolidPainter& painter, const Eye& eye) {
  constexpr int grains = 240, sides = 6;
  constexpr float wide = 12, high = 6, size = 0.035f;
  if (look_.dust.a == 0) return;
  Vec3 corners[sides];
  // The corners turn with the eye, so that the flat grains face the viewer. They are the same for
  // all grains.
  for (int side = 0; side < sides; ++side)
    corners[side] = eye.turn * (Quat::AngleAxis(360.0f / sides * static_cast<float>(side), Forward) * Up) * size;
  // Starting again each hour keeps the number small: below 3600 a float still tells apart steps of
  // about 0.00024 seconds.
  const auto time = static_cast<float>(std::fmod(Clock::Now(), 3600));
  dust_.vertices.clear();
  dust_.colors.clear();
  dust_.triangles.clear();
  for (int i = 0; i < grains; ++i) {
    const auto number = static_cast<float>(i);
    // Wind carries the grains at 0.8 to 1.2 times its speed, depending on their number, and a
    // small sway is added. Nothing is stored between frames: the place follows from number and
    // time alone.
    const Vec3 at = look_.wind * (time * (0.8f + 0.4f * std::fmod(number * 0.37f, 1.0f))) +
                    Vec3{number * 2.399f, number * 1.618f, number * 3.717f} +
                    Vec3{std::sin(time * 0.9f + number), 0, std::cos(time * 0.7f + number)} * 0.3f;
    // Sideways the remainder lies between -6 and 6 around the viewer, so a grain 7 to the right
    // appears 5 to the left. Upwards the cloud fills heights from 0 to 6 of the world, wherever
    // the eye is.
    const Vec3 away{std::remainder(at.x - eye.place.x, wide), at.y - std::floor(at.y / high) * high - eye.place.y,
                    std::remainder(at.z - eye.place.z, wide)};
    const float edge = 2 * std::max(std::abs(away.x), std::abs(away.z)) / wide, distance = Magnitude(away);
    const Vec3 middle = eye.place + away;
    Color color = look_.dust;
    // Grains fade out before they jump to the other side, from 4 away to nothing at 6, and also
    // close to the eye: invisible up to 2.4, at 0.3 of their strength at 3, full from 4.4.
    color.a *= std::clamp(std::min(3 - 3 * edge, distance / 2 - 1.2f), 0.0f, 1.0f);
    const int first = static_cast<int>(dust_.vertices.size());
    dust_.vertices.push_back(middle);
    dust_.colors.push_back(color);
    color.a = 0;
    // A fan around the middle, whose rim is transparent, which gives soft edges. The modulo joins
    // the last corner to the first.
    for (int side = 0; side < sides; ++side) {
      dust_.vertices.push_back(middle + corners[side]);
      dust_.colors.push_back(color);
      dust_.triangles.insert(dust_.triangles.end(), {first, first + 1 + side, first + 1 + (side + 1) % sides});
    }
  }
  painter.Draw(dust_, {}, {});
}

void Scenery::Show(Canvas& canvas, std::string_view name, Vec2 middle, float alpha, Rect clip, bool hasPlayer) {
  const Eye eye = EyeOf(canvas.Area().width, canvas.Area().height);
  // The picture is larger than the screen, so the middle may move by a sixteenth of the width and
  // an eighth of the height before a border shows.
  const Rect place{middle.x - eye.view.width / 2, middle.y - eye.view.height / 2, eye.view.width, eye.view.height};
  static std::list<Picture> pictures;
  canvas.Copy(place, PictureOf(pictures, 5, name, eye, hasPlayer ? PlayersLook() : nullptr), alpha, clip);
}

// Also brings the remembered look up to date, as Show does.
bool Scenery::KnowsPlayer() { return PlayersLook(); }

void Scenery::ShowBand(Canvas& canvas, std::string_view name, std::string_view entry, Rect area, float alpha,
                       Rect clip) {
  constexpr float wide = 0.75f, high = 0.28f, horizon = 0.52f, over = 0.4f;  // the horizon in parts of the picture
  const float width = std::max(wide * canvas.Area().width, area.width);      // one picture while a window grows
  const Eye eye = EyeOf(std::ceil(width), std::ceil(high * width));
  // From 0 to 1, and the same for an entry each time. At 0 the left borders of picture and area
  // meet, at 1 the right ones. Entries with the same background and size share one picture and
  // differ only in this shift.
  const float part = static_cast<float>(NameHash(entry) % 100) / 99;
  const Rect place{area.x - part * (eye.view.width - area.width),
                   area.y + over * area.height - horizon * eye.view.height, eye.view.width, eye.view.height};
  static std::list<Picture> pictures;
  canvas.Copy(place, PictureOf(pictures, 8, name, eye), alpha, Common(area, clip));
}

// Builds the landscape again only when the map or its kind changes. The new one takes the place of
// the old one, so keep nothing that belongs to it across calls. Without a map the null pointer
// becomes false for hasGround.
Scenery& Scenery::Around() {
  constexpr int none = -2;
  static std::optional<Scenery> around;
  static std::pair<int, bool> shown;
  const Landscape* map = Landscape::Shown();
  const auto wanted = map ? std::pair(map->map, map->isRoad) : std::pair(none, false);
  if (!around || shown != wanted)
    around.emplace(Landscape::LookOf(wanted.first), static_cast<unsigned>(wanted.first), wanted.second, map);
  shown = wanted;
  return *around;
}
