/*
 * Keeps the config rows of artifacts indexed by key and the player's own artifacts in one list,
 * which server messages fill, change and shorten. Init has to run first: it registers the message
 * handlers and reads the tables, after which LoadArtifactInfo asks for the player's data. The
 * reply and later pushes both end in SetArtifactInfo, so they follow one rule for known and new
 * artifacts. The sorted lists share one helper and hold raw pointers to the owned artifacts, so
 * they shouldn't be kept across a removal.
 */
#include "powers/artifacts/artifact_manager.h"

#include <algorithm>

#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/json_value.h"
#include "foundation/make_manager.h"
#include "game_config_artifact.pb.h"
#include "game_config_artifact_amulet.pb.h"
#include "game_config_artifact_grade.pb.h"
#include "game_config_artifact_level.pb.h"
#include "game_config_artifact_quality.pb.h"
#include "game_config_artifact_star.pb.h"
#include "game_config_artifact_talent.pb.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/powers.h"
#include "net/net_cmd_manager.h"

namespace lordward {

template class ISingletonManager<ArtifactManager>;

void ArtifactManager::Init() {
    // The amulets and the unlock levels are appended, not keyed, so a second Init without this
    // would hold them twice and shift the places that GetUnlockLevel counts.
    Clear();
    using M = ArtifactManager;
    NetCmdManager::Register(NetCall::ON_ARTIFACT_UPDATE_INGO, Bind<&M::UpdateArtifactInfo>(this));
    NetCmdManager::Register(NetCall::ON_ARTIFACT_DECOMPOSE, Bind<&M::DecomposeArtifact>(this));
    NetCmdManager::Register(NetCall::ON_ARTIFACT_STRENGTH_POINT, Bind<&M::UpdateStrengthPoint>(this));
    // The indexes hold addresses of table rows, not copies, so the loaded tables must live as long
    // as the manager uses them.
    for (const auto& row : LoadTable<GameConfigArtifact>().root()) artifacts_[row.Id()] = &row;
    for (const auto& row : LoadTable<GameConfigArtifactGrade>().root()) grades_[row.Grade()] = &row;
    for (const auto& row : LoadTable<GameConfigArtifactLevel>().root()) {
        levels_[row.Level()] = &row;
        // The order of the rows decides which talent place a level belongs to: the first row
        // marked 1 gives place 0.
        if (row.UnlockTalent() == 1) unlockLevels_.push_back(row.Level());
    }
    for (const auto& row : LoadTable<GameConfigArtifactQuality>().root()) qualities_[row.Quality()] = &row;
    for (const auto& row : LoadTable<GameConfigArtifactTalent>().root()) talents_[row.Id()] = &row;
    for (const auto& row : LoadTable<GameConfigArtifactAmulet>().root()) amulets_.push_back(&row);
    for (const auto& row : LoadTable<GameConfigArtifactStar>().root()) {
        // Two steps of lookup, first the artifact's id and then the star, because star numbers
        // repeat between artifacts.
        stars_[row.ArtifactId()][row.Star()] = &row;
    }
}

void ArtifactManager::Clear() {
    artifacts_.clear();
    grades_.clear();
    levels_.clear();
    qualities_.clear();
    talents_.clear();
    amulets_.clear();
    stars_.clear();
    unlockLevels_.clear();
    owned_.clear();
}

void ArtifactManager::LoadArtifactInfo() {
    Ask(NetProtocol::ON_ARTIFACT_LOAD_INFO, {}, Bind<&ArtifactManager::InitArtifactInfo>(this));
    LoadArtifaceStrengthPoint();
}

// Stores nothing itself. The points are stored by UpdateStrengthPoint when its registered message
// arrives; the callbacks just let the caller react to the request.
void ArtifactManager::LoadArtifaceStrengthPoint(SystemDelegate::NetDelegate successFun,
                                                SystemDelegate::NetDelegate failureFun) {
    Ask(NetProtocol::ON_ARTIFACT_STRENGTH_POINT, {}, std::move(successFun), std::move(failureFun));
}

void ArtifactManager::InitArtifactInfo(const JsonValue& reply) {
    SetArtifactInfo(GameUtil::GetServerJsonToData(reply, NetCall::ON_ARTIFACT_INGO));
}

void ArtifactManager::UpdateArtifactInfo(const JsonValue& push) { SetArtifactInfo(push.Get("data")); }

void ArtifactManager::SetArtifactInfo(const JsonValue& list) {
    for (const JsonValue& artifact : list.GetElements()) {
        // A known artifact is overwritten in place, so pointers to it stay usable and it keeps its
        // position. A list that leaves an artifact out doesn't remove it; that is the work of
        // DecomposeArtifact.
        ArtifactInfo* info = GetArtifact(artifact.Get("uuid").GetString());
        if (!info) info = &owned_.Add();
        info->SetInfo(artifact);
    }
}

void ArtifactManager::DecomposeArtifact(const JsonValue& push) {
    const JsonValue uuids = push.Get("data");
    if (uuids.IsNull()) return;
    for (const JsonValue& uuid : uuids.GetElements()) {
        // A uuid that isn't owned matches nothing and is passed over.
        owned_.Remove([&](const ArtifactInfo& artifact) { return artifact.uuId == uuid.GetString(); });
    }
}

void ArtifactManager::UpdateStrengthPoint(const JsonValue& push) {
    const JsonValue points = push.Get("data");
    if (points.IsNull()) return;
    mStrengthPoint = points.Get("pointNum").GetInt();
    mStrengthRecoveryTime = points.Get("beginRecoveryTime").GetLong();
    // The knapsack gets the same number, so that costs paid in points can be checked there like
    // those paid in items.
    KnapsackManager::Instance().AddBagInfo(KnapsackType::ArtifactStrengthPoint, mStrengthPoint);
}

ArtifactInfo* ArtifactManager::GetArtifact(const std::string& uuid) const {
    const auto found = std::ranges::find(owned_, uuid, &ArtifactInfo::uuId);
    return found == owned_.end() ? nullptr : found->get();
}

ArtifactInfo* ArtifactManager::GetArtifactByHeroId(int heroId) const {
    // Free artifacts have a heroId below 1, so without this check a heroId of 0 could find one of
    // them as if it were worn.
    if (heroId < 1) return nullptr;
    const auto found = std::ranges::find(owned_, heroId, &ArtifactInfo::heroId);
    return found == owned_.end() ? nullptr : found->get();
}

// Filters first, then sorts by quality and, within one quality, by grade. Equal artifacts stay in
// the order of owned_.
ArtifactManager::List ArtifactManager::Sorted(bool upSort, auto isShown) const {
    List list;
    for (const auto& artifact : owned_) {
        if (isShown(*artifact)) list.push_back(artifact.get());
    }
    const auto rank = [&](const ArtifactInfo* artifact) {
        // Negating both keys turns the order round: qualities 2 and 5 become -2 and -5, so 5 comes
        // first when upSort is false.
        const int sign = upSort ? 1 : -1;
        return std::pair(sign * artifact->GetQuality(), sign * artifact->grade);
    };
    std::ranges::stable_sort(list, {}, rank);
    return list;
}

ArtifactManager::List ArtifactManager::GetArtifactList(bool upSort) const {
    return Sorted(upSort, [](const ArtifactInfo&) { return true; });
}

ArtifactManager::List ArtifactManager::GetArtifactIdleList(bool upSort) const {
    return Sorted(upSort, [](const ArtifactInfo& artifact) { return artifact.heroId < 1; });
}

ArtifactManager::List ArtifactManager::GetArtifactByHero(bool upSort) const {
    return Sorted(upSort, [](const ArtifactInfo& artifact) { return artifact.heroId >= 1; });
}

bool ArtifactManager::GetArtifactHasBetter(int heroId) const {
    const ArtifactInfo* worn = GetArtifactByHeroId(heroId);
    // Quality outweighs grade: a free artifact of quality 4 and grade 1 beats a worn one of
    // quality 3 and grade 5. A hero who wears nothing gets false.
    return worn && std::ranges::any_of(GetArtifactIdleList(true), [&](const ArtifactInfo* idle) {
               return idle->FitsHero(heroId) &&
                      std::pair(idle->GetQuality(), idle->grade) > std::pair(worn->GetQuality(), worn->grade);
           });
}

}  // namespace lordward
