/*
 * Turns a value into compact JSON text by walking it recursively and appending to one string.
 * Write sets up a writer for a single call, and Append calls itself for each element, key and
 * member value, counting the depth as it goes.
 */
#include "foundation/json_writer.h"

#include <stdexcept>

#include "foundation/json_content.h"
#include "foundation/number_text.h"

namespace lordward {

std::string JsonWriter::Write(const JsonValue& json) {
    JsonWriter writer;
    writer.document_.reserve(BUILDER_CAPACITY);
    writer.Append(json);
    // The string is a member of the local writer, so without the move it would be copied.
    return std::move(writer.document_);
}

void JsonWriter::Append(const JsonValue& json) {
    using Kind = JsonValue::Kind;
    // An array may contain itself.
    if (depth_ > 1000) throw std::runtime_error("JSON value is nested too deeply");
    // The outermost value is at depth 0. An error leaves the count raised, which doesn't matter
    // because the writer ends with its call.
    ++depth_;
    switch (json.content_.kind) {
        case Kind::Missing:
        // Null adds no characters, so a member that holds it comes out as "b": with nothing behind
        // the colon.
        case Kind::Null:
            break;
        case Kind::Array: {
            document_ += '[';
            bool isFirst = true;
            for (const JsonValue& element : json.Load<JsonArrayContent*>()->elements) {
                if (!std::exchange(isFirst, false)) document_ += ',';
                Append(element);
            }
            document_ += ']';
            break;
        }
        case Kind::Object: {
            document_ += '{';
            bool isFirst = true;
            for (const auto& [key, value] : json.Load<JsonObjectContent*>()->members) {
                if (!std::exchange(isFirst, false)) document_ += ',';
                // Keys are JsonValues as well and get their quotes from the text branch below.
                Append(key);
                document_ += ':';
                Append(value);
            }
            document_ += '}';
            break;
        }
        case Kind::Text:
        case Kind::LongText:
            document_ += '"';
            // Nothing is escaped here: the text already holds its escape sequences, and a second
            // pass would double them.
            document_ += json.TextView();
            document_ += '"';
            break;
        case Kind::Bool:
            document_ += json.Load<std::int64_t>() ? "true" : "false";
            break;
        case Kind::Int:
        case Kind::Long:
            AppendNumber(document_, json.Load<std::int64_t>());
            break;
        case Kind::Double:
            AppendNumber(document_, json.Load<double>());
            break;
        default:
            // Floats and boxed values end up here and are written without quotes.
            document_ += json.GetString();
    }
    --depth_;
}

}  // namespace lordward
