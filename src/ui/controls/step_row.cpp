#include "ui/controls/step_row.h"

#include <algorithm>

#include "foundation/text_format.h"
#include "ui/display/number_texts.h"
#include "ui/items/reward_grid.h"

namespace lordward {

REGISTER_COMPONENT(StepRow);

StepRow::State StepRow::StateOf(std::int64_t done, std::int64_t needed, bool isTaken) {
    return isTaken ? Taken : done >= needed ? Ready : Waiting;
}

void StepRow::Init(const std::string& target, std::int64_t done, std::int64_t needed, bool isTaken,
                   const std::vector<Reward>& brings, Callback<void(SceneObject*)> onTake) {
    constexpr float cellScale = 0.72f, faded = 0.45f, aboveBar = 15;
    const State state = StateOf(done, needed, isTaken);
    targetLab->SetText(target);
    const Vector3 place = targetLab->Owner()->LocalPosition();
    targetLab->Owner()->SetLocalPosition({place.x, state == Waiting ? aboveBar : 0, place.z});
    doneLab->SetText(FormatText("{0}/{1}", GameUtil::GetCustomUnit(std::min(done, needed)),
                                GameUtil::GetCustomUnit(needed)));
    bar->SetValue(needed > 0 ? static_cast<float>(done) / static_cast<float>(needed) : 1);
    bar->Owner()->SetActive(state == Waiting);
    doneLab->Owner()->SetActive(state == Waiting);
    takeBtn->SetActive(state == Ready);
    waitObj->SetActive(state == Waiting);
    takenObj->SetActive(state == Taken);
    ground->SetSprite(state == Ready ? "row_chosen" : "row");
    ground->SetAlpha(state == Taken ? faded : 1);
    ShowRewards(*rewards, brings, cellScale);
    BindClick(takeBtn, std::move(onTake));
}

}  // namespace lordward
