/*
 * Fills the player's card from PlayerInfo and announces changes of battle power. ShowData redraws
 * the whole card from the current record, so the parts keep no values of their own. The handler
 * registered in OnCreate works apart from that: it only opens the window that compares the old
 * power with the new.
 */
#include "home/player_card.h"

#include <algorithm>

#include "config/language_tool.h"
#include "foundation/qz_msg_dispatcher.h"
#include "icon_entity.pb.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "ui/display/hero_texts.h"
#include "ui/panels/ui_manager.h"
#include "ui/tips/new_combat_wnd.h"

namespace lordward {

REGISTER_COMPONENT(PlayerCard);

void PlayerCard::OnCreate() {
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_PLAYER_SWORD_CHANGE,
                                 Bind<&PlayerCard::OnBattlePowerChange>(this));
}

void PlayerCard::ShowData() {
    const PlayerInfo& player = PlayerInfo::Instance();
    ShowHead();
    ShowLevel();
    ShowName();
    ShowExp();
    battlePowerLab->SetText(std::to_string(player.battleSword));
    vipLab->SetText(std::to_string(player.VipLevel()));
    hallBadge->Show(QQGameMgr::Instance().Membership());
}

void PlayerCard::ShowHead() {
    const PlayerInfo& player = PlayerInfo::Instance();
    // An icon without a table row leaves the picture as it is, while the frame is still updated.
    if (const IconEntity* head = PlayerManager::Instance().GetPlayerHeadConfig(player.Icon)) {
        headSprite->SetSprite(head->FileName());
    }
    headFrame->SetSprite(GameUtil::GetHeroIconFrame(player.HeadFrame));
}

void PlayerCard::ShowName() {
    const std::string& name = PlayerInfo::Instance().Name;
    nameLab->SetText(name.empty() ? LanguageTool::GetText("suzerain") : name);
}

void PlayerCard::ShowLevel() {
    levelLab->SetText(LanguageTool::GetText("society_level_text", PlayerInfo::Instance().Level));
}

// PlayerInfo::Exp is a running total, so the start of the current level is subtracted. If level 10
// began at 1000 and level 11 at 1500, an Exp of 1200 would show "200/500" and fill the bar to 0.4.
// When the next level's total isn't higher, `needed` becomes 0; the full-level text and a full bar
// then also avoid a division by zero.
void PlayerCard::ShowExp() {
    const PlayerInfo& player = PlayerInfo::Instance();
    const PlayerManager& levels = PlayerManager::Instance();
    const std::int64_t begin = levels.GetExpByLevelAnd(player.Level, PlayerManager::PlayerLevel);
    const std::int64_t end = levels.GetExpByLevelAnd(player.Level + 1, PlayerManager::PlayerLevel);
    const std::int64_t gained = player.Exp - begin, needed = std::max<std::int64_t>(end - begin, 0);
    // Beyond the highest level there is nothing to gain.
    expLab->SetText(needed == 0 ? LanguageTool::GetText("full_level_text")
                                : FormatText("{0}/{1}", gained, needed));
    expBar->SetValue(needed == 0 ? 1 : static_cast<float>(gained) / static_cast<float>(needed));
}

// A preBattleSword of 0 means that there is no earlier power to compare with, so nothing is
// announced.
void PlayerCard::OnBattlePowerChange() {
    const PlayerInfo& player = PlayerInfo::Instance();
    // When the hero window is open, it shows the change of power itself.
    if (player.preBattleSword == 0 || player.preBattleSword == player.battleSword ||
        UIManager::GetInstance().IsHaveUIComponentByName("HeroDetailPanel")) {
        return;
    }
    NewCombatWnd::Create(player.battleSword, player.preBattleSword);
}

}  // namespace lordward
