/*
 * Shows the lord's power as stars, break-through and skill texts, and sends the requests that
 * raise it. ShowData redraws all three parts from LordPowerManager, while a change of tab redraws
 * only the skills. Stars and break-through take turns: LordPowerStart refuses once all stars are
 * there, and OnBreak refuses until they are.
 */
#include "heroes/ui/lord_power_ctrl.h"

#include <algorithm>

#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "heroes/lord_power_manager.h"
#include "items/knapsack_manager.h"
#include "lord_power_entity.pb.h"
#include "lord_power_star_entity.pb.h"
#include "net/ask.h"
#include "net/codes/heroes.h"
#include "player/player_manager.h"
#include "ui/navigation/opens.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(LordPowerSkillDescItem);
REGISTER_COMPONENT(LordPowerCtrl);
OPENS(LordPower, LordPowerCtrl);

namespace {

// For a quality that the lord has already passed, the skills of this star are shown.
constexpr int starBehind = 11;

// The quality picks the text and the type picks the set of texts. The manager then completes that
// text for the given star.
std::string SkillText(int quality, int type, int star) {
    const char* key = type == LordPowerManager::Battle ? "lord_power_battle_skill_desc_{0}"
                                                       : "lord_power_tower_skill_desc_{0}";
    return LordPowerManager::Instance().GetPowerSkillDesc(LanguageTool::GetText(FormatText(key, quality)),
                                                          quality, type, star);
}

std::string QualityName(int quality) {
    return LanguageTool::GetText(FormatText("lord_power_desc_{0}", quality));
}

}  // namespace

void LordPowerSkillDescItem::Init(int quality, int type, int star) {
    skillQuility->SetText(QualityName(quality));
    skillDesc->SetText(SkillText(quality, type, star));
}

void LordPowerCtrl::OnCreate() {
    UIRootComponent::OnCreate();
    mainIcon->SetSprite(PlayerManager::Instance().GetMainHeroSexType() == Girl ? "lord_girl" : "lord_boy");
    BindClick(starUpBtn, Bind(this, [this] { LordPowerStart(0); }));
    BindClick(oneKeyBtn, Bind(this, [this] { LordPowerStart(1); }));
    BindClick(breakBtn, Bind<&LordPowerCtrl::OnBreak>(this));
    // The tab is chosen before the listeners are added, and silently, so opening the panel doesn't
    // draw the skills an extra time.
    tabs[LordPowerManager::Tower]->SetSilently(true);
    for (const auto& tab : tabs) tab->onChange.Add(Bind<&LordPowerCtrl::ShowSkills>(this));
}

void LordPowerCtrl::ShowData() {
    ShowStars();
    ShowBreak();
    ShowSkills();
}

void LordPowerCtrl::ShowStars() {
    const LordPowerManager& lord = LordPowerManager::Instance();
    for (std::size_t i = 0; i < stars.size(); ++i)
        stars[i]->SetSprite(static_cast<int>(i) < lord.powerStar ? "star2" : "unstar");
    const bool isFull = lord.powerStar >= lord.PowerStarCount();
    starObj->SetActive(!isFull);
    StarMax->SetActive(isFull);
    // With all stars reached there is no further row to ask for, so the row of the present star is
    // taken.
    const LordPowerStarEntity* next =
        lord.GetLordPowerStarEntity(lord.powerQuality, lord.powerStar + (isFull ? 0 : 1));
    const float needed = next ? static_cast<float>(next->Exp()) : 0;
    // powerStarExp runs on through the stars of a quality. If it is 340, the present star began at
    // 300 and the next needs 100, the label reads 40/100 and the bar stands at 0.4.
    const float done = lord.powerStarExp -
                       static_cast<float>(lord.GetLevelToatalExpWithStar(lord.powerQuality, lord.powerStar));
    // A missing row or a need of 0 leaves the bar empty instead of dividing by 0.
    LordPowerExp->SetValue(isFull ? 1 : needed > 0 ? std::clamp(done / needed, 0.0f, 1.0f) : 0);
    Exp->SetText(isFull ? "" : FormatText("{0}/{1}", done, needed));
    starCosts->Show(RewardsOf(GlobalConfig::Instance().LordPowerStarUpCost1));
}

