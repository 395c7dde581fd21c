/*
 * Ties one offer on a video button to GGMgr, which holds the counts and waiting times; the offer
 * itself only remembers its terms and whether it was paid.
 */
#include "publishing/videos/video_placement.h"

#include "net/game_manager.h"
#include "publishing/videos/gg_mgr.h"
#include "publishing/videos/gg_type.h"

namespace lordward {

std::shared_ptr<VideoOffer> VideoPlacement::Offer(Terms terms) {
    if (!GGMgr::Instance().IsOpen()) return nullptr;
    return std::make_shared<VideoPlacement>(std::move(terms));
}

std::string VideoPlacement::ButtonText() const {
    return GGMgr::Instance().ButtonText(terms_.kind, terms_.id);
}

// A battle brings extra rewards only once.
bool VideoPlacement::IsUsedUp() const {
    if (isPaid_ && GGType::IsBattle(terms_.kind)) return true;
    return terms_.isLimited && GGMgr::Instance().IsMaxCount(terms_.kind, terms_.id);
}

std::int64_t VideoPlacement::SecondsToWait() const {
    // Zero or negative once the film may begin.
    return GGMgr::Instance().GetCoolTime(terms_.kind, terms_.id) - GameManager::Instance().GetCurrentTime();
}

void VideoPlacement::Watch(SystemDelegate::VoidDelegate onRewarded) {
    // Holding itself keeps the offer alive until the reward comes, and needs an offer owned by a
    // shared_ptr, as Offer makes it.
    GGMgr::Instance().Watch(terms_.kind, terms_.id,
                            [self = shared_from_this(), onRewarded = std::move(onRewarded)] {
                                // Set first, so that onRewarded already finds a battle's offer
                                // used up.
                                self->isPaid_ = true;
                                onRewarded();
                            });
}

}  // namespace lordward
