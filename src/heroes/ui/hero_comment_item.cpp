#include "heroes/ui/hero_comment_item.h"

#include "heroes/hero_manager.h"
#include "net/ask.h"
#include "net/net_protocol.h"
#include "ui/display/number_texts.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(HeroCommentItem);

void HeroCommentItem::Init(int heroId, const HeroCommentInfo& comment, bool isFirstOfOthers) {
    heroId_ = heroId;
    uuid_ = comment.uuid;
    playerName->SetText(comment.name);
    msg->SetText(comment.content);
    likeNumber->SetText(GameUtil::GetCustomUnit(comment.likeCount));
    moreObj->SetActive(isFirstOfOthers);
    BindClick(likeBtn, Bind<&HeroCommentItem::OnLike>(this));
}

void HeroCommentItem::OnLike() {
    if (isBusy_ || HeroManager::Instance().heroCommentLikeList.contains(uuid_)) return;
    isBusy_ = true;
    Ask(NetProtocol::ON_HERO_CLICK_LIKE, {{"heroId", heroId_}, {"id", uuid_}},
        Bind<&HeroCommentItem::OnLiked>(this), Bind(this, [this] { isBusy_ = false; }));
}

void HeroCommentItem::OnLiked() {
    isBusy_ = false;
    HeroManager::Instance().heroCommentLikeList.insert(uuid_);
    WeakTipCtrl::CreateTip("hero_comment_like_success");
}

}  // namespace lordward
