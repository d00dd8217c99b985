#include "drawing/layout.hpp"

#include <algorithm>
#include <cmath>
#include <map>
#include <tuple>

#include "definitions/global.hpp"
#include "drawing/arranger.hpp"
#include "drawing/scenery.hpp"
#include "drawing/sizes.hpp"
#include "drawing/theme.hpp"
#include "engine/application.hpp"
#include "engine/layers.hpp"
#include "engine/scenes.hpp"
#include "engine/text_mesh.hpp"
#include "framework/scene/fade_manager.hpp"
#include "framework/scene/scene.hpp"
#include "ui/dialog/dialog_window.hpp"
#include "ui/floating.hpp"
#include "ui/line_text.hpp"
#include "ui/lobby_guide.hpp"
#include "ui/motion/possession.hpp"
#include "ui/sprite.hpp"
#include "ui/ui_button.hpp"
#include "ui/ui_header.hpp"
#include "ui/ui_scroll.hpp"
#include "ui/ui_tutorial_guide.hpp"

using Theme::Gap;

namespace {
constexpr float DialogDepth = -500;                      // before the screen's own parts, as motions and masks expect
constexpr float MenuDepth = -60;                         // before the lists of the screen
constexpr float FadeDepth = -80;                         // before the whole screen, but behind dialogs
constexpr float Margin = 6;                              // at the edges of the screen
constexpr float NarrowestRoom = 100;                     // a window may be narrower than anything that stands in it
constexpr float SpeechWidth = 460;                       // leaves what it is about free
constexpr float GuidePart = 0.26f, ShortestGuide = 150;  // of the header's line, and of a line of its own
constexpr float WindowsBesidePlayer = 0.7f;  // of the width: what needs no more leaves the player's character the rest

// All that reacts is an area that goes on.
bool IsSpeech(const SceneObject& dialog) {
  const auto controls = dialog.GetAllBelow<UI2D>();
  return !controls.empty() && std::ranges::all_of(controls, [](auto* control) {
    return control->object->name.ends_with("Collision") && control->object->name.find("Miravel") != std::string::npos;
  });
}

bool IsHeader(const SceneObject& object) { return object.Get<UIHeader>() || object.name == "Header"; }
bool IsFooter(const SceneObject& object) { return object.name == "Footer"; }

// What leads back stands to the left and what else can be pressed to the right, with the figures in between.
int SideOf(const SceneObject& part, bool isHeader) {
  if (isHeader) return part.Get<LobbyGuide>() || part.Get<TextMesh>() ? -1 : 1;
  if (!part.Get<UI2D>()) return 0;
  const auto* button = part.Get<UIButton>();
  return button && button->GetPurpose() == UIButton::Purpose::LeadsBack ? -1 : 1;
}

std::string ShownText(const TextMesh& text) {
  const std::string& broken = text.object->Arranged().text;
  return broken.empty() ? text.PlainText() : broken;
}

float HeightOf(const std::vector<Lines::Item>& line) {
  float height = 0;
  for (auto& item : line) height = std::max(height, item.size.y);
  return height;
}

// In one line. False when it is too short.
bool PlaceAcross(const std::vector<Lines::Item>& items, float width, bool isHeader) {
  float taken[3]{}, all = -Gap;
  for (auto& item : items) {
    taken[1 + SideOf(*item.object, isHeader)] += item.size.x + Gap;
    all += item.size.x + Gap;
  }
  if (all > width) return false;
  const float half = (taken[1] - Gap) / 2;
  const float middle = std::max(taken[0] + half - width / 2, std::min(width / 2 - taken[2] - half, 0.0f));
  float next[3]{-width / 2, middle - half, width / 2 - taken[2] + Gap};
  for (auto& item : items) {
    const int side = SideOf(*item.object, isHeader);
    float& x = next[1 + side];
    const auto* text = side < 0 ? item.object->GetBelow<TextMesh>() : nullptr;
    const float spare = isHeader && text ? std::max(item.size.x - TextWidth(ShownText(*text)), 0.0f) : 0;
    Lines::Put(*item.object, {x + (item.size.x - spare) / 2, 0});
    x += item.size.x + Gap;
  }
  return true;
}
}  // namespace

Arranger::Arranger(SceneObject& root) : root_(root) {
  const float unit = 2 / (static_cast<float>(Screen::Height()) * root.localScale.y);
  screen_ = {static_cast<float>(Screen::Width()) * unit, static_cast<float>(Screen::Height()) * unit};
  room_ = {std::clamp<float>(screen_.x, NarrowestRoom, Global::SCREEN_W), std::min<float>(screen_.y, Global::SCREEN_H)};
  top_ = room_.y / 2;
  bottom_ = -top_;
}

