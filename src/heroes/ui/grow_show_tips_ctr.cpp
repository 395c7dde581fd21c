#include "heroes/ui/grow_show_tips_ctr.h"

#include <algorithm>

#include "base_entity.pb.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "equip_devour_entity.pb.h"
#include "foundation/text_format.h"
#include "heroes/hero_info.h"
#include "heroes/skill_manager.h"
#include "skill_level_entity.pb.h"
#include "ui/audio/audio_manager.h"
#include "ui/display/attribute_texts.h"
#include "ui/lists/cells.h"
#include "ui/panels/ui_component.h"
#include "ui/panels/ui_manager.h"

namespace lordward {

REGISTER_COMPONENT(GrowShowTipsCtr);

GrowShowTipsCtr& GrowShowTipsCtr::Open() {
    if (!growShowTipsCtr_) {
        growShowTipsCtr_ = UIComponent::Create<GrowShowTipsCtr>(PATH);
        UIManager::GetInstance().CreateTopLayer(growShowTipsCtr_->Owner());
    }
    growShowTipsCtr_->skill->SetActive(false);
    return *growShowTipsCtr_;
}

void GrowShowTipsCtr::Close() {
    if (growShowTipsCtr_) growShowTipsCtr_->Owner()->DestroyNow();
}

void GrowShowTipsCtr::Play(const std::string& text, const Lines& lines) {
    constexpr float titleHeight = 92, skillHeight = 104, top = -20, lowest = -396;
    title->SetText(text);
    FillCells(grid, row, lines, [](PropertyCtr& cell, const auto& line) {
        cell.SetData(line.first, line.second);
        cell.SetStatus(true);
    });
    const float height = titleHeight + grid->cellHeight * static_cast<float>(lines.size()) +
                         (skill->IsActiveSelf() ? skillHeight : 0);
    bg->SetHeight(height);
    note->SetLocalPosition({0, std::max(top, lowest + height), 0});

    AudioManager::Instance().PlaySound("equipStrengthen");
    for (WidgetTween* tween : {static_cast<WidgetTween*>(ta.Get()), static_cast<WidgetTween*>(ts.Get())}) {
        tween->PlayForward();
        tween->ResetToBeginning();
        tween->PlayForward();
    }
}

void GrowShowTipsCtr::CreateByLines(const std::string& title, const Lines& lines) {
    Open().Play(title, lines);
}

void GrowShowTipsCtr::CreateByAttr(const std::string& title, const std::vector<AttributeChange>& changes,
                                   const Lines& others) {
    Lines lines;
    for (const AttributeChange& change : changes) {
        const std::string value = GameUtil::GetAttributeValue(change.attr, change.value, 0);
        if (change.value <= 0 || value == GameUtil::GetAttributeValue(change.attr, 0, 0)) continue;
        lines.emplace_back(GameUtil::GetAttributeText(change.attr), "+" + value);
    }
    lines.insert(lines.end(), others.begin(), others.end());
    CreateByLines(title, lines);
}

void GrowShowTipsCtr::CreateByAttr(const std::string& title, const BattlePropList& list) {
    CreateByAttr(title, {}, list);
}

void GrowShowTipsCtr::CreateByAttr(const std::string& title, const BattlePropList& old,
                                   const BattlePropList& now) {
    std::vector<AttributeChange> changes;
    for (const auto& bonus : now) {
        float value = bonus.Value();
        for (const auto& before : old) value -= before.Attr() == bonus.Attr() ? before.Value() : 0;
        changes.push_back({bonus.Attr(), value});
    }
    CreateByAttr(title, changes);
}

void GrowShowTipsCtr::CreateByAttr(const std::string& title, const std::map<int, float>& old,
                                   const std::map<int, float>& now) {
    std::vector<AttributeChange> changes;
    for (const auto& [attribute, value] : now) {
        const float* before = Find(old, attribute);
        changes.push_back({attribute, value - (before ? *before : 0)});
    }
    CreateByAttr(title, changes);
}

void GrowShowTipsCtr::CreateByAttr(const std::string& title, const HeroInfo& old, const HeroInfo& now) {
    CreateByAttr(title, old.GetHeroAttr(), now.GetHeroAttr());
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

void GrowShowTipsCtr::ShowPart(const std::string& sprite, const std::string& name, const std::string& text) {
    skill->SetActive(true);
    SkillManager::SetSkillIcon(icon.Get(), sprite, false);
    desc->SetText(FormatText("[ffd98a]{0}[-]\n{1}", name, text));
}

void GrowShowTipsCtr::CreateBySkillUnlock(int skillId) {
    const SkillLevelEntity* row = SkillManager::Instance().GetSkillLevelConfig(skillId, 1);
    if (!row) return;
    GrowShowTipsCtr& tip = Open();
    tip.ShowPart(row->Icon(), LanguageTool::GetText(row->Name()), LanguageTool::GetText(row->Desc()));
    tip.Play(LanguageTool::GetText("grow_show_skill_unlock"), {});
}

void GrowShowTipsCtr::CreateArtifactBreach(int oldMaxLevel, int maxLevel, const std::string& title,
                                           const std::string& text) {
    const auto orText = [](const std::string& given, const char* key) {
        return given.empty() ? LanguageTool::GetText(key) : given;
    };
    CreateByLines(
        orText(title, "artifact_breach_success"),
        {{orText(text, "artifact_breach_max_level_up"), FormatText("{0} ➔ {1}", oldMaxLevel, maxLevel)}});
}

// The rows give the sum over all levels; what is new is the difference.
void GrowShowTipsCtr::CreateEquipPotentialActive(const EquipDevourEntity& now, const EquipDevourEntity* old) {
    std::string gains;
    for (int i = 0; i < now.PotentialAddBattleProp().size(); ++i) {
        const auto& gain = now.PotentialAddBattleProp()[i];
        float value = gain.Value();
        if (old && i < old->PotentialAddBattleProp().size()) {
            const auto& before = old->PotentialAddBattleProp()[i];
            if (before.Attr() == gain.Attr()) value -= before.Value();
        }
        gains += GameUtil::GetAttributeText(gain.Attr()) + " +" +
                 GameUtil::GetAttributeValue(gain.Attr(), value, 2) + " ";
    }
    GrowShowTipsCtr& tip = Open();
    tip.ShowPart(FormatText("potential_icon_{0}", now.PotentialLevel()),
                 LanguageTool::GetText(now.PotentialName()),
                 LanguageTool::GetText(now.PotentialDesc(), gains));
    tip.Play(LanguageTool::GetText("potential_active"), {});
}

}  // namespace lordward
