// ZIP archives of whole folders.
#pragma once

#include <filesystem>
#include <string>

#include "engine/core/routine.h"
#include "foundation/system_delegate.h"

namespace lordward {

class FileZipCompress {
  public:
    // Packs every file below a folder into "data.zip"; without any file there is no archive.
    static void PackFiles(const std::filesystem::path& outPath, const std::filesystem::path& directory);
};

class FileZipUnZip {
  public:
    // Packs a folder with its empty folders.
    static void PackFiles(const std::filesystem::path& filename, const std::filesystem::path& directory);

    // Unpacks an archive over what is in the folder, and tells after each file how many are written and how
    // many entries there are. Entries that lead out of the folder are skipped.
    static bool UnpackFiles(std::string_view bytes, const std::filesystem::path& directory,
                            const SystemDelegate::DoubleIntDelegate& fileFinishDel);
    // Empties the folder first, writes one file in every second frame and leaves ".manifest" files out.
    static Routine UnpackFilesAsync(std::string bytes, std::filesystem::path directory,
                                    SystemDelegate::DoubleIntDelegate fileFinishDel);
};

}  // namespace lordward
