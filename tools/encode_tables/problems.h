// What is wrong with the tables, told with the file and the line, so that an editor can jump there.
#pragma once

#include <cstdio>
#include <string>

class Problems {
  public:
    // Lines count from 1; 0 stands for the whole file.
    void Add(const std::string& file, int line, const std::string& text) {
        if (line > 0) {
            std::fprintf(stderr, "%s:%d: %s\n", file.c_str(), line, text.c_str());
        } else {
            std::fprintf(stderr, "%s: %s\n", file.c_str(), text.c_str());
        }
        ++count_;
    }
    bool Any() const { return count_ > 0; }

  private:
    int count_ = 0;
};
