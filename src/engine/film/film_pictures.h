#pragma once

#include <ogg/ogg.h>
#include <theora/theoradec.h>

#include <fstream>
#include <string>

#include "engine/graphics/film_frame.h"

namespace lordward {

// The moving pictures of an Ogg file, one after another. A file that can't be shown throws
// std::runtime_error.
class FilmPictures {
  public:
    explicit FilmPictures(const std::string& file);

    // Goes on to the picture of a time, in seconds. False once the film is over.
    bool GoTo(double time);
    // The frame is valid until the next call.
    FilmFrame Frame() const;

  private:
    struct Decoder {
        Decoder();
        ~Decoder();
        Decoder(const Decoder&) = delete;
        Decoder& operator=(const Decoder&) = delete;

        ogg_sync_state bytes{};
        ogg_stream_state stream{};
        th_info info{};
        th_comment comment{};
        th_setup_info* setup = nullptr;
        th_dec_ctx* context = nullptr;
    };

    void FindStream();
    void ReadHeaders(ogg_packet& packet);
    bool ReadPage(ogg_page& page);
    bool ReadPacket(ogg_packet& packet);
    void Decode(const ogg_packet& packet);

    std::ifstream file_;
    Decoder decoder_;
    bool isLastPage_ = false;
    double frameEnd_ = 0;
};

}  // namespace lordward
