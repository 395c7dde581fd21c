// Lists of numbers in table rows whose places have meanings. What a row leaves out reads as 0.
#pragma once

#include <google/protobuf/repeated_field.h>

#include "engine/core/math.h"

namespace lordward {

template <class Number>
Number NumberAt(const google::protobuf::RepeatedField<Number>& list, int place) {
    return place < list.size() ? list[place] : Number{};
}

// The place that a list of x, y and z stands for.
inline Vector3 ToVector3(const google::protobuf::RepeatedField<float>& list) {
    return {NumberAt(list, 0), NumberAt(list, 1), NumberAt(list, 2)};
}

}  // namespace lordward
