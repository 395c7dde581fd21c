// Checksums of files, and files whose bytes are scrambled.
#pragma once

#include <cstdint>
#include <filesystem>
#include <iosfwd>
#include <optional>
#include <string>
#include <string_view>

namespace lordward::PN::v1 {

// The checksum of all bytes given so far.
class Crc32 {
  public:
    std::uint32_t Value = 0;

    void Reset() { Value = 0; }
    void Update(int byte);
    void Update(std::string_view bytes);

    // Reads the whole stream and leaves it at its start.
    static std::uint32_t GetStreamCRC32(std::istream& stream);
    static std::uint32_t GetFileCRC32(const std::filesystem::path& path);
};

// Scrambling twice gives the bytes back.
class ByteArrEncryptDecrypt {
  public:
    static std::string& EncryptBytes(std::string& bytes);
    static std::string& DecrypteBytes(std::string& bytes) { return EncryptBytes(bytes); }
};

class FileReadWrite {
  public:
    // None when there is no such file.
    static std::optional<std::string> ReadAllBytes(const std::filesystem::path& path, bool isDecrypt);
    // Replaces the file and makes its folder; without bytes it only deletes the file.
    static void WriteAllBytes(const std::filesystem::path& path, std::optional<std::string> bytes,
                              bool isEncrypt);
};

}  // namespace lordward::PN::v1
