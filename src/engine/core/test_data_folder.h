// For tests: everything that the client writes goes to an empty folder of its own, which ends with the test.
#pragma once

#include <unistd.h>

#include <filesystem>
#include <string>

#include "engine/core/data_folder.h"

namespace lordward {

class TestDataFolder {
  public:
    TestDataFolder() : former_(DataFolder::Path()) {
        std::string path = std::filesystem::temp_directory_path() / "lordward_test_XXXXXX";
        DataFolder::Set(mkdtemp(path.data()));
    }
    ~TestDataFolder() {
        std::filesystem::remove_all(DataFolder::Path());
        DataFolder::Set(former_);
    }

  private:
    std::string former_;
};

}  // namespace lordward
