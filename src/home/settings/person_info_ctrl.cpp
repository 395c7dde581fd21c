/*
 * Fills the page with the player's own data and his rankings. The data comes straight from the
 * shared managers in ShowData, while the rankings are asked from the server in OnShow and reach
 * ShowRanks later. Both parts can run again at any time, as they overwrite the fields or recycle
 * the rows they filled before.
 */
#include "home/settings/person_info_ctrl.h"

#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/text_format.h"
#include "guild/society_manager.h"
#include "heroes/hero_manager.h"
#include "home/settings/player_info_set_panel_ctrl.h"
#include "net/ask.h"
#include "net/codes/social.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "social/players/change_name_panel_ctrl.h"
#include "ui/controls/property_ctr.h"
#include "ui/display/game_util.h"
#include "ui/lists/object_pool.h"

namespace lordward {

REGISTER_COMPONENT(PersonInfoRankItemCtrl);
REGISTER_COMPONENT(PersonInfoCtrl);

namespace {

std::string Text(const char* key) { return LanguageTool::GetText(key); }

// The experience that the player has of what the next level needs.
std::string ExperienceText(const PlayerInfo& player) {
    const PlayerManager& levels = PlayerManager::Instance();
    // Experience is counted in total over all levels, so the start of the current level is taken
    // off both numbers. With levels starting at 1000 and 1500, a total of 1200 gives "200/500".
    const auto begin = levels.GetExpByLevelAnd(player.Level, PlayerLevels::PlayerLevel);
    const auto end = levels.GetExpByLevelAnd(player.Level + 1, PlayerLevels::PlayerLevel);
    // A threshold of zero or less for the next level means that there is none to reach.
    if (end <= 0) return Text("full_level_text");
    return std::to_string(player.Exp - begin) + "/" + std::to_string(end - begin);
}

std::string GuildName() {
    const SocietyManager& guild = SocietyManager::Instance();
    // Without a guild, or before its info is there, an empty name is passed on, and GetSocietyName
    // settles what is shown.
    return GameUtil::GetSocietyName(guild.hasSociety() && guild.GetInfo() ? guild.GetInfo()->name : "");
}

}  // namespace

void PersonInfoRankItemCtrl::SetData(int type, int rank) {
    const bool isRanked = rank >= 1;
    nameLab->SetText(LanguageTool::GetText("rank_type_" + std::to_string(type)));
    rankLab->SetText(isRanked ? FormatText(Text("rank_format"), rank) : Text("none_rank"));
    iconSp->SetLook(isRanked ? Look::Normal : Look::Grey);
}

PersonInfoCtrl::PersonInfoCtrl() = default;
PersonInfoCtrl::~PersonInfoCtrl() = default;

void PersonInfoCtrl::OnCreate() {
    BindClick(changeNameBtn, [] { ChangeNamePanelCtrl::Create(); });
    BindClick(changeHeadBtn, Bind(this, [this] {
                  // The window is looked up among the objects above at the time of the press, so
                  // this page has to sit below a PlayerInfoSetPanelCtrl.
                  Owner()->GetAbove<PlayerInfoSetPanelCtrl>()->SwitchPersonInfoPage(true);
              }));
    ranks_ = ObjectPool::Create(rankItemPrefab.Get());
}

void PersonInfoCtrl::OnShow() {
    PanelPart::OnShow();
    Ask(NetProtocol::GET_MYSELF_RANK_INFO, {}, Bind<&PersonInfoCtrl::ShowRanks>(this));
}

void PersonInfoCtrl::ShowData() {
    const PlayerInfo& player = PlayerInfo::Instance();
    nameLab->SetText(player.Name);
    vipLab->SetText(LanguageTool::GetText("vip{0}", player.VipLevel()));
    redPoint->SetActive(!player.headRed.empty());
    // An icon without a config leaves the picture as it was.
    if (PlayerManager::Instance().GetPlayerHeadConfig(player.Icon)) {
        headIcon->SetSprite(GameUtil::GetIconString(player.Icon));
    }
    headIconFrame->SetSprite(GameUtil::GetHeroIconFrame(player.HeadFrame));
    ShowProperties();
}

void PersonInfoCtrl::ShowProperties() {
    const PlayerInfo& player = PlayerInfo::Instance();
    const HeroManager& heroes = HeroManager::Instance();
    const std::pair<const char*, std::string> rows[] = {
        {"suzerain_level", std::to_string(player.Level)},
        {"exp_value", ExperienceText(player)},
        {"hero_num",
         std::to_string(heroes.GetHeroInfo().size()) + "/" + std::to_string(heroes.GetHeroConfig().size())},
        {"total_battle_power", std::to_string(player.battleSword)},
        {"belong_society", GuildName()},
        {"invite_code", player.inviteCode},
    };
    // Row i goes to propertyCtrlArr[i], so the order of the rows decides which control shows what.
    // A new row needs a control at the same place in the array.
    for (std::size_t i = 0; i < std::size(rows); ++i) {
        At(propertyCtrlArr, i)->SetData(Text(rows[i].first), rows[i].second);
    }
}

void PersonInfoCtrl::ShowRanks(const JsonValue& reply) {
    const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::ON_MYSELF_RANK_INFOS);
    // An answer that carries no array leaves the rows and the placeholder as they are.
    if (!data.IsArray()) return;
    ranks_->RecycleItems();
    for (const JsonValue& rank : data.GetElements()) {
        ranks_->GetItem(rankGrid)->Get<PersonInfoRankItemCtrl>()->SetData(rank.Get("type").GetInt(),
                                                                          rank.Get("rank").GetInt());
    }
    // Counted after the loop, so that an empty array brings up the placeholder.
    noRankObj->SetActive(ranks_->ActiveCount() == 0);
    rankGrid->Reposition();
    rankSV->ResetPosition();
}

}  // namespace lordward
