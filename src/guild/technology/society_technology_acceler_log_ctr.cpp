/*
 * Shows how much time members have taken off the guild's research. Create opens the window and
 * asks for the log, Recv turns the reply into helpers_, and the list gets its rows from SetItem,
 * which writes a total or a daily average depending on isTotal_.
 */
#include "guild/technology/society_technology_acceler_log_ctr.h"

#include <algorithm>

#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/player_text.h"
#include "foundation/time_utility.h"
#include "net/ask.h"
#include "net/codes/guild.h"
#include "net/game_manager.h"

namespace lordward {

REGISTER_COMPONENT(AccelerLogItemCtr);
REGISTER_COMPONENT(SocietyTechnologyAccelerLogCtr);

ResearchHelp::ResearchHelp(const JsonValue& json)
    : name(PlayerText(json.Get("name"))),
      icon(json.Get("icon").GetInt()),
      iconFrame(json.Get("iconFrame").GetInt()),
      joinTime(json.Get("joinTime").GetLong()),
      seconds(json.Get("speedUp").GetLong()) {}

// Days count from the unlocking or from the member's joining, whichever is later. With unlockDay
// 100, joining on day 103 and today day 108, 300 minutes give 300 / 5 = 60. On the first day the
// difference is 0 and is raised to 1, since it is the divisor.
std::int64_t ResearchHelp::MinutesADay(int unlockDay) const {
    const std::int64_t first = std::max<std::int64_t>(unlockDay, joinTime / TimeUtility::day);
    return Minutes() /
           std::max<std::int64_t>(GameManager::Instance().GetCurrentTime() / TimeUtility::day - first, 1);
}

void AccelerLogItemCtr::SetInfo(const ResearchHelp& helper, const std::string& time) {
    headCtrl->Init(helper.icon, helper.iconFrame, 0, false);
    nameLab->SetText(helper.name);
    timeLab->SetText(time);
}

void SocietyTechnologyAccelerLogCtr::Create() {
    auto* panel = UIComponent::Create<SocietyTechnologyAccelerLogCtr>(PATH);
    Ask(NetProtocol::ON_SOCIETY_TECHONLOGY_LOOK_UP_LOG, {},
        Bind<&SocietyTechnologyAccelerLogCtr::Recv>(panel));
}

// There are two views, all time and a day's average; only the button that leads to the other view is shown.
void SocietyTechnologyAccelerLogCtr::OnCreate() {
    GuildPanel::OnCreate();
    BindClick(closeBtn, Bind(this, [this] { End(); }));
    BindClick(allBtn, Bind(this, [this] { ShowView(true); }));
    BindClick(dayBtn, Bind(this, [this] { ShowView(false); }));
    // Both stay hidden until there is something to show; Recv leaves them so when nobody has
    // helped.
    allBtn->SetActive(false);
    dayBtn->SetActive(false);
    noneObj->SetActive(false);
}

void SocietyTechnologyAccelerLogCtr::Recv(const JsonValue& reply) {
    const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::ON_SOCIETY_TECHNOLOGY_LOOK_UP_LOG);
    unlockDay_ = data.Get("unlockDay").GetInt();
    ForEachEntry(data.Get("speedUpInfo"), [this](const JsonValue& json) { helpers_.emplace_back(json); });
    noneObj->SetActive(helpers_.empty());
    // The window begins with the daily average, and only if there are rows.
    if (!helpers_.empty()) ShowView(false);
}

void SocietyTechnologyAccelerLogCtr::ShowView(bool isTotal) {
    // SetItem reads isTotal_, so it is set before the list is filled again.
    isTotal_ = isTotal;
    greyAllBtn->SetActive(false);
    allBtn->SetActive(!isTotal);
    dayBtn->SetActive(isTotal);
    list->Init(Bind<&SocietyTechnologyAccelerLogCtr::SetItem>(this), int(helpers_.size()));
}

void SocietyTechnologyAccelerLogCtr::SetItem(SceneObject* row, int index) {
    const ResearchHelp& helper = At(helpers_, index);
    row->Get<AccelerLogItemCtr>()->SetInfo(
        helper,
        isTotal_ ? std::to_string(helper.Minutes()) + LanguageTool::GetText("minute_text")
                 : LanguageTool::GetText("society_technology_speed_up_time", helper.MinutesADay(unlockDay_)));
}

}  // namespace lordward
