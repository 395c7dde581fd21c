/*
 * Fills one row of a ranking from a player's data, from a bare place, or from a range of places.
 * The three Init overloads build on each other: the one for a player calls the one for a place,
 * which calls the one for a range with both ends equal. Widgets that differ between rankings are
 * optional and are skipped where a row lacks them. A tap on the row goes to ItemDel, while a tap
 * on the head opens the player's page.
 */
#include "social/rankings/rank_item_ctrl.h"

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "social/players/player_info_panel_controller.h"
#include "social/rank_manager.h"
#include "ui/controls/rank_row.h"
#include "ui/display/game_texts.h"
#include "ui/display/hero_texts.h"
#include "ui/lists/cells.h"

namespace lordward {

REGISTER_COMPONENT(RankedHero);
REGISTER_COMPONENT(RankItemCtrl);

void RankedHero::Show(const ArenaRankData& player) {
    Owner()->SetActive(player.RankHeroIcon.has_value());
    // The object is already hidden here; the lines below need the hero's icon.
    if (!player.RankHeroIcon) return;
    icon->RefreshIconData(*player.RankHeroIcon);
    const HeroEntity* row = HeroManager::Instance().GetHeroConfigById(player.RankHeroIcon->Id);
    nameLab->SetText(row ? LanguageTool::GetText(row->Name()) : "");
    powerLab->SetText(std::to_string(player.Value));
    praiseLab->SetText(std::to_string(player.PraiseCount));
    FillCells(equipGrid, equipCell, player.worn, [](KnapsackItemCtr& cell, const WornPiece& piece) {
        cell.SetEquip(piece.id, piece.star, piece.level);
        cell.HideCollider();  // the row takes the taps: the page of a piece would show it as a new one
    });
}

void RankItemCtrl::OnCreate() {
    // ItemDel is read at the time of the tap, so the list may set it after the row was created.
    BindClick(Owner(), Bind(this, [this] { ItemDel(this); }));
}

void RankItemCtrl::Init(const ArenaRankData& data) {
    Init(data.Rank);
    // ShowTeam and ShowPlayer read this copy, so it has to be stored before the team is drawn.
    data_ = data;
    if (headCtrl) {
        headCtrl->Init(GameUtil::GetIconString(data.Icon), GameUtil::GetHeroIconFrame(data.Frame), data.Level,
                       true, Bind<&RankItemCtrl::ShowPlayer>(this));
    }
    if (hallBadge) {
        // It takes the end of the guild's line.
        constexpr float line = 170, besideBadge = 107;
        // A row with a hall badge must also have socityLab, which is used here without a check.
        socityLab->SetWidth(hallBadge->Show(data.hall) ? besideBadge : line);
    }
    if (playerName) playerName->SetText(data.PLayerName);
    // Players of all servers meet in the score arena.
    const bool hasServer = data.RankType == RankType::ScoreArenaRank && data.AreaId > 0;
    const std::string server = hasServer ? FormatText("S{0}  ", data.AreaId) : "";
    const bool showsHero = hero && data.RankHeroIcon;  // then the player's power stands beside his name
    const bool showsVip = showsHero && data.VipLevel > 0;
    const std::string vip = showsVip ? LanguageTool::GetText("vip{0}", data.VipLevel) + "  " : "";
    if (socityLab)
        socityLab->SetText(server + vip + LanguageTool::WithoutCodes(GameUtil::GetSocietyName(data.Society)));
    // A row that shows a hero leaves this empty, because RankedHero writes the same value into its
    // own label.
    if (valueLab) valueLab->SetText(showsHero ? "" : RankManager::ScoreText(data.RankType, data.Value));
    const RankTitle title = RankManager::TitleOf(data.RankType, data.Value);
    if (titleIcon) titleIcon->SetSprite(title.icon);
    // RoundText is empty except for ReincarnationHigh, so other rankings without a title show
    // nothing here.
    if (titleLab) titleLab->SetText(title.name.empty() ? RankManager::RoundText(data) : title.name);
    if (hero) hero->Show(data);
    if (teamGrid) ShowTeam();
}

void RankItemCtrl::ShowTeam() {
    // A copy, so that dropping the empty places leaves data_ as it came: ids 5, 0, 9 fill two
    // cells, and Data() still has three places.
    std::vector<IconData> team = data_.team;
    std::erase_if(team, [](const IconData& place) { return place.Id == 0; });
    FillCells(teamGrid, teamCell, team, [](HeroItemCtrl& cell, const IconData& one) {
        cell.SetInfo(one.Id, one.Level, one.Quality, one.Start, 1);
    });
}

void RankItemCtrl::Init(int rank) {
    mRank_ = rank;
    Init(rank, rank);
}

void RankItemCtrl::Init(int min, int max) {
    // A range passes 0 in place of a number. Its own text, such as "4-10", comes afterwards
    // because ShowPlace is handed the same label.
    ShowPlace(*rankSprite, *rankLab, min == max ? min : 0);
    if (min != max) rankLab->SetText(FormatText("{0}-{1}", min, max));
}

void RankItemCtrl::ShowPlayer() {
    // A row without a player id ignores the tap.
    if (!data_.GpId.empty()) PlayerInfoPanelController::CreateByGpId(data_.GpId, true);
}

}  // namespace lordward
