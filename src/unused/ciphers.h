// Ciphers. Bytes are held in strings.
#pragma once

#include <string>
#include <string_view>

namespace lordward {

// DES in CBC mode; key and IV have 8 bytes. What can't be done raises an error.
class CryptUtility {
  public:
    // The cipher text in Base64.
    static std::string DESEncrypt(std::string_view plain, std::string_view key, std::string_view iv);
    static std::string DESDecrypt(std::string_view cipher, std::string_view key, std::string_view iv);
    // The raw cipher text.
    static std::string DESEncryptHandle(std::string_view plain, std::string_view key, std::string_view iv);
    static std::string DESDecryptHandle(std::string_view cipher, std::string_view key, std::string_view iv);
};

// AES in CBC mode with the key of the build record.
class AESHelper {
  public:
    static std::string AESEncrypt(std::string_view plain);
    static std::string AESDecrypt(std::string_view cipher);
};

}  // namespace lordward
