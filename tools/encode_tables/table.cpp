/*
 * Turns one text file into a Table: the file's name selects the message type, then protobuf's text
 * parser fills the message and notes where its fields stand. Both kinds of failure, no fitting
 * type or text that doesn't parse, give a null pointer and leave their reason in problems.
 */
#include "table.h"

#include <google/protobuf/io/tokenizer.h>

#include <filesystem>
#include <fstream>
#include <iterator>

namespace pb = google::protobuf;

namespace {

class TextErrors : public pb::io::ErrorCollector {
  public:
    TextErrors(const std::string& file, Problems& problems) : file_(file), problems_(problems) {}
    void AddError(int line, int, const std::string& text) override { problems_.Add(file_, line + 1, text); }

  private:
    // Held by reference, so the file's name must outlive the collector.
    const std::string& file_;
    Problems& problems_;
};

}  // namespace

std::unique_ptr<Table> ReadTable(const std::string& file, Schemas& schemas, Problems& problems) {
    const std::string name = std::filesystem::path(file).stem();
    auto table = std::make_unique<Table>();
    table->file = file;
    table->path = "Config/" + name;
    table->message = schemas.New(name);
    // A second table of the same kind has a number behind its name: GameConfigRechargeBonus2.
    if (!table->message)
        table->message = schemas.New(name.substr(0, name.find_last_not_of("0123456789") + 1));
    // Tried last: "ModelAnimator" finds ModelAnimatorEntity, and only then does the path change to
    // ClientConfig/.
    if (!table->message) {
        table->path = "ClientConfig/" + name;
        table->message = schemas.New(name + "Entity");
    }
    if (!table->message) {
        problems.Add(file, 0, "no schema has a message " + name);
        return nullptr;
    }

    std::ifstream stream(file);
    const std::string text(std::istreambuf_iterator<char>(stream), {});
    TextErrors errors(file, problems);
    table->lines = std::make_unique<pb::TextFormat::ParseInfoTree>();
    pb::TextFormat::Parser parser;
    parser.RecordErrorsTo(&errors);
    parser.WriteLocationsTo(table->lines.get());
    // What is wrong has already gone through TextErrors into problems.
    if (!parser.ParseFromString(text, table->message.get())) return nullptr;
    return table;
}
