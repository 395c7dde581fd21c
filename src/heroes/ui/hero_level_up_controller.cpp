/*
 * Shows what the hero's next step or star would bring and cost, and asks the server to carry it
 * out. Refresh does nothing without a hero and his configuration; otherwise SetAttr fills the
 * attribute rows, and RefreshStarPart the stars, fragments and button. Both take a starStep at its
 * maximum as the sign that a whole star comes next, and OnStageLifting picks its request by the
 * same test. The callback gets the old and the new hero and chooses the display from their stars.
 */
#include "heroes/ui/hero_level_up_controller.h"

#include <algorithm>
#include <iterator>

#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "hero_entity.pb.h"
#include "hero_star_entity.pb.h"
#include "heroes/hero_manager.h"
#include "heroes/ui/grow_show_tips_ctr.h"
#include "items/knapsack_manager.h"
#include "items/tips/get_path_tips.h"
#include "net/codes/heroes.h"
#include "tables/combat/attribute_dictionary.h"
#include "ui/display/game_util.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

REGISTER_COMPONENT(HeroLevelUpController);

namespace {

float ValueIn(const AttributeDictionary& bonuses, int attribute) {
    const auto* bonus = bonuses.Find(static_cast<BaseEntity::AttributeType>(attribute));
    return bonus ? bonus->Value() : 0;
}

// The value of an attribute after the next step; after the last step it is the value at the next star, where
// each level counts for more. The hero's percentages raise the added part as well.
float NextValue(const HeroInfo& hero, int attribute) {
    constexpr int percentage = 100;
    const float now = hero.GetAttrValue(attribute);
    // The percentage is read under the attribute's id plus 100. At 20 percent the rate is 1.2, so
    // a step that adds 50 to a value of 1000 gives 1060.
    const float rate = 1 + hero.GetAttrValue(attribute + percentage) / 100;
    const HeroStarEntity* star = hero.GetStarConfig();
    if (!star) return now;
    if (hero.starStep < hero.MaxStarStep()) return now + rate * ValueIn(AddBattlePropDic(*star), attribute);
    const HeroStarEntity* next = HeroManager::Instance().GetHeroStarConfig(hero.heroId, hero.starLevel + 1);
    if (!next) return now;
    const float growth =
        ValueIn(AddLevelBattlePropDic(*next), attribute) - ValueIn(AddLevelBattlePropDic(*star), attribute);
    // Level 1 counts as no level gained, hence level - 1. If a level gives 12 instead of 10, a
    // hero of level 31 with a rate of 1.2 gains 1.2 * 2 * 30 = 72.
    return now + rate * growth * static_cast<float>(hero.level - 1);
}

}  // namespace

void HeroLevelUpController::OnCreate() {
    BindClick(upGradeBtn, Bind<&HeroLevelUpController::OnStageLifting>(this));
    BindClick(getPathBtn, Bind(this, [this] {
                  // Looked up at the tap rather than when the button is bound, so the tap concerns
                  // the hero that the page has by then.
                  const HeroInfo* hero = Hero();
                  if (hero && hero->config) GetPathTips::Create(hero->config->DebrisId());
              }));
}

void HeroLevelUpController::Refresh() {
    const HeroInfo* hero = Hero();
    if (!hero || !hero->config) return;
    SetAttr(*hero);
    RefreshStarPart(*hero);
}

// The last step before a star also shows how the star changes each level's attributes.
void HeroLevelUpController::SetAttr(const HeroInfo& hero) {
    std::vector<Growth> growths;
    for (int attribute : GlobalConfig::Instance().heroUpStarShowAttr) {
        growths.push_back({attribute, hero.GetAttrValue(attribute), NextValue(hero, attribute)});
    }
    // Counted before the level growths are appended, and limited by the rows, so that the last
    // loop touches attribute rows only and stays within both lists.
    const std::size_t attributes = std::min(growths.size(), heroLevelUpAttrList.size());
    if (hero.starStep >= hero.MaxStarStep()) {
        std::ranges::copy(LevelGrowths(hero.heroId, hero.starLevel), std::back_inserter(growths));
    }
    ShowGrowths(heroLevelUpAttrList, growths);
    // At the last star the attribute rows are written a second time, now without a next value or
    // an arrow.
    if (hero.starLevel < hero.MaxStarLevel()) return;
    for (std::size_t i = 0; i < attributes; ++i) {
        heroLevelUpAttrList[i]->SetFull(growths[i].attr, growths[i].old);
    }
}

