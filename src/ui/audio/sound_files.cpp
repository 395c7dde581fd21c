/*
 * Turns a short sound name into the path of a packaged file and loads it. A bound path that is
 * packaged wins; otherwise the first rule whose pattern fits supplies the file.
 */
#include "ui/audio/sound_files.h"

#include <sstream>
#include <vector>

#include "engine/audio/audio_clip.h"
#include "engine/core/packaged.h"
#include "engine/graphics/picture_rules.h"
#include "ui/resources/res_binder_manage.h"

namespace lordward {

namespace {

struct Rule {
    std::string pattern;
    std::vector<std::string> files;
    // Grows with each use and is taken modulo the number of files: three files are served as 0, 1,
    // 2, 0.
    std::size_t next = 0;
};

std::vector<Rule> ReadRules() {
    std::vector<Rule> rules;
    std::istringstream lines(Packaged::Load("Audio/names").value_or(""));
    for (std::string line; std::getline(lines, line);) {
        std::size_t split = line.find(" = ");
        // "x = a b" becomes the pattern x with the files Audio/a and Audio/b.
        if (line.starts_with('#') || split == line.npos) continue;
        Rule& rule = rules.emplace_back(line.substr(0, split));
        std::istringstream files(line.substr(split + 3));
        for (std::string file; files >> file;) rule.files.push_back("Audio/" + file);
    }
    return rules;
}

}  // namespace

std::string FindSoundFile(const std::string& name) {
    // Static, so the rules are read once and their turns last from call to call.
    static std::vector<Rule> rules = ReadRules();
    const std::string& path = ResBinderManage::GetResBinderManage(name);
    if (path.empty() || !Packaged::File(path).empty()) return path;
    for (Rule& rule : rules) {
        if (FitsPattern(path, rule.pattern)) return rule.files[rule.next++ % rule.files.size()];
    }
    return {};
}

std::shared_ptr<AudioClip> LoadSound(const std::string& name) {
    std::string file = FindSoundFile(name);
    return file.empty() ? nullptr : AudioClip::Load(file);
}

}  // namespace lordward
