// What the parts of a screen need, and how they stand in each other.
#include <algorithm>
#include <utility>

#include "drawing/arranger.hpp"
#include "drawing/picture_choice.hpp"
#include "drawing/sizes.hpp"
#include "drawing/theme.hpp"
#include "engine/caption.hpp"
#include "engine/text_mesh.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/dialog/dialog_buttons.hpp"
#include "ui/floating.hpp"
#include "ui/lists/item_picture.hpp"
#include "ui/lists/marks.hpp"
#include "ui/lists/place_picture.hpp"
#include "ui/lists/signs.hpp"
#include "ui/motion/possession.hpp"
#include "ui/motion/quake.hpp"
#include "ui/screen_anchor.hpp"
#include "ui/ui_chip_awakening_rank_icon.hpp"
#include "ui/ui_common_button.hpp"
#include "ui/ui_flick.hpp"
#include "ui/ui_lobby_player.hpp"
#include "ui/ui_meter.hpp"
#include "ui/ui_scroll.hpp"
#include "ui/ui_scroll_bar.hpp"
#include "ui/ui_slider.hpp"
#include "ui/ui_text_field.hpp"
#include "ui/ui_toggle_button.hpp"
#include "ui/word_picture.hpp"

using Theme::Gap, Theme::IconSize;

namespace {
constexpr float MenuWidth = 920, FieldWidth = 320;
constexpr Vec2 TileSize{150, 76};  // of what a menu leads to
constexpr float CardWidth = 220;   // a narrow cell shows its item above its texts
constexpr float ShortText = 240;

// Short texts above a list stand beside each other, which leaves it more room.
void ShareLines(std::vector<Lines::Item>& items) {
  const auto list = std::ranges::find_if(items, [](auto& item) { return item.object->template GetBelow<UIScroll>(); });
  if (list == items.end()) return;
  for (auto item = items.begin(); item != list; ++item)
    if (item->object->Get<TextMesh>() && !item->object->name.ends_with("Title") && item->size.x < ShortText)
      item->hasOwnLine = false;
}

// Takes touches on the whole screen and shows nothing.
bool IsTouchArea(const SceneObject& object) {
  const bool isNamedSo =
      object.name.ends_with("Collision") || object.name.ends_with("Touch") || object.name == "Notice";
  return (isNamedSo && !object.Get<UICommonButton>()) || object.Get<UIFlick>() || object.Get<UILobbyPlayer>();
}

bool IsWindow(const SceneObject& object) {
  auto* motions = object.Get<CMotion::Possession>();
  return motions && !motions->registGhost.empty() && motions->registGhost[0].ghostID == CMotion::GhostID::WindowOpen &&
         !object.Get<Belt>();  // which opens like one
}

// A text between two buttons stays there: the page between those that turn it, a number between "-" and "+".
bool IsStepper(const SceneObject& object) {
  const auto& parts = object.Children();
  return parts.size() > 2 && parts.front()->Get<UIButton>() && parts.back()->Get<UIButton>() &&
         std::ranges::any_of(parts, [](auto& part) { return part->template Get<TextMesh>(); });
}

// Texts and controls that stand beside others.
bool IsCard(const SceneObject& object) {
  if (IsStepper(object) || object.ChildCount() < 2 || object.Parent()->ChildCount() < 2 || !object.GetBelow<TextMesh>())
    return false;
  bool hasText = false, hasControl = false;
  for (auto& child : object.Children()) {
    hasText |= child->Get<TextMesh>() != nullptr;
    hasControl |= child->Get<UI2D>() != nullptr;
  }
  return hasText && hasControl;
}

// A window's own buttons that close it, and rows of buttons, stand below everything else.
bool Closes(const SceneObject& part, const SceneObject& window) {
  const bool isPage = IsWindow(window) || (window.Parent() && IsWindow(*window.Parent()));
  return part.GetBelow<DialogButtons>() || part.Arranged().picture == "pagenext" ||
         (isPage && part.Get<UICommonButton>() && part.name.find("Close") != part.name.npos);
}

// A text with small pictures of what it names.
bool IsPicturedLine(const SceneObject& object) {
  if (object.Get<UI2D>()) return false;
  int texts = 0, pictures = 0;
  for (auto& child : object.Children()) {
    if (!child->IsActiveSelf()) continue;
    const bool isPicture =
        child->Get<Signs>() || (child->Get<AtlasSprite>() && !child->Get<ItemPicture>() && !child->Get<UIMeter>());
    if (!isPicture && !child->Get<TextMesh>()) return false;
    ++(isPicture ? pictures : texts);
  }
  return texts == 1 && pictures > 0;
}

// What stands in a column with the other lines: the text, behind its pictures.
SceneObject& TextOf(SceneObject& line) {
  if (!IsPicturedLine(line)) return line;
  SceneObject& last = *line.Children().back();
  return last.Get<TextMesh>() ? last : line;
}

// The text says its number.
bool IsGaugeOf(const SceneObject& gauge, const SceneObject& text) {
  const auto* meter = gauge.Get<UIMeter>();
  const auto* mesh = text.Get<TextMesh>();
  return meter && mesh && meter->ShownText().empty() && mesh->text.find('/') != std::string::npos;
}

// Flames lie at the lower edge of the chip's picture, which leaves the card its size.
void LayFlames(Lines::Item& picture, SceneObject& flames, Vec2 size) {
  const float scale = std::min(picture.size.x / size.x, picture.size.y / 2 / size.y);
  flames.Arrange().scale *= scale / flames.localScale.x;
  for (auto& flame : flames.Children()) {
    Vec3& offset = flame->Arrange().offset;
    offset.y -= picture.size.y / 2 / scale - size.y / 2;
    offset.z = -4;  // before the picture
  }
  picture.gauge = &flames;
}

// What a touch reaches, with the sprites that show its state.
std::vector<SceneObject*> FacesOf(UI2D& control) {
  std::vector<SceneObject*> faces;
  if (auto* button = dynamic_cast<UIButton*>(&control))
    for (Sprite* sprite : button->ButtonSprite)
      if (sprite) faces.push_back(sprite->object);
  for (Collision2D* shape : control.collisionArray)
    if (shape && !std::ranges::count(faces, shape->object)) faces.push_back(shape->object);
  return faces;
}
}  // namespace

