#pragma once
#include <memory>

#include "engine/text_mesh.hpp"
#include "engine/texture.hpp"
#include "resources/resource_ware_house.hpp"
#include "ui/floating.hpp"
#include "ui/motion/quake.hpp"
#include "ui/sprite.hpp"
#include "ui/ui_button.hpp"

class MenuBaseScene;

// The menu lies over her feet. What is touched there is meant for it alone.
class CompanionTouch : public UIButton {
 public:
  Rect Area() const override;
  void OnTrg(bool isHit) override { UIButton::OnTrg(isHit && Area().Contains({position.x, position.y})); }

 protected:
  void SoundPressed() const override {}  // she answers
};

// Stars that twinkle around her, each time at another place.
class CompanionSparkle : public Component {
 public:
  static constexpr int Stars = 12;
  Child<Floating> place{this, ""};
  Children<Sprite> stars{this, "Star", Stars};

  void OnBuilt() override;
  void OnFrame() override;
};

// Who stands in the lobby in place of the player's character: one of the companions whose chips the player has, if he
// wants that. A touch makes her speak.
class LobbyCompanion : public Component {
 public:
  Child<Floating> place{this, ""};
  Child<CompanionTouch> touch{this, "Chara_Gearmaid", [](UIButton& part) {
                                part.ButtonSprite.emplace_back();  // it isn't seen
                                part.object->SetActive(false);
                              }};
  Child<Sprite> picture{touch, "Picture"};
  Child<CMotion::Quake> quake{picture, ""};
  Child<CompanionSparkle> sparkle{touch, "Eff_lobby_gearmaid"};
  Child<TextMesh> loading{this, "GearmaidLoading"};

  // Beforehand, so that she needn't be waited for. Whoever shows her keeps the ticket until then.
  static TaskOf<ResourceWareHouse::OrderTicket> CoFetch();
  void Show(bool tellsFailure = false);  // whom the player has chosen last
  static Task CoChoose(Handle<MenuBaseScene> screen);
  void Speak();
  void OnRemoved() override;

 private:
  Task CoShow(bool tellsFailure);
  void ShowPicture(std::unique_ptr<Texture> texture, int gearmaidID = 0);

  std::unique_ptr<Texture> texture_;
  const float usualRatio_ = picture->pixelRatio;
  Ticket showing_;
};
