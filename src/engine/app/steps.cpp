#include "engine/app/steps.h"

#include <fstream>
#include <sstream>
#include <stdexcept>

#include "engine/core/loop.h"
#include "engine/core/scenes.h"
#include "engine/core/time.h"
#include "engine/stage/camera.h"
#include "engine/stage/screen.h"
#include "engine/ui/interface.h"
#include "engine/ui/panel.h"
#include "engine/ui/placement.h"
#include "engine/ui/touch.h"

namespace lordward {
namespace {

// Frames that a drag takes on its way.
constexpr int dragFrames = 12;

std::function<void(const std::string&)> openPanel = [](const std::string&) {};

SceneObject* FindShown(const std::vector<SceneObject*>& objects, const std::string& path) {
    auto slash = path.find('/');
    for (SceneObject* object : objects) {
        if (!object->IsActive()) continue;
        if (object->Name() == path.substr(0, slash) && Interface::IsLayerShown(object->Layer())) {
            SceneObject* found = slash == path.npos ? object : object->Child(path.substr(slash + 1));
            if (found && found->IsActive()) return found;
        }
        if (SceneObject* found = FindShown(object->Children(), path)) return found;
    }
    return nullptr;
}

// The middle of what is seen of an object: its widgets, or its place in the world.
Vector2 MiddleOf(const SceneObject* object) {
    Rect covered = Interface::Bounds(object);
    if (!covered.IsEmpty()) return PlaceOf(*object) * covered.Center();
    const Camera* camera = object->GetAbove<Panel>() ? nullptr : Camera::Main();
    if (!camera) return Vector2(object->Position());
    return Screen::ToCanvas(Vector2(camera->WorldToScreen(object->Position())));
}

}  // namespace

Steps::Steps(const std::string& file) {
    std::ifstream stream(file);
    if (!stream) throw std::runtime_error("can't read the steps in " + file);
    for (std::string line; std::getline(stream, line);) {
        auto start = line.find_first_not_of(" \t\r");
        if (start != line.npos && line[start] != '#') steps_.push_back(Read(line.substr(start)));
    }
}

Steps::Step Steps::Read(const std::string& line) {
    static const std::vector<std::pair<std::string, std::size_t>> verbs{
        {"wait", 1}, {"tap", 1},   {"drag", 2}, {"hold", 2}, {"release", 0},
        {"type", 2}, {"sleep", 1}, {"shot", 1}, {"open", 1}, {"quit", 0}};
    Step step{line, "", {}};
    std::istringstream stream(line);
    stream >> step.verb;
    for (const auto& [verb, count] : verbs) {
        if (verb != step.verb) continue;
        for (std::string word; stream >> word;) step.words.push_back(word);
        if (step.words.size() < count) break;
        if (verb == "wait" && step.words.size() > 1) step.limit = std::stod(step.words[1]);
        // A text keeps its spaces.
        if (verb == "type") step.words[1] = line.substr(line.find(step.words[1], 5 + step.words[0].size()));
        return step;
    }
    throw std::runtime_error("no such step: " + line);
}

const InputState& Steps::NextInput() {
    input_.NextFrame();
    if (next_ >= steps_.size()) return input_;
    const Step& step = steps_[next_];
    trouble_.clear();
    if (Run(step)) {
        ++next_;
        phase_ = 0;
        since_ = Time::Real();
    } else if (Time::Real() - since_ > step.limit && step.verb != "sleep") {
        throw std::runtime_error("can't do the step \"" + step.text + "\": " + trouble_);
    }
    return input_;
}

void Steps::SetOpen(std::function<void(const std::string&)> open) { openPanel = std::move(open); }

std::string Steps::TakeShot() { return std::exchange(shot_, {}); }

bool Steps::Run(const Step& step) {
    if (step.verb == "quit") Loop::Quit();
    if (step.verb == "open") openPanel(step.words[0]);
    if (step.verb == "shot") shot_ = step.words[0];
    if (step.verb == "sleep") return Time::Real() - since_ >= std::stod(step.words[0]);
    if (step.verb == "tap") return Tap(step.words[0]);
    if (step.verb == "drag") return Drag(step.words[0], step.words[1], true);
    if (step.verb == "hold") return Drag(step.words[0], step.words[1], false);
    if (step.verb == "release") Point(to_, false);
    if (step.verb == "type") return Type(step.words[0], step.words[1]);
    Vector2 anywhere;
    return step.verb != "wait" || Find(step.words[0], anywhere);
}

bool Steps::Find(const std::string& name, Vector2& point) {
    SceneObject* object = FindShown(Scenes::Roots(), name);
    if (!object) {
        trouble_ = name + " isn't shown";
        return false;
    }
    point = MiddleOf(object);
    return true;
}

void Steps::Point(Vector2 to, bool down) {
    InputState::Pointer& pointer = input_.pointer;
    pointer.position = to;
    pointer.pixels = Screen::FromCanvas(to);
    pointer.pressed = down && !pointer.held;
    pointer.released = !down && pointer.held;
    pointer.held = down;
}

// A player can only tap what a touch reaches.
bool Steps::Tap(const std::string& name) {
    if (phase_ == 1) {
        Point(from_, false);
        return true;
    }
    if (!Find(name, from_)) return false;
    SceneObject* object = FindShown(Scenes::Roots(), name);
    SceneObject* hit = Touch::At(from_);
    if (hit && hit != object && !hit->IsBelow(object) && !object->IsBelow(hit)) {
        trouble_ = hit->Name() + " lies over it";
        return false;
    }
    if (!hit && object->GetAbove<Panel>()) {
        trouble_ = "it takes no touch";
        return false;
    }
    Point(from_, true);
    phase_ = 1;
    return false;
}

bool Steps::Drag(const std::string& from, const std::string& to, bool letsGo) {
    if (phase_ == 0 && !(Find(from, from_) && Find(to, to_))) return false;
    if (phase_ > dragFrames) {
        Point(to_, !letsGo);
        return true;
    }
    Point(glm::mix(from_, to_, static_cast<float>(phase_) / dragFrames), true);
    ++phase_;
    return false;
}

bool Steps::Type(const std::string& name, const std::string& text) {
    if (phase_ < 2) {
        if (Tap(name)) phase_ = 2;
        return false;
    }
    input_.text = text;
    return true;
}

}  // namespace lordward
