// The laboratory's pages for awakening a chip.
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "model/item/master_no.hpp"
#include "net/calls/chips.hpp"
#include "net/comm_handler.hpp"
#include "resources/main_audio.hpp"
#include "resources/resource_downloader.hpp"
#include "scenes/lobby/chip_lab/awake_windows.hpp"
#include "scenes/lobby/chip_lab/chip_material.hpp"
#include "scenes/lobby/chip_lab/lobby_chip_lab_scene.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "scenes/lobby/staging.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/window_help.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/lab_dialogs.hpp"
#include "ui/dialog/web_dialogs.hpp"
#include "ui/line_text.hpp"
#include "ui/lists/chip_lists.hpp"
#include "ui/touch_pause.hpp"

using Awakening::Chip;
using Awakening::Obstacle;
using Awakening::Step;
using Contents::Text::Database::GetString_UI;
using Tarvex::Common::O::Item::ChipAwakeningSet;

namespace {
// Filters a copy of the regular chips, so the player's own list keeps those without awakening.
std::vector<Ref<Chip>> ChipsToAwaken() {
  auto chips = Global::item->GetRegularChip();
  std::erase_if(chips, [](auto& chip) { return !chip->Awakening.IsAwakening; });
  return chips;
}

// Fetches the sound first and stays silent when it has not arrived. The page starts it with
// lab.Run, so it does not wait for the download.
Task CoPlay(std::string name) {
  const auto ticket = co_await Global::resourceDB->CoReceive(Assets::SEUI("10_interface_chipawake_" + name));
  if (Global::resourceDB->IsArrive(ticket)) Global::mainAudio->SEUI_Play(ticket);
}
}  // namespace

// When the server refuses, the player stays where he has come from, if that is in the laboratory.
TaskOf<bool> CoPrepareAwakening(LobbyChipLabScene& lab) {
  // The reply is kept in the lab and serves both pages, so the server is asked only while there is
  // none. A refusal leaves it empty, and the next visit asks again.
  if (lab.awakenings) co_return true;
  std::vector<int64_t> itemNos;
  for (auto& chip : ChipsToAwaken()) itemNos.push_back(chip->ItemNO);
  const auto reply = co_await Global::comm->CoCall(Api::ChipAwakeningSet(itemNos));
  const bool isRefused = reply.result.ID != 0;
  if (isRefused) {
    // Leave as the previous page means there is no page of the lab to go back to, and CoFail then
    // gets an empty list.
    const bool stays = lab.previous != LabPage::Leave;
    co_await CoFail(reply.result, {.stay = stays ? std::vector{reply.result.ID} : std::vector<int>()});
  } else {
    lab.awakenings = reply.response;
  }
  co_return !isRefused;
}

// Waits until a chip is picked or the player leaves, and answers with the page to go to. The
// choice travels to the awakening page in lab.chip.
TaskOf<LabPage> CoListToAwake(LobbyChipLabScene& lab) {
  lab.SetGuideMessage("labo_guide_15");
  lab.useCorran->Show(0);
  if (!co_await CoPrepareAwakening(lab)) co_return lab.previous;
  co_await CoWindowHelp({"LM39"});
  const Child<SelectAwakeChipWindow> list{lab.world2D, "SelectAwakeChipWindow", Hidden};
  list->Setup(ChipsToAwaken(), Awakening::Decide(*lab.awakenings));
  list->numText->text = PossessionText(std::ssize(ChipsToAwaken()), Global::item->ChipMax());
  co_await lab.CoOpenList(*list);
  for (;;) {
    const auto choice = co_await lab.CoChoose(*list);
    if (choice.chip) {
      lab.chip = choice.chip;
      co_return LabPage::Awake;
    }
    if (choice.press.IsLeave() || lab.returnButton->Sent(choice.press)) co_return LabPage::Leave;
  }
}

namespace {
// A visit to the page of one chip.
struct AwakePage {
  LobbyChipLabScene& lab;
  Child<AwakeChipInfoWindow> window{lab.world2D, "AwakeChipInfoWindow", Hidden};
  // Counts from 0. It outlives each turn of CoAwake's loop, so after a step the same slot is still
  // chosen and shows its following step.
  int slot = -1;  // that the player has chosen

