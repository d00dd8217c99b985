/*
 * Turns a palette into a score and a rank. ChipEvaluation first sorts the effects of all slots
 * into damage factors, auxiliary effects and raised figures. Evaluate adds the raised figures to
 * those of the palette, and only then chooses the kind of attack and measures the resonance, since
 * both depend on them. The attack figure is multiplied by the factors for chips and for photon
 * arts and techniques, while HP, CP and elements are just added.
 */
#include "status/deck_evaluation/evaluator.hpp"

#include <algorithm>
#include <cmath>
#include <map>

#include "content/regulation_database.hpp"
#include "definitions/macro.hpp"
#include "status/chip_utility.hpp"
#include "status/deck_evaluation/composite_function.hpp"
#include "status/palette_status.hpp"

using Definition::FunctionID;
using Definition::MagicAttribute;
using Definition::StatusType;
using Definition::WeaponType;
using Typedefine::Macro::Round;
using namespace Contents::Regulation::Database;

namespace DeckEvaluation {

namespace {

// The effects of one kind, added up for each slot.
using SlotValues = std::map<int, double>;
double Sum(const SlotValues& slots) {
  double sum = 0;
  for (auto& [slot, value] : slots) sum += value;
  return sum;
}
// Starts from the first value instead of 0, so that -5 and -3 give -3. Without slots the result is
// 0.
double Highest(const SlotValues& slots) {
  double highest = 0;
  for (auto& [slot, value] : slots) highest = slot == slots.begin()->first ? value : std::max(highest, value);
  return highest;
}
// The map is ordered by slot, so this is the value of the lowest slot that has the effect.
double First(const SlotValues& slots) { return slots.empty() ? 0 : slots.begin()->second; }

// What all chips of a palette do.
struct ChipEvaluation {
  std::map<CID, SlotValues> damage;
  std::map<ANO, SlotValues> auxiliary;
  std::array<float, 3> attack{};  // by StatusType
  std::array<float, 6> elements{}, limits{};

  explicit ChipEvaluation(const Configuration& palette) {
    CompositeFunction chips(palette);
    for (int slot = 0; slot < Configuration::slots; ++slot)
      for (auto& effect : chips.GetEffectiveness(slot)) Add(slot, effect);
  }

  // Effects of the same kind in one slot are summed, and the slots stay apart so that they can be
  // combined by different rules later. isMet is not looked at here, so conditions have to be
  // settled before an effect arrives.
  void Add(int slot, const Effect& effect) {
    const auto value = static_cast<float>(effect.value);
    if (auto* id = std::get_if<CID>(&effect.kind)) damage[*id][slot] += effect.value;
    if (auto* id = std::get_if<ANO>(&effect.kind)) auxiliary[*id][slot] += effect.value;
    if (auto* up = std::get_if<ParamUp>(&effect.kind))
      for (std::size_t i = 0; i < attack.size(); ++i)
        if (up->Raises(static_cast<StatusType>(i))) attack[i] += value;
    for (std::size_t i = 0; i < elements.size(); ++i) {
      const auto element = static_cast<MagicAttribute>(i);
      if (auto* up = std::get_if<ParamUp>(&effect.kind); up && up->Raises(element)) elements[i] += value;
      // A raised limit brings the same amount of the element with it: 40 of 50 becomes 50 of 60
      // with a value of 10. A plain ParamUp leaves the limit alone, so what exceeds it is lost in
      // Current.
      if (auto* up = std::get_if<LimitUp>(&effect.kind); up && up->Raises(element)) {
        elements[i] += value;
        limits[i] += value;
      }
    }
  }

  // Percentages within a factor are added, and the factors are multiplied. If Add has 10 and 20 in
  // two slots and AddUp totals 5, Add becomes 30 + 5 * 2 = 40 percent, or 1.4; another factor of
  // 50 percent makes it 2.1. AddUp without Add has no effect, and no damage effects at all give 1.
  double DamageMagnification() const {
    const auto addUp = damage.find(CID::AddUp);  // strengthens every chip that adds damage
    double product = 1;
    for (auto& [id, slots] : damage) {
      if (id == CID::AddUp) continue;
      double percent = Sum(slots);
      if (id == CID::Add && addUp != damage.end()) percent += Sum(addUp->second) * static_cast<double>(slots.size());
      product *= percent / 100 + 1;
    }
    return Round(product, 2);
  }

