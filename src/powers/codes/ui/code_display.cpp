/*
 * Gives the code windows their shared texts, the tip after a step and the guarded reset. The
 * functions keep no state; they work from their arguments and the managers. They share one scale
 * of stars: below 0 is not active, 0 is active, and above 0 is raised.
 */
#include "powers/codes/ui/code_display.h"

#include "avalon_code_attr_entity.pb.h"
#include "avalon_code_skill_entity.pb.h"
#include "config/language_tool.h"
#include "config/vorn_data_manager.h"
#include "engine/ui/widgets.h"
#include "foundation/text_format.h"
#include "heroes/ui/grow_show_tips_ctr.h"
#include "net/game_manager.h"
#include "net/platform_meta_data.h"
#include "powers/codes/avalon_code_mgr.h"
#include "ui/dialogs/basic_widget_factory.h"
#include "ui/display/attribute_texts.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

void ShowCodePoints(int codeId, Slider& bar, Label& label) {
    const int points = AvalonCodeMgr::Instance().CodePoint(codeId);
    const int total = AvalonCodeMgr::Instance().GetTotalCodeVal(codeId);
    // The casts keep the fraction: 30 of 120 points gives 0.25, where whole numbers would give 0.
    bar.SetValue(static_cast<float>(points) / static_cast<float>(total));
    label.SetText(FormatText("{0}/{1}", points, total));
}

std::string CodeStarText(const AvalonCodeAttrEntity& star) {
    std::string text;
    for (const auto& bonus : star.AddBattleProp()) {
        // The bracketed codes are colour tags, closed by [-]. The two spaces at the end part one
        // bonus from the next.
        text += FormatText("[88C7FF]{0}[-]+[0CE826]{1}[-]  ", GameUtil::GetAttributeText(bonus.Attr()),
                           GameUtil::GetAttributeValue(bonus.Attr(), bonus.Value(), 1));
    }
    if (star.RewardPoint() > 0) {
        text += FormatText("[F4C676]{0}+{1}[-]", LanguageTool::GetText("code_val_txt"), star.RewardPoint());
    }
    return text;
}

// Takes the star to be reached, not the present one, so callers pass star + 1: a skill at -1 asks
// with 0 and gets the activation key.
const char* CodeStepKey(int star) { return star > 0 ? "upstage" : "fate_attr_activation"; }

void ShowCodeStep(int star, const JsonValue& reply) {
    // Comes before the test of the star, so a debug build keeps the reply even when no tip
    // follows.
    if (PlatformMetaData::Instance().isDebugMode)
        VornDataManager::WriteData("codeJson", reply, VornDataManager::DEBUG_CONFIG_FILE_FORMAT);
    if (star < 0) return;
    GrowShowTipsCtr::CreateByAttr(
        LanguageTool::GetText(star == 0 ? "activation_success" : "grow_show_up_star"));
}

std::string CodeSkillCondition(const AvalonCodeSkillEntity& star) {
    // The row is that of the star to be reached, so star 0 here means the activation.
    return LanguageTool::GetText(
        star.Star() > 0 ? "code_val_reach_upgrade_format" : "code_val_reach_active_format", star.CodePoint());
}

// The order decides the answer: a skill that is not active gets its own tip even during the
// cooling time. That time is a moment, not a duration, and the reset is open again from exactly
// that moment on.
void AskCodeReset(bool hasAny, std::int64_t coolUntil, const std::string& question, int code,
                  const RequestFields& fields, SystemDelegate::NetDelegate success) {
    if (!hasAny) {
        WeakTipCtrl::CreateTip("not_active_skill_can_not_reset");
    } else if (GameManager::Instance().GetCurrentTime() < coolUntil) {
        WeakTipCtrl::CreateTip("not_reset_for_reset_in_cooling");
    } else {
        // Copies the request and the handler into the dialog, because the player answers after
        // this function has returned and its references may be gone.
        BasicWidgetFactory::CreateConfirmDlg([=] { Ask(code, fields, success); }, nullptr, question);
    }
}

}  // namespace lordward
