/*
 * Holds the mags' figures as converted from the server's messages, counts their energy down
 * between messages and works out the colour each is drawn in. SetMags starts the count, and
 * UpdateMagEnergy takes off the seconds since then and moves the start on.
 */
#include "state/global_mag.hpp"

#include <algorithm>

#include "character/color_picker.hpp"
#include "definitions/global.hpp"
#include "model/item/costume.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"

using namespace MagSerializer::MagInformation;

namespace {
GlobalMag::Mag Setup(const MagParam& mag) {
  return {SetupParameterPersonal(mag), SetupParameterAmass(mag), SetupParameterAction(mag)};
}

Color ToColor(const Parameter::Player::ColorIndexer& color) {
  return {static_cast<float>(color.X) / 255, static_cast<float>(color.Y) / 255, static_cast<float>(color.Z) / 255, 1};
}
}  // namespace

void GlobalMag::SetMags(const std::vector<MagParam>& mags) {
  Mags.clear();
  startTime = DateTime::UtcNow();
  for (auto& mag : mags) Mags.push_back(Setup(mag));
}

void GlobalMag::CheckGiveFoodMagResponse(int magID, const MagParam& mag) {
  if (magID < 0 || magID >= std::ssize(Mags)) return;
  // The list gets the new figures and BeforeFood the old ones in one step.
  BeforeFood = std::exchange(Mags[static_cast<std::size_t>(magID)], Setup(mag));
  ++BeforeFood.Amass.Energy;
}

// What exceeds whole seconds is dropped.
void GlobalMag::UpdateMagEnergy() {
  const auto seconds = (DateTime::UtcNow() - startTime).ticks / TimeSpan::TicksPerSecond;
  // Below a full second the start time stays, so that short frames add up; moving it each time
  // would keep the energy from ever falling.
  if (seconds < 1) return;
  for (auto& mag : Mags) mag.Amass.Energy = static_cast<int>(std::max<int64_t>(mag.Amass.Energy - seconds, 0));
  startTime = DateTime::UtcNow();
}

Color GlobalMag::GetMagColor(int magID) const {
  if (magID < 0 || magID >= std::ssize(Mags)) return ToColor(magOuterColor);
  const auto& mag = Mags[static_cast<std::size_t>(magID)].Personal;
  // For example, 0x80FF4000 gives alpha 128, red 255, green 64 and blue 0.
  if (mag.IsColorFlg && mag.ColorPickerX == -1) {  // packed: alpha, red, green, blue
    const auto byte = [&](int shift) { return static_cast<uint8_t>(mag.ColorPickerY >> shift); };
    return Color32{byte(16), byte(8), byte(0), byte(24)}.ToColor();
  }
  if (mag.IsColorFlg)
    return ColorPicker::CalcRGB({mag.ColorPickerX, mag.ColorPickerY, mag.ColorSaturation}, ColorPicker::eBody);

  const int64_t body = Global::player->Equipment->PartsBody.ItemNO;
  if (body <= 0) return ToColor(magSetWearAssign >= 100000 ? magSetWearColor : magOuterColor);
  const auto worn = Global::item->Item(body);
  if (std::dynamic_pointer_cast<Parameter::Item::Parts::BaseData>(worn))
    return ToColor(Global::player->Avatar.MainColor);
  // Neither parts nor a costume, or an item that is not found, ends with the outer colour.
  auto costume = std::dynamic_pointer_cast<Parameter::Item::Costume::BaseData>(worn);
  return costume ? costume->Dynamic.color : ToColor(magOuterColor);
}

const char* GlobalMag::GetAssginSAA(int superAutoAction) {
  constexpr const char* keys[]{"None", "mag_Basher", "mag_VulcanCannon", "mag_TechCharger", "mag_Reflector"};
  // Numbers outside 1 to 4 share the key at place 0.
  return keys[superAutoAction >= 1 && superAutoAction <= 4 ? superAutoAction : 0];
}
