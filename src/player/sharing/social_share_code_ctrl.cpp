/*
 * Fills in the sharing player's name, server, frame and head once, when the component is created.
 */
#include "player/sharing/social_share_code_ctrl.h"

#include "config/language_tool.h"
#include "icon_entity.pb.h"
#include "net/session_manager.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "ui/display/hero_texts.h"

namespace lordward {

REGISTER_COMPONENT(SocialShareCodeCtrl);

void SocialShareCodeCtrl::OnCreate() {
    const PlayerInfo& player = PlayerInfo::Instance();
    playerName->SetText(player.Name);
    // Platform text and server name are joined by a hyphen: A and B give "A-B".
    playerArena->SetText(FormatText("{0}-{1}", LanguageTool::GetText("gameplatform_type_android"),
                                    SessionManager::GetInstance().GetCurrentServerName()));
    playerFrame->SetSprite(GameUtil::GetHeroIconFrame(player.HeadFrame));
    // An icon without a config row leaves the sprite as it was.
    if (const IconEntity* head = PlayerManager::Instance().GetPlayerHeadConfig(player.Icon)) {
        playerIcon->SetSprite(head->FileName());
    }
}

}  // namespace lordward
