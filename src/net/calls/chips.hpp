/*
 * Declares the builders of chip requests, each returning an ApiCall typed by the response it
 * expects. Calling one only describes the request: the arguments are kept in the call and turned
 * into form fields later. The character number is the first argument except in ChipAwakeningSet,
 * which takes it from global state.
 */
#pragma once
#include <cstdint>
#include <vector>

#include "base/dictionary.hpp"
#include "net/api_call.hpp"

namespace Tarvex::Common::O::Response {
// The responses are declared by name only, which is enough to name them in ApiCall<...> here and
// keeps the message headers out of every includer. Code that reads a response's members must
// include the header from net/messages that defines it.
struct AssistChipResponse;
struct ChangeChipViewStateResponse;
struct CheckNewChipInfoResponse;
struct ChipAwakeningReleaseResponse;
struct ChipAwakeningSetResponse;
struct ChipAwakeningSkillUpResponse;
struct EnterChipDictionaryResponse;
struct EvolutionChipInfoResponse;
struct EvolutionChipResponse;
struct GetChipDictionaryPresentResponse;
struct GetChipDictionaryResponse;
struct GrindChipResponse;
}  // namespace Tarvex::Common::O::Response

// Calls about chips.
namespace Api {
using namespace Tarvex::Common::O::Response;

ApiCall<GrindChipResponse> GrindChip(uint32_t charaNO, uint64_t grindChip, uint64_t chip0, uint64_t chip1,
                                     uint64_t chip2, uint64_t chip3, uint64_t chip4);
ApiCall<EvolutionChipResponse> EvolutionChip(uint32_t charaNO, uint64_t evoChip, uint64_t chip0, uint64_t chip1,
                                             uint64_t chip2, uint64_t chip3, uint64_t chip4);
ApiCall<EvolutionChipInfoResponse> EvolutionInfoChip(uint32_t charaNO, uint64_t releaseChip);
// Takes counts per item number in place of GrindChip's five fixed slots, and yields the same
// response type.
ApiCall<GrindChipResponse> GrindChipLevelMax(uint32_t charaNO, uint64_t grindChip,
                                             const Dictionary<uint64_t, int32_t>& chipDict);
// Has no character argument: the number is looked up when the form is filled.
ApiCall<ChipAwakeningSetResponse> ChipAwakeningSet(const std::vector<int64_t>& itemNos);
ApiCall<ChipAwakeningReleaseResponse> ChipAwakeningRelease(uint32_t charaNO, int64_t itemNo, int32_t slotNo);
ApiCall<ChipAwakeningSkillUpResponse> ChipAwakeningSkillUp(uint32_t charaNO, int64_t itemNo, int32_t slotNo,
                                                           int32_t toLevel);

ApiCall<EnterChipDictionaryResponse> EnterChipDictionary(uint32_t charaNO);
ApiCall<GetChipDictionaryResponse> GetChipDictionary(uint32_t charaNO, uint8_t categoryId);
ApiCall<GetChipDictionaryPresentResponse> GetChipDictionaryPresent(uint32_t charaNO);
ApiCall<CheckNewChipInfoResponse> CheckNewChipInfo(uint32_t charaNO);
ApiCall<ChangeChipViewStateResponse> ChangeChipViewState(uint32_t charaNO, const std::vector<int64_t>& masterNOs);
ApiCall<AssistChipResponse> UpdateAssistChip(uint32_t charaNO, int64_t chipItemNo, int64_t childChipItemNo,
                                             int64_t weaponItemNo);
ApiCall<AssistChipResponse> GetAssistChip(uint32_t charaNO);

}  // namespace Api
