// Loads a configuration table by the type of its container:
//
//     for (const ItemEntity& item : LoadTable<GameConfigItem>().root()) items_[item.Id()] = &item;
//
// A table that is missing has no rows. Rows stay where they are for the whole run, also when a newer table
// replaces the old one: a pointer to a row never dangles. A table whose file hasn't changed isn't read again.
#pragma once

#include <string>

namespace google::protobuf {
class Message;
}

namespace lordward {

namespace detail {
const google::protobuf::Message& KeptTable(const std::string& name, const google::protobuf::Message& empty);
}

template <class Container>
const Container& LoadTable(const std::string& name = Container::descriptor()->name()) {
    return static_cast<const Container&>(detail::KeptTable(name, Container::default_instance()));
}

}  // namespace lordward
