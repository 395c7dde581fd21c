/*
 * Makes and checks saved passwords. A saved form is 32 digits of salt followed by 64 digits of a
 * PBKDF2 digest, so a check can take the salt from its front and repeat the same calculation.
 */
#include "server/password.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>

#include "server/line_codec.h"

namespace lordward::server {
namespace {

// The count isn't saved with the hash, so another number here would make every saved password
// fail.
constexpr int rounds = 100000;
constexpr std::size_t saltDigits = 32;

std::string Hash(const std::string& password, const std::string& salt) {
    unsigned char digest[32];
    PKCS5_PBKDF2_HMAC(password.data(), password.size(), reinterpret_cast<const unsigned char*>(salt.data()),
                      salt.size(), rounds, EVP_sha256(), sizeof digest, digest);
    return salt + ToHex({reinterpret_cast<char*>(digest), sizeof digest});
}

}  // namespace

std::string HashPassword(const std::string& password) { return Hash(password, RandomHex(saltDigits / 2)); }

bool IsPassword(const std::string& password, const std::string& hash) {
    const std::string tried = Hash(password, hash.substr(0, saltDigits));
    // Sizes are compared first, as CRYPTO_memcmp reads hash.size() bytes from both. It takes
    // equally long wherever they differ.
    return tried.size() == hash.size() && CRYPTO_memcmp(tried.data(), hash.data(), hash.size()) == 0;
}

}  // namespace lordward::server
