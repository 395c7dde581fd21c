/*
 * Shows line-ups that other players used in a story wave, in a window of their own and in a short
 * list after a battle. The line-ups live in StoryEmbattleRecommendMgr; a cell keeps just its place
 * in that list and looks the entry up again when it is tapped. Loading is asked for here, but the
 * answer arrives later through the manager, whose message makes the list after the battle fill
 * itself. Looking at a line-up puts it on the field through GameMgr, and closing the look panel
 * takes it away again.
 */
#include "campaign/story/line_ups/story_embattle_recommend_ctrl.h"

#include <ranges>

#include "battle/map/game_mgr.h"
#include "battle/ui/modes/mode_view.h"
#include "campaign/story/line_ups/story_embattle_recommend_mgr.h"
#include "campaign/story/story_manager.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/qz_msg_dispatcher.h"
#include "heroes/hero_item_ctrl.h"
#include "heroes/hero_manager.h"
#include "net/ask.h"
#include "net/codes/campaign.h"
#include "story_chapter_wave_entity.pb.h"
#include "ui/display/hero_texts.h"
#include "ui/lists/cells.h"

namespace lordward {

REGISTER_COMPONENT(StoryBattleEndRecommendCtrl);
REGISTER_COMPONENT(StoryEmbattleRecommendCtrl);
REGISTER_COMPONENT(StoryEmbattleRecommendItem);
REGISTER_COMPONENT(StoryEmbattleRecommendLookCtrl);

namespace {

// Limits both the hot part of the window and the whole list after a battle.
constexpr int hotCount = 3;

StoryEmbattleRecommendMgr& LineUps() { return StoryEmbattleRecommendMgr::Instance(); }

// Throws instead of returning null. Opening with a load, liking, and the start of the list after a
// battle therefore need a chosen story wave; Open(true) doesn't.
const StoryChapterWaveEntity& Wave() {
    const StoryChapterWaveEntity* wave = StoryManager::Instance().battleStoryChapterWaveEntity;
    if (!wave) throw MissingData("no story wave is fought");
    return *wave;
}

}  // namespace

void StoryEmbattleRecommendCtrl::Open(bool isLoaded) {
    // While panel_ still holds a window, a further call makes no second one.
    if (!panel_) panel_ = UIComponent::Create<StoryEmbattleRecommendCtrl>(PATH);
    if (!isLoaded) LineUps().LoadRecommendInfo(Wave().Id(), Wave().ParentId());
}

void StoryEmbattleRecommendCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&StoryEmbattleRecommendCtrl::End>(this));
}

void StoryEmbattleRecommendCtrl::ShowData() {
    const int count = int(LineUps().GetStoryRecommendData().size());
    // The limit keeps the second range valid when there are few entries: with 2 line-ups hot is 2
    // and the recent part runs from 2 to 2, which is empty.
    const int hot = std::min(count, hotCount);
    FillCells(hotGrid, itemPre, std::views::iota(0, hot),
              [](StoryEmbattleRecommendItem& item, int place) { item.Init(place, true, true); });
    // The rest is stored from old to new and shown in reverse. With 8 line-ups the hot grid gets
    // places 0, 1, 2 and this one 7, 6, 5, 4, 3. The cells get the place in the full list, not in
    // the grid, so that a tap finds the right entry.
    FillCells(recentGrid, itemPre, std::views::iota(hot, count) | std::views::reverse,
              [](StoryEmbattleRecommendItem& item, int place) { item.Init(place, true, false); });
}

