// For tests that start the whole client: its end, which leaves nothing behind for the next test.
#pragma once

#include "battle/battle_manager.h"
#include "battle/hooks.h"
#include "battle/modes/mode_hooks.h"
#include "battle/units/hero_units.h"
#include "boot/modules/game_module_manager.h"
#include "boot/startup/start_client.h"
#include "config/hooks.h"
#include "config/language_manager.h"
#include "engine/app/options.h"
#include "engine/core/loop.h"
#include "engine/templates/templates.h"
#include "engine/ui/label.h"
#include "engine/ui/touch.h"
#include "foundation/hooks.h"
#include "foundation/loom.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/singleton_manager.h"
#include "net/hooks.h"
#include "net/platform_meta_data.h"
#include "ui/hooks.h"

namespace lordward {

// Declare it at the top of a test: the destructor then cleans up even when a failed ASSERT leaves
// the test early.
struct ClientRun {
    ~ClientRun() {
        if (BattleManager::Instance().agentManager) BattleManager::Instance().Clear(true);
        HeroUnits::Forget();
        GameModuleManager::GetInstance().Clear();
        // GameModuleManager::Clear leaves the texts alone, so they are emptied separately.
        LanguageManager::GetInstance().Clear();
        Touch::Handle({});
        Loop::Reset();
        Loom::Clear();
        // Comes after the loop and the queued jobs are gone, so none of them can still call a
        // disposed manager.
        DisposeManagers();
        Templates::Reload();
        QZMsgDispatcher::Clear();
        PlatformMetaData::Instance() = build;
        AppOptions::Current() = {};
        Label::SetTranslate(nullptr);
        // The hooks go last and so stay in place during the steps above.
        hooks = {};
        configHooks = {};
        netHooks = {};
        uiHooks = {};
        battleHooks = {};
        modeHooks = {};
    }

    // Copied at construction, so the object has to exist before the test changes the platform
    // data.
    const PlatformMetaData build = PlatformMetaData::Instance();
};

}  // namespace lordward
