// Reads and writes the client's files. A debug build writes them as they are; other builds encipher them and
// write them as base64 text.
#pragma once

#include <cstddef>
#include <deque>
#include <future>
#include <string>

#include "config/des.h"
#include "foundation/future.h"

namespace lordward {

enum class FileForm { Plain, Enciphered };

// Called at start-up: removes the unfinished files of clients that were killed while they wrote into a
// folder.
void RemoveUnfinishedFiles(const std::string& folder);

// Replaces the old file: at any moment either the old or the new one is there, whole. Only its owner may read
// the file, because it can hold an account. The result tells whether the file was written; asking for it
// waits for the disk. A failure is logged.
Executors::Future<bool> SaveFile(const std::string& path, FileForm form, std::string bytes);

// While a SavingThread exists, files are written on its thread, in the order in which they were saved, and
// only a caller who asks for the result waits. Its destructor waits for all files.
class SavingThread {
  public:
    SavingThread();
    ~SavingThread();
    SavingThread(const SavingThread&) = delete;
    SavingThread& operator=(const SavingThread&) = delete;
};

// Whether any file is still being written.
bool IsSaving();
// Waits, unless nothing is being written whose path begins like that: then the disk may take its time.
void FinishSaving(const std::string& path = {});

// Whether there is a file at this path, written or still being written.
bool IsStored(const std::string& path);

// Reads a file as it was saved last, in pieces, so that no file is held in memory twice. Raises an error for
// whatever goes wrong.
class StoredFileReader {
  public:
    StoredFileReader(const std::string& path, FileForm form);
    ~StoredFileReader();
    StoredFileReader(const StoredFileReader&) = delete;
    StoredFileReader& operator=(const StoredFileReader&) = delete;

    // Reads the next bytes, at most `size`, and tells how many they were; 0 at the end.
    std::size_t Read(char* into, std::size_t size);
    std::string ReadAll();

  private:
    std::size_t ReadFromFile(char* into, std::size_t size);
    void ReadAhead();

    FileForm form_;
    int file_ = -1;
    std::string text_;  // text that is read but not yet deciphered, after that of the block before it
    bool isAtEnd_ = false;
    // The next pieces. Deciphering them takes longer than using them, so several threads do it.
    std::deque<std::future<std::string>> ahead_;
    std::string plain_;
    std::size_t taken_ = 0;
};

}  // namespace lordward
