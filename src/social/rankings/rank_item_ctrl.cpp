#include "social/rankings/rank_item_ctrl.h"

#include "foundation/text_format.h"
#include "social/players/player_info_panel_controller.h"
#include "social/rank_manager.h"
#include "ui/display/game_texts.h"
#include "ui/display/hero_texts.h"

namespace lordward {

REGISTER_COMPONENT(RankItemCtrl);

void RankItemCtrl::OnCreate() {
    BindClick(Owner(), Bind(this, [this] { ItemDel(this); }));
}

void RankItemCtrl::Init(const ArenaRankData& data) {
    Init(data.Rank);
    data_ = data;
    if (headCtrl) {
        headCtrl->Init(GameUtil::GetIconString(data.Icon), GameUtil::GetHeroIconFrame(data.Frame), data.Level,
                       true, Bind<&RankItemCtrl::ShowPlayer>(this));
    }
    if (hallBadge) hallBadge->Show(data.hall);
    if (playerName) playerName->SetText(data.PLayerName);
    if (socityLab) socityLab->SetText(GameUtil::GetSocietyName(data.Society));
    if (valueLab) valueLab->SetText(RankManager::ScoreText(data.RankType, data.Value));
    const RankTitle title = RankManager::TitleOf(data.RankType, data.Value);
    if (titleIcon) titleIcon->SetSprite(title.icon);
    if (titleLab) titleLab->SetText(title.name);
}

void RankItemCtrl::Init(int rank) {
    mRank_ = rank;
    Init(rank, rank);
}

void RankItemCtrl::Init(int min, int max) {
    const bool hasMedal = min == max && min >= 1 && min <= 3;
    rankSprite->SetSprite(hasMedal ? FormatText("medal_{0}", min) : "null");
    rankLab->SetText(hasMedal || min < 1 ? ""
                     : min == max        ? std::to_string(min)
                                         : FormatText("{0}-{1}", min, max));
}

void RankItemCtrl::ShowPlayer() {
    if (!data_.GpId.empty()) PlayerInfoPanelController::CreateByGpId(data_.GpId, true);
}

}  // namespace lordward
