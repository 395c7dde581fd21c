/*
 * Hands the rank lists and the trial land small functions with which they ask the arenas for
 * titles and red dots, so that they needn't know the arenas themselves. The functions fetch their
 * manager at each call, so the answers follow its present state and nothing is read at the start.
 */
#include "arena/peak/start_peak_game.h"

#include "arena/mirror/mirror_manager.h"
#include "arena/score/score_arena_manager.h"
#include "campaign/trial_land/trial_land_manager.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "mirror_trial_title_entity.pb.h"
#include "social/rank_manager.h"
#include "ui/navigation/wnd_type.h"

namespace lordward {

namespace {

RankTitle DivisionOf(std::int64_t score) {
    const ScoreArenaManager& arena = ScoreArenaManager::Instance();
    return {arena.DivisionIcon(score), arena.DivisionName(score)};
}

RankTitle MirrorTitleOf(std::int64_t score) {
    const auto* title = MirrorManager::Instance().GetTrialTitleInfo(score);
    // The picture's name comes from the stage: stage 3 gives "mirror_title_3". A score without a
    // title gets an empty RankTitle.
    return title ? RankTitle{FormatText("mirror_title_{0}", title->Stage()),
                             LanguageTool::GetText(title->Name())}
                 : RankTitle();
}

}  // namespace

void StartPeakGame() {
    RankManager::SetTitles(RankType::ScoreArenaRank, &DivisionOf);
    RankManager::SetTitles(RankType::MirrorRank, &MirrorTitleOf);
    // Both entries use the same condition: the peak game shows its dot as long as fights in the
    // score arena are left.
    const auto hasFights = [] { return ScoreArenaManager::Instance().MyLastCount > 0; };
    TrialLandManager::AddRedDot(WndType::ScoreArena, hasFights);
    TrialLandManager::AddRedDot(WndType::PeakGame, hasFights);
    TrialLandManager::AddRedDot(WndType::Mirror, [] { return MirrorManager::Instance().IsFullBattle(); });
}

}  // namespace lordward
