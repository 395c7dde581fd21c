/*
 * Fills the head of an activity page and hides the parts that have nothing to show. Init picks
 * picture and texts by the event's number and empties time and value, so SetTimes and SetValue
 * belong after it.
 */
#include "activities/center/activity_head.h"

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "foundation/time_utility.h"
#include "net/game_manager.h"

namespace lordward {

REGISTER_COMPONENT(ActivityHead);

void ActivityHead::Init(int eventId) {
    Init(eventId, LanguageTool::GetText(FormatText("act_{0}_des_1", eventId)),
         LanguageTool::GetText(FormatText("act_{0}_des_4", eventId)));
}

void ActivityHead::Init(int eventId, const std::string& title, const std::string& desc) {
    titleTexture->SetSprite(FormatText("act_texture_{0}", eventId));
    SetTexts(title, desc);
    SetTimes(0, 0);
    SetValue("");
}

void ActivityHead::SetTexts(const std::string& title, const std::string& desc) {
    titleLab1->SetText(title);
    descLab->SetText(desc);
}

void ActivityHead::SetTimes(std::int64_t begin, std::int64_t end) {
    remainObj->SetActive(end > 0);
    timeLab->SetText(end > 0 ? TimeUtility::GetFromToString(begin, end) : "");
    // Before the beginning there is nothing to count down to, so the countdown gets 0 and its
    // label shows the lock text instead. That text is set after Begin.
    const bool isAhead = begin > GameManager::Instance().GetCurrentTime();
    remainLab->Begin(isAhead ? 0 : end);
    if (!isAhead) return;
    remainLab->Owner()->SetActive(true);
    remainLab->Owner()->Get<Label>()->SetTextKey("rank_act_lock");
}

void ActivityHead::SetValue(const std::string& text) {
    curValueObj->SetActive(!text.empty());
    curValueLab->SetText(text);
}

}  // namespace lordward
