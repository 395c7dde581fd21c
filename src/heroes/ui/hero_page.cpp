/*
 * Sends requests about one hero and reports each success as two states, a copy taken before
 * sending and the hero as the manager holds it afterwards. Ask goes through AskFor but stays
 * silent while isRising_ is set. ShowRise sets that flag, and its delayed callback clears it.
 */
#include "heroes/ui/hero_page.h"

#include "heroes/hero_manager.h"
#include "heroes/ui/grow_show_controller.h"
#include "net/ask.h"
#include "ui/panels/ui_manager.h"

namespace lordward {

void HeroPage::Init(int heroId) {
    heroId_ = heroId;
    Refresh();
}

const HeroInfo* HeroPage::Hero() const { return HeroManager::Instance().GetHeroInfoById(heroId_); }

void HeroPage::Ask(int code, Done done, const RequestFields& fields) const {
    if (!isRising_) AskFor(heroId_, code, std::move(done), fields);
}

void HeroPage::AskFor(int heroId, int code, Done done, const RequestFields& fields) const {
    const HeroInfo* hero = HeroManager::Instance().GetHeroInfoById(heroId);
    if (!hero) return;
    // The old state is a copy, not the pointer, so that it still holds the values from before the
    // answer.
    const auto succeed = [done = std::move(done), old = *hero] {
        if (const HeroInfo* now = HeroManager::Instance().GetHeroInfoById(old.heroId)) done(old, *now);
    };
    JsonValue all = fields.object;
    all.Add("heroId", heroId);
    lordward::Ask(code, all, Bind(this, succeed));
}

void HeroPage::ShowRise(const HeroInfo& old, const HeroInfo& now) {
    constexpr float powerSeconds = 1;
    const auto show = [this, old, now] {
        // Cleared before the checks, so that requests work again even when no window opens.
        isRising_ = false;
        const bool isOnTop = UIManager::GetInstance().PeakUIComponent() == Owner()->GetAbove<UIComponent>();
        if (isOnTop && Owner()->IsActive() && heroId_ == now.heroId)
            GrowShowController::CreateByHero(old, now);
    };
    isRising_ = true;
    CallLater(Bind(this, show), powerSeconds);
}

}  // namespace lordward
