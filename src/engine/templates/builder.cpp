/*
 * Turns the elements of a template into scene objects with components, sizes and places. Build
 * calls BuildObject, which goes down the elements: it makes or copies an object, adds the
 * components written in it, applies the attributes, then does the same for the children. Beside
 * the objects grows a tree of Frames that hold the wishes for the layout, and LayOut works on it
 * once it is complete. References that attributes give are only noted and are bound at the end.
 * Mistakes don't stop the work but gather in problems_.
 */
#include "engine/templates/builder.h"

#include <algorithm>
#include <cctype>
#include <sstream>

#include "engine/core/scene_object.h"
#include "engine/templates/field_text.h"
#include "engine/templates/templates.h"
#include "engine/ui/grid.h"
#include "engine/ui/label.h"
#include "engine/ui/panel.h"
#include "engine/ui/sprite.h"
#include "engine/ui/table.h"

namespace lordward {
namespace {

bool IsPlainObject(std::string_view name) {
    return name == "Object" || name == "Row" || name == "Column" || name == "Include" || name == "Scene";
}

// Whether elements of this name make an object. It makes a component of the type to find out, once for each
// name.
bool IsObject(const std::string& name) {
    static std::map<std::string, bool> known;
    if (IsPlainObject(name)) return true;
    // False is stored before the look-up, so an unknown name is remembered too and isn't looked up
    // again. Types must therefore be registered before a template first uses their name.
    auto [found, isNew] = known.try_emplace(name, false);
    if (!isNew) return found->second;
    ComponentTypes::Make make = ComponentTypes::Find(name);
    if (!make) return false;
    std::unique_ptr<Component> sample(make());
    const Component* type = sample.get();
    found->second = dynamic_cast<const Widget*>(type) || dynamic_cast<const Panel*>(type) ||
                    dynamic_cast<const Grid*>(type) || dynamic_cast<const Table*>(type);
    return found->second;
}

std::vector<float> Numbers(const std::string& text) {
    std::istringstream stream(text);
    std::vector<float> numbers;
    for (float number; stream >> number;) numbers.push_back(number);
    return numbers;
}

// One number counts for all three parts: "2" gives 2, 2, 2. A text without numbers gives 0, 0, 0,
// and numbers after the third are dropped.
Vector3 Vector(const std::string& text) {
    std::vector<float> numbers = Numbers(text);
    if (numbers.size() == 1) return Vector3(numbers[0]);
    if (numbers.size() == 2)
        numbers.push_back(1);  // a scale without depth would leave the object without space
    numbers.resize(3);
    return {numbers[0], numbers[1], numbers[2]};
}

// A text in a template may be finished: keys begin with a small letter, and have neither spaces nor signs.
bool IsKey(const std::string& text) {
    const auto isKeySign = [](unsigned char c) { return std::isalnum(c) || c == '_'; };
    return !text.empty() && std::islower(static_cast<unsigned char>(text[0])) &&
           std::ranges::all_of(text, isKeySign);
}

float Number(const std::string& text) { return Vector(text).x; }

// Reads one number for all sides, two for the sides and for above and below, or left, top, right, bottom.
std::array<float, 4> Padding(const std::string& text) {
    // "10 5" gives 10 at the left and right and 5 above and below. With three numbers the bottom
    // gets 0.
    std::vector<float> n = Numbers(text);
    if (n.size() == 1) return {n[0], n[0], n[0], n[0]};
    if (n.size() == 2) return {n[0], n[1], n[0], n[1]};
    n.resize(4);
    return {n[0], n[1], n[2], n[3]};
}

template <class Enum>
bool ReadNamed(const std::string& text, Enum& value) {
    // The place of a name in the list is taken as the value, so NamesOf must give the names in the
    // order of the enumeration, counted from 0. An unknown name leaves value as it was.
    auto names = NamesOf(value);
    auto found = std::find(names.begin(), names.end(), text);
    if (found == names.end()) return false;
    value = static_cast<Enum>(found - names.begin());
    return true;
}

// The side from which a text fills the room that it gets.
Pivot TextPivot(const Frame& frame, const Frame* parent) {
    // This relies on Left, Center and Right following each other in Pivot, and on the values of at
    // running row by row in three columns: the value 5 gives 5 % 3 = 2, two steps after Left, so
    // the right side.
    auto side = [&](int column) { return static_cast<Pivot>(static_cast<int>(Pivot::Left) + column); };
    if (frame.isPlaced || !parent) return side(static_cast<int>(frame.at) % 3);
    if (parent->flow == Flow::Stack) return Pivot::Center;
    if (parent->flow == Flow::Row) {
        // After a sibling that grows, the text stands at the row's end.
        bool isLast = std::any_of(parent->children.begin(), parent->children.end(),
                                  [](const Frame& sibling) { return sibling.grow > 0; });
        // The parent's children hold only siblings that are already built, because BuildObject
        // adds a frame when it is finished; a growing sibling after this text doesn't count.
        return isLast ? Pivot::Right : Pivot::Left;
    }
    return side(std::min(static_cast<int>(parent->align), 2));
}

}  // namespace

SceneObject* Builder::Build(pugi::xml_node element, const std::string& name) {
    Frame frame = BuildObject(element, nullptr);
    if (!frame.object) return nullptr;
    if (!element.attribute("name")) frame.object->SetName(name);
    // A panel without a size has that of the screen's design.
    if (frame.object->Get<Panel>() && frame.width < 0 && frame.height < 0) {
        frame.width = 1280;
        frame.height = 720;
    }
    frame.LayOut();
    problems_ += binder_.BindAll(frame.object);
    return frame.object;
}

// Makes the object of an element with everything in it, and gives its frame. The object is null
// when an Include fails, and the callers must check for that. The parent's frame is needed only
// during the call.
Frame Builder::BuildObject(pugi::xml_node element, const Frame* parent) {
    Frame frame;
    std::string name = element.name();
    SceneObject* above = parent ? parent->object : room_;
    if (name == "Include") {
        Include(element, frame);
        if (!frame.object) return frame;
        frame.object->SetParent(above);
    } else {
        frame.object = SceneObject::Create(name, above);
        if (const ComponentTypes::Make make = ComponentTypes::Find(name)) {
            frame.object->Add(make);
        } else if (!IsPlainObject(name)) {
            // Only the element given to Build can get here, since children go through IsObject
            // first; unknown names among them are reported by AddComponents.
            Complain("there is no element " + name);
        }
    }
    frame.isContainer = name != "Include" && (IsPlainObject(name) || name == "Panel");
    // These are defaults, set before SetAttributes so that a layout attribute can replace them.
    if (name == "Row") frame.flow = Flow::Row;
    if (name == "Column" || name == "Table") frame.flow = Flow::Column;
    if (pugi::xml_attribute ground = element.attribute("ground"); ground && !frame.object->Get<Widget>()) {
        frame.object->Add<Sprite>()->SetSprite(ground.value());
    }
    // The order matters: an attribute of the element may belong to a component written inside it,
    // so the components must be there first. TextPivot comes after both, as it needs what at, x
    // and y have set in the frame.
    AddComponents(element, frame.object);
    SetAttributes(element, frame);
    if (auto* label = frame.object->Get<Label>(); label && !element.attribute("pivot")) {
        label->SetPivot(TextPivot(frame, parent));
    }
    for (pugi::xml_node child : element.children()) {
        if (child.type() != pugi::node_element || !IsObject(child.name())) continue;
        Frame inner = BuildObject(child, &frame);
        if (!inner.object) continue;
        // Cells and things in space have no place in the layout, but one of their own.
        if (child.attribute("cell").as_bool() || child.attribute("position")) {
            // This frame is dropped after the round, so its layout has to happen now; the parent's
            // LayOut doesn't reach it.
            inner.LayOut();
        } else {
            frame.children.push_back(std::move(inner));
        }
    }
    return frame;
}

void Builder::Include(pugi::xml_node element, Frame& frame) {
    std::string name = element.attribute("template").value();
    if (SceneObject* original = Templates::Find(name)) {
        frame.object = original->Copy(room_);
        frame.object->SetName(original->Name());
        binder_.AddIncluded(frame.object);
        // The objects inside the copy have no frames here, so the size can't be measured from
        // them, and that of the widget is taken as given. A width or height on the Include element
        // is read later and replaces it.
        if (const auto* widget = frame.object->Get<Widget>()) {
            frame.width = widget->Width();
            frame.height = widget->Height();
        }
    } else {
        Complain("there is no template " + name + " to include");
    }
}

void Builder::AddComponents(pugi::xml_node element, SceneObject* object) {
    for (pugi::xml_node child : element.children()) {
        std::string name = child.name();
        if (child.type() != pugi::node_element || IsObject(name)) continue;
        // Where a part has the name of a component, <Component type="NAME"/> means the component.
        if (name == "Component") name = child.attribute("type").value();
        ComponentTypes::Make make = ComponentTypes::Find(name);
        if (!make) {
            Complain("there is no element " + name);
            continue;
        }
        Component* component = object->Add(make);
        for (pugi::xml_attribute attribute : child.attributes()) {
            std::string field = attribute.name();
            // The attributes go to this one component, not to others on the object. A type is
            // skipped only on a Component element, where it names the component; elsewhere it is
            // an ordinary field.
            if (field == "enabled") {
                component->SetEnabled(attribute.as_bool());
            } else if (field != "type" || child.name() != std::string_view("Component")) {
                SetComponentAttribute(field, attribute.value(), {component});
            }
        }
    }
}

void Builder::SetAttributes(pugi::xml_node element, Frame& frame) {
    const std::vector<Component*> components = frame.object->Components();
    bool isText = frame.object->Get<Label>();
    for (pugi::xml_attribute attribute : element.attributes()) {
        std::string name = attribute.name(), value = attribute.value();
        // Names of the object and its layout come first, so a component's field called width, for
        // example, can't be set from here, only from an element of the component's own.
        if (SetObjectAttribute(name, value, frame)) continue;
        if (isText && name == "text") {
            Label* label = frame.object->Get<Label>();
            IsKey(value) ? label->SetTextKey(value) : label->SetText(value);
        } else {
            SetComponentAttribute(isText && name == "size" ? "fontSize" : name, value, components);
        }
    }
}

bool Builder::SetObjectAttribute(const std::string& name, const std::string& value, Frame& frame) {
    SceneObject* object = frame.object;
    if (name == "name") {
        object->SetName(value);
    } else if (name == "tag") {
        object->SetTag(value);
    } else if (name == "layer") {
        object->SetLayer(Layers::Number(value));
    } else if (name == "hidden" || name == "cell") {
        object->SetActive(value != "true");
    } else if (name == "position") {
        object->SetLocalPosition(Vector(value));
    } else if (name == "euler") {
        object->SetLocalEuler(Vector(value));
    } else if (name == "scale") {
        object->SetLocalScale(Vector(value));
    } else {
        return SetFrameAttribute(name, value, frame) || name == "template" || name == "ground";
    }
    return true;
}

// Gives true for a name of the layout even if the value can't be read: the mistake is noted here,
// and the caller mustn't go on to look for a component's field.
bool Builder::SetFrameAttribute(const std::string& name, const std::string& value, Frame& frame) {
    bool isRead = true;
    if (name == "layout") {
        isRead = ReadNamed(value, frame.flow);
    } else if (name == "align") {
        isRead = ReadNamed(value, frame.align);
    } else if (name == "justify") {
        isRead = ReadNamed(value, frame.justify);
    } else if (name == "at") {
        frame.isPlaced = true;
        isRead = ReadNamed(value, frame.at);
    } else if (name == "gap") {
        frame.gap = Number(value);
    } else if (name == "padding" && !frame.object->Get<Table>()) {  // a table has a padding of its own
        frame.padding = Padding(value);
    } else if (name == "width") {
        frame.width = Number(value);
    } else if (name == "height") {
        frame.height = Number(value);
    } else if (name == "grow") {
        frame.grow = Number(value);
    } else if (name == "fills") {
        frame.fills = value == "true";
    } else if (name == "x" || name == "y") {
        // Being placed takes the object out of its parent's row or column. The offset is added to
        // the place that at gives, and y counts upwards: y="10" lifts the object by 10.
        frame.isPlaced = true;
        (name == "x" ? frame.offset.x : frame.offset.y) = Number(value);
    } else {
        return false;
    }
    if (!isRead) Complain(name + " can't be \"" + value + "\"");
    return true;
}

// Goes through the components in order until one has the field. That one decides, even if it can't
// read the value; a later component with the same field isn't tried.
void Builder::SetComponentAttribute(const std::string& name, const std::string& value,
                                    const std::vector<Component*>& components) {
    for (Component* component : components) {
        switch (SetField(*component, name, value)) {
            case FieldResult::Unknown:
                continue;
            case FieldResult::Malformed:
                Complain(name + " can't be \"" + value + "\"");
                return;
            case FieldResult::IsReference:
                // The objects that the text names may not exist yet, so it waits for BindAll.
                binder_.Name(component, name, value);
                return;
            case FieldResult::Set:
                return;
        }
    }
    Complain("nothing on " + (components.empty() ? "a plain object" : components[0]->Owner()->Name()) +
             " has the attribute " + name);
}

}  // namespace lordward
