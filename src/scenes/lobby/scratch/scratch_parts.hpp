#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/ui_common_button.hpp"

// Parts for scratch screens to come: none of today's shows them.

// What a button stands for.
struct ScratchMenu {
  enum class BaseType : int { None, L_Gold, S_Gold, S_GoldSP, L_Blue, S_Blue, L_Rainbow, L_RainbowSP };
  enum class CampaignType : int { None, Sale, Medal };
  enum class PriceType : int {
    None,
    AC,
    AC10,
    AC11,
    AC12,
    FUN,
    FUN10,
    Plumkin,
    Plumkin11,
    NormalTicket,
    NormalTicketMulti,
    GoldTicket,
    GoldTicketMulti,
    BonusPoint,
    BonusPoint10,
    SP,
    VeltraneTicket,
    VeltraneTicket11,
    GP
  };
  struct SetUpParm {
    BaseType baseType = BaseType::None;
    PriceType priceType = PriceType::None;
    int32_t price = 0, possessionPoint = 0;  // the player has as much of the currency
    CampaignType campaignType = CampaignType::None;
    int32_t playCount = 1;
  };
};

// What the player has of a currency, with its icon.
class ScratchResorceBar : public Component {
 public:
  Child<AtlasSprite> atlasIcon{this, "Icon"}, atlasIconShadow{this, "IconShadow"};
  Child<AtlasSprite> atlasIconPoint{this, "IconPoint", Hidden};
  Child<TextMesh> titleText{this, "Title"}, resorceText{this, "Amount"};

  void SetUpIcon(const ScratchMenu::SetUpParm& parm);
};

// Says over a shortcut how often the player can draw.
class TimesBaloon : public Component {
 public:
  Child<SceneObject> objCount{this, "Count"}, objOK{this, "OK"};
  Child<AtlasSprite> atlasCount{objCount, "Times"};
  Child<SceneObject> objOKNum1d{objOK, "Short"}, objOKNum01d{objOK, "Long"};
  Children<AtlasSprite> objOKNum1dList{objOKNum1d, "", 10};  // by digit
  Children<AtlasSprite> objOKNum10dList{objOKNum01d, "Tens/", 10}, objOKNum01dList{objOKNum01d, "Units/", 10};

  void HideUI();
  void ShowCountUI(int count);
  void ShowOkUI(int count);  // 99 at most
};

// Leads to one of GlobalScrach's scratches.
class ScratchButton : public UICommonButton {
 public:
  Children<AtlasSprite> IconType{this, "Icon", 2};  // of the currency and of the ticket
  Child<AtlasSprite> IconCount{this, "IconCount"}, IconCampaign{this, "IconCampaign"};
  Child<TextMesh> TextTitle{this, "Title"}, TextCount{this, "Count"};  // the draws that the player has FUN for
  int scrachNo = 0;

  void Setup(int i);
};
using RaidScratchButton = ScratchButton;  // as the boxes of raids call it

// Ways to pay for a scratch.
class ScratchDialog : public Component {
 public:
  Child<TextMesh> windowTitle{this, "DialogTitle"}, message{this, "DialogMessage"};

  void Setup(int scratch) { scrachID_ = scratch; }  // one of GlobalScrach's
  void ShowFunShortage() { Show("Fun Shortage", {"Back"}); }
  void ShowFunOneTime() { Show("Fun Scrach", {"Fun", "Back"}, {"ac_05"}); }
  void ShowFunTenTimes();
  void ShowACShortage() { Show("AC Shortage", {"Charge", "Back"}, {"ac_02"}); }
  void ShowRareChip() { Show("Rare Chip Scrach", {"AC", "Plumkin", "Back"}, {"ac_02", "ac_04"}); }
  void ShowACScrach() { Show("AC Scrach", {"AC", "Ticket", "Back"}, {"ac_02", "ac_02"}); }
  void ShowACScrachGold() { Show("AC Scrach Gold", {"AC", "Ticket", "Back"}, {"ac_02", "ac_02"}); }
  int GetFunContinuity() const;  // draws at once

 private:
  void Show(const std::string& title, const std::vector<std::string>& buttons,
            const std::vector<std::string>& icons = {});

  Children<UICommonButton> buttons_{this, "Button", 3, Hidden};
  int scrachID_ = 0;
};