// It lies at the bottom. An open one covers the screen.
void Arranger::ArrangeSurvivor(SceneObject& root) {
  FindLists(root);
  const Vec2 size = Measure(root, room_.x - 2 * Gap, Flow::Row);
  if (size.y == 0) return;
  if (root.localScale.y == 1) root.Arrange().scale = root_.localScale.y;
  // A closed one shares the line of the footer.
  const bool isClosed = size.x < room_.x / 5;
  if (isClosed) corner_ = size + Vec2{Gap, Gap};
  Lines::Put(root,
             Vec2{isClosed ? (room_.x - size.x) / 2 - Margin : 0, (size.y + Gap - room_.y) / 2} * root_.localScale.y);
  root.Arrange().offset.z = MenuDepth * root_.localScale.y;
  if (!isClosed && size.y < room_.y / 4) bottom_ += size.y + Gap;
  for (auto* window : root.GetAllBelow<CMotion::Possession>())
    if (window->object->Arranged().isPanel) {  // an open list is the only thing that reacts
      window->object->Arrange().isShade = true;
      break;
    }
}

void Arranger::ArrangeScreen() {
  FindLists(root_);
  std::vector<SceneObject*> parts, dialogs;
  for (auto& child : root_.Children()) {
    if (!child->IsActive()) continue;
    if (IsHeader(*child) || IsFooter(*child))
      ArrangeEdge(*child);
    else if (child->Get<DialogWindowBase>() || (child->Get<CMotion::Possession>() && IsSpeech(*child)))
      dialogs.push_back(child.get());
    else
      parts.push_back(child.get());
  }
  bottom_ = std::max(bottom_, corner_.y - room_.y / 2);
  ArrangeParts(parts);
  for (SceneObject* dialog : dialogs) ArrangeDialog(*dialog);
  ArrangeAnchored();
  for (auto& [table, list] : lists_) ArrangeList(*table, list);
  ArrangeSpeech(dialogs);
  ArrangeTouchAreas();
}

// A thin line along the upper or lower edge of the screen. What it has no room for stands in a second one, beside the
// guide text.
void Arranger::ArrangeEdge(SceneObject& object) {
  const bool isHeader = IsHeader(object);
  isEdge_ = true;
  float scale = isHeader ? Theme::SmallText : 1;
  const float corner = isHeader ? 0 : corner_.x;
  float width = (room_.x - 2 * Gap - corner) / scale;
  object.Arrange() = {};
  // A footer is rather a little smaller than in two lines.
  const float longest = isHeader ? width : width / Theme::Tight;
  auto items = MeasureItems(object, longest, Flow::Row);
  if (items.empty()) {
    isEdge_ = false;
    return;
  }
  const auto lengthOf = [](const std::vector<Lines::Item>& line) {
    float all = -Gap;
    for (auto& item : line) all += item.size.x + Gap;
    return all;
  };
  if (const float all = lengthOf(items); !isHeader && all > width) {
    if (all < longest) {
      scale = width / all;
      width = all + 1;
    } else
      items = MeasureItems(object, width, Flow::Row);
  }
  const auto guide = std::ranges::find_if(items, [](auto& item) { return item.object->template Get<LobbyGuide>(); });
  if (isHeader) {
    const bool hasGuide = guide != items.end();
    const float figures = std::max(lengthOf(items) - (hasGuide ? guide->size.x : 0), 1.0f);
    scale = std::clamp((1 - GuidePart) * width * scale / figures, Theme::SmallText, Theme::HeaderText);
    width = (room_.x - 2 * Gap) / scale;
    // A long guide text has two lines beside them.
    const float rest = width - figures - Theme::LetterHeight;
    if (hasGuide && guide->size.x > rest && rest > ShortestGuide) {
      guide->size = sizes_[guide->object] = Measure(*guide->object, rest, Flow::Row);
      guide->object->GetBelow<TextMesh>()->object->Arrange().isLeft = true;
    }
  }
  float height = HeightOf(items);
  if (!PlaceAcross(items, width, isHeader)) {
    if (guide == items.end()) {
      height = Lines::Place(items, width).y;
    } else {
      std::vector<Lines::Item> below{*guide};
      items.erase(guide);
      for (; !PlaceAcross(items, width, isHeader); items.pop_back()) below.insert(below.begin() + 1, items.back());
      const float high = PlaceAcross(below, width, isHeader) ? HeightOf(below) : Lines::Place(below, width).y;
      height = HeightOf(items);
      for (auto& item : items) item.object->Arrange().offset.y += (high + Gap) / 2;
      for (auto& item : below) item.object->Arrange().offset.y -= (height + Gap) / 2;
      height += high + Gap;
    }
  }
  for (auto& item : items) item.object->Arrange().offset.x -= corner / scale / 2;
  height = height * scale + Gap;
  object.Arrange().size = Vec2{room_.x, height} / scale;
  object.Arrange().isPanel = true;
  object.Arrange().scale = scale;
  (isHeader ? top_ : bottom_) += isHeader ? -height : height;
  Lines::Put(object, {0, isHeader ? top_ + height / 2 : bottom_ - height / 2});
  isEdge_ = false;
}