bool Arranger::HasOwnLine(const SceneObject& object, Flow flow) {
  if (flow == Flow::Row) return false;
  if (!IsWindow(object) && object.GetBelow<UIScroll>()) return true;
  if (object.Get<Signs>()) return true;
  if (object.Get<UIMeter>() || (object.Get<WordPicture>() && object.name.ends_with("Title")) || object.name == "Tabs")
    return true;
  const auto* picture = object.Get<WordPicture>() ? nullptr : object.Get<PicturedText>();
  if (flow == Flow::Card || picture) {
    const auto* mesh = object.Get<TextMesh>();
    const std::string words = mesh ? mesh->PlainText() : picture ? picture->ShownText() : "";
    return std::ranges::count_if(words, [](unsigned char letter) { return std::isalpha(letter); }) > 1;
  }
  return object.Get<TextMesh>() || IsPicturedLine(object) || object.GetBelow<UISlider>() || object.Get<UIScroll>() ||
         object.GetBelow<DialogButtons>();
}

bool Arranger::HasBareText(const SceneObject& object) {
  if (!object.IsActive() || object.Get<UI2D>() || object.Get<Floating>()) return false;
  return object.Get<TextMesh>() || object.Get<PicturedText>() ||
         std::ranges::any_of(object.Children(), [](auto& child) { return HasBareText(*child); });
}

