#include "ui/panels/head_at_body.h"

#include <utility>

#include "engine/core/scene_object.h"
#include "engine/ui/anchor.h"
#include "engine/ui/interface.h"
#include "engine/ui/sprite.h"
#include "ui/panels/wnd_panel.h"

namespace lordward {

REGISTER_COMPONENT(HeadAtBody);

void HeadAtBody::OnLateFrame() {
    constexpr float usualHeight = 720;
    const float drop = (Interface::Area().Height() - usualHeight) / 2;
    const float more = drop - std::exchange(drop_, drop);
    if (more == 0) return;
    const auto* page = Owner()->Get<Sprite>();
    const auto* head = Owner()->Parent()->GetBelow<WndPanel>();
    if (!head || !page || page->SpriteName() != "page") return;
    for (Anchor* anchor : head->Owner()->GetAllBelow<Anchor>(true)) {
        // Of the head's parts only the shade behind the title has a height: it still begins at the screen's
        // edge.
        if (anchor->topOffset == anchor->bottomOffset) anchor->topOffset -= more;
        anchor->bottomOffset -= more;
        anchor->Update();
    }
}

}  // namespace lordward
