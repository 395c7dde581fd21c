/*
 * Fills the level-up window and holds the tutorial back while it is being set up. Create makes the
 * panel and then passes both levels to Init, which writes the numbers and lets ShowFunctions fill
 * the list. OnStart plays the fanfare, binds the close button and releases the tutorial that
 * OnCreate held back.
 */
#include "home/player_level_up_controller.h"

#include "foundation/qz_msg_dispatcher.h"
#include "items/knapsack_manager.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "shop/privilege/privilege_gift_mgr.h"
#include "ui/announce.h"
#include "ui/audio/audio_manager.h"
#include "ui/hooks.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

REGISTER_COMPONENT(PlayerLevelUpController);

PlayerLevelUpController* PlayerLevelUpController::Create(int newLevel, int oldLevel) {
    auto* panel = UIComponent::Create<PlayerLevelUpController>(PATH);
    panel->Init(newLevel, oldLevel);
    return panel;
}

void PlayerLevelUpController::OnCreate() {
    uiHooks.setGuideReady(Owner(), false);
    UIComponent::OnCreate();
    // A change of scene ends the window too, so it doesn't stay over a scene that it wasn't opened
    // for.
    QZMsgDispatcher::RegisterMsg(SceneEvent::START_NEW_SCENE, Bind<&PlayerLevelUpController::End>(this));
    PlayerInfo::Instance().IsDelay = false;
}

void PlayerLevelUpController::Init(int newLevel, int oldLevelNumber) {
    const PlayerManager& levels = PlayerManager::Instance();
    oldLevel->SetText(std::to_string(oldLevelNumber));
    currLevel->SetText(std::to_string(newLevel));
    oldStrengthLimit->SetText(std::to_string(levels.GetMaxPhyPowerOfLevel(oldLevelNumber)));
    currStrengthLimit->SetText(std::to_string(levels.GetMaxPhyPowerOfLevel(newLevel)));
    const std::int64_t stamina = KnapsackManager::Instance().GetItemNum(KnapsackType::Power);
    // The bag already holds the stamina given for the new levels, so the old amount is worked out
    // backwards. With 120 in the bag and a reward of 20, the window shows 100 and 120.
    oldStrength->SetText(std::to_string(stamina - levels.GetLevelUpStrengthReward(oldLevelNumber, newLevel)));
    currStrength->SetText(std::to_string(stamina));
    const bool isGirl = levels.GetMainHeroSexType() == Girl;
    mainHeroGirl->SetActive(isGirl);
    mainHeroBoy->SetActive(!isGirl);
    ShowFunctions(newLevel);
}

// Collects functions level by level from the new one, until there are three or the highest level
// is passed. A level's functions are added together, so there can be more than three rows; those
// beyond the slots aren't shown. With functions at levels 10 and 12 and a new level of 10, two
// slots are filled and a third says that nothing more is to come.
void PlayerLevelUpController::ShowFunctions(int newLevel) {
    constexpr std::size_t enough = 3;
    std::vector<const FunctionEntity*> rows;
    for (int level = newLevel; level <= PlayerManager::Instance().GetPlayerMaxLevel() && rows.size() < enough;
         ++level) {
        const auto opening = GotoFucManager::Instance().GetFunctionConfigOfLv(level);
        rows.insert(rows.end(), opening.begin(), opening.end());
    }
    openFunObj->SetActive(!rows.empty());
    for (std::size_t i = 0; i < openFuns.size(); ++i) {
        const auto close = Bind<&PlayerLevelUpController::End>(this);
        if (i < rows.size()) {
            openFuns[i]->Init(*rows[i], close);
        } else {
            openFuns[i]->InitNoFunction(close);
        }
    }
}

void PlayerLevelUpController::OnStart() {
    AudioManager::Instance().PlayFanfare("player_level_up");
    Announce(SceneEvent::UI_CLOSE);
    BindClick(closeBtn, Bind<&PlayerLevelUpController::End>(this));
    uiHooks.setGuideReady(Owner(), true);
    // There may be a gift for the new level.
    PrivilegeGiftMgr::Instance().LoadPrivilegeGiftInfo();
}

}  // namespace lordward
