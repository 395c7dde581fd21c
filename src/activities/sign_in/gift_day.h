#pragma once

#include <string>
#include <vector>

#include "engine/ui/widgets.h"
#include "ui/items/item_cell.h"
#include "ui/items/reward.h"

namespace lordward {

// A day, or another moment, with a gift: taken, ready to be taken, missed, or still to come.
class GiftDay : public Component {
  public:
    enum State { Later, Ready, Missed, Taken };

    Ref<Sprite> ground;
    Ref<Label> titleLab;
    Ref<ItemCell> item;
    Ref<SceneObject> takenObj;
    OptionalRef<Label> nameLab, claimLab;
    OptionalRef<SceneObject> claimBtn;
    FIELDS(Component, ground, titleLab, item, takenObj, nameLab, claimLab, claimBtn)

    // Shows the first reward only; a tap on it tells what it is. The button takes the gift, or makes up for a
    // missed day. Without a button, a tap anywhere on a ready gift takes it.
    void Show(const std::string& title, const std::vector<Reward>& rewards, State state,
              Callback<void(SceneObject*)> onTake);
};

}  // namespace lordward
