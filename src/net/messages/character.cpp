/*
 * Holds the class lists of both games and the tables that turn a class into a text key or a sprite
 * name. The two longer lists are built from the short one, so a class added there reaches all
 * three and needs an entry in both tables.
 */
#include "net/messages/character.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Character;

RECORDS(CharaColor, CharaFigure, CharaBasicInfo, CharaSimpleInfo)

namespace Tarvex::Common::O::Character {

namespace ClassTypeUtil {

std::vector<ClassType> GetNormalClassList() {
  using enum ClassType;
  return {Hunter, Ranger, Force, Fighter, Gunner, Techtor, Braver, Bouncer};
}

std::vector<ClassType> GetNormalClassWithItemList() {
  auto classes = GetNormalClassList();
  // Going in front moves the others up by one: Hunter, class 0, is now at index 1.
  classes.insert(classes.begin(), ClassType::ItemGauge);
  return classes;
}

std::vector<ClassType> GetCorvanthClassList() {
  using enum ClassType;
  auto classes = GetNormalClassList();
  // From here on, positions and class numbers part, because Job08 and Job10 are left out: Summoner
  // is class 9 at index 8, Hero class 11 at index 9.
  classes.insert(classes.end(), {Summoner, Hero, Phantom, Etoile, Luster});
  return classes;
}

// Job08, Job10 and MAX have no entry, so at() throws for them and find() returns end().
const std::map<ClassType, std::string> ClassNameDict{
    {ClassType::Hunter, "hunter"},     {ClassType::Ranger, "ranger"},
    {ClassType::Force, "force"},       {ClassType::Fighter, "fighter"},
    {ClassType::Gunner, "gunner"},     {ClassType::Techtor, "techter"},
    {ClassType::Braver, "braver"},     {ClassType::Bouncer, "bouncer"},
    {ClassType::Summoner, "summoner"}, {ClassType::Hero, "hero"},
    {ClassType::Phantom, "phantom"},   {ClassType::Etoile, "etoile"},
    {ClassType::Luster, "luster"},     {ClassType::ItemGauge, "linkage_exp_class_item"},
};

const std::map<ClassType, std::string> ClassIconDict{
    {ClassType::Hunter, "class_hunter"},    {ClassType::Ranger, "class_ranger"},
    {ClassType::Force, "class_force"},      {ClassType::Fighter, "class_fighter"},
    {ClassType::Gunner, "class_gunner"},    {ClassType::Techtor, "class_techter"},
    {ClassType::Braver, "class_braver"},    {ClassType::Bouncer, "class_bouncer"},
    {ClassType::Summoner, "class_samoner"}, {ClassType::Hero, "class_hero"},
    {ClassType::Phantom, "class_phantom"},  {ClassType::Etoile, "class_etoile"},
    {ClassType::Luster, "class_luster"},    {ClassType::ItemGauge, "a2"},
};

}  // namespace ClassTypeUtil
}  // namespace Tarvex::Common::O::Character