Vec2 Arranger::Measure(SceneObject& object, float width, Flow flow) {
  object.Arrange() = {};
  if (!object.IsActive() || lists_.contains(&object) || object.Get<UIScrollBar>()) return {};  // they go with a list
  const bool isAnchored = object.Get<ScreenAnchor>();
  if (object.Get<Floating>() || (isAnchored && object.localPosition.x == 0 && object.localPosition.y == 0)) {
    for (auto& child : object.Children()) {
      sizes_[child.get()] = Measure(*child, width, flow);
      child->Arrange().caption.clear();  // it lies at what it is about
    }
    return {};
  }
  if (object.Get<UI2D>() && IsTouchArea(object)) {
    touchAreas_.push_back(&object);
    return {};
  }
  // What is anchored leaves room for what lies at the other edges. The lower one is its own.
  const bool isBelow = object.localPosition.x == 0 && object.localPosition.y < 0;
  const Vec2 size =
      MeasureContent(object, isAnchored ? std::min(width, room_.x * (isBelow ? 0.95f : 2 / 3.0f)) : width, flow);
  if (!isAnchored) return size;
  if (size.y > 0) anchored_.push_back({&object, size});
  return {};
}

Vec2 Arranger::MeasureContent(SceneObject& object, float width, Flow flow) {
  SceneObject::Arrangement& arranged = object.Arrange();
  if (auto* scroll = object.Get<UIScroll>()) {
    for (auto& child : object.Children()) Measure(*child, width, flow);
    List& list = lists_[scroll->scrollTable->object];
    arranged.size = WindowOf(list);
    arranged.isPanel = arranged.size.y > 0;
    if (list.isEmpty) arranged.caption = "Nothing here yet";
    return arranged.size;
  }
  if (auto* control = object.Get<UI2D>()) return MeasureControl(object, *control, width);

  Vec2 own = OwnSize(object, width);
  if (object.Get<Signs>()) return own;
  if (pictures_ < 1 && object.Get<Sprite>() && own.y > 0) own = arranged.size = own * pictures_;
  if (const float larger = flow == Flow::Column && own.x > 0 ? std::min(EmphasisOf(object, own), width / own.x) : 1;
      larger > 1) {
    arranged.scale *= larger;
    own = own * larger;
  }
  if (own.y > 0 && object.Get<Sprite>()) arranged.picture = PictureChoice::OfIcon(object);
  const bool isWindow = IsWindow(object);
  const bool isLine = !isWindow && (IsPicturedLine(object) || IsStepper(object));
  Vec2 below = MeasureBelow(object, width, isLine ? Flow::Row : flow);
  const bool isTitle = object.Find("Logo");  // stands free before its picture
  if (isTitle) ArrangeTitle(object);
  if (below.y > 0 && !isTitle && (isWindow || (flow == Flow::Column && IsCard(object)))) {
    const float edge = (isWindow ? 4 : 2) * Gap;
    arranged.size = below = below + Vec2{edge, edge};
    arranged.isPanel = true;
  }
  return {std::max(own.x, below.x), std::max(own.y, below.y)};
}

// The logo lies in the sky, the buttons on the ground, and who has played last beside the heroes.
void Arranger::ArrangeTitle(SceneObject& title) {
  constexpr std::pair<std::string_view, Vec2> places[]{
      {"Logo", {0, 210}}, {"Buttons", {0, -190}}, {"LastPlayed", {330, 20}}};
  for (auto& [name, place] : places) {
    SceneObject* part = title.Find(name);
    if (!part || sizes_[part].y == 0) continue;
    Lines::Put(*part, place);
    if (name != "LastPlayed") continue;
    SceneObject::Arrangement& arranged = part->Arrange();
    arranged.isPanel = true;
    arranged.size = sizes_[part] + Vec2{2 * Gap, 2 * Gap};
    arranged.scale = 0.75f;
    const float most = (room_.x - arranged.scale * arranged.size.x) / 2 - Gap;  // that a long name stays on the screen
    Lines::Put(*part, {std::min(place.x, most), place.y});
  }
}

