/*
 * Carries a field from its start to its end: order, load, walk, and then the change to the next
 * scene. CoField runs these in turn, and skips the order when the quest is already under way, as
 * after a battle. Every planned way out goes through CoFinalize, which notes the reason;
 * OnSceneDestroying reads it to decide what survives for the next scene. The companion is set up
 * in Global::friend_, from which loading later creates the character.
 */
#include "scenes/quest/field/field_base_scene.hpp"

#include <algorithm>

#include "battle/actor/player_manager.hpp"
#include "content/regulation_database.hpp"
#include "definitions/game_setting.hpp"
#include "definitions/global.hpp"
#include "engine/random.hpp"
#include "engine/wait.hpp"
#include "framework/scene/fade_manager.hpp"
#include "model/quest/encount.hpp"
#include "model/ranking_title_data.hpp"
#include "net/calls/account.hpp"
#include "net/calls/community.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/character_messages.hpp"
#include "net/result_id.hpp"
#include "resources/gearmaid_voice_manager.hpp"
#include "resources/main_audio.hpp"
#include "resources/resource_downloader.hpp"
#include "scenes/quest/announcement.hpp"
#include "scenes/quest/field/loading_gauge.hpp"
#include "scenes/quest/result/result_popup.hpp"
#include "state/download_retry.hpp"
#include "state/global_friend.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/touch_pause.hpp"

using Tarvex::Common::O::Response::SupportUser;

namespace {
// Reasons not named here, such as Retire and BlockClear, lead to the result. A battle doesn't come
// through here, as CoFinalize asks BattleName for it.
const char* SceneAfter(FieldBaseScene::FinalizeType type) {
  using enum FieldBaseScene::FinalizeType;
  switch (type) {
    case CommError:
    case RaidQuestFail: return "LobbyScene";
    case CommError_Title:
    case ResourceError: return "TitleScene";
    default: return "QuestResultScene";
  }
}

void SavePlaySettings() {
  const GlobalQuest& quest = *Global::quest;
  auto& save = Global::system->UserData;
  auto& stored = save.storage;
  // Saves only if one of the two settings has changed, and not without communication.
  if (!Global::system->IsCommunication ||
      (stored.IsEnableFieldAutoMove == quest.IsEnableFieldAutoMove && stored.isAutoPanel == quest.isAutoPanel))
    return;
  stored.IsEnableFieldAutoMove = quest.IsEnableFieldAutoMove;
  stored.isAutoPanel = quest.isAutoPanel;
  save.Save();
}

// The entry of the list from which the player has chosen the companion tells what is lent.
void TakeCompanion(const Tarvex::Common::O::Friend::FriendSummary& entry, SupportUser& user) {
  using namespace FriendGuestSerializer::FriendGuestInformation;
  using namespace PlayerSerializer::PlayerInformation;
  // Reads chara and charaParameter without asking, so the caller must have checked both.
  GlobalFriend& companion = *Global::friend_;
  auto children = entry.childrenChips;
  companion.Personal = SetupParameterPersonal(entry.userno, entry.playeridname, *user.chara);
  companion.Avatar = SetupParameterAvatar(*user.chara);
  companion.Equipment = FriendGuestSerializer::FriendGuestInformation::SetupParameterEquipment(
      *user.chara, entry.weapon, entry.boostedChip, children);
  // The companion starts with full points.
  companion.PointCurrent = companion.PointMaximum =
      FriendGuestSerializer::FriendGuestInformation::SetupParameterPoint(*user.charaParameter);
  companion.Status = SetupParameterStatus(*user.charaParameter);
  companion.Amass = FriendGuestSerializer::FriendGuestInformation::SetupParameterAmass(*user.charaParameter);
  companion.RankingTitleType = RankingTitleDefinition::Serializer::ConvertRankingQuestType(entry.rankingTitleType);
  companion.RankingTitleNumber = static_cast<uint32_t>(entry.rankingTitleRank);
  companion.IsGests = !user.isFriend;
  companion.islocked = entry.islocked;
  companion.useable = entry.useable;
  companion.waittime = entry.waittime;
  companion.getfun = entry.getfun;
  companion.difdateminute = entry.difdateminute;
  companion.vessacomment = entry.vessacomment;
  companion.userno = static_cast<uint32_t>(entry.userno);
  // Can only withdraw the request, not allow one that was already ruled out.
  companion.isFriendRequest &= Global::quest->isShowFriendRequest;
  // From here on Companion() gives out the userno; below 1 it gives none.
  companion.Companion = 1;
  companion.FriendCount = user.friendCount;
  companion.FriendReceivedFriendRequestCount = user.friendReceivedFriendRequestCount;
  companion.SentFriendRequestCount = user.sentFriendRequestCount;
}

void GoAlone() {
  GlobalFriend& companion = *Global::friend_;
  // Initialize resets the whole companion, but the lists of friends and guests are still wanted,
  // so they are carried over it.
  auto friends = std::move(companion.Friends), guests = std::move(companion.Guests);
  companion.Initialize();
  companion.Friends = std::move(friends);
  companion.Guests = std::move(guests);
}
}  // namespace

