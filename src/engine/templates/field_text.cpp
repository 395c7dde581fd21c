/*
 * Sets one field of a component from text. SetField sends a Setter through the component's fields;
 * the Visit for the type of the field with the right name reads the text, and result tells how
 * that went. It stays Unknown if no field has the name. For a reference nothing is written, and
 * the caller learns only that it is one.
 */
#include "engine/templates/field_text.h"

#include <algorithm>
#include <charconv>
#include <sstream>

#include "engine/graphics/color.h"
#include "engine/templates/field_names.h"

namespace lordward {
namespace {

template <class Number>
bool Read(std::string_view text, Number& number) {
    // The whole text must be a number: "12" is read, "12px" and " 12" are refused. from_chars
    // doesn't accept a leading plus, so it is taken off first.
    if (text.starts_with('+')) text.remove_prefix(1);
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size();
}

std::string Trimmed(const std::string& text) {
    auto from = text.find_first_not_of(" \n\t");
    return from == text.npos ? "" : text.substr(from, text.find_last_not_of(" \n\t") - from + 1);
}

template <int Count>
bool ReadNumbers(const std::string& text, float* numbers) {
    std::istringstream stream(text);
    for (int i = 0; i < Count; ++i) {
        std::string part;
        if (!(stream >> part) || !Read(part, numbers[i])) return false;
    }
    return true;
}

template <class Item, class ReadItem>
bool ReadList(const std::string& text, std::vector<Item>& list, ReadItem readItem) {
    // The text replaces what the list held. An empty text gives an empty list, and a comma at the
    // end adds nothing: "1, 2," gives 1 and 2. Items are trimmed because Read refuses spaces.
    list.clear();
    std::istringstream stream(text);
    for (std::string part; std::getline(stream, part, ',');) {
        Item item{};
        if (!readItem(Trimmed(part), item)) return false;
        list.push_back(std::move(item));
    }
    return true;
}

class Setter : public FieldVisitor {
  public:
    Setter(std::string_view name, const std::string& text) : name_(name), text_(text) {}
    FieldResult result = FieldResult::Unknown;

    void Visit(std::string_view name, bool& field) override {
        Set(name, [&] {
            field = text_ == "true";
            return field || text_ == "false";
        });
    }
    void Visit(std::string_view name, int& field) override {
        Set(name, [&] { return Read(text_, field); });
    }
    void Visit(std::string_view name, float& field) override {
        Set(name, [&] { return Read(text_, field); });
    }
    void Visit(std::string_view name, std::string& field) override {
        Set(name, [&] {
            field = text_;
            return true;
        });
    }
    void Visit(std::string_view name, Vector2& field) override {
        Set(name, [&] { return ReadNumbers<2>(text_, &field.x); });
    }
    void Visit(std::string_view name, Vector3& field) override {
        Set(name, [&] {
            // With two numbers the first try fails at the third, so z becomes 0 and the two are
            // read again: "3 4" gives 3, 4, 0. The numbers are written from the address of x
            // onwards, so x, y and z must lie side by side.
            return ReadNumbers<3>(text_, &field.x) || (field.z = 0, ReadNumbers<2>(text_, &field.x));
        });
    }
    void Visit(std::string_view name, Color& field) override {
        Set(name, [&] {
            auto color = ParseColor(text_);
            if (color) field = *color;
            return color.has_value();
        });
    }
    void Visit(std::string_view name, std::vector<int>& field) override {
        Set(name, [&] { return ReadList(text_, field, Read<int>); });
    }
    void Visit(std::string_view name, std::vector<float>& field) override {
        Set(name, [&] { return ReadList(text_, field, Read<float>); });
    }
    void Visit(std::string_view name, std::vector<std::string>& field) override {
        auto take = [](std::string part, std::string& item) {
            item = std::move(part);
            return true;
        };
        Set(name, [&] { return ReadList(text_, field, take); });
    }
    void Visit(std::string_view name, int& field, std::span<const std::string_view> names) override {
        Set(name, [&] {
            auto found = std::find(names.begin(), names.end(), text_);
            // A text that is none of the names may still give the value as a number. A name counts
            // by its place in the list, from 0.
            if (found == names.end()) return Read(text_, field);
            field = static_cast<int>(found - names.begin());
            return true;
        });
    }
    void Visit(std::string_view name, const ReferenceField&) override { FindReference(name); }
    void VisitList(std::string_view name, void*, std::size_t, void (*)(void*, std::size_t),
                   ReferenceField (*)(void*, std::size_t)) override {
        FindReference(name);
    }

  private:
    template <class Write>
    void Set(std::string_view name, Write write) {
        // The first field with the name takes the text, and later ones are passed over. PublicName
        // lets "width" find width_. The text is read only inside write, so fields of other names
        // stay untouched.
        if (result != FieldResult::Unknown || PublicName(name) != name_) return;
        result = write() ? FieldResult::Set : FieldResult::Malformed;
    }
    void FindReference(std::string_view name) {
        if (PublicName(name) == name_) result = FieldResult::IsReference;
    }

    std::string_view name_;
    // The text isn't copied, so it must outlive the Setter, as it does in SetField.
    const std::string& text_;
};

}  // namespace

FieldResult SetField(Component& component, std::string_view name, const std::string& text) {
    Setter setter(name, text);
    component.Fields(setter);
    return setter.result;
}

}  // namespace lordward
