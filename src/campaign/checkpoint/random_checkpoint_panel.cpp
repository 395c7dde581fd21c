/*
 * Fills the window of the random checkpoint and turns its buttons into requests. ShowData sets the
 * prices, then the map with its monsters and tasks, then the box, and last the energy plan. The
 * chosen plan is shared through BattleCostNum in the manager, which the battle reads later. The
 * buttons that cost something first check that the player has enough, and only then call the
 * manager.
 */
#include "campaign/checkpoint/random_checkpoint_panel.h"

#include <cmath>

#include "base_entity.pb.h"
#include "battle/ui/monsters/monster_info_ctrl.h"
#include "battle/waves/monster_manager.h"
#include "campaign/checkpoint/random_checkpoint_manager.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "items/knapsack_manager.h"
#include "monster_entity.pb.h"
#include "random_checkpoint_box_entity.pb.h"
#include "random_checkpoint_wave_entity.pb.h"
#include "random_wave_monster_dic_entity.pb.h"
#include "ui/dialogs/cost_confirm_dlg.h"
#include "ui/display/item_texts.h"
#include "ui/items/reward.h"
#include "ui/lists/cells.h"
#include "ui/navigation/opens.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(RandomWaveitem);
REGISTER_COMPONENT(RandomTaskItem);
REGISTER_COMPONENT(RandomCheckpointPanel);

OPENS(RandomCheckpoint, RandomCheckpointPanel);

namespace {

RandomCheckpointManager& Roads() { return RandomCheckpointManager::Instance(); }
KnapsackManager& Bag() { return KnapsackManager::Instance(); }

Reward ToItem(const JsonValue& cost) { return {cost.Get("type").GetInt(), cost.Get("num").GetInt()}; }

// Only checks the amount; nothing is taken from the bag here.
bool CanPay(const Reward& cost) { return Bag().IsItemEnoughWithTip(cost.type, cost.num, true); }

// The price of the current box.
Reward BoxPrice() {
    const RandomCheckpointBoxEntity* box = Roads().GetCurRandomBox();
    // Without a box, or for a box without a cost, the price is an empty Reward. Of several costs
    // only the first counts.
    if (!box || box->CostInfo().empty()) return {};
    return {box->CostInfo()[0].Type(), box->CostInfo()[0].Num()};
}

}  // namespace

// The index counts from 0 and the label from 1. The old heads are destroyed first, so the cell can
// be filled again without piling them up.
void RandomWaveitem::Init(int index, const ChapterWaveRoundListEntity& rounds) {
    pathIndexLab->SetText(std::to_string(index + 1));
    grid->Owner()->DestroyChildren(true);
    for (const auto& round : rounds.chapterwaveroundlist()) {
        const MonsterEntity* monster = MonsterManager::Instance().GetMonsterConfigById(round.MonsterId());
        SceneObject* item = preItem->Copy(grid->Owner());
        // For an unknown monster the copy stays hidden, and the loop goes on before the row is
        // read for its picture.
        item->SetActive(monster);
        if (!monster) continue;
        item->Child("head")->Get<Sprite>()->SetSprite(FormatText("monster_{0}", monster->ModelId()));
    }
    grid->Reposition();
}

void RandomTaskItem::Init(const JsonValue& task) {
    desLab->SetText(LanguageTool::GetText("random_task_lab_desc", task.Get("condition").ToString()));
    // The reward grows with the map's difficulty: a factor of 1.5 turns 800 into 1200.
    const float number = Roads().Difficulty * task.Get("num").GetFloat();
    rewardNumLab->SetText(
        FormatText("{0}", std::round(number * 100) / 100));  // unrounded, 1.2 times 800 isn't quite 960
    rewardIcon->SetSprite(GameUtil::GetItemIconOfId(task.Get("type").GetInt()));
}

