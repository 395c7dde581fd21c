#pragma once

#include "engine/ui/widgets.h"
#include "ui/lists/ui_endless_list.h"
#include "ui/panels/ui_component.h"

class VornScoreArenaRecordEntity;

namespace lordward {

// A sentence about a battle, and a button for its recording.
class ScoreArenaRecordItem : public Component {
  public:
    Ref<Label> msg, timeLab;
    Ref<Button> button;
    FIELDS(Component, msg, timeLab, button)

    void Init(const VornScoreArenaRecordEntity& entry);
    static std::string Sentence(const VornScoreArenaRecordEntity& entry);
};

// The player's last battles in the score arena.
class ScoreArenaRecordCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "ScoreArenaRecordPanel";

    Ref<UIEndlessList> list;
    Ref<SceneObject> nullObj, closeBtn;
    FIELDS(UIComponent, list, nullObj, closeBtn)

    void OnCreate() override;
    void ShowData() override;
};

}  // namespace lordward
