#pragma once

#include "config/row_ref.h"
#include "engine/ui/widgets.h"

class MagicTowerBuffEntity;

namespace lordward {

// A bonus that the tower has given so far. It is green while a choice would raise it.
class MTAttrItemCtrl : public Component {
  public:
    Ref<Sprite> attrSp;
    Ref<Label> attrNameLab, attrValueLab;
    FIELDS(Component, attrSp, attrNameLab, attrValueLab)

    void SetData(int type, float value);
    int AttrType() const { return type_; }
    void AddValue(float value);

    // Shows a line for each bonus, made from a hidden original.
    static void ShowAll(Grid& grid, SceneObject& cell);

  private:
    void RefreshAttrValue();

    int type_ = 0;
    float initValue_ = 0, totalValue_ = 0;
};

// A bonus that the player can buy for stars.
class MTBuffCard : public Component {
  public:
    Ref<Sprite> attrSp;
    Ref<Label> attrNameLab, attrValueLab;
    OptionalRef<Label> costLab;
    Ref<SceneObject> selectdFrameGo;
    OptionalRef<SceneObject> button;
    FIELDS(Component, attrSp, attrNameLab, attrValueLab, costLab, selectdFrameGo, button)

    void SetData(const MagicTowerBuffEntity& buff);
    const MagicTowerBuffEntity& Buff() const { return *buff_; }

  private:
    RowRef<MagicTowerBuffEntity> buff_;
};

}  // namespace lordward
