/*
 * Paints the textures of one part of a character at a time. CoPaint picks a painter by part; the
 * painter looks up the file sets and turns the colours of the configuration into shades or into a
 * list of masks. Sets with control maps go to CoCompose, which fills a struct of maps and hands it
 * to the matching Paint; sets with plain masks go to CoTint. Both fetch through CoLoad, leave the
 * pixel work to a worker and give an empty FigureTexture when the main map doesn't come. FilesOf
 * only lists files and loads nothing.
 */
#include "character/figure_textures.hpp"

#include <utility>
#include <vector>

#include "character/figure_configuration.hpp"
#include "character/pl_texture.hpp"
#include "character/player_information_converter.hpp"
#include "content/player_textures.hpp"
#include "definitions/global.hpp"
#include "engine/worker.hpp"
#include "resources/resource_downloader.hpp"

using namespace Contents::AssetBundle::Database;
using namespace PlTexture;
using Definition::Gender;
using Definition::Race;
using Look = FigureConfiguration;

namespace {
// None for a map that isn't there or doesn't come.
TaskOf<std::unique_ptr<Texture>> CoLoad(Asset file) {
  if (!file.IsKnown()) co_return nullptr;
  const auto ticket = co_await Global::resourceDB->CoReceive(file);
  // Waiting for the ticket doesn't tell whether the file came, so that is asked before the texture
  // is taken.
  const bool isThere = Global::resourceDB->IsArrive(ticket);
  co_return isThere ? Global::resourceDB->Receipt_Texture(ticket) : nullptr;
}

// A map of a recipe, and its file.
template <class Maps>
struct MapFile {
  // A pointer to the member of Maps that gets the pixels, so that one loop in CoCompose can fill
  // any kind of maps.
  Pixels Maps::*place;
  Asset file;
};
// A set without this map gives a default Asset, so callers can list every map without asking first
// whether it exists.
Asset FileOf(const std::optional<PlTexInfo>& info) {
  return info ? Assets::PlayerTextureLayeringWear(info->RootPath, info->texture) : Asset();
}

// Takes its arguments by value because the painters that call it are plain functions: their locals
// are gone while this coroutine still waits.
template <class Maps>
TaskOf<FigureTexture> CoCompose(Maps maps, std::vector<MapFile<Maps>> files, Asset multi = {}) {
  // Every known file is ordered before the first wait; the loop below then collects them one after
  // another. The separate multi isn't ordered here unless it is also in the list, and is fetched
  // after painting.
  std::vector<ResourceWareHouse::OrderTicket> orders;  // they come side by side
  for (auto& [place, file] : files)
    if (file.IsKnown()) orders.push_back(Global::resourceDB->Order(file));

  FigureTexture painted;
  for (auto& [place, file] : files) {
    auto map = co_await CoLoad(file);
    // A missing map leaves its member empty, which Paint copes with pixel by pixel.
    if (!map) continue;
    maps.*place = std::move(map->pixels);
    // The texture of the diffuse map is kept as the frame for the result. Its pixels have just
    // been moved into maps, and the painted ones take their place below.
    if (place == &Maps::diffuse) painted.main = std::move(map);
  }
  // Without the diffuse map there is nothing to paint on, so even maps that did come are dropped
  // and the model keeps its own textures.
  if (!painted.main) co_return FigureTexture();
  // The lambda owns the maps, so the worker shares no pixels with this coroutine.
  auto paint = [maps = std::move(maps)] { return Paint(maps); };
  painted.main->pixels = co_await CoOnWorker(std::move(paint));
  painted.multi = co_await CoLoad(std::move(multi));
  co_return std::move(painted);
}

// Parts of the older kind have masks, each of which gets a colour. The same mask may be coloured twice.
struct Mask {
  // Index into the subs of the set, counted from 0.
  std::size_t number;
  ColorIndexer color;
};
// Colours the main map with one mask after another, in the order of the list, so a later mask lies
// over an earlier one. If a mask of alpha 128 is listed twice, about a quarter of the diffuse
// colour, a quarter of the first tint and half of the second remain; at alpha 255 only the second
// is left.
TaskOf<FigureTexture> CoTint(PlTexSetVeltrane set, std::vector<Mask> masks) {
  const auto file = [](const PlTexInfo& info) { return Assets::PlayerTextureCommon(info.RootPath, info.texture); };
  FigureTexture painted;
  if (set.main) painted.main = co_await CoLoad(file(*set.main));
  if (!painted.main) co_return FigureTexture();
  std::vector<std::pair<Pixels, ColorIndexer>> colored;
  for (auto& [number, color] : masks) {
    // Sets differ in how many masks they have, so a number past the end is skipped and callers may
    // list the same masks for all of them.
    if (number >= set.subs.size()) continue;
    const std::string& name = set.subs[number].texture.Filename;
    // Masks with one of these marks in their file name take no colour here, and are passed over
    // before anything is downloaded.
    if (name.find("_bw") != name.npos || name.find("_ow") != name.npos || name.find("_iw") != name.npos) continue;
    if (auto mask = co_await CoLoad(file(set.subs[number]))) colored.emplace_back(std::move(mask->pixels), color);
  }
  auto tint = [diffuse = std::move(painted.main->pixels), colored = std::move(colored)] {
    // Tint multiplies the untouched diffuse and blends into this copy. With a single buffer, a
    // mask that is listed twice would multiply its colours together.
    Pixels pixels = diffuse;
    for (auto& [mask, color] : colored) Tint(pixels, diffuse, mask, color);
    return pixels;
  };
  painted.main->pixels = co_await CoOnWorker(std::move(tint));
  co_return std::move(painted);
}

Shades SkinOf(const Look& look) { return SkinShades(look.CostumeColor[Look::Skin], look.CostumeColor[Look::Skin2]); }
// Empty in two cases: the look has no layer colours at all, or this layer has none of its own.
std::optional<ColorIndexer> OwnColor(const Look& look, std::size_t layer) {
  return look.LayeringColors ? (*look.LayeringColors)[layer] : std::nullopt;
}
// A layer without a colour takes the first that another one has.
ColorIndexer LayerColor(const Look& look, Look::Layer layer) {
  auto color = OwnColor(look, layer);
  // The search runs in the order of the layers and ends at the first colour. If only layers 2 and
  // 4 have one, layer 0 gets that of layer 2.
  for (std::size_t other = 0; !color && other < 5; ++other) color = OwnColor(look, other);
  return color.value_or(look.CostumeColor[Look::Costume]);
}

// Settles four colours first, then uses them for either kind of set: as shades for control maps
// or, when the set has no diffuse map, as tints for the masks of the older one.
TaskOf<FigureTexture> CoPaintCast(PlTexSetCorvanth set, PlTexSetVeltrane older, Ref<const Look> look) {
  auto& colors = look->CostumeColor;
  const bool isFemale = look->FakeGender() == Gender::Female;
  ColorIndexer main = colors[Look::Main], second = colors[Look::Sub1], third = colors[Look::Sub2],
               fourth = colors[Look::Sub3];
  // With these colours the whole row changes: the costume colour becomes the main one and the
  // three extra colours fill the other places. The female exception must come after that, as it
  // replaces the third.
  if (look->CastLooksSubColors) {
    auto& looks = *look->CastLooksSubColors;
    main = colors[Look::Costume];
    second = looks[0];
    third = looks[1];
    fourth = looks[2];
    if (isFemale) third = colors[Look::Skin];
  }
  // Only here is the third colour known to be the skin colour, so only here does the second skin
  // colour join in.
  const bool hasOwnSkin = isFemale && look->CastLooksSubColors;
  if (!set.diffuse) {
    // The order counts where masks overlap. The second skin colour goes over mask 3 again, after
    // all the others.
    std::vector<Mask> masks{{2, second}, {1, main}, {3, third}, {4, fourth}};
    if (hasOwnSkin) masks.push_back({3, colors[Look::Skin2]});
    return CoTint(std::move(older), std::move(masks));
  }
  // When the third colour of a female part isn't the skin colour, it is passed as both skin and
  // blood. The 9 to 1 mix then gives the same colour back, and only the brightening of SkinShades
  // is left.
  const CastPart maps{.main = ShadesOf(main),
                      .second = ShadesOf(second),
                      .third = hasOwnSkin ? SkinOf(*look)
                               : isFemale ? SkinShades(third, third)
                                          : ShadesOf(third),
                      .fourth = ShadesOf(fourth)};
  return CoCompose<CastPart>(maps,
                             {{&CastPart::diffuse, FileOf(set.diffuse)},
                              {&CastPart::control1, FileOf(set.control1)},
                              {&CastPart::control2, FileOf(set.control2)}},
                             FileOf(set.multi));
}

TaskOf<FigureTexture> CoPaintCostume(Ref<const Look> look) {
  // This one colour serves both kinds of costume, as shades for control1 or as the tint of mask 1.
  const ColorIndexer body = look->CostumeColor[look->IsMainColor ? Look::Main : Look::Costume];
  const auto set = GetInfoPlTexCostumeNew(look->AssignIdBody, look->FakeGender());
  if (!set.diffuse)
    return CoTint(GetInfoPlTexCostume(look->BodyAssign.ID_TextureCore, look->FakeGender()),
                  {{0, look->CostumeColor[Look::Skin]}, {0, look->CostumeColor[Look::Skin2]}, {1, body}});
  // These two come in the colours that they have.
  const int model = look->BodyAssign.ID_Model;
  // With only the diffuse map given, Paint changes nothing: a missing multi map counts as no bare
  // skin, and a missing control1 map adds no shade.
  if (model == 820 || model == 5420)
    return CoCompose<Costume>({}, {{&Costume::diffuse, FileOf(set.diffuse)}}, FileOf(set.multi));
  // The multi map is used twice: its pixels tell Paint where skin shows, and the texture itself is
  // handed on in the result.
  return CoCompose<Costume>({.skin = SkinOf(*look), .body = ShadesOf(body)},
                            {{&Costume::diffuse, FileOf(set.diffuse)},
                             {&Costume::fat, FileOf(set.fat)},
                             {&Costume::multi, FileOf(set.multi)},
                             {&Costume::control1, FileOf(set.control1)}},
                            FileOf(set.multi));
}

// Basewear is looked up in any case and carries the result: without its diffuse map CoCompose
// gives nothing, even if the other layers have theirs.
TaskOf<FigureTexture> CoPaintLayers(Ref<const Look> look) {
  const Gender gender = look->FakeGender();
  const auto base = GetInfoPlTexBasewear(look->BasewearAssign.AssignNo, gender);
  // A layer that isn't worn gives an empty set. Its maps stay empty, and Paint leaves the layer
  // out.
  const auto setOf = [&](const Look::AssignModel& part, auto find) {
    return part.IsExist ? find(part.AssignNo, gender) : PlTexSetCorvanth();
  };
  const auto inner = setOf(look->InnerwearAssign, GetInfoPlTexInnerwear);
  const auto outer = setOf(look->OuterwearAssign, GetInfoPlTexOuterwear);
  const auto shades = [&](Look::Layer layer) { return ShadesOf(LayerColor(*look, layer)); };
  LayeredWear maps{.skin = SkinOf(*look),
                   .base = shades(Look::Basewear),
                   .base2 = shades(Look::Basewear2),
                   .inner = shades(Look::Innerwear),
                   .outer = shades(Look::Outerwear),
                   .outer2 = shades(Look::Outerwear2)};
  if (look->PartsHideFlag) {
    maps.midLmapG = look->PartsHideFlag->MidLmapG == 1;
    // The second outerwear colour then follows the basewear. This has to come after the shades are
    // filled in, since it copies one of them.
    if (look->PartsHideFlag->SyncB == 1) maps.outer2 = maps.base;
  }
  // No separate multi file is passed, so the result has only a main texture; the multi maps listed
  // here serve as masks.
  return CoCompose<LayeredWear>(maps, {{&LayeredWear::diffuse, FileOf(base.diffuse)},
                                       {&LayeredWear::fat, FileOf(base.fat)},
                                       {&LayeredWear::multi, FileOf(base.multi)},
                                       {&LayeredWear::control1, FileOf(base.control1)},
                                       {&LayeredWear::control2, FileOf(base.control2)},
                                       {&LayeredWear::innerDiffuse, FileOf(inner.diffuse)},
                                       {&LayeredWear::innerControl1, FileOf(inner.control1)},
                                       {&LayeredWear::outerDiffuse, FileOf(outer.diffuse)},
                                       {&LayeredWear::outerMulti, FileOf(outer.multi)},
                                       {&LayeredWear::outerControl1, FileOf(outer.control1)},
                                       {&LayeredWear::outerControl2, FileOf(outer.control2)}});
}

// A bare face that isn't fixed is composed from skin, hair and face maps. Every other face, and a
// bare one whose set has no main texture, falls through to the tinted robot face textures.
TaskOf<FigureTexture> CoPaintFace(Ref<const Look> look) {
  auto& face = look->FaceAssign;
  auto& colors = look->CostumeColor;
  Gender gender = look->FakeGenderFace();
  const Race race = look->FakeRaceFace();
  const bool isBare = !PlayerInformationConverter::IsRobotFace(race, gender, face.ID_Model) &&
                      !PlayerInformationConverter::IsHiddenFaceForModelID(race, gender, face.ID_Model);
  if (isBare && !face.IsFixedFace) {
    auto set = GetInformation_PlayerTextureLayeringFace(gender, face.ID_FacePaint_TextureCore);
    // The place in subs decides the role: 0 is control1, 1 the eyebrows, 2 the eyelashes, 3 the
    // face paint. A shorter set gives a default Asset for the rest.
    const auto file = [&](std::size_t sub) {
      if (sub >= set.subs.size()) return Asset();
      return Assets::PlayerTextureLayeringFace(set.subs[sub].RootPath, set.subs[sub].texture);
    };
    if (set.main) {
      const Face maps{.skin = SkinOf(*look),
                      .hair = ShadesOf(colors[Look::Hair]),
                      .isBeast = look->isBeast,
                      .eyebrowRate = look->EyebrowRate};
      return CoCompose<Face>(
          maps, {{&Face::diffuse, Assets::PlayerTextureLayeringFace(set.main->RootPath, set.main->texture)},
                 {&Face::control1, file(0)},
                 {&Face::eyebrows, file(1)},
                 {&Face::eyelashes, file(2)},
                 {&Face::paint, file(3)}});
    }
  }
  // This changes only which texture is looked up. The choice of masks below asks the configuration
  // again and keeps to its own gender.
  if (face.IsFixedFace && face.ID_Model == 52130) gender = Gender::Female;
  std::vector<Mask> masks{{2, colors[face.IsFixedFace ? Look::Costume : Look::Sub1]}, {1, colors[Look::Main]}};
  // Mask 3 gets both skin colours on a female face. Otherwise it gets one: the second sub colour
  // for a Cast, the skin colour for the rest.
  if (look->FakeGenderFace() == Gender::Female)
    masks.insert(masks.end(), {{3, colors[Look::Skin]}, {3, colors[Look::Skin2]}});
  else
    masks.push_back({3, colors[race == Race::Cast ? Look::Sub2 : Look::Skin]});
  masks.push_back({4, colors[Look::Sub3]});
  return CoTint(GetInformation_PlayerTextureRobotFace(gender, face.ID_TextureCore), std::move(masks));
}

TaskOf<FigureTexture> CoPaintHair(Ref<const Look> look) {
  auto& colors = look->CostumeColor;
  auto set = GetInformation_PlayerTextureHair(look->HairAssign.ID_TextureCore);
  if (look->HairAssign.ID_Model >= 50000)
    return CoTint(std::move(set),
                  {{2, colors[Look::Sub1]}, {1, colors[Look::Main]}, {4, colors[Look::Sub3]}, {5, colors[Look::Hair]}});
  const auto& skin = colors[Look::Skin];
  const auto& blood = colors[Look::Skin2];
  // Nine parts skin to one part blood in whole numbers, the same share as in SkinShades: 200 and
  // 100 give 1900 / 10 = 190.
  const auto mix = [](int a, int b) { return (a * 9 + b) / 10; };
  // What the hair is tied up with has the colour of the clothes.
  ColorIndexer band = colors[Look::Costume];
  // The first case that fits wins, so the main colour of a human goes before that of the basewear,
  // and the shell colour is used only when neither applies. If none fits, the costume colour from
  // above stays.
  if (!look->IsHuman())
    band = colors[look->CastLooksSubColors ? Look::Costume : Look::Main];
  else if (look->IsMainColor)
    band = colors[Look::Main];
  else if (const auto base = OwnColor(*look, Look::Basewear); look->HairColorType == 1 && base)
    band = *base;
  else if (!look->ArmAssign.IsExist && look->InnerwearAssign.IsExist)
    band = look->ColorType_Shell;
  // Skin goes first and the second hair colour last, so where masks overlap the hair colours lie
  // on top. For a Cast the last one is a sub colour instead.
  return CoTint(std::move(set), {{0, {mix(skin.X, blood.X), mix(skin.Y, blood.Y), mix(skin.Z, blood.Z)}},
                                 {1, band},
                                 {5, colors[Look::Hair]},
                                 {2, colors[look->Race == Race::Cast ? Look::Sub3 : Look::Hair2]}});
}

// Turns the colour reference of an accessory into tints, nearly always of mask 1. An empty list is
// a valid answer: CoTint then returns the main map in its own colours.
std::vector<Mask> AccessoryMasks(const Look& look) {
  auto& colors = look.CostumeColor;
  // Indexed by the value of the type, so the order must match that enum and reach up to
  // BlendColorType_Num. In the allowed range, 3 gives Costume and 7 gives Main. The first two
  // entries only fill up the places.
  constexpr Look::ColorChannel channels[]{Look::Max,     Look::Max,     Look::Shell2, Look::Costume, Look::Costume2,
                                          Look::Inner,   Look::Inner2,  Look::Main,   Look::Sub1,    Look::Sub2,
                                          Look::Sub3,    Look::Skin,    Look::Skin2,  Look::Eye,     Look::Eye2,
                                          Look::Eyebrow, Look::Eyelash, Look::Hair,   Look::Hair2};
  const auto type = look.AccessoryColorRef;
  if (type == Look::BlendColorType_A) return {{1, look.ColorType_Shell}};
  if (type > Look::BlendColorType_A && type < Look::BlendColorType_Num) return {{1, colors[channels[type]]}};
  switch (type) {
    case Look::Old_eSubSkin: return {{1, colors[Look::Skin]}, {1, colors[Look::Skin2]}};
    case Look::Old_eHair: return {{1, colors[Look::Hair]}};
    case Look::Old_eBasewear:
      if (const auto base = OwnColor(look, Look::Basewear)) return {{1, *base}};
      return {};
    case Look::Old_eMax: return {};
    default: break;
  }
  // Types without a case of their own are coloured after the clothes, by nearly the same rules as
  // the hair band in CoPaintHair; keep the two in step.
  if (!look.IsHuman()) return {{1, colors[look.CastLooksSubColors ? Look::Costume : Look::Main]}};
  if (look.IsMainColor) return {{1, colors[Look::Main]}};
  return {{1, look.ArmAssign.IsExist || !look.InnerwearAssign.IsExist ? colors[Look::Costume] : look.ColorType_Shell}};
}
}  // namespace

