#pragma once

#include <string>

#include "config/row_ref.h"
#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"

class TaskScoreBoxEntity;

namespace lordward {

// A reward box on a progress bar. States: 0 not reached, 1 to be opened, 2 empty.
class BoxItemController : public Component {
  public:
    Ref<SceneObject> state0, state1, state2;
    Ref<Label> score;
    FIELDS(Component, state0, state1, state2, score)

    // A copy of a template box.
    static BoxItemController* Create(SceneObject* parent, SceneObject* box, int state, int id,
                                     const std::string& tip);
    static BoxItemController* Create(SceneObject* parent, SceneObject* box, int state,
                                     const TaskScoreBoxEntity& row);
    void Init(int state, const TaskScoreBoxEntity& row);
    void Show(int state, int id, const std::string& tip);

    // States other than 0 to 2 leave the look as it is.
    void RefreshState(int state);
    void RefreshScore(int points) { score->SetText(std::to_string(points)); }
    void SetDel(SystemDelegate::IntDelegate onClick) { clickDel_ = std::move(onClick); }
    int GetID() const { return id_; }
    int GetState() const { return state_; }
    const TaskScoreBoxEntity* GetBoxEntity() const { return boxEntity_; }

    void OnCreate() override;

  private:
    void OnClick() { clickDel_(id_); }

    SystemDelegate::IntDelegate clickDel_;
    RowRef<TaskScoreBoxEntity> boxEntity_;
    int id_ = 0;
    int state_ = 0;
};

}  // namespace lordward
