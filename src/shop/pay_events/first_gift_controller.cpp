/*
 * Greets a player with a gift window and collects the gift. The greeting depends on
 * isRecvBeginReward, which OnGot sets once the request is answered, before it closes the window.
 */
#include "shop/pay_events/first_gift_controller.h"

#include "base_entity.pb.h"
#include "config/global_config.h"
#include "net/ask.h"
#include "net/codes/editions.h"
#include "player/player_info.h"
#include "publishing/game_platform.h"
#include "ui/items/reward_grid.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

REGISTER_COMPONENT(FirstGiftController);

namespace {

// The constant exists for its initializer, which registers the greeting at program start.
[[maybe_unused]] const bool greets =
    GotoFucManager::RegisterGreeting(GotoFucManager::Greeting::FirstGift, [] {
        if (!GamePlatform::IsPemrick() || PlayerInfo::Instance().isRecvBeginReward > 0 ||
            GlobalConfig::Instance().openServerReward.empty()) {
            return false;
        }
        // Reports a greeting only if the window was really created.
        return UIComponent::Create<FirstGiftController>(FirstGiftController::PATH) != nullptr;
    });

}  // namespace

void FirstGiftController::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&FirstGiftController::End>(this));
    BindClick(getBtn, Bind<&FirstGiftController::OnGet>(this));
    // The first reward isn't shown.
    std::vector<Reward> rewards = RewardsOf(GlobalConfig::Instance().openServerReward);
    // Erasing from an empty list would be undefined behaviour.
    if (!rewards.empty()) rewards.erase(rewards.begin());
    ShowRewards(*rewardGrid, rewards);
}

void FirstGiftController::OnGet() {
    Ask(NetProtocol::ON_GET_A_D_EXTRA_REWARD, {}, Bind<&FirstGiftController::OnGot>(this));
}

void FirstGiftController::OnGot() {
    // Stops the greeting from opening the window again.
    PlayerInfo::Instance().isRecvBeginReward = 1;
    End();
}

}  // namespace lordward
