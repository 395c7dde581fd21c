/*
 * Links a label's tappable parts to callbacks: AddDel stores a callback under a link, and OnClick
 * looks up the link under the touch and passes it on.
 */
#include "ui/helpers/ui_url_click_label.h"

namespace lordward {

REGISTER_COMPONENT(UIUrlClickLabel);

void UIUrlClickLabel::Init(const std::string& content) {
    if (!contentLab) contentLab = Owner()->Get<Label>();
    contentLab->SetText(content);
}

void UIUrlClickLabel::AddDel(const std::string& key, SystemDelegate::StringDelegate callback) {
    links_[key] = std::move(callback);
}

void UIUrlClickLabel::OnClick() {
    // Only Init fills in an unset contentLab, so taps before it do nothing.
    if (!contentLab) return;
    std::string link = contentLab->LinkAt({Touch::Position(), 0});
    if (auto found = links_.find(link); found != links_.end()) found->second(link);
}

}  // namespace lordward
