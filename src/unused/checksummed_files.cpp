/*
 * Computes CRC-32 checksums with zlib, and reads and writes whole files in memory, scrambled if
 * wanted. A Crc32 carries its sum from one Update to the next, while the static functions begin
 * with a fresh one. A file must be read with the same flag it was written with, as nothing in it
 * tells whether it is scrambled.
 */
#include "unused/checksummed_files.h"

#include <zlib.h>

#include <fstream>
#include <iterator>
#include <stdexcept>

#include "engine/core/log.h"

namespace lordward::PN::v1 {
namespace {

std::string ReadAll(std::istream& stream) { return {std::istreambuf_iterator<char>(stream), {}}; }

}  // namespace

void Crc32::Update(int byte) {
    // Only the low 8 bits count: 0x141 has the same effect as 0x41.
    char c = static_cast<char>(byte);
    Update(std::string_view(&c, 1));
}

void Crc32::Update(std::string_view bytes) {
    // zlib continues from the sum so far, so "a" and then "b" give the same as "ab" at once.
    Value = static_cast<std::uint32_t>(
        crc32_z(Value, reinterpret_cast<const unsigned char*>(bytes.data()), bytes.size()));
}

std::uint32_t Crc32::GetStreamCRC32(std::istream& stream) {
    if (!stream) throw std::invalid_argument("stream is not readable.");
    stream.seekg(0);
    Crc32 checksum;
    checksum.Update(ReadAll(stream));
    stream.clear();
    stream.seekg(0);
    return checksum.Value;
}

std::uint32_t Crc32::GetFileCRC32(const std::filesystem::path& path) {
    std::ifstream file(path, std::ios::binary);
    // If the file can't be opened, the stream has failed and this throws std::invalid_argument.
    return GetStreamCRC32(file);
}

std::string& ByteArrEncryptDecrypt::EncryptBytes(std::string& bytes) {
    constexpr unsigned char key[] = {0x35, 0xC2, 0x1E, 0x97, 0x6A, 0xD1, 0x08, 0xF4, 0x5B,
                                     0xA3, 0x7C, 0x2F, 0xE6, 0x49, 0x90, 0x1D, 0xB8, 0x63,
                                     0xCE, 0x04, 0x7F, 0xAA, 0x31, 0xD9, 0x56, 0x8B};
    // XOR changes the bytes in place and keeps their number. The key of 26 bytes repeats, so byte
    // 26 meets key[0] again.
    for (std::size_t i = 0; i < bytes.size(); ++i)
        bytes[i] = static_cast<char>(bytes[i] ^ key[i % sizeof key]);
    return bytes;
}

std::optional<std::string> FileReadWrite::ReadAllBytes(const std::filesystem::path& path, bool isDecrypt) {
    std::ifstream file(path, std::ios::binary);
    if (!file) return {};
    std::string bytes = ReadAll(file);
    return isDecrypt ? ByteArrEncryptDecrypt::DecrypteBytes(bytes) : bytes;
}

void FileReadWrite::WriteAllBytes(const std::filesystem::path& path, std::optional<std::string> bytes,
                                  bool isEncrypt) {
    try {
        // This comes before the test for bytes, so that a call without bytes deletes the file. A
        // missing file is no error here.
        std::filesystem::remove(path);
        if (path.has_parent_path()) std::filesystem::create_directories(path.parent_path());
        if (!bytes) return;
        if (isEncrypt) ByteArrEncryptDecrypt::EncryptBytes(*bytes);
        std::ofstream file(path, std::ios::binary);
        // If the file couldn't be opened, this line throws at once. The flush below brings out
        // write errors while they can still be caught and logged.
        file.exceptions(std::ios::failbit | std::ios::badbit);
        file << *bytes << std::flush;
    } catch (const std::exception& error) {
        Log::Error(error.what());
    }
}

}  // namespace lordward::PN::v1
