#include "config/stored_file.h"

#include <fcntl.h>
#include <signal.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <charconv>
#include <cstring>
#include <filesystem>
#include <memory>
#include <mutex>
#include <stdexcept>
#include <system_error>
#include <vector>

#include "engine/core/log.h"
#include "foundation/digests.h"
#include "foundation/executors.h"

namespace fs = std::filesystem;

namespace lordward {
namespace {

// The length of a text that is made of whole base64 groups and whole cipher blocks.
constexpr std::size_t wholeText = 32;
// A piece begins with the text of nine bytes, which end with the enciphered block before the piece.
constexpr std::size_t linkBytes = 9;
constexpr std::size_t linkText = 12;

constexpr std::size_t pieceSize = wholeText * 8192;
constexpr std::size_t piecesAhead = 4;

// The ending of a file that is being written: "VornSession.qzs.1234.new", with the number of the writing
// process.
constexpr char newEnding[] = ".new";

std::string Encipher(std::string bytes) {
    const std::size_t padding = sizeof(DesBlock) - bytes.size() % sizeof(DesBlock);
    bytes.append(padding, static_cast<char>(padding));
    DesBlock before = desStart;
    EncipherDes(bytes, before);
    return EncodeBase64(bytes);
}

void RemovePadding(std::string& bytes) {
    const auto padding = static_cast<std::size_t>(bytes.back());
    if (padding < 1 || padding > sizeof(DesBlock) ||
        !std::all_of(bytes.end() - padding, bytes.end(), [&](char c) { return c == bytes.back(); })) {
        throw std::runtime_error("the enciphered text is damaged");
    }
    bytes.resize(bytes.size() - padding);
}

std::string Decipher(const std::string& text, bool isLast) {
    auto bytes = DecodeBase64(text);
    if (!bytes) throw std::runtime_error("no base64 text");
    if (bytes->size() <= linkBytes || (bytes->size() - linkBytes) % sizeof(DesBlock) != 0) {
        throw std::runtime_error("the enciphered text is cut short");
    }
    DesBlock before;
    std::copy_n(bytes->begin() + 1, before.size(), before.begin());
    bytes->erase(0, linkBytes);
    DecipherDes(*bytes, before);
    if (isLast) RemovePadding(*bytes);
    return *std::move(bytes);
}

[[noreturn]] void FailWithFile(const std::string& path) {
    throw std::system_error(errno, std::generic_category(), path);
}

struct OpenFile {
    int number;
    ~OpenFile() { close(number); }
};

// A renamed file is safe on disk only when its folder has been written, too.
void SyncFolder(const fs::path& folder) {
    const OpenFile file{open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)};
    fsync(file.number);
}

// The process that writes a file NAME.PROCESS.new; 0 for any other file.
pid_t WriterOf(const fs::path& path) {
    const std::string process = path.stem().extension();
    if (path.extension() != newEnding || process.size() < 2) return 0;
    const char* end = process.data() + process.size();
    pid_t number = 0;
    const auto [rest, error] = std::from_chars(process.data() + 1, end, number);
    return error == std::errc() && rest == end ? number : 0;
}

// Whether another client is still writing. Two clients may share the folder; this one hasn't begun to write
// when this is asked.
bool IsWriting(pid_t process) { return process != getpid() && (kill(process, 0) == 0 || errno != ESRCH); }

void WriteNew(const std::string& path, std::string_view bytes) {
    const OpenFile file{open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600)};
    if (file.number < 0) FailWithFile(path);
    while (!bytes.empty()) {
        const ssize_t written = write(file.number, bytes.data(), bytes.size());
        if (written < 0 && errno != EINTR) FailWithFile(path);
        if (written > 0) bytes.remove_prefix(written);
    }
    if (fsync(file.number) != 0) FailWithFile(path);
}

struct SavedFile {
    std::string path;
    FileForm form;
    std::string bytes;
};

bool Write(const SavedFile& file) {
    const fs::path folder = fs::path(file.path).parent_path();
    const std::string newPath = file.path + "." + std::to_string(getpid()) + newEnding;
    try {
        fs::create_directories(folder);
        WriteNew(newPath, file.form == FileForm::Plain ? file.bytes : Encipher(file.bytes));
        if (rename(newPath.c_str(), file.path.c_str()) != 0) FailWithFile(file.path);
        SyncFolder(folder);
        return true;
    } catch (const std::exception& error) {
        unlink(newPath.c_str());
        Log::Error("[VornUtility] Write file fail: " + file.path + ": " + error.what());
        return false;
    }
}

std::mutex lock;
std::deque<std::shared_ptr<const SavedFile>> underWay;  // the newest file first

