#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "records/fields.hpp"

// Shapes of bodies and faces.

struct FigureNode {
  std::string Name;
  float sx = 0;  // scale, z up
  float sy = 0, sz = 0;
  float rx = 0;  // rotation as a quaternion, z up
  float ry = 0, rz = 0, rw = 0;
  FIELDS(FigureNode, NoBase, Name, sx, sy, sz, rx, ry, rz, rw)
};

struct FigureType {
  std::string Name;
  std::vector<FigureNode> NodeList;
  FIELDS(FigureType, NoBase, Name, NodeList)
};

struct FigureRoot {
  std::vector<FigureType> FigureTypeList;  // base stance, then each slider axis: low, high
  FIELDS(FigureRoot, NoBase, FigureTypeList)
};
