/*
 * Puts two buttons over a battle played from its log. PrintFrames goes through the steps of the
 * record and the frames in each, and std::visit picks the Printer overload that fits the action.
 * Buffs that change health and the hits of skills are written out, and everything else is passed
 * over.
 */
#include "tools/pvp_test_overlay.h"

#include "engine/ui/touch_listener.h"
#include "foundation/qz_debug.h"
#include "pvp/playback/pvp_scheduler.h"
#include "pvp/pvp_battle_log_manager.h"

namespace lordward {

REGISTER_COMPONENT(PvpTestOverlay);

namespace {

struct Printer {
    const PvpBattleRecord& record;
    int number = 0;  // of the step

    int IdOf(int player) const { return record.fighters.at(std::size_t(player)).id; }

    void operator()(int holder, const PvpBuffFrame& buff) const {
        const bool isRise = buff.type == PvpSkillActionType::CureHp;
        // Other buff actions don't change health. A healing one reads like "3: 1001 buff 7 +50 ->
        // 450": step, holder, buff, change and health afterwards.
        if (!isRise && buff.type != PvpSkillActionType::DecHp) return;
        QZDebug::LogFormat("{0}: {1} buff {2} {3}{4} -> {5}", number, IdOf(holder), buff.buffId,
                           isRise ? "+" : "-", buff.value, buff.curHp);
    }
    void operator()(int attacker, const PvpSkillFrame& skill) const {
        for (const PvpDamagePlayerInfo& target : skill.damages) {
            // One line per hit, but curHp belongs to the target: hits of 30 and 20 on one target
            // show the same health.
            for (const PvpHit& hit : target.hits) {
                QZDebug::LogFormat("{0}: {1} skill {2} {3} -{4} -> {5}", number, IdOf(attacker),
                                   skill.skillId, IdOf(target.player), hit.damage, target.curHp);
            }
        }
    }
    // std::visit needs an overload for every kind of action. For buffs and skills the plain
    // functions above are preferred to this template.
    template <class Other>
    void operator()(int, const Other&) const {}
};

}  // namespace

void PvpTestOverlay::OnCreate() {
    BindClick(printBtn, Bind<&PvpTestOverlay::PrintFrames>());
    BindClick(speedBtn, Bind<&PvpTestOverlay::SpeedUp>());
}

void PvpTestOverlay::PrintFrames() {
    // The record must exist, so a battle has to be loaded by now.
    Printer print{*PvpBattleLogManager::Instance().GetRecord()};
    for (const PvpRoundFrame& step : print.record.frames) {
        // Raised before printing, so steps count from 1.
        ++print.number;
        for (const PvpBattleFrame& frame : step.frames) {
            std::visit([&](const auto& action) { print(frame.player, action); }, frame.action);
        }
    }
}

void PvpTestOverlay::SpeedUp() {
    constexpr int quick = 10;
    if (PvpScheduler::Instance()) PvpScheduler::Instance()->SetTimeScale(quick);
}

}  // namespace lordward
