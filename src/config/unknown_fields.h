#pragma once

namespace google::protobuf {
class Message;
}

namespace lordward {

// Drops what a newer schema wrote into a record and the records in it. The library's own DiscardUnknownFields
// does the same, but looks at every value, which takes as long as reading a large table.
void DropUnknownFields(google::protobuf::Message& record);

}  // namespace lordward
