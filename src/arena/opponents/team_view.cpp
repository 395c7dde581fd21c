/*
 * Draws one team of a line-up, taking the ids from TeamOf and the heroes' data from a map. ShowOwn
 * builds on Show and then marks a hidden team; Hide shows placeholders without needing any data.
 */
#include "arena/opponents/team_view.h"

#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/text_format.h"

namespace lordward {

REGISTER_COMPONENT(TeamView);

void TeamView::Show(int team, const std::vector<int>& lineUp, const OpponentHeroes& known, int banHeroId) {
    const std::vector<int> ids = TeamOf(lineUp, team);
    std::int64_t power = 0;
    for (std::size_t place = 0; place < heroes.size(); ++place) {
        const OpponentHero* hero = place < ids.size() ? Find(known, ids[place]) : nullptr;
        // Places stay fixed: a missing or banned hero leaves a gap, and the others don't move up.
        // The default ban of 0 matches no real hero.
        const bool isShown = hero && hero->heroId != banHeroId;
        heroes[place]->Owner()->SetActive(isShown);
        if (!isShown) continue;
        heroes[place]->SetInfo(hero->heroId, hero->level, hero->grade, hero->starLevel,
                               heroes[place]->Owner()->LocalScale().x);
        power += hero->battleSword;
    }
    titleLab->SetText(LanguageTool::GetText("team_who", team + 1));
    powerLab->SetText(std::to_string(power));
    // The view may have shown a hidden team before.
    if (hiddenObj) hiddenObj->SetActive(false);
}

void TeamView::ShowOwn(int team, const std::vector<int>& lineUp, bool isHidden) {
    Show(team, lineUp, OwnHeroes(lineUp));
    // Must follow Show, which switches the mark off and writes the plain title.
    if (hiddenObj) hiddenObj->SetActive(isHidden);
    if (!isHidden) return;
    titleLab->SetText(FormatText("{0} ({1})", LanguageTool::GetText("team_who", team + 1),
                                 LanguageTool::GetText("hidden_team")));
}

void TeamView::Hide() {
    for (const auto& hero : heroes) hero->Owner()->SetActive(false);
    titleLab->SetTextKey("hidden_team");
    powerLab->SetTextKey("unknow");
    if (hiddenObj) hiddenObj->SetActive(true);
}

}  // namespace lordward
