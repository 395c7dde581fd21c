#pragma once

#include <array>
#include <memory>

#include "engine/ui/widgets.h"
#include "social/chat_info.h"
#include "social/players/player_head_ctrl.h"
#include "ui/labels/ui_mix_label.h"
#include "ui/lists/object_pool.h"

namespace lordward {

// A comment that flies from right to left.
class MsgDMItem : public Component {
  public:
    Ref<PlayerHeadCtrl> playerHead;
    Ref<UIMixLabel> contentLab;
    Ref<Sprite> ground;
    FIELDS(Component, playerHead, contentLab, ground)

    void Show(const ChatInfo& comment);
    // How long the comment's entrance takes, so that the next one doesn't touch it: all comments are equally
    // fast.
    float EntranceSeconds() const;
    void Fly(float y, float wait, SystemDelegate::VoidDelegate onEnd);
};

// The layer above all panels in which the players' comments fly: three rows, where no button lies.
class MsgDMCtrl : public Component {
  public:
    static constexpr const char* PATH = "MsgDMShowPanel";

    Ref<Panel> content;
    Ref<SceneObject> preItem;
    FIELDS(Component, content, preItem)

    // Makes the layer if it isn't there yet.
    static void Create();

    void OnCreate() override;
    void OnLateFrame() override;

  private:
    void ShowNext();
    float GetCreateTime();
    void CreateItem(const ChatInfo& comment);

    static inline Ref<MsgDMCtrl> instance_;
    std::unique_ptr<ObjectPool> pool_;
    bool isQuiet_ = false;            // the panel on top hides comments
    double flown_ = 0;                // the seconds in which comments could be seen
    std::array<double, 3> freeAt_{};  // for each row, the value of flown_ at which a next comment can enter
    int replayed_ = 1;
};

}  // namespace lordward
