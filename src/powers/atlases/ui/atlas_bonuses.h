// What positions of a star atlas give, gathered and listed.
#pragma once

#include "engine/ui/widgets.h"
#include "ui/controls/property_ctr.h"
#include "ui/display/attribute_sum.h"

class StarPositionEntity;

namespace lordward {

struct AtlasBonuses {
    AttributeSum heroes, lord;

    void Add(const StarPositionEntity& position);
    // Those of the lord follow, unless the heroes gain the same attribute. Tells whether there is any.
    bool Show(const Ref<Grid>& grid, const Ref<PropertyCtr>& original) const;
};

}  // namespace lordward
