/*
 * Makes the sale rules' SettingType available as a member of a component.
 */
#pragma once
#include "definitions/auto_sale.hpp"
#include "engine/scene_object.hpp"

class AutoSaleSettingWindow : public Component {
 public:
  using SettingType = Definition::AutoSale::SettingType;
};
