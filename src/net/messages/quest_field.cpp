/*
 * Hands the structs of an accepted quest order to RECORDS: route rows with their contents, and
 * raid boss data.
 */
#include "net/messages/quest_field.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Quest;
using namespace Tarvex::Common::O::Response;

RECORDS(Enemy, FieldDropItem, SocialEncountUser, FieldRow, ReceivedQuest, RaidBoss, RaidBossAttackLog,
        RaidBossInflationInfo, ReceivedUrgentQuest, ReceiveQuestOrderResponse, ReceiveUrgentQuestOrderResponse)
