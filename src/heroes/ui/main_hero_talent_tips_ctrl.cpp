/*
 * Compares a talent's present level with the next one and sends the request to raise it. ShowData
 * reads the rows for the level and for level + 1: no current row means that nothing is learnt yet,
 * and no next row that the talent is full. Describe and Missing turn these rows into texts. A tap
 * passes the checks in OnUpLevel, goes to the server, and comes back in OnSuccess, which tells the
 * creator.
 */
#include "heroes/ui/main_hero_talent_tips_ctrl.h"

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "heroes/lord_power_manager.h"
#include "heroes/player_main_hero_info.h"
#include "heroes/skill_manager.h"
#include "heroes/ui/grow_show_tips_ctr.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/heroes.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "player_main_talent_level_entity.pb.h"
#include "skill_level_entity.pb.h"
#include "ui/display/game_util.h"
#include "ui/items/reward_grid.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(MainHeroTalentTipsCtrl);

namespace {

std::string Describe(const PlayerMainTalentLevelEntity* row) {
    if (!row) return LanguageTool::GetText("main_hero_talent_tips_eff_not");
    // A row with a skill takes its percentage from the skill's own level row. If there is none,
    // the first battle attribute supplies the figure, and failing that the text stands without
    // one.
    if (const auto* skill = SkillManager::Instance().GetSkillLevelConfig(row->SkillId(), row->Level())) {
        const std::string power = FormatText("{0}%", skill->SkillPower());
        return LordPowerManager::WithBuffs(LanguageTool::GetText(row->Desc(), power), *skill);
    }
    if (row->AddBattleProp().empty()) return LanguageTool::GetText(row->Desc());
    const auto& bonus = row->AddBattleProp()[0];
    return LanguageTool::GetText(row->Desc(), GameUtil::GetAttributeValue(bonus.Attr(), bonus.Value(), 0));
}

// The condition for a talent that isn't met yet: the player's level, or another talent that comes before it.
std::string Missing(const PlayerMainTalentLevelEntity* next) {
    // The player's level is tested first, so if both conditions fail, only the level is named.
    // With level 20 of 30 the earlier talent isn't looked at.
    if (next && PlayerInfo::Instance().Level < next->PlayerLevel())
        return LanguageTool::GetText("level_limit_open", next->PlayerLevel());
    // An empty text means either that nothing is missing or that there is no next level. ShowData
    // tells the two apart by testing next itself.
    if (!next || next->PreTalentInfo().empty()) return "";
    const auto& before = next->PreTalentInfo()[0];
    if (PlayerManager::Instance().GetPlayerTalentLevelById(before.Id()) >= before.Level()) return "";
    return LanguageTool::GetText("main_hero_level_full", GameUtil::GetTalentSkillNameByID(before.Id()),
                                 before.Level());
}

}  // namespace

MainHeroTalentTipsCtrl* MainHeroTalentTipsCtrl::Create(int talentId, SystemDelegate::VoidDelegate onUpLevel) {
    auto* tips = UIComponent::Create<MainHeroTalentTipsCtrl>(PATH);
    // Both fields are set after UIComponent::Create has returned, so code that runs within that
    // call can't use them yet.
    tips->talentId_ = talentId;
    tips->upLevelBackFun_ = std::move(onUpLevel);
    return tips;
}

void MainHeroTalentTipsCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&MainHeroTalentTipsCtrl::End>(this));
    BindClick(upLevelBtn, Bind<&MainHeroTalentTipsCtrl::OnUpLevel>(this));
}

void MainHeroTalentTipsCtrl::ShowData() {
    const PlayerManager& lord = PlayerManager::Instance();
    const int level = lord.GetPlayerTalentLevelById(talentId_);
    const auto* current = lord.GetPlayerTalentConfig(talentId_, level);
    const auto* next = lord.GetPlayerTalentConfig(talentId_, level + 1);
    // Past this line at least one row exists, which the choice of the icon below depends on.
    if (!current && !next) return;
    title->SetText(GameUtil::GetTalentSkillNameByID(talentId_));
    levelVal->SetText(FormatText("{0}/{1}", level, lord.GetPlayerTalentCountById(talentId_)));
    currEffVal->SetText(Describe(current));
    nextEffVal->SetText(Describe(next));
    icon->SetSprite((current ? current : next)->Icon());
    ShowCosts(*costGrid, next ? RewardsOf(next->CostInfo()) : std::vector<Reward>());

    const std::string missing = Missing(next);
    levelFull->SetText(next ? missing : LanguageTool::GetText("main_hero_talent_tips_level_full"));
    // An unmet condition or a full talent hides the button, while a lack of items only makes it
    // unusable. At 5/5 next is null, so it is hidden.
    upLevelBtn->SetActive(next && missing.empty());
    upLevelBtn->Get<Button>()->SetUsable(next &&
                                         KnapsackManager::Instance().IsCostEnough(next->CostInfo(), false));
    buttonGrid->Reposition();
}

void MainHeroTalentTipsCtrl::OnUpLevel() {
    const PlayerMainHeroInfo* lord = PlayerManager::Instance().GetPlayerMainHeroInfo();
    if (!GotoFucManager::Instance().IsLevelFull(WndType::MainSkill, true)) return;
    // The talent point is no part of CostInfo. ShowData doesn't test it, so a player without one
    // learns of it here, at the tap.
    if (!lord || lord->talentPoint < 1) {
        WeakTipCtrl::CreateTip("server_error_message_2202");
        return;
    }
    Ask(NetProtocol::ON_LEVEL_UP_MAIN_HERO_SKILL, {{"talentId", talentId_}},
        Bind<&MainHeroTalentTipsCtrl::OnSuccess>(this));
}

void MainHeroTalentTipsCtrl::OnSuccess() {
    upLevelBackFun_();
    GrowShowTipsCtr::CreateByAttr(LanguageTool::GetText("upgrade_success"));
}

}  // namespace lordward
