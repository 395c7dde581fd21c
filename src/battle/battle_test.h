#pragma once

#include <google/protobuf/text_format.h>
#include <gtest/gtest.h>

#include "battle/battle_world.h"
#include "config/load_table.h"
#include "config/vorn_data_manager.h"
#include "engine/core/test_data_folder.h"

namespace lordward {

// The one row of its kind that a test needs.
template <class Row>
const Row* TestRow(const char* text) {
    static Row row;
    EXPECT_TRUE(google::protobuf::TextFormat::ParseFromString(text, &row));
    return &row;
}

struct Arena : ::testing::Test, TestDataFolder, EmptyField {
    // Rows of a test's own, in place of a sample table; its manager has to read it again.
    template <class Table>
    static void SetTable(const std::string& rows) {
        Write(Table(), rows);
    }
    // Rows beside those of the sample table.
    template <class Table>
    static void AddRows(const std::string& rows) {
        Write(LoadTable<Table>(), rows);
    }
    template <class Table>
    static void Write(Table table, const std::string& rows) {
        ASSERT_TRUE(google::protobuf::TextFormat::MergeFromString(rows, &table));
        ASSERT_TRUE(VornDataManager::WriteData(Table::descriptor()->name(), table,
                                               VornDataManager::CONFIG_FILE_FORMAT));
    }

    void Hit(Agents& target, const Agents& attacker, float hurt, const SkillLevelEntity* skill = nullptr) {
        ActionManager::FireEvent({.agentType = target.agentType,
                                  .gpids = {target.gpid},
                                  .hurtValue = hurt,
                                  .skillEntity = skill,
                                  .attackGpId = attacker.gpid});
    }
};

}  // namespace lordward
