/*
 * Draws the guild's yard and sends its clicks on to other windows. Create lets the window open
 * once the guild's record is known; OnCreate then wires the buttons and notes where the buildings
 * stand. OnLateFrame lays the buildings out again from those notes when the screen's shape
 * changes. ShowData takes the texts from the record held by SocietyManager and goes on to the
 * locks, red points and unread count. Some clicks create their window directly, others go through
 * OpenRoom, which looks up the opener registered for a window type.
 */
#include "guild/home/society_main_ctrl.h"

#include <algorithm>
#include <utility>

#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/ui/interface.h"
#include "foundation/text_format.h"
#include "guild/gifts/society_gift_controller.h"
#include "guild/hall/society_hall_panel_ctrl.h"
#include "guild/sign_in/society_sign_in_controller.h"
#include "guild/society_manager.h"
#include "player/player_info.h"
#include "shop/store_types.h"
#include "social/chat/chat_panel_ctrl.h"
#include "social/chat_manager.h"
#include "social/comments/msg_dm_panel.h"
#include "ui/controls/red_point.h"
#include "ui/navigation/opens.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(SocietyEntry);
REGISTER_COMPONENT(SocietyMainCtrl);

namespace {
SocietyManager& Guild() { return SocietyManager::Instance(); }

// The buildings' windows open at a level of the guild, not of the player.
void OpenRoom(int function) {
    // Openers come from registrations elsewhere, so a type that nobody has registered is normal
    // here and ends in a tip.
    const auto& openers = GotoFucManager::Registered().openers;
    if (const auto room = openers.find(function); room != openers.end()) return (void)room->second({});
    WeakTipCtrl::CreateTip("waiting_please");
}
}  // namespace

void SocietyEntry::SetOpenLevel(int level) {
    // A guild exactly at the level counts as open. With a guild of level 3, a building of level 5
    // shows its lock and turns grey, while one of level 3 does neither.
    const bool isOpen = Guild().GetSocietyLevel() >= level;
    lock->SetActive(!isOpen);
    lockLab->SetText(LanguageTool::GetText("level_format", level));
    if (auto* building = Owner()->Get<Sprite>()) building->SetLook(isOpen ? Look::Normal : Look::Grey);
}

void SocietyMainCtrl::Create() {
    if (Guild().GetInfo()) UIComponent::Create<SocietyMainCtrl>(PATH);
}

void SocietyMainCtrl::OnCreate() {
    GuildPanel::OnCreate();
    BindButtons();
    // Taken before anything is moved, in the order of the children. OnLateFrame pairs places and
    // children by index, so children must not be added, removed or reordered afterwards.
    for (const SceneObject* building : center->Children()) places_.push_back(building->LocalPosition());
}

// On a wide screen the whole yard grows. On a high one only the ground is stretched, and the buildings stay
// beside its roads.
void SocietyMainCtrl::OnLateFrame() {
    constexpr float usual = 16.0f / 9;
    const Rect screen = Interface::Area();
    const float form = screen.Width() / screen.Height() / usual;
    // form_ starts at 0, so the first frame does the layout. Later frames stop here until the
    // shape changes.
    if (std::exchange(form_, form) == form) return;
    // One of the two factors is always 1. A 2400x1080 screen gives a form of 1.25, so the scale is
    // capped at 1.2 and the stretch is 1. A 1440x1080 screen gives 0.75, so the scale is 1 and the
    // stretch 1.33.
    const float scale = std::clamp(form, 1.0f, 1.2f), stretch = std::max(1 / form, 1.0f);
    center->SetLocalScale({scale, scale, 1});
    for (std::size_t i = 0; i < places_.size(); ++i) {
        SceneObject* building = center->Children()[i];
        // The lower edge is what stands on the ground, so that edge is stretched and not the
        // middle. With y at -100 and a height of 120 the foot is at -160; a stretch of 1.5 moves
        // the building down by 80, to a foot of -240. Starting from places_ keeps repeated layouts
        // from adding up. Each child of center needs a Sprite.
        const float foot = places_[i].y - building->Get<Sprite>()->Height() / 2;
        building->SetLocalPosition(places_[i] + Vector3(0, foot * (stretch - 1), 0));
    }
}

