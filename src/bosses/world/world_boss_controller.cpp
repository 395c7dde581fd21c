/*
 * Runs the world boss panel: the boss's health, the rankings, the borrowed heroes, and fights by
 * hand or automatic. Timers started by Begin ask the server for news, and the replies go through
 * WorldBossManager, whose state the Show methods draw. A fight by hand pauses the panel: its
 * timers stop and the player's own hits gather until RecoveryUI starts everything again. Tick
 * redraws each second what depends on the clock, switches between boss and box, and starts the
 * next automatic fight when the rest ends.
 */
#include "bosses/world/world_boss_controller.h"

#include <algorithm>
#include <utility>

#include "base_entity.pb.h"
#include "battle/battle_manager.h"
#include "bosses/world/world_boss_help_hero_controller.h"
#include "bosses/world/world_boss_last_hurt_ctrl.h"
#include "bosses/world/world_boss_manager.h"
#include "bosses/world/world_boss_red_bag_ctr.h"
#include "bosses/world/world_boss_reward_rank_controller.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/entries.h"
#include "foundation/text_format.h"
#include "heroes/hero_manager.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/bosses.h"
#include "net/game_manager.h"
#include "net/net_receive_manager.h"
#include "player/player_info.h"
#include "social/chat_manager.h"
#include "social/comments/msg_dm_panel.h"
#include "ui/controls/red_point.h"
#include "ui/display/number_texts.h"
#include "ui/models/view_manager.h"
#include "ui/navigation/opens.h"
#include "world_boss_entity.pb.h"

