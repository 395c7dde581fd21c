// Turns the pages of the story map, by dragging or by its arrows.
#pragma once

#include <vector>

#include "campaign/story/map/story_chapter_ctrl.h"
#include "engine/ui/widgets.h"

namespace lordward {

class StoryPageCtrl : public Component {
  public:
    float pageWidth = 1280;
    Ref<ScrollView> scrollView;
    Ref<StoryChapterCtrl> ChapterItem;
    Ref<SceneObject> lastPage, nextPage;
    FIELDS(Component, pageWidth, scrollView, ChapterItem, lastPage, nextPage)

    // Shows a page, or the furthest open one before it.
    void GotoChapter(int chapterId);
    // Fills the pages anew; the visible page stays.
    void Refresh();
    int CurChapterID() const { return curChapterId_; }
    StoryChapterCtrl& CurrentPage() const { return *pages_[std::size_t(curChapterId_ - 1)]; }

    void OnCreate() override;
    void OnLateFrame() override;

  private:
    void ShowPages();
    void RefreshPageBtn();
    void Turn(int chapterId);
    void OnDragFinished();
    float PageX(int chapterId) const { return -pageWidth * float(chapterId - 1); }

    std::vector<Ref<StoryChapterCtrl>> pages_;
    int maxChapterId_ = 1;   // pages at this difficulty
    int openChapterId_ = 1;  // the last page that the player has reached
    int curChapterId_ = 1;
};

}  // namespace lordward
