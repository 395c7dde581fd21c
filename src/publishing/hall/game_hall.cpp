#include "publishing/hall/game_hall.h"

#include <cctype>

#include "foundation/number_text.h"
#include "net/platform_meta_data.h"
#include "publishing/hall/hall_connection.h"
#include "publishing/hall/stand_in_hall.h"

namespace lordward {

namespace {

// Whether a name in the text begins at this place: "id" does in "id=", but not in "appid=".
bool IsNamed(const std::string& word, std::size_t at) {
    return at == 0 || !std::isalpha(static_cast<unsigned char>(word[at - 1]));
}

int DigitsOf(const std::string& word) {
    std::string digits;
    for (const char c : word) {
        if (std::isdigit(static_cast<unsigned char>(c))) digits += c;
    }
    return ParseInteger<int>(digits).value_or(0);
}

}  // namespace

HallArguments HallArguments::Read(const std::vector<std::string>& words) {
    HallArguments read;
    for (const std::string& word : words) {
        const std::size_t id = word.find("id=");
        // The key's letters may look like another argument, so it is read first.
        if (word.starts_with("key=")) {
            read.key = word.substr(4);
        } else if (const auto pfKey = word.find("pfkey="); pfKey != word.npos) {
            read.pfKey = word.substr(pfKey + 6);
        } else if (id != word.npos && IsNamed(word, id)) {
            read.openId = word.substr(id + 3);
        } else if (word.find("port") != word.npos && DigitsOf(word) > 0) {
            read.port = DigitsOf(word);
        }
    }
    return read;
}

std::unique_ptr<GameHall> GameHall::Make() {
    if (PlatformMetaData::Instance().hallUrl.empty()) return std::make_unique<StandInHall>();
    return std::make_unique<HallConnection>();
}

}  // namespace lordward
