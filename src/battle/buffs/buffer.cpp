// How the buffs of one unit combine, run and end.
#include <algorithm>

#include "battle/battle_manager.h"
#include "battle/buffs/buffer_manager.h"
#include "buff_Entity.pb.h"
#include "engine/core/time.h"
#include "heroes/hero_manager.h"

namespace lordward {

// An unknown id, a full count or a type without a maker adds nothing, and the caller isn't told.
void Buffer::AddBuff(const std::string& attacker, int buffId, const SkillLevelEntity* skill) {
    const BuffEntity* row = HeroManager::Instance().GetBuffConfigById(buffId);
    if (!row || ExceedOverlayCount(*row)) return;
    BuffPtr buff = BuffTypes::Create(row->Type());
    if (!buff) return;
    Agents* target = BattleManager::Instance().agentManager->FindAgentById(bufferAgentGpid);
    buff->Init({target, bufferAgentGpid, attacker, *row, skill});
    AddCheckBuff(attacker, std::move(buff));
}

// Counts live buffs of the same row, not of the same type: with a count of 3 the fourth is refused
// until one has ended. A count below 1 sets no limit.
bool Buffer::ExceedOverlayCount(const BuffEntity& row) const {
    const int rule = row.Overlay();
    const bool isCounted = rule == BuffOverlayType::TIME_PART || rule == BuffOverlayType::TIME_OVERLAY ||
                           rule == BuffOverlayType::TIME_LONGER;
    if (!isCounted || row.OverlayCount() < 1) return false;
    auto isSame = [&](const BuffPtr& buff) { return buff->IsLive() && buff->Row().Id() == row.Id(); };
    return std::ranges::count_if(buffList_, isSame) >= row.OverlayCount();
}

// Looks from the newest buff to the oldest for live ones of the same type and rule. Cases that
// return are settled by the first match; those that break go on to older buffs and add the new one
// after the loop.
void Buffer::AddCheckBuff(const std::string& attacker, BuffPtr buff) {
    const BuffEntity& row = buff->Row();
    for (std::size_t i = buffList_.size(); i-- > 0;) {
        BuffPtr old = buffList_[i];
        const BuffEntity& oldRow = old->Row();
        if (!old->IsLive() || oldRow.Type() != row.Type() || oldRow.Overlay() != row.Overlay()) continue;
        switch (row.Overlay()) {
            case BuffOverlayType::COVER:
                old->SetOverlay();
                return AddBuffList(std::move(buff));
            case BuffOverlayType::TIME_PART:
                return AddBuffList(std::move(buff));
            case BuffOverlayType::TIME_OVERLAY:
                // An old 0.3 with 4 s left takes over the 5 s of a new 0.2 and runs 9 s, while the
                // new buff is dropped.
                if (old->IsStrongerThan(row)) {
                    old->curRemTime += row.Duration();
                    return;
                }
                // A stronger new buff replaces the old one and inherits its time: 0.4 for 5 s
                // after 0.3 with 4 s left runs 9 s.
                old->SetOverlay();
                buff->curRemTime += old->curRemTime;
                break;
            case BuffOverlayType::TIME_LONGER:
                // Old buffs last at least as long as the new one, which still joins them, so their
                // gains add up.
                old->curRemTime = std::max(old->curRemTime, row.Duration());
                break;
            case BuffOverlayType::INTERVAL_OPERANT:
                // The new buff runs its time without having started.
                if (OutInterval(attacker, row)) buffList_.push_back(std::move(buff));
                return;
            case BuffOverlayType::HAVE_SAME_UNOPERANT:
                return old->CalculateCount();
        }
    }
    // Reached when no live buff matched. The interval holds even then, as it may be longer than
    // the buff itself. OutInterval notes the time, so it must be asked only once for a new buff;
    // the case above returns for that reason.
    if (row.Overlay() == BuffOverlayType::INTERVAL_OPERANT && !OutInterval(attacker, row)) return;
    AddBuffList(std::move(buff));
}

// Listed before it starts, so whatever Tick sets off already finds it. One that can't start stays
// in the list, no longer live, until the next update.
void Buffer::AddBuffList(BuffPtr buff) {
    buffList_.push_back(buff);
    buff->Tick();
}

// With an interval of 3 s and a buff given at 10 s, 12 s is refused and 13 s accepted. A refusal
// leaves the noted time alone, so trying often doesn't prolong the wait.
bool Buffer::OutInterval(const std::string& attacker, const BuffEntity& row) {
    const auto [last, isFirst] = lastTimes_.try_emplace({attacker, row.Id()}, Time::Game());
    if (!isFirst && Time::Game() - last->second < row.TriggerInterval()) return false;
    last->second = Time::Game();
    return true;
}

void Buffer::OnUpdate(float deltaTime) {
    std::erase_if(buffList_, [](const BuffPtr& buff) { return !buff->IsLive(); });
    // What acts may add buffs; their turn comes in the next frame.
    for (std::size_t i = buffList_.size(); i-- > 0;) {
        // A copy, since a buff added meanwhile may move the list's memory.
        BuffPtr buff = buffList_[i];
        if (buff->IsLive()) buff->OnUpdate(deltaTime);
    }
}

void Buffer::SetEnd() {
    // Goes over a copy of the list because taking back a gain may lead to changes in it.
    for (const BuffPtr& buff : std::vector(buffList_)) buff->SetEnd();
}

bool Buffer::HasBuff(int type, int effect) const {
    return std::ranges::any_of(buffList_, [=](const BuffPtr& buff) {
        return buff->IsLive() && buff->Row().Type() == type &&
               (effect == 0 || buff->Row().BuffEffect() == effect);
    });
}

void Buffer::RemoveBuffByType(int type) {
    for (const BuffPtr& buff : std::vector(buffList_)) {
        // SetEnd itself passes over buffs that are no longer live.
        if (buff->Row().Type() == type) buff->SetEnd();
    }
}

void Buffer::SendBuff(int type) {
    for (const BuffPtr& buff : std::vector(buffList_)) {
        // Unlike SetEnd, SetBuffFire isn't guarded in the base class, so ended buffs are sorted
        // out here.
        if (buff->IsLive() && buff->Row().Type() == type) buff->SetBuffFire();
    }
}

}  // namespace lordward
