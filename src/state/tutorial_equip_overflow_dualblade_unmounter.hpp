#pragma once
#include <functional>

// The tutorial equips a dual blade. When the pack is too full for it, the server moves it to the accept box and says so
// in a reply.
class TutorialEquipOverflowDualbladeUnmounter {
 public:
  // If the reply says so, takes the weapon away here too. Both answer whether they had something to do.
  bool TryRemoveAndUmountTutorialDualblade(bool responseEquipRelease);
  // Tells the player, once.
  bool TryOpenRemoveAndUmountTutorialDualbladeNoticeDialog(std::function<void()> onDialogClosed);

 private:
  bool isNoticeDue_ = false;
};
