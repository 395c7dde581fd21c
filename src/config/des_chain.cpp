#include "config/des_chain.h"

// The library's newer interface knows single DES no more, and triple DES takes three times as long.
#define OPENSSL_SUPPRESS_DEPRECATED
#include <openssl/des.h>

#include <algorithm>
#include <stdexcept>

namespace lordward {
namespace {

DES_cblock keyText = {'w', 'K', '4', 'm', 'T', 'q', '9', 'z'};
constexpr std::array<unsigned char, 8> startText = {'p', 'R', '7', 'x', 'L', 'd', '2', 'v'};

}  // namespace

DesChain::DesChain(Direction direction)
    : direction_(direction), key_(std::make_unique<DES_ks>()), chain_(startText) {
    DES_set_key_unchecked(&keyText, key_.get());
}

DesChain::~DesChain() = default;

void DesChain::Turn(std::size_t size, std::string& result) {
    const std::size_t before = result.size();
    result.resize(before + size);
    DES_ncbc_encrypt(reinterpret_cast<const unsigned char*>(waiting_.data()),
                     reinterpret_cast<unsigned char*>(result.data() + before), static_cast<long>(size),
                     key_.get(), reinterpret_cast<DES_cblock*>(chain_.data()),
                     direction_ == Encipher ? DES_ENCRYPT : DES_DECRYPT);
    waiting_.erase(0, size);
}

void DesChain::Update(std::string_view bytes, std::string& result) {
    waiting_ += bytes;
    std::size_t whole = waiting_.size() / blockSize * blockSize;
    // The last block holds the padding: it waits for Finish.
    if (direction_ == Decipher && whole == waiting_.size() && whole > 0) whole -= blockSize;
    Turn(whole, result);
}

void DesChain::Finish(std::string& result) {
    if (direction_ == Encipher) {
        const std::size_t padding = blockSize - waiting_.size();
        waiting_.append(padding, static_cast<char>(padding));
        return Turn(blockSize, result);
    }
    if (waiting_.size() != blockSize) throw std::runtime_error("the enciphered text is cut short");
    Turn(blockSize, result);
    const auto padding = static_cast<std::size_t>(result.back());
    if (padding < 1 || padding > blockSize ||
        !std::all_of(result.end() - padding, result.end(), [&](char c) { return c == result.back(); })) {
        throw std::runtime_error("the enciphered text is damaged");
    }
    result.resize(result.size() - padding);
}

}  // namespace lordward
