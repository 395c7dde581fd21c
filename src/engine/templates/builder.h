// Makes the objects of a template from its elements.
//
// Widgets, Panel, Grid, Table, Object, Row and Column are objects; any other component belongs to the object
// that it is written in; <Component type="Button"/> is meant where a part has the name of a component. An
// attribute sets the field of its name on the first component of the object that has one. These belong to the
// object itself:
//
//     name, tag, layer, hidden        "cell" also takes it out of the layout, to be copied by code
//     position, euler, scale          in space; with a position it is no part of the layout
//     layout, gap, padding, align, justify             how it holds its children (see Frame)
//     width, height, grow, fills, at, x, y             how its parent holds it
//     ground                          a picture behind everything in it
#pragma once

#include <pugixml.hpp>
#include <string>

#include "engine/templates/binder.h"
#include "engine/templates/frame.h"

namespace lordward {

class Builder {
  public:
    // Makes everything under a hidden object, so that no step runs before all is there.
    explicit Builder(SceneObject* room) : room_(room) {}

    // The object gets this name when the element has none.
    SceneObject* Build(pugi::xml_node element, const std::string& name);

    // The mistakes in the template, a line for each.
    const std::string& Problems() const { return problems_; }

  private:
    Frame BuildObject(pugi::xml_node element, const Frame* parent);
    void AddComponents(pugi::xml_node element, SceneObject* object);
    void Include(pugi::xml_node element, Frame& frame);
    void SetAttributes(pugi::xml_node element, Frame& frame);
    bool SetObjectAttribute(const std::string& name, const std::string& value, Frame& frame);
    bool SetFrameAttribute(const std::string& name, const std::string& value, Frame& frame);
    void SetComponentAttribute(const std::string& name, const std::string& value,
                               const std::vector<Component*>& components);
    void Complain(const std::string& text) { problems_ += "\n    " + text; }

    Binder binder_;
    SceneObject* room_;
    std::string problems_;
};

}  // namespace lordward
