// What the game plays.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "tools/make_sounds/synth.h"

struct Sound {
    std::string name;  // of its file, in the folder of the resources
    std::function<Track()> make;
};

// The music that is heard for hours, by a score in the folder "music".
Track PlayMusic(const std::string& file);

// Taps, blows, fanfares and all else that is short.
std::vector<Sound> ShortSounds();
// Each hero has a tune of his own, on an instrument that suits him.
std::vector<Sound> HeroTunes();
