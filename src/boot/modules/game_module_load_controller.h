// What the player sees between the start button and the game: the changed tables arrive, then the managers
// load theirs.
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

    // The login manager hears how it ends.
    static GameModuleLoadController* Create();
    // For a player who leaves meanwhile: nothing more is loaded.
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
    // Tells the player what went wrong, and fails when he has read it.
    void FailWith(const std::string& text);
    // Also drops the downloaded tables, one of which may be to blame.
    void FailWithTables();
};

}  // namespace lordward
