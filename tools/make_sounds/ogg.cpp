/*
 * Encodes a track as Ogg Vorbis and writes it to a file. Samples go in portions to the encoder,
 * which gives back blocks; these become packets, and the packets fill pages that are written as
 * they come.
 */
#include <vorbis/vorbisenc.h>

#include <algorithm>
#include <fstream>

#include "tools/make_sounds/synth.h"

bool Track::Save(const std::string& path) const {
    vorbis_info info;
    vorbis_info_init(&info);
    // Two channels at variable bitrate; the quality 0 is near the low end of a scale from -0.1 to
    // 1.
    if (vorbis_encode_init_vbr(&info, 2, sampleRate, 0) != 0) return false;
    vorbis_comment comment;
    vorbis_comment_init(&comment);
    vorbis_dsp_state dsp;
    vorbis_analysis_init(&dsp, &info);
    vorbis_block block;
    vorbis_block_init(&dsp, &block);
    ogg_stream_state stream;
    ogg_stream_init(&stream, 1);

    std::ofstream file(path, std::ios::binary);
    ogg_page page;
    // next is either ogg_stream_pageout, which gives only pages that are full enough, or
    // ogg_stream_flush, which also forces out a partly filled one.
    auto write = [&](auto next) {
        while (next(&stream, &page)) {
            file.write(reinterpret_cast<char*>(page.header), page.header_len);
            file.write(reinterpret_cast<char*>(page.body), page.body_len);
        }
    };
    ogg_packet heads[3];
    vorbis_analysis_headerout(&dsp, &comment, &heads[0], &heads[1], &heads[2]);
    for (ogg_packet& head : heads) ogg_stream_packetin(&stream, &head);
    // Vorbis wants the sound to begin on a new page after the headers.
    write(ogg_stream_flush);

    constexpr std::size_t portion = 4096;
    // With <=, 8192 samples get a third round with count 0, which tells the encoder of the end.
    for (std::size_t at = 0; at <= left_.size(); at += portion) {
        std::size_t count = std::min(portion, left_.size() - at);
        if (count > 0) {
            float** buffer = vorbis_analysis_buffer(&dsp, int(count));
            for (std::size_t i = 0; i < count; ++i) {
                buffer[0][i] = left_[at + i];
                buffer[1][i] = right_[at + i];
            }
        }
        vorbis_analysis_wrote(&dsp, int(count));
        // A shorter last portion needs that sign separately: 5000 samples come as 4096, 904 and 0.
        if (count < portion && count > 0) vorbis_analysis_wrote(&dsp, 0);
        while (vorbis_analysis_blockout(&dsp, &block) == 1) {
            vorbis_analysis(&block, nullptr);
            vorbis_bitrate_addblock(&block);
            ogg_packet packet;
            while (vorbis_bitrate_flushpacket(&dsp, &packet)) {
                ogg_stream_packetin(&stream, &packet);
                write(ogg_stream_pageout);
            }
        }
        if (count < portion) break;
    }
    write(ogg_stream_flush);

    // Cleared in reverse, as the block uses the dsp state and that uses info.
    ogg_stream_clear(&stream);
    vorbis_block_clear(&block);
    vorbis_dsp_clear(&dsp);
    vorbis_comment_clear(&comment);
    vorbis_info_clear(&info);
    // Also false if the file couldn't be opened.
    return file.good();
}
