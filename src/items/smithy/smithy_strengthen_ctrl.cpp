/*
 * Runs the tab on which a piece gains levels for coins. SetInfo notes the piece's id and shows
 * what the next level brings, and ShowButtons sets prices and buttons from the plan that
 * EquipManager works out. A click is checked again, sent to the server by Send, and answered in
 * StrengthenOver, which has the window refresh itself before it shows the success. Each step looks
 * the piece up anew by uuid_.
 */
#include "items/smithy/smithy_strengthen_ctrl.h"

#include "base_entity.pb.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "heroes/ui/grow_show_tips_ctr.h"
#include "items/equipment/equip_manager.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/items.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "publishing/videos/gg_type.h"
#include "publishing/videos/video_placement.h"
#include "ui/audio/audio_manager.h"
#include "ui/controls/red_point.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/display/game_util.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(SmithyStrengThenCtrl);

namespace {

EquipManager& Equipment() { return EquipManager::Instance(); }
std::int64_t Coins() { return KnapsackManager::Instance().GetItemNum(KnapsackType::Coin); }

}  // namespace

void SmithyStrengThenCtrl::OnCreate() {
    BindClick(oneKeyStrengThen, Bind<&SmithyStrengThenCtrl::onOneKeyStrengThen>(this));
    BindClick(strengThen, Bind<&SmithyStrengThenCtrl::onStrengThen>(this));
    // A film brings coins to a player who has too few.
    adObj->Init(VideoPlacement::Offer({.kind = GGType::ResSupply,
                                       .isPointless = Bind(this, [this] { return !Piece() || CanPay(); })}),
                Bind<&SmithyStrengThenCtrl::ShowButtons>(this));
}

const EquipInfo* SmithyStrengThenCtrl::Piece() const {
    // Null both when nothing is chosen and when the piece no longer exists.
    return uuid_.empty() ? nullptr : Equipment().GetEquipInfoOfUUid(uuid_);
}

void SmithyStrengThenCtrl::SetInfo(const EquipInfo* info) {
    uuid_ = info ? info->uuid : "";
    equipIcon->SetSprite(info ? GameUtil::GetItemIconOfId(info->id) : "null");
    equipName->SetText(info ? GameUtil::GetItemNameById(info->id) : "");
    equipName->Owner()->Parent()->SetActive(info != nullptr);
    level->Owner()->SetActive(info != nullptr);
    // The old lines go first, so none stay behind when there is no piece or it has no config. The
    // namespace is written out because the member of the same name would hide the function.
    lordward::ShowSteps(propAddGrid, propAddObj, {});
    if (info) ShowSteps(*info);
    ShowButtons();
}

void SmithyStrengThenCtrl::ShowSteps(const EquipInfo& info) {
    if (!info.config) return;
    const PlayerManager& tables = PlayerManager::Instance();
    const int most = PlayerInfo::Instance().Level;
    // Two limits meet here: the end of the player's level table, after which no next level is
    // shown, and the player's present level, which only colours it.
    const bool isLast = info.intensifyLv >= tables.GetPlayerMaxLevel();
    level->Show(LanguageTool::GetText("dialog_strengthen_level"),
                FormatText("{0}/{1}", info.intensifyLv, most),
                isLast ? "" : FormatText("{0}/{1}", info.intensifyLv + 1, most));
    // At level 20 with a player of level 20, the next value reads 21/20 in red; with a player of
    // level 25 it reads 21/25 in green.
    level->nextAttrValue->SetColor(info.intensifyLv < most ? Rgb(0x86d97c) : Rgb(0xff0000));

    // The wearer's talent makes each level count for more.
    EquipInfo next = info;
    // The level is raised on a copy and its attributes are worked out afresh, so the real piece
    // keeps its values until the server has answered.
    ++next.intensifyLv;
    next.CalculateAttr();
    const auto& base = info.config->BaseBattleProp();
    std::vector<SmithyPropItem::Step> steps;
    // An attribute gets a line if its place exists in both lists: with three base values and two
    // that grow, the first two are shown.
    for (int i = 0; i < std::min(base.size(), info.config->AddBattleProp().size()); ++i) {
        const int attribute = base[i].Attr();
        steps.push_back(
            {attribute, info.GetAttrDicByType(attribute), next.GetAttrDicByType(attribute), isLast, ""});
    }
    lordward::ShowSteps(propAddGrid, propAddObj, steps);
}

