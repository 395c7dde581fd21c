#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/graphics/picture.h"

namespace lordward {

// Tells what each sprite, texture, model or effect name looks like. `pictures.xml` and the files beside it
// hold the rules (its head explains them): exact names first, then patterns in their order. A picture file
// of the name in that folder wins over any rule.
//
// "", "null" and "-------" draw nothing. An unknown name gets a look of its own that is always the same.
// An atlas whose name ends in "GrayAtlas" gives the grey look of the names in its coloured twin.
class PictureTable {
  public:
    PictureTable();
    ~PictureTable();

    // Reads the rules and files of a folder in place of those known so far; pictures that were found before
    // change their look. False, with a logged error and nothing changed, when the rules can't be read.
    bool Load(const std::string& folder);

    // The look of a name, with or without folders before it. Never fails.
    const Picture& Find(std::string_view name, std::string_view atlas = {});
    // Whether a file or a rule of its own tells about the name.
    bool Has(std::string_view name, std::string_view atlas = {});
    // Whether a rule for this atlas alone tells about the name.
    bool IsOnlyIn(std::string_view name, std::string_view atlas) const;
    // The inline picture that a text begins with, such as "hxx|"; none when it begins otherwise.
    const Picture* InlineAt(std::string_view text);

  private:
    struct Data;
    std::unique_ptr<Data> data_;
};

// The table of the running program. Empty (all names unknown) until something loads it.
PictureTable& Pictures();

}  // namespace lordward
