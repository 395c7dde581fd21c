#include "heroes/ui/grow_show_tips_ctr.h"

#include "base_entity.pb.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "heroes/hero_info.h"
#include "heroes/skill_manager.h"
#include "skill_level_entity.pb.h"
#include "ui/audio/audio_manager.h"
#include "ui/panels/ui_component.h"
#include "ui/panels/ui_manager.h"

namespace lordward {

REGISTER_COMPONENT(GrowShowTipsCtr);

GrowShowTipsCtr& GrowShowTipsCtr::Open() {
    if (!growShowTipsCtr_) {
        growShowTipsCtr_ = UIComponent::Create<GrowShowTipsCtr>(GUI_PATH);
        UIManager::GetInstance().CreateTopLayer(growShowTipsCtr_->Owner());
    }
    growShowTipsCtr_->skill->SetActive(false);
    return *growShowTipsCtr_;
}

void GrowShowTipsCtr::Play(const std::string& text, const std::vector<AttributeChange>& changes) {
    constexpr float titleHeight = 92, rowHeight = 34, skillHeight = 104;
    title->SetText(text);
    std::size_t shown = 0;
    for (const AttributeChange& change : changes) {
        if (change.value <= 0 || shown == rows.size()) continue;
        PropertyCtr& row = *rows[shown++];
        row.SetData(change.attr, change.value, "+", 0);
        row.SetStatus(true);
    }
    for (std::size_t i = 0; i < rows.size(); ++i) rows[i]->Owner()->SetActive(i < shown);
    bg->SetHeight(titleHeight + rowHeight * static_cast<float>(shown) +
                  (skill->IsActiveSelf() ? skillHeight : 0));

    AudioManager::Instance().PlaySound("equipStrengthen");
    for (WidgetTween* tween : {static_cast<WidgetTween*>(ta.Get()), static_cast<WidgetTween*>(ts.Get())}) {
        tween->PlayForward();
        tween->ResetToBeginning();
        tween->PlayForward();
    }
}

void GrowShowTipsCtr::CreateByAttr(const std::string& title, const std::vector<AttributeChange>& changes) {
    Open().Play(title, changes);
}

void GrowShowTipsCtr::CreateByAttr(const std::string& title, const BattlePropList& list) {
    std::vector<AttributeChange> changes;
    for (const auto& bonus : list) changes.push_back({bonus.Attr(), bonus.Value()});
    CreateByAttr(title, changes);
}

void GrowShowTipsCtr::CreateByAttr(const std::string& title, const HeroInfo& old, const HeroInfo& now) {
    std::vector<AttributeChange> changes;
    for (const auto& [attribute, value] : now.GetHeroAttr()) {
        changes.push_back({attribute, value - old.GetAttrValue(attribute)});
    }
    CreateByAttr(title, changes);
}

void GrowShowTipsCtr::CreateByHero(const HeroInfo& old, const HeroInfo& now) {
    std::vector<AttributeChange> changes;
    for (int attribute : GlobalConfig::Instance().heroUpLevelShowAttr) {
        changes.push_back({attribute, now.GetAttrValue(attribute) - old.GetAttrValue(attribute)});
    }
    const std::string level = LanguageTool::GetText("grow_show_up_level_lab");
    CreateByAttr(FormatText("{0} +{1}", level, now.level - old.level), changes);
}

void GrowShowTipsCtr::CreateUpLv(const std::string& title, int level) {
    CreateByAttr(FormatText("{0} {1}", title, level));
}

void GrowShowTipsCtr::CreateBySkillUnlock(int skillId) {
    const SkillLevelEntity* row = SkillManager::Instance().GetSkillLevelConfig(skillId, 1);
    if (!row) return;
    GrowShowTipsCtr& tip = Open();
    tip.skill->SetActive(true);
    SkillManager::SetSkillIcon(tip.icon.Get(), row->Icon(), false);
    tip.desc->SetText(FormatText("[ffd98a]{0}[-]\n{1}", LanguageTool::GetText(row->Name()),
                                 LanguageTool::GetText(row->Desc())));
    tip.Play(LanguageTool::GetText("grow_show_skill_unlock"), {});
}

}  // namespace lordward
