/*
 * Fills the dialog that asks before all marked entries are sold, with their names, the proceeds
 * and the balance before and after.
 */
#include "scenes/lobby/accept_box/accept_box_all_sale_confirm_window.hpp"

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "state/global_player.hpp"

using Contents::Text::Database::GetString_UI;

void AcceptBoxAllSaleConfirmWindow::Setup(const DialogManager::AcceptBoxAllSaleConfirmDialog& pattern) {
  const auto now = Global::player->Amass;
  // Only a copy is raised, for display. With 1000 held and 250 to come, the text is made from 1000
  // and 1250.
  auto after = now;
  after.Corran += pattern.corranValue;
  corranValue_->text = GetString_UI("acceptbox_all_sale_dialog_corran_message",
                                    {{"<%num>", now.CorranDisp()}, {"<%after>", after.CorranDisp()}});
  message_->text =
      GetString_UI("acceptbox_all_sale_dialog_message", {{"<%sale_corran>", Format("{0:N0}", pattern.corranValue)}});
  items_.Show(pattern.itemNameList);
}
