/*
 * Runs the visit to Miravel's room as one coroutine: CoShow fetches the state, lets her report new
 * chips, repeats CoTop until the player leaves and then says goodbye. The pages open a window,
 * wait for a press and either act on it or return. A press that leads to another screen is passed
 * on, so that the pages above end as well. Entries come from Global::chipDictionary, which CoFetch
 * fills one category at a time, while viewedChips_ gathers what has been seen until the goodbye
 * sends it.
 */
#include "scenes/lobby/dictionary/lobby_chip_dictionary_scene.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "net/calls/chips.hpp"
#include "net/comm_handler.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/lobby_music.hpp"
#include "scenes/lobby/top/character_info.hpp"
#include "state/global_account.hpp"
#include "state/global_chip_dictionary.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "ui/quick_menu.hpp"

using Contents::TextID;
using Contents::Text::Database::GetString_UI;
using Definition::ChipDictionaryState;
using Parameter::ChipDictionary::ChipDataForDictionary;

namespace {
constexpr int Music = 2;

// A present ends up without a chip in two cases: the message has none, or the serializer gives
// nothing back. The chip's data is copied into the present, so a later change of chipState in the
// global dictionary doesn't reach it.
std::vector<DictPresentWindow::Present> Convert(
    const std::vector<Tarvex::Common::O::Response::ChipDictionaryPresentStruct>& presents) {
  std::vector<DictPresentWindow::Present> converted;
  for (auto& present : presents) {
    const auto chip = present.chip ? GlobalChipDictionary::ChipDictionaryParamSerializer(*present.chip) : nullptr;
    converted.push_back({.presentType = static_cast<DictPresentWindow::Present::PresentType>(present.presentType),
                         .chip = chip ? std::optional(*chip) : std::nullopt,
                         .requestNum = present.requestNum,
                         .presentNum = present.presentNum,
                         .isGet = present.isGet});
  }
  return converted;
}
}  // namespace

Task LobbyChipDictionaryScene::CoShow() {
  // Started without co_await, so the music runs beside the page instead of holding it up.
  Run(CoPlayScreenMusic(Music));
  co_await CoEnter();
  co_await CoSay(TextID::MiravelRoom_TalkGreeting);
  if (newCount_ > 0) co_await CoReportNewChips();
  // The body is empty because each round happens in the condition: CoTop handles one press and
  // tells whether to go on.
  while (co_await CoTop()) {
  }
  co_await CoSayGoodbye();
  ReloadLobbyBgm();
  co_await CoLeave();
}

Task LobbyChipDictionaryScene::CoEnter() {
  const auto reply = co_await Global::comm->CoCall(Api::EnterChipDictionary(Global::system->CharaNO));
  // The next line dereferences the response without a check, so this relies on CoFail not coming
  // back. After CoTellFailure, in contrast, the callers below return by themselves.
  if (reply.result.ID != 0) co_await CoFail(reply.result, {.lobby = {reply.result.ID}});
  const auto& response = *reply.response;
  categories_ = response.categories;
  // Stable, so categories with the same sortId stay in the order in which the server sent them.
  std::ranges::stable_sort(categories_, {}, &Category::sortId);
  if (response.pickupChip) pickup_ = GlobalChipDictionary::ChipDictionaryParamSerializer(*response.pickupChip);
  newCount_ = Global::player->newChipCount = response.newCount;
  areaClearNum_ = response.clearArea;
  discover_ = response.discover;
  presentRest_ = response.presentRest;
  Global::quickMenu->UpdateLaboratory(false);
  // Entries kept from an earlier visit don't know the new chips, and CoFetch asks for nothing in a
  // category that is already there.
  if (newCount_ > 0) Global::chipDictionary->Initialize();
}

// What has been discovered counts from now on, and may have earned a present.
Task LobbyChipDictionaryScene::CoReportNewChips() {
  if (!co_await CoSay(TextID::MiravelRoom_TalkChipShow)) co_return;  // they stay new
  const auto reply = co_await CoCallIfPossible(Api::CheckNewChipInfo(Global::system->CharaNO));
  if (!reply) co_return;
  const auto& response = *reply;
  newCount_ = Global::player->newChipCount = 0;
  discover_ = response.discover;
  presentRest_ = response.presentRest;
  // The lower bound matters because of the unsigned cast below, where -1 would turn into
  // 4294967295.
  const int delivered = std::max<int>(response.getPresentNum, 0);  // are there before she has told
  Global::account->Account->newAcceptBoxNum += static_cast<uint32_t>(delivered);
  Global::quickMenu->uiParameter.isAcceptBox |= delivered > 0;
  // The recommended chip came with the reply on entering, before the discoveries counted, so its
  // state is moved on here. MarkSeen takes notice only of chips in the state Miravel.
  if (pickup_ && pickup_->chipState == ChipDictionaryState::Discover) pickup_->chipState = ChipDictionaryState::Miravel;
  Global::player->chipDiscovers = response.chipDiscovers;
  Global::player->chipDiscoverNum = static_cast<uint32_t>(discover_);

  // When she has nothing to say, both parts are empty: ShowChip then hides everything beside her,
  // and CoSay returns at once without waiting for a touch.
  const auto [chip, talk] = MiravelTalks::OnOneOf(response.newChipList);
  miravel->ShowChip(chip);
  co_await CoSay(talk);
  miravel->ShowNothing();
  if (delivered == 0) {
    co_await CoSay(TextID::MiravelRoom_TalkEnd);
    co_return;
  }
  Global::mainAudio->System_InterfaceFinishBattle();
  miravel->researchEffect->text = "★ ★ ★";
  miravel->researchEffect->object->SetActive(true);
  co_await Seconds(1);
  miravel->researchEffect->object->SetActive(false);
  co_await CoSay(TextID::MiravelRoom_TalkPresent);
}

