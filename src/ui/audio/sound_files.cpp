#include "ui/audio/sound_files.h"

#include <sstream>
#include <utility>
#include <vector>

#include "engine/audio/audio_clip.h"
#include "engine/core/packaged.h"
#include "engine/graphics/picture_rules.h"
#include "ui/resources/res_binder_manage.h"

namespace lordward {

namespace {

using Rules = std::vector<std::pair<std::string, std::string>>;

Rules ReadRules() {
    Rules rules;
    std::istringstream lines(Packaged::Load("Audio/names").value_or(""));
    for (std::string line; std::getline(lines, line);) {
        std::size_t split = line.find(" = ");
        if (line.starts_with('#') || split == line.npos) continue;
        rules.emplace_back(line.substr(0, split), "Audio/" + line.substr(split + 3));
    }
    return rules;
}

}  // namespace

std::string FindSoundFile(const std::string& name) {
    static const Rules rules = ReadRules();
    const std::string& path = ResBinderManage::GetResBinderManage(name);
    if (path.empty() || !Packaged::File(path).empty()) return path;
    for (const auto& [pattern, file] : rules) {
        if (FitsPattern(path, pattern)) return file;
    }
    return {};
}

std::shared_ptr<AudioClip> LoadSound(const std::string& name) {
    std::string file = FindSoundFile(name);
    return file.empty() ? nullptr : AudioClip::Load(file);
}

}  // namespace lordward
