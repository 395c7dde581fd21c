#include "ui/items/item_counter.h"

#include "foundation/qz_msg_dispatcher.h"
#include "foundation/text_format.h"
#include "ui/display/item_texts.h"
#include "ui/hooks.h"

namespace lordward {

REGISTER_COMPONENT(ItemCounter);

void ItemCounter::SetInfo(int itemType, float iconScale) {
    Listen(false);
    itemType_ = itemType;
    Listen(true);
    mIcon->SetSprite(GameUtil::GetItemIconOfId(itemType));
    if (iconScale > 0) mIcon->Owner()->SetLocalScale({iconScale, iconScale, iconScale});
    ShowCount();
}

void ItemCounter::ShowCount() { mItemNum->SetText(GameUtil::GetCustomUnit(uiHooks.itemCount(itemType_))); }

void ItemCounter::Listen(bool on) {
    if (itemType_ == 0) return;
    std::string event = FormatText("{0}_{1}", SceneEvent::ON_KNAPSACK_CHANGE, itemType_);
    if (on) {
        QZMsgDispatcher::RegisterMsg(event, Bind<&ItemCounter::ShowCount>(this));
    } else {
        QZMsgDispatcher::RemoveMsg(event, Bind<&ItemCounter::ShowCount>(this));
    }
}

}  // namespace lordward
