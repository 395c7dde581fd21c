/*
 * Shows the waves of one chapter and lets the player fight, sweep, buy fights and open the box of
 * a first victory. All of these act on curWave_, which a tap sets, or FollowPlayer when the player
 * has moved on. The buttons check the rules on this side and then send a request; results come
 * back as changed records in the manager, from which the view is drawn anew. The manager's current
 * wave has to be up to date before a chapter is shown.
 */
#include "campaign/chaos/chaos_story_wave_ctrl.h"

#include "campaign/chaos/chaos_story_manager.h"
#include "campaign/story/sweep/story_sweep_result_controller.h"
#include "chaotic_realm_entity.pb.h"
#include "chaotic_realm_wave_entity.pb.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/campaign.h"
#include "net/net_receive_manager.h"
#include "ui/controls/red_point.h"
#include "ui/dialogs/basic_widget_factory.h"
#include "ui/display/number_texts.h"
#include "ui/items/reward_grid.h"
#include "ui/rewards/show_reward_ctrl.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(ChaosStoryWaveItem);
REGISTER_COMPONENT(ChaosStoryWaveCtrl);

namespace {

ChaosStoryManager& Chaos() { return ChaosStoryManager::Instance(); }

// Returns a copy of the record as it is now, so it has to be asked for again after a change.
ChaosStoryWaveInfo Record(const ChaoticRealmWaveEntity& wave) {
    return Chaos().GetChaosStoryWaveInfo(wave.ParentId(), wave.Id());
}

int FightsLeft(const ChaoticRealmWaveEntity& wave) {
    return Chaos().GetChaosStoryFightCount(wave.ParentId(), wave.Id());
}

}  // namespace

void ChaosStoryWaveItem::Init(const ChaoticRealmWaveEntity& wave) {
    // Comes first, because IsOpen and OnSetSelect below read it.
    wave_ = &wave;
    numberLab->SetText(std::to_string(wave.Id()));
    starObj->SetActive(IsOpen());
    GameUtil::SetRedPoint(icon->Owner(), Record(wave).HasBox());
    for (std::size_t i = 0; i < stars.size(); ++i) {
        // A record of 2 with three pictures gives two bright stars and a dull one.
        stars[i]->SetSprite(int(i) < Record(wave).Star ? "star2" : "unstar");
    }
    // Each item starts out unchosen; SelectWave marks the chosen one once all are filled.
    OnSetSelect(false);
}

bool ChaosStoryWaveItem::IsOpen() const {
    // The manager's current wave counts as the next one, so this holds only for the chapter it was
    // last asked about. OnFight asks the manager itself whether the wave is open.
    return Record(*wave_).Star > 0 || wave_ == Chaos().CurChaoticRealmWaveEntity;
}

void ChaosStoryWaveItem::OnSetSelect(bool isChosen) {
    icon->SetSprite(isChosen   ? "hjzd_xuanzhong_lvse"
                    : IsOpen() ? "hjzd_zhandou_lvse"
                               : "hjzd_weijiesuo_lvse");
}

void ChaosStoryWaveCtrl::OnCreate() {
    for (const auto& item : waveItems) BindClick(item, Bind<&ChaosStoryWaveCtrl::OnWave>(this));
    constexpr float pause = 3;  // seconds until the player can ask for another fight
    BindClick(fightBtn, Bind<&ChaosStoryWaveCtrl::OnFight>(this), pause);
    BindClick(sweepBtn, Bind<&ChaosStoryWaveCtrl::OnSweep>(this));
    BindClick(addFightCountBtn, Bind<&ChaosStoryWaveCtrl::OnBuy>(this));
    // Both pictures of the box share one handler, which goes by the record and not by the picture
    // that was tapped.
    BindClick(normalBox, Bind<&ChaosStoryWaveCtrl::OnBox>(this));
    BindClick(openBox, Bind<&ChaosStoryWaveCtrl::OnBox>(this));
}

