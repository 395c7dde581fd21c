#include "battle/ui/modes/mode_view.h"

#include <algorithm>

#include "battle/battle_manager.h"
#include "battle/map/game_mgr.h"
#include "engine/core/checked.h"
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
    return std::min(int(GameMgr::Instance()->towerBottomDic.size()),
                    int(HeroManager::Instance().GetHeroInfo().size()));
}

bool ModeView::MayPlace(int heroId, int) const {
    if (Ban(heroId).empty()) return true;
    WeakTipCtrl::CreateTip(BanTip());
    return false;
}

}  // namespace lordward
