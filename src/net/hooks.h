// What the connection asks of the layers above it. They fill these in at start-up; until then the defaults
// below answer, so that the connection runs without an interface.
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
    // The wait mask is there while more was added than removed.
    void (*addWaitMask)() = [] {};
    void (*removeWaitMask)() = [] {};
    void (*showNotices)() = [] {};
    void (*muteMusic)(bool mute) = [](bool) {};
    void (*muteSound)(bool mute) = [](bool) {};

    // The logged-in player.
    std::string (*playerId)() = [] { return std::string(); };
    std::int64_t (*nextResetTime)() = [] { return std::int64_t{0}; };
    // Seconds that the server counted. Called on the connection's thread: write them atomically.
    void (*setOnlineTime)(std::int64_t seconds) = [](std::int64_t) {};
    // Real seconds of each frame.
    void (*addOnlineTime)(float seconds) = [](float) {};
    // Asks the server for the marquee messages of a new day.
    void (*getOtherMarquee)() = [] {};

    // The publishing edition.
    int (*storeValue)() = [] { return 2; };
    std::string (*channelName)() = [] { return PlatformMetaData::Instance().buildConfig.channelName; };
    bool (*isPc)() = [] { return false; };
    bool (*isGameHall)() = [] { return false; };
    // The address that the edition found for the balancer; empty when the build record's serves.
    std::string (*balancerHost)() = [] { return std::string(); };

    // Back to the login screen; out of the publishing kit as well, where the edition asks for that; and out
    // of the program.
    void (*logout)() = [] {};
    void (*logoutOfKit)() = [] {};
    void (*quitGame)() = [] {};

    // The installation's own identifier.
    std::string (*uniqueId)() = [] { return std::string(); };
};

inline NetHooks netHooks;

// Gives the layers below what they ask of this one. The first thing that start-up does.
void FillHooksOfLowerLayers();

}  // namespace lordward
