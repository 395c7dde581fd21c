/*
 * Turns the text of the editors' fields into numbers, shakes and sounds, and back. The readers cut
 * the text with Split, first into entries and then into values where there are two levels, and
 * parse each value with Read, which logs what it can't parse and goes on with a default.
 */
#include "tools/editor/skill_texts.h"

#include "foundation/number_text.h"
#include "foundation/qz_debug.h"
#include "foundation/text_format.h"

namespace lordward {
namespace {

float Read(std::string_view text, float otherwise, std::string_view complaint) {
    const auto number = ParseNumber(text);
    if (!number) QZDebug::LogCG(FormatText("{0}{1}", complaint, text));
    return float(number.value_or(otherwise));
}

constexpr std::string_view noHit = "skillHurt 转换出错", noShake = "cameraShakeTime 转换出错";

}  // namespace

// The parts are views into the given text, which must outlive them. There is one part more than
// there are separators: "0.3,,2" gives three with an empty one in the middle, and an empty text
// gives one empty part. Callers rely on this when they use the first part unchecked.
std::vector<std::string_view> SkillTexts::Split(std::string_view text, char separator) {
    std::vector<std::string_view> parts;
    for (;;) {
        const std::size_t end = text.find(separator);
        parts.push_back(text.substr(0, end));
        if (end == text.npos) return parts;
        text.remove_prefix(end + 1);
    }
}

std::string SkillTexts::Number(float number) { return NumberText(number); }

std::vector<float> SkillTexts::ReadNumbers(std::string_view text) {
    std::vector<float> numbers;
    // An empty text therefore becomes a single 0 and is logged, while ReadShakes and ReadSounds
    // return an empty list for it.
    for (std::string_view part : Split(text, ',')) numbers.push_back(Read(part, 0, noHit));
    return numbers;
}

std::vector<BaseEntity::ShakeCoef> SkillTexts::ReadShakes(std::string_view text) {
    std::vector<BaseEntity::ShakeCoef> shakes;
    if (text.empty()) return shakes;
    for (std::string_view part : Split(text, ';')) {
        BaseEntity::ShakeCoef& shake = shakes.emplace_back();
        const auto numbers = Split(part, ',');
        shake.set_time(Read(numbers[0], 0, noShake));
        // Values left out at the end stay unset: "0.3" gives a shake with only a time.
        if (numbers.size() > 1) shake.set_decay(Read(numbers[1], 0, noShake));
        if (numbers.size() > 2) shake.set_intensity(Read(numbers.back(), 0, noShake));
    }
    return shakes;
}

std::string SkillTexts::Shake(const BaseEntity::ShakeCoef& shake) {
    // The type is written out because a template parameter can't be deduced from a bare braced
    // list.
    return Numbers(std::initializer_list<float>{shake.time(), shake.decay(), shake.intensity()});
}

std::vector<BaseEntity::Sound> SkillTexts::ReadSounds(std::string_view text) {
    // Used for a delay or volume that is there but can't be read; one that is left out stays
    // unset.
    constexpr float otherwise = 0.5f;
    std::vector<BaseEntity::Sound> sounds;
    if (text.empty()) return sounds;
    for (std::string_view entry : Split(text, ';')) {
        BaseEntity::Sound& sound = sounds.emplace_back();
        const auto parts = Split(entry, ',');
        // A semicolon at the end, as in "a,0,1;", adds a second sound with an empty name.
        sound.set_soundname(std::string(parts[0]));
        if (parts.size() > 1) sound.set_delaytime(Read(parts[1], otherwise, noShake));
        if (parts.size() > 2) sound.set_soundvolume(Read(parts[2], otherwise, noShake));
    }
    return sounds;
}

std::string SkillTexts::Sound(const BaseEntity::Sound& sound) {
    return FormatText("{0},{1},{2}", sound.soundname(), Number(sound.delaytime()),
                      Number(sound.soundvolume()));
}

}  // namespace lordward
