// The frame that most feature windows wear: title and icon of the function, help and close buttons, and the
// amounts of the items that the function spends. A panel gets one by the flag isWndPanel; what the frame
// shows stands in the function table, in the row of the panel's wndType.
#pragma once

#include <string>
#include <vector>

#include "engine/core/callback.h"
#include "engine/core/component.h"
#include "engine/ui/widgets.h"

class FunctionEntity;

namespace lordward {

class ItemCounter;
class UIComponent;

class WndPanel : public Component {
  public:
    static constexpr const char* PATH = "WndPanel";

    std::vector<OptionalRef<TweenAlpha>> alphaList;
    std::vector<OptionalRef<TweenPosition>> positionList;
    Ref<Grid> costTable;
    Ref<SceneObject> costItem;
    Ref<Label> titleLab;
    Ref<Sprite> titleIcon;
    Ref<SceneObject> closeBtn, helpBtn;
    Ref<SceneObject> bgSprite, main_bgSprite;
    FIELDS(Component, alphaList, positionList, costTable, costItem, titleLab, titleIcon, closeBtn, helpBtn,
           bgSprite, main_bgSprite)

    // Makes the frame below a panel's object; none when its template is missing.
    static WndPanel* Create(SceneObject* panel);
    void Init(Callback<void()> close, UIComponent* panel);
    void SetConfig(const FunctionEntity& row);

    void SetTitle(const std::string& title) { titleLab->SetText(title); }
    // Sets the function that the close button calls instead of closing the panel.
    void SetCloseDelegate(Callback<void()> close) { closeDelegate_ = std::move(close); }
    // Shows the amounts of these items.
    void SetInfo(const std::vector<int>& itemTypes);
    // Shows the amounts of the function's own items, and of these after them.
    void AddCostInfo(const std::vector<int>& itemTypes);
    void SetSmallHelp() { hasSmallHelp_ = true; }
    void PlayAnim();
    void UpdateAnchor();

    void OnCreate() override;
    void OnStart() override;

  private:
    void OnClose();
    void OnHelp();

    Callback<void()> closeDelegate_;
    Ref<UIComponent> panel_;
    std::vector<int> functionCosts_;
    std::string helpKey_;
    bool hasSmallHelp_ = false;
    std::vector<Ref<ItemCounter>> counters_;
};

}  // namespace lordward
