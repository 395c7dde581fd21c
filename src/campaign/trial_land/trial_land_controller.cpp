/*
 * Shows the buildings of the trial land on pages and moves between them. GoToPage only asks
 * centerOnChild to center a page; page_, the dots and the arrows change in OnCenter, so they
 * follow the page that was really centered.
 */
#include "campaign/trial_land/trial_land_controller.h"

#include <algorithm>

#include "campaign/trial_land/trial_land_manager.h"
#include "trial_land_entity.pb.h"
#include "ui/navigation/opens.h"

namespace lordward {

REGISTER_COMPONENT(TrialLandController);

OPENS(TrialLand, TrialLandController);

void TrialLandController::OnCreate() {
    UIComponent::OnCreate();
    itemAnim->AwaitGuide(*Owner());
    BindClick(leftEffect, Bind(this, [this] { GoToPage(page_ - 1); }));
    BindClick(rightEffect, Bind(this, [this] { GoToPage(page_ + 1); }));
    mGuideBtn->onClick.Set(Bind<&TrialLandController::OnGuide>(this));
    centerOnChild->onCenter.Add(Bind<&TrialLandController::OnCenter>(this));
}

void TrialLandController::OnStart() {
    ShowData();
    GoToPage(0);
}

void TrialLandController::ShowData() {
    const auto& rows = TrialLandManager::Instance().trialLandList;
    for (std::size_t i = 0; i < trialLandItems.size(); ++i) {
        // Items and rows are matched by position; an item behind the last row, or with a closed
        // row, is shown as not open.
        const bool isOpen = i < rows.size() && rows[i]->IsOpen() != 0;
        isOpen ? trialLandItems[i]->SetInfo(*rows[i]) : trialLandItems[i]->UnOpen();
    }
}

void TrialLandController::GoToPage(int page) {
    // The arrows may ask for a page outside the range: of three pages, -1 gives 0 and 3 gives 2.
    // There must be at least one page.
    centerOnChild->CenterOn(pages[std::size_t(std::clamp(page, 0, int(pages.size()) - 1))].Get());
}

void TrialLandController::OnGuide() {
    // Taking the name out makes each order count once.
    const std::string page = std::exchange(mGuideBtn->guideData, "");
    if (page == "page1") GoToPage(1);
    if (page == "page2") GoToPage(2);
}

void TrialLandController::OnCenter(SceneObject* centered) {
    const auto page = std::ranges::find(pages, centered, &Ref<SceneObject>::Get);
    if (page == pages.end()) return;
    page_ = int(page - pages.begin());
    for (std::size_t i = 0; i < pagePoints.size(); ++i) pagePoints[i]->SetActive(int(i) == page_);
    leftEffect->SetActive(page_ > 0);
    rightEffect->SetActive(page_ + 1 < int(pages.size()));
}

}  // namespace lordward
