/*
 * Packs folders into ZIP archives and unpacks archives held in memory, by way of libzip. Both ways
 * of packing go through Pack, which collects the entries folder by folder and has them written
 * when the archive is closed. Both ways of unpacking go through Reader, which opens the bytes once
 * and then writes one entry per call. Errors passed to Fail are thrown, and files unpacked until
 * then stay on the disk.
 */
#include "unused/archive.h"

#include <zip.h>

#include <fstream>
#include <memory>
#include <stdexcept>
#include <vector>

#include "foundation/qz_debug.h"
#include "unused/dir_function.h"

namespace lordward {
namespace {

namespace fs = std::filesystem;

[[noreturn]] void Fail(const std::string& what) { throw std::runtime_error("ZIP archive: " + what); }

// Frees an archive without writing it. An exception in the middle of packing thus leaves the file
// on the disk as it was.
struct Discard {
    void operator()(zip_t* archive) const { zip_discard(archive); }
};
using Archive = std::unique_ptr<zip_t, Discard>;

// Adds what is in a folder, files before folders.
void AddFolder(zip_t* archive, const fs::path& folder, const std::string& prefix, bool withFolders) {
    std::vector<fs::path> folders;
    for (const auto& entry : fs::directory_iterator(folder)) {
        if (entry.is_directory()) {
            folders.push_back(entry.path());
            continue;
        }
        std::string name = prefix + entry.path().filename().string();
        // This only notes the path: libzip reads the file when the archive is closed, so it must
        // still be there then. 0 and -1 stand for the whole file.
        zip_source_t* source = zip_source_file(archive, entry.path().c_str(), 0, -1);
        if (!source || zip_file_add(archive, name.c_str(), source, ZIP_FL_ENC_UTF_8) < 0) {
            // The archive takes over the source only if adding succeeds, so after a failure it is
            // freed here. Null is allowed.
            zip_source_free(source);
            Fail(zip_strerror(archive));
        }
    }
    for (const fs::path& path : folders) {
        // The slash marks a folder entry and also makes the prefix for what is below: "a/" and
        // then "b/" lead to "a/b/c.txt".
        std::string name = prefix + path.filename().string() + "/";
        // Without folder entries a folder shows only in the names of its files, so an empty one is
        // lost.
        if (withFolders) zip_dir_add(archive, name.c_str(), ZIP_FL_ENC_UTF_8);
        AddFolder(archive, path, name, withFolders);
    }
}

void Pack(const fs::path& file, const fs::path& folder, bool withFolders) {
    int error = 0;
    Archive archive(zip_open(file.c_str(), ZIP_CREATE | ZIP_TRUNCATE, &error));
    if (!archive) Fail("can't create " + file.string());
    AddFolder(archive.get(), folder, "", withFolders);
    // Here the archive is really written. After a failure it is still open, and Discard frees it;
    // after a success libzip has freed it, so release() must keep Discard from doing so again.
    if (zip_close(archive.get()) < 0) Fail(zip_strerror(archive.get()));
    archive.release();
}

// An archive in memory, which must stay as long as this.
class Reader {
  public:
    explicit Reader(std::string_view bytes) {
        zip_error_t error;
        zip_error_init(&error);
        // The 0 tells libzip not to free the buffer, which belongs to the caller.
        zip_source_t* source = zip_source_buffer_create(bytes.data(), bytes.size(), 0, &error);
        archive_.reset(source ? zip_open_from_source(source, ZIP_RDONLY, &error) : nullptr);
        if (!archive_) {
            // Only a successful opening hands the source over to the archive.
            zip_source_free(source);
            Fail("can't be read");
        }
    }

    int Count() const { return static_cast<int>(zip_get_num_entries(archive_.get(), 0)); }
    std::string Name(int index) const {
        const char* name = zip_get_name(archive_.get(), static_cast<zip_uint64_t>(index), 0);
        return name ? name : "";
    }

    // False for a folder, and for a name that leads out of the target folder.
    bool Write(int index, const fs::path& directory) const {
        // Normalizing first brings hidden steps upwards to the front: "a/../../b" becomes "../b"
        // and is refused. A folder such as "a/b/" has an empty filename. That test also catches an
        // empty name, which has no first part to compare.
        fs::path name = fs::path(Name(index)).lexically_normal();
        if (name.filename().empty() || name.is_absolute() || *name.begin() == "..") return false;
        std::unique_ptr<zip_file_t, decltype(&zip_fclose)> entry(
            zip_fopen_index(archive_.get(), static_cast<zip_uint64_t>(index), 0), &zip_fclose);
        if (!entry) Fail(zip_strerror(archive_.get()));

        fs::path path = directory / name;
        fs::create_directories(path.parent_path());
        std::ofstream file(path, std::ios::binary | std::ios::trunc);
        char buffer[4096];
        zip_int64_t size = 0;
        while ((size = zip_fread(entry.get(), buffer, sizeof buffer)) > 0) file.write(buffer, size);
        file.close();
        // The loop ends with 0 at the end of the entry and with a negative size after a failed
        // read. The file is closed before the test so that an error in the last flush counts too.
        if (size < 0 || !file) Fail("can't unpack " + name.string());
        return true;
    }

  private:
    Archive archive_;
};

}  // namespace

void FileZipCompress::PackFiles(const fs::path& outPath, const fs::path& directory) {
    Pack(outPath / "data.zip", directory, false);
}

void FileZipUnZip::PackFiles(const fs::path& filename, const fs::path& directory) {
    Pack(filename, directory, true);
}

bool FileZipUnZip::UnpackFiles(std::string_view bytes, const fs::path& directory,
                               const SystemDelegate::DoubleIntDelegate& fileFinishDel) {
    fs::create_directories(directory);
    Debug::Log("reading bytes ");
    Reader archive(bytes);
    int written = 0;
    for (int i = 0; i < archive.Count(); ++i) {
        if (!archive.Write(i, directory)) continue;
        if (written % 150 == 0) Debug::LogFormat("{0}/{1}", written, archive.Count());
        // The total includes entries that were skipped: with 10 entries of which 2 are folders,
        // the last call gets 8 and 10.
        fileFinishDel(++written, archive.Count());
    }
    return true;
}

// The arguments are taken by value because the routine waits between files, and Reader goes on
// pointing into the bytes during the waits.
Routine FileZipUnZip::UnpackFilesAsync(std::string bytes, fs::path directory,
                                       SystemDelegate::DoubleIntDelegate fileFinishDel) {
    if (fs::exists(directory)) DirFunction::DeleteFolder(directory);
    fs::create_directories(directory);
    Reader archive(bytes);
    std::vector<int> entries;
    for (int i = 0; i < archive.Count(); ++i) {
        // These entries are dropped beforehand so that they don't count in the total. Folders
        // among the others still do.
        if (archive.Name(i).find(".manifest") == std::string::npos) entries.push_back(i);
    }
    int written = 0;
    for (int entry : entries) {
        if (!archive.Write(entry, directory)) continue;
        fileFinishDel(++written, static_cast<int>(entries.size()));
        co_await NextFrame();
        co_await NextFrame();
    }
}

}  // namespace lordward
