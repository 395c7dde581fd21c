// Holds all table schemas to the rules that make them one system.
#include <google/protobuf/compiler/importer.h>
#include <google/protobuf/descriptor.pb.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <map>
#include <regex>
#include <set>

namespace lordward {
namespace {

namespace fs = std::filesystem;
namespace pb = google::protobuf;

// Files whose names differ from that of their first message.
const std::map<std::string, std::string> otherNames = {
    {"BuffEntity", "buff_Entity"}, {"FirstDayOnlineRewardEntity", "first_day_online_reward"}};

// Containers whose names differ from those of their rows.
const std::map<std::string, std::string> otherRows = {
    {"GameConfigTalentLevel", "PlayerMainTalentLevelEntity"},
    {"GameConfigSingleRecharge", "SingleRechargeActivityEntity"},
    {"GameConfigChapter", "StoryChapterEntity"},
    {"GameConfigChapterWave", "StoryChapterWaveEntity"},
    {"GameConfigEquipSuitInfo", "EquipSuitEntity"},
    {"GameConfigGrade", "HeroGradeEntity"},
    {"GameConfigLimitTimeExchange", "LimitExchangeEntity"},
    {"GameConfigLocalWave", "MapEditorChapterWaveEntity"},
    {"GameConfigMainHero", "PlayerMainHeroEntity"},
    {"GameConfigMainlineTask", "MainLineTaskEntity"}};

// Puts an underscore before each capital but a leading one: HeroGradeEntity becomes
// hero_grade_entity. Capitals in a row are split too, so "AB" becomes "a_b".
std::string SnakeCase(const std::string& name) {
    std::string snake;
    for (char c : name) {
        if (std::isupper(c) && !snake.empty()) snake += '_';
        snake += static_cast<char>(std::tolower(c));
    }
    return snake;
}

std::string ValueOr(const std::map<std::string, std::string>& exceptions, const std::string& key,
                    const std::string& rule) {
    const auto found = exceptions.find(key);
    return found == exceptions.end() ? rule : found->second;
}

// Turns whatever the importer reports into a test failure, warnings included, so an unused import
// fails the test as a syntax error does.
class Errors : public pb::compiler::MultiFileErrorCollector {
    void AddError(const std::string& file, int line, int, const std::string& text) override {
        // The importer counts lines from 0, editors from 1.
        ADD_FAILURE() << file << ":" << line + 1 << ": " << text;
    }
    // Called for an import that nothing uses.
    void AddWarning(const std::string& file, int line, int column, const std::string& text) override {
        AddError(file, line, column, text);
    }
};

// Checks a message and, by calling itself, the messages nested in it at any depth.
void CheckMessage(const pb::Descriptor& message) {
    static const std::set<pb::FieldDescriptor::Type> kinds = {
        pb::FieldDescriptor::TYPE_INT32,  pb::FieldDescriptor::TYPE_INT64,  pb::FieldDescriptor::TYPE_FLOAT,
        pb::FieldDescriptor::TYPE_DOUBLE, pb::FieldDescriptor::TYPE_BOOL,   pb::FieldDescriptor::TYPE_STRING,
        pb::FieldDescriptor::TYPE_ENUM,   pb::FieldDescriptor::TYPE_MESSAGE};
    static const std::regex fieldName("[a-z][A-Za-z0-9]*");

    int number = 0;
    for (int i = 0; i < message.field_count(); ++i) {
        const pb::FieldDescriptor& field = *message.field(i);
        // Fields are visited in the order of their declaration, so this holds them to rising
        // numbers. Gaps pass: 1 and then 3 is fine.
        EXPECT_GT(field.number(), number) << field.full_name() << ": numbers rise from 1";
        number = field.number();
        EXPECT_TRUE(kinds.contains(field.type())) << field.full_name() << " is of a kind that no table uses";
        // A map field brings a generated entry message, whose field names aren't the schema's own
        // choice.
        if (!message.options().map_entry()) {
            EXPECT_TRUE(std::regex_match(field.name(), fieldName))
                << field.full_name() << ": lower camel case";
        }
    }
    EXPECT_EQ(message.reserved_range_count(), 0) << message.full_name();
    // Counts only oneofs written as such. The hidden one that proto3 makes for an optional field
    // is left out, so optional fields pass.
    EXPECT_EQ(message.real_oneof_decl_count(), 0) << message.full_name();
    for (int i = 0; i < message.nested_type_count(); ++i) CheckMessage(*message.nested_type(i));
}

// A container has the one field "root" and imports only its row's file.
void CheckContainer(const pb::Descriptor& container) {
    const std::string& name = container.name();
    // A failed ASSERT leaves this function, so field(0) isn't read from a message without fields.
    // The other files are still checked.
    ASSERT_EQ(container.field_count(), 1) << name;
    const pb::FieldDescriptor& root = *container.field(0);
    ASSERT_TRUE(root.name() == "root" && root.number() == 1 && root.is_repeated() && root.message_type())
        << name;
    // The 10 letters dropped are "GameConfig": GameConfigItem must hold ItemEntity. CheckFile
    // passes only names that start so, which keeps substr within the name.
    EXPECT_EQ(root.message_type()->name(), ValueOr(otherRows, name, name.substr(10) + "Entity")) << name;
    ASSERT_EQ(container.file()->dependency_count(), 1) << name;
    // Both descriptors come from the same importer, which keeps one per file, so comparing
    // pointers is enough.
    EXPECT_EQ(container.file()->dependency(0), root.message_type()->file()) << name;
}

void CheckFile(const pb::FileDescriptor& file) {
    EXPECT_EQ(file.syntax(), pb::FileDescriptor::SYNTAX_PROTO3) << file.name();
    EXPECT_EQ(file.package(), "") << file.name();
    ASSERT_GT(file.message_type_count(), 0) << file.name();

    const pb::Descriptor& main = *file.message_type(0);
    // The first message names the file: HeroEntity belongs in hero_entity.proto.
    EXPECT_EQ(file.name(), ValueOr(otherNames, main.name(), SnakeCase(main.name())) + ".proto");
    for (int i = 0; i < file.message_type_count(); ++i) CheckMessage(*file.message_type(i));
    if (main.name().starts_with("GameConfig")) CheckContainer(main);
}

TEST(Schemas, FollowTheRules) {
    Errors errors;
    pb::compiler::DiskSourceTree sources;
    std::set<std::string> names;
    for (const auto& file : fs::recursive_directory_iterator(SOURCE_DIR "/src")) {
        if (file.path().extension() != ".proto") continue;
        // Each folder is mapped to the same empty root, so schemas import each other by bare file
        // name. Two files of one name would hide one another, which is why the set must take each
        // name as new.
        sources.MapPath("", file.path().parent_path());
        EXPECT_TRUE(names.insert(file.path().filename()).second) << "a second " << file.path();
    }
    pb::compiler::Importer importer(&sources, &errors);
    // All names are registered before the first import, because importing one file also builds
    // those it depends on, and an unused import is noticed only while its file is built.
    for (const std::string& name : names) importer.AddUnusedImportTrackFile(name);
    for (const std::string& name : names) {
        // A file that can't be imported gives null; its errors have already failed the test
        // through the collector.
        if (const pb::FileDescriptor* file = importer.Import(name)) CheckFile(*file);
    }
    // Without any schema found, the loops above would check nothing and pass.
    EXPECT_TRUE(names.contains("base_entity.proto"));
}

}  // namespace
}  // namespace lordward
