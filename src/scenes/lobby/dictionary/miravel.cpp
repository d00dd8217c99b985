/*
 * Chooses what Miravel says and puts it on the screen. The lookups in MiravelTalks find text rows
 * for an occasion, a chip or a list of new chips, and TalkOf turns them into lines; the scene then
 * hands these to MiravelWindow one by one. The window also decides what lies beside her, a chip,
 * its materials or nothing, and clears the place before it shows something else there.
 */
#include "scenes/lobby/dictionary/miravel.hpp"

#include <algorithm>

#include "base/text.hpp"
#include "content/regulation_database.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "definitions/weapon_type.hpp"
#include "engine/random.hpp"
#include "state/global_player.hpp"

using namespace Contents::Text::Database;
using Contents::TextID;
using Definition::WeaponType;
using Parameter::ChipDictionary::ChipDataForDictionary;
using Chip = Parameter::Item::Chip::BaseData;

namespace {
// No rows give an empty talk, which OnOneOf takes to mean that there is nothing to say. Only the
// player's name is filled in here; places for a chip's properties stay in the text for About.
template <class Rows>
MiravelTalk TalkOf(const Rows& rows) {
  MiravelTalk talk;
  for (auto& row : rows)
    talk.push_back({Replace(row->Text, "<%CHARANAME>", Global::player->Personal.CharacterName), row->Image, row->Anim});
  return talk;
}

// An AbilityID has a meaning only together with its type: type 2 is looked up among the support
// names, any other among the active ones. Without a row the text is empty, so the place in the
// sentence simply vanishes.
std::string AbilityOf(const Chip& chip) {
  constexpr int support = 2;
  const auto table = chip.Dynamic.AbilityType == support ? TextID::Name_Chip_SupportName : TextID::Name_Chip_ActiveName;
  const auto row = GetInformation_Name(table, chip.Dynamic.AbilityID);
  return row ? row->Name : "";
}

// The number is checked before it becomes part of a text key. Max is already outside the range,
// and such values give an empty text.
std::string ElementOf(const Chip& chip) {
  const int element = static_cast<int>(chip.Spec.Element);
  return element < 0 || element >= static_cast<int>(Definition::MagicAttribute::Max)
             ? ""
             : GetString_UI("MagicAttribute" + std::string(ToText(chip.Spec.Element)));
}

// The weapon that the chip is for; none when there are more than two. Of two it is the later one.
std::string WeaponOf(const Chip& chip) {
  using enum WeaponType;
  // The second part is the end of a text key and may differ from the enumerator, as with BulletBow
  // and CompoundBow. None means unarmed here and has a flag of its own instead of a place in
  // LimitWeapon. The order matters, since a later match replaces an earlier one.
  constexpr std::pair<WeaponType, const char*> names[]{{GunSlash, "GunSlash"},
                                                       {Sword, "Sword"},
                                                       {Partizan, "Partizan"},
                                                       {WiredLance, "WiredLance"},
                                                       {AssaultRifle, "AssaultRifle"},
                                                       {Launcher, "Launcher"},
                                                       {Rod, "Rod"},
                                                       {Talis, "Talis"},
                                                       {Knuckle, "Knuckle"},
                                                       {TwinDagger, "TwinDagger"},
                                                       {DoubleSaber, "DoubleSaber"},
                                                       {Wand, "Wand"},
                                                       {TwinMachineGun, "TwinMachineGun"},
                                                       {Katana, "Katana"},
                                                       {BulletBow, "CompoundBow"},
                                                       {None, "Unarmed"},
                                                       {JetBoots, "JetBoots"},
                                                       {DualBlade, "DualBlade"}};
  const auto& state = chip.Dynamic;
  std::string found;
  int count = 0;
  for (auto& [weapon, name] : names) {
    if (!(weapon == None ? state.LimitWeaponUnarmed : state.LimitWeapon[static_cast<std::size_t>(weapon)])) continue;
    found = name;
    ++count;
  }
  return count > 2 ? "" : found;
}
}  // namespace

MiravelTalk MiravelTalks::Of(TextID occasion, int clearedAreas, int discovered) {
  return TalkOf(GetInformationListByAreaAndChip_MiravelRoom(occasion, clearedAreas, discovered));
}

// The rows depend on chipState too, so the same chip can get another note once it has been
// discovered or seen. The entry must have its baseData.
MiravelTalk MiravelTalks::About(const ChipDataForDictionary& entry) {
  const Chip& chip = *entry.baseData;
  MiravelTalk talk = TalkOf(GetInformationListForMiravelNote_MiravelRoom(static_cast<int>(entry.chipState), chip.Kind,
                                                                         chip.Type, chip.Sub, chip.Index));
  const std::string weapon = WeaponOf(chip);
  // The closing bracket keeps the place for wep from matching inside wep2, so the replacements can
  // run in any order. Without a weapon the lookup is skipped, as the key would have no ending.
  const std::pair<const char*, std::string> places[]{
      {"<%abi>", AbilityOf(chip)},
      {"<%ele>", ElementOf(chip)},
      {"<%wep>", weapon.empty() ? "" : GetString_UI("LimitWeapon" + weapon)},
      {"<%wep2>", weapon.empty() ? "" : GetString_UI("NameLimitWeapon" + weapon)}};
  for (auto& line : talk)
    for (auto& [place, text] : places) line.text = Replace(line.text, place, text);
  return talk;
}

