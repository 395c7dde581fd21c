/*
 * A tap runs SetValue(true), which raises onChange but leaves the two pictures alone; SetsStatus
 * switches those separately, without touching the value.
 */
#include "unused/toggle_page.h"

namespace lordward {

REGISTER_COMPONENT(TogglePage);

void TogglePage::OnCreate() {
    if (!clickObj) clickObj = Owner();
    BindClick(clickObj, Bind<&TogglePage::OnClick>(this));
}

void TogglePage::SetValue(bool value) {
    value_ = value;
    if (value) onChange();
}

void TogglePage::SetsStatus(bool isShow) {
    select->SetActive(isShow);
    unSelect->SetActive(!isShow);
}

}  // namespace lordward
