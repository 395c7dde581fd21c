/*
 * Plays a battle record step by step. Update moves the clock and the queued hits with the engine's
 * time, while OnUpdate takes the next recorded step: first its actions, which bring, remove or
 * reset fighters or stop for the window, then what the fighters do. Fighters stand in players_
 * under their number in the record.
 */
#include "pvp/playback/pvp_view_battle_manager.h"

#include "battle/map/game_mgr.h"
#include "engine/core/guard.h"
#include "foundation/qz_msg_dispatcher.h"
#include "pvp/playback/pvp_action_player.h"

namespace lordward {

// The record must not be null. players_ reads its size from record_, because the parameter has
// been moved from by then. effects is built before the private members, so its constructor may
// keep the reference but not use them.
PvpViewBattleManager::PvpViewBattleManager(std::shared_ptr<const PvpBattleRecord> record, float frameTime)
    : effects(*this),
      record_(std::move(record)),
      frameTime_(frameTime),
      field_(SceneObject::Create("Fighters")),
      bars_(SceneObject::Create("Bars", GameMgr::UiRoot())),
      players_(record_->fighters.size()) {
    bars_->SetLocalScale(Vector3(1));
}

PvpViewBattleManager::~PvpViewBattleManager() {
    players_.clear();
    // At once: a missile over the field may land later in this frame, and would ask for the battle.
    if (field_) field_->DestroyNow();
    if (bars_) bars_->Destroy();
}

PvpActionPlayer* PvpViewBattleManager::GetPlayer(int number) const {
    return std::cmp_less(number, players_.size()) ? players_[std::size_t(number)].get() : nullptr;
}

void PvpViewBattleManager::Update(float deltaTime) {
    clock_ += deltaTime;
    hurts.Update(deltaTime);
}

bool PvpViewBattleManager::OnUpdate() {
    // One use is the manager's own, so a count above 1 means that somebody has yet to fall. This
    // comes before the check for the end, so the last falls are awaited too.
    if (gameStop || (falls.use_count() > 1 && IsRoundPlayed())) return true;
    if (next_ == record_->frames.size()) return false;
    // next_ moves on first, so a stop set by an action holds from the next call, and the rest of
    // this step still plays.
    const PvpRoundFrame& frame = record_->frames[next_++];
    for (const PvpRoundFrameAction& action : frame.actions) {
        Guard("battle", [&] { Act(action); });
    }
    for (const PvpBattleFrame& battle : frame.frames) {
        PvpActionPlayer* player = GetPlayer(battle.player);
        if (player) Guard("battle", [&] { player->OnAction(battle); });
    }
    // Only played steps count, not pauses: five steps of 0.2 seconds make 1.
    curUseTime_ += frameTime_;
    QZMsgDispatcher::FireMsg(SceneEvent::UPDATE_LEFT_TIME, {curUseTime_});
    return true;
}

// Within a round no steps with actions come, except for new monsters.
bool PvpViewBattleManager::IsRoundPlayed() const {
    if (next_ == record_->frames.size()) return true;
    const auto& actions = record_->frames[next_].actions;
    return !actions.empty() && actions.front().state != PvpFrameActionState::AddModel;
}

void PvpViewBattleManager::Act(const PvpRoundFrameAction& action) {
    switch (action.state) {
        case PvpFrameActionState::AddModel:
            return AddModels(action);
        case PvpFrameActionState::DeleteModel:
            EndRound();
            for (int number : action.players) RemovePlayer(number);
            return;
        case PvpFrameActionState::ResetModelPosition:
            EndRound();
            for (const auto& stay : action.staying) {
                if (PvpActionPlayer* player = GetPlayer(stay.player)) player->Reset(stay);
            }
            return;
        case PvpFrameActionState::ShowBeforeBattleCampInfo:
            // Set before the message, so that a listener who clears it during the call isn't
            // overruled.
            gameStop = true;
            return QZMsgDispatcher::FireMsg(SceneEvent::SHOW_BEFORE_BATTLE_CAMP);
        case PvpFrameActionState::ShowBattleCampInfo:
            gameStop = true;
            return QZMsgDispatcher::FireMsg(SceneEvent::SHOW_BATTLE_CAMP_PLAYER,
                                            {action.attackIndex, action.defendIndex});
        case PvpFrameActionState::ShowKillTip:
            return QZMsgDispatcher::FireMsg(SceneEvent::SHOW_KILL_TIP, {action.winner, action.loser});
    }
}

// Hits, burns and heals that are still to come have no part in the next round.
void PvpViewBattleManager::EndRound() {
    ++round_;
    // Clearing also frees the views that only the queue kept alive, and with them their copies of
    // falls.
    hurts.Clear();
}

void PvpViewBattleManager::AddModels(const PvpRoundFrameAction& action) {
    for (int number : action.players) AddPlayer(record_->fighters[std::size_t(number)], number);
}

void PvpViewBattleManager::AddPlayer(const PvpFighter& fighter, int number) {
    // With four places, number 6 makes seven, and places 4 and 5 stay empty.
    if (std::cmp_greater_equal(number, players_.size())) players_.resize(std::size_t(number) + 1);
    players_[std::size_t(number)] = std::make_unique<PvpActionPlayer>(*this, fighter, number, field_.Get());
}

// A number beyond the list throws; an empty place stays empty.
void PvpViewBattleManager::RemovePlayer(int number) { players_.at(std::size_t(number)).reset(); }

void PvpViewBattleManager::HideBars() {
    for (const auto& player : players_) {
        if (player) player->SetBarActive(false);
    }
}

}  // namespace lordward
