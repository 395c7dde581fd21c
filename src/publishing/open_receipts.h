// Receipts of payments that the platform server hasn't taken yet. They lie on disk, so that nothing that was
// paid for is lost with the reply, the connection or the program. The server pays each order out once,
// however often it sees the receipt.
#pragma once

#include <string>
#include <vector>

#include "foundation/json_value.h"

namespace lordward {

class OpenReceipts {
  public:
    static std::vector<JsonValue> All();
    static void Keep(const JsonValue& receipt);
    static void Remove(const std::string& orderNo);
};

}  // namespace lordward