// Goes through the subjects and answers from the first one for which at least one chip has lines.
// Say no chip has lines of its own, and three with rarities 3, 5 and 5 have some for their rarity:
// the 3 is dropped and one of the two others is drawn. An empty list, or no lines at all, gives an
// empty comment.
MiravelTalks::Comment MiravelTalks::OnOneOf(const std::vector<Tarvex::Common::O::Response::NewChipInfo>& chips) {
  // Rather about the chip itself than about any that are as rare, or about any at all. Then the rarest comes first.
  enum { ThisChip, Rarity, AnyChip, Max };
  for (int subject = ThisChip; subject < Max; ++subject) {
    std::vector<std::pair<const Tarvex::Common::O::Response::NewChipInfo*, MiravelTalk>> found;
    for (auto& chip : chips) {
      MiravelTalk talk = TalkOf(GetInformationListForNewChipResponse_MiravelRoom(chip.kind, chip.type, chip.sub,
                                                                                 chip.index, chip.rarity, subject));
      if (!talk.empty()) found.emplace_back(&chip, std::move(talk));
    }
    if (found.empty()) continue;
    if (subject != ThisChip) {
      // The maximum is taken among the chips that have lines, not among all that are new;
      // otherwise a rarer chip without lines would leave nothing to draw from.
      const int rarest = std::ranges::max(found, {}, [](auto& each) { return each.first->rarity; }).first->rarity;
      std::erase_if(found, [=](auto& each) { return each.first->rarity != rarest; });
    }
    // There is at least one element here, as empty results went on to the next subject. The upper
    // bound has to be exclusive, since an index equal to the size would be past the end.
    auto& [info, talk] = found[static_cast<std::size_t>(Random::Range(0, static_cast<int>(found.size())))];
    // Put together from the message just for showing. Sub, Spec and Dynamic are not filled in, so
    // this entry is no basis for About, which reads them.
    auto chip = New<Chip>();
    chip->Kind = static_cast<Definition::Item::KindID>(info->kind);
    chip->Type = static_cast<Definition::Item::TypeID>(info->type);
    chip->Index = static_cast<decltype(chip->Index)>(info->index);
    chip->Rarity = info->rarity;
    chip->IconID = info->iconID;
    const auto name = GetInformation_Name(GetTextID(chip->Kind, info->type), info->index);
    chip->Name = name ? name->Name : "";
    return {New<ChipDataForDictionary>(
                ChipDataForDictionary{.baseData = chip, .chipState = Definition::ChipDictionaryState::Miravel}),
            std::move(talk)};
  }
  return {};
}

namespace {
void Move(SceneObject& object, const std::string& clip) {
  auto* player = object.GetOrAdd<ClipPlayer>();
  player->Add(clip);
  player->Play(clip);
}
constexpr const char* Appear = "miravel07";  // of what lies beside her
}  // namespace

void MiravelWindow::Show(const MiravelLine& line) {
  // An empty name counts like "-1". She then keeps her current movement, while picture and text
  // change in any case.
  if (line.anim != "-1" && !line.anim.empty()) Move(*miravelImage->object, line.anim);
  miravelImage->SetIdentifier(line.image);
  balloon->SetBalloon(GetString_UI("miravel"), line.text);
}

void MiravelWindow::ShowNothing() {
  selectChip->object->SetActive(false);
  materials->object->SetActive(false);
}

void MiravelWindow::ShowChip(const DictEntry& entry) {
  ShowNothing();
  selectChip->object->SetActive(entry != nullptr);
  if (!entry) return;
  selectChip->Show(entry, true);
  Move(*selectChip->object, Appear);
}

// The materials appear only if the chip is undiscovered and has a row of them; in all other cases
// the chip itself is shown. Unlike ShowChip, this needs an entry with baseData, because it reads
// the index first.
void MiravelWindow::ShowSubject(const DictEntry& entry) {
  const auto row = Contents::Regulation::Database::GetInfomation_EvolutionMaterial(entry->baseData->Index);
  if (!row || entry->chipState != Definition::ChipDictionaryState::NonDiscover) return ShowChip(entry);
  ShowNothing();
  materials->object->SetActive(true);
  materials->Show({row->Material1, row->Material2, row->Material3, row->Material4, row->Material5});
  Move(*materials->object, Appear);
}
