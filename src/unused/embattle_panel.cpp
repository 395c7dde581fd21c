/*
 * Lets the player rearrange a line-up by dragging heroes between numbered places and a list of the
 * rest. Create hands over the button text and the callback, then Init loads the stored team of
 * that type into team_, which holds one hero id per place. Drops change team_ alone, and Show
 * redraws places, list and power from it. OnSave passes team_ on, and once the save calls back the
 * panel ends and the caller's callback runs.
 */
#include "unused/embattle_panel.h"

#include <algorithm>

#include "config/global_config.h"
#include "foundation/text_format.h"
#include "heroes/hero_item_ctrl.h"
#include "heroes/hero_manager.h"
#include "player/player_manager.h"
#include "pvp/pvp_battle_log_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(EmbattlePanel);

namespace {

bool IsEmpty(const std::vector<int>& team) {
    return std::ranges::all_of(team, [](int hero) { return hero == 0; });
}

}  // namespace

void EmbattlePanel::Create(int teamType, const char* buttonText, SystemDelegate::VoidDelegate onSaved) {
    auto* panel = UIComponent::Create<EmbattlePanel>(PATH);
    panel->buttonLab->SetTextKey(buttonText);
    panel->onSaved_ = std::move(onSaved);
    panel->Init(teamType);
}

void EmbattlePanel::OnCreate() {
    UIComponent::OnCreate();
    BindClick(button, Bind<&EmbattlePanel::OnSave>(this));
    BindClick(closeBtn, Bind<&EmbattlePanel::End>(this));
    PlayerManager::Instance().GetMainModel(modelPos.Get(), 1, "UI");
}

void EmbattlePanel::Init(int teamType) {
    teamType_ = teamType;
    team_ = PvpBattleLogManager::Instance().GetTeamInfoByType(teamType);
    // Gives each place an entry: missing ones become 0, surplus ones are cut. Show and OnDrop
    // index team_ by place without a check of their own and rely on this.
    team_.resize(upItems.size());
    for (std::size_t i = 0; i < upItems.size(); ++i) {
        upItems[i]->IndexId = int(i);
        upItems[i]->hero->onDrop = Bind<&EmbattlePanel::OnDrop>(this);
    }
    Show();
}

void EmbattlePanel::Show() {
    for (std::size_t i = 0; i < upItems.size(); ++i) upItems[i]->SetIcon(team_[i]);
    ShowHeroes();
    ShowPower();
}

// Whoever isn't in the line-up, the strongest first.
void EmbattlePanel::ShowHeroes() {
    heroGrid->Owner()->DestroyChildren(true);
    for (const HeroInfo* info : HeroManager::Instance().GetHeroInfoList()) {
        if (std::ranges::count(team_, info->heroId)) continue;
        SceneObject* cell = heroCell->Copy(heroGrid->Owner());
        cell->SetActive(true);
        cell->Get<HeroItemCtrl>()->Init(*info, 1);
        auto* hero = cell->Get<LineUpHero>();
        hero->heroId = info->heroId;
        hero->onDrop = Bind<&EmbattlePanel::OnDrop>(this);
    }
    heroGrid->Reposition();
}

void EmbattlePanel::ShowPower() {
    std::int64_t power = PlayerManager::Instance().GetMainHeroBattleSword();
    // Ids that yield no hero add nothing to the main hero's own figure.
    for (int id : team_) {
        if (const HeroInfo* info = HeroManager::Instance().GetHeroInfoById(id)) power += info->battleSword;
    }
    battleCombat->SetText(std::to_string(power));
    const auto count = std::ranges::count_if(team_, [](int hero) { return hero != 0; });
    countLab->SetText(FormatText("{0}/{1}", count, team_.size()));
}

// On a place he takes it, or changes places with whoever stands there; beside them he leaves the line-up.
void EmbattlePanel::OnDrop(const LineUpHero& hero, int target) {
    const bool isPlaced = hero.place != LineUpHero::nowhere;
    if (target < 0) {
        if (!isPlaced) return;
        team_[std::size_t(hero.place)] = 0;
    } else if (isPlaced) {
        // An empty target needs no case of its own, since its 0 moves to the place he left: {7, 0}
        // becomes {0, 7}.
        std::swap(team_[std::size_t(hero.place)], team_[std::size_t(target)]);
    } else {
        if (!CheckCanUp(target)) return;
        // Overwrites whoever stood there. He is back in the list after the next Show, because
        // ShowHeroes goes by who is absent from team_.
        team_[std::size_t(target)] = hero.heroId;
    }
    CallLater(Bind<&EmbattlePanel::Show>(this), 0);  // not while the item is still being dropped
}

bool EmbattlePanel::CheckCanUp(int target) const {
    const auto count = std::ranges::count_if(team_, [](int hero) { return hero != 0; });
    // Replacing someone doesn't raise the count, so a full team still takes it. With a limit of 5
    // and 5 placed, a drop on an empty place is refused.
    if (team_[std::size_t(target)] != 0 || count < GlobalConfig::Instance().numberOfArenaTeam) return true;
    WeakTipCtrl::CreateTip("number_of_team_limit");
    return false;
}

void EmbattlePanel::OnSave() {
    if (IsEmpty(team_)) return (void)WeakTipCtrl::CreateTip("can_not_fight_without_nobody");
    PvpLineUps::OnSaveTeamInfo(teamType_, team_, Bind(this, [this] {
                                   // Copied first, because End may take the panel and its onSaved_
                                   // away.
                                   const SystemDelegate::VoidDelegate onSaved = onSaved_;
                                   End();
                                   onSaved();
                               }));
}

}  // namespace lordward