Vec2 Arranger::MeasureControl(SceneObject& object, UI2D& control, float width) {
  if (auto* toggle = dynamic_cast<UIToggleButton*>(&control)) return MeasureToggle(*toggle);
  const std::vector<SceneObject*> faces = FacesOf(control);
  const auto isFace = [&faces](const SceneObject& part) { return std::ranges::count(faces, &part) > 0; };
  const auto* item = object.GetBelow<ItemPicture>();
  const Flow flow = item && (width < CardWidth || Lines::IsSized(*item->object)) ? Flow::Card : Flow::Row;
  const float inner = flow == Flow::Card ? width - Gap : width;
  Vec2 size = Lines::Place(MeasureItems(object, inner, flow, faces), inner);
  SceneObject::Arrangement& arranged = object.Arrange();
  const bool isSubject = item && width < room_.x && size.x == size.y && size.x == item->object->Arranged().size.x;
  if (isSubject)  // nothing stands beside it, as where a window is about it
    size = item->object->Arrange().size = {Theme::SubjectSize, Theme::SubjectSize};
  if (size.y == 0) {
    arranged.caption = Caption(object);
    size = {TextWidth(arranged.caption), Theme::LineHeight};
  }
  if (object.Get<UIButton>()) arranged.picture = PictureChoice::OfControl(object);
  if (!arranged.picture.empty()) {
    arranged.isLeft = true;  // the picture
    size.x += IconSize;
    for (auto& child : object.Children())
      if (!isFace(*child)) child->Arrange().offset.x += IconSize / 2;
  }
  size = flow == Flow::Card ? size + Vec2{Gap, 1.6f * Gap} : ControlSize(size);
  if (object.Get<PlacePicture>()) size.y = std::max(size.y, Theme::ViewHeight);
  if (dynamic_cast<UITextField*>(&control)) size.x = std::max(size.x, FieldWidth);
  if (dynamic_cast<UISlider*>(&control)) size.y = Theme::SliderHeight;
  for (SceneObject* face : faces)
    if (Lines::IsSized(*face))
      size = {std::max(size.x, std::abs(face->localScale.x)), std::max(size.y, face->localScale.y)};
  const bool isPerson = object.GetBelow<CMotion::Quake>();  // who speaks when touched, and stands there without a frame
  for (SceneObject* face : faces) {
    if (face != &object) face->Arrange() = {.picture = arranged.picture, .isLeft = arranged.isLeft};
    if (Lines::IsSized(*face)) continue;
    face->Arrange().size = size;
    (face->Get<Sprite>() ? face->Arrange().isBox : face->Arrange().isPanel) = !isPerson;
  }
  if (dynamic_cast<UISlider*>(&control)) size.x += Theme::SliderWay;
  return size;
}

// A box with what it is about beside it. One that only says "Check" stands in a row that says more.
Vec2 Arranger::MeasureToggle(UIToggleButton& toggle) {
  SceneObject& object = *toggle.object;
  for (auto& part : object.Children()) part->Arrange() = {.text = " "};  // instead of its own mark
  SceneObject::Arrangement& arranged = object.Arrange();
  arranged.picture = toggle.IsToggleON() ? "checked" : "unchecked";
  arranged.isLeft = true;
  const SceneObject* label = object.Find("Caption");
  arranged.caption = label && label->Get<TextMesh>() ? label->Get<TextMesh>()->PlainText() : Caption(object);
  if (arranged.caption.starts_with("Check")) arranged.caption.clear();
  const float words = arranged.caption.empty() ? 0 : TextWidth(arranged.caption) + Gap;
  for (Collision2D* shape : toggle.collisionArray)
    if (shape && shape->object != &object) shape->object->Arrange() = {.size = arranged.size};
  return arranged.size = {words + IconSize + Gap, Theme::ControlHeight};
}

