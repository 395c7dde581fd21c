#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/ui/popup_list.h"
#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Shows the figures of heroes and monsters one at a time: dragging turns them, and each button plays the
// state of its name. lordward --show ModelEditorPanel
class ModelEditorController : public UIComponent {
  public:
    static constexpr const char* PATH = "ModelEditorPanel";

    Ref<PopupList> heroModelPopupList, monsterModelPopupList;
    Ref<SceneObject> modelParentObj, dragZone, closeBtn;
    Ref<Label> nameLab;
    std::vector<Ref<SceneObject>> stateBtns;
    FIELDS(UIComponent, heroModelPopupList, monsterModelPopupList, modelParentObj, dragZone, closeBtn,
           nameLab, stateBtns)

    void OnCreate() override;

    // The figures of a folder below ModelPrefabs, in the order of their table.
    static std::vector<std::string> ModelsIn(std::string_view folder);

  private:
    void OnChangeModel(PopupList* list);
    void OnShowSkill(SceneObject* button);
};

}  // namespace lordward
