/*
 * Builds an index from resource paths to files on disk, and answers lookups from it. The index is
 * made at first use and again in SetFolder; files added in between are not found.
 */
#include "engine/core/packaged.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <unordered_map>
#include <vector>

#include "engine/core/checked.h"

namespace fs = std::filesystem;

namespace lordward {
namespace {

using Files = std::unordered_map<std::string, std::string>;

// Of two files with the same path, the first one counts.
void AddFolder(Files& files, const fs::path& folder) {
    // With an error code, a missing folder yields an empty walk instead of an exception.
    std::error_code missing;
    std::vector<fs::path> found;
    for (fs::recursive_directory_iterator file(folder, missing), end; file != end; file.increment(missing)) {
        if (file->is_regular_file(missing)) found.push_back(file->path());
    }
    // The order of a directory walk is unspecified. Sorting settles which file gets a shared short
    // name: of a.ogg and a.png, "a" means a.ogg.
    std::sort(found.begin(), found.end());
    for (const fs::path& file : found) {
        fs::path path = file.lexically_relative(folder);
        files.try_emplace(path.generic_string(), file.string());
        // try_emplace keeps an entry that exists, which is what lets the earlier file win.
        files.try_emplace(path.replace_extension().generic_string(), file.string());
    }
}

Files FindFiles(const std::string& folder) {
    Files files;
    // Added before the assets folder, so its files take precedence.
    if (!folder.empty()) AddFolder(files, folder);
    std::error_code unknown;
    // On Linux this link leads to the running program, so the working directory does not matter.
    AddFolder(files, fs::read_symlink("/proc/self/exe", unknown).parent_path() / "assets");
    return files;
}

Files& AllFiles() {
    static Files files = FindFiles({});
    return files;
}

}  // namespace

std::string Packaged::File(const std::string& path) {
    const std::string* file = Find(AllFiles(), path);
    return file ? *file : std::string();
}

std::vector<std::string> Packaged::FilesBelow(std::string_view folder) {
    std::vector<std::string> files;
    // The prefix is compared as plain text: without its final slash, "templates" would also match
    // "templates2/a.txt".
    for (const auto& [path, file] : AllFiles()) {
        // Each file is listed with its extension and without; only the first is taken.
        if (path.starts_with(folder) && fs::path(path).has_extension()) files.push_back(file);
    }
    std::sort(files.begin(), files.end());
    return files;
}

std::optional<std::string> Packaged::Load(const std::string& path) {
    // Opened at the end so that tellg gives the size; the position must go back to 0 before
    // reading. A path that is not in the index fails to open and gives none.
    std::ifstream file(File(path), std::ios::binary | std::ios::ate);
    if (!file) return std::nullopt;
    std::string bytes(static_cast<std::size_t>(file.tellg()), '\0');
    file.seekg(0);
    file.read(bytes.data(), static_cast<std::streamsize>(bytes.size()));
    return bytes;
}

void Packaged::SetFolder(const std::string& folder) { AllFiles() = FindFiles(folder); }

}  // namespace lordward
