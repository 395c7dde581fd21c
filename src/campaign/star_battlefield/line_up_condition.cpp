/*
 * Judges the heroes on the battlefield against one condition row and words the messages about it.
 * The constructor reads the row's numbers once. After that, each count is taken from the agents on
 * the field at the time of the call, so nothing has to be updated when heroes come and go.
 * MayPlace judges a change before it is made, IsMet the line-up as it stands. The switches over
 * the type share one grouping: damage type, quality, and camp as the default.
 */
#include "campaign/star_battlefield/line_up_condition.h"

#include <algorithm>
#include <set>
#include <vector>

#include "battle/agent_manager.h"
#include "battle/battle_manager.h"
#include "config/language_tool.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "star_chapter_condition_entity.pb.h"
#include "tables/number_list.h"
#include "ui/display/colors.h"
#include "ui/display/hero_texts.h"

namespace lordward {

namespace {

using Type = StarBattlefieldType;

// Agents without a config row are left out, so callers may dereference each pointer in the result.
std::vector<const HeroEntity*> HeroesOnField() {
    std::vector<const HeroEntity*> heroes;
    for (const auto& agent : BattleManager::Instance().agentManager->GetAgentList(AgentType::HERO)) {
        if (const auto* row = HeroManager::Instance().GetHeroConfigById(agent->id)) heroes.push_back(row);
    }
    return heroes;
}

int CountOfCamp(int camp) { return int(std::ranges::count(HeroesOnField(), camp, &HeroEntity::Camp)); }

std::string AttackName(int damageType) {
    return damageType == 1   ? LanguageTool::GetText("physical_attack")
           : damageType == 2 ? LanguageTool::GetText("magic_attack")
                             : "";
}

}  // namespace

LineUpCondition::LineUpCondition(const StarChapterConditionEntity& row) : row_(row), type_(row.Type()) {
    // A ban has no limit in its row, so its trait comes first: 2 bans camp 2. For the other types
    // the limit comes first: type 1 with [2, 1] allows at most two heroes of camp 1.
    const bool hasLimit = type_ != Type::CanNotSpecialType;
    if (hasLimit) limit_ = NumberAt(row.ConditionPara(), 0);
    trait_ = NumberAt(row.ConditionPara(), hasLimit ? 1 : 0);
}

// For these types the limit applies to the number of different camps, and counting doesn't look at
// trait_.
bool LineUpCondition::CountsCamps() const {
    return type_ == Type::AtMostTypeNum || type_ == Type::AtLeastTypeNum;
}

// The conditions that one hero too many can break. A ban is among them: its limit_ stays 0, so
// IsMet asks for no hero with the trait.
bool LineUpCondition::IsMost() const {
    return type_ == Type::CanNotSpecialType || type_ == Type::AtMostSpecialTypeNum ||
           type_ == Type::AtMostTypeNum || type_ == Type::AtMostAttackTypeNum ||
           type_ == Type::AtMostQualityNum;
}

bool LineUpCondition::HasTrait(const HeroEntity& hero) const {
    switch (type_) {
        case Type::AtMostAttackTypeNum:
        case Type::AtLeastAttackTypeNum:
            return hero.DamageType() == trait_;
        case Type::AtMostQualityNum:
        case Type::AtLeastQualityNum:
            // The bound itself is excluded: with trait_ 4, a hero of quality 3 counts and one of
            // quality 4 doesn't.
            return int(hero.Quality()) < trait_;
        default:
            return hero.Camp() == trait_;
    }
}

int LineUpCondition::Count() const {
    const std::vector<const HeroEntity*> heroes = HeroesOnField();
    if (!CountsCamps()) {
        return int(std::ranges::count_if(heroes, [this](const auto* hero) { return HasTrait(*hero); }));
    }
    // The set drops repeated camps: heroes of camps 1, 1 and 2 give 2.
    std::set<int> camps;
    for (const HeroEntity* hero : heroes) camps.insert(hero->Camp());
    return int(camps.size());
}

bool LineUpCondition::MayPlace(const HeroEntity& hero, const HeroEntity* replaced) const {
    // A minimum can't be checked while heroes are still being placed, so it is left to IsMet.
    if (!IsMost()) return true;
    if (type_ == Type::CanNotSpecialType) return !HasTrait(hero);
    // Among camps, a hero adds one only if nobody of its camp is on the field yet.
    const bool addsOne = CountsCamps() ? CountOfCamp(hero.Camp()) == 0 : HasTrait(hero);
    if (!replaced) return Count() + addsOne <= limit_;
    // The replaced hero is still on the field and counted here. Its camp disappears with it only
    // if it is the last of that camp.
    const bool takesOneAway = CountsCamps() ? CountOfCamp(replaced->Camp()) < 2 : HasTrait(*replaced);
    // A swap is fine if it doesn't raise the count or if there is still room. With limit 2 and
    // camps 1, 2, 2 on the field, camp 3 may replace the hero of camp 1, but not one of the two of
    // camp 2.
    return !addsOne || takesOneAway || Count() < limit_;
}

bool LineUpCondition::IsMet() const { return IsMost() ? Count() <= limit_ : Count() >= limit_; }

bool LineUpCondition::IsBanned(const HeroEntity& hero) const {
    return type_ == Type::CanNotSpecialType && HasTrait(hero);
}

std::string LineUpCondition::TraitName() const {
    switch (type_) {
        case Type::AtMostAttackTypeNum:
        case Type::AtLeastAttackTypeNum:
            return AttackName(trait_);
        case Type::AtMostQualityNum:
        case Type::AtLeastQualityNum:
            return GameUtil::GetHeroQualityTxt(trait_);
        default:
            return GameUtil::GetHeroCampName(trait_);
    }
}

std::string LineUpCondition::Text() const {
    // The ban's text takes the trait as its first argument, the other texts take the limit before
    // it.
    if (type_ == Type::CanNotSpecialType) return LanguageTool::GetText(row_.ConditionDesc(), TraitName());
    return LanguageTool::GetText(row_.ConditionDesc(), limit_, TraitName());
}

std::string LineUpCondition::TipForPlacing() const {
    return type_ == Type::CanNotSpecialType
               ? LanguageTool::GetText("hero_can_not_up_camp_for_ban", TraitName())
               : LanguageTool::GetText("out_num_for_tower");
}

std::string LineUpCondition::TipForStart() const {
    switch (type_) {
        case Type::AtLeastSpecialTypeNum:
            return LanguageTool::GetText("not_enough_hero_for_camp", TraitName());
        case Type::AtLeastTypeNum:
            return LanguageTool::GetText("not_enough_camp_num");
        case Type::AtLeastAttackTypeNum:
            return LanguageTool::GetText("not_enough_hero_num", TraitName());
        case Type::AtLeastQualityNum:
            return LanguageTool::GetText("not_enough_quality_num", TraitName());
        // Maximums and bans have no tip of their own here, so the text of the condition itself is
        // shown.
        default:
            return Text();
    }
}

std::string LineUpCondition::TraitOf(const HeroEntity& hero) const {
    switch (type_) {
        case Type::AtMostAttackTypeNum:
        case Type::AtLeastAttackTypeNum:
            return AttackName(hero.DamageType());
        case Type::AtMostQualityNum:
        case Type::AtLeastQualityNum:
            return GameUtil::GetHeroQualityTxt(int(hero.Quality()));
        default:
            return GameUtil::GetHeroCampName(hero.Camp());
    }
}

}  // namespace lordward