void SocietyMainCtrl::BindButtons() {
    BindClick(societyMatchBtn, Bind<&SocietyMainCtrl::OnMatch>(this));
    BindClick(shopBtn, [] {
        // With true the check also tells the player that his guild has no shop yet, so nothing
        // more is needed when it fails.
        if (Guild().IsOpenSocietyShop(true)) {
            GotoFucManager::Instance().GotoFunctionOfId(WndType::BlackMark, {StoreTabId::SocietyShop});
        }
    });
    BindClick(signInBtn, [] { SocietySignInController::Create(); });
    BindClick(scienceTechBtn, [] { OpenRoom(WndType::SocietyTechnology); });
    BindClick(nfBtn, [] { OpenRoom(WndType::SocietyHouse); });
    BindClick(nfBtn1, [](SceneObject*) { WeakTipCtrl::CreateTip("waiting_please"); });
    BindClick(societyInfoBtn, [] { SocietyHallPanelCtrl::Create(); });
    // The first is a SocietyEntry and the second a plain object, so the entry's owner is taken to
    // bind both to the same window.
    for (const Ref<SceneObject>& boss : {Ref<SceneObject>(societyCopyBtn->Owner()), bossBtn}) {
        BindClick(boss, [] { OpenRoom(WndType::SocietyStory); });
    }
    BindClick(giftBtn, [] { SocietyGiftController::Create(); });
    BindClick(chatBtn, [] { ChatPanelCtrl::OpenOn(ChatManager::Page::Society); });
    BindClick(msgDMBtn, [] { MsgDMPanel::Create(); });
}

void SocietyMainCtrl::ShowData() {
    const SocietyInfo* guild = Guild().GetInfo();
    if (!guild) return;
    nameLab->SetText(guild->name);
    levelLab->SetText(LanguageTool::GetText("level_format", guild->level));
    memberNumLab->SetText(FormatText("{0}/{1}", guild->members.size(), guild->GetMaxNumberNum()));
    iconCtrl->Init(guild->badge, Guild().IsOfficer());
    hallIconCtrl->Init(guild->badge);
    danmuIcon->SetSprite(ChatManager::Instance().IsOpenMsgDM() ? "danmu" : "danmu_guan");
    CheckFunc();
    ShowRed();
    ShowUnread();
}

void SocietyMainCtrl::ShowRed() {
    GameUtil::SetRedPoint(signInBtn->Owner(), Guild().SignInPanelShowRed());
    GameUtil::SetRedPoint(giftBtn.Get(), Guild().HasGift());
    GameUtil::SetRedPoint(societyInfoBtn->Owner(), Guild().HasSocietyApply());
    // The story's red point sits on bossBtn, although societyCopyBtn opens the same window.
    GameUtil::SetRedPoint(bossBtn.Get(), Guild().StoryBossRed());
    freeObj->SetActive(Guild().StoryBossFreeBossBattle());
}

void SocietyMainCtrl::CheckFunc() {
    const GlobalConfig& settings = GlobalConfig::Instance();
    societyMatchBtn->SetOpenLevel(settings.societyWarOpenLevel);
    shopBtn->SetOpenLevel(settings.societyShopOpenLevel);
    signInBtn->SetOpenLevel(settings.societySignInOpenLevel);
    scienceTechBtn->SetOpenLevel(settings.societyTechnologyOpenLevel);
    // These have no level in the settings. They still pass through SetOpenLevel, with 0, so that
    // their lock is hidden and their look set to normal.
    for (const auto& alwaysOpen : {societyCopyBtn, nfBtn, societyInfoBtn}) alwaysOpen->SetOpenLevel(0);
}

void SocietyMainCtrl::OnMatch() {
    const int level = GlobalConfig::Instance().societyWarOpenPlayerLevel;
    // The building's lock follows the guild's level, from societyWarOpenLevel. This is a second
    // condition, on the player's own level, and it is checked on the click.
    if (PlayerInfo::Instance().Level < level) {
        return (void)WeakTipCtrl::Create(LanguageTool::GetText("society_open_player_level_format", level));
    }
    OpenRoom(WndType::SocietyWar);
}

void SocietyMainCtrl::ShowUnread() {
    const int unread = ChatManager::Instance().ChatInfoRedCounts();
    count->SetActive(unread > 0);
    // At zero the counter is hidden, so its old text can stay.
    if (unread > 0) count->GetBelow<Label>()->SetText(std::to_string(unread));
}

}  // namespace lordward
