/*
 * Declares the item for one point of a mine page, which draws itself again when the point's
 * refreshDel is called.
 */
#pragma once

#include <memory>

#include "config/row_ref.h"
#include "engine/ui/widgets.h"
#include "guild/mine/mine_info.h"
#include "social/players/player_head_ctrl.h"

class MineEntity;

namespace lordward {

// A point of the shown page, and its holder.
class MinePointItemCtrl : public Component {
  public:
    Ref<Sprite> icon;
    Ref<SceneObject> occupierObj;
    Ref<PlayerHeadCtrl> headCtrl;
    Ref<Label> nameLab, societyLab, swordLab;
    FIELDS(Component, icon, occupierObj, headCtrl, nameLab, societyLab, swordLab)

    void Init(std::shared_ptr<MineInfo> info, const MineEntity* mine);
    void Refresh();

    void OnCreate() override;

  private:
    void OnClick();

    // Shared with the panel of the mines, which refills the same object for each page it loads.
    std::shared_ptr<MineInfo> info_;
    RowRef<MineEntity> mine_;
};

}  // namespace lordward
