#pragma once

#include <string>

#include "engine/ui/widgets.h"
#include "powers/artifacts/artifact_attr_list.h"
#include "ui/items/item_cell.h"
#include "ui/panels/panel_part.h"

namespace lordward {

// All about an artifact, beside the bag: its effects, and buttons to wear it, strengthen it and take it
// apart.
class ArtifactInfoTips : public PanelPart {
  public:
    static constexpr const char* PATH = "ArtifactInfoPanel";

    Ref<ItemCell> item;
    Ref<Label> nameLab, gradeLab, exclusiveHero;
    Ref<ArtifactAttrList> attrs;
    Ref<SceneObject> equipBtn, forgeBtn, decomposeBtn;
    FIELDS(PanelPart, item, nameLab, gradeLab, exclusiveHero, attrs, equipBtn, forgeBtn, decomposeBtn)

    void Init(const ArtifactInfo& artifact, bool isShowBtn);

    void OnCreate() override;
    void ShowData() override;

  private:
    void Show(const ArtifactInfo& artifact);
    void OnEquip();

    std::string uuid_;
};

}  // namespace lordward
