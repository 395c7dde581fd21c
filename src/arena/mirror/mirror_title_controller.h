#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "ui/controls/attribute_item.h"
#include "ui/lists/ui_endless_list.h"
#include "ui/panels/ui_component.h"

class MirrorTrialTitleEntity;

namespace lordward {

// A title: the score that it needs, its rewards, and its bonuses for all heroes.
class MirrorTitleItem : public Component {
  public:
    Ref<Sprite> occupIcon;
    Ref<Label> occupLab, score;
    Ref<Grid> rewardGrid;
    std::vector<Ref<attributeItem>> attributeItems;
    Ref<SceneObject> bg, bg_1;  // the ground of every second row, and that of the player's own title
    FIELDS(Component, occupIcon, occupLab, score, rewardGrid, attributeItems, bg, bg_1)

    static constexpr int own = -1;
    void SetInfo(const MirrorTrialTitleEntity& title, int index);
};

// All titles of the mirror trial, and the player's own above them.
class MirrorTitleController : public UIComponent {
  public:
    static constexpr const char* PATH = "MirrorTitlePanel";

    Ref<UIEndlessList> lessList;
    Ref<MirrorTitleItem> mMirrorInfo;
    Ref<SceneObject> closeBtn;
    FIELDS(UIComponent, lessList, mMirrorInfo, closeBtn)

    void OnCreate() override;
    void ShowData() override;
};

}  // namespace lordward
