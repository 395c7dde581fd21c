/*
 * Runs a battle between players from field to result. OnStart furnishes the field and has the
 * battle computed on it; PlayGame then creates the playback of the record, and OnFrame drives it,
 * with one battle step per frameTime. The result is shown once, whether the record ran out or the
 * battle was ended early. All playing hangs on playback_: while it is null, frames, resuming and
 * ending do nothing.
 */
#include "pvp/playback/pvp_scheduler.h"

#include <algorithm>
#include <cmath>

#include "battle/battle_constants.h"
#include "battle/battle_hold.h"
#include "battle/map/battle_field.h"
#include "battle/map/scenery.h"
#include "battle/resources/pve_resources.h"
#include "config/language_tool.h"
#include "engine/core/guard.h"
#include "engine/core/scene_object.h"
#include "engine/core/time.h"
#include "engine/stage/prop.h"
#include "foundation/qz_msg_dispatcher.h"
#include "net/hooks.h"
#include "player/player_info.h"
#include "pvp/hooks.h"
#include "pvp/playback/pvp_view_battle_manager.h"
#include "pvp/pvp_battle_log_manager.h"
#include "ui/hooks.h"
#include "ui/pools/entity_mgr.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {

REGISTER_COMPONENT(PvpScheduler);

namespace {

// The path is a flat list of x and z: {1, 2, 3, 4} gives (1, 0, 2) and (3, 0, 4). A single number
// left at the end is ignored.
std::vector<Vector3> Bends(const std::vector<float>& path) {
    std::vector<Vector3> bends;
    for (std::size_t i = 1; i < path.size(); i += 2) bends.emplace_back(path[i - 1], 0, path[i]);
    return bends;
}

// Points along a way, all equally far from one another.
std::vector<Vector3> Steps(const std::vector<Vector3>& bends, float stepLength) {
    // Holds for each bend the length of the way up to it.
    std::vector<float> ends{0};
    for (std::size_t i = 1; i < bends.size(); ++i) {
        ends.push_back(ends.back() + glm::distance(bends[i - 1], bends[i]));
    }
    std::vector<Vector3> steps;
    // The step length is adapted so that whole steps fill the way: a length of 10 with steps of 3
    // gives 3 steps of 3.33, thus 4 points. A way shorter than half a step gives none.
    const int count = bends.empty() ? 0 : int(std::round(ends.back() / stepLength));
    for (int step = 0; step <= count && count > 0; ++step) {
        const float at = ends.back() * float(step) / float(count);
        std::size_t next = 1;
        // Several bends may lie in one place.
        while (next + 1 < ends.size() && ends[next] <= at) ++next;
        // The share of the stretch between two bends: with ends at 0, 4 and 10, the point at 6.67
        // lies (6.67 - 4) / 6 = 0.44 along the second stretch.
        const float part = (at - ends[next - 1]) / (ends[next] - ends[next - 1]);
        steps.push_back(bends[next - 1] + (bends[next] - bends[next - 1]) * part);
    }
    return steps;
}

// Whether any player of the battle fits; in an editor always.
template <class Fits>
bool HasPlayer(Fits fits) {
    if (PvpScheduler::Instance()->isEditor) return true;
    const PvpBattleInfo& battle = PvpBattleLogManager::Instance().GetPvpBattleInfo();
    return std::ranges::any_of(battle.attack.playerList, fits) ||
           std::ranges::any_of(battle.defend.playerList, fits);
}
bool HasLord(const PvpBattleCampPlayerInfo& player) { return player.mainHero.has_value(); }
// A lord, or one hero off the middle road, is enough to need the outer roads.
bool UsesAllRoads(const PvpBattleCampPlayerInfo& player) {
    constexpr int middle = 2;
    return HasLord(player) || std::ranges::any_of(player.heroes, [](const auto& entry) {
               return entry.second.roadIndex != middle;
           });
}

// Sets a stone for the lord, if the battle has lords, and the lord's flag behind it.
void PlaceLord(Scenery& scenery, Vector3 place, const std::string& flag, float outwards) {
    if (HasPlayer(HasLord)) {
        Prop& stone = scenery.Place("prop_field_base", place);
        stone.foot = {80, 51};
        stone.scale = 1.4f;
        stone.queue = Drawable::Below + 300;
    }
    // The sign of outwards moves the flag away from the field: -1 to the left for the attackers, 1
    // to the right for the defenders.
    const Vector3 behind = place + Vector3(1.1f * outwards, 0, 2.6f);
    Prop& banner = scenery.Place(flag, behind);
    banner.scale = 1.3f;
    banner.isMirrored = outwards > 0;
    scenery.KeepFree(behind, 2);
    scenery.KeepFree(place, 3);
}

}  // namespace

PvpScheduler::PvpScheduler() = default;
PvpScheduler::~PvpScheduler() = default;

