#pragma once

#include <string>
#include <vector>

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// A way to get more stamina, experience or badges, with the button that leads there.
class PowerPublicItem : public Component {
  public:
    enum Kind {
        StaminaStore = 1,
        Purchase,
        SmallPack,
        LargePack,
        // The following ways only tell how experience is gained.
        Tasks,
        Campaign,
        GuildStory,
        GuildSignIn,
        GuildWar,
        GuildTechnology,
    };

    Ref<Sprite> itemIcon;
    Ref<Label> itemName, itemDesc, itemHasNum, goLab;
    Ref<SceneObject> hasObj;
    Ref<Button> goBtn;
    FIELDS(Component, itemIcon, itemName, itemDesc, itemHasNum, goLab, hasObj, goBtn)

    void Init(Kind kind);

    void OnCreate() override;

  private:
    void OnGo() const;

    Kind kind_ = StaminaStore;
};

// The ways to stamina, to a higher level, or to guild badges.
class PowerPublicPanel : public UIComponent {
  public:
    static constexpr const char* PATH = "PowerPublicPanel";

    Ref<SceneObject> closeBtn;
    Ref<Label> title;
    Ref<Grid> ContentGrid;
    Ref<PowerPublicItem> powerPublicItem;
    FIELDS(UIComponent, closeBtn, title, ContentGrid, powerPublicItem)

    // Only one of these windows is open at a time.
    static void Create();
    static void CreateWithLevelUp(int openLevel);
    static void CreateWithSocietyBadge();

    void OnCreate() override;

  private:
    using Kinds = std::vector<PowerPublicItem::Kind>;
    static void Open(const std::string& title, Kinds kinds);
    void ShowData() override;

    Kinds kinds_;
};

}  // namespace lordward