Task FieldBaseScene::CoField() {
  GlobalQuest& quest = *Global::quest;
  // Dark before the first wait, so that the unfinished field isn't seen.
  Global::fade->MaskOn(0, {0, 0, 0, 1});
  audioSpeaker->SetVolumeSE(Global::system->SystemData.storage.SEVolume);
  // IsQuest is already true when the player comes back from a battle; ordering again would begin
  // another quest.
  if (!quest.IsQuest) {
    Global::gearmaidVoiceManager->ReleaseAll();
    co_await CoOrder();
  }
  co_await CoLoad();
  co_await CoWalk();
}

// Doesn't return: the endless wait keeps callers from running on while the scene is being left.
// Whatever has to be stored must be stored before the call.
Task FieldBaseScene::CoFinalize(FinalizeType type) {
  const TouchPause pause;
  // Set before the change of scene, since OnSceneDestroying goes by it.
  finalizeType_ = type;
  GotoNextScene(type == FinalizeType::EncountEnemy ? BattleName() : SceneAfter(type));
  for (;;) co_await NextFrame();
}

// Here, because an error of the connection or the player's way out of the game leads away without asking the field.
void FieldBaseScene::OnSceneDestroying() {
  using enum FinalizeType;
  SavePlaySettings();
  // The field comes back after a battle, so music, voices, characters and the player's borrowed
  // state all stay.
  if (finalizeType_ == EncountEnemy) return;
  Global::player->LoadEventBattleCache();  // the player is himself again
  // At a grid's end the player is restored, but music, voices and companions are kept.
  if (finalizeType_ == GridEnd) return;
  Global::mainAudio->BGM_ReleaseField();
  Global::gearmaidVoiceManager->ReleaseAll();
  Global::playerManager->Destroy_NonPlayerCharacters();
  const bool hasResult = finalizeType_ == Retire || finalizeType_ == BlockClear;  // which looks after repetitions
  // Retire and BlockClear are left out here; any other way out ends the repetition.
  if (!hasResult && Global::quest->IsReOrderQuest) Global::quest->OffSleep_AutoRematch(true);
}

// Tells the player why it can't go on, waits for the answer and leaves the field; like CoFinalize
// it doesn't return.
Task FieldBaseScene::CoRefuse(std::string title, std::string text, FinalizeType type) {
  auto dialog = New<DialogManager::FlexHeight>();
  dialog->Title = std::move(title);
  dialog->Message = std::move(text);
  dialog->ButtonID = DialogManager::ButtonID::Close;
  co_await Ask(dialog);
  co_await CoFinalize(type);
}

