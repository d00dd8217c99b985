/*
 * Shows a player's card, another's or his own, and lets him edit his profile. Another's card comes
 * with a button whose action the caller supplies; for his own, ShowOwn gathers the same kind of
 * record from Global::player, so that one card class draws both. CoEditProfile goes back and forth
 * between card and editor and returns the profile; sending it on is left to the caller.
 */
#include "scenes/lobby/community/vessa_card_window.hpp"

#include <array>
#include <optional>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/scene/interlude.hpp"
#include "framework/util/smut_filter_utils.hpp"
#include "scenes/lobby/top/lobby_figure.hpp"
#include "state/global_friend.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/ask.hpp"

using namespace Contents::Text::Database;
using Parameter::Friend::VessaCommonInfo;

namespace {
// The chip with which the player himself helps others: the one that he has chosen, or the first of a palette.
Ref<Parameter::Item::Chip::BaseData> OwnAssistChip(int64_t itemNo) {
  const auto& equipment = *Global::player->Equipment;
  // AssistNo counts palettes from 1, with 0 for none chosen: 3 means index 2, while 0 takes the
  // palette at PaletteIndex.
  const int palette = equipment.AssistNo != 0 ? equipment.AssistNo - 1 : equipment.PaletteIndex;
  const auto& chips = equipment.PaletteAt(palette).Chip;
  // Only 0 falls back to the palette's first chip; a negative number stays and yields no chip
  // below.
  if (itemNo == 0 && !chips.empty()) itemNo = chips.front().ItemNO;
  if (itemNo <= 0) return nullptr;  // the place is empty
  return std::dynamic_pointer_cast<Parameter::Item::Chip::BaseData>(Global::item->Item(itemNo));
}
}  // namespace

void VessaCardWindow::Show(const VessaCommonInfo& player) {
  windowTitle->text = GetString_UI("character_info");
  card->Show(player, Global::friend_->RankingTitleJoinRankingNumber);
}

void VessaCardWindow::ShowOwn(const std::string& comment, int64_t assistChipItemNo) {
  const GlobalPlayer& player = *Global::player;
  VessaCommonInfo own;
  own.playerIDName = player.Personal.Nickname;
  own.charaName = player.Personal.CharacterName;
  own.vessaClass = player.Avatar.VessaClass;
  own.level = static_cast<int16_t>(player.Amass.Level);
  own.race = player.Avatar.Race;
  own.boostChip = OwnAssistChip(assistChipItemNo);
  own.vessaComment = comment;
  own.rankingTitleQuestType = player.rankingTitleData.settingRankingType;
  own.rankingTitleRankingNumber = player.rankingTitleData.rank;
  windowTitle->text = Format(GetString_UI("vessacard_preview_title"), own.charaName);
  windowTitle->object->SetActive(windowTitle->text != own.charaName);  // the card begins with it
  card->Show(own, player.rankingTitleJoinRankingNumber);
}

void VessaCardWindow::OfferAction(const std::string& button, const std::string& textKey) {
  actionButton->object->name = button;
  actionButton->object->SetActive(!button.empty());
  actionText->text = GetString_UI(textKey);
}

// ---- What the player writes about himself

void ProfileEditWindow::Show(const PlayerProfile& profile) {
  for (auto& field : {vessacardEditField, friendAttackEditField}) {
    field->letterMax = 15;
    field->lineMax = 4;
  }
  vessacardEditField->SetText(SmutFilterUtils::ReplaceSurrogateChar(profile.vessaComment));
  friendAttackEditField->SetText(SmutFilterUtils::ReplaceSurrogateChar(profile.friendComment));
  // Steps back by one because ChangeBalloonType steps forward before it writes: a stored 2 goes to
  // 1, then to 2, and shows balloon_accent. A stored 0 goes through -1 back to 0.
  balloonType_ = profile.balloonType - 1;
  ChangeBalloonType();
}

void ProfileEditWindow::ChangeBalloonType() {
  constexpr std::array types{"balloon_normal", "balloon_cloud", "balloon_accent"};
  balloonType_ = (balloonType_ + 1) % 3;
  balloonTypeText->text = GetString_UI(types[static_cast<std::size_t>(balloonType_)]);
}

PlayerProfile ProfileEditWindow::Profile() const {
  return {vessacardEditField->textField, friendAttackEditField->textField, balloonType_};
}

// ---- For screens

Task CoShowVessaCard(Ref<VessaCommonInfo> player, std::string button, std::string textKey,
                     std::function<TaskOf<bool>()> act) {
  Interlude<VessaCardWindow> card;
  card.window->Show(*player);
  card.window->OfferAction(button, textKey);
  co_await card.CoOpen();
  while (const auto press = co_await card.CoNext()) {
    // The action runs only on this button, and true from it takes the button away, so it isn't
    // offered twice on one card. After false the player can try again.
    if (card.window->actionButton->Sent(*press) && co_await act()) card.window->actionButton->object->SetActive(false);
    if (const auto chip = card.window->card->boostChip->Touched(*press)) co_await CoShowBoostChip(chip);
  }
  co_await card.CoEnd();
}

static TaskOf<PlayerProfile> CoWriteProfile(PlayerProfile profile) {
  MenuBaseScene& screen = *InterludeBase::Screen();
  screen.SetGuideMessage("community_guide_12");
  Interlude<ProfileEditWindow> editor;
  editor.window->Show(profile);
  const PlayerProfile shown = editor.window->Profile();  // the fields may not hold all of it
  co_await editor.CoOpen();
  for (;;) {
    // Presses are handled inside this branch; getting past it means that the editor is being
    // closed.
    if (const auto press = co_await editor.CoNext()) {
      if (!editor.window->balloonChange->Sent(*press)) continue;
      editor.window->ChangeBalloonType();
      continue;
    }
    const PlayerProfile written = editor.window->Profile();
    // After a change both comments need text, or the editor stays open. A profile that came with
    // an empty comment can still be left as it was.
    if (written != shown && (written.vessaComment.empty() || written.friendComment.empty())) {
      co_await Tell("vessacard_dialog_t_01", "vessacard_dialog_b_01");
      continue;
    }
    // An unchanged editor returns the profile as it came in, even where a field has shortened the
    // text on show; only a real edit replaces it.
    if (written != shown) profile = written;
    break;
  }
  co_await editor.CoEnd();
  screen.SetGuideMessage("community_guide_11");
  co_return profile;
}

TaskOf<PlayerProfile> CoEditProfile(PlayerProfile profile, int64_t assistChipItemNo) {
  Interlude<VessaCardWindow> card;
  constexpr float distance = 1.2f;
  // In an optional, so that the figure can be taken away while the editor is open and made anew
  // beside the card afterwards.
  std::optional<FigureBeside> figure(std::in_place, *card.window->object, distance);
  card.window->ShowOwn(profile.vessaComment, assistChipItemNo);
  card.window->OfferAction("UIProfileEditButton", "vessacard_edit_button");
  co_await card.CoOpen();
  while (const auto press = co_await card.CoNext()) {
    if (card.window->actionButton->Sent(*press)) {
      figure.reset();
      profile = co_await CoWriteProfile(profile);
      figure.emplace(*card.window->object, distance);
      // The card was filled before the edit, so it has to be drawn again with the new comment.
      card.window->ShowOwn(profile.vessaComment, assistChipItemNo);
    } else if (const auto chip = card.window->card->boostChip->Touched(*press)) {
      co_await CoShowChip(chip);
    }
  }
  co_await card.CoEnd();
  co_return profile;
}
