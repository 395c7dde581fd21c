/*
 * Reads integers by way of the value's text and ParseInteger, so spaces around the number and a
 * plus sign are accepted, while text such as "1.5" or a number too large for the type counts as
 * wrong.
 */
#include "foundation/qz_object.h"

#include "engine/core/boxed.h"
#include "foundation/number_text.h"
#include "foundation/qz_debug.h"

namespace lordward {

int QZObject::GetInt(const Boxed& value) {
    auto number = ParseInteger<int>(value.Text());
    if (!number) QZDebug::LogError("int wrong object");
    return number.value_or(0);
}

std::int64_t QZObject::GetLong(const Boxed& value) {
    auto number = ParseInteger<std::int64_t>(value.Text());
    if (!number) QZDebug::LogError("long wrong object");
    return number.value_or(0);
}

}  // namespace lordward
