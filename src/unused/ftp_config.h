#pragma once

#include <string>

namespace lordward {

// Where a tool would upload files. Whoever uses it fills it in at run time: a password is never packaged,
// logged or shown.
struct FtpConfig {
    std::string ftpHostUrl;
    std::string ftpDirectory;
    std::string ftpUsername;
    std::string ftpPassword;
};

}  // namespace lordward
