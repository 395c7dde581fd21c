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
    // The pages as they are now; the one that is seen stays.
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
    int maxChapterId_ = 1;   // that there is at this difficulty
    int openChapterId_ = 1;  // that the player has reached
    int curChapterId_ = 1;
};

}  // namespace lordward
