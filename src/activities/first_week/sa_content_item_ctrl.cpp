/*
 * Fills one row of the first week's list, either as a goal with its progress or as an offer with
 * its price. SetData picks ShowGoal or ShowOffer by the type of the config row, and both draw
 * through the same StepRow. Both also end in Take, which sends the row's id to ActivityManager; an
 * offer passes the card and cost checks of OnBuy first.
 */
#include <algorithm>

#include "achieve_week_entity.pb.h"
#include "activities/activity_manager.h"
#include "activities/first_week/seven_achieve_panel_ctrl.h"
#include "activities/hooks.h"
#include "config/language_tool.h"
#include "items/knapsack_manager.h"
#include "shop/shop_manager.h"
#include "shop/store_types.h"
#include "store_good_entity.pb.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/dialogs/basic_widget_factory.h"
#include "ui/display/item_texts.h"

namespace lordward {

REGISTER_COMPONENT(SAContentItemCtrl);

namespace {

// For an offer, Value is the id of the good in the store. The result can be null, and the callers
// test for it.
const StoreGoodEntity* GoodOf(const AchieveWeekEntity& entity) {
    return ShopManager::Instance().GetStoreGoodConfigByTypeId(StoreType::SpecialPriceGoods, entity.Value());
}

StepRow::State StateOf(const AchieveWeekEntity& entity) {
    const TaskState state = ActivityManager::Instance().GetSevenAchieveStateById(entity.Id());
    // Any state other than Complete and GetedReward shows as waiting.
    return state == TaskState::Complete      ? StepRow::Ready
           : state == TaskState::GetedReward ? StepRow::Taken
                                             : StepRow::Waiting;
}

// The growth points that a row brings for the boxes of the week.
std::string GrowthOf(const AchieveWeekEntity& entity) {
    if (entity.Score() <= 0) return "";
    return FormatText("  [ffd98a]{0}[-]", LanguageTool::GetText("growup_format", entity.Score()));
}

}  // namespace

void SAContentItemCtrl::SetData(const AchieveWeekEntity& entity) {
    const bool isOffer = entity.Type() == SevenAchieveType::SpecialPriceGoods;
    // Set for goals too, so that a cell that showed an offer before loses its price.
    priceObj->SetActive(isOffer);
    isOffer ? ShowOffer(entity) : ShowGoal(entity);
}

void SAContentItemCtrl::ShowGoal(const AchieveWeekEntity& entity) {
    ActivityManager& activities = ActivityManager::Instance();
    const bool isGift = entity.TaskType() == SevenAchieveTaskType::DailyLoginReward;
    const int task = entity.TaskId();
    std::int64_t done = TaskManager::Instance().GetAchieveTaskInfoOfTaskId(task).operateValue;
    std::int64_t needed = entity.Value();
    if (task == TaskManager::RECHARGE_ID) {
        // done is converted first, because MoneyTowards takes the needed amount before its own
        // conversion in the next line.
        done = MoneyTowards(needed, done);
        needed = InMoney(needed);
    }
    // Built before needed may be set to 1 below, so that the text names the real value.
    const std::string title =
        isGift ? LanguageTool::GetText(entity.Content()) : LanguageTool::GetText(entity.Content(), needed);
    if (isGift || (task >= 200000 && task <= 300000)) {  // these tasks have no count: they are done or not
        // The comparison turns done into 0 or 1. A value of 3 out of 5 shows as 0 of 1, and a
        // login gift for day 3 shows as 1 of 1 from day 3 on.
        done = isGift ? activities.CurAchieveWeekDay() >= entity.Day() : done >= needed;
        needed = 1;
    }
    const int id = entity.Id();
    row->Show(title + GrowthOf(entity), StateOf(entity), done, needed, RewardsOf(entity.rewardinfo()),
              Bind(this, [this, id] { Take(id); }));
    const bool isDoing = activities.GetSevenAchieveStateById(id) == TaskState::Doing;
    // The way to the task is offered while it is still being done and if the row names a function
    // to open.
    if (isDoing && entity.FunctionId() != 0) {
        // Copied into a vector that the handler owns, so the tap doesn't depend on the config row.
        const GotoFucManager::Values values(entity.functionvalue().begin(), entity.functionvalue().end());
        row->SetWay(LanguageTool::GetText("goto_lab"), [function = entity.FunctionId(), values] {
            GotoFucManager::Instance().GotoFunctionOfId(function, values);
        });
    }
}

// An offer whose good the store doesn't sell has no button.
void SAContentItemCtrl::ShowOffer(const AchieveWeekEntity& entity) {
    constexpr float titleAbovePrice = 15, strikeLonger = 8;
    const StoreGoodEntity* good = GoodOf(entity);
    const bool isForCard = good && good->SubType() == 1;
    const StepRow::State state = StateOf(entity);
    const std::string title =
        LanguageTool::GetText(isForCard ? "special_monthcard_goods" : "special_price_goods");
    // The two zeros stand for progress, which an offer doesn't have. The handler holds a reference
    // to entity, so the config row must outlive the cell's use of it.
    row->Show(title + GrowthOf(entity), state, 0, 0,
              good ? std::vector<Reward>{{good->RewardType(), good->RewardNum()}} : std::vector<Reward>(),
              Bind(this, [this, &entity] { OnBuy(entity); }));
    // Comes after Show, so that the rule for offers has the last word on the button.
    row->takeBtn->SetActive(good && state == StepRow::Ready);
    row->takeBtn->GetBelow<Label>(true)->SetTextKey("buy");
    row->takenObj->Get<Label>()->SetTextKey("bued");
    priceObj->SetActive(good && state != StepRow::Taken);
    // Also guards the lines below against a null good, since the price is active only if there is
    // one.
    if (!priceObj->IsActiveSelf()) return;
    const Vector3 place = row->targetLab->Owner()->LocalPosition();
    // Changes the height alone, to make room for the price under the title.
    row->targetLab->Owner()->SetLocalPosition({place.x, titleAbovePrice, place.z});
    originNumLab->SetText(GameUtil::GetPrice(good->OriginCostNum()));
    // Measured after the price text is set, since the width follows it: a text 60 wide gets a line
    // of 68.
    strike->SetWidth(originNumLab->TextSize().x + strikeLonger);
    originIcon->SetSprite(GameUtil::GetItemIconOfId(good->OriginCostType()));
    ResourceCtrl::BindResourceController(*nowPriceLab, *nowIcon, good->CostType(), good->CostNum());
}

void SAContentItemCtrl::OnBuy(const AchieveWeekEntity& entity) {
    const StoreGoodEntity* good = GoodOf(entity);
    if (!good) return;
    // A good of subtype 1 needs the month card. Without it the player is asked to go to the shop
    // page for it, and no purchase is sent.
    if (good->SubType() == 1 && !activityHooks.monthCard().isOwned) {
        BasicWidgetFactory::CreateConfirmDlg(
            [] { GotoFucManager::Instance().GotoMainShop(ShopPageType::Month); }, nullptr,
            LanguageTool::GetText("had_month_card_can_buy_special_goods"));
        return;
    }
    // Checks the cost and shows a tip if it falls short; nothing is deducted here.
    if (KnapsackManager::Instance().IsItemEnoughWithTip(good->CostType(), good->CostNum(), true)) {
        Take(entity.Id());
    }
}

void SAContentItemCtrl::Take(int id) {
    // The row isn't changed here. After success, updateTaskDel is called to announce the change.
    ActivityManager::Instance().SendSevenAchieveMsg(
        id, [] { TaskManager::Instance().updateTaskDel(); }, nullptr);
}

}  // namespace lordward
