/*
 * Reads a star task from the server's JSON and derives its state and texts. SetInfo merges a
 * message into the fields, then looks up the table row for the camp and quality. The other methods
 * compare the progress and the reward list with that row and the player's id. Without a row the
 * task is unfinished, and has no target, progress, effect or reward.
 */
#include "arena/arena/stars_buff_info.h"

#include <algorithm>

#include "arena/arena/arena_manager.h"
#include "base_entity.pb.h"
#include "config/language_tool.h"
#include "foundation/player_text.h"
#include "player/player_info.h"
#include "star_buff_entity.pb.h"
#include "ui/display/attribute_texts.h"
#include "ui/display/colors.h"

namespace lordward {

void StarTaskPlayer::SetInfo(const JsonValue& json) {
    if (json.HasKey("gpId")) gpId = json.Get("gpId").GetString();
    if (json.HasKey("name")) name = PlayerText(json.Get("name"));
    if (json.HasKey("level")) level = json.Get("level").GetInt();
    if (json.HasKey("icon")) icon = json.Get("icon").GetInt();
    if (json.HasKey("battleSword")) battle = json.Get("battleSword").GetLong();
}

void StarsBuffInfo::SetInfo(const JsonValue& json) {
    creator.SetInfo(json.Get("creator"));
    // Emptied first, because the merge would otherwise keep the old partner and IsShare would stay
    // true.
    shareTo = {};
    shareTo.SetInfo(json.Get("shareTo"));
    rewardPlayers.clear();
    for (const JsonValue& gpId : json.Get("rewardPlayers").GetElements()) {
        rewardPlayers.push_back(gpId.GetString());
    }
    bool isNew = false;
    if (json.HasKey("buffId")) {
        const std::string id = json.Get("buffId").GetString();
        isNew = id != buffId;
        buffId = id;
    }
    if (json.HasKey("camp")) camp = json.Get("camp").GetInt();
    if (json.HasKey("quality")) quality = json.Get("quality").GetInt();
    if (json.HasKey("schedule")) {
        const int done = json.Get("schedule").GetInt();
        // Progress on the same buffId doesn't fall: at 3, a message with 2 leaves 3. With a new
        // buffId the 2 is taken as it is.
        schedule = isNew ? done : std::max(schedule, done);
    }
    // Comes last, since the lookup needs the camp and quality just read.
    config = ArenaManager::Instance().GetStarBuff(camp, quality);
}

bool StarsBuffInfo::isFinish() const { return config && schedule >= config->WinCount(); }

bool StarsBuffInfo::isGetReward() const {
    return std::ranges::count(rewardPlayers, PlayerInfo::Instance().GpId) > 0;
}

std::string StarsBuffInfo::GetTaskTarget() const {
    if (!config) return "";
    return LanguageTool::GetText(config->Desc(), config->HeroCount(),
                                 GameUtil::GetCampName(config->Camp(), false), config->WinCount());
}

std::string StarsBuffInfo::GetWinCout() const {
    if (!config) return "";
    // Capped at the goal, so 5 victories of 3 show as "3/3".
    return FormatText("{0}/{1}", std::min(schedule, config->WinCount()), config->WinCount());
}

std::string StarsBuffInfo::GetTaskType() const {
    constexpr int countsVictories = 2;
    const bool isWon = config && config->TaskType() == countsVictories;
    return LanguageTool::GetText(isWon ? "stars_today_task_win_count" : "stars_today_task_battle_count");
}

std::string StarsBuffInfo::GetEffect() const {
    std::string effect;
    if (!config) return effect;
    for (const auto& bonus : config->BattleProp()) {
        // Each bonus ends with a space, which separates it from the next and also stays at the
        // end.
        effect += FormatText("{0}+{1} ", GameUtil::GetAttributeText(bonus.attr()),
                             GameUtil::GetAttributeValue(bonus.attr(), bonus.value(), 0));
    }
    return effect;
}

std::vector<Reward> StarsBuffInfo::GetReward() const {
    return config ? RewardsOf(config->RewardInfo()) : std::vector<Reward>();
}

}  // namespace lordward
