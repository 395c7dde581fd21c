/*
 * Declares the panel and row widget for a list of members with the research time each has saved
 * the guild. The server's reply is parsed into ResearchHelp records, and rows are filled by index
 * from them. A flag chooses between the totals and the daily averages.
 */
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/ui/widgets.h"
#include "guild/guild_panel.h"
#include "social/players/player_head_ctrl.h"
#include "ui/lists/ui_endless_list.h"

namespace lordward {

// How much time a member has saved the guild in its researches.
struct ResearchHelp {
    explicit ResearchHelp(const JsonValue& json);

    // Whole minutes, rounded down: 119 seconds give 1.
    std::int64_t Minutes() const { return seconds / 60; }
    // The average since technology was open to the member.
    std::int64_t MinutesADay(int unlockDay) const;

    std::string name;
    int icon = 0;
    int iconFrame = 0;
    std::int64_t joinTime = 0;
    std::int64_t seconds = 0;
};

class AccelerLogItemCtr : public Component {
  public:
    Ref<PlayerHeadCtrl> headCtrl;
    Ref<Label> nameLab, timeLab;
    FIELDS(Component, headCtrl, nameLab, timeLab)

    void SetInfo(const ResearchHelp& helper, const std::string& time);
};

class SocietyTechnologyAccelerLogCtr : public GuildPanel {
  public:
    static constexpr const char* PATH = "SocietyTechnologyAccelerateLogPanel";

    Ref<UIEndlessList> list;
    Ref<SceneObject> allBtn, dayBtn, greyAllBtn, closeBtn, noneObj;
    FIELDS(GuildPanel, list, allBtn, dayBtn, greyAllBtn, closeBtn, noneObj)

    static void Create();

    void OnCreate() override;

  private:
    void Recv(const JsonValue& reply);
    void ShowView(bool isTotal);
    void SetItem(SceneObject* row, int index);

    // Kept by the panel because MinutesADay takes the day as an argument; a ResearchHelp doesn't
    // carry it.
    int unlockDay_ = 0;
    bool isTotal_ = false;
    std::vector<ResearchHelp> helpers_;
};

}  // namespace lordward
