// The pages that the activity windows show beside their tabs, by the number of the event or tab. A feature
// registers its pages in a line of its .cpp file:
//
//     SHOWS_ACTIVITY(MonthCard, 100007, [](SceneObject* parent, const ActivityPage& page) {
//         MonthCardCtrl::Create(parent)->SetDel(page.close);
//     });
#pragma once

#include <functional>

#include "foundation/system_delegate.h"
#include "ui/resources/resource_manager.h"

namespace lordward {

struct ActivityPage {
    int eventId;
    SystemDelegate::VoidDelegate close;  // closes the whole window
};

struct ActivityPages {
    using Open = std::function<void(SceneObject* parent, const ActivityPage& page)>;

    static bool Register(int eventId, Open open);
    // The page of an event; none for events with a window of their own. Events without a page of their own
    // share the one that lists their steps.
    static const Open* Find(int eventId);
};

#define SHOWS_ACTIVITY(Name, eventId, ...) \
    [[maybe_unused]] static const bool shows##Name = ::lordward::ActivityPages::Register(eventId, __VA_ARGS__)

// Opens a page that is the component of its template, and begins with Init(eventId).
template <class Page>
void OpenActivityPage(SceneObject* parent, const ActivityPage& page) {
    ResourceManager::Instance().Create(Page::PATH, parent)->template Get<Page>()->Init(page.eventId);
}

}  // namespace lordward
