// The laboratory's pages for releasing a chip.
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "net/calls/chips.hpp"
#include "net/comm_handler.hpp"
#include "net/result_id.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/chip_lab/chip_material.hpp"
#include "scenes/lobby/chip_lab/lobby_chip_lab_scene.hpp"
#include "scenes/lobby/chip_lab/release_windows.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "scenes/lobby/staging.hpp"
#include "state/global_chip.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/window_help.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/ask.hpp"

using ChipMaterial::Chip;
using ChipMaterial::Chips;
using Contents::Text::Database::GetString_UI;
using Tarvex::Common::O::Response::EvolutionChipInfoResponse;
using Tarvex::Common::O::Response::EvolutionChipResponse;

// Stays on the list until a chip is chosen or the player goes back. A choice with neither a chip
// nor a leaving press just starts the next round. The chosen chip is handed over in lab.chip,
// which CoRelease reads, so it has to be set before the page changes.
TaskOf<LabPage> CoListToRelease(LobbyChipLabScene& lab) {
  lab.SetGuideMessage("labo_guide_14");
  lab.useCorran->Show(0);
  co_await CoWindowHelp({"LM2", "LM42"});
  const Child<ReleaseChipWindow> list{lab.world2D, "ReleaseChipWindow", Hidden};
  list->SetupParameters(Global::item->GetRegularChip());
  list->numText->text = PossessionText(Global::item->GetRegularChipCount(), Global::item->ChipMax());
  co_await lab.CoOpenList(*list);
  for (;;) {
    const auto choice = co_await lab.CoChoose(*list);
    if (choice.chip) {
      lab.chip = choice.chip;
      co_return LabPage::Release;
    }
    if (choice.press.IsLeave() || lab.returnButton->Sent(choice.press)) co_return LabPage::Leave;
  }
}

