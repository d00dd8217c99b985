// How a story is fetched and told.
#include <algorithm>

#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/scene/scene.hpp"
#include "net/calls/items.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/character_messages.hpp"
#include "resources/main_audio.hpp"
#include "resources/resource_downloader.hpp"
#include "scenes/story/story_resources_manager.hpp"
#include "state/download_retry.hpp"
#include "state/global_player.hpp"
#include "state/global_story_event.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/message_dialogs.hpp"
#include "ui/dialog/story_event_dialog.hpp"
#include "ui/line_text.hpp"
#include "ui/lists/item_picture.hpp"

using Contents::Text::Database::GetString_UI;
using Parameter::StoryEvent::EventResourceType;
using Resource = StoryResourcesManager::EventResourceData;
using Tarvex::Common::O::Response::GearmaidQuestResult;

namespace {

// The files that a story names, each once. Other names stand for what the screen has anyway.
std::vector<Resource> ResourcesOf(const GlobalStoryEvent::Story& story) {
  using enum EventResourceType;
  std::vector<Resource> resources;
  // Adds a file only if its name has the prefix of its kind and no entry has the same type and
  // name yet. The empty prefix for backgrounds lets any non-empty name through; a name without its
  // prefix is dropped silently.
  const auto add = [&](EventResourceType type, const std::string& name, std::string_view prefix) {
    const bool isWanted = !name.empty() && name.starts_with(prefix) &&
                          std::none_of(resources.begin(), resources.end(), [&](const Resource& known) {
                            return known.type == type && known.filename == name;
                          });
    if (!isWanted) return;
    auto& resource = resources.emplace_back();
    resource.type = type;
    resource.filename = name;
  };
  for (auto& line : story.Parameter) {
    add(BG, line.BGName, "");
    for (auto& character : line.Character) {
      // The narrower prefix decides the type: names with chara_weapon_ are looked up as Gearmaid,
      // the rest that begin with chara_ as Character.
      add(character.Icon.starts_with("chara_weapon_") ? Gearmaid : Character, character.Icon, "chara_");
      add(Effect, character.Action, "effect_story");
    }
    add(BGM, line.BGMName, "11_bgm_");
    add(BGS, line.BGSName, "bgs_");
    add(SE, line.SEName, "se_");
    add(Voice, line.VoiceName, "veltrane_mst_");
    add(Effect, line.Action, "effect_story");
  }
  return resources;
}

// The resource type is the index into the table, so the entries must stay in the order of the
// EventResourceType values. A new type needs its entry at the same place, since the index is not
// checked.
Asset AssetOf(const Resource& resource) {
  // By type.
  constexpr Asset (*lookups[])(const std::string&){&Assets::IllustStoryEventBG,  &Assets::IllustStoryEventCharacter,
                                                   &Assets::IllustLobbyGearmaid, &Assets::SEStoryEvent,
                                                   &Assets::BGMStoryEvent,       &Assets::VoiceStoryEvent,
                                                   &Assets::EffectStoryEvent,    &Assets::BGSStoryEvent};
  return lookups[static_cast<int>(resource.type)](resource.filename);
}

void Receive(Resource& resource) {
  ResourceWareHouse& house = *Global::resourceDB;
  switch (resource.type) {
    case EventResourceType::SE:
    case EventResourceType::BGM:
    case EventResourceType::Voice:
    case EventResourceType::BGS: resource.audioClip = house.Receipt_AudioClip(resource.ticket); break;
    case EventResourceType::Effect:
      resource.gameObject = house.Receipt(resource.ticket);
      // An effect that did not arrive stays null and is left at that. One that did is switched off
      // and hung below the manager's object, so that it does not show at once.
      if (!resource.gameObject) break;
      resource.gameObject->SetActive(false);
      resource.gameObject->Parent(Global::storyResourcesManager->object);
      break;
    default: resource.texture2D = house.Receipt_Texture(resource.ticket); house.Return(resource.ticket);
  }
}

// Tells one after the other which companions' stories can be read now.
Task CoViewLineText(std::vector<GearmaidQuestResult> released) {
  for (auto& story : released) {
    Handle<LineText> notice = LineText::CreateLineText(Scene::scene->world2D, LineText::LineTextType::SideStory);
    if (auto icon = TryParse<uint64_t>(story.iconBeforeEvolution))
      notice->Run(CoShowItemPicture(notice->picture, {ItemIconManager::TargetID::ChipSmall, *icon}));
    Global::mainAudio->System_InterfacePopupWindowAppearance();
    std::string text = Replace(GetString_UI("questresult_gearmaid_story_open"), "<%name>",
                               Contents::Text::Database::GetText_UI_GearmaidName(story.gearmaidID));
    std::vector lines{Replace(std::move(text), "<%story>", ToText(story.releaseStoryNo))};
    co_await notice->CoOpen(std::move(lines), 2);
    co_await notice->CoClose();
    notice->object->Destroy();
  }
}

}  // namespace

void GlobalStoryEvent::PlayStory() {
  // Reading and clearing the flag in one step makes a due story start once, however often CoPlay
  // calls this.
  if (!std::exchange(isDue_, false)) return;
  isPlay = true;
  Scene::scene->Run(CoPlayStory());
}

