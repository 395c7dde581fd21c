// Writes the sounds of the game. They are kept there; run this from the project's root after changing a
// score:
//
//     cmake --build build/release --target make_sounds && build/release/make_sounds assets
#include <cstdio>
#include <filesystem>
#include <future>

#include "tools/make_sounds/sounds.h"

int main(int count, char** arguments) {
    if (count != 2) {
        std::fputs("make_sounds FOLDER\n", stderr);
        return 2;
    }
    std::vector<Sound> sounds;
    for (const auto& score : std::filesystem::directory_iterator("tools/make_sounds/music")) {
        if (score.path().extension() != ".txt") continue;
        sounds.push_back({"Audio/music_" + score.path().stem().string(),
                          [file = score.path().string()] { return PlayMusic(file); }});
    }
    for (auto more : {ShortSounds(), HeroTunes()}) sounds.insert(sounds.end(), more.begin(), more.end());

    std::vector<std::future<bool>> written;
    for (const Sound& sound : sounds) {
        written.push_back(std::async(std::launch::async, [&] {
            return sound.make().Save(std::string(arguments[1]) + "/" + sound.name + ".ogg");
        }));
    }
    int missing = 0;
    for (std::size_t i = 0; i < sounds.size(); ++i) {
        if (written[i].get()) continue;
        std::fprintf(stderr, "%s can't be written\n", sounds[i].name.c_str());
        ++missing;
    }
    return missing == 0 ? 0 : 1;
}
