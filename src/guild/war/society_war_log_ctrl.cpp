/*
 * Shows the guild war's log as an endless list whose rows are filled on demand. The panel keeps no
 * copy of the log: OnCreate takes the number of lines from SocietyManager, and SetItem reads the
 * manager's list again for each row. A row turns the line's result code into a sentence, adds the
 * battle number and time, and lets its button play the recorded battle.
 */
#include "guild/war/society_war_log_ctrl.h"

#include "config/language_tool.h"
#include "foundation/time_utility.h"
#include "guild/society_manager.h"
#include "guild/war/society_war_log_item_ctrl.h"
#include "net/game_manager.h"

namespace lordward {

REGISTER_COMPONENT(SocietyWarLogItemctrl);
REGISTER_COMPONENT(SocietyWarLogCtrl);

namespace {

std::string TextOf(const SocietyWarLogInfo& line) {
    const std::string point = SocietyManager::Instance().GetWarPointName(line.PointId);
    const std::string& other = line.Against;
    // 10 and 20 share one text, as do 11 and 21; these name just the point. 30 and 31 also name
    // the other guild, which must come before the point in the arguments. An unknown code gives an
    // empty text.
    switch (line.Result) {
        case 10:
        case 20:
            return LanguageTool::GetText("occupy_point", point);
        case 11:
        case 21:
            return LanguageTool::GetText("occupy_point_faill", point);
        case 30:
            return LanguageTool::GetText("point_occupied_suc", other, point);
        case 31:
            return LanguageTool::GetText("point_occupied", other, point);
        default:
            return "";
    }
}

// The hour of a line of today, or the date of an older one.
std::string WhenOf(std::int64_t time) {
    const bool isToday = TimeUtility::IsSameDay(time, GameManager::Instance().GetCurrentTime());
    return TimeUtility::ConvertIntDateTime(time).Text(isToday ? "HH:mm" : "MM.dd");
}

}  // namespace

void SocietyWarLogItemctrl::Init(const SocietyWarLogInfo& line) {
    std::string text = TextOf(line);
    // The battle number is added even when the result has no text, so such a line still shows its
    // number.
    if (!line.logId.empty()) text += LanguageTool::GetText("battle_id_format", line.logId);
    textLab->SetText(text);
    timeLab->SetText(WhenOf(line.Time));
    // The battle id is copied into the callback, so a later click doesn't depend on the log entry
    // still existing.
    BindClick(playBtn, [battle = line.BattleId] { SocietyManager::Instance().PlayBattleRec(battle); });
}

void SocietyWarLogCtrl::Create() { UIComponent::Create<SocietyWarLogCtrl>(PATH); }

void SocietyWarLogCtrl::OnCreate() {
    GuildPanel::OnCreate();
    BindClick(closeBtn, Bind(this, [this] { End(); }));
    const auto& lines = SocietyManager::Instance().GetWarLogList();
    noneObj->SetActive(lines.empty());
    list->Init(Bind<&SocietyWarLogCtrl::SetItem>(this), int(lines.size()));
}

// The log may have become shorter since the list was made.
void SocietyWarLogCtrl::SetItem(SceneObject* row, int index) {
    const auto& lines = SocietyManager::Instance().GetWarLogList();
    if (std::cmp_less(index, lines.size()))
        row->Get<SocietyWarLogItemctrl>()->Init(lines[std::size_t(index)]);
}

}  // namespace lordward
