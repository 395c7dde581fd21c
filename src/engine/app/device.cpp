/*
 * Asks the system for its network interfaces, and passes wishes about the screen on to SDL and the
 * current window.
 */
#include "engine/app/device.h"

#include <SDL.h>
#include <ifaddrs.h>
#include <net/if.h>

#include "engine/graphics/window.h"

namespace lordward {

bool Device::HasNetwork() {
    ifaddrs* interfaces = nullptr;
    // When the system can't tell, the machine counts as connected.
    if (getifaddrs(&interfaces) != 0) return true;
    bool found = false;
    for (const ifaddrs* each = interfaces; each; each = each->ifa_next) {
        // An interface counts if it has an address, is running and isn't the loopback.
        found =
            found || (each->ifa_addr && (each->ifa_flags & IFF_RUNNING) && !(each->ifa_flags & IFF_LOOPBACK));
    }
    freeifaddrs(interfaces);
    return found;
}

void Device::LetScreenSleep(bool on) { on ? SDL_EnableScreenSaver() : SDL_DisableScreenSaver(); }

void Device::SetFullScreen(bool on) {
    if (!Window::Current()) return;
    if (on) {
        // The size that the window has when it leaves the full screen.
        Window::Current()->Resize(1440, 810);
        Window::Current()->FitToDisplay();
    }
    Window::Current()->SetFullScreen(on);
}

}  // namespace lordward
