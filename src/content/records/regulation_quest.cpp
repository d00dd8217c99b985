#include "content/records/regulation_quest.hpp"

#include "records/tables.hpp"

using namespace Contents::Regulation;

RECORDS(PSE_RatioParameter::Information, QuestTips::Information, QuestTipsGroupNo::Information,
        QuestTipsGroupTips::Information, Tutorial_BaseParameter::Information, Tutorial_EnemyPosition::Information,
        Tutorial_PlayerPosition::Information, BGM_NormalParameter::Information, BGM_BossParameter::Information,
        Map_ID::Information, Map_IndividualSetting::Information, Fog_Setting::Information,
        Leisure_VidedoDuda_ChallengerID::Information, Leisure_VidedoDuda_ChallengerVoice::Information)
