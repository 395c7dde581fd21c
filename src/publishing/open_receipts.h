// Receipts of payments that the platform server hasn't taken yet. They are kept on disk, so that no purchase
// is lost when the reply, the connection or the program fails. The server pays each order out once, however
// often it sees the receipt.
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
