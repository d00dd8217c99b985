#pragma once
#include <string>

#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"
#include "ui/motion/possession.hpp"

// What a companion says, beside her picture.
class GearmaidBalloon : public CMotion::Possession {
 public:
  Child<TextMesh> gearmaid_name{this, "Speaker"}, message_text{this, "Message"};

  void Talk(std::string message, float seconds);  // in place of what she has said before
  void Close();

 private:
  Task CoTalk(float seconds);
  Task CoClose();

  Ticket talk_;
};
