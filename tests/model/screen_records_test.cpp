/*
 * Checks records that work out for themselves what a screen marks or shows: the quick menu from
 * attention bits and counts, the shop search from its filters, the chip dictionary from release
 * bits and a state. Each test builds its records directly and needs no fixture or shared state.
 * The first two run through tables of cases, so a new attention or filter needs a new row there.
 */
#include <gtest/gtest.h>

#include "model/chip_dictionary.hpp"
#include "model/my_shop.hpp"
#include "model/quick_menu.hpp"

using Tarvex::Common::O::QuickMenu::QuickMenuInfo;

TEST(QuickMenuParameter, MarksWhatTheServerSays) {
  using enum QuickMenuInfo::eAttentionKind;
  using Parameter::QuickMenu::UIParameter;
  // Each attention, with the marks that it makes.
  const struct {
    // The attention's value is the number of its bit. Mark points to a data member and footer to a
    // method that sums up several marks. A null footer means that none is checked for that
    // attention.
    QuickMenuInfo::eAttentionKind attention;
    bool UIParameter::*mark;
    bool (UIParameter::*footer)() const;
  } cases[] = {
      {GearmaidQuest, &UIParameter::isSide, &UIParameter::isQuest},
      {Leisure, &UIParameter::isLeisure, &UIParameter::isLobby},
      {ChipLabo, &UIParameter::isChipLaboratory, &UIParameter::isOther},
      {AcceptBox, &UIParameter::isAcceptBox, nullptr},
      {TowerQuestNow, &UIParameter::isEtarnal, nullptr},
      {DailyOrderRefresh, &UIParameter::isDailyOrder, nullptr},
      {UrgentQuest, &UIParameter::isEmergency, &UIParameter::isQuest},
      {GachaTicket, &UIParameter::isGachaTicket, &UIParameter::isGacha},
      {LinkageExpCap, &UIParameter::isLinkageExp, &UIParameter::isLinkage},
      {DPSQuestNow, &UIParameter::isDPS, nullptr},
      {ACShopLimited, &UIParameter::isLimitedACCharge, &UIParameter::isShopCampaign},
      {AutoSellSettingEmpty, &UIParameter::isAllSaleSettingEmpty, &UIParameter::isShopNew},
      {FreeVessaExpedition, &UIParameter::isVessaExpedition, &UIParameter::isLinkage},
      {FreeCollectSearch, &UIParameter::isCollectSearch, &UIParameter::isLinkage},
      {LimitedOrderExists, &UIParameter::isLimitedOrder, nullptr},
      {NotClearGearmaidQuest, &UIParameter::isNotClearSide, &UIParameter::isQuest},
      {WeeklyOrderExists, &UIParameter::isWeeklyOrder, nullptr},
      {UrgentQuestOrderExists, &UIParameter::isUrgentQuestOrderExists, nullptr},
      {SBattleNow, &UIParameter::isSurvivalQuest, nullptr},
      {SBattleQuestOrderExists, &UIParameter::isSurvivalQuestOrderExists, nullptr},
      {NotClearSBattleQuest, &UIParameter::isSurvival, &UIParameter::isQuest},
      {SBattleRankingExists, &UIParameter::isSurvivalRankingExists, nullptr},
      {AssistChip, &UIParameter::isAssistChip, &UIParameter::isFormationNew},
  };
  for (auto& [attention, mark, footer] : cases) {
    QuickMenuInfo info;
    // Just one bit is set, so a mark can't be lit by a neighbouring attention.
    info.attentionFlag = 1u << static_cast<int>(attention);
    const UIParameter parameter(info);
    EXPECT_TRUE(parameter.*mark) << static_cast<int>(attention);
    EXPECT_TRUE(!footer || (parameter.*footer)()) << static_cast<int>(attention);
    // Comparing with an empty record makes sure that equality takes each of these marks into
    // account. Otherwise a change of the menu could pass unnoticed.
    EXPECT_NE(parameter, UIParameter());
  }
  // No attention is set here: a relief request, new friends and a banner are enough to light the
  // footers.
  QuickMenuInfo info;
  info.acShopQuickMenuBanner = {{"image", "page"}};
  info.urgentQuestReliefNum = 1;
  info.newFriendNum = 2;
  const UIParameter parameter(info);
  EXPECT_TRUE(parameter.isQuest() && parameter.isCommunity() && parameter.isOther());
  EXPECT_EQ(parameter.bannerToUrl0, "page");
  // With a single banner the second address stays empty instead of being read past the end of the
  // list.
  EXPECT_EQ(parameter.bannerToUrl1, "");
}

TEST(MyShopSearch, KnowsWhetherAnythingIsSet) {
  using Param = Parameter::MyShop::SearchMyShopItemParam;
  // Lambdas without captures convert to plain function pointers, which keeps the table simple. For
  // attributes, kinds and elements -1 means unset, while 0 is a real choice and counts as a
  // filter. For rarity, 1 with 0 is the unset state, and changing either number makes it a filter.
  const std::pair<void (*)(Param&), bool> cases[] = {
      {[](Param&) {}, false},
      {[](Param& param) { param.SetRarity(1, 0); }, false},
      {[](Param& param) { param.SetRarity(1, 1); }, true},
      {[](Param& param) { param.SetRarity(2, 0); }, true},
      {[](Param& param) { param.SetAttribute(-1); }, false},
      {[](Param& param) { param.SetItemKind(0, -1, -1); }, true},
      {[](Param& param) { param.SetElementMasterNO4(0); }, true},
      {[](Param& param) {
         // Setting a minimum of 0 takes the filter away again, so the check must look at the
         // present value and not at whether a setter was called.
         param.SetMinValue(5);
         param.SetMinValue(0);
       },
       false},
  };
  for (int number = 0; auto& [set, expected] : cases) {
    // A fresh record for each case, so that no filter carries over to the next.
    Param param;
    set(param);
    EXPECT_EQ(param.CheckParameter(), expected) << "case " << number++;
  }
}

TEST(ChipDictionary, ShowsWhatIsReleased) {
  Parameter::ChipDictionary::ChipDataForDictionary chip;
  // 5 is binary 101, so two of the bits are set. They release the name and the info, but neither
  // the image nor the ability.
  chip.limitBit = 5;
  EXPECT_TRUE(chip.isReleaseName() && chip.isReleaseInfo());
  EXPECT_FALSE(chip.isReleaseImage() || chip.isReleaseAbility());
  // Once the chip is discovered the image and the ability are shown too, although limitBit is
  // unchanged.
  chip.chipState = Definition::ChipDictionaryState::Discover;
  EXPECT_TRUE(chip.isReleaseImage() && chip.isReleaseAbility());
}
