#pragma once

#include <cstdint>

#include "ui/items/item_counter.h"

namespace lordward {

// A counter with a button to get more. For stamina it also tells when it will have grown back.
class ConsumablesCtrl : public ItemCounter {
  public:
    Ref<SceneObject> mAddGo;
    Ref<SceneObject> mRecoverObj;  // until the next point of stamina
    Ref<SceneObject> mDetailObj;   // shown while the button is held down
    Ref<Label> nextRecoverPpTimeLab, totalRecoverPpTimeLab, recoverTimeSpanLab;
    Ref<Label> nextRecoverPpTimeValLab, totalRecoverPpTimeValLab, recoverTimeSpanValLab;
    FIELDS(ItemCounter, mAddGo, mRecoverObj, mDetailObj, nextRecoverPpTimeLab, totalRecoverPpTimeLab,
           recoverTimeSpanLab, nextRecoverPpTimeValLab, totalRecoverPpTimeValLab, recoverTimeSpanValLab)

    void SetInfo(int itemType, float iconScale) override;

    void OnCreate() override;
    void ShowData() override;

  private:
    void OnAddBtn();
    void OnShowDetail(SceneObject* button, bool pressed);
    void ShowDetail();
    void RefreshPpRecoverTime();

    bool hasShownDetail_ = false;  // since the button was pressed
};

}  // namespace lordward
