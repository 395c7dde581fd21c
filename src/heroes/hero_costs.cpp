// The calls, raises and exchanges that the player's bag can pay for.
#include <algorithm>

#include "base_entity.pb.h"
#include "config/global_config.h"
#include "engine/core/checked.h"
#include "foundation/json_value.h"
#include "foundation/qz_debug.h"
#include "heraldry_entity.pb.h"
#include "hero_entity.pb.h"
#include "hero_exchange_entity.pb.h"
#include "heroes/hero_manager.h"
#include "item_entity.pb.h"
#include "items/knapsack_manager.h"

namespace lordward {

namespace {

KnapsackManager& Bag() { return KnapsackManager::Instance(); }
// An empty cost list counts as not payable, so a row without costs is unavailable and not free.
bool CanPay(const CostList& costs) { return !costs.empty() && Bag().IsCostEnough(costs, false); }

}  // namespace

bool HeroManager::CanCall(int heroId) const {
    const HeroEntity* row = GetHeroConfigById(heroId);
    return row && CanPay(row->SummonCostInfo());
}

// Gives the number of the first cost alone, while CanCall checks the whole list. It is 0 for an
// unknown hero or one without costs.
int HeroManager::GetCallNumByDebris(int heroId) const {
    const HeroEntity* row = GetHeroConfigById(heroId);
    return row && !row->SummonCostInfo().empty() ? row->SummonCostInfo()[0].Num() : 0;
}

// The quality is the index into the setting. A negative quality turns into a huge unsigned number,
// so the one comparison rejects it as well, and the result is 0.
int HeroManager::GetDebrisInstead(int heroId) const {
    const HeroEntity* row = GetHeroConfigById(heroId);
    const std::vector<int>& counts = GlobalConfig::Instance().heroDebrisTransCount;
    return row && std::size_t(row->Quality()) < counts.size() ? counts[std::size_t(row->Quality())] : 0;
}

bool HeroManager::IsHeraldryCostInfoEnough(int heraldryId) const {
    const HeraldryEntity* row = GetHeraldryConfigById(heraldryId);
    return row && CanPay(row->CostInfo());
}

bool HeroManager::IsHeraldrySynthesisCostInfoEnough(int heraldryId) const {
    const HeraldryEntity* row = GetHeraldryConfigById(heraldryId);
    return row && CanPay(row->SynthesisCostInfo());
}

// An object or null replaces the former counts completely. Any other value is logged and leaves
// them as they were.
void HeroManager::LoadExchangeInfo(const JsonValue& json) {
    if (!json.IsObject() && !json.IsNull()) {
        return QZDebug::LogError("e;;;hero exchange counts are no object: " + json.GetString());
    }
    exchangeCounts_.clear();
    for (const auto& [fragment, count] : json.GetDictionary())
        exchangeCounts_[fragment.GetInt()] = count.GetInt();
}

int HeroManager::GetExchangeCount(int fragment) const {
    const int* count = Find(exchangeCounts_, fragment);
    return count ? *count : 0;
}

// The quality of a fragment's item selects the exchange row, and equal reward types are added up:
// 3 fragments at 2 of type 7 each give 6 of type 7. Fragments without an item or a row are
// skipped.
std::map<int, int> HeroManager::GetFragmentDecomposeReward(const Counts& fragments) const {
    std::map<int, int> rewards;
    for (const auto& [fragment, count] : fragments) {
        const ItemEntity* item = Bag().GetItem_tab(fragment);
        const HeroExchangeEntity* row = item ? GetHeroExchangeEntity(item->Quality()) : nullptr;
        if (!row) continue;
        for (const auto& reward : row->SellInfo()) rewards[reward.Type()] += reward.Num() * count;
    }
    return rewards;
}

// Finds the highest level that the bag can pay for in one go. With single costs of 100, 200 and
// 300 from level 3 on and 350 in the bag, the sums are 100, 300 and 600, so the result is level 5
// for 300.
HeroManager::LevelJump HeroManager::GetHeroLevelConfigByMaxLevel(int level) const {
    LevelJump jump;
    std::map<int, int> sum;
    for (int next = level + 1; next <= heroCurrMaxLevel(); ++next) {
        const CostList* costs = GetHeroLevelCostByLevel(next);
        if (!costs) break;
        for (const auto& cost : *costs) sum[cost.Type()] += cost.Num();
        // Until a level is affordable, the result carries the cost of the first step, so that a
        // caller still learns what is missing.
        if (jump.level == 0) jump.costs = sum;
        // The running totals are compared with the bag, because the same items must pay for all
        // the levels together.
        if (!std::ranges::all_of(sum,
                                 [](auto& item) { return Bag().IsItemEnough(item.first, item.second); })) {
            break;
        }
        jump = {next, sum};
    }
    return jump;
}

bool HeroManager::HeroRed(const HeroEntity& row) const {
    const HeroInfo* hero = IsOwnHero(row.Id()) ? GetHeroInfoById(row.Id()) : nullptr;
    return hero ? hero->IsRed() : CanCall(row.Id());
}

// Checks the heroes that can be called first, then the first five of the owned ones. Which five
// these are depends on the order of GetHeroInfoList; the vector is a local copy, so shortening it
// changes nothing else.
bool HeroManager::HeroRed() const {
    constexpr std::size_t strongest = 5;
    if (std::ranges::any_of(GetNotOwnHero(), [&](auto* row) { return HeroRed(*row); })) return true;
    std::vector<const HeroInfo*> heroes = GetHeroInfoList();
    heroes.resize(std::min(heroes.size(), strongest));
    return std::ranges::any_of(heroes, &HeroInfo::IsRed);
}

}  // namespace lordward
