/*
 * Draws a score on a bar with its boxes, and answers a tap on a box by calling onTake or by
 * showing its rewards. Show keeps the boxes and the score that OnBox later judges by.
 */
#include "activities/boxes/score_bar.h"

#include <algorithm>

#include "config/language_tool.h"
#include "ui/lists/cells.h"
#include "ui/rewards/show_reward_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(ScoreBar);

void ScoreBar::Show(const std::string& caption, int score, std::vector<ScoreBox> boxes,
                    Callback<void(int)> onTake) {
    boxes_ = std::move(boxes);
    score_ = score;
    onTake_ = std::move(onTake);
    // The last box sets the scale, so the boxes must come in rising order of target. At least 1
    // keeps the divisions below from dividing by zero.
    const int most = boxes_.empty() ? 1 : std::max(boxes_.back().target, 1);
    scoreLab->SetText(caption);
    scoreVal->SetText(std::to_string(score));
    slider->SetValue(static_cast<float>(score) / static_cast<float>(most));
    // On a bar 300 wide whose last target is 150, a box at 50 stands at 100.
    const float step = slider->Owner()->Get<Widget>()->Width() / static_cast<float>(most);
    ShowCells(boxParent, box, boxes_, [&](BoxItemController& item, const ScoreBox& shown) {
        item.Show(shown.isTaken ? 2 : score >= shown.target ? 1 : 0, shown.id, std::to_string(shown.target));
        item.Owner()->SetLocalPosition({step * static_cast<float>(shown.target), 0, 0});
        item.SetDel(Bind<&ScoreBar::OnBox>(this));
    });
}

void ScoreBar::OnBox(int id) {
    const auto tapped = std::ranges::find(boxes_, id, &ScoreBox::id);
    if (tapped == boxes_.end() || tapped->isTaken) return;
    if (score_ >= tapped->target) return onTake_(id);
    auto* preview = ShowRewardCtrl::Create(tapped->rewards, LanguageTool::GetText("box_show"), "", "",
                                           ShowRewardCtrl::SecondButton);
    preview->SetButtonLab(LanguageTool::GetText("dialog_button_back"));
}

}  // namespace lordward
