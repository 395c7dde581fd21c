/*
 * Shows the panel of one hunt with its four tabs. OnCreate hides the pages and asks the manager to
 * load, and OnLoaded then builds the tab strip. The chosen tab steers the rest: ShowPage reads it
 * to fill either the search page or the shared list with tasks or exchanges. Buttons in the list
 * send their requests through the manager without a callback, so a row changes only when ShowData
 * or a tab click fills the list again.
 */
#include "activities/hunt/secret_hunt_treasure_ctrl.h"

#include "activities/hunt/hunt_treasure_mgr.h"
#include "config/language_tool.h"
#include "heroes/ui/owned_hero.h"
#include "treasurehunt_exchange_entity.pb.h"
#include "treasurehunt_task_entity.pb.h"
#include "ui/lists/cells.h"
#include "ui/navigation/opens.h"

namespace lordward {

REGISTER_COMPONENT(SecretHuntTreasureCtrl);
OPENS(HuntTreasure, SecretHuntTreasureCtrl, HuntTreasureMgr::First);
OPENS(HuntTreasure2, SecretHuntTreasureCtrl, HuntTreasureMgr::Second);

void SecretHuntTreasureCtrl::Create(int hunt) {
    // The number only picks the panel's name. Nothing here sets the hunt field, so the panel has
    // to bring the matching value itself.
    UIComponent::Create<SecretHuntTreasureCtrl>(hunt == HuntTreasureMgr::First ? "SecretHuntTreasurePanel"
                                                                               : "SecretHuntTreasurePanel2");
}

HuntTreasureMgr& SecretHuntTreasureCtrl::Hunt() const { return HuntTreasureMgr::Of(hunt); }

void SecretHuntTreasureCtrl::OnCreate() {
    UIRootComponent::OnCreate();
    searchPage->Owner()->SetActive(false);
    listObj->SetActive(false);
    Hunt().Load(Bind<&SecretHuntTreasureCtrl::OnLoaded>(this));
}

void SecretHuntTreasureCtrl::OnResume() {
    UIRootComponent::OnResume();
    // Asks for the progress again, but without OnLoaded, so that the tabs aren't built a second
    // time.
    Hunt().Load(nullptr);
}

void SecretHuntTreasureCtrl::OnLoaded() {
    const bool isFirst = hunt == HuntTreasureMgr::First;
    tabs->Init({{isFirst ? "secret_hunt_treasure" : "lifesoul_hunt_treasure"},
                {"hunt_treasure_reward_title"},
                {"activity_task"},
                {"integral_exchange"}},
               Bind<&SecretHuntTreasureCtrl::OnTabClick>(this));
}

void SecretHuntTreasureCtrl::ShowData() {
    // Until a tab is chosen there is no page to fill, and ShowHead would index its texts with the
    // none value.
    if (tabs->Chosen() == TabStrip::none) return;
    for (int tab = HuntTreasureMgr::Search; tab <= HuntTreasureMgr::ExchangePage; ++tab) {
        // The strip counts from 0 and Tab from 1, so Search (1) marks strip position 0 and
        // ExchangePage (4) position 3.
        tabs->SetRed(tab - 1, Hunt().IsTabRed(tab));
    }
    ShowPage();
}

void SecretHuntTreasureCtrl::OnTabClick(int) {
    // All lists share one scroll view, so a new tab starts at its top. ShowData calls ShowPage
    // directly, and a refresh thus leaves the player's position alone.
    scrollView->ResetPosition();
    ShowPage();
}

void SecretHuntTreasureCtrl::ShowPage() {
    const int tab = tabs->Chosen() + 1;
    ShowHead();
    searchPage->Owner()->SetActive(tab == HuntTreasureMgr::Search);
    listObj->SetActive(tab != HuntTreasureMgr::Search);
    if (tab == HuntTreasureMgr::Search) return searchPage->Init(Hunt());
    if (tab == HuntTreasureMgr::ExchangePage) {
        return FillCells(itemGrid, preItem, Hunt().GetExchangeList(),
                         [this](StepRow& row, const auto& entry) { ShowExchange(row, *entry.second); });
    }
    FillCells(itemGrid, preItem, Hunt().GetTaskList(tab == HuntTreasureMgr::Rewards ? 1 : 2),
              [this](StepRow& row, const TreasurehuntTaskEntity* task) { ShowTask(row, *task); });
}

void SecretHuntTreasureCtrl::ShowHead() {
    const bool isFirst = hunt == HuntTreasureMgr::First;
    const char* texts[] = {"hunt_treasure_search_content", "hunt_treasure_reward_content",
                           "hunt_treasure_task_content", "hunt_treasure_exchange_content"};
    head->SetTexts(LanguageTool::GetText(isFirst ? "secret_hunt_treasure" : "lifesoul_hunt_treasure"),
                   LanguageTool::GetText(texts[tabs->Chosen()]));
    head->SetTimes(Hunt().beginTime, Hunt().endTime);
    head->SetValue(LanguageTool::GetText(
        isFirst ? "hunt_treasure_score_format" : "hunt_treasure_score_format2", Hunt().GetScore()));
}

void SecretHuntTreasureCtrl::ShowTask(StepRow& row, const TreasurehuntTaskEntity& task) {
    const int count = Hunt().GetCount(task);
    row.Init(LanguageTool::GetText(task.ContentDesc(), task.Target()), count, task.Target(),
             Hunt().IsReceiveReward(task.Id()), RewardsOf(task.rewardinfo()),
             [&hunt = Hunt(), id = task.Id()] { hunt.TakeReward(id, nullptr); });
    // A task without a function has no place to lead to, so its row gets no way button.
    if (task.FunctionId() == 0) return;
    // The values are copied because the handler below runs after this call has ended.
    const GotoFucManager::Values values(task.functionvalue().begin(), task.functionvalue().end());
    row.SetWay(LanguageTool::GetText("goto_lab"), [function = task.FunctionId(), values] {
        GotoFucManager::Instance().GotoFunctionOfId(function, values);
    });
}

void SecretHuntTreasureCtrl::ShowExchange(StepRow& row, const TreasurehuntExchangeEntity& exchange) {
    constexpr int endless = 99999;
    const bool isPayable = Hunt().GetScore() >= exchange.Integral();
    std::string text = FormatText(isPayable ? "{0}" : "[ff6a5e]{0}[-]",
                                  LanguageTool::GetText("score_color_format", exchange.Integral()));
    // A limited exchange shows what is left: with a limit of 5 and 2 made, the text ends in 3/5.
    // An endless one shows the price alone.
    if (exchange.RemainingTimes() != endless) {
        text += FormatText("  ({0} {1}/{2})", LanguageTool::GetText("remain_count"),
                           exchange.RemainingTimes() - Hunt().GetExchangeCount(exchange.Id()),
                           exchange.RemainingTimes());
    }
    const bool isPossible = Hunt().IsCanExchange(exchange);
    row.Show(text, isPossible ? StepRow::Ready : StepRow::Waiting, 0, 0, RewardsOf(exchange.item()),
             [&hunt = Hunt(), &exchange] {
                 // The tap doesn't send the request itself. It lies in the callback handed to
                 // BuyKnowingly, together with the items to be bought.
                 BuyKnowingly(RewardsOf(exchange.item()),
                              [&hunt, id = exchange.Id()] { hunt.Exchange(id, nullptr); });
             });
    // Both objects get the text, so the wording doesn't depend on the state passed to Show.
    for (const auto& button : {row.takeBtn, row.waitObj}) {
        button->GetBelow<Label>(true)->SetTextKey("integral_exchange");
    }
}

}  // namespace lordward