// The painters called here aren't coroutines. They read the configuration at once and pass copies
// on, so the waiting task doesn't depend on it.
TaskOf<FigureTexture> FigureTexture::CoPaint(Part part, Ref<const FigureConfiguration> look) {
  const Gender gender = look->FakeGender();
  auto& face = look->FaceAssign;
  switch (part) {
    case Part::Body:
      if (look->IsHuman()) return look->IsLayering() ? CoPaintLayers(look) : CoPaintCostume(look);
      return CoPaintCast(GetInfoPlTexBodyNew(look->AssignIdBody, gender),
                         GetInfoPlTexBody(look->BodyAssign.ID_TextureCore, gender), look);
    case Part::Arm:
      return CoPaintCast(GetInfoPlTexArmNew(look->ArmAssign.AssignNo, gender),
                         GetInfoPlTexArm(look->ArmAssign.ID_TextureCore, gender), look);
    case Part::Leg:
      return CoPaintCast(GetInfoPlTexLegNew(look->LegAssign.AssignNo, gender),
                         GetInfoPlTexLeg(look->LegAssign.ID_TextureCore, gender), look);
    case Part::Face: return CoPaintFace(look);
    case Part::Eyes:
      return CoTint(GetInformation_PlayerTextureEye(look->FakeGenderFace(), look->FakeRaceFace(), face.ID_TextureCore,
                                                    face.ID_FacePaint_TextureCore),
                    {{0, look->CostumeColor[Look::Eye]}, {1, look->CostumeColor[Look::Eye2]}});
    case Part::Hair: return CoPaintHair(look);
    case Part::Accessory:
      return CoTint(GetInformation_PlayerTextureAccessory(look->AccessoryAssign.ID_TextureCore), AccessoryMasks(*look));
  }
  // A set without a main texture makes CoTint return an empty FigureTexture, so a value outside
  // the enum leaves the model as it is.
  return CoTint({}, {});
}

