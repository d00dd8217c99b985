/*
 * Runs the clothes screen as one coroutine. CoShow draws the window, waits until the character is
 * ready, takes a press, hands it to CoUse if it isn't a way out, and starts over. CoUse puts the
 * picked item into the player's own equipment through CoWear, so the figure changes while the
 * server knows nothing yet. CoSave sends the three slots when the player goes, if they differ from
 * those noted at the start. The table Places ties a card's control name to its slot, list window,
 * texts and item kind.
 */
#include "scenes/lobby/guard/lobby_guard_equipment_scene.hpp"

#include <algorithm>
#include <optional>

#include "battle/actor/player_manager.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "model/item/costume.hpp"
#include "net/calls/items.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/character_messages.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/palette/equip_picker.hpp"
#include "scenes/lobby/palette/palette_slots.hpp"
#include "state/global_item.hpp"
#include "state/global_login_sequence.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "state/palette_edits.hpp"
#include "ui/banner.hpp"
#include "ui/details/guard_window_status.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/builtin_text.hpp"
#include "ui/screen_anchor.hpp"
#include "ui/touch_pause.hpp"
#include "ui/ui_lobby_player.hpp"

using ConstGuard::CandidateListState;
using Contents::Text::Database::GetString_UI;
using Definition::Item::KindID;
using Definition::Item::TypeID;
using Slot = Parameter::Item::Equipment;

namespace {
// What the player can change. The first two go onto the body, one or the other.
constexpr struct {
  std::string_view control;
  CandidateListState state;
  WeaponWindow::WindowType list;
  const char *title, *guide;
  KindID kind;
} Places[]{{"ChipCostume", CandidateListState::Costume, WeaponWindow::WindowType::Costume, "costume_select",
            "equip_guide_04", KindID::Costume},
           {"ChipParts1", CandidateListState::Parts1_Body, WeaponWindow::WindowType::PartsBody, "parts_body_select",
            "equip_guide_05", KindID::Parts},
           {"ChipParts2", CandidateListState::Parts2_Arm, WeaponWindow::WindowType::PartsArm, "parts_arm_select",
            "equip_guide_06", KindID::Parts},
           {"ChipParts3", CandidateListState::Parts3_Leg, WeaponWindow::WindowType::PartsLeg, "parts_leg_select",
            "equip_guide_07", KindID::Parts}};

// A slot that is switched off or has no positive number counts as empty and gives null, which the
// callers test for.
Ref<Parameter::Item::CommonData> ItemOf(const Slot& slot) {
  return slot.Enable && slot.ItemNO > 0 ? Global::item->Item(slot.ItemNO) : nullptr;
}

// The marks of what is worn in the sibling game, which shares the characters of some accounts.
void UpdateCorvanthEquipFlag() {
  if (Global::system->IsAccountVeltraneID()) return;
  const auto& worn = *Global::player->Equipment;
  // Goes through the whole inventory and not just the three slots, so that clothes taken off lose
  // their mark too.
  for (auto& [itemNO, item] : worn.Inventory->Item) {
    if (auto* costume = dynamic_cast<Parameter::Item::Costume::BaseData*>(item.get()))
      costume->Dynamic.IsCorvanthEquip = itemNO == worn.PartsBody.ItemNO;
    if (auto* part = dynamic_cast<Parameter::Item::Parts::BaseData*>(item.get()))
      part->Dynamic.IsCorvanthEquip =
          itemNO == worn.PartsBody.ItemNO || itemNO == worn.PartsArm.ItemNO || itemNO == worn.PartsLeg.ItemNO;
  }
}

struct ScratchBanner : Banner {
  Child<UICommonButton> button{this, ""};
};

class GuardWindowTop : public CMotion::Possession {
 public:
  // To the left, as the character stands to the right.
  Child<ScreenAnchor> side{this, "Side",
                           [](ScreenAnchor& part) { part.anchorPoint = ScreenAnchor::ANCHOR_POINT::TOP_LEFT; }};
  Child<TextMesh> CostumePartsTitle{side, "Title"};
  ScrollArea list{side, "List"};
  Child<CellRow> clothes{list.table, "Clothes"};
  Children<EquipSlot> cards{clothes, "Place", std::size(Places)};
  Child<GuardWindowStatus> status{list.table, "Guard"};
  Child<ScratchBanner> banner{side, "Banner"};  // to the draw for costumes
  Child<UILobbyPlayer> turning{this, "FigureTouch"};

