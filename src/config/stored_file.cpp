#include "config/stored_file.h"

#include <fcntl.h>
#include <signal.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <charconv>
#include <cstring>
#include <filesystem>
#include <stdexcept>
#include <system_error>
#include <vector>

#include "foundation/digests.h"

namespace fs = std::filesystem;

namespace lordward {
namespace {

// Bytes that give whole cipher blocks as well as whole groups of base64 text, and the length of that text.
constexpr std::size_t wholeBytes = 24;
constexpr std::size_t wholeText = 32;
// What a piece begins with: the text of nine bytes, which end with the enciphered block before it.
constexpr std::size_t linkBytes = 9;
constexpr std::size_t linkText = 12;

constexpr std::size_t pieceSize = wholeText * 8192;
constexpr std::size_t piecesAhead = 4;

// Of a file that is being written: "VornSession.qzs.1234.new", with the number of its process.
constexpr char newEnding[] = ".new";

void AddPadding(std::string& bytes) {
    const std::size_t padding = sizeof(DesBlock) - bytes.size() % sizeof(DesBlock);
    bytes.append(padding, static_cast<char>(padding));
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

// A renamed file is safe on disk only when its folder is, too.
void SyncFolder(const fs::path& folder) {
    const int file = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (file < 0) return;
    fsync(file);
    close(file);
}

// The process in NAME.PROCESS.new; 0 for any other file.
pid_t WriterOf(const fs::path& path) {
    const std::string process = path.stem().extension();
    if (path.extension() != newEnding || process.size() < 2) return 0;
    const char* end = process.data() + process.size();
    pid_t number = 0;
    const auto [rest, error] = std::from_chars(process.data() + 1, end, number);
    return error == std::errc() && rest == end ? number : 0;
}

// Another client may share the folder. This one writes nothing yet.
bool IsWriting(pid_t process) { return process != getpid() && (kill(process, 0) == 0 || errno != ESRCH); }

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

StoredFileWriter::StoredFileWriter(const std::string& path, FileForm form)
    : path_(path), newPath_(path + "." + std::to_string(getpid()) + newEnding), form_(form) {
    fs::create_directories(fs::path(path).parent_path());
    file_ = open(newPath_.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    if (file_ < 0) FailWithFile(newPath_);
}

StoredFileWriter::~StoredFileWriter() {
    if (file_ < 0) return;
    close(file_);
    unlink(newPath_.c_str());
}

void StoredFileWriter::Write(std::string_view bytes) {
    if (form_ == FileForm::Plain) return WriteToFile(bytes);
    while (!bytes.empty()) {
        const std::string_view piece = bytes.substr(0, pieceSize);
        bytes.remove_prefix(piece.size());
        plain_ += piece;
        const std::size_t whole = plain_.size() / wholeBytes * wholeBytes;
        WriteEnciphered(plain_.substr(0, whole));
        plain_.erase(0, whole);
    }
}

void StoredFileWriter::Commit() {
    if (form_ == FileForm::Enciphered) {
        AddPadding(plain_);
        WriteEnciphered(plain_);
    }
    if (fsync(file_) != 0) FailWithFile(newPath_);
    if (rename(newPath_.c_str(), path_.c_str()) != 0) FailWithFile(path_);
    close(file_);
    file_ = -1;
    SyncFolder(fs::path(path_).parent_path());
}

void StoredFileWriter::WriteEnciphered(std::string bytes) {
    EncipherDes(bytes, before_);
    WriteToFile(EncodeBase64(bytes));
}

void StoredFileWriter::WriteToFile(std::string_view bytes) {
    while (!bytes.empty()) {
        const ssize_t written = write(file_, bytes.data(), bytes.size());
        if (written < 0 && errno != EINTR) FailWithFile(newPath_);
        if (written > 0) bytes.remove_prefix(written);
    }
}

StoredFileReader::StoredFileReader(const std::string& path, FileForm form)
    : form_(form), text_(EncodeBase64(' ' + std::string(desStart.begin(), desStart.end()))) {
    file_ = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (file_ < 0) FailWithFile(path);
}

StoredFileReader::~StoredFileReader() { close(file_); }

std::size_t StoredFileReader::Read(char* into, std::size_t size) {
    if (form_ == FileForm::Plain) return ReadFromFile(into, size);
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
        // The last block holds the padding, so one always waits for the end.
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
