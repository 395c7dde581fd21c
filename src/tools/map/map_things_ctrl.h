#pragma once

#include <string>
#include <vector>

#include "tools/map/map_editor_mgr.h"
#include "tools/map/map_set_item.h"

namespace lordward {

// A panel for numbered things on the map: a row and an object for each. Moved things reach the records when
// they are saved, or when the panel is left.
class MapThingsCtrl : public Component {
  public:
    Ref<SceneObject> preItem;
    Ref<Grid> grid;
    OptionalRef<SceneObject> addBtn;
    FIELDS(Component, preItem, grid, addBtn)

    void OnCreate() override;
    void OnShow() override;
    void OnHide() override { TakeOver(); }

    // Fills the panel and the map from the records.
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
    // Writes a thing into the records; a new number is added at the end.
    virtual void Put(int number, const Place& place) = 0;
    virtual void Remove(int /*number*/) {}
    // Writes the file that holds these things.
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

// The lord's place. Until the records have one, the lord is only shown while this panel is open, and the game
// uses the place of its table.
class MapSetMainHeroCtrl : public MapThingsCtrl {
  protected:
    std::vector<Place> Places() const override;
    std::string NameOf(int number) const override;
    MapObjectCtrl& MakeObject() const override;
    void Put(int number, const Place& place) override;
    void Remove(int) override { Editor().RemoveMainHero(); }
};

// The same for the assist tower, which can also be hidden.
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
