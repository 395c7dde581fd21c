/*
 * Wraps OpenSSL's one-shot digest and block Base64 calls for strings that hold bytes. The Base64
 * functions size their buffer for whole blocks first and cut it to the real length afterwards.
 */
#include "foundation/digests.h"

#include <openssl/evp.h>

#include <stdexcept>

namespace lordward {
namespace {

const unsigned char* Bytes(std::string_view text) {
    return reinterpret_cast<const unsigned char*>(text.data());
}
unsigned char* Bytes(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }

}  // namespace

std::string Md5Sum::Encode(std::string_view bytes) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    if (!EVP_Digest(bytes.data(), bytes.size(), digest, &size, EVP_md5(), nullptr)) {
        throw std::runtime_error("can't compute an MD5 digest");
    }
    std::string text;
    for (unsigned i = 0; i < size; ++i) {
        constexpr char digits[] = "0123456789abcdef";
        text += digits[digest[i] >> 4];
        text += digits[digest[i] & 15];
    }
    return text;
}

std::string EncodeBase64(std::string_view bytes) {
    // Each started group of 3 bytes takes 4 characters, and EVP_EncodeBlock also writes a closing
    // zero: 2 bytes need 4 + 1. The returned size leaves the zero out.
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');
    int size = EVP_EncodeBlock(Bytes(text), Bytes(bytes), static_cast<int>(bytes.size()));
    text.resize(static_cast<std::size_t>(size));
    return text;
}

std::optional<std::string> DecodeBase64(std::string_view text) {
    std::size_t padding = text.size() - std::min(text.find('='), text.size());
    // EVP_DecodeBlock skips whitespace at the ends, so it is refused here beforehand.
    bool isWhole =
        text.size() % 4 == 0 && padding <= 2 && text.find_first_of(" \t\r\n") == std::string_view::npos;
    if (!isWhole) return {};
    std::string bytes(text.size() / 4 * 3, '\0');
    int size = EVP_DecodeBlock(Bytes(bytes), Bytes(text), static_cast<int>(text.size()));
    if (size < 0) return {};
    // The decoder counts padding as zero bytes: "YWI=" gives 3 bytes, of which one is dropped.
    bytes.resize(bytes.size() - padding);
    return bytes;
}

}  // namespace lordward