namespace lordward {

REGISTER_COMPONENT(WorldBossController);
OPENS(WorldBoss, WorldBossController);

namespace {

WorldBossManager& Boss() { return WorldBossManager::Instance(); }

void ShowCost(StoryCostButton& button, const CostList& costs) {
    // Only the first cost fits on the button; with no cost configured it keeps what it showed.
    if (!costs.empty()) button.SetCost(costs[0].Type(), costs[0].Num());
}

}  // namespace

void WorldBossController::Create() {
    UIComponent::Create<WorldBossController>(PATH);
    // Outside the opening hours the panel for the last hurt comes on top of this one.
    if (!Boss().IsOpenTime()) UIComponent::Create<WorldBossLastHurtCtrl>(WorldBossLastHurtCtrl::PATH);
}

void WorldBossController::OnCreate() {
    UIComponent::OnCreate();
    BindButtons();
    // The player's own hits are pushed by the server and may come during a battle, when the timers
    // stand still; OnOwnHurt handles both cases.
    NetReceiveManager::Instance().AddHandler(NetCall::WORLD_BOSS_HURT_ITEM,
                                             Bind<&WorldBossController::OnOwnHurt>(this));
    pages->Init({{"world_boss_page_1"}, {"world_boss_page_2"}}, Bind<&WorldBossController::SetPage>(this));
    LoadHelpers();
    Begin();
}

void WorldBossController::BindButtons() {
    BindClick(fightBtn, Bind<&WorldBossController::OnFight>(this));
    BindClick(coolBtn, Bind<&WorldBossController::OnCool>(this));
    BindClick(autoBtn, Bind(this, [this] { SetAuto(true); }));
    BindClick(stopAutoBtn, Bind(this, [this] { SetAuto(false); }));
    BindClick(refreshBtn, Bind<&WorldBossController::OnRefreshHelpers>(this));
    BindClick(myHelpBtn, [] {
        if (Boss().IsOpenTime()) {
            UIComponent::Create<WorldBossHelpHeroController>(WorldBossHelpHeroController::PATH);
        }
    });
    // Both places are read at the click, so the reward panel gets the ones from the latest ranking
    // replies.
    BindClick(rewardBtn, Bind(this, [this] { WorldBossRewardRankController::Create(hurtRank_, helpRank_); }));
    BindClick(redBagBtn, [](SceneObject*) { WorldBossRedBagCtr::Create(); });
    BindClick(talkBtn, [](SceneObject*) { MsgDMPanel::Create(); });
    BindClick(shopBtn, [](SceneObject*) {
        constexpr int bossTab = 9;
        GotoFucManager::Instance().GotoFunctionOfId(WndType::BlackMark, {bossTab});
    });
    box->onOver = Bind<&WorldBossController::ShowBox>(this);
}

// Starts the panel's timers; they stand still while the player fights.
void WorldBossController::Begin() {
    constexpr float rankPeriod = 60;
    const auto infoPeriod = float(GlobalConfig::Instance().worldBossRecentDamageTime);
    // Begin runs again after each fight; without this the old timers would go on beside the new
    // ones.
    CancelAllCalls();
    LoadInfo();
    LoadRanks();
    // A period of 0 or less in the settings means a single load and no repetition.
    if (infoPeriod > 0) CallLater(Bind<&WorldBossController::LoadInfo>(this), infoPeriod, infoPeriod);
    CallLater(Bind<&WorldBossController::LoadRanks>(this), rankPeriod, rankPeriod);
    CallLater(Bind<&WorldBossController::Tick>(this), 1, 1);
    // Fills the clock and the buttons now instead of a second later.
    Tick();
}

void WorldBossController::Pause() {
    // From here on OnOwnHurt stores hits and OnFeed drops replies that are still on their way.
    isPaused_ = true;
    CancelAllCalls();
    feed->Show({});
}

void WorldBossController::OnResume() {
    UIComponent::OnResume();
    RecoveryUI();
}

void WorldBossController::ShowData() {
    ShowMyHelp();
    ShowFight();
    ShowBox();
    ShowTalk();
}

void WorldBossController::RecoveryUI() {
    UIComponent::RecoveryUI();
    // The order counts: during a battle the left side returns first and isPaused_ stays set. After
    // it, the flag is cleared by the first call, so a second one doesn't start the panel again.
    if (BattleManager::Instance().IsOnBattle() || !std::exchange(isPaused_, false)) return;
    hasRanks_ = false;  // the ranking counts a fight that ended after the boss had left
    Begin();
    // The hits gathered during the fight are played now; the exchange empties the list, so the
    // next fight starts with none.
    for (const WorldBossHurtInfo& hurt : std::exchange(ownHurts_, {})) feed->Play(hurt);
}

void WorldBossController::LoadInfo() {
    // The first call loads even while the boss is closed, so that the panel has something to show.
    // Later calls from the timer ask only during the opening time.
    if (std::exchange(hasInfo_, true) && !Boss().IsOpenTime()) return;
    Ask(NetProtocol::WORLD_BOSS_LOAD, {}, Bind<&WorldBossController::OnInfo>(this));
    Ask(NetProtocol::WORLD_BOSS_HURT_INFO,
        {{"recentTime", GlobalConfig::Instance().worldBossRecentDamageTime}},
        Bind<&WorldBossController::OnFeed>(this));
}

void WorldBossController::LoadRanks() {
    // The same rule as in LoadInfo, but RecoveryUI resets this flag to force one more load after a
    // fight.
    if (std::exchange(hasRanks_, true) && !Boss().IsOpenTime()) return;
    Ask(NetProtocol::WORLD_BOSS_HURT_RANK, {}, Bind<&WorldBossController::OnHurtRank>(this));
    Ask(NetProtocol::WORLD_BOSS_GOOD_PERSON_RANK, {}, Bind<&WorldBossController::OnHelpRank>(this));
}

// Also takes the replies to a paid end of the rest and to an automatic fight, which carry the same
// boss data. Without that data nothing changes.
void WorldBossController::OnInfo(const JsonValue& reply) {
    const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::WORLD_BOSS_BOSS_INFO);
    if (data.IsNull()) return;
    // The manager is filled before anything is drawn, because ShowHealth and GoToAuto read their
    // values from there.
    Boss().SetWorldBossInfo(data);
    Boss().BossLv = data.Get("level").GetInt();
    Boss().BossHp = data.Get("bossHp").GetLong();
    Boss().battleCount = data.Get("battleCount").GetInt();
    Boss().timeFlag = data.Get("timeFlag").GetLong();
    ShowBoss(data.Get("bossId").GetInt());
    ShowHealth();
    GoToAuto();
}