void ChaosStoryWaveCtrl::ShowChapter(const ChaoticRealmEntity& chapter) {
    // An icon that the atlas lacks leaves the picture of the map as it was.
    if (mapIcon->HasSprite(chapter.Icon())) mapIcon->SetSprite(chapter.Icon());
    const auto& waves = Chaos().GetChaosWaveConfigs(chapter.ChapterId());
    for (std::size_t i = 0; i < waveItems.size(); ++i) {
        // Places beyond the chapter's waves are hidden and not filled, so they may hold a wave of
        // another chapter or none. The other methods therefore skip hidden items.
        waveItems[i]->Owner()->SetActive(i < waves.size());
        if (i < waves.size()) waveItems[i]->Init(*waves[i]);
    }
    FollowPlayer();
    if (curWave_) SelectWave(*curWave_);
}

// Chooses the wave that the player has just fought or opened. Any other change leaves the chosen wave alone.
void ChaosStoryWaveCtrl::FollowPlayer() {
    const auto *fought = Chaos().BatttleChaoticRealmWaveEntity, *furthest = Chaos().CurChaoticRealmWaveEntity;
    // Each exchange stores the new wave and compares the old one with it. A first victory in wave
    // 1 changes both, and the later line wins: wave 2 is chosen. Fighting wave 1 again after that
    // changes only the fought one, so wave 1 stays chosen.
    if (std::exchange(fought_, fought) != fought) curWave_ = fought;
    if (std::exchange(furthest_, furthest) != furthest) curWave_ = furthest;
}

void ChaosStoryWaveCtrl::Refresh() {
    // There is nothing to redraw until a chapter has been shown.
    if (!curWave_) return;
    for (const auto& item : waveItems) {
        // Init reads the record again but also drops the mark of the choice, so SelectWave has to
        // follow.
        if (item->Owner()->IsActiveSelf()) item->Init(item->Wave());
    }
    SelectWave(*curWave_);
}

void ChaosStoryWaveCtrl::OnWave(SceneObject* object) {
    const auto* item = object->Get<ChaosStoryWaveItem>();
    // Both branches must have the same type, and SelectWave returns nothing; hence the cast.
    item->IsOpen() ? SelectWave(item->Wave()) : void(WeakTipCtrl::CreateTip("story_not_open"));
}

void ChaosStoryWaveCtrl::SelectWave(const ChaoticRealmWaveEntity& wave) {
    curWave_ = &wave;
    for (const auto& item : waveItems) {
        if (item->Owner()->IsActiveSelf()) item->OnSetSelect(&item->Wave() == curWave_);
    }
    ShowRewards();
    ShowButtons();
}

void ChaosStoryWaveCtrl::ShowRewards() {
    // The namespace is needed: the method of the same name hides the free function.
    lordward::ShowRewards(*rewardGrid, RewardsOf(curWave_->RewardInfo3()), 0.8f);
    const ChaosStoryWaveInfo record = Record(*curWave_);
    // The closed box stays until FP is set, even before a victory. Its red dot appears only when
    // there is also a star, so that the box can be opened.
    normalBox->SetActive(!record.FP);
    openBox->SetActive(record.FP);
    GameUtil::SetRedPoint(normalBox.Get(), record.HasBox(), true);
}

void ChaosStoryWaveCtrl::ShowButtons() {
    const int left = FightsLeft(*curWave_);
    fightCountVal->SetText(std::to_string(left) + "/" + std::to_string(curWave_->FightCount()));
    // A sweep needs a star from an earlier victory, while a fight only needs the wave to be open.
    // Both need a fight left.
    sweepBtn->SetGrey(left < 1 || Record(*curWave_).Star < 1);
    fightBtn->SetGrey(left < 1 || !Chaos().IsWaveOpen(*curWave_));
    if (curWave_->CostInfo().empty()) return;
    const auto& cost = curWave_->CostInfo()[0];
    for (const auto& button : {sweepBtn, fightBtn}) button->SetCost(cost.Type(), cost.Num());
}

// What a fight and a sweep both need: a chosen wave, a fight left today and the wave's cost. Each
// refusal but that of a missing wave tells the player why.
bool ChaosStoryWaveCtrl::CanEnter() const {
    if (!curWave_) return false;
    if (FightsLeft(*curWave_) < 1) {
        WeakTipCtrl::CreateTip("server_error_message_8805");
        return false;
    }
    return KnapsackManager::Instance().IsItemEnoughWithTip(curWave_->CostInfo(), true);
}

