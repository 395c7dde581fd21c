// The files that the client writes, in the form that they have on disk: as they are in a debug build, else
// enciphered and written as base64 text.
#pragma once

#include <cstddef>
#include <deque>
#include <future>
#include <string>

#include "config/des.h"
#include "foundation/future.h"

namespace lordward {

enum class FileForm { Plain, Enciphered };

// At start-up: ends what writers have left behind in a folder that were killed at their work.
void RemoveUnfinishedFiles(const std::string& folder);

// Takes the place of the old file: at any moment that one or the new one is there, whole. Only its owner may
// read it: it can hold an account. Tells whether it was written, and logs why not; to ask waits for the disk.
Executors::Future<bool> SaveFile(const std::string& path, FileForm form, std::string bytes);

// While there is one, files are written on a thread of its own, in the order in which they were saved, and
// nobody waits who doesn't ask. Its end waits for all of them.
class SavingThread {
  public:
    SavingThread();
    ~SavingThread();
    SavingThread(const SavingThread&) = delete;
    SavingThread& operator=(const SavingThread&) = delete;
};

// Whether anything is still being written, and waiting for it.
bool IsSaving();
void FinishSaving();

// Whether there is a file to be read.
bool IsStored(const std::string& path);

// Reads what was saved last, in pieces, so that no file is held in memory twice. Raises an error for whatever
// goes wrong.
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