float Arranger::Readable() const {
  return Theme::SmallestLetters(Theme::PictureHeight()) / Theme::LetterHeight * screen_.y /
         static_cast<float>(Screen::Height());
}

// Of what lies at the edges: notices come and go, and move no window.
static auto CountLasting(const auto& anchored) {
  return std::ranges::count_if(anchored, [](auto& each) { return !each.object->template Get<LineText>(); });
}

// Lists take the height that is there. Where they need more, they first get only as wide as their rows are, so that two
// fit beside each other, and then share the shortage with the letters.
template <class Measuring>
Vec2 Arranger::MeasureWithLists(Vec2 room, Measuring measure) {
  const std::size_t anchored = anchored_.size(), touchAreas = touchAreas_.size();
  const auto lasting = CountLasting(anchored_);
  extraWidth_ = 0;
  const auto with = [&](bool isNarrow, float extraHeight) {
    anchored_.resize(anchored);
    touchAreas_.resize(touchAreas);
    isNarrow_ = isNarrow;
    extraHeight_ = extraHeight;
    return measure();
  };
  Vec2 size = with(false, 0);
  largest_ = CountLasting(anchored_) > lasting ? 1 : Theme::LargestWithList;  // what lies at the edges stays free
  if (lists_.empty() || size.y == 0) return size;
  float scale = Lines::ScaleFor(size, room);
  if (scale < 1) {
    const Vec2 narrow = with(true, 0);
    if (Lines::ScaleFor(narrow, room) > 1.05f * scale) {
      size = narrow;
      scale = Lines::ScaleFor(size, room);
    } else
      size = with(false, 0);
  }
  const float readable = Readable();
  // A list that fits should stay whole, one that is longer anyway may show less.
  const bool isWhole = std::ranges::none_of(
      lists_, [](auto& entry) { return entry.second.needs.y > entry.second.scroll->object->Arranged().size.y + 1; });
  const bool isKept = isWhole && scale >= std::max(Theme::Tight, readable);
  const float shown = isKept || scale >= 1 ? std::min(room.x / size.x, isKept ? scale : Theme::Largest)
                                           : std::max(std::sqrt(scale), readable);
  const float wanted = room.y / std::min(shown, largest_);
  // What is shown smaller for its height has room beside it, in which long rows keep their letters. In what is too wide
  // to be read they break.
  const float widest = room.x / std::min(shown, 1.0f);
  if (size.x * readable > room.x)
    extraWidth_ = room.x / readable - size.x;
  else if (!isNarrow_)
    extraWidth_ = std::max(widest - size.x, 0.0f);
  if (std::abs(wanted - size.y) < Gap && extraWidth_ == 0) return size;
  Vec2 next = with(isNarrow_, wanted - size.y);
  if (extraWidth_ > 0 && next.x > widest + 1) {  // several lists beside each other
    extraWidth_ = 0;
    next = with(isNarrow_, wanted - size.y);
  }
  // Several lists below each other have changed more than that.
  const float change = next.y - size.y;
  if (std::abs(change) < 1 || std::abs(wanted - next.y) < Gap) return next;
  return with(isNarrow_, extraHeight_ * (wanted - size.y) / change);
}

