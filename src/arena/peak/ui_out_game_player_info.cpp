/*
 * Opens the window at once with its details hidden and asks the server for one player's public
 * data. The reply is parsed into an ArenaRankData, whose fields fill the labels before the player
 * sees them. The request's other callback ends the window.
 */
#include "arena/peak/ui_out_game_player_info.h"

#include "net/ask.h"
#include "net/codes/player.h"
#include "social/arena_rank_data.h"
#include "ui/display/game_texts.h"

namespace lordward {

REGISTER_COMPONENT(UIOutGamePlayerInfo);

void UIOutGamePlayerInfo::Create(const std::string& gpId) {
    constexpr int publicData = 1;
    auto* panel = UIComponent::Create<UIOutGamePlayerInfo>(PATH);
    Ask(NetProtocol::PLAYER_INFO_DET, {{"targetGpId", gpId}, {"module", publicData}},
        Bind<&UIOutGamePlayerInfo::Show>(panel), Bind<&UIOutGamePlayerInfo::End>(panel));
}

void UIOutGamePlayerInfo::OnCreate() {
    UIComponent::OnCreate();
    // The labels hold no player until Show runs, so they stay hidden while the request is under
    // way.
    infoObj->SetActive(false);
    BindClick(closeBtn, Bind<&UIOutGamePlayerInfo::End>(this));
}

void UIOutGamePlayerInfo::Show(const JsonValue& reply) {
    ArenaRankData player;
    player.Init(GameUtil::GetServerJsonToData(reply, NetCall::PLAYER_INFO_DES));
    infoObj->SetActive(true);
    headCtrl->Init(player.Icon, player.Frame, player.Level, false);
    nameLab->SetText(player.PLayerName);
    inviteCodeLab->SetText(player.inviteCode);
    societyLab->SetText(GameUtil::GetSocietyName(player.Society));
}

}  // namespace lordward
