// The message types of all schema files, read from their sources: no generated code is needed here.
#pragma once

#include <google/protobuf/compiler/importer.h>
#include <google/protobuf/dynamic_message.h>

#include <memory>
#include <string>
#include <vector>

#include "problems.h"

class Schemas {
  public:
    Schemas(const std::vector<std::string>& folders, Problems& problems);

    // An empty message; none for an unknown type.
    std::unique_ptr<google::protobuf::Message> New(const std::string& type);

  private:
    class Errors : public google::protobuf::compiler::MultiFileErrorCollector {
      public:
        explicit Errors(Problems& problems) : problems_(problems) {}
        void AddError(const std::string& file, int line, int column, const std::string& text) override;

      private:
        Problems& problems_;
    };

    Errors errors_;
    google::protobuf::compiler::DiskSourceTree sources_;
    google::protobuf::compiler::Importer importer_;
    google::protobuf::DynamicMessageFactory messages_;
};
