/*
 * Copies server records into plain structs, and reduces a chapter's list of waves to its furthest
 * wave and that wave's stars.
 */
#include "campaign/story/story_records.h"

#include "foundation/json_value.h"

namespace lordward {

void ChapterInfo::Init(const JsonValue& json) {
    parentId = json.Get("chapterId").GetInt();
    recvChapter = json.Get("recvChapter").GetInt();
    if (json.HasKey("openTime")) openTime = json.Get("openTime").GetLong();
    if (json.HasKey("fullStartTime")) allStartTime = json.Get("fullStartTime").GetLong();

    // Waves 1, 2 and 3 with 3, 2 and 0 stars end as waveId 3, star 0. An unwon wave counts only
    // directly after the won wave found so far, so the result depends on the order of the list.
    waveId = 1;
    star = 0;
    for (const JsonValue& wave : json.Get("waves").GetElements()) {
        const int id = wave.Get("id").GetInt(), stars = wave.Get("star").GetInt();
        const bool isWon = stars >= 1 && id >= waveId;
        const bool isReached = stars == 0 && star >= 1 && id == waveId + 1;
        if (!isWon && !isReached) continue;
        waveId = id;
        star = stars;
    }
}

void ElitesStoryFightInfo::Load(const JsonValue& json) {
    waveId = json.Get("id").GetInt();
    parentId = json.Get("parentId").GetInt();
    fightCount = json.Get("fightCount").GetInt();
    chapterResetCount = json.Get("resetCount").GetInt();
    revcReward = json.Get("recvReward").GetInt();
}

}  // namespace lordward
