// How the rows of the tables hang together. One relation a line:
//
//     ItemEntity.getPath -> GetPathEntity.id              every value must be some row's id
//     ItemEntity.specialParam (type 2) -> HeroEntity.id   only in rows whose type is 2
//     ItemEntity.name -> text                             every value must be the key of a text
//     unique HeroStarEntity.heroId star                   no two rows of a table have both values in common
//
// 0 and an empty text name nothing. A line that starts with # is a comment.
#pragma once

#include <memory>
#include <set>
#include <string>
#include <unordered_map>
#include <vector>

#include "problems.h"
#include "table.h"

class Relations {
  public:
    Relations(const std::string& file, Schemas& schemas, Problems& problems);
    void Check(const std::vector<std::unique_ptr<Table>>& tables, const std::set<std::string>& texts,
               Problems& problems);

  private:
    using Field = const google::protobuf::FieldDescriptor*;

    struct Link {
        Field condition = nullptr;
        std::string conditionValue;
        Field target = nullptr;  // none: a text
    };

    bool ReadLine(const std::string& line, Schemas& schemas);

    std::unordered_map<Field, std::vector<Link>> links_;
    std::unordered_map<const google::protobuf::Descriptor*, std::vector<std::vector<Field>>> unique_;
    // The values that links may name, by the field that holds them.
    std::unordered_map<Field, std::set<std::string>> targets_;
};
