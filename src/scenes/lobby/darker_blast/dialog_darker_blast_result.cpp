/*
 * Fills the dialog from the pattern that CoGive builds; success type 2, for example, takes its
 * text from the key darkerblast_type_2.
 */
#include "scenes/lobby/darker_blast/dialog_darker_blast_result.hpp"

#include "base/format.hpp"
#include "content/text_database.hpp"

void DialogDarkerBlastResult::Setup(const DialogManager::DarkerBlastGrindResultWindow& pattern) {
  textSucccessType_->text =
      Contents::Text::Database::GetString_UI("darkerblast_type_" + std::to_string(pattern.succcessType));
  textPoint_->text = Format("{0:#,0}", pattern.darkerPoint);
  textTotalPoint_->text = Format("{0:#,0}", pattern.darkerTotalPoint);
}