  double AuxiliaryEffectMagnification() const {
    struct Rule {
      ANO kind;
      double (*combine)(const SlotValues&);
    };
    // The others don't count.
    static constexpr std::array<Rule, 8> rules{{{ANO::RecoverCP, Sum},
                                                {ANO::AutoRecoverCP, Sum},
                                                {ANO::JARecoverCP, Sum},
                                                {ANO::CPRecoverySpeedUp, Highest},
                                                {ANO::MotionSpeedUp, Highest},
                                                {ANO::ReduceCP, Highest},
                                                {ANO::AlwaysJA, First},
                                                {ANO::CriticalProbabilityUp, Sum}}};
    // A kind that no chip has yields an empty map, which each combine function turns into 0.
    const auto slots = [&](ANO kind) {
      const auto found = auxiliary.find(kind);
      return found == auxiliary.end() ? SlotValues() : found->second;
    };
    double product = 1;
    for (auto& rule : rules) {
      double value = rule.combine(slots(rule.kind));
      // The highest reduction is raised by addition first, and the multiplying kind then works on
      // the cost that remains. 20 plus 10 gives 30, and with 50 from MultiplyReduceCP the result
      // is (1 - 0.7 * 0.5) * 100 = 65.
      if (rule.kind == ANO::ReduceCP) {
        value += Sum(slots(ANO::IncreaseReduceCP));
        if (const auto others = slots(ANO::MultiplyReduceCP); !others.empty())  // by 0 it would lose its last digit
          value = (1 - (1 - value / 100) * (1 - Highest(others) / 100)) * 100;
      }
      const auto row = GetInformation_DeckEvaluationAuxiliaryEffect(static_cast<int>(rule.kind));
      const double limit = row ? Round(row->Max, 4) : 0;
      // Skips kinds without a row or a positive limit, which also keeps the division below from
      // dividing by 0.
      if (limit <= 0) continue;
      // The value earns its share of the full bonus, cut to whole percents. 30 of a limit of 60
      // with a magnification of 0.015 gives 0.5 * 15 = 7.5, so the factor is 1.07.
      const double bonus = std::clamp(value / limit, 0.0, 1.0) * (Round(row->Magnification, 4) * 1000);
      product *= 1 + std::trunc(bonus) / 100;
    }
    return Round(product, 2);
  }
};

// The photon arts and techniques of the palette, on average.
double PATEMagnification(const Configuration& palette) {
  double sum = 0;
  int count = 0;
  for (int slot = 0; slot < Configuration::slots; ++slot) {
    const auto& chip = palette.chips[static_cast<std::size_t>(slot)];
    if (!chip) continue;
    const Ability ability(*chip, slot);
    // Only action chips are looked up by their own id; for others the id is -1.
    const int id = ChipUtility::Checker::IsPATESPActionChip(*chip) ? To<int>(ability.Param1) : -1;
    const auto row = GetInformation_DeckEvaluationPATEEvaluation(static_cast<int>(ability.Function), id);
    // Chips without a row are left out of the count too, so they don't pull the average down.
    if (!row) continue;
    // A Param2 of 250 gives 1.25, which turns a magnification of 1.2 into 1.5.
    const double rarity = 1 + Round(Round(ability.Param2 / 1000, 6), 2);
    sum += Round(Round(row->PATEMagnification, 4) * rarity, 2);
    ++count;
  }
  // 1 is neutral in the product of Evaluate, so a palette with no rated chip keeps its attack
  // score.
  return count == 0 ? 1 : Round(sum / count, 2);
}

// With which figure the palette attacks: that of its photon arts, else of its techniques, else of the weapon.
StatusType AttackType(const Configuration& palette, const std::array<int, 3>& attack) {
  const auto has = [&](FunctionID function) {
    return std::ranges::any_of(palette.chips, [=](auto& chip) { return chip && chip->Static.Function == function; });
  };
  const bool hasArts = has(FunctionID::PhotonArts) || has(FunctionID::SpecialAction);
  // Techniques decide only if there are no arts. With arts, or with neither, the weapon type
  // decides.
  if (!hasArts && has(FunctionID::Technic)) return StatusType::Technic;
  switch (palette.WeaponType()) {
    // Compares the figures after the chips have raised them; a tie counts as Strike.
    case WeaponType::GunSlash: return attack[0] < attack[1] ? StatusType::FireArm : StatusType::Strike;
    case WeaponType::AssaultRifle:
    case WeaponType::Launcher:
    case WeaponType::TwinMachineGun:
    case WeaponType::BulletBow: return StatusType::FireArm;
    case WeaponType::Talis: return StatusType::Technic;
    default: return StatusType::Strike;
  }
}

}  // namespace

Evaluation Evaluate(const Configuration& palette) {
  const ChipEvaluation chips(palette);
  std::array<int, 3> attack = palette.attack;
  // Only 23 percent of what chips add to attack counts, rounded down: 50 gives 11.5 and adds 11.
  for (std::size_t i = 0; i < attack.size(); ++i) attack[i] += To<int>(std::floor(0.23 * To<int>(chips.attack[i])));

  Elements elements = palette.elements;
  int elementScore = 0;
  for (std::size_t i = 0; i < elements.size(); ++i) {
    elements[i].Num += chips.elements[i];
    elements[i].Max += chips.limits[i];
    elementScore += To<int>(elements[i].Current());
  }

  const StatusType type = AttackType(palette, attack);
  // Both calls use the same kind of attack, so the difference is just what the chips' elements add
  // to the resonance. A loss is raised to 0 below.
  const double resonance = palette.ResonanceBonus(type, elements) - palette.ResonanceBonus(type, palette.elements);
  const double attackScore = attack[static_cast<std::size_t>(type)] + To<int>(Round(std::max(resonance, 0.0)));
  const double chipScore = Round(chips.DamageMagnification() * chips.AuxiliaryEffectMagnification(), 2);

  Evaluation result;
  // Only the attack score is multiplied. 1000 with a chip score of 1.5 and a magnification of 1.2
  // gives 1800, and HP 700, CP 120 and elements 80 bring it to 2700.
  result.EvaluationScore = To<int64_t>(Round(attackScore * chipScore * PATEMagnification(palette) +
                                             To<int>(palette.HP) + To<int>(palette.CP) + elementScore));
  // RankID runs from S at 0 to G at 7, and the clamp keeps the cast within these values.
  result.Rank = static_cast<RankID>(std::clamp(GetRank_DeckEvaluation(result.EvaluationScore), 0, 7));
  return result;
}

Evaluation EvaluatePalette() { return Evaluate(MakeConfiguration(GameCalc::PaletteStatus(false))); }

}  // namespace DeckEvaluation
