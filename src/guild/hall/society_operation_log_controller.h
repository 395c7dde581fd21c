#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

struct SocietyLogDay;
struct SocietyLogInfo;

// A line of the guild's log: who, when and what.
class OperationItem : public Component {
  public:
    Ref<Label> nameLab, timeLab, msgLab;
    FIELDS(Component, nameLab, timeLab, msgLab)

    void SetInfo(const SocietyLogInfo& line);
};

// All lines of one day.
class SocietyOperationLogItem : public Component {
  public:
    Ref<Sprite> bg;
    Ref<Label> timeLab;
    Ref<Grid> grid;
    Ref<OperationItem> cell;
    FIELDS(Component, bg, timeLab, grid, cell)

    void SetInfo(const SocietyLogDay& day);
};

// The page of the guild's hall with the guild's log.
class SocietyOperationLogController : public Component {
  public:
    Ref<Table> table;
    Ref<SocietyOperationLogItem> dayItem;
    Ref<ScrollView> scrollView;
    Ref<SceneObject> noneObj;
    FIELDS(Component, table, dayItem, scrollView, noneObj)

    void OnStart() override;
    void OnShow() override;

  private:
    void Load();
    void LogBack();

    bool hasStarted_ = false;
};

}  // namespace lordward
