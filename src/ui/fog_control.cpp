/*
 * Turns a row of the fog database into the engine's current fog.
 */
#include "ui/fog_control.hpp"

#include "content/regulation_database.hpp"
#include "engine/render.hpp"

void FogControl::SetFog(uint32_t id, uint32_t type) {
  auto row = Contents::Regulation::Database::GetInformation_Fog(id, type);
  // Cleared before the row is checked, so a missing one can't leave the previous map's fog behind.
  ResetFog();
  if (row)
    Fog::Current() = {{row->ColorR, row->ColorG, row->ColorB, row->ColorA},
                      static_cast<Fog::Mode>(row->Mode),
                      row->Density,
                      row->StartDist,
                      row->EndDist};
}

void FogControl::ResetFog() { Fog::Current().reset(); }
