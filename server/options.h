#pragma once

#include <cstdint>
#include <string>

namespace lordward::server {

struct Options {
    // Port 0 takes any free port; after Start() the options hold the real numbers.
    std::uint16_t port = 0;          // the areas: their short requests and their lasting connections
    std::uint16_t balancerPort = 0;  // accounts, server list, notices
    std::uint16_t httpPort = 0;      // table files

    std::string save;    // the file with accounts and players; empty: nothing is saved
    std::string tables;  // the folder of encoded tables to hand out; empty: clients use their packaged ones

    bool veterans = false;  // new players begin as if they had played for months
    bool testers = false;   // players may change their accounts as they like

    std::string cryptSign = "lordward";  // what clients sign their requests with

    int versionCode = 0;  // the newest client; 0: any client is new enough
    bool forceUpdate = false;
    std::string upgradeUrl;

    bool hurries = true;  // events that should come some seconds later come at once

    bool log = false;  // writes request codes and statuses to the standard output
};

}  // namespace lordward::server
