/*
 * Shows the guild's log as one block for a day, with a row for each of its lines. Load first draws
 * the days the manager already holds and then asks for the log; LogBack draws them again when it
 * has come. A line's type decides twice: whose name leads the row, and which text follows with
 * which values. A new type of line therefore needs a look at both switches.
 */
#include "guild/hall/society_operation_log_controller.h"

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "foundation/time_utility.h"
#include "guild/society_manager.h"
#include "technology_entity.pb.h"
#include "ui/lists/cells.h"

namespace lordward {

REGISTER_COMPONENT(OperationItem);
REGISTER_COMPONENT(SocietyOperationLogItem);
REGISTER_COMPONENT(SocietyOperationLogController);

namespace {

// Expelling, appointing and dismissing name the member concerned, not the one who did it. A new
// guild level has no person, so a fixed text stands in for the name.
std::string GetSocietyLogMain(const SocietyLogInfo& line) {
    switch (line.type) {
        case SocietyLogType::ExpelMember:
        case SocietyLogType::AppointViceLord:
        case SocietyLogType::DismissViceLord:
            return line.targetName;
        case SocietyLogType::SocietyUpLevel:
            return LanguageTool::GetText(FormatText("society_log_main_{0}", line.type));
        default:
            return line.name;
    }
}

std::string TechnologyName(int techId) {
    const TechnologyEntity* row = SocietyManager::Instance().GetTechnologyEntity(techId);
    // A technology missing from the table gives an empty name, and the rest of the line still
    // shows.
    return row ? LanguageTool::GetText(row->Name()) : "";
}

// The key is built from the type's number, and the values must come in the order in which the text
// uses them. A type not listed gives an empty message, though its row still shows name and time.
std::string GetOperationMsg(const SocietyLogInfo& line) {
    const std::string key = FormatText("society_log_type_{0}", line.type);
    switch (line.type) {
        case SocietyLogType::AddSociety:
        case SocietyLogType::OutSociety:
        case SocietyLogType::ChangeNotice:
        case SocietyLogType::AppointLord:
        case SocietyLogType::AppointViceLord:
        case SocietyLogType::DismissViceLord:
            return LanguageTool::GetText(key);
        case SocietyLogType::ExpelMember:
            return LanguageTool::GetText(key,
                                         LanguageTool::GetText(FormatText("society_duty_{0}", line.duty)));
        case SocietyLogType::TechUpLevel:
            return LanguageTool::GetText(key, TechnologyName(line.techId), line.techLevel);
        case SocietyLogType::SocietyUpLevel:
            return LanguageTool::GetText(key, line.level);
        case SocietyLogType::TechAccelerate:
            return LanguageTool::GetText(key, TechnologyName(line.techId),
                                         TimeUtility::GetTimeHMS(line.speedUpTime));
        // The row is led by the name from the default case above, so the target's name goes into
        // the text.
        case SocietyLogType::LordChange:
            return LanguageTool::GetText(key, line.targetName);
        default:
            return "";
    }
}

}  // namespace

void OperationItem::SetInfo(const SocietyLogInfo& line) {
    nameLab->SetText(GetSocietyLogMain(line));
    timeLab->SetText(TimeUtility::ConvertIntDateTime(line.time).Text("HH:mm"));
    msgLab->SetText(GetOperationMsg(line));
}

void SocietyOperationLogItem::SetInfo(const SocietyLogDay& day) {
    timeLab->SetText(FormatText("{0}.{1}.{2}", day.year, day.month, day.day));
    // Each line takes 45 and the frame 50: three lines make 45 * 3 + 50 = 185. The ground is then
    // moved down by half its height, here to -92.5, so that its upper edge stays in place.
    const float height = 45.0f * float(day.lines.size()) + 50;
    bg->SetSize({bg->Width(), height});
    bg->Owner()->SetLocalPosition({bg->Width() / 2, -height / 2, 0});
    FillCells(grid, cell, day.lines,
              [](OperationItem& item, const SocietyLogInfo& line) { item.SetInfo(line); });
}

void SocietyOperationLogController::OnStart() {
    hasStarted_ = true;
    Load();
}

void SocietyOperationLogController::OnShow() {
    // A showing that comes before OnStart loads nothing, as OnStart will do so itself; later
    // showings load the log anew.
    if (hasStarted_) Load();
}

void SocietyOperationLogController::Load() {
    // Shows the old lines while the new ones are on their way.
    LogBack();
    // Must follow LogBack, which turns the mark on for an empty log; while the answer is awaited,
    // it isn't known that there is nothing.
    noneObj->SetActive(false);
    SocietyManager::Instance().LoadSocietyLog(Bind<&SocietyOperationLogController::LogBack>(this));
}

void SocietyOperationLogController::LogBack() {
    const auto& days = SocietyManager::Instance().GetSocietyLogDict();
    ShowCells(Ref<SceneObject>(table->Owner()), dayItem, days,
              [](SocietyOperationLogItem& item, const SocietyLogDay& day) { item.SetInfo(day); });
    // The blocks differ in height, so they are placed after they have been filled, and the scroll
    // position is reset after that.
    table->Reposition();
    scrollView->ResetPosition();
    noneObj->SetActive(days.empty());
}

}  // namespace lordward
