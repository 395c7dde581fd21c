/*
 * Resolves a function number to the window it leads to and settles which values that window gets.
 * FindFunctionWay looks the number up in a constant table, and Complete then merges the caller's
 * values with those of the entry found. The table is built on first use and isn't changed
 * afterwards, so callers may keep the returned pointers.
 */
#include "ui/navigation/function_ways.h"

#include <algorithm>
#include <map>

#include "ui/navigation/wnd_type.h"

namespace lordward {

namespace {

constexpr bool fixed = true;
constexpr int decomposeTab = 2;

const std::map<int, FunctionWay>& Ways() {
    using W = WndType;
    static const std::map<int, FunctionWay> ways{
        {W::MainTask, {W::DailyTask}},
        {W::Rank, {W::Rank, {7}}},
        {W::Shop, {W::Shop, {0}}},
        {W::Copy, {W::Copy, {1}}},
        {W::Copy_2, {W::Copy, {2}, fixed}},
        {W::Copy_4, {W::Copy, {4}, fixed}},
        {W::StoryRecommend, {W::Copy, {1}, fixed}},
        {W::SummonAltar, {W::SummonAltar, {0}, fixed}},
        {W::EquipCall, {W::SummonAltar, {1}, fixed}},
        {W::ArtifactCall, {W::SummonAltar, {2}, fixed}},
        {W::BlackMark, {W::BlackMark, {1}, false, 1}},
        {W::KarlStore, {W::BlackMark, {1}, fixed}},
        {W::Smithy, {W::Smithy, {0, 0, 0}}},
        {W::making, {W::Smithy, {0, 0, 0}, fixed}},
        {W::Decompose, {W::Smithy, {decomposeTab, 0, 0}, fixed}},
        {W::HeroList, {W::Hero, {}, fixed}},
        {W::LostCloister, {W::LostCloister, {0}}},
        {W::Friend, {W::Friend, {0}}},
        {W::ActivityCenter, {W::ActivityCenter, {0}}},
        {W::RechargeRank, {W::ActivityCenter, {2001}, fixed}},
        {W::ConsumeRank, {W::ActivityCenter, {2002}, fixed}},
        {W::HeroFragmentExchange, {W::HeroFragmentExchange, {0}}},
        {W::TeamEmbattle, {W::TeamCopy}},
        {W::TeamReady, {W::TeamCopy}},
        {W::ScoreArena, {W::PeakGame}},
        {W::OutGame, {W::PeakGame}},
        {W::PeakGameTeam, {W::PeakGame}},
        {W::WildBossBattle, {W::WildBossList}},
        {W::CampTrail, {W::TimeTemple}},
        {W::Welfare, {W::Welfare, {0}}},
    };
    return ways;
}

}  // namespace

std::vector<int> FunctionWay::Complete(std::vector<int> given) const {
    // The caller's values are dropped here: Copy_2 yields {2} even when given {5}.
    if (isFixed) return values;
    // Fills only the missing places at the end and keeps surplus values. For Smithy, {1} becomes
    // {1, 0, 0}.
    for (std::size_t i = given.size(); i < values.size(); ++i) given.push_back(values[i]);
    // Applies to filled-in values too, while an empty list stays empty. BlackMark raises {0} to
    // {1} and leaves {3} alone.
    if (!given.empty()) given[0] = std::max(given[0], smallest);
    return given;
}

const FunctionWay* FindFunctionWay(int id) {
    auto found = Ways().find(id);
    return found == Ways().end() ? nullptr : &found->second;
}

}  // namespace lordward
