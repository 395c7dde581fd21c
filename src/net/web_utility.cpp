/*
 * Encodes and decodes texts for web addresses, signs data for web services and opens pages in the
 * browser. The functions keep no state and don't depend on each other.
 */
#include "net/web_utility.h"

#include <SDL_misc.h>
#include <openssl/evp.h>
#include <openssl/hmac.h>

#include <cctype>

#include "foundation/digests.h"
#include "foundation/qz_debug.h"
#include "foundation/text_format.h"
#include "net/net_log.h"

namespace lordward {

std::string WebUtility::UrlEncode(std::string_view value) {
    constexpr std::string_view unreserved = "-_.!*()";
    std::string encoded;
    for (const char c : value) {
        const auto byte = static_cast<unsigned char>(c);
        if ((byte < 0x80 && std::isalnum(byte)) || unreserved.find(c) != std::string_view::npos) {
            encoded += c;
        } else {
            // Works byte by byte, so "é" in UTF-8 becomes "%C3%A9". A real plus becomes "%2B",
            // which keeps it apart from a space.
            encoded += c == ' ' ? "+" : FormatText("%{0:X2}", byte);
        }
    }
    return encoded;
}

std::string WebUtility::UrlDecode(std::string_view value) {
    std::string decoded;
    for (std::size_t i = 0; i < value.size(); ++i) {
        // A percent sign without two characters after it stays as it is: "50%" comes back
        // unchanged.
        if (value[i] == '%' && i + 2 < value.size()) {
            decoded += static_cast<char>(std::stoi(std::string(value.substr(i + 1, 2)), nullptr, 16));
            i += 2;
        } else {
            decoded += value[i] == '+' ? ' ' : value[i];
        }
    }
    return decoded;
}

std::string WebUtility::HmacSha1Sign(std::string_view secret, std::string_view strOrgData) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    HMAC(EVP_sha1(), secret.data(), static_cast<int>(secret.size()),
         reinterpret_cast<const unsigned char*>(strOrgData.data()), strOrgData.size(), digest, &size);
    // SHA-1 gives 20 bytes, so the signature has 28 characters.
    return EncodeBase64({reinterpret_cast<const char*>(digest), size});
}

bool OpenUrl(const std::string& url) {
    // The comparison is exact, so the scheme must be in lower case.
    if (!url.starts_with("https://") && !url.starts_with("http://")) {
        QZDebug::LogError("[OpenUrl] This is no web page: " + MaskSecrets(url));
        return false;
    }
    return SDL_OpenURL(url.c_str()) == 0;
}

}  // namespace lordward
