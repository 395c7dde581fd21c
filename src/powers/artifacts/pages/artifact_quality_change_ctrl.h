#pragma once

#include "engine/ui/widgets.h"
#include "powers/artifacts/artifact_attr_list.h"
#include "powers/artifacts/pages/artifact_page.h"
#include "ui/controls/cost_row.h"

namespace lordward {

// Draws a new grade for an artifact that belongs to one hero.
class ArtifactQualityChangeCtrl : public ArtifactPage {
  public:
    Ref<ArtifactAttrList> grades;
    Ref<CostRow> costs;
    Ref<SceneObject> changeBtn, helpBtn;
    Ref<Label> noteLab;
    FIELDS(ArtifactPage, grades, costs, changeBtn, helpBtn, noteLab)

    void OnCreate() override;
    void Refresh() override;

  private:
    void OnChangeBtn();
    void Change();
};

}  // namespace lordward
