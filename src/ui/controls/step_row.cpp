/*
 * Shows one goal with its progress, rewards and button. Init derives the state from the numbers,
 * while Show takes it from the caller. Show sets every part anew, so a row can be reused for
 * another goal.
 */
#include "ui/controls/step_row.h"

#include <algorithm>

#include "foundation/text_format.h"
#include "ui/display/number_texts.h"
#include "ui/items/reward_grid.h"

namespace lordward {

REGISTER_COMPONENT(StepRow);

StepRow::State StepRow::StateOf(std::int64_t done, std::int64_t needed, bool isTaken) {
    // Taken wins over the numbers; otherwise reaching the need exactly already counts as ready.
    return isTaken ? Taken : done >= needed ? Ready : Waiting;
}

void StepRow::Init(const std::string& target, std::int64_t done, std::int64_t needed, bool isTaken,
                   const std::vector<Reward>& brings, Callback<void(SceneObject*)> onTake) {
    Show(target, StateOf(done, needed, isTaken), done, needed, brings, std::move(onTake));
}

void StepRow::Show(const std::string& target, State state, std::int64_t done, std::int64_t needed,
                   const std::vector<Reward>& brings, Callback<void(SceneObject*)> onTake) {
    constexpr float cellScale = 0.72f, faded = 0.45f, aboveBar = 15;
    constexpr int withRoom = 3;
    const bool hasBar = state == Waiting && needed > 0;
    targetLab->SetText(target);
    const Vector3 place = targetLab->Owner()->LocalPosition();
    // The target text moves up to make room for the bar, and back to the middle without one.
    targetLab->Owner()->SetLocalPosition({place.x, hasBar ? aboveBar : 0, place.z});
    // Progress is capped at the need, so 34 of 30 reads 30/30.
    doneLab->SetText(FormatText("{0}/{1}", GameUtil::GetCustomUnit(std::min(done, needed)),
                                GameUtil::GetCustomUnit(needed)));
    // A need of 0 counts as full, which also avoids dividing by zero.
    bar->SetValue(needed > 0 ? static_cast<float>(done) / static_cast<float>(needed) : 1);
    bar->Owner()->SetActive(hasBar);
    doneLab->Owner()->SetActive(hasBar);
    takeBtn->SetActive(state == Ready);
    goBtn->SetActive(false);
    waitObj->SetActive(state == Waiting);
    takenObj->SetActive(state == Taken);
    ground->SetSprite(state == Ready ? "row_chosen" : "row");
    ground->SetAlpha(state == Taken ? faded : 1);
    ShowRewards(*rewards, state == Taken ? brings : WorthNow(brings), cellScale);
    // With more rewards than have room beside the button, the row reaches further to the left.
    const int beyond = std::max(static_cast<int>(brings.size()) - withRoom, 0);
    // Five rewards are two beyond the room, so the grid moves left by one cell width.
    rewards->Owner()->SetLocalPosition({-rewards->cellWidth / 2 * static_cast<float>(beyond), 0, 0});
    BindClick(takeBtn, std::move(onTake));
}

// Call this after Init or Show, which hide the go button again. It swaps the waiting mark for that
// button, and does nothing on a row that is ready or taken.
void StepRow::SetWay(const std::string& text, Callback<void(SceneObject*)> onGo) {
    if (!waitObj->IsActiveSelf()) return;
    waitObj->SetActive(false);
    goBtn->SetActive(true);
    goBtn->GetBelow<Label>(true)->SetText(text);
    BindClick(goBtn, std::move(onGo));
}

}  // namespace lordward
