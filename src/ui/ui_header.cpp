/*
 * Fills the header from the global player, account and quest state. Show switches the parts on or
 * off and, when on, refreshes the name, level and class through UpdatePlayerInfo and ShowClass.
 * UpdateHeaderGauge handles the changing points and times separately, and uses isShown_ so that it
 * doesn't bring back the extra points on a hidden header.
 */
#include "ui/ui_header.hpp"

#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "ui/player_text.hpp"

using Contents::Text::Database::GetIdentifer_UI_VessaIcon;
using Contents::Text::Database::GetName_UI_VessaClass;
using Contents::Text::Database::GetString_UI;

UIHeader::UIHeader() {
  using namespace CMotion;
  // The order matters: CoPlayIn plays motion 0 and CoPlayOut motion 1.
  Ghosts({{GhostID::Layout, GhostLayout::HeaderIn}, {GhostID::Layout, GhostLayout::HeaderOut}})(*motions);
}

void UIHeader::OnWake() {
  Global::player->overDPOPBlinkTimerInit();
  Show(Global::system->IsHeaderInfoEnable);
}

void UIHeader::Show(bool isActive) {
  isShown_ = isActive;
  battery_->object->SetActive(isActive);
  playerInfo_->SetActive(isActive);
  action_.Root()->SetActive(isActive);
  exAction_.Root()->SetActive(isActive && Global::quest->IsDispOpView());
  if (isActive) UpdatePlayerInfo();
}

void UIHeader::ShowInfoButton(bool isShow, bool isRequireBlinkAnimation) {
  infoBlink_->object->SetActive(isRequireBlinkAnimation);
  infoButton_->object->SetActive(isShow);
  infoText_->text = Contents::Text::Database::GetString_UI("menu_main_button_character");
}

void UIHeader::UpdatePlayerInfo() {
  characterName_->text = PlayerText::Line(Global::player->Personal.CharacterName);
  ShowClass(Global::player->Avatar.VessaClass, Global::player->Amass);
}

void UIHeader::ShowClass(Definition::VessaClass type, const Parameter::Player::Amass& amass) {
  level_->text = GetString_UI("lobby_charainfo_lv", {{"<%level>", amass.Level}});
  className_->text = GetName_UI_VessaClass(type);
  classIcon_->SetIdentifier(GetIdentifer_UI_VessaIcon(type));
  // With EXP 1200, StartExp 1000 and RequiredExp 300, 200 are reached and the meter runs to 500,
  // so RequiredExp is what is still to be gained.
  auto reached = static_cast<float>(amass.EXP - amass.StartExp);
  // At the highest level, -1 stands for no further requirement; the meter is hidden and gets 1 and
  // 0 instead of a range built from -1.
  const bool isHighest = amass.RequiredExp == -1;
  levelMeter_->object->SetActive(!isHighest);
  levelMeter_->StartMeter(isHighest ? 1 : reached + static_cast<float>(amass.RequiredExp), isHighest ? 0 : reached);
}

void UIHeader::UpdateHeaderGauge() {
  GlobalPlayer& player = *Global::player;
  auto& account = Global::account->Account;
  player.overDPOPBlinkTimer();
  // Without an account the rest time is 0, which makes Points::Show hide the time and its label.
  action_.Show(player.CurrentDpPerMaxView(), account ? account->RestTimeToMaxDrive() : 0,
               account ? account->RestTimePtRecoverView() : "0:00");
  actionMeter_->StartMeter(static_cast<float>(player.PointMaximum.DP), static_cast<float>(player.CurrentDP()));

  // Decided anew at each call, and stricter than in Show: the tutorial must be over too.
  exAction_.Root()->SetActive(isShown_ && Global::system->IsTutorialOver() && Global::quest->IsDispOpView());
  exAction_.Show(player.CurrentDpPerMaxViewEx(), account ? account->RestTimeToMaxExtraDrive() : 0,
                 account ? account->RestTimePtRecoverViewEx() : "0:00");
  // Points above the maximum light no extra marks. With 3 drives, marks 0 to 2 are on and the
  // others off.
  int drives = std::min(player.CurrentEXDP(), player.PointMaximum.EXDP);
  for (int i = 0; i < std::ssize(exDrive_); ++i) exDrive_[i]->SetActive(i < drives);
}

void UIHeader::Points::Show(const std::string& text, int restTime, const std::string& restText) {
  points->text = text;
  time->text = restText;
  time->object->SetActive(restTime != 0);
  timeLabel->SetActive(restTime != 0);
}
