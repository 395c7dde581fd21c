/*
 * Sets the player's hero beside the same hero as an opponent, with the level, stars and power of
 * the next mission. Create looks up both sides before it opens the panel, then fills in the two
 * items and the rewards, and ties the caller's callback to the battle button.
 */
#include "arena/mirror/mirror_battle_controller.h"

#include "arena/mirror/mirror_manager.h"
#include "foundation/text_format.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "mirror_trial_entity.pb.h"
#include "ui/display/colors.h"
#include "ui/display/stars.h"
#include "ui/items/reward_grid.h"
#include "ui/models/view_manager.h"

namespace lordward {

REGISTER_COMPONENT(MirrorBattleItem);
REGISTER_COMPONENT(MirrorBattleController);

void MirrorBattleItem::SetInfo(const HeroEntity& hero, int level, int stars, std::int64_t power) {
    nameLab->SetTextKey(hero.Name());
    levelLab->SetText(FormatText("Lv.{0}", level));
    starLab->SetText(GameUtil::GetStarString(stars));
    swordLab->SetText(std::to_string(power));
    GameUtil::SetCampSprite(camp.Get(), hero.Camp());
    ViewManager::Instance().CreateUIModel(hero.ModelId(), modelPos.Get(), 1, "UI", "HeroView");
}

MirrorBattleController* MirrorBattleController::Create(const HeroEntity& hero, Callback<void()> onBattle) {
    const MirrorManager& mirror = MirrorManager::Instance();
    const HeroInfo* own = HeroManager::Instance().GetHeroInfoById(hero.Id());
    const MirrorTrialEntity* mission = mirror.GetHeroMirrorMission(hero.Id());
    // Checked before the panel is created, so nothing opens and callers must expect null.
    if (!own || !mission) return nullptr;
    auto* panel = UIComponent::Create<MirrorBattleController>(PATH);
    panel->me->SetInfo(hero, own->level, own->starLevel, own->battleSword);
    // Both sides use the same hero row, so name, camp and model match, while the numbers come from
    // the mission.
    panel->enemy->SetInfo(hero, mission->Level(), mission->Stars(),
                          mirror.GetSword(hero.Id(), mission->Mission()));
    ShowRewards(*panel->rewardGrid, mirror.GetNextRewards(hero), 0.8f);
    // When this is false, the panel still shows the comparison, but offers no fight.
    panel->battleBtn->SetActive(mirror.IsFullBattle(hero.Id()));
    BindClick(panel->battleBtn, [onBattle = std::move(onBattle)] { onBattle(); });
    return panel;
}

void MirrorBattleController::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&MirrorBattleController::End>(this));
}

}  // namespace lordward
