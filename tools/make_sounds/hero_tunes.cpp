/*
 * Gives each hero in the table a short tune of one instrument, as a Sound under Sounds/HeroView/.
 * HeroTunes only lists them: notes are played, given a room and brought to their level when a
 * Sound's make is called.
 */
#include "tools/make_sounds/score.h"
#include "tools/make_sounds/sounds.h"

namespace {

// The instrument is a reference to one defined elsewhere, not a copy. A beat is in seconds, and
// the notes are written as PlayNotes reads them.
struct Tune {
    const char* hero;
    const Instrument& instrument;
    float beat;
    const char* notes;
};

// Length is beats times beat: Kesh has six beats with his rests, 6 * 0.14 = 0.84 seconds, and the
// room's echo comes on top.
const Tune tunes[] = {
    {"Kesh", pizzicato, 0.14f, "d4 - g#4 a4 - d5"},
    {"Taro", lute, 0.13f, "g4 c5 e5 g5:3"},
    {"Lysa", flute, 0.16f, "e5 a5:2 b5 e6:4"},
    {"Nerin", choir, 0.2f, "e5:2 g5 f#5 e5:3"},
    {"Vael", strings, 0.2f, "c4:2 eb4 b4:4"},
    {"Zahir", oboe, 0.13f, "e5 f5 g#5 a5 g#5 f5 e5:4"},
    {"Bram", trumpet, 0.13f, "c5' c5' g5:4"},
    {"Orwen", celesta, 0.13f, "c6 g5 e6 b5 d6:4"},
    {"Pim", flute, 0.09f, "c6' e6' g6' e6' c7:4"},
    {"Dorn", horn, 0.14f, "c3' c3' g3+c4:4"},
    {"Isolde", horn, 0.1f, "g4:2 g4 c5:2 c5 e5:5"},
    {"Fenwick", marimba, 0.1f, "g5 e5 g5 - c6 - c6"},
    {"Oona", marimba, 0.12f, "d4 d4 a4 d4 c5 a4 d5:3"},
    {"Grak", bassoon, 0.18f, "c3' eb3' f3' g3:3"},
    {"Bramble", clarinet, 0.12f, "f4 a4' c5' a4' d5:4"},
    {"Mossa", lute, 0.18f, "c5 e5 a5 g5:3"},
    {"Brine", clarinet, 0.11f, "d5' f5' e5' d5:2 a4:4"},
    {"Shelby", bassoon, 0.3f, "c3 e3 g3:2.5"},
    {"Coralie", harp, 0.13f, "a4 e5 c6 b5 e6:4"},
    {"Morwen", clarinet, 0.15f, "d4 g#4 d4 f4:4"},
    {"Gnash", trumpet, 0.1f, "c5' db5' c5' - g4:3"},
    {"Tick", celesta, 0.12f, "c6' g5' c6' g5' e6:3"},
    {"Suri", lute, 0.11f, "e5 f5 e5 d#5 e5 b4:4"},
    {"Ulf", horn, 0.22f, "a3:2 e4:3"},
};

}  // namespace

std::vector<Sound> HeroTunes() {
    std::vector<Sound> all;
    for (const Tune& tune : tunes) {
        // The tune may be captured by reference, because the table lives as long as the program
        // and the lambda runs after this loop has ended.
        all.push_back({std::string("Sounds/HeroView/") + tune.hero, [&tune] {
                           Track track;
                           PlayNotes(track, tune.instrument, 0, tune.beat, tune.notes, 0.3f);
                           track.AddRoom(0.3f, 1.4f);
                           // The level is set last, when the room has been added.
                           track.Master(-21);
                           return track;
                       }});
    }
    return all;
}
