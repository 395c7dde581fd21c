#pragma once

#include <vector>

#include "config/row_ref.h"
#include "engine/ui/widgets.h"

class MagicTowerEntity;

namespace lordward {

// A storey of the tower: lit once it is won, golden while it is the next one, else dark.
class MTStoreyItemCtrl : public Component {
  public:
    Ref<Sprite> wall;
    Ref<Label> storeyLab;
    Ref<SceneObject> plateObj, starGridGo, boxObj, fullBoxObj, emptyBoxObj, glowObj;
    std::vector<Ref<Sprite>> stars;
    FIELDS(Component, wall, storeyLab, plateObj, starGridGo, boxObj, fullBoxObj, emptyBoxObj, glowObj, stars)

    // Shows a storey; none for a place without one.
    void SetData(const MagicTowerEntity* row);

    void OnCreate() override;

  private:
    void OnBox();

    RowRef<MagicTowerEntity> row_;
};

}  // namespace lordward
