/*
 * Gives the foundation and config layers their way to ask this one. The lambdas look up the
 * singleton at each call, so they answer with its present state rather than with that at start-up.
 */
#include "net/hooks.h"

#include "config/hooks.h"
#include "foundation/hooks.h"
#include "foundation/qz_debug.h"
#include "net/game_manager.h"
#include "net/http_request.h"

namespace lordward {

void FillHooksOfLowerLayers() {
    hooks.isLogEnabled = [] { return PlatformMetaData::Instance().isEnableLog; };
    hooks.serverTime = [] { return GameManager::Instance().GetCurrentTime(); };
    hooks.serverTimeZone = [] { return GameManager::Instance().TimeZone(); };
    // Read once, after the hook is set; this line doesn't carry over later changes of isEnableLog.
    QZDebug::EnableDebug = hooks.isLogEnabled();

    configHooks.isDebugMode = [] { return PlatformMetaData::Instance().isDebugMode; };
    configHooks.isUseByteConfig = [] { return PlatformMetaData::Instance().isUseByteConfig; };
    configHooks.isSimpleChinese = [] { return PlatformMetaData::Instance().isSimpleChinese; };
    configHooks.fixedLanguage = [] {
        const PlatformMetaData& build = PlatformMetaData::Instance();
        return build.isFixedLanguage ? std::optional(build.language) : std::nullopt;
    };
    configHooks.httpGet = HttpGet;
}

}  // namespace lordward
