#include "engine/stage/scene_models.h"

#include <algorithm>
#include <pugixml.hpp>
#include <vector>

#include "engine/core/log.h"
#include "engine/core/scene_object.h"
#include "engine/graphics/picture_rules.h"
#include "engine/stage/animator.h"
#include "engine/stage/camera.h"
#include "engine/stage/effect.h"
#include "engine/stage/effect_look.h"
#include "engine/stage/ground.h"
#include "engine/stage/model.h"

namespace lordward {
namespace {

struct HangPoint {
    std::string name;
    Vector2 at;  // in parts of the figure's height
};

struct ModelRule {
    std::string path, kind;
    float height;
};

std::vector<ModelRule> rules;
std::vector<HangPoint> hangPoints;

SceneObject* MakeFigure(SceneObject* object, const std::string& picture, float height) {
    object->Add<Animator>();
    object->Add<Shadow>()->width = height * 0.62f;
    auto* model = SceneObject::Create("body", object)->Add<Model>();
    model->picture = picture;
    model->height = height;
    for (const HangPoint& point : hangPoints) {
        SceneObject::Create(point.name, object)->SetLocalPosition(Vector3(point.at * height, 0));
    }
    return object;
}

}  // namespace

bool LoadSceneModels(const std::string& folder) {
    pugi::xml_document document;
    std::string path = folder + "/models.xml";
    pugi::xml_parse_result result = document.load_file(path.c_str());
    if (!result) {
        Log::Error(path + " can't be read: " + result.description());
        return false;
    }
    for (const pugi::xml_node& node : document.child("models").children("model")) {
        rules.push_back({node.attribute("path").value(), node.attribute("kind").as_string("figure"),
                         node.attribute("height").as_float(1)});
    }
    for (const pugi::xml_node& node : document.child("models").children("point")) {
        hangPoints.push_back({node.attribute("name").value(),
                              {node.attribute("ahead").as_float(), node.attribute("up").as_float()}});
    }
    return LoadEffects(folder + "/effects.xml");
}

SceneObject* MakeModel(const std::string& path, SceneObject* parent) {
    std::string name = path.substr(path.find_last_of('/') + 1);
    SceneObject* object = SceneObject::Create(name, parent);
    auto rule = std::find_if(rules.begin(), rules.end(),
                             [&](const ModelRule& rule) { return FitsPattern(path, rule.path); });
    std::string kind = rule == rules.end() ? "" : rule->kind;
    if (kind == "figure") MakeFigure(object, name, rule->height);
    if (kind == "effect") object->Add<Effect>()->effect = path;
    if (kind == "pedestal") object->Add<Pedestal>()->radius = rule->height;
    if (kind == "thing") {
        auto* model = object->Add<Model>();
        model->picture = name;
        model->height = rule->height;
        model->stands = false;
    }
    return object;
}

Camera* MakeBattleCamera() {
    constexpr float pitch = 40, distance = 75;
    SceneObject* stand = SceneObject::Create("BattleCamera");
    stand->SetLocalEuler({pitch, 0, 0});
    stand->SetLocalPosition(stand->Forward() * -distance);
    SceneObject* object = SceneObject::Create("Main Camera", stand);
    object->SetTag("MainCamera");
    auto* camera = object->Add<Camera>();
    camera->fieldOfView = 13;
    camera->hiddenLayers = {"UI", "UI3D", "HeroView", "HideLayer", "Hid"};
    return camera;
}

}  // namespace lordward
