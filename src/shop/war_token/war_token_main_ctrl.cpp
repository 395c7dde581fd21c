/*
 * Runs the page of one war token, from the request for its progress to the display of its rows.
 * Create asks the server and calls Init with the answer; Init builds the grade tabs, and the
 * choice of a tab leads through OnGrade to ShowData and ScrollToNext. ShowData also serves as the
 * refresh, and starts again from the tabs when the set of open grades has changed. The cells
 * depend on their place in the list of normal rows, as the manager pairs normal and luxury rows by
 * position.
 */
#include "shop/war_token/war_token_main_ctrl.h"

#include <utility>

#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/text_format.h"
#include "shop/recharge/recharge_manager.h"
#include "shop/war_token/war_token_luxury_ctrl.h"
#include "shop/war_token/war_token_mgr.h"
#include "shop/war_token/war_token_total_ctrl.h"
#include "ui/controls/red_point.h"
#include "ui/lists/cells.h"
#include "ui/lists/grid_cells.h"
#include "ui/resources/resource_manager.h"
#include "war_token_entity.pb.h"
#include "war_token_grade_entity.pb.h"

namespace lordward {

REGISTER_COMPONENT(WarTokenMainCtrl);

namespace {
const WarTokenMgr& Tokens() { return WarTokenMgr::Instance(); }
}  // namespace

void WarTokenMainCtrl::OnCreate() {
    BindClick(buyBtn, Bind<&WarTokenMainCtrl::OnLuxury>(this));
    BindClick(welfareBtn, Bind<&WarTokenMainCtrl::OnWelfare>(this));
}

void WarTokenMainCtrl::Create(SceneObject* parent, int type, SystemDelegate::VoidDelegate onOrdered) {
    auto* page = ResourceManager::Instance().Create(PATH, parent)->Get<WarTokenMainCtrl>();
    page->onOrdered_ = std::move(onOrdered);
    // Hidden until the answer is there, so that the player doesn't see unfilled labels. The
    // callback is bound to the page and captures the type, which isn't stored before Init.
    page->Owner()->SetActive(false);
    Tokens().LoadTokenInfoNet(Bind(page, [page, type] {
        page->Owner()->SetActive(true);
        page->Init(type);
    }));
}

void WarTokenMainCtrl::Init(int type) {
    // Without progress there is nothing to show, and type_ keeps its old value.
    if (!Tokens().GetWarTokenData(type)) return;
    type_ = type;
    titleLab->SetText(LanguageTool::GetText(FormatText("war_token_title_{0}", type)));
    backLab->SetText(LanguageTool::GetText(FormatText("war_token_back_diamon_{0}", type)));
    rebateLab->SetText(LanguageTool::GetText(FormatText("war_token_rebate_{0}", type)));
    picture->SetSprite(FormatText("war_token_{0}_1", type));
    normalPicture->SetSprite(FormatText("war_token_{0}_0", type));
    ShowGrades();
}

void WarTokenMainCtrl::ShowGrades() {
    // Has to be stored before the strip is set up: OnGrade looks grades up in this list, and
    // ShowData compares against it. An outdated list would send ShowData back here again.
    openGrades_ = Tokens().GetOpenGrades(type_);
    std::vector<TabStrip::Tab> strip;
    for (int grade : openGrades_)
        strip.push_back({.title = LanguageTool::GetText("grade_num_format", grade)});
    // Starts at the highest open grade: with grades 1, 2 and 3 open, the index is 2.
    grades->Init(strip, Bind<&WarTokenMainCtrl::OnGrade>(this), static_cast<int>(openGrades_.size()) - 1);
}

void WarTokenMainCtrl::OnGrade(int number) {
    // The strip reports a tab's position, not a grade, so it is translated through the list the
    // tabs were made from.
    grade_ = At(openGrades_, number);
    ShowData();
    // Comes after ShowData, which fills the cells and brings isBought_ up to date for this grade.
    // ScrollToNext needs both.
    ScrollToNext();
}

// Scrolls to the first row in which the player hasn't taken all his rewards.
void WarTokenMainCtrl::ScrollToNext() {
    const WarTokenMgr::Rows& rows = Tokens().GetWarTokenList(type_, grade_, WarTokenType::Normal);
    std::size_t place = 0;
    const auto isDone = [&](const WarTokenEntity* row) {
        // A luxury reward keeps a row unfinished only if the player owns the luxury token of this
        // grade. Otherwise he couldn't take it, and the list would stop at the first row for good.
        const WarTokenEntity* luxury = isBought_ ? Tokens().GetLuxuryOf(*row, place) : nullptr;
        return Tokens().IsRecv(row->Id()) && (!luxury || Tokens().IsRecv(luxury->Id()));
    };
    while (place < rows.size() && isDone(rows[place])) ++place;
    ScrollToCell(*grid, static_cast<int>(place));
}

void WarTokenMainCtrl::ShowData() {
    const WarTokenData* data = Tokens().GetWarTokenData(type_);
    if (!data) return;
    // Taking the last normal reward of a grade can open the next one, which needs a new tab.
    // ShowGrades takes over the whole refresh then.
    if (openGrades_ != Tokens().GetOpenGrades(type_)) return ShowGrades();
    contentLab->SetText(LanguageTool::GetText(FormatText("war_token_content_{0}", type_), data->currValue));
    countLab->SetText(LanguageTool::GetText("had_total_buy_count_format", data->boughtCount));
    std::size_t place = 0;
    // The counter gives each cell its index among the normal rows, so the cells have to be filled
    // in list order.
    FillCells(grid, preItem, Tokens().GetWarTokenList(type_, grade_, WarTokenType::Normal),
              [&](WarTokenMainItem& item, const WarTokenEntity* row) { item.Init(*row, place++); });
    for (std::size_t i = 0; i < openGrades_.size(); ++i) {
        grades->SetRed(static_cast<int>(i), Tokens().IsWartokenRed(type_, openGrades_[i]));
    }
    GameUtil::SetRedPoint(welfareBtn.Get(), Tokens().IsWelfareRed(type_));
    ShowBuyState();
}

void WarTokenMainCtrl::ShowBuyState() {
    const WarTokenGradeEntity* row = Tokens().GetWarTokenGrade(type_, grade_);
    const ShopItemConfig* good = row ? RechargeManager::Instance().GetGoodOfType(row->OrderType()) : nullptr;
    // Stores the new state and keeps the old one for the comparison below, which must see a
    // purchase just once.
    const bool wasBought = std::exchange(isBought_, Tokens().IsBuyLuxury(type_, grade_));
    // Hidden both when there is nothing to sell for this grade and when the token is bought
    // already.
    buyBtn->SetActive(good && !isBought_);
    boughtObj->SetActive(isBought_);
    buyLab->SetText(good ? good->PriceText() : "");
    if (wasBought != isBought_) ScrollToNext();  // the luxury token brings rewards in the rows before, too
}

// The page keeps its own delegate and hands over a copy, so the popup can be opened again.
void WarTokenMainCtrl::OnLuxury() { WarTokenLuxuryCtrl::Create(type_, grade_, onOrdered_); }

void WarTokenMainCtrl::OnWelfare() { WarTokenTotalCtrl::Create(type_); }

}  // namespace lordward
