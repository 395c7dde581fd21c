#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/ui/widgets.h"
#include "guild/guild_panel.h"
#include "ui/lists/ui_endless_list.h"

namespace lordward {

// How a member has signed in: today's way, and how often he has used each way.
struct SocietySignInLookInfo {
    explicit SocietySignInLookInfo(const JsonValue& json);

    int GetSignInInfo(int status) const;

    std::string name;
    int signInStatus = 0;
    int totalCount = 0;
    std::map<int, int> signInInfo;
};

class SocietySignInLookItem : public Component {
  public:
    Ref<Label> nameLab, todayLab, totalLab, jewelLab, goldLab, freeLab;
    FIELDS(Component, nameLab, todayLab, totalLab, jewelLab, goldLab, freeLab)

    void SetInfo(const SocietySignInLookInfo& member);
};

// All members, with the one who has done the most for the guild today first.
class SocietySignInLookController : public GuildPanel {
  public:
    static constexpr const char* PATH = "SocietySignInLook";

    Ref<UIEndlessList> list;
    Ref<SceneObject> closeBtn;
    FIELDS(GuildPanel, list, closeBtn)

    static void Create();

    void OnCreate() override;

  private:
    void SuccessFun(const JsonValue& reply);
    void FillRow(SceneObject* row, int index);

    std::vector<SocietySignInLookInfo> members_;
};

}  // namespace lordward
