/*
 * Fills the window of titles: a row for each title in the table, and the player's own in a
 * separate item. ShowData finds the own title by score, and both places are drawn by the same
 * MirrorTitleItem::SetInfo, told apart by the index.
 */
#include "arena/mirror/mirror_title_controller.h"

#include "arena/mirror/mirror_manager.h"
#include "base_entity.pb.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/text_format.h"
#include "mirror_trial_title_entity.pb.h"
#include "ui/items/reward_grid.h"

namespace lordward {

REGISTER_COMPONENT(MirrorTitleItem);
REGISTER_COMPONENT(MirrorTitleController);

void MirrorTitleItem::SetInfo(const MirrorTrialTitleEntity& title, int index) {
    // The index own is -1, which no list row has, so this ground appears only in the separate
    // item.
    bg_1->SetActive(index == own);
    bg->SetActive(index > 0 && index % 2 == 1);
    occupIcon->SetSprite(FormatText("mirror_title_{0}", title.Stage()));
    occupLab->SetText(LanguageTool::GetText(title.Name()));
    score->SetText(FormatText("{0}-{1}", title.Score(), title.MaxScore()));
    ShowRewards(*rewardGrid, RewardsOf(title.RewardInfo()), 0.7f);
    const auto& bonuses = title.ExtraProps();
    for (std::size_t i = 0; i < attributeItems.size(); ++i) {
        // The item has a fixed number of slots: with two bonuses and three slots the third is
        // hidden, and bonuses beyond the slots aren't drawn.
        const bool isThere = std::cmp_less(i, bonuses.size());
        attributeItems[i]->Owner()->SetActive(isThere);
        if (!isThere) continue;
        const auto& bonus = bonuses[static_cast<int>(i)];
        attributeItems[i]->SetInfo(bonus.Attr(), static_cast<float>(bonus.Value()), 0);
    }
}

void MirrorTitleController::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&MirrorTitleController::End>(this));
}

// If two titles need the same score, this window shows the later one as the player's.
void MirrorTitleController::ShowData() {
    const auto& titles = MirrorManager::Instance().GetTitleList();
    const std::int64_t score = MirrorManager::Instance().myScore;
    const MirrorTrialTitleEntity* own = nullptr;
    for (const auto* title : titles) {
        // The loop goes on after a match, so the last one stays: ranges 0-100 and 100-199 give the
        // second title at 100.
        if (title->Score() <= score && score <= title->MaxScore()) own = title;
    }
    lessList->Show(
        [](SceneObject* cell, int index) {
            cell->Get<MirrorTitleItem>()->SetInfo(*At(MirrorManager::Instance().GetTitleList(), index),
                                                  index);
        },
        static_cast<int>(titles.size()));
    // A score outside all ranges leaves no own title, and the item is hidden.
    mMirrorInfo->Owner()->SetActive(own);
    if (own) mMirrorInfo->SetInfo(*own, MirrorTitleItem::own);
}

}  // namespace lordward
