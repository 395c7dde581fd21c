#include "config/des.h"

// The library's newer interface no longer knows single DES, and triple DES takes three times as long.
#define OPENSSL_SUPPRESS_DEPRECATED
#include <openssl/des.h>

namespace lordward {
namespace {

DES_key_schedule MakeKey() {
    const_DES_cblock text = {'w', 'K', '4', 'm', 'T', 'q', '9', 'z'};
    DES_key_schedule key;
    DES_set_key_unchecked(&text, &key);
    return key;
}

void Turn(std::string& text, DesBlock& before, int direction) {
    static DES_key_schedule key = MakeKey();
    auto* bytes = reinterpret_cast<unsigned char*>(text.data());
    DES_ncbc_encrypt(bytes, bytes, static_cast<long>(text.size()), &key,
                     reinterpret_cast<DES_cblock*>(before.data()), direction);
}

}  // namespace

void EncipherDes(std::string& text, DesBlock& before) { Turn(text, before, DES_ENCRYPT); }
void DecipherDes(std::string& text, DesBlock& before) { Turn(text, before, DES_DECRYPT); }

}  // namespace lordward
