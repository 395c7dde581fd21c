/*
 * Draws one comment in a cell that can be used again for another, and sends a like for it. Init
 * therefore sets the texts, the medal and the title anew for each comment.
 */
#include "heroes/ui/hero_comment_item.h"

#include "config/global_config.h"
#include "heroes/hero_manager.h"
#include "net/ask.h"
#include "net/codes/heroes.h"
#include "ui/display/number_texts.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(HeroCommentItem);

void HeroCommentItem::Init(int heroId, const HeroCommentInfo& comment, int place) {
    heroId_ = heroId;
    uuid_ = comment.uuid;
    playerName->SetText(comment.name);
    msg->SetText(comment.content);
    likeNumber->SetText(GameUtil::GetCustomUnit(comment.likeCount));
    constexpr int badges = 3;
    // Places count from 0, so 0 to 2 get LMZ_home_1 to LMZ_home_3.
    sortIcon->SetSprite(place < badges ? "LMZ_home_" + std::to_string(place + 1) : "null");
    // With a top count of 5, place 5 is the sixth comment and the first to follow the top ones.
    moreObj->SetActive(place == GlobalConfig::Instance().heroCommentTopCount);
    BindClick(likeBtn, Bind<&HeroCommentItem::OnLike>(this));
}

void HeroCommentItem::OnLike() {
    // The list holds the ids of comments whose like has been answered; for those nothing more is
    // sent.
    if (HeroManager::Instance().heroCommentLikeList.contains(uuid_)) return;
    // When the answer comes, this cell may show another comment.
    Ask(NetProtocol::ON_HERO_CLICK_LIKE, {{"heroId", heroId_}, {"id", uuid_}}, [uuid = uuid_] {
        HeroManager::Instance().heroCommentLikeList.insert(uuid);
        WeakTipCtrl::CreateTip("hero_comment_like_success");
    });
}

}  // namespace lordward
