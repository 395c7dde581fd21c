#pragma once

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "powers/artifacts/artifact_info.h"
#include "ui/items/item_cell.h"

namespace lordward {

// An artifact in a list: its name, its grade, and the hero who wears it.
class ArtifactListItemCtr : public Component {
  public:
    Ref<ItemCell> item;
    Ref<Label> itemName, gradeLab, attrLab;
    Ref<SceneObject> heroIconObj, selectObj;
    Ref<Sprite> heroIcon;
    FIELDS(Component, item, itemName, gradeLab, attrLab, heroIconObj, selectObj, heroIcon)

    void Init(const ArtifactInfo& artifact, SystemDelegate::StringDelegate fun);
    void SetSelectState(bool isShow) { selectObj->SetActive(isShow); }

    void OnCreate() override;

  private:
    std::string uuid_;
    SystemDelegate::StringDelegate backFun_;
};

}  // namespace lordward
