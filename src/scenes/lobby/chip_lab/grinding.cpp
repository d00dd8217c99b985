/*
 * Grinds a chip through the server and shows what came of it. CoGrindChip leads through the steps:
 * CallFor builds the request, the reply is taken into the lab and the player's data, then come the
 * staging, a possible speech and the result window. Local data changes after the reply has come
 * and not before. The lab's chip is replaced on the way, so the old one is kept to tell what has
 * changed.
 */
#include "scenes/lobby/chip_lab/grinding.hpp"

#include <algorithm>
#include <set>

#include "definitions/global.hpp"
#include "net/calls/chips.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/chip_lab.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/chip_lab/lobby_chip_lab_scene.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "scenes/lobby/staging.hpp"
#include "state/global_chip.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "state/lessons.hpp"
#include "state/window_help.hpp"
#include "ui/companion_speech.hpp"

using ChipMaterial::Chip;
using Tarvex::Common::O::Response::GrindChipResponse;
using Tarvex::Common::O::Response::PrizeType;

namespace {
// A recommendation is sent as a count for each item: A, A, B becomes A: 2 and B: 1. A normal
// choice is sent as single pieces, with a stack's number repeated.
ApiCall<GrindChipResponse> CallFor(const Chip& chip, const GrindMaterial& material) {
  const uint32_t player = Global::player->Personal.CharacterNO;
  const auto ground = static_cast<uint64_t>(chip.ItemNO);
  if (material.isForHighestLevel) {
    Dictionary<uint64_t, int32_t> counts;
    for (auto& each : material.chips) ++counts[static_cast<uint64_t>(each->ItemNO)];
    return Api::GrindChipLevelMax(player, ground, counts);
  }
  // The call takes a fixed number of pieces, and unused places stay 0. The list must hold no more
  // than Most here, since transform writes an element for each chip.
  std::array<uint64_t, ChipMaterial::Most> chips{};
  std::ranges::transform(material.chips, chips.begin(), [](auto& each) { return static_cast<uint64_t>(each->ItemNO); });
  // Spreads the array into separate arguments, so the call's parameters must match Most.
  return std::apply([&](auto... each) { return Api::GrindChip(player, ground, each...); }, chips);
}

void TakeReply(const GrindChipResponse& reply, const GrindMaterial& material) {
  // One call for each piece: a stack listed three times is passed three times.
  for (auto& each : material.chips) Global::player->RemoveItem(each->ItemNO);
  // The server's new amount is taken over as it is. Nothing is subtracted here, so a cost computed
  // locally can't make it drift.
  Global::player->Amass.Corran = reply.corran;
  ReplyNews::TakeSideStory(reply.isGearmaidNewStory);
  ReplyNews::TakeOrders(reply.dailyOrderState);
  Global::system->tutorialEquipOverflowDualbladeUnmounter.TryRemoveAndUmountTutorialDualblade(reply.equipRelease);
}

// Of the many pieces up to the highest level a few stand for all.
Staging::Items ShownOf(const GrindMaterial& material) {
  const std::set<Ref<Chip>> sorts(material.chips.begin(), material.chips.end());
  // A normal choice has at most five pieces, so all are shown. Up to the highest level it depends
  // on the sorts: 30 of A and 4 of B give A, A, B, B, but with a third sort one of each is shown.
  const std::ptrdiff_t most = !material.isForHighestLevel ? ChipMaterial::Most : sorts.size() > 2 ? 1 : 2;
  Staging::Items shown;
  for (auto& chip : material.chips)
    if (std::ranges::count(shown, chip) < most) shown.push_back(chip);
  return shown;
}

// The order of the signs is experience, level, ability. The last two come from comparing the
// chips, so before has to be the object from before the reply.
std::vector<Staging::Sign> SignsOf(const Chip& before, const Chip& chip, PrizeType prize) {
  std::vector<Staging::Sign> signs;
  switch (prize) {
    case PrizeType::Normal:
      signs = {{"Experience up", [] { Global::mainAudio->System_InterfaceChipCompose(); }}};
      break;
    case PrizeType::DoubleUp:
      signs = {{"Double experience", [] { Global::mainAudio->System_InterfaceChipExpUp2(); }}};
      break;
    case PrizeType::TripleUp:
      signs = {{"Triple experience", [] { Global::mainAudio->System_InterfaceChipExpUp3(); }}};
      break;
  }
  if (before.Dynamic.Level != chip.Dynamic.Level)
    signs.push_back({"Level up", [] { Global::mainAudio->System_InterfaceChipLvUp(); }});
  if (before.Dynamic.AbilityLevel != chip.Dynamic.AbilityLevel)
    signs.push_back({"Ability up", [] { Global::mainAudio->System_InterfaceChipAbilityLvup(); }});
  return signs;
}

// The companion has a word to say when the last form of her chip has got as strong as it gets.
bool IsGearmaidSequence(const Chip& before, const Chip& chip) {
  constexpr int bestFriends = 5;
  // The level must have reached its highest through this very grinding. A chip that was there
  // already and is ground for its ability doesn't bring the speech again. Neither does one that
  // had awakening skills before.
  return chip.Spec.GearmaidID >= 1 && (chip.Spec.EvolutionID == 0 || GlobalChip::IsElementEvolution(chip)) &&
         chip.Dynamic.FriendShipLv == bestFriends && chip.Dynamic.Level == chip.Spec.MaxLevel &&
         before.Dynamic.Level < chip.Dynamic.Level && before.Awakening.Skills.empty();
}

// What comes as soon as the result is open. A newcomer has learnt all then.
Task CoCommentResult(LobbyChipLabScene& lab, Ref<Tarvex::Common::O::DailyOrder::DailyOrderState> orders) {
  while (!lab.presses.IsListening()) co_await NextFrame();
  // The line about the orders comes in the tutorial too. What follows it is for the tutorial
  // alone.
  if (orders) lab.lineText->OrderProgressLineText(*orders, "Forward2D");
  if (!lab.isTutorial) co_return;
  if (auto* close = lab.world2D->FindBelow("UICloseButton")) close->SetActive(false);  // the menu leads on
  co_await CoLeadToLobby({"tu_0003_n08_b", "tu_0003_n09_b", "tu_0003_n10_b", "tu_0003_n11_b"});
}
}  // namespace

