/*
 * Walks down a record through its message fields only, clearing unknown fields on the way. The
 * message fields of each type are looked up once and kept, so large tables don't repeat the search
 * for every row.
 */
#include "config/unknown_fields.h"

#include <google/protobuf/message.h>

#include <unordered_map>
#include <vector>

namespace pb = google::protobuf;

namespace lordward {
namespace {

// The fields of a type that hold other records.
const std::vector<const pb::FieldDescriptor*>& RecordFields(const pb::Descriptor* type) {
    // The recursion adds types while callers still loop over their own lists. That works because
    // an unordered_map keeps references to its elements valid when it grows.
    static std::unordered_map<const pb::Descriptor*, std::vector<const pb::FieldDescriptor*>> fieldsByType;
    const auto [found, isNew] = fieldsByType.try_emplace(type);
    for (int i = 0; isNew && i < type->field_count(); ++i) {
        if (type->field(i)->message_type()) found->second.push_back(type->field(i));
    }
    return found->second;
}

}  // namespace

void DropUnknownFields(pb::Message& record) {
    const pb::Reflection* reflection = record.GetReflection();
    // The test comes first because MutableUnknownFields may allocate a set even where there is
    // none.
    if (!reflection->GetUnknownFields(record).empty()) reflection->MutableUnknownFields(&record)->Clear();
    for (const pb::FieldDescriptor* field : RecordFields(record.GetDescriptor())) {
        if (field->is_map()) {
            // This clears the whole record with everything in it, not just the map. Maps of plain
            // values come here too, since their entries are messages.
            record.DiscardUnknownFields();
        } else if (field->is_repeated()) {
            const int count = reflection->FieldSize(record, field);
            for (int i = 0; i < count; ++i) {
                DropUnknownFields(*reflection->MutableRepeatedMessage(&record, field, i));
            }
        } else if (reflection->HasField(record, field)) {
            DropUnknownFields(*reflection->MutableMessage(&record, field));
        }
    }
}

}  // namespace lordward
