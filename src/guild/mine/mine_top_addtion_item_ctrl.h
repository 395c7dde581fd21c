#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

struct MineMemberNum;

// A guild that holds points of the shown page. The more points it holds there, the more each of them yields.
class MineTopAddtionItemCtrl : public Component {
  public:
    Ref<Label> nameLab, numLab, addtionLab;
    FIELDS(Component, nameLab, numLab, addtionLab)

    void SetInfo(const MineMemberNum& guild);
};

}  // namespace lordward
