// Line-ups with which other players have won the story wave that is fought.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "foundation/json_value.h"
#include "foundation/singleton_manager.h"

namespace lordward {

struct StoryRecommendData {
    std::string playerGpId, playerName;
    int playerIcon = 0, playerIconFrame = 0, playerLevel = 0;
    std::int64_t likeCount = 0;
    std::vector<int> embattle;  // by tower base, 0 for none
    JsonValue embattleJson;     // the same list as the server sent it: a like sends it back

    void Load(const JsonValue& json);
};

class StoryEmbattleRecommendMgr : public ISingletonManager<StoryEmbattleRecommendMgr> {
  public:
    // UPDATE_STORY_EMBATTLE_RECOMMEND_INFO is fired when the line-ups have come, and after likes.
    void LoadRecommendInfo(int waveId, int parentId);
    void LoadRecommendSuccess(const JsonValue& push);
    // The line-ups: the best liked ones first, then from the oldest to the newest.
    const std::vector<StoryRecommendData>& GetStoryRecommendData() const { return storyRecommendData_; }
    // Counts a like, unless other line-ups have come meanwhile.
    void AddLikeCount(std::size_t place, const std::string& playerGpId);

  private:
    std::vector<StoryRecommendData> storyRecommendData_;
};

}  // namespace lordward
