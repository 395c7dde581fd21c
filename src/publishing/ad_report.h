#pragma once

#include <string>

namespace lordward {

// Tells the advertisement that has brought the player here what became of him. The server names the address;
// without one nobody is told. Nothing depends on the answer.
struct IOSADWebRequest {
    enum Type { Active = 0, Regist = 1, PayConfirm = 2 };

    // Whether an address may be called at all: it comes from outside.
    static bool IsAddress(const std::string& url);
    static void CallBackAdType(Type type);
    static void CallBackAdPayConfirm(double amount);
};

}  // namespace lordward
