/*
 * Lists all codes with their points and red points, and opens a code on a click. ShowData adds up
 * the points and fills one cell for each table row, handing the row to AvalonCodeItem::Init; the
 * cell keeps it for its click. The overview button shows the attributes of all codes together.
 */
#include "powers/codes/ui/avalon_code_ctrl.h"

#include "avalon_code_entity.pb.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "powers/codes/avalon_code_mgr.h"
#include "powers/codes/ui/avalon_code_info_ctrl.h"
#include "powers/codes/ui/code_display.h"
#include "ui/controls/red_point.h"
#include "ui/dialogs/attribute_ctrl.h"
#include "ui/lists/cells.h"
#include "ui/navigation/opens.h"

namespace lordward {

REGISTER_COMPONENT(AvalonCodeItem);
REGISTER_COMPONENT(AvalonCodeCtrl);
OPENS(AvalonCode, AvalonCodeCtrl);

void AvalonCodeItem::OnCreate() {
    // Reads code_ at the click and not when bound, as Init sets it only after the cell exists. A
    // cell filled again thus opens its new code.
    BindClick(this, Bind(this, [this] { AvalonCodeInfoCtrl::Create(*code_); }));
}

void AvalonCodeItem::Init(const AvalonCodeEntity& code) {
    const AvalonCodeMgr& codes = AvalonCodeMgr::Instance();
    code_ = &code;
    icon->SetSprite(FormatText("avalon_code_{0}", code.Id()));
    nameLab->SetText(LanguageTool::GetText(code.Name()));
    ShowCodePoints(code.Id(), *bar, *pointLab);
    GameUtil::SetRedPoint(Owner(), codes.IsRedByCode(code));
}

void AvalonCodeCtrl::OnCreate() {
    UIRootComponent::OnCreate();
    // Captures nothing: the sum is fetched from the manager at the click, so it is up to date.
    BindClick(overviewBtn, [] {
        AttributeCtrl::Create(LanguageTool::GetText("hreo_attr_info"),
                              AvalonCodeMgr::Instance().GetTotalProp(), 1);
    });
}

void AvalonCodeCtrl::ShowData() {
    const AvalonCodeMgr& codes = AvalonCodeMgr::Instance();
    int points = 0;
    // Codes that the server has sent no info for add 0.
    for (const auto& [id, code] : codes.GetAllAvalonCodeEntity()) points += codes.CodePoint(id);
    pointLab->SetText(std::to_string(points));
    FillCells(grid, itemPre, codes.GetAllAvalonCodeEntity(),
              [](AvalonCodeItem& item, const auto& code) { item.Init(*code.second); });
}

}  // namespace lordward
