#pragma once

#include <cstdint>

#include "ui/items/item_counter.h"

namespace lordward {

// The counter of an item, with a button to get more. For stamina it also shows when all of it will have grown
// back.
class ConsumablesCtrl : public ItemCounter {
  public:
    Ref<SceneObject> mAddGo;
    Ref<SceneObject> mRecoverObj;  // the time until the next point of stamina
    Ref<SceneObject> mDetailObj;   // details about stamina, shown while the button is held down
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

    bool hasShownDetail_ = false;  // since the button was last pressed
};

}  // namespace lordward
