#pragma once
#include "engine/scene_object.hpp"

// What stands on a screen besides its windows, such as who is in the lobby, with the buttons around. It would take the
// touches on an interlude that lies over it, and is away meanwhile.
class Standing : public Component {
 public:
  void Cover() {
    if (covers_ > 0 || object->IsActiveSelf()) ++covers_;
    object->SetActive(false);
  }
  void Uncover() {
    if (covers_ > 0 && --covers_ == 0) object->SetActive(true);
  }

 private:
  int covers_ = 0;  // that lie one over the other
};
