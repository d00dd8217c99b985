// Where the player says what he wants, and gets a palette proposed.
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "scenes/lobby/palette/lobby_palette_equipment_scene.hpp"
#include "scenes/lobby/palette/palette_editors.hpp"
#include "scenes/lobby/palette/palette_slots.hpp"
#include "state/global_item.hpp"
#include "state/global_recommend_equipment.hpp"
#include "state/recommended_equipment.hpp"
#include "status/chip_utility.hpp"
#include "ui/details/detail_texts.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/web_dialogs.hpp"
#include "ui/ui_common_button.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::WeaponType;
using Misfit = RecommendedEquipment::Misfit;

namespace {
// Weapons that are wished for together, with the button for all of them.
const struct {
  // The name becomes part of the button's name, and so of its message; textKey only finds its
  // label.
  std::string name, textKey;
  std::vector<WeaponType> types;
} Groups[]{
    {"Strike",
     "strike_power",
     {WeaponType::Sword, WeaponType::WiredLance, WeaponType::Partizan, WeaponType::TwinDagger, WeaponType::DoubleSaber,
      WeaponType::Knuckle, WeaponType::GunSlash, WeaponType::Katana, WeaponType::DualBlade}},
    {"FireArm",
     "firearm_power",
     {WeaponType::AssaultRifle, WeaponType::Launcher, WeaponType::TwinMachineGun, WeaponType::BulletBow}},
    {"Technic", "technic_power", {WeaponType::Rod, WeaponType::Talis, WeaponType::Wand, WeaponType::JetBoots}}};

// Buttons for what the player can wish for, in lines of five or six.
class WishButtons : public Component {
 public:
  ScrollArea area{this, "Wishes"};

  // One line for the elements, then each group from a new line on, led by the button for the whole
  // group. Strike has 1 + 9 buttons and fills two lines of five; the other two groups have 1 + 4
  // and fill one each.
  void OnBuilt() override {
    constexpr std::size_t inLine = 5;
    const std::string byElement = "SettingByAttributeButton_", byWeapon = "SettingByWeaponTypeButton_";
    AddLine();
    for (auto element : ChipUtility::elements)
      Add(byElement + ToText(element), GetString_UI("ItemDetail_Parameter_Attr" + ToText(element)),
          Wish(&EquipmentWishes::elements, {element}));
    for (auto& [name, textKey, types] : Groups) {
      AddLine();
      Add(byWeapon + name, GetString_UI(textKey), Wish(&EquipmentWishes::weapons, {types.begin(), types.end()}));
      for (auto type : types) {
        if (line_->ChildCount() == inLine) AddLine();
        // Item types are numbered one above weapon types here: weapon type 3 is looked up as item
        // type 4.
        const auto item = static_cast<Definition::Item::TypeID>(static_cast<int>(type) + 1);
        Add(byWeapon + ToText(type), GetString_UI("wa_" + DetailTexts::WeaponKey(item)),
            Wish(&EquipmentWishes::weapons, {type}));
      }
    }
  }

  bool Toggle(EquipmentWishes& wishes, std::string_view message) const {  // false: that is no wish
    const auto button = std::ranges::find(buttons_, message, [](auto& each) { return each.button->object->name; });
    if (button == buttons_.end()) return false;
    // Only the turning matters here, so the answer is dropped.
    button->wish(wishes, true);
    return true;
  }
  // Takes a copy because the wish functions need something they could change; with false they only
  // answer.
  void Show(EquipmentWishes wishes) const {
    for (auto& [button, wish] : buttons_) button->ShowChosen(wish(wishes, false));
  }

 private:
  // Answers whether all of them are wished for. Turned round, none of them is afterwards, or all.
  using IsWished = std::function<bool(EquipmentWishes& wishes, bool isTurned)>;
  // Serves elements and weapons alike, by a pointer to the set concerned. The values are copied
  // into the function, which is kept long after OnBuilt has ended.
  template <class T>
  static IsWished Wish(std::set<T> EquipmentWishes::*member, std::set<T> values) {
    return [=](EquipmentWishes& wishes, bool isTurned) {
      auto& wished = wishes.*member;
      // Settled before the loop changes the set. A group that is wished for in part gets
      // completed: with only Sword wished for, "Strike" adds the other eight types, and a second
      // press takes all nine away. The test needs both ranges sorted, which sets are.
      const bool isAll = std::ranges::includes(wished, values);
      for (auto& value : values)
        if (isTurned) isAll ? void(wished.erase(value)) : void(wished.insert(value));
      return isAll;
    };
  }

