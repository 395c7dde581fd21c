// Named pieces of templates. assets/templates/parts.xml defines them; everywhere else they are used like
// elements:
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

#include <pugixml.hpp>
#include <string>

namespace lordward {

class Parts {
  public:
    // False, with a logged error, when the file can't be read.
    bool Load(const std::string& path);

    // Replaces the parts in an element and below it by what they stand for.
    void Expand(pugi::xml_node element) const;

  private:
    pugi::xml_node ExpandOne(pugi::xml_node element, const std::string& inside) const;
    pugi::xml_node Find(const std::string& name) const;

    pugi::xml_document definitions_;
};

}  // namespace lordward
