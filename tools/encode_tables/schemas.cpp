/*
 * Compiles the .proto files found directly in the given folders when the program runs, and makes
 * empty messages of their types by name.
 */
#include "schemas.h"

#include <filesystem>

namespace fs = std::filesystem;

void Schemas::Errors::AddError(const std::string& file, int line, int, const std::string& text) {
    // Protobuf counts lines from 0, problems are told from 1.
    problems_.Add(file, line + 1, text);
}

Schemas::Schemas(const std::vector<std::string>& folders, Problems& problems)
    : errors_(problems), importer_(&sources_, &errors_) {
    // The folders are mapped before the first import, as a schema may import one from a later
    // folder.
    for (const std::string& folder : folders) sources_.MapPath("", folder);
    for (const std::string& folder : folders) {
        for (const auto& file : fs::directory_iterator(folder)) {
            if (file.path().extension() == ".proto") importer_.Import(file.path().filename());
        }
    }
}

std::unique_ptr<google::protobuf::Message> Schemas::New(const std::string& type) {
    const auto* descriptor = importer_.pool()->FindMessageTypeByName(type);
    if (!descriptor) return nullptr;
    // The message must not outlive this object, whose factory holds its type.
    return std::unique_ptr<google::protobuf::Message>(messages_.GetPrototype(descriptor)->New());
}