void Arranger::ArrangeParts(const std::vector<SceneObject*>& parts) {
  const Vec2 room{room_.x - 2 * Gap, top_ - bottom_ - 2 * Gap};
  const auto lasting = CountLasting(anchored_);
  std::vector<Lines::Item> items;
  const Vec2 size = MeasureWithLists(room, [&] {
    items.clear();
    for (SceneObject* part : parts)
      if (const Vec2 each = Measure(*part, room.x - 2 * Gap, Flow::Column); each.y > 0)
        items.emplace_back(*part, each, HasOwnLine(*part, Flow::Column));
    return Lines::PlaceLargest(items, room);
  });
  const bool hasList =
      std::ranges::any_of(items, [](auto& item) { return item.object->template GetBelow<UIScroll>(); });
  float scale = std::min(Lines::ScaleFor(size, room), hasList ? largest_ : Theme::Largest);
  const auto isAside = [this](const SceneObject& part) {
    return part.Get<CMotion::Possession>() && std::abs(part.localPosition.x) <= room_.x / 2;
  };
  for (auto& item : items)  // what is beside a window that stands aside can be seen
    if (isAside(*item.object))
      scale = std::min(scale, (room_.x - std::abs(item.object->localPosition.x) - 2 * Gap) / item.size.x);
  // What has a list stays where it is while that changes its length.
  const float middle = hasList ? top_ - Gap - size.y * scale / 2 : (top_ + bottom_) / 2;
  // The player's character fills what narrow windows leave free, unless it or something else is there already.
  SceneObject* ground = root_.Find("BG");
  const auto* picture = ground && ground->IsActive() ? ground->Get<Sprite>() : nullptr;
  const bool isFree = picture && picture->renderer->material.mainTexture &&
                      ground->layer != Layers::Number("Backward2D") && CountLasting(anchored_) == lasting;
  const float besidePlayer = WindowsBesidePlayer * room_.x / std::max(size.x, 1.0f);
  const bool isBesidePlayer = isFree && !items.empty() && besidePlayer >= std::min(scale, 1.0f) &&
                              Scenery::KnowsPlayer() && std::ranges::none_of(items, [&](auto& item) {
                                return isAside(*item.object) && item.object->localPosition.x != 0;
                              });
  if (ground) ground->Arrange().picture = isBesidePlayer ? "player" : "";
  if (isBesidePlayer) scale = std::min(scale, besidePlayer);
  const float aside = isBesidePlayer ? (WindowsBesidePlayer - 1) / 2 * room_.x : 0;
  for (auto& item : items) {
    SceneObject& part = *item.object;
    Lines::Shrink(part, scale, {aside, middle, 0});
    if (part.Get<TextMesh>()) {  // on a plate, as what has an anchor
      part.Arrange().size = item.size + Vec2{Gap, Gap / 2};
      part.Arrange().isPanel = true;
    }
    if (!isAside(part)) continue;
    // It stays on the screen.
    const float most = std::max((room_.x - item.size.x * scale) / 2 - Gap, 0.0f),
                x = part.Arranged().offset.x + part.localPosition.x;
    part.Arrange().offset.x += std::clamp(x, -most, most) - x;
  }
}

void Arranger::ArrangeDialog(SceneObject& dialog) {
  const Vec2 room{room_.x, room_.y - Gap};
  const bool isSpeech = IsSpeech(dialog);
  const float width = isSpeech ? SpeechWidth : Theme::DialogWidth;
  const Vec2 size = sizes_[&dialog] = MeasureWithLists(room, [&] { return Measure(dialog, width, Flow::Column); });
  dialog.Arrange().offset = {0, 0, DialogDepth};
  const bool isPlaced = dialog.GetBelow<Floating>();  // by its own code, as a story
  dialog.Arrange().scale = std::min(isSpeech || isPlaced ? 1.0f : largest_, Lines::ScaleFor(size, room));
}

// Wherever its parent is.
void Arranger::PutOnScreen(SceneObject& object, Vec2 place) const {
  const Vec3 there = object.Parent()->LocalToWorld().Inverse().Point(root_.LocalToWorld().Point({place.x, place.y, 0}));
  Lines::Put(object, {there.x, there.y});
}

static bool IsInDialog(const SceneObject& object) {
  const SceneObject* above = &object;
  while (above && !above->Get<DialogWindowBase>()) above = above->Parent();
  return above;
}

