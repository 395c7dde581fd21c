#pragma once

#include <vector>

#include "engine/ui/widgets.h"

namespace lordward {

// A page of an explanation. Its texts have the page's number in their keys; page -1 has none.
class ShowExplainItem : public Component {
  public:
    int index = -1;
    OptionalRef<Label> title, tip, leftLab, rightLab;
    std::vector<OptionalRef<Label>> descList;
    FIELDS(Component, index, title, tip, leftLab, rightLab, descList)

    void OnStart() override;
};

}  // namespace lordward
