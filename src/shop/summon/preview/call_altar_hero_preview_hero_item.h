#pragma once

#include "config/row_ref.h"
#include "engine/ui/widgets.h"

class HeroEntity;

namespace lordward {

// A hero's head in the preview, dark until the hero's entry in the atlas is made.
class CallAltarHeroPreviewHeroItem : public Component {
  public:
    Ref<Sprite> iconSpr;
    Ref<Label> nameLab;  // tells when the hero's entry can be made or raised
    Ref<SceneObject> selectObj;
    FIELDS(Component, iconSpr, nameLab, selectObj)

    void Init(const HeroEntity& hero, Callback<void(const HeroEntity&)> onTap);
    void SetIsSelect(bool isSelect) { selectObj->SetActive(isSelect); }

  private:
    void OnTap() { onTap_(*hero_); }

    RowRef<HeroEntity> hero_;
    Callback<void(const HeroEntity&)> onTap_;
};

}  // namespace lordward
