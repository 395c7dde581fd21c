#pragma once

#include "config/row_ref.h"
#include "engine/core/signal.h"
#include "engine/ui/widgets.h"
#include "ui/controls/cost_row.h"
#include "ui/controls/count_chooser.h"
#include "ui/items/item_cell.h"

class EmblemEntity;

namespace lordward {

// Changes the chosen emblem. The box is empty while no emblem is chosen, or while the player has too few of
// it.
class EmblemBox : public Component {
  public:
    Ref<SceneObject> emptyObj, contentObj, confirmBtn;
    Ref<ItemCell> source, target;
    Ref<CountChooser> count;
    FIELDS(Component, emptyObj, contentObj, confirmBtn, source, target, count)

    // Shows an emblem. Choices that the player has made for the same emblem stay.
    virtual void SetInfo(const EmblemEntity* emblem) = 0;
    // Fired when the emblem has been changed.
    Signal<> onDone;

  protected:
    void ShowContent(bool isShown);
    void Tell(const char* key);

    RowRef<EmblemEntity> emblem_;
};

// Makes a better emblem of several equal ones.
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

// Changes an emblem into one of another kind, for a price.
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