void StoryEmbattleRecommendItem::Init(int place, bool showLookBtn, bool hot) {
    place_ = place;
    const StoryRecommendData& data = At(LineUps().GetStoryRecommendData(), place);
    bg->SetSprite(hot ? "line_up_hot" : "row");
    playerIcon->SetSprite(GameUtil::GetIconString(data.playerIcon));
    playerFrame->SetSprite(GameUtil::GetHeroIconFrame(data.playerIconFrame));
    nameLab->SetText(data.playerName);
    levelLab->SetText(LanguageTool::GetText("level_format", data.playerLevel));
    likeLab->SetText(std::to_string(data.likeCount));

    // Faces from an earlier Init go first, or they would stand beside the new ones.
    heroGrid->Owner()->DestroyChildren(true);
    for (int hero : data.embattle) {
        // Empty tower bases are left out, so the faces close up and their position says nothing
        // about the tower.
        if (hero <= 0) continue;
        // A hero whom the player doesn't own is shown without level and stars.
        const HeroInfo* own = HeroManager::Instance().GetHeroInfoById(hero);
        HeroItemCtrl& face = HeroItemCtrl::Create(heroGrid->Owner());
        own ? face.Init(*own, 0.6f) : face.SetInfo(hero, 0, 1, 0, 0.6f);
    }
    // The grid is arranged after the loop, when all faces exist.
    heroGrid->Reposition();

    lookBtn->SetActive(showLookBtn);
    BindClick(lookBtn, Bind<&StoryEmbattleRecommendItem::OnLook>(this));
    BindClick(likeBtn, Bind<&StoryEmbattleRecommendItem::OnLike>(this));
}

void StoryEmbattleRecommendItem::OnLook() {
    const StoryRecommendData& data = At(LineUps().GetStoryRecommendData(), place_);
    // The line-up is set before the panel is made; the panel's OnDestroy is what resets it, so the
    // two belong together.
    GameMgr::Instance()->SetEmbattleHero(data.embattle);
    UIComponent::Create<StoryEmbattleRecommendLookCtrl>(StoryEmbattleRecommendLookCtrl::PATH);
}

void StoryEmbattleRecommendItem::OnLike() {
    const StoryRecommendData& liked = At(LineUps().GetStoryRecommendData(), place_);
    // The list may be refilled before the answer comes, so the handler holds copies of place and
    // player id, not the reference. AddLikeCount compares them and raises the number just if that
    // player still stands at that place.
    Ask(NetProtocol::ON_LIKE_RECOMMEND_EMBATTLE,
        {{"id", Wave().Id()}, {"parentId", Wave().ParentId()}, {"embattle", liked.embattleJson}},
        [place = place_, gpId = liked.playerGpId] { LineUps().AddLikeCount(std::size_t(place), gpId); });
}

void StoryBattleEndRecommendCtrl::OnStart() {
    // Hidden before the question about advice, so a mode without advice leaves the content hidden
    // and the picture untouched.
    content->SetActive(false);
    if (!ModeView::Current().HasLineUpAdvice()) return;
    // Registered before the load below, so that the answer can't come without a listener.
    QZMsgDispatcher::RegisterMsg(SceneEvent::UPDATE_STORY_EMBATTLE_RECOMMEND_INFO,
                                 Bind<&StoryBattleEndRecommendCtrl::RefreshData>(this));
    BindClick(moreBtn, [](SceneObject*) { StoryEmbattleRecommendCtrl::Open(true); });
    // The line-ups take the picture's place; it comes back if there are none.
    picture->SetActive(false);
    LineUps().LoadRecommendInfo(Wave().Id(), Wave().ParentId());
}

// Runs when line-ups arrive and again after a counted like. Exactly one of content and picture is
// shown: with 5 line-ups three cells appear, with 0 the picture returns.
void StoryBattleEndRecommendCtrl::RefreshData() {
    const int count = std::min(int(LineUps().GetStoryRecommendData().size()), hotCount);
    content->SetActive(count > 0);
    picture->SetActive(count == 0);
    FillCells(grid, itemPre, std::views::iota(0, count),
              [](StoryEmbattleRecommendItem& item, int place) { item.Init(place, false, false); });
}

void StoryEmbattleRecommendLookCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&StoryEmbattleRecommendLookCtrl::End>(this));
}

void StoryEmbattleRecommendLookCtrl::OnDestroy() {
    // The panel may be destroyed when the game manager is already gone, as when a scene is taken
    // down, so the instance is tested first.
    if (GameMgr::Instance()) GameMgr::Instance()->ResetEmbattleHero();
    UIComponent::OnDestroy();
}

}  // namespace lordward