// Needs a piece, as the result of Piece is used unchecked. The film's condition asks for one
// first.
bool SmithyStrengThenCtrl::CanPay() const {
    return Coins() >= Equipment().GetCostAndCountForCurStrengthenEquip(*Piece()).next;
}

void SmithyStrengThenCtrl::ShowButtons() {
    // Coins or the piece may have changed, so the film's offer is checked along with the prices.
    adObj->Refresh();
    const EquipInfo* piece = Piece();
    const auto plan =
        piece ? Equipment().GetCostAndCountForCurStrengthenEquip(*piece) : EquipManager::StrengthenPlan();
    ResourceCtrl::BindResourceController(oneKeyCost.Get(), KnapsackType::Coin, plan.total);
    ResourceCtrl::BindResourceController(strengCost.Get(), KnapsackType::Coin, plan.next);
    oneKeyCost->Parent()->SetActive(plan.total > 0);
    strengCost->Parent()->SetActive(plan.next > 0);
    // Both buttons depend on the price of a single level, since buying several begins with one.
    const bool canStreng = piece && plan.next > 0 && Coins() >= plan.next;
    for (const auto& button : {oneKeyStrengThen, strengThen}) {
        button->SetUsable(canStreng);
        GameUtil::SetRedPoint(button->Owner(), canStreng);
    }
}

bool SmithyStrengThenCtrl::CanBegin() const {
    const EquipInfo* piece = Piece();
    // The piece must stay below the player's level: at 19 of 20 one more level is allowed, at 20
    // of 20 the tip appears.
    if (piece && piece->intensifyLv < PlayerInfo::Instance().Level) return true;
    WeakTipCtrl::CreateTip(piece ? "dialog_equip_strengthen_max" : "dialog_select_equip_first");
    return false;
}

void SmithyStrengThenCtrl::onStrengThen() {
    if (!CanBegin()) return;
    // The piece is known to exist here, because CanBegin has returned true. The price is asked for
    // anew, so the check goes by the coins of this moment.
    const std::int64_t price = Equipment().GetCostAndCountForCurStrengthenEquip(*Piece()).next;
    if (price > 0 && Coins() >= price) return Send(1);
    WeakTipCtrl::CreateTip("main_hero_item_not_enough");
}

void SmithyStrengThenCtrl::onOneKeyStrengThen() {
    if (!CanBegin()) return;
    // The plan says how many levels can be bought in one go, and a single request carries them
    // all.
    const int levels = Equipment().GetCostAndCountForCurStrengthenEquip(*Piece()).levels;
    if (levels > 0) return Send(levels);
    WeakTipCtrl::CreateTip("server_error_message_1047");
}

void SmithyStrengThenCtrl::Send(int levels) {
    // The piece goes by its id and the levels as a count, so one step and many steps share the
    // same message and the same answer.
    Ask(NetProtocol::ON_EQUIP_STRENGTH, {{"id", uuid_}, {"count", levels}},
        Bind<&SmithyStrengThenCtrl::StrengthenOver>(this));
}

void SmithyStrengThenCtrl::StrengthenOver() {
    // Runs first, so the window already shows the new level when the tip and the effect appear.
    onFinish();
    GrowShowTipsCtr::CreateByAttr(LanguageTool::GetText("dialog_equip_strengthen_success"));
    // Switching the effect off and on again starts it from the beginning, even if the last one is
    // still playing.
    strengthEff->SetActive(false);
    strengthEff->SetActive(true);
    AudioManager::Instance().PlaySound("equipStrengthen");
}

}  // namespace lordward
