#pragma once
#include "resources/resource_ware_house.hpp"

class ResourceDownloader : public ResourceWareHouse {};
