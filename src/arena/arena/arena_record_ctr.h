#pragma once

#include "engine/ui/widgets.h"
#include "ui/lists/ui_endless_list.h"
#include "ui/panels/ui_component.h"

class VornArenaRecordEntity;

namespace lordward {

// A battle in the arena, as the player has seen it.
class ArenaRecordItemCtr : public Component {
  public:
    Ref<Label> messageLab, timeLab;
    Ref<Sprite> resultIcon;
    Ref<SceneObject> replayBtn, background;
    FIELDS(Component, messageLab, timeLab, resultIcon, replayBtn, background)

    void Init(const VornArenaRecordEntity& entry);
};

// The player's last battles in the arena. A player who opens this window has seen that his rank went down.
class ArenaRecordCtr : public UIComponent {
  public:
    static constexpr const char* PATH = "ArenaRecordPanel";

    Ref<UIEndlessList> list;
    Ref<SceneObject> noneObj, closeBtn;
    FIELDS(UIComponent, list, noneObj, closeBtn)

    void OnCreate() override;
    void ShowData() override;
};

}  // namespace lordward
