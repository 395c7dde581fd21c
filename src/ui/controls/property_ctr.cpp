/*
 * Formats an attribute's name and value in several ways, which all end in Show, where a label that
 * the template leaves out is skipped. The strengthening label is written only by SetIntensified
 * and by the overload with a master value.
 */
#include "ui/controls/property_ctr.h"

#include "ui/display/attribute_texts.h"

namespace lordward {

REGISTER_COMPONENT(PropertyCtr);

void PropertyCtr::Show(const std::string& name, const std::string& value) {
    if (propertyNameLab) propertyNameLab->SetText(name);
    if (propertyValueLab) propertyValueLab->SetText(value);
}

void PropertyCtr::SetData(const std::string& name, const std::string& value) { Show(name, value); }

void PropertyCtr::SetData(int kind, float value, int decimals) {
    SetData(GameUtil::GetAttributeText(kind), kind, value, decimals);
}

void PropertyCtr::SetData(const std::string& name, int kind, float value, int decimals) {
    Show(name, GameUtil::GetAttributeValue(kind, value, decimals));
}

// The prefix is joined to the formatted value, so the caller chooses the sign.
void PropertyCtr::SetData(int kind, float value, const std::string& prefix, int decimals) {
    Show(GameUtil::GetAttributeText(kind), prefix + GameUtil::GetAttributeValue(kind, value, decimals));
}

void PropertyCtr::SetIntensified(int kind, float value, int intensifyKind, float intensifyValue) {
    SetData(kind, value, 2);
    if (intensifyValueLab)
        intensifyValueLab->SetText(GameUtil::GetIntensifyValue(intensifyKind, intensifyValue));
}

void PropertyCtr::SetData(int kind, float value, float intensifyValue, float masterValue, int decimals) {
    // The strengthened value replaces the plain one before it is formatted; at 0 or less the plain
    // value stays.
    if (intensifyValue > 0) value = GameUtil::GetAttributeValue(value, kind, intensifyValue);
    SetData(kind, value, decimals);
    if (intensifyValueLab)
        intensifyValueLab->SetText(GameUtil::GetMasterAttrDesc(kind, masterValue, decimals));
}

// Recolours the name and the value only; the strengthening label keeps its colour.
void PropertyCtr::SetStatus(bool active) {
    if (propertyNameLab) propertyNameLab->SetColor(Rgb(active ? 0x88c7ff : 0xaeaeae));
    if (propertyValueLab) propertyValueLab->SetColor(Rgb(active ? 0x31e200 : 0xffffff));
}

}  // namespace lordward
