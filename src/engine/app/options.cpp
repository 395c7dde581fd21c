/*
 * Turns the words of the command line into an AppOptions. Parse starts from the defaults in the
 * struct, lets later words overwrite earlier ones, and throws at the first word it can't use. It
 * returns a fresh object and leaves the one behind Current alone, so the caller has to store the
 * result there for the rest of the program to see it.
 */
#include "engine/app/options.h"

#include <cstdio>
#include <functional>
#include <map>
#include <stdexcept>

namespace lordward {

// Written by hand beside Parse: a new option needs a line here as well as an entry or a branch
// there, and a changed default has to be changed in this text, too.
const char* AppOptions::Help() {
    return R"(lordward: defend your castle

  --data DIR          the folder for what the client writes (default: data); a file settings.txt in it
                      changes fields of the build record, a line for each: slbHost = 10.0.0.5
  --assets DIR        the packaged resources (default: assets)
  --set FIELD=VALUE   changes a field of the build record, such as slbLocalPort=3000; may be repeated
  --headless          runs without a window, on a clock that doesn't wait
  --size 1440x810     of the window, and of pictures without one
  --steps FILE        carries out steps, one a line, and ends with code 1 at the first that can't be done:
                        wait NAME [SECONDS]   until an object of that name or path is shown
                        tap NAME              touches it in its middle
                        drag NAME NAME        from one object to another
                        press NAME            touches it and stays there
                        move NAME             goes there with the finger down
                        release               lets go
                        wheel NAME 1          turns the wheel over it, away from the player; -1 towards him
                        type NAME TEXT        taps a text field and types
                        sleep SECONDS
                        open TEMPLATE         opens a panel, wherever its way lies
                        shot FILE.png         writes what is seen
                        server LINE           tells the stand-in server: "server help" lists what it knows
                        quit                  as does the last step, without a window
                      NAME#3 is the third object of a name, @640,300 a point of a picture

  --show TEMPLATE     shows a panel, cell or part of assets/templates; in a debug build in the running game, on a
                      player who has everything, and --steps go on from there. TestScenePanel leads
                      to the editors, which need no player, and keep what they save in the folder of --data
  --shot FILE.png     writes it to a picture instead
  --draft COMPONENT   prints a first template with everything that a component refers to
  --help              this text
  NAME=VALUE          what a game hall tells the game that it starts
)";
}

AppOptions& AppOptions::Current() {
    // Made with the defaults at the first call. Callers get a reference to the same object, so
    // what one changes the others see.
    static AppOptions options;
    return options;
}

AppOptions AppOptions::Parse(int count, const char* const* arguments) {
    AppOptions options;
    // The options that take a value. The functions write into the local `options` by reference, so
    // this map mustn't outlive the call.
    const std::map<std::string, std::function<void(const std::string&)>> withValue{
        {"--data", [&](const std::string& value) { options.data = value; }},
        {"--assets", [&](const std::string& value) { options.assets = value; }},
        {"--size",
         [&](const std::string& value) {
             // Both numbers have to be read: "1440" alone gives one and is refused.
             if (std::sscanf(value.c_str(), "%dx%d", &options.width, &options.height) != 2) {
                 throw std::runtime_error("--size takes a size such as 1440x810, not " + value);
             }
         }},
        {"--steps", [&](const std::string& value) { options.steps = value; }},
        {"--show", [&](const std::string& value) { options.show = value; }},
        {"--shot", [&](const std::string& value) { options.shot = value; }},
        {"--draft", [&](const std::string& value) { options.draft = value; }},
        {"--set",
         [&](const std::string& value) {
             // The first equals sign divides, so a value may contain others: "a=b=c" sets the
             // field a to "b=c". Repeated settings are kept in their order.
             auto equals = value.find('=');
             if (equals == value.npos) throw std::runtime_error("--set takes FIELD=VALUE, not " + value);
             options.settings.emplace_back(value.substr(0, equals), value.substr(equals + 1));
         }},
    };
    // Argument 0 is the name of the program.
    for (int i = 1; i < count; ++i) {
        std::string name = arguments[i];
        // A word such as NAME=VALUE stands by itself. The value of --set looks the same but
        // doesn't come here, because the option before it has already taken it.
        if (!name.starts_with('-') && name.find('=') != name.npos) {
            options.launcher.push_back(name);
        } else if (name == "--headless") {
            options.headless = true;
        } else if (name == "--help") {
            // Reading goes on, so a wrong word after --help still throws.
            options.help = true;
        } else if (auto found = withValue.find(name); found == withValue.end()) {
            // Reached by any word that is neither a launcher's nor a known option, a plain word
            // without an equals sign included.
            throw std::runtime_error("unknown option " + name + "; --help tells all");
        } else if (++i == count) {
            throw std::runtime_error(name + " needs a value; --help tells all");
        } else {
            found->second(arguments[i]);
        }
    }
    return options;
}

}  // namespace lordward
