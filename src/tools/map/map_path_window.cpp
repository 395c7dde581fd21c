/*
 * Mirrors a popup list as a grid of buttons, with the popup as the only holder of the choice. A
 * button just sets the popup's value, and the popup's change brings the label and the grid up to
 * date through Fill.
 */
#include "tools/map/map_path_window.h"

#include "ui/lists/cells.h"

namespace lordward {

REGISTER_COMPONENT(MapPathWindow);

void MapPathWindow::OnCreate() {
    allPathObj->SetActive(false);
    BindClick(pathBtn, Bind(this, [this] { allPathObj->SetActive(true); }));
    BindClick(allPathObj, Bind(this, [this] { allPathObj->SetActive(false); }));
    pathPopup->onChange.Add(Bind<&MapPathWindow::Fill>(this));
}

void MapPathWindow::Fill() {
    pathBtnLab->SetText(pathPopup->Value());
    FillCells(pathIndexGrid, pathIndexItem, pathPopup->items,
              [this](Button& button, const std::string& path) {
                  button.Owner()->GetBelow<Label>(true)->SetText(path);
                  BindClick(button.Owner(), Bind<&MapPathWindow::Choose>(this));
              });
}

void MapPathWindow::Choose(const SceneObject* button) {
    // The button's text is the value itself, so it must stay exactly as Fill wrote it.
    pathPopup->SetValue(button->GetBelow<Label>(true)->Text());
}

}  // namespace lordward
