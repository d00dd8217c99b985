/*
 * Lists the camera type and fixation time by enemy number and form; a form of -1 serves those
 * without a row of their own, so 1708 has 3 in form 3 and 0 otherwise.
 */
#include "enemies/enemy_maker.hpp"

// clang-format off
namespace EnemyMaker {

using Camera = BattleCam::CameraType;
const std::initializer_list<CameraSetting> Cameras{
    {316, -1, Camera::B, 0},
    {317, -1, Camera::B, 0},
    {520, 1, Camera::A, 8.33f},
    {520, 2, Camera::A, 8.33f},
    {1119, 3, Camera::A, 3},
    {1119, 4, Camera::A, 3},
    {1328, -1, Camera::B, 0},
    {1329, -1, Camera::B, 0},
    {1329, 3, Camera::B, 3},
    {1338, -1, Camera::B, 0},
    {1531, 6, Camera::A, 3},
    {1531, 7, Camera::A, 3},
    {1531, 8, Camera::A, 3},
    {1541, 3, Camera::A, 3},
    {1541, 4, Camera::A, 3},
    {1707, -1, Camera::B, 0},
    {1708, -1, Camera::B, 0},
    {1708, 3, Camera::B, 3},
    {1720, 6, Camera::A, 3},
    {1720, 7, Camera::A, 3},
};

}  // namespace EnemyMaker
