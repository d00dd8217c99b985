#include "ui/details/window_status.hpp"

#include <algorithm>

#include "base/rich_text.hpp"
#include "content/text_database.hpp"
#include "framework/app/global.hpp"
#include "state/global_chip.hpp"
#include "state/global_player.hpp"
#include "status/palette_status.hpp"

namespace {
std::string Colored(const std::string& text, bool isRaised) {
  return isRaised ? RichText::Color(text, RichText::orange) : text;
}
}  // namespace

void WindowStatus::Show(bool addsFriendChip) {
  const GameCalc::PaletteStatus status(addsFriendChip);
  const auto& skills = status.effects.linkSkills;
  const auto& player = *Global::player;
  const auto raises = [&](auto figure) { return std::ranges::any_of(skills.ParentChipBoostParams, figure); };

  const auto vessaClass = player.Avatar.VessaClass;
  classIcon_->SetIdentifier(Contents::Text::Database::GetIdentifer_UI_VessaIcon(vessaClass));
  className_->text = Contents::Text::Database::GetName_UI_VessaClass(vessaClass);
  level_->text = Format("Lv. {0,3}", player.Amass.Level);

  const int palette = player.Equipment->PaletteIndex;
  chipCost_->text =
      Colored(ToText(Global::chip->GetPalletTotalCost(palette)), Global::chip->GetPalletDownCost(palette) > 0) + "/" +
      ToText(player.Amass.ChipCostMax);
  childChipCost_->text = ToText(GlobalChip::GetChildChipTotalLinkCost().GetTotalCost());

  strike_->text = Colored(ToText(status.Status.Strike), skills.PlayerStatus.Strike > 0);
  fireArm_->text = Colored(ToText(status.Status.FireArm), skills.PlayerStatus.FireArm > 0);
  technic_->text = Colored(ToText(status.Status.Technic), skills.PlayerStatus.Technic > 0);
  hp_->text =
      Colored(ToText(status.HP), skills.PlayerPoint.HP > 0 || raises([](auto& boost) { return boost.AddMaxHP > 0; }));
  const bool isRaised = status.CP >= player.PointMaximum.CP || skills.PlayerPoint.CP > 0 ||
                        raises([](auto& boost) { return boost.AddBaseCP > 0; });
  cp_->text = status.CP == status.MaxCP ? RichText::Color("+" + ToText(status.CP), RichText::red)
              : isRaised                ? RichText::Color("+" + ToText(status.CP), RichText::orange)
                                        : ToText(status.CP);

  for (std::size_t i = 0; i < std::size(elements_); ++i) {
    const auto element = static_cast<Definition::MagicAttribute>(i);
    const std::string text = ToText(To<int>(status.Attribute[element]));
    elements_[i]->text = status.Attribute[element] >= status.MaxAttribute[element]
                             ? RichText::Color(text, RichText::red)
                             : Colored(text, status.IsRaised(element));
    limitBreaks_[i]->object->SetActive(status.IsAttributeLimitBreak(element));
  }
}
