#pragma once

#include <array>
#include <vector>

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "guild/records/society_badge.h"

namespace lordward {

// A cell with a part of a badge to choose: a shape or a colour.
class BadgePartCell : public Component {
  public:
    Ref<Sprite> bg, icon;
    Ref<SceneObject> gou;  // the check mark
    FIELDS(Component, bg, icon, gou)
};

// The page that puts a guild's badge together: the shapes of sign and ground, and a colour for each. The two
// colours always differ. For a player without a guild, the window that founds one takes the badge.
class SocietyBadgeChoose : public Component {
  public:
    Ref<Sprite> badgeIcon, badgeFram;  // the badge as it is chosen so far
    OptionalRef<SceneObject> addObj;   // hidden while there is something to choose
    OptionalRef<Label> captionLab;
    std::vector<Ref<Grid>> grids;  // a grid for each layer
    Ref<BadgePartCell> shapeCell, colorCell;
    Ref<SceneObject> saveBtn;
    FIELDS(Component, badgeIcon, badgeFram, addObj, captionLab, grids, shapeCell, colorCell, saveBtn)

    // The badge as it is chosen so far; a layer is 0 while nothing is chosen for it.
    SocietyBadge Badge() const { return {chosen_[0], chosen_[1], chosen_[2], chosen_[3]}; }

    // The page changes the badge of the player's guild, instead of choosing one for a new guild.
    void SetIsSetting() { isSetting_ = true; }
    // Called once the badge is chosen.
    void SetBackFun(SystemDelegate::VoidDelegate callback) { backFun_ = std::move(callback); }
    // Goes back to the badge with which the page was opened.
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
