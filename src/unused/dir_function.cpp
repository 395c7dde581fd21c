/*
 * Empties and copies folders with all that is below them, and finds a project name among
 * arguments. DeleteFolder and CopyDirectory do nothing but log if the folder isn't there, while
 * NewCopyDirectory throws when it can't list its source.
 */
#include "unused/dir_function.h"

#include <algorithm>

#include "foundation/qz_debug.h"

namespace lordward {

namespace fs = std::filesystem;

namespace {

bool Exists(const fs::path& dir) {
    if (fs::is_directory(dir)) return true;
    QZDebug::Log("no such dir " + dir.string());
    return false;
}

}  // namespace

std::string DirFunction::projectName(const std::vector<std::string>& arguments) {
    auto found =
        std::ranges::find_if(arguments, [](const auto& text) { return text.starts_with("project"); });
    if (found == arguments.end()) return "test";
    std::size_t dash = found->find('-');
    // "project-abc-x" gives "abc": the dashes are at 7 and 11, so 3 characters are taken. Without
    // a second dash the length becomes huge, and substr stops at the end of the text.
    return dash == std::string::npos ? "" : found->substr(dash + 1, found->find('-', dash + 1) - dash - 1);
}

void DirFunction::DeleteFolder(const fs::path& dir) {
    if (!Exists(dir)) return;
    for (const auto& entry : fs::directory_iterator(dir)) fs::remove_all(entry);
}

void DirFunction::CopyDirectory(const fs::path& source, const fs::path& destination) {
    if (!Exists(source)) return;
    fs::create_directories(destination);
    for (const auto& entry : fs::directory_iterator(source)) {
        fs::path target = destination / entry.path().filename();
        // Folders are copied whatever their name; files with ".DS_Store" in theirs, which macOS
        // leaves behind, are not.
        if (entry.is_directory()) {
            CopyDirectory(entry, target);
        } else if (target.filename().string().find(".DS_Store") == std::string::npos) {
            fs::copy_file(entry, target);
        }
    }
}

void DirFunction::NewCopyDirectory(const fs::path& source, const fs::path& destination) {
    fs::create_directories(destination);
    for (const auto& entry : fs::directory_iterator(source)) {
        fs::path target = destination / entry.path().filename();
        if (entry.is_directory()) {
            NewCopyDirectory(entry, target);
        } else if (fs::exists(target)) {
            // The target exists here, and without this option copy_file would throw.
            fs::copy_file(entry, target, fs::copy_options::overwrite_existing);
        }
    }
}

}  // namespace lordward
