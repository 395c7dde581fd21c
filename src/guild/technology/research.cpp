/*
 * Gathers what is needed to show one technology: the guild's record of it and the rows of its
 * current and next level. The constructor looks these up once, while TimeLeft and Progress ask the
 * record for its time at each call.
 */
#include "guild/technology/research.h"

#include <algorithm>

#include "config/language_tool.h"
#include "guild/society_manager.h"
#include "guild/technology/society_technology_info.h"
#include "technology_entity.pb.h"
#include "technology_level_entity.pb.h"

namespace lordward {

// record points into the manager's list, so a Research must not be kept over a change of that
// technology.
Research::Research(const TechnologyEntity& row)
    : record(SocietyManager::Instance().GetMyTechnology(row.TechId())), row_(&row) {
    const SocietyManager& guild = SocietyManager::Instance();
    if (record) level = record->Level();
    current = guild.GetTechnologyLevelEntity(row.TechId(), level);
    next = guild.GetTechnologyLevelEntity(row.TechId(), level + 1);
}

std::int64_t Research::TimeLeft() const { return record ? std::max<std::int64_t>(record->TimeLeft(), 0) : 0; }

float Research::Progress() const {
    if (!next || next->UpdateTime() <= 0) return 0;
    // With an UpdateTime of 600 and 150 left, this gives 450 / 600 = 0.75.
    return float(next->UpdateTime() - TimeLeft()) / float(next->UpdateTime());
}

std::string Research::CurrentText() const {
    if (!current) return LanguageTool::GetText(row_->Desc());
    return LanguageTool::GetText(row_->OpenDesc(), current->Value());
}

std::string Research::NextText() const {
    const TechnologyLevelEntity* shown = next ? next : current;
    return shown ? LanguageTool::GetText(row_->OpenDesc(), shown->Value()) : "";
}

}  // namespace lordward
