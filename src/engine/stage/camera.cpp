/*
 * Projects points between world and screen and draws the scene in order. HalfSeen, the extent seen
 * at a distance, is the base of WorldToScreen, of its inverse ScreenToWorld and of the matrix in
 * MakeView, so that they agree. DrawAll fits the screen first, then goes through the shown cameras
 * by depth; Draw sorts the drawables and clips them to the camera's viewport.
 */
#include "engine/stage/camera.h"

#include <algorithm>
#include <cmath>
#include <glm/gtc/matrix_transform.hpp>
#include <utility>

#include "engine/core/guard.h"
#include "engine/core/scene_object.h"
#include "engine/graphics/canvas.h"
#include "engine/stage/drawable.h"
#include "engine/stage/screen.h"

namespace lordward {
namespace {

std::vector<Camera*> active;

}  // namespace

REGISTER_COMPONENT(Camera);

void Camera::OnShow() { active.push_back(this); }
void Camera::OnHide() { std::erase(active, this); }

Camera* Camera::Main() {
    auto main = std::find_if(active.begin(), active.end(),
                             [](const Camera* camera) { return camera->Owner()->Tag() == "MainCamera"; });
    return main == active.end() ? nullptr : *main;
}

Vector2 Camera::ViewportPixels() const { return (viewportMax - viewportMin) * Screen::Size(); }

Vector2 Camera::HalfSeen(float distance) const {
    Vector2 viewport = ViewportPixels();
    float half = distance * std::tan(glm::radians(fieldOfView) / 2);
    constexpr float usual = 16.0f / 9;
    // Below 16:9 the height grows as the aspect shrinks, which keeps the width: at 4:3 the factor
    // is 1.78 / 1.33 = 1.33.
    if (keepsWidth) half *= std::max(1.0f, usual / Screen::Aspect());
    // Replaces the perspective value, as distance does not change what an orthographic camera
    // sees.
    if (orthographic) half = halfHeight > 0 ? halfHeight : Screen::ToCanvas(Screen::Size()).y;
    return {half * viewport.x / viewport.y, half};
}

Vector3 Camera::WorldToScreen(Vector3 point) const {
    Vector3 seen = glm::inverse(Owner()->Rotation()) * (point - Owner()->Position());
    Vector2 part = Vector2(seen) / HalfSeen(seen.z);
    return {viewportMin * Screen::Size() + (part + 1.0f) / 2.0f * ViewportPixels(), seen.z};
}

Vector3 Camera::ScreenToWorld(Vector3 point) const {
    Vector2 part = (Vector2(point) - viewportMin * Screen::Size()) / ViewportPixels() * 2.0f - 1.0f;
    return Owner()->Position() + Owner()->Rotation() * Vector3(part * HalfSeen(point.z), point.z);
}

Ray Camera::ScreenRay(Vector2 point) const {
    // At distance 0 a perspective camera gives its own place, an orthographic one the point on its
    // plane, so that its rays run parallel.
    Vector3 origin = ScreenToWorld({point, 0});
    return {origin, glm::normalize(ScreenToWorld({point, 1}) - origin)};
}

LayerMask Camera::DrawnLayers() const {
    LayerMask mask = layers.empty() ? LayerMask::All() : LayerMask(layers);
    // Taken away last, so a layer in both lists is hidden.
    return mask.Without(LayerMask(hiddenLayers));
}

View Camera::MakeView() const {
    // How long one unit of the seen plane is on the canvas: at distance 1, or at any for an orthographic
    // camera.
    Vector2 low = Screen::ToCanvas(viewportMin * Screen::Size());
    Vector2 high = Screen::ToCanvas(viewportMax * Screen::Size());
    Vector2 unit = (high - low) / 2.0f / HalfSeen(1);
    Vector2 middle = (low + high) / 2.0f;

    Matrix project(0);
    project[0].x = unit.x;
    project[1].y = unit.y;
    project[2].z = 1;
    if (orthographic) {
        project[3] = {middle, 0, 1};
    } else {
        // The last 1 copies the distance into w, and dividing by w shrinks what is far. The middle
        // is multiplied by the distance here, so that the division gives it back unchanged.
        project[2] = {middle, 1, 1};
    }
    Matrix look = glm::mat4_cast(glm::inverse(Owner()->Rotation()));
    return View(project * glm::translate(look, -Owner()->Position()));
}

void Camera::Draw(Canvas& canvas) const {
    struct Seen {
        Drawable* drawable;
        float distance;
    };
    View view = MakeView();
    LayerMask drawn = DrawnLayers();
    std::vector<Seen> all;
    for (Drawable* drawable : Drawable::All()) {
        const SceneObject* object = drawable->Owner();
        if (!drawn.Has(object->Layer())) continue;
        // Things that fly or hang at a figure are ordered by the place on the ground below them, as the
        // figure is.
        Vector3 foot = object->Position();
        foot.y = 0;
        all.push_back({drawable, view.Distance(foot) - drawable->nearer});
    }
    // Stable, so that drawables at equal distance keep the order in which they were shown and do
    // not swap between frames.
    std::stable_sort(all.begin(), all.end(), [](const Seen& a, const Seen& b) {
        return a.drawable->queue != b.drawable->queue ? a.drawable->queue < b.drawable->queue
                                                      : a.distance > b.distance;
    });

    Rect viewport{Screen::ToCanvas(viewportMin * Screen::Size()),
                  Screen::ToCanvas(viewportMax * Screen::Size())};
    canvas.PushClip({}, viewport);
    for (const Seen& seen : all) {
        Guard("Draw", [&] { seen.drawable->Draw(canvas, view); });
    }
    canvas.PopClip();
}

void Camera::DrawAll(Canvas& canvas, void (*drawInterface)(Canvas&)) {
    Screen::Fit(canvas);
    // A copy, because sorting the list itself would change which camera Main finds first.
    std::vector<Camera*> cameras = active;
    std::stable_sort(cameras.begin(), cameras.end(),
                     [](const Camera* a, const Camera* b) { return a->depth < b->depth; });
    for (const Camera* camera : cameras) {
        if (!camera->seesInterface) {
            camera->Draw(canvas);
        } else if (drawInterface) {
            // Clearing the pointer before the call draws the interface once, even if several
            // cameras see it, and keeps the last line from drawing it again.
            std::exchange(drawInterface, nullptr)(canvas);
        }
    }
    if (drawInterface) drawInterface(canvas);
}

Camera* MakeBattleCamera() {
    constexpr float pitch = 40, distance = 75;
    SceneObject* stand = SceneObject::Create("BattleCamera");
    stand->SetLocalEuler({pitch, 0, 0});
    // Steps back along the view, so that the middle of the picture stays on the origin; the
    // rotation must be set before Forward is read. Half of 13 degrees at distance 75 shows 75 *
    // tan(6.5°) = 8.5 upwards and, at 16:9, 15.2 to the side.
    stand->SetLocalPosition(stand->Forward() * -distance);
    SceneObject* object = SceneObject::Create("Main Camera", stand);
    object->SetTag("MainCamera");
    auto* camera = object->Add<Camera>();
    camera->fieldOfView = 13;
    camera->keepsWidth = true;
    camera->hiddenLayers = {"UI", "UI3D", "HeroView", "HideLayer", "Hid"};
    return camera;
}

}  // namespace lordward
