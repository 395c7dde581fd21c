/*
 * Lists the pages on which guild members hold points, split into two tabs by area. Create sorts
 * the pages into two lists, ShowArea fills the grid from one of them, and a row's button sends
 * MINE_PAGE with its area and page and then closes the panel.
 */
#include "guild/mine/society_mine_panel_ctrl.h"

#include "config/language_tool.h"
#include "foundation/qz_msg_dispatcher.h"
#include "ui/lists/cells.h"

namespace lordward {

REGISTER_COMPONENT(MineMemberNumItemCtr);
REGISTER_COMPONENT(SocietyMinePanelCtrl);

void MineMemberNumItemCtr::OnCreate() { BindClick(gotoBtn, Bind<&MineMemberNumItemCtr::OnGoto>(this)); }

void MineMemberNumItemCtr::Init(const MineMemberNum& page, SystemDelegate::VoidDelegate onGo) {
    area_ = page.Area;
    page_ = page.Page;
    del_ = std::move(onGo);
    numLab->SetText(std::to_string(page.Num));
    pageLab->SetText(LanguageTool::GetText("mine_area_" + std::to_string(page.Area)) + " " +
                     std::to_string(page.Page));
}

void MineMemberNumItemCtr::OnGoto() {
    QZMsgDispatcher::FireMsg(SceneEvent::MINE_PAGE, {area_, page_});
    // Closing comes last, as it ends the panel that this row belongs to.
    del_();
}

void SocietyMinePanelCtrl::Create(const std::vector<MineMemberNum>& pages) {
    auto* panel = UIComponent::Create<SocietyMinePanelCtrl>(PATH);
    for (const MineMemberNum& page : pages) {
        (page.Area == MineArea::Normal ? panel->norInfos_ : panel->supInfos_).push_back(page);
    }
    // The lists are filled before the tabs get ShowArea, which reads them. The order of the tabs
    // has to match its test for tab 0.
    panel->tabs->Init({{"mine_area_1"}, {"mine_area_2"}}, Bind<&SocietyMinePanelCtrl::ShowArea>(panel));
}

void SocietyMinePanelCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&SocietyMinePanelCtrl::End>(this));
}

void SocietyMinePanelCtrl::ShowArea(int tab) {
    const auto& pages = tab == 0 ? norInfos_ : supInfos_;
    noneObj->SetActive(pages.empty());
    FillCells(grid, cell, pages, [this](MineMemberNumItemCtr& item, const MineMemberNum& page) {
        item.Init(page, Bind<&SocietyMinePanelCtrl::End>(this));
    });
}

}  // namespace lordward
