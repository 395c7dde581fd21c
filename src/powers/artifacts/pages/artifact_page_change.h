#pragma once

#include "engine/ui/widgets.h"
#include "powers/artifacts/artifact_attr_list.h"
#include "powers/artifacts/pages/artifact_page.h"
#include "ui/controls/cost_row.h"

namespace lordward {

// Draws the talents anew. The new ones wait beside the old until the player keeps or discards them.
class ArtifactPageChange : public ArtifactPage {
  public:
    Ref<ArtifactAttrList> attrs;
    Ref<CostRow> costs;
    Ref<SceneObject> changeObj, changeBtn, saveObj, saveBtn, unSaveBtn, helpBtn;
    FIELDS(ArtifactPage, attrs, costs, changeObj, changeBtn, saveObj, saveBtn, unSaveBtn, helpBtn)

    void OnCreate() override;
    void OnOpen() override;
    void Refresh() override;

  private:
    void ShowBoth(const ArtifactInfo& artifact);
    void OnChangeBtn();
    void SendSaveStatus(int isKept);
};

}  // namespace lordward
