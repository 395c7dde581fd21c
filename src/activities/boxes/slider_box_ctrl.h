#pragma once

#include <string>
#include <vector>

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "ui/controls/box_item_controller.h"

namespace lordward {

// A score on a bar, and the boxes along it that open at their scores. The bar itself asks for their rewards.
class SliderBoxCtrl : public Component {
  public:
    using BoxList = std::vector<const TaskScoreBoxEntity*>;
    using IsTaken = SystemDelegate::VoidBoolIntDelegate;

    int mMaxValue = 150;  // the score that fills the bar
    Ref<Slider> slider;
    Ref<BoxItemController> box;
    Ref<SceneObject> boxParent;  // stands at the start of the bar
    Ref<Label> scoreLab, scoreVal;
    FIELDS(Component, mMaxValue, slider, box, boxParent, scoreLab, scoreVal)

    // Takes an open box, for boxes that the request of the tasks doesn't take.
    SystemDelegate::IntDelegate onTake;

    void InitBoxs(const BoxList& boxes, int score, IsTaken isTaken, const std::string& caption);
    // The new score shows after RefreshBox.
    void UpdateScore(int score) { score_ = score; }
    void RefreshBox();

  private:
    int StateOf(const TaskScoreBoxEntity& row) const;
    void OnClickBox(int id);
    void OnFail(int id, const JsonValue& reply);

    std::vector<Ref<BoxItemController>> boxes_;
    int score_ = 0;
    IsTaken isTaken_;
};

}  // namespace lordward
