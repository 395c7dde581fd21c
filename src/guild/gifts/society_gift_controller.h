/*
 * Declares the gift panel and its rows. The panel hands a box to a row through SetInfo; from then
 * on the row works from the id and the end time alone, counting down and sending requests without
 * asking the panel. The panel holds its own copy of the boxes, which ShowData rebuilds.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/ui/widgets.h"
#include "guild/guild_panel.h"
#include "guild/records/society_gift_info.h"
#include "ui/lists/ui_endless_list.h"

namespace lordward {

// A box that a member has brought. Every member may open it once.
class SocietyGiftItem : public Component {
  public:
    Ref<Sprite> boxIcon, boxBg, timeRing;
    Ref<Label> nameLab, giverLab, scoreLab, numLab, timeLab;
    Ref<SceneObject> getBtn, getedObj, lookUpBtn;
    FIELDS(Component, boxIcon, boxBg, timeRing, nameLab, giverLab, scoreLab, numLab, timeLab, getBtn,
           getedObj, lookUpBtn)

    void SetInfo(const SocietyGiftInfo& gift);

    void OnCreate() override;

  private:
    void OnGet();
    void OnLookUp();
    void Tick();

    std::string id_;
    // In the unit of GameManager's current time, which Tick subtracts from it.
    std::int64_t endTime_ = 0;
};

// The boxes of the guild. Opened ones fill a big box.
class SocietyGiftController : public GuildPanel {
  public:
    static constexpr const char* PATH = "SocietyGiftPanel";

    Ref<UIEndlessList> list;
    Ref<Label> scoreLab, numLimitLab;
    Ref<Slider> scoreBar;
    Ref<SceneObject> scoreMark;
    Ref<SceneObject> openBtn, openGrayBtn, noneObj;
    FIELDS(GuildPanel, list, scoreLab, numLimitLab, scoreBar, scoreMark, openBtn, openGrayBtn, noneObj)

    static void Create();

    void OnCreate() override;
    void ShowData() override;

  private:
    void Tick();
    void UpdateSlider();

    // The list's cells index into it, so it must change together with the list's count.
    std::vector<SocietyGiftInfo> gifts_;
};

}  // namespace lordward