Task GlobalStoryEvent::CoPlay() {
  Global::mainAudio->BGM_StopField();  // the screen's music
  // The body runs at least once, so without a due story this takes one frame and ends, unless
  // another call has a story running.
  do {
    PlayStory();
    co_await NextFrame();
  } while (isPlay);
}

// One pass tells one story: load, show, clean up, report. Reset has to wait until the last pass,
// because CoReportAsRead still reads story_, questNo_ and playScene_.
Task GlobalStoryEvent::CoPlayStory() {
  auto isNextDue = New<bool>(false);
  do {
    co_await CoLoadResources();
    co_await CoShowDialog();
    Global::storyResourcesManager->Destory();
    co_await CoReportAsRead(isNextDue);
  } while (*isNextDue);
  Reset();
}

Task GlobalStoryEvent::CoLoadResources() {
  auto& resources = Global::storyResourcesManager->eventResourceDataList;
  resources = ResourcesOf(*story_);
  if (resources.empty()) co_return;
  Global::comm->OpenWindowLoading();
  for (auto& resource : resources) resource.ticket = Global::resourceDB->Order(AssetOf(resource));  // together
  // All orders are out by now, so waiting for them in turn takes about as long as the slowest one.
  // The ticket that comes back replaces the first, and Receive works with that.
  for (auto& resource : resources) {
    resource.ticket = co_await CoReceiveOrAsk(AssetOf(resource));
    Receive(resource);
  }
  auto isClosed = New<bool>(false);
  Global::comm->CloseWindowLoading([isClosed] { *isClosed = true; });
  while (!*isClosed) co_await NextFrame();
}

Task GlobalStoryEvent::CoShowDialog() {
  auto isClosed = New<bool>(false);
  auto dialog = New<DialogManager::StoryEvent>();
  dialog->storyData = story_;
  dialog->isAutoPlay = Global::system->UserData.storage.StoryAutoPlayFlag;
  // The callback and the data have to be in place before Open, as the loop at the end waits for
  // nothing but this flag.
  dialog->OnDialogCloseCallback = [isClosed] { *isClosed = true; };
  while (!Scene::dialogManager->IsPossibleOpen()) co_await NextFrame();
  Scene::dialogManager->Open(dialog);
  while (!*isClosed) co_await NextFrame();
}

// The quest may have another story then.
Task GlobalStoryEvent::CoReportAsRead(Ref<bool> isNextDue) {
  *isNextDue = false;
  const uint32_t played = story_->UniqueNo;
  // In these cases nothing is reported, so isNextDue stays false and CoPlayStory ends after this
  // story.
  if (!Global::system->IsCommunication || storyType_ == StoryType::Side || IsStoryAlreadyRead(played)) co_return;
  auto result = New<std::optional<CommResult>>();
  ChangeEventFlag([result](const CommResult& received) { *result = received; });
  while (!*result || notices_.IsRunning()) co_await NextFrame();
  // The server must have taken note of it: no story is played for ever.
  if ((*result)->ID != 0 || !IsStoryAlreadyRead(played) || storyType_ == StoryType::TutorialQuest) co_return;
  *isNextDue = IsStory(questNo_, playScene_);
  // CoPlayStory plays the next story in its own loop. Were the flag still set, CoPlay would start
  // a second run beside it.
  isDue_ = false;
}

void GlobalStoryEvent::ChangeEventFlag(std::function<void(const CommResult&)> callback) {
  // Without a story the callback is never run, so nobody may wait for it then. CoReportAsRead has
  // already read story_ when it calls this.
  if (!story_) return;
  const auto group = GetGroupID(storyType_);
  const auto answer = [this, group, callback = std::move(callback)](
                          const CommResult& result, const Tarvex::Common::O::Response::ChangeEventFlagResponse& reply) {
    // Flags are taken only on success, and before the callback, which therefore finds them up to
    // date. On failure the callback still runs and gets the error.
    if (result.ID == 0) TakeEventFlags(group, reply);
    if (callback) callback(result);
  };
  auto call = Api::ChangeEventFlag(static_cast<uint32_t>(Global::player->Personal.CharacterNO), group,
                                   playScene_ == PlayScene::Quest_1 ? questNo_ : 0, {story_->UniqueNo}, {1});
  call.road.isOptional = call.road.hearsTrouble = true;  // an untold story must not keep anybody out of the lobby
  Global::comm->Call(std::move(call), answer);
}

void GlobalStoryEvent::TakeEventFlags(EventFlag::GroupID group,
                                      const Tarvex::Common::O::Response::ChangeEventFlagResponse& reply) {
  // Groups count from 1: group 3 goes to index 2, and a shorter list first grows to three entries.
  // Group 0 must not come here, as the subtraction would wrap around.
  const auto place = static_cast<std::size_t>(group) - 1;
  if (place >= storyEventFlags.size()) storyEventFlags.resize(place + 1);
  storyEventFlags[place].seasonStoryEventFlag = reply.flags;
  auto released = reply.gearmaidQuestResultList;
  std::erase_if(released, [](auto& result) { return result.releaseStoryNo == 0; });
  // CoReportAsRead waits on this handle, so that the next story does not begin over the notices.
  if (!released.empty()) notices_ = Scene::scene->Run(CoViewLineText(std::move(released)));
}
