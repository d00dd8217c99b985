/*
 * Checks how a player chooses, changes and takes off a ranking title, and when the server hears of
 * it. A choice stays with the screen until the player leaves it, so the tests return to LobbyScene
 * before they look at Worn or the global player.
 */
#include "definitions/global.hpp"
#include "lobby_screen.hpp"
#include "net/result_id.hpp"
#include "state/global_player.hpp"

using Tarvex::Common::O::Response::RankingTitle;
using Tarvex::Common::O::Response::RankingTitleType;

// A player with places in twelve rankings. He didn't join the last one.
struct TitlesTest : LobbyScreen {
  TitlesTest() {
    // Ranks improve with i: Storm 1 has rank 99 and Storm 11, with dataNo 81, has 89. Storm 12 is
    // the newest, but its rank 0 stands for no place at all.
    for (int i = 1; i <= 12; ++i)
      server.account.titles.push_back(
          {.rankingTitleType = i % 2 == 0 ? RankingTitleType::DPS : RankingTitleType::Urgent,
           .questName = "Storm " + std::to_string(i),
           .rank = i == 12 ? 0 : 100 - i,
           .dataNo = 70 + i,
           .endDate = DateTime::FromCalendar(2026, i, 1)});
    server.account.hasNewTitles = true;
  }
  // The server's view of the chosen title. As dataNo starts at 71 here, 0 can only mean that none
  // is worn.
  int64_t Worn() const {
    for (auto& title : server.account.titles)
      if (title.isSetting) return title.dataNo;
    return 0;
  }
  void Answer(const char* button) {
    driver.Press(button);
    driver.Press("UIDialogYesButton");
    driver.Wait(1);
  }
};

TEST_F(TitlesTest, OthersSeeTheTitleThatThePlayerHasChosen) {
  Open("LobbyRankingScene");
  driver.Expect("01/02");
  driver.Expect("No title");
  Answer("SelectButton1");  // the latest but one
  EXPECT_EQ(Calls("UpdateCharaRankingTitleBySettingRankingTitle"), 0);
  driver.Press("UIReturnButton");
  driver.Expect("LobbyScene");
  EXPECT_EQ(Worn(), 81);
  EXPECT_EQ(Global::player->rankingTitleData.questName, "Storm 11");

  Global::player->newRankingTitleDataList.emplace_back();  // as the lobby tells
  Open("LobbyRankingScene");
  driver.Expect("Storm 11");
  EXPECT_FALSE(server.account.hasNewTitles);
  driver.Press("LastButton");
  driver.Expect("Storm 1");
  Answer("SelectButton1");
  // Takes back the choice made just before. Only the last state counts on leaving, so nothing is
  // worn afterwards.
  Answer("ResetRankinButton");
  driver.Press("UIReturnButton");
  driver.Expect("LobbyScene");
  EXPECT_EQ(Worn(), 0);
  EXPECT_TRUE(Global::player->rankingTitleData.isNotSetting);
}

TEST_F(TitlesTest, ThePlayerSortsThem) {
  Open("LobbyRankingScene");
  driver.Expect("Newest first");
  driver.Press("UISortButton");
  Answer("SelectButton0");  // the best place
  // Sorting again after the choice may move another title to index 0. The chosen one must stay
  // Storm 11, which also shows that rank 0 wasn't taken for the best.
  driver.Press("UISortButton");
  driver.Press("UIReturnButton");
  driver.Expect("LobbyScene");
  EXPECT_EQ(Worn(), 81);
}

TEST_F(TitlesTest, WithoutAnyThereIsNothingToChoose) {
  server.account.titles.clear();
  Open("LobbyRankingScene");
  driver.ExpectGone("01/01");
  driver.Expect("No title");
  driver.Press("UIReturnButton");
  driver.Expect("LobbyScene");
  EXPECT_EQ(Calls("UpdateCharaRankingTitleBySettingRankingTitle"), 0);
}
