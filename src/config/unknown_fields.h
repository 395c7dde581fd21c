#pragma once

namespace google::protobuf {
class Message;
}

namespace lordward {

// Drops the fields that a newer schema has written into a record, and into the records in it. The library's
// own DiscardUnknownFields does the same, but looks at every value, which takes as long as reading a large
// table.
void DropUnknownFields(google::protobuf::Message& record);

}  // namespace lordward
