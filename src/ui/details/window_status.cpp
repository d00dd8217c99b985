/*
 * Fills a scrollable column with the character's figures for the palette in use. Show computes one
 * PaletteStatus, works out from its link skills which figures are raised, and then writes the rows
 * from top to bottom: class and level, points, strengths, elements and costs. The helpers before
 * it turn a number into text and choose the colour: orange for raised, red for a limit that has
 * been reached. The rows are cleared at each call, so Show can be called again whenever the
 * equipment has changed.
 */
#include "ui/details/window_status.hpp"

#include <algorithm>

#include "base/rich_text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "state/global_chip.hpp"
#include "state/global_player.hpp"
#include "status/palette_status.hpp"

using namespace Contents::Text::Database;
using Definition::MagicAttribute;

namespace {
// A figure that is not raised gets no colour markup, so it keeps the colour of its label.
std::string Colored(int value, bool isRaised) {
  return isRaised ? RichText::Color(ToText(value), RichText::orange) : ToText(value);
}

// Gives the cost and its maximum as one text, such as "40/60". Orange depends on GetPalletDownCost
// being above zero, not on the cost being high.
std::string CostText() {
  const int palette = Global::player->Equipment->PaletteIndex;
  return Colored(Global::chip->GetPalletTotalCost(palette), Global::chip->GetPalletDownCost(palette) > 0) + "/" +
         ToText(Global::player->Amass.ChipCostMax);
}

// The limit is tested first, so a raised figure that has reached it is red, not orange. With a
// MaxCP of 10 and a maximum of 5 for the player, 4 gives a plain "4" if nothing raises it, 5 gives
// an orange "+5" and 10 a red "+10".
std::string CPText(const GameCalc::PaletteStatus& status, bool isRaised) {
  if (status.CP == status.MaxCP) return RichText::Color("+" + ToText(status.CP), RichText::red);
  if (!isRaised && status.CP < Global::player->PointMaximum.CP) return ToText(status.CP);
  return RichText::Color("+" + ToText(status.CP), RichText::orange);
}
}  // namespace

// The flag goes straight into PaletteStatus, so the friend's chip counts in the figures taken from
// there. The two costs at the end are read from the chip state instead and do not depend on it.
void WindowStatus::Show(bool addsFriendChip) {
  const GameCalc::PaletteStatus status(addsFriendChip);
  // Refers into status, which has to live as long as the lambda below is used.
  const auto& skills = status.effects.linkSkills;
  // Takes a pointer to a member, so that one search serves several figures. One boost above zero
  // is enough; an empty list raises nothing.
  const auto raises = [&](auto figure) {
    return std::ranges::any_of(skills.ParentChipBoostParams, [=](auto& boost) { return boost.*figure > 0; });
  };
  using Boost = GameCalc::LinkSkillEffect::ParentChipBoost;
  // Points can be raised in two ways, by the skill's own points or by a boost of the parent chips.
  // Either one colours the figure.
  const bool isHPRaised = skills.PlayerPoint.HP > 0 || raises(&Boost::AddMaxHP);
  const bool isCPRaised = skills.PlayerPoint.CP > 0 || raises(&Boost::AddBaseCP);

  const auto vessaClass = Global::player->Avatar.VessaClass;
  area_.viewport->ScrollRange = {760, 270};  // all of it can be seen
  // Line adds to what is there, so without this a second call would put its rows below the old
  // ones.
  rows_.Clear();
  rows_.Line({{"ClassName", GetName_UI_VessaClass(vessaClass), GetIdentifer_UI_VessaIcon(vessaClass)},
              {"Level", Format("Lv. {0}", Global::player->Amass.Level)}});
  rows_.Line({{"HP", Colored(status.HP, isHPRaised)}, {"CP", CPText(status, isCPRaised)}});
  rows_.Line({{"Strike", Colored(status.Status.Strike, skills.PlayerStatus.Strike > 0)},
              {"FireArm", Colored(status.Status.FireArm, skills.PlayerStatus.FireArm > 0)},
              {"Technic", Colored(status.Status.Technic, skills.PlayerStatus.Technic > 0)}});

  // The elements are collected first and handed over together, so that Lines can lay them out.
  DetailColumn::Figures elements;
  // Max is the end of the range and not an element itself. The enumeration has no increment of its
  // own, hence the way through int.
  for (auto element = MagicAttribute::Min; element < MagicAttribute::Max;
       element = static_cast<MagicAttribute>(static_cast<int>(element) + 1)) {
    // The whole number is for display only. The comparison with the limit uses the stored value,
    // so the conversion cannot make an element look full.
    const int value = To<int>(status.Attribute[element]);
    const bool isFull = status.Attribute[element] >= status.MaxAttribute[element];
    elements.push_back(
        {ToText(element),
         isFull ? RichText::Color(ToText(value), RichText::red) : Colored(value, status.IsRaised(element)),
         status.IsAttributeLimitBreak(element) ? "LimitBreak" : ""});
  }
  rows_.Lines(elements, 3);
  rows_.Line({{"ChipCost", CostText()}, {"LinkCost", ToText(GlobalChip::GetChildChipTotalLinkCost().GetTotalCost())}});
}
