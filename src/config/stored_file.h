// The files that the client writes, in the form that they have on disk: as they are in a debug build, else
// enciphered and written as base64 text. Both classes work in pieces, so that no file is held in memory
// twice, and raise an error for whatever goes wrong.
#pragma once

#include <cstddef>
#include <deque>
#include <future>
#include <string>
#include <string_view>

#include "config/des.h"

namespace lordward {

enum class FileForm { Plain, Enciphered };

// At start-up: ends what writers have left behind in a folder that were killed at their work.
void RemoveUnfinishedFiles(const std::string& folder);

// Writes beside the old file and takes its place at Commit: at any moment the old file or the new one is
// there, whole. Without Commit the old one stays. Only its owner may read it: it can hold an account.
class StoredFileWriter {
  public:
    StoredFileWriter(const std::string& path, FileForm form);
    ~StoredFileWriter();
    StoredFileWriter(const StoredFileWriter&) = delete;
    StoredFileWriter& operator=(const StoredFileWriter&) = delete;

    void Write(std::string_view bytes);
    void Commit();

  private:
    void WriteEnciphered(std::string bytes);
    void WriteToFile(std::string_view bytes);

    std::string path_;
    std::string newPath_;
    FileForm form_;
    int file_ = -1;
    std::string plain_;  // not yet written, too short to be enciphered by itself
    DesBlock before_ = desStart;
};

class StoredFileReader {
  public:
    StoredFileReader(const std::string& path, FileForm form);
    ~StoredFileReader();
    StoredFileReader(const StoredFileReader&) = delete;
    StoredFileReader& operator=(const StoredFileReader&) = delete;

    // The next bytes, as many as there are up to a size; 0 at the end.
    std::size_t Read(char* into, std::size_t size);
    std::string ReadAll();

  private:
    std::size_t ReadFromFile(char* into, std::size_t size);
    void ReadAhead();

    FileForm form_;
    int file_ = -1;
    std::string text_;  // read but not yet deciphered, after the text of the block before it
    bool isAtEnd_ = false;
    // The next pieces. Deciphering takes longer than what the caller does with them, so several threads do
    // it.
    std::deque<std::future<std::string>> ahead_;
    std::string plain_;
    std::size_t taken_ = 0;
};

}  // namespace lordward
