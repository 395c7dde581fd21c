/*
 * Draws the particles and trail of a named look without storing a single particle. Only the
 * effect's own time and the places its object passed are kept; OnShow resets both and OnFrame
 * carries them on. Draw works out from the time which particles are alive, and a Dice seeded with
 * a particle's number gives back the same life, direction and speed in each frame.
 */
#include "engine/stage/effect.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>

#include "engine/core/scene_object.h"
#include "engine/core/time.h"
#include "engine/graphics/canvas.h"
#include "engine/stage/effect_look.h"
#include "engine/stage/view.h"

namespace lordward {

REGISTER_COMPONENT(Effect);

namespace {

// How long places are kept, in the effect's own seconds; a longer trail ends early.
constexpr float keptWay = 1.5f;

// Gives the same numbers for the same particle in every frame, so that no particle needs to be remembered.
class Dice {
  public:
    explicit Dice(unsigned number) : state_(number * 2654435761u + 40503u) {}
    // A number from 0 to 1.
    float Roll() {
        state_ ^= state_ << 13;
        state_ ^= state_ >> 17;
        state_ ^= state_ << 5;
        return float(state_ >> 8) / float(1 << 24);
    }

  private:
    unsigned state_;
};

Color ColorAt(const std::vector<Color>& colors, float part) {
    // Spreads the colours evenly over the life and needs at least one. With three colours, 0.75
    // gives 1.5: halfway from the second to the third.
    float at = part * float(colors.size() - 1);
    std::size_t first = std::min(std::size_t(at), colors.size() - 1);
    return Mix(colors[first], colors[std::min(first + 1, colors.size() - 1)], at - float(first));
}

Vector3 Direction(const Emitter& emitter, const SceneObject& object, Dice& dice) {
    float turn = glm::radians(360 * dice.Roll()), rise = dice.Roll();
    // The rest of a direction of length 1: a rise of 0.6 leaves 0.8 along the ground.
    float flat = std::sqrt(1 - rise * rise);
    switch (emitter.way) {
        case Emitter::Way::Up:
            return glm::normalize(Vector3(std::cos(turn) * 0.35f, 1, std::sin(turn) * 0.35f));
        case Emitter::Way::Around:
            return {std::cos(turn), 0, std::sin(turn)};
        case Emitter::Way::Ahead:
            return object.Forward();
        case Emitter::Way::All:
            break;
    }
    return {std::cos(turn) * flat, dice.Roll() < 0.3f ? -rise : rise, std::sin(turn) * flat};
}

}  // namespace

void Effect::OnShow() {
    Drawable::OnShow();
    time_ = 0;
    way_.clear();
}

void Effect::OnFrame() {
    time_ += (unscaledTime ? Time::UnscaledDelta() : Time::Delta()) * speed;
    way_.push_back({time_, Owner()->Position()});
    while (way_.size() > 2 && way_.front().time < time_ - keptWay) way_.pop_front();
}

Vector3 Effect::PlaceAt(float time) const {
    auto next =
        std::find_if(way_.begin(), way_.end(), [time](const Step& step) { return step.time >= time; });
    // Later than the last step, or with none yet, the object's present place serves; before the
    // first, the oldest one kept.
    if (next == way_.end()) return Owner()->Position();
    if (next == way_.begin()) return next->place;
    const Step& last = *(next - 1);
    return glm::mix(last.place, next->place, (time - last.time) / (next->time - last.time));
}

void Effect::Draw(Canvas& canvas, const View& view) {
    const EffectLook& look = FindEffect(effect);
    if (look.trail > 0) DrawTrail(canvas, view, look);
    for (const Emitter& emitter : look.emitters) DrawEmitter(canvas, view, look, emitter);
}

void Effect::DrawEmitter(Canvas& canvas, const View& view, const EffectLook& look,
                         const Emitter& emitter) const {
    float since = time_ - emitter.delay;
    if (since < 0) return;
    int last = emitter.every > 0 ? int(since / emitter.every) : 0;
    // Bursts before this one have died out even at the longest life. With a burst every 0.5 s and
    // lives up to 1 s, bursts 3 to 6 are looked at after 3.2 s.
    int first = emitter.every > 0 ? std::max(0, int((since - emitter.life.high) / emitter.every) - 1) : 0;
    for (int burst = first; burst <= last; ++burst) {
        for (int i = 0; i < emitter.count; ++i) {
            // A burst's particles are born one after another until the next burst: four in 0.5 s
            // come 0.125 s apart. Births only get later, so the loop can stop at the first one
            // still to come.
            float born = emitter.every * (float(burst) + float(i) / float(emitter.count));
            if (born > since) break;
            DrawParticle(canvas, view, look, emitter, unsigned(burst * emitter.count + i), born);
        }
    }
}

void Effect::DrawParticle(Canvas& canvas, const View& view, const EffectLook& look, const Emitter& emitter,
                          unsigned number, float born) const {
    // The order of the rolls below is fixed: one more or fewer in between would give the later
    // ones other values.
    Dice dice(number + 1);
    float age = time_ - emitter.delay - born, life = emitter.life.At(dice.Roll());
    if (age >= life) return;
    float part = age / life;
    float unit = look.unit * Owner()->Scale().x;

    Vector3 direction = Direction(emitter, *Owner(), dice);
    // The root spreads the particles evenly over the disc; without it they would crowd in the
    // middle.
    float turn = glm::radians(360 * dice.Roll()), away = emitter.radius * std::sqrt(dice.Roll());
    Vector3 moved = direction * emitter.speed.At(dice.Roll()) * age;
    moved += Vector3(std::cos(turn) * away, emitter.height - emitter.gravity * age * age / 2,
                     std::sin(turn) * away);
    Vector3 from = emitter.stays ? PlaceAt(emitter.delay + born) : Owner()->Position();

    Matrix place(1);
    place[3] = Vector4(from + moved * unit, 1);
    float angle = emitter.spin * age;
    if (emitter.points) {
        Vector3 heading = direction - Vector3(0, emitter.gravity * age, 0);
        Vector2 seen = view.Place(Vector3(place[3]) + heading * 0.1f) - view.Place(Vector3(place[3]));
        angle = glm::degrees(std::atan2(seen.y, seen.x)) - *emitter.points;
    }
    constexpr float side = 100;
    float size = emitter.size.At(part) * unit / side;
    Affine at = view.Upright(place);
    // The rightmost factor acts first: the picture turns and is then flattened, as if it lay on
    // the ground.
    if (emitter.flat) at = at * Affine::Place({0, 0}, 0, {1, 0.6f});
    at = at * Affine::Place({0, 0}, angle, {size, size});

    PictureStyle style;
    style.tint = ColorAt(emitter.colors, part);
    style.tint.a *= view.alpha;
    canvas.DrawPicture(at, Rect::Centered({0, 0}, {side, emitter.picture.shape.radius > 0 ? side / 6 : side}),
                       emitter.picture, style);
}

void Effect::DrawTrail(Canvas& canvas, const View& view, const EffectLook& look) const {
    std::vector<Vertex> vertices;
    std::vector<int> indices;
    for (std::size_t i = 1; i < way_.size(); ++i) {
        // 1 for the present moment, falling to 0 at the trail's full age; width and opacity both
        // follow it.
        float part = 1 - (time_ - way_[i].time) / look.trail;
        Vector2 place = view.Place(way_[i].place), before = view.Place(way_[i - 1].place);
        // A step without length has no direction to normalize.
        if (part <= 0 || glm::distance(place, before) < 0.01f) continue;
        Matrix at(1);
        at[3] = Vector4(way_[i].place, 1);
        Vector2 way = glm::normalize(place - before);
        Vector2 side =
            Vector2(-way.y, way.x) * look.trailWidth * look.unit * part * view.Upright(at).y.y / 2.0f;
        Color color = look.trailColor.WithAlpha(look.trailColor.a * part * view.alpha);
        vertices.push_back({place + side, {}, color});
        vertices.push_back({place - side, {}, color});
        int end = int(vertices.size());
        // Joins this pair of corners to the last kept pair by two triangles: 0, 1, 2 and 1, 3, 2
        // for the first two pairs.
        if (end >= 4) indices.insert(indices.end(), {end - 4, end - 3, end - 2, end - 3, end - 1, end - 2});
    }
    if (!indices.empty()) canvas.DrawTriangles({}, vertices, indices);
}

}  // namespace lordward
