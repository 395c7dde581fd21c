/*
 * Builds scene objects from rules in a packaged XML file. MakeModel takes the first rule whose
 * pattern fits the path, and the rule's kind decides which components and children the new object
 * gets. The rules are read once, at the first call, and shared from then on. Figures also take
 * their hang points from that file, while effects get their look from FindEffect by the full path.
 */
#include "engine/stage/scene_models.h"

#include <algorithm>
#include <iterator>
#include <pugixml.hpp>
#include <sstream>
#include <vector>

#include "engine/core/log.h"
#include "engine/core/packaged.h"
#include "engine/core/scene_object.h"
#include "engine/graphics/picture_rules.h"
#include "engine/graphics/picture_table.h"
#include "engine/stage/animator.h"
#include "engine/stage/effect.h"
#include "engine/stage/effect_look.h"
#include "engine/stage/lines.h"
#include "engine/stage/model.h"
#include "engine/stage/prop.h"

namespace lordward {
namespace {

struct HangPoint {
    std::string name;
    Vector2 at;  // in parts of the figure's height
};

struct ModelRule {
    std::string path, kind;
    float height;
    std::string picture;  // of a thing that lies on the ground
    PictureRule spares;   // for names that the picture table doesn't know
};

struct Rules {
    std::vector<ModelRule> models;
    std::vector<HangPoint> hangPoints;
};

// Attributes that are left out fall back: the kind to a figure, the height to 1. The names in
// "pictures" are split at white space.
ModelRule ReadModel(const pugi::xml_node& node) {
    PictureRule spares;
    std::istringstream words(node.attribute("pictures").value());
    spares.drawings.assign(std::istream_iterator<std::string>(words), {});
    return {node.attribute("path").value(), node.attribute("kind").as_string("figure"),
            node.attribute("height").as_float(1), node.attribute("picture").value(), std::move(spares)};
}

// If the file can't be read, the error is logged once and the rules stay empty, so MakeModel then
// gives bare objects.
const Rules& GetRules() {
    static const Rules rules = [] {
        Rules read;
        pugi::xml_document document;
        std::string file = Packaged::File("stage/models");
        if (!document.load_file(file.c_str())) Log::Error("the models can't be read: " + file);
        for (const pugi::xml_node& node : document.child("models").children("model")) {
            read.models.push_back(ReadModel(node));
        }
        for (const pugi::xml_node& node : document.child("models").children("point")) {
            read.hangPoints.push_back(
                {node.attribute("name").value(),
                 {node.attribute("ahead").as_float(), node.attribute("up").as_float()}});
        }
        return read;
    }();
    return rules;
}

Model* AddModel(SceneObject* object, const std::string& name, const ModelRule& rule) {
    auto* model = object->Add<Model>();
    model->picture = Pictures().Has(name) ? name : rule.spares.DrawingFor(name);
    model->height = rule.height;
    return model;
}

void MakeFigure(SceneObject* object, const std::string& name, const ModelRule& rule) {
    object->Add<Animator>();
    SceneObject::Create("shadow", object)->Add<Shadow>()->width = rule.height * 0.4f;
    AddModel(SceneObject::Create("figure", object), name, rule);
    // Hang points scale with the figure: one at 0.5 ahead and 1 up goes to (1, 2, 0) for a height
    // of 2.
    for (const HangPoint& point : GetRules().hangPoints) {
        SceneObject::Create(point.name, object)->SetLocalPosition(Vector3(point.at * rule.height, 0));
    }
}

// Skills that strike along lines use the line renderers below their effect.
void AddEffect(SceneObject* object, const std::string& path) {
    object->Add<Effect>()->effect = path;
    const EffectLook& look = FindEffect(path);
    if (look.rayWidth <= 0) return;
    // The full ray in its own color, then a core 0.4 as wide and mixed with white: a width of 5
    // gives 5 and 2.
    for (bool isCore : {false, true}) {
        auto* ray = SceneObject::Create("ray", object)->Add<LineRenderer>();
        ray->width = look.rayWidth * (isCore ? 0.4f : 1);
        ray->color = isCore ? Mix(look.rayColor, kWhite, 0.7f) : look.rayColor;
        ray->jags = look.rayJags;
        ray->nearer = isCore ? 1.1f : 1;
    }
}

void AddPlate(SceneObject* object, const std::string& picture) {
    auto* plate = object->Add<Prop>();
    plate->picture = picture;
    plate->foot = {80, 56};
    plate->queue = Drawable::Lying;
}

}  // namespace

SceneObject* MakeModel(const std::string& path, SceneObject* parent) {
    // Without a slash, find_last_of gives npos, and npos + 1 is 0: the whole path is the name.
    std::string name = path.substr(path.find_last_of('/') + 1);
    SceneObject* object = SceneObject::Create(name, parent);
    const std::vector<ModelRule>& rules = GetRules().models;
    // The first fit wins, so in the file a narrow pattern has to come before a wider one.
    auto rule = std::find_if(rules.begin(), rules.end(),
                             [&](const ModelRule& rule) { return FitsPattern(path, rule.path); });
    // No rule, or a kind not named below, leaves an object with only its name and parent.
    if (rule == rules.end()) return object;
    if (rule->kind == "figure") MakeFigure(object, name, *rule);
    if (rule->kind == "thing") AddModel(object, name, *rule)->stands = false;
    if (rule->kind == "effect") AddEffect(object, path);
    if (rule->kind == "plate") AddPlate(object, rule->picture);
    return object;
}

}  // namespace lordward
