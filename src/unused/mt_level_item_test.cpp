/*
 * Builds an item by hand under an open panel, clicks it to see that its callback gets the row's
 * level, then checks where it rests after being selected and deselected.
 */
#include "game_config_magic_tower.pb.h"
#include "ui/interface_test.h"
#include "unused/mt_level_item_ctrl.h"

namespace lordward {
namespace {

TEST_F(InterfaceTest, ADifficultyOfTheTowerTellsThatItIsChosenAndComesForward) {
    SceneObject* row = SceneObject::Create("row", Open("panel")->Owner());
    // Inactive while the labels and buttons are put in, since OnCreate uses them.
    row->SetActive(false);
    auto* item = row->Add<MTLevelItemCtrl>();
    for (Ref<Label>* label : {&item->costLab, &item->starChallengeLab, &item->levelLab}) {
        *label = SceneObject::Create("label", row)->Add<Label>();
    }
    for (Ref<SceneObject>* button : {&item->challengeButton, &item->selectGo}) {
        *button = SceneObject::Create("button", row);
        (*button)->Add<Widget>();
    }
    row->SetActive(true);

    MagicTowerEntity hard;
    hard.set_level(3);
    int chosen = 0;
    item->SetData(hard, [&](const MagicTowerEntity& difficulty) { chosen = difficulty.Level(); });
    Touch::Click(item->selectGo.Get());
    EXPECT_EQ(chosen, 3);
    for (const auto& [isSelected, x] : {std::pair(true, -136), {false, 0}}) {
        item->SetSelected(isSelected);
        // The two legs of the movement take 0.15 + 0.18 = 0.33 s, and the check is meant for the
        // resting place, not for the overshoot.
        Run(1);
        EXPECT_EQ(row->LocalPosition().x, x);
    }
}

}  // namespace
}  // namespace lordward
