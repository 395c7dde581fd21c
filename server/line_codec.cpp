/*
 * Turns a text into one line and back: EncodeLine packs it with gzip and writes the result in
 * base64, and DecodeLine undoes the two steps in reverse order. ToHex gives raw bytes a readable
 * form, which is how Md5 and RandomHex get their digits. Nothing is kept between calls, and a
 * damaged line ends in std::runtime_error.
 */
#include "server/line_codec.h"

#include <openssl/evp.h>
#include <openssl/rand.h>
#include <zlib.h>

#include <memory>
#include <stdexcept>

namespace lordward::server {
namespace {

// zlib takes 16 on top of the window bits as a wish for gzip's header and checksum instead of its
// own, so packing and unpacking must use the same value.
constexpr int gzip = 16 + MAX_WBITS;

Bytef* Bytes(const char* text) { return reinterpret_cast<Bytef*>(const_cast<char*>(text)); }

std::string Gzip(std::string_view text) {
    z_stream stream{};
    if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, gzip, 8, Z_DEFAULT_STRATEGY) != Z_OK) {
        throw std::runtime_error("can't compress");
    }
    // deflateBound gives the largest size that the result can have, so a single call with Z_FINISH
    // is enough.
    std::string packed(deflateBound(&stream, text.size()), '\0');
    stream.next_in = Bytes(text.data());
    stream.avail_in = text.size();
    stream.next_out = Bytes(packed.data());
    stream.avail_out = packed.size();
    deflate(&stream, Z_FINISH);
    packed.resize(stream.total_out);
    deflateEnd(&stream);
    return packed;
}

std::string Gunzip(std::string_view packed) {
    z_stream stream{};
    if (inflateInit2(&stream, gzip) != Z_OK) throw std::runtime_error("can't decompress");
    std::unique_ptr<z_stream, int (*)(z_stream*)> end(&stream, inflateEnd);
    stream.next_in = Bytes(packed.data());
    stream.avail_in = packed.size();

    std::string text;
    char chunk[16384];
    // Only the stream's own end stops the loop. A line that was cut short makes inflate return
    // Z_BUF_ERROR, which throws.
    for (int state = Z_OK; state != Z_STREAM_END;) {
        stream.next_out = Bytes(chunk);
        stream.avail_out = sizeof chunk;
        state = inflate(&stream, Z_NO_FLUSH);
        if (state != Z_OK && state != Z_STREAM_END) throw std::runtime_error("damaged gzip data");
        text.append(chunk, sizeof chunk - stream.avail_out);
        // Checked after each chunk, so a short line that unpacks to a huge text stops at most one
        // chunk past the limit.
        if (text.size() > longestText) throw std::runtime_error("text too long");
    }
    return text;
}

}  // namespace

std::string EncodeLine(std::string_view text) { return ToBase64(Gzip(text)); }

std::string ToBase64(std::string_view bytes) {
    // Every 3 bytes, or what is left of them, give 4 digits: 4 bytes need 4 * (6 / 3) + 1 = 9
    // places, of which 8 remain.
    std::string text(4 * ((bytes.size() + 2) / 3) + 1, '\0');  // one more for the encoder's closing zero
    text.resize(EVP_EncodeBlock(Bytes(text.data()), Bytes(bytes.data()), bytes.size()));
    return text;
}

std::string DecodeLine(std::string_view line) {
    std::string packed(line.size() / 4 * 3 + 3, '\0');
    const int size = EVP_DecodeBlock(Bytes(packed.data()), Bytes(line.data()), line.size());
    if (size <= 0) throw std::runtime_error("damaged base64 text");
    packed.resize(size);  // padding leaves up to two zeros behind the gzip data, where they do no harm
    return Gunzip(packed);
}

std::string ToHex(std::string_view bytes) {
    static constexpr char digits[] = "0123456789abcdef";
    std::string text;
    // The bytes must be unsigned: a negative char would give a negative index into the digits.
    for (const unsigned char byte : bytes) {
        text += digits[byte >> 4];
        text += digits[byte & 15];
    }
    return text;
}

std::string RandomHex(std::size_t size) {
    std::string bytes(size, '\0');
    if (RAND_bytes(Bytes(bytes.data()), size) != 1) throw std::runtime_error("no random numbers");
    return ToHex(bytes);
}

std::string Md5(std::string_view bytes) {
    std::string digest(EVP_MAX_MD_SIZE, '\0');
    unsigned size = 0;
    EVP_Digest(bytes.data(), bytes.size(), Bytes(digest.data()), &size, EVP_md5(), nullptr);
    digest.resize(size);
    return ToHex(digest);
}

}  // namespace lordward::server