  void AddLine() {
    constexpr float height = 50;
    line_ = SceneObject::New("Line", area.table->object);
    line_->Add<CellRow>();
    area.table->Add({line_, {0, height}});
    area.viewport->ScrollRange = {760, 4 * height};  // beside the slots there is no room for all
  }
  void Add(const std::string& name, const std::string& text, IsWished wish) {
    SceneObject* object = SceneObject::New(name, line_);
    object->localPosition.x = static_cast<float>(line_->ChildCount());
    buttons_.push_back({object->Add<UICommonButton>(), std::move(wish)});
    SceneObject::New("Text", object)->Add<TextMesh>()->text = text;
  }

  struct Button {
    Handle<UICommonButton> button;
    IsWished wish;
  };
  std::vector<Button> buttons_;
  // The line being filled. AddLine has to come before the first Add, which puts its button here.
  SceneObject* line_ = nullptr;
};

// What is recommended, and in the detailed setting the player's wishes.
class UIRecommendEquipmentWindow : public CMotion::Possession {
 public:
  ScrollArea list{this, "Slots"};
  // Must stay below list, as its constructor adds rows to that list's table.
  PaletteRows palette{list, 175, {}, PaletteRows::Kind::Proposal};  // with figures beside those of the palette in use
  Child<WishButtons> wishes{this, "Wishes", Hidden};
  Child<UICommonButton> decide{this, "UIDecideButton"}, reset{this, "RecomendButton", Hidden};
  Child<UICommonButton> toDetail{this, "ChangeToDetailSettingButton"};
  Child<UICommonButton> toSimple{this, "ChangeToSimpleSettingButton", Hidden};
  Child<UICommonButton> help{this, "OpenWebViewButton"};

  void OnBuilt() override {
    Possession::OnBuilt();
    list.viewport->ScrollRange = {760, 310};
    toDetail->Write("Choose by wishes");
    toSimple->Write("Simple choice");
    reset->Write("Clear the wishes");
    help->Write("Help");
  }
  void ShowSettings(bool isDetailed) {
    // The two settings exclude each other, so the button to one is shown only in the other.
    for (auto* part : {wishes->object, reset->object, toSimple->object}) part->SetActive(isDetailed);
    toDetail->object->SetActive(!isDetailed);
  }
  // Only what is shown can be equipped, and only if it is what the player wants.
  void Show(const RecommendedEquipment& best, const EquipmentWishes& wished) {
    // Compared with itself, so no slot is marked as missing.
    palette.Show(best.palette);
    wishes->Show(wished);
    decide->Enable(best.misfit == Misfit::None);
  }
};

Task CoTellMisfit(Misfit misfit) {
  if (misfit != Misfit::None)
    co_await Tell("recommended_not_applicable",
                  misfit == Misfit::NoTechnique ? "recommended_no_tecnic" : "recommended_disagree");
}
}  // namespace

Task CoRecommend(LobbyPaletteEquipmentScene& screen, int) {
  EquipmentWishes wishes;
  // Always belongs to the current wishes: whatever changes them also computes this again and shows
  // it, so the decide button equips what the player sees.
  RecommendedEquipment best = RecommendEquipment();
  const Child<UIRecommendEquipmentWindow> window{screen.world2D, "RecommendWindow", Hidden};
  window->ShowSettings(false);
  window->Show(best, wishes);
  screen.SetGuideMessage("equip_guide_15");
  co_await screen.CoOpenWindow(window);
  for (;;) {
    const Press press = co_await screen.presses.CoNext();
    if (press.IsLeave()) co_return;
    // ItemOf gives 0 for whatever isn't a filled slot, so presses on the buttons fall through to
    // the checks below. In a proposal a short touch is enough for the details.
    if (window->palette.ItemOf(press) != 0) {
      co_await CoLookAt(window->palette, press.message, screen.IsFromQuestCounter());
      continue;
    }
    if (screen.returnButton->Sent(press)) co_return;
    if (window->decide->Sent(press)) {
      // Replaces the whole palette in use, child chips included. Saving is left to the screen,
      // when the player leaves it.
      PaletteEdits::InUse() = best.palette;
      co_return;
    }
    if (window->help->Sent(press)) {
      co_await CoShowPage(Global::recommendEquipment->recommendEquipmentUrl);
    } else if (window->toDetail->Sent(press)) {
      // The wishes are still empty at this point, so the proposal stays as it is.
      window->ShowSettings(true);
    } else if (window->wishes->Toggle(wishes, press)) {
      // Toggle has already changed the wishes. The result is shown before the dialog, so that the
      // player sees what it is about.
      best = RecommendEquipment(wishes);
      window->Show(best, wishes);
      co_await CoTellMisfit(best.misfit);
    } else if (window->reset->Sent(press) || window->toSimple->Sent(press)) {  // without wishes again
      // Clearing alone keeps the detailed setting open; going back to the simple one clears the
      // wishes as well.
      if (window->toSimple->Sent(press)) window->ShowSettings(false);
      // Empties the wishes and passes them on in one step, so that the buttons and the proposal
      // agree again.
      best = RecommendEquipment(wishes = {});
      window->Show(best, wishes);
    }
  }
}
