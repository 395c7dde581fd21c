/*
 * Fills one attribute entry from the player's current star and the config rows around it, and
 * sends the request that raises the attribute. Init has to run before the buttons are of use,
 * since the handlers work with the ids that it stores. The entry does not redraw itself: after a
 * like or a successful raise it only fires onChange.
 */
#include "powers/codes/ui/avalon_code_info_item.h"

#include "avalon_code_attr_entity.pb.h"
#include "config/language_tool.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/powers.h"
#include "powers/codes/avalon_code_mgr.h"
#include "powers/codes/ui/avalon_code_star_ctrl.h"
#include "powers/codes/ui/code_display.h"
#include "ui/controls/red_point.h"
#include "ui/display/stars.h"

namespace lordward {

REGISTER_COMPONENT(AvalonCodeInfoItem);

void AvalonCodeInfoItem::OnCreate() {
    BindClick(previewBtn, Bind(this, [this] { AvalonCodeStarCtrl::Create(attrId_); }));
    BindClick(likeBtn, Bind<&AvalonCodeInfoItem::OnLike>(this));
    constexpr float pause = 1;  // a second tap too many would cost dear material
    // Both buttons lead to OnRaise, so a tap on the gray one also ends in the check of materials
    // there.
    for (const auto& button : {raiseBtn, grayBtn})
        BindClick(button, Bind<&AvalonCodeInfoItem::OnRaise>(this), pause);
}

void AvalonCodeInfoItem::Init(int codeId, int attrId) {
    codeId_ = codeId;
    attrId_ = attrId;
    const AvalonCodeMgr& codes = AvalonCodeMgr::Instance();
    const int star = codes.AttrStar(codeId, attrId);
    const AvalonCodeAttrEntity* next = codes.GetAttrEntity(attrId, star + 1);
    // At the highest star there is no next row, so the row of the present star is shown. If 5 is
    // the last star, star 5 finds no row 6 and shows row 5.
    const AvalonCodeAttrEntity* shown = next ? next : codes.GetAttrEntity(attrId, star);
    nameLab->SetText(shown ? LanguageTool::GetText(shown->Title()) : "");
    starLab->SetText(GameUtil::GetStarString(star));
    bonusLab->SetText(shown ? CodeStarText(*shown) : "");
    likeSp->SetSprite(codes.GetLike(codeId, attrId) ? "c_aixin" : "c_aixin01");

    const bool isPayable = codes.IsAttrRed(codeId, attrId);
    maxLab->Owner()->SetActive(!next);
    raiseBtn->SetActive(isPayable);
    // The raise button and the gray one are never on together, as this one needs isPayable to be
    // false.
    grayBtn->SetActive(next && !isPayable);
    // The key is for the star to be reached: star -1 asks for star 0 and gets the activation text,
    // star 2 asks for 3 and gets the upgrade text.
    for (const auto& label : {raiseLab, grayLab})
        label->SetText(LanguageTool::GetText(CodeStepKey(star + 1)));
    // The point can stay on, because the button itself is shown only while IsAttrRed holds.
    GameUtil::SetRedPoint(raiseBtn.Get(), true);
    costs->Show(next ? RewardsOf(next->costinfo()) : std::vector<Reward>());
}

void AvalonCodeInfoItem::OnLike() {
    AvalonCodeMgr& codes = AvalonCodeMgr::Instance();
    codes.SetLike(codeId_, attrId_, !codes.GetLike(codeId_, attrId_));
    onChange();
}

void AvalonCodeInfoItem::OnRaise() {
    const AvalonCodeMgr& codes = AvalonCodeMgr::Instance();
    // The star is read again at the tap, as it may have changed since Init.
    const AvalonCodeAttrEntity* next = codes.GetAttrEntity(attrId_, codes.AttrStar(codeId_, attrId_) + 1);
    if (!next || !KnapsackManager::Instance().IsItemEnoughWithTip(next->CostInfo(), true)) return;
    // The attribute id is copied into the handler, so a later Init for another attribute does not
    // change which star is announced.
    Ask(NetProtocol::ON_ACTIVE_OR_UPGRADE_CODE_ATTR, {{"avalonCodeId", codeId_}, {"attrId", attrId_}},
        Bind(this, [this, attrId = attrId_](const JsonValue& reply) {
            ShowCodeStep(AvalonCodeMgr::Instance().AttrStar(codeId_, attrId), reply);
            onChange();
        }));
}

}  // namespace lordward
