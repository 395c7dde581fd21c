#pragma once

#include <string>

namespace lordward {

// Reports to the advertisement that has brought the player here how far he got. The server names the address;
// without one there is no report. Nothing depends on the answer.
struct IOSADWebRequest {
    enum Type { Active = 0, Regist = 1, PayConfirm = 2 };

    // Whether an address may be called at all: addresses come from the server.
    static bool IsAddress(const std::string& url);
    static void CallBackAdType(Type type);
    static void CallBackAdPayConfirm(double amount);
};

}  // namespace lordward