// Who has gone meanwhile doesn't keep the player from a survival battle that he has paid: he would be offered it again
// and again.
Task FieldBaseScene::CoInviteCompanion() {
  constexpr CallOptions covered{.bHideWindowCommNow = true};
  const std::set<int> gone{ResultID::FAILED_SUPPORT_USER_MISSING, ResultID::FAILED_SUPPORT_USER_ILLEGAL,
                           ResultID::FAILED_COMMUNITY_NOT_FOUND_USERNO};
  // Both must hold: a survival battle, and a code that says the companion is gone. In other quests
  // the same code is a failure.
  const auto goesOn = [&gone](const CommResult& result) {
    return Global::quest->SurvivalInformation && gone.contains(result.ID);
  };
  GlobalFriend& companion = *Global::friend_;
  const int chosen = companion.nSelectedPlayerUserNo;
  // -1 stands for no companion chosen.
  if (chosen == -1) co_return GoAlone();
  auto invitation = Api::GetSupportUserInfo(Global::system->CharaNO, static_cast<uint32_t>(chosen),
                                            static_cast<int32_t>(companion.nSelectedPlayerVessaClass));
  invitation.road.hears = gone;
  const auto user = co_await Global::comm->CoCall(std::move(invitation), covered);
  if (goesOn(user.result)) co_return GoAlone();
  // The lines below read the response, so they count on CoFail to lead away.
  if (user.result.ID != 0) co_await CoFail(user.result, {.lobby = {gone.begin(), gone.end()}});
  auto& people = companion.bIsGuestPlayerSelected ? companion.Guests : companion.Friends;
  const auto entry = std::ranges::find(people, chosen, &Tarvex::Common::O::Friend::FriendSummary::userno);
  const auto& found = user.response->supportUser;
  // If the chosen one isn't in the list, or the answer lacks a part, nothing is taken over.
  if (entry != people.end() && found && found->chara && found->charaParameter) TakeCompanion(*entry, *found);

  auto question = Api::GetUserProfile(Global::system->CharaNO, static_cast<uint32_t>(chosen));
  question.road.hears = gone;
  const auto card = co_await Global::comm->CoCall(std::move(question), covered);
  // The companion may have been taken over above already; GoAlone undoes that.
  if (goesOn(card.result)) co_return GoAlone();
  if (card.result.ID != 0) co_await CoFail(card.result, {.lobby = {gone.begin(), gone.end()}});
  if (const auto& profile = card.response->userProfile) {
    companion.friendAttackComment = profile->BalloonComment;
    companion.friendAttackBallonType = profile->BalloonType;
  }
}

std::optional<uint32_t> FieldBaseScene::Companion() {
  if (Global::friend_->Companion < 1) return {};
  return Global::friend_->userno;
}

// Without a picture, a piece of music or a model the game goes on.
Task FieldBaseScene::CoLoad() {
  // Asked once for the whole of loading: on a return the characters are still there from the
  // battle, and creating them is skipped.
  const bool isReturn = Global::quest->IsQuest;
  if (isReturn) Global::comm->OpenWindowLoading();  // the tips have gone
  const Child<LoadingGauge> gauge{world2D, "LoadingGauge"};
  gauge->Start({1000, 100, 1500, 300});
  co_await CoLoadScenery();
  gauge->Next();

  std::vector<Asset> enemies;
  for (const uint32_t id : Global::quest->GetEnemyIDList())
    enemies.push_back(Assets::Enemy(EnemySerializer::Encount::ServerEnemyIDToEnemyID(id),
                                    static_cast<int>(EnemySerializer::Encount::GetEnemyModelID(id))));
  // Only what Missing reports is fetched, one enemy after the other, so a return usually has
  // little to wait for.
  for (auto& enemy : ResourceDownloader::Missing(std::move(enemies))) co_await CoReceiveOrAsk(enemy);
  gauge->Next();
  co_await CoLoadMusic();
  gauge->Next();
  if (!isReturn) co_await CoLoadCharacters();
  // Steps on even when no characters were created, so the gauge makes the same four steps either
  // way.
  gauge->Next();
  gauge->object->Destroy();
  // Needs the characters, so it follows their creation.
  Global::playerManager->InitField(true);
  co_await CoUncover();
}

