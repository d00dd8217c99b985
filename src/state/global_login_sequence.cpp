/*
 * Keeps the save file's record of the chosen character's name, class, level and day in step with
 * the login, and turns ship numbers into names.
 */
#include "state/global_login_sequence.hpp"

#include <tuple>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"

void GlobalLoginSequence::UpdateLoginCharaSaveData() const {
  auto& account = Global::system->AccountData;
  auto saved =
      std::tie(account.storage.characterName, account.storage.classType, account.storage.classLv, account.storage.day);
  const std::tuple played{recvCharaBasicInfo.charaname, ToText(Global::player->Avatar.VessaClass),
                          ToText(Global::player->Amass.Level), DateTime::Now().ToText("yyyy年MM月dd日")};
  if (saved == played) return;
  // The tuple holds references, so this writes into the account's storage itself and has to happen
  // before Save.
  saved = played;
  account.Save();
}

std::string GlobalLoginSequence::GetshipName(int shipNo) {
  auto name =
      Contents::Text::Database::GetInformation_UI(Contents::TextID::UI_Text, "ship_" + FormatValue(shipNo, "00"));
  return name ? name->Text : "";
}
