// The steps of a new player in each publishing edition, from its first start to the main screen.
#pragma once

#include <map>
#include <string>

namespace lordward {

inline const std::string readNews = "wait NotifyPanel 30\nsleep 0.5\ntap sureBtn\nsleep 0.5\n";
inline const std::string startGame = "wait startGameObj 30\nsleep 0.5\ntap startGameObj\n";
inline const std::string enterMainScreen =
    "wait enterGameBtn 60\nsleep 0.5\ntap enterGameBtn\nwait storyBtn 60\nsleep 0.5\n";

// Enters by tapping a button first: a way to log in, or the one that accepts the agreement.
inline std::string EnterBy(const std::string& button) {
    return readNews + "wait " + button + " 30\nsleep 0.5\ntap " + button + "\n" + startGame + enterMainScreen;
}

// The steps for an edition by its number (PlatformType).
inline std::string EnterEdition(int edition) {
    constexpr int hall = 11;
    static const std::map<int, std::string> ways = {
        {0, "quickGameBtn"}, {3, "wxBtn"}, {6, "phoneBtn"}, {28, "guestBtn"}};
    if (edition == hall) return readNews + enterMainScreen;
    if (const auto way = ways.find(edition); way != ways.end()) return EnterBy(way->second);
    const bool hasAgreement = edition == 1 || edition == 13 || (edition >= 15 && edition <= 25);
    return hasAgreement ? EnterBy("checkBoxBtn") : readNews + startGame + enterMainScreen;
}

}  // namespace lordward