namespace {
// The next form at the level that the chip will have then, and the material that it takes.
ChipRelease MakeRelease(const Ref<Chip>& chip, const EvolutionChipInfoResponse& reply) {
  // EvolvedChips may be empty and SetupParameter may give null, so after can stay null here.
  // CoPrepareRelease turns such a reply down before the page is shown.
  ChipRelease release{.before = chip};
  if (!reply.EvolvedChips.empty())
    release.after = ItemSerializer::Chip::BaseData::SetupParameter(reply.EvolvedChips.front());
  // The form takes the highest level of the old chip, not the level in the reply: with a MaxLevel
  // of 30 it is previewed at level 30. UpdateParam has to follow the change, so that the figures
  // shown belong to that level.
  if (release.after && release.after->Dynamic.Level != chip->Spec.MaxLevel) {
    release.after->Dynamic.Level = chip->Spec.MaxLevel;
    ItemSerializer::Chip::BaseData::UpdateParam(*release.after);
  }
  // A piece that can't be set up is left out of the material but remembered here. The null added
  // to held below then makes HasMaterial false, which blocks the release. In that case held is one
  // longer than material, so the two may be read side by side only up to the size of material.
  bool isKnown = true;
  for (auto& common : reply.MaterialChips) {
    const auto material = ItemSerializer::Chip::BaseData::SetupParameter(common);
    isKnown &= material != nullptr;
    if (material && release.material.size() < ChipMaterial::Most) release.material.push_back(material);
  }
  // Match gives one entry for each piece, in the same order, so it has to run when the material is
  // complete.
  release.held = ReleaseMaterial::Match(release.material);
  if (!isKnown) release.held.push_back(nullptr);  // nobody can have it
  return release;
}

// One line for each chip that meets the condition. The result is empty when none does, and
// CoMayRelease uses that as a test. The chips must not be null, as they are dereferenced.
std::string Lines(const Chips& chips, auto isMeant) {
  std::string names;
  for (auto& chip : chips)
    if (isMeant(*chip)) names += "・" + chip->Name + "\n";
  return names;
}

// The number that ends the text keys, for a usual release and for one that changes the element.
struct Texts {
  const char *usual, *elementChange;
};
// The same number picks title and body: {"26", "29"} gives labo_dialog_t_29 and labo_dialog_b_29
// for a change of element, and the keys with 26 otherwise.
Task CoRefuse(const ChipRelease& release, Texts number) {
  const std::string which = release.IsElementChange() ? number.elementChange : number.usual;
  co_await Tell("labo_dialog_t_" + which, "labo_dialog_b_" + which);
}

// Whether the chip is to be released now; says why it can't be.
TaskOf<bool> CoMayRelease(const LobbyChipLabScene& lab, const ChipRelease& release) {
  // This test has to stay first: the search for locked pieces below dereferences the entries of
  // held, and without this test some could be null.
  if (!release.HasMaterial()) {
    co_await CoRefuse(release, {"26", "29"});
    co_return false;
  }
  if (!lab.useCorran->IsPayable()) {
    co_await CoRefuse(release, {"06", "27"});
    co_return false;
  }
  if (release.before->Dynamic.Level < release.before->Spec.MaxLevel) {
    co_await CoRefuse(release, {"23", "28"});
    co_return false;
  }
  // The question comes up only if at least one stack to be used is locked. Any answer but consent
  // ends the release before the server hears of it.
  if (!Lines(release.held, [](auto& chip) { return chip.Dynamic.IsLock; }).empty() &&
      !co_await Confirm("labo_dialog_t_24", "labo_dialog_b_24"))
    co_return false;
  // Without valuable pieces there is nothing more to ask. Otherwise their names are put below the
  // message, in a dialog that scrolls because the list may be long.
  const std::string rare = ChipMaterial::ValuableNames(release.material);
  if (rare.empty()) co_return true;
  const std::string number = release.IsElementChange() ? "31" : "05";
  auto question = New<DialogManager::Scroll>();
  question->Title = GetString_UI("labo_dialog_t_" + number);
  question->Message = GetString_UI("labo_dialog_b_" + number) + "\n\n" + rare;
  question->ButtonID = DialogManager::ButtonID::YesNo;
  co_return co_await Ask(question) == "UIDialogYesButton";
}

// Runs after the server has accepted the release and brings the local state in line with it. No
// entry of held may be null here, which CoMayRelease has made sure of.
void TakeReply(LobbyChipLabScene& lab, const EvolutionChipResponse& reply, const ChipRelease& release) {
  GlobalPlayer& player = *Global::player;
  lab.TakeChip(reply.updateItem);
  // A stack that serves for several pieces is in held several times, so its number is passed once
  // for each piece used.
  for (auto& material : release.held) player.RemoveItem(material->ItemNO);
  player.Amass.Corran = reply.corran;
  lab.awakenings = nullptr;  // the new form may be awakened
  if (reply.isChangePalettes) {
    Global::player->isPaletteChangeByMainControl = true;
    const auto palettes =
        PlayerSerializer::PlayerInformation::SetupParameterPalettes(reply.palettes, *player.Equipment->Inventory);
    // Copies no more palettes than both the reply and the converted set have. The player's further
    // palettes stay as they are.
    std::copy_n(palettes.begin(), std::min(reply.palettes.size(), palettes.size()), player.Equipment->Palette.begin());
    ReplyNews::Expect(!reply.palettes.empty());
  }
  ReplyNews::TakeSideStory(reply.isGearmaidNewStory);
  if (reply.chipalreadyhave == 0) ReplyNews::TakeNewChip();
}

TaskOf<LabPage> CoReleaseChip(LobbyChipLabScene& lab, ChipRelease release) {
  // The call takes a fixed number of material arguments. Places without a piece stay 0: with three
  // pieces, the first three hold item numbers and the rest are 0. Since held has no null by now,
  // it has no extra entry either and fits the array.
  std::array<uint64_t, ChipMaterial::Most> chips{};
  std::ranges::transform(release.held, chips.begin(), [](auto& each) { return static_cast<uint64_t>(each->ItemNO); });
  const auto reply = co_await Global::comm->CoCall(std::apply(
      [&](auto... each) {
        return Api::EvolutionChip(Global::player->Personal.CharacterNO, static_cast<uint64_t>(release.before->ItemNO),
                                  each...);
      },
      chips));
  if (reply.result.ID != 0) co_await CoFail(reply.result);
  TakeReply(lab, *reply.response, release);

  // The second sign is added only if the player didn't have the new form before.
  std::vector<Staging::Sign> signs{{"Released", [] { Global::mainAudio->System_InterfaceChipEvolve1(); }}};
  if (reply.response->chipalreadyhave == 0)
    signs.push_back({"New", [] { Global::mainAudio->System_InterfaceChipEvolve2(); }});
  Staging::Items from{release.before};  // the old form first
  from.insert(from.end(), release.material.begin(), release.material.end());
  co_await CoStage({.made = lab.chip, .material = from, .signs = signs});
  // TakeReply has already put the new form into lab.chip, so this asks about the new chip and not
  // the old one. At level 30 of 40 the button leads on to grinding; at 40 of 40 it leads nowhere.
  const bool canGrow = lab.chip->Dynamic.Level < lab.chip->Spec.MaxLevel;
  co_return co_await lab.CoShowResult(release.before, canGrow ? LabPage::Grind : LabPage::Leave, LabPage::ReleaseList);
}
}  // namespace