void LordPowerCtrl::ShowBreak() {
    const LordPowerManager& lord = LordPowerManager::Instance();
    const int most = GlobalConfig::Instance().lordPowerMaxQuality;
    const bool isTop = lord.powerQuality >= most;
    // Null when the table has no higher quality; the cost row is then given an empty list.
    const LordPowerEntity* next = lord.GetLordPowerEntity(lord.powerQuality + 1);
    breakObj->SetActive(!isTop);
    QualityMax->SetActive(isTop);
    currQuality->SetText(QualityName(lord.powerQuality));
    // Held at the highest quality, so that no name is looked up beyond it.
    nextQuality->SetText(QualityName(std::min(lord.powerQuality + 1, most)));
    topQuality->SetText(QualityName(lord.powerQuality));
    breakCost->Show(next ? RewardsOf(next->surmountcost()) : std::vector<Reward>());
    Lucky->SetText(LanguageTool::GetText("lord_power_break_lucky_val_title", lord.powerLucky) + "%");
    // The luck counts in percent and the slider from 0 to 1, so 45 becomes 0.45.
    LuckyExp->SetValue(static_cast<float>(lord.powerLucky) / 100);
}

void LordPowerCtrl::ShowSkills() {
    const LordPowerManager& lord = LordPowerManager::Instance();
    const int type =
        tabs[LordPowerManager::Battle]->Value() ? LordPowerManager::Battle : LordPowerManager::Tower;
    const int most = GlobalConfig::Instance().lordPowerMaxQuality, quality = lord.powerQuality;
    const bool isFull = lord.powerStar >= lord.PowerStarCount(), isRise = isFull && quality < most;
    // With all stars reached, the next gain is the first star of the following quality. Otherwise
    // it is one star more in this quality, and at the very top the star stays at the last one.
    const int nextStar = isRise ? 1 : std::min(lord.powerStar + 1, lord.PowerStarCount());
    nextObj->SetActive(!isFull || quality < most);
    // A lord still at quality 0 is shown the text of quality 1.
    nextskill->SetText(FormatText("[FFC11A]{0}[-]  [99C5F6]{1}[-]",
                                  LanguageTool::GetText("lord_power_next_star"),
                                  SkillText(std::max(quality + (isRise ? 1 : 0), 1), type, nextStar)));
    for (std::size_t i = 0; i < obj.size(); ++i) {
        const int shown = static_cast<int>(i) + 1;
        obj[i]->Owner()->SetActive(shown <= most);
        // At quality 3 with 0 stars, the entry for quality 2 takes starBehind, the one for 3 is
        // raised to star 1, and the one for 4 shows star 1 as a preview.
        obj[i]->Init(shown, type,
                     shown < quality    ? starBehind
                     : shown == quality ? std::max(lord.powerStar, 1)
                                        : 1);
        // The present quality counts as reached only from its first star on, so an entry raised
        // from star 0 to 1 keeps the dim colour.
        const bool isReached = shown < quality || (shown == quality && lord.powerStar > 0);
        obj[i]->skillDesc->SetColor(Rgb(isReached ? 0xffffff : 0x8592b0));
    }
}

// Raises the power once, or up to the next star.
void LordPowerCtrl::LordPowerStart(int type) {
    const LordPowerManager& lord = LordPowerManager::Instance();
    // Checked before the cost, so that a lord with all stars isn't told about missing material.
    if (lord.powerStar >= lord.PowerStarCount()) {
        WeakTipCtrl::CreateTip("lord_power_star_max");
        return;
    }
    if (!KnapsackManager::Instance().IsItemEnoughWithTip(GlobalConfig::Instance().LordPowerStarUpCost1, true))
        return;
    Ask(NetProtocol::ON_LORD_POWER_STAR, {{"type", type}});
}

void LordPowerCtrl::OnBreak() {
    const LordPowerManager& lord = LordPowerManager::Instance();
    const LordPowerEntity* next = lord.GetLordPowerEntity(lord.powerQuality + 1);
    if (lord.powerStar < lord.PowerStarCount()) {
        WeakTipCtrl::CreateTip("server_error_message_7601");
        return;
    }
    // At the highest quality there is no next row, and the tap ends here without a tip.
    if (!next || !KnapsackManager::Instance().IsItemEnoughWithTip(next->SurmountCost(), true)) return;
    const auto tell = [](const JsonValue& reply) {
        // An accepted request doesn't mean a successful break-through: the outcome is in the
        // `result` field of the reply, where 1 means success.
        const JsonValue result = GameUtil::GetServerJsonToData(reply, NetCall::ON_LORD_POWER_BREAK_INFO);
        WeakTipCtrl::CreateTip(result.Get("result").GetInt() == 1 ? "artifact_breach_success"
                                                                  : "artifact_breach_fail");
    };
    Ask(NetProtocol::ON_LORD_POWER_BREAK, {}, Bind(this, tell));
}

}  // namespace lordward
