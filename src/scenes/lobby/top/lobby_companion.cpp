/*
 * Puts the companion whom the player has chosen into the lobby in place of his own character, and
 * lets him choose another. The choice is a number in the character's save, with 0 for the
 * character himself. ShownChip turns it into the latest chip of that companion, and fetching,
 * showing and speaking all start from there, so a choice whose chip is gone counts as none.
 * CoChoose merely saves the number; Show has to be called for the picture to change. While
 * texture_ is held she is seen, otherwise the character.
 */
#include "scenes/lobby/top/lobby_companion.hpp"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <optional>

#include "base/change.hpp"
#include "base/format.hpp"
#include "battle/actor/player_manager.hpp"
#include "content/asset_bundle_database.hpp"
#include "content/regulation_database.hpp"
#include "definitions/global.hpp"
#include "definitions/side_story.hpp"
#include "engine/clock.hpp"
#include "engine/particle_system.hpp"
#include "framework/scene/fade_manager.hpp"
#include "framework/scene/menu_base_scene.hpp"
#include "resources/gearmaid_voice_manager.hpp"
#include "resources/resource_downloader.hpp"
#include "state/global_item.hpp"
#include "state/global_system.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/builtin_text.hpp"
#include "ui/lists/cell_list.hpp"
#include "ui/lists/chip_card.hpp"
#include "ui/quick_menu.hpp"
#include "ui/screen_anchor.hpp"
#include "ui/ui_common_button.hpp"

using Chip = Parameter::Item::Chip::BaseData;

namespace {
// While it lives, the screen behind the choice is darker.
class Dimming {
 public:
  Dimming() { Global::fade->Fadeout(Order, Dark, 0.2); }
  ~Dimming() {
    // The fade manager may be gone before this is, as when the game ends.
    if (Global::fade) Global::fade->Fadein(Order, Dark, 0.2);
  }
  // A copy would lift the darkness a second time, while the other still wants it.
  Dimming(const Dimming&) = delete;
  Dimming& operator=(const Dimming&) = delete;

 private:
  static constexpr int Order = 3;
  static constexpr Color Dark{0, 0, 0, 0.5f};
};

// A chip for each companion that the player has: the latest one.
std::vector<Ref<Chip>> CompanionChips() {
  std::vector<Ref<Chip>> chips;
  for (int64_t itemNO : Global::item->ItemList(Definition::Item::KindID::Chip)) {
    const auto chip = std::dynamic_pointer_cast<Chip>(Global::item->Item(itemNO));
    // Other kinds of item and chips without a companion are passed over. So no entry has the
    // number 0, which is free to mean the player's character.
    if (!chip || chip->Spec.GearmaidID < 1) continue;
    const auto known =
        std::ranges::find_if(chips, [&](auto& other) { return other->Spec.GearmaidID == chip->Spec.GearmaidID; });
    // Of two chips of one companion the higher Index wins and takes the other's place in the list:
    // Index 3, then 8, then 5 leaves 8.
    if (known == chips.end())
      chips.push_back(chip);
    else if (chip->Index > (*known)->Index)
      *known = chip;
  }
  // Stable, so chips with the same SortOrder keep the order in which their companions were first
  // met.
  std::ranges::stable_sort(chips, {}, [](auto& chip) { return chip->SortOrder; });
  return chips;
}

// None when the player's character stands there. Without her chip she has gone.
Ref<Chip> ShownChip() {
  const int shown = Global::system->UserData.Chara().viewGearmaidID;
  for (auto& chip : CompanionChips())
    if (chip->Spec.GearmaidID == shown) return chip;
  return nullptr;
}

void Remember(int gearmaidID) {
  auto& saved = Global::system->UserData;
  // Writes the save only when the choice has really changed.
  if (ChangeTo(saved.Chara().viewGearmaidID, gearmaidID)) saved.Save();
}

// Some of a companion's chips have a picture of their own.
Asset PictureOf(const Chip& chip) {
  const int companion = chip.Spec.GearmaidID;
  // Companion 12 gives chara_weapon_00012, and a chip with the picture number 2 adds _2. An entry
  // for the chip with number 0 keeps the plain name; the usual entry is asked for only when the
  // chip has none.
  std::string name = Format("chara_weapon_{0:D5}", companion);
  if (const auto own =
          Contents::Regulation::Database::GetInformation_UniqueLobbyGearmaidIllust(companion, chip.Index)) {
    if (own->number > 0) name += "_" + std::to_string(own->number);
  } else if (const auto usual = Contents::AssetBundle::Database::GetInformation_IllustLobbyGearmaid(
                 static_cast<uint32_t>(companion))) {
    name = usual->Filename;
  }
  return Assets::IllustLobbyGearmaid(name);
}

class SelectGearmaidWindow : public CMotion::Possession {
 public:
  // At the bottom, as who is shown stands behind it.
  Child<ScreenAnchor> side{this, "Side",
                           [](ScreenAnchor& part) { part.anchorPoint = ScreenAnchor::ANCHOR_POINT::BOTTOM_CENTER; }};
  ScrollArea list{side, "List"};
  Child<UICommonButton> player{list.table, "UIPlayerButton"};
  Template<ChipPalette> card{list.table, "ChipPaletteIcon", [](ChipPalette& part) {  // only she counts, not the chip
                               part.signs = {.isWorn = false, .isLocked = false, .hasValue = false};
                             }};
  Child<UICommonButton> close{side, "UICharactorChangeCloseButton"};
  Child<TextMesh> closeText{close, "Text"};
  CellList<ChipPalette> cells{list, card};

