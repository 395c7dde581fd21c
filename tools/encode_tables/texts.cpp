/*
 * Reads the client's texts line by line, completes and checks them, and builds one message table
 * per language. Read may be called for several files; it adds to the same list and the same set of
 * keys. CompleteTraditional has to come after the reading and before Missing and TableOf, or
 * derived texts would count as missing and get no row.
 */
#include "texts.h"

#include <algorithm>
#include <cctype>
#include <fstream>
#include <iterator>
#include <regex>

namespace pb = google::protobuf;

namespace {

// As the client's language tables number them.
const std::map<std::string, int> kinds = {{"@family", 0}, {"@boy", 1}, {"@girl", 2}, {"@text", 3}};

// Takes only the brace and the digits, so "{0}" and "{0:N2}" both give "{0". As a set it ignores
// order and repetition.
std::set<std::string> Placeholders(const std::string& text) {
    static const std::regex placeholder(R"(\{\d+)");
    return {std::sregex_token_iterator(text.begin(), text.end(), placeholder), std::sregex_token_iterator()};
}

}  // namespace

void Texts::Read(const std::string& file, Problems& problems) {
    std::ifstream stream(file);
    std::string line;
    // Holds until the next line with @, and begins anew as @text in each file.
    int type = kinds.at("@text");
    bool hasKey = false;
    for (int number = 1; std::getline(stream, line); ++number) {
        if (line.empty() || line[0] == '#') continue;
        if (line[0] == '@') {
            const auto kind = kinds.find(line);
            if (kind == kinds.end())
                problems.Add(file, number, "no kind of text: " + line);
            else
                type = kind->second;
        } else if (line[0] != ' ') {
            if (std::any_of(line.begin(), line.end(), ::isupper))
                problems.Add(file, number, "keys are in lower case");
            // A repeated key is told but still gets an entry of its own, so the lines below it
            // don't overwrite the texts of the first.
            if (!keys_.insert(line).second) problems.Add(file, number, "a second " + line);
            texts_.push_back({line, file, number, type, {}});
            hasKey = true;
        } else {
            // In "  en Start" the language is at 2 and 3, a blank at 4, and the text from 5. A
            // line of five characters or fewer has no text and gets an empty language, which isn't
            // known.
            const std::string language = line.size() > 5 ? line.substr(2, 2) : "";
            const bool known = std::count(languages.begin(), languages.end(), language);
            // The order matters: a known language proves that the line is long enough to look at
            // line[4], and hasKey that texts_ has a last entry.
            if (!hasKey || !known || line[4] != ' ')
                problems.Add(file, number, "no text of a language: " + line);
            else
                texts_.back().byLanguage[language] = line.substr(5);
        }
    }
}

void Texts::CompleteTraditional(const Traditional& traditional) {
    for (Text& text : texts_) {
        const auto simplified = text.byLanguage.find("zh");
        if (simplified == text.byLanguage.end()) continue;
        // A "tw" that was written by hand stays, since try_emplace doesn't replace.
        text.byLanguage.try_emplace("tw", traditional.From(simplified->second));
    }
}

void Texts::CheckPlaceholders(Problems& problems) const {
    for (const Text& text : texts_) {
        // A key that stands alone has no first language to compare with.
        if (text.byLanguage.empty()) continue;
        // The map is sorted, so the measure is "en" where it is given, else "tw", else "zh".
        const auto wanted = Placeholders(text.byLanguage.begin()->second);
        for (const auto& [language, translation] : text.byLanguage) {
            if (Placeholders(translation) == wanted) continue;
            problems.Add(text.file, text.line, text.key + " has other placeholders in " + language);
        }
    }
}

std::set<std::string> Texts::Keys() const { return keys_; }

std::vector<std::string> Texts::Missing() const {
    std::vector<std::string> missing;
    for (const Text& text : texts_) {
        for (const char* language : languages) {
            if (!text.byLanguage.count(language)) missing.push_back(text.key + " " + language);
        }
    }
    return missing;
}

// Needs a schema with GameConfigLanguage, whose repeated field "root" has rows with key, type and
// name.
std::unique_ptr<pb::Message> Texts::TableOf(const std::string& language, Schemas& schemas) const {
    auto table = schemas.New("GameConfigLanguage");
    const auto* rows = table->GetDescriptor()->FindFieldByName("root");
    for (const Text& text : texts_) {
        const auto translation = text.byLanguage.find(language);
        // No row is made for a text that lacks this language.
        if (translation == text.byLanguage.end()) continue;
        pb::Message* row = table->GetReflection()->AddMessage(table.get(), rows);
        const pb::Descriptor* fields = row->GetDescriptor();
        const pb::Reflection* reflection = row->GetReflection();
        reflection->SetString(row, fields->FindFieldByName("key"), text.key);
        reflection->SetInt32(row, fields->FindFieldByName("type"), text.type);
        reflection->SetString(row, fields->FindFieldByName("name"), translation->second);
    }
    return table;
}
