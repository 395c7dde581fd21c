// Writes the sounds of the game. They are kept there; run this after changing a score:
//
//     cmake --build build/release --target make_sounds && build/release/make_sounds assets
#include <cstdio>
#include <future>

#include "tools/make_sounds/sounds.h"

int main(int count, char** arguments) {
    if (count != 2) {
        std::fputs("make_sounds FOLDER\n", stderr);
        return 2;
    }
    std::vector<Sound> sounds{{"Audio/music_title", MakeTitleMusic},
                              {"Audio/music_home", MakeHomeMusic},
                              {"Audio/music_road", MakeRoadMusic},
                              {"Audio/music_wood", MakeWoodMusic},
                              {"Audio/music_gate", MakeGateMusic}};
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
