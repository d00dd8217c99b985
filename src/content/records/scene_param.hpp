/*
 * Describes the lighting and cameras of a map as plain records, with SceneParam tying one shared
 * light to a list of cameras held by value.
 */
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "records/fields.hpp"

// Light and cameras of a map.

struct LightParam {
  float RotationX = 0, RotationY = 0, RotationZ = 0, AmbientR = 0, AmbientG = 0, AmbientB = 0;
  float DiffuseR = 0, DiffuseG = 0, DiffuseB = 0, Intensity = 0, AmbientIntensity = 0;
  FIELDS(LightParam, NoBase, RotationX, RotationY, RotationZ, AmbientR, AmbientG, AmbientB, DiffuseR, DiffuseG,
         DiffuseB, Intensity, AmbientIntensity)
};

struct CameraParam {
  bool Enable = false;
  std::string Name;
  float PositionX = 0, PositionY = 0, PositionZ = 0, RotationX = 0, RotationY = 0, RotationZ = 0;
  FIELDS(CameraParam, NoBase, Enable, Name, PositionX, PositionY, PositionZ, RotationX, RotationY, RotationZ)
};

struct SceneParam {
  // The leading :: is needed because the member has the name of its type; the Ref starts out null.
  Ref<::LightParam> LightParam;
  std::vector<CameraParam> CameraParamList;
  FIELDS(SceneParam, NoBase, LightParam, CameraParamList)
};
