/*
 * Collects names and rules in tables while a test makes its records, then deploys them as the
 * content database. The constructor also sends error lines to log, and the destructor undoes these
 * global changes.
 */
#include "support/item_test.hpp"

#include "base/log.hpp"

using namespace Contents;

ItemTest::ItemTest() {
  LogErrorsTo([this](std::string_view line) { log += std::string(line) + "\n"; });
  activeAbilities.Information.emplace_back();
  Add<Text::Assign::TypeInt>(chipNames[TextID::Name_Chip_ActiveName], 0, "Ability");
}

ItemTest::~ItemTest() {
  // The handler holds a pointer to this object, so it must go before the object does.
  LogErrorsTo(nullptr);
  SystemError::Clear();
  for (auto group : {ContentsID::Text, ContentsID::Regulation}) General::Database::Of(group).Release();
}

ItemTest::Record ItemTest::MakeWithoutExtras(KindID kind, TypeID type, uint16_t index) {
  // Discs are made with sub number 1, other kinds with 0. The same number goes into the master
  // number and the name's key, so the two match.
  const int sub = kind == KindID::Disc ? 1 : 0;
  Record record;
  record.itemno = 77;
  record.masterno =
      ItemSerializer::MasterNO::MasterNOToLong({kind, type, static_cast<Definition::Item::SubID>(sub), index});
  record.icon = "1010001";
  const auto table = Text::Database::GetTextID(kind, type, sub);
  if (kind == KindID::Chip)
    Add<Text::Assign::TypeInt>(chipNames[table], index, "Thing");
  else
    Add<Text::Assign::Type4Int>(itemNames[table],
                                std::vector{static_cast<int>(kind), static_cast<int>(type), sub, int{index}}, "Thing");
  return record;
}

void ItemTest::Deploy() {
  ContentFile<TextID> texts;
  for (auto& [id, table] : itemNames) texts.Add(id, table);
  for (auto& [id, table] : chipNames) texts.Add(id, table);
  for (auto& [id, table] : explanations) texts.Add(id, table);
  texts.Deploy();
  // Adds to a copy of rules, so that Convert can deploy again without piling up ability tables in
  // the original.
  ContentFile(rules).Add(RegulationID::Chip_AbilityActiveParameter, activeAbilities).Deploy();
}
