#include "config/stored_file.h"

#include <fcntl.h>
#include <openssl/evp.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstring>
#include <filesystem>
#include <stdexcept>
#include <system_error>

namespace fs = std::filesystem;

namespace lordward {
namespace {

constexpr std::size_t pieceSize = 1 << 16;

unsigned char* Bytes(char* text) { return reinterpret_cast<unsigned char*>(text); }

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

}  // namespace

StoredFileWriter::StoredFileWriter(const std::string& path, FileForm form)
    : path_(path), newPath_(path + ".new") {
    fs::create_directories(fs::path(path).parent_path());
    if (form == FileForm::Enciphered) cipher_.emplace(DesChain::Encipher);
    file_ = open(newPath_.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644);
    if (file_ < 0) FailWithFile(newPath_);
}

StoredFileWriter::~StoredFileWriter() {
    if (file_ < 0) return;
    close(file_);
    unlink(newPath_.c_str());
}

void StoredFileWriter::Write(std::string_view bytes) {
    if (!cipher_) return WriteToFile(bytes);
    while (!bytes.empty()) {
        const std::string_view piece = bytes.substr(0, pieceSize);
        cipher_->Update(piece, enciphered_);
        WriteBase64(false);
        bytes.remove_prefix(piece.size());
    }
}

void StoredFileWriter::Commit() {
    if (cipher_) {
        cipher_->Finish(enciphered_);
        WriteBase64(true);
    }
    if (fsync(file_) != 0) FailWithFile(newPath_);
    if (rename(newPath_.c_str(), path_.c_str()) != 0) FailWithFile(path_);
    close(file_);
    file_ = -1;
    SyncFolder(fs::path(path_).parent_path());
}

// Groups of three bytes become four characters; only the last group may be shorter.
void StoredFileWriter::WriteBase64(bool isLast) {
    const std::size_t size = isLast ? enciphered_.size() : enciphered_.size() / 3 * 3;
    std::string text((size + 2) / 3 * 4 + 1, '\0');
    text.resize(EVP_EncodeBlock(Bytes(text.data()), Bytes(enciphered_.data()), static_cast<int>(size)));
    enciphered_.erase(0, size);
    WriteToFile(text);
}

void StoredFileWriter::WriteToFile(std::string_view bytes) {
    while (!bytes.empty()) {
        const ssize_t written = write(file_, bytes.data(), bytes.size());
        if (written < 0 && errno != EINTR) FailWithFile(newPath_);
        if (written > 0) bytes.remove_prefix(written);
    }
}

StoredFileReader::StoredFileReader(const std::string& path, FileForm form) {
    if (form == FileForm::Enciphered) cipher_.emplace(DesChain::Decipher);
    file_ = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (file_ < 0) FailWithFile(path);
}

StoredFileReader::~StoredFileReader() { close(file_); }

std::size_t StoredFileReader::Read(char* into, std::size_t size) {
    if (!cipher_) return ReadFromFile(into, size);
    while (taken_ == plain_.size() && !ended_) DecipherNext();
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

void StoredFileReader::DecipherNext() {
    const std::size_t before = base64_.size();
    base64_.resize(before + pieceSize);
    const std::size_t read = ReadFromFile(base64_.data() + before, pieceSize);
    base64_.resize(before + read);
    std::erase_if(base64_, [](char c) { return c == ' ' || c == '\t' || c == '\r' || c == '\n'; });
    if (read == 0 && !base64_.empty()) throw std::runtime_error("the base64 text is cut short");

    const std::size_t whole = base64_.size() / 4 * 4;
    std::string enciphered(whole / 4 * 3, '\0');
    int size = EVP_DecodeBlock(Bytes(enciphered.data()), Bytes(base64_.data()), static_cast<int>(whole));
    if (size < 0) throw std::runtime_error("no base64 text");
    for (std::size_t i = whole; i > 0 && base64_[i - 1] == '='; --i) --size;
    base64_.erase(0, whole);

    enciphered.resize(static_cast<std::size_t>(size));
    plain_.clear();
    taken_ = 0;
    cipher_->Update(enciphered, plain_);
    if (read > 0) return;
    cipher_->Finish(plain_);
    ended_ = true;
}

}  // namespace lordward