void WorldBossController::ShowBoss(int bossId) {
    const WorldBossEntity* row = Boss().GetWorldBossEntity(bossId, 1);
    // An unknown id leaves the former boss, name and model in place.
    if (!row) return;
    Boss().BossId = bossId;
    nameLab->SetTextKey(row->Name());
    // The model is built anew only when its id changes; otherwise each reply from the timer would
    // destroy and create it again. The exchange remembers the new id in the same step.
    if (std::exchange(shownModel_, row->ModelId()) == row->ModelId()) return;
    modelPos->DestroyChildren(true);
    ViewManager::Instance().CreateUIModel(row->ModelId(), modelPos.Get(), 1, "UI", "Hero");
}

void WorldBossController::ShowHealth() {
    const std::int64_t hp = Boss().BossHp, most = Boss().GetCurWorldBossHp();
    levelLab->SetText(LanguageTool::GetText("society_level_text", Boss().BossLv));
    hpLab->SetText(FormatText("{0}/{1}", GameUtil::GetCustomUnit(hp), GameUtil::GetCustomUnit(most)));
    // The division is done in double, as whole numbers would give 0 for anything below full
    // health: 250 of 1000 becomes 0.25. An unknown maximum gives an empty bar.
    hpBar->SetValue(most > 0 ? float(double(hp) / double(most)) : 0);
}

void WorldBossController::OnFeed(const JsonValue& reply) {
    const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::WORLD_BOSS_HURT_INFO);
    // A request sent before a fight may be answered during it; its hits aren't shown behind the
    // battle.
    if (data.IsNull() || isPaused_) return;
    std::vector<WorldBossHurtInfo> hurts;
    ForEachEntry(data.Get("injuryInfo"), [&](const JsonValue& entry) { hurts.emplace_back(entry); });
    // The player's own hits reach the ranking and the feed through OnOwnHurt, so counting them
    // here would show them twice.
    std::erase_if(hurts, [](const auto& hurt) { return hurt.gpId == PlayerInfo::Instance().GpId; });
    // Oldest first; hits of the same time keep the order in which the server sent them.
    std::ranges::stable_sort(hurts, {}, &WorldBossHurtInfo::injuryTime);
    ranking->UpdateRank(hurts);
    // The list is moved away here, so the ranking has to be updated before.
    feed->Show(std::move(hurts));
}

void WorldBossController::OnHurtRank(const JsonValue& reply) {
    const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::WORLD_BOSS_ALL_HURT);
    hurtRank_ = data.Get("rank").GetInt();
    ranking->Init(data);
}

void WorldBossController::OnHelpRank(const JsonValue& reply) {
    const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::WORLD_BOSS_GOOD_PERSON);
    if (data.IsNull()) return;
    helpRank_ = data.Get("rank").GetInt();
    helpRanks->Init(data);
}

void WorldBossController::OnOwnHurt(const JsonValue& push) {
    const WorldBossHurtInfo hurt(push.Get("data"));
    // The ranking counts the hit at once, even during a battle; only its display in the feed
    // waits.
    ranking->AddOwn(hurt);
    if (isPaused_) {
        ownHurts_.push_back(hurt);
    } else {
        feed->Play(hurt);
    }
}

void WorldBossController::Tick() {
    timeLab->SetText(WorldBossLastHurtCtrl::TimeText());
    redBagBtn->SetActive(!Boss().GetWorldBossRedBags().empty());
    GameUtil::SetRedPoint(redBagBtn.Get(), Boss().HasUnOpenRedBag());
    const bool isOpen = Boss().IsOpenTime();
    // isBoxKnown_ makes each branch run once per change: the first tick after the opening loads
    // the boss and the ranks and clears the flag, and the first tick after the closing loads the
    // box and sets it.
    if (isOpen && std::exchange(isBoxKnown_, false)) {
        LoadInfo();
        LoadRanks();
    } else if (!isOpen && !std::exchange(isBoxKnown_, true)) {
        LoadBox();
    }
    // Box and open boss exclude each other, so equal values call for a new look. While the boss is
    // closed and the box hidden, this repeats each second and so notices when the box time begins.
    if (isOpen == box->Owner()->IsActiveSelf()) ShowBox();
    ShowFight();
    // True just in the tick where the rest ends: the last tick was cooling and this one isn't.
    // wasCooling_ must be updated after this line, or the change would go unnoticed.
    const bool isOver = wasCooling_ && Boss().TimeOk();
    wasCooling_ = !Boss().TimeOk();
    if (isOver) GoToAuto();
}

