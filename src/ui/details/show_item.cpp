#include "ui/details/show_item.hpp"

#include "definitions/global.hpp"
#include "framework/scene/interlude.hpp"
#include "resources/main_audio.hpp"
#include "state/global_item.hpp"
#include "ui/dialog/ask.hpp"

namespace {
template <class Details>
struct DetailWindow : CMotion::Possession {
  Child<Details> details{this, "Details"};
  Child<UICommonButton> equip{this, "UIEquipButton", Hidden};
  Child<TextMesh> equipText{equip, "Text"};
};

template <class Details, class Item, class View>
TaskOf<bool> CoOffer(Ref<Item> item, View view, TakeItem take, std::string button = {}) {
  if (!InterludeBase::Screen() || !item) co_return false;
  Interlude<DetailWindow<Details>> offer;
  offer.window->equip->object->SetActive(take != nullptr);
  if (!button.empty()) offer.window->equipText->text = button;
  offer.window->details->Show(std::move(item), view);
  co_await offer.CoOpen();
  bool isTaken = false;
  while (!isTaken) {
    const auto press = co_await offer.CoNext();
    if (!press) break;
    if (offer.window->equip->Sent(*press)) {
      Global::mainAudio->System_InterfaceDecision();
      isTaken = co_await take();
    } else {
      offer.window->details->MessageControl(press->message);
    }
  }
  co_await offer.CoEnd(!isTaken);
  co_return isTaken;
}

template <class Details, class Item, class View>
Task CoShow(Ref<Item> item, View view) {
  co_await CoOffer<Details>(std::move(item), std::move(view), nullptr);
}
}  // namespace

Task CoShowItem(Ref<Parameter::Item::CommonData> item) {
  if (auto chip = std::dynamic_pointer_cast<Parameter::Item::Chip::BaseData>(item)) return CoShowChip(chip);
  return CoShowItem(std::move(item), {.hasLock = true});
}
Task CoShowItem(Ref<Parameter::Item::CommonData> item, ItemDetailView view) {
  return CoShow<ItemDetail>(std::move(item), view);
}
Task CoShowChip(Ref<Parameter::Item::Chip::BaseData> chip, ChipDetailView view) {
  return CoShow<ChipDetails>(std::move(chip), view);
}

// The player's own item can be locked there.
Task CoAskWithItems(Ref<DialogManager::BasePattern> dialog, ItemOfIcon itemOf) {
  const auto touched = New<int>();
  dialog->OnRewardDetailInfoCallback = [touched](int icon) {
    *touched = icon;
    Scene::dialogManager->Close();
  };
  for (;;) {
    *touched = -1;
    co_await Ask(dialog);
    if (*touched < 0) co_return;
    const auto item = itemOf(*touched);
    const auto held = item && item->ItemNO > 0 ? Global::item->Item(item->ItemNO) : nullptr;
    co_await CoShowItem(held ? held : item);
  }
}

TaskOf<bool> CoOfferItem(Ref<Parameter::Item::CommonData> item, ItemDetailView view, TakeItem take) {
  return CoOffer<ItemDetail>(std::move(item), std::move(view), std::move(take));
}
TaskOf<bool> CoOfferChip(Ref<Parameter::Item::Chip::BaseData> chip, ChipDetailView view, TakeItem take,
                         std::string button) {
  return CoOffer<ChipDetails>(std::move(chip), std::move(view), std::move(take), std::move(button));
}
