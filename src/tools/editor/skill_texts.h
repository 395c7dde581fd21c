// How skills are written in the text fields of the editors: numbers split by commas, camera shakes and sounds
// by semicolons ("0.3,0.8,2;0.6,0.8,1"). A part that is no number is logged and counts as the default.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "base_entity.pb.h"

namespace lordward {

class SkillTexts {
  public:
    static std::vector<std::string_view> Split(std::string_view text, char separator);

    // Reads one number for each part, also for an empty text.
    static std::vector<float> ReadNumbers(std::string_view text);
    template <class List>
    static std::string Numbers(const List& list) {
        std::string text;
        for (float number : list) text += (text.empty() ? "" : ",") + Number(number);
        return text;
    }
    static std::string Number(float number);

    // Reads time, decay and intensity of each camera shake.
    static std::vector<BaseEntity::ShakeCoef> ReadShakes(std::string_view text);
    template <class List>
    static std::string Shakes(const List& list) {
        std::string text;
        for (const BaseEntity::ShakeCoef& shake : list) text += (text.empty() ? "" : ";") + Shake(shake);
        return text;
    }

    // Reads name, delay and volume of each sound.
    static std::vector<BaseEntity::Sound> ReadSounds(std::string_view text);
    template <class List>
    static std::string Sounds(const List& list) {
        std::string text;
        for (const BaseEntity::Sound& sound : list) text += (text.empty() ? "" : ";") + Sound(sound);
        return text;
    }
    static std::string Sound(const BaseEntity::Sound& sound);
    // The sound on the struck unit; empty when there is none.
    static std::string StruckSound(const BaseEntity::SkillSound& sounds) {
        return sounds.has_beattacksound() ? Sound(sounds.beattacksound()) : "";
    }

  private:
    static std::string Shake(const BaseEntity::ShakeCoef& shake);
};

}  // namespace lordward