Task FieldBaseScene::CoLoadScenery() {
  return mapManager->CoCreateFieldMap(MapManager::GetResourceMapID_Field(Global::quest->MapID), mapManager->object);
}

Task FieldBaseScene::CoUncover() {
  Global::comm->CloseWindowLoading();  // a download that was tried again has opened it too
  if (dialogManager->IsOpenedWithQuestTipsBalloon()) {
    // The dark comes first, so that the field isn't seen when the tips close. Their closing is
    // waited for, but no longer than 5 seconds.
    co_await CoFadeOut(0.5f);
    dialogManager->CloseWithQuestTipsBalloon(true);
    co_await Within(5, [] { return !dialogManager->IsOpenedWithQuestTipsBalloon(); });
  }
}

// After a battle the field's music begins again, unless it hasn't ended.
Task FieldBaseScene::CoLoadMusic() {
  Global::mainAudio->BGM_ReleaseLobby();
  // Tried in order: music that is playing is left alone, then BGM_PlayField tries to start without
  // a new piece, and only if that fails is one fetched.
  if (Global::mainAudio->BGM_IsPlayingField() || Global::mainAudio->BGM_PlayField()) co_return;
  Global::mainAudio->BGM_PlayField(co_await Global::resourceDB->CoReceive(ChooseMusic(), 30));
}

Asset FieldBaseScene::ChooseMusic() const {
  const auto map = MapManager::GetResourceMapID_Field(Global::quest->MapID);
  const auto row = Contents::Regulation::Database::GetInformation_BGMNormalParameter_Field(static_cast<int>(map));
  // Without a row or pieces the name comes from the map: map 12 gives field12.
  if (!row || row->Path.empty()) return Assets::BGMField("field" + std::to_string(map));
  // Of a row with more pieces than MaxBGMPattern, only the first ones are drawn from.
  const int pieces = std::min(static_cast<int>(row->Path.size()), Definition::GameSetting::MaxBGMPattern);
  return Assets::BGMField(row->Base + row->Path[static_cast<std::size_t>(Random::Range(0, pieces))]);
}

Task FieldBaseScene::CoLoadCharacters() {
  PlayerManager& characters = *Global::playerManager;
  characters.VisiblePlayerModel(true);
  characters.CreatePlayer();
  characters.CreateFriend();
  // Depends on whether the companion is a guest, which must be settled by now.
  if (Global::player->IsPossibleMaterializeGhost(Global::friend_->IsGests)) characters.CreateGhost();
  co_await characters.CoCharacterReady();
}

Task FieldBaseScene::CoAnnounce(std::string words, float seconds, Color color, float size) {
  const Passing<Announcement> text{world2D, "Announcement"};
  At<ScreenAnchor::ANCHOR_POINT::TOP_CENTER>(*text);
  text->text = std::move(words);
  text->color = color;
  text->characterSize = size;
  co_await Seconds(seconds);
}

// What is dark stays so.
Task FieldBaseScene::CoFadeOut(float seconds) {
  // A mask that is still fading doesn't count as dark. The wait below lasts the full time even if
  // no new fade is begun.
  const bool isDark = Global::fade->IsMaskActived() && Global::fade->IsFadeEnded();
  if (!isDark) Global::fade->Fadeout(0, {0, 0, 0, 1}, static_cast<double>(seconds));
  co_await Seconds(seconds);
}

// The screen goes dark first, so the reset of the player isn't seen. The enemies must be in
// Global::quest before CoFinalize, as nothing runs after it.
Task FieldBaseScene::CoEnterBattle(Ref<Parameter::Enemy::Encount> enemies) {
  co_await CoFadeOut(0.5f);
  co_await Global::playerManager->CoCharacterReady();
  Global::playerManager->VisiblePlayerModel(true);
  Global::playerManager->ResetActivePlayerEntity();
  Global::quest->Encount = std::move(enemies);
  co_await CoFinalize(FinalizeType::EncountEnemy);
}
