/*
 * Takes the player to a window by function number. GotoFunctionOfId checks the level, lets FindWay
 * resolve the number to a window with its values, and calls the opener registered for that window.
 * Openers and checks live in a static registry, apart from the config rows that Init loads and
 * Clear drops. Pages set for later wait until the main scene starts and then go through the same
 * navigation.
 */
#include "ui/navigation/goto_fuc_manager.h"

#include "config/language_tool.h"
#include "config/load_table.h"
#include "engine/core/checked.h"
#include "engine/core/guard.h"
#include "foundation/make_manager.h"
#include "foundation/ordo_coroutine.h"
#include "foundation/qz_msg_dispatcher.h"
#include "game_config_function.pb.h"
#include "ui/hooks.h"
#include "ui/navigation/function_ways.h"
#include "ui/panels/ui_component.h"
#include "ui/panels/ui_manager.h"
#include "ui/scenes/kx_scene_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

template class ISingletonManager<GotoFucManager>;

GotoFucManager::Ways& GotoFucManager::Registered() {
    // Built on first use, so registrations from static initializers in other files work in
    // whatever order those run.
    static Ways ways;
    return ways;
}

bool GotoFucManager::RegisterCheck(int id, Check check) {
    Registered().checks[id] = std::move(check);
    return true;
}

void GotoFucManager::Init() {
    // Without this, a second Init would list each row twice under its level and queue the
    // greetings twice.
    Clear();
    QZMsgDispatcher::RegisterMsg(SceneEvent::START_NEW_SCENE, Bind<&GotoFucManager::OpenLastPanels>(this));
    for (const FunctionEntity& row : LoadTable<GameConfigFunction>().root()) {
        AddOnce(mFunctionConfigDic_, row.Id(), &row);
        mFunctionByLv_[row.OpenLevel()].push_back(&row);
    }
    EnqueueFunc(Bind<&GotoFucManager::ShowPemrickOpenPrivilege>(this));
    EnqueueFunc(Bind<&GotoFucManager::ShowWeeklySignIn>(this));
    EnqueueFunc(Bind<&GotoFucManager::ShowVipScore>(this));
}

void GotoFucManager::Clear() {
    QZMsgDispatcher::RemoveMsg(SceneEvent::START_NEW_SCENE, Bind<&GotoFucManager::OpenLastPanels>(this));
    mFunctionConfigDic_.clear();
    mFunctionByLv_.clear();
    mActionQueue_.clear();
    mTempQueue_.clear();
    pages_.clear();
}

const FunctionEntity* GotoFucManager::GetFunctionConfigOfId(int id) const {
    auto* row = Find(mFunctionConfigDic_, id);
    return row ? *row : nullptr;
}

std::vector<const FunctionEntity*> GotoFucManager::GetFunctionConfigOfLv(int level) const {
    auto* rows = Find(mFunctionByLv_, level);
    return rows ? *rows : std::vector<const FunctionEntity*>();
}

bool GotoFucManager::OpenFunction(int id, bool tip) const {
    if (const FunctionEntity* row = GetFunctionConfigOfId(id)) return OpenFunction(*row, tip);
    if (tip) WeakTipCtrl::CreateTip("not_open_for_now");
    return false;
}

bool GotoFucManager::OpenFunction(const FunctionEntity& row, bool tip) const {
    if (uiHooks.playerLevel() >= row.OpenLevel()) return true;
    if (tip) {
        std::string name = LanguageTool::GetText(row.FunctionName());
        WeakTipCtrl::Create(LanguageTool::GetText("level_not_enough", name, row.OpenLevel()));
    }
    return false;
}

bool GotoFucManager::IsOpenFull(int id, const Values& values, bool tip) const {
    if (!OpenFunction(id, tip)) return false;
    // A function without a registered check is open as soon as its level is reached.
    const Check* check = Find(Registered().checks, id);
    return !check || (*check)(values, tip);
}

bool GotoFucManager::GotoFunctionOfId(int id, const Values& values) {
    if (!OpenFunction(id, true)) return false;
    // The VIP page belongs to the shop: GotoMainShop turns the page of a shop that is already
    // there, or comes back to this method with Shop and {2}.
    if (id == WndType::VipPanel) {
        GotoMainShop(ShopPageType::VIPDetail);
    } else if (const auto way = FindWay(id, values)) {
        // Uses the resolved number, not the one asked for: Copy_2 needs the opener registered for
        // Copy.
        const auto* open = Find(Registered().openers, way->Id);
        if (!open) {
            WeakTipCtrl::CreateTip("not_open_for_now");
            return false;
        }
        Opened opened = (*open)(way->values);
        // Aside counts as success and Nothing as failure; both skip the callbacks.
        if (opened != Opened::Window) return opened == Opened::Aside;
        uiHooks.onFunctionOpened(way->Id);
    }
    // Also reached when FindWay finds no window, so a function that only locks something still
    // succeeds and runs the callbacks.
    mCallback_();
    return true;
}

// A function without a window of its own may be a part of another function's window.
std::optional<GotoPageInfo> GotoFucManager::FindWay(int id, const Values& values) const {
    // The order decides: an entry in the table wins over the function's own opener, because it may
    // redirect or fill in values. The config row comes last.
    if (const FunctionWay* way = FindFunctionWay(id)) return GotoPageInfo{way->opens, way->Complete(values)};
    if (Registered().openers.contains(id)) return GotoPageInfo{id, values};
    const FunctionEntity* row = GetFunctionConfigOfId(id);
    if (!row || row->FunctionId() <= 0) return std::nullopt;
    // On this path the caller's values give way to those of the row. The target's entry in the
    // table may complete them, but it isn't followed any further.
    const Values given(row->FunctionValue().begin(), row->FunctionValue().end());
    const FunctionWay* way = FindFunctionWay(row->FunctionId());
    return way ? GotoPageInfo{way->opens, way->Complete(given)} : GotoPageInfo{row->FunctionId(), given};
}

void GotoFucManager::GotoMainShop(ShopPageType page) {
    auto number = static_cast<int>(page);
    auto* shop = dynamic_cast<PagedWindow*>(UIManager::GetInstance().BringToTop("ShopPanel"));
    if (shop) {
        shop->SwithPage(number);
    } else {
        GotoFunctionOfId(WndType::Shop, {number});
    }
}

void GotoFucManager::OpenLastPanels() {
    const KXScene* scene = KXSceneManager::GetInstance().GetCurrentScene();
    // Returning here keeps the pages for a later scene start.
    if (pages_.empty() || !scene || scene->GetName() != KXSceneManager::SCENE_MAIN_SCENE) return;
    // While the tutorial leads the player to a feature, the last panels aren't opened again.
    if (uiHooks.guideTarget() == "MainMenuPanel") return;
    // Empties pages_ before the routine runs, so the next scene start doesn't open the same pages
    // again.
    OrdoCoroutine::DispatchService(OpenPages(std::exchange(pages_, {})));
}

// Static and given its own list, so it holds no pointer to the manager while it waits between
// frames.
Routine GotoFucManager::OpenPages(std::vector<GotoPageInfo> pages) {
    for (const GotoPageInfo& page : pages) {
        Guard("open page", [&] { Instance().GotoFunctionOfId(page.Id, page.values); });
        co_await NextFrame();
    }
}

}  // namespace lordward
