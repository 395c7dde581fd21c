/*
 * Shows what the next step of a hero's entry brings and asks the server to take it. ShowData finds
 * two table rows, for the current level and for the target level, and passes them on to the
 * condition and the gain. OnConfirm either unlocks the entry or raises it, depending on whether
 * the hero has one. Both ways end in OnSuccess, which informs the opener through the callback.
 */
#include "powers/atlases/ui/atlas_active_and_up_ctrl.h"

#include <algorithm>

#include "config/language_tool.h"
#include "hero_atlas_entity.pb.h"
#include "heroes/hero_manager.h"
#include "heroes/ui/grow_show_tips_ctr.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/powers.h"
#include "powers/atlases/star_atlas_mgr.h"
#include "ui/display/hero_texts.h"
#include "ui/lists/cells.h"

namespace lordward {

REGISTER_COMPONENT(AtlasActiveAndUpCtrl);

// The hero and the callback are set after the panel has been created, so OnCreate can't count on
// them.
void AtlasActiveAndUpCtrl::Create(int heroId, SystemDelegate::IntDelegate callback) {
    auto* panel = UIComponent::Create<AtlasActiveAndUpCtrl>(PATH);
    panel->heroId_ = heroId;
    panel->callback_ = std::move(callback);
}

void AtlasActiveAndUpCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&AtlasActiveAndUpCtrl::End>(this));
    BindClick(confirmBtn, Bind<&AtlasActiveAndUpCtrl::OnConfirm>(this));
}

// When a hero has more stars than the entry's level, one step raises the entry to all of them.
int AtlasActiveAndUpCtrl::TargetLevel() const {
    const int level = StarAtlasMgr::Instance().HeroAtlasLevel(heroId_);
    const HeroInfo* hero = HeroManager::Instance().GetHeroInfoById(heroId_);
    // Without an entry the level is -1, so the target is 0 however many stars the hero has. Level
    // 2 with 5 stars leads to 5. Level 5 with 5 stars leads to 6, which ShowData then refuses
    // because the stars don't suffice.
    return level == StarAtlasMgr::notActive || !hero ? level + 1 : std::max(level + 1, hero->starLevel);
}

void AtlasActiveAndUpCtrl::ShowData() {
    const StarAtlasMgr& atlases = StarAtlasMgr::Instance();
    const bool isActive = atlases.IsHeroActive(heroId_);
    // Both rows can be null: this one while the hero has no entry, the next one when the target is
    // beyond the table.
    const HeroAtlasEntity* now = atlases.GetHeroAtlasEntity(heroId_, atlases.HeroAtlasLevel(heroId_));
    const HeroAtlasEntity* next = atlases.GetHeroAtlasEntity(heroId_, TargetLevel());
    titleLab->SetText(LanguageTool::GetText(isActive ? "atlas_levelup_txt" : "atlas_active_txt"));
    preLockObj->SetActive(!isActive);
    for (const auto& icon : {preIconSpr, nextIconSpr}) icon->SetSprite(GameUtil::GetHeroIcon(heroId_));
    for (const auto& label : {confirmBtnLab, grayBtnLab})
        label->SetText(LanguageTool::GetText(isActive ? "hero_fast_upgrade" : "fate_attr_activation"));
    // A target row is needed in both cases. Beyond that, raising takes more stars than the entry's
    // level, and activating takes owning the hero.
    const bool canDo =
        next && (isActive ? atlases.IsHeroCanStarUp(heroId_) : HeroManager::Instance().IsOwnHero(heroId_));
    confirmBtn->SetActive(canDo);
    grayBtn->SetActive(!canDo);
    ShowCondition(next, canDo);
    // At the top level the current row stands in for the next one, so both sides show the same
    // values.
    if (now || next) ShowGain(now, next ? *next : *now);
}

void AtlasActiveAndUpCtrl::ShowCondition(const HeroAtlasEntity* next, bool isMet) {
    const std::string name = GameUtil::GetHeroName(heroId_);
    const bool isActive = StarAtlasMgr::Instance().IsHeroActive(heroId_);
    conditionLab->SetColor(Rgb(isMet ? 0x8df07f : 0xff7d6e));
    // The missing row has to be tested first, since the second case reads the level from it.
    conditionLab->SetText(
        !next      ? LanguageTool::GetText("reached_max_level")
        : isActive ? LanguageTool::GetText("had_hero_star_can_levelup_format", name, next->AtlasLevel())
                   : LanguageTool::GetText("had_hero_can_active_format", name));
}

void AtlasActiveAndUpCtrl::ShowGain(const HeroAtlasEntity* now, const HeroAtlasEntity& next) {
    const StarAtlasMgr& atlases = StarAtlasMgr::Instance();
    const int level = now ? now->AtlasLevel() : StarAtlasMgr::notActive;
    // Rating spent plus rating still owned, so lighting positions doesn't lower the total shown.
    std::int64_t total = atlases.starPositionCost;
    total += KnapsackManager::Instance().GetItemNum(KnapsackType::StarRating);
    preTotalStarValueLab->SetText(std::to_string(total));
    // One step can pass several levels, and the rewards of all of them count: from 2 to 5 the rows
    // 3, 4 and 5 are added. Without an entry the loop begins at level 0. When the current row
    // stands in for the next, it doesn't run and the totals stay equal.
    for (int step = level + 1; step <= next.AtlasLevel(); ++step) {
        const HeroAtlasEntity* row = atlases.GetHeroAtlasEntity(heroId_, step);
        if (!row) continue;
        for (const auto& reward : row->RewardInfo())
            if (reward.Type() == KnapsackType::StarRating) total += reward.Num();
    }
    nextTotalStarValueLab->SetText(std::to_string(total));

    // Levels 0 and -1 are shown as an empty text.
    const auto levelText = [](int shown) {
        return shown > 0 ? LanguageTool::GetText("player_level_up_curr_level", shown) : "";
    };
    preStarLab->SetText(levelText(level));
    nextStarLab->SetText(levelText(next.AtlasLevel()));
    // Stays empty when there is no current row. The list follows the attributes of the next row
    // and looks up the old value of each one here.
    AttributeSum before;
    if (now) before.Add(now->AddBattleProp());
    FillCells(attrGrid, attrItem, next.AddBattleProp(), [&](HeroLevelUpAttr& item, const auto& bonus) {
        item.SetInfo(bonus.Attr(), before.Of(bonus.Attr()), bonus.Value());
    });
}

// Each request fixes its own flag for OnSuccess now, because the hero may already count as active
// by the time the answer is handled.
void AtlasActiveAndUpCtrl::OnConfirm() {
    if (StarAtlasMgr::Instance().IsHeroActive(heroId_)) {
        Ask(NetProtocol::ON_HERO_ATLAS_LEVEL_UP, {{"heroId", heroId_}, {"atlasLevel", TargetLevel()}},
            Bind(this, [this] { OnSuccess(true); }));
    } else {
        Ask(NetProtocol::ON_UNLOCK_HERO_ATLAS, {{"heroId", heroId_}},
            Bind(this, [this] { OnSuccess(false); }));
    }
}

void AtlasActiveAndUpCtrl::OnSuccess(bool wasActive) {
    GrowShowTipsCtr::CreateByAttr(
        LanguageTool::GetText(wasActive ? "upgrade_success" : "activation_success"));
    callback_(heroId_);
    // After an activation the panel closes; after a raise it stays open for a further step.
    if (!wasActive) End();
}

}  // namespace lordward
