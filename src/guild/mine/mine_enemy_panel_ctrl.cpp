/*
 * Lists the enemies who took or robbed the player's points and leads from an entry to the point
 * its enemy holds now. Create fills the grid and hands the items the panel's End as their follow
 * callback. A tap deletes the log entry and hides the item; if the enemy holds a point, the item
 * then loads it, closes this panel and opens the point's own panel.
 */
#include "guild/mine/mine_enemy_panel_ctrl.h"

#include <algorithm>

#include "config/language_tool.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/time_utility.h"
#include "guild/mine/mine_info_panel_ctrl.h"
#include "guild/mine/mine_manager.h"
#include "net/ask.h"
#include "net/codes/guild.h"
#include "ui/display/game_texts.h"
#include "ui/display/number_texts.h"
#include "ui/lists/cells.h"

namespace lordward {

REGISTER_COMPONENT(MineEnemyItem);
REGISTER_COMPONENT(MineEnemyPanelCtrl);

namespace {

// Opens the panel for a point read from a reply. A point without area or page is passed over
// silently; one that the config doesn't know opens no panel either, but GetAreaPageMineEntity
// shows a tip. The new MineInfo is shared with the panel that it opens.
void ShowPoint(const JsonValue& point) {
    auto info = std::make_shared<MineInfo>();
    info->Init(point);
    if (info->Area == 0 || info->Page == 0) return;
    const MineEntity* mine =
        MineManager::Instance().GetAreaPageMineEntity(info->Area, info->Page, info->Index);
    if (mine) MineInfoPanelCtrl::Create(info, *mine);
}

}  // namespace

void MineEnemyItem::OnCreate() { BindClick(btn, Bind<&MineEnemyItem::OnBtn>(this)); }

void MineEnemyItem::Init(const MineOccupyInfo& enemy, SystemDelegate::VoidDelegate onFollow) {
    // The item keeps its own copy, because OnBtn needs the enemy long after Create has returned.
    enemy_ = enemy;
    del_ = std::move(onFollow);
    const bool tookPoint = enemy.Type_ == MineOccupyInfo::TookPoint;
    kindIcon->SetSprite(tookPoint ? "ZYK_zl" : "ZYK_qd");
    kindLab->SetText(LanguageTool::GetText(tookPoint ? "mine_occupy" : "mine_rob"));
    kindLab->SetColor(tookPoint ? Rgb(0xfec200) : Rgb(0xb46cfe));
    headCtrl->Init(enemy.Player.Icon, 0, enemy.Player.Level, false);
    nameLab->SetText(enemy.Player.PLayerName);
    societyLab->SetText(GameUtil::GetSocietyName(enemy.Player.Society));
    swordLab->SetText(GameUtil::GetCustomUnit(enemy.Player.BattleSword));
    timeLab->SetText(TimeUtility::GetTimeShortText2(enemy.CreateAt));
    btnLab->SetText(LanguageTool::GetText(enemy.Area > 0 ? "goto_lab" : "mail_del_btn"));
    // Without a point there is nothing to look up, and a lookup with area 0 would bring up the
    // "mine not found" tip. The button then offers to delete the entry instead of going to the
    // point.
    if (enemy.Area == 0) return pointLab->SetText(LanguageTool::GetText("none"));
    const MineEntity* mine =
        MineManager::Instance().GetAreaPageMineEntity(enemy.Area, enemy.Page, enemy.Index);
    pointLab->SetText(MineManager::PointName(enemy.Area, enemy.Page, mine));
}

// An enemy leaves the list once the player has tapped on its button.
void MineEnemyItem::OnBtn() {
    // The entry goes first, whether or not there is a point to visit; for an enemy without a
    // point, the tap ends after that.
    MineManager::DeleteMineEnemyLog(enemy_.Player.GpId);
    Leave();
    if (enemy_.Area == 0 || enemy_.Page == 0) return;
    QZMsgDispatcher::FireMsg(SceneEvent::MINE_PAGE, {enemy_.Area, enemy_.Page});
    MineManager::LoadMineInfo(
        enemy_.Area, enemy_.Page, enemy_.Index,
        Bind(this,
             [this](const JsonValue& reply) {
                 // Closes the enemy panel before the point's panel opens.
                 del_();
                 ShowPoint(GameUtil::GetServerJsonToData(reply, NetCall::UPDATE_CUR_MINE));
             }),
        nullptr);
}

void MineEnemyItem::Leave() {
    // The item is only switched off, not destroyed, so its callback can still use enemy_ and del_.
    // The grid then closes the gap.
    Owner()->SetActive(false);
    if (auto* grid = Owner()->GetAbove<Grid>()) grid->Reposition();
}

void MineEnemyPanelCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&MineEnemyPanelCtrl::End>(this));
}

void MineEnemyPanelCtrl::Create(const std::vector<MineOccupyInfo>& enemies) {
    auto* panel = UIComponent::Create<MineEnemyPanelCtrl>(PATH);
    FillCells(panel->grid, panel->cell, enemies, [panel](MineEnemyItem& item, const MineOccupyInfo& enemy) {
        item.Init(enemy, Bind<&MineEnemyPanelCtrl::End>(panel));
    });
}

void MineEnemyPanelCtrl::ShowData() {
    // Switched-off items don't count, and a grid without children shows the "none" object as well.
    noneObj->SetActive(std::ranges::none_of(grid->Owner()->Children(), &SceneObject::IsActiveSelf));
}

}  // namespace lordward
