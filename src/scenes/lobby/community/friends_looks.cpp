/*
 * Finds out which model files the friends' characters need, asks the player and downloads them.
 * CoFindNeeded makes its calls one after the other and hands the replies to FindNeeded, which
 * builds a figure's configuration from each friend's record and sorts the files into known and
 * unknown ones. CoDownloadFriendsLooks drives this, offers another try after a failure, reports
 * the unknown parts and stores the date after a complete download. On the way the shared list of
 * friends is replaced, from which the friend pages then rebuild theirs.
 */
#include "scenes/lobby/community/friends_looks.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "character/player_figure.hpp"
#include "character/player_information_converter.hpp"
#include "content/records/character_setting.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "model/player/avatar.hpp"
#include "model/player/equipment.hpp"
#include "model/player/player_information.hpp"
#include "net/calls/account.hpp"
#include "net/calls/community.hpp"
#include "net/calls/files.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/friend.hpp"
#include "net/messages/service.hpp"
#include "scenes/lobby/top/download_menu.hpp"
#include "state/global_friend.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/ask.hpp"

using Contents::Text::Database::GetString_UI;
using Tarvex::Common::O::Character::CharaBasicInfo;
using Tarvex::Common::O::Friend::FriendSummary;

namespace {
// What one search yields. An empty one is a valid answer and differs from the missing one that
// CoFindNeeded gives on failure.
struct Needed {
  std::vector<Asset> files;
  struct Unknown {
    uint32_t userNo, charaNo;  // whose it is
    std::string comment;
  };
  std::vector<Unknown> unknown;  // parts that the catalogue doesn't have, for the developers
};

// What the developers hear of a part that is missing; nothing of textures.
std::string CommentOn(const Asset& part) {
  // The meaning of the keys depends on the kind: clothes, body, arm and leg have gender and
  // number, a face has race, gender and number, a weapon its type and number, hair and accessories
  // just a number.
  const auto [first, second, third, rest, last] = part.keys;
  // Worked out for every kind, though the first key is a gender only in the cases from costume to
  // leg; the others don't use it.
  const std::string gender = ToText(static_cast<Definition::Gender>(first));
  switch (part.kind) {
    case AssetKind::PlayerModelCostume: return Format("CostumeDLError:Gender[{0}] Assign[{1}]", gender, second);
    case AssetKind::PlayerModelBasewear: return Format("BasewearDLError:Gender[{0}] Assign[{1}]", gender, second);
    case AssetKind::PlayerModelOuterwear: return Format("OuterwearDLError:Gender[{0}] Assign[{1}]", gender, second);
    case AssetKind::PlayerModelBody: return Format("BodyDLError:Gender[{0}] Assign[{1}]", gender, second);
    case AssetKind::PlayerModelArm: return Format("ArmDLError:Gender[{0}] Assign[{1}]", gender, second);
    case AssetKind::PlayerModelLeg: return Format("LegDLError:Gender[{0}] Assign[{1}]", gender, second);
    case AssetKind::PlayerModelFace:
      return Format("FaceDLError:Gender[{0}] Race[{1}] Assign[{2}]", ToText(static_cast<Definition::Gender>(second)),
                    ToText(static_cast<Definition::Race>(first)), third);
    case AssetKind::PlayerModelHair: return Format("HairDLError:Assign[{0}]", first);
    case AssetKind::PlayerModelAccessory: return Format("AccessoryDLError:Assign[{0}]", first);
    case AssetKind::PlayerModelWeapon:
      return Format("WeaponDLError:WeaponType[{0}] Assign[{1}]", ToText(static_cast<Definition::WeaponType>(first)),
                    second);
    // Empty means nothing to report, and FindNeeded then leaves the part out of both lists.
    default: return "";
  }
}

// The records come in the order of the friends: characters of different players may have the same number. Of those who
// wear the same unknown part, the first is named.
Needed FindNeeded(std::vector<FriendSummary> friends, std::vector<CharaBasicInfo> records,
                  const CharacterSettingRoot& settings) {
  using namespace PlayerInformationConverter;
  Needed needed;
  // Friend and record are paired by position. Should the lengths differ, the surplus is left out:
  // 5 friends with 4 records give 4 pairs.
  for (std::size_t i = 0; i < std::min(friends.size(), records.size()); ++i) {
    FriendSummary& friend_ = friends[i];
    const auto avatar = PlayerSerializer::PlayerInformation::SetupParameterAvatar(records[i]);
    const auto equipment = FriendGuestSerializer::FriendGuestInformation::SetupParameterEquipment(
        records[i], friend_.weapon, friend_.boostedChip, friend_.childrenChips);
    // Without equipment no figure can be put together, so this friend adds nothing and the others
    // go on.
    if (!equipment) continue;
    const auto data = CreateImportData(avatar, *equipment, Definition::CharacterType::Player);
    for (auto& file : PlayerFigure::FilesOf(InformationToConfiguration(data, &settings))) {
      // Empty for a known file as well as for an unknown one of a kind that isn't reported, so the
      // test below covers both.
      const std::string comment = file.IsKnown() ? "" : CommentOn(file);
      // The comment serves as the key: two friends with the same unknown hair give the same text
      // and so one entry.
      if (!comment.empty() && std::ranges::count(needed.unknown, comment, &Needed::Unknown::comment) == 0)
        needed.unknown.push_back({static_cast<uint32_t>(friend_.userno), friend_.charano, comment});
      if (file.IsKnown()) needed.files.push_back(file);
    }
  }
  needed.files = ResourceDownloader::Missing(std::move(needed.files));
  return needed;
}

// None when the server hasn't answered all that is asked.
TaskOf<std::optional<Needed>> CoFindNeeded() {
  // The later calls depend on the first, which tells whose looks to ask for. A failure of any of
  // them gives up the whole, since FindNeeded needs the three replies together.
  const uint32_t player = Global::player->Personal.CharacterNO;
  const auto friends = co_await Global::comm->CoCall(Api::GetFriendSummaryList(player, FRIEND_LIST_TYPES::FRIEND));
  if (friends.result.ID != 0) co_return std::nullopt;
  // Stored before the other calls, so the shared list is new even if one of those fails.
  Global::friend_->Friends = friends.response->friends;
  Global::comm->SetCalledTime();  // from which on their waits count
  std::vector<uint32_t> users;
  for (auto& friend_ : friends.response->friends) users.push_back(static_cast<uint32_t>(friend_.userno));
  // An answer and not a failure: the caller finds the shared list empty and says so, instead of
  // offering another try.
  if (users.empty()) co_return Needed();
  const auto looks = co_await Global::comm->CoCall(Api::GetFriendCharaBasicInfoList(player, users));
  if (looks.result.ID != 0) co_return std::nullopt;
  const auto settings = co_await Global::comm->CoCall(Api::GetCharacterParam());
  if (settings.result.ID != 0) co_return std::nullopt;
  co_return FindNeeded(friends.response->friends, looks.response->friendCharaBasicInfos, *settings.response);
}

// Players needn't know when it fails.
Task CoReport(std::vector<Needed::Unknown> unknown) {
  // One call for each part, in turn; the first that fails ends the reports, and the rest are
  // dropped.
  for (auto& part : unknown) {
    auto call =
        Api::AddCostumeDownloadErrorLog(Global::player->Personal.CharacterNO, part.userNo, part.charaNo, part.comment);
    call.road.isOptional = call.road.hearsTrouble = true;
    const auto reply = co_await Global::comm->CoCall(std::move(call));
    if (reply.result.ID != 0) co_return;
  }
}

TaskOf<bool> CoTryAgain() {
  return Confirm("friend_charamake_dl_retry_dialog_t", "friend_charamake_dl_retry_dialog_b");
}
}  // namespace

