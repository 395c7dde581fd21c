// What has just grown, in a note above everything that goes by itself. A new one takes the place of the last.
//
//     GrowShowTipsCtr::CreateByAttr(LanguageTool::GetText("grow_show_fate_unlock"), fate.AddBattleProp());
#pragma once

#include <string>
#include <vector>

#include "config/value_lists.h"
#include "engine/ui/widgets.h"
#include "ui/controls/property_ctr.h"

namespace lordward {

struct HeroInfo;

struct AttributeChange {
    int attr = 0;
    float value = 0;
};

class GrowShowTipsCtr : public Component {
  public:
    static constexpr const char* GUI_PATH = "GrowShowTips";

    Ref<Label> title, desc;
    Ref<Sprite> icon;
    Ref<SceneObject> skill;
    Ref<Sprite> bg;
    std::vector<Ref<PropertyCtr>> rows;
    Ref<TweenAlpha> ta;
    Ref<TweenScale> ts;
    FIELDS(Component, title, desc, icon, skill, bg, rows, ta, ts)

    // Changes above 0 are shown.
    static void CreateByAttr(const std::string& title, const std::vector<AttributeChange>& changes = {});
    static void CreateByAttr(const std::string& title, const BattlePropList& list);
    // All attributes in which a hero differs from what he was.
    static void CreateByAttr(const std::string& title, const HeroInfo& old, const HeroInfo& now);
    // His new level.
    static void CreateByHero(const HeroInfo& old, const HeroInfo& now);
    static void CreateUpLv(const std::string& title, int level);
    static void CreateBySkillUnlock(int skillId);

  private:
    static GrowShowTipsCtr& Open();
    void Play(const std::string& text, const std::vector<AttributeChange>& changes);

    static inline Ref<GrowShowTipsCtr> growShowTipsCtr_;
};

}  // namespace lordward
