/*
 * Turns gains of many kinds into text and shows it in a single shared note. The CreateByAttr
 * overloads for an old and a new state reduce them to a list of differences; the overload for such
 * a list drops what isn't a visible gain and formats the rest. CreateByLines joins the pairs, and
 * Show fills the note. Skills and potentials go straight to Show, as their texts have a layout of
 * their own.
 */
#include "heroes/ui/grow_show_tips_ctr.h"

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
#include "ui/panels/ui_component.h"
#include "ui/panels/ui_manager.h"

namespace lordward {

REGISTER_COMPONENT(GrowShowTipsCtr);

void GrowShowTipsCtr::Show(const std::string& title, const std::string& what, const std::string& sprite) {
    // While the static reference is set, the same note is filled again; otherwise a new one is
    // made and put on the top layer.
    if (!growShowTipsCtr_) {
        growShowTipsCtr_ = UIComponent::Create<GrowShowTipsCtr>(PATH);
        UIManager::GetInstance().CreateTopLayer(growShowTipsCtr_->Owner());
    }
    GrowShowTipsCtr& tip = *growShowTipsCtr_;
    tip.text->SetText(FormatText("[ffd978]{0}[-]{1}", title, what));
    tip.icon->SetSprite(sprite);
    constexpr float besideText = 110;  // room for the picture and the rims
    // The text must be set before it is measured: a text 300 wide gives a note 410 wide.
    tip.note->SetWidth(tip.text->TextSize().x + besideText);
    AudioManager::Instance().PlaySound("equipStrengthen");
    for (WidgetTween* tween : std::initializer_list<WidgetTween*>{tip.ta.Get(), tip.ts.Get()}) {
        // A note in use may be partway through its tweens, so both start again from the beginning.
        tween->ResetToBeginning();
        tween->PlayForward();
    }
}

void GrowShowTipsCtr::Close() {
    if (growShowTipsCtr_) growShowTipsCtr_->Owner()->DestroyNow();
}

// A name and its value never stand on different lines.
void GrowShowTipsCtr::CreateByLines(const std::string& title, const Lines& lines) {
    std::string text;
    for (const auto& [name, value] : lines) {
        // An empty text marks the first pair, which begins a line below the title; later pairs
        // follow after two spaces.
        text += FormatText("{0}{1}\u00a0[86ea74]{2}[-]", text.empty() ? "\n" : "  ", name, value);
    }
    Show(title, text, "grows");
}

void GrowShowTipsCtr::CreateByAttr(const std::string& title, const std::vector<AttributeChange>& changes,
                                   const Lines& others) {
    Lines lines;
    for (const AttributeChange& change : changes) {
        const std::string value = GameUtil::GetAttributeValue(change.attr, change.value, 0);
        // The value is also compared as text with a formatted 0, so a gain too small to be seen is
        // dropped like a loss.
        if (change.value <= 0 || value == GameUtil::GetAttributeValue(change.attr, 0, 0)) continue;
        lines.emplace_back(GameUtil::GetAttributeText(change.attr), "+" + value);
    }
    lines.insert(lines.end(), others.begin(), others.end());
    CreateByLines(title, lines);
}

void GrowShowTipsCtr::CreateByAttr(const std::string& title, const BattlePropList& list) {
    // The type of the list selects the overload for two lists; the old one is empty, so the values
    // are shown in full.
    CreateByAttr(title, {}, list);
}

void GrowShowTipsCtr::CreateByAttr(const std::string& title, const BattlePropList& old,
                                   const BattlePropList& now) {
    std::vector<AttributeChange> changes;
    for (const auto& bonus : now) {
        float value = bonus.Value();
        // All old entries of this attribute are subtracted: 80 now against 30 and 20 before leaves
        // 30. An attribute that is only in the old list isn't reported.
        for (const auto& before : old) value -= before.Attr() == bonus.Attr() ? before.Value() : 0;
        changes.push_back({bonus.Attr(), value});
    }
    CreateByAttr(title, changes);
}

void GrowShowTipsCtr::CreateByAttr(const std::string& title, const std::map<int, float>& old,
                                   const std::map<int, float>& now) {
    std::vector<AttributeChange> changes;
    for (const auto& [attribute, value] : now) {
        // An attribute missing from the old map counts from 0, so a new one shows its whole value.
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
    // With neither changes nor further lines, the note has only its title.
    CreateByAttr(FormatText("{0} {1}", title, level));
}

void GrowShowTipsCtr::CreateBySkillUnlock(int skillId) {
    const SkillLevelEntity* row = SkillManager::Instance().GetSkillLevelConfig(skillId, 1);
    // A skill without a row for level 1 shows nothing and leaves an earlier note as it is.
    if (!row) return;
    Show(LanguageTool::GetText("grow_show_skill_unlock"),
         "  " + LanguageTool::GetText(row->Name()) + "\n" + LanguageTool::GetText(row->Desc()), row->Icon());
}

void GrowShowTipsCtr::CreateArtifactBreach(int oldMaxLevel, int maxLevel, const std::string& title,
                                           const std::string& text) {
    // A given text is used as it stands; an empty one falls back to the text of the key.
    const auto orText = [](const std::string& given, const char* key) {
        return given.empty() ? LanguageTool::GetText(key) : given;
    };
    CreateByLines(
        orText(title, "artifact_breach_success"),
        {{orText(text, "artifact_breach_max_level_up"), FormatText("{0} ➔ {1}", oldMaxLevel, maxLevel)}});
}

// The rows contain the sum over all levels; only the difference is shown.
void GrowShowTipsCtr::CreateEquipPotentialActive(const EquipDevourEntity& now, const EquipDevourEntity* old) {
    std::string gains;
    for (int i = 0; i < now.PotentialAddBattleProp().size(); ++i) {
        const auto& gain = now.PotentialAddBattleProp()[i];
        float value = gain.Value();
        // Gains are matched by position, and the old value counts only if the same place holds the
        // same attribute: 50 now against 30 before gives 20, but with another attribute there the
        // full 50 is shown.
        if (old && i < old->PotentialAddBattleProp().size()) {
            const auto& before = old->PotentialAddBattleProp()[i];
            if (before.Attr() == gain.Attr()) value -= before.Value();
        }
        gains += GameUtil::GetAttributeText(gain.Attr()) + " +" +
                 GameUtil::GetAttributeValue(gain.Attr(), value, 2) + " ";
    }
    Show(LanguageTool::GetText("potential_active"),
         "  " + LanguageTool::GetText(now.PotentialName()) + "\n" +
             LanguageTool::GetText(now.PotentialDesc(), gains),
         FormatText("potential_icon_{0}", now.PotentialLevel()));
}

}  // namespace lordward
