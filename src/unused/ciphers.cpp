/*
 * Encrypts and decrypts strings with OpenSSL in CBC mode. Both the DES and the AES calls end in
 * RunCipher, which takes the whole input at once and throws if a step fails. RunDes builds the
 * long key that triple DES wants, and RunAes takes its key from PlatformMetaData. DESEncrypt and
 * DESDecrypt put Base64 around the raw bytes; the AES calls give and take raw bytes.
 */
#include "unused/ciphers.h"

#include <openssl/evp.h>

#include <memory>
#include <stdexcept>

#include "foundation/digests.h"
#include "net/platform_meta_data.h"

namespace lordward {
namespace {

const unsigned char* Bytes(std::string_view text) {
    return reinterpret_cast<const unsigned char*>(text.data());
}
unsigned char* Bytes(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }

std::string RunCipher(const EVP_CIPHER* cipher, std::string_view input, std::string_view key,
                      std::string_view iv, bool encrypts) {
    // OpenSSL gets bare pointers and reads as many bytes as the cipher needs, so the lengths must
    // be checked before. A null cipher, RunAes's answer to an unknown key size, ends here too.
    if (!cipher || static_cast<int>(key.size()) != EVP_CIPHER_get_key_length(cipher) ||
        static_cast<int>(iv.size()) != EVP_CIPHER_get_iv_length(cipher)) {
        throw std::runtime_error("the key or the IV of a cipher has a wrong length");
    }
    std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(),
                                                                            &EVP_CIPHER_CTX_free);
    // Padding makes the output up to one block longer. With DES, 10 bytes become 16: the update
    // writes 8, the final step another 8, and the string is then cut to their sum.
    std::string output(input.size() + EVP_MAX_BLOCK_LENGTH, '\0');
    int written = 0;
    int rest = 0;
    // The first failing step stops the chain. When decrypting, the final step checks the padding,
    // which is where a wrong key or damaged text mostly shows.
    bool isDone = EVP_CipherInit_ex(context.get(), cipher, nullptr, Bytes(key), Bytes(iv), encrypts) &&
                  EVP_CipherUpdate(context.get(), Bytes(output), &written, Bytes(input),
                                   static_cast<int>(input.size())) &&
                  EVP_CipherFinal_ex(context.get(), Bytes(output) + written, &rest);
    if (!isDone) throw std::runtime_error(encrypts ? "can't encrypt" : "can't decrypt");
    output.resize(static_cast<std::size_t>(written + rest));
    return output;
}

// Triple DES with one key is plain DES, which the library no longer offers by itself.
std::string RunDes(std::string_view input, std::string_view key, std::string_view iv, bool encrypts) {
    std::string tripleKey;
    // Triple DES encrypts, decrypts and encrypts again, so with equal keys the first two steps
    // cancel out. A key of 8 bytes gives the 24 needed; one of 7 gives 21 and is refused by
    // RunCipher.
    for (int i = 0; i < 3; ++i) tripleKey += key;
    return RunCipher(EVP_des_ede3_cbc(), input, tripleKey, iv, encrypts);
}

std::string RunAes(std::string_view input, bool encrypts) {
    // Both directions need the same IV. With another one, the first block of texts encrypted
    // earlier would come out wrong.
    constexpr std::string_view iv = "\x4c\x6f\x72\x64\x77\x61\x72\x64\x13\x57\x9b\xdf\x24\x68\xac\xe0";
    const std::string& key = PlatformMetaData::Instance().EncryptKey;
    // The length of the key chooses the kind of AES. Any other length, such as that of an empty
    // key, gives null and so an exception.
    const EVP_CIPHER* cipher = key.size() == 16   ? EVP_aes_128_cbc()
                               : key.size() == 24 ? EVP_aes_192_cbc()
                               : key.size() == 32 ? EVP_aes_256_cbc()
                                                  : nullptr;
    return RunCipher(cipher, input, key, iv, encrypts);
}

}  // namespace

std::string CryptUtility::DESEncryptHandle(std::string_view plain, std::string_view key,
                                           std::string_view iv) {
    return RunDes(plain, key, iv, true);
}

std::string CryptUtility::DESDecryptHandle(std::string_view cipher, std::string_view key,
                                           std::string_view iv) {
    return RunDes(cipher, key, iv, false);
}

std::string CryptUtility::DESEncrypt(std::string_view plain, std::string_view key, std::string_view iv) {
    return EncodeBase64(DESEncryptHandle(plain, key, iv));
}

std::string CryptUtility::DESDecrypt(std::string_view cipher, std::string_view key, std::string_view iv) {
    auto bytes = DecodeBase64(cipher);
    if (!bytes) throw std::runtime_error("the text to decrypt isn't Base64");
    return DESDecryptHandle(*bytes, key, iv);
}

std::string AESHelper::AESEncrypt(std::string_view plain) { return RunAes(plain, true); }
std::string AESHelper::AESDecrypt(std::string_view cipher) { return RunAes(cipher, false); }

}  // namespace lordward
