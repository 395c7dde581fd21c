/*
 * Shows a hero's attribute values and one of three views: tower, battle or evaluation. RefreshAttr
 * depends on the hero alone, while ShowAttrType also depends on the buttons and so runs on their
 * changes too. Both read the hero from the page, and Refresh runs them together.
 */
#include "heroes/ui/hero_detail_attribute_ctrl.h"

#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "heroes/skill_manager.h"
#include "heroes/ui/skill_tips_ctr.h"
#include "tables/combat/attribute_dictionary.h"
#include "ui/display/game_util.h"

namespace lordward {

REGISTER_COMPONENT(HeroDetailAttributeCtrl);

void HeroDetailAttributeCtrl::OnCreate() {
    // The tower view is chosen before the handlers are added; the first drawing is left to
    // Refresh.
    towerBtn->SetSilently(true);
    for (const auto& button : {towerBtn, battleBtn, evaluateBtn}) {
        button->onChange.Add(Bind<&HeroDetailAttributeCtrl::ShowAttrType>(this));
    }
}

void HeroDetailAttributeCtrl::Refresh() {
    RefreshAttr();
    ShowAttrType();
}

// For a hero that the player doesn't own, the attributes at the start are shown.
void HeroDetailAttributeCtrl::RefreshAttr() {
    const HeroInfo* hero = Hero();
    const HeroEntity* row = HeroManager::Instance().GetHeroConfigById(HeroId());
    for (std::size_t i = 0; i < heroAttributes.size() && i < attributeTypes.size(); ++i) {
        const int type = attributeTypes[i];
        const auto* first =
            row ? BaseBattlePropDic(*row).Find(static_cast<BaseEntity::AttributeType>(type)) : nullptr;
        // An owned hero's value comes first, then the base value from the table; an attribute that
        // is absent there shows 0.
        heroAttributes[i]->SetData(type, hero ? hero->GetAttrValue(type) : first ? first->Value() : 0, 0);
    }
}

void HeroDetailAttributeCtrl::ShowAttrType() {
    const HeroEntity* row = HeroManager::Instance().GetHeroConfigById(HeroId());
    if (!row) return;
    ratings->SetActive(!evaluateBtn->Value());
    evaluatePage->Owner()->SetActive(evaluateBtn->Value());
    // The evaluation fills its own page, so trait, ratings and skills keep their last contents.
    if (evaluateBtn->Value()) return evaluatePage->Init(HeroId());
    const bool isTower = towerBtn->Value();
    traitValue->SetText(isTower ? GameUtil::GetHeroSpecial(row->Special())
                                : GameUtil::GetHeroPosition(row->Position()));
    // From here on this local hides the member ratings, the object that was switched on or off
    // above.
    const auto& ratings = isTower ? row->FiveAgrsTower() : row->FiveAgrsBattle();
    fiveCtrl->Init({ratings.begin(), ratings.end()},
                   isTower ? ShowFiveCtrl::OfTower : ShowFiveCtrl::OfBattle);

    std::size_t shown = 0;
    for (int skillId : row->SkillIds()) {
        // Skills of the other half are skipped, and so are those for which no cell is left. With 4
        // cells and 3 fitting skills, the loop below hides the fourth cell.
        const auto half = SkillManager::Instance().isBattleSkill(skillId);
        if (half != (isTower ? SkillManager::OfTower : SkillManager::OfBattle) || shown == skills.size())
            continue;
        skills[shown]->Owner()->SetActive(true);
        skills[shown++]->SetInfo(skillId, HeroId(), Bind<&HeroDetailAttributeCtrl::SkillItemClick>(this));
    }
    for (; shown < skills.size(); ++shown) skills[shown]->Owner()->SetActive(false);
    // The grid is arranged last, once it is settled which cells are active.
    skillGrid->Reposition();
}

void HeroDetailAttributeCtrl::SkillItemClick(int skillId, int skillLevel) {
    SkillTipsCtr::Create(HeroId(), skillId, skillLevel);
}

}  // namespace lordward
