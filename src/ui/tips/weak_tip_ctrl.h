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

    // None for an empty text, and for one that is still on the screen.
    static WeakTipCtrl* Create(const std::string& text);
    // The text of a key.
    static WeakTipCtrl* CreateTip(std::string_view key);
    // Takes a text off the screen, if it is there, before something else says the same.
    static void End(const std::string& text);
    // Forgets the texts on the screen: they may be shown again.
    static void Clear();

    // Stands clear of the title of what the player receives.
    void OnFrame() override;
    void OnDestroy() override;

  private:
    void Init(const std::string& text);
    void Play();

    std::string contentStr_;
};

}  // namespace lordward
