/*
 * Plays a piece of music from its text file. ReadEntries cuts the file into entries, PlayMusic
 * gathers the numbers among them, and then walks through the entries in order: "let" gives lines a
 * name, "section" sets the chords and has its lines played. Musicians translates such lines into
 * calls of Score, which holds the track until it is finished.
 */
#include <fstream>
#include <map>
#include <sstream>
#include <stdexcept>

#include "tools/make_sounds/score.h"
#include "tools/make_sounds/sounds.h"

namespace {

using Lines = std::vector<std::string>;

// "let theme" or "section C F G7", and the lines that stand below it, further to the right.
struct Entry {
    // The first word and what follows it. "tempo 96" gives "tempo" and "96", and has no lines.
    std::string kind, rest;
    Lines lines;
};

// The indent decides: none begins an entry, two blanks begin a line of it, and any other number
// continues the line before. So an indented line needs an entry above it, and a continuation a
// line.
std::vector<Entry> ReadEntries(const std::string& file) {
    constexpr std::size_t margin = 2;
    std::ifstream text(file);
    if (!text) throw std::runtime_error("there is no " + file);
    std::vector<Entry> entries;
    for (std::string line; std::getline(text, line);) {
        const std::size_t first = line.find_first_not_of(' ');
        if (first == line.npos || line[first] == '#') continue;
        if (first == 0) {
            const std::size_t space = line.find(' ');
            entries.push_back({line.substr(0, space), line.substr(space + 1), {}});
        } else if (first == margin) {
            entries.back().lines.push_back(line.substr(margin));
        } else {
            // One blank of the indent is kept, so that the words on both sides don't grow
            // together.
            entries.back().lines.back() += line.substr(first - 1);
        }
    }
    return entries;
}

const Instrument& FindInstrument(const std::string& name) {
    static const std::map<std::string, const Instrument*> all{
        {"flute", &flute},         {"oboe", &oboe},       {"clarinet", &clarinet}, {"bassoon", &bassoon},
        {"horn", &horn},           {"trumpet", &trumpet}, {"strings", &strings},   {"basses", &basses},
        {"choir", &choir},         {"harp", &harp},       {"lute", &lute},         {"celesta", &celesta},
        {"pizzicato", &pizzicato}, {"marimba", &marimba}, {"timpani", &timpani},   {"chime", &chime}};
    // An unknown name throws std::out_of_range.
    return *all.at(name);
}

class Musicians {
  public:
    explicit Musicians(Score& score) : score_(score) {}

    // A name given again replaces its lines from there on.
    void Let(const std::string& name, const Lines& lines) { known_[name] = lines; }

    // What was given a name, or the text itself.
    std::string Find(const std::string& text) const {
        // Text that is no name comes back unchanged, so notes or chords can be written directly
        // where a name could stand.
        const auto found = known_.find(text);
        if (found == known_.end()) return text;
        std::string all;
        for (const std::string& line : found->second) all += line + " ";
        return all;
    }

    // A line such as "flute 0.2 play theme". A group such as "march 0.2" plays its own lines that loud.
    void Play(const std::string& line, float part = 1) const {
        std::istringstream words(line);
        std::string who, how, what;
        float loudness = 0;
        // std::ws eats the blanks before the last part, as Find needs the bare name. With only two
        // words on the line, how stays empty, which marks a group.
        words >> who >> loudness >> how >> std::ws;
        loudness *= part;
        if (how.empty()) {
            // Loudness multiplies down through groups: "march 0.5" plays its line "flute 0.2 play
            // theme" at 0.1.
            for (const std::string& own : known_.at(who)) Play(own, loudness);
        } else if (how == "figure") {
            float step = 0;
            int above = 0;
            words >> what >> step >> above;
            // The drums are no instrument and have no pitch, so they are sorted out before
            // FindInstrument and the last number isn't used.
            who == "drums" ? score_.Drums(what, step, loudness)
                           : score_.Figure(FindInstrument(who), what, step, loudness, above);
        } else if (how == "hold") {
            int above = 0;
            words >> above;
            score_.Hold(FindInstrument(who), loudness, above);
        } else {
            std::getline(words, what);
            // In semitones. Any other word, such as "play", leaves the notes where they are
            // written.
            const int octave = how == "high" ? 12 : how == "low" ? -12 : 0;
            score_.Play(FindInstrument(who), Find(what), loudness, octave);
        }
    }

  private:
    Score& score_;
    std::map<std::string, Lines> known_;
};

}  // namespace

Track PlayMusic(const std::string& file) {
    const std::vector<Entry> entries = ReadEntries(file);
    std::map<std::string, float> numbers;
    for (const Entry& entry : entries) {
        // An entry without lines is taken for a number, wherever it stands in the file. A "let" or
        // "section" therefore needs at least one line, or std::stof gets its text.
        if (entry.lines.empty()) numbers[entry.kind] = std::stof(entry.rest);
    }
    Score score(numbers.at("tempo"), int(numbers.at("bar")));
    Musicians musicians(score);
    for (const Entry& entry : entries) {
        // Names are known only from here on, so a "let" must stand above the sections that use it.
        if (entry.kind == "let") musicians.Let(entry.rest, entry.lines);
        if (entry.kind != "section") continue;
        score.Section(musicians.Find(entry.rest));
        for (const std::string& line : entry.lines) musicians.Play(line);
    }
    // Like tempo and bar, these two must be in the file; at() throws without them.
    return score.Finish(numbers.at("loudness"), numbers.at("room"));
}
