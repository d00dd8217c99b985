#include "model/survival.hpp"

#include "records/tables.hpp"

using namespace Parameter::Quest;

RECORDS(Survival, Survival::Score, Survival::BattleRule, Survival::Phase, Survival::StoreSkill, Survival::EnemyLabel,
        Survival::EnemyPop)
