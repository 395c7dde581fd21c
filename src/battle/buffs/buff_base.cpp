/*
 * Leads a buff through its life and makes new ones by type. Init copies the numbers of the row,
 * Tick starts the buff or ends it at once, OnUpdate counts its time down, and SetEnd or SetOverlay
 * closes it. The flags see to it that TakeBack runs only after a Give.
 */
#include "battle/buffs/buff_base.h"

#include <algorithm>
#include <map>

#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"
#include "buff_Entity.pb.h"
#include "engine/core/checked.h"
#include "foundation/qz_msg_dispatcher.h"
#include "tables/number_list.h"

namespace lordward {

void BuffBase::Init(const Origin& origin) {
    targetAgent = origin.target;
    targetGpid = origin.targetGpid;
    attackGpid = origin.attackGpid;
    buffEntity = &origin.row;
    skillLevelEntity = origin.skill;
    curRemTime = buffEntity->Duration();
    resultValueType = int(Value(0));
    initialValue = Value(1);
    maxValue = Value(2);
}

void BuffBase::Tick() {
    if (!IsTargetAlive() || !CanStart()) {
        isEnd_ = true;
        return;
    }
    isTick_ = true;
    if (ShowsEffect()) targetAgent->CreatBuffEffect(buffEntity->BuffEffect(), buffEntity->Type());
    Give();
}

void BuffBase::OnUpdate(float deltaTime) {
    if (HasNoEnd()) return;
    curRemTime -= deltaTime;
    if (curRemTime <= 0) SetEnd();
}

// A second call does nothing, so a gain is taken back once. The buff counts as ended before its
// effect is removed, so HasBuff no longer finds it by then.
void BuffBase::SetEnd() {
    if (!IsLive()) return;
    isEnd_ = true;
    if (!IsTargetAlive()) return;
    targetAgent->RemoveBuffEffect(buffEntity->Type());
    if (isTick_ && !IsLasting()) TakeBack();
}

// Takes back even what a lasting kind gave, since the buff in its place brings its own.
void BuffBase::SetOverlay() {
    isOverlay_ = true;
    if (isTick_ && IsTargetAlive()) TakeBack();
}

bool BuffBase::IsTargetAlive() const { return CalculateManager::HaveThisAgent(targetAgent.Get()); }

bool BuffBase::TargetHasBuff(int buffType) const {
    return BattleManager::Instance().bufferManager->HaveBuffByType(targetGpid, buffType);
}

Agents* BuffBase::Attacker() const {
    return BattleManager::Instance().agentManager->FindAgentById(attackGpid);
}

float BuffBase::Value(int place) const { return float(NumberAt(buffEntity->HurtValue(), place)); }

// Equal counts as stronger, in favour of the old buff: 0.3 beats a row with 0.3 or 0.2, but not
// one with 0.4.
bool BuffBase::IsStrongerThan(const BuffEntity& row) const {
    return float(NumberAt(row.HurtValue(), 1)) <= initialValue;
}

// A ratio of 0.1 with a maximum of 0.2, from 1000 and 400, gives 100 against a cap of 80, so 80.
// If maxReality is 0, the maximum is taken as a plain number.
float BuffBase::GetRealValue(float reality, float maxReality) const {
    float value = initialValue, cap = maxValue;
    if (resultValueType == HurtValueType::PERCENT) {
        value *= reality;
        if (maxReality != 0) cap *= maxReality;
    } else if (resultValueType != HurtValueType::REAL) {
        return 0;
    }
    return maxValue == 0 ? value : std::min(cap, value);
}

void BuffBase::FireAt(const std::string& gpid, float value) const {
    QZMsgDispatcher::FireMsg(SceneEvent::ON_BUFF_FIRE,
                             {gpid, BuffResult{attackGpid, buffEntity->Type(), value}});
}

namespace {

std::map<int, BuffTypes::Make>& Makers() {
    static std::map<int, BuffTypes::Make> makers;
    return makers;
}

}  // namespace

bool BuffTypes::Register(std::initializer_list<int> buffTypes, Make make) {
    for (int type : buffTypes) Makers()[type] = make;
    return true;
}

std::shared_ptr<BuffBase> BuffTypes::Create(int buffType) {
    Make* make = Find(Makers(), buffType);
    return make ? (*make)() : nullptr;
}

}  // namespace lordward
