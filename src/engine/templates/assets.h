// Where the packaged files lie.
#pragma once

#include <string>
#include <string_view>

namespace lordward {

// The path of a packaged file: AssetPath("templates/styles.xml").
std::string AssetPath(std::string_view relative);
void SetAssetRoot(std::string folder);

}  // namespace lordward
