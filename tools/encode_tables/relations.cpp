/*
 * Checks that values in one table name rows or texts that exist, and that keys don't repeat. The
 * constructor turns each line of the relations file into entries of links_, unique_ and targets_,
 * keyed by protobuf descriptors. Check then walks all tables twice: first it collects the values
 * that links may name and looks for repeated keys, then it tests the links. Descriptors are
 * compared by address, so the tables must have been read with the same Schemas as the relations.
 */
#include "relations.h"

#include <algorithm>
#include <fstream>
#include <functional>
#include <map>
#include <regex>
#include <sstream>

namespace pb = google::protobuf;

namespace {

// Null for an unknown type as well as an unknown field. The message is dropped on return, but its
// descriptors belong to the pool and stay valid.
const pb::FieldDescriptor* FindField(Schemas& schemas, const std::string& type, const std::string& name) {
    const auto message = schemas.New(type);
    return message ? message->GetDescriptor()->FindFieldByName(name) : nullptr;
}

// The value as the text file would write it, without quotes. Index −1 stands for a single field.
std::string ValueText(const pb::Message& message, const pb::FieldDescriptor* field, int index) {
    const pb::Reflection* reflection = message.GetReflection();
    // Strings are fetched directly, since the text printer would quote and escape them. Enums go
    // through the printer and come out as their names, so a condition on an enum field has to give
    // the name.
    if (field->cpp_type() == pb::FieldDescriptor::CPPTYPE_STRING) {
        return index < 0 ? reflection->GetString(message, field)
                         : reflection->GetRepeatedString(message, field, index);
    }
    std::string text;
    pb::TextFormat::PrintFieldValueToString(message, field, index, &text);
    return text;
}

using Visit =
    std::function<void(const pb::Message& row, const pb::FieldDescriptor* field, int index, int line)>;

// Calls back for every value that the message and the messages in it hold.
void WalkValues(const pb::Message& message, pb::TextFormat::ParseInfoTree& lines, const Visit& visit) {
    const pb::Reflection* reflection = message.GetReflection();
    std::vector<const pb::FieldDescriptor*> fields;
    // Lists only fields that are set, so an absent field is never visited.
    reflection->ListFields(message, &fields);
    for (const pb::FieldDescriptor* field : fields) {
        const int count = field->is_repeated() ? reflection->FieldSize(message, field) : 1;
        for (int i = 0; i < count; ++i) {
            const int index = field->is_repeated() ? i : -1;
            if (field->cpp_type() != pb::FieldDescriptor::CPPTYPE_MESSAGE) {
                // The parser counts lines from 0, Problems from 1. An unknown location has line -1
                // and becomes 0, which stands for the whole file.
                visit(message, field, index, lines.GetLocation(field, index).line + 1);
                continue;
            }
            const pb::Message& inner = field->is_repeated()
                                           ? reflection->GetRepeatedMessage(message, field, index)
                                           : reflection->GetMessage(message, field);
            // The tree of locations is descended in step with the message, so it must come from
            // the parse that filled this message.
            WalkValues(inner, *lines.GetTreeForNested(field, index), visit);
        }
    }
}

std::string LowerCase(std::string text) {
    std::transform(text.begin(), text.end(), text.begin(), ::tolower);
    return text;
}

}  // namespace

Relations::Relations(const std::string& file, Schemas& schemas, Problems& problems) {
    std::ifstream stream(file);
    std::string line;
    // Empty lines and comments are counted too, so that the reported number matches the file.
    for (int number = 1; std::getline(stream, line); ++number) {
        if (line.empty() || line[0] == '#') continue;
        if (!ReadLine(line, schemas)) problems.Add(file, number, "no relation between known fields: " + line);
    }
}

