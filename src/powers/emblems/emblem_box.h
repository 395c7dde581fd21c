#pragma once

#include "config/row_ref.h"
#include "engine/core/signal.h"
#include "engine/ui/widgets.h"
#include "ui/controls/cost_row.h"
#include "ui/controls/count_chooser.h"
#include "ui/items/item_cell.h"

class EmblemEntity;

namespace lordward {

// What is done with the emblem that is chosen. It is empty while none is, or too few of them are there.
class EmblemBox : public Component {
  public:
    Ref<SceneObject> emptyObj, contentObj, confirmBtn;
    Ref<ItemCell> source, target;
    Ref<CountChooser> count;
    FIELDS(Component, emptyObj, contentObj, confirmBtn, source, target, count)

    // What was chosen for the same emblem stays.
    virtual void SetInfo(const EmblemEntity* emblem) = 0;
    // It has been done.
    Signal<> onDone;

  protected:
    void ShowContent(bool isShown);
    void Tell(const char* key);

    RowRef<EmblemEntity> emblem_;
};

// Several emblems become a better one.
class MainHeroSynthesisCtrl : public EmblemBox {
  public:
    Ref<Label> descLab;
    FIELDS(EmblemBox, descLab)

    void SetInfo(const EmblemEntity* emblem) override;
    void OnCreate() override;

  private:
    void ShowCount(int number);
    void OnSynthesis();
};

// An emblem becomes one of another kind, for a price.
class MainHeroChangeCtrl : public EmblemBox {
  public:
    Ref<SceneObject> targetBtn, noTargetObj, hintObj;
    Ref<CostRow> costs;
    FIELDS(EmblemBox, targetBtn, noTargetObj, hintObj, costs)

    void SetInfo(const EmblemEntity* emblem) override;
    void ChooseTarget();
    void OnCreate() override;

  private:
    void ShowCount(int number);
    void OnTarget(int emblemId);
    void OnChange();

    int targetId_ = 0;
};

}  // namespace lordward
