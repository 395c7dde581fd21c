/*
 * Asks a question whose text contains links that open a page without closing the dialog. ShowLinks
 * finds the keys in the text, fills in their captions and registers OpenAgreement for each, while
 * the two buttons go through CloseWith, which lets only the first tap through.
 */
#include "ui/dialogs/confirm_url_dlg.h"

#include "config/language_tool.h"
#include "foundation/qz_debug.h"
#include "ui/hooks.h"

namespace lordward {

REGISTER_COMPONENT(ConfirmUrlDlg);

namespace {

constexpr std::string_view linkStart = "[url=";
constexpr std::string_view linkEnd = "end]";
constexpr const char* linkColor = "[8fd0ff]";

// Collects the keys in the order in which their links stand: "[url=policy5end]{0}[/url]" gives
// "policy5". A link without its end mark stops the search, and the keys found so far are kept.
std::vector<std::string> LinkKeys(std::string_view content) {
    std::vector<std::string> keys;
    for (auto start = content.find(linkStart); start != content.npos;
         start = content.find(linkStart, start)) {
        start += linkStart.size();
        auto end = content.find(linkEnd, start);
        if (end == content.npos) break;
        // An empty key is left out and takes no number, so the next link gets it.
        if (end > start) keys.emplace_back(content.substr(start, end - start));
        start = end;
    }
    return keys;
}

// The search goes on behind the inserted text, so a replacement that contains the old text is not
// replaced again. The old text must not be empty, or the loop would never end.
void ReplaceAll(std::string& text, std::string_view old, std::string_view by) {
    for (auto at = text.find(old); at != text.npos; at = text.find(old, at + by.size())) {
        text.replace(at, old.size(), by);
    }
}

void OpenAgreement(const std::string& id) {
    QZDebug::Log("OnUrlClick:" + id);
    std::string key = id;
    // The label reports the link as it stands in the text, so "policy5end" becomes "policy5"
    // again.
    ReplaceAll(key, "end", "");
    uiHooks.openAgreement(key);
}

}  // namespace

ConfirmUrlDlg* ConfirmUrlDlg::CreateTwo(VoidDelegate confirm, VoidDelegate cancel, const std::string& title,
                                        const std::string& content, const std::string& confirmText,
                                        const std::string& cancelText) {
    auto* dialog = UIComponent::Create<ConfirmUrlDlg>("ConfirmUrlDlg");
    dialog->title_->SetText(title);
    ShowLinks(*dialog->contnetLab, content);
    dialog->confirmBtnLab->SetText(confirmText.empty() ? LanguageTool::GetText("dialog_button_enter")
                                                       : confirmText);
    dialog->cancleBtnLab->SetText(cancelText.empty() ? LanguageTool::GetText("cancel") : cancelText);
    BindClick(dialog->confirmBtn, Bind(dialog, [dialog, confirm] { dialog->CloseWith(confirm); }));
    BindClick(dialog->cancleBtn, Bind(dialog, [dialog, cancel] { dialog->CloseWith(cancel); }));
    return dialog;
}

void ConfirmUrlDlg::ShowLinks(UIUrlClickLabel& label, const std::string& content) {
    std::string text = content;
    std::vector<std::string> keys = LinkKeys(content);
    for (std::size_t i = 0; i < keys.size(); ++i) {
        // The number in braces is the link's place in the list of keys: {0} takes the caption of
        // the first one, in the link colour.
        ReplaceAll(text, "{" + std::to_string(i) + "}", linkColor + LanguageTool::GetText(keys[i]) + "[-]");
        // Registered with the "end" still on it, because that is what stands between "[url=" and
        // "]".
        label.AddDel(keys[i] + "end", &OpenAgreement);
    }
    label.Init(text);
}

void ConfirmUrlDlg::CloseWith(const VoidDelegate& callback) {
    if (IsClosed()) return;
    // Closing first makes a second tap stop at the check above.
    End();
    callback();
}

}  // namespace lordward
