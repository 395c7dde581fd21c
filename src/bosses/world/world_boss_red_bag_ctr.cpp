#include "bosses/world/world_boss_red_bag_ctr.h"

#include <algorithm>

#include "base_entity.pb.h"
#include "bosses/world/world_boss_manager.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/time_utility.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/bosses.h"
#include "net/net_receive_manager.h"
#include "ui/display/hero_texts.h"
#include "ui/items/reward_grid.h"

namespace lordward {

REGISTER_COMPONENT(WorldRedBagMemberItem);
REGISTER_COMPONENT(WorldBossRedBagCtr);

namespace {

enum OpenWay { Free, Middle, Senior };

WorldBossManager& Boss() { return WorldBossManager::Instance(); }

const CostList& CostOf(int way) {
    const GlobalConfig& settings = GlobalConfig::Instance();
    return way == Senior ? settings.redEnvelopeSeniorCost : settings.redEnvelopeMiddleCost;
}

void ShowPrice(PriceUnit& price, int way) {
    const CostList& cost = CostOf(way);
    price.Owner()->SetActive(!cost.empty());
    if (!cost.empty()) price.SetPriceShow(cost[0].Type(), int(cost[0].Num()));
}

}  // namespace

void WorldRedBagMemberItem::Init(const WorldBossLookRedBagInfoLog& share, std::int64_t createTime) {
    headSp->SetSprite(GameUtil::GetIconString(share.icon));
    nameLab->SetText(share.gpName);
    timeLab->SetText(TimeUtility::GetTimeHMS(share.opTime - createTime));
    ShowRewards(*rewardGrid, share.rewardList, 0.6f);
}

void WorldBossRedBagCtr::Create() {
    if (instance_ && !instance_->IsClosed()) return instance_->Refresh();
    instance_ = UIComponent::Create<WorldBossRedBagCtr>(PATH);
    instance_->Refresh();
}

void WorldBossRedBagCtr::OnCreate() {
    UIComponent::OnCreate();
    openedObj->SetActive(false);
    unopenedObj->SetActive(false);
    BindClick(nextBtn, Bind(this, [this] { GoTo(position_ + 1); }));
    BindClick(lastBtn, Bind(this, [this] { GoTo(position_ - 1); }));
    BindClick(freeBtn, Bind(this, [this] { OpenWorldBossRedBag(Free); }));
    BindClick(middleBtn, Bind(this, [this] { OpenWorldBossRedBag(Middle); }));
    BindClick(seniorBtn, Bind(this, [this] { OpenWorldBossRedBag(Senior); }));
    BindClick(refreshBtn, Bind<&WorldBossRedBagCtr::LoadBag>(this));
    BindClick(closeBtn, Bind<&WorldBossRedBagCtr::End>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::UPDATE_WORLD_BOSS_RED_BAG,
                                 Bind<&WorldBossRedBagCtr::Refresh>(this));
    CallLater(Bind<&WorldBossRedBagCtr::Tick>(this), 1, 1);
}

void WorldBossRedBagCtr::Refresh() {
    bags_ = Boss().GetWorldBossRedBags();
    if (bags_.empty()) return End();
    GoTo(position_);
}

void WorldBossRedBagCtr::GoTo(int position) {
    const int last = int(bags_.size()) - 1;
    position_ = std::clamp(position, 0, std::max(last, 0));
    nextBtn->SetActive(position_ < last);
    lastBtn->SetActive(position_ > 0);
    LoadBag();
}

void WorldBossRedBagCtr::LoadBag() {
    if (bags_.empty()) return;
    const std::string& id = bags_[std::size_t(position_)].id;
    Ask(NetProtocol::WORLD_BOSS_RED_BAG_INFO, {{"envelopeId", id}},
        Bind(this, [this, id](const JsonValue& reply) { OnInfo(id, reply); }));
}

void WorldBossRedBagCtr::OnInfo(const std::string& id, const JsonValue& reply) {
    const JsonValue entry = NetReceiveManager::ExtractCommand(NetCall::WORLD_BOSS_RED_BAG_INFO, reply);
    if (entry.IsNull() || bags_.empty() || id != bags_[std::size_t(position_)].id) return;
    shown_.emplace(entry.Get("data"));
    openedObj->SetActive(shown_->isOpen);
    unopenedObj->SetActive(!shown_->isOpen);
    shown_->isOpen ? ShowOpened() : ShowUnopened();
    Boss().UpdateRedBagStatus(*shown_);
    if (!std::exchange(isJustOpened_, false) || !Boss().HasUnOpenRedBag()) return;
    // Goes on to the next unopened bag. The opened bag has moved to the end of the list; if it was there
    // before, the list begins again.
    bags_ = Boss().GetWorldBossRedBags();
    const std::size_t next = std::min(std::size_t(position_), bags_.size() - 1);
    GoTo(bags_[next].isOpen ? 0 : int(next));
}

void WorldBossRedBagCtr::ShowOpened() {
    authorIcon->SetSprite(GameUtil::GetIconString(shown_->authorIcon));
    ownerLab->SetText(LanguageTool::GetText("world_boss_red_bag_owner", shown_->authorName));
    myRewardLab->SetText(LanguageTool::GetText("world_boss_red_bag_my_reward", shown_->MyDiamonds()));
    stateLab->SetText(shown_->StateText());
    memberList->Init(Bind<&WorldBossRedBagCtr::FillMember>(this), int(shown_->logList.size()));
}

void WorldBossRedBagCtr::ShowUnopened() {
    ShowTime();
    ShowPrice(*middlePrice, Middle);
    ShowPrice(*seniorPrice, Senior);
}

// When an unopened bag has expired, the next bag takes its place.
void WorldBossRedBagCtr::Tick() {
    if (!shown_ || shown_->isOpen || !shown_->IsTimeOut()) return ShowTime();
    shown_.reset();
    Refresh();
}

void WorldBossRedBagCtr::ShowTime() {
    if (shown_ && !shown_->isOpen) countdownLab->SetText(shown_->GetDisTime());
}

void WorldBossRedBagCtr::FillMember(SceneObject* row, int index) {
    row->Get<WorldRedBagMemberItem>()->Init(shown_->logList.at(std::size_t(index)), shown_->createTime);
}

void WorldBossRedBagCtr::OpenWorldBossRedBag(int type) {
    if (!shown_ || shown_->isOpen) return;
    if (type != Free && !KnapsackManager::Instance().IsItemEnoughWithTip(CostOf(type), true)) return;
    Ask(NetProtocol::WORLD_BOSS_RED_BAG_OPEN, {{"envelopeId", shown_->id}, {"type", type}},
        Bind<&WorldBossRedBagCtr::OnOpened>(this));
}

void WorldBossRedBagCtr::OnOpened() {
    isJustOpened_ = true;
    Refresh();
}

}  // namespace lordward
