/*
 * Shows sorted ways to something in a window that Open puts in place of the previous one.
 */
#include "items/tips/get_path_tips_other.h"

#include "items/knapsack_manager.h"

namespace lordward {

REGISTER_COMPONENT(GetPathTipsOther);

GetPathTipsOther* GetPathTipsOther::Create(const std::string& title, const std::vector<int>& getPath) {
    auto* window = Open<GetPathTipsOther>(PATH);
    window->title->SetText(title);
    window->ShowPaths(getPath, {});
    return window;
}

void GetPathTipsOther::OnCreate() {
    UIComponent::OnCreate();
    for (const auto& button : {close, maskBg}) BindClick(button, Bind<&GetPathTipsOther::End>(this));
}

void GetPathTipsOther::ShowPaths(const std::vector<int>& ids, GetPathItem::Wanted wanted) {
    const KnapsackManager::Paths paths = KnapsackManager::Instance().GetSortedPaths(ids);
    // The rows and the wanted items are captured by value, since ShowData has the cells filled
    // again after this call. Each way gets End as its callback, so a successful jump closes the
    // window.
    endLess->Init(Bind(this,
                       [this, paths, wanted](SceneObject* cell, int index) {
                           if (auto* item = cell->Get<GetPathItem>())
                               item->SetConfig(*paths[index], Bind<&GetPathTipsOther::End>(this), wanted);
                       }),
                  static_cast<int>(paths.size()));
}

}  // namespace lordward
