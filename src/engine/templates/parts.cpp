#include "engine/templates/parts.h"

#include <set>

#include "engine/core/log.h"

namespace lordward {
namespace {

// Puts the attributes of an element that uses a part into a copy of the part. Returns false when the copy is
// to be left out.
bool FillIn(pugi::xml_node element, pugi::xml_node use, std::set<std::string>& taken) {
    for (pugi::xml_attribute attribute = element.first_attribute(); attribute;) {
        pugi::xml_attribute next = attribute.next_attribute();
        std::string value = attribute.value();
        if (value.starts_with('$')) {
            auto colon = value.find(':');
            std::string name = value.substr(1, colon == value.npos ? colon : colon - 1);
            taken.insert(name);
            if (pugi::xml_attribute given = use.attribute(name.c_str())) {
                attribute.set_value(given.value());
            } else if (colon != value.npos) {
                attribute.set_value(value.substr(colon + 1).c_str());
            } else if (std::string(attribute.name()) == "if") {
                return false;
            } else {
                element.remove_attribute(attribute);
            }
        }
        attribute = next;
    }
    const bool isLeftOut = std::string_view(element.attribute("if").value()) == "no";
    element.remove_attribute("if");
    if (isLeftOut) return false;
    for (pugi::xml_node child = element.first_child(); child;) {
        pugi::xml_node next = child.next_sibling();
        if (!FillIn(child, use, taken)) element.remove_child(child);
        child = next;
    }
    return true;
}

void SetAttribute(pugi::xml_node element, pugi::xml_attribute from) {
    pugi::xml_attribute to = element.attribute(from.name());
    if (!to) to = element.append_attribute(from.name());
    to.set_value(from.value());
}

}  // namespace

void Parts::Load(const std::string& path) {
    pugi::xml_document& file = files_.emplace_back();
    pugi::xml_parse_result result = file.load_file(path.c_str());
    if (!result) return Log::Error(path + ": " + result.description());
    for (pugi::xml_node part : file.document_element().children("Part")) {
        std::string name = part.attribute("name").value();
        if (!parts_.emplace(name, part.first_child()).second) {
            Log::Error(path + ": there is a part " + name + " already");
        }
    }
}

pugi::xml_node Parts::Find(const std::string& name) const {
    auto part = parts_.find(name);
    return part == parts_.end() ? pugi::xml_node() : part->second;
}

void Parts::Expand(pugi::xml_node element) const { ExpandOne(element, " "); }

// `inside` holds the names of the parts that the element comes from, each between spaces. The children that a
// use brings along come from none of them, so they are expanded first and join the part last.
pugi::xml_node Parts::ExpandOne(pugi::xml_node element, const std::string& inside) const {
    for (pugi::xml_node child = element.first_child(); child;) {
        pugi::xml_node next = child.next_sibling();
        ExpandOne(child, inside);
        child = next;
    }
    std::string name = element.name();
    pugi::xml_node part = Find(name);
    if (!part || inside.find(" " + name + " ") != inside.npos) return element;

    pugi::xml_node copy = element.parent().insert_copy_before(part, element);
    std::set<std::string> taken;
    FillIn(copy, element, taken);
    for (pugi::xml_attribute attribute : element.attributes()) {
        if (!taken.contains(attribute.name())) SetAttribute(copy, attribute);
    }
    copy = ExpandOne(copy, inside + name + " ");
    while (pugi::xml_node child = element.first_child()) copy.append_move(child);
    element.parent().remove_child(element);
    return copy;
}

}  // namespace lordward