// Ends a page in two ways. The return button closes this page alone, as the press is used up here.
// A leaving press is passed on first, so that the caller's own wait meets it again and ends too,
// all the way up to CoShow.
bool LobbyChipDictionaryScene::IsOver(const Press& press) {
  if (press.IsLeave()) presses.PassLeaveOn();
  return returnButton->Sent(press) || press.IsLeave();
}

TaskOf<bool> LobbyChipDictionaryScene::CoTop() {
  // Filled anew in each round, because the window has its own copy and MarkSeen may have lowered
  // newNum in categories_ since.
  categoryList->Show(categories_);
  room->miravelName->text = GetString_UI("miravel");
  room->restInfo->text = presentRest_ > 0 ? Format(GetString_UI("dict_rest_num"), presentRest_) : "";  // has them all
  room->pickup->object->SetActive(pickup_ != nullptr);
  if (pickup_) {
    // Each category has a bit in categoryBit: id 3 is tested by shifting right by 3 and looking at
    // the lowest bit, so a value of 8 belongs to it. The mask keeps the shift below 32. If several
    // categories match, the first in sorted order gives the name.
    const auto category = std::ranges::find_if(
        categories_, [this](auto& each) { return (pickup_->categoryBit >> (each.id & 31) & 1) != 0; });
    room->pickupChip->Show(pickup_, category == categories_.end() ? GetString_UI("カテゴリ不明") : category->name);
  }
  co_await CoOpenWindow(categoryList, room);
  // One press is handled in each round. The count of touches goes up before it is compared, so the
  // first and second touch get TalkTouch2nd, and the third and later ones TalkTouch3rd.
  const Press press = co_await presses.CoNext();
  if (IsOver(press)) co_return false;
  if (room->miravelTouch->Sent(press))
    co_await CoSay(++touchCount_ < 3 ? TextID::MiravelRoom_TalkTouch2nd : TextID::MiravelRoom_TalkTouch3rd);
  else if (press.message.starts_with("ChipPickup"))
    co_await CoShowDetails(nullptr, pickup_);
  else if (room->present->Sent(press))
    co_await CoShowPresents();
  else if (const Category* category = categoryList->Touched(press))
    co_await CoBrowse(*category);
  co_return true;
}

// Makes sure that the entries of a category are in the global dictionary. The category is
// registered only after its chips have been stored, so a failed call leaves it unknown and the
// next attempt asks the server again.
TaskOf<bool> LobbyChipDictionaryScene::CoFetch(int category) {
  GlobalChipDictionary& known = *Global::chipDictionary;
  if (known.HasCategory(category)) co_return true;
  const auto reply =
      co_await Global::comm->CoCall(Api::GetChipDictionary(Global::system->CharaNO, static_cast<uint8_t>(category)));
  if (reply.result.ID != 0) {
    co_await CoTellFailure(reply.result);
    co_return false;
  }
  for (auto& param : reply.response->chipList) {
    const auto entry = GlobalChipDictionary::ChipDictionaryParamSerializer(param);
    if (!entry) continue;
    // The server hears of seen chips only at the goodbye, so its reply can still call one new that
    // was opened earlier in this visit, as the recommended chip or from another category. The
    // local list overrules it.
    if (std::ranges::count(viewedChips_, entry->masterNO) > 0) entry->chipState = ChipDictionaryState::ViewInfo;
    known.UpdateChipData(entry);
  }
  known.AddCategory(category);
  co_return true;
}

