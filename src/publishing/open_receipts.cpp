#include "publishing/open_receipts.h"

#include "config/vorn_data_manager.h"

namespace lordward {

namespace {

constexpr const char* file = "OpenReceipts";

std::string OrderOf(const JsonValue& receipt) { return receipt.Get("orderNo").GetString(); }

// Receipts are money: the game waits for the disk.
void Write(const std::vector<JsonValue>& receipts) {
    JsonValue list = JsonValue::Array();
    for (const JsonValue& receipt : receipts) list.Add(receipt);
    VornDataManager::WriteData(file, list, VornDataManager::DATA_LOG_FORMAT).GetResult();
}

}  // namespace

std::vector<JsonValue> OpenReceipts::All() {
    const JsonValue list = VornDataManager::LoadJson(file, VornDataManager::DATA_LOG_FORMAT);
    const auto receipts = list.GetElements();
    return {receipts.begin(), receipts.end()};
}

void OpenReceipts::Keep(const JsonValue& receipt) {
    std::vector<JsonValue> receipts = All();
    std::erase_if(receipts, [&](const JsonValue& kept) { return OrderOf(kept) == OrderOf(receipt); });
    receipts.push_back(receipt);
    Write(receipts);
}

void OpenReceipts::Remove(const std::string& orderNo) {
    std::vector<JsonValue> receipts = All();
    if (std::erase_if(receipts, [&](const JsonValue& kept) { return OrderOf(kept) == orderNo; }) > 0) {
        Write(receipts);
    }
}

}  // namespace lordward
