#include "campaign/story/line_ups/story_embattle_recommend_mgr.h"

#include "foundation/json_utility.h"
#include "foundation/qz_msg_dispatcher.h"
#include "net/net_protocol.h"
#include "net/socket_io_command.h"
#include "net/socket_io_manager.h"

namespace lordward {

void StoryRecommendData::Load(const JsonValue& json) {
    playerGpId = json.Get("playerGpId").GetString();
    playerName = json.Get("playerName").GetString();
    playerIcon = json.Get("playerIcon").GetInt();
    playerIconFrame = json.Get("playerIconFrame").GetInt();
    playerLevel = json.Get("playerLevel").GetInt();
    likeCount = json.Get("likeCount").GetInt();
    embattleJson = json.Get("embattle");
    JsonUtility::CopyJsonToIntList(embattleJson, embattle);
}

void StoryEmbattleRecommendMgr::LoadRecommendInfo(int waveId, int parentId) {
    SocketIOCommand command(NetProtocol::ON_LOAD_RECOMMEND_EMBATTLE);
    command.AddField("id", waveId).AddField("parentId", parentId);
    SocketIOManager::Instance().Send(command);
}

void StoryEmbattleRecommendMgr::LoadRecommendSuccess(const JsonValue& push) {
    storyRecommendData_.clear();
    for (const JsonValue& entry : push.Get("data").GetElements()) {
        storyRecommendData_.emplace_back().Load(entry);
    }
    QZMsgDispatcher::FireMsg(SceneEvent::UPDATE_STORY_EMBATTLE_RECOMMEND_INFO);
}

}  // namespace lordward
