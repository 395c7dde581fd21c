// The player's heroes: the server's data about them, and questions about all of them.
#include <algorithm>
#include <tuple>

#include "base_entity.pb.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/json_value.h"
#include "hero_entity.pb.h"
#include "hero_grade_entity.pb.h"
#include "heroes/hero_manager.h"
#include "heroes/hooks.h"
#include "items/knapsack_manager.h"
#include "net/codes/heroes.h"
#include "net/net_cmd_manager.h"
#include "player/player_info.h"

namespace lordward {

// Pushes about one hero and about many both end in HeroUpdate, which refreshes heroes one by one.
void HeroManager::ListenToPushes() {
    NetCmdManager::Register(NetCall::ON_HERO_ADD, Bind<&HeroManager::OnHeroAdd>(this));
    NetCmdManager::Register(NetCall::ON_HERO_UPDATE, Bind<&HeroManager::OnHeroUpdate>(this));
    NetCmdManager::Register(NetCall::ON_HERO_TRANSLATE, Bind<&HeroManager::ShowTranslate>(this));
    NetCmdManager::Register(NetCall::ON_UPDATE_ALL_EXIST_HERO,
                            Bind<&HeroManager::OnUpdateAllExistHero>(this));
    NetCmdManager::Register(NetCall::UPDATE_PYX, Bind<&HeroManager::UpdatePyx>(this));
}

void HeroManager::InitHeroInfo(const JsonValue& heroes) {
    // Without a list, both the present heroes and the held announcements stay.
    if (heroes.IsNull()) return;
    heldHeroes_.clear();
    Refill(heroes_, heroes, [](auto& filled, const JsonValue& hero) {
        // The key is the id that the parsed hero carries, so a second entry for the same hero
        // replaces the first.
        const HeroInfo info(hero);
        filled[info.heroId] = info;
    });
    for (const auto& [id, hero] : heroes_) hero.UpdateEquipInfo();
    // The red dots of heroes that can be called with fragments go when the player already has the hero.
    for (const auto& [id, hero] : heroes_) ForgetSummonRed(hero);
}

// Only the first item of the summon costs has its red dot removed. A hero without a table row or
// without costs is passed over.
void HeroManager::ForgetSummonRed(const HeroInfo& hero) {
    if (!hero.config || hero.config->SummonCostInfo().empty()) return;
    KnapsackManager::Instance().DelRedList(hero.config->SummonCostInfo()[0].Type());
}

void HeroManager::OnHeroAdd(const JsonValue& push) {
    const HeroInfo hero(push.Get("data"));
    // A hero that is already there is replaced as a whole.
    heroes_[hero.heroId] = hero;
    std::vector<int>& unseenHeads = PlayerInfo::Instance().headRed;
    if (!std::ranges::count(unseenHeads, hero.heroId)) unseenHeads.push_back(hero.heroId);
    UpdataPyxRed();
    ForgetSummonRed(hero);
    // Comes last, so that listeners already find the hero among the player's own.
    TellOfHero(hero.heroId, false);
}

// The hero became fragments, so the list of heroes stays as it is and only the announcement is
// made.
void HeroManager::ShowTranslate(const JsonValue& push) {
    TellOfHero(push.Get("data").Get("heroId").GetInt(), true);
}

void HeroManager::TellOfHero(int heroId, bool isTranslated) {
    // Rules whose receiver is gone are empty, and must be removed before the loop calls them.
    std::erase_if(newHeroRules, [](const auto& rule) { return !rule; });
    NewHero fate = NewHero::Show;
    // Works because the enum's values run from mild to strict: with Show and Hold the result is
    // Hold. Without rules it stays Show.
    for (const auto& rule : newHeroRules) fate = std::max(fate, rule());
    if (fate == NewHero::Show) newHeroDel(heroId, isTranslated);
    // Hide matches neither case, so that announcement is dropped for good.
    if (fate == NewHero::Hold) heldHeroes_.emplace_back(heroId, isTranslated);
}

void HeroManager::ShowHeldHeroes() {
    // The list is emptied before the first signal, so a listener that causes a new hold adds to a
    // fresh list and doesn't disturb this loop.
    for (const auto& [heroId, isTranslated] : std::exchange(heldHeroes_, {})) {
        newHeroDel(heroId, isTranslated);
    }
}

void HeroManager::OnHeroUpdate(const JsonValue& push) { HeroUpdate(push.Get("data")); }

void HeroManager::OnUpdateAllExistHero(const JsonValue& push) {
    ForEachEntry(push.Get("data"), [&](const JsonValue& hero) { HeroUpdate(hero); });
}

void HeroManager::HeroUpdate(const JsonValue& data) {
    At(heroes_, data.Get("heroId").GetInt()).Refresh(data);
    UpdataPyxRed();
}

// The argument must be a copy from before the change. A reference to the stored hero would show no
// difference, and nothing would be fired.
void HeroManager::TellPowerSince(const HeroInfo& before) const {
    const HeroInfo* now = GetHeroInfoById(before.heroId);
    if (now && now->battleSword != before.battleSword) powerDel(now->battleSword, before.battleSword);
}

// The player's own hero comes first, so a lent one with the same id doesn't hide it.
const HeroInfo* HeroManager::GetHeroInfoById(int heroId) const {
    if (const HeroInfo* own = Find(heroes_, heroId)) return own;
    const HeroInfo* lent = heroHooks.lentHero();
    return lent && lent->heroId == heroId ? lent : nullptr;
}

bool HeroManager::IsStronger(const HeroInfo& a, const HeroInfo& b) {
    const auto strength = [](const HeroInfo& hero) {
        const int quality = hero.config ? hero.config->Quality() : 0;
        // Compared from left to right: at equal power, quality 4 beats quality 3 whatever the
        // levels. The id at the end settles ties, so the order of different heroes is always
        // definite.
        return std::tuple(hero.battleSword, quality, hero.level, hero.starLevel, hero.grade, hero.heroId);
    };
    return strength(a) > strength(b);
}

// The pointers lead into the stored heroes and are no copies, so the list is for use at once.
std::vector<const HeroInfo*> HeroManager::GetHeroInfoList() const {
    std::vector<const HeroInfo*> list;
    for (const auto& [id, hero] : heroes_) list.push_back(&hero);
    std::ranges::sort(list, [](auto* a, auto* b) { return IsStronger(*a, *b); });
    return list;
}

std::vector<const HeroEntity*> HeroManager::GetNotOwnHero() const {
    std::vector<const HeroEntity*> list;
    for (const auto& [id, row] : configs_) {
        if (!IsOwnHero(id)) list.push_back(row);
    }
    return list;
}

int HeroManager::GetHeroNumber(int camp) const {
    return static_cast<int>(std::ranges::count_if(heroes_, [&](const auto& entry) {
        const HeroEntity* row = entry.second.config;
        // A hero without a table row has no known camp and counts only when all camps are asked
        // for.
        return camp == BaseEntity::HeroCampAll || (row && row->Camp() == camp);
    }));
}

// A camp without heroes has no entry, rather than one with 0.
std::map<int, int> HeroManager::CampHeroStars() const {
    std::map<int, int> stars;
    for (const auto& [id, hero] : heroes_) {
        if (hero.config) stars[hero.config->Camp()] += hero.starLevel;
    }
    return stars;
}

std::map<int, int> HeroManager::CampHeros() const {
    std::map<int, int> heroes;
    for (const auto& [id, hero] : heroes_) {
        if (hero.config) ++heroes[hero.config->Camp()];
    }
    return heroes;
}

bool HeroManager::IsMet(const BaseEntity_HeroFateCondition& wanted) const {
    // Searches the owned heroes directly, because GetHeroInfoById would let a lent hero fulfil a
    // fate.
    const HeroInfo* hero = Find(heroes_, wanted.HeroId());
    return hero && hero->starLevel >= wanted.Star() && hero->grade >= wanted.Grade();
}

// Gives 0 for a hero that is neither owned nor lent, even when a grade is given. With a grade
// below 1 the step passed in is ignored.
int HeroManager::GetStage(int heroId, int grade, int step) const {
    const HeroInfo* hero = GetHeroInfoById(heroId);
    if (!hero) return 0;
    const bool isReached = grade < 1;
    const HeroGradeEntity* row = GetHeroGradeConfigByHeroId(heroId, isReached ? hero->grade : grade,
                                                            isReached ? hero->gradeStep : step);
    // A hero with all ranks is shown with the last row of the table, in place of the one for his
    // present grade and step.
    if (isReached && hero->HasAllRanks()) row = GetLastGradeConfig(heroId);
    return row ? row->Stage() : 0;
}

}  // namespace lordward
