#pragma once

#include "config/row_ref.h"
#include "engine/ui/widgets.h"

class StarPositionEntity;

namespace lordward {

// A position on the map of a star atlas.
class StarAtlasBollItem : public Component {
  public:
    Ref<Label> txtLab;
    Ref<Sprite> iconSpr;
    Ref<SceneObject> bgObj, effectObj;
    FIELDS(Component, txtLab, iconSpr, bgObj, effectObj)

    void Init(const StarPositionEntity& position);

    void OnCreate() override;

  private:
    // Whether the position can be lit now, together with all dark positions before it.
    bool IsCanActivePre() const;
    std::string BonusText() const;
    void OnBtn();

    RowRef<StarPositionEntity> position_;
};

}  // namespace lordward