std::vector<Asset> FigureTexture::FilesOf(const FigureConfiguration& look) {
  const Gender gender = look.FakeGender(), faceGender = look.FakeGenderFace();
  std::vector<Asset> files;
  // Generic because the lookups return two types of set. Files are appended as they come, without
  // a check for duplicates.
  const auto add = [&](const auto& set) {
    for (auto& file : Assets::TexturesOf(set)) files.push_back(file);
  };
  if (!look.IsHuman()) {
    add(GetInfoPlTexBodyNew(look.AssignIdBody, gender));
    add(GetInfoPlTexArmNew(look.ArmAssign.AssignNo, gender));
    add(GetInfoPlTexLegNew(look.LegAssign.AssignNo, gender));
  } else if (look.IsLayering()) {
    add(GetInfoPlTexBasewear(look.BasewearAssign.AssignNo, gender));
    // Inner and outer wear count only when worn, the same condition under which CoPaintLayers
    // looks them up.
    if (look.InnerwearAssign.IsExist) add(GetInfoPlTexInnerwear(look.InnerwearAssign.AssignNo, gender));
    if (look.OuterwearAssign.IsExist) add(GetInfoPlTexOuterwear(look.OuterwearAssign.AssignNo, gender));
  } else {
    add(GetInfoPlTexCostumeNew(look.AssignIdBody, gender));
  }
  if (auto& face = look.FaceAssign; face.IsExist) {
    if (look.IsRobotFace() || look.IsHiddenFace()) {
      add(GetInformation_PlayerTextureRobotFace(faceGender, face.ID_TextureCore));
    } else {
      add(GetInformation_PlayerTextureLayeringFace(faceGender, face.ID_FacePaint_TextureCore));
      add(GetInformation_PlayerTextureEye(faceGender, look.FakeRaceFace(), face.ID_TextureCore,
                                          face.ID_FacePaint_TextureCore));
    }
  }
  if (look.HairAssign.IsExist) add(GetInformation_PlayerTextureHair(look.HairAssign.ID_TextureCore));
  if (look.AccessoryAssign.IsExist) add(GetInformation_PlayerTextureAccessory(look.AccessoryAssign.ID_TextureCore));
  return files;
}
