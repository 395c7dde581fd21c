/*
 * Lays the open chapters side by side in a scroll view and keeps one of them in view. Refresh
 * reads from StoryManager how many pages exist and how many are open, and fills them. Arrows,
 * drags and the scroll view's own page turns all end in Turn, which clamps the target and springs
 * to it, while GotoChapter jumps there at once.
 */
#include "campaign/story/map/story_page_ctrl.h"

#include <algorithm>
#include <cmath>

#include "campaign/story/story_manager.h"
#include "story_chapter_entity.pb.h"
#include "ui/controls/red_point.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(StoryPageCtrl);

namespace {
constexpr float flick = 50;  // the shortest drag that turns a page, and how far the last one gives way
constexpr float turnStrength = 12;
}  // namespace

void StoryPageCtrl::OnCreate() {
    scrollView->onDragFinished.Set(Bind<&StoryPageCtrl::OnDragFinished>(this));
    // The target is capped at the last open page, so this way of turning never brings up the tip
    // in Turn.
    scrollView->turnPage =
        Bind(this, [this](int pages) { Turn(std::min(curChapterId_ + pages, openChapterId_)); });
    BindClick(lastPage, Bind(this, [this] { Turn(curChapterId_ - 1); }));
    BindClick(nextPage, Bind(this, [this] { Turn(curChapterId_ + 1); }));
}

// The page is set first because Refresh clamps it to the open ones. MoveBy takes a distance, not a
// target: with pages 1280 wide, going from page 1 to page 3 moves the content by -2560.
void StoryPageCtrl::GotoChapter(int chapterId) {
    curChapterId_ = chapterId;
    Refresh();
    scrollView->StopMoving();
    scrollView->MoveBy({PageX(curChapterId_) - scrollView->Owner()->LocalPosition().x, 0});
}

void StoryPageCtrl::Refresh() {
    const StoryManager& story = StoryManager::Instance();
    maxChapterId_ = story.GetChapterCountByLevel(story.curChapterLevel);
    openChapterId_ = story.curMaxStoryChapterConfig ? story.curMaxStoryChapterConfig->ChapterId() : 1;
    curChapterId_ = std::clamp(curChapterId_, 1, openChapterId_);
    ShowPages();
    RefreshPageBtn();
}

// Pages are copied when first needed and then kept. A difficulty with fewer open chapters hides
// the surplus, and a later one uses them again. Page 3 sits at 2560, which PageX(3) = -2560 brings
// into view.
void StoryPageCtrl::ShowPages() {
    while (int(pages_.size()) < openChapterId_) {
        SceneObject* page = ChapterItem->Owner()->Copy(scrollView->Owner());
        page->SetLocalPosition({pageWidth * float(pages_.size()), 0, 0});
        pages_.push_back(page->Get<StoryChapterCtrl>());
    }
    for (std::size_t i = 0; i < pages_.size(); ++i) {
        const int chapterId = int(i) + 1;
        pages_[i]->Owner()->SetActive(chapterId <= openChapterId_);
        if (chapterId <= openChapterId_) pages_[i]->SetStoryChapterMap(chapterId);
    }
    scrollView->InvalidateBounds();
}

void StoryPageCtrl::RefreshPageBtn() {
    const StoryManager& story = StoryManager::Instance();
    lastPage->SetActive(curChapterId_ > 1);
    nextPage->SetActive(curChapterId_ < openChapterId_);
    GameUtil::SetRedPoint(lastPage.Get(), story.IsChapterReward(curChapterId_ - 1));
    GameUtil::SetRedPoint(nextPage.Get(), story.IsChapterReward(curChapterId_ + 1));
}

// The tip appears for a page that exists but is not open yet, which is reached by dragging past
// the last open one. Past the very last page the content just springs back.
void StoryPageCtrl::Turn(int chapterId) {
    if (chapterId > openChapterId_ && chapterId <= maxChapterId_)
        WeakTipCtrl::CreateTip("next_chapter_not_open");
    curChapterId_ = std::clamp(chapterId, 1, openChapterId_);
    scrollView->SpringTo({PageX(curChapterId_), 0}, turnStrength);
    RefreshPageBtn();
}

// On page 2 the content rests at -1280. Let go at -1340, way is 60 and page 3 follows; at -1300 it
// is 20 and page 2 springs back. However long the drag, it turns one page.
void StoryPageCtrl::OnDragFinished() {
    const float way = PageX(curChapterId_) - scrollView->Owner()->LocalPosition().x;
    Turn(std::abs(way) < flick ? curChapterId_ : curChapterId_ + (way > 0 ? 1 : -1));
}

// With three open pages a drag is held between -2610 and 50. The margin equals flick, so a drag at
// the last open page can still just count as a turn and bring up the tip.
void StoryPageCtrl::OnLateFrame() {
    if (!scrollView->IsDragging()) return;
    const float x = scrollView->Owner()->LocalPosition().x;
    scrollView->MoveBy({std::clamp(x, PageX(openChapterId_) - flick, flick) - x, 0});
}

}  // namespace lordward
