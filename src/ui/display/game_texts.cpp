/*
 * Makes short texts for guilds, tasks, opening days and rankings, looks up mine bonuses, reads
 * positions from several sources and cuts texts out between marks. The list forms build on the
 * single ones where they can: SetOpenWeek joins the text of each day, and GetVector3List calls
 * GetVector3 for JSON and for number lists. Guild looks come from uiHooks, mine steps from
 * GlobalConfig and wording from the language classes.
 */
#include "ui/display/game_texts.h"

#include <cmath>
#include <regex>

#include "base_entity.pb.h"
#include "config/global_config.h"
#include "config/language_constant.h"
#include "config/language_manager.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "engine/ui/sprite.h"
#include "foundation/digests.h"
#include "foundation/json_utility.h"
#include "foundation/qz_utility.h"
#include "ui/hooks.h"

namespace lordward::GameUtil {

std::string GetSocietyName(const std::string& name) {
    return name.empty() ? LanguageManager::GetInstance().GetText(LanguageConstant::NO_SOCIETY) : name;
}

std::string GetShortRank(int rank) { return rank > 0 ? std::to_string(rank) : "–"; }

// isIcon alone decides whether the look is read as a sprite name or as a hex colour, so it has to
// fit the type. An empty look gives the sprite "null" or the colour white.
void SetIcon(Sprite* sprite, societyLogoType type, int sort, bool isIcon) {
    // `sort` counts from 1, the hook from 0.
    std::string look = uiHooks.guildBadge(static_cast<int>(type), sort - 1);
    if (isIcon) {
        sprite->SetSprite(look.empty() ? "null" : look);
    } else {
        sprite->SetColor(look.empty() ? kWhite : QZUtility::HexToColor(look));
    }
}

std::string GetTaskStateFormat(TaskState state, int curValue, int targetValue, int openLevel) {
    switch (state) {
        case TaskState::Complete:
            return LanguageTool::GetText("task_state_complete");
        case TaskState::Doing:
            return LanguageTool::GetText("task_state_doing", curValue, targetValue);
        case TaskState::UnCondition:
            return LanguageTool::GetText("task_state_uncondition", openLevel);
    }
    // Reached only by numbers cast to TaskState that name no state.
    return {};
}

std::string GetMagicTowerPassCondition(int type, int) {
    return type == 1 ? LanguageTool::GetText("magic_tower_pass_condition_1") : "";
}

std::string SetOpenWeek(int week) {
    return LanguageTool::GetText("team_copy_open_time_" + std::to_string(week));
}

std::string SetOpenWeek(const std::vector<int>& weekList) {
    std::string days;
    for (int week : weekList) days += (days.empty() ? "" : " ") + SetOpenWeek(week);
    return days;
}

int GetMineAddtion(int number) {
    const std::map<int, int>& steps = GlobalConfig::Instance().mineNumberAddition;
    // This finds the first step above the number, and the one before it holds the bonus: with
    // steps at 10, 50 and 100, the number 99 finds 100 and takes the bonus of 50. Below the first
    // step there is none before, and the result is 0.
    auto next = steps.upper_bound(std::max(number, 0));
    if (next != steps.begin() && std::prev(next)->first >= 0) return std::prev(next)->second;
    return 0;
}

Vector3 GetVector3(const JsonValue& json) {
    return {json.Get("x").GetFloat(), json.Get("y").GetFloat(), json.Get("z").GetFloat()};
}

Vector3 GetVector3(const std::vector<float>& list) { return {At(list, 0), At(list, 1), At(list, 2)}; }

std::vector<Vector3> GetVector3List(const JsonValue& json) {
    std::vector<Vector3> places;
    for (const JsonValue& place : json.GetElements()) places.push_back(GetVector3(place));
    return places;
}

std::vector<Vector3> GetVector3List(const std::vector<std::vector<float>>& list) {
    std::vector<Vector3> places;
    for (const auto& place : list) places.push_back(GetVector3(place));
    return places;
}

std::vector<Vector3> GetVector3List(const CoordinateList& list) {
    std::vector<Vector3> places;
    for (const auto& place : list) places.emplace_back(place.x(), place.y(), place.z());
    return places;
}

std::vector<float> GetVector3Pos(Vector3 place) {
    // Halves go to the even neighbour in the default rounding mode: 0.125 becomes 12.5, then 12,
    // then 0.12.
    auto rounded = [](float number) { return std::nearbyint(number * 100) / 100; };
    return {rounded(place.x), rounded(place.y), rounded(place.z)};
}

void GetGameListArrayByString(std::vector<std::vector<int>>& list, const std::string& text) {
    // An empty text is no JSON; the list stays as it was.
    if (text.empty()) return;
    for (const JsonValue& inner : JsonUtility::ToObjectFromJS(text).GetElements()) {
        JsonUtility::CopyJsonToIntList(inner, list.emplace_back());
    }
}

std::vector<std::string> ExtractStringBetweenBeginAndEnd(const std::string& input, const std::string& begin,
                                                         const std::string& end) {
    std::regex beginning(begin), ending(end);
    std::vector<std::string> found;
    std::smatch match;
    auto at = input.begin();
    while (std::regex_search(at, input.end(), match, beginning)) {
        // Copied out because the next search overwrites `match`.
        auto start = match[0].second;
        if (!std::regex_search(start, input.end(), match, ending)) break;
        // Marks with nothing between them add no entry.
        if (match[0].first != start) found.emplace_back(start, match[0].first);
        // The next search starts at the end mark, not behind it, so one mark can close a text and
        // open the next: with "\\|" for both marks, "a|b|c|" gives "b" and "c".
        at = std::max(match[0].first, start);
        if (at == input.end()) break;
    }
    return found;
}

std::string GetMd5(std::string_view text) { return Md5Sum::Encode(text); }

}  // namespace lordward::GameUtil
