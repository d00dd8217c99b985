#pragma once
#include "content/records/regulation.hpp"

// Scripts of the computer players, the ghost and the assessment of palettes.
namespace Contents::Regulation {

// Which family of scripts plays a chip.
namespace ActorAI_AutoAttackBot_DivideTable {
struct Information : Row {
  int32_t FunctionID = 0, PATEType = 0, ScriptType = 0;
  FIELDS(Information, Row, FunctionID, PATEType, ScriptType)
};
using Format = Table<Information>;
}  // namespace ActorAI_AutoAttackBot_DivideTable

namespace ActorAI_ScriptRecord {
struct Condition : Base::TypeInformation {
  int32_t ConditionID = 0, Param = 0, InequalitySign = 0;
  FIELDS(Condition, Base::TypeInformation, ConditionID, Param, InequalitySign)
};
struct Information : Row {
  int32_t RecordNumber = 0, ActionID = 0, Param = 0;
  std::vector<Condition> Conditions, ExitConditions;
  FIELDS(Information, Row, RecordNumber, ActionID, Param, Conditions, ExitConditions)
};
using Format = Table<Information>;
}  // namespace ActorAI_ScriptRecord

namespace Ghost_BaseSetting {
struct Information : Row {
  std::string ParameterID;
  float ParameterValue = 0;
  FIELDS(Information, Row, ParameterID, ParameterValue)
};
using Format = Table<Information>;
}  // namespace Ghost_BaseSetting

namespace Ghost_GaugeAccumulateCoeff {
struct Information : Row {
  std::string AttackSpecificID;
  float AccumulateCoeff = 0;
  FIELDS(Information, Row, AttackSpecificID, AccumulateCoeff)
};
using Format = Table<Information>;
}  // namespace Ghost_GaugeAccumulateCoeff

namespace Ghost_AttackCoeff {
struct Information : Row {
  int32_t SpAttackID = 0, AttackCoeff = 0;
  FIELDS(Information, Row, SpAttackID, AttackCoeff)
};
using Format = Table<Information>;
}  // namespace Ghost_AttackCoeff

// The first row that the score reaches counts.
namespace DeckEvaluation_Rank {
struct Information : Row {
  int64_t Score = 0;
  int32_t Rank = 0;
  FIELDS(Information, Row, Score, Rank)
};
using Format = Table<Information>;
}  // namespace DeckEvaluation_Rank

// By the function of a chip.
namespace DeckEvaluation_TimeEvaluation {
struct Information : Row {
  int32_t ID = 0;
  float Magnification = 0;
  FIELDS(Information, Row, ID, Magnification)
};
using Format = Table<Information>;
}  // namespace DeckEvaluation_TimeEvaluation

namespace DeckEvaluation_AuxiliaryEffect {
struct Information : Row {
  int32_t ID = 0;
  std::string Name;
  float Magnification = 0, Max = 0;
  FIELDS(Information, Row, ID, Name, Magnification, Max)
};
using Format = Table<Information>;
}  // namespace DeckEvaluation_AuxiliaryEffect

// ID1 is the function of a chip, ID2 its photon art or technique.
namespace DeckEvaluation_PATEEvaluation {
struct Information : Row {
  int32_t ID1 = 0, ID2 = 0;
  float PATEMagnification = 0, GhostMagnification = 0;
  FIELDS(Information, Row, ID1, ID2, PATEMagnification, GhostMagnification)
};
using Format = Table<Information>;
}  // namespace DeckEvaluation_PATEEvaluation

}  // namespace Contents::Regulation
