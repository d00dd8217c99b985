/*
 * Lists the replies about characters, profiles and linkage experience with RECORDS. Two plain
 * records, LinkageExpSetting and UserProfile, stand ahead of the replies that hold them.
 */
#include "net/messages/character_messages.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::LinkageExp;
using namespace Tarvex::Common::O::Response;

// The using directives above let names from both namespaces stand here unqualified.
RECORDS(LinkageExpSetting, UserProfile, GetCharaInfoResponse, GetMobileCharaInfoResponse, GetCharaInfoLoginResponse,
        GetVeltraneCharaInfoResponse, GetCharaListResponse, GetCharaListLoginResponse, AddVeltraneCharaResponse,
        AddMobileCharaResponse, MainCharaInitSetResponse, ChangeCharaJobResponse, ChangeEquipResponse,
        ChangeMobilePaletteResponse, ChangeTutorialStatusResponse, ChangeEventFlagResponse,
        ChangeCharaAttentionInfoResponse, SetGearmaidEventFlagResponse, GetTutorialPaletteResponse,
        GetUserProfileResponse, EditUserProfileResponse, LinkageExpResponse, GetLinkageExpSettingsResponse,
        SaveLinkageExpSettingsResponse)
