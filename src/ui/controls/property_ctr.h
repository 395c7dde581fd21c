#pragma once

#include <string>

#include "engine/ui/widgets.h"

namespace lordward {

// A row with the name of an attribute, its value, and what strengthening adds. A template may leave out each
// of them.
class PropertyCtr : public Component {
  public:
    OptionalRef<Label> propertyNameLab, propertyValueLab, intensifyValueLab;
    FIELDS(Component, propertyNameLab, propertyValueLab, intensifyValueLab)

    void SetData(const std::string& name, const std::string& value);
    void SetData(int kind, float value, int decimals);
    void SetData(const std::string& name, int kind, float value, int decimals);
    // Shows the value after a prefix, such as "+12%".
    void SetData(int kind, float value, const std::string& prefix, int decimals);
    void SetIntensified(int kind, float value, int intensifyKind, float intensifyValue);
    // Also shows what strengthening adds, and what the equipment masters add to that.
    void SetData(int kind, float value, float intensifyValue, float masterValue, int decimals);

    void SetStatus(bool active);

  private:
    void Show(const std::string& name, const std::string& value);
};

}  // namespace lordward