// Box time and count may differ once the reply is in, so the choice between boss and box is made
// again then.
void WorldBossController::LoadBox() { Boss().LoadBoxInfo(Bind<&WorldBossController::ShowBox>(this)); }

void WorldBossController::ShowBox() {
    // The boss has precedence: while it's open, the box stays hidden even if its own time is
    // running.
    const bool isBoxTime = !Boss().IsOpenTime() && Boss().IsBossBoxTime();
    bossObj->SetActive(!isBoxTime);
    box->Owner()->SetActive(isBoxTime);
    if (isBoxTime) box->ShowCount();
}

void WorldBossController::ShowFight() {
    const bool canCome = Boss().IsOpenTime() && Boss().HasBattleCount();
    // Cooling counts only when the player could fight otherwise; when the boss is closed or his
    // fights are used up, the grey button shows instead of the cooling one.
    const bool isCooling = canCome && !Boss().TimeOk();
    fightBtn->SetActive(Boss().CanFight());
    greyFightBtn->SetActive(!canCome);
    coolBtn->Owner()->SetActive(isCooling);
    coolingObj->SetActive(isCooling);
    if (isCooling) {
        coolingLab->SetText(LanguageTool::GetText(
            "world_boss_cooding_time_show", Boss().timeFlag - GameManager::Instance().GetCurrentTime()));
    }
    // Shows the fights that are left: with a limit of 10 and 3 fought, 7.
    countLab->SetText(std::to_string(Boss().battleCountLimit - Boss().battleCount));

    // The automatic fight is offered only after a first fight by hand.
    const bool canBeAuto = canCome && Boss().battleCount > 0;
    // While automatic fights are possible, either the stop button with its tip or the start button
    // shows; otherwise the grey one does.
    stopAutoBtn->SetActive(canBeAuto && isAuto_);
    autoTip->SetActive(canBeAuto && isAuto_);
    autoBtn->SetActive(canBeAuto && !isAuto_);
    greyAutoBtn->SetActive(!canBeAuto);

    ShowCost(*refreshBtn, GlobalConfig::Instance().worldBossAssistRefreshCost);
    const CostList& cost = GlobalConfig::Instance().worldBossFastCoolingCost;
    // Tick comes here each second, so the price on the button falls as the rest goes by.
    if (!cost.empty()) coolBtn->SetCost(cost[0].Type(), CoolingCost());
}

void WorldBossController::ShowTalk() {
    talkSp->SetSprite(ChatManager::Instance().IsOpenMsgDM() ? "danmu" : "danmu_guan");
}

void WorldBossController::SetPage(int page) {
    helpers->Owner()->SetActive(page == 0);
    helpRanks->Owner()->SetActive(page == 1);
}

void WorldBossController::OnHelpers(const JsonValue& reply) {
    // A reply without heroes leaves the list as it is, because Init returns on null.
    helpers->Init(GameUtil::GetServerJsonToData(reply, NetCall::WORLD_BOSS_HELP_HERO));
}

void WorldBossController::OnRefreshHelpers() {
    const CostList& cost = GlobalConfig::Instance().worldBossAssistRefreshCost;
    // Nothing is sent when the boss is closed or the player can't pay for the new list.
    if (!Boss().IsOpenTime() || !KnapsackManager::Instance().IsCostEnough(cost, false)) return;
    Ask(NetProtocol::WORLD_BOSS_UPDATE_HELP_HERO, {{"isFree", 1}},
        Bind<&WorldBossController::OnHelpers>(this));
}

void WorldBossController::ShowMyHelp() {
    const HeroInfo* hero = HeroManager::Instance().GetHeroInfoById(Boss().helpHeroId);
    if (!hero) return;
    auto* face = myHelpPos->GetBelow<HeroItemCtrl>();
    // An existing face is filled again; creating one on each ShowData would pile them up in the
    // same place.
    if (!face) face = &HeroItemCtrl::Create(myHelpPos.Get());
    face->Init(*hero, 0.7f);
    SetTouchable(face, false);
}

