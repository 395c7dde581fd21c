/*
 * Fills a bubble cell from one message and works out the cell's height. The order matters: the
 * text is set first, its measured size gives the bubble's size, and the bubble's area then gives
 * the text its place.
 */
#include "social/chat/chat_item_ctrl.h"

#include "config/language_tool.h"
#include "foundation/time_utility.h"
#include "social/hooks.h"
#include "social/players/player_info_panel_controller.h"
#include "ui/display/hero_texts.h"

namespace lordward {

REGISTER_COMPONENT(ChatItemCtrl);

float ChatItemCtrl::SetInfo(const ChatInfo& info) {
    constexpr float headLine = 36, gap = 14;
    constexpr float besideText = 18, aboveText = 10;

    headCtrl->Init(GameUtil::GetIconString(info.Icon), GameUtil::GetHeroIconFrame(info.Frame), info.Level,
                   !info.IsMe,
                   Bind(this, [gpid = info.Gpid] { PlayerInfoPanelController::CreateByGpId(gpid, false); }));
    if (vipLab) vipLab->SetText(info.VipLevel > 0 ? LanguageTool::GetText("vip{0}", info.VipLevel) : "");
    nameLab->SetText(info.Name);
    hallBadge->Show(info.hall);
    hallBadge->StandBeside(*nameLab);
    timeLab->SetText(TimeUtility::GetTimeShortText2(info.Time));

    // Cells are used again, and only a link can be tapped.
    const auto* link = dynamic_cast<const ChatInfoHyperLink*>(&info);
    // The handler holds its own copy of the link, because a tap comes long after this call's
    // `info`.
    if (link) BindClick(contentBg, [line = *link] { socialHooks.openSharedTask(line); });
    SetTouchable(contentBg, link);

    mixLabel->SetText(info.Message);
    const auto text = Vector2(mixLabel->GetMaxWidth(), mixLabel->GetTotalHeight());
    contentBg->SetSize(text + Vector2(besideText, aboveText) * 2.0f);
    const Rect bubble = contentBg->Area();
    mixLabel->Owner()->SetLocalPosition(
        {bubble.min.x + besideText,
         bubble.max.y - aboveText - static_cast<float>(mixLabel->GetFirstLineHeight()) / 2, 0});
    // A text 40 high makes a bubble of 40 + 2 * 10 = 60, and so a cell of 36 + 60 + 14 = 110.
    return headLine + contentBg->Height() + gap;
}

}  // namespace lordward
