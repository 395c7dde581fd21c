/*
 * Decodes an Ogg Vorbis file piece by piece and converts it to the open mixer's format. The
 * constructor sets up the decoder, then the converter; without a converter the object is false and
 * must not be read. Read feeds one from the other until enough bytes have gathered.
 */
#include "engine/audio/ogg_sound.h"

#include <SDL_mixer.h>
#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <cstdio>

namespace lordward {

void OggSound::Free::operator()(OggVorbis_File* file) const {
    // Closes the file as well.
    ov_clear(file);
    delete file;
}

OggSound::OggSound(const std::string& path) {
    std::FILE* bytes = std::fopen(path.c_str(), "rb");
    if (!bytes) return;
    auto opened = std::make_unique<OggVorbis_File>();
    if (ov_open_callbacks(bytes, opened.get(), nullptr, 0, OV_CALLBACKS_STREAMONLY)) {
        std::fclose(bytes);
        return;
    }
    file_.reset(opened.release());
    const vorbis_info& info = *ov_info(file_.get(), -1);
    int frequency = 0, speakers = 0;
    Uint16 format = 0;
    Mix_QuerySpec(&frequency, &format, &speakers);
    if (info.rate < 8000 || info.rate > 192000 || info.channels > 8) return;
    stream_.reset(SDL_NewAudioStream(AUDIO_S16SYS, Uint8(info.channels), int(info.rate), format,
                                     Uint8(speakers), frequency));
    bytesPerSecond_ = frequency * speakers * int(sizeof(Sint16));
}

int OggSound::Read(Uint8* bytes, int size) {
    char part[4096];
    while (SDL_AudioStreamAvailable(stream_.get()) < size) {
        int section = 0;
        const long count =
            ov_read(file_.get(), part, sizeof part, SDL_BYTEORDER == SDL_BIG_ENDIAN, 2, 1, &section);
        if (count == OV_HOLE) continue;
        // Another section may differ in rate or channels from what the converter was made for, so
        // the sound ends there.
        if (count <= 0 || section != 0) {
            SDL_AudioStreamFlush(stream_.get());
            break;
        }
        SDL_AudioStreamPut(stream_.get(), part, int(count));
    }
    // An error gives -1, which callers would take for a size.
    return std::max(0, SDL_AudioStreamGet(stream_.get(), bytes, size));
}

}  // namespace lordward