  // Dereferences both the kept reply and the found set. CoAwake has made sure of both before it
  // builds the page.
  const ChipAwakeningSet& Set() const { return *Awakening::SetOf(*lab.awakenings, *lab.chip); }
  // Worked out afresh from the chip on each call, so the answer changes once a reply has been
  // applied. With no slot chosen the Step is empty, and its missing cost means that there is
  // nothing to do.
  Step Chosen() const {
    return slot < 0 ? Step() : Awakening::StepOf(*lab.chip, Set(), static_cast<std::size_t>(slot));
  }
  // Levels come first, then the release, and for the last form the ability that grinding can still
  // raise. Leave stands for none of these, and Show hides the button then. A chip at level 40 of
  // 50 gets Grind even if a release comes later.
  LabPage Next() const {
    if (lab.chip->Dynamic.Level < lab.chip->Spec.MaxLevel) return LabPage::Grind;
    if (lab.chip->Spec.EvolutionID != 0) return LabPage::Release;
    return ChipMaterial::IsFullyGround(*lab.chip) ? LabPage::Leave : LabPage::Grind;
  }
  std::vector<Ref<Chip>> Material() const;
  void Show();
  Task CoRefuse(Obstacle obstacle);
  TaskOf<bool> CoConfirm(const Step& step);
  Task CoTake();
  Task CoTakeStep(Step step);
};

// The pieces that the chosen step takes, as the server has described them.
std::vector<Ref<Chip>> AwakePage::Material() const {
  std::vector<Ref<Chip>> pieces;
  const auto step = Chosen();
  if (!step.cost) return pieces;
  // Gives one entry for each needed material, in the order of the cost list, with null where the
  // server has sent no description. Callers pair the two lists by position, so an unknown material
  // must not be skipped.
  for (auto& need : step.cost->chipAwakeningMaterialList) {
    auto& known = lab.awakenings->materialItemCommonList;
    const auto found =
        std::ranges::find_if(known, [&](auto& item) { return static_cast<int64_t>(item.masterno) == need.masterno; });
    pieces.push_back(found == known.end() ? nullptr : ItemSerializer::Chip::BaseData::SetupParameter(*found));
  }
  return pieces;
}

void AwakePage::Show() {
  const auto step = Chosen();
  const LabPage next = Next();
  window->Show(lab.chip, Set(), slot, Material());
  window->next->object->SetActive(next != LabPage::Leave);
  window->nextText->text = LobbyChipLabScene::NameOf(next);
  // Where that leads to the release, the ability may still rise.
  window->grind->object->SetActive(next == LabPage::Release && !ChipMaterial::IsFullyGround(*lab.chip));
  window->info->object->SetActive(!lab.awakenings->helpURL.empty());
  lab.useCorran->Show(step.cost ? step.cost->price : 0);
  // Only the cost counts here. Lacking material, level or corran is told by CoTake after the
  // press.
  lab.decide->Offer(step.cost != nullptr);
}

// Puts the text names together from the kind of step and the reason. Too little material for a
// skill gives chip_awake_skill_dialog_t_shortage_materialchip and the same with b_.
Task AwakePage::CoRefuse(Obstacle obstacle) {
  const bool isAwake = Chosen().isAwake;
  const std::string texts = isAwake ? "chip_awake_dialog_" : "chip_awake_skill_dialog_";
  const std::string reason = obstacle == Obstacle::Release    ? "shortage_chiprelease"
                             : obstacle == Obstacle::Material ? "shortage_materialchip"
                             : obstacle == Obstacle::Level    ? "shortage_chiplv"
                                                              : "shortage_corran";
  return Tell(texts + "t_" + reason, texts + "b_" + reason);
}

// Needs a step with a slot and a cost, so CoTake calls it just for steps without an obstacle. Any
// answer but the yes button counts as no.
TaskOf<bool> AwakePage::CoConfirm(const Step& step) {
  auto question = New<DialogManager::AwakeningConfirmDialog>();
  question->isAwake = step.isAwake;
  const auto pieces = Material();
  for (std::size_t i = 0; i < pieces.size(); ++i) {
    const auto& need = step.cost->chipAwakeningMaterialList[i];
    question->MaterialMasterNoList.push_back(need.masterno);
    question->MaterialIconList.push_back(pieces[i] ? pieces[i]->IconID : 0);
    question->MaterialTextList.push_back(
        Format(GetString_UI("chip_awake_ui_material_now"),
               Global::item->GetMaterialChipItemCount(ItemSerializer::MasterNO::LongToMasterNO(need.masterno).Index),
               need.num));
    question->isRareMaterial |= pieces[i] && pieces[i]->Rarity >= ChipMaterial::Rare;
  }
  question->LvTxt_BeforeNum = step.slot->skillPreview.FromMaxLevel;
  question->LvTxt_AfterNum = step.slot->skillPreview.ToMaxLevel;
  question->SkillTxt = step.skill ? step.skill->Name() : "";
  question->SkillTxt2 = step.skill ? step.skill->Description() : "";
  question->nowSkillLv = step.isAwake ? 0 : step.skill->Level;
  // Each cost leads from one skill level to the next, so there is one level more than costs: four
  // costs make a highest level of 5.
  question->maxSkillLv = static_cast<int>(step.slot->skillCostList.size()) + 1;
  co_return co_await Ask(question) == "UIDialogYesButton";
}

// Takes over what both kinds of reply have in common, hence the template. It must run before
// Chosen() is asked for the state after the step.
void Apply(LobbyChipLabScene& lab, const auto& reply) {
  Global::player->Amass.Corran = reply.updCorran;
  ReplyNews::TakeUsed(reply.removedNoticeList);
  lab.TakeChip(reply.updateItem);
  ReplyNews::TakeOrders(reply.dailyOrderState);
}

Task AwakePage::CoTake() {
  const Step step = Chosen();
  const Obstacle obstacle = Awakening::ObstacleTo(step, *lab.chip);
  // Also covers a press with no slot chosen, since an empty Step has no cost. Neither case brings
  // up a dialog.
  if (obstacle == Obstacle::Highest) co_return;
  if (obstacle != Obstacle::None)
    co_await CoRefuse(obstacle);
  else if (co_await CoConfirm(step))
    co_await CoTakeStep(step);
}

// Sends the step, applies the reply, stages it and then shows the result. The material and the old
// skill level are gathered ahead of the call, because afterwards the chip has changed and Chosen()
// means another step.
Task AwakePage::CoTakeStep(Step step) {
  const uint32_t player = Global::player->Personal.CharacterNO;
  const auto material = Material();
  auto result = New<DialogAwakeningResultInfo>();
  result->isAwake = step.isAwake;
  result->LvTxt_BeforeNum = step.slot->skillPreview.FromMaxLevel;
  result->LvTxt_AfterNum = step.slot->skillPreview.ToMaxLevel;
  result->SkillName = step.skill ? step.skill->Name() : "";
  result->SkillTxt = step.skill ? step.skill->Description() : "";
  result->befSkillLevel = step.isAwake ? 0 : step.skill->Level;
  result->maxSkillLv = static_cast<int>(step.slot->skillCostList.size()) + 1;

  std::vector<Staging::Sign> signs;
  if (step.isAwake) {
    const auto reply = co_await Global::comm->CoMust(Api::ChipAwakeningRelease(player, lab.chip->ItemNO, slot));
    Apply(lab, *reply);
    signs.push_back({"Awakened", [&lab = lab] { lab.Run(CoPlay("awake")); }});
  } else {
    // The wanted level is sent, not the present one: a skill at 2 asks for 3.
    const auto reply = co_await Global::comm->CoMust(
        Api::ChipAwakeningSkillUp(player, lab.chip->ItemNO, slot, result->befSkillLevel + 1));
    Apply(lab, *reply);
    signs.push_back({"Skill up", [&lab = lab] { lab.Run(CoPlay("skill_lvup")); }});
  }
  // Asked after Apply, so it concerns the following step. No cost there means that this one has
  // reached the top.
  result->isSkillLevelMax = !Chosen().cost;
  if (result->isSkillLevelMax) signs.push_back({"Highest level", [&lab = lab] { lab.Run(CoPlay("skill_lvmax")); }});

  if (step.isAwake) {
    co_await CoStage({.made = lab.chip, .material = {material.begin(), material.end()}, .signs = signs});
  } else {
    const TouchPause pause;
    for (auto& sign : signs) {
      sign.sound();
      co_await LineText::CoShow({sign.name}, 0.6f);  // one after the other
    }
  }
  Show();
  co_await lab.CoOpenWindow(window);
  lab.Run(CoPlay("skill_lvup_complete"));
  co_await Ask(result);
  if (step.isAwake) co_await CoWindowHelp({"LM40"});
}
}  // namespace

