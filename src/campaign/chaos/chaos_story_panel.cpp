/*
 * Shows the levels as tabs, the chapters of the chosen level as a list, and hands the chosen
 * chapter to the wave control. A choice runs downwards: SelectLevel fills the list and lets the
 * manager find the chapter to show, then SelectChapter lets it find the wave and shows the
 * battles. The manager's current chapter and wave are shared state, so they have to be set before
 * the views read them. When progress changes, the chosen chapter is selected again, which moves
 * the player on to the next wave.
 */
#include "campaign/chaos/chaos_story_panel.h"

#include <algorithm>

#include "campaign/chaos/chaos_story_manager.h"
#include "chaotic_realm_entity.pb.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/qz_msg_dispatcher.h"
#include "items/knapsack_manager.h"
#include "tables/modes/story_ids.h"
#include "ui/controls/help_controller.h"
#include "ui/controls/red_point.h"
#include "ui/display/number_texts.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(ChaosStoryPanel);
REGISTER_COMPONENT(ChaosStoryChapterItem);

namespace {

ChaosStoryManager& Chaos() { return ChaosStoryManager::Instance(); }

// Tells the player which battle of the campaign, or which chapter of the level below, opens a level.
void TellWhatOpens(int level) {
    // A level without chapters has no first row to read below, so it gets a tip of its own.
    if (Chaos().GetChaosConfigs(level).empty()) {
        WeakTipCtrl::CreateTip("not_open_for_now");
        return;
    }
    const ChaoticRealmEntity& first = *Chaos().GetChaosConfigs(level).front();
    // The last two digits are the wave and are cut off: 110101 / 100 = 1101, which unpacks into
    // difficulty and chapter.
    const StoryPlace place = UnpackParentId(first.UnlockChapterId() / 100);
    // Level 1 waits for the campaign, so the tip names its difficulty and chapter. A higher level
    // names the level below: for level 2 and an id of 1001, that is level 1 and chapter 1001 %
    // 1000 = 1.
    const int before = level > 1 ? level - 1 : place.difficult;
    const int chapter = level > 1 ? first.UnlockDifficultyId() % 1000 : place.levelId;
    WeakTipCtrl::Create(LanguageTool::GetText(
        "story_pass_limit_tip", LanguageTool::GetText("story_level_" + std::to_string(before)), chapter));
}

}  // namespace

void ChaosStoryPanel::Open() {
    // While a panel is open, a second call does nothing and keeps the player's choice.
    if (instance_) return;
    if (!Chaos().IsLevelOpen(1)) return TellWhatOpens(1);
    instance_ = UIComponent::Create<ChaosStoryPanel>(PATH);
    instance_->SelectLevel(1);
}

void ChaosStoryPanel::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&ChaosStoryPanel::End>(this));
    BindClick(helpBtn, [](SceneObject*) { HelpController::Create("help_desc_66"); });
    for (const auto& tab : levelBtn) BindClick(tab, Bind<&ChaosStoryPanel::OnLevel>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::UPDATE_CHAOS_STORY_INFO,
                                 Bind<&ChaosStoryPanel::OnProgress>(this));
}

// Redraws what is there without building the list again, so the chosen level, chapter and wave
// stay as they are.
void ChaosStoryPanel::ShowData() {
    energyLab->SetText(
        GameUtil::GetPhyPowerFormat(KnapsackManager::Instance().GetItemNum(KnapsackType::ChaosPower),
                                    GlobalConfig::Instance().chaoticEnergyMaxNum));
    ShowTabs();
    for (auto* item : chaosGrid->Owner()->GetAllBelow<ChaosStoryChapterItem>()) {
        item->SetItemState(&item->Chapter() == chapter_);
    }
    chaosStoryWaveCtrl->Refresh();
}

void ChaosStoryPanel::ShowTabs() {
    // The four lists run in parallel, and index 0 belongs to level 1. A tab shows one picture:
    // locked, chosen or merely open.
    for (std::size_t i = 0; i < levelBtn.size(); ++i) {
        const bool isOpen = Chaos().IsLevelOpen(int(i) + 1), isChosen = int(i) + 1 == level_;
        btnActive[i]->SetActive(isChosen);
        btnUnactive[i]->SetActive(isOpen && !isChosen);
        btnlock[i]->SetActive(!isOpen);
        GameUtil::SetRedPoint(btnUnactive[i].Get(), Chaos().HasBoxInLevel(int(i) + 1));
    }
}

