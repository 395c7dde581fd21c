// Named pieces of templates. The files parts.xml below assets/templates define them; everywhere else they are
// used like elements:
//
//     <Part name="GoldButton">
//         <Button ground="button_gold" color="4a2c05"/>
//     </Part>
//     ...
//     <GoldButton name="okBtn" text="confirm"/>
//
// Inside a part "$text" stands for the attribute `text` of the use, "$height:52" gives a value for when there
// is none; an element with if="$text" is left out without it, and for "no". All other attributes and the
// children of the use go to the part's own element. Inside its own part a name means the component.
#pragma once

#include <list>
#include <map>
#include <pugixml.hpp>
#include <string>

namespace lordward {

class Parts {
  public:
    // Adds the parts of a file. A part that can't be read, or has the name of another one, is logged and left
    // out.
    void Load(const std::string& path);

    // Replaces the parts in an element and below it by their contents.
    void Expand(pugi::xml_node element) const;

  private:
    pugi::xml_node ExpandOne(pugi::xml_node element, const std::string& inside) const;
    pugi::xml_node Find(const std::string& name) const;

    std::list<pugi::xml_document> files_;
    std::map<std::string, pugi::xml_node> parts_;  // by their names
};

}  // namespace lordward
