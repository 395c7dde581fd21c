// The options of the program's command line.
#pragma once

#include <string>
#include <utility>
#include <vector>

namespace lordward {

struct AppOptions {
    std::string data = "data";      // the folder for what the client writes
    std::string assets = "assets";  // the packaged resources
    bool headless = false;
    int width = 1280, height = 720;                             // of the window, and of pictures without one
    std::vector<std::pair<std::string, std::string>> settings;  // fields of the build record
    std::vector<std::string> launcher;  // words of a program that has started this one
    std::string steps;                  // a file with steps to carry out
    std::string show, shot, draft;
    bool help = false;

    // Throws std::runtime_error with a message for the player.
    static AppOptions Parse(int count, const char* const* arguments);
    static const char* Help();

    // The options of the running program.
    static AppOptions& Current();
};

}  // namespace lordward
