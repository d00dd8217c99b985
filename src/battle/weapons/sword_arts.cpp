#include <algorithm>

#include "battle/weapons/photon_art.hpp"
#include "content/records/regulation_photon_art.hpp"

namespace {

// Four slashes all around and a last one that reaches further.
struct RoundSlash : PhotonArt {
  Fan slash{9, 4.5f, 140}, finish{11, 5.5f, 70};
  float knockBack = 0.5f;

  void OnTune() override {
    auto row = Tuning<Contents::Regulation::PA_IndividualSetting_Sword05::Information>();
    if (!row) return;
    slash = {row->FanShapedPillarRadius_PA5, row->FanShapedPillarHeight_PA5, row->FanShapedPillarAngle_PA5};
    finish = {row->FanShapedPillarRadius_PA5Finish, row->FanShapedPillarHeight_PA5Finish,
              row->FanShapedPillarAngle_PA5Finish};
    knockBack = row->KnockBackRate;
  }

  void OnEvent(std::string_view event, int number) override {
    static constexpr const char* locus[]{"Sword_PA05_Locus01", "Sword_PA05_Locus02", "Sword_PA05_Locus03"};
    if (event == "Start") blade = Loop("Sword_PA05_Blade", "RWeapon");
    if (event == "Slash") OneShot(locus[std::clamp(number, 1, 3) - 1]);
  }

  Sequence Run() override {
    while (!Take("Start")) co_await NextStep;
    for (; !Take("End"); co_await NextStep) {
      if (!IsHitWindowOpen()) continue;
      int moment = HitMoment();
      Hit(moment == 5 ? ID::Sword_PA5FinishA : ID::Sword_PA5LA, moment <= 2 ? slash : finish,
          {.mark = BattleUtility::eHitmarkType::eSlash, .knockBack = knockBack});
    }
  }

  Running blade;
};

}  // namespace

PHOTON_ART(PA_Sword3, RoundSlash)
