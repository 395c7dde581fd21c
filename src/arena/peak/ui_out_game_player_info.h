#pragma once

#include "engine/ui/widgets.h"
#include "social/players/player_head_ctrl.h"
#include "ui/panels/ui_component.h"

namespace lordward {

class JsonValue;

// A player of the finals. He may play on another server, so there are no buttons to talk or to make friends.
class UIOutGamePlayerInfo : public UIComponent {
  public:
    static constexpr const char* PATH = "OutGamePlayerInfoPanel";

    Ref<PlayerHeadCtrl> headCtrl;
    Ref<Label> nameLab, inviteCodeLab, societyLab;
    Ref<SceneObject> infoObj, closeBtn;
    FIELDS(UIComponent, headCtrl, nameLab, inviteCodeLab, societyLab, infoObj, closeBtn)

    static void Create(const std::string& gpId);

    void OnCreate() override;

  private:
    void Show(const JsonValue& reply);
};

}  // namespace lordward
