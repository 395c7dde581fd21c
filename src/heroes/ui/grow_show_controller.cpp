/*
 * Fills a window that sets the old and the new state of a hero or a piece of equipment side by
 * side. Both ways of creating it make the panel first, write its texts and cells, pass the growths
 * to SetAttrs and hide the cells of the other kind. For a hero, SetInfo also keeps a skill id,
 * which OnClose hands on to the skill note.
 */
#include "heroes/ui/grow_show_controller.h"

#include <algorithm>
#include <iterator>

#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/text_format.h"
#include "hero_grade_entity.pb.h"
#include "heroes/hero_manager.h"
#include "heroes/ui/grow_show_tips_ctr.h"
#include "ui/audio/audio_manager.h"
#include "ui/display/stars.h"

namespace lordward {

REGISTER_COMPONENT(GrowShowController);

namespace {

// With a new star the label is emptied, because the stage number comes from grade and step.
void ShowStage(Label* label, const HeroInfo& hero, bool isStar) {
    const int stage = HeroManager::Instance().GetStage(hero.heroId, hero.grade, hero.gradeStep);
    label->SetText(isStar ? "" : LanguageTool::GetText("hero_rank_curr_stage_value", stage));
}

}  // namespace

GrowShowController* GrowShowController::CreateByHero(const HeroInfo& old, const HeroInfo& now) {
    auto* panel = UIComponent::Create<GrowShowController>(PATH);
    panel->SetInfo(old, now);
    return panel;
}

GrowShowController* GrowShowController::CreateByEquip(int itemType, int oldStar, int star,
                                                      const std::map<int, float>& old,
                                                      const std::map<int, float>& now) {
    auto* panel = UIComponent::Create<GrowShowController>(PATH);
    panel->title->SetText(LanguageTool::GetText("grow_show_up_star"));
    panel->lastStage->SetText(GameUtil::GetStarString(oldStar));
    panel->curStage->SetText(GameUtil::GetStarString(star));
    panel->lastItem->Init(itemType, 1, 1.2f);
    panel->curItem->Init(itemType, 1, 1.2f);
    std::vector<Growth> growths;
    // Only an attribute that is in both maps and has a new value above 0 gets a row; one that the
    // piece has just gained is left out.
    for (const auto& [attribute, value] : old) {
        const float* next = Find(now, attribute);
        if (next && *next > 0) growths.push_back({attribute, value, *next});
    }
    panel->SetAttrs(growths);
    for (const auto& hero : {panel->lastHero, panel->curHero}) hero->Owner()->SetActive(false);
    return panel;
}

void GrowShowController::SetAttrs(const std::vector<Growth>& growths) {
    constexpr float head = 234, row = 34;
    ShowGrowths(attrs, growths);
    // Growths beyond the row widgets don't count, but a filled awakening label takes a row of its
    // own: 3 growths and an awakening make the ground 234 + 34 * 4 = 370 high.
    const std::size_t rows = std::min(growths.size(), attrs.size()) + (awakenVal->Text().empty() ? 0 : 1);
    ground->SetHeight(head + row * float(rows));
}

void GrowShowController::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&GrowShowController::OnClose>(this));
    AudioManager::Instance().PlaySound("qualityUp");
}

void GrowShowController::SetInfo(const HeroInfo& old, const HeroInfo& now) {
    const bool isStar = now.starLevel > old.starLevel;
    const GlobalConfig& settings = GlobalConfig::Instance();
    title->SetText(LanguageTool::GetText(isStar ? "grow_show_up_star" : "grow_show_up_grade"));
    ShowStage(lastStage.Get(), old, isStar);
    ShowStage(curStage.Get(), now, isStar);
    lastHero->Init(old, 1.2f);
    curHero->Init(now, 1.2f);
    const int awakenings = now.awakenValue - old.awakenValue;
    // This must come before SetAttrs, which reads the label to count the rows.
    awakenVal->SetText(awakenings < 1 ? ""
                                      : FormatText("{0} +[4AF805]{1}[-]",
                                                   LanguageTool::GetText("hero_awaken_title"), awakenings));
    std::vector<Growth> growths;
    for (int attribute : isStar ? settings.heroUpStarShowAttr : settings.heroUpGradeShowAttr) {
        growths.push_back({attribute, old.GetAttrValue(attribute), now.GetAttrValue(attribute)});
    }
    if (isStar) std::ranges::copy(LevelGrowths(now.heroId, now.starLevel - 1), std::back_inserter(growths));
    SetAttrs(growths);
    for (const auto& item : {lastItem, curItem}) item->Owner()->SetActive(false);
    // Without a new grade unLockSkillId_ stays 0, and closing shows no skill.
    if (now.grade == old.grade) return;
    // The skill is taken from the row of the grade and step that the hero has left, not from the
    // new one.
    const auto* row =
        HeroManager::Instance().GetHeroGradeConfigByHeroId(old.heroId, old.grade, old.gradeStep);
    unLockSkillId_ = row ? row->UnlockSkillId() : 0;
}

void GrowShowController::OnClose() {
    // A further tap on a closed panel must not show the skill note again.
    if (IsClosed()) return;
    if (unLockSkillId_ > 0) GrowShowTipsCtr::CreateBySkillUnlock(unLockSkillId_);
    End();
}

}  // namespace lordward