void ChaosStoryPanel::OnLevel(SceneObject* tab) {
    // The tab's place gives its level: index 2 is level 3. Only tabs from levelBtn are bound to
    // this method, so the search finds one.
    SelectLevel(int(std::ranges::find(levelBtn, tab, &Ref<SceneObject>::Get) - levelBtn.begin()) + 1);
}

void ChaosStoryPanel::SelectLevel(int level) {
    // A locked level returns before anything changes, so the list shown so far stays.
    if (!Chaos().IsLevelOpen(level)) return TellWhatOpens(level);
    level_ = level;
    ShowTabs();
    chaosGrid->Owner()->DestroyChildren(true);
    for (const ChaoticRealmEntity* chapter : Chaos().GetChaosConfigs(level)) {
        SceneObject* item = preChaosItem->Copy(chaosGrid->Owner());
        item->SetActive(true);
        item->Get<ChaosStoryChapterItem>()->Init(*chapter);
        BindClick(item, Bind<&ChaosStoryPanel::OnChapter>(this));
    }
    chaosGrid->Reposition();
    // This has to come before the current chapter is read, which could still belong to the level
    // shown before.
    Chaos().SetCurMaxChaosWithLevel(level);
    if (!Chaos().CurChaoticRealmEntity) return;
    SelectChapter(*Chaos().CurChaoticRealmEntity);
    ScrollToChapter();
}

// Scrolls a long list until the chosen chapter is seen.
void ChaosStoryPanel::ScrollToChapter() {
    constexpr int seen = 5;
    const auto& chapters = Chaos().GetChaosConfigs(level_);
    // With 8 chapters, 3 are hidden. The fifth, at index 4, gives (4 - 5 + 1) / 3 = 0 and leaves
    // the list at the top; index 5 gives 1/3, and index 7 gives 1, the bottom. The first four
    // would come out negative, hence the clamp.
    const int hidden = int(chapters.size()) - seen;
    const int place = int(std::ranges::find(chapters, chapter_.Get()) - chapters.begin());
    auto* view = chaosGrid->Owner()->GetAbove<ScrollView>();
    // The items may have just changed, so the old bounds no longer fit. A list that fits into the
    // view stays at the top, which also avoids a division by zero.
    view->InvalidateBounds();
    view->ResetPosition();
    if (hidden > 0) view->SetDragAmount(0, std::clamp(float(place - seen + 1) / float(hidden), 0.0f, 1.0f));
}

void ChaosStoryPanel::OnChapter(SceneObject* item) {
    const ChaoticRealmEntity& chapter = item->Get<ChaosStoryChapterItem>()->Chapter();
    if (Chaos().IsChapterOpen(chapter)) return SelectChapter(chapter);
    WeakTipCtrl::CreateTip("chaos_chapter_unlock_dialog");
}

void ChaosStoryPanel::SelectChapter(const ChaoticRealmEntity& chapter) {
    chapter_ = &chapter;
    for (auto* item : chaosGrid->Owner()->GetAllBelow<ChaosStoryChapterItem>()) {
        item->SetItemState(&item->Chapter() == chapter_);
    }
    // The wave control reads the current wave to tell which waves are open and which to choose, so
    // it must be found before the chapter is shown.
    Chaos().GetCurMaxChaosWave(chapter.ChapterId());
    chaosStoryWaveCtrl->ShowChapter(chapter);
}

// Goes on to the next wave. A chapter at the top needs room for its red dot now.
void ChaosStoryPanel::OnProgress() {
    // Progress can arrive while no chapter is chosen yet.
    if (!chapter_) return;
    SelectChapter(*chapter_);
    ScrollToChapter();
}

void ChaosStoryChapterItem::Init(const ChaoticRealmEntity& chapter) {
    chapter_ = &chapter;
    // The remainder is the chapter's number within its level: 2003 shows as 3.
    chaosLab->SetText(LanguageTool::GetText("chapter_reward", chapter.ChapterId() % 1000));
}

// Needs Init first, since it reads the chapter. Being chosen goes before being open in the picture
// and the colour, while the lock depends on being open alone.
void ChaosStoryChapterItem::SetItemState(bool isChosen) {
    const bool isOpen = Chaos().IsChapterOpen(*chapter_);
    lockObj->SetActive(!isOpen);
    GameUtil::SetRedPoint(btnSpr->Owner(), Chaos().HasBoxInChapter(chapter_->ChapterId()));
    btnSpr->SetSprite(isChosen ? "hjzd_xz_btn" : isOpen ? "hjzd_js_btn" : "hjzd_wjs_btn");
    chaosLab->SetColor(Rgb(isChosen ? 0x4a2c05 : isOpen ? 0xf4f1e6 : 0x9fb2d6));
}

}  // namespace lordward