// Runs the page until a press leads to another one. lab.chip must be set before it starts.
// Preparing again here asks nothing of the server when the list page has already done it.
TaskOf<LabPage> CoAwake(LobbyChipLabScene& lab) {
  if (!co_await CoPrepareAwakening(lab)) co_return lab.previous;
  co_await CoWindowHelp({"LM2", "LM39"});
  // A chip that the server has no slots for goes back to the list; Set() would dereference null
  // for it.
  if (!Awakening::SetOf(*lab.awakenings, *lab.chip)) co_return LabPage::AwakeList;
  AwakePage page{lab};
  for (;;) {
    lab.SetGuideMessage("labo_guide_16");
    page.Show();
    co_await lab.CoOpenWindow(page.window);
    const Press press = co_await lab.presses.CoNext();
    if (press.IsLeave()) co_return LabPage::Leave;
    const auto piece = TouchOf(press, "MaterialPalette");
    const bool isChip = UILongPressButton::IsLongTap(press, page.window->chip->object->name);
    if (lab.returnButton->Sent(press)) co_return LabPage::AwakeList;
    if (page.window->next->Sent(press)) co_return page.Next();
    if (page.window->grind->Sent(press)) co_return LabPage::Grind;

    // ShowSlot names the slot buttons after their state and place, such as Chip_SkillStatus1 for
    // slot 1. The new choice becomes visible on the next turn, when Show runs again.
    for (auto* slots : {"Chip_AwakeStatus", "Chip_SkillStatus"})
      if (const auto touch = TouchOf(press, slots)) page.slot = touch->number;
    if (lab.decide->Sent(press)) {
      co_await page.CoTake();
    } else if (page.window->info->Sent(press)) {
      co_await CoShowPage(lab.awakenings->helpURL);
    } else if (isChip) {
      co_await CoShowChip(lab.chip, {.hasDropSource = true, .isAwakening = true});
    } else if (piece && piece->isLong) {
      const auto pieces = page.Material();
      // The palettes are numbered like the pieces, and the list can be shorter than the row of
      // palettes.
      if (piece->number < std::ssize(pieces))
        co_await CoShowChip(pieces[static_cast<std::size_t>(piece->number)],
                            {.hasDropSource = true, .isAwakening = true, .hasLock = false});
    }
  }
}
