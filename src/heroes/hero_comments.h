// Comments of players about a hero.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace lordward {

class JsonValue;

struct HeroCommentInfo {
    HeroCommentInfo() = default;
    explicit HeroCommentInfo(const JsonValue& json);

    std::string uuid;
    std::string gpId, name;  // of its author
    std::string content;
    std::int64_t likeCount = 0;
    std::int64_t time = 0;  // in seconds since 1970
};

// The most liked comments of late come first (see the settings heroComment...), then the newest. The oldest
// of too many are left out.
std::vector<HeroCommentInfo> InOrder(std::vector<HeroCommentInfo> comments, std::int64_t now);

}  // namespace lordward
