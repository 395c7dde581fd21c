/*
 * Keeps one registry of views by battle type, and the defaults for modes that don't override them.
 * Register fills the registry; Current looks up BattleManager's battleType at each call, so its
 * answer changes as soon as that type does.
 */
#include "battle/ui/modes/mode_view.h"

#include <algorithm>

#include "battle/battle_manager.h"
#include "battle/map/game_mgr.h"
#include "battle/map/tower_bottom.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "engine/core/scene_object.h"
#include "heroes/hero_manager.h"
#include "net/session_manager.h"
#include "ui/display/item_texts.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {
namespace {

// A static inside a function is built at its first use, so Register works even while the static
// objects of other source files are still being initialised, in whatever order.
std::map<int, std::unique_ptr<ModeView>>& Views() {
    static std::map<int, std::unique_ptr<ModeView>> views;
    return views;
}

}  // namespace

bool ModeView::Register(int battleType, std::unique_ptr<ModeView> view) {
    // A second view for the same type replaces and destroys the first, so references to the old
    // one from Current become invalid.
    Views()[battleType] = std::move(view);
    return true;
}

const ModeView& ModeView::Current() {
    const auto* view = Find(Views(), BattleManager::Instance().battleType);
    if (!view) BattleMode::ThrowNoBattle();
    return **view;
}

std::vector<MonsterFacts> ModeView::Monsters() const {
    return MonsterFacts::Of(BattleMode::Current().Layout().waves);
}

int ModeView::SavedSpeed() const { return SessionManager::GetInstance().GetPveCopySpeed(); }
void ModeView::SaveSpeed(int step) const { SessionManager::GetInstance().SetPveCopySpeed(step); }

// Bases count if they exist and their owner is active; 6 such bases and 4 heroes give 4.
int ModeView::MostHeroes() const {
    const auto bases = std::ranges::count_if(GameMgr::Instance()->towerBottomDic, [](const auto& entry) {
        return entry.second && entry.second->Owner()->IsActiveSelf();
    });
    return std::min(int(bases), int(HeroManager::Instance().GetHeroInfo().size()));
}

bool ModeView::MayPlace(int heroId, int) const {
    // Ban's text serves as a yes or no here; the tip shows BanTip, which is a different key.
    if (Ban(heroId).empty()) return true;
    WeakTipCtrl::CreateTip(BanTip());
    return false;
}

std::string ModeView::PaidTip(const char* key) const {
    const std::optional<Reward> paid = Paid();
    if (!paid) return {};
    return LanguageTool::GetText(key, GameUtil::GetPrice(paid->num), GameUtil::GetItemNameById(paid->type));
}

}  // namespace lordward
