// What the connection asks of the layers above it. Those layers set these functions at start-up; until then
// the defaults below answer, so that the connection runs without an interface.
#pragma once

#include <cstdint>
#include <string>

#include "foundation/system_delegate.h"
#include "net/platform_meta_data.h"

namespace lordward {

struct NetHooks {
    using VoidDelegate = SystemDelegate::VoidDelegate;

    // The interface: a short tip, and a dialog titled "notice" with two buttons, each of which may do
    // nothing.
    void (*showTip)(const std::string& text) = [](const std::string&) {};
    void (*showConfirm)(VoidDelegate confirm, VoidDelegate close,
                        const std::string& text) = [](VoidDelegate, VoidDelegate, const std::string&) {};
    // The wait mask shows while it was added more often than removed.
    void (*addWaitMask)() = [] {};
    void (*removeWaitMask)() = [] {};
    void (*showNotices)() = [] {};
    void (*muteMusic)(bool mute) = [](bool) {};
    void (*muteSound)(bool mute) = [](bool) {};

    // The data of the logged-in player.
    std::string (*playerId)() = [] { return std::string(); };
    std::int64_t (*nextResetTime)() = [] { return std::int64_t{0}; };
    // The player's online time, as the server has counted it. Called on the connection's thread: store it
    // atomically.
    void (*setOnlineTime)(std::int64_t seconds) = [](std::int64_t) {};
    // Adds the real seconds of each frame to the player's online time.
    void (*addOnlineTime)(float seconds) = [](float) {};
    // Asks the server for the marquee messages of a new day.
    void (*getOtherMarquee)() = [] {};

    // The publishing edition: its number in requests, the name of its channel, and whether it is one for PCs.
    int (*storeValue)() = [] { return 2; };
    std::string (*channelName)() = [] { return PlatformMetaData::Instance().buildConfig.channelName; };
    bool (*isPc)() = [] { return false; };
    bool (*isGameHall)() = [] { return false; };
    // The balancer's address that the edition has found; empty when the build record's is used.
    std::string (*balancerHost)() = [] { return std::string(); };

    // Three ways out: back to the login screen; out of the publishing kit as well, where the edition asks for
    // that; and out of the program.
    void (*logout)() = [] {};
    void (*logoutOfKit)() = [] {};
    void (*quitGame)() = [] {};

    // An identifier that only this installation has.
    std::string (*uniqueId)() = [] { return std::string(); };
};

inline NetHooks netHooks;

// Sets the functions through which the layers below ask this one. Start-up does this first.
void FillHooksOfLowerLayers();

}  // namespace lordward
