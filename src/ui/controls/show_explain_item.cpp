/*
 * Fills an explanation page's labels once at start, with keys built from the page index, and skips
 * labels that the template leaves out.
 */
#include "ui/controls/show_explain_item.h"

#include "config/language_tool.h"

namespace lordward {

REGISTER_COMPONENT(ShowExplainItem);

void ShowExplainItem::OnStart() {
    auto show = [](const Ref<Label>& label, const std::string& key) {
        if (label) label->SetText(LanguageTool::GetText(key));
    };
    // The side labels don't depend on the index, so page -1 fills them too.
    if (leftLab && rightLab) {
        show(leftLab, "battle_skill_cancel");
        show(rightLab, "battle_skill_cancel");
    }
    if (index == -1) return;
    show(title, FormatText("ExplainItemTitle_{0}", index));
    show(tip, FormatText("ExplainItemTip_{0}", index));
    for (std::size_t i = 0; i < descList.size(); ++i) {
        show(descList[i], FormatText("show_explain_desc_{0}_{1}", index, i));
    }
}

}  // namespace lordward
