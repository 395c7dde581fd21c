#pragma once

#include <cstdint>
#include <string>

namespace lordward {

// Short texts of large amounts.
class CurrencyUtility {
  public:
    // "999", "1.5k" or "2.5m"
    static std::string CutDownNum(int val);
    static std::string CutDownNumByK(int val);
    static std::string CutDownNumByM(int val);
    // "1.2345w", in ten thousands
    static std::string CutDownNumByW(int val);
    // "99999", and whole thousands from there: "123k"
    static std::string CutDownNumIntByK(std::int64_t val);
    // "1,234,567"
    static std::string GetCommaNum(std::int64_t val);
};

}  // namespace lordward
