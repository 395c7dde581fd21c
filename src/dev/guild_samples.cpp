// The guild's windows that need data to show, with samples for --show.
#include "dev/samples.h"
#include "guild/gifts/society_gift_log_ctrl.h"
#include "guild/members/society_sign_in_look_controller.h"
#include "guild/mine/mine_info_panel_ctrl.h"
#include "guild/mine/mine_manager.h"
#include "guild/roll_num_ctrl.h"
#include "guild/society_manager.h"
#include "guild/story/society_story_boss_box_ctrl.h"
#include "guild/story/society_story_warehouse_allot_ctrl.h"
#include "guild/technology/society_technology_acceler_log_ctr.h"
#include "guild/technology/society_technology_accelerate_panel.h"
#include "guild/war/society_war_last_hurt_ctrl.h"
#include "guild/war/society_war_member_ctrl.h"
#include "guild/war/society_war_reward_ctrl.h"
#include "guild/war/war_point_panel_ctrl.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/guild.h"
#include "ui/panels/ui_manager.h"

namespace lordward {
namespace {

constexpr int chest = 60011, technology = 101, lastHour = 23;

SocietyManager& Guild() { return SocietyManager::Instance(); }

void ShowGiftLog() {
    const auto& gifts = Guild().GetGiftInfoList();
    // The guild may have no gifts; then nothing opens, because an empty list has no first entry to
    // show.
    if (!gifts.empty()) SocietyGiftLogCtrl::Create(gifts.begin()->second);
}

void ShowWarPoint() {
    // The window is made in the callback, so it appears only once the reply is here. The payload
    // is unwrapped with the code of the call that asked for it.
    Guild().GetWarPointInfo(1, [](const JsonValue& reply) {
        WarPointInfo point;
        point.Init(GameUtil::GetServerJsonToData(reply, NetCall::SOCIETY_WAR_POINT));
        WarPointPanelCtrl::Create(point);
    });
}

void ShowMine() {
    auto point = std::make_shared<MineInfo>();
    // The point and its table row are chosen by the same area and the same numbers 1 and 0; both
    // calls have to agree, or the window would show a mine with the row of another. The point is
    // made here and not taken from MineManager.
    point->SetFree(MineArea::Normal, 1, 0);
    MineInfoPanelCtrl::Create(point, *MineManager::Instance().GetAreaPageMineEntity(MineArea::Normal, 1, 0));
}

// A Create that can be called without arguments is given by its address; the others are wrapped in
// lambdas that supply them. A function with default arguments needs a lambda too, since a pointer
// doesn't carry the defaults.
[[maybe_unused]] const bool areThere = AddSamples({
    {"MineInfoPanel", &ShowMine},
    {"RollNumCtrl", [] { RollNumCtrl::Create(47); }},
    {"SocietyGiftLogPanel", &ShowGiftLog},
    {"SocietySignInLook", &SocietySignInLookController::Create},
    {"SocietyStoryBossBoxPanel",
     [] { SocietyStoryBossBoxCtrl::Create(SocietyBossBoxType::setTime, lastHour, nullptr); }},
    {"SocietyStoryWarehouseAllotPanel",
     [] { SocietyStoryWarehouseAllotCtrl::Create(2, KnapsackItem(chest, 4), nullptr); }},
    {"SocietyTechnologyAccelerateLogPanel", &SocietyTechnologyAccelerLogCtr::Create},
    {"SocietyTechnologyAcceleratePanel",
     [] { SocietyTechnologyAcceleratePanel::Create(*Guild().GetTechnologyEntity(technology)); }},
    {"SocietyWarLastHurtPanel", &SocietyWarLastHurtCtrl::Create},
    {"SocietyWarMemberPanel", [] { SocietyWarMemberCtrl::Create(true); }},
    {"SocietyWarPointPanel", &ShowWarPoint},
    {"SocietyWarRewardPanel",
     [] { SocietyWarRewardCtrl::Create(UIManager::GetInstance().PeakUIComponent()); }},
});

}  // namespace
}  // namespace lordward
