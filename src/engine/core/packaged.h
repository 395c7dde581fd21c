// The resources that come with the program: templates, tables, sounds, texts. Each is a file that is found by
// its path without extension:
//
//     std::optional<std::string> bytes = Packaged::Load("Config/GameConfigItem");
//     std::string file = Packaged::File("Audio/main_city");  // ".../assets/Audio/main_city.ogg"
//
// A path may also name the extension, where two files differ only in that. The folder that --assets names
// comes first, then the folder "assets" beside the program, which holds what the build made (the encoded
// tables).
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace lordward {

class Packaged {
  public:
    // The bytes of a resource; none when it is missing.
    static std::optional<std::string> Load(const std::string& path);
    // Where a resource lies; empty when it is missing.
    static std::string File(const std::string& path);
    // All files whose paths begin with a folder: "templates/".
    static std::vector<std::string> FilesBelow(std::string_view folder);

    // Names the first folder, and looks for all files anew.
    static void SetFolder(const std::string& folder);
};

}  // namespace lordward
