#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "ui/controls/box_item_controller.h"
#include "ui/items/reward.h"

namespace lordward {

struct ScoreBox {
    int id = 0;
    int target = 0;
    bool isTaken = false;
    std::vector<Reward> rewards;
};

// A score on a bar, and the boxes along it that open at their scores; the last box stands at its end. A box
// that can't be opened yet shows what is in it. The panel with the bar sends the requests, and shows the bar
// again.
class ScoreBar : public Component {
  public:
    Ref<Slider> slider;
    Ref<BoxItemController> box;
    Ref<SceneObject> boxParent;  // stands at the start of the bar
    Ref<Label> scoreLab, scoreVal;
    FIELDS(Component, slider, box, boxParent, scoreLab, scoreVal)

    void Show(const std::string& caption, int score, std::vector<ScoreBox> boxes, Callback<void(int)> onTake);

  private:
    void OnBox(int id);

    std::vector<ScoreBox> boxes_;
    int score_ = 0;
    Callback<void(int)> onTake_;
};

}  // namespace lordward
