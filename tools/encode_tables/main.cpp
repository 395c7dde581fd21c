// Encodes the tables and texts under assets/ for the client:
//
//     encode_tables ASSETS OUTPUT SCHEMA_FOLDER...
//
// writes OUTPUT/Config/GameConfigItem from ASSETS/tables/items/GameConfigItem.txt and so on, one language
// table per language from ASSETS/texts, and the registry of all of them. With any mistake in a table nothing
// is written, and the exit code is 1.
#include <openssl/evp.h>

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <map>

#include "problems.h"
#include "relations.h"
#include "schemas.h"
#include "table.h"
#include "texts.h"
#include "traditional.h"

namespace fs = std::filesystem;
namespace pb = google::protobuf;

namespace {

std::vector<std::string> FilesIn(const fs::path& folder) {
    std::vector<std::string> files;
    for (const auto& file : fs::recursive_directory_iterator(folder)) {
        if (file.path().extension() == ".txt") files.push_back(file.path());
    }
    // The order of a directory walk is unspecified; sorting makes every run read the files and
    // report problems in the same order.
    std::sort(files.begin(), files.end());
    return files;
}

// Gives the digest as lower-case hex, two digits a byte, so a byte of 10 becomes "0a".
std::string Md5(const std::string& bytes) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    EVP_Digest(bytes.data(), bytes.size(), digest, &size, EVP_md5(), nullptr);
    std::string text;
    for (unsigned i = 0; i < size; ++i) {
        // Two digits and the closing null that snprintf writes.
        char digits[3];
        std::snprintf(digits, sizeof digits, "%02x", digest[i]);
        text += digits;
    }
    return text;
}

// The client's list of the tables that it has. With their digests, it downloads only what a server changed.
std::string Registry(const std::map<std::string, std::string>& encoded, Schemas& schemas) {
    // The schemas must define this message with a repeated message field "root" whose rows have
    // the string fields configId and configMD5; the names are looked up at run time, not by the
    // compiler.
    auto registry = schemas.New("GameConfigConfigFile");
    const auto* rows = registry->GetDescriptor()->FindFieldByName("root");
    for (const auto& [path, bytes] : encoded) {
        // Searching at position 0 only accepts the prefix, so a path under ClientConfig/ is left
        // out although it contains "Config/".
        if (path.rfind("Config/", 0) != 0) continue;
        pb::Message* row = registry->GetReflection()->AddMessage(registry.get(), rows);
        const pb::Descriptor* fields = row->GetDescriptor();
        row->GetReflection()->SetString(row, fields->FindFieldByName("configId"), fs::path(path).filename());
        row->GetReflection()->SetString(row, fields->FindFieldByName("configMD5"), Md5(bytes));
    }
    return registry->SerializeAsString();
}

void Write(const fs::path& output, const std::map<std::string, std::string>& encoded) {
    // Both folders are emptied first, so that a table that no longer exists doesn't linger in the
    // output.
    for (const char* folder : {"Config", "ClientConfig"}) fs::remove_all(output / folder);
    for (const auto& [path, bytes] : encoded) {
        fs::create_directories((output / path).parent_path());
        std::ofstream(output / path, std::ios::binary) << bytes;
    }
}

}  // namespace

int main(int argc, char** argv) {
    if (argc < 4) {
        std::fprintf(stderr, "encode_tables ASSETS OUTPUT SCHEMA_FOLDER...\n");
        return 1;
    }
    const fs::path assets = argv[1];
    const fs::path output = argv[2];
    Problems problems;
    Schemas schemas({argv + 3, argv + argc}, problems);

    Texts texts;
    for (const std::string& file : FilesIn(assets / "texts")) texts.Read(file, problems);
    // Comes after all texts are read and before the placeholders are checked, so that the check
    // sees the completed texts.
    texts.CompleteTraditional(Traditional(assets / "traditional.txt", problems));
    texts.CheckPlaceholders(problems);

    std::vector<std::unique_ptr<Table>> tables;
    for (const std::string& file : FilesIn(assets / "tables")) {
        // A file that yields no table is passed over and the reading goes on, so one run can
        // report the mistakes of many files.
        if (auto table = ReadTable(file, schemas, problems)) tables.push_back(std::move(table));
    }
    Relations(assets / "relations.txt", schemas, problems).Check(tables, texts.Keys(), problems);
    // Asked only after texts, tables and relations have all had their say, and before the first
    // write to the disk.
    if (problems.Any()) return 1;

    std::map<std::string, std::string> encoded;
    for (const auto& table : tables) encoded[table->path] = table->message->SerializeAsString();
    for (const char* language : Texts::languages) {
        encoded[std::string("Config/GameConfigLanguage_") + language + "_1"] =
            texts.TableOf(language, schemas)->SerializeAsString();
    }
    // Must follow all other entries, because the registry lists what the map holds. The right side
    // of an assignment is evaluated first since C++17, so the registry doesn't list itself.
    encoded["Config/GameConfigConfigFile"] = Registry(encoded, schemas);
    Write(output, encoded);

    const auto missing = texts.Missing();
    // Lies beside the output folder, not in it: an OUTPUT of out/client gives
    // out/missing_texts.txt.
    const fs::path list = output.parent_path() / "missing_texts.txt";
    // Opened even when nothing is missing, which empties the list of an earlier run. Missing texts
    // don't change the exit code.
    std::ofstream lines(list);
    std::copy(missing.begin(), missing.end(), std::ostream_iterator<std::string>(lines, "\n"));
    if (!missing.empty())
        std::printf("%zu texts are still to be written: %s\n", missing.size(), list.c_str());
}
