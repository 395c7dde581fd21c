#pragma once

#include <string>

#include "engine/ui/widgets.h"
#include "powers/artifacts/artifact_attr_list.h"
#include "ui/items/item_cell.h"

namespace lordward {

// All about an artifact, beside the bag: what it gives, and the ways to wear, strengthen and take it apart.
class ArtifactInfoTips : public Component {
  public:
    static constexpr const char* PATH = "ArtifactInfoPanel";

    Ref<ItemCell> item;
    Ref<Label> nameLab, gradeLab, exclusiveHero;
    Ref<ArtifactAttrList> attrs;
    Ref<SceneObject> equipBtn, forgeBtn, decomposeBtn;
    FIELDS(Component, item, nameLab, gradeLab, exclusiveHero, attrs, equipBtn, forgeBtn, decomposeBtn)

    void Init(const ArtifactInfo& artifact);

    void OnCreate() override;

  private:
    void OnEquip();

    std::string uuid_;
};

}  // namespace lordward
