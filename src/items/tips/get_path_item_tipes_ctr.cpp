/*
 * Opens a panel listing the ways for given ids. Create turns the ids into rows, sizes the
 * background by their number, and gives the list a function that fills a cell on demand.
 */
#include "items/tips/get_path_item_tipes_ctr.h"

#include <algorithm>

#include "config/language_tool.h"
#include "get_path_entity.pb.h"
#include "items/knapsack_manager.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

REGISTER_COMPONENT(GetPathItemCtr);
REGISTER_COMPONENT(GetPathItemTipesCtr);

void GetPathItemCtr::SetInfo(const GetPathEntity& path) {
    title->SetText(LanguageTool::GetText(path.Desc()));
    desc->SetText(LanguageTool::GetText(path.FunDesc()));
    const bool isOpen = GotoFucManager::Instance().IsLevelFull(path.Function(), false);
    button->SetActive(isOpen);
    buttonGray->SetActive(!isOpen);
    // The grey button tells what is missing.
    for (const auto& any : {button, buttonGray}) {
        // The row is captured by reference, so it must outlive the cell. Both buttons share this
        // handler, as only one of them is active at a time.
        BindClick(any, [&path](SceneObject*) {
            GotoFucManager::Instance().GotoFunctionOfId(path.Function(),
                                                        {path.Params().begin(), path.Params().end()});
        });
    }
}

GetPathItemTipesCtr* GetPathItemTipesCtr::Create(const std::vector<int>& list, const std::string& title) {
    KnapsackManager::Paths paths;
    for (int id : list) {
        if (const GetPathEntity* path = KnapsackManager::Instance().GetGetPath(id)) paths.push_back(path);
    }
    auto* panel = UIComponent::Create<GetPathItemTipesCtr>(PATH);
    panel->title->SetText(title.empty() ? LanguageTool::GetText("get_path_text") : title);
    const int count = static_cast<int>(paths.size());
    // The height is one cell more than the ways, counted as at least 2 and at most 4: one way
    // gives 3 cells of height, three give 4, and nine give 5.
    panel->bg->SetHeight(static_cast<float>(panel->endLess->itemSize * (1 + std::clamp(count, 2, 4))));
    // The list of rows is captured by value because cells are filled again after Create has
    // returned.
    const auto fill = [paths](SceneObject* cell, int index) {
        cell->Get<GetPathItemCtr>()->SetInfo(*paths[static_cast<std::size_t>(index)]);
    };
    panel->endLess->Init(Bind(panel, fill), count);
    return panel;
}

void GetPathItemTipesCtr::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&GetPathItemTipesCtr::End>(this));
}

}  // namespace lordward
