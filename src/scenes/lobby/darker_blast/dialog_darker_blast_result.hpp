#pragma once
#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"
#include "ui/dialog/lab_dialogs.hpp"

// What a meal has brought a darker blast.
class DialogDarkerBlastResult : public Component {
 public:
  void Setup(const DialogManager::DarkerBlastGrindResultWindow& pattern);

 private:
  Child<TextMesh> textSucccessType_{this, "Success"}, textPoint_{this, "Points"}, textTotalPoint_{this, "TotalPoints"};
};
