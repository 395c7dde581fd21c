#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

struct HolyDeviceInfo;

// An attribute of a hallow: its value, the bonus of the hallow's level, and the change that a result would
// bring.
class HallowsLevelAddPropCtrl : public Component {
  public:
    Ref<Label> attrLab, propLab, subLab;
    FIELDS(Component, attrLab, propLab, subLab)

    void Refresh(const HolyDeviceInfo& hallow, int attribute);
    void SetChangeInfo(float change);
};

}  // namespace lordward