Task LobbyChipDictionaryScene::CoBrowse(Category category) {
  if (!co_await CoFetch(category.id)) co_return;
  // Held by a handle that the callback captures by value, because onSelect stays in chipWindow
  // after this coroutine and its locals are gone.
  const auto chosen = New<DictEntry>();
  chipWindow->onSelect = [this, chosen](auto& chip) { *chosen = chipWindow->EntryOf(chip); };
  chipWindow->onPanel = [this](bool isOpen) { returnButton->object->SetActive(!isOpen); };
  const auto entries = Global::chipDictionary->GetChipDataByCategoryId(category.id);
  chipWindow->Setup(category.name, {entries.begin(), entries.end()});
  for (;;) {
    co_await CoOpenWindow(chipWindow);
    const Press press = co_await presses.CoNext();
    if (IsOver(press)) co_return;
    chipWindow->MessageControl(press.message);
    if (!*chosen) continue;
    // The exchange empties the choice while handing it over. Otherwise the next press that selects
    // nothing would open the same chip again.
    co_await CoShowDetails(chipWindow, std::exchange(*chosen, nullptr));
    // Looking at the details may have changed the state of chips in the list through MarkSeen.
    chipWindow->Redraw();
  }
}

Task LobbyChipDictionaryScene::CoShowPresents() {
  // The presents are fetched once for the scene. The flag is set only after a good reply, so a
  // failure is told and the next visit to this page tries again.
  if (!hasPresents_) {
    const auto reply = co_await Global::comm->CoCall(Api::GetChipDictionaryPresent(Global::system->CharaNO));
    if (reply.result.ID != 0) {
      co_await CoTellFailure(reply.result);
      co_return;
    }
    presents->Setup(Convert(reply.response->presentsStill), Convert(reply.response->presentsYet), discover_);
    hasPresents_ = true;
  }
  for (;;) {
    co_await CoOpenWindow(presents);
    const Press press = co_await presses.CoNext();
    if (IsOver(press)) co_return;
    if (presents->MessageControl(press)) continue;
    if (const auto chip = presents->Touched(press)) co_await CoShowDetails(nullptr, chip);
  }
}

// Alternates between the details of a chip and Miravel's talk about it. The entry that
// CoShowDictChip returns is the one she talks about, and its details open again afterwards; none
// ends the loop. Starting with no entry does nothing.
Task LobbyChipDictionaryScene::CoShowDetails(Handle<DictChipWindow> list, DictEntry entry) {
  while (entry) {
    entry = co_await CoShowDictChip(list, entry, [this](const DictEntry& seen) { MarkSeen(*seen); });
    if (!entry) break;
    miravel->ShowSubject(entry);
    co_await CoSay(MiravelTalks::About(*entry));
    miravel->ShowNothing();
  }
}

void LobbyChipDictionaryScene::MarkSeen(const ChipDataForDictionary& entry) {
  // The state alone isn't enough to count a chip once: presents hold copies that still say Miravel
  // after the dictionary's entry has become ViewInfo.
  if (entry.chipState != ChipDictionaryState::Miravel || std::ranges::count(viewedChips_, entry.masterNO) > 0) return;
  viewedChips_.push_back(entry.masterNO);
  // A chip can belong to several categories, and each of them loses one new chip: a categoryBit of
  // 18 has bits 1 and 4 set, so the categories with ids 1 and 4 go down, but not below zero.
  for (Category& category : categories_)
    if (entry.categoryBit >> (category.id & 31) & 1) category.newNum = std::max(category.newNum - 1, 0);
  if (const auto known = Global::chipDictionary->GetChipData(entry.masterNO))
    known->chipState = ChipDictionaryState::ViewInfo;
}

Task LobbyChipDictionaryScene::CoSay(MiravelLine line) {
  miravel->Show(line);
  co_await CoOpenWindow(miravel);
}

// Not a coroutine itself, it hands on the task of the other overload. That one takes the talk by
// value, so the temporary made here moves into its frame; with a reference it would be gone before
// the task is done.
TaskOf<bool> LobbyChipDictionaryScene::CoSay(TextID occasion) {
  return CoSay(MiravelTalks::Of(occasion, areaClearNum_, discover_));
}

TaskOf<bool> LobbyChipDictionaryScene::CoSay(MiravelTalk talk) {
  // Hidden during the talk, so that only a touch on the talk or a leaving press gets her any
  // further.
  returnButton->object->SetActive(false);
  bool isLeaving = false;
  for (std::size_t line = 0; line < talk.size() && !isLeaving; ++line) {
    co_await CoSay(talk[line]);
    // A fresh Press for each line matches neither test, so every line waits for at least one new
    // press. Other presses are taken and dropped.
    Press press;
    while (!miravel->miravelTalk->Sent(press) && !press.IsLeave()) press = co_await presses.CoNext();
    isLeaving = press.IsLeave();
  }
  // The wait above has used up the leaving press. Passing it on lets the page that called end as
  // well, even if it ignores the result.
  if (isLeaving) presses.PassLeaveOn();
  returnButton->object->SetActive(true);
  co_return !isLeaving;
}

Task LobbyChipDictionaryScene::CoSayGoodbye() {
  if (!viewedChips_.empty())  // otherwise they are new again the next time
    co_await CoCallIfPossible(Api::ChangeChipViewState(Global::system->CharaNO, viewedChips_));
  presses.KeepOrder();
  EnableUI();
  co_await CoSay(MiravelTalks::Of(TextID::MiravelRoom_TalkExit, areaClearNum_, discover_));
}
