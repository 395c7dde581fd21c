/*
 * Draws the frame around a panel: title, picture, close and help buttons, and a row of item
 * counters. After Create, Init must be called before the buttons are used, since it ties the frame
 * to its panel; SetConfig then fills in what the panel's config row says. All counters go through
 * SetInfo, whether they come from the row or from AddCostInfo. The close button leads back to the
 * panel by a callback or by End.
 */
#include "ui/panels/wnd_panel.h"

#include "config/language_tool.h"
#include "engine/ui/anchor.h"
#include "foundation/text_format.h"
#include "function_entity.pb.h"
#include "ui/controls/help_controller.h"
#include "ui/items/item_counter.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/panels/ui_component.h"
#include "ui/resources/resource_manager.h"

namespace lordward {

REGISTER_COMPONENT(WndPanel);

WndPanel* WndPanel::Create(SceneObject* panel) {
    SceneObject* object = ResourceManager::Instance().Create(PATH, panel);
    return object ? object->Get<WndPanel>() : nullptr;
}

void WndPanel::OnCreate() {
    BindClick(closeBtn, Bind<&WndPanel::OnClose>(this));
    BindClick(helpBtn, Bind<&WndPanel::OnHelp>(this));
}

void WndPanel::OnStart() { PlayAnim(); }

void WndPanel::Init(Callback<void()> close, UIComponent* panel) {
    // Set before anything else, as SetConfig and OnClose read it.
    panel_ = panel;
    titleLab->SetText("");
    const std::string& name = panel->Owner()->Name();  // ends in "(Clone)"
    // "Shop(Clone)" gives "title_Shop".
    const std::string picture = "title_" + name.substr(0, name.find('('));
    titleIcon->SetSprite(titleIcon->HasSprite(picture) ? picture : "null");
    helpBtn->SetActive(false);
    const FunctionEntity* row = GotoFucManager::Instance().GetFunctionConfigOfId(panel->wndType);
    // Without a row the close callback isn't taken over, so OnClose ends the panel itself; title
    // and help stay empty and hidden.
    if (!row) return;
    closeDelegate_ = std::move(close);
    SetConfig(*row);
}

void WndPanel::SetConfig(const FunctionEntity& row) {
    bool hasTitle = panel_->isShowWinPlanelTitle;
    titleLab->SetText(hasTitle ? LanguageTool::GetText(row.functionname()) : "");
    // Replaces the picture that Init chose from the panel's name.
    titleIcon->SetSprite(hasTitle ? FormatText("menu_item_{0}", row.id()) : "null");
    helpKey_ = row.helpdesc();
    helpBtn->SetActive(hasTitle && !helpKey_.empty());
    functionCosts_.assign(row.wndcost().begin(), row.wndcost().end());
    if (!functionCosts_.empty()) SetInfo(functionCosts_);

    bool isMain = panel_->wndType == WndType::Main;
    // The main window never has a close button, whatever its flag says.
    closeBtn->SetActive(!isMain && panel_->isShowWndPanelClose);
    if (!isMain) return;
    costTable->Owner()->SetLocalPosition({-170, -35, 0});
    bgSprite->SetActive(false);
    main_bgSprite->SetActive(true);
}

// Reuses the counters it has. With three of them and two types, the third is switched off; with
// four types, one more is copied from costItem.
void WndPanel::SetInfo(const std::vector<int>& itemTypes) {
    for (std::size_t i = 0; i < itemTypes.size(); ++i) {
        // The list grows by one per step, so the index can reach its size but never pass it.
        if (i == counters_.size()) {
            counters_.push_back(costItem->Copy(costTable->Owner())->Get<ItemCounter>());
        }
        // An earlier, shorter list may have switched this counter off.
        counters_[i]->Owner()->SetActive(true);
        counters_[i]->SetInfo(itemTypes[i], 0.87f);
    }
    for (std::size_t i = itemTypes.size(); i < counters_.size(); ++i) {
        counters_[i]->Owner()->SetActive(false);
    }
    costTable->Reposition();
}

void WndPanel::AddCostInfo(const std::vector<int>& itemTypes) {
    // The panel's own costs stay as they are, so a second call replaces the items added by the
    // first instead of piling up.
    std::vector<int> all = functionCosts_;
    all.insert(all.end(), itemTypes.begin(), itemTypes.end());
    SetInfo(all);
}

void WndPanel::PlayAnim() {
    auto play = [](auto& tween) {
        if (!tween) return;
        // The reset makes a tween that has already run start from its beginning again.
        tween->ResetToBeginning();
        tween->PlayForward();
    };
    for (auto& tween : alphaList) play(tween);
    for (auto& tween : positionList) play(tween);
}

void WndPanel::UpdateAnchor() { Anchor::UpdateBelow(Owner()); }

void WndPanel::OnClose() {
    if (closeDelegate_) {
        // The callback takes the place of End, so it has to end the panel itself if the panel is
        // to close.
        closeDelegate_();
    } else {
        panel_->End();
    }
}

void WndPanel::OnHelp() { HelpController::Create(helpKey_, hasSmallHelp_); }

}  // namespace lordward
