#pragma once

#include <string>

#include "engine/ui/popup_list.h"
#include "engine/ui/widgets.h"

namespace lordward {

// All paths of a list as buttons that stay, to look at one after the other. A touch beside them closes it.
class MapPathWindow : public Component {
  public:
    Ref<PopupList> pathPopup;
    Ref<SceneObject> pathBtn, allPathObj;
    Ref<Label> pathBtnLab;  // the chosen path
    Ref<Grid> pathIndexGrid;
    Ref<Button> pathIndexItem;
    FIELDS(Component, pathPopup, pathBtn, allPathObj, pathBtnLab, pathIndexGrid, pathIndexItem)

    void OnCreate() override;

  private:
    void Fill();
    void Choose(const SceneObject* button);
};

}  // namespace lordward
