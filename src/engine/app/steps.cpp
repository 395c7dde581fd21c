/*
 * Plays a file of steps as the input of a player. The constructor reads all lines, so a misspelt
 * verb fails before anything is played. NextInput is then asked once a frame: it runs the current
 * step, which gives false as long as it needs more frames, and goes on to the next one when it
 * gives true. phase_ and since_ belong to the current step and start again with the next, while
 * from_ and the held pointer last, so that press, move and release can work together.
 */
#include "engine/app/steps.h"

#include <cstdio>
#include <fstream>
#include <sstream>
#include <stdexcept>

#include "engine/core/arrivals.h"
#include "engine/core/guard.h"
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

// Frames that a finger takes on its way.
constexpr int dragFrames = 12;

// Does nothing until SetOpen gives a function. tellServer starts empty instead, and TellServer
// throws without it.
std::function<void(const std::string&)> openPanel = [](const std::string&) {};
std::function<void(const std::string&)> tellServer;

// Counts down to the shown object that is asked for.
SceneObject* FindShown(const std::vector<SceneObject*>& objects, const std::string& path, int& place) {
    // Searches depth first, an object before its children. `place` is shared by the whole search
    // and sinks with each match: for "cell#3" it goes 3, 2, 1 and reaches 0 at the third.
    auto slash = path.find('/');
    for (SceneObject* object : objects) {
        // Leaves out everything below an inactive object, too.
        if (!object->IsActive()) continue;
        if (object->Name() == path.substr(0, slash) && Interface::IsLayerShown(object->Layer())) {
            SceneObject* found = slash == path.npos ? object : object->Child(path.substr(slash + 1));
            if (found && found->IsActive() && --place == 0) return found;
        }
        if (SceneObject* found = FindShown(object->Children(), path, place)) return found;
    }
    return nullptr;
}

// "cell/okBtn#3" is the third shown object of that path.
SceneObject* FindShown(const std::string& name) {
    const auto number = name.find('#');
    // Counting begins at 1, which is also meant when there is no number.
    int place = number == name.npos ? 1 : std::stoi(name.substr(number + 1));
    return FindShown(Scenes::Roots(), name.substr(0, number), place);
}

// "@640,300": pixels of a picture, from its upper left corner.
bool ReadPoint(const std::string& name, Vector2& point) {
    if (std::sscanf(name.c_str(), "@%f,%f", &point.x, &point.y) != 2) return false;
    // Pictures count from the top and the screen from the bottom: at a height of 720, the point's
    // 300 becomes 420.
    point = Screen::ToCanvas({point.x, Screen::Size().y - point.y});
    return true;
}

// The middle of the visible part of an object: of its widgets, or its place in the world.
Vector2 MiddleOf(const SceneObject* object) {
    Rect covered = Interface::Bounds(object);
    if (!covered.IsEmpty()) return PlaceOf(*object) * covered.Center();
    // An object without widgets is seen through the main camera, unless it belongs to a panel;
    // there, or without a camera, its own position serves.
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
    // The number is how many words a verb needs at least. More may follow, as the seconds of
    // "wait" do.
    static const std::vector<std::pair<std::string, std::size_t>> verbs{
        {"wait", 1},  {"tap", 1},  {"drag", 2}, {"press", 1},  {"move", 1}, {"release", 0}, {"type", 2},
        {"sleep", 1}, {"shot", 1}, {"quit", 0}, {"server", 1}, {"open", 1}, {"wheel", 2}};
    Step step{line, "", {}};
    std::istringstream stream(line);
    stream >> step.verb;
    for (const auto& [verb, count] : verbs) {
        if (verb != step.verb) continue;
        for (std::string word; stream >> word;) step.words.push_back(word);
        // Too few words end in the same error as an unknown verb.
        if (step.words.size() < count) break;
        if (verb == "wait" && step.words.size() > 1) step.limit = std::stod(step.words[1]);
        // A typed text keeps its spaces.
        if (verb == "type") step.words[1] = line.substr(line.find(step.words[1], 5 + step.words[0].size()));
        return step;
    }
    throw std::runtime_error("no such step: " + line);
}

const InputState& Steps::NextInput() {
    input_.NextFrame();
    // After the last step the input stays as the new frame has left it.
    if (next_ >= steps_.size()) return input_;
    const Step& step = steps_[next_];
    // The message of a failed step is to name the obstacle of its last try, not an earlier one.
    trouble_.clear();
    if (Run(step)) {
        ++next_;
        phase_ = 0;
        // The limit of the next step counts from here, not from the start of the run. A sleep has
        // no limit, since it gives false for as long as it lasts.
        since_ = Time::Real();
    } else if (Time::Real() - since_ > step.limit && step.verb != "sleep") {
        throw std::runtime_error("can't do the step \"" + step.text + "\": " + trouble_);
    }
    return input_;
}

void Steps::SetOpen(std::function<void(const std::string&)> open) { openPanel = std::move(open); }
void Steps::SetServer(std::function<void(const std::string&)> tell) { tellServer = std::move(tell); }