  void OnBuilt() override {
    Possession::OnBuilt();
    constexpr float line = 50, card = 155;
    // The height of 205 is the card row's 155 plus the status line's 50, the same values that the
    // table gets below.
    list.viewport->ScrollRange = {760, line + card};
    list.table->Add({clothes->object, {0, card}});
    list.table->Add({status->object, {0, line}});
    for (std::size_t i = 0; i < cards.size(); ++i) {
      cards[i]->object->localPosition.x = static_cast<float>(i);
      // CoUse compares a press with this same name from Places.
      cards[i]->SetName(std::string(Places[i].control));
      cards[i]->emptyText->text = GetString_UI(Places[i].title);
    }
  }
  void Show() {
    for (std::size_t i = 0; i < cards.size(); ++i) {
      const auto item = ItemOf(*ConstGuard::GetEquipment(Places[i].state));
      // Costume and body part share one slot, and the kind decides which card shows it. With a
      // costume on, the first card gets its number and the second gets 0.
      const bool isHere = item && item->Kind == Places[i].kind;
      cards[i]->Show(isHere ? item->ItemNO : 0);
      cards[i]->card->iconMaskLarge->SetActive(isHere && item->IsRebootItem());
      // The costume card stays even when empty. A human sees a part's card only while such a part
      // is worn.
      cards[i]->object->SetActive(isHere || Places[i].kind == KindID::Costume || !ConstGuard::IsHuman());
    }
    using enum Definition::Item::TypeID;
    const auto body = ItemOf(*ConstGuard::GetEquipment(CandidateListState::Costume));
    const bool isOuterWear = !body || body->Type == Outer1 || body->Type == Outer2;
    CostumePartsTitle->text = GetString_UI(isOuterWear ? "outer_palette_title" : "parts_palette_title");
    status->SetViewStatus();
    const bool hasBanner = !Global::loginSequence->CostumeScrachBanner.empty();
    banner->object->SetActive(hasBanner);
    if (hasBanner) banner->SetUpBanner("img/scratch/", {"img/scratch/Corvanth_banner_costume_370_80.png"});
  }
};

// False means that CoMayEquip refused and nothing has changed. Otherwise the slot is filled before
// RenewPlayer, so that the figure is renewed with the new item.
TaskOf<bool> CoWear(CandidateListState state, int64_t itemNO) {
  if (!co_await CoMayEquip(itemNO)) co_return false;
  PaletteEdits::Put(*ConstGuard::GetEquipment(state), itemNO);
  Global::mainAudio->System_InterfaceEquipGuard();
  Global::playerManager->RenewPlayer();
  co_return true;
}

// Whether a cast wears nothing there although he has something that he could.
bool IsBare(CandidateListState state, TypeID one, TypeID other) {
  // A part counts only if its type fits and no ban applies to it, so a cast whose only spare arms
  // are banned can still leave.
  return ConstGuard::GetEquipment(state)->ItemNO == 0 &&
         std::ranges::any_of(Global::item->ItemList(KindID::Parts), [=](int64_t itemNO) {
           const TypeID type = Global::item->Item(itemNO)->Type;
           return (type == one || type == other) && Global::item->IsBanCheck(itemNO) == GlobalItem::BanReason::None;
         });
}
// Where he needs something before he may go out.
std::optional<CandidateListState> BarePlace() {
  using enum TypeID;
  // Humans are never held back, and a bare body isn't looked at. With arms and legs both bare, the
  // arms are named first and the legs at a later try to leave.
  if (ConstGuard::IsHuman()) return std::nullopt;
  if (IsBare(CandidateListState::Parts2_Arm, PartsArm1, PartsArm2)) return CandidateListState::Parts2_Arm;
  if (IsBare(CandidateListState::Parts3_Leg, PartsLeg1, PartsLeg2)) return CandidateListState::Parts3_Leg;
  return std::nullopt;
}
Task CoTellBare(CandidateListState state) {
  Global::mainAudio->System_InterfaceError();
  // BarePlace answers only with arms or legs, and both have a row in Places, so the search finds
  // one.
  const auto place = std::ranges::find(Places, state, [](auto& row) { return row.state; });
  co_await Tell(place->title, place->guide);
}

// Clothes of the later sibling game can only be changed there.
Task CoTellReboot() {
  auto notice = New<DialogManager::FlexHeight>();
  notice->Title = BuiltinText::GetTextString("equip_palette_rebootitem_dialog_t");
  notice->Message = BuiltinText::GetTextString("equip_palette_rebootitem_dialog_b");
  notice->ButtonID = DialogManager::ButtonID::Close;
  co_await Ask(notice);
}
}  // namespace

