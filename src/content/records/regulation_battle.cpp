/*
 * Applies RECORDS to the rows for scripts, ghost and palette scores. Condition is no row, but
 * needs its entry too, since ActorAI_ScriptRecord::Information holds it by value in two vectors.
 */
#include "content/records/regulation_battle.hpp"

#include "records/tables.hpp"

using namespace Contents::Regulation;

RECORDS(ActorAI_ScriptRecord::Condition, ActorAI_AutoAttackBot_DivideTable::Information,
        ActorAI_ScriptRecord::Information, Ghost_BaseSetting::Information, Ghost_GaugeAccumulateCoeff::Information,
        Ghost_AttackCoeff::Information, DeckEvaluation_Rank::Information, DeckEvaluation_TimeEvaluation::Information,
        DeckEvaluation_AuxiliaryEffect::Information, DeckEvaluation_PATEEvaluation::Information)
