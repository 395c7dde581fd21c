/*
 * Joins the config tables of both atlases with the player's state from the server and answers
 * questions about the two. Init indexes the table rows and registers for pushes; login data and
 * pushes then go through the same TakeHeroes and TakeAtlases. Init has to come before any of that
 * data, because the rating of an atlas is worked out from the indexed positions. Queries look in
 * the tables for what exists and in heroLevels_ and infos_ for what the player has, and the red
 * marks combine these with heroes and items.
 */
#include "powers/atlases/star_atlas_mgr.h"

#include <algorithm>

#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/json_utility.h"
#include "foundation/loom.h"
#include "foundation/make_manager.h"
#include "game_config_hero_atlas.pb.h"
#include "game_config_star_atlas.pb.h"
#include "game_config_star_position.pb.h"
#include "heroes/hero_manager.h"
#include "items/knapsack_manager.h"
#include "net/codes/powers.h"
#include "net/net_cmd_manager.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

template class ISingletonManager<StarAtlasMgr>;

namespace {

// Counts the star rating among the costs and passes over other items: a cost of 3 star rating and
// 100 of something else gives 3.
int RatingOf(const StarPositionEntity& position) {
    int rating = 0;
    for (const auto& cost : position.Cost()) {
        if (cost.Type() == KnapsackType::StarRating) rating += cost.Num();
    }
    return rating;
}

}  // namespace

bool StarAtlasInfo::IsLit(int positionId) const { return std::ranges::count(positionsList, positionId) > 0; }

void StarAtlasMgr::Init() {
    // Without this a second Init would append the atlas rows to atlases_ again. The maps would
    // just overwrite their entries.
    Clear();
    using M = StarAtlasMgr;
    NetCmdManager::Register(NetCall::ON_ADD_HERO_ATLAS, Bind<&M::UpdateHeroAtlas>(this));
    NetCmdManager::Register(NetCall::ON_UPDATE_HERO_ATLAS, Bind<&M::UpdateHeroAtlas>(this));
    NetCmdManager::Register(NetCall::ON_ADD_STAR_ATLAS, Bind<&M::AddNewStarAtlas>(this));
    NetCmdManager::Register(NetCall::ON_UPDATE_STAR_ATLAS, Bind<&M::UpdateStarAtlas>(this));
    NetCmdManager::Register(NetCall::ON_DELETE_STAR_ATLAS, Bind<&M::DeleteStarAtlas>(this));
    for (const auto& row : LoadTable<GameConfigHeroAtlas>().root()) {
        // The indexes hold pointers to the table rows, not copies, so the loaded tables must stay
        // in memory as long as the manager is used.
        heroAtlas_[row.HeroId()][row.AtlasLevel()] = &row;
    }
    for (const auto& row : LoadTable<GameConfigStarAtlas>().root()) atlases_.push_back(&row);
    for (const auto& row : LoadTable<GameConfigStarPosition>().root()) {
        positions_[row.StarAtlasId()][row.StarPositionId()] = &row;
    }
}

// Drops the table indexes along with the player's state, so Init must run again before new login
// data is taken.
void StarAtlasMgr::Clear() {
    heroAtlas_.clear();
    atlases_.clear();
    positions_.clear();
    heroLevels_.clear();
    infos_.clear();
    resetAtlasCdTime = 0;
    starPositionCost = 0;
}

// A part that is missing from the login data leaves the old state alone. A part that is there
// replaces it: the map is emptied first, so entries that the server no longer sends disappear.
// Pushes skip that step and merge by id.
void StarAtlasMgr::LoadHeroStarAtlas(const JsonValue& login) {
    if (login.HasKey("heroAtlasInfo")) {
        heroLevels_.clear();
        TakeHeroes(login.Get("heroAtlasInfo"));
    }
    if (login.HasKey("starAtlasInfo")) {
        infos_.clear();
        TakeAtlases(login.Get("starAtlasInfo"));
    }
    UpdateHeroStarAtlas(login);
}

// The two values are independent: a message with one of them leaves the other as it was.
void StarAtlasMgr::UpdateHeroStarAtlas(const JsonValue& changes) {
    if (changes.HasKey("resetAtlasCdTime")) resetAtlasCdTime = changes.Get("resetAtlasCdTime").GetLong();
    if (changes.HasKey("starPositionCost")) starPositionCost = changes.Get("starPositionCost").GetInt();
}

void StarAtlasMgr::TakeHeroes(const JsonValue& list) {
    for (const JsonValue& hero : list.GetElements()) {
        heroLevels_[hero.Get("heroId").GetInt()] = hero.Get("level").GetInt();
    }
}

// Builds each atlas anew and overwrites the old one, so the list of positions must be complete and
// not just the new ones. The rating isn't read from the message but added up from the table: lit
// positions that cost 0, 2 and 3 give 5. A position without a row adds nothing.
void StarAtlasMgr::TakeAtlases(const JsonValue& list) {
    for (const JsonValue& atlas : list.GetElements()) {
        StarAtlasInfo info{.starAtlasId = atlas.Get("starAtlasId").GetInt()};
        JsonUtility::CopyJsonToIntList(atlas.Get("positions"), info.positionsList);
        for (int id : info.positionsList) {
            const StarPositionEntity* position = GetStarPositionEntity(info.starAtlasId, id);
            if (position) info.ratingNum += RatingOf(*position);
        }
        infos_[info.starAtlasId] = std::move(info);
    }
}

void StarAtlasMgr::UpdateHeroAtlas(const JsonValue& push) { TakeHeroes(push.Get("data")); }
void StarAtlasMgr::UpdateStarAtlas(const JsonValue& push) { TakeAtlases(push.Get("data")); }

