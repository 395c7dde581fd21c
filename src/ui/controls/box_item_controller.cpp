/*
 * Makes reward boxes from a template and shows their state. The two Create overloads copy the
 * template and fill it from a config row through Init, or from plain values through Show; both
 * ways end in RefreshState. A click hands the box's id to the delegate from SetDel.
 */
#include "ui/controls/box_item_controller.h"

#include "task_score_box_entity.pb.h"

namespace lordward {

REGISTER_COMPONENT(BoxItemController);

namespace {

BoxItemController* CopyBox(SceneObject* parent, SceneObject* box) {
    SceneObject* copy = box->Copy(parent);
    // The copy is switched on even if the template itself is kept inactive.
    copy->SetActive(true);
    return copy->Get<BoxItemController>();
}

}  // namespace

BoxItemController* BoxItemController::Create(SceneObject* parent, SceneObject* box, int state, int id,
                                             const std::string& tip) {
    BoxItemController* item = CopyBox(parent, box);
    item->Show(state, id, tip);
    return item;
}

BoxItemController* BoxItemController::Create(SceneObject* parent, SceneObject* box, int state,
                                             const TaskScoreBoxEntity& row) {
    BoxItemController* item = CopyBox(parent, box);
    item->Init(state, row);
    return item;
}

void BoxItemController::Init(int state, const TaskScoreBoxEntity& row) {
    // Show doesn't set this, so GetBoxEntity has no row for a box made from plain values.
    boxEntity_ = &row;
    id_ = row.Id();
    RefreshScore(row.TargetScore());
    RefreshState(state);
}

void BoxItemController::Show(int state, int id, const std::string& tip) {
    id_ = id;
    score->SetText(tip);
    RefreshState(state);
}

void BoxItemController::OnCreate() { BindClick(this, Bind<&BoxItemController::OnClick>(this)); }

void BoxItemController::RefreshState(int state) {
    // Stored before the range check: after -1, GetState tells -1 while the old picture stays.
    state_ = state;
    if (state < 0 || state > 2) return;
    state0->SetActive(state == 0);
    state1->SetActive(state == 1);
    state2->SetActive(state == 2);
}

}  // namespace lordward
