#pragma once
#include "definitions/global.hpp"
#include "engine/scenes.hpp"
#include "lobby_screen.hpp"
#include "net/calls/quests.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/quest_counter.hpp"
#include "state/global_account.hpp"
#include "state/global_friend.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"

struct QuestChoice {
  int companion = -1, quest = 0;
  bool isSpecial = false;
};

// A quest from its order to the way home. The counter's part is done by hand. The first quest's rows: an item or a
// recovery; somebody to meet or a fight; the boss.
struct QuestJourney : LobbyScreen {
  QuestJourney() {
    driver.patience = 60;
    server.account.lastBonus = DateTime::Now();  // or there is no rematch before it is fetched
    for (auto& figures : server.account.details.charaParameter) figures.strike = 20000;  // one blow is enough
    Open("LobbyScene");
    Global::system->IsCommunication = true;
    Global::system->CharaNO = 1;
    Global::account->Account->passedNewTutorial = true;
  }

  void Depart(QuestChoice choice = {}) {
    Open("LobbyScene");
    const auto reply = Await(choice.isSpecial ? Api::GetSpecialQuestList(1) : Api::GetVessaQuestList(1, 0, 0, false));
    GlobalQuest& quest = *Global::quest;
    quest.AreaList = QuestSerializer::AreaList::SetupParameter(*reply->questCounterInfo, nullptr, nullptr, false, 0);
    quest.SelectAreaIdx = 0;
    quest.SelectQuestIdx = choice.quest;
    quest.QuestStart(Definition::UrgentType::None, false, quest.CalcQuestStartType());
    GlobalFriend& companion = *Global::friend_;
    companion.Friends = server.account.friends;
    companion.Guests = server.account.guests;
    companion.nSelectedPlayerUserNo = choice.companion;
    companion.bIsGuestPlayerSelected =
        std::ranges::any_of(companion.Guests, [&](auto& guest) { return guest.userno == choice.companion; });
    Global::system->IsReceiveQuestOrder = true;
    Scenes::Load("FieldScene");
  }
  template <class Reply>
  Ref<Reply> Await(ApiCall<Reply> call) {
    Ref<Reply> answer;
    Global::comm->Call(std::move(call), [&](const CommResult&, const Reply& reply) { answer = New<Reply>(reply); });
    for (int i = 0; i < 600 && !answer; ++i) driver.Frame();
    return answer;
  }

  void Fight() {
    driver.Expect("BattleScene");
    if (!Global::quest->IsEnableBattleAutoAttack) driver.Press("UIAutoAttackStartButton");
    driver.ExpectGone("BattleScene");
  }
  void WalkToTheEnd() {
    driver.Press("Left0");
    driver.Press("Center0");
    Fight();
    driver.Press("Center0");
    Fight();
    driver.Expect("QuestResultScene");
  }
  // Without the way there.
  void Win() {
    driver.Expect("Boss Distance");
    Global::quest->IsQuestClear = true;
    Scenes::Load("QuestResultScene");
  }
  void SeeResult(const char* last) {
    driver.Press("UIStateSkipButton");
    driver.Press(last);
  }

  // Its numbers count up first.
  void CloseSummary() {
    driver.Expect("Experience");
    while (driver.Run("show").find("Experience") != std::string::npos) driver.Press("UIScreenTouch");
  }

  // The lobby has asked for everything anew.
  void ExpectHome() {
    driver.Expect("LobbyScene");
    driver.Wait(3);
    ExpectSameAccount();
  }
  // The player has what the server has.
  void ExpectSameAccount() {
    const auto& details = server.account.details;
    const GlobalPlayer& player = *Global::player;
    EXPECT_EQ(player.CurrentDP(), details.drive);
    EXPECT_EQ(player.Amass.Corran, details.corran);
    EXPECT_EQ(player.Amass.EXP, details.charaParameter[0].exp);
    EXPECT_EQ(player.Amass.Level, details.charaParameter[0].level);
    EXPECT_EQ(player.Equipment->Inventory->Item.size(), details.itemsInPack.size());
  }
};