  void Show(const std::vector<Ref<Chip>>& chips) {
    closeText->text = BuiltinText::GetTextString("button_close");
    cells.Build({.columns = 5, .space = {175, 160}, .first = player->object});
    // The list is captured by value, as cells may be filled after this call has returned.
    cells.Show(chips.size(),
               [chips](ChipPalette& cell, int entry) { cell.SetUp(chips[static_cast<std::size_t>(entry)]); });
  }
};
}  // namespace

Rect CompanionTouch::Area() const {
  Rect area = UIButton::Area();
  // The part of the touch area below the menu's upper edge is cut off. With Top at 100, an area
  // from 60 with height 300 loses 40 and becomes one from 100 with height 260. Covered altogether,
  // it is empty.
  const float hidden = std::clamp(Global::quickMenu->Top() - area.y, 0.0f, area.height);
  area.y += hidden;
  area.height -= hidden;
  return area.height > 0 ? area : Rect();
}

void CompanionSparkle::OnBuilt() {
  const ParticleSheet& effects = ParticleSystem::Sheet();
  const Rect cell = effects.cells[ParticleLayer::Star];
  const auto width = static_cast<float>(effects.texture->width), height = static_cast<float>(effects.texture->height);
  for (Sprite* star : stars) {
    star->renderer->material.mainTexture = effects.texture;
    // The cell is given in fractions counted from the other end of the vertical axis, so it is
    // turned over and scaled to the texture. With a height of 64, a cell from 0.25 to 0.5 becomes
    // 32 to 48.
    star->SetUV(cell.x * width, (1 - cell.YMax()) * height, cell.XMax() * width, (1 - cell.y) * height);
  }
}

void CompanionSparkle::OnFrame() {
  constexpr double seconds = 2;
  constexpr float turn = 137.5f * DegreesToRadians;  // spreads them evenly
  for (int i = 0; i < Stars; ++i) {
    // The whole part of the age counts a star's lives and the fraction is how far this one has
    // gone. The offset by i keeps the stars from flashing together.
    const double age = Clock::Now() / seconds + static_cast<double>(i) / Stars;
    // Each life gets a number of its own and so a new angle. The jump isn't seen, since the light
    // is 0 at both ends of a life.
    const float around = turn * static_cast<float>(Stars * std::floor(age) + i);
    const float light = std::sin(std::numbers::pi_v<float> * static_cast<float>(age - std::floor(age)));
    Sprite& star = *stars[static_cast<std::size_t>(i)];
    star.object->localPosition = {170 * std::cos(around), 230 * std::sin(around), 0};
    star.object->localScale = Vec3{1, 1, 1} * (20 + 30 * light);
    star.color = {1, 0.97f, 0.8f, light};
  }
}

TaskOf<ResourceWareHouse::OrderTicket> LobbyCompanion::CoFetch() {
  constexpr float patience = 10;
  const auto chip = ShownChip();
  if (!chip) co_return {};
  // Asks for the same picture that CoShow will ask for, but with a limit to the wait. Without a
  // companion the ticket is empty.
  co_return co_await Global::resourceDB->CoReceive(PictureOf(*chip), patience);
}

void LobbyCompanion::Show(bool tellsFailure) {
  // An earlier showing may still wait for its picture, which would otherwise arrive late and
  // replace the newer choice.
  showing_.Stop();
  showing_ = Run(CoShow(tellsFailure));
}