void ChaosStoryWaveCtrl::OnFight() {
    if (!curWave_) return;
    if (!Chaos().IsWaveOpen(*curWave_)) return (void)WeakTipCtrl::CreateTip("story_not_open");
    if (!CanEnter()) return;
    // Set before the battle starts, because StartChaosBattle enters the battle of this wave.
    // FollowPlayer later compares it to choose the wave again.
    Chaos().BatttleChaoticRealmWaveEntity = curWave_;
    Chaos().StartChaosBattle(curWave_->Id(), curWave_->ParentId());
}

void ChaosStoryWaveCtrl::Send(int code, const JsonValue& more,
                              void (ChaosStoryWaveCtrl::*done)(const JsonValue&)) {
    JsonValue fields = more;
    // The ids are read when the request is sent, so choosing another wave while waiting doesn't
    // change what was asked. They join the caller's own fields, such as the count of a purchase.
    fields.Add("id", curWave_->Id()).Add("parentId", curWave_->ParentId());
    AskWithMask(code, fields, Bind(this, [this, done](const JsonValue& reply) { (this->*done)(reply); }));
}

void ChaosStoryWaveCtrl::OnSweep() {
    if (!curWave_) return;
    // Checked before the costs, so a wave that was never won gets this tip even when no fights are
    // left.
    if (Record(*curWave_).Star < 1) return (void)WeakTipCtrl::CreateTip("server_error_message_8804");
    if (!CanEnter()) return;
    Send(NetProtocol::ON_CHAOS_BATTLE_SWEEP, {}, &ChaosStoryWaveCtrl::OnSweepOver);
}

void ChaosStoryWaveCtrl::OnSweepOver(const JsonValue& reply) {
    // The rewards of the sweep are a command within the reply, so they are taken out before the
    // result is shown.
    const JsonValue entry = NetReceiveManager::ExtractCommand(NetCall::ON_CHAOS_STORY_SWEEP_REWARD, reply);
    StorySweepResultController::CreateWithChaos(entry.Get("data"), nullptr);
}

void ChaosStoryWaveCtrl::OnBox() {
    if (!curWave_) return;
    // Only a won and unopened box is asked for. Without a star, or once FP is set, a tap merely
    // shows what the box holds.
    if (Record(*curWave_).HasBox()) {
        // OnAnswered does nothing: the view follows UPDATE_CHAOS_STORY_INFO, which the manager
        // fires when the record changes.
        Send(NetProtocol::ON_GET_CHAOS_FIRST_REWATD, {}, &ChaosStoryWaveCtrl::OnAnswered);
        return;
    }
    ShowRewardCtrl::Create(RewardsOf(curWave_->FirstRewardInfo()), LanguageTool::GetText("box_show"), "", "",
                           ShowRewardCtrl::FirstButton);
}

void ChaosStoryWaveCtrl::OnBuy() {
    if (!curWave_) return;
    // Fights can't be stocked up. With 3 a day, a purchase is refused while 3 are left and
    // possible from 2 downwards; only then does the limit of purchases count.
    if (FightsLeft(*curWave_) >= curWave_->FightCount()) {
        WeakTipCtrl::CreateTip("chaos_add_fight_count_max_limit");
    } else if (Chaos().GetChaosStoryBuyCount(curWave_->ParentId(), curWave_->Id()) < 1) {
        WeakTipCtrl::CreateTip("server_error_message_8815");
    } else {
        const int price = At(GlobalConfig::Instance().chaoticBuyCountCost, 0).Num();
        BasicWidgetFactory::CreateConfirmDlg(
            Bind<&ChaosStoryWaveCtrl::Buy>(this), nullptr,
            LanguageTool::GetText("sure_to_spend_diamond_to_buy_one_battle_format",
                                  GameUtil::GetPrice(price)));
    }
}

void ChaosStoryWaveCtrl::Buy() {
    const int price = At(GlobalConfig::Instance().chaoticBuyCountCost, 0).Num();
    // The diamonds are checked only after the player has agreed, so the question also appears to
    // someone who can't pay. The purchase goes to the wave that is chosen at this moment.
    if (!KnapsackManager::Instance().IsItemEnoughWithTip(KnapsackType::Diamond, price, true)) return;
    Send(NetProtocol::ON_BUY_CHAOS_FIGHT_COUNT, JsonValue().Add("count", 1), &ChaosStoryWaveCtrl::OnAnswered);
}

}  // namespace lordward