bool Relations::ReadLine(const std::string& line, Schemas& schemas) {
    // "unique HeroStarEntity.heroId star" gives the type HeroStarEntity and the names "heroId
    // star", which are split at the spaces below.
    static const std::regex unique(R"(unique ([\w.]+)\.(\w+(?: \w+)*))");
    // "ItemEntity.specialParam (type 2) -> HeroEntity.id" gives ItemEntity, specialParam, type, 2,
    // HeroEntity and id. Without a condition groups 3 and 4 stay unmatched, and with "-> text"
    // groups 5 and 6. A dotted type name is split at its last dot.
    static const std::regex link(R"(([\w.]+)\.(\w+)(?: \((\w+) (\w+)\))? -> (?:text|([\w.]+)\.(\w+)))");

    std::smatch parts;
    if (std::regex_match(line, parts, unique)) {
        std::vector<Field> key;
        std::istringstream names(parts[2]);
        for (std::string name; names >> name;) key.push_back(FindField(schemas, parts[1], name));
        // One unknown name refuses the whole line, and does so before key[0] is dereferenced.
        if (std::count(key.begin(), key.end(), nullptr)) return false;
        unique_[key[0]->containing_type()].push_back(key);
        return true;
    }
    if (!std::regex_match(line, parts, link)) return false;

    const Field field = FindField(schemas, parts[1], parts[2]);
    Link relation;
    if (parts[3].matched) {
        relation.condition = FindField(schemas, parts[1], parts[3]);
        relation.conditionValue = parts[4];
    }
    if (parts[5].matched) {
        relation.target = FindField(schemas, parts[5], parts[6]);
        // Creates the empty set that marks this field as one to collect; the first pass ignores
        // fields without an entry.
        targets_[relation.target];
    }
    links_[field].push_back(relation);
    // A missing condition or target is a mistake only if the line named one.
    return field && (relation.condition || !parts[3].matched) && (relation.target || !parts[5].matched);
}

void Relations::Check(const std::vector<std::unique_ptr<Table>>& tables, const std::set<std::string>& texts,
                      Problems& problems) {
    const auto note = [&](const std::string& file) {
        // Each table gets its own set, so keys are compared within a table and two tables may
        // share one.
        std::map<std::vector<Field>, std::set<std::vector<std::string>>> seen;
        return [&, file, seen](const pb::Message& row, Field field, int index, int line) mutable {
            const auto target = targets_.find(field);
            if (target != targets_.end()) target->second.insert(ValueText(row, field, index));

            const auto keys = unique_.find(row.GetDescriptor());
            if (keys == unique_.end()) return;
            for (const auto& key : keys->second) {
                // A row is visited once per value, so only the key's first field sets off the
                // comparison; otherwise a row would clash with itself. Two rows with heroId 5 and
                // star 1 both give {"5", "1"}, and the second insert fails.
                if (key[0] != field) continue;
                std::vector<std::string> values;
                for (const Field part : key) values.push_back(ValueText(row, part, -1));
                if (!seen[key].insert(values).second) problems.Add(file, line, "a second row with this key");
            }
        };
    };
    // Has to finish for all tables before any link is tested, as a link may name a row of a table
    // that comes later.
    for (const auto& table : tables) WalkValues(*table->message, *table->lines, note(table->file));

    const auto check = [&](const std::string& file) {
        return [&, file](const pb::Message& row, Field field, int index, int line) {
            const auto links = links_.find(field);
            if (links == links_.end()) return;
            const std::string value = ValueText(row, field, index);
            if (value == "0" || value.empty()) return;
            for (const Link& link : links->second) {
                // For "(type 2)" a row whose type is 1 is passed over, whatever its value.
                if (link.condition && ValueText(row, link.condition, -1) != link.conditionValue) continue;
                // Both sides are compared as text, so a string "7" can name a numeric id 7. Only
                // the value is put in lower case for texts, so the given keys must be in lower
                // case already.
                const bool found =
                    link.target ? targets_[link.target].count(value) : texts.count(LowerCase(value));
                if (found) continue;
                const std::string wanted = link.target ? link.target->full_name() : "text";
                problems.Add(file, line, field->full_name() + " names no " + wanted + ": " + value);
            }
        };
    };
    for (const auto& table : tables) WalkValues(*table->message, *table->lines, check(table->file));
}
