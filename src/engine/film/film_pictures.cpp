/*
 * Pulls the Theora pictures out of an Ogg file, forwards only. Bytes from the file become pages,
 * the pages of the chosen stream become packets, and each packet after the headers updates the
 * decoder's current picture. The constructor finds the stream, reads its headers and decodes the
 * first picture, so Frame has something to show from the start. GoTo then decodes on until the
 * picture's end lies after the wanted time.
 */
#include "engine/film/film_pictures.h"

#include <stdexcept>

namespace lordward {
namespace {

constexpr unsigned mostPixels = 4096 * 2304, mostFramesPerSecond = 120;

[[noreturn]] void Fail(const char* why) { throw std::runtime_error(why); }

// Frame relies on the 4:2:0 form, whose colour planes have half the width and height; sides above
// 1 leave them at least one pixel. The size is compared by division because a product of two large
// sides could overflow.
bool CanShow(const th_info& info) {
    return info.pixel_fmt == TH_PF_420 && info.pic_width > 1 && info.pic_height > 1 &&
           info.frame_width <= mostPixels / info.frame_height &&
           info.fps_numerator / info.fps_denominator <= mostFramesPerSecond;
}

}  // namespace

// Puts each part into a state that the destructor can clear, since the constructor of FilmPictures
// may throw at any later step.
FilmPictures::Decoder::Decoder() {
    ogg_sync_init(&bytes);
    th_info_init(&info);
    th_comment_init(&comment);
}

FilmPictures::Decoder::~Decoder() {
    // `context` and `setup` may still be null here, which both functions accept.
    th_decode_free(context);
    th_setup_free(setup);
    th_comment_clear(&comment);
    th_info_clear(&info);
    ogg_stream_clear(&stream);
    ogg_sync_clear(&bytes);
}

FilmPictures::FilmPictures(const std::string& file) : file_(file, std::ios::binary) {
    FindStream();
    ogg_packet first;
    ReadHeaders(first);
    // Checked before the decoder is allocated, so that a huge picture size in the header takes no
    // memory.
    if (!CanShow(decoder_.info)) Fail("its pictures have a form that can't be shown");
    decoder_.context = th_decode_alloc(&decoder_.info, decoder_.setup);
    if (!decoder_.context) Fail("there is no memory for its pictures");
    // ReadHeaders has already taken this packet from the stream; without this the first picture
    // would be lost.
    Decode(first);
}

// Each stream of the file begins with a page of its own, and these pages come first.
void FilmPictures::FindStream() {
    ogg_page page;
    ogg_packet packet;
    do {
        // A page that doesn't begin a stream means that all the streams have been looked at.
        if (!ReadPage(page) || !ogg_page_bos(&page)) Fail("it has no pictures");
        // Drops the stream tried before, for instance one of sound, whose first packet isn't a
        // Theora header.
        ogg_stream_clear(&decoder_.stream);
        ogg_stream_init(&decoder_.stream, ogg_page_serialno(&page));
        ogg_stream_pagein(&decoder_.stream, &page);
    } while (ogg_stream_packetout(&decoder_.stream, &packet) != 1 ||
             th_decode_headerin(&decoder_.info, &decoder_.comment, &decoder_.setup, &packet) <= 0);
}

// Reads the headers, up to the first packet after them.
void FilmPictures::ReadHeaders(ogg_packet& packet) {
    int result;
    do {
        if (!ReadPacket(packet)) Fail("it has no pictures");
        // Positive for a header, 0 for the first packet of pictures, which stays in `packet` for
        // the caller.
        result = th_decode_headerin(&decoder_.info, &decoder_.comment, &decoder_.setup, &packet);
    } while (result > 0);
    if (result < 0) Fail("it is damaged");
}

// False at the end of the file.
bool FilmPictures::ReadPage(ogg_page& page) {
    constexpr long part = 1 << 16;
    while (true) {
        const int found = ogg_sync_pageout(&decoder_.bytes, &page);
        if (found < 0) Fail("it is damaged");
        if (found > 0) return true;
        file_.read(ogg_sync_buffer(&decoder_.bytes, part), part);
        if (file_.gcount() == 0) return false;
        // The last piece is mostly shorter than the room asked for, so the real count is passed
        // on.
        ogg_sync_wrote(&decoder_.bytes, long(file_.gcount()));
    }
}

// False at the end of the film.
bool FilmPictures::ReadPacket(ogg_packet& packet) {
    while (true) {
        const int found = ogg_stream_packetout(&decoder_.stream, &packet);
        if (found < 0) Fail("it is damaged");
        if (found > 0) return true;
        // Pages of other streams may still follow, but they don't matter any more.
        if (isLastPage_) return false;
        ogg_page page;
        if (!ReadPage(page)) Fail("its end is missing");
        // Pages of another stream are refused here and so skipped; their end mark must not end the
        // film.
        if (ogg_stream_pagein(&decoder_.stream, &page) == 0) isLastPage_ = ogg_page_eos(&page);
    }
}

void FilmPictures::Decode(const ogg_packet& packet) {
    ogg_int64_t position = -1;
    if (th_decode_packetin(decoder_.context, &packet, &position) < 0) Fail("it is damaged");
    // The time at which this picture ends, not when it begins.
    frameEnd_ = th_granule_time(decoder_.context, position);
}

// Decodes every packet on the way, as pictures build on earlier ones. At 25 pictures a second,
// going from the first one to 0.1 decodes those that end at 0.08 and 0.12. An earlier time changes
// nothing.
bool FilmPictures::GoTo(double time) {
    ogg_packet packet;
    while (frameEnd_ <= time) {
        if (!ReadPacket(packet)) return false;
        Decode(packet);
    }
    return true;
}

FilmFrame FilmPictures::Frame() const {
    th_ycbcr_buffer planes;
    th_decode_ycbcr_out(decoder_.context, planes);
    const th_info& info = decoder_.info;
    FilmFrame frame{int(info.pic_width), int(info.pic_height), {}, {}};
    for (int i = 0; i < 3; ++i) {
        const unsigned part = i == 0 ? 1 : 2;
        frame.strides[i] = planes[i].stride;
        // Skips the margin of the coded frame around the visible picture; in the colour planes it
        // is half as wide. The pointers lead into the decoder's own memory.
        frame.planes[i] =
            planes[i].data + std::ptrdiff_t(info.pic_y / part) * planes[i].stride + info.pic_x / part;
    }
    return frame;
}

}  // namespace lordward
