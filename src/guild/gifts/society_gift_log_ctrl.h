#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "guild/guild_panel.h"
#include "guild/records/society_gift_info.h"
#include "ui/lists/ui_endless_list.h"

namespace lordward {

// A member who has opened a box of the guild.
class SocietyGiftLogItem : public Component {
  public:
    Ref<Label> nameLab, itemLab, giverLab, timeLab;
    FIELDS(Component, nameLab, itemLab, giverLab, timeLab)

    void SetInfo(const JsonValue& taker, const SocietyGiftInfo& gift);
};

// All members who have opened the box.
class SocietyGiftLogCtrl : public GuildPanel {
  public:
    static constexpr const char* PATH = "SocietyGiftLogPanel";

    Ref<UIEndlessList> list;
    Ref<SceneObject> closeBtn;
    FIELDS(GuildPanel, list, closeBtn)

    static void Create(const SocietyGiftInfo& gift);

    void OnCreate() override;

  private:
    void OnLoaded(const JsonValue& reply, const SocietyGiftInfo& gift);
};

}  // namespace lordward
