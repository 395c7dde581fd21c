#include "ui/navigation/function_ways.h"

#include <algorithm>
#include <map>

#include "ui/navigation/wnd_type.h"

namespace lordward {

namespace {

constexpr bool fixed = true;

const std::map<int, FunctionWay>& Ways() {
    using W = WndType;
    static const std::map<int, FunctionWay> ways = [] {
        std::map<int, FunctionWay> made{
            {W::Rank, {W::Rank, {7}}},
            {W::Shop, {W::Shop, {0}}},
            {W::Copy, {W::Copy, {1}}},
            {W::SummonAltar, {W::SummonAltar, {0}, fixed}},
            {W::EquipCall, {W::SummonAltar, {1}, fixed}},
            {W::ArtifactCall, {W::SummonAltar, {2}, fixed}},
            {W::BlackMark, {W::BlackMark, {1}, false, 1}},
            {W::Smithy, {W::Smithy, {0, 0, 0}}},
            {W::HeroList, {W::Hero, {}, fixed}},
            {W::LostCloister, {W::LostCloister, {0}}},
            {W::Friend, {W::Friend, {0}}},
            {W::ActivityCenter, {W::ActivityCenter, {0}}},
            {W::HeroFragmentExchange, {W::HeroFragmentExchange, {0}}},
            {W::ScoreArena, {W::PeakGame, {}}},
            {W::ActivityPray, {W::ActivityPray, {509}, fixed}},
            {W::Welfare, {W::Welfare, {0}}},
        };
        for (int id : {W::Suzerain,   W::Hero,       W::Knapsack,        W::Pyx,          W::DailyTask,
                       W::Mail,       W::Chat,       W::KingdomWar,      W::TrialLand,    W::Pub,
                       W::Guild,      W::Achieve,    W::Mirror,          W::MagicTower,   W::PlayerInfo,
                       W::ArenaStore, W::BuyCoin,    W::SocietyStore,    W::TeamCopy,     W::Mine,
                       W::TrialStory, W::WorldBoss,  W::TeamArena,       W::HeroTrial,    W::RandomCheckpoint,
                       W::PeakGame,   W::Pandora,    W::WildBossList,    W::ChaosStory,   W::HuntTreasure,
                       W::TimeTemple, W::AvalonCode, W::StarBattlefield, W::HuntTreasure2}) {
            made.emplace(id, FunctionWay{id, {}});
        }
        return made;
    }();
    return ways;
}

}  // namespace

std::vector<int> FunctionWay::Complete(std::vector<int> given) const {
    if (isFixed) return values;
    for (std::size_t i = given.size(); i < values.size(); ++i) given.push_back(values[i]);
    if (!given.empty()) given[0] = std::max(given[0], smallest);
    return given;
}

const FunctionWay* FindFunctionWay(int id) {
    auto found = Ways().find(id);
    return found == Ways().end() ? nullptr : &found->second;
}

}  // namespace lordward