void HeroLevelUpController::RefreshStarPart(const HeroInfo& hero) {
    const int steps = hero.MaxStarStep();
    const bool isTop = hero.starLevel >= hero.MaxStarLevel();
    const bool isRise = !isTop && hero.starStep >= steps;
    const HeroStarEntity* row = hero.GetStarConfig();
    // Fragments are paid for steps. At the last star, and when the star itself is due, the cost is
    // 0 and the text below shows just the number owned.
    const int cost = row && !isTop && !isRise ? row->CostDebrisCount() : 0;

    starLab->SetText(GameUtil::GetStarString(hero.starLevel));
    nextStarLab->SetText(GameUtil::GetStarString(hero.starLevel + 1));
    fullStarLab->SetText(isTop ? GameUtil::GetStarString(hero.starLevel) : "");
    riseObj->SetActive(!isTop);
    nextAttrLab->Owner()->SetActive(!isTop);
    for (std::size_t i = 0; i < stars.size(); ++i) {
        stars[i]->SetSprite(static_cast<int>(i) < hero.starStep ? "yx_sx_jj" : "yx_sx_jj2");
    }
    debrisNumSlider->SetValue(steps > 0 ? static_cast<float>(hero.starStep) / static_cast<float>(steps) : 0);
    fragItem->SetSprite(GameUtil::GetItemIconOfId(hero.config->DebrisId()));
    const std::int64_t have = KnapsackManager::Instance().GetItemNum(hero.config->DebrisId());
    const char* form = have < cost ? "[ff6a5e]{0}[-] / {1}" : "{0} / {1}";
    debrisNumLab->SetText(cost > 0 ? FormatText(form, have, cost) : std::to_string(have));
    disUpStarFragLab->SetText(
        LanguageTool::GetText(isTop ? "hero_level_up_star_full" : "hero_level_up_dis_frag"));
    // The fragments for all steps still missing: at 20 a step with 2 of 5 steps done, 60. When the
    // star itself is due, this comes to 0.
    disUpStarFrag->SetText(isTop ? "" : std::to_string(cost * (steps - hero.starStep)));

    const bool canLift = isRise || hero.isRedStar();
    upGradLab->SetText(LanguageTool::GetText(isTop || isRise ? "upstage" : "advanced"));
    const bool isOpen = GotoFucManager::Instance().IsLevelFull(WndType::HeroUpStar, false);
    // While locked, a tap tells the level at which it opens.
    upGradeBtn->Get<Button>()->SetUsable(canLift || !isOpen);
    GameUtil::SetRedPoint(upGradeBtn.Get(), canLift);
}

void HeroLevelUpController::OnStageLifting() {
    const HeroInfo* hero = Hero();
    // The button stays usable while the function is locked, so the lock has to be tested here
    // before a request goes out.
    if (!hero || !GotoFucManager::Instance().IsLevelFull(WndType::HeroUpStar, true)) return;
    const bool isRise = hero->starStep >= hero->MaxStarStep();
    Ask(isRise ? NetProtocol::ON_HERO_STAR_UPGRADE : NetProtocol::ON_HERO_STEP_UPGRADE,
        Bind<&HeroLevelUpController::OnStageLiftingSuceess>(this));
}

void HeroLevelUpController::OnStageLiftingSuceess(const HeroInfo& old, const HeroInfo& now) {
    // A step leaves starLevel as it was, so a higher one means that a star was gained.
    if (old.starLevel < now.starLevel) {
        ShowRise(old, now);
    } else {
        GrowShowTipsCtr::CreateByAttr(LanguageTool::GetText("grow_show_up_star_step"), old, now);
    }
}

}  // namespace lordward
