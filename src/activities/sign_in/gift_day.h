#pragma once

#include <string>
#include <vector>

#include "engine/ui/widgets.h"
#include "ui/items/item_cell.h"
#include "ui/items/reward.h"

namespace lordward {

// A day, or another moment, that brings a gift: taken, there to be taken, missed, or still to come.
class GiftDay : public Component {
  public:
    enum State { Later, Ready, Missed, Taken };

    Ref<Sprite> ground;
    Ref<Label> titleLab, noteLab;
    Ref<ItemCell> item;
    Ref<SceneObject> takenObj;
    FIELDS(Component, ground, titleLab, noteLab, item, takenObj)

    // Only the first reward is shown. The tap counts for what can be taken or made up for; every other one
    // tells about the gift.
    void Show(const std::string& title, const std::vector<Reward>& rewards, State state,
              Callback<void(SceneObject*)> onTake);
    void SetNote(const std::string& text) { noteLab->SetText(text); }
};

}  // namespace lordward
