#include "home/player_card.h"

#include <algorithm>

#include "config/language_tool.h"
#include "foundation/qz_msg_dispatcher.h"
#include "icon_entity.pb.h"
#include "items/knapsack_manager.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "ui/display/hero_texts.h"
#include "ui/panels/ui_manager.h"
#include "ui/tips/new_combat_wnd.h"

namespace lordward {

REGISTER_COMPONENT(PlayerCard);

void PlayerCard::OnStart() {
    ShowHead();
    ShowLevel();
    ShowName();
    ShowExp();
    ShowBattlePower();
    ShowVip();
    ShowHall();
    Listen(true);
}

void PlayerCard::OnDestroy() { Listen(false); }

void PlayerCard::Listen(bool on) {
    const std::pair<std::string, SystemDelegate::WithParams> hearers[] = {
        {std::string(SceneEvent::ACTIVITY_UPDATA), Bind<&PlayerCard::ShowHall>(this)},
        {std::string(SceneEvent::ON_PLAYER_HEAD_CHANGE), Bind<&PlayerCard::ShowHead>(this)},
        {std::string(SceneEvent::ON_PLAYER_NAME_CHANGE), Bind<&PlayerCard::ShowName>(this)},
        {std::string(SceneEvent::ON_PLAYER_LEVEL_CHANGE), Bind<&PlayerCard::ShowLevel>(this)},
        {std::string(SceneEvent::ON_PLAYER_SWORD_CHANGE), Bind<&PlayerCard::OnBattlePowerChange>(this)},
        {KnapsackManager::ChangeEvent(KnapsackType::PlayerExp), Bind<&PlayerCard::ShowExp>(this)},
    };
    for (const auto& [event, hearer] : hearers) {
        on ? QZMsgDispatcher::RegisterMsg(event, hearer) : QZMsgDispatcher::RemoveMsg(event, hearer);
    }
    Signal<int>& vip = PlayerInfo::Instance().VipLevelChangeDel;
    on ? vip.Add(Bind<&PlayerCard::ShowVip>(this)) : vip.Remove(Bind<&PlayerCard::ShowVip>(this));
}

void PlayerCard::ShowHead() {
    const PlayerInfo& player = PlayerInfo::Instance();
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

void PlayerCard::ShowExp() {
    const PlayerInfo& player = PlayerInfo::Instance();
    const PlayerManager& levels = PlayerManager::Instance();
    const std::int64_t begin = levels.GetExpByLevelAnd(player.Level, PlayerManager::PlayerLevel);
    const std::int64_t end = levels.GetExpByLevelAnd(player.Level + 1, PlayerManager::PlayerLevel);
    const std::int64_t gained = player.Exp - begin, needed = std::max<std::int64_t>(end - begin, 0);
    expLab->SetText(FormatText("{0}/{1}", gained, needed));
    // Beyond the highest level there is nothing to gain.
    expBar->SetValue(needed == 0 ? 1 : static_cast<float>(gained) / static_cast<float>(needed));
}

void PlayerCard::ShowBattlePower() {
    battlePowerLab->SetText(std::to_string(PlayerInfo::Instance().battleSword));
}

void PlayerCard::OnBattlePowerChange() {
    ShowBattlePower();
    const PlayerInfo& player = PlayerInfo::Instance();
    // The hero window shows it by itself.
    if (player.preBattleSword == 0 || player.preBattleSword == player.battleSword ||
        UIManager::GetInstance().IsHaveUIComponentByName("HeroDetailPanel")) {
        return;
    }
    NewCombatWnd::Create(player.battleSword, player.preBattleSword);
}

void PlayerCard::ShowHall() { hallBadge->Show(QQGameMgr::Instance().Membership()); }

void PlayerCard::ShowVip() { vipLab->SetText(std::to_string(PlayerInfo::Instance().VipLevel())); }

}  // namespace lordward