void RandomCheckpointPanel::OnCreate() {
    UIComponent::OnCreate();
    BindClick(refreshBtn, Bind<&RandomCheckpointPanel::OnRefreshMap>(this));
    BindClick(exchangeBoxBtn, Bind<&RandomCheckpointPanel::OnExchangeBox>(this));
    BindClick(openBoxBtn, Bind<&RandomCheckpointPanel::OnOpenBox>(this));
    BindClick(addVitalityBtn, Bind<&RandomCheckpointPanel::OnAddVitality>(this));
    BindClick(monsterInfoBtn, Bind<&RandomCheckpointPanel::OnMonsterInfo>(this));
    BindClick(battleBtn, Bind<&RandomCheckpointPanel::OnBattle>(this));
    // Both arrows share one method and differ only in the sign of the step.
    BindClick(leftSelectBtn, Bind(this, [this] { CalculateEnergyPlanIndex(-1); }));
    BindClick(rightSelectBtn, Bind(this, [this] { CalculateEnergyPlanIndex(1); }));
}

void RandomCheckpointPanel::ShowData() {
    const GlobalConfig& settings = GlobalConfig::Instance();
    const Reward map = ToItem(settings.randomCheckpointRefreshCost),
                 box = ToItem(settings.randomCheckpointRefreshConsumption);
    refreshBtn->SetCost(map.type, map.num);
    exchangeBoxBtn->SetCost(box.type, box.num);
    refreshVitalityNumLab->SetText(
        LanguageTool::GetText("refresh_vitality_num_lab", settings.autoRecoverSpeedInfo_10043 / 60));
    RefreshData();
    RefreshBoxData();
    surplusVitalityNumLab->SetText(FormatText("{0}/{1}", Bag().GetItemNum(KnapsackType::Vitality),
                                              settings.randomCheckpointUpperLimitEnergy));
    // A step of 0 keeps the plan but applies it again. This is needed because Clear sets
    // BattleCostNum to 0, and the battle button would otherwise have no price until an arrow is
    // clicked.
    CalculateEnergyPlanIndex(0);
}

void RandomCheckpointPanel::RefreshData() {
    monsterLv->SetText(LanguageTool::GetText("random_monster_level", Roads().MonsterDeltaLevel()));
    // For an unknown map the picture stays as it is.
    if (const auto* map = Roads().GetCurWaveEntity()) mapTexIcon->SetSprite(map->MapPicture());
    // This call can draw new monsters and write them to the file, so merely showing the window may
    // settle what the player will meet. The local pointer keeps the draw alive while the cells are
    // filled.
    const RandomCheckpointManager::Draw draw = Roads().GetMonsterWaveDic();
    int index = 0;
    FillCells(monsterGrid, preWaveItem, draw->randomcheckpointwavemonsterdic(),
              [&index](RandomWaveitem& item, const auto& path) { item.Init(index++, path.value()); });
    FillCells(taskGrid, preTaskRewardItem, GlobalConfig::Instance().randomCheckpointTask,
              [](RandomTaskItem& item, const JsonValue& task) { item.Init(task); });
}

void RandomCheckpointPanel::RefreshBoxData() {
    surplusStarNumLab->SetText(std::to_string(Bag().GetItemNum(KnapsackType::Start)));
    const RandomCheckpointBoxEntity* box = Roads().GetCurRandomBox();
    boxIcon->Owner()->SetActive(box);
    // Without a box there is no row to read, so the name is emptied and the steps below are
    // skipped.
    if (!box) return boxName->SetText("");
    boxIcon->SetSprite(box->Icon());
    boxName->SetText(LanguageTool::GetText(box->Name()));
    boxName->SetColor(GameUtil::GetQualityColor(box->Quality()));
    openBoxBtn->SetCost(BoxPrice().type, BoxPrice().num);
}

