// Finds a folder for the client's files on phones, where the system may name none.
#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

namespace lordward {

class QZAndroidFileUtility {
  public:
    using Path = std::filesystem::path;

    // Looks once: under root, which is "/" on a phone, for the usual folders of an application, then at the
    // engine's own folder.
    QZAndroidFileUtility(Path root, std::string application, Path enginePath);

    const std::vector<Path>& persistentDataPaths() const { return paths_; }
    // Empty when there is none.
    Path persistentDataPath() const { return paths_.empty() ? Path() : paths_.front(); }

    // The first copy of a file; empty when there is none.
    Path GetPersistentFile(const Path& relativePath) const;
    // Writes over the file's copy or, when there is none or that fails, into the first folder that takes it.
    bool SaveData(const Path& relativePath, std::string_view data) const;

    static bool IsDirectoryWritable(const Path& path);

  private:
    void AddFirst(std::initializer_list<Path> candidates);

    std::vector<Path> paths_;
};

}  // namespace lordward
