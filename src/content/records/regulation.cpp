/*
 * Gathers the regulation headers in one place, because GROUP_KINDS spells out the Information and
 * the Format of each kind it is given, and both must be declared by then.
 */
#include "content/records/regulation.hpp"

#include "content/records/group_kinds.hpp"
#include "content/records/regulation_appearance.hpp"
#include "content/records/regulation_battle.hpp"
#include "content/records/regulation_chip.hpp"
#include "content/records/regulation_companion.hpp"
#include "content/records/regulation_enemy.hpp"
#include "content/records/regulation_equipment.hpp"
#include "content/records/regulation_photon_art.hpp"
#include "content/records/regulation_quest.hpp"
#include "content/records/regulation_technique.hpp"
#include "content/type_id.hpp"

using namespace Contents::Regulation;

// Formats are aliases, so these two templates replace an entry per table: Chip_BaseData::Format is
// a Table, Chip_AbilityLevelBonusParameter::Format a SingleRow.
template <class R>
RECORDS(Table<R>)
template <class R>
RECORDS(SingleRow<R>)
KINDS(Base::TypeInformation, Reserved, ActorAI_ScriptRecord::Condition, BuildParameter_Accessory::BillboardInformation)
GROUP_KINDS(REGULATION_KINDS)
