#pragma once

#include "engine/ui/widgets.h"
#include "powers/artifacts/artifact_attr_list.h"
#include "powers/artifacts/pages/artifact_page.h"

namespace lordward {

// All that the artifact gives now, and the ways to another one.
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