std::vector<Lines::Item> Arranger::MeasureItems(SceneObject& object, float width, Flow flow,
                                                const std::vector<SceneObject*>& without) {
  std::vector<Lines::Item> items;
  for (auto& child : object.Children()) {
    if (std::ranges::count(without, child.get())) continue;
    const bool areFlames =
        child->Get<UIChipAwakeningRankIcon>() && !items.empty() && items.back().object->Get<ItemPicture>();
    const Vec2 size = sizes_[child.get()] = Measure(*child, areFlames ? 1e6f : width, flow);
    if (size.y == 0) continue;
    if (areFlames) {
      LayFlames(items.back(), *child, size);
      sizes_[child.get()].x = 0;  // in a row, too
      continue;
    }
    const auto number = std::ranges::find_if(items, [&](auto& item) { return IsGaugeOf(*child, *item.object); });
    if (isEdge_ && number != items.end()) {
      number->LieOn(*child);
      continue;
    }
    items.emplace_back(*child, size, HasOwnLine(*child, flow));
    Lines::Item& item = items.back();
    SceneObject& text = TextOf(*child);
    const std::string& label = text.Arranged().caption;
    const auto* mesh = text.Get<TextMesh>();
    const auto* picture = text.Get<PicturedText>();
    if (!item.hasOwnLine || label.empty() || (!mesh && !picture) || text.Get<UIMeter>()) continue;
    const float scale = text.Arranged().scale * (mesh ? mesh->characterSize : 1);  // some are larger than others
    const float words = scale * TextWidth(label) + size.x - sizes_[&text].x;
    const float value = scale * TextWidth(mesh ? mesh->PlainText() : picture->ShownText());
    item.label = (size.x + words - value) / 2;  // each has some room around it
    item.value = size.x - item.label;
  }
  return items;
}

// A window that holds nothing but another one has the only frame.
void Arranger::LeaveOneFrame(SceneObject& part) {
  if (part.Get<UIScroll>() || part.Get<UI2D>()) return;
  part.Arrange().isPanel = false;
  SceneObject* only = nullptr;
  for (auto& child : part.Children())
    if (sizes_[child.get()].y > 0 && std::exchange(only, child.get())) return;
  if (only) LeaveOneFrame(*only);
}

Vec2 Arranger::MeasureBelow(SceneObject& object, float width, Flow flow) {
  if (object.Get<AtlasNumber>()) return {};  // whose digits are written
  std::vector<Lines::Item> items = MeasureItems(object, width, flow);
  // The button that closes a list of the quick menu lies in its upper right corner.
  const auto isClose = [](auto& item) { return item.object->name.starts_with("UICloseList"); };
  if (const auto found = std::ranges::find_if(items, isClose); found != items.end() && found != items.begin()) {
    SceneObject& close = *found->object;
    const Lines::Item list = found[-1];
    const Vec2 corner = (list.size - found->size) / 2 - Vec2{2 * Gap, 2 * Gap};
    items.erase(found);
    for (auto& item : items) item.hasOwnLine = IsWindow(*item.object);
    const Vec2 size = Lines::Place(items, width);
    const Vec3 place = list.object->Arranged().offset;
    Lines::Put(close, {place.x + corner.x, place.y + corner.y});
    return size;
  }
  std::stable_partition(items.begin(), items.end(), [&object](auto& item) { return !Closes(*item.object, object); });
  const bool isAtLeft = object.Get<ScreenAnchor>() && object.localPosition.x < 0;
  if (!IsWindow(object)) return Lines::Place(items, width, isAtLeft);
  if (items.size() == 1) LeaveOneFrame(*items[0].object);
  ShareLines(items);
  if (flow == Flow::Row) {  // a list of the quick menu
    for (auto& item : items) {
      if (item.object->Get<TextMesh>()) {
        item.hasOwnLine = true;
        item.size.y = Theme::ControlHeight;
      }
      if (!item.object->Get<UIButton>()) continue;
      if (!item.object->Arranged().picture.empty()) PutPictureAbove(*item.object);
      const Vec2 own = sizes_[item.object];  // banners are higher
      item.size = {std::max(own.x, TileSize.x), std::max(own.y, TileSize.y)};
      Lines::Resize(*item.object, item.size);
    }
    return Lines::Place(items, MenuWidth);
  }
  if (object.GetBelow<DialogButtons>()) return Lines::Place(items, std::min(width, Theme::DialogWidth));
  return Lines::PlaceLargest(items, {width - 4 * Gap, top_ - bottom_ - 6 * Gap});
}
