#pragma once

#include <string>

namespace lordward {

class JsonValue;

// Writes the compact text of a value, exactly as request signatures need it: texts are written as they are
// held. Pass text that a player typed through JsonUtility::EscapeJavascriptString before adding it.
class JsonWriter {
  public:
    static std::string Write(const JsonValue& json);

  private:
    static constexpr std::size_t BUILDER_CAPACITY = 2000;

    void Append(const JsonValue& json);

    std::string document_;
    int depth_ = 0;
};

}  // namespace lordward
