#include "ui/dialog/scratch_dialogs.hpp"

#include "scenes/lobby/dialog_pickup_chip_decision_window.hpp"
#include "scenes/lobby/point_scratch_discharge_dialog.hpp"
#include "scenes/lobby/scratch_result_item_list_dialog.hpp"
#include "ui/dialog/contents_window.hpp"
#include "ui/ui_common_button.hpp"

namespace {
struct PickupWindow : LateContentsWindow<DialogManager::PickupScratchWindow, DialogPickupChipDecisionWindow> {
  Child<SceneObject> buttons{window, "Body/Offset/ButtonOffset", [](SceneObject& row) {
                               row.localPosition = {0, -260, -100};
                             }};
};

struct PointWindow : LateContentsWindow<DialogManager::PointGachaWindow, PointScratchDischargeDialog> {
  Child<DialogButtons> buttons{
      window, "Buttons",
      ButtonRow({{"UIDialogPickupFixButton", "button_yes"}, {"UIDialogPickupBackButton", "button_return"}})};
};

struct ResultWindow : LateContentsWindow<DialogManager::GachaResultItemListWindow, ScratchResultItemListDialog> {
  Child<DialogButtons> buttons{window, "Buttons", ButtonRow({{"UIDialogCloseButton", "button_close"}})};
};
}  // namespace

void RegisterScratchDialogs() {
  RegisterDialog<PickupWindow>("Prefabs/DialogPickupChipDecisionWindow");
  RegisterDialog<PointWindow>("Prefabs/PointScratchDischargeDialog");
  RegisterDialog<ResultWindow>("Prefabs/ScratchResultItemListDialog");
}
