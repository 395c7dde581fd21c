/*
 * Opens a panel that describes one head frame. Create fills in everything from the row before it
 * returns, and either the button or the background closes the panel.
 */
#include "social/players/head_frame_detail.h"

#include "config/language_tool.h"
#include "foundation/time_utility.h"
#include "icon_frame_entity.pb.h"

namespace lordward {

REGISTER_COMPONENT(PlayerHeadFrameDetailCtrl);

PlayerHeadFrameDetailCtrl* PlayerHeadFrameDetailCtrl::Create(const IconFrameEntity& row) {
    auto* panel = UIComponent::Create<PlayerHeadFrameDetailCtrl>("HeadFrameDetailPanel");
    BindClick(panel->sureBtn, Bind<&PlayerHeadFrameDetailCtrl::End>(panel));
    BindClick(panel->maskBg, Bind<&PlayerHeadFrameDetailCtrl::End>(panel));
    panel->frameSp->SetSprite(row.Pic());
    panel->nameLab->SetText(LanguageTool::GetText(row.Name()));
    panel->descLab->SetText(LanguageTool::GetText(row.Desc()));
    panel->wayLab->SetText(LanguageTool::GetText(row.ObtainWay()));
    // An ExpireTime below 1 gives a fixed text, as there is no duration to print; from 1 on, the
    // value itself is formatted as a time.
    panel->timeLab->SetText(row.ExpireTime() < 1 ? LanguageTool::GetText("head_frame_use_time")
                                                 : TimeUtility::GetTimeText(row.ExpireTime()));
    return panel;
}

}  // namespace lordward
