// A short text that pops up over everything and fades by itself:
//
//     WeakTipCtrl::CreateTip("item_not_enough");
#pragma once

#include <string>
#include <string_view>

#include "engine/ui/widgets.h"

namespace lordward {

class WeakTipCtrl : public Component {
  public:
    static constexpr const char* PATH = "WeakTipPanel";

    Ref<Sprite> contentSp, tipIcon;
    Ref<Label> contentLab;
    FIELDS(Component, contentSp, tipIcon, contentLab)

    // None for an empty text, and for a text that is still on the screen.
    static WeakTipCtrl* Create(const std::string& text);
    // Shows the text of a key.
    static WeakTipCtrl* CreateTip(std::string_view key);
    // Takes a text off the screen, if it is there. Call it before something else shows the same text.
    static void End(const std::string& text);
    // Forgets the texts on the screen: they may be shown again.
    static void Clear();

    // Keeps the tip clear of the title of the reward popup.
    void OnFrame() override;
    void OnDestroy() override;

  private:
    void Init(const std::string& text);
    void Play();

    std::string contentStr_;
};

}  // namespace lordward
