#include "battle/ui/modes/mode_view.h"

#include <algorithm>

#include "battle/battle_manager.h"
#include "battle/map/game_mgr.h"
#include "battle/map/tower_bottom.h"
#include "engine/core/checked.h"
#include "engine/core/scene_object.h"
#include "heroes/hero_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

const ModeView& ModeView::Current() {
    static const ModeViewMap views = [] {
        ModeViewMap made;
        AddStoryViews(made);
        AddTrialViews(made);
        AddEndlessView(made);
        AddBossViews(made);
        return made;
    }();
    auto found = views.find(BattleManager::Instance().battleType);
    if (found == views.end()) ThrowNoBattle();
    return *found->second;
}

void ModeView::ThrowNoBattle() { throw MissingData("there is no such battle"); }

int ModeView::MostHeroes() const {
    const auto bases = std::ranges::count_if(GameMgr::Instance()->towerBottomDic, [](const auto& entry) {
        return entry.second && entry.second->Owner()->IsActiveSelf();
    });
    return std::min(int(bases), int(HeroManager::Instance().GetHeroInfo().size()));
}

bool ModeView::MayPlace(int heroId, int) const {
    if (Ban(heroId).empty()) return true;
    WeakTipCtrl::CreateTip(BanTip());
    return false;
}

}  // namespace lordward
