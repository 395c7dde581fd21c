#pragma once

#include <map>
#include <vector>

#include "config/row_ref.h"
#include "engine/core/signal.h"
#include "engine/ui/widgets.h"
#include "powers/hallows/hallow_batch.h"
#include "ui/controls/cost_row.h"

class HolyDeviceEntity;

namespace lordward {

struct HolyDeviceInfo;

// Changes the attributes of a hallow. The result of plain purifying counts at once; that of deep purifying,
// or the best of many, waits until the player keeps or discards it.
class HallowPurify : public Component {
  public:
    Ref<SceneObject> plainObj, batchObj, resultObj;
    Ref<SceneObject> normalBtn, normalGray, superBtn, batchBtn, saveBtn, unSaveBtn;
    Ref<CostRow> normalCosts, superCosts;
    Ref<Label> countLab, swordValue, successLab;
    Ref<HallowBatch> batch;
    FIELDS(Component, plainObj, batchObj, resultObj, normalBtn, normalGray, superBtn, batchBtn, saveBtn,
           unSaveBtn, normalCosts, superCosts, countLab, swordValue, successLab, batch)

    // Shows a hallow. A result that waits is forgotten.
    void Show(const HolyDeviceEntity& hallow);
    void ShowCosts();
    // Calls `next` at once, or asks the player first when a good result would be lost.
    void Leave(SystemDelegate::VoidDelegate next);

    // Fired when the hallow has changed, and when a result begins or ends to wait.
    Signal<> onChange;
    // The attributes of the waiting result; empty when there is none.
    const std::map<int, float>& Offered() const { return offered_; }

    void OnCreate() override;

  private:
    enum class View { Plain, Batch, Result };

    void SetView(View view);
    const HolyDeviceInfo* Hallow() const;
    void OnNormal();
    void OnSuper();
    void Offer(const JsonValue& reply);
    void Apply(int code);

    RowRef<HolyDeviceEntity> row_;
    std::map<int, float> offered_;
    int resultSword_ = 0;
};

}  // namespace lordward
