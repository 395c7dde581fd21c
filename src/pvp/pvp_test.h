/*
 * Gives battle tests a fixture that joins GoogleTest's base class with the tables, field and
 * fights of PvpWorld. Its static helpers read a finished PvpBattleRecord: they walk through the
 * rounds and their frames in order, pick out one kind of action and return a flat list that a test
 * can compare with what it expects.
 */
#pragma once

#include <gmock/gmock.h>

#include "pvp/pvp_world.h"

namespace lordward {

struct PvpTest : ::testing::Test, PvpWorld {
    // The steps in which something happens to a fighter, each with its number.
    using Steps = std::vector<std::pair<int, float>>;
    // Selects by the fighter who is struck, not by the one who strikes. A skill with two hits
    // gives two steps with the same number.
    static Steps HitsOn(const PvpBattleRecord& record, int player) {
        Steps steps;
        for (const PvpRoundFrame& frame : record.frames) {
            for (const PvpBattleFrame& battle : frame.frames) {
                const auto* skill = std::get_if<PvpSkillFrame>(&battle.action);
                if (!skill) continue;
                for (const PvpDamagePlayerInfo& damage : skill->damages) {
                    if (damage.player != player) continue;
                    for (const PvpHit& hit : damage.hits) steps.emplace_back(frame.index, hit.damage);
                }
            }
        }
        return steps;
    }
    // The pointers lead into the record, so the caller must keep it in a variable while using
    // them.
    static std::vector<const PvpBuffFrame*> BuffFrames(const PvpBattleRecord& record, int player,
                                                       int buffId) {
        std::vector<const PvpBuffFrame*> frames;
        for (const PvpRoundFrame& frame : record.frames) {
            for (const PvpBattleFrame& battle : frame.frames) {
                const auto* buff = std::get_if<PvpBuffFrame>(&battle.action);
                if (buff && battle.player == player && buff->buffId == buffId) frames.push_back(buff);
            }
        }
        return frames;
    }
    // Selects by what happens to the buff, not by its id, so the steps of different buffs come
    // mixed in the order of the record.
    static Steps BuffSteps(const PvpBattleRecord& record, int player, PvpSkillActionType type) {
        Steps steps;
        for (const PvpRoundFrame& frame : record.frames) {
            for (const PvpBattleFrame& battle : frame.frames) {
                const auto* buff = std::get_if<PvpBuffFrame>(&battle.action);
                if (buff && battle.player == player && buff->type == type) {
                    steps.emplace_back(frame.index, buff->value);
                }
            }
        }
        return steps;
    }
};

}  // namespace lordward
