#pragma once

#include <vector>

#include "config/row_ref.h"
#include "engine/core/signal.h"
#include "engine/ui/input.h"
#include "engine/ui/widgets.h"
#include "net/ask.h"
#include "ui/controls/cost_row.h"

class HolyDeviceEntity;

namespace lordward {

// Purifies a hallow many times at once. The player chooses how often, and which attribute counts for the best
// result.
class HallowBatch : public Component {
  public:
    Ref<SceneObject> minBtn, maxBtn, reduceBtn, addBtn, cancelBtn, confirmBtn;
    Ref<Input> countInput;
    Ref<CostRow> costs;
    std::vector<Ref<Toggle>> targets;
    std::vector<Ref<Label>> targetLabs;
    FIELDS(Component, minBtn, maxBtn, reduceBtn, addBtn, cancelBtn, confirmBtn, countInput, costs, targets,
           targetLabs)

    void Open(const HolyDeviceEntity& hallow);

    // onCancel: the player goes back; onResult: there is a result.
    Signal<> onCancel;
    Signal<const JsonValue&> onResult;

    void OnCreate() override;

  private:
    // How often the player's material is enough.
    int Affordable() const;
    // How often the player can purify at once: by the settings, and by the material.
    int Most() const;
    void SetCount(int count);
    void ShowCost(int count);
    // The number in the field, within the limits.
    int Typed() const;
    int Target() const;
    void OnConfirm();

    RowRef<HolyDeviceEntity> hallow_;
    int count_ = 1;
};

}  // namespace lordward
