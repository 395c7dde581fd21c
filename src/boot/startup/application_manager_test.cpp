/*
 * Checks that an installation gets its old identifier back from the saved session when its own
 * file has been emptied. The order matters: the session has to be saved with the identifier before
 * the file is cut to zero bytes.
 */
#include "boot/startup/application_manager.h"

#include <gtest/gtest.h>

#include <filesystem>

#include "config/vorn_data_manager.h"
#include "engine/core/loop.h"
#include "engine/core/test_data_folder.h"
#include "net/hooks.h"
#include "net/session_manager.h"

namespace lordward {
namespace {

// Only the identifier of this installation leads a guest back to his role.
TEST(ApplicationManager, KnowsTheGuestWhenItsFileIsDamaged) {
    TestDataFolder folder;
    // Resetting the loop and adding a new component makes the manager read its file again, as a
    // new run would.
    const auto start = [] {
        Loop::Reset();
        return SceneObject::Create("application")->Add<ApplicationManager>()->GetUniqueId();
    };
    const std::string guest = start();
    netHooks.uniqueId = [] { return ApplicationManager::Instance().GetUniqueId(); };
    SessionManager& session = SessionManager::GetInstance();
    session.ClearSession();
    session.GetMacAddr();
    session.Save();

    const std::string file =
        VornDataManager::GetStoredPath("VornApplication", VornDataManager::DATA_LOG_FORMAT);
    std::filesystem::resize_file(file, 0);
    EXPECT_EQ(start(), guest);
    // The second start checks that the identifier still holds after the first one has recovered
    // it.
    EXPECT_EQ(start(), guest);

    Loop::Reset();
    session.ClearSession();
    netHooks = {};
}

}  // namespace
}  // namespace lordward
