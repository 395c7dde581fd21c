#pragma once

#include "shop/store/nor_store_content_ctr.h"
#include "ui/panels/ui_root_component.h"

namespace lordward {

// The store that sells for the arena's currency, in a window of its own.
class ArenaStoreCtrl : public UIRootComponent {
  public:
    static constexpr const char* PATH = "ArenaStorePanel";

    Ref<NorStoreContentCtr> page;
    FIELDS(UIRootComponent, page)

    void OnStart() override;
    void ShowData() override { page->ShowItems(); }
};

}  // namespace lordward
