#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/ui/widgets.h"
#include "social/players/player_head_ctrl.h"
#include "ui/lists/ui_endless_list.h"
#include "ui/panels/ui_component.h"

namespace lordward {

class JsonValue;

// A player who asks to share the star task, with his line-up.
struct StarsApplyMemberInfo {
    struct Hero {
        int heroId = 0, level = 0, starLevel = 0;
    };

    explicit StarsApplyMemberInfo(const JsonValue& json);

    std::string gpId;
    std::string name;
    std::string societyName;
    int icon = 0, frame = 0, level = 0;
    std::int64_t battleSword = 0;
    std::vector<Hero> battleArray;
};

class ArenaStarsShareItem : public Component {
  public:
    Ref<PlayerHeadCtrl> headCtrl;
    Ref<Label> nameLab, swordLab, societyLab;
    Ref<Grid> heroGrid;
    Ref<SceneObject> heroCell, agreeBtn, refuseBtn;
    FIELDS(Component, headCtrl, nameLab, swordLab, societyLab, heroGrid, heroCell, agreeBtn, refuseBtn)

    void SetInfo(const StarsApplyMemberInfo& member);
};

// The players who ask to share the star task. The player chooses one of them.
class ArenaStarsShareCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "ArenaStarsSharePanel";

    Ref<UIEndlessList> list;
    Ref<SceneObject> closeBtn, noneObj;
    FIELDS(UIComponent, list, closeBtn, noneObj)

    // Opens the window; if it is open, it loads its list again.
    static void Create();

    void OnCreate() override;

  private:
    void Load();
    void OnList(const JsonValue& reply);
    void ShowList();
    void FillItem(SceneObject* cell, int index);
    void OnAgree(const std::string& gpId);
    void OnRefuse(const std::string& gpId);
    void UpdateFriend(const std::string& gpId);

    std::vector<StarsApplyMemberInfo> starsShareMemberList_;
};

}  // namespace lordward
