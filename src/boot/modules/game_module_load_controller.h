// The progress bar between the start button and the game: the changed tables arrive, then the managers load
// theirs.
#pragma once

#include <string>

#include "engine/ui/widgets.h"

namespace lordward {

class JsonValue;

class GameModuleLoadController : public Component {
  public:
    Ref<Slider> progress;
    Ref<Label> progressTxt;
    FIELDS(Component, progress, progressTxt)

    // The login manager is told how the loading has ended.
    static GameModuleLoadController* Create();
    // Called when the player leaves meanwhile: nothing more is loaded.
    static void Stop();

  private:
    static inline Ref<GameModuleLoadController> current_;

    void Init();
    void OnSuccess(const JsonValue& reply);
    void OnFail(const JsonValue& reply);

    Routine RunSync(JsonValue reply);
    Routine SyncConfig(JsonValue reply);
    void ShowPercent(int percent);
    void ModuleLoadSuccess();
    void ModuleLoadFail();
    // Tells the player what went wrong; when he has read it, the loading has failed.
    void FailWith(const std::string& text);
    // Also removes the downloaded tables, because a damaged one may be the reason.
    void FailWithTables();
};

}  // namespace lordward
