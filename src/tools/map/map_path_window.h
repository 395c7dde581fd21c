#pragma once

#include <string>

#include "engine/ui/popup_list.h"
#include "engine/ui/widgets.h"

namespace lordward {

// All paths of a list as buttons. The window stays open after a choice, so that the designer can look at one
// path after the other; a touch beside it closes it.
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
