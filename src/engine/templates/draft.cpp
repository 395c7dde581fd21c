/*
 * Writes a first template for a component as text. DraftTemplate makes a sample of the component
 * and sends a Drafter through its fields. For a reference that isn't optional, the Drafter goes
 * through the kinds of objects in turn, tries to bind the field to a throwaway object of each, and
 * writes an element of the first kind that fits. Lists get two elements.
 */
#include "engine/templates/draft.h"

#include <memory>
#include <sstream>
#include <stdexcept>

#include "engine/core/scene_object.h"
#include "engine/templates/field_names.h"

namespace lordward {
namespace {

// The first kind that fits a field is taken: plain containers come first, then the most common widgets.
constexpr const char* kinds[] = {"Object",    "Widget", "Label",  "Sprite",     "TextureView",
                                 "Panel",     "Grid",   "Table",  "ScrollView", "Input",
                                 "PopupList", "Slider", "Toggle", "Button"};

// Plain objects are mostly buttons, texts and pictures; their names tell.
std::string KindByName(std::string_view name) {
    auto ends = [&](std::string_view end) { return name.ends_with(end); };
    if (ends("Btn") || ends("Button")) return "Button";
    if (ends("Lab") || ends("Label")) return "Label";
    if (ends("Icon") || ends("Sprite")) return "Sprite";
    return "Object";
}

// Only references need an object: the other fields have a value even if the template doesn't set them.
class Drafter : public ReferenceVisitor {
  public:
    std::ostringstream objects;

    void Visit(std::string_view name, const ReferenceField& field) override {
        if (!field.isOptional) AddObject(std::string(PublicName(name)), field);
    }
    void VisitList(std::string_view name, void* list, std::size_t, void (*resize)(void*, std::size_t),
                   ReferenceField (*element)(void*, std::size_t)) override {
        // The type of a list's items can only be asked of an item, so the sample's list gets one.
        // For a list tabs_ the names become tabs_0 and tabs_1, as the binder expects them.
        resize(list, 1);
        if (element(list, 0).isOptional) return;
        for (const char* number : {"_0", "_1"})
            AddObject(std::string(PublicName(name)) + number, element(list, 0));
    }

  private:
    void AddObject(const std::string& name, const ReferenceField& field) {
        const std::string kind = KindFor(name, field);
        objects << "    <" << kind << " name=\"" << name << '"';
        if (kind == "Button") objects << " text=\"" << name << '"';
        objects << "/>\n";
    }

    static std::string KindFor(const std::string& name, const ReferenceField& field) {
        for (const char* kind : kinds) {
            SceneObject* sample = SceneObject::Create("sample");
            sample->SetActive(false);
            if (auto make = ComponentTypes::Find(kind)) sample->Add(make);
            bool fits = field.bind(field.field, sample);
            sample->DestroyNow();
            // A field that takes a plain object fits the first kind already, which tells nothing
            // about its use. So its name decides, and closeBtn becomes a Button.
            if (fits) return std::string(kind) == "Object" ? KindByName(name) : kind;
        }
        return "Object";
    }
};

}  // namespace

std::string DraftTemplate(const std::string& component) {
    ComponentTypes::Make make = ComponentTypes::Find(component);
    if (!make) throw std::runtime_error("there is no component " + component);
    std::unique_ptr<Component> sample(make());
    Drafter drafter;
    sample->Fields(drafter);
    // The component is written in the Panel itself, so that the objects in the Column lie below
    // it, where the binder looks for the names of its fields.
    return "<Panel>\n  <" + component + "/>\n" +
           "  <Column ground=\"panel\" width=\"560\" fills=\"false\" padding=\"24\" gap=\"12\">\n" +
           drafter.objects.str() + "  </Column>\n</Panel>\n";
}

}  // namespace lordward