// The material is taken by value, so the coroutine keeps its own across the waits, while the page
// has already emptied its choice.
TaskOf<LabPage> CoGrindChip(LobbyChipLabScene& lab, GrindMaterial material) {
  // Keeps the old chip alive when TakeChip puts a new object into lab.chip.
  const Ref<Chip> before = lab.chip;
  auto call = CallFor(*before, material);
  call.road.hearsTrouble = lab.isTutorial;
  const auto [result, reply] = co_await Global::comm->CoCall(call);
  if (result.ID != 0 && lab.isTutorial) co_await Lessons::CoPutOff(result);
  // The reply is read right after this, so the steps below count on CoFail not coming back. In the
  // tutorial the lesson is put off first.
  if (result.ID != 0) co_await CoFail(result);
  const auto& made = reply->chipresponse;
  // Must come before the staging, which shows lab.chip as the result. Without a chip in the reply,
  // lab.chip stays the old one and no level or ability sign appears.
  lab.TakeChip(made ? made->charaItemCommon : nullptr);
  TakeReply(*reply, material);

  co_await CoStage({.made = lab.chip,
                    .material = ShownOf(material),
                    .signs = SignsOf(*before, *lab.chip, made ? made->prizeType : PrizeType::Normal)});
  if (IsGearmaidSequence(*before, *lab.chip)) {
    CompanionSpeech speech = CompanionSpeeches::Strongest(lab.chip->Spec.GearmaidID);
    speech.endsInLight = true;
    co_await CoLetSpeak(std::move(speech));
  }
  // Started without waiting, because it needs the result window that opens next and CoShowResult
  // lasts until the player is done with it.
  lab.Run(CoCommentResult(lab, reply->dailyOrderState));
  const bool isHighest = lab.chip->Dynamic.Level >= lab.chip->Spec.MaxLevel;
  // Another page is offered once the highest level is reached. Without it the player comes back to
  // the same chip, or to the list if nothing is left to grind: a chip at its highest level whose
  // ability can still rise stays on the page.
  const LabPage next =
      co_await lab.CoShowResult(before, isHighest ? lab.NextFor(*lab.chip) : LabPage::Leave,
                                ChipMaterial::IsFullyGround(*lab.chip) ? LabPage::GrindList : LabPage::Grind);
  if (!lab.isTutorial) co_return next;
  // The lesson ends here whatever the player chose in the result window.
  Lessons::GoOnWith(Lessons::Over);
  co_return LabPage::Leave;
}
