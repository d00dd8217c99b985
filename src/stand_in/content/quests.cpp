/*
 * Holds the quests of this world in one constant list and derives from it what they are called and
 * what victories earn. StandInAreas builds the list once and hands the same object to every
 * caller. AddQuests walks it to fill the tables of names, while MakeRewardItem searches it for the
 * level of a quest and its place in its area. The stage of an area is a plain string that has to
 * match a row of the table in AddQuests, where map numbers, place names and backgrounds come from.
 */
#include "stand_in/content/quests.hpp"

#include <algorithm>

#include "content/records/regulation_quest.hpp"
#include "content/records/text.hpp"
#include "definitions/item_type_id.hpp"
#include "model/item/master_no.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/content/enemies.hpp"
#include "stand_in/content/text_rows.hpp"

using namespace Contents::Text::Assign;
using Definition::VessaClass;
using StandInEnemies::Warden;
using Tarvex::Common::O::Item::CharaItemCommon;

// Quest numbers are built from the number of their area, times 100 and counted from 1: area 10010
// holds 1001001 to 1001003. Areas in the Urgnet list are multiplied by 10 instead, so 300100 holds
// 3001001, and the area of newcomers, 10009, starts at 3 with 1000903. The numbers are used
// elsewhere: MakeRewardItem recognises raids by them, the openers of companions' stories point to
// them, and the scenes in stories.cpp name them as text. Whoever renumbers a quest has to follow
// it to all these places.
const std::vector<StandInArea>& StandInAreas() {
  using enum GetQuestType;
  using enum StandInQuest::Kind;
  using enum StandInArea::Again;
  // Each entry has two pairs of braces because StandInArea derives from StandInAreaTraits: the
  // first fills the traits by name, in the order of their declaration, the second is the vector of
  // quests. Traits left out keep their defaults, so Whispering Woods lies in the Forest and can
  // always be won again. A story of {1, 2, 1001002} is the second one of companion 1 and waits for
  // quest 1001002. Quests are filled by position, so onlyFor can't be given without kind, which is
  // why "Blade against Blade" spells out Usual.
  static const std::vector<StandInArea> areas{
      {{.list = Vessa, .number = 10010, .name = "Whispering Woods"},
       {{1001001, "First Steps", 1, 5, "i-h sex xBx", {101}},
        {1001002, "The Hollow Tree", 3, 5, "eie -h- see xBx", {101, 1318}},
        {1001003, "Under the Roots", 4, 8, "iei hes xWx eie xdx xhx xBx", {101, 1318, 1701}}}},
      {{.list = Vessa, .number = 10020, .name = "Sunken Mine", .stage = "Mine"},
       {{1002001, "The Old Lift", 7, 8, "ehi see xBx", {1534, 1318}},
        {1002002, "A Light Below", 8, 10, "eee iih ese xBx", {1534, 101, 1701}}}},
      {{.list = Vessa, .number = 10040, .name = "Frozen Pass", .stage = "Iceberg"},
       {{1004001, "Wings in the Wind", 9, 10, "i-h eie sxe xBx", {101, 1334, 1107}},
        {1004002, "The Old Avalanche", 10, 10, "hei -e- ixs xhx xBx", {1334, 101, 1113}}}},
      {{.list = Vessa, .number = 10050, .name = "Broken Shore", .stage = "Coast"},
       {{1005001, "Ebb", 11, 10, "eie hes ixi xBx", {1124, 1334, 1705}},
        {1005002, "What the Tide Left", 12, 12, "sei xex hxi idi xBx", {1334, 1124, Warden}},
        {1005003, "No Gulls", 13, 12, "iei xdx ehe sxs xBx", {101, 1124, 105}}}},
      {{.list = Vessa, .number = 10060, .name = "The Emberway", .stage = "LavaCave"},
       {{1006001, "Hot Stones", 14, 12, "eie hxh ese xBx", {101, 1334, 1514}},
        {1006002, "Two Shadows", 15, 12, "ihi eee xWx xhx sei xBx", {1124, 101, 2001318}},
        {1006003, "Under the Mountain", 16, 15, "eie shs xex idi xhx xBx", {1334, 1124, 1510}}}},
      {{.list = Vessa, .number = 10070, .name = "The Dry Road", .stage = "Desert"},
       {{1007001, "Dust", 17, 15, "eie ihx exe s-i xhx xBx", {1303, 1321, 1306}},
        {1007002, "The Empty Well", 19, 15, "iei xdx ehe sxi xhx xBx", {101303, 1304, 1309}},
        {1007003, "Tracks Without Feet", 20, 15, "ihi eie -s- exe xhx xBx", {1321, 1334, 1331}},
        {1007004, "Harvest Time", 22, 16, "eee hxi sxe xix xhx xBx", {1303, 1304, 1311}}}},
      {{.list = Vessa, .number = 10080, .name = "The Old Quarry", .stage = "Quarry"},
       {{1008001, "Falling Stones", 24, 16, "iei xdx ehe sxi xhx xBx", {1102, 1321, 1536}},
        {1008002, "Sparks at Night", 25, 16, "see ixh eie xdx hxh xBx", {1304, 1334, 1336}},
        {1008003, "The Long Ladder", 27, 17, "eie ihx exe s-i xhx xBx", {1511, 1503, 1537}},
        {1008004, "Who Digs Here", 29, 17, "eie ihs exe -d- eie xhx xBx", {1102, 1503, 1102, 1515}}}},
      {{.list = Vessa, .number = 10090, .name = "Lantern Town", .stage = "City"},
       {{1009001, "Nobody at Home", 30, 17, "eee hxi sxe xix xhx xBx", {102, 106, 311}},
        {1009002, "Lamps Without Oil", 32, 18, "hei sxe xix eee -d- xhx xBx", {501, 106, 113, 108}},
        {1009003, "The Crooked Lane", 34, 18, "eie ihs exe -d- eie xhx xBx", {304, 301, 304, 309}},
        {1009004, "Roofs in the Storm", 35, 18, "iee xhx ese dxi eie xhx xBx", {103, 107, 501, 110}}}},
      {{.list = Vessa, .number = 10100, .name = "The Sea Floor", .stage = "Seabed"},
       {{1010001, "Wet Footprints", 37, 19, "hei sxe xix eee -d- xhx xBx", {1713, 1318, 1713, 1707}},
        {1010002, "The Sunken Bell", 39, 19, "eie ihs exe -d- eie xhx xBx", {1713, 1124, 1713, 81531}},
        {1010003, "Lost Anchors", 40, 19, "eie ihs exe -d- eie xhx xBx", {1102, 1713, 1102, 21708}},
        {1010004, "A Light Without a Ship", 42, 20, "iee xhx ese dxi eie xhx xBx", {1713, 1124, 1102, 21720}}}},
      {{.list = Vessa, .number = 10110, .name = "The White Stairs", .stage = "Iceberg"},
       {{1011001, "Scales in the Snow", 44, 20, "eie ihs exe -d- eie xhx xBx", {1506, 1507, 1506, 1512}},
        {1011002, "The Frozen Bell", 45, 20, "iee xhx ese dxi eie xhx xBx", {1508, 1513, 1508, 1112}},
        {1011003, "Sand under the Ice", 47, 21, "hei sxe xix eee -d- xhx xBx", {1506, 1513, 1506, 1516}},
        {1011004, "What Sleeps Below", 48, 21, "iee xhx ese dxi eie xhx xBx", {1507, 1508, 1513, 1517}}}},
      {{.list = Vessa, .number = 10120, .name = "The Pale Ruins", .stage = "Ruins"},
       {{1012001, "Cold Hearths", 50, 21, "eee xhx xWx hxh ise exe xhx xBx", {1923, 1925, 1923, 314}},
        {1012002, "Two Gatekeepers", 52, 22, "iee xhx ese dxi eie xhx xBx", {306, 307, 306, 316}},
        {1012003, "The Borrowed Face", 53, 22, "hei sxe xix eee -d- xhx xBx", {1924, 112, 1924, 2302}},
        {1012004, "The Last Sheaves", 55, 22, "eie hxi see xdx ehe -i- xhx xBx", {1923, 1924, 1925, 1931}}}},
      {{.list = Vessa, .number = 10130, .name = "The Dragon Stairs", .stage = "Stairs"},
       {{1013001, "Warm Stones", 57, 23, "iee xhx ese dxi eie xhx xBx", {1503, 1504, 1503, 1518}},
        {1013002, "Under Their Wings", 58, 23, "eie hxi see xdx ehe -i- xhx xBx", {9101, 1511, 9101, 1540}},
        {1013003, "Glass Water", 60, 23, "eee ihi exs xex xdx hei xhx xBx", {1503, 9102, 1503, 9102, 1520}},
        {1013004, "Arms in the Dark", 62, 24, "iei ehe xdx sxe eie i-i xhx xBx", {1504, 9103, 1505, 1504, 1530}}}},
      {{.list = Vessa, .number = 10140, .name = "The Black Island", .stage = "Island"},
       {{1014001, "No Harbour", 63, 24, "eie hxi see xdx ehe -i- xhx xBx", {1927, 9104, 1927, 9122}},
        {1014002, "Powder and Frost", 65, 24, "iei ehe xdx sxe eie i-i xhx xBx", {1929, 1928, 1929, 1928, 9125}},
        {1014003, "Laughter in the Fog", 67, 25, "eee ihi exs xex xdx hei xhx xBx", {506, 9105, 510, 506, 9123}},
        {1014004, "Feathers", 68, 25, "iei ehe xdx sxe eie i-i xhx xBx", {510, 509, 510, 509, 520}}}},
      {{.list = Vessa, .number = 10150, .name = "The Last Horizon", .stage = "Altar"},
       {{1015001, "Smoke over the Altar", 70, 25, "eee ihi exs xex xdx hei xhx xBx", {305, 114, 305, 114, 513}},
        {1015002, "Riders in the Wind", 72, 26, "iei ehe xdx sxe eie i-i xhx xBx", {509, 305, 509, 305, 507}},
        {1015003, "The Second Harvest", 73, 26, "eie xhx eee hhh xWx hxh exe xhx xBx", {1925, 1924, 1925, 1932}},
        {1015004, "The Giant", 75, 26, "eie hxi xdx ehe -i- xhx xBx", {9121, 1929, StandInEnemies::Colossus}}}},
      {{.list = Special, .number = 40010, .name = "Daily Patrol"},
       {{4001001, "Round the Fence", 5, 3, "eie xBx", {101, 1534}}}},
      {{.list = Special, .number = 40020, .name = "Old Heroes"},
       {{4002001, "The Last Watch", 14, 6, "eie -h- xBx", {1334, 101, 105}, Lent},
        {4002002, "Beyond the Edge", 16, 5, "i-h xBx", {StandInEnemies::Colossus}, Lent}}},
      {{.list = Special, .number = 40030, .name = "The Night Market", .stage = "City", .again = Tomorrow},
       {{4003001, "Closing Time", 18, 6, "iii ehe iii xBx", {1101, 1110}}}},
      {{.list = Special, .number = 40040, .name = "The Great Hunt", .stage = "Iceberg", .again = NextWeek},
       {{4004001, "Only the Leader", 22, 10, "eie ihi sds xBx", {1103, 1104, 1116}, Hunt}}},
      {{.list = Special, .number = 40050, .name = "The Wishing Well", .stage = "Ruins", .again = Never},
       {{4005001, "One Coin, One Wish", 26, 10, "iii ihi iii xBx", {1111}}}},
      {{.list = Special, .number = 40060, .name = "The Fencing Hall", .stage = "Stairs"},
       {{4006001, "Blade against Blade", 30, 12, "eie xhx iei xBx", {106, 311}, Usual, VessaClass::Hunter}}},
      {{.list = TutorialQuest, .number = 10031, .name = "Practice Yard"},
       {{1003101, "Straw Hounds", 1, 1, "i-h eie xBx", {101}}, {1003102, "Mind the Rocks", 2, 1, "i-h xBx", {1102}}}},
      {{.list = StoryEp1, .number = 60010, .name = "The Long Winter", .stage = "Iceberg"},
       {{6001001, "Footprints", 1, 5, "i-s xBx", {1318}},
        {6001002, "The Long Slope", 6, 6, "ei- -hs xBx", {101, 1124, 1318}},
        {6001003, "Smoke", 10, 8, "eie hxs xBx", {1334, 1701}},
        {6001004, "Under the Ice", 14, 10, "eie shx ixe xhx xBx", {1713, 1923, StandInEnemies::Filmed}}}},
      {{.list = StoryEp1, .number = 60020, .name = "The Late Spring"},
       {{6002001, "Dripping Roofs", 18, 15, "ihi eie -s- exe xhx xBx", {1101, 2102, 1110}},
        {6002002, "Wolves at the Gate", 20, 15, "eie ihx exe s-i xhx xBx", {1103, 1104, 1116}},
        {6002003, "The Broken Dam", 22, 16, "see ixh eie xdx hxh xBx", {2106, 1103, 1120}}}},
      {{.list = StoryEp2, .number = 61010, .name = "The Dry Summer", .stage = "Desert"},
       {{6101001, "Brown Leaves", 24, 16, "iei xdx ehe sxi xhx xBx", {2101, 1101, 1117}},
        {6101002, "The Last Pond", 26, 17, "eee hxi sxe xix xhx xBx", {1104, 2103, 1111}},
        {6101003, "Fires in the Hills", 28, 17, "see ixh eie xdx hxh xBx", {501, 304, 210}},
        {6101004, "A Cloud of Iron", 30, 17, "eie ihs exe -d- eie xhx xBx", {1303, 1321, 1303, 1328}}}},
      {{.list = StoryEp2, .number = 61020, .name = "The Iron Rain", .stage = "Mine"},
       {{6102001, "Holes in the Roof", 32, 18, "hei sxe xix eee -d- xhx xBx", {1321, 1334, 1321, 1338}},
        {6102002, "The Cat on the Crane", 34, 18, "eie ihs exe -d- eie xhx xBx", {1303, 1304, 1303, 1340}},
        {6102003, "Thunder Without Clouds", 36, 19, "eie ihs exe -d- eie xhx xBx", {1321, 1304, 1321, 1341}},
        {6102004, "Night Shift", 38, 19, "iee xhx ese dxi eie xhx xBx", {1303, 1304, 1334, 21312}}}},
      {{.list = StoryEp3, .number = 62010, .name = "The Red Autumn", .stage = "LavaCave"},
       {{6201001, "Ash on the Fields", 41, 20, "hei sxe xix eee -d- xhx xBx", {1503, 2105, 1503, 21518}},
        {6201002, "The Dark Pool", 44, 20, "iee xhx ese dxi eie xhx xBx", {2104, 1503, 2104, 21521}},
        {6201003, "Spears from Above", 47, 21, "eee xhx xWx hxh ise exe xhx xBx", {1511, 1504, 1511, 21541}},
        {6201004, "Thorns and Embers", 50, 21, "eie ihs exe -d- eie xhx xBx", {1505, 1511, 1503, 21531}}}},
      {{.list = StoryEp3, .number = 62020, .name = "The Shortest Day", .stage = "Coast"},
       {{6202001, "Black Waves", 53, 22, "eie hxi see xdx ehe -i- xhx xBx", {1713, 1334, 1713, 1708}},
        {6202002, "The False Harbour", 56, 23, "iee xhx ese dxi eie xhx xBx", {1713, 1102, 1713, 1720}},
        {6202003, "Ring of Lamps", 59, 23, "iei ehe xdx sxe eie i-i xhx xBx", {1713, 2109, 1713, 2109, 61720}},
        {6202004, "The Longest Night", 62, 24, "eee ihi exs xex xdx hei xhx xBx", {1713, 2107, 1124, 1713, 71720}}}},
      {{.list = StoryEp3, .number = 62030, .name = "The First Morning"}, {{6203001, "Breakfast", 62, 0, "", {}, Told}}},
      {{.list = StoryEp1, .number = 60011, .name = "The Long Winter", .stage = "Iceberg"},
       {{6001101, "Footprints", 60, 23, "hei sxe xix eee -d- xhx xBx", {9001109, 1103, 9001109, 3001114}},
        {6001102, "The Long Slope", 60, 23, "iee xhx ese dxi eie xhx xBx", {9001109, 1106, 9001109, 1041122}},
        {6001103, "Smoke", 60, 23, "eie ihs exe -d- eie xhx xBx", {9001105, 1109, 9001105, 4041118}},
        {6001104, "Under the Ice", 60, 23, "hei sxe xix eee -d- xhx xBx", {9001713, 1106, 9001713, 7001115}}}},
      {{.list = StoryEp2, .number = 61011, .name = "The Dry Summer", .stage = "Desert"},
       {{6101101, "Brown Leaves", 60, 23, "eie hxi see xdx ehe -i- xhx xBx", {9001304, 1321, 9001304, 8051329}},
        {6101102, "The Last Pond", 60, 23, "iee xhx ese dxi eie xhx xBx", {9001303, 9106, 9001303, 5031329}},
        {6101103, "Fires in the Hills", 60, 23, "eee ihi exs xex xdx hei xhx xBx", {1504, 1511, 1504, 1511, 8071519}},
        {6101104, "A Cloud of Iron", 60, 23, "iei ehe xdx sxe eie i-i xhx xBx", {9001321, 1304, 1321, 1304, 7041343}}}},
      {{.list = StoryEp3, .number = 62011, .name = "The Red Autumn", .stage = "LavaCave"},
       {{6201101, "Ash on the Fields", 60, 23, "eee ihi exs xex xdx hei xhx xBx", {1503, 1504, 1503, 1504, 2031518}},
        {6201102, "The Dark Pool", 60, 23, "iei ehe xdx sxe eie i-i xhx xBx", {9001505, 1503, 1505, 1503, 6061531}},
        {6201103, "Spears from Above", 60, 23, "eie hxi see xdx ehe -i- xhx xBx", {9001511, 9107, 9001511, 8041541}},
        {6201104, "Thorns and Embers", 60, 23, "eie xhx eee hhh xWx hxh exe xhx xBx", {9001505, 1511, 1503, 7071531}}}},
      {{.list = StoryEp2, .number = 61021, .name = "The Iron Rain", .stage = "Mine"},
       {{6102101, "Holes in the Roof", 60, 23, "iee xhx ese dxi eie xhx xBx", {9001321, 112, 9001321, 1030317}},
        {6102102, "The Cat on the Crane", 60, 23, "eie hxi see xdx ehe -i- xhx xBx", {9000501, 306, 501, 8030508}},
        {6102103, "Thunder Without Clouds", 60, 23, "eee ihi exs xex xdx hei xhx xBx", {103, 304, 103, 304, 8030111}},
        {6102104, "Night Shift", 60, 23, "eie ihs exe -d- eie xhx xBx", {9000113, 301, 9000113, 2000109}}}},
      {{.list = StoryEp3, .number = 62021, .name = "The Shortest Day", .stage = "Coast"},
       {{6202101, "Black Waves", 60, 23, "iee xhx ese dxi eie xhx xBx", {9000112, 9121, 9000112, 4030309}},
        {6202102, "The False Harbour", 60, 23, "iei ehe xdx sxe eie i-i xhx xBx", {1713, 1928, 1713, 1928, 5001705}},
        {6202103, "Ring of Lamps", 60, 23, "eee ihi exs xex xdx hei xhx xBx", {9000106, 107, 9000112, 106, 6020520}},
        {6202104, "The Longest Night", 60, 23, "eie hxi see xdx ehe -i- xhx xBx", {9000501, 1109, 9000501, 2030520}}}},
      {{.list = StoryEp1, .number = 60021, .name = "The Late Spring"},
       {{6002101, "Dripping Roofs", 60, 23, "eie ihs exe -d- eie xhx xBx", {9001101, 1104, 9001101, 4061119}},
        {6002102, "Wolves at the Gate", 60, 23, "hei sxe xix eee -d- xhx xBx", {9001105, 1106, 9001105, 6031119}},
        {6002103, "The Broken Dam", 60, 23, "eee xhx xWx hxh ise exe xhx xBx", {9001713, 1109, 9001713, 2031708}}}},
      {{.list = Urgnet, .number = 300100, .name = "The Red Tide", .stage = "LavaCave"},
       {{3001001, "Drake at the Gate", 2, 1, "i-h xBx", {1701}},
        {3001004, "Claws at Dawn", 8, 1, "i-h xBx", {2020110}},
        {3001005, "The Drake's Mother", 6, 1, "i-h xBx", {2001701}},
        {3001006, "Scales in the Ash", 14, 1, "i-h xBx", {51541}},
        {3001002, "A Guard Awakes", 4, 1, "i-h xBx", {Warden}}}},
      {{.list = Urgnet, .number = 310100, .name = "The Iron Trial"}, {{3101001, "Hit It Hard", 10, 1, "xBx", {1701}}}},
      {{.number = 50211, .name = "Chapter 1###The Lighthouse", .stage = "Coast"},
       {{5021101, "Lamps at Noon", 8, 5, "ie- xBx", {101, 1318}},
        {5021102, "The Keeper", 10, 6, "eie xBx", {1534, Warden}}}},
      {{.number = 50212, .name = "Chapter 2###Low Water", .stage = "Coast"},
       {{5021201, "Across the Sand", 12, 6, "ses xBx", {1318, 1701}}}},
      // The stories of companions, with the quest that has to be won before.
      {{.number = 70011, .name = "A Cold Hearth", .story = {1, 1, 1001001}},
       {{7001101, "Kindling", 3, 4, "i-h xBx", {101}}}},
      {{.number = 70012, .name = "Sparks", .story = {1, 2, 1001002}},
       {{7001201, "Against the Wind", 5, 4, "eie xBx", {101, 1318}}}},
      {{.number = 70013, .name = "The Burnt House", .story = {1, 3, 5021101}},
       {{7001301, "What the Fire Left", 8, 5, "ehi xBx", {1318, 1701}}}},
      {{.number = 70014, .name = "Embers", .story = {1, 4, 1001003}},
       {{7001401, "Home", 12, 6, "eie -h- xBx", {101, 1701}}}},
      {{.number = 70021, .name = "Thin Ice", .story = {2, 1, 1001001}},
       {{7002101, "Across the Lake", 3, 4, "i-h xBx", {1318}}}},
      {{.number = 70022, .name = "The Thaw", .story = {2, 2, 1002001}},
       {{7002201, "High Water", 6, 4, "eie xBx", {1318, 1534}}}},
      {{.number = 70023, .name = "Black Frost", .story = {2, 3, 1004001}},
       {{7002301, "The Long Night", 9, 5, "ehi xBx", {101, 1534}}}},
      {{.number = 70024, .name = "First Snow", .story = {2, 4, 1004002}},
       {{7002401, "Where It Began", 12, 6, "eie -h- xBx", {1334, 1113}}}},
      // What newcomers are led through.
      {{.list = TutorialQuest, .number = StandInArea::OfNewcomers, .name = "Training Ground"},
       {{1000903, "The First Day", 1, 0, "xex xex iii xex hhh xBx", {101, 101, 1102, 1318}}}}};
  // The list is static and constant, so references and addresses into it stay good after the call.
  // MakeRewardItem depends on that when it compares the addresses of quests.
  return areas;
}

