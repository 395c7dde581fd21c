// The attributes that positions of a star atlas give, added up and listed.
#pragma once

#include "engine/ui/widgets.h"
#include "ui/controls/property_ctr.h"
#include "ui/display/attribute_sum.h"

class StarPositionEntity;

namespace lordward {

struct AtlasBonuses {
    AttributeSum heroes, lord;

    void Add(const StarPositionEntity& position);
    // Lists the heroes' attributes, then those of the lord that the heroes don't gain. Tells whether there
    // are any.
    bool Show(const Ref<Grid>& grid, const Ref<PropertyCtr>& original) const;
};

}  // namespace lordward
