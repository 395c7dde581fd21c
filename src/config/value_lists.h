// The lists of small values that table rows and settings hold, declared without the generated headers: the
// cost lists of rows and of settings have the same type. Code that walks such a list needs #include
// "base_entity.pb.h".
#pragma once

class BaseEntity_AddBattleProp;
class BaseEntity_Coordinate;
class BaseEntity_CostInfo;
class BaseEntity_RewardInfo;

namespace google::protobuf {
template <typename Element>
class RepeatedPtrField;
}

namespace lordward {

using CostList = google::protobuf::RepeatedPtrField<BaseEntity_CostInfo>;
using RewardList = google::protobuf::RepeatedPtrField<BaseEntity_RewardInfo>;
using BattlePropList = google::protobuf::RepeatedPtrField<BaseEntity_AddBattleProp>;
using CoordinateList = google::protobuf::RepeatedPtrField<BaseEntity_Coordinate>;

// An empty list that lasts for the whole run.
template <class List>
List& NewList();

}  // namespace lordward
