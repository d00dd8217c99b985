/*
 * Builds the requests for grinding, evolving and awakening chips, for the chip dictionary and for
 * assist chips. A function returns an ApiCall made of a pair of call names, a character number and
 * a lambda that writes the fields into an ApiForm, so no field is written until that lambda runs.
 * The lambdas capture by value, which also copies the lists and the dictionary passed by
 * reference. With a capture by reference, a call kept longer than its arguments would read dead
 * objects.
 */
#include "net/calls/chips.hpp"

#include "base/format.hpp"
#include "definitions/global.hpp"
#include "net/messages/chip_dictionary.hpp"
#include "net/messages/chip_lab.hpp"
#include "net/messages/item_messages.hpp"
#include "state/global_system.hpp"

namespace Api {

// All five material numbers go into the form, each under its own numbered key. Nothing here leaves
// out a zero or a repeated chip, so the caller decides what an unfilled slot holds.
ApiCall<GrindChipResponse> GrindChip(uint32_t charaNO, uint64_t grindChip, uint64_t chip0, uint64_t chip1,
                                     uint64_t chip2, uint64_t chip3, uint64_t chip4) {
  return {{"GrindChip", "GrindChipAsync"}, charaNO, [=](ApiForm& form) {
            form.UserFirst(charaNO, "GRINDCHIP", grindChip, "MATERIALCHIP0", chip0, "MATERIALCHIP1", chip1,
                           "MATERIALCHIP2", chip2, "MATERIALCHIP3", chip3, "MATERIALCHIP4", chip4);
          }};
}

ApiCall<EvolutionChipResponse> EvolutionChip(uint32_t charaNO, uint64_t evoChip, uint64_t chip0, uint64_t chip1,
                                             uint64_t chip2, uint64_t chip3, uint64_t chip4) {
  return {{"EvolutionChip", "EvolutionChipAsync"}, charaNO, [=](ApiForm& form) {
            form.UserFirst(charaNO, "EVOLUTIONCHIP", evoChip, "MATERIALCHIP0", chip0, "MATERIALCHIP1", chip1,
                           "MATERIALCHIP2", chip2, "MATERIALCHIP3", chip3, "MATERIALCHIP4", chip4);
          }};
}

// The function and the call it names differ: this one asks for GetEvolutionChipInfoAsync and sends
// releaseChip under CHIPNO.
ApiCall<EvolutionChipInfoResponse> EvolutionInfoChip(uint32_t charaNO, uint64_t releaseChip) {
  return {{"", "GetEvolutionChipInfoAsync"}, charaNO, [=](ApiForm& form) {
            form.UserFirst(charaNO, "CHIPNO", releaseChip);
          }};
}

ApiCall<GrindChipResponse> GrindChipLevelMax(uint32_t charaNO, uint64_t grindChip,
                                             const Dictionary<uint64_t, int32_t>& chipDict) {
  return {{"GrindChipLevelMax", "GrindChipLevelMaxAsync"}, charaNO, [=](ApiForm& form) {
            std::vector<std::string> materials;
            // Packs each entry into one text of item number and count, so {501: 3, 502: 1} gives
            // "501:3" and "502:1". An empty dictionary gives an empty list, which is still handed
            // to the form.
            for (auto& [itemNO, count] : chipDict) materials.push_back(Format("{0}:{1}", itemNO, count));
            form.UserFirst(charaNO, "GRINDCHIP", grindChip, "LEVELMAXMATERIALCHIP[0]", materials);
          }};
}

ApiCall<ChipAwakeningSetResponse> ChipAwakeningSet(const std::vector<int64_t>& itemNos) {
  return {{"", "ChipAwakeningSet"}, 0, [=](ApiForm& form) {
            // Global::system is not captured, so the character number is read when the lambda
            // runs, not when the call is built. It must be set by then, and a change of character
            // in between changes the number sent. The call itself carries 0 as its number.
            form.UserFirst(Global::system->CharaNO, "ITEMNO_[1]", itemNos);
          }};
}

ApiCall<ChipAwakeningReleaseResponse> ChipAwakeningRelease(uint32_t charaNO, int64_t itemNo, int32_t slotNo) {
  return {{"ChipAwakeningRelease", "ChipAwakeningReleaseAsync"}, charaNO, [=](ApiForm& form) {
            form.UserFirst(charaNO, "ITEMNO", itemNo, "SLOTNO", slotNo);
          }};
}

ApiCall<ChipAwakeningSkillUpResponse> ChipAwakeningSkillUp(uint32_t charaNO, int64_t itemNo, int32_t slotNo,
                                                           int32_t toLevel) {
  return {{"ChipAwakeningSkillUp", "ChipAwakeningSkillUpAsync"}, charaNO, [=](ApiForm& form) {
            form.UserFirst(charaNO, "ITEMNO", itemNo, "SLOTNO", slotNo, "TOLEVEL", toLevel);
          }};
}

ApiCall<EnterChipDictionaryResponse> EnterChipDictionary(uint32_t charaNO) {
  return {{"", "EnterChipDictionary"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO); }};
}

ApiCall<GetChipDictionaryResponse> GetChipDictionary(uint32_t charaNO, uint8_t categoryId) {
  return {
      {"", "GetChipDictionary"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO, "CATEGORYID", categoryId); }};
}

ApiCall<GetChipDictionaryPresentResponse> GetChipDictionaryPresent(uint32_t charaNO) {
  return {{"", "GetChipDictionaryPresent"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO); }};
}

ApiCall<CheckNewChipInfoResponse> CheckNewChipInfo(uint32_t charaNO) {
  return {{"", "CheckNewChipInfo"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO); }};
}

ApiCall<ChangeChipViewStateResponse> ChangeChipViewState(uint32_t charaNO, const std::vector<int64_t>& masterNOs) {
  return {{"", "ChangeChipViewState"}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "MASTERNO_[0]", masterNOs);
          }};
}

// Gives back the same response type as GetAssistChip, so one handler can take the result of either
// call.
ApiCall<AssistChipResponse> UpdateAssistChip(uint32_t charaNO, int64_t chipItemNo, int64_t childChipItemNo,
                                             int64_t weaponItemNo) {
  return {{"", "UpdateCharaAssistChipAsync"}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "CHIPITEMNO", chipItemNo, "CHILDCHIPITEMNO", childChipItemNo, "WEAPONITEMNO",
                             weaponItemNo);
          }};
}

ApiCall<AssistChipResponse> GetAssistChip(uint32_t charaNO) {
  return {{"", "GetCharaAssistChipAsync"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO); }};
}

}  // namespace Api
