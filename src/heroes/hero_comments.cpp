/*
 * Reads comments from JSON and ranks them for display. The constructor fills one record and
 * decodes its content; InOrder then sorts a list of records by HotScore and re-sorts the tail by
 * time. Both limits and the score's scale come from GlobalConfig at each call.
 */
#include "heroes/hero_comments.h"

#include <algorithm>

#include "config/global_config.h"
#include "foundation/json_value.h"
#include "foundation/player_text.h"
#include "foundation/qz_utility.h"

namespace lordward {

namespace {

// A comment that isn't encoded is shown as it came.
std::string Decode(const std::string& content) {
    try {
        return QZUtility::DecodeBase64(content);
    } catch (const std::exception&) {
        return content;
    }
}

// Likes lose weight with the square of age: 120 likes after 120 minutes at a scale of 60 give 120
// / (2 * 2) = 30. An age below one minute, or a time in the future, gives 0, which also avoids
// dividing by zero.
std::int64_t HotScore(const HeroCommentInfo& comment, std::int64_t now) {
    const auto minutes = static_cast<double>((now - comment.time) / 60);
    const int scale = GlobalConfig::Instance().heroCommentIndex;
    if (minutes < 1 || scale < 1) return 0;
    return static_cast<std::int64_t>(static_cast<double>(comment.likeCount) /
                                     ((minutes / scale) * (minutes / scale)));
}

}  // namespace

HeroCommentInfo::HeroCommentInfo(const JsonValue& json)
    : uuid(json.Get("id").GetString()),
      gpId(json.Get("gpId").GetString()),
      name(PlayerText(json.Get("name"))),
      content(Decode(json.Get("content").GetString())),
      likeCount(json.Get("likeCount").GetLong()),
      time(json.Get("time").GetLong()) {}

std::vector<HeroCommentInfo> InOrder(std::vector<HeroCommentInfo> comments, std::int64_t now) {
    const GlobalConfig& settings = GlobalConfig::Instance();
    const auto limit = [&](int count) {
        return std::min(comments.size(), static_cast<std::size_t>(std::max(count, 0)));
    };
    std::ranges::stable_sort(comments, std::greater(), [&](auto& comment) { return HotScore(comment, now); });
    const auto others = comments.begin() + static_cast<std::ptrdiff_t>(limit(settings.heroCommentTopCount));
    std::stable_sort(others, comments.end(), [](auto& a, auto& b) { return a.time > b.time; });
    // The limit is at most the present size, so this can't add empty comments.
    comments.resize(limit(settings.heroCommentMaxCount));
    return comments;
}

}  // namespace lordward
