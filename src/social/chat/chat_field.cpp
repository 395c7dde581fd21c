#include "social/chat/chat_field.h"

#include "config/global_config.h"
#include "foundation/qz_utility.h"

namespace lordward {

void KeepToOneMessage(Input& field) {
    field.onChange.Add([](Input* typed) {
        const int most = GlobalConfig::Instance().chatContentMaxCount;
        typed->SetText(QZUtility::CutByteString(typed->Text(), most, true));
    });
}

}  // namespace lordward
