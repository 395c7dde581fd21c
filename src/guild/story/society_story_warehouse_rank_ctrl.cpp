/*
 * Draws the damage ranking whenever the server pushes it. The handler is added before OnCreate
 * asks for the ranking, so that the answer finds it, and a later push draws the list anew.
 */
#include "guild/story/society_story_warehouse_rank_ctrl.h"

#include "guild/society_manager.h"
#include "net/ask.h"
#include "net/codes/guild.h"
#include "net/net_receive_manager.h"
#include "ui/lists/cells.h"

namespace lordward {

REGISTER_COMPONENT(SocietyStoryWarehouseRankCtrl);

void SocietyStoryWarehouseRankCtrl::Create() { UIComponent::Create<SocietyStoryWarehouseRankCtrl>(PATH); }

void SocietyStoryWarehouseRankCtrl::OnCreate() {
    GuildPanel::OnCreate();
    // Hidden until the ranking has come, so that a window still waiting isn't taken for an empty
    // ranking.
    noneObj->SetActive(false);
    BindClick(closeBtn, Bind(this, [this] { End(); }));
    BindClick(clearRankBtn, [] { Ask(NetProtocol::ON_SOCIETY_STORY_CLEAR_BOSS_DAMAGE_RANK); });
    NetReceiveManager::Instance().AddHandler(NetCall::ON_SOCIETY_STORY_LOAD_BOSS_DAMAGE_RANK,
                                             Bind<&SocietyStoryWarehouseRankCtrl::ShowRanking>(this));
    Ask(NetProtocol::ON_SOCIETY_STORY_LOAD_BOSS_DAMAGE_RANK);
}

void SocietyStoryWarehouseRankCtrl::ShowData() {
    // Set here rather than in OnCreate, so that the button follows the player's duty whenever the
    // data is shown again.
    clearRankBtn->SetActive(SocietyManager::Instance().IsOfficer());
}

void SocietyStoryWarehouseRankCtrl::ShowRanking(const JsonValue& push) {
    const std::vector<BossDamage> members = ReadBossDamages(push.Get("data"));
    noneObj->SetActive(members.empty());
    FillCells(grid, cell, members, [](auto& row, const BossDamage& member) { row.Init(member); });
}

}  // namespace lordward
