#pragma once

#include <map>
#include <string>

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"

namespace lordward {

// Calls back when a link of a label is tapped.
class UIUrlClickLabel : public Touchable {
  public:
    OptionalRef<Label> contentLab;  // none: the label on the same object
    FIELDS(Touchable, contentLab)

    void Init(const std::string& content);
    // One callback for each link; a new one replaces the old.
    void AddDel(const std::string& key, SystemDelegate::StringDelegate callback);

    void OnClick() override;

  private:
    std::map<std::string, SystemDelegate::StringDelegate> links_;
};

}  // namespace lordward
