#pragma once

#include "engine/ui/widgets.h"
#include "powers/artifacts/artifact_attr_list.h"
#include "powers/artifacts/pages/artifact_page.h"
#include "ui/controls/chance_ring.h"
#include "ui/controls/cost_row.h"
#include "ui/items/item_cell.h"

namespace lordward {

// Raises the level by one, for a point and material. Strengthening can fail; charms raise the chance, an
// amulet keeps the level.
class ArtifactPageStrength : public ArtifactPage {
  public:
    Ref<ChanceRing> ring;
    Ref<ArtifactAttrList> attrs;
    Ref<CostRow> costs;
    Ref<SceneObject> strengthBtn, buyPointBtn, helpBtn;
    Ref<Label> failLab, pointLab, recoveryLab;
    Ref<SceneObject> tickObj, tickMark;  // the box for charms, and its tick
    Ref<Label> tickNumLab;
    Ref<SceneObject> amuletObj, amuletEmpty;
    Ref<ItemCell> amulet;
    FIELDS(ArtifactPage, ring, attrs, costs, strengthBtn, buyPointBtn, helpBtn, failLab, pointLab,
           recoveryLab, tickObj, tickMark, tickNumLab, amuletObj, amuletEmpty, amulet)

    void OnCreate() override;
    void OnShow() override;
    void Refresh() override;

  private:
    void ShowAttrs(const ArtifactInfo& artifact);
    void ShowChance();
    void ShowPoints();
    void ShowAmulet();
    void Tick();
    void OnStrengthBtn();
    void OnStrength();
    void OnStrengthened(const ArtifactInfo& old, const ArtifactInfo& now);
    void OnBuyPoint();
    void BuyPoint(bool askAgain);
    void OnUseTick();
    void OnSelectAmulet();

    int curAmuletId_ = 0;  // 0: none
    bool isUseTick_ = false;
    bool isAskingForPoints_ = false;
};

}  // namespace lordward
