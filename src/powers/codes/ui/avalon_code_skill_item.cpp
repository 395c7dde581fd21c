/*
 * Fills one skill entry and hands its two actions on: the next star to CodeActiveAndUpCtrl, the
 * reset to AskCodeReset. Both report success through onChange, and the entry leaves the redraw to
 * whoever listens.
 */
#include "powers/codes/ui/avalon_code_skill_item.h"

#include "avalon_code_skill_entity.pb.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "net/codes/powers.h"
#include "powers/codes/avalon_code_mgr.h"
#include "powers/codes/ui/code_active_and_up_ctrl.h"
#include "powers/codes/ui/code_display.h"
#include "ui/controls/red_point.h"
#include "ui/display/stars.h"

namespace lordward {

REGISTER_COMPONENT(AvalonCodeSkillItem);

void AvalonCodeSkillItem::OnCreate() {
    // The ids are read at the tap, so this one binding serves whatever skill Init has set last.
    BindClick(skillBtn, Bind(this, [this] {
                  CodeActiveAndUpCtrl::Create(codeId_, skillId_, Bind(this, [this] { onChange(); }));
              }));
    BindClick(resetBtn, Bind<&AvalonCodeSkillItem::OnReset>(this));
}

void AvalonCodeSkillItem::Init(int codeId, int skillId) {
    codeId_ = codeId;
    skillId_ = skillId;
    const AvalonCodeMgr& codes = AvalonCodeMgr::Instance();
    const int star = codes.SkillStar(codeId, skillId);
    // Null means that the present star is the highest. The button, the lock, the condition and the
    // label for the maximum all depend on it.
    const AvalonCodeSkillEntity* next = codes.GetSkillEntity(skillId, star + 1);
    // One string serves as sprite name and as text key: skill 12 gives avalon_code_skill_12.
    const std::string name = FormatText("avalon_code_skill_{0}", skillId);
    icon->SetSprite(name);
    nameLab->SetText(LanguageTool::GetText(name));
    starLab->SetText(GameUtil::GetStarString(star));
    skillBtn->SetActive(next != nullptr);
    maxLab->Owner()->SetActive(!next);
    // A star below 0 stands for a skill that is not active yet; star 0 already counts as active.
    lockObj->SetActive(next && star < 0);
    skillLab->SetText(LanguageTool::GetText(CodeStepKey(star + 1)));
    conditionLab->SetText(next ? CodeSkillCondition(*next) : "");
    GameUtil::SetRedPoint(skillBtn.Get(), codes.IsSkillRed(codeId, skillId));
}

void AvalonCodeSkillItem::OnReset() {
    const AvalonCodeInfo* info = AvalonCodeMgr::Instance().GetAvalonCodeInfo(codeId_);
    // The code or the skill may have no record. Then hasAny is false and the time is 0, and
    // AskCodeReset answers with a tip instead of a question.
    const AvalonCodeSkillInfo* skill = info ? info->GetSkillInfo(skillId_) : nullptr;
    AskCodeReset(skill && skill->star >= 0, skill ? skill->resetCdTime : 0,
                 LanguageTool::GetText("reset_code_skill_content_format",
                                       GlobalConfig::Instance().resetAvalonCodeSkillCdTime),
                 NetProtocol::ON_AVALON_CODE_RESET_SKILL, {{"avalonCodeId", codeId_}, {"skillId", skillId_}},
                 Bind(this, [this] { onChange(); }));
}

}  // namespace lordward
