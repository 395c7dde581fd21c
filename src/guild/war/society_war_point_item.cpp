/*
 * Draws one point on the war map and opens its window when tapped. Init sets what comes from the
 * config row, while InitWarPointInfo sets what changes during the war and can be called again at
 * any time. A tap asks the server for the point's present state, redraws the point with the answer
 * and then opens the window if no other point was tapped meanwhile.
 */
#include "guild/war/society_war_point_item.h"

#include "config/language_tool.h"
#include "guild/society_icon_ctrl.h"
#include "guild/society_manager.h"
#include "guild/war/war_point_panel_ctrl.h"
#include "net/ask.h"
#include "net/codes/guild.h"
#include "society_war_point_entity.pb.h"
#include "ui/display/number_texts.h"

namespace lordward {

REGISTER_COMPONENT(SocietyWarPointItem);

namespace {

// A point's plates stand beside its tower; how high depends on the tower's picture.
Vector3 PlaceBeside(const std::string& icon) {
    if (icon == "LMZ_tower1") return {-50, -40, 0};
    if (icon == "LMZ_tower2") return {-46, 20, 0};
    return {-22, 55, 0};
}

}  // namespace

void SocietyWarPointItem::OnCreate() { BindClick(icon, Bind<&SocietyWarPointItem::OpenPoint>(this)); }

void SocietyWarPointItem::Init(const SocietyWarPointEntity& row) {
    numberLab->SetText(std::to_string(row.Id()));
    nameLab->SetTextKey(row.Name());
    icon->SetSprite(row.Icon());
    body->SetLocalPosition(PlaceBeside(row.Icon()));
    // A blank record has no holder, so the holder's plate stays hidden until real data comes.
    InitWarPointInfo({});
}

void SocietyWarPointItem::InitWarPointInfo(const WarPointInfo& point) {
    point_ = point;
    const bool isHeld = !point.SocietyId.empty(), isMine = point.IsMine();
    holderObj->SetActive(isHeld);
    // An id of 0 stands for no point on both sides, so without the first test a blank record would
    // match a player who guards nothing.
    myObj->SetActive(point.PointId != 0 &&
                     point.PointId == SocietyManager::Instance().war.currentSocietyPointId);
    // At most one of the two name labels is filled: the first for the player's own guild, the
    // second for another holder.
    ownNameLab->SetText(isMine ? point.Society : "");
    enemyNameLab->SetText(isHeld && !isMine ? point.Society : "");
    swordLab->SetText(GameUtil::GetCustomUnit(point.defendBattleSword));
    if (isHeld) badge->Init(point.badge);
}

void SocietyWarPointItem::OpenPoint() {
    if (!SocietyManager::Instance().IsOpenWar(true) || point_.PointId == 0) return;
    // This is shared by all points. If the player taps point 3 and then 5, the answer for 3 still
    // updates its plate, but just the one for 5 opens a window.
    chosen_ = point_.PointId;
    SocietyManager::Instance().GetWarPointInfo(point_.PointId, Bind(this, [this](const JsonValue& reply) {
                                                   const JsonValue data = GameUtil::GetServerJsonToData(
                                                       reply, NetCall::SOCIETY_WAR_POINT);
                                                   if (data.IsNull()) return;
                                                   WarPointInfo point = point_;
                                                   point.Init(data);
                                                   InitWarPointInfo(point);
                                                   if (chosen_ == point.PointId)
                                                       WarPointPanelCtrl::Create(point);
                                               }));
}

}  // namespace lordward
