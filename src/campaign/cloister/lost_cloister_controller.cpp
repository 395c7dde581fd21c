/*
 * Opens the cloister's window, asks for the run and hands the data on to the parts of the window.
 * ShowData may be called before the run is there: it then sets only the store button and leaves
 * the rest. The ranking is refreshed separately, whenever the window resumes or recovers and on a
 * new day.
 */
#include "campaign/cloister/lost_cloister_controller.h"

#include "campaign/cloister/lost_cloister_manager.h"
#include "foundation/qz_msg_dispatcher.h"
#include "social/rank_manager.h"
#include "social/rankings/ranking_reward.h"
#include "ui/display/game_texts.h"
#include "ui/navigation/opens.h"

namespace lordward {

REGISTER_COMPONENT(LostCloisterController);

OPENS(LostCloister, LostCloisterController);

namespace {

LostCloisterManager& Cloister() { return LostCloisterManager::Instance(); }

void ShowRankRewards() {
    if (const auto& run = Cloister().lostCloisterData) {
        RankingReward::CreateByType(RankType::Reincarnation, run->myRank, run->highWave, true);
    }
}

void OpenStore() {
    constexpr int cloisterTab = 4;
    GotoFucManager::Instance().GotoFunctionOfId(WndType::BlackMark, {cloisterTab});
}

}  // namespace

void LostCloisterController::Create() {
    UIComponent::Create<LostCloisterController>(PATH);
    Cloister().LoadInfo();
}

void LostCloisterController::OnCreate() {
    UIComponent::OnCreate();
    // Stays hidden until ShowData finds a best wave above 0.
    hangUp->Owner()->SetActive(false);
    BindClick(rewardBtn, [](SceneObject*) { ShowRankRewards(); });
    BindClick(storeBtn, [](SceneObject*) { OpenStore(); });
    // On a new day the run begins anew.
    QZMsgDispatcher::RegisterMsg(SceneEvent::NEW_DAY_UPDATE, Bind(this, [this] {
                                     Cloister().LoadInfo();
                                     rankingInfo->OnResume();
                                 }));
}

void LostCloisterController::OnResume() {
    UIComponent::OnResume();
    rankingInfo->OnResume();
}

void LostCloisterController::RecoveryUI() {
    UIComponent::RecoveryUI();
    rankingInfo->OnResume();
}

void LostCloisterController::ShowData() {
    const bool hasStore = GotoFucManager::Instance().IsLevelFull(WndType::BlackMark, false);
    // A player whose level is too low still sees the button, but in grey.
    storeBtn->Get<Sprite>()->SetLook(hasStore ? Look::Normal : Look::Grey);
    const auto& run = Cloister().lostCloisterData;
    if (!run) return;
    cloisterBattle->SetInfo();
    rankingLab->SetText(GameUtil::GetShortRank(run->myRank));
    // Has to come before hangUp->Init(), which reads isNewStage for its red point.
    LookForNewStage();
    hangUp->Owner()->SetActive(run->highWave > 0);
    if (run->highWave > 0) hangUp->Init();
}

void LostCloisterController::LookForNewStage() {
    const int stage = Cloister().GetEndLessDropStage(Cloister().GetHangUpRewardConfig());
    // The first call only remembers the stage, since -1 means that none was seen yet. If 3 was
    // remembered, a 4 sets the flag; the same or a lower stage leaves it as it is.
    if (curStage_ != -1 && stage > curStage_) Cloister().isNewStage = true;
    curStage_ = stage;
}

}  // namespace lordward