// Made last, so that it ends first: when the display is lost, the program ends by exit(), and the thread
// still writes what waits.
std::unique_ptr<Executors::IExecutor> disk = std::make_unique<Executors::ImmediateExecutor>();

std::shared_ptr<const SavedFile> FindUnderWay(const std::string& path) {
    std::lock_guard guard(lock);
    const auto newest = std::ranges::find(underWay, path, [](const auto& file) { return file->path; });
    return newest == underWay.end() ? nullptr : *newest;
}

}  // namespace

void RemoveUnfinishedFiles(const std::string& folder) {
    std::error_code error;
    std::vector<fs::path> left;
    for (fs::recursive_directory_iterator file(folder, error), end; file != end; file.increment(error)) {
        const pid_t process = WriterOf(file->path());
        if (process > 0 && !IsWriting(process)) left.push_back(file->path());
    }
    for (const fs::path& path : left) fs::remove(path, error);
}

Executors::Future<bool> SaveFile(const std::string& path, FileForm form, std::string bytes) {
    const auto file = std::make_shared<const SavedFile>(path, form, std::move(bytes));
    {
        std::lock_guard guard(lock);
        underWay.push_front(file);
    }
    return disk->Submit<bool>([file] {
        const bool isWritten = Write(*file);
        std::lock_guard guard(lock);
        std::erase(underWay, file);
        return isWritten;
    });
}

SavingThread::SavingThread() { disk = std::make_unique<Executors::SingleThreadExecutor>(); }
SavingThread::~SavingThread() { disk = std::make_unique<Executors::ImmediateExecutor>(); }

bool IsSaving() {
    std::lock_guard guard(lock);
    return !underWay.empty();
}

void FinishSaving(const std::string& path) {
    {
        std::lock_guard guard(lock);
        const auto isBelow = [&](const auto& file) { return file->path.starts_with(path); };
        if (std::ranges::none_of(underWay, isBelow)) return;
    }
    disk->Submit<bool>([] { return true; }).GetResult();
}

bool IsStored(const std::string& path) {
    std::error_code trouble;  // keeps the call from throwing: a name may be too long, or the folder closed
    return FindUnderWay(path) || fs::exists(path, trouble);
}

StoredFileReader::StoredFileReader(const std::string& path, FileForm form)
    : form_(form), text_(EncodeBase64(' ' + std::string(desStart.begin(), desStart.end()))) {
    if (const auto saved = FindUnderWay(path)) {
        plain_ = saved->bytes;
        isAtEnd_ = true;
        return;
    }
    file_ = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (file_ < 0) FailWithFile(path);
}

StoredFileReader::~StoredFileReader() {
    if (file_ >= 0) close(file_);
}

std::size_t StoredFileReader::Read(char* into, std::size_t size) {
    if (form_ == FileForm::Plain && file_ >= 0) return ReadFromFile(into, size);
    while (taken_ == plain_.size()) {
        ReadAhead();
        if (ahead_.empty()) return 0;
        plain_ = ahead_.front().get();
        ahead_.pop_front();
        taken_ = 0;
    }
    const std::size_t count = std::min(size, plain_.size() - taken_);
    std::memcpy(into, plain_.data() + taken_, count);
    taken_ += count;
    return count;
}

std::string StoredFileReader::ReadAll() {
    std::string all;
    std::string piece(pieceSize, '\0');
    while (const std::size_t size = Read(piece.data(), piece.size())) all.append(piece, 0, size);
    return all;
}

std::size_t StoredFileReader::ReadFromFile(char* into, std::size_t size) {
    ssize_t count;
    do {
        count = read(file_, into, size);
    } while (count < 0 && errno == EINTR);
    if (count < 0) FailWithFile("local file");
    return static_cast<std::size_t>(count);
}

void StoredFileReader::ReadAhead() {
    while (!isAtEnd_ && ahead_.size() < piecesAhead) {
        std::string read(pieceSize, '\0');
        read.resize(ReadFromFile(read.data(), read.size()));
        isAtEnd_ = read.empty();
        std::erase_if(read, [](char c) { return c == ' ' || c == '\t' || c == '\r' || c == '\n'; });
        text_ += read;
        // The last block holds the padding, so one block always waits until the file's end is known.
        if (!isAtEnd_ && text_.size() <= linkText + wholeText) continue;
        const std::size_t whole =
            isAtEnd_ ? text_.size() : linkText + (text_.size() - linkText - 1) / wholeText * wholeText;
        // A small file isn't worth a thread.
        const auto when = whole < pieceSize / 2 ? std::launch::deferred : std::launch::async;
        ahead_.push_back(std::async(when, &Decipher, text_.substr(0, whole), isAtEnd_));
        text_.erase(0, whole - linkText);
    }
}

}  // namespace lordward