// The order body, arms, legs matters, as CoSave unpacks the array by position.
LobbyGuardEquipmentScene::Worn LobbyGuardEquipmentScene::GetWorn() {
  const auto& worn = *Global::player->Equipment;
  return {worn.PartsBody.ItemNO, worn.PartsArm.ItemNO, worn.PartsLeg.ItemNO};
}

Task LobbyGuardEquipmentScene::CoShow() {
  // Noted before the first change can be made, as CoSave compares with it.
  saved_ = GetWorn();
  figure->StandBeside(1.6f);
  const Child<GuardWindowTop> top{world2D, "GuardWindowTop", Hidden};
  for (;;) {
    top->Show();
    SetGuideMessage("equip_guide_11");
    co_await CoOpenWindow(top);
    co_await CoSeeClothes();
    const Press press = co_await presses.CoNext();
    const bool isBanner = top->banner->button->Sent(press);
    // Presses other than leaving, returning and the banner go to CoUse, and the next round redraws
    // the window with what is worn by then.
    if (!press.IsLeave() && !returnButton->Sent(press) && !isBanner) {
      co_await CoUse(press);
      presses.PassLeaveOn();
      continue;
    }
    // The banner skips this check. On the other ways out a bare place is told and the screen stays
    // open.
    if (const auto bare = BarePlace(); bare && !isBanner) {
      co_await CoTellBare(*bare);
      continue;
    }
    // Both ways out pass here before the scene changes, since until then the new clothes are only
    // known locally.
    co_await CoSave();
    if (!isBanner) co_return co_await CoLeave();
    co_await CoCloseWindow();
    co_return GotoNextScene("LobbyGachanScene", {.request = Request::GoToScratchForCosutume});
  }
}

// Nothing reacts until the character wears them.
Task LobbyGuardEquipmentScene::CoSeeClothes() {
  // Must stay a named local, so that it lives until the wait below is over.
  const TouchPause pause;
  co_await Global::playerManager->CoCharacterReady();
}

Task LobbyGuardEquipmentScene::CoUse(Press press) {
  for (auto& place : Places) {
    // A short tap opens the list for the slot, a long one shows the details of what is worn. A
    // press that fits no row ends without effect.
    const bool isLong = UILongPressButton::IsLongTap(press, place.control);
    if (press.message != place.control && !isLong) continue;
    const auto worn = ItemOf(*ConstGuard::GetEquipment(place.state));
    if (isLong && !worn) co_return;
    // Such an item can't be exchanged here, but a long tap still shows it.
    if (!isLong && worn && worn->IsRebootItem()) co_return co_await CoTellReboot();
    if (isLong) co_return co_await CoShowItem(worn);
    SetGuideMessage(place.guide);
    const Child<WeaponWindow> list{world2D, "GuardListWindow", Hidden};
    list->Show(place.list);
    co_return co_await CoPickEquipment(*this, *list,
                                       [state = place.state](int64_t itemNO) { return CoWear(state, itemNO); });
  }
}

Task LobbyGuardEquipmentScene::CoSave() {
  const auto [body, arm, leg] = GetWorn();
  // Clothes changed and then changed back give the same three numbers, and nothing is sent.
  if (GetWorn() == saved_) co_return;
  UpdateCorvanthEquipFlag();
  co_await Global::comm->CoMust(Api::ChangeEquip(Global::player->Personal.CharacterNO, 0, 0, 0, body, arm, leg));
}
