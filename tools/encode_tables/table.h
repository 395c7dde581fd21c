#pragma once

#include <google/protobuf/message.h>
#include <google/protobuf/text_format.h>

#include <memory>
#include <string>

#include "problems.h"
#include "schemas.h"

// One table, as its text file tells it.
struct Table {
    std::string path;  // among the packaged resources: "Config/GameConfigItem"
    std::string file;  // where its text lies
    std::unique_ptr<google::protobuf::Message> message;
    std::unique_ptr<google::protobuf::TextFormat::ParseInfoTree>
        lines;  // where each field stands in the text
};

// A file is named after its container ("GameConfigItem.txt"), or after its only row less "Entity"
// ("ModelAnimator.txt"). None, with a problem told, when it can't be read.
std::unique_ptr<Table> ReadTable(const std::string& file, Schemas& schemas, Problems& problems);