// Empties the name, so that a picture is asked for once.
std::string Steps::TakeShot() { return std::exchange(shot_, {}); }

// Verbs that are done in one frame act and fall through to the last line, which gives true for all
// but "wait". The others return their own answer, false meaning that the step is run again in the
// next frame.
bool Steps::Run(const Step& step) {
    if (step.verb == "quit") Loop::Quit();
    if (step.verb == "open") Guard("open", [&] { openPanel(step.words[0]); });
    if (step.verb == "shot") shot_ = step.words[0];
    if (step.verb == "sleep") return Time::Real() - since_ >= std::stod(step.words[0]);
    if (step.verb == "tap") return Tap(step.words[0]);
    if (step.verb == "drag") return Drag(step.words[0], step.words[1]);
    if (step.verb == "press") return Press(step.words[0]);
    if (step.verb == "move") return MoveTo(step.words[0]);
    // The search starts behind the verb; otherwise a line such as "server s" would find the first
    // letter of "server".
    if (step.verb == "server") TellServer(step.text.substr(step.text.find(step.words[0], 6)));
    if (step.verb == "release") Point(from_, false);
    if (step.verb == "wheel") {
        if (!Find(step.words[0], from_)) return false;
        // The pointer has to be over the object, without a finger down, in the frame in which the
        // wheel turns.
        Point(from_, false);
        input_.wheel = std::stof(step.words[1]);
    }
    if (step.verb == "type") return Type(step.words[0], step.words[1]);
    Vector2 anywhere;
    return step.verb != "wait" || Find(step.words[0], anywhere);
}

bool Steps::Find(const std::string& name, Vector2& point) {
    if (ReadPoint(name, point)) return true;
    SceneObject* object = FindShown(name);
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
    // Compares with the frame before, so `held` has to be set last. Repeated calls with the finger
    // down give one press.
    pointer.pressed = down && !pointer.held;
    pointer.released = !down && pointer.held;
    pointer.held = down;
}

// A player can only touch what a touch reaches, and waits until the touch is heard; a plain point touches
// whatever object lies there.
bool Steps::Press(const std::string& name) {
    if (!Find(name, from_)) return false;
    if (const SceneObject* object = FindShown(name)) {
        SceneObject* hit = Touch::At(from_);
        // A hit on a part of the object, or on something that it is a part of, is as good as one
        // on the object itself.
        if (hit && hit != object && !hit->IsBelow(object) && !object->IsBelow(hit)) {
            trouble_ = hit->Name() + " lies over it";
            return false;
        }
        // Objects in the world, outside a panel, may be pressed even where no touch finds
        // anything.
        if (!hit && object->GetAbove<Panel>()) {
            trouble_ = "it takes no touch";
            return false;
        }
        if (!Touch::IsReady(from_)) {
            trouble_ = "no tap is heard there yet";
            return false;
        }
    }
    Point(from_, true);
    return true;
}

// Takes two frames at least: the phase stays 0 until the press succeeds, and the finger lifts one
// frame later, at the same point.
bool Steps::Tap(const std::string& name) {
    if (phase_ == 0) {
        phase_ = Press(name) ? 1 : 0;
        return false;
    }
    Point(from_, false);
    return true;
}

// Phase 1 is a twelfth of the way and phase 12 the goal itself.
void Steps::Glide() { Point(glm::mix(from_, to_, static_cast<float>(++phase_) / dragFrames), true); }

// Looks for the goal before the first move and keeps it, even if the object moves on. Afterwards
// from_ is the goal, where a release or another move begins.
bool Steps::MoveTo(const std::string& name) {
    if (phase_ == 0 && !Find(name, to_)) return false;
    Glide();
    if (phase_ < dragFrames) return false;
    from_ = to_;
    return true;
}

bool Steps::Drag(const std::string& from, const std::string& to) {
    // Both ends have to be found before the finger goes down. The held finger then tells the later
    // frames that the way has begun.
    if (!input_.pointer.held) {
        if (Find(to, to_) && Find(from, from_)) Point(from_, true);
        return false;
    }
    // Asked before gliding, so the finger rests on the goal for one frame before it lifts: a
    // press, 12 frames of way and a release.
    const bool isThere = phase_ == dragFrames;
    isThere ? Point(to_, false) : Glide();
    return isThere;
}

// What the server sends in answer is there when the next step begins.
void Steps::TellServer(const std::string& line) {
    constexpr float longestWay = 1;
    if (!tellServer) throw std::runtime_error("there is no server to tell");
    Arrivals::Wait(0);
    tellServer(line);
    Arrivals::Wait(longestWay);
}

bool Steps::Type(const std::string& name, const std::string& text) {
    // Phases 0 and 1 belong to Tap. Phase 2 keeps the text back until the frame after the release,
    // and then it arrives all at once.
    if (phase_ < 2) {
        if (Tap(name)) phase_ = 2;
        return false;
    }
    input_.text = text;
    return true;
}

}  // namespace lordward
