/*
 * Walks a hero along the road of the battle's first wave and reports the battle to the server when
 * he reaches its end. Create puts the model into the scene and Init reads the road. OnFrame then
 * moves him towards the point that GetTarget names, and the last point leads through GameEnd and
 * SendComd to Send, which makes the request.
 */
#include "tutorial/guide_hero_ai.h"

#include <glm/geometric.hpp>

#include "base_entity.pb.h"
#include "battle/battle_manager.h"
#include "battle/hooks.h"
#include "battle/map/game_mgr.h"
#include "battle/modes/battle_mode.h"
#include "battle/modes/layout_of.h"
#include "battle/waves/monster_manager.h"
#include "campaign/story/story_manager.h"
#include "config/global_config.h"
#include "engine/core/checked.h"
#include "engine/core/time.h"
#include "engine/stage/animator.h"
#include "foundation/qz_debug.h"
#include "foundation/qz_msg_dispatcher.h"
#include "map_path_entity.pb.h"
#include "net/ask.h"
#include "net/codes/campaign.h"
#include "player/player_info.h"
#include "story_chapter_wave_entity.pb.h"
#include "tutorial/state/guide_manager.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {

void GuideHeroAi::Create(const std::string& modelPath) {
    const auto& map = GameMgr::Instance();
    if (!map || map->Layout().waves.empty()) throw MissingData("no battle for the tutorial's hero");
    SceneObject* hero = EntityMgr::LoadEntity(modelPath);
    if (!hero) throw MissingData("no model " + modelPath);
    hero->Add<GuideHeroAi>()->Init(*map->Layout().waves.front());
}

void GuideHeroAi::Init(const StoryChapterWaveRoundEntity& wave) {
    const MapPathEntity* path = MonsterManager::Instance().GetMapPathConfigById(wave.PathId());
    // Two points are the least: the hero starts at the first and looks at the second.
    if (!path || path->PathPoints().size() < 2) throw MissingData("no road for the tutorial's hero");
    for (const auto& point : path->PathPoints()) pathNodes_.push_back(ToVector3(point));
    Owner()->SetPosition(pathNodes_[0]);
    Owner()->LookAt(pathNodes_[1]);
    anim_ = Owner()->GetBelow<Animator>();
    moveSpeed_ = GlobalConfig::Instance().guideHeroMoveSpeed;
    if (anim_) anim_->Play("Walk");
}

void GuideHeroAi::OnFrame() {
    constexpr float dirSpeed = 2;
    if (!BattleManager::Instance().gameStart) return;
    const Vector3 target = GetTarget(), position = Owner()->Position(), way = target - position;
    const float distance = glm::length(way), step = moveSpeed_ * Time::Delta();
    // Goes at most one step: at a distance of 4 and a step of 1 he covers a quarter of the way. A
    // shorter distance puts him on the target, which also avoids dividing by 0.
    Owner()->SetPosition(distance <= step ? target : position + way * (step / distance));
    if (distance <= step) return;
    const Quaternion before = Owner()->Rotation();
    // LookAt turns him fully; the result serves as the goal of a partial turn from the old
    // rotation.
    Owner()->LookAt(target);
    // With a frame of 0.05 seconds he makes a tenth of the remaining turn. The cap matters from
    // half a second on.
    const float part = std::min(1.0f, Time::Delta() * dirSpeed);
    Owner()->SetRotation(glm::slerp(before, Owner()->Rotation(), part));
}

Vector3 GuideHeroAi::GetTarget() {
    constexpr float near = 2;
    // The next point becomes the target once he is within 2 of this one, so he cuts corners.
    if (glm::distance(Owner()->Position(), pathNodes_[pathIndex_]) < near) {
        if (pathIndex_ + 1 < pathNodes_.size()) {
            ++pathIndex_;
        } else {
            QZDebug::Log("胜利了！");
            if (anim_) anim_->Play("Stand");
            GameEnd();
        }
    }
    return pathNodes_[pathIndex_];
}

void GuideHeroAi::GameEnd() {
    BattleManager& battle = BattleManager::Instance();
    if (!battle.gameStart) return;
    battle.End();
    CallLater(Bind<&GuideHeroAi::SendComd>(this), 1);
}

void GuideHeroAi::SendComd() { StartRoutine(Send()); }

Routine GuideHeroAi::Send() {
    co_await NextFrame();
    BattleManager& battle = BattleManager::Instance();
    if (BattleMode::Current().HasLessons()) {
        QZMsgDispatcher::FireMsg(SceneEvent::BATTLE_STATE_EVENT, {int(GuideBattleType::EndGame), 1});
        // Gives the listeners of the message a frame to begin holding, before the loop asks.
        co_await NextFrame();
        while (GuideManager::IsHolding()) co_await NextFrame();
    }
    const StoryChapterWaveEntity* wave = StoryManager::Instance().battleStoryChapterWaveEntity;
    // Checked after the waits, since the battle may have been cleared during them.
    if (!wave || !battle.agentManager) co_return;
    PlayerInfo::Instance().IsDelay = true;
    QZMsgDispatcher::FireMsg(SceneEvent::BATTLE_STATE_EVENT, {int(GuideBattleType::FinishBattle), 1});
    constexpr int health = 10;
    AgentManager* units = battle.agentManager.get();
    const auto fail = [](const JsonValue& reply) {
        PlayerInfo::Instance().IsDelay = false;
        // Looked up anew, because the battle may be gone when the answer comes.
        if (const auto& left = BattleManager::Instance().agentManager) left->OnFightFail(reply);
    };
    AskWithMask(NetProtocol::ON_SERVER_BATTLE_CHECK,
                {{"id", wave->Id()},
                 {"parentId", wave->ParentId()},
                 {"remainHp", health},
                 {"battleId", battle.battleId}},
                Bind<&AgentManager::OnFightOver>(units), fail);
}

}  // namespace lordward
