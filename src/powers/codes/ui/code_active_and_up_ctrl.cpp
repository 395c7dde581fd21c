/*
 * Shows a skill's present star beside its next one and sends the request for the step between
 * them. The panel keeps only the ids: ShowData and OnConfirm each look up the star and its rows
 * anew in AvalonCodeMgr. A confirmation passes the check of code points, then that of materials,
 * and the reply leads to the tip and to the callback.
 */
#include "powers/codes/ui/code_active_and_up_ctrl.h"

#include "avalon_code_skill_entity.pb.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/powers.h"
#include "powers/codes/avalon_code_mgr.h"
#include "powers/codes/ui/code_display.h"
#include "ui/controls/red_point.h"
#include "ui/display/stars.h"
#include "ui/lists/cells.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(CodeActiveAndUpCtrl);

void CodeActiveAndUpCtrl::Create(int codeId, int skillId, SystemDelegate::VoidDelegate callback) {
    auto* panel = UIComponent::Create<CodeActiveAndUpCtrl>(PATH);
    // The ids are stored only after the panel has been created, so OnCreate must not rely on them,
    // and ShowData is of use only from here on.
    panel->codeId_ = codeId;
    panel->skillId_ = skillId;
    panel->callback_ = std::move(callback);
}

void CodeActiveAndUpCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&CodeActiveAndUpCtrl::End>(this));
    constexpr float pause = 1;  // a second tap too many would cost dear material
    BindClick(confirmBtn, Bind<&CodeActiveAndUpCtrl::OnConfirm>(this), pause);
}

void CodeActiveAndUpCtrl::ShowData() {
    const AvalonCodeMgr& codes = AvalonCodeMgr::Instance();
    const int star = codes.SkillStar(codeId_, skillId_);
    const AvalonCodeSkillEntity* now = codes.GetSkillEntity(skillId_, star);
    const AvalonCodeSkillEntity* next = codes.GetSkillEntity(skillId_, star + 1);
    const std::string name = FormatText("avalon_code_skill_{0}", skillId_);
    for (const auto& icon : {curIcon, nextIcon}) icon->SetSprite(name);
    titleLab->SetText(LanguageTool::GetText(name));
    curStarLab->SetText(GameUtil::GetStarString(star));
    // At the highest star both labels show the same star.
    nextStarLab->SetText(GameUtil::GetStarString(next ? next->Star() : star));
    lockObj->SetActive(star < 0);

    confirmBtn->SetActive(next != nullptr);
    maxLab->Owner()->SetActive(!next);
    confirmLab->SetText(LanguageTool::GetText(CodeStepKey(star + 1)));
    conditionLab->SetText(next ? CodeSkillCondition(*next) : "");
    // With 40 points where 50 are needed the text turns reddish; with 50 or more, or at the
    // highest star, it is green.
    conditionLab->SetColor(Rgb(next && codes.CodePoint(codeId_) < next->CodePoint() ? 0xff7d6e : 0x8df07f));
    GameUtil::SetRedPoint(confirmBtn.Get(), codes.IsSkillRed(codeId_, skillId_));
    // At the highest star the row gets an empty list, so that no former price stays.
    costs->Show(next ? RewardsOf(next->costinfo()) : std::vector<Reward>());
    // At the highest star the present row stands in for the next one, so old and new values are
    // equal. Without either row the grid is left as it is.
    if (next || now) ShowBonuses(now, next ? *next : *now);
}

void CodeActiveAndUpCtrl::ShowBonuses(const AvalonCodeSkillEntity* now, const AvalonCodeSkillEntity& next) {
    int place = 0;
    // Bonuses are paired by their place, not by attribute, so the rows of neighbouring stars must
    // list their attributes in the same order.
    FillCells(grid, itemPre, next.AddBattleProp(), [&](HeroLevelUpAttr& item, const auto& bonus) {
        // A bonus that the present star lacks rises from 0: with two bonuses now and three at the
        // next star, the third shows 0 as its old value. Before the activation there may be no
        // present row at all, and every old value is 0.
        const bool isGiven = now && place < now->AddBattleProp().size();
        item.SetInfo(bonus.Attr(), isGiven ? now->AddBattleProp()[place].Value() : 0, bonus.Value());
        ++place;
    });
}

void CodeActiveAndUpCtrl::OnConfirm() {
    const AvalonCodeMgr& codes = AvalonCodeMgr::Instance();
    const int star = codes.SkillStar(codeId_, skillId_);
    const AvalonCodeSkillEntity* next = codes.GetSkillEntity(skillId_, star + 1);
    if (!next) return;
    // Points come before materials, so a player who lacks both is told of the points.
    if (codes.CodePoint(codeId_) < next->CodePoint()) {
        WeakTipCtrl::CreateTip("server_error_message_8309");
        return;
    }
    // The tip is made here, because its text depends on whether this is an activation or an
    // upgrade.
    if (!KnapsackManager::Instance().IsItemEnoughWithTip(next->CostInfo(), false)) {
        WeakTipCtrl::CreateTip(star < 0 ? "not_enough_material_for_active"
                                        : "not_enough_material_for_upgrade");
        return;
    }
    Ask(NetProtocol::ON_ACTIVE_OR_UPGRADE_CODE_SKILL, {{"avalonCodeId", codeId_}, {"skillId", skillId_}},
        Bind(this, [this](const JsonValue& reply) {
            // The star is read when the reply arrives, not taken from before the request; 0
            // announces an activation, a higher one an upgrade.
            ShowCodeStep(AvalonCodeMgr::Instance().SkillStar(codeId_, skillId_), reply);
            callback_();
        }));
}

}  // namespace lordward
