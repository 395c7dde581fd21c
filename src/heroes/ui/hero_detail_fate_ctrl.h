/*
 * A hero page that lists fates in items copied from one template; its callbacks lead to another
 * hero or activate a fate.
 */
#pragma once

#include "engine/ui/widgets.h"
#include "heroes/ui/hero_fate_item.h"
#include "heroes/ui/hero_page.h"

namespace lordward {

// The hero's bonds with other heroes.
class HeroDetailFateCtrl : public HeroPage {
  public:
    Ref<ScrollView> scrollView;
    Ref<Grid> grid;
    Ref<HeroFateItem> itemPre;
    FIELDS(HeroPage, scrollView, grid, itemPre)

    void Refresh() override;

  private:
    HeroFateItem& ItemAt(std::size_t place);
    void OnHero(int heroId);
    void OnActive(int fateId);

    // Copies of itemPre, hidden rather than destroyed when unused.
    std::vector<Ref<HeroFateItem>> list_;
};

}  // namespace lordward
