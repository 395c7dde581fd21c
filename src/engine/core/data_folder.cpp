/*
 * Holds one changeable path, worked out from the user's environment at first use.
 */
#include "engine/core/data_folder.h"

#include <cstdlib>

namespace lordward {
namespace {

std::string UserFolder() {
    // A variable that is set but empty counts as unset; without HOME the path starts at the
    // working directory.
    if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data)
        return std::string(data) + "/lordward";
    const char* home = std::getenv("HOME");
    return std::string(home ? home : ".") + "/.local/share/lordward";
}

std::string& Current() {
    static std::string path = UserFolder();
    return path;
}

}  // namespace

const std::string& DataFolder::Path() { return Current(); }

void DataFolder::Set(const std::string& path) { Current() = path; }

}  // namespace lordward
