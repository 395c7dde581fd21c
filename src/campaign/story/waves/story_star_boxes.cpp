/*
 * Shows how many of a chapter's stars are won, as text and as a bar, and the state of its reward
 * boxes. Init stores the chapter and has to come before Refresh, which reads it for every box. A
 * tap on a box either previews its contents or asks the server for them, and both callbacks of
 * that request end in Refresh.
 */
#include "campaign/story/waves/story_star_boxes.h"

#include <algorithm>

#include "campaign/story/story_manager.h"
#include "config/language_tool.h"
#include "net/ask.h"
#include "net/codes/campaign.h"
#include "story_chapter_entity.pb.h"
#include "tables/modes/story_ids.h"
#include "ui/controls/red_point.h"
#include "ui/rewards/show_reward_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(StoryStarBoxes);

namespace {

constexpr int alreadyTaken = 8803;

StoryManager& Story() { return StoryManager::Instance(); }

std::vector<Reward> Contents(const StoryChapterEntity& chapter, int box) {
    return RewardsOf(box == 1 ? chapter.Reward() : box == 2 ? chapter.Reward2() : chapter.Reward3());
}

}  // namespace

void StoryStarBoxes::OnCreate() {
    for (const auto& boxes : {box, box1}) {
        for (const auto& object : boxes) BindClick(object, Bind<&StoryStarBoxes::OpenRewardBox>(this));
    }
}

void StoryStarBoxes::Init(const StoryChapterEntity& chapter) {
    chapter_ = &chapter;
    Refresh();
}

void StoryStarBoxes::Refresh() {
    Owner()->SetActive(!chapter_->BoxStar().empty());
    const int parentId = GetParentId(*chapter_);
    const int won = Story().GetStartCountByParentId(parentId);
    const int all = Story().GetChapterTotalStarCount(parentId);
    startScheduleLab->SetText(std::to_string(won) + "/" + std::to_string(all));
    // A total of zero gives an empty bar instead of a division by zero; 12 of 30 stars give 0.4.
    starBar->SetValue(all > 0 ? float(won) / float(all) : 0);
    for (int place = 0; place < int(box.size()); ++place) SetRewardBoxStatus(place);
}

// Places count from 0, but the story manager and the server number the boxes from 1, so place 0 is
// box 1. A place beyond BoxStar hides both of its pictures.
void StoryStarBoxes::SetRewardBoxStatus(int place) {
    const auto i = std::size_t(place);
    const bool exists = place < chapter_->BoxStar().size();
    const int parentId = GetParentId(*chapter_);
    const bool isTaken = exists && Story().IsRec(parentId, place + 1);
    box[i]->SetActive(exists && !isTaken);
    box1[i]->SetActive(isTaken);
    boxStar[i]->SetText(exists ? std::to_string(chapter_->BoxStar()[place]) : "");
    const bool isReady = exists && Story().CanGetReward(parentId, place + 1, chapter_->BoxStar()[place]);
    GameUtil::SetRedPoint(box[i].Get(), isReady, true);
}

void StoryStarBoxes::OpenRewardBox(SceneObject* tapped) {
    // Either picture of a box may be tapped, so the list that holds the object is found first.
    const auto& boxes = std::ranges::find(box, tapped, &Ref<SceneObject>::Get) != box.end() ? box : box1;
    const int number = int(std::ranges::find(boxes, tapped, &Ref<SceneObject>::Get) - boxes.begin()) + 1;
    const int parentId = GetParentId(*chapter_);
    if (!Story().CanGetReward(parentId, number, At(chapter_->BoxStar(), number - 1))) {
        ShowRewardCtrl::Create(Contents(*chapter_, number), LanguageTool::GetText("box_show"), "", "",
                               ShowRewardCtrl::FirstButton);
        return;
    }
    Ask(NetProtocol::ON_GET_CHAPTER_RE, {{"parentId", parentId}, {"rewardNo", number}},
        Bind<&StoryStarBoxes::Refresh>(this), Bind(this, [this, parentId, number](const JsonValue& reply) {
            // Recording the box as taken lets Refresh show it opened.
            if (reply.Get("sc").GetInt() == alreadyTaken) Story().AddChapterRec(parentId, number);
            Refresh();
        }));
}

}  // namespace lordward
