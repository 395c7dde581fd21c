/*
 * Loads the comments on one hero, keeps them in display order and sends new ones. OnCreate
 * registers the push handlers, Init asks for the comments, and OnLoad receives them. OnLoad and
 * OnUpdate change heroCommentList_, and ShowList sorts it and tells the endless list its length.
 * That list gets its cells filled through FillItem by index, so the vector's order is the order on
 * screen.
 */
#include "heroes/ui/hero_comment_ctr.h"

#include <algorithm>

#include "config/global_config.h"
#include "foundation/entries.h"
#include "foundation/player_text.h"
#include "foundation/qz_utility.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "heroes/ui/hero_comment_item.h"
#include "net/ask.h"
#include "net/codes/heroes.h"
#include "net/game_manager.h"
#include "net/net_receive_manager.h"
#include "ui/controls/taken_text.h"
#include "ui/display/game_util.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(HeroCommentCtr);

HeroCommentCtr* HeroCommentCtr::Create(int heroId) {
    auto* panel = UIComponent::Create<HeroCommentCtr>(PATH);
    panel->Init(heroId);
    return panel;
}

void HeroCommentCtr::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&HeroCommentCtr::End>(this));
    BindClick(commetBtn, Bind<&HeroCommentCtr::OnSend>(this));
    commetMsg->onSubmit.Set(Bind<&HeroCommentCtr::OnSend>(this));
    NetReceiveManager& pushes = NetReceiveManager::Instance();
    pushes.AddHandler(NetCall::ON_HERO_COMMET_LOAD, Bind<&HeroCommentCtr::OnLoad>(this));
    pushes.AddHandler(NetCall::ON_HERO_COMMET_UPDATE, Bind<&HeroCommentCtr::OnUpdate>(this));
}

void HeroCommentCtr::Init(int heroId) {
    heroId_ = heroId;
    const HeroEntity* row = HeroManager::Instance().GetHeroConfigById(heroId);
    heroIcon->SetSprite(GameUtil::GetHeroIcon(heroId));
    heroQuality->SetText(row ? GameUtil::GetHeroQualityTxt(row->Quality()) : "");
    heroName->SetText(GameUtil::GetHeroName(heroId));
    // No callback is given here: the comments come through the push handler OnLoad.
    Ask(NetProtocol::ON_LOAD_HERO_COMMET_INFO, {{"heroId", heroId}});
}

void HeroCommentCtr::OnLoad(const JsonValue& push) {
    // Without data the present list stays on screen.
    if (push.Get("data").IsNull()) return;
    Refill(heroCommentList_, push.Get("data"),
           [](auto& filled, const JsonValue& comment) { filled.emplace_back(comment); });
    ShowList();
}

// A comment that is in the list already keeps its place.
void HeroCommentCtr::OnUpdate(const JsonValue& push) {
    if (push.Get("data").IsNull()) return;
    const HeroCommentInfo comment(push.Get("data"));
    const auto known = std::ranges::find(heroCommentList_, comment.uuid, &HeroCommentInfo::uuid);
    if (known != heroCommentList_.end()) {
        *known = comment;
        // Nothing is sorted or added here, so the indexes still hold and the cells only need to be
        // filled again.
        commetLess->UpdateItem();
        return;
    }
    heroCommentList_.push_back(comment);
    ShowList();
}

void HeroCommentCtr::ShowList() {
    // The order depends on the current time, so it is worked out anew whenever comments are loaded
    // or one is added.
    heroCommentList_ = InOrder(std::move(heroCommentList_), GameManager::Instance().GetCurrentTime());
    noneObj->SetActive(heroCommentList_.empty());
    commetLess->Init(Bind<&HeroCommentCtr::FillItem>(this), static_cast<int>(heroCommentList_.size()));
}

void HeroCommentCtr::FillItem(SceneObject* item, int index) {
    // The index counts from 0 and also serves as the comment's place in the ranking.
    item->Get<HeroCommentItem>()->Init(heroId_, heroCommentList_[static_cast<std::size_t>(index)], index);
}

void HeroCommentCtr::OnSend() {
    // The field is selected even when its text is blank and nothing is sent.
    commetMsg->Select();
    if (IsBlank(commetMsg->Text())) return;
    // The text is encoded into the request before TakeText gets the field.
    const RequestFields fields = {{"heroId", heroId_},
                                  {"content", QZUtility::EncodeBase64(commetMsg->Text())}};
    Ask(NetProtocol::ON_ADD_HERO_COMMET_INFO, fields,
        Bind(this, [] { WeakTipCtrl::CreateTip("hero_comment_success"); }), TakeText(*commetMsg));
}

}  // namespace lordward