// One below the other at their edge of the screen, smaller where that is full. Buttons there are as wide as the widest.
// What a dialog has there, such as a story, lies over the screen's header and what else stands at that edge.
void Arranger::ArrangeAnchored() {
  struct Edge {
    float used = 0, widest = 0, needed = 0;
  };
  std::map<std::tuple<bool, float, float>, Edge> edges;
  const auto sideOf = [](float place) { return static_cast<float>((place > 0) - (place < 0)); };
  // Notices come unasked: they lie over the footer's line, in the middle of which little stands, and over no window.
  // Without a footer windows reach down to the edge, and notices lie over the header.
  const float footer = bottom_ + room_.y / 2, header = room_.y / 2 - top_;
  const bool areNoticesHigh = footer <= 0 && header > 0;
  Edge notices{.used = areNoticesHigh ? -header : -footer};
  const auto edgeOf = [&](const SceneObject& object) -> Edge& {
    if (footer + header > 0 && object.Get<LineText>()) return notices;
    return edges[{IsInDialog(object), sideOf(object.localPosition.x), sideOf(object.localPosition.y)}];
  };
  for (auto& [object, size] : anchored_) {
    Edge& edge = edgeOf(*object);
    if (object->Get<UIButton>()) edge.widest = std::max(edge.widest, size.x);
    edge.needed += size.y + Gap;
  }
  for (auto& [object, size] : anchored_) {
    const float above = object->Parent()->LocalToWorld().Direction(Up).y;
    if (above == 0) continue;  // its window has closed, and goes when a question before it is answered
    Vec2 side{sideOf(object->localPosition.x), sideOf(object->localPosition.y)};
    if (areNoticesHigh && object->Get<LineText>()) side.y = 1;
    Edge& edge = edgeOf(*object);
    const bool hasPlate =
        HasBareText(*object) && std::ranges::none_of(object->Children(), [](auto& part) {
          return part->template Get<CMotion::Possession>() && part->Arranged().isPanel;  // a window with its own frame
        });
    if (hasPlate) size.x += Gap;
    if (object->Get<UIButton>()) Lines::Resize(*object, size = {edge.widest, size.y});
    const float scale = std::min((top_ - bottom_ - 2 * Margin) / edge.needed, 1.0f);
    const Vec2 shown = size * scale;
    const float away = Margin + edge.used + shown.y / 2;
    // In its usual size, even on a part of the screen that has been enlarged.
    object->Arrange().scale = scale * root_.LocalToWorld().Direction(Up).y / above;
    const float top = IsInDialog(*object) ? room_.y / 2 : top_;
    PutOnScreen(*object, {side.x * ((room_.x - shown.x) / 2 - Margin), side.y > 0   ? top - away
                                                                       : side.y < 0 ? bottom_ + away
                                                                                    : -edge.used});
    if (hasPlate) {  // it lies over the world
      object->Arrange().size = size + Vec2{Gap, Gap} / 2;
      object->Arrange().isPanel = true;
    }
    edge.used += shown.y + Gap * scale;
  }
}

// Who explains something stands in the lower left corner, so that it can be seen.
void Arranger::ArrangeSpeech(const std::vector<SceneObject*>& dialogs) {
  const float edge = bottom_ + Gap;
  for (SceneObject* dialog : dialogs) {
    if (auto* guide = dialog->GetBelow<UITutorialGuideWindow>()) {
      SceneObject& window = *guide->object;
      const float high = sizes_[&window].y, low = edge + high / 2;
      auto targets = guide->about;
      for (auto* cursor : dialog->GetAllBelow<UITutorialGuideCursor>()) targets.push_back(cursor->target);
      const float half = sizes_[&window].x / 2, side = room_.x / 2 - half - Gap;
      const Mat4 toScreen = root_.LocalToWorld().Inverse();
      const auto isFree = [&](float x) {
        return std::ranges::none_of(targets, [&](auto& target) {
          if (!target) return false;
          const Vec3 place = toScreen.Point(target->Position());
          return std::abs(place.y - low) < high && std::abs(place.x - x) < half + Theme::ControlWidth;
        });
      };
      const float sides[]{0, side, -side};
      const auto* free = std::ranges::find_if(sides, isFree);
      const bool isAboutScreen = std::ranges::none_of(targets, [](auto& target) { return target != nullptr; });
      PutOnScreen(window, isAboutScreen             ? Vec2{0, window.localPosition.y}  // as its pattern says
                          : free != std::end(sides) ? Vec2{*free, low}
                                                    : Vec2{0, top_ - Gap - high / 2});
      if (Lines::IsMoving(window)) window.Arrange().offset.y -= window.localPosition.y;
    }
    if (!IsSpeech(*dialog)) continue;
    const Vec2 size = sizes_[dialog];
    dialog->Arrange().offset = {(size.x - room_.x) / 2 + Gap, edge + size.y / 2, DialogDepth};
  }
}

void Arranger::ArrangeTouchAreas() {
  for (SceneObject* area : touchAreas_) {
    PutOnScreen(*area, {});
    area->Arrange().size = screen_ * (root_.localScale.y / area->Parent()->LocalToWorld().Direction(Up).y);
  }
}

void Layout::Arrange() {
  if (!Scene::scene) return;
  if (Global::fade) Global::fade->object->Arrange().offset.z = FadeDepth * Global::fade->object->localScale.y;
  Arranger arranger(*Scene::scene->world2D);
  for (auto& root : Scenes::Survivors())
    if (root->GetBelow<UI2D>()) arranger.ArrangeSurvivor(*root);
  arranger.ArrangeScreen();
}
