#pragma once

#include "engine/ui/widgets.h"
#include "powers/artifacts/artifact_attr_list.h"
#include "powers/artifacts/pages/artifact_page.h"
#include "ui/controls/cost_row.h"

namespace lordward {

// Stars for an artifact that belongs to one hero: each raises its attributes, and some bring a bonus.
class ArtifactStartCtrl : public ArtifactPage {
  public:
    Ref<SceneObject> contentObj, starBtn;
    Ref<Label> notExclusiveLab, curStarValueLab, nextStarValueLab, curAddValueLab, nextAddValueLab, noteLab;
    Ref<ArtifactAttrList> attrs;
    Ref<CostRow> costs;
    FIELDS(ArtifactPage, contentObj, starBtn, notExclusiveLab, curStarValueLab, nextStarValueLab,
           curAddValueLab, nextAddValueLab, noteLab, attrs, costs)

    void OnCreate() override;
    void Refresh() override;

  private:
    void ShowStars(const ArtifactInfo& artifact, const ArtifactStarEntity& next);
    void OnStar();
};

}  // namespace lordward
