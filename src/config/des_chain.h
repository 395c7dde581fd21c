// DES in chaining mode with padding, in pieces of any length. The cipher of the client's local files is older
// than this program; they are enciphered against curiosity, not against an enemy.
#pragma once

#include <array>
#include <memory>
#include <string>
#include <string_view>

struct DES_ks;

namespace lordward {

class DesChain {
  public:
    enum Direction { Encipher, Decipher };
    explicit DesChain(Direction direction);
    ~DesChain();

    // Appends what the bytes give so far.
    void Update(std::string_view bytes, std::string& result);
    // Appends the rest. Deciphering raises an error when the padding is wrong.
    void Finish(std::string& result);

  private:
    static constexpr std::size_t blockSize = 8;

    void Turn(std::size_t size, std::string& result);

    Direction direction_;
    std::unique_ptr<DES_ks> key_;
    std::array<unsigned char, blockSize> chain_;
    std::string waiting_;
};

}  // namespace lordward
