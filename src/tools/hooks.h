// What the tools ask of the layers above them, which set this function at start-up.
#pragma once

namespace lordward {

struct ToolHooks {
    // Fetches the changed tables and loads all managers, behind a progress bar.
    void (*loadModules)() = [] {};
};

inline ToolHooks toolHooks;

}  // namespace lordward
