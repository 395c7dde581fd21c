#pragma once

#include <google/protobuf/text_format.h>
#include <gtest/gtest.h>

#include "battle/battle_world.h"
#include "config/vorn_data_manager.h"
#include "engine/core/test_data_folder.h"

namespace lordward {

struct Arena : ::testing::Test, TestDataFolder, EmptyField {
    // Rows of a test's own, in place of a sample table; its manager has to read it again.
    template <class Table>
    static void SetTable(const std::string& rows) {
        Table table;
        ASSERT_TRUE(google::protobuf::TextFormat::ParseFromString(rows, &table));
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
