/*
 * Holds three pages behind tabs. The order of the tabs, of the enum Page and of pages must stay
 * the same, since one number stands for a page in all three. ShowPage reacts to the tabs, and
 * LoadBoss renews the boss when the window resumes or the player returns from a fight.
 */
#include "guild/story/society_story_ctrl.h"

#include "guild/society_manager.h"
#include "ui/navigation/opens.h"

namespace lordward {

REGISTER_COMPONENT(SocietyStoryCtrl);

OPENS(SocietyStory, SocietyStoryCtrl);

SocietyStoryCtrl* SocietyStoryCtrl::Create() {
    auto* panel = UIComponent::Create<SocietyStoryCtrl>(PATH);
    panel->tabs->Init(
        {{"society_boss", "dragon"}, {"society_warehouse", "item_60011"}, {"society_box", "item_10045"}},
        Bind<&SocietyStoryCtrl::ShowPage>(panel));
    return panel;
}

void SocietyStoryCtrl::OnCreate() {
    GuildPanel::OnCreate();
    for (const auto& page : pages) page->SetActive(false);
}

void SocietyStoryCtrl::ShowPage(int page) {
    // cmp_equal compares the signed and the unsigned number by value, so -1 would match no page.
    for (std::size_t i = 0; i < pages.size(); ++i) pages[i]->SetActive(std::cmp_equal(i, page));
}

void SocietyStoryCtrl::ShowData() {
    const SocietyManager& guild = SocietyManager::Instance();
    tabs->SetRed(Boss, guild.StoryBossFreeBossBattle());
    tabs->SetRed(Boxes, guild.StoryBossHaveKey());
}

void SocietyStoryCtrl::OnResume() {
    GuildPanel::OnResume();
    LoadBoss();
}

// Called when the player comes back from the fight.
void SocietyStoryCtrl::RecoveryUI() {
    GuildPanel::RecoveryUI();
    LoadBoss();
}

void SocietyStoryCtrl::LoadBoss() {
    if (tabs->Chosen() == Boss) bossPanel->LoadBossInfo();
}

}  // namespace lordward