Task LobbyCompanion::CoShow(bool tellsFailure) {
  const auto chip = ShownChip();
  // Clears the old picture and brings the character back, so he stands there if no chip is found.
  // With a chip he is hidden again while her picture loads.
  ShowPicture(nullptr);
  if (!chip) co_return Remember(0);
  Global::playerManager->SetActive(false, false, false);  // the place is hers
  loading->text = BuiltinText::GetTextString("loading_now");
  const auto ticket = co_await Global::resourceDB->CoReceive(PictureOf(*chip));
  ShowPicture(Global::resourceDB->IsArrive(ticket) ? Global::resourceDB->Receipt_Texture(ticket) : nullptr,
              chip->Spec.GearmaidID);
  if (texture_) co_return;
  // The choice is given up, not just this attempt: the next visit starts with the player's
  // character. ShowPicture has already brought him back, having got no texture.
  Remember(0);
  if (tellsFailure) co_await Tell("menu_dialog_t_24", "menu_dialog_b_24");
}

void LobbyCompanion::ShowPicture(std::unique_ptr<Texture> texture, int gearmaidID) {
  loading->text.clear();
  touch->object->SetActive(texture != nullptr);
  constexpr int firstWithoutSparkle = 90000;
  sparkle->object->SetActive(gearmaidID < firstWithoutSparkle);
  if (texture) {
    picture->ShowTexture(*texture);
    const auto size = Contents::Regulation::Database::GetInformation_GearmaidIllustSize(gearmaidID);
    const float scale = size && size->SizeForLobby > 0 ? size->SizeForLobby : 1;
    picture->object->localPosition = size ? Vec3{size->PosXForLobby, size->PosYForLobby, size->PosZForLobby} : Vec3();
    // Limits the height: a texture 1050 high gets at most 525 / 1050 = 0.5, or usualRatio_ if that
    // is less. The companion's own scale comes on top, so 1.2 makes 0.6 of it.
    picture->pixelRatio = std::min(usualRatio_, 525.0f / static_cast<float>(texture->height)) * scale;
  }
  // This destroys the former texture, so the picture has to show the new one before. The line
  // below reads texture_ and has to come after.
  texture_ = std::move(texture);
  Global::playerManager->SetActive(!texture_, false, false);
}

Task LobbyCompanion::CoChoose(Handle<MenuBaseScene> screen) {
  const auto chips = CompanionChips();
  if (chips.empty()) co_return co_await Tell("select_gearmaid_title", "select_gearmaid_body");
  const Child<SelectGearmaidWindow> window{screen->world2D, "SelectGearmaidWindow", Hidden};
  window->Show(chips);
  window->object->localPosition.z = -100;  // before the fade
  // Optional, so that the darkness can be lifted while a chip's details are open and put back
  // afterwards.
  std::optional<Dimming> dimming(std::in_place);
  co_await screen->CoOpenWindow(window);
  for (;;) {
    const Press press = co_await screen->presses.CoNext();
    if (press.IsLeave() || window->close->Sent(press)) break;
    const auto touched = TouchOf(press, window->card.name);
    const int entry = touched ? window->cells.EntryOf(touched->number) : -1;
    // Entry -1 is either the player's button, which goes on without a chip, or a touch that means
    // nothing here and is passed over.
    if (entry < 0 && !window->player->Sent(press)) continue;
    const auto chip = entry < 0 ? nullptr : chips[static_cast<std::size_t>(entry)];
    // A long touch looks at the chip without choosing it, and the window stays open.
    if (chip && touched->isLong) {
      dimming.reset();
      co_await CoShowChip(chip);
      dimming.emplace();
      continue;
    }
    Remember(chip ? chip->Spec.GearmaidID : 0);
    break;
  }
  screen->presses.PassLeaveOn();
  dimming.reset();
  co_await screen->CoCloseWindow();
  window->object->Destroy();
}

void LobbyCompanion::Speak() {
  const auto chip = ShownChip();
  if (!chip) return;
  const int companion = chip->Spec.GearmaidID, bonds = chip->Dynamic.FriendShipLv;
  const bool isReleased = chip->WPCAbiReleaseEffect && chip->WPCAbiReleaseEffect->isForceRelease;
  const bool hasStory = !WPCSideStoryDefinition::IsNoSideStoryChip(companion, isReleased);
  // Without a story, bonds of 2 to 4 are voiced as 1: level 3 plays the reaction of 1, while level
  // 5 keeps its own.
  const bool isStranger = bonds >= 2 && bonds <= 4 && !hasStory;
  // She shakes only if a voice was found to play.
  if (!GearmaidVoicePlayUtility::PlayTouchReactionVoice(companion, isStranger ? 1 : bonds).empty()) quake->Start();
}

// She may finish her sentence.
void LobbyCompanion::OnRemoved() {
  using GearmaidVoiceResource::PlaySceneID;
  // Run by the voice manager and not by this component, which is being removed and couldn't wait
  // for the end of the voice.
  if (Global::gearmaidVoiceManager)
    Global::gearmaidVoiceManager->Run(GearmaidVoicePlayUtility::CoReleaseAfterPlay(PlaySceneID::PlayScene02));
}
