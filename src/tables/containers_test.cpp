// Every table there is, from text through its stored file to rows and back to the same text.
#include <google/protobuf/message.h>
#include <google/protobuf/text_format.h>
#include <gtest/gtest.h>

#include <filesystem>

#include "config/vorn_data_manager.h"
#include "engine/core/test_data_folder.h"

namespace lordward {
namespace {

namespace fs = std::filesystem;
namespace pb = google::protobuf;

// Derives the message names from the files' names, so a new table is tested without being entered
// here. A file game_config_hero.proto, for example, has to define the message GameConfigHero.
std::vector<std::string> Containers() {
    std::vector<std::string> names;
    for (const auto& file : fs::recursive_directory_iterator(SOURCE_DIR "/src")) {
        const std::string stem = file.path().stem();
        if (file.path().extension() != ".proto" || !stem.starts_with("game_config_")) continue;
        std::string name;
        for (std::size_t i = 0; i < stem.size(); ++i) {
            // A letter at the start or after an underscore becomes a capital, and the underscores
            // are dropped.
            if (stem[i] != '_')
                name += i == 0 || stem[i - 1] == '_' ? static_cast<char>(std::toupper(stem[i])) : stem[i];
        }
        names.push_back(name);
    }
    return names;
}

// The text of a row that holds something in every field.
std::string FullText(const pb::Descriptor& message) {
    std::string text;
    for (int i = 0; i < message.field_count(); ++i) {
        const pb::FieldDescriptor& field = *message.field(i);
        // Repeated fields get two entries, to show that more than one survives. A map gets one,
        // since two with the same key would collapse into one.
        for (int copy = 0; copy < (field.is_repeated() && !field.is_map() ? 2 : 1); ++copy) {
            // This descends into nested messages without a limit, so a message type that contains
            // itself would never end.
            if (field.message_type()) {
                text += field.name() + " { " + FullText(*field.message_type()) + "} ";
            } else if (field.enum_type()) {
                // The second value is taken because the first is usually the default, which might
                // not be stored or printed. Each enum therefore needs at least two values.
                text += field.name() + ": " + field.enum_type()->value(1)->name() + " ";
            } else if (field.type() == pb::FieldDescriptor::TYPE_STRING) {
                text += field.name() + ": \"" + field.name() + "\" ";
            } else {
                text += field.name() + ": " +
                        (field.type() == pb::FieldDescriptor::TYPE_BOOL ? "true" : "7") + " ";
            }
        }
    }
    return text;
}

TEST(Containers, ComeBackFromTheirFiles) {
    TestDataFolder folder;
    for (const std::string& name : Containers()) {
        // Only types linked into the test are found here, so a table whose generated code is
        // missing fails by name.
        const auto* descriptor = pb::DescriptorPool::generated_pool()->FindMessageTypeByName(name);
        ASSERT_TRUE(descriptor) << name;
        const pb::Message* prototype = pb::MessageFactory::generated_factory()->GetPrototype(descriptor);
        const std::string text = FullText(*descriptor);

        std::unique_ptr<pb::Message> written(prototype->New());
        ASSERT_TRUE(pb::TextFormat::ParseFromString(text, written.get())) << name;
        ASSERT_TRUE(VornDataManager::WriteData(name, *written, VornDataManager::CONFIG_FILE_FORMAT));

        std::unique_ptr<pb::Message> read(prototype->New());
        ASSERT_TRUE(VornDataManager::LoadData(*read, name, VornDataManager::CONFIG_FILE_FORMAT)) << name;
        // The printed text lacks the space that FullText() puts after its last field. Printing
        // follows the field numbers and FullText() the order of declaration, so the fields of a
        // table must be declared in ascending order of their numbers.
        EXPECT_EQ(read->ShortDebugString() + " ", text);
    }
}

}  // namespace
}  // namespace lordward
