/*
 * Fills the arena store's window: gives the frame, if there is one, the coins of this store, then
 * shows the store's goods on the page.
 */
#include "arena/arena/arena_store_ctrl.h"

#include "shop/store/store_ctrl.h"
#include "shop/store_types.h"
#include "ui/navigation/opens.h"
#include "ui/panels/wnd_panel.h"

namespace lordward {

REGISTER_COMPONENT(ArenaStoreCtrl);
OPENS(ArenaStore, ArenaStoreCtrl);

void ArenaStoreCtrl::OnStart() {
    UIRootComponent::OnStart();
    if (WndPanel* frame = GetWndPanel()) frame->SetInfo(StoreCtrl::CoinsOf(StoreType::ArenaStore));
    page->Show(StoreType::ArenaStore);
}

}  // namespace lordward
