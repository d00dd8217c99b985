/*
 * Hands the light, camera and scene records to RECORDS.
 */
#include "content/records/scene_param.hpp"

#include "records/tables.hpp"

RECORDS(LightParam, CameraParam, SceneParam)
