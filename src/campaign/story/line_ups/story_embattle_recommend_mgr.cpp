/*
 * Keeps the line-ups for one story wave and tells the windows when they change. A load empties the
 * list and sends a request; the entries come separately as a push, which refills the list and
 * fires the update message. Likes change an entry in place and fire the same message, so listeners
 * need one handler for both.
 */
#include "campaign/story/line_ups/story_embattle_recommend_mgr.h"

#include "foundation/entries.h"
#include "foundation/json_utility.h"
#include "foundation/make_manager.h"
#include "foundation/player_text.h"
#include "foundation/qz_msg_dispatcher.h"
#include "net/ask.h"
#include "net/codes/campaign.h"

namespace lordward {

template class ISingletonManager<StoryEmbattleRecommendMgr>;

void StoryRecommendData::Load(const JsonValue& json) {
    playerGpId = json.Get("playerGpId").GetString();
    playerName = PlayerText(json.Get("playerName"));
    playerIcon = json.Get("playerIcon").GetInt();
    playerIconFrame = json.Get("playerIconFrame").GetInt();
    playerLevel = json.Get("playerLevel").GetInt();
    likeCount = json.Get("likeCount").GetLong();
    embattleJson = json.Get("embattle");
    JsonUtility::CopyJsonToIntList(embattleJson, embattle);
}

void StoryEmbattleRecommendMgr::LoadRecommendInfo(int waveId, int parentId) {
    // No message is fired here: windows keep their old cells until the push arrives, though the
    // list behind them is already empty.
    storyRecommendData_.clear();  // line-ups of another wave
    Ask(NetProtocol::ON_LOAD_RECOMMEND_EMBATTLE, {{"id", waveId}, {"parentId", parentId}});
}

void StoryEmbattleRecommendMgr::LoadRecommendSuccess(const JsonValue& push) {
    Refill(storyRecommendData_, push.Get("data"), [](auto& filled, const JsonValue& entry) {
        StoryRecommendData data;
        data.Load(entry);
        filled.push_back(data);
    });
    // Fired after the list is complete, since listeners read it at once, and also for an empty
    // one.
    QZMsgDispatcher::FireMsg(SceneEvent::UPDATE_STORY_EMBATTLE_RECOMMEND_INFO);
}

void StoryEmbattleRecommendMgr::AddLikeCount(std::size_t place, const std::string& playerGpId) {
    // The place is checked before it is used as an index. If place 2 now belongs to another
    // player, or the list has just 2 entries, the like isn't counted here.
    if (place >= storyRecommendData_.size() || storyRecommendData_[place].playerGpId != playerGpId) return;
    ++storyRecommendData_[place].likeCount;
    QZMsgDispatcher::FireMsg(SceneEvent::UPDATE_STORY_EMBATTLE_RECOMMEND_INFO);
}

}  // namespace lordward
