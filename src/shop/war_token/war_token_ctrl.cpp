/*
 * Asks for the war tokens when the window opens and builds a tab for each type once they have
 * come. The tabs share one page, which is set up again with the type of the tab chosen.
 */
#include "shop/war_token/war_token_ctrl.h"

#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/text_format.h"
#include "shop/war_token/war_token_mgr.h"
#include "ui/navigation/opens.h"

namespace lordward {

REGISTER_COMPONENT(WarTokenCtrl);
OPENS(WarToken, WarTokenCtrl);

void WarTokenCtrl::OnCreate() {
    UIComponent::OnCreate();
    SetTitle(LanguageTool::GetText("war_token"));
    // The page has no type to show until OnLoaded has run, and it stays hidden if there are no
    // tokens.
    page->Owner()->SetActive(false);
    WarTokenMgr::Instance().LoadTokenInfoNet(Bind<&WarTokenCtrl::OnLoaded>(this));
}

void WarTokenCtrl::OnLoaded() {
    types_ = WarTokenMgr::Instance().GetAllWarToken();
    if (types_.empty()) return;
    page->Owner()->SetActive(true);
    std::vector<TabStrip::Tab> strip;
    for (int type : types_) strip.push_back({FormatText("war_token_tab_{0}", type)});
    // A tab's number is an index into types_, so the two must keep the same order.
    tabs->Init(strip, Bind(this, [this](int number) { page->Init(At(types_, number)); }));
}

void WarTokenCtrl::ShowData() {
    // Until the tokens have come types_ is empty, and no tab is touched.
    for (std::size_t i = 0; i < types_.size(); ++i) {
        tabs->SetRed(static_cast<int>(i), WarTokenMgr::Instance().IsWarTokenRed(types_[i]));
    }
}

}  // namespace lordward
