#pragma once
#include <functional>

#include "engine/caption.hpp"
#include "scenes/lobby/community/player_card.hpp"
#include "ui/motion/possession.hpp"
#include "ui/ui_common_button.hpp"
#include "ui/ui_text_field.hpp"

// What a player tells about himself.
class VessaCardWindow : public CMotion::Possession {
 public:
  Child<TextMesh> windowTitle{this, "Title"};
  Child<PlayerCard> card{this, ""};
  Child<UICommonButton> actionButton{this, "UIActionButton", Hidden};  // what can be done here
  Child<TextMesh> actionText{actionButton, "Text"};

  void Show(const Parameter::Friend::VessaCommonInfo& player);
  // The player's own one with that comment. The chip is the one for others if he has chosen one; 0 for none.
  void ShowOwn(const std::string& comment, int64_t assistChipItemNo);
  void OfferAction(const std::string& button, const std::string& textKey);
};

// What the player writes about himself.
struct PlayerProfile {
  std::string vessaComment;   // on his card
  std::string friendComment;  // said in a balloon when he helps others
  int balloonType = 0;        // normal, cloud or accent
  bool operator==(const PlayerProfile&) const = default;
};

class ProfileEditWindow : public CMotion::Possession {
 public:
  static constexpr auto Captioned = [](TextMesh& part) { part.text = Caption(*part.object); };
  Child<TextMesh> vessaCaption{this, "CardComment", Captioned};
  Child<UITextField> vessacardEditField{this, "CardCommentField"};
  Child<TextMesh> friendCaption{this, "HelperComment", Captioned};
  Child<UITextField> friendAttackEditField{this, "HelperCommentField"};
  Child<UICommonButton> balloonChange{this, "BalloonChangeButton"};
  Child<TextMesh> balloonTypeText{balloonChange, "Text"};

  void Show(const PlayerProfile& profile);
  void ChangeBalloonType();
  PlayerProfile Profile() const;

 private:
  int balloonType_ = 0;
};

// Another player's card. It may have a button for what can be done, which goes once that answers that it is done.
//   co_await CoShowVessaCard(found, "UIFriendRequestButton", "friend_request", [&] { return CoAsk(*found); });
Task CoShowVessaCard(Ref<Parameter::Friend::VessaCommonInfo> player, std::string button = "", std::string textKey = "",
                     std::function<TaskOf<bool>()> act = nullptr);
// The player's own card, on which he can change his profile. Nothing is sent.
TaskOf<PlayerProfile> CoEditProfile(PlayerProfile profile, int64_t assistChipItemNo);
