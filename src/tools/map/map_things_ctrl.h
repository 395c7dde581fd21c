#pragma once

#include <string>
#include <vector>

#include "tools/map/map_editor_mgr.h"
#include "tools/map/map_set_item.h"

namespace lordward {

// A panel for numbered things on the map: a row and an object for each. What is moved reaches the records
// when it is saved, or when the panel is left.
class MapThingsCtrl : public Component {
  public:
    Ref<SceneObject> preItem;
    Ref<Grid> grid;
    OptionalRef<SceneObject> addBtn;
    FIELDS(Component, preItem, grid, addBtn)

    void OnCreate() override;
    void OnShow() override;
    void OnHide() override { TakeOver(); }

    // Shows what the records have now.
    void Rebuild();
    void TakeOver();

  protected:
    struct Place {
        Vector3 position{0, 0, 0}, direction{0, 0, 0};
    };

    static MapEditorMgr& Editor() { return MapEditorMgr::Instance(); }
    virtual std::vector<Place> Places() const = 0;
    virtual std::string NameOf(int number) const = 0;
    virtual MapObjectCtrl& MakeObject() const = 0;
    // Into the records, behind the last one for a new number.
    virtual void Put(int number, const Place& place) = 0;
    virtual void Remove(int /*number*/) {}
    // The file that holds them.
    virtual bool Save() { return Editor().SaveMonsterWaveJson(); }
    virtual void OnMove() {}

    const std::vector<Ref<MapSetItem>>& Rows() const { return rows_; }
    void SaveAll();

  private:
    MapSetItem& Row(int number);
    void Add();
    bool TakeOver(int number);
    void SaveRow(int number);
    void Delete(int number);

    std::vector<Ref<MapSetItem>> rows_;
};

class MapSetTowerCtrl : public MapThingsCtrl {
  protected:
    std::vector<Place> Places() const override;
    std::string NameOf(int number) const override;
    MapObjectCtrl& MakeObject() const override;
    void Put(int number, const Place& place) override;
    void Remove(int number) override { Editor().RemoveTower(number); }
};

class MapSetStartPointCtrl : public MapThingsCtrl {
  protected:
    std::vector<Place> Places() const override;
    std::string NameOf(int number) const override;
    MapObjectCtrl& MakeObject() const override;
    void Put(int number, const Place& place) override;
    void Remove(int number) override { Editor().RemoveStartPoint(number); }
};

// There is one lord. Until he has a place he shows only in his panel; without one he stands where the game's
// table has him.
class MapSetMainHeroCtrl : public MapThingsCtrl {
  protected:
    std::vector<Place> Places() const override;
    std::string NameOf(int number) const override;
    MapObjectCtrl& MakeObject() const override;
    void Put(int number, const Place& place) override;
    void Remove(int) override { Editor().RemoveMainHero(); }
};

// The same for the assist tower, which can also be put out of sight.
class MapSetAssistTowerCtrl : public MapThingsCtrl {
  public:
    Ref<SceneObject> assistObj, editorAssistBtn, notEditorAssistBtn;
    FIELDS(MapThingsCtrl, assistObj, editorAssistBtn, notEditorAssistBtn)

    void OnCreate() override;

  protected:
    std::vector<Place> Places() const override;
    std::string NameOf(int number) const override;
    MapObjectCtrl& MakeObject() const override;
    void Put(int number, const Place& place) override;

  private:
    void SetActive(bool isActive);
};

}  // namespace lordward
