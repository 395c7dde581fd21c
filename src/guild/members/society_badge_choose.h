#pragma once

#include <array>
#include <vector>

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "guild/records/society_badge.h"

namespace lordward {

// A part of a badge to choose: a shape or a colour.
class BadgePartCell : public Component {
  public:
    Ref<Sprite> bg, icon;
    Ref<SceneObject> gou;  // the check mark
    FIELDS(Component, bg, icon, gou)
};

// Where a guild's badge is put together: the shapes of sign and ground, and the colour of each. They never
// have the same colour. Who is in no guild yet hands the badge to the window that founds one.
class SocietyBadgeChoose : public Component {
  public:
    Ref<Sprite> badgeIcon, badgeFram;  // the badge as it will be
    OptionalRef<SceneObject> addObj;   // hidden while there is something to choose
    OptionalRef<Label> captionLab;
    std::vector<Ref<Grid>> grids;  // one for each layer
    Ref<BadgePartCell> shapeCell, colorCell;
    Ref<SceneObject> saveBtn;
    FIELDS(Component, badgeIcon, badgeFram, addObj, captionLab, grids, shapeCell, colorCell, saveBtn)

    // What is chosen of a layer is 0 as long as that is nothing.
    SocietyBadge Badge() const { return {chosen_[0], chosen_[1], chosen_[2], chosen_[3]}; }

    // The badge of a guild that stands already is changed.
    void SetIsSetting() { isSetting_ = true; }
    // Called once the badge is chosen.
    void SetBackFun(SystemDelegate::VoidDelegate callback) { backFun_ = std::move(callback); }
    // What was chosen since is forgotten.
    void Reset();

    void OnStart() override;
    void OnShow() override;
    void OnHide() override;

  private:
    void BuildLayer(int layer);
    void ChooseStart(int layer);
    void Choose(int layer, int place);
    void ShowCell(int layer, int place);
    void ShowPreview(int layer);
    void OnSave();
    void Send() const;

    std::array<int, 4> chosen_{};
    bool isSetting_ = false;
    SystemDelegate::VoidDelegate backFun_;
};

}  // namespace lordward
