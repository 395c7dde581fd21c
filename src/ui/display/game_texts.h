// Further small texts and readings that several features share.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "config/value_lists.h"
#include "engine/core/math.h"
#include "foundation/json_value.h"

namespace lordward {
class Sprite;
}

namespace lordward::GameUtil {

// The name of a guild, or the text that there is none.
std::string GetSocietyName(const std::string& name);
// The text of a place in a ranking, with a short one for "not ranked".
std::string GetShortRank(int rank);

// The place of a part among the layers of a guild's badge.
enum class societyLogoType { badgeIcon = 1, badgeIconColor = 2, badgeFram = 3, badgeFramColor = 4 };
// Shows a layer of a badge: its sprite, or its colour.
void SetIcon(Sprite* sprite, societyLogoType type, int sort, bool isIcon);

enum class TaskState { Complete = 2, Doing = 3, UnCondition = 4 };
std::string GetTaskStateFormat(TaskState state, int curValue, int targetValue, int openLevel);
// The text of a magic tower's condition; 1: all enemies dead.
std::string GetMagicTowerPassCondition(int type, int value);
// "Mon Wed" for the days on which something is open.
std::string SetOpenWeek(int week);
std::string SetOpenWeek(const std::vector<int>& weekList);
// The bonus in thousandths, by the number of mines.
int GetMineAddtion(int number);

// Reads places in space from JSON, lists of three numbers and table rows.
Vector3 GetVector3(const JsonValue& json);
Vector3 GetVector3(const std::vector<float>& list);
std::vector<Vector3> GetVector3List(const JsonValue& json);
std::vector<Vector3> GetVector3List(const std::vector<std::vector<float>>& list);
std::vector<Vector3> GetVector3List(const CoordinateList& list);
// Start and end of each jump on a path: GetSpecialPath(row.JumpPoints()).
template <class Jumps>
std::vector<std::vector<int>> GetSpecialPath(const Jumps& jumps) {
    std::vector<std::vector<int>> path;
    for (const auto& jump : jumps) path.push_back({jump.start(), jump.end()});
    return path;
}
// The three numbers of a place, with two decimals.
std::vector<float> GetVector3Pos(Vector3 place);

// Appends the lists of a text such as "[[1,2],[3]]".
void GetGameListArrayByString(std::vector<std::vector<int>>& list, const std::string& text);

// All texts between a beginning and an end, the shortest each. Both are regular expressions.
std::vector<std::string> ExtractStringBetweenBeginAndEnd(const std::string& input, const std::string& begin,
                                                         const std::string& end);
std::string GetMd5(std::string_view text);

}  // namespace lordward::GameUtil
