/*
 * Packs texts as gzip in Base64 and unpacks them again. Zip makes its output in one step, while
 * UnZip decodes the line and leaves the rest to Gunzip, which grows its buffer up to longestText.
 * Damaged input and texts that are too long end in exceptions.
 */
#include "net/zip_utility.h"

#include <zlib.h>

#include <algorithm>
#include <memory>

#include "foundation/digests.h"
#include "net/message.h"

namespace lordward {
namespace {

// Adding 16 makes zlib expect a gzip header; the largest window also accepts data packed with a
// smaller one, as Zip does.
constexpr int gzipFormat = 16 + MAX_WBITS;

Bytef* BytesOf(const char* text) { return reinterpret_cast<Bytef*>(const_cast<char*>(text)); }

std::string Gunzip(std::string_view packed) {
    z_stream stream{};
    if (inflateInit2(&stream, gzipFormat) != Z_OK) throw std::bad_alloc();
    std::unique_ptr<z_stream, int (*)(z_stream*)> end(&stream, inflateEnd);
    stream.next_in = BytesOf(packed.data());
    stream.avail_in = static_cast<uInt>(packed.size());

    // Guesses eightfold growth: 1000 packed bytes start with 8000, and 100 with the minimum of
    // 4096.
    std::string text(std::clamp<std::size_t>(packed.size() * 8, 4096, ZipUtility::longestText), '\0');
    while (true) {
        // Computed anew in each round, because resize may have moved the text.
        stream.next_out = BytesOf(text.data()) + stream.total_out;
        stream.avail_out = static_cast<uInt>(text.size() - stream.total_out);
        const int state = inflate(&stream, Z_NO_FLUSH);
        if (state == Z_STREAM_END) break;
        // Room left over without the end of the stream means that the input stopped too early.
        if (state != Z_OK || stream.avail_out > 0) throw DamagedLine("damaged gzip data");
        if (text.size() == ZipUtility::longestText) throw std::length_error("the text is too long");
        text.resize(std::min(text.size() * 2, ZipUtility::longestText));
    }
    text.resize(stream.total_out);
    return text;
}

}  // namespace

std::string ZipUtility::Zip(std::string_view text) {
    // Requests are short: with the usual sizes, most of the time would go into clearing memory.
    constexpr int smallWindow = 16 + 12;
    // The window of 12 bits covers 4096 bytes.
    constexpr int littleMemory = 5;
    z_stream stream{};
    if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, smallWindow, littleMemory,
                     Z_DEFAULT_STRATEGY) != Z_OK) {
        throw std::bad_alloc();
    }
    // deflateBound gives the largest possible size, so a single deflate with Z_FINISH is enough.
    std::string packed(deflateBound(&stream, text.size()), '\0');
    stream.next_in = BytesOf(text.data());
    stream.avail_in = static_cast<uInt>(text.size());
    stream.next_out = BytesOf(packed.data());
    stream.avail_out = static_cast<uInt>(packed.size());
    deflate(&stream, Z_FINISH);
    packed.resize(stream.total_out);
    deflateEnd(&stream);
    return EncodeBase64(packed);
}

std::string ZipUtility::UnZip(std::string_view line) {
    const auto packed = DecodeBase64(line);
    if (!packed) throw DamagedLine("no Base64 text");
    return Gunzip(*packed);
}

}  // namespace lordward