void StarAtlasMgr::AddNewStarAtlas(const JsonValue& push) {
    TakeAtlases(push.Get("data"));
    // The atlas is stored before the tip is queued, so it is already known when the tip appears.
    Loom::QueueOnMainThread([] { WeakTipCtrl::CreateTip("unlock_new_star_atlas_txt"); }, 1);
}

// Here the data is a plain list of atlas ids. No data is accepted, and an id that isn't in infos_
// changes nothing.
void StarAtlasMgr::DeleteStarAtlas(const JsonValue& push) {
    const JsonValue ids = push.Get("data");
    if (ids.IsNull()) return;
    for (const JsonValue& id : ids.GetElements()) infos_.erase(id.GetInt());
}

const HeroAtlasEntity* StarAtlasMgr::GetHeroAtlasEntity(int heroId, int atlasLevel) const {
    const auto* levels = Find(heroAtlas_, heroId);
    return levels ? levels->Get(atlasLevel) : nullptr;
}

int StarAtlasMgr::HeroAtlasLevel(int heroId) const {
    const int* level = Find(heroLevels_, heroId);
    return level ? *level : notActive;
}

// The hero must have an entry, be among the player's heroes, and have more stars than the entry's
// level: level 3 with 5 stars can rise, level 5 with 5 stars can't. Whether the table has a row
// for the next level isn't asked here.
bool StarAtlasMgr::IsHeroCanStarUp(int heroId) const {
    const auto& heroes = HeroManager::Instance().GetHeroInfo();
    const auto hero = heroes.find(heroId);
    return IsHeroActive(heroId) && hero != heroes.end() && HeroAtlasLevel(heroId) < hero->second.starLevel;
}

AttributeSum StarAtlasMgr::GetHeroAtlasProp() const {
    AttributeSum sum;
    for (const auto& [heroId, level] : heroLevels_) {
        // One row counts per hero, that of the current level. The rows of lower levels aren't
        // added to it.
        if (const HeroAtlasEntity* row = GetHeroAtlasEntity(heroId, level)) sum.Add(row->AddBattleProp());
    }
    return sum;
}

const StarAtlasEntity* StarAtlasMgr::GetStarAtlasEntity(int atlasId) const {
    const auto atlas = std::ranges::find(atlases_, atlasId, &StarAtlasEntity::Id);
    return atlas == atlases_.end() ? nullptr : *atlas;
}

const StarAtlasInfo* StarAtlasMgr::GetStarAtlasInfo(int atlasId) const { return Find(infos_, atlasId); }

const StarAtlasMgr::PositionIndex& StarAtlasMgr::GetStarPositions(int atlasId) const {
    // An unknown atlas gets this shared empty index, so callers can loop over the result without a
    // test, and the returned reference stays valid.
    static const PositionIndex none;
    const PositionIndex* positions = Find(positions_, atlasId);
    return positions ? *positions : none;
}

const StarPositionEntity* StarAtlasMgr::GetStarPositionEntity(int atlasId, int positionId) const {
    return GetStarPositions(atlasId).Get(positionId);
}

int StarAtlasMgr::GetStarAltasTotalRatingNum(int atlasId) const {
    int rating = 0;
    for (const auto& [id, position] : GetStarPositions(atlasId)) rating += RatingOf(*position);
    return rating;
}

// Follows Front() from the position until an id has no row. Lit positions are left out but don't
// end the walk: for 5, 4, 2, 1 with 2 and 1 lit, the chain is 5, 4. The seen list ends the walk if
// the ids lead back to a position already visited. In an atlas that isn't open all positions count
// as dark.
StarAtlasMgr::Positions StarAtlasMgr::GetDarkChain(const StarPositionEntity& position) const {
    const StarAtlasInfo* info = GetStarAtlasInfo(position.StarAtlasId());
    Positions chain, seen;
    for (const auto* next = &position; next && !std::ranges::count(seen, next);
         next = GetStarPositionEntity(position.StarAtlasId(), next->Front())) {
        seen.push_back(next);
        if (!info || !info->IsLit(next->StarPositionId())) chain.push_back(next);
    }
    return chain;
}

bool StarAtlasMgr::IsOpenTab(const StarAtlasEntity& atlas) const {
    // Goes by the rating spent on all atlases together, not by infos_. With a CostInfo of 20, the
    // tab opens at exactly 20.
    return starPositionCost >= atlas.CostInfo();
}

bool StarAtlasMgr::IsStarAtlasRedById(int atlasId) const {
    const StarAtlasInfo* info = GetStarAtlasInfo(atlasId);
    // Each dark position is judged by its own cost, without the dark positions before it. An atlas
    // that isn't open is never red.
    return info && std::ranges::any_of(GetStarPositions(atlasId), [&](const auto& position) {
               return !info->IsLit(position.first) &&
                      KnapsackManager::Instance().IsCostEnough(position.second->Cost(), false);
           });
}

bool StarAtlasMgr::IsStarAtlasRed() const {
    // The level requirement comes first, so the atlases aren't searched while the function is
    // still locked.
    return GotoFucManager::Instance().IsLevelFull(WndType::StarAtlas, false) &&
           std::ranges::any_of(infos_, [&](const auto& atlas) { return IsStarAtlasRedById(atlas.first); });
}

bool StarAtlasMgr::IsCallAtlasRed() const {
    return std::ranges::any_of(HeroManager::Instance().GetHeroInfo(), [&](const auto& hero) {
        return !IsHeroActive(hero.first) || IsHeroCanStarUp(hero.first);
    });
}

}  // namespace lordward
