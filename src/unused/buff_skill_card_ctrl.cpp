/*
 * Asks about a card in a panel and runs the caller's callback if the answer is yes. Create stores
 * the callback and names the card; OnCreate binds the buttons. The diamond button leads straight
 * to Use, the video button by way of GGMgr, and the close button only ends the panel.
 */
#include "unused/buff_skill_card_ctrl.h"

#include "config/language_tool.h"
#include "endless_buff_card_entity.pb.h"
#include "publishing/videos/gg_mgr.h"

namespace lordward {

REGISTER_COMPONENT(BuffSkillCardCtrl);

void BuffSkillCardCtrl::Create(const EndlessBuffCardEntity& card, Callback<void()> use) {
    auto* panel = UIComponent::Create<BuffSkillCardCtrl>("BuffSkillCardPanel");
    panel->use_ = std::move(use);
    panel->contentLab->SetText(
        LanguageTool::GetText("use_buff_skill_card_format", LanguageTool::GetText(card.Name())));
}

void BuffSkillCardCtrl::OnCreate() {
    UIComponent::OnCreate();
    titleLab->SetText(LanguageTool::GetText("skill_card_lab"));
    BindClick(closeBtn, Bind<&BuffSkillCardCtrl::End>(this));
    BindClick(diamondBtn, Bind<&BuffSkillCardCtrl::Use>(this));
    BindClick(videoBtn,
              Bind(this, [this] { GGMgr::Instance().Show("", Bind<&BuffSkillCardCtrl::Use>(this)); }));
}

void BuffSkillCardCtrl::Use() {
    // The answer to a video may come when the panel is already closed; the callback must not run
    // then.
    if (IsClosed()) return;
    End();
    use_();
}

}  // namespace lordward
