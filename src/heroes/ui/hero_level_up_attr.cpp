/*
 * Shows how attributes grow, one row for an attribute, and works out how the bonus of a level
 * changes from one star to the next. LevelGrowths builds a list of Growth values; ShowGrowths
 * spreads such a list over the rows, calling SetInfo for those in use and hiding the rest.
 */
#include "heroes/ui/hero_level_up_attr.h"

#include <algorithm>

#include "base_entity.pb.h"
#include "config/language_manager.h"
#include "config/language_tool.h"
#include "hero_star_entity.pb.h"
#include "heroes/hero_manager.h"
#include "ui/display/attribute_texts.h"

namespace lordward {

REGISTER_COMPONENT(HeroLevelUpAttr);

void HeroLevelUpAttr::SetInfo(int type, float now, float next, int decimals) {
    attrType->SetText(GameUtil::GetAttributeText(type));
    attrValue->SetText(GameUtil::GetAttributeValue(type, now, decimals));
    nextAttrValue->SetText(GameUtil::GetAttributeValue(type, next, decimals));
    // Turned on again because SetFull may have hidden it when the row was used before.
    if (arrow) arrow->SetActive(true);
    if (addValue) addValue->SetText(GameUtil::GetAttributeGrowth(type, now, next, decimals));
}

void HeroLevelUpAttr::SetFull(int type, float now) {
    // SetInfo has to run first: it writes the next value and shows the arrow, both of which are
    // then taken back.
    SetInfo(type, now, now);
    nextAttrValue->SetText("");
    if (arrow) arrow->SetActive(false);
}

// In Chinese, the growth of each level isn't shown.
std::vector<Growth> LevelGrowths(int heroId, int oldStar) {
    const HeroManager& heroes = HeroManager::Instance();
    const HeroStarEntity* old = heroes.GetHeroStarConfig(heroId, oldStar);
    const HeroStarEntity* now = heroes.GetHeroStarConfig(heroId, oldStar + 1);
    std::vector<Growth> growths;
    if (!old || !now || !LanguageManager::GetInstance().IsForeignLanguages()) return growths;
    // The two stars are matched by position, with the attribute taken from the old one, so both
    // must list the same attributes in the same order. Surplus entries of the longer list are
    // dropped.
    const int count = std::min(old->AddLevelBattleProp().size(), now->AddLevelBattleProp().size());
    for (int i = 0; i < count; ++i) {
        const auto& before = old->AddLevelBattleProp()[i];
        growths.push_back({before.Attr(), before.Value(), now->AddLevelBattleProp()[i].Value(), true});
    }
    return growths;
}

void ShowGrowths(const std::vector<Ref<HeroLevelUpAttr>>& rows, const std::vector<Growth>& growths) {
    for (std::size_t i = 0; i < rows.size(); ++i) {
        rows[i]->Owner()->SetActive(i < growths.size());
        if (i >= growths.size()) continue;
        const Growth& growth = growths[i];
        rows[i]->SetInfo(growth.attr, growth.old, growth.now);
        if (!growth.isPerLevel) continue;
        const std::string name = GameUtil::GetAttributeText(growth.attr);
        // Replaces the plain name that SetInfo has just written, so it must come after that call.
        rows[i]->attrType->SetText(name + " " + LanguageTool::GetText("grow_up"));
    }
}

}  // namespace lordward
