// The heads and frames by which players are shown, and the lord's emblems.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "config/row_index.h"
#include "foundation/system_delegate.h"

class EmblemEntity;
class IconEntity;
class IconFrameEntity;

namespace lordward {

class Heads {
  public:
    using IconMap = RowIndex<int, const IconEntity*>;

    // None for an unknown head.
    const IconEntity* GetPlayerHeadConfig(int icon) const;
    const IconMap& GetPlayerHeadHero() const { return heroHeads_; }
    // The lords' heads of a SexType.
    const IconMap& GetPlayerHeadSuzerainByType(int sex) const;
    std::string GetPlayerHeadSuzerainById(int sex, int icon) const;
    // The model of the hero or lord that a head shows.
    int GetModelIdFromIcon(int icon) const;

    const IconFrameEntity* GetIconFrameEntity(int id) const;
    const RowIndex<int, const IconFrameEntity*>& GetIconFrameDic() const { return frames_; }

    // Pages of the emblem window.
    struct EmblemType {
        enum Tab { SYNTHESIS = 0, CHANGE = 1 };
    };
    using Emblems = RowIndex<int, const EmblemEntity*>;
    const RowIndex<int, Emblems>& GetEmblemDic() const { return emblems_; }
    std::vector<const EmblemEntity*> GetEmblemListByType(int type) const;
    const EmblemEntity* GetEmblemEntity(int type, int id) const;
    const EmblemEntity* GetEmblemEntity(int id) const;
    // Whether the player has enough emblems, of any type or of one, to make a better one.
    bool CanEmblem(int tab = EmblemType::SYNTHESIS) const;
    bool CanEmblem(int tab, int type) const;
    void SendEmblemCompoundMsg(int emblemId, int count, SystemDelegate::NetDelegate success,
                               SystemDelegate::NetDelegate fail);

  protected:
    void Init();
    void Clear();

  private:
    IconMap heads_, heroHeads_;
    std::map<int, IconMap> lordHeads_;
    RowIndex<int, const IconFrameEntity*> frames_;
    RowIndex<int, Emblems> emblems_;
};

}  // namespace lordward
