/*
 * Joins the content groups under their common root: RECORDS takes the content file's own types,
 * and KINDS names the root with the groups' bases behind it.
 */
#include "content/records/general.hpp"

#include "content/records/asset_bundle.hpp"
#include "content/records/model_assign.hpp"
#include "content/records/regulation.hpp"
#include "content/records/story.hpp"
#include "content/records/text.hpp"
#include "records/tables.hpp"

using namespace Contents;

// Both KINDS lists keep one order, so a group's row and table share a position: Regulation is the
// third entry in each.
RECORDS(General::Information, General::Format)
KINDS(DependenceRoot::Information, AssetBundle::Base::Information, Regulation::Base::Information,
      ModelAssign::Base::Information, Text::Base::Information, Story::Base::Information, General::Information)
KINDS(DependenceRoot::Format, AssetBundle::Base::Format, Regulation::Base::Format, ModelAssign::Base::Format,
      Text::Base::Format, Story::Base::Format, General::Format)
