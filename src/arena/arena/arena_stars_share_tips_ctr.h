#pragma once

#include <vector>

#include "arena/arena/stars_buff_info.h"
#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "social/players/player_head_ctrl.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Star tasks that other players offer to share. The player leafs through them, and asks to join one.
class ArenaStarsShareTipsCtr : public UIComponent {
  public:
    static constexpr const char* PATH = "ArenaStarsShareTipsPanel";

    Ref<PlayerHeadCtrl> headCtrl;
    Ref<Label> nameLab, swordLab, taskLab, countTypeLab, countLab, shareNote;
    Ref<Grid> rewardGrid;
    Ref<SceneObject> closeBtn, acceptBtn, refuseBtn, applyBtn, preBtn, nextBtn;
    FIELDS(UIComponent, headCtrl, nameLab, swordLab, taskLab, countTypeLab, countLab, shareNote, rewardGrid,
           closeBtn, acceptBtn, refuseBtn, applyBtn, preBtn, nextBtn)

    // Opens the window with a task. An open window adds the task behind the others, and stays where it is.
    static void Create(const JsonValue& task);

    void OnCreate() override;

  private:
    void Add(const JsonValue& task);
    void ShowPageButtons();
    void Show();
    void Turn(int way);
    void Drop(const std::string& creator);
    bool HasOwnPartner();
    void OnStars();
    void OnAccept();
    void OnApply();
    void AskToShare(const char* tip, const SystemDelegate::NetDelegate& refused);

    std::vector<StarsBuffInfo> tasks_;
    std::size_t curSort_ = 0;
};

}  // namespace lordward