// Any row will do, as the remainder brings it back to three samples: row 0 gives 10, row 4 gives
// 11 and row 5 gives 12.
CharaItemCommon MakeFoundItem(std::size_t row) {
  return MakeSample(10 + row % 3);  // medicine
}
// A chip in the first areas and for raids; otherwise what makes chips stronger, and above level 16 a rare one for the
// last quest of each area.
CharaItemCommon MakeRewardItem(uint32_t questNumber, int grownLevel) {
  // The level that divides the two sets of rules. Quests that reach it are answered inside the
  // loops; whatever is below it, or isn't in the list at all, runs through them and gets its item
  // from the rules at the end.
  constexpr int late = 17;
  // One name for every twelve levels: Quartz from 17, Gale from 29, Gloom from 41, Canopy from 53
  // and Glacier from 65 on. They have to stay in the order of the levels. A sixth name at the end
  // would begin at 77 without any other change, since the limit is taken from the size of the
  // array.
  constexpr const char* rare[]{"Quartz", "Gale", "Gloom", "Canopy", "Glacier"};
  constexpr std::pair<const char*, int> materials[]{{"Whetstone", 8}, {"Spark", 2}, {"Dawn Dust", 2}, {"Dusk Dust", 2}};
  // The number of an area may come in here too. It matches no quest, so it passes through both
  // loops and ends at the last line: 10010 gets MakeSample(0). Its grownLevel has no effect then,
  // because that is only looked at together with a quest.
  for (auto& area : StandInAreas())
    for (auto& quest : area.quests) {
      // The higher level counts, so a raid earns more as it grows but never less than its level in
      // the list. Quest 3001004 has level 8: grown to 20 it counts as 20 and is late, with the
      // default of 0 it stays at 8 and is not.
      const int level = std::max(quest.level, grownLevel);
      // This has to stand before the subtraction. Below 17 the difference would be negative,
      // become a huge std::size_t and be cut down to the last name, so that a beginner would get
      // Glacier. A quest that is found but too low doesn't end the search at once; it simply finds
      // no other match and leaves the loops.
      if (quest.number != questNumber || level < late) continue;
      // The division drops the remainder: 1007004 at level 22 gets 5 / 12 = 0 and Quartz, 1008004
      // at level 29 gets 12 / 12 = 1 and Gale, 1015004 at level 75 gets 58 / 12 = 4 and Glacier.
      // From level 77 on the result would be 5 or more, past the end of the array, and std::min
      // holds it at 4.
      const auto place = std::min(static_cast<std::size_t>(level - late) / 12, std::size(rare) - 1);
      // Addresses are compared here, so both loops have to go by reference; with copies this would
      // never be true. What counts is the place in the list, not the number: in area 300100 the
      // last quest is 3001002, although 3001006 is higher. Where an area has a single quest, that
      // one earns the rare chip, as 6203001 does with Canopy at level 62.
      if (&quest == &area.quests.back()) return MakeChip(rare[place], 1);
      // The remainder deals the materials out over an area. 1007001 leaves 1 and earns two of
      // Spark, 1007002 two of Dawn Dust, 1007003 two of Dusk Dust. Numbers that 4 divides earn
      // eight Whetstones, for example 1009004 if it weren't the last of its area, or 3001004 once
      // it has grown to level 17.
      const auto& [name, count] = materials[questNumber % std::size(materials)];
      // The chip is made only to learn its masterno and is then dropped; what the player gets is
      // the stack that MakeGoods makes with that number and count.
      return *MakeGoods(MakeChip(name, 1).masterno, count);
    }
  // The limit is a quest number, not a level: 1004001 is the first quest of Frozen Pass, and all
  // that are numbered below it belong to the first areas, to the practice yard or to newcomers.
  constexpr uint32_t firstOfLater = 1004001, millions = 1'000'000, raids = 3;
  constexpr int whetstones = 4;
  // Dividing by a million leaves the first digit of a quest number. 3001001 gives 3 and is held
  // back as a raid although it lies above the limit, while 1004001 at level 9 and 6001001 at level
  // 1 both earn the four Whetstones. The numbers of areas are all far below the limit, the highest
  // being 310100, so none of them gets in here.
  if (questNumber >= firstOfLater && questNumber / millions != raids)
    return *MakeGoods(MakeChip("Whetstone", 1).masterno, whetstones);
  // The last digit picks the sample, so 1001003 gets sample 3 and the raid 3001005 gets sample 5.
  // The result is at most 9 and so never meets the samples 10 to 12 that MakeFoundItem hands out.
  return MakeSample(questNumber % 10);
}
// Each table is filled completely in a local variable before it is handed to content. The blocks
// don't read each other's tables; what ties them together is the stage strings and the map number
// 620, which are written out more than once.
void AddQuests(StandInContent& content) {
  Contents::Text::Name::Format areas, quests;
  // The series has no entry in StandInAreas, only its chapters 50211 and 50212 do, so the loop
  // below would leave it without a name.
  AddRow<TypeInt>(areas, 50210, "The Coast");  // a series
  for (auto& area : StandInAreas()) {
    AddRow<TypeInt>(areas, area.number, area.name);
    // Quest numbers are unsigned in the list but go into these rows as int; the highest, 7002401,
    // fits with room to spare.
    for (auto& quest : area.quests) AddRow<TypeInt>(quests, static_cast<int>(quest.number), quest.name);
  }
  content.text.Add(Contents::TextID::Name_Quest_AreaName, areas).Add(Contents::TextID::Name_Quest_QuestName, quests);

  // Every stage that StandInAreas uses has a row here, including Forest, which areas get when they
  // name none. An area with a stage that is missing here would get neither a place name nor a
  // background nor a map number from this function, and nothing would report it. The spelling has
  // to be the same in both places.
  constexpr struct {
    int map;
    const char *stage, *name, *background;
  } stages[]{{210, "City", "In the city", "bg_city"},
             {310, "Forest", "In the forest", "bg_forest"},
             {320, "Iceberg", "In the ice", "bg_iceberg"},
             {330, "Ruins", "In the ruins", "bg_city_ruins"},
             {410, "Desert", "In the desert", "bg_desert"},
             {420, "Mine", "In the mine", "bg_mine"},
             {430, "Quarry", "In the quarry", "bg_desert_quarry"},
             {510, "LavaCave", "Below the fire", "bg_lava"},
             {520, "Stairs", "On the hot stairs", "bg_lava_stairs"},
             {530, "Altar", "At the altar", "bg_lava_altar"},
             {610, "Coast", "At the coast", "bg_coast"},
             {620, "Seabed", "On the sea floor", "bg_mine_seabed"},
             {710, "Island", "On the island", "bg_lava_island"}};
  Contents::Text::Name::Format places, backgrounds;
  Contents::Regulation::Map_ID::Format maps;
  // One row here becomes a row in each of three tables, all under the same stage: Mine gives the
  // place "In the mine", the background "bg_mine" and the map number 420.
  for (auto& [map, stage, name, background] : stages) {
    AddRow<TypeString>(places, stage, name);
    AddRow<TypeString>(backgrounds, stage, background);
    auto& row = maps.Information.emplace_back();
    row.Assign = stage;
    row.Number = map;
  }
  content.text.Add(Contents::TextID::Name_Quest_PlaceName, places)
      .Add(Contents::TextID::Name_QuestCounterBG, backgrounds);
  Contents::Regulation::Map_IndividualSetting::Format grounds;
  // 620 is the number of Seabed in the stages above. It is repeated here and for the fog, so a new
  // number has to be entered in all three places, or the prints and the fog stay with the old one.
  auto& wet = grounds.Information.emplace_back();  // feet leave prints on the sea floor
  wet.MapID = 620;
  wet.StageTypeAssign = "RedWaterSurface";
  Contents::Regulation::Fog_Setting::Format fogs;  // the water there is murky, on the way and in fights
  // The three rows differ in Type alone, so the water has the same colour and the same distances
  // in each kind of map. A kind without a row would get no fog from this table.
  for (const uint32_t kindOfMap : {0, 1, 2}) {
    auto& fog = fogs.Information.emplace_back();
    fog.ID = 620;
    fog.Type = kindOfMap;
    fog.ColorR = 0.27f;
    fog.ColorG = 0.4f;
    fog.ColorB = 0.62f;
    // The assignment runs from right to left: Mode becomes 1 first, and ColorA then takes its
    // value from Mode. Giving Mode another value here would change the colour as well.
    fog.ColorA = fog.Mode = 1;
    fog.StartDist = 8;
    fog.EndDist = 38;
  }
  content.regulation.Add(Contents::RegulationID::Map_ID, maps)
      .Add(Contents::RegulationID::Fog_Setting, fogs)
      .Add(Contents::RegulationID::Map_IndividualSetting, grounds);

  Contents::Regulation::PSE_RatioParameter::Format boosts;
  // All four names get the same parameters, which rise from 1 over 1.1 and 1.2 to 1.5. A boost
  // that needs values of its own can't just be added to this list; it has to be set apart in the
  // loop.
  for (auto name : {"PSE_ATTACK_UP", "PSE_DEFENSE_UP", "PSE_CP_REGENERATION_UP", "PSE_FRIEND_ATTACK_UP"}) {
    auto& row = boosts.Information.emplace_back();
    row.Assign = name;
    row.Param1 = 1;
    row.Param2 = 1.1f;
    row.Param3 = 1.2f;
    row.Param4 = 1.5f;
  }
  content.regulation.Add(Contents::RegulationID::PSE_RatioParameter, boosts);
}
