#pragma once

#include "engine/ui/widgets.h"
#include "powers/artifacts/artifact_attr_list.h"
#include "powers/artifacts/pages/artifact_page.h"

namespace lordward {

// The present effects of an artifact, and buttons to change it or take it off.
class ArtifactPageInfo : public ArtifactPage {
  public:
    Ref<ArtifactAttrList> attrs;
    Ref<SceneObject> changeBtn, offEquipBtn;
    FIELDS(ArtifactPage, attrs, changeBtn, offEquipBtn)

    void OnCreate() override;
    void Refresh() override;
    void HideButtons();

  private:
    void OnChange();
    void OnOffEquip();
};

}  // namespace lordward
