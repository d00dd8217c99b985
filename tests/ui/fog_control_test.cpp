/*
 * Deploys a table with a single fog row and checks that FogControl makes it the current fog when
 * map and type both match.
 */
#include "ui/fog_control.hpp"

#include <gtest/gtest.h>

#include "content/content_file.hpp"
#include "content/records/regulation_quest.hpp"
#include "engine/engine.hpp"
#include "engine/render.hpp"

using Contents::RegulationID;

TEST(FogControlTest, TakesTheFogOfAMap) {
  Engine engine;
  Contents::Regulation::Fog_Setting::Format table;
  auto& row = table.Information.emplace_back();
  row.ID = 7;
  row.Type = 2;
  row.ColorG = 0.5f;
  row.EndDist = 80;
  ContentFile<RegulationID>().Add(RegulationID::Fog_Setting, table).Deploy();
  FogControl::SetFog(7, 2);
  ASSERT_TRUE(Fog::Current());
  EXPECT_EQ(Fog::Current()->color.g, 0.5f);
  EXPECT_EQ(Fog::Current()->endDistance, 80);
  // No row has type 3, so the fog of the call before must go instead of staying.
  FogControl::SetFog(7, 3);
  EXPECT_FALSE(Fog::Current());
  Contents::General::Database::Of(Contents::ContentsID::Regulation).Release();
}
