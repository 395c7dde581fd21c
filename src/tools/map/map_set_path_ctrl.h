#pragma once

#include <map>

#include "engine/graphics/color.h"
#include "engine/ui/popup_list.h"
#include "tools/map/map_things_ctrl.h"

namespace lordward {

// The paths of the monsters: each a line through numbered points, in a colour of its own.
class MapSetPathCtrl : public MapThingsCtrl {
  public:
    Ref<PopupList> pathPopup;
    Ref<SceneObject> newPathBtn, deletePathBtn, saveCurAllPointsBtn;
    FIELDS(MapThingsCtrl, pathPopup, newPathBtn, deletePathBtn, saveCurAllPointsBtn)

    void OnCreate() override;
    void OnShow() override { ShowPaths(Editor().curPathIndex); }

    // Shows a path on the map, also while another panel is open.
    void ShowPath(int number);

  protected:
    std::vector<Place> Places() const override;
    std::string NameOf(int number) const override;
    MapObjectCtrl& MakeObject() const override;
    void Put(int number, const Place& place) override;
    void Remove(int number) override { Editor().RemovePoint(Editor().curPathIndex, number); }
    bool Save() override { return Editor().SavePathJson(); }
    void OnMove() override;

  private:
    // Shows the list of paths and chooses one of them; the first one when there is no such path.
    void ShowPaths(int chosen);
    void OnChangePopup();
    void OnNewPath();
    void OnDeletePath();
    const Color& PathColor();

    std::vector<int> newPaths_;  // paths without a point yet
    std::map<int, Color> colorDic_;
};

}  // namespace lordward
