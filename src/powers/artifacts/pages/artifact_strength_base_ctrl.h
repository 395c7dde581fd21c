#pragma once

#include "engine/ui/widgets.h"
#include "powers/artifacts/artifact_amulet_item.h"
#include "powers/artifacts/artifact_attr_list.h"
#include "powers/artifacts/pages/artifact_page.h"

namespace lordward {

// Changes the level with an amulet alone: to a certain level, or at random. There is a page for each kind of
// amulet.
class ArtifactStrengthBaseCtrl : public ArtifactPage {
  public:
    int amuletType = ArtifactAmuletType::StrengthLev;
    Ref<Grid> amuletGrid;
    Ref<ArtifactAmuletItem> amuletItem;
    Ref<ScrollView> amuletView;
    Ref<SceneObject> noAmuletObj, strengthBtn, helpBtn;
    Ref<ArtifactAttrList> attrs;
    FIELDS(ArtifactPage, amuletType, amuletGrid, amuletItem, amuletView, noAmuletObj, strengthBtn, helpBtn,
           attrs)

    void OnCreate() override;
    void Refresh() override;

  private:
    void ShowAmulets(const ArtifactInfo& artifact);
    void ShowPreview(const ArtifactInfo& artifact);
    void OnSelectAmulet(int id);
    void OnStrength();

    std::vector<Ref<ArtifactAmuletItem>> items_;
    int curAmuletId_ = 0;  // 0: none
};

}  // namespace lordward