Task CoDownloadFriendsLooks() {
  auto needed = co_await CoFindNeeded();
  while (!needed && co_await CoTryAgain()) needed = co_await CoFindNeeded();
  // Still empty here means that the player has declined another try.
  if (!needed) co_return;
  if (Global::friend_->Friends.empty())
    co_return co_await Tell("friend_charamake_dl_nofriend_dialog_t", "friend_charamake_dl_nofriend_dialog_b");

  auto question = New<DialogManager::Scroll>();
  question->Title = GetString_UI("friend_charamake_dl_dialog_t");
  question->Message = GetString_UI("friend_charamake_dl_dialog_b");
  question->ButtonID = DialogManager::ButtonID::YesNo;
  // Any other answer than yes ends it, not just the button for no.
  if (co_await Ask(question) != "UIDialogYesButton") co_return;
  for (;;) {
    // New in each round, so that a cancellation or a count from an earlier one can't carry over.
    auto progress = New<ResourceDownloader::Progress>();
    const bool isComplete = co_await CoDownloadShown(needed->files, progress, "friend_charamake_dl_");
    // Comes before the outcome is looked at, so unknown parts are reported even if the download
    // was cancelled or incomplete.
    co_await CoReport(needed->unknown);
    // Tested before completeness: whoever has cancelled isn't asked whether to try again.
    if (progress->isCancelled) co_return co_await Tell("menu_fulldownload_t_07", "menu_fulldownload_b_07");
    if (isComplete) break;
    if (!co_await CoTryAgain()) co_return;  // what has come needn't come again
  }
  // Reached only through the break above, so a cancelled or incomplete download leaves the old
  // date. The date must be set before saving, or the old one would be stored.
  Global::system->UserData.UpdateLastCostumeDownloadDate();
  Global::system->UserData.Save();
  co_await Tell("friend_charamake_dl_finished_dialog_t", "friend_charamake_dl_finished_dialog_b");
}