// Makes sure that lab.nextForm is there and says whether it is. A reply that is already held saves
// the call. A new one is kept only if a trial MakeRelease yields a next form, so after isn't null
// when CoRelease builds the release from it.
TaskOf<bool> CoPrepareRelease(LobbyChipLabScene& lab) {
  if (lab.nextForm) co_return true;
  const auto reply = co_await Global::comm->CoCall(
      Api::EvolutionInfoChip(Global::player->Personal.CharacterNO, static_cast<uint64_t>(lab.chip->ItemNO)));
  if (reply.result.ID != 0)
    co_await CoFail(reply.result, {.stay = {ResultID::FAILED_NO_EVOLUTION_CHIP}});
  else if (MakeRelease(lab.chip, *reply.response).after)
    lab.nextForm = reply.response;
  co_return lab.nextForm != nullptr;
}

TaskOf<LabPage> CoRelease(LobbyChipLabScene& lab) {
  // If no next form can be had, the player returns to the page that he came from. Leave as the
  // previous page would close the laboratory, so the list takes its place.
  if (!co_await CoPrepareRelease(lab)) co_return lab.previous == LabPage::Leave ? LabPage::ReleaseList : lab.previous;
  // The exchange empties nextForm, so the reply serves for one visit and the next one asks the
  // server again. The reply itself lives until MakeRelease has returned.
  const ChipRelease release = MakeRelease(lab.chip, *std::exchange(lab.nextForm, nullptr));
  co_await CoWindowHelp({"LM2", "LM42"});

  const Child<ReleaseChipInfoWindow> window{lab.world2D, "ReleaseChipInfoWindow", Hidden};
  lab.SetGuideMessage(release.IsElementChange() ? "labo_guide_17" : "labo_guide_04");
  // Twice what GrindCost gives for this chip and number of pieces: 500 there would be 1000 here.
  lab.useCorran->Show(2 * ChipMaterial::GrindCost(*release.before, release.material.size()));
  lab.decide->Offer();
  window->Show(release);
  co_await lab.CoOpenWindow(window);
  for (;;) {
    const Press press = co_await lab.presses.CoNext();
    if (press.IsLeave()) co_return LabPage::Leave;
    const auto slot = TouchOf(press, "Palette");
    if (lab.returnButton->Sent(press)) co_return LabPage::ReleaseList;
    if (window->grind->Sent(press)) co_return LabPage::Grind;
    // If CoMayRelease says no, the loop goes on with the window still open and nothing spent.
    if (lab.decide->Sent(press) && co_await CoMayRelease(lab, release)) co_return co_await CoReleaseChip(lab, release);
    // From here on only a long touch on a card counts. A short one does nothing.
    if (!slot || !slot->isLong) continue;
    // Number 0 is the chip itself and the numbers from 1 are the material, so card 3 shows
    // material[2]. The numbers come from the names that ReleaseChipInfoWindow::OnBuilt gives the
    // cards. Pieces can't be locked from here, as they are about to be used.
    if (slot->number == 0)
      co_await CoShowChip(release.before, {.hasDropSource = true});
    else if (slot->number <= std::ssize(release.material))
      co_await CoShowChip(release.material[static_cast<std::size_t>(slot->number - 1)],
                          {.hasDropSource = true, .isImpossibleLock = true});
  }
}