// HasPlayer reads the instance without a check, so it must be set before OnStart furnishes the
// field.
void PvpScheduler::OnCreate() { instance_ = this; }

// The battle is computed with the same frameTime that OnFrame plays it with, so one computed frame
// lasts one played step.
PvpField PvpScheduler::Field() const {
    return {{{Steps(Bends(path1), stepLength), index1},
             {Steps(Bends(path2), stepLength), index2},
             {Steps(Bends(path3), stepLength), index3}},
            attackLordPos,
            defendLordPos,
            frameTime};
}

void PvpScheduler::OnStart() {
    Furnish();
    // An editor gets the furnished field, but no battle is computed for it.
    if (isEditor) return;
    if (Guard("battle", [this] { PvpBattleLogManager::Instance().Compute(Field()); })) return;
    // A battle without a valid description can't be watched.
    netHooks.showTip(LanguageTool::GetText("pvp_battle_broken"));
    pvpHooks.closeWindows();
    KXSceneManager::GetInstance().LoadScene(uiHooks.makeMainScene());
}

// The roads lead on to the lords, where the flags of both sides stand.
void PvpScheduler::Furnish() const {
    BattleField::Ways ways;
    for (const auto* path : {&path1, &path2, &path3}) {
        // The middle road is laid in every battle, the outer two only if some player uses them.
        if (path != &path2 && !HasPlayer(UsesAllRoads)) continue;
        std::vector<Vector3>& way = ways.emplace_back(Bends(*path));
        way.insert(way.begin(), attackLordPos);
        way.push_back(defendLordPos);
    }
    Scenery scenery = BattleField::LayRoads(ways);
    PlaceLord(scenery, attackLordPos, "prop_duel_flag_blue", -1);
    PlaceLord(scenery, defendLordPos, "prop_duel_flag_red", 1);
    scenery.Grow();
}

void PvpScheduler::PlayGame() {
    // The old playback has to be gone before the new one is built; the assignment alone would
    // destroy it only afterwards.
    playback_ = nullptr;
    playback_ =
        std::make_unique<PvpViewBattleManager>(PvpBattleLogManager::Instance().GetRecord(), frameTime);
    intervalTime_ = 0;
    isShowResult_ = false;
}

void PvpScheduler::OnFrame() {
    if (!playback_) return;
    // Runs on every frame, also after the result, so that delayed hits and effects still come to
    // their end.
    playback_->Update(Time::Delta());
    if (isShowResult_) return;
    intervalTime_ += Time::Delta();
    if (intervalTime_ < frameTime) return;
    // The surplus is dropped, so a call plays at most one step. With a frameTime of 0.1 and frames
    // of 0.06, every second frame plays one.
    intervalTime_ = 0;
    if (!playback_->OnUpdate()) OnShowResult();
}

void PvpScheduler::ResumeAfter(float seconds, Callback<void()> onResumed) {
    if (!playback_) return;
    // The action lies in the playback's own list and goes with it, so the plain pointer is enough.
    // That list runs on while the battle is stopped, or it could never resume.
    playback_->hurts.Add(seconds, [playback = playback_.get(), onResumed = std::move(onResumed)] {
        playback->gameStop = false;
        onResumed();
    });
}

void PvpScheduler::OnEndGame() {
    if (!playback_) return;
    SetTimeScale(1);
    OnShowResult();
}

void PvpScheduler::OnShowResult() {
    // Both OnFrame and OnEndGame lead here, and an early end may meet a result that is already
    // shown.
    if (std::exchange(isShowResult_, true)) return;
    // The tutorial has a step of its own for players of this level.
    constexpr int levelOfGuide = 10, resultOfGuide = 3;
    const bool isAttackWin = PvpBattleLogManager::Instance().GetRecord()->isAttackWin;
    // Sends 3 at level 10, otherwise 1 if the attackers won and 0 if not.
    const int result = PlayerInfo::Instance().Level == levelOfGuide ? resultOfGuide : int(isAttackWin);
    QZMsgDispatcher::FireMsg(SceneEvent::BATTLE_STATE_EVENT, {int(GuideBattleType::FinishBattle), result});
    playback_->HideBars();
    PvpBattleLogManager::Instance().ShowBattleResult();
}

void PvpScheduler::Stop() { playback_ = nullptr; }

void PvpScheduler::SetTimeScale(int scale) { BattleHold::SetSpeed(float(scale)); }

void PvpScheduler::OnDestroy() {
    // Goes first, because fighters give their buff effects back to EntityMgr when destroyed, and
    // its cache is cleared next.
    playback_ = nullptr;
    EntityMgr::ClearCacheEntities();
    PveResources::AssetClear();
    // The speed isn't bound to this battle and would otherwise stay in force after it.
    SetTimeScale(1);
}

}  // namespace lordward
