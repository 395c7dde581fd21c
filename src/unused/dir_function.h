#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace lordward {

// Whole folders. A missing source is only logged; other errors reach the caller.
class DirFunction {
  public:
    // From the first argument such as "project-NAME"; "test" without one.
    static std::string projectName(const std::vector<std::string>& arguments);

    // Empties the folder, which stays.
    static void DeleteFolder(const std::filesystem::path& dir);
    // A file that is there already is an error.
    static void CopyDirectory(const std::filesystem::path& source, const std::filesystem::path& destination);
    // Makes all folders, but copies only over files that are there already.
    static void NewCopyDirectory(const std::filesystem::path& source,
                                 const std::filesystem::path& destination);
};

}  // namespace lordward
