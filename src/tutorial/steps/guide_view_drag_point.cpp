/*
 * Lets the player place one hero on a base and waits for the message that the placement has
 * changed. StartGuide checks the target, holds the touches of the field and subscribes; from then
 * on OnFrame moves the finger and watches that there is still something to drag. The holds are
 * kept in held_ and must be released however the step ends.
 */
#include "tutorial/steps/guide_view_drag_point.h"

#include <algorithm>
#include <cmath>

#include "battle/battle_manager.h"
#include "battle/map/game_mgr.h"
#include "battle/map/map_manger.h"
#include "battle/map/tower_bottom.h"
#include "battle/ui/window/fight_wnd.h"
#include "engine/core/time.h"
#include "foundation/qz_msg_dispatcher.h"
#include "tables/economy/guide_start_data.h"
#include "tutorial/data/base_guide_data_manager.h"
#include "tutorial/paths/find_obj_qz_utility.h"

namespace lordward {

REGISTER_COMPONENT(GuideViewDragPoint);

namespace {

SceneObject* BaseOf(int id) {
    TowerBottom* base = GameMgr::Instance() ? GameMgr::Instance()->GetTowerBottom(id) : nullptr;
    return base ? base->Owner() : nullptr;
}

}  // namespace

void GuideViewDragPoint::StartGuide(const GuideStepEntity& step) {
    GuideViewPoint::StartGuide(step);
    const GuideTask* task = BaseGuideDataManager::Instance().GetTaskDataConfig(step.Id());
    heroId_ = task ? task->row->BattlePlayerId() : 0;
    mTargetPos_ = GetGameIntByKey(step, "targetPos", 0);
    HidePointer();
    // HoldField relies on the fight window and GameMgr, so both must exist from here on; BaseOf
    // gives null without GameMgr.
    if (!BaseOf(mTargetPos_) || !FightWnd::Instance())
        return GuideView::Instance()->GiveUp("there is no base");
    // If the hero already stands there, no change may follow that would end the step.
    if (IsDone()) return GuideView::Instance()->OnPostClickStep();
    ShowDialog();
    HoldField();
    // Stays false when the step was given up or already done, which keeps OnFrame idle.
    isShown_ = true;
    QZMsgDispatcher::RegisterMsg(SceneEvent::EMBATTLE_CHANGE,
                                 Bind<&GuideViewDragPoint::OnEmbattleChange>(this));
}

// Whether the hero has been placed. A hero from the bar may stand on any base.
bool GuideViewDragPoint::IsDone() const {
    return GameMgr::IsAgentEmbattled(heroId_, mGuideData->Path().empty() ? mTargetPos_ : -1);
}

SceneObject* GuideViewDragPoint::Source() const {
    if (!mGuideData->Path().empty()) return FindObjQZUtility::Find(mGuideData->Path(), false);
    return BaseOf(GetGameIntByKey(*mGuideData, "fromPos", 0));
}

void GuideViewDragPoint::HoldField() {
    held_.Hold(FightWnd::Instance()->Owner());
    for (const auto& [id, base] : GameMgr::Instance()->towerBottomDic) held_.Hold(base->Owner());
    // With fromPos 2 and targetPos 5, bases 2 and 5 and the heroes on them are left free and the
    // others are held. With a path, the hero doesn't come from a base, so from is -1 and only the
    // target base is freed.
    const int from = mGuideData->Path().empty() ? GetGameIntByKey(*mGuideData, "fromPos", 0) : -1;
    for (const auto& hero : BattleManager::Instance().agentManager->GetAgentList(AgentType::HERO)) {
        const bool isAtEnd = hero->towerBottomId == mTargetPos_ || hero->towerBottomId == from;
        if (hero->obj && !isAtEnd) held_.Hold(hero->obj.Get());
    }
    held_.Free(BaseOf(mTargetPos_));
    if (from >= 0) held_.Free(BaseOf(from));
}

// The bar makes new cells whenever a hero was dragged, so the source is looked up in each frame.
void GuideViewDragPoint::OnFrame() {
    constexpr double patience = 3;
    constexpr float longest = 30;
    if (!isShown_) return;
    SceneObject* source = Source();
    // Another battle may have begun, without these objects.
    const bool isReady = source && source->IsActive() && BaseOf(mTargetPos_);
    mFingerObj->SetActive(isReady && !IsCovered() && !Touch::Input().pointer.held);
    if (HasHesitated(longest)) return BaseGuideDataManager::Instance().BreakOff();
    // A held pointer also resets the wait, so the step isn't given up in the middle of a drag.
    if (isReady || Touch::Input().pointer.held) {
        since_ = -1;
        // HoldField has held the whole fight window, in which the source may lie, and the source
        // may be a new object since the last frame.
        held_.Free(source);
        if (isReady) MoveFinger(source->Position());
        return;
    }
    // The clock starts at the first frame without a source and must run for more than 3 seconds
    // without a break.
    if (since_ < 0) since_ = Time::Real();
    if (Time::Real() - since_ > patience) GuideView::Instance()->GiveUp("there is nothing to drag");
}

// Moves the finger for a second, then lets it rest for a second.
void GuideViewDragPoint::MoveFinger(Vector3 from) {
    // A base's position is converted like the target's; an object found by path is used as it is.
    if (mGuideData->Path().empty()) from = MapManger::RefreshHpPos(from);
    const Vector3 to = MapManger::RefreshHpPos(BaseOf(mTargetPos_)->Position());
    // At 0.5 seconds part is 0.5 and the finger is halfway; from 1 to 2 seconds it stays 1.
    const auto part = float(std::min(1.0, std::fmod(Time::Real(), 2.0)));
    const Vector3 place = glm::mix(from, to, glm::smoothstep(0.0f, 1.0f, part));
    mFingerObj->SetPosition({place.x, place.y, Owner()->Position().z});
}

void GuideViewDragPoint::OnEmbattleChange(const Params& params) {
    // Another hero's move is ignored, and so is a move of this hero that doesn't bring it to its
    // goal.
    if (params.size() < 2 || params[1].As<int>() != heroId_ || !IsDone()) return;
    held_.Release();
    GuideView::Instance()->OnPostClickStep();
}

// Covers the ends that don't pass through OnEmbattleChange, such as a step given up.
void GuideViewDragPoint::OnDestroy() { held_.Release(); }

}  // namespace lordward