// Goes round in both directions.
void RandomCheckpointPanel::CalculateEnergyPlanIndex(int step) {
    const std::vector<JsonValue>& plans = GlobalConfig::Instance().randomCheckpointEnergyPlan;
    // Without plans there is nothing to choose from, and the remainder below would divide by zero.
    if (plans.empty()) return;
    const int count = int(plans.size());
    // Adding the count keeps the left side from going negative, where % would give a negative
    // index. With three plans, a step of -1 from 0 gives (0 - 1 + 3) % 3 = 2, and a step of 1 from
    // 2 gives 6 % 3 = 0.
    energyPlanIndex_ = (energyPlanIndex_ + step + count) % count;
    const JsonValue& plan = plans[std::size_t(energyPlanIndex_)];
    // Written to the manager and not kept in the panel, because the battle's start request and its
    // check before a repeat need it as well.
    Roads().BattleCostNum = plan.Get("energy").GetInt();
    selectCostDescLab->SetText(LanguageTool::GetText("society_energy_plan_lab", Roads().BattleCostNum,
                                                     plan.Get("multiple").ToString()));
    battleBtn->SetCost(KnapsackType::Vitality, Roads().BattleCostNum);
}

void RandomCheckpointPanel::OnRefreshMap() {
    if (CanPay(ToItem(GlobalConfig::Instance().randomCheckpointRefreshCost))) Roads().RefreshMap();
}

// Asks for confirmation only when no other box has a higher quality than the current one, as an
// exchange could then bring no better one. In other cases the exchange goes ahead at once.
void RandomCheckpointPanel::OnExchangeBox() {
    const Reward cost = ToItem(GlobalConfig::Instance().randomCheckpointRefreshConsumption);
    // The cost is captured by value because the lambda may run from the dialog, after this method
    // has returned. The bag is checked inside it, so what counts is what the player owns on
    // confirming.
    const auto exchange = [cost] {
        if (CanPay(cost)) Roads().ExchangeBox();
    };
    if (!Roads().HasBestBox()) return exchange();
    CostConfirmDlg::Create(cost.type, cost.num, Bind(this, exchange), nullptr, "",
                           LanguageTool::GetText("exchange_best_box", boxName->Text()), "");
}

void RandomCheckpointPanel::OnOpenBox() {
    // The box is tested on its own, since the empty price that BoxPrice returns for a missing box
    // says nothing about whether there is one to open.
    if (Roads().GetCurRandomBox() && CanPay(BoxPrice())) Roads().OpenBox();
}

void RandomCheckpointPanel::OnAddVitality() {
    // With no purchases left the player gets a tip instead of the dialog. The cast drops the tip's
    // return value, as this method returns nothing.
    if (Roads().vitalityOffers < 1) return (void)WeakTipCtrl::CreateTip("server_error_message_5022");
    const GlobalConfig& settings = GlobalConfig::Instance();
    const Reward cost = ToItem(settings.randomCheckpointEnergyCost);
    // As with the box, the price is copied and the bag is checked only once the player confirms.
    const auto buy = [cost] {
        if (CanPay(cost)) Roads().BuyVitality();
    };
    CostConfirmDlg::Create(
        cost.type, cost.num, Bind(this, buy), nullptr, "",
        LanguageTool::GetText("random_add_vitality_tip", GameUtil::GetItemNameById(cost.type),
                              settings.randomCheckpointBuyCount),
        "");
}

// Shows the current draw, which the next battle will pin, and not the one last fought. The local
// pointer has to stay, because the rounds point into the draw.
void RandomCheckpointPanel::OnMonsterInfo() {
    const RandomCheckpointManager::Draw draw = Roads().GetMonsterWaveDic();
    MonsterInfoCtrl::Create(MonsterFacts::Of(RandomCheckpointManager::RoundsOf(*draw)));
}

void RandomCheckpointPanel::OnBattle() {
    // Vitality is only checked here; the amount goes to the server with the battle's start
    // request.
    if (CanPay({KnapsackType::Vitality, Roads().BattleCostNum})) Roads().OnBattle();
}

}  // namespace lordward
