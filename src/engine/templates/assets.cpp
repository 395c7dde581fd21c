/*
 * Joins relative paths to one root folder, "assets" until SetAssetRoot changes it; paths made
 * earlier keep the old root.
 */
#include "engine/templates/assets.h"

namespace lordward {
namespace {

std::string& Root() {
    static std::string root = "assets";
    return root;
}

}  // namespace

std::string AssetPath(std::string_view relative) { return Root() + "/" + std::string(relative); }

void SetAssetRoot(std::string folder) { Root() = std::move(folder); }

}  // namespace lordward