void WorldBossController::OnFight() {
    if (Boss().battleCount == 0) isAuto_ = false;  // from an earlier visit: no button shows it
    // A fight by hand is refused while the automatic one is on, so that the two don't compete for
    // the same rest.
    if (!Boss().HasBattleCount() || isAuto_) return;
    // An empty targetId means a fight without a borrowed hero.
    AskWithMask(NetProtocol::WORLD_BOSS_LOAD_EMTEAM, {{"targetId", helpers->ChosenGpId()}},
                Bind<&WorldBossController::EnterBattle>(this), Bind<&WorldBossController::LoadHelpers>(this));
}

// Also called after a refused fight: the owner of the borrowed hero may have taken it back.
void WorldBossController::LoadHelpers() {
    Ask(NetProtocol::WORLD_BOSS_HELP_HERO_LIST, {}, Bind<&WorldBossController::OnHelpers>(this));
}

void WorldBossController::EnterBattle(const JsonValue& reply) {
    // The reply may come after another battle has begun, or without a known wave to fight; the
    // panel then goes on as before.
    if (!Boss().GetCurWorldBossWave() || BattleManager::Instance().IsOnBattle()) return;
    // The choice holds for one fight, so it's dropped as soon as the fight is certain. Pause comes
    // before Enter, so hits pushed from the battle's start on are gathered.
    helpers->Forget();
    Pause();
    BattleManager::Instance().Enter(BattleType::PveWorldBoss, NetReceiveManager::ExtractCommand(
                                                                  NetCall::WORLD_BOSS_EM_BATTLE_TEAM, reply));
}

// The price counts each ten seconds of the heroes' rest.
std::int64_t WorldBossController::CoolingCost() const {
    constexpr std::int64_t step = 10;
    const CostList& cost = GlobalConfig::Instance().worldBossFastCoolingCost;
    const std::int64_t left = Boss().timeFlag - GameManager::Instance().GetCurrentTime();
    // A started step is paid in full: with 25 seconds left and a price of 2, (25 + 9) / 10 gives 3
    // steps and a cost of 6. A finished rest costs 0.
    return cost.empty() || left <= 0 ? 0 : cost[0].Num() * ((left + step - 1) / step);
}

void WorldBossController::OnCool() {
    const CostList& cost = GlobalConfig::Instance().worldBossFastCoolingCost;
    if (cost.empty() ||
        !KnapsackManager::Instance().IsItemEnoughWithTip(cost[0].Type(), CoolingCost(), true)) {
        return;
    }
    // The reply goes to OnInfo, which takes over the new timeFlag and may start an automatic fight
    // at once.
    Ask(NetProtocol::WORLD_BOSS_FINISH_CD, {}, Bind<&WorldBossController::OnInfo>(this));
}

void WorldBossController::SetAuto(bool isAuto) {
    isAuto_ = isAuto;
    ShowFight();
    // If the heroes have already rested, the first fight starts now instead of after the next
    // rest.
    GoToAuto();
}

// Starts one automatic fight each time that the heroes have rested.
void WorldBossController::GoToAuto() {
    // isAutoAsked_ keeps a second request from going out while one is under way, since Tick,
    // OnInfo and SetAuto can all lead here. It's cleared by OnAuto or, when the request fails, by
    // the second callback below.
    if (!isAuto_ || isAutoAsked_ || Boss().battleCount < 1 || !Boss().CanFight()) return;
    isAutoAsked_ = true;
    Ask(NetProtocol::WORLD_BOSS_AUTO_BATTLE, {}, Bind<&WorldBossController::OnAuto>(this),
        Bind(this, [this] { isAutoAsked_ = false; }));
}

void WorldBossController::OnAuto(const JsonValue& reply) {
    // OnInfo calls GoToAuto, which does nothing while isAutoAsked_ is still set. Clearing the flag
    // first could send the next fight before this reply has been dealt with.
    OnInfo(reply);
    isAutoAsked_ = false;
    // Brings a fresh list of heroes to borrow after the fight, and OnHelpers puts it into the
    // selection.
    Ask(NetProtocol::WORLD_BOSS_UPDATE_HELP_HERO, {{"isFree", 0}},
        Bind<&WorldBossController::OnHelpers>(this));
}

}  // namespace lordward
