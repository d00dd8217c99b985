#include "ui/details/show_item.hpp"

#include "framework/app/global.hpp"
#include "framework/scene/menu_base_scene.hpp"
#include "resources/main_audio.hpp"
#include "ui/ui_common_button.hpp"

namespace {
template <class Details>
struct DetailWindow : CMotion::Possession {
  Child<Details> details{this, "Details"};
  Child<UICommonButton> equip{this, "UIEquipButton", Hidden};
  Child<UICommonButton> close{this, "UICloseButton"};
};

template <class Details, class Item, class View>
TaskOf<bool> CoOffer(Ref<Item> item, View view, TakeItem take) {
  Handle<MenuBaseScene> screen = dynamic_cast<MenuBaseScene*>(&*Scene::scene);
  if (!screen || !item) co_return false;
  using Window = DetailWindow<Details>;
  const Child<Window> window{screen->world2D, "DetailWindow", Hidden};
  window->equip->object->SetActive(take != nullptr);
  window->details->Show(std::move(item), view);
  const auto before = screen->ManageWindowList;
  const auto showFooter = [&](bool isShown) {  // whose buttons have nothing to say meanwhile
    if (screen->Footer) screen->Footer->object->SetActive(isShown);
  };
  showFooter(false);
  co_await screen->CoOpenWindow(window);
  bool isTaken = false;
  while (window && !isTaken) {
    const Press press = co_await screen->presses.CoNext();
    if (!window || press.IsLeave() || window->close->Sent(press)) break;
    if (window->equip->Sent(press)) {
      Global::mainAudio->System_InterfaceDecision();
      isTaken = co_await take();
    } else {
      window->details->MessageControl(press.message);
    }
  }
  if (!isTaken) Global::mainAudio->System_InterfaceDecision();
  screen->presses.PassLeaveOn();
  showFooter(true);
  co_await (isTaken ? screen->CoCloseWindow() : screen->CoOpenWindow(before));
  if (window) window->object->Destroy();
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

TaskOf<bool> CoOfferItem(Ref<Parameter::Item::CommonData> item, ItemDetailView view, TakeItem take) {
  return CoOffer<ItemDetail>(std::move(item), std::move(view), std::move(take));
}
TaskOf<bool> CoOfferChip(Ref<Parameter::Item::Chip::BaseData> chip, ChipDetailView view, TakeItem take) {
  return CoOffer<ChipDetails>(std::move(chip), std::move(view), std::move(take));
}
