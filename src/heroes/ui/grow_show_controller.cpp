#include "heroes/ui/grow_show_controller.h"

#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "hero_grade_entity.pb.h"
#include "heroes/hero_manager.h"
#include "heroes/ui/grow_show_tips_ctr.h"
#include "ui/audio/audio_manager.h"

namespace lordward {

REGISTER_COMPONENT(GrowShowController);

namespace {

void ShowStage(Label* label, const HeroInfo& hero, bool isStar) {
    const int stage = HeroManager::Instance().GetStage(hero.heroId, hero.grade, hero.gradeStep);
    label->SetText(isStar ? "" : LanguageTool::GetText("hero_rank_curr_stage_value", stage));
}

}  // namespace

GrowShowController* GrowShowController::CreateByHero(const HeroInfo& old, const HeroInfo& now) {
    auto* panel = UIComponent::Create<GrowShowController>(GUI_PATH);
    panel->SetInfo(old, now);
    return panel;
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
    awakenVal->SetText(awakenings < 1 ? ""
                                      : FormatText("{0} +[4AF805]{1}[-]",
                                                   LanguageTool::GetText("hero_awaken_title"), awakenings));
    const std::vector<int>& shown = isStar ? settings.heroUpStarShowAttr : settings.heroUpGradeShowAttr;
    for (std::size_t i = 0; i < attrs.size(); ++i) {
        attrs[i]->Owner()->SetActive(i < shown.size());
        if (i < shown.size()) {
            attrs[i]->SetInfo(shown[i], old.GetAttrValue(shown[i]), now.GetAttrValue(shown[i]));
        }
    }
    if (now.grade == old.grade) return;
    const auto* row =
        HeroManager::Instance().GetHeroGradeConfigByHeroId(old.heroId, old.grade, old.gradeStep);
    unLockSkillId_ = row ? row->UnlockSkillId() : 0;
}

void GrowShowController::OnClose() {
    if (IsClosed()) return;
    if (unLockSkillId_ > 0) GrowShowTipsCtr::CreateBySkillUnlock(unLockSkillId_);
    End();
}

}  // namespace lordward
