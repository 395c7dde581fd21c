/*
 * Chooses the folders for the client's files, then finds and writes files in them. The constructor
 * probes two groups of candidates, keeps at most one of each, and puts the engine's folder last.
 * This order decides which copy GetPersistentFile returns and which folder SaveData tries first
 * for a new file.
 */
#include "unused/qz_android_file_utility.h"

#include <algorithm>
#include <fstream>

#include "foundation/guid.h"
#include "foundation/qz_debug.h"

namespace lordward {

namespace fs = std::filesystem;

namespace {

// The folder, made when its parent is there; false when it can't be used.
bool IsUsable(const fs::path& path) {
    // The filesystem calls here throw on failure, so a denied access ends in the handler below and
    // costs only this candidate.
    try {
        // The parent is the application's own folder, which is never made here; only "files"
        // inside it is.
        if (!fs::exists(path.parent_path())) return false;
        if (!fs::exists(path)) {
            Debug::Log("creating directory: " + path.string());
            fs::create_directory(path);
        }
        if (QZAndroidFileUtility::IsDirectoryWritable(path)) return true;
        Debug::LogWarning("persistent data path not writable: " + path.string());
    } catch (const fs::filesystem_error& error) {
        Debug::LogException(error);
    }
    return false;
}

bool Write(const fs::path& path, std::string_view data) {
    std::error_code error;
    fs::create_directories(path.parent_path(), error);
    std::ofstream file(path, std::ios::binary | std::ios::trunc);
    file << data;
    // Closing flushes the buffer, so the check below also sees a write that fails only then, as on
    // a full disk.
    file.close();
    if (file) return true;
    Debug::LogWarning("couldn't save data to: " + path.string());
    // A half-written file would be taken for a copy by GetPersistentFile.
    fs::remove(path, error);
    return false;
}

}  // namespace

QZAndroidFileUtility::QZAndroidFileUtility(Path root, std::string application, Path enginePath) {
    auto below = [&](const char* folder) { return root / folder / application / "files"; };
    // With root "/" and application "app", the first candidate is
    // /storage/emulated/0/Android/data/app/files.
    AddFirst({below("storage/emulated/0/Android/data"), below("data/data")});
    AddFirst({below("storage/sdcard0/Android/data"), below("storage/sdcard1/Android/data"),
              below("mnt/sdcard/Android/data")});
    // The engine's folder is taken without a probe, unless it has already been found above.
    if (!enginePath.empty() && std::ranges::find(paths_, enginePath) == paths_.end())
        paths_.push_back(enginePath);
}

void QZAndroidFileUtility::AddFirst(std::initializer_list<Path> candidates) {
    // The search stops at the first usable folder, so the candidates after it are neither probed
    // nor created.
    auto found = std::ranges::find_if(candidates, IsUsable);
    if (found != candidates.end()) paths_.push_back(*found);
}

QZAndroidFileUtility::Path QZAndroidFileUtility::GetPersistentFile(const Path& relativePath) const {
    for (const Path& path : paths_) {
        if (!relativePath.empty() && fs::is_regular_file(path / relativePath)) return path / relativePath;
    }
    return {};
}

bool QZAndroidFileUtility::SaveData(const Path& relativePath, std::string_view data) const {
    Path existing = GetPersistentFile(relativePath);
    // A copy is renewed where it lies, so that no second one arises in another folder.
    if (!existing.empty() && Write(existing, data)) return true;
    for (const Path& path : paths_) {
        if (Write(path / relativePath, data)) return true;
    }
    Debug::LogWarning("couldn't save data to any persistent data path");
    return false;
}

bool QZAndroidFileUtility::IsDirectoryWritable(const Path& path) {
    Path probe = path / NewGuid();
    // The new GUID keeps the probe from hitting an existing file. The temporary stream closes at
    // the end of this statement, before the probe is removed.
    bool isWritable = fs::is_directory(path) && std::ofstream(probe).good();
    std::error_code error;
    fs::remove(probe, error);
    return isWritable;
}

}  // namespace lordward
