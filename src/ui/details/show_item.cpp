#include "ui/details/show_item.hpp"

#include "framework/app/global.hpp"
#include "framework/scene/menu_base_scene.hpp"
#include "resources/main_audio.hpp"
#include "ui/ui_common_button.hpp"

namespace {
template <class Details>
struct DetailWindow : CMotion::Possession {
  Child<Details> details{this, "Details"};
  Child<UICommonButton> close{this, "UICloseButton"};
};

template <class Details, class Item, class View>
Task CoShow(Ref<Item> item, View view) {
  Handle<MenuBaseScene> screen = dynamic_cast<MenuBaseScene*>(&*Scene::scene);
  if (!screen || !item) co_return;
  using Window = DetailWindow<Details>;
  const Child<Window> window{screen->world2D, "DetailWindow", Hidden};
  window->details->Show(std::move(item), view);
  const auto before = screen->ManageWindowList;
  const auto showFooter = [&](bool isShown) {  // whose buttons have nothing to say meanwhile
    if (screen->Footer) screen->Footer->object->SetActive(isShown);
  };
  showFooter(false);
  co_await screen->CoOpenWindow(window);
  while (window) {
    const Press press = co_await screen->presses.CoNext();
    if (!window || press.IsLeave() || window->close->Sent(press)) break;
    window->details->MessageControl(press.message);
  }
  Global::mainAudio->System_InterfaceDecision();
  screen->presses.PassLeaveOn();
  showFooter(true);
  co_await screen->CoOpenWindow(before);
  if (window) window->object->Destroy();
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
